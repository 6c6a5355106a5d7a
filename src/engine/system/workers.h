#pragma once
#include <chrono>
#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <optional>
#include <stop_token>

namespace eng {

// Runs the job on another thread, at once unless very many are running. What it throws is printed. Any thread may call
// it; objects held by Ref stay on their own thread, so a job takes plain data and hands its result back by post().
// When the engine ends it drops the jobs that have not begun and waits a moment for the others.
void work(std::function<void()> job);
// The same for what lasts, such as a connection. However many jobs hang, it begins at once.
void workApart(std::function<void()> job);

// Tells long jobs that the engine ends: they ask it between their steps. Sockets, Channel::wait and web calls return by
// themselves then.
std::stop_token ending();

// By the engine.
void startWorkers();
void endWorkers();

// A queue between threads.
template<class T> class Channel {
 public:
  void push(T item) {
    {
      std::lock_guard guard(lock_);
      items_.push_back(std::move(item));
    }
    filled_.notify_one();
  }
  std::optional<T> take() {  // none when empty
    std::lock_guard guard(lock_);
    return first();
  }
  // Waits for an item; none when it is empty and told to stop, or the time is over.
  std::optional<T> wait(std::stop_token stop = ending()) {
    std::unique_lock guard(lock_);
    filled_.wait(guard, stop, [this] { return !items_.empty(); });
    return first();
  }
  std::optional<T> wait(std::chrono::milliseconds most) {
    std::unique_lock guard(lock_);
    filled_.wait_for(guard, ending(), most, [this] { return !items_.empty(); });
    return first();
  }
  size_t size() const {
    std::lock_guard guard(lock_);
    return items_.size();
  }
  void clear() {
    std::lock_guard guard(lock_);
    items_.clear();
  }

 private:
  std::optional<T> first() {
    if (items_.empty()) return std::nullopt;
    std::optional<T> item = std::move(items_.front());
    items_.pop_front();
    return item;
  }
  mutable std::mutex lock_;
  std::condition_variable_any filled_;
  std::deque<T> items_;
};

}  // namespace eng
