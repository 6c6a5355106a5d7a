/*
 * Paints a sprite from a row of words. The first gives the size; each further one goes through
 * Drawing::apply, which either changes the pen (colours, width, text size) or draws at once with
 * the pen as it stands, so the order of words matters. Boxes, discs, polygons and lines become
 * distance functions for fill(), while letters and other sprites are copied by stamp(). Both end
 * in blend(), the one place that writes pixels.
 */
#include "engine/assets/Drawing.h"

#include "engine/assets/Skin.h"
#include "engine/templates/fieldText.h"
#include "engine/window/window.h"
#include "kernel/Error.h"
#include "kernel/text.h"

namespace eng {

namespace {
// At least two points, in pairs of numbers. boxAround() relies on this when it takes the first
// point unasked.
std::vector<Vec2> pointsIn(std::string_view text) {
  const auto numbers = split(text, ",");
  if (numbers.size() < 4 || numbers.size() % 2) throw FormatError("\"" + std::string(text) + "\" is no row of points");
  std::vector<Vec2> points;
  for (size_t i = 0; i < numbers.size(); i += 2)
    points.emplace_back(parse<float>(numbers[i]), parse<float>(numbers[i + 1]));
  return points;
}

Rect boxAround(const std::vector<Vec2>& points) {
  Vec2 lo = points[0], hi = lo;
  for (Vec2 p : points) {
    lo = {std::min(lo.x, p.x), std::min(lo.y, p.y)};
    hi = {std::max(hi.x, p.x), std::max(hi.y, p.y)};
  }
  return {lo, hi - lo};
}

float distanceToLine(Vec2 p, const std::vector<Vec2>& points) {
  float nearest = INFINITY;
  for (size_t i = 1; i < points.size(); i++) {
    const Vec2 a = points[i - 1], along = points[i] - a;
    // The nearest place on the segment, from 0 at its start to 1 at its end. From (0, 0) to (10,
    // 0), the point (12, 0) gives 1.2, cut to 1, and so the distance 2. A segment without length
    // would divide by 0.
    const float part = along.same({}) ? 0 : clamp01((p - a).dot(along) / along.lengthSquared());
    nearest = std::min(nearest, p.distance(a + along * part));
  }
  return nearest;
}

// Counts the edges that a ray to the right crosses; an odd number means inside. The ring must end
// with its first point again, or one edge is missed. A level edge fails the first test, so the
// division never meets 0.
bool encloses(const std::vector<Vec2>& ring, Vec2 p) {
  bool inside = false;
  for (size_t i = 1; i < ring.size(); i++) {
    const Vec2 a = ring[i - 1], b = ring[i];
    if ((a.y > p.y) != (b.y > p.y) && p.x < a.x + (p.y - a.y) / (b.y - a.y) * (b.x - a.x)) inside = !inside;
  }
  return inside;
}

// A shape is its distance from each pixel, below 0 inside: smooth edges and outlines follow from that.
class Drawing {
 public:
  Drawing(int width, int height) : texture(Texture::create(width, height, {})) {}

  void apply(const Word& word) {
    const std::string &key = word.key, &value = word.value;
    if (key == "c") return setFill(value);
    if (key == "box") return box(floatsFromText(value, 4, 5));
    if (key == "disc") return disc(floatsFromText(value, 3));
    if (key == "poly") return polygon(pointsIn(value));
    if (key == "line") return line(pointsIn(value));
    if (key == "text") return text(value);
    if (key == "like") return like(value);
    if (key == "edge")
      edge_ = value == "none" ? Color() : colorFromText(value);
    else if (key == "w")
      width_ = std::clamp(floatsFromText(value, 1)[0], 0.f, 100.f);
    else if (key == "fs")
      textSize_ = parse<uint8_t>(value);
    else if (key == "border")
      border = floatsFromText(value, 1)[0];
    else
      throw FormatError("the word \"" + (key.empty() ? value : key) + "\" is unknown");
  }

  const Ref<Texture> texture;
  float border = 0;

 private:
  // One colour is both front and back of the list, which makes the fill even; "A..B" runs from A
  // at the top to B at the bottom.
  void setFill(std::string_view text) {
    const auto colors = split(text, "..");
    top_ = colorFromText(colors.front());
    bottom_ = colorFromText(colors.back());
  }

  void box(const std::vector<float>& f) {
    const Rect box(f[0], f[1], f[2], f[3]);
    const float radius = f.size() == 5 ? f[4] : 0;
    // Measures from the centres of the corner circles. For a box at 0, 0 of 10 by 10 with radius
    // 2, the point (9.5, 9.5) has x = y = 1.5, length 2.12, and so lies 0.12 outside.
    fill(box, [&](Vec2 p) {
      const float x = std::abs(p.x - box.centre().x) - box.width / 2 + radius;
      const float y = std::abs(p.y - box.centre().y) - box.height / 2 + radius;
      return (x > 0 && y > 0 ? Vec2(x, y).length() : std::max(x, y)) - radius;
    });
  }
  // A square whose radius is half its side: the straight parts vanish and the circle is left.
  void disc(const std::vector<float>& f) { box({f[0] - f[2], f[1] - f[2], 2 * f[2], 2 * f[2], f[2]}); }
  void polygon(std::vector<Vec2> ring) {
    ring.push_back(ring[0]);
    fill(boxAround(ring), [&](Vec2 p) { return distanceToLine(p, ring) * (encloses(ring, p) ? -1 : 1); });
  }
  void line(const std::vector<Vec2>& points) {
    // The width is the thickness of the stroke here, so the edge is put away while the line is
    // filled.
    const Color edge = std::exchange(edge_, {});
    fill(boxAround(points), [&](Vec2 p) { return distanceToLine(p, points) - width_ / 2; });
    edge_ = edge;
  }

  void text(const std::string& text) {
    const Ref<Texture> ink = lettering(text, textSize_);
    if (!ink) return;
    // The outline is twelve copies in a circle of radius width_, 30 degrees apart, with the
    // letters stamped over them afterwards.
    for (int step = 0; edge_.a > 0 && step < 12; step++)
      stamp(*ink, Vec2(std::sin(step * kPi / 6), std::cos(step * kPi / 6)) * width_, edge_, edge_);
    stamp(*ink, {}, top_, bottom_);
  }
  void like(const std::string& name) {
    const Ref<Sprite> other = skin().sprite(name);
    if (!other) throw MissingKey("there is no sprite " + name);
    stamp(*other->texture, {}, top_, bottom_);
  }

  template<class Distance> void fill(Rect bounds, Distance distance) {
    const Rect reach(bounds.min() - Vec2(width_ + 1, width_ + 1), bounds.size() + Vec2(width_ + 1, width_ + 1) * 2);
    for (int y = 0; y < texture->height(); y++) {
      if (y < reach.y || y > reach.max().y) continue;
      const Color inner = lerp(top_, bottom_, bounds.height > 0 ? (y - bounds.y) / bounds.height : 0);
      for (int x = 0; x < texture->width(); x++) {
        if (x < reach.x || x > reach.max().x) continue;
        // A pixel whose centre lies right on the rim is half covered. Those between 0.5 and 2 away
        // have no cover but still reach blend(), which gives clear ones the colour.
        const float away = distance(Vec2(x + 0.5f, y + 0.5f)), covered = clamp01(0.5f - away);
        if (away > 2) continue;
        blend(x, y, inner, covered);
        // The edge lies inside the shape. With width 2 it is full at -1, half at -2 and gone at
        // -2.5.
        if (edge_.a > 0 && away > -width_ - 1) blend(x, y, edge_, covered * clamp01(away + width_ + 0.5f));
      }
    }
  }

  // Centres the source, then shifts it by the offset. Rows are stored lowest first while y counts
  // from the top, hence the turned index. The tint multiplies the source's colours, so white keeps
  // them.
  void stamp(const Texture& source, Vec2 offset, Color top, Color bottom) {
    const int left = (texture->width() - source.width()) / 2 + int(std::round(offset.x));
    const int upper = (texture->height() - source.height()) / 2 + int(std::round(offset.y));
    for (int y = 0; y < source.height(); y++) {
      const Color tint = lerp(top, bottom, float(y) / source.height());
      const Color32* row = &source.pixels()[size_t(source.height() - 1 - y) * source.width()];
      for (int x = 0; x < source.width(); x++)
        if (row[x].a) blend(left + x, upper + y, Color(row[x]) * tint, 1);
    }
  }

  // Clear pixels beside a shape take its colour, or smoothing would darken its rim.
  void blend(int x, int y, Color color, float covered) {
    // Shapes and stamps may reach beyond the picture; what lies outside is dropped here.
    if (x < 0 || y < 0 || x >= texture->width() || y >= texture->height()) return;
    Color32& pixel = texture->pixels()[size_t(texture->height() - 1 - y) * texture->width() + x];
    // Half cover over an opaque pixel gives all = 1 and an even mix; over a clear one all = 0.5,
    // and the weight over / all is 1, so the hidden old colour has no part in it.
    const float over = color.a * covered, all = over + pixel.a / 255.f * (1 - over);
    const Color mixed = all > 0 ? lerp(Color(pixel), color, over / all) : color;
    // 0.002 is about half of 1/255, one step of a stored channel.
    pixel = Color32(mixed.withAlpha(all) + Color(0.002f, 0.002f, 0.002f, 0.002f));  // rounded, not cut off
  }

  Color top_ = Color::white, bottom_ = Color::white, edge_;
  float width_ = 2;
  int textSize_ = 30;
};
}  // namespace

Ref<Sprite> drawSprite(const std::string& name, std::span<const Word> words) {
  const auto size = split(words.empty() ? "" : words[0].value, "x");
  // Also stops an empty row of words, for which subspan(1) below would be out of range.
  if (size.size() != 2) throw FormatError("its size should come first");
  Drawing drawing(parse<int32_t>(size[0]), parse<int32_t>(size[1]));
  for (const Word& word : words.subspan(1)) drawing.apply(word);
  // Named before the sprite is made, since Sprite::of copies the name.
  drawing.texture->name = name;
  auto sprite = Sprite::of(drawing.texture);
  sprite->border = Vec4(1, 1, 1, 1) * drawing.border;
  sprite->isFrame = drawing.border > 0;
  return sprite;
}

}  // namespace eng
