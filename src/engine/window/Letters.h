#pragma once
#include "engine/Engine.h"
#include "engine/Typeface.h"
#include "engine/window/FontFile.h"

namespace eng {

class Sheet;

// The font's glyphs. Those in sight lie in the sheet. It is the current typeface while it lives, unless the font can't
// be read.
class Letters final : public Typeface {
 public:
  explicit Letters(Sheet* sheet);  // without a sheet it only measures
  ~Letters();

  float advance(char32_t character) override { return file_.advance(character); }
  Glyph glyph(char32_t character, float size, bool bold) override;
  Texture* texture() override { return token_.get(); }
  Rect place(size_t glyph) override;

  void forgetPlaces();            // the sheet was emptied
  void fineness(float fineness);  // pixels for a unit; when it changes, every text asks again

 private:
  struct Known {
    char32_t character;
    int pixels;
    bool bold;
    Rect box;                   // in pixels
    std::optional<Rect> place;  // in the sheet; an empty one found no room
  };
  void renewTexts();

  FontFile& file_ = single<FontFile>();
  Sheet* sheet_;
  const Ref<Texture> token_ = Texture::create(1, 1);  // stands for the sheet
  std::unordered_map<uint64_t, size_t> numbers_;
  std::vector<Known> glyphs_;  // in the order of the strip; it only grows, because meshes refer to it
  float fineness_ = 2;
};

}  // namespace eng
