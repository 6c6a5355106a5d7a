/*
 * Packs small pictures into one texture on shelves, which are stacked from y = 0 and filled from
 * left to right. No picture is removed singly: add() notes for which kind room was lacking, and
 * empty() or grow() starts afresh. After either, places given out earlier no longer hold, and the
 * pictures have to be added again.
 */
#include "engine/window/Sheet.h"

#include "engine/window/gl.h"

namespace eng {

Sheet::Sheet() : id_(makeGlTexture(side_, side_, nullptr)) { empty(); }
Sheet::~Sheet() { glDeleteTextures(1, &id_); }

void Sheet::empty() {
  shelves_.clear();
  const Color32 clear(0, 0, 0, 0), white(255, 255, 255);
  // The clear pixel must come first to land at the corner. With its frame it takes 3 pixels, so
  // the white one has its centre at (4.5, 1.5) / side_.
  add(Kind::Letter, 1, 1, &clear);
  white_ = add(Kind::Letter, 1, 1, &white)->centre();
}

void Sheet::grow() {
  constexpr int kLargestSide = 4096;
  GLint most = 0;
  glGetIntegerv(GL_MAX_TEXTURE_SIZE, &most);
  // At the limit the texture stays and is only emptied; otherwise id() changes.
  if (side_ * 2 <= std::min(most, kLargestSide)) {
    glDeleteTextures(1, &id_);
    side_ *= 2;
    id_ = makeGlTexture(side_, side_, nullptr);
  }
  empty();
}

Sheet::Shelf* Sheet::shelfFor(int width, int height, float part) {
  // Rounding up to a multiple of 8 lets similar heights share a shelf: 11 and 14 both become 16.
  height = (height + 7) / 8 * 8;
  for (Shelf& shelf : shelves_)
    if (shelf.height == height && shelf.filled + width <= side_) return &shelf;
  const int top = shelves_.empty() ? 0 : shelves_.back().y + shelves_.back().height;
  // For icons on a side of 2048, no new shelf may end below 1536, though older ones may still be
  // filled.
  if (top + height > side_ * part || width > side_) return nullptr;
  return &shelves_.emplace_back(Shelf{top, height, 0});
}

// The edge of each picture is repeated once around it: smoothing must not reach into its neighbours.
std::optional<Rect> Sheet::add(Kind kind, int width, int height, const Color32* pixels) {
  Shelf* shelf = shelfFor(width + 2, height + 2, kind == Kind::Letter ? 1 : 0.75f);
  if (!shelf) {
    (kind == Kind::Letter ? lacksRoomForLetters_ : lacksRoomForIcons_) = true;
    return std::nullopt;
  }
  std::vector<Color32> framed;
  framed.reserve(size_t(width + 2) * (height + 2));
  for (int y = -1; y <= height; y++) {
    const Color32* row = pixels + std::clamp(y, 0, height - 1) * width;
    framed.push_back(row[0]);
    framed.insert(framed.end(), row, row + width);
    framed.push_back(row[width - 1]);
  }
  const int x = std::exchange(shelf->filled, shelf->filled + width + 2);
  glBindTexture(GL_TEXTURE_2D, id_);
  glTexSubImage2D(GL_TEXTURE_2D, 0, x, shelf->y, width + 2, height + 2, GL_RGBA, GL_UNSIGNED_BYTE, framed.data());
  return Rect(Vec2(x + 1, shelf->y + 1) / side_, Vec2(width, height) / side_);
}

}  // namespace eng
