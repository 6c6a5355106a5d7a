/*
 * Keeps the states that come from this client, apart from those of the server. AccumulateState
 * counts how often a state was asked for and derives the bit from the count, while SetState
 * changes the bit and leaves the count alone. The questions are answered from this set without
 * asking who computes the fights; that choice is StateManager's.
 */
#include "combat/buffs/StateManagerClient.h"

#include "combat/buffs/StateManager.h"
#include "kernel/Method.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(StateManagerClient)

void StateManagerClient::Reuse(EntityCreature* owner) {
  SCRIPTED(Reuse, owner);
  CreatureStates::Reuse(owner);
}
void StateManagerClient::Release() {
  SCRIPTED(Release);
  CreatureStates::Release();
}
void StateManagerClient::ClearData() {
  SCRIPTED(ClearData);
  // The counts must go together with the bits. A count of 1 left over would keep the state on
  // after the next pair of 1 and -1.
  _stateAccumulationMap = {};
  CreatureStates::ClearData();
}

bool StateManagerClient::InState(int32_t state) const {
  SCRIPTED(InState, state);
  return has(state);
}
bool StateManagerClient::CanDO(int32_t action) const {
  SCRIPTED(CanDO, action);
  return hindrance(action) == 0;
}
int32_t StateManagerClient::GetState(int32_t action) const {
  SCRIPTED(GetState, action);
  return hindrance(action);
}
uint32_t StateManagerClient::currentState() const {
  GETTER(currentState);
  return _currentState;
}

void StateManagerClient::SetState(int32_t pos, bool newSubState, bool refresh) {
  SCRIPTED(SetState, pos, newSubState, refresh);
  switchState(pos, newSubState, refresh);
}

void StateManagerClient::AccumulateState(int32_t pos, int32_t value) {
  SCRIPTED(AccumulateState, pos, value);
  // Also guards the array below, which has room for positions 0 to 31.
  if (!_owner || bitOf(pos) == 0) return;
  int32_t& count = _stateAccumulationMap[pos];
  // With 1, 1, -1 the count is 1 and the state stays on; another -1 switches it off. A surplus -1
  // stays at 0 and so doesn't use up the next 1. The sum is made in 64 bits, so it can't overflow
  // before it is clamped.
  count = int32_t(std::clamp<int64_t>(int64_t(count) + value, 0, INT32_MAX));
  SetState(pos, count > 0, true);
}

// Where the server fights, a state of the client's must not show a creature that the server hides.
void StateManagerClient::OnCharacterActionStateChange() {
  SCRIPTED(OnCharacterActionStateChange);
  showOnOwner([this](int32_t action) {
    // The server's set is asked by hindrance, because CanDO of that manager may pass moving and
    // turning back to this one, and the server's objection would be lost.
    return CanDO(action) && (isClientFight() || _owner->stateManager->hindrance(action) == 0);
  });
}

void StateManagerClient::CallStateChangeHandler(int32_t pos, bool on) {
  SCRIPTED(CallStateChangeHandler, pos, on);
  // Where the server fights, the handlers are left to the StateManager, which calls them for its
  // own set.
  if (isClientFight()) CreatureStates::CallStateChangeHandler(pos, on);
}

// ---- the common steps, under names of their own for the scripts

void StateManagerClient::RefreshCharacterActionState() {
  SCRIPTED(RefreshCharacterActionState);
  CreatureStates::RefreshCharacterActionState();
}
void StateManagerClient::CheckBreakReadBar() {
  SCRIPTED(CheckBreakReadBar);
  CreatureStates::CheckBreakReadBar();
}
void StateManagerClient::OnEnterDeath() {
  SCRIPTED(OnEnterDeath);
  CreatureStates::OnEnterDeath();
}
void StateManagerClient::OnLeaveDeath() {
  SCRIPTED(OnLeaveDeath);
  CreatureStates::OnLeaveDeath();
}
void StateManagerClient::OnEnterFollow() { SCRIPTED(OnEnterFollow); }
void StateManagerClient::OnLeaveFollow() { SCRIPTED(OnLeaveFollow); }
void StateManagerClient::OnEnterGhost() { SCRIPTED(OnEnterGhost); }
void StateManagerClient::OnLeaveGhost() { SCRIPTED(OnLeaveGhost); }
