#pragma once
#include "engine/assets/assets.h"
#include "engine/Component.h"

namespace eng {

struct Ray {
  Vec3 origin, direction;  // of length 1
  Vec3 at(float distance) const { return origin + direction * distance; }
};
struct Plane {
  Vec3 normal;
  float offset;
  float distance(Vec3 point) const { return normal.dot(point) + offset; }  // above 0 on the side of the normal
};

// Looks along its node's forward direction. All projections work without a window and while the component is disabled.
class Camera : public Component {
  CLASS(Camera, Component);
  NESTED_ENUM(Clear, int32_t, Sky = 1, Color = 2, Depth = 3, Nothing = 4);

  FIELD(0, bool, orthographic);
  FIELD(0, float, size, 5);          // half the height of an orthographic view
  FIELD(0, float, fieldOfView, 60);  // from bottom to top, in degrees
  FIELD(0, float, near, 0.3f);
  FIELD(0, float, far, 1000);
  FIELD(0, float, order);                // higher ones draw later, on top of the others
  FIELD(0, uint32_t, layers, ~0u);       // bits of the layers that it sees
  FIELD(0, Rect, viewport, 0, 0, 1, 1);  // fractions of the screen
  FIELD(0, float, fixedAspect);          // 0: that of its part of the screen
  FIELD(0, Clear, clear, Clear::Sky);
  FIELD(0, Color, background);
  FIELD(0, Ref<Texture>, target);  // none: the screen
  FIELD(0, int32_t, samples, 1);
  FIELD(0, bool, highRange);

  Rect pixels() const;   // its part of the target
  float aspect() const;  // width over height
  Mat4 view() const;     // from the world to camera space, which looks along -z
  Mat4 projection() const;

  // x and y in pixels, z the distance in front of the camera. Points behind it have a negative distance, and x and y
  // all the same.
  Vec3 toScreen(Vec3 point) const;
  Vec3 toViewport(Vec3 point) const;    // x and y as fractions of its part
  Vec3 fromScreen(Vec3 pixels) const;   // the inverse of toScreen
  Ray ray(Vec2 pixels) const;           // from the near plane on
  std::array<Plane, 6> planes() const;  // left, right, bottom, top, near, far; their normals point into the view
  bool sees(Vec3 point, float margin = 0) const;

  void enable() override;
  void disable() override;

 private:
  Vec2 targetSize() const;
  Vec2 halfSizeAt(float distance) const;
};

std::vector<Camera*> activeCameras();  // in the order of drawing
// The first active camera tagged "MainCamera"; none when there is none.
Camera* mainCamera();
// Can an effect at this place be seen? True within 5 m around the main camera's view, and without a main camera.
bool inView(Vec3 point);

}  // namespace eng
