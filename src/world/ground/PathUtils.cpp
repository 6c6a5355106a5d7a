/*
 * Tests straight ways over the ground, trims paths and picks a random place to stop near a target.
 * The scene's walkability check is given just x and z, so ToGround puts the heights back.
 * GetRandomPointFromSector ties this together: it finds the side from which the target is reached,
 * by a straight line or by a path trimmed in FixPath, and turns a point about the target. The rest
 * draws such choices for developers and tells whether a point lies in a polygon.
 */
#include "world/ground/PathUtils.h"

#include "combat/movement/FindMovePathByNavMesh.h"
#include "core/log/LoggerHelper.h"
#include "developer/gm/GMManager.h"
#include "engine/layers.h"
#include "engine/random.h"
#include "engine/world/physics.h"
#include "engine/world/Renderer.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(PathUtils, PositionAlgorithmHelper)

namespace {
bool isWalkable(Vec3 p, bool flying = false) {
  return GameSceneManager::GetInstance()->CheckCurrPointIsCanMove(p.x, p.z, flying);
}
Vec3 inWholeMetres(Vec3 p) { return {std::nearbyint(p.x), p.y, std::nearbyint(p.z)}; }

// The points that are tried on a straight, level way.
class LineSamples {
 public:
  LineSamples(Vec3 from, Vec3 to) : from_(from) {
    const float length = (to - from).flat().length();
    if (!(length > 0 && length < kLongest)) return;
    along_ = (to - from).flat() / length;
    // A way of 1 m gives three points, at 0, 0.3 and 0.6, so the end itself is not tried. Under
    // 0.3 m there are none, and CanLine says yes.
    count = trunc32(length / kSpacing);
  }
  Vec3 operator[](int32_t i) const { return from_ + along_ * float(i) * kSpacing; }
  int32_t count = 0;

 private:
  static constexpr float kSpacing = 0.3f, kLongest = 1e5f;
  Vec3 from_, along_;
};

// The last corner on the way to a target.
Vec3 approachTo(Vec3 target, Vec3 from) {
  if (PathUtils::CanLine(from, target, false)) return from;
  GameSceneManager* scene = GameSceneManager::GetInstance();
  auto way = make<List<float>>();
  if (FindMovePathByNavMesh::CanSearchPath(from, target))
    way = scene->GetPathByNavMesh(from, target);
  else
    scene->GetPath(way, from.x, from.z, target.x, target.z, false);
  const PathUtils::Path corners = PathUtils::FixPath(way, make<List<float>>());
  const size_t count = corners->size();
  // The path is a flat list of x and z with the target last, so the point before it begins four
  // from the end. With six numbers it is at 2 and 3.
  return count > 3 ? Vec3((*corners)[count - 4], 0, (*corners)[count - 3]) : from;
}
}  // namespace

Vec3 PathUtils::ToGround(Vec3 source) {
  SCRIPTED_STATIC(PathUtils, ToGround, source);
  static const uint32_t terrain = eng::maskOf({"Terrain"});
  // Finds terrain from 500 above the source to 500 below it; without a hit the source keeps its
  // own height.
  const eng::RayHit ground = eng::ray(source + Vec3::up * 500, -Vec3::up, 1000, terrain);
  return ground ? Vec3(source.x, ground.point.y, source.z) : source;
}

bool PathUtils::CanLine(Vec3 posA, Vec3 posB, bool bFly) {
  SCRIPTED_STATIC(PathUtils, CanLine, posA, posB, bFly);
  const LineSamples samples(posA, posB);
  for (int32_t i = 0; i < samples.count; i++)
    if (!isWalkable(samples[i], bFly)) return false;
  return true;
}

Vec3 PathUtils::GetLineMaxDistancePoint(Vec3 posA, Vec3 posB, bool bFly) {
  SCRIPTED_STATIC(PathUtils, GetLineMaxDistancePoint, posA, posB, bFly);
  const LineSamples samples(posA, posB);
  // Returned unrounded if the first point is blocked. From 0 towards 2 along x the rounded points
  // are 0, 0, 1, 1, 1, 2, so a block at 2 gives 1.
  Vec3 farthest = posA;
  for (int32_t i = 0; i < samples.count && isWalkable(inWholeMetres(samples[i]), bFly); i++)
    farthest = inWholeMetres(samples[i]);
  return farthest;
}

Vec3 PathUtils::GetCanMovePointInLine(Vec3 start, Vec3 direction) {
  SCRIPTED_STATIC(PathUtils, GetCanMovePointInLine, start, direction);
  for (int i = 1; i <= 10; i++)
    if (const Vec3 point = inWholeMetres(start + normalise(direction) * 3 * i); isWalkable(point)) return point;
  return start;
}

PathUtils::Path PathUtils::FixPath(const Path& path, const Path& result) {
  SCRIPTED_STATIC(PathUtils, FixPath, path, result);
  const auto& all = path->items;
  const size_t count = all.size() / 2;
  std::vector<float> kept;
  size_t next = 0;  // the points before it are in, or left out for good
  auto point = [&](size_t i) { return Vec2(all[2 * i], all[2 * i + 1]); };
  auto keep = [&](size_t i) {
    if (i >= next) kept.insert(kept.end(), {point(i).x, point(i).y});
    next = i + 1;
  };
  // A turn keeps the points on both sides of it, and points in even steps between are dropped:
  // (1,1), (2,1), (3,1), (4,1), (4,2) loses just (3,1). After a point at (0,0) a new stretch
  // begins, and no step is measured across the gap.
  Vec2 step;
  for (size_t i = 0; i < count; i++) {
    const bool begins = i == 0 || point(i - 1) == Vec2();
    const bool turns = !begins && point(i) - point(i - 1) != step;
    if (i > 0 && (begins || turns)) keep(i - 1);
    if (turns) step = point(i) - point(i - 1);
    if (begins || turns || i + 1 == count) keep(i);
  }
  // Filled last, so path and result may be the same list.
  result->items = std::move(kept);
  return result;
}

Vec3 PathUtils::GetRandomPointFromSector(Vec3 source, Vec3 target, float radius, float angleL, float angleR) {
  SCRIPTED_STATIC(PathUtils, GetRandomPointFromSector, source, target, radius, angleL, angleR);
  const Vec3 goal = ToGround(target), approach = approachTo(goal, ToGround(source)), away = (approach - goal).flat();
  distance = away.length();
  dir = normalise(away);
  const bool shows = showsWays();
  if (shows) {
    Reset();
    CreateGameObject(goal, "target");
    DrawShanxing(goal, radius < distance ? goal + dir * radius : approach, angleL, angleR);
  }
  // The distance from the target is drawn once, and the ten tries differ only in angle. With a
  // radius of 5 and an approach 3 away it is at most 3, so the place is no farther out than the
  // approach.
  const Vec3 base = goal + dir * eng::range(0.f, std::min(radius, distance));
  for (int i = 0; i < 10; i++) {
    const Vec3 point = GetRotatePoint(base.x, base.z, goal.x, goal.z, eng::range(-angleR, angleL));
    if (!isWalkable(point)) continue;
    if (shows) CreateGameObject(ToGround(point), "newstarget");
    return ToGround(point);
  }
  if (shows) CreateGameObject(goal, "newstarget_target");
  return goal;
}

Vec3 PathUtils::GetRotatePoint(float x, float y, float dx, float dy, float a) {
  SCRIPTED_STATIC(PathUtils, GetRotatePoint, x, y, dx, dy, a);
  // The angle is in degrees and turns from x towards z: (1, 0) about (0, 0) by 90 gives x 0 and z
  // 1. The height comes out as 0, so a caller that needs it has to restore it.
  const float sine = std::sin(a / 180 * kPi), cosine = std::cos(a / 180 * kPi);
  return {(x - dx) * cosine - (y - dy) * sine + dx, 0, (x - dx) * sine + (y - dy) * cosine + dy};
}

// ---- The display for developers

namespace {
struct WayMarks {
  std::vector<Handle<eng::Node>> nodes;
};

void drawLine(Vec3 from, Vec3 to) {
  eng::Node* node = eng::create("line");
  auto& line = *node->add<eng::LineRenderer>();
  line.points = {from, to};
  line.startColor = line.endColor = Color(1, 0, 0);
  eng::single<WayMarks>().nodes.push_back(node);
}
}  // namespace

bool PathUtils::showsWays() { return GMManager::needshowrepath && eng::engine().options.platform == "windowsEditor"; }

void PathUtils::CreateGameObject(Vec3 position, const std::string& name) {
  SCRIPTED_STATIC(PathUtils, CreateGameObject, position, name);
  eng::Node* mark = eng::primitive("disc");
  mark->name = name;
  mark->pos(position);
  eng::single<WayMarks>().nodes.push_back(mark);
}

void PathUtils::Reset() {
  SCRIPTED_STATIC(PathUtils, Reset);
  for (const auto& node : std::exchange(eng::single<WayMarks>().nodes, {})) eng::destroy(node.get());
}

void PathUtils::DrawPath(const Path& path, float y) {
  SCRIPTED_STATIC(PathUtils, DrawPath, path, y);
  const auto& all = path->items;
  // Adding to i, rather than subtracting from the size, keeps an empty list from wrapping round.
  // Three points give two lines.
  for (size_t i = 0; i + 3 < all.size(); i += 2) drawLine({all[i], y, all[i + 1]}, {all[i + 2], y, all[i + 3]});
}

// The sector in which a place to stop is looked for.
void PathUtils::DrawShanxing(Vec3 A, Vec3 B, float angleL, float angleR) {
  SCRIPTED_STATIC(PathUtils, DrawShanxing, A, B, angleL, angleR);
  const Vec3 C = GetRotatePoint(B.x, B.z, A.x, A.z, -angleR), D = GetRotatePoint(B.x, B.z, A.x, A.z, angleL);
  for (const auto& [corner, name] : {std::pair(A, "A"), {B, "B"}, {C, "C"}, {D, "D"}}) CreateGameObject(corner, name);
  for (const Vec3 corner : {B, C, D}) drawLine(A, corner);
  const Vec3 toB = (B - A).flat(), toC = (C - A).flat(), toD = (D - A).flat();
  LoggerHelper::Error(fmt("BA:{0}   CA:{1}   DA:{2}   Angle1:{3}   Angle2:{4}", toB.length(), toC.length(),
                          toD.length(), toB.angle(toC), toB.angle(toD)));
}

// Inside means that an odd number of edges lie to the right of the point.
bool PositionAlgorithmHelper::IsInPolyon(Vec2 point, const std::vector<Vec2>& points) {
  SCRIPTED_STATIC(PositionAlgorithmHelper, IsInPolyon, point, points);
  bool inside = false;
  for (size_t i = 0; i < points.size(); i++) {
    const Vec2 a = points[i], b = points[(i + points.size() - 1) % points.size()];
    const float edge = (point.y - a.y) * (b.x - a.x), own = (b.y - a.y) * (point.x - a.x);
    // The lower end counts and the upper doesn't, so an outline that passes through a corner at
    // the point's height is counted once there, and level edges are skipped. The products compare
    // the crossing with the point without a division; a falling edge turns the comparison round.
    if ((a.y <= point.y && point.y < b.y && edge >= own) || (b.y <= point.y && point.y < a.y && edge <= own))
      inside = !inside;
  }
  return inside;
}

bool PositionAlgorithmHelper::test() {
  SCRIPTED_STATIC(PositionAlgorithmHelper, test);
  // Two edges span the height 620, at x of about 115 and 385. Only the second is to the right of
  // 230, so the answer is true.
  return IsInPolyon({230, 620}, {{109.5f, 596.3f},
                                 {115, 420.4f},
                                 {179.1f, 418.6f},
                                 {232.2f, 438.3f},
                                 {266.7f, 454.4f},
                                 {361.1f, 443.3f},
                                 {376.5f, 429.7f},
                                 {387, 654.9f},
                                 {189.6f, 656.7f},
                                 {121.1f, 647.5f}});
}
