#pragma once
#include "combat/movement/modes/AccordingStateBase.h"

// The model follows the positions that the server gives the entity a few times a second. With each new one it runs to
// where the creature will be a moment later, and waits there for the next.
class AccordingEntity : public AccordingStateBase {
  CLASS(AccordingEntity, AccordingStateBase);
  CONSTANT(float, MAX_ACCORDING_DISTANCE, 20);  // farther away it is placed, not moved
  CONSTANT(float, EXPECT_TIME, 0.2f);           // how far it looks ahead

  void ClearData() override;
  void OnEnter() override;
  bool Update() override;
  void StopMove(float duration, int32_t x, int32_t y);  // it reaches this place, in cm, after that time

  // The steps of a frame. Those that answer false end it.
  bool CheckMoveAble();
  bool CalculateValues();
  void RecalculateTarget();
  bool CheckDistance();
  void FaceTo();
  void Move();

 private:
  struct ServerStop {
    Vec3 place;
    float duration;
  };
  struct Run {
    Vec3 goal, direction;
    float speed = 0;
    bool endsInStop = false;
  };
  void jumpTo(Vec3 place);

  Vec3 _previousTargetPosition;     // the server's last one; zero: none yet
  std::optional<ServerStop> stop_;  // until the next frame
  std::optional<Run> run_;
  bool _right = false;  // it steps sideways
};
