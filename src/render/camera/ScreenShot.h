#pragma once
#include "engine/Camera.h"
#include "engine/Node.h"
#include "engine/world/RenderTexture.h"

// What a camera sees, as a new texture of the caller's.
class ScreenShot : public Object {
  CLASS(ScreenShot, Object);
  using Picture = Ref<eng::RenderTexture>;

  static Picture GetScreenShot(eng::Camera* camera);
  // Everything but these objects is blurred. None when that can't be drawn here.
  static Picture GetBackgroundBlurScreenShotByList(eng::Camera* camera, const std::vector<Handle<eng::Node>>& objects);
  static Picture GetBackgroundBlurScreenShot(eng::Camera* camera, Handle<eng::Node> object);
};
