/*
 * Keeps the set of states that the server sends and decides for each question whether this set or
 * the client's answers it. A change of "state_cell" arrives in OnStateChange, which switches the
 * bits one by one and then refreshes the forbidden actions once. Without an owner nothing is
 * handed on, and the answers come from the set held here.
 */
#include "combat/buffs/StateManager.h"

#include "combat/buffs/StateManagerClient.h"
#include "kernel/Method.h"
#include "net/entities/EntityPropertyManager.h"
#include "net/TessikWorld.h"
#include "tables/combat/skill_helper.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(StateManager)

void StateManager::Reuse(EntityCreature* owner) {
  SCRIPTED(Reuse, owner);
  CreatureStates::Reuse(owner);
  EntityPropertyManager::Instance()->AddEventListener(owner, "state_cell", bind(this, &StateManager::OnStateChange));
}

void StateManager::Release() {
  SCRIPTED(Release);
  if (_owner)
    EntityPropertyManager::Instance()->RemoveEventListener(_owner.get(), "state_cell",
                                                           bind(this, &StateManager::OnStateChange));
  CreatureStates::Release();
}

void StateManager::ClearData() {
  SCRIPTED(ClearData);
  judgeByClientDic->entries.clear();
  CreatureStates::ClearData();
}

// ---- questions; a creature that has left the world is in no state

bool StateManager::InState(int32_t state) const {
  SCRIPTED(InState, state);
  return _owner && isClientFight() ? _owner->stateManagerClient->InState(state) : has(state);
}

uint32_t StateManager::currentState() const {
  GETTER(currentState);
  return _owner && isClientFight() ? _owner->stateManagerClient->currentState() : _currentState;
}

bool StateManager::asksClient(int32_t action) const {
  // Where the client computes the fights it answers for all actions, elsewhere just for those that
  // a judged state hands to it. InState and currentState don't look at judged states.
  return _owner && (isClientFight() || IsJudgeByClientActive(action));
}

bool StateManager::CanDO(int32_t action) const {
  SCRIPTED(CanDO, action);
  return asksClient(action) ? _owner->stateManagerClient->CanDO(action) : hindrance(action) == 0;
}

int32_t StateManager::GetState(int32_t action) const {
  SCRIPTED(GetState, action);
  return asksClient(action) ? _owner->stateManagerClient->GetState(action) : hindrance(action);
}

bool StateManager::IsJudgeByClientActive(int32_t action) const {
  SCRIPTED(IsJudgeByClientActive, action);
  if (action != CharacterAction::ACTIVE_MOVE_ABLE && action != CharacterAction::TURN_ABLE) return false;
  // An entry counts while its value is true and the table ties its state to this action; one such
  // entry is enough. Any action but moving and turning has been turned away above.
  for (const auto& [state, isJudged] : *judgeByClientDic)
    if (isJudged && GameData::spell_state_helper::JudeStateContainsSubState(state, action)) return true;
  return false;
}

// ---- changes

void StateManager::OnStateChange() {
  SCRIPTED(OnStateChange);
  if (!_owner || TessikWorld::IsClientEntity(_owner.get())) return;
  const uint32_t states = _owner->state_cell;
  // The last argument keeps the bits in this set; without it they would go to the client's set
  // where that one fights. The refresh waits until all are switched. With states = 5, positions 0
  // and 2 go on and the others off. Bit 31 is not switched here and comes in with the assignment
  // below.
  for (int32_t pos = 0; pos < 31; pos++) SetState(pos, states & bitOf(pos), false, true);
  // Asked again, because what a switch sets off may have taken the owner away.
  if (!_owner) return;
  _currentState = states;
  RefreshCharacterActionState();
  CheckBreakReadBar();
}

void StateManager::SetState(int32_t pos, bool newSubState, bool refresh, bool forceServer) {
  SCRIPTED(SetState, pos, newSubState, refresh, forceServer);
  // The client's manager has no forceServer, since it has no other set to pass the change to.
  if (_owner && !forceServer && isClientFight()) return _owner->stateManagerClient->SetState(pos, newSubState, refresh);
  switchState(pos, newSubState, refresh);
}

void StateManager::OnCharacterActionStateChange() {
  SCRIPTED(OnCharacterActionStateChange);
  // Goes through CanDO rather than hindrance, so that the owner shows what the deciding set
  // allows, which may be the client's.
  showOnOwner(bind(this, &StateManager::CanDO));
}

// ---- the common steps, under names of their own for the scripts

void StateManager::CallStateChangeHandler(int32_t pos, bool on) {
  SCRIPTED(CallStateChangeHandler, pos, on);
  CreatureStates::CallStateChangeHandler(pos, on);
}
void StateManager::RefreshCharacterActionState() {
  SCRIPTED(RefreshCharacterActionState);
  CreatureStates::RefreshCharacterActionState();
}
void StateManager::CheckBreakReadBar() {
  SCRIPTED(CheckBreakReadBar);
  CreatureStates::CheckBreakReadBar();
}
void StateManager::OnEnterDeath() {
  SCRIPTED(OnEnterDeath);
  CreatureStates::OnEnterDeath();
}
void StateManager::OnLeaveDeath() {
  SCRIPTED(OnLeaveDeath);
  CreatureStates::OnLeaveDeath();
}
// The base class leaves these four open. They do nothing of their own and are there for scripts to
// replace.
void StateManager::OnEnterFollow() { SCRIPTED(OnEnterFollow); }
void StateManager::OnLeaveFollow() { SCRIPTED(OnLeaveFollow); }
void StateManager::OnEnterGhost() { SCRIPTED(OnEnterGhost); }
void StateManager::OnLeaveGhost() { SCRIPTED(OnLeaveGhost); }
