#pragma once
#include "engine/Camera.h"

// The cameras that all perspective model widgets share. A model camera is loaded when it is first needed, and then does
// what it was asked meanwhile. SetDistance backs it off from where it stands: set the position first.

class UIModelCamera : public Object {
  CLASS(UIModelCamera, Object);
  STATIC_FIELD(std::string, UI_MODEL_CAMERA_PREFAB, "Global/UIModelCamera.prefab");
  static void InitCamera();
  static void SetPosition(Vec3 position);
  static void SetViewPort(float x, float y, float w, float h);
  static void SetDistance(float height);
  static void SetAspect(float aspect);
  static void Enable();
  static void Disable();
  static Vec3 GetForward();
};

// The same, drawn in front of the whole interface.
class UIModelBeforeUICamera : public Object {
  CLASS(UIModelBeforeUICamera, Object);
  STATIC_FIELD(std::string, UI_MODEL_CAMERA_PREFAB, "Global/UIModelCamera.prefab");
  static void InitCamera();
  static void SetPosition(Vec3 position);
  static void SetViewPort(float x, float y, float w, float h);
  static void SetDistance(float height);
  static void SetAspect(float aspect);
  static void Enable();
  static void Disable();
};

// Sees only the backdrop. It ends with the scene, and the next Init makes it anew.
class UIModelBgCamera : public Object {
  CLASS(UIModelBgCamera, Object);
  STATIC_FIELD(Handle<eng::Camera>, _modelBgCamera);
  static void Init();
  static void Enable();
  static void Disable();
};
