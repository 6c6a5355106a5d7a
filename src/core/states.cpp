/*
 * Runs states one at a time from a stack. A state that completes pushes its successor before it
 * runs its callbacks, so the controller pops that successor ahead of the states already waiting.
 * With the stack empty, the controller clears itself and runs its own callbacks.
 */
#include "core/states.h"

#include "engine/system/Console.h"

namespace Common::States {

void AbsState::Complete() {
  const Ref<IState> self = this;  // the controller drops it meanwhile
  Destroy();
  AddNextState();
  _callback.run(self);
}

void AbsState::AddNextState() {
  if (Ref<IState> next = NextState())
    _controller->AddState(next);
  else
    eng::print("NextState: Null");
}

void AbsStateController::AddState(const Ref<IState>& state) {
  if (state) _stateStack.push_back(state);
}
// Pushed in reverse because the back is popped first: for A, B, C the stack ends in A.
void AbsStateController::AddStateList(const std::vector<Ref<IState>>& list) {
  for (auto state = list.rbegin(); state != list.rend(); ++state) AddState(*state);
}

void AbsStateController::StartState(const Ref<IState>& state) {
  // A state may complete within Start and replace _curState; the local reference keeps it alive
  // until Start returns.
  const Ref<IState> started = _curState = state;
  started->SetController(this);
  started->AddCompleteCallback(bind(this, &AbsStateController::CheckNextState));
  started->Start();
}

void AbsStateController::CheckNextState(const Ref<IState>& preState) {
  if (preState != _curState) return;  // it was cleared before it ended
  if (_stateStack.empty()) {
    _curState = nullptr;
    return Complete();
  }
  const Ref<IState> next = _stateStack.back();
  _stateStack.pop_back();
  StartState(next);
}

void AbsStateController::Complete() {
  Destroy();
  _callback.run();
}

void AbsStateController::Clear() {
  _stateStack.clear();
  if (const Ref<IState> state = std::exchange(_curState, nullptr)) state->Destroy();
}

}  // namespace Common::States
