#pragma once
#include "kernel/Enum.h"
#include "kernel/Type.h"

CONSTANTS(ActionDefine, UNKNOW = 0, MOVE_BY_STICK = 1, PLAY_SKILL = 2);
CONSTANTS(ActionPriority, PRIORITY_UNKNOW = 0, PRIORITY_ONE = 1, PRIORITY_TWO = 2, PRIORITY_THREE = 3);
CONSTANTS(PlayerActionState, ACTION_STATE_READY = 1, ACTION_STATE_END = 2, ACTION_STATE_FAIL = 3,
          ACTION_STATE_DOING = 4);

// Something that the player has asked his character to do. PlayerActionManager decides when it runs.
class BaseAction : public Object {
  CLASS(BaseAction, Object);
  FIELD(0, int32_t, define);
  FIELD(0, uint32_t, priority);  // the higher one wins
  FIELD(0, bool, canBreak);      // a new one of the same priority stops it
  FIELD(0, bool, canWait);
  FIELD(0, float, overtime);  // the real time at which it gives up waiting
  FIELD(0, uint32_t, aiTargetId);

  explicit BaseAction(float duration) : _duration(duration) {}  // in seconds; below 0 it has no end
  void SetAITargetID(uint32_t targetId);
  virtual bool CanDo();
  virtual bool NeedWaiting();
  virtual uint32_t Does();  // one step; answers its PlayerActionState
  virtual void Start();
  virtual void Stop();
  virtual void End();
  virtual void ResetDuration(float newDuration);

 protected:
  virtual void OnStart() = 0;
  virtual void OnFail() = 0;
  virtual void OnEnd() = 0;
  float _duration;

 private:
  bool isOver() const;
  uint32_t _state = PlayerActionState::ACTION_STATE_READY;
  double _endTime = 0;
};

// Stays the current action after the stick is let go, until something stops it.
class MoveByStick : public BaseAction {
  CLASS(MoveByStick, BaseAction);
  explicit MoveByStick(float duration);
  uint32_t Does() override;
  void OnStart() override;
  void OnFail() override;
  void OnEnd() override;
};

// Casts the skill of a slot, and lasts as long as the common cool-down.
class PlaySkill : public BaseAction {
  CLASS(PlaySkill, BaseAction);
  PlaySkill(int32_t skillPos, uint32_t duration);
  bool NeedWaiting() override;
  using BaseAction::ResetDuration;
  void ResetDuration();
  void RemoveFightState();
  void OnStart() override;
  void OnFail() override;
  void OnEnd() override;

 private:
  const int32_t _skillPos;
};
