#include "engine/window/Letters.h"

#include "engine/Stage.h"
#include "engine/ui/Text.h"
#include "engine/window/Sheet.h"

namespace eng {

Letters::Letters(Sheet* sheet) : sheet_(sheet) {
  if (!file_.usable()) return;
  current = this;
  renew(density_);
}

Letters::~Letters() {
  if (current == this) current = nullptr;
}

void Letters::renew(float density) {
  density_ = density;
  glyphs_.clear();
  for (auto& scene : stage().scenes)
    for (auto& root : scene->roots)
      for (Text* text : root->below<Text>(true)) text->changeAll();
}

// Glyphs are made twice as fine as the screen, so that they stay sharp between its pixels.
Typeface::Glyph Letters::glyph(char32_t character, float size, bool bold) {
  if (!sheet_) return {};
  const int pixels = int(std::clamp(std::round(size * density_ * 2), 4.f, 128.f));
  auto [known, isNew] = glyphs_.try_emplace(uint64_t(character) << 32 | pixels << 1 | bold);
  if (isNew) known->second = place(file_.ink(character, pixels, bold));
  const auto [box, uv] = known->second;
  return {{box.min() * (size / pixels), box.size() * (size / pixels)}, uv};
}

Typeface::Glyph Letters::place(const FontFile::Ink& ink) {
  const auto uv = ink.pixels.empty() ? std::nullopt : sheet_->add(ink.width, ink.height, ink.pixels.data());
  return uv ? Glyph{Rect(ink.left, ink.bottom, ink.width, ink.height), *uv} : Glyph();
}

}  // namespace eng
