#pragma once
#include "engine/assets/Texture.h"

namespace eng {

// The shapes and widths of letters. A window brings one; texts are measured by the same one that draws them.
class Typeface {
 public:
  static inline Typeface* current = nullptr;  // none: a fixed table of widths, and nothing to draw

  struct Glyph {
    Rect box;  // from the pen on the baseline, in the units of the size
    Rect uv;
  };
  virtual float advance(char32_t character) = 0;  // at size 1
  virtual Glyph glyph(char32_t character, float size, bool bold) = 0;
  virtual Texture* texture() = 0;  // where the glyphs are

 protected:
  ~Typeface() = default;
};

}  // namespace eng
