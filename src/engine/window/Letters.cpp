/*
 * Measures glyphs for texts and paints them into the sheet only when their place is asked for.
 * Each combination of character, pixel size and boldness gets a number, which travels in the
 * glyph's uv; place() turns that number back into a rectangle of the sheet.
 */
#include "engine/window/Letters.h"

#include "engine/Stage.h"
#include "engine/ui/Text.h"
#include "engine/window/Sheet.h"

namespace eng {

Letters::Letters(Sheet* sheet) : sheet_(sheet) {
  if (!file_.usable()) return;
  current = this;
  renewTexts();
}

Letters::~Letters() {
  if (current == this) current = nullptr;
}

void Letters::fineness(float fineness) {
  if (std::exchange(fineness_, fineness) != fineness) renewTexts();
}

void Letters::renewTexts() {
  for (auto& scene : stage().scenes)
    for (auto& root : scene->roots)
      for (Text* text : root->below<Text>(true)) text->changeAll();
}

void Letters::forgetPlaces() {
  for (Known& glyph : glyphs_) glyph.place.reset();
}

Typeface::Glyph Letters::glyph(char32_t character, float size, bool bold) {
  if (!sheet_) return {};
  const int pixels = int(std::clamp(std::round(size * fineness_), 4.f, 128.f));
  // Bold takes bit 0 and the pixels, at most 128, the bits above it, so they can't reach the
  // character at bit 32.
  auto [known, isNew] = numbers_.try_emplace(uint64_t(character) << 32 | pixels << 1 | bold, glyphs_.size());
  if (isNew) glyphs_.push_back({character, pixels, bold, file_.box(character, pixels, bold), {}});
  const Rect box = glyphs_[known->second].box;
  // Size 16 at fineness 2 is measured at 32 pixels, then scaled back by 0.5.
  return {{box.min() * (size / pixels), box.size() * (size / pixels)}, {float(known->second), 0, 1, 1}};
}

Rect Letters::place(size_t glyph) {
  auto& [character, pixels, bold, box, place] = glyphs_[glyph];
  if (place) return *place;
  const FontFile::Ink ink = file_.ink(character, pixels, bold);
  place = ink.pixels.empty()
              ? Rect()
              : sheet_->add(Sheet::Kind::Letter, ink.width, ink.height, ink.pixels.data()).value_or(Rect());
  return *place;
}

}  // namespace eng
