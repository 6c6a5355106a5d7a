#include "engine/system/workers.h"

#include <thread>

#include "engine/system/Console.h"
#include "kernel/numbers.h"

namespace eng {

namespace {
// The threads of one run. Each holds it, so one that doesn't end with the engine does no harm later.
struct Pool {
  std::mutex lock;
  std::condition_variable wake, left;
  std::deque<std::function<void()>> jobs;
  size_t threads = 0, idle = 0;
  std::stop_source ending;
};
constexpr size_t kMostThreads = 32;
constexpr std::chrono::seconds kPatience(3);

std::mutex poolLock;
std::shared_ptr<Pool> current;

std::shared_ptr<Pool> pool() {
  std::lock_guard guard(poolLock);
  return current;
}

void serve(const std::shared_ptr<Pool>& p) {
  std::unique_lock guard(p->lock);
  while (true) {
    p->idle++;
    p->wake.wait(guard, [&] { return !p->jobs.empty() || p->ending.stop_requested(); });
    p->idle--;
    if (p->jobs.empty()) break;
    auto job = std::move(p->jobs.front());
    p->jobs.pop_front();
    guard.unlock();
    try {
      job();
    } catch (...) {
      printCurrentError("a job on another thread");
    }
    job = nullptr;
    guard.lock();
  }
  p->threads--;
  p->left.notify_all();
}
}  // namespace

void work(std::function<void()> job) {
  auto p = pool();
  if (!p) throw Error("no engine is running that could do this on another thread");
  std::lock_guard guard(p->lock);
  if (p->ending.stop_requested()) return;
  p->jobs.push_back(std::move(job));
  if (p->idle >= p->jobs.size() || p->threads == kMostThreads) return p->wake.notify_one();
  std::thread(serve, p).detach();
  p->threads++;
}

std::stop_token ending() {
  auto p = pool();
  return p ? p->ending.get_token() : std::stop_token();
}

void startWorkers() {
  std::lock_guard guard(poolLock);
  current = std::make_shared<Pool>();
}

void endWorkers() {
  auto p = pool();
  p->ending.request_stop();
  std::unique_lock guard(p->lock);
  p->jobs.clear();
  p->wake.notify_all();
  if (!p->left.wait_for(guard, kPatience, [&] { return p->threads == 0; }))
    error(toText(p->threads) + " jobs on other threads don't end; they are left behind");
}

}  // namespace eng
