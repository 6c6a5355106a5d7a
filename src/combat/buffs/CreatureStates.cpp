/*
 * Keeps the states of a creature as bits and works out from them what hinders each action.
 * switchState flips a bit, runs the handler for entering or leaving that state, and then rebuilds
 * the hindrances from the rows of the states that are on. Handlers call out to other code that may
 * take the creature away, so _owner is asked for again after them.
 */
#include "combat/buffs/CreatureStates.h"

#include "actor/ACTActor.h"
#include "actor/ACTAnimationController.h"
#include "combat/movement/MoveManager.h"
#include "events/EntityEvents.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "kernel/Method.h"
#include "tables/combat/skillTables.h"
#include "tables/combat/stateColumns.h"
#include "tables/system/global_params_helper.h"
#include "world/entities/EntityCreature.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(CreatureStates)
OPEN_GETTER(CreatureStates, characterActionStateMap, &CreatureStates::characterActionStateMap);

namespace {

// The table spell_state by state and action, read once.
struct SpellStateRows {
  std::array<std::array<int32_t, 15>, state_config::AVATAR_STATE_SPELL_MAX + 1> columns{};

  SpellStateRows() {
    GameData::spell_state::table.each([&](const Ref<GameData::spell_state>& row) {
      // The cast turns a negative id into a huge number, so this one test catches both ends of the
      // range.
      if (size_t(row->id()) >= columns.size()) throw IndexError("there is no such state");
      columns[row->id()] = GameData::columnsByAction(*row);
    });
  }
};

}  // namespace

bool CreatureStates::isClientFight() { return GameSceneManager::GetInstance()->IsUseClientSkill(); }

void CreatureStates::Release() {
  ClearData();
  CreatureManager::Release();
}

void CreatureStates::ClearData() {
  // Cleared directly, so no handler for leaving a state runs.
  _currentState = 0;
  _characterActionStateAry = {};
}

int32_t CreatureStates::hindrance(int32_t action) const {
  if (action < 0 || action >= kActions) throwIndexError(size_t(action), kActions);
  return _characterActionStateAry[action];
}

std::vector<int32_t> CreatureStates::characterActionStateMap() const {
  return {_characterActionStateAry.begin(), _characterActionStateAry.end()};
}

void CreatureStates::switchState(int32_t state, bool on, bool refresh) {
  if (!_owner || bitOf(state) == 0) return;
  if (has(state) != on) {
    // The bit changes before the handler runs, so whoever the handler tells already sees the new
    // state. Setting a state that is already on runs no handler.
    _currentState ^= bitOf(state);
    CallStateChangeHandler(state, on);
  }
  // Without refresh, the hindrances stay as they were until a later one.
  if (refresh) RefreshCharacterActionState();
  CheckBreakReadBar();
}

void CreatureStates::RefreshCharacterActionState() {
  // Built anew from zero, because several states may hinder the same action: 1 and 2 in one column
  // give 3, and when the first state ends, 2 must remain.
  _characterActionStateAry = {};
  for (int32_t state = 0; state < state_config::AVATAR_STATE_SPELL_MAX; state++) {
    if (!has(state)) continue;
    const auto& row = eng::single<SpellStateRows>().columns[state];
    for (int32_t action = 0; action < kActions; action++) _characterActionStateAry[action] |= row[action];
  }
  // Whoever heard of its death may have taken the creature out of the world.
  if (_owner) OnCharacterActionStateChange();
}

void CreatureStates::showOnOwner(const Callback<bool(int32_t action)>& isAllowed) const {
  _owner->collidable(isAllowed(CharacterAction::COLLIDE_ABLE));
  _owner->visible(isAllowed(CharacterAction::VISIBLE));
  const bool isShown = isAllowed(CharacterAction::SHOW);
  // Has to come before show(isShown), which would make the two equal. The bar thus follows only a
  // change.
  if (_owner->show() != isShown) _owner->showLifeBarItem = isShown;  // a buff may hide the bar of one who is seen
  _owner->show(isShown);
  _owner->is_ignore_grass_rule(!isAllowed(CharacterAction::VISIBLE_IGNORE_GRASS_RULE));
}

void CreatureStates::CheckBreakReadBar() {
  // With no state on, nothing can break the bar, so the list isn't fetched.
  if (_currentState == 0 || !_owner || !_owner->IsPlayerAvatar()) return;
  const auto breaking = GameData::global_params_helper::GetBreakReadBarStateList();
  if (std::ranges::any_of(breaking->items, [&](int32_t state) { return has(state); }))
    EventDispatcher::TriggerEvent(MainUIEvents::BREAK_PINKING_ITEM_READ_BAR, true);
}

void CreatureStates::CallStateChangeHandler(int32_t pos, bool on) {
  // States without a case here change their bit and nothing else.
  switch (pos) {
    case state_config::AVATAR_STATE_DEATH: return on ? OnEnterDeath() : OnLeaveDeath();
    case state_config::AVATAR_STATE_DEAD_GHOST: return on ? OnEnterGhost() : OnLeaveGhost();
    case state_config::AVATAR_STATE_TEAM_FOLLOW: return on ? OnEnterFollow() : OnLeaveFollow();
  }
}

void CreatureStates::OnEnterDeath() {
  // The Ref holds the creature while OnDeath and the listeners run, and its id is read beforehand
  // for the event.
  const Ref<EntityCreature> owner = &*_owner;
  const uint32_t id = owner->id;
  owner->moveManager->Stop();
  owner->OnDeath();
  EventDispatcher::TriggerEvent(EntityEvents::ON_DEATH, id);
}

void CreatureStates::OnLeaveDeath() {
  const Ref<EntityCreature> owner = &*_owner;
  // Without a model, neither OnRelive nor the event follows.
  if (!owner->actor()) return;
  owner->actor()->animationController->Relive();
  owner->OnRelive();
  EventDispatcher::TriggerEvent(EntityEvents::ON_RELIVE, owner->id);
}
