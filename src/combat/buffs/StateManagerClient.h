#pragma once
#include "combat/buffs/CreatureStates.h"

// The states that this client has given a creature, mostly through its buffs. Ask the creature's StateManager, which
// knows when these count.
class StateManagerClient : public CreatureStates {
  CLASS(StateManagerClient, CreatureStates);
  void Reuse(EntityCreature* owner) override;
  void Release() override;
  void ClearData() override;

  bool InState(int32_t state) const;
  bool CanDO(int32_t action) const;
  int32_t GetState(int32_t action) const;
  uint32_t currentState() const;

  void SetState(int32_t pos, bool newSubState, bool refresh);
  // With 1 and -1: the state is on until it was switched off as often as on.
  void AccumulateState(int32_t pos, int32_t value);

  void RefreshCharacterActionState() override;
  void OnCharacterActionStateChange() override;
  void CheckBreakReadBar() override;
  void CallStateChangeHandler(int32_t pos, bool on) override;
  void OnEnterDeath() override;
  void OnLeaveDeath() override;
  void OnEnterFollow() override;
  void OnLeaveFollow() override;
  void OnEnterGhost() override;
  void OnLeaveGhost() override;

 private:
  std::array<int32_t, state_config::AVATAR_STATE_SPELL_MAX> _stateAccumulationMap{};
};
