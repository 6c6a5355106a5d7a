/*
 * Hands out a texture unchanged and lets uv choose the part that is shown, by default the whole of
 * it.
 */
#pragma once
#include "engine/ui/Graphic.h"

namespace eng {

// Shows a texture as it is.
class RawImage : public Graphic {
  CLASS(RawImage, Graphic);
  PROPERTY(Ref<Texture>, texture, changeAll);
  PROPERTY(Rect, uv, changeMesh, 0, 0, 1, 1);

  void takeNaturalSize();
  Vec2 naturalSize() const override;
  Texture* drawnTexture() const override { return texture().get(); }

 protected:
  void buildMesh(UiMesh& mesh) override;
};

}  // namespace eng
