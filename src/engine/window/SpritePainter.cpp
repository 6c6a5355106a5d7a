/*
 * Turns particles, lines, trails, texts and shadows into coloured quads that share one batch.
 * Corners are worked out in world coordinates as things are added, so things with different poses
 * can be drawn together. Nothing appears until flush(), which draws the batch with the camera's
 * matrix and clears it. Particles and bands are already turned to the camera when they are added,
 * so flush() needs the same sight as add().
 */
#include "engine/window/SpritePainter.h"

#include "engine/Rectangle.h"
#include "engine/TextMetrics.h"
#include "engine/time.h"
#include "engine/Typeface.h"
#include "engine/window/gl.h"

namespace eng {

// The glow is opaque up to 7.75 pixels from its middle and fades to nothing at 15.5; halfway, at
// 11.625, alpha is 127.
SpritePainter::SpritePainter(Gpu& gpu) : gpu_(gpu), glow_(Texture::create(32, 32)) {
  for (int y = 0; y < 32; y++)
    for (int x = 0; x < 32; x++)
      glow_->at(x, y).a = uint8_t(255 * clamp01(2 - Vec2(x, y).distance({15.5f, 15.5f}) / 7.75f));
}

static Color tintOf(const Node& node) {
  const Renderer* renderer = node.get<Renderer>();
  const Material* material = renderer ? renderer->shown() : nullptr;
  return material && material->has("_Color") ? material->color("_Color") : Color::white;
}

void SpritePainter::add(const Component& thing, const Sight& sight) {
  if (auto effect = cast<const Effect>(&thing)) addEffect(*effect, sight);
  if (auto line = cast<const LineRenderer>(&thing)) addLine(*line, sight);
  if (auto trail = cast<const Trail>(&thing)) addTrail(*trail, sight);
  if (auto text = cast<const TextRenderer>(&thing)) addText(*text);
}

void SpritePainter::flush(const Sight& sight) {
  if (batch_.triangles.empty()) return;
  glEnable(GL_POLYGON_OFFSET_FILL);
  gpu_.draw(batch_, sight.toClip);
  batch_.clear();
}

// right and up reach from the middle to the sides, so they are half the width and height. The
// corners go round the quad in order, as a fan needs.
void SpritePainter::addQuad(Vec3 middle, Vec3 right, Vec3 up, Gpu::Placed picture, Color color) {
  const Vec2 lo = picture.uv.min(), hi = picture.uv.max();
  const Color32 c(color);
  const Batch::Vertex corners[] = {{middle - right - up, lo, c},
                                   {middle - right + up, {lo.x, hi.y}, c},
                                   {middle + right + up, hi, c},
                                   {middle + right - up, {hi.x, lo.y}, c}};
  batch_.show(picture.id);
  batch_.addFan(corners);
}

// Lies flat, and a little above the given place so that it doesn't fight with the ground for the
// same depth.
void SpritePainter::addShadow(Vec3 place, float radius) {
  addQuad(place + Vec3::up * 0.03f, Vec3::right * radius, Vec3::forward * radius, gpu_.place(glow_.get()),
          {0, 0, 0, 0.3f});
}

// Particles keep no state: each is where its number and its age put it. They fly to all sides and upward, and fade. In
// a panel a metre is half the size of their rectangle, and they are small golden sparks that begin away from its middle:
// what lies below stays legible.
void SpritePainter::addEffect(const Effect& effect, const Sight& sight) {
  constexpr int kMostDrawn = 200;
  const Node& node = effect.node();
  const Renderer* renderer = node.get<ParticleRenderer>();
  // The rate is a divisor below; written this way, the test turns away NaN as well as 0.
  if (!effect.alive() || !effect.emits || !(effect.rate > 0) || (renderer && !renderer->active())) return;
  const Ref<Texture> texture = renderer && renderer->shown() ? renderer->shown()->texture("_MainTex") : nullptr;
  const Gpu::Placed picture = gpu_.place(texture ? texture.get() : glow_.get());
  const bool inPanel = node.rect();
  const Color color = effect.startColor * tintOf(node) * (inPanel ? Color(1, 0.88f, 0.5f) : Color::white);
  const float plainMetre = node.parent() && node.parent()->rect() ? 50 : 1;  // loaded into a panel, it has no rectangle
  const float metre = node.rect() ? std::min(node.rect()->width(), node.rect()->height()) / 2 : plainMetre;
  const Vec3 source = node.rect() ? Vec3(node.rect()->box().centre()) : Vec3();
  const Mat4 pose = node.matrix();
  const float size = effect.startSize * metre * pose.up.xyz().length() / (inPanel ? 5 : 2);
  const float start = inPanel ? 0.5f : 0;

  // Particles are numbered from 0 in the order of their birth. At a rate of 10 and 2.35 seconds,
  // the newest is 23 and its age 0.05; with a lifetime of 1, those from 23 down to 14 are drawn.
  // When emission ends the newest number stays, and the last particles go on ageing.
  const double newest = std::floor(std::min(effect.passed(), effect.emitsUntil()) * effect.rate);
  for (int i = 0; i < std::min(effect.most, kMostDrawn) && i <= newest; i++) {
    const double number = newest - i;
    const float age = float(effect.passed() - number / effect.rate), spent = age / effect.lifetime;
    // The loop goes from young to old, so all that follow are spent, too.
    if (!(spent < 1)) break;
    // The direction depends on the number alone, so a particle keeps its way from frame to frame.
    // The remainders are taken as doubles, since the numbers keep growing.
    const float turn = float(std::fmod(number * 2.39996, 2 * kPi)), rise = float(std::fmod(number * 0.754878, 1));
    const Vec3 way = inPanel ? Vec3(std::sin(turn), std::cos(turn))
                             : normalise(Vec3(std::sin(turn), 0.2f + 1.5f * rise, std::cos(turn)));
    const float half = size * (1 - 0.7f * spent) / 2;
    // The node's present pose applies to particles of any age, so the whole cloud moves with it.
    const Vec3 place = pose.point(source + way * ((start + effect.startSpeed * age) * metre));
    addQuad(place, sight.right * half, sight.up * half, picture, color.withAlpha(color.a * (1 - spent * spent)));
  }
}

void SpritePainter::addBand(const std::vector<BandPoint>& points, const Sight& sight) {
  const Gpu::Placed white = gpu_.place(nullptr);
  const Vec3 look = sight.right.cross(sight.up);
  // A point's edge stands across the line between its two neighbours, or between itself and its
  // only neighbour at an end. Adjoining quads get the same edge for the point they share, which
  // leaves no gap at a bend.
  auto edge = [&](size_t i, float side) {
    const Vec3 along = points[std::min(i + 1, points.size() - 1)].place - points[i ? i - 1 : 0].place;
    const Vec3 place = points[i].place + normalise(along.cross(look)) * (side * points[i].width / 2);
    return Batch::Vertex{place, white.uv.min(), Color32(points[i].color)};
  };
  // Fewer than two points draw nothing.
  for (size_t i = 1; i < points.size(); i++) {
    const Batch::Vertex corners[] = {edge(i - 1, -1), edge(i - 1, 1), edge(i, 1), edge(i, -1)};
    batch_.show(white.id);
    batch_.addFan(corners);
  }
}

void SpritePainter::addLine(const LineRenderer& line, const Sight& sight) {
  const Color tint = tintOf(line.node());
  std::vector<BandPoint> points;
  for (size_t i = 0; i < line.points.size(); i++) {
    // The first point is handled apart because a single point would give 0 / 0. Three points get
    // 0, 0.5 and 1.
    const float part = i ? float(i) / (line.points.size() - 1) : 0;
    points.push_back({line.worldPoint(i), lerp(line.startWidth, line.endWidth, part),
                      lerp(line.startColor, line.endColor, part) * tint});
  }
  addBand(points, sight);
}

void SpritePainter::addTrail(const Trail& trail, const Sight& sight) {
  const Color tint = trail.color * tintOf(trail.node());
  std::vector<BandPoint> points;
  for (auto [place, time] : trail.points()) {
    // The share of its time that a point has left: at an age of 0.5 out of 2 it is 0.75, which
    // scales both width and alpha.
    const float left = 1 - float(gameTimeD() - time) / trail.time;
    points.push_back({place, trail.width * left, tint.withAlpha(tint.a * left)});
  }
  addBand(points, sight);
}

void SpritePainter::addText(const TextRenderer& text) {
  if (!Typeface::current) return;
  const TextSettings settings{.size = 30, .align = 4};
  // The layout is made at size 30, and this scale turns 36 of its units into one lineHeight.
  const Mat4 pose = text.node().matrix() * Mat4::pose({}, {}, Vec3::one * (text.lineHeight / (settings.size * 1.2f)));
  for (const TextLetter& letter : layOutText(text.text, settings).letters) {
    const auto [box, uv] = Typeface::current->glyph(letter.character, letter.size, letter.look.bold);
    // Here uv.x is no coordinate but the number by which place() finds the glyph on the sheet.
    const Gpu::Placed ink{gpu_.sheet().id(), Typeface::current->place(size_t(uv.x))};
    // The quad takes its directions from the node's pose, so a text doesn't turn to the camera by
    // itself.
    addQuad(pose.point(Vec3(box.centre() + Vec2(letter.cell.x, letter.baseline))), pose.right.xyz() * (box.width / 2),
            pose.up.xyz() * (box.height / 2), ink, letter.look.color.value_or(text.color));
  }
}

}  // namespace eng
