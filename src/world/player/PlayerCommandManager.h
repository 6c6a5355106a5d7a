#pragma once
#include "core/Singleton.h"
#include "world/player/playerActions.h"

// Turns the stick and the buttons of the skills into actions of the player.
class PlayerCommandManager : public Object, public Singleton<PlayerCommandManager> {
  CLASS(PlayerCommandManager, Object);
  static PlayerCommandManager* GetInstance() { return Instance(); }
  void made() override;
  void MoveByStick();                                     // for as long as the stick is held
  void PlaySkill(int32_t skillPos, uint32_t aiTargetId);  // slots count from 1; 0: no target
  void OnLeaveMap(int32_t mapID);
  void OnHideMainCamera();
  void OnRollBackCommonCD();

 private:
  const Ref<::MoveByStick> _singleMoveByStick = make<::MoveByStick>(-1);
};
