#include "world/cameras/CameraManager.h"

#include "core/Singleton.h"
#include "kernel/notYet.h"

DESCRIBE(CameraManager)

CameraManager* CameraManager::GetInstance() { return Singleton<CameraManager>::Instance(); }

void CameraManager::PlayActorCameraFX(const Ref<ACTEventBeHitCameraFX>&, ACTActor*) { NOT_YET(); }
