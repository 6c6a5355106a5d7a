#pragma once
#include <unordered_map>

#include "engine/Typeface.h"

struct FT_LibraryRec_;
struct FT_FaceRec_;

namespace eng {

class Sheet;

// The typeface of the start option "font". It is the current one while it lives, unless its file can't be read.
class Letters final : public Typeface {
 public:
  explicit Letters(Sheet* sheet);  // without a sheet it only measures
  ~Letters();

  float advance(char32_t character) override;
  Glyph glyph(char32_t character, float size, bool bold) override;
  Texture* texture() override { return token_.get(); }

  // Forgets all glyphs and lets every text ask again; the new ones are made for so many pixels a unit.
  void renew(float density);
  float density() const { return density_; }

 private:
  Glyph draw(char32_t character, int pixels, bool bold);  // its box in pixels
  unsigned indexOf(char32_t character);

  Sheet* sheet_;
  const Ref<Texture> token_ = Texture::create(1, 1);  // stands for the sheet
  FT_LibraryRec_* library_ = nullptr;
  FT_FaceRec_* face_ = nullptr;
  std::unordered_map<char32_t, float> advances_;
  std::unordered_map<uint64_t, Glyph> glyphs_;
  float density_ = 1;
  bool toldOfMissing_ = false;
};

}  // namespace eng
