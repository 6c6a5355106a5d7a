/*
 * Ends assets, through the stage's queue or at once, and ties a sprite to its whole texture.
 */
#include "engine/assets.h"

#include "engine/Stage.h"

DESCRIBE(eng::Asset, eng::TextAsset, eng::Sprite, eng::Font, eng::SoundClip, eng::Shader, eng::Material)

namespace eng {

void destroy(Asset* asset) { stage().queueEnd(static_cast<Object*>(asset)); }
void destroyNow(Asset* asset) {
  if (asset) asset->retire();
}

Ref<Sprite> Sprite::of(const Ref<Texture>& texture) {
  auto sprite = make<Sprite>();
  sprite->name = texture->name;
  sprite->texture = texture;
  sprite->box = {0, 0, float(texture->width()), float(texture->height())};
  return sprite;
}

// Fractions of the texture: a box at 16, 0 of 16 by 32 in a 64 by 32 texture gives 0.25, 0, 0.25,
// 1.
Rect Sprite::uv() const {
  Vec2 all(float(texture->width()), float(texture->height()));
  return {box.x / all.x, box.y / all.y, box.width / all.x, box.height / all.y};
}

}  // namespace eng
