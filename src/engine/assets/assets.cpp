/*
 * Ends assets, cuts sprites out of textures and builds picture fonts. Font::read goes over its
 * lines twice in effect: it first gives each character a place in rows, and when the height is
 * known it creates the texture and copies the sprites into it.
 */
#include "engine/assets/assets.h"

#include "engine/assets/AssetLibrary.h"
#include "engine/Stage.h"
#include "engine/templates/wordLines.h"
#include "kernel/Error.h"
#include "kernel/text.h"

DESCRIBE(eng::Asset, eng::TextAsset, eng::Sprite, eng::Font, eng::SoundClip)

namespace eng {

void destroy(Asset* asset) { stage().queueEnd(static_cast<Object*>(asset)); }
// Retires the asset at once, where destroy only queues it on the stage. Null is allowed.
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

Rect Sprite::uv() const {
  Vec2 all(float(texture->width()), float(texture->height()));
  // In a texture of 200x100 the box 50, 0, 50, 50 becomes 0.25, 0, 0.25, 0.5.
  return {box.x / all.x, box.y / all.y, box.width / all.x, box.height / all.y};
}

// The sprites are copied side by side into one texture, so that a text is drawn from one.
Ref<Font> Font::read(std::string_view text) {
  constexpr float kRowWidth = 1024, kGap = 2;
  auto font = make<Font>();
  std::map<char32_t, Ref<Sprite>> sprites;
  Vec2 next;
  // Starts at 1 because Texture::create refuses a height of 0, which a font without characters
  // would have.
  float height = 1;
  for (const WordLine& line : readWordLines(text)) {
    auto sprite = line.words.size() == 1 ? assets().find<Sprite>(line.words[0].value) : nullptr;
    if (line.name.empty() || !sprite || sprite->box.width > kRowWidth)
      throw FormatError("the character \"" + line.name + "\" of a font needs one sprite");
    size_t at = 0;
    // Only the first character of the name counts. If it occurs twice, the later line replaces the
    // earlier in both maps.
    const char32_t character = nextChar(line.name, at);
    // A sprite 30 wide at x = 1000 would end at 1030, beyond 1024, so it opens a row above the
    // tallest one so far.
    if (next.x + sprite->box.width > kRowWidth) next = {0, height + kGap};
    sprites[character] = sprite;
    font->pictures[character] = {next, sprite->size()};
    next.x += sprite->box.width + kGap;
    height = std::max(height, next.y + sprite->box.height);
  }
  font->texture = Texture::create(int(kRowWidth), int(height), {});
  for (auto& [character, sprite] : sprites) {
    const Rect from = sprite->box, to = font->pictures[character];
    for (int y = 0; y < int(from.height); y++)
      for (int x = 0; x < int(from.width); x++)
        font->texture->at(int(to.x) + x, int(to.y) + y) = sprite->texture->at(int(from.x) + x, int(from.y) + y);
  }
  return font;
}

}  // namespace eng
