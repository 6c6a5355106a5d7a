#pragma once
#include <functional>

#include "engine/system/mail.h"
#include "kernel/Callback.h"
#include "kernel/Type.h"

namespace eng {

// Something that goes on beside the frames: a web request, a bundle, a scene. It ends between frames only, so `done`
// stays the same within one.
class AnyOp : public Object {
 public:
  CLASS(AnyOp, Object);
  bool done() const { return done_; }
  virtual float progress() const { return done_ ? 1.f : progress_; }
  // Nobody wants the answer any more: callbacks are dropped, and the work is given up where it can be.
  virtual void dispose() {
    disposed_ = true;
    then_.clear();
  }
  bool disposed() const { return disposed_; }
  void then(Callback<void(AnyOp*)> callback);  // at once in the next frame, if it is done already

  float progress_ = 0;

 protected:
  void end();  // main thread, while mail is delivered

 private:
  CallbackList<AnyOp*> then_;
  bool done_ = false, disposed_ = false;
};

template<class T>
class Op : public AnyOp {
 public:
  const T& result() const { return result_; }  // empty until done
  // Main thread; the operation is done from the next frame on.
  void finish(T result) {
    post([self = Ref<Op>(this), result = std::move(result)]() mutable {
      self->result_ = std::move(result);
      self->end();
    });
  }

 private:
  T result_{};
};

}  // namespace eng
