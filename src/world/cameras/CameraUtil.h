#pragma once
#include "engine/Node.h"

// What the camera looks at.
class CameraUtil : public Object {
  CLASS(CameraUtil, Object);
  static Handle<eng::Node> GetDefaultCameraTarget();
};
