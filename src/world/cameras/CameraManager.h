#pragma once
#include "core/Singleton.h"
#include "engine/Camera.h"

class ACTActor;
struct ACTEventBeHitCameraFX;

// Moves the camera of the world.
class TessikMainCamera : public eng::Component {
  CLASS(TessikMainCamera, eng::Component);
  float rotationY() const;
};

// The camera of the world.
class CameraManager : public Object, public Singleton<CameraManager> {
  CLASS(CameraManager, Object);
  static CameraManager* GetInstance() { return Instance(); }
  FIELD(0, Handle<TessikMainCamera>, mainCamera);
  FIELD(0, float, initRotationY);
  Handle<eng::Camera> Camera() const;
  Vec3 forward() const;
  Handle<eng::Node> followingTarget() const;
  void SetFollowingTarget(Handle<eng::Node> target);
  bool CheckEntityInScreen(bool isCameraEmpty, Handle<eng::Camera> camera, Vec3 position) const;
  void PlayActorCameraFX(const Ref<ACTEventBeHitCameraFX>& fx, ACTActor* actor);
  void ChangeTessikMainCameraVisible(bool visible);
};
