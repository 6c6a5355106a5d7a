#pragma once
#include "kernel/Callback.h"
#include "kernel/maths.h"
#include "world/entities/CreatureManager.h"

class AccordingStateBase;

// What moves a creature's model. Each is a class of the same name in modes/.
CONSTANTS(AccordingMode, AccordingActor = 0, AccordingEntity = 1, AccordingStick = 2, AccordingStickInSkill = 3,
          AccordingMovement = 4, AccordingPath = 5, AccordingLine = 6, AccordingDirection = 7,
          AccordingAnimationClip = 8);

// Moves a creature, by one mode at a time. When a move is over, it returns to its default mode. A request that its mode
// refuses (no speed, no model, no way) changes nothing. Metres and seconds.
//   moves->Move(place, moves->curMoveSpeed(), bind(this, &Guide::onArrival), false, false, 0);
class MoveManager : public CreatureManager {
  CLASS(MoveManager, CreatureManager);
  using OnEnd = Callback<void(EntityCreature*)>;
  FIELD(0, int32_t, defaultAccordingMode, AccordingMode::AccordingEntity);
  FIELD(0, std::vector<float>, speedMlps);  // these two are only kept, for scripts and developers
  FIELD(0, Vec3, touchPosition);
  // The arguments of the last Move.
  FIELD(0, float, speedPre);
  FIELD(0, OnEnd, moveEndCallBackPre);
  FIELD(0, bool, needChangeToFreeAIPre);
  FIELD(0, bool, needReconfigurationPathPre);
  FIELD(0, uint32_t, lockTargetIdPre);

  MoveManager();
  ~MoveManager() override;
  void Reuse(EntityCreature* owner) override;
  void Release() override;
  void ClearData();
  void Update();

  float curMoveSpeed() const;
  int32_t accordingMode() const;
  void accordingMode(int32_t mode);
  Ref<AccordingStateBase> GetAccordingState(int32_t mode);  // made at its first use; an unknown mode throws
  Ref<AccordingStateBase> CreateAccordingState(int32_t mode) const;

  // To a point: straight where nothing is in the way, else along a path.
  //   moveEndCallBack          is called at the arrival and at Stop, but not when another move takes over
  //   needChangeToFreeAI       the player doesn't fight on the way, and fights by himself afterwards
  //   needReconfigurationPath  it stops a little short of the point
  //   lockTargetId             a drop that the player locks at the end
  void Move(Vec3 targetPosition, float speed, const OnEnd& moveEndCallBack, bool needChangeToFreeAI,
            bool needReconfigurationPath, uint32_t lockTargetId);
  void MoveByLine(Vec3 targetPosition, float baseSpeed, const OnEnd& moveEndCallBack, bool needChangeAI,
                  bool needReconfigurationPath, uint32_t lockTargetId);
  void MoveByPath(Vec3 targetPosition, float speed, const OnEnd& moveEndCallBack, bool needChangeAI,
                  bool needReconfigurationPath, uint32_t lockTargetId);
  void DoingWhenMovePointIsSame(bool needChangeToFreeAI, uint32_t lockTargetId);
  uint32_t movesStarted() const { return movesStarted_; }
  void ReMove(float speed);  // a new speed for the running line or path

  void MoveByMovement(Vec3 targetPosition, float baseSpeed, float accelerate, bool needFix);  // a dash, a knock-back
  void MoveBySkill(float duration);  // the stick steers during a skill
  void MoveByDirection(uint32_t targetID, float speed, float moveTime, bool right);
  void Stop();
  // The server's stop of a creature that follows it: thousandths of its interval of reports, and the place in cm.
  void OnStopMoveResp(uint16_t time, int32_t x, int32_t y, uint8_t face);

 private:
  template<class Mode> Ref<Mode> state();
  void startMove(int32_t mode);
  void leaveState();
  bool isOnItsWay() const;

  OnEnd _moveEndCallBack;
  int32_t _accordingMode = AccordingMode::AccordingEntity;
  Ref<AccordingStateBase> _curAccordingState;
  std::array<Ref<AccordingStateBase>, 9> _accordingModeActionMap;  // by mode
  uint32_t movesStarted_ = 0;
};
