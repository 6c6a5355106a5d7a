#include "world/cameras/CameraManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(TessikMainCamera, CameraManager)

float TessikMainCamera::rotationY() const {
  NOT_YET();
  return 0;
}

Handle<eng::Camera> CameraManager::Camera() const {
  NOT_YET();
  return eng::mainCamera();
}

Vec3 CameraManager::forward() const {
  NOT_YET();
  return Vec3();
}

Handle<eng::Node> CameraManager::followingTarget() const {
  NOT_YET();
  return nullptr;
}

void CameraManager::SetFollowingTarget(Handle<eng::Node>) { NOT_YET(); }

bool CameraManager::CheckEntityInScreen(bool, Handle<eng::Camera>, Vec3) const {
  NOT_YET();
  return true;
}

void CameraManager::PlayActorCameraFX(const Ref<ACTEventBeHitCameraFX>&, ACTActor*) { NOT_YET(); }

void CameraManager::ChangeTessikMainCameraVisible(bool visible) {
  SCRIPTED(ChangeTessikMainCameraVisible, visible);
  NOT_YET();
}
