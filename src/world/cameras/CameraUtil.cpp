#include "world/cameras/CameraUtil.h"

#include "kernel/notYet.h"

DESCRIBE(CameraUtil)

Handle<eng::Node> CameraUtil::GetDefaultCameraTarget() {
  NOT_YET();
  return nullptr;
}
