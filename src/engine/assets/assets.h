#pragma once
#include <map>
#include <string>

#include "engine/assets/Texture.h"
#include "engine/world/Material.h"

namespace eng {

// The small kinds of assets; Texture, Template, SceneAsset and those of the world have headers of their own.

// Any file that is nothing else. Its text is its bytes.
class TextAsset : public Asset {
  CLASS(TextAsset, Asset);
  FIELD(0, std::string, bytes);
};

// A part of a texture, in pixels from its lower left corner.
class Sprite : public Asset {
  CLASS(Sprite, Asset);
  static Ref<Sprite> of(const Ref<Texture>& texture);  // the whole of it, under the same name
  Vec2 size() const { return box.size(); }
  Rect uv() const;  // the box as fractions of the texture

  FIELD(0, Ref<Texture>, texture);
  FIELD(0, Rect, box);
  FIELD(0, Vec2, pivot, 0.5f, 0.5f);  // fraction of the size; 0, 0 is the lower left corner
  FIELD(0, Vec4, border);             // left, bottom, right, top: what a sliced picture doesn't stretch
  bool isFrame = false;               // keeps its border in simple and filled images, too
};

// The engine has one typeface for all fonts but picture fonts, whose characters are sprites in their own size. Such a
// file has a line for each character below "font 1":
//   "7" digit_7
class Font : public Asset {
  CLASS(Font, Asset);
  static Ref<Font> read(std::string_view text);  // damage throws

  Ref<Texture> texture;               // of a picture font
  std::map<char32_t, Rect> pictures;  // in pixels of the texture
};

class SoundClip : public Asset {
  CLASS(SoundClip, Asset);
  static Ref<SoundClip> decode(std::string_view bytes);  // WAV, OGG, MP3: only its length is read; none when damaged
  float length() const { return rate > 0 ? float(double(samples) / rate) : 0; }

  std::string bytes;           // of its file; empty: silence
  FIELD(0, int64_t, samples);  // of one channel
  FIELD(0, int32_t, rate, 44100);
};

}  // namespace eng
