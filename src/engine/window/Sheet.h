#pragma once
#include <optional>
#include <vector>

#include "kernel/maths.h"

namespace eng {

// One large texture that glyphs and small pictures share, so that a whole panel is drawn in one call. Nothing is seen
// at its corner, {0, 0}.
class Sheet {
 public:
  Sheet();
  ~Sheet();

  enum class Kind { Letter, Icon };  // icons leave a quarter to the letters, which have no other place
  // Where it lies from now on, as fractions of the sheet; none when there is no room for its kind.
  std::optional<Rect> add(Kind kind, int width, int height, const Color32* pixels);
  void empty();
  void grow();  // up to what the graphics card takes; it is empty afterwards
  void beginPicture() { lacksRoomForLetters_ = lacksRoomForIcons_ = false; }
  bool lacksRoomForLetters() const { return lacksRoomForLetters_; }  // in this picture
  bool lacksRoomForIcons() const { return lacksRoomForIcons_; }
  Vec2 white() const { return white_; }  // a place for plain colours
  uint32_t id() const { return id_; }

 private:
  struct Shelf {
    int y, height, filled;
  };
  Shelf* shelfFor(int width, int height, float part);

  int side_ = 2048;
  uint32_t id_ = 0;
  std::vector<Shelf> shelves_;
  Vec2 white_;
  bool lacksRoomForLetters_ = false, lacksRoomForIcons_ = false;
};

}  // namespace eng
