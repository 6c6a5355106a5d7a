#pragma once
#include "kernel/Callback.h"
#include "kernel/Type.h"

// States that run one after another. A state ends by itself and may name its successor, which then runs before those
// that wait.
namespace Common::States {

class IStateController;

class IState : public Object {
 public:
  virtual void Start() = 0;
  virtual void SetController(IStateController* controller) = 0;
  virtual void AddCompleteCallback(const Callback<void(const Ref<IState>&)>& callback) = 0;
  virtual void Destroy() = 0;
};

class IStateController : public Object {
 public:
  virtual void Start() = 0;
  virtual void Clear() = 0;
  virtual void AddState(const Ref<IState>& state) = 0;  // runs next; none is ignored
};

class AbsState : public IState {
 public:
  virtual Ref<IState> NextState() = 0;  // none: whoever waits
  void SetController(IStateController* controller) override { _controller = controller; }
  void AddCompleteCallback(const Callback<void(const Ref<IState>&)>& callback) override { _callback.add(callback); }
  virtual void AddNextState();
  void Destroy() override {}

 protected:
  virtual void Complete();  // a derived class calls it when its work is done
  Handle<IStateController> _controller;
  CallbackList<const Ref<IState>&> _callback;
};

class AbsStateController : public IStateController {
 public:
  void AddState(const Ref<IState>& state) override;
  void AddStateList(const std::vector<Ref<IState>>& list);  // the first one runs first
  void Clear() override;
  void Destroy() { Clear(); }
  void AddCompleteCallback(const Callback<void()>& callback) { _callback.add(callback); }

 protected:
  void StartState(const Ref<IState>& state);
  void CheckNextState(const Ref<IState>& preState);
  void Complete();

  Ref<IState> _curState;
  std::vector<Ref<IState>> _stateStack;  // the last one runs next
  CallbackList<> _callback;
};

}  // namespace Common::States
