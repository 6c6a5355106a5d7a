#pragma once
#include "engine/Node.h"
#include "kernel/Enum.h"

CONSTANTS(DropItemApproachingState, SLEEP = 0, MOVE_OUTWARD = 1, MOVE_TO_TARGET = 2, End = 3);

CONSTANTS(DropItemState, WAITING = 0, THROWING = 1, THROWING_END = 2, APPROACHING = 3, End = 4);

class EntityDropItemBase;

// On the model of a drop: throws it in an arc, and lets it fly to its picker. It first drifts away from him, then comes
// to him. The flight outlives the drop, and at its end the model returns to the pool by itself.
class ActorDropItem : public eng::Component {
  CLASS(ActorDropItem, eng::Component);
  FIELD(0, uint32_t, id);  // of its drop
  FIELD(0, int32_t, modelId);
  FIELD(0, uint32_t, ownerId);     // who throws it; 0 for nobody
  FIELD(0, float, delay);          // only kept, for the scripts
  FIELD(0, Vec3, targetPosition);  // where he throws it

  void Reuse(uint32_t id, int32_t modelId);
  void ClearData();  // it moves no more
  void DestroyModel();
  Ref<EntityDropItemBase> GetDropItem() const;
  void PickUp(uint32_t entityID);  // nothing starts toward one who isn't there
  bool isFlying() const { return _state == DropItemState::APPROACHING; }

  void start() override { OnStart(); }
  void update() override { OnUpdate(); }
  virtual void OnStart() = 0;
  virtual void OnUpdate() = 0;
  virtual float GetThrowDistance();
  virtual Vec3 GetThrowDirection();
  void InitThrowParams();

 protected:
  void move();  // one frame of the throw or the flight

  FIELD(0, int32_t, _state, DropItemState::WAITING);
  FIELD(0, float, _throwDistance);

 private:
  struct Throw {  // in the game's time
    Vec3 start, velocity;
    float gravity = 0, duration = 0, time = 0;
  };
  struct Flight {  // in real time
    Vec3 start, outward;
    double startTime = 0;
    std::optional<double> endTime;  // from when it turns to the picker
  };
  void stepThrow();
  void stepFlight();
  void arrive();
  bool fliesToPlayer() const;

  Throw throw_;
  Flight flight_;
  uint32_t _targetEntityID = 0;
};
