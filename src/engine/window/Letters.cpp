#include "engine/window/Letters.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_OUTLINE_H

#include "engine/Console.h"
#include "engine/Engine.h"
#include "engine/Stage.h"
#include "engine/ui/Text.h"
#include "engine/window/Sheet.h"
#include "kernel/format.h"

namespace eng {

Letters::Letters(Sheet* sheet) : sheet_(sheet) {
  const std::string& file = engine().options.font;
  if (FT_Init_FreeType(&library_) || FT_New_Face(library_, file.c_str(), 0, &face_) || !FT_IS_SCALABLE(face_)) {
    warn("No texts are drawn: the font " + file + " can't be read");
    return;
  }
  current = this;
  renew(density_);
}

Letters::~Letters() {
  if (current == this) current = nullptr;
  FT_Done_FreeType(library_);
}

void Letters::renew(float density) {
  density_ = density;
  glyphs_.clear();
  for (auto& scene : stage().scenes)
    for (auto& root : scene->roots)
      for (Text* text : root->below<Text>(true)) text->changeAll();
}

// A character that the font lacks shows as the font's empty box.
unsigned Letters::indexOf(char32_t character) {
  const unsigned index = FT_Get_Char_Index(face_, character);
  if (!index && !std::exchange(toldOfMissing_, true))
    warn(fmt("The font lacks characters, the first is U+{0:X4}", uint32_t(character)));
  return index;
}

float Letters::advance(char32_t character) {
  auto [known, isNew] = advances_.try_emplace(character);
  FT_Fixed width = 0;
  if (isNew && !FT_Get_Advance(face_, indexOf(character), FT_LOAD_NO_SCALE, &width))
    known->second = float(width) / face_->units_per_EM;
  return known->second;
}

// Glyphs are made twice as fine as the screen, so that they stay sharp between its pixels.
Typeface::Glyph Letters::glyph(char32_t character, float size, bool bold) {
  if (!sheet_) return {};
  const int pixels = int(std::clamp(std::round(size * density_ * 2), 4.f, 128.f));
  auto [known, isNew] = glyphs_.try_emplace(uint64_t(character) << 32 | pixels << 1 | bold);
  if (isNew) known->second = draw(character, pixels, bold);
  const auto [box, uv] = known->second;
  return {{box.min() * (size / pixels), box.size() * (size / pixels)}, uv};
}

Typeface::Glyph Letters::draw(char32_t character, int pixels, bool bold) {
  if (FT_Set_Pixel_Sizes(face_, 0, pixels)) return {};
  if (FT_Load_Glyph(face_, indexOf(character), FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP)) return {};
  const FT_GlyphSlot slot = face_->glyph;
  if (bold) FT_Outline_Embolden(&slot->outline, pixels * 64 / 22);
  if (FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL) || !slot->bitmap.width) return {};

  const int width = int(slot->bitmap.width) + 2, height = int(slot->bitmap.rows) + 2;  // with a clear edge
  std::vector<Color32> ink(size_t(width) * height, {255, 255, 255, 0});
  for (int y = 1; y < height - 1; y++)
    for (int x = 1; x < width - 1; x++)
      ink[y * width + x].a = slot->bitmap.buffer[(height - 2 - y) * slot->bitmap.pitch + x - 1];
  const auto uv = sheet_->add(width, height, ink.data());
  if (!uv) return {};
  return {Rect(slot->bitmap_left - 1, slot->bitmap_top + 1 - height, width, height), *uv};
}

}  // namespace eng
