/*
 * Answers questions about points and segments on the ground and works on the node tree of scene
 * and interface. The ground tests use x and z and ignore y; CrossPoint builds on the sign that
 * mulpti returns. The node helpers either walk down through children, as GetChild and GetAllChild
 * do, or up through parents, as GetPosition3D does. Several change what they are given:
 * SortByDistance reorders the caller's list, and CreateUnderline replaces child nodes.
 */
#include "common/TessikUtils.h"
#include "core/log/LoggerHelper.h"
#include "engine/Camera.h"
#include "engine/layers.h"
#include "engine/Node.h"
#include "engine/Rectangle.h"
#include "engine/system/Console.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "engine/world/physics.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "kernel/text.h"
#include "ui/panels/UIManager.h"

namespace Tessik::Util {

// Turns a pointer into a reference and reports null at the point of entry, before any work is done
// with it.
template<class T> static T& given(T* object) {
  if (!object) throwNullReference();
  return *object;
}

bool TessikUtils::GetPointInTerrain(float x, float z, Vec3& point) {
  SCRIPTED_STATIC(TessikUtils, GetPointInTerrain, x, z, point);
  // Starts at height 1000 and reaches 2000 down, so only terrain between heights 1000 and -1000 is
  // found. Other layers are ignored.
  const eng::RayHit ground = eng::ray({x, 1000, z}, -Vec3::up, 2000, eng::maskOf({"Terrain"}));
  if (!ground) LoggerHelper::Warning(fmt("hit noting:{0},{1}", x, z));
  // The point is set in both cases. Ground at height 12 gives 12.2.
  point = ground ? ground.point + Vec3(0, 0.2f, 0) : Vec3(x, 50, z);
  return bool(ground);
}

float TessikUtils::mulpti(const Vec3& ps, const Vec3& pe, const Vec3& p) {
  SCRIPTED_STATIC(TessikUtils, mulpti, ps, pe, p);
  // The cross product of the ways from ps to pe and from ps to p. From (0, 0) to (1, 0), the point
  // (0, 1) gives 1 and (0, -1) gives -1; a point on the line gives 0.
  return (pe.x - ps.x) * (p.z - ps.z) - (pe.z - ps.z) * (p.x - ps.x);
}

bool TessikUtils::CrossPoint(const Vec3& p1, const Vec3& p2, const Vec3& q1, const Vec3& q2) {
  SCRIPTED_STATIC(TessikUtils, CrossPoint, p1, p2, q1, q2);
  // Needed for segments on one line, where all four products below are 0. With x from 0 to 1 and
  // from 2 to 3 at the same z, only the boxes show that they don't meet.
  const bool boxesMeet = std::max(p1.x, p2.x) >= std::min(q1.x, q2.x) && std::max(q1.x, q2.x) >= std::min(p1.x, p2.x) &&
                         std::max(p1.z, p2.z) >= std::min(q1.z, q2.z) && std::max(q1.z, q2.z) >= std::min(p1.z, p2.z);
  // The ends of each segment must lie on different sides of the other one's line. A product of 0
  // means an end on that line, so touching counts.
  return boxesMeet && mulpti(p1, p2, q1) * mulpti(p1, p2, q2) <= 0 && mulpti(q1, q2, p1) * mulpti(q1, q2, p2) <= 0;
}

bool TessikUtils::CrossPointOld(const Vec3& p1, const Vec3& p2, const Vec3& q1, const Vec3& q2) {
  SCRIPTED_STATIC(TessikUtils, CrossPointOld, p1, p2, q1, q2);
  const Vec3 p = p2 - p1, q = q2 - q1;
  const float f = p.z * q.x, g = p.x * q.z;
  // Also keeps the divisions below from dividing by 0. Segments that overlap on one line give
  // false here, while CrossPoint gives true.
  if (f - g == 0) return false;  // parallel
  auto between = [](float at, float a, float b) { return (at - a) * (at - b) <= 0; };
  const float x = ((q1.z - p1.z) * p.x * q.x + p1.x * f - q1.x * g) / (f - g);
  const float z = ((q1.x - p1.x) * p.z * q.z + p1.z * g - q1.z * f) / (g - f);
  return between(x, p1.x, p2.x) && between(x, q1.x, q2.x) && between(z, p1.z, p2.z) && between(z, q1.z, q2.z);
}

// A way to the right leaves it through exactly one side. A corner belongs to the side above it.
bool TessikUtils::InRect(const Vec3& p, const Vec3& c0, const Vec3& c1, const Vec3& c2, const Vec3& c3) {
  SCRIPTED_STATIC(TessikUtils, InRect, p, c0, c1, c2, c3);
  const auto crosses = [&](const Vec3& a, const Vec3& b) {
    // The first half is true only when the two ends differ in z, so the division never meets a
    // flat side. In a square from (0, 0) to (2, 2), the point (1, 1) crosses one side, while (-1,
    // 1) crosses two and is outside. The corners must be given in order around the shape.
    return (a.z > p.z) != (b.z > p.z) && p.x < a.x + (b.x - a.x) * (p.z - a.z) / (b.z - a.z);
  };
  return crosses(c0, c1) + crosses(c1, c2) + crosses(c2, c3) + crosses(c3, c0) == 1;
}

void TessikUtils::SortByDistance(eng::Node* t, const Ref<AnyList>& list) {
  SCRIPTED_STATIC(TessikUtils, SortByDistance, t, list);
  const Vec3 from = given(t).pos();
  // Sorts a copy of the handles and then writes them back into the caller's list. Nodes at equal
  // distance keep their order.
  auto nodes = Value(list).to<std::vector<Handle<eng::Node>>>();
  sortStable(nodes, [&](auto& a, auto& b) { return a->pos().distance(from) < b->pos().distance(from); });
  for (size_t i = 0; i < nodes.size(); i++) list->set(i, nodes[i]);
}

Found<eng::Node> TessikUtils::GetChild(eng::Node* node, const std::string& boneName) {
  SCRIPTED_STATIC(TessikUtils, GetChild, node, boneName);
  // The node's own find goes first, so its match wins over deeper ones. After that the children
  // are searched one by one, each with its whole branch, and the first match ends the search.
  eng::Node* found = given(node).find(boneName);
  for (int i = 0; !found && i < node->childCount(); i++) found = GetChild(node->child(i), boneName);
  return found;
}

// Adds a node before its children. The starting node is added without a look at its state; an
// inactive child is left out together with everything below it.
static void collectActive(eng::Node* node, std::vector<Handle<eng::Node>>& found) {
  found.push_back(node);
  for (int i = 0; i < node->childCount(); i++)
    if (node->child(i)->activeSelf()) collectActive(node->child(i), found);
}
Ref<List<Handle<eng::Node>>> TessikUtils::GetAllChild(eng::Node* node) {
  SCRIPTED_STATIC(TessikUtils, GetAllChild, node);
  auto all = make<List<Handle<eng::Node>>>();
  collectActive(node, all->items);
  return all;
}

Ref<List<std::string>> TessikUtils::CopyGameObjectPath(eng::Node* node) {
  SCRIPTED_STATIC(TessikUtils, CopyGameObjectPath, node);
  const std::string whole = given(node).path();
  // Cuts off the root's name and the slash after it: below a root called "UI", "UI/Top/Close"
  // becomes "Top/Close". A node without a parent has an empty path.
  const std::string path = node->parent() ? whole.substr(node->root()->name.size() + 1) : "";
  bool clickable = false, button = false, toggle = false;
  for (auto& component : node->components()) {
    // A disabled component neither makes the node clickable nor decides its kind.
    if (!component->enabled()) continue;
    clickable |= bool(component->type().traits & eng::kPointerClick);
    button |= component->type().is(eng::Button::classType());
    toggle |= component->type().is(eng::Toggle::classType());
  }
  const char* kind = button ? "Button" : toggle ? "Toggle" : "Container";
  if (clickable) return make<List<std::string>>(std::vector<std::string>{path, kind});
  eng::error("无效路径:" + path);
  return nullptr;
}

Vec3 TessikUtils::ConvertWorldPos(eng::Camera* fromCamera, eng::Camera* toCamera, const Vec3& pos) {
  SCRIPTED_STATIC(TessikUtils, ConvertWorldPos, fromCamera, toCamera, pos);
  // Goes by way of the screen: the result is the place that toCamera shows where fromCamera shows
  // `pos`.
  return given(toCamera).fromScreen(given(fromCamera).toScreen(pos));
}

void TessikUtils::MountToSomeObjWithoutPosChange(eng::Node* child, eng::Node* parent) {
  SCRIPTED_STATIC(TessikUtils, MountToSomeObjWithoutPosChange, child, parent);
  const Vec3 place = given(child).localPos();  // of a rectangle, it depends on the parent
  child->parent(parent, false);
  child->localPos(place);
}

Vec3 TessikUtils::GetPosition3D(eng::Node* element) {
  SCRIPTED_STATIC(TessikUtils, GetPosition3D, element);
  Vec3 sum;
  // The root itself gives zero. An element outside the interface runs out of parents and ends in
  // the exception below.
  for (eng::Node* root = UIManager::Instance()->UIRoot(); element != root; element = element->parent()) {
    if (!element || !element->rect()) throw NullReference("the element isn't part of the interface");
    const eng::Rectangle& rect = *element->rect();
    // Leads from the pivot to the upper left corner. With the pivot in the middle and a size of
    // 200 by 100, it adds (-100, 50). Scale and rotation aren't taken into account.
    const Vec2 corner = Vec2(0, 1) - rect.pivot();
    sum += Vec3(rect.at() + corner * rect.size(), element->localPos().z);
  }
  return sum;
}

void TessikUtils::CreateUnderline(eng::Text* text) {
  SCRIPTED_STATIC(TessikUtils, CreateUnderline, text);
  if (!text) return;
  eng::Node& node = text->node();
  // Runs backwards, because removing a child at once moves the later ones down by one index.
  for (int i = node.childCount(); i-- > 0;)
    if (node.child(i)->name == "Underline") eng::destroyNow(node.child(i));

  eng::Node* line = eng::create("Underline", &node);
  line->layer = node.layer;
  line->makeRect().anchors({0, 0}, {1, 1});
  auto underline = static_cast<eng::Text*>(line->add(text->type()));
  // Copies the fields of the text's class and of all its bases, so the line looks like the text.
  // The settings below must come after this, or the copy could overwrite them.
  for (const Type* type = &text->type(); type; type = type->base())
    for (const Field& look : type->fields) look.copy(*underline, *text);
  underline->hit = false;
  underline->text("_");
  // A text 93 wide and a "_" 10 wide give 9. If the ratio is below 2, infinite or not a number,
  // the single "_" stays.
  const float count = std::nearbyint(text->naturalWidth() / underline->naturalWidth());
  if (count >= 2 && std::isfinite(count)) underline->text(std::string(size_t(count), '_'));
}

void TessikUtils::AdaptScreen(eng::Image* image) { SCRIPTED_STATIC(TessikUtils, AdaptScreen, image); }

}  // namespace Tessik::Util
