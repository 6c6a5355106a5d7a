/*
 * Finds, measures and paints glyphs with FreeType, taking a character from the main font or, where
 * that lacks it, from the spare one. The face is chosen first, then the outline is scaled and
 * perhaps thickened; measuring and painting both start from that same outline, so their boxes
 * agree. FreeType holds one loaded glyph for a face, so a result is read before the next character
 * is loaded. Whole lines are composed from painted letters and cached advances.
 */
#include "engine/window/FontFile.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_OUTLINE_H

#include "engine/Engine.h"
#include "engine/system/Console.h"
#include "kernel/format.h"
#include "kernel/text.h"

namespace eng {

FontFile::FontFile() {
  const Options& options = engine().options;
  FT_Init_FreeType(&library_);
  auto open = [this](const std::string& file) {
    FT_Face face = nullptr;
    // Fonts made of bitmaps alone are refused, because the later steps need an outline to scale
    // and thicken.
    const bool isGood = library_ && !FT_New_Face(library_, file.c_str(), 0, &face) && FT_IS_SCALABLE(face);
    return isGood ? face : nullptr;
  };
  face_ = open(options.font);
  spare_ = open(options.spareFont);
  if (!face_) warn("No texts are drawn: the font " + options.font + " can't be read");
}

// FreeType closes the faces together with the library that opened them.
FontFile::~FontFile() { FT_Done_FreeType(library_); }

// Index 0 is FreeType's sign for a missing character, so the search goes on to the spare face. The
// callers check usable() first, since the fallback returns the main face.
FontFile::Place FontFile::find(char32_t character) {
  for (FT_Face face : {face_, spare_})
    if (const unsigned index = face ? FT_Get_Char_Index(face, character) : 0) return {face, index};
  if (!std::exchange(toldOfMissing_, true))
    warn(fmt("The font lacks characters, the first is U+{0:X4}", uint32_t(character)));
  return {face_, 0};
}

float FontFile::advance(char32_t character) {
  // A new entry starts at 0 and stays so if there is no font or FreeType fails; it isn't asked
  // again.
  auto [known, isNew] = advances_.try_emplace(character);
  if (!isNew || !usable()) return known->second;
  const auto [face, index] = find(character);
  FT_Fixed width = 0;
  // Unscaled advances are in font units: 1024 in a font of 2048 units per em gives 0.5.
  if (!FT_Get_Advance(face, index, FT_LOAD_NO_SCALE, &width)) known->second = float(width) / face->units_per_EM;
  return known->second;
}

FT_Face FontFile::load(char32_t character, int pixels, bool bold) {
  if (!usable()) return nullptr;
  const auto [face, index] = find(character);
  if (FT_Set_Pixel_Sizes(face, 0, pixels) || FT_Load_Glyph(face, index, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP))
    return nullptr;
  // The strength is in 64ths of a pixel: at 22 pixels it is 64, one whole pixel.
  if (bold) FT_Outline_Embolden(&face->glyph->outline, pixels * 64 / 22);
  return face;
}

Rect FontFile::box(char32_t character, int pixels, bool bold) {
  const FT_Face face = load(character, pixels, bold);
  if (!face) return {};
  FT_BBox box;
  FT_Outline_Get_CBox(&face->glyph->outline, &box);
  if (box.xMin >= box.xMax || box.yMin >= box.yMax) return {};
  const Vec2 lo(std::floor(box.xMin / 64.f), std::floor(box.yMin / 64.f)),
      hi(std::ceil(box.xMax / 64.f), std::ceil(box.yMax / 64.f));
  // The added pixel on each side matches the clear edge that ink() leaves.
  return {lo - Vec2(1, 1), hi - lo + Vec2(2, 2)};
}

FontFile::Ink FontFile::ink(char32_t character, int pixels, bool bold) {
  const FT_Face face = load(character, pixels, bold);
  if (!face) return {};
  const FT_GlyphSlot slot = face->glyph;
  if (FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL) || !slot->bitmap.width) return {};

  const int width = int(slot->bitmap.width) + 2, height = int(slot->bitmap.rows) + 2;
  // With 10 rows whose top is 8 above the baseline, height is 12 and bottom is 8 + 1 - 12 = -3:
  // the lowest row at -2, less the edge.
  Ink ink{slot->bitmap_left - 1, slot->bitmap_top + 1 - height, width, height};
  ink.pixels.assign(size_t(width) * height, {255, 255, 255, 0});
  for (int y = 1; y < height - 1; y++)
    for (int x = 1; x < width - 1; x++)
      ink.pixels[y * width + x].a = slot->bitmap.buffer[(height - 2 - y) * slot->bitmap.pitch + x - 1];
  return ink;
}

Ref<Texture> FontFile::line(std::string_view text, int pixels) {
  if (!usable() || pixels < 1) return nullptr;
  float width = 0;
  for (size_t at = 0; at < text.size();) width += advance(nextChar(text, at)) * pixels;
  // At 16 pixels the picture is 21 high, with the baseline 4 above its lower edge.
  auto picture = Texture::create(int(width) + 4, pixels * 5 / 4 + 1, {255, 255, 255, 0});
  float pen = 1;
  for (size_t at = 0; at < text.size();) {
    const char32_t character = nextChar(text, at);
    const Ink letter = ink(character, pixels, true);
    for (int i = 0; i < letter.width * letter.height; i++) {
      const int x = int(pen) + letter.left + i % letter.width, y = pixels / 4 + letter.bottom + i / letter.width;
      if (x < 0 || y < 0 || x >= picture->width() || y >= picture->height()) continue;
      // Boxes of neighbours may overlap; the larger alpha keeps a clear edge from wiping out the
      // letter before.
      picture->at(x, y).a = std::max(picture->at(x, y).a, letter.pixels[i].a);
    }
    pen += advance(character) * pixels;
  }
  return picture;
}

}  // namespace eng
