#pragma once
#include <memory>

#include "kernel/Callback.h"
#include "update/FileFetch.h"

// One piece of work at a time on another thread, for an owner on the main one. The work takes and gives plain data; the
// callbacks run on the main thread. A job that is cancelled, replaced by the next, or outlives its owner is asked to
// stop, and is never heard of again.
class BackgroundJob {
 public:
  using Work = std::function<std::string(std::stop_token stop, const FileFetch::Progress& progress)>;
  struct Callbacks {
    Callback<void(const std::string& result)> done;
    Callback<void(const std::string& error)> failed;
    Callback<void(int64_t done, int64_t total)> progress;
  };

  ~BackgroundJob() { cancel(); }
  void start(Work work, Callbacks callbacks);
  void cancel();
  bool isRunning() const { return running_ && !running_->isOver; }

 private:
  struct Running {
    Callbacks callbacks;
    std::stop_source stop;
    bool isOver = false;
  };
  std::shared_ptr<Running> running_;
};
