#pragma once
#include "core/Singleton.h"

// Tells the server the furthest step that account and character have reached. The scripts say what a step is.
class GameStatisticsManager : public Object, public Singleton<GameStatisticsManager> {
  CLASS(GameStatisticsManager, Object);
  static GameStatisticsManager* GetInstance() { return Instance(); }
  void made() override;

  void CheckNewStepInAccount(uint16_t newStep);
  void CheckNewStepInAvatar(uint16_t newStep);

  // Only scripts give these a body.
  void OnEnterMap(int32_t mapID);
  void OnTriggerGuideOrCG(int32_t triggerID);
};
