#pragma once
#include "kernel/List.h"
#include "world/entities/CreatureManager.h"

// What a state can take away. The table spell_state has a column for each; a number other than 0 there forbids it. So
// a creature that can't do SKILL_IMMUNITY is immune, and one that can't do VISIBLE_IGNORE_GRASS_RULE ignores the grass.
CONSTANTS(CharacterAction, ACTIVE_MOVE_ABLE = 0, ATTACK_MOVE_ABLE = 1, HIT_MOVE_ABLE = 2, ATTACK_ABLE = 3, HIT_ABLE = 4,
          TURN_ABLE = 5, VISIBLE = 6, SHOW = 7, THINK_ABLE = 8, COLLIDE_ABLE = 9, TRANSMIT_ABLE = 10,
          AUTO_MOUNT_ABLE = 11, SKILL_IMMUNITY = 12, GRASS_ABLE = 13, VISIBLE_IGNORE_GRASS_RULE = 14);

// States are the bits of a set of 32. Those from 32 on exist only on the server.
CONSTANTS(state_config, AVATAR_STATE_DEATH = 0, AVATAR_STATE_AVOID_BLINDAGE = 2, AVATAR_STATE_DIE_AWAY = 3,
          AVATAR_STATE_MATCHING = 4, AVATAR_STATE_FORBID_MOVE = 7, AVATAR_STATE_FLEE = 8, AVATAR_STATE_MOVE_FOREARD = 9,
          AVATAR_STATE_NO_ACTIVE_MOVE = 11, AVATAR_STATE_NO_TURN = 12, AVATAR_STATE_NO_COLLIDE = 13,
          AVATAR_STATE_INVISIBLE = 15, AVATAR_STATE_IN_LIFT = 16, AVATAR_STATE_STOP_AI = 18,
          AVATAR_STATE_NOT_ATTACK = 19, AVATAR_STATE_HIDE = 20, AVATAR_STATE_DRIVER_HIDE = 21, AVATAR_STATE_CHASE = 24,
          AVATAR_STATE_FIGHTING = 25, AVATAR_STATE_DEAD_GHOST = 26, AVATAR_STATE_SKILL_IMMUNITY = 28,
          AVATAR_STATE_TEAM_FOLLOW = 29, AVATAR_STATE_TEAMING = 30, AVATAR_STATE_TEAM_LEADER = 31,
          AVATAR_STATE_SPELL_MAX = 32, AVATAR_STATE_IN_TELEPORT = 32, AVATAR_STATE_WAIT_DEMON_DESTROY = 45);

// One set of states of a creature, and the actions that they take away. A creature has two: the server's
// (StateManager, which everybody asks) and this client's (StateManagerClient). Scripts replace the steps of each by
// itself, which is why the two repeat them.
class CreatureStates : public CreatureManager {
  CLASS(CreatureStates, CreatureManager);
  void Release() override;
  virtual void ClearData();

  // Of this very set. A state outside the set is never on; an unknown action throws.
  bool has(int32_t state) const { return _currentState & bitOf(state); }
  int32_t hindrance(int32_t action) const;  // 0: it is allowed
  std::vector<int32_t> characterActionStateMap() const;

  virtual void RefreshCharacterActionState();
  virtual void OnCharacterActionStateChange() = 0;
  virtual void CheckBreakReadBar();  // some states break off the player's picking up
  virtual void CallStateChangeHandler(int32_t pos, bool on);
  virtual void OnEnterDeath();
  virtual void OnLeaveDeath();
  virtual void OnEnterFollow() = 0;
  virtual void OnLeaveFollow() = 0;
  virtual void OnEnterGhost() = 0;
  virtual void OnLeaveGhost() = 0;

 protected:
  static constexpr int32_t kActions = 15;
  static uint32_t bitOf(int32_t state) { return state >= 0 && state < 32 ? 1u << state : 0; }
  static bool isClientFight();  // does this client compute the fights of the scene?
  void switchState(int32_t state, bool on, bool refresh);
  void showOnOwner(const Callback<bool(int32_t action)>& isAllowed) const;

  uint32_t _currentState = 0;
  std::array<int32_t, kActions> _characterActionStateAry{};  // the columns of all states that are on, joined by |
};
