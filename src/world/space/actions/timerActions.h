#pragma once
#include "world/space/actions/BHEntityBase.h"

// Starts its next actions after a fixed or random time of the game.
class BHEntityTimerAction : public ActionOf<EntityTimerActionData> {
  CLASS(BHEntityTimerAction, BHEntityBase);
  FIELD(0, float, m_actionTime);  // ms that have passed
  FIELD(0, int32_t, m_currTime);  // ms in all
  FIELD(0, bool, m_end, true);    // it doesn't count: not yet, or no more
  void OnEnter() override;
  void OnStart() override;
  void OnActive() override;
  void OnFinish() override;
  void OnExit() override;
  void update() override;

  int32_t GetCurrTime() const;  // draws a duration
  void ResetTime(int32_t time);
  void ActionTimeClock();
  void DeleteActionTimeClick();
  void CheckIsTarget(const Ref<List<std::string>>& str);  // a change: action id, "0" to set or "1" to add, ms
  void ShowNotice() const;
};

// Sets or lengthens the running timers of one record.
class BHEntityTimerAlterAction : public ActionOf<EntityTimerAlterActionData> {
  CLASS(BHEntityTimerAlterAction, BHEntityBase);
  void OnActive() override;
};
