#pragma once
#include "world/space/actions/BHEntityBase.h"

CONSTANTS(RESULT_TYPE, NONE = 0, WIN = 1, LOSE = 2);

// The time line of a space: it begins, after the instance's start wait its time limit runs, and that ends with a win or
// a loss.

// An action of that line. It starts its next actions at once, and counts down beside them.
class BHStateActionBase : public BHEntityBase {
  CLASS(BHStateActionBase, BHEntityBase);
  FIELD_AS("start", 0, bool, isCounting);
  FIELD(0, float, timer);  // seconds left
  virtual void StartTimer() = 0;
  void EndTimer();
  void OnEnter() override;
  void OnFinish() override;
  void update() override;

 protected:
  void countDownFrom(int32_t seconds);
  virtual void onTimeUp() {}
};

class BHEntitySetBeginStateAction : public ActionOf<EntitySetStateData, BHStateActionBase> {
  CLASS(BHEntitySetBeginStateAction, BHStateActionBase);
  void StartTimer() override;

 private:
  void onTimeUp() override;
};

class BHEntityDelaySetBeginStateAction : public ActionOf<EntityDelaySetBeginStateActionData, BHStateActionBase> {
  CLASS(BHEntityDelaySetBeginStateAction, BHStateActionBase);
  FIELD(0, int32_t, type);  // the RESULT_TYPE of running out of time
  void StartTimer() override;

 private:
  void onTimeUp() override;
};

class BHEntityDelaySetEndStateAction : public ActionOf<EntityDelaySetEndStateActionData, BHStateActionBase> {
  CLASS(BHEntityDelaySetEndStateAction, BHStateActionBase);
  void StartTimer() override;
};

// These two end the combat. Where the client runs the space, the server learns of the result only from them.
class BHEntityPassWinAction : public ActionOf<EntityPassWinActionData> {
  CLASS(BHEntityPassWinAction, BHEntityBase);
  void OnActive() override;
};

class BHEntityPassLoseAction : public ActionOf<EntityPassLoseActionData> {
  CLASS(BHEntityPassLoseAction, BHEntityBase);
  void OnActive() override;
};
