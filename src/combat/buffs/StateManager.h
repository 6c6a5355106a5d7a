#pragma once
#include "combat/buffs/CreatureStates.h"
#include "kernel/List.h"

// Which states a creature is in, and what they allow it to do:
//   if (creature->stateManager->CanDO(CharacterAction::ATTACK_ABLE)) ...
// It holds the set that the server sends as "state_cell". Where this client computes the fights, it hands all questions
// and switches on to the creature's StateManagerClient.
class StateManager : public CreatureStates {
  CLASS(StateManager, CreatureStates);
  // States of buffs that let the client's set decide about moving and turning also where the server fights.
  FIELD(0, Ref<ById<bool>>, judgeByClientDic, make<ById<bool>>());

  void Reuse(EntityCreature* owner) override;
  void Release() override;
  void ClearData() override;

  bool InState(int32_t state) const;
  bool CanDO(int32_t action) const;
  int32_t GetState(int32_t action) const;  // 0: it is allowed
  uint32_t currentState() const;
  bool IsJudgeByClientActive(int32_t action) const;

  void OnStateChange();  // takes the owner's "state_cell" over
  void SetState(int32_t pos, bool newSubState, bool refresh, bool forceServer);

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
  bool asksClient(int32_t action) const;
};
