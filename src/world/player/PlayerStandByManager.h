#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// Lets the player stretch or look around when he has stood still for a while, in the city or in the field.
class PlayerStandByManager : public Object, public Singleton<PlayerStandByManager> {
  CLASS(PlayerStandByManager, Object);
  CONSTANT(int32_t, STAND_BY_ACTION_FIGHT_OFFSET, 9);  // outside the city the actions have lower numbers
  void OnPlayerEnterWorld();
  void OnPlayerLeaveWorld();
  void OnPlayerEnterSpace();
  void OnPlayerLeaveSpace();
  void InitArgs();
  void OnUpdate();
  void PlayStandByAction();
  void StopStandByAction();

  bool CanPlayStandByAction() const;
  bool ShouldInterruptStandByAction() const;
  bool IsReady() const;
  bool IsMoving() const;
  bool InCity() const;
  float GetRandomDuration() const;
  int32_t GetRandomStandByAction() const;  // 0 when there is none

 private:
  void startWaiting();
  bool isStretching() const;
  bool _inStandByMap = false;
  int32_t stretch_ = 0;                                    // the action that was played last; 0 when it was broken off
  std::optional<double> nextActionAt_;                     // in real time; none while he is busy
  float _minStandByDuration = 0, _maxStandByDuration = 0;  // seconds
  std::vector<int32_t> _standByActionList;
};
