#pragma once
#include "engine/assets/Texture.h"

namespace eng {

// The shapes and widths of letters. A window brings one; texts are measured by the same one that draws them. Its glyphs
// stand side by side on an endless strip, the first from 0 to 1; only those in sight have a place in the texture.
class Typeface {
 public:
  static inline Typeface* current = nullptr;  // none: a fixed table of widths, and nothing to draw

  struct Glyph {
    Rect box;  // from the pen on the baseline, in the units of the size
    Rect uv;   // on the strip
  };
  virtual float advance(char32_t character) = 0;  // at size 1
  virtual Glyph glyph(char32_t character, float size, bool bold) = 0;
  virtual Texture* texture() = 0;
  virtual Rect place(size_t glyph) = 0;  // in the texture

 protected:
  ~Typeface() = default;
};

}  // namespace eng
