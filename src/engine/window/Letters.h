#pragma once
#include "engine/Engine.h"
#include "engine/Typeface.h"
#include "engine/window/FontFile.h"

namespace eng {

class Sheet;

// The font's glyphs in the sheet. It is the current typeface while it lives, unless the font can't be read.
class Letters final : public Typeface {
 public:
  explicit Letters(Sheet* sheet);  // without a sheet it only measures
  ~Letters();

  float advance(char32_t character) override { return file_.advance(character); }
  Glyph glyph(char32_t character, float size, bool bold) override;
  Texture* texture() override { return token_.get(); }

  // Forgets all glyphs and lets every text ask again; the new ones are made for so many pixels a unit.
  void renew(float density);
  float density() const { return density_; }

 private:
  Glyph place(const FontFile::Ink& ink);  // its box in pixels

  FontFile& file_ = single<FontFile>();
  Sheet* sheet_;
  const Ref<Texture> token_ = Texture::create(1, 1);  // stands for the sheet
  std::unordered_map<uint64_t, Glyph> glyphs_;
  float density_ = 1;
};

}  // namespace eng
