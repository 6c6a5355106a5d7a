#pragma once
#include "engine/assets/Texture.h"

struct FT_LibraryRec_;
struct FT_FaceRec_;

namespace eng {

// The file of the start option "font". A character that it lacks shows as its empty box.
class FontFile {
 public:
  FontFile();  // one that can't be read is told once, and has no letters
  ~FontFile();
  bool usable() const { return usable_; }

  struct Ink {
    int left = 0, bottom = 0, width = 0, height = 0;  // pixels, from the pen on the baseline
    std::vector<Color32> pixels;                      // white, with a clear edge
  };
  Ink ink(char32_t character, int pixels, bool bold);
  Rect box(char32_t character, int pixels, bool bold);  // of that ink, without painting it
  float advance(char32_t character);  // at size 1
  Ref<Texture> line(std::string_view text, int pixels);

 private:
  unsigned indexOf(char32_t character);
  bool load(char32_t character, int pixels, bool bold);

  FT_LibraryRec_* library_ = nullptr;
  FT_FaceRec_* face_ = nullptr;
  std::unordered_map<char32_t, float> advances_;
  bool usable_, toldOfMissing_ = false;
};

}  // namespace eng
