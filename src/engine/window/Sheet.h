#pragma once
#include <optional>
#include <vector>

#include "kernel/maths.h"

namespace eng {

// One large texture that glyphs and small pictures share, so that a whole panel is drawn in one call.
class Sheet {
 public:
  Sheet();
  ~Sheet();

  // Where the picture lies from now on, as fractions of the sheet; none when it is full.
  std::optional<Rect> add(int width, int height, const Color32* pixels);
  void empty();
  bool overflowed() const { return overflowed_; }  // since it was emptied
  Vec2 white() const { return white_; }            // a place for plain colours
  uint32_t id() const { return id_; }

 private:
  struct Shelf {
    int y, height, filled;
  };
  Shelf* shelfFor(int width, int height);

  uint32_t id_ = 0;
  std::vector<Shelf> shelves_;
  Vec2 white_;
  bool overflowed_ = false;
};

}  // namespace eng
