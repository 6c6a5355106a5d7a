/*
 * Runs jobs on detached threads that share one Pool per run of the engine. work puts a job into
 * the queue, which serve empties on up to 32 threads; workApart gives a job a thread of its own.
 * Jobs are carried out with the lock released, and what they throw is printed. startWorkers must
 * come first; endWorkers asks all of them to stop, drops what still waits and gives the rest three
 * seconds.
 */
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
  size_t threads = 0, idle = 0, apart = 0;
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

void carryOut(std::function<void()> job) {
  try {
    job();
  } catch (...) {
    printCurrentError("a job on another thread");
  }
}

void serve(const std::shared_ptr<Pool>& p) {
  std::unique_lock guard(p->lock);
  while (true) {
    p->idle++;
    p->wake.wait(guard, [&] { return !p->jobs.empty() || p->ending.stop_requested(); });
    p->idle--;
    // An empty queue behind the wait means that the engine ends; a thread never leaves for mere
    // lack of work.
    if (p->jobs.empty()) break;
    auto job = std::move(p->jobs.front());
    p->jobs.pop_front();
    guard.unlock();
    carryOut(std::move(job));
    guard.lock();
  }
  p->threads--;
  p->left.notify_all();
}

std::shared_ptr<Pool> runningPool() {
  if (auto p = pool()) return p;
  throw Error("no engine is running that could do this on another thread");
}
}  // namespace

void work(std::function<void()> job) {
  auto p = runningPool();
  std::lock_guard guard(p->lock);
  if (p->ending.stop_requested()) return;
  p->jobs.push_back(std::move(job));
  // A thread counts as idle until it has really woken: with one idle and two jobs waiting, 1 >= 2
  // fails and another thread starts.
  if (p->idle >= p->jobs.size() || p->threads == kMostThreads) return p->wake.notify_one();
  std::thread(serve, p).detach();
  // The lock is still held, so the new thread can't count itself out before it is counted in.
  p->threads++;
}

void workApart(std::function<void()> job) {
  auto p = runningPool();
  std::lock_guard guard(p->lock);
  if (p->ending.stop_requested()) return;
  std::thread([p, job = std::move(job)]() mutable {
    carryOut(std::move(job));
    std::lock_guard guard(p->lock);
    p->apart--;
    p->left.notify_all();
  }).detach();
  p->apart++;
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
  if (!p->left.wait_for(guard, kPatience, [&] { return p->threads + p->apart == 0; }))
    error(toText(p->threads + p->apart) + " jobs on other threads don't end; they are left behind");
}

}  // namespace eng
