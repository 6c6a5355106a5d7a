/*
 * Defines the coroutine type of routines and the objects that keep a started one. Each co_await
 * leaves a Wait in the promise and suspends; whoever resumes the frame reads there what has to
 * happen first. Routine owns the frame, RunningRoutine owns the Routine, and RoutineHandle is the
 * value passed around to ask about it or to wait for it.
 */
#pragma once
#include <coroutine>
#include <exception>

#include "kernel/Value.h"

namespace eng {

class AnyOp;
class Component;

// What a routine waits for; `co_await` one of these.
struct Wait {
  enum Kind : uint8_t { NextFrame, EndOfFrame, Seconds, Operation, Routine } kind;
  double until = 0;
  Ref<Object> what = nullptr;
};
inline Wait nextFrame() { return {Wait::NextFrame}; }
inline Wait endOfFrame() { return {Wait::EndOfFrame}; }
Wait seconds(double s);  // of game time

// The body of a routine: a member function with this result that waits by co_await and is started by Component::run.
class Routine {
 public:
  struct promise_type;
  using Frame = std::coroutine_handle<promise_type>;
  struct promise_type {
    Wait wait{Wait::NextFrame};
    std::exception_ptr failure;
    Routine get_return_object() { return Routine(Frame::from_promise(*this)); }
    // The body doesn't run when the function is called, only at the first resume.
    std::suspend_always initial_suspend() noexcept { return {}; }
    // Keeps the frame after the body has ended, so that the promise can still be read and ~Routine
    // can destroy it; otherwise it would be freed twice.
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    // Kept in the promise, so an exception in the body doesn't fly out of resume().
    void unhandled_exception() { failure = std::current_exception(); }
    struct Pause : std::suspend_always {};
    Pause await_transform(Wait next) {
      wait = std::move(next);
      return {};
    }
    Pause await_transform(const class RoutineHandle& other);
    template<class T>
      requires std::is_base_of_v<AnyOp, T>
    auto await_transform(Ref<T> operation) {
      // Copies the Ref into the wait before the last line moves it into the awaiter, which hands
      // the same operation back as the value of co_await.
      wait = {Wait::Operation, 0, operation};
      struct Result : std::suspend_always {
        Ref<T> operation;
        Ref<T> await_resume() const { return operation; }
      };
      return Result{{}, std::move(operation)};
    }
  };

  explicit Routine(Frame frame) : frame_(frame) {}
  // Empties the source, so just one Routine destroys the frame.
  Routine(Routine&& other) noexcept : frame_(std::exchange(other.frame_, nullptr)) {}
  Routine& operator=(Routine&& other) noexcept {
    // The old frame goes to `other` and is destroyed with it.
    std::swap(frame_, other.frame_);
    return *this;
  }
  ~Routine() {
    if (frame_) frame_.destroy();
  }
  Frame frame() const { return frame_; }

 private:
  Frame frame_;
};

// A started routine.
class RunningRoutine : public Object {
 public:
  RunningRoutine(Component& host, Routine body);
  Handle<Component> host;
  Routine body;
  int64_t lastFrame = 0;  // in which it last ran
  bool ended = false, running = false;
};
class RoutineHandle {
 public:
  RoutineHandle() = default;
  explicit RoutineHandle(Ref<RunningRoutine> routine) : routine_(std::move(routine)) {}
  // True also while the routine is suspended, unlike the field `running` beside `ended`; false for
  // an empty handle.
  bool running() const { return routine_ && !routine_->ended; }
  const Ref<RunningRoutine>& routine() const { return routine_; }

 private:
  Ref<RunningRoutine> routine_;
};
// Stands down here because it needs the complete RoutineHandle. An empty handle leaves `what`
// null.
inline Routine::promise_type::Pause Routine::promise_type::await_transform(const RoutineHandle& other) {
  wait = {Wait::Routine, 0, other.routine()};
  return {};
}

}  // namespace eng

template<> struct Crossing<eng::RoutineHandle> {
  static Ref<eng::RunningRoutine> box(const eng::RoutineHandle& handle) { return handle.routine(); }
  static eng::RoutineHandle unbox(const Value& value) { return eng::RoutineHandle(value.to<Ref<eng::RunningRoutine>>()); }
};
