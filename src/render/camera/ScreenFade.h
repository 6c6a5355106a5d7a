#pragma once
#include "engine/Node.h"
#include "engine/world/Material.h"

// On a camera: covers its view with a colour.
class ScreenFade : public eng::Component {
  CLASS(ScreenFade, eng::Component);
  FIELD(0, Color, _Color);

  void start() override;
  void update() override;
  void destroy() override { eng::destroyNow(_Quad.get()); }

 private:
  Ref<eng::Material> _Material;
  Handle<eng::Node> _Quad;
};
