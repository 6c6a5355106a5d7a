#pragma once
#include "engine/assets/Texture.h"

struct FT_LibraryRec_;
struct FT_FaceRec_;

namespace eng {

// The file of the start option "font", and "spareFont" for what it lacks. What both lack shows as the font's empty box.
// Letters stand as the text has them: Arabic is to be stored in its joined forms, from left to right.
class FontFile {
 public:
  FontFile();  // one that can't be read is told once, and has no letters
  ~FontFile();
  bool usable() const { return face_; }

  struct Ink {
    int left = 0, bottom = 0, width = 0, height = 0;  // pixels, from the pen on the baseline
    std::vector<Color32> pixels;                      // white, with a clear edge
  };
  Ink ink(char32_t character, int pixels, bool bold);
  Rect box(char32_t character, int pixels, bool bold);  // of that ink, without painting it
  float advance(char32_t character);  // at size 1
  Ref<Texture> line(std::string_view text, int pixels);

 private:
  struct Place {
    FT_FaceRec_* face;
    unsigned index;
  };
  Place find(char32_t character);
  FT_FaceRec_* load(char32_t character, int pixels, bool bold);  // none if it has no outline

  FT_LibraryRec_* library_ = nullptr;
  FT_FaceRec_ *face_ = nullptr, *spare_ = nullptr;
  std::unordered_map<char32_t, float> advances_;
  bool toldOfMissing_ = false;
};

}  // namespace eng
