#pragma once
#include "engine/ui/Graphic.h"

namespace eng {

// Shows a sprite.
class Image : public Graphic {
  CLASS(Image, Graphic);
  NESTED_ENUM(Kind, int32_t, Simple, Sliced, Tiled, Filled);
  NESTED_ENUM(Fill, int32_t, Horizontal, Vertical, Radial360 = 4);

  PROPERTY(Ref<Sprite>, sprite, changeAll);
  PROPERTY(Ref<Sprite>, overrideSprite, changeAll);  // shown in place of the other while it is set
  PROPERTY(Kind, kind, changeMesh, Kind::Simple);
  PROPERTY(bool, keepAspect, changeMesh, false);
  // A filled image shows only a part: from the left, the bottom, or turning from the origin (0 bottom, 1 right, 2 top,
  // 3 left). Origin 1 fills from the right or the top.
  PROPERTY(Fill, fill, changeMesh, Fill::Radial360);
  PROPERTY(int32_t, origin, changeMesh, 0);
  PROPERTY(bool, clockwise, changeMesh, true);
  PROPERTY(float, amount, changeMesh, 1);

  const Ref<Sprite>& shown() const { return overrideSprite_ ? overrideSprite_ : sprite_; }
  void takeNaturalSize();
  Vec2 naturalSize() const override;
  Texture* drawnTexture() const override { return shown() ? shown()->texture.get() : nullptr; }

 protected:
  void buildMesh(UiMesh& mesh) override;
  Rect drawnBox(bool keepAspect) const;  // where the sprite goes, in the node's space
  Rect uv() const;                       // of the whole sprite; empty without one

 private:
  void buildTiled(UiMesh& mesh, Rect box) const;
  void buildFilled(UiMesh& mesh, Rect box) const;
  void buildTurned(UiMesh& mesh, Rect box) const;
};

}  // namespace eng
