#pragma once
#include "kernel/Type.h"

class ACTActor;
struct ACTEventBeHitCameraFX;

// The camera of the world.
class CameraManager : public Object {
  CLASS(CameraManager, Object);
  static CameraManager* GetInstance();
  void PlayActorCameraFX(const Ref<ACTEventBeHitCameraFX>& fx, ACTActor* actor);
};
