#pragma once
#include "engine/Node.h"

// Lets a developer try a motion on the running camera: fill in the members and switch `run` on. `reset` brings the
// usual view back.
class CameraAction : public eng::Component {
  CLASS(CameraAction, eng::Component);
  FIELD(0, bool, run);
  FIELD(0, bool, reset);
  virtual void Run();
  void update() override;

 private:
  bool _isRunning = false;
};

struct RotateCamera : CameraAction {
  CLASS(RotateCamera, CameraAction);
  FIELD(0, Handle<eng::Node>, target);
  FIELD(0, Vec3, rotation);
  FIELD(0, float, distance, -1);
  FIELD(0, float, rotationDuration);
  FIELD(0, float, rotationAccelerateRate);
  FIELD(0, float, distanceDuration);
  void Run() override;
};

struct MoveCamera : CameraAction {
  CLASS(MoveCamera, CameraAction);
  FIELD(0, Vec3, rotation);
  FIELD(0, float, rotationDuration);
  FIELD(0, float, rotationAccelerateRate);
  FIELD(0, Vec3, position, -1, -1, -1);
  FIELD(0, float, positionDuration);
  void Run() override;
};

struct CameraLookAt : CameraAction {
  CLASS(CameraLookAt, CameraAction);
  FIELD(0, Handle<eng::Node>, target);
  FIELD(0, float, rotationDuration);
  FIELD(0, float, rotationMinSpeed);
  FIELD(0, Vec3, targetPosition, -1, -1, -1);
  FIELD(0, float, positionDuration);
  void Run() override;
};
