#pragma once
#include "combat/movement/MoveManager.h"

class ACTActor;

// A mode of movement: drives a creature's model while it is the current one of the creature's MoveManager. The model is
// given a velocity; gravity and walls are the business of its controller.
class AccordingStateBase : public Object {
  CLASS(AccordingStateBase, Object);
  FIELD(0, int32_t, modeType);  // an AccordingMode

  virtual void ClearData();
  virtual void Reuse(EntityCreature* owner);
  virtual void OnEnter();
  virtual bool Update();  // false: the move is over, or can't be driven
  virtual void OnLeave();
  virtual void Stop();

  Handle<EntityCreature> owner() const;
  Handle<ACTActor> movingActor() const;  // the ride while it rides; none without a model
  void ChangPlayerAvatareToAutoFight(bool needChangeAI);

 protected:
  bool canDrive() const { return _isInUse && movingActor(); }
  bool isPlayer() const;
  Vec3 modelPosition() const;
  Vec3 wayTo(Vec3 point) const { return (point - modelPosition()).flat(); }
  static bool isWalkable(Vec3 point);
  static bool isUsable(Vec3 target, float speed);  // a speed of 0 is not, nor anything that is no number

  void drive(Vec3 velocity, bool sideways = false) const;
  void halt() const;                // also without a model
  void placeAt(Vec3 point) const;   // the model keeps its height
  void face(Vec3 direction) const;  // with its own model
  void followModel() const;         // the entity takes the model's position
  void reportStop() const;          // to the server, when it is the player

  bool _isInUse = false;
  Handle<EntityCreature> _owner;
};
