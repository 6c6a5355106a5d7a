#pragma once
#include "engine/ui/Graphic.h"

namespace eng {

// The back of a panel that grew in place of its template: as high as its parts, and scrolling them where the screen is
// lower.
class GrownPanel : public Graphic {
  CLASS(GrownPanel, Graphic);
  PROPERTY(float, height, changeMesh, 0);  // of all parts
  FIELD(0, float, scrolled);

  Texture* drawnTexture() const override;
  bool letsHit(Vec2 pixels, const Camera* camera) override;
  void drag(PointerEvent& event) override;
  void turnWheel(PointerEvent& event) override;

 protected:
  void buildMesh(UiMesh& mesh) override;

 private:
  Rect back() const;
  void scroll(float up);
};

inline constexpr std::string_view kFurnishedRole = "Furnished";  // of a grown node that keeps the size of a template

// Lays out what has grown at this node, and the grown nodes around it: parts flow in their order, row by row, and
// containers take the size of what is in them.
void arrangeGrown(Node& changed);
void arrangeGrownParts(Node& node);  // only what is below the node, which keeps its own size

}  // namespace eng
