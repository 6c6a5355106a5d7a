#pragma once
#include "engine/Component.h"
#include "engine/ui/UiMesh.h"

namespace eng {

// Draws the graphic of its node a second time behind it.
class Shadow : public Component {
  CLASS(Shadow, Component);
  PROPERTY(Color, color, change, 0, 0, 0, 0.5f);
  PROPERTY(Vec2, distance, change, 1, -1);

  virtual void apply(UiMesh& mesh) const;
  void enable() override { change(); }
  void disable() override { change(); }

 protected:
  void addCopy(UiMesh& mesh, const UiMesh& original, Vec2 offset) const;

 private:
  void change();
};

}  // namespace eng
