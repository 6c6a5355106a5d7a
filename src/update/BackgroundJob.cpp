/*
 * Runs the work on a worker and posts its news to the main thread, where a weak pointer decides
 * whether anybody still hears it.
 */
#include "update/BackgroundJob.h"

#include "engine/system/mail.h"
#include "engine/system/workers.h"

void BackgroundJob::start(Work work, Callbacks callbacks) {
  cancel();
  running_ = std::make_shared<Running>(Running{std::move(callbacks)});
  // Only the main thread takes hold of the callbacks.
  const auto tell = [watched = std::weak_ptr(running_)](std::function<void(Running&)> news) {
    eng::post([=] {
      // Null once the job was cancelled or replaced; otherwise the lock keeps it alive, even if
      // its callback starts the next.
      if (const auto running = watched.lock()) news(*running);
    });
  };
  eng::work([work = std::move(work), stop = running_->stop.get_token(), tell] {
    const auto progress = [&](int64_t done, int64_t total) {
      tell([=](Running& job) { job.callbacks.progress.callIfAlive(done, total); });
    };
    auto ending = &Callbacks::done;
    std::string text;
    try {
      text = work(stop, progress);
    } catch (...) {
      ending = &Callbacks::failed;
      text = currentErrorMessage();
    }
    tell([=](Running& job) {
      // Set before the callback, which thus finds isRunning() false.
      job.isOver = true;
      (job.callbacks.*ending).callIfAlive(text);
    });
  });
}

void BackgroundJob::cancel() {
  if (const auto old = std::exchange(running_, nullptr)) old->stop.request_stop();
}
