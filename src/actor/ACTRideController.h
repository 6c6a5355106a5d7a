#pragma once
#include "kernel/Type.h"

class ACTActor;

// Seats its actor on the "slot_ride" of another one. From then on the ride is what moves and stands on the ground.
// Outside a city the weapon is stowed meanwhile.
class ACTRideController : public Object {
  CLASS(ACTRideController, Object);
  explicit ACTRideController(ACTActor& actor);

  void Mount(ACTActor* ride, bool playAction, bool inCity);  // the ride takes the rider's place; also from another ride
  void Dismount(bool inCity);
  void Update();
  void unlink();  // the two forget each other, and the camera slot is back at its height; the nodes stay as they are

 private:
  void playMountAction();
  void lowerCamera(float seatHeight);

  Handle<ACTActor> _actor;
  float _slotCameraOffset = 0;
};
