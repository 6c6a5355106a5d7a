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

  // Where the picture lies from now on, as fractions of the sheet; none when this part of it is full.
  std::optional<Rect> add(int width, int height, const Color32* pixels, float part = 1);
  void empty();
  void grow();  // up to what the graphics card takes; it is empty afterwards
  void beginPicture() { overflowed_ = false; }
  bool overflowed() const { return overflowed_; }  // in this picture
  Vec2 white() const { return white_; }            // a place for plain colours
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
  bool overflowed_ = false;
};

}  // namespace eng
