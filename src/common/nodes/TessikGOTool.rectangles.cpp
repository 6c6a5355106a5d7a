/*
 * Reads and writes the layout rectangle of UI nodes: size, anchors, pivot and corner offsets. The
 * getters share measureOf, which answers zero when there is no node or no rectangle, and the plain
 * setters go through rectangleIfAny and do nothing in that case. The methods that call rectangleOf
 * instead, such as SetOffsetPos and SetViewActive, dereference the node first and so need a real
 * one. ReLayoutUI works on the children of a node, and IsContainUI compares two nodes in world
 * space.
 */
#include "common/nodes/TessikGOTool.h"

#include "common/nodes/rectangleOf.h"
#include "engine/Rectangle.h"
#include "kernel/List.h"
#include "kernel/Method.h"

namespace Common::Utils {

// Folds two cases, no node and a node without a rectangle, into one null, so callers need a single
// test.
static eng::Rectangle* rectangleIfAny(Handle<eng::Node> go) { return go ? go->rect() : nullptr; }

// Takes the measurement as a member pointer so that the getters share one test. The parameter's
// type also picks the reading overload of names such as extra and at, which have a writing one as
// well. Callers cannot tell a missing rectangle from one that really measures zero.
static Vec2 measureOf(Handle<eng::Node> go, Vec2 (eng::Rectangle::*measure)() const) {
  return rectangleIfAny(go) ? (go->rect()->*measure)() : Vec2();
}

// Anchors at the parent's two opposite corners with no offset from either make the rectangle cover
// its parent and follow it when it is resized.
static void fillParent(eng::Rectangle& rect) {
  rect.anchors({0, 0}, {1, 1});
  rect.cornerLo({});
  rect.cornerHi({});
}

// This is the size beyond the span of the anchors, while GetRectSize gives the full size. With
// anchors spanning a parent 200 wide, an x of -20 here means a width of 180; the two agree when
// the anchors coincide.
Vec2 TessikGOTool::GetSizeDelta(Handle<eng::Node> go) {
  SCRIPTED_STATIC(TessikGOTool, GetSizeDelta, go);
  return measureOf(go, &eng::Rectangle::extra);
}

float TessikGOTool::GetSizeDeltaX(Handle<eng::Node> go) {
  SCRIPTED_STATIC(TessikGOTool, GetSizeDeltaX, go);
  return measureOf(go, &eng::Rectangle::extra).x;
}

float TessikGOTool::GetSizeDeltaY(Handle<eng::Node> go) {
  SCRIPTED_STATIC(TessikGOTool, GetSizeDeltaY, go);
  return measureOf(go, &eng::Rectangle::extra).y;
}

Vec2 TessikGOTool::GetRectSize(Handle<eng::Node> go) {
  SCRIPTED_STATIC(TessikGOTool, GetRectSize, go);
  return measureOf(go, &eng::Rectangle::size);
}

float TessikGOTool::GetRectSizeX(Handle<eng::Node> go) {
  SCRIPTED_STATIC(TessikGOTool, GetRectSizeX, go);
  return measureOf(go, &eng::Rectangle::size).x;
}

float TessikGOTool::GetRectSizeY(Handle<eng::Node> go) {
  SCRIPTED_STATIC(TessikGOTool, GetRectSizeY, go);
  return measureOf(go, &eng::Rectangle::size).y;
}

// Gives the same number as GetRectSizeX, as GetRectHeight does for GetRectSizeY.
float TessikGOTool::GetRectWidth(Handle<eng::Node> go) {
  SCRIPTED_STATIC(TessikGOTool, GetRectWidth, go);
  return measureOf(go, &eng::Rectangle::size).x;
}

float TessikGOTool::GetRectHeight(Handle<eng::Node> go) {
  SCRIPTED_STATIC(TessikGOTool, GetRectHeight, go);
  return measureOf(go, &eng::Rectangle::size).y;
}

Vec2 TessikGOTool::GetAnchoredPos(Handle<eng::Node> go) {
  SCRIPTED_STATIC(TessikGOTool, GetAnchoredPos, go);
  return measureOf(go, &eng::Rectangle::at);
}

float TessikGOTool::GetAnchoredPosX(Handle<eng::Node> go) {
  SCRIPTED_STATIC(TessikGOTool, GetAnchoredPosX, go);
  return measureOf(go, &eng::Rectangle::at).x;
}

float TessikGOTool::GetAnchoredPosY(Handle<eng::Node> go) {
  SCRIPTED_STATIC(TessikGOTool, GetAnchoredPosY, go);
  return measureOf(go, &eng::Rectangle::at).y;
}

float TessikGOTool::GetanchorMinX(Handle<eng::Node> go) {
  SCRIPTED_STATIC(TessikGOTool, GetanchorMinX, go);
  return measureOf(go, &eng::Rectangle::anchorLo).x;
}

float TessikGOTool::GetAnchorMinY(Handle<eng::Node> go) {
  SCRIPTED_STATIC(TessikGOTool, GetAnchorMinY, go);
  return measureOf(go, &eng::Rectangle::anchorLo).y;
}

float TessikGOTool::GetAnchorMaxX(Handle<eng::Node> go) {
  SCRIPTED_STATIC(TessikGOTool, GetAnchorMaxX, go);
  return measureOf(go, &eng::Rectangle::anchorHi).x;
}

float TessikGOTool::GetanchorMaxY(Handle<eng::Node> go) {
  SCRIPTED_STATIC(TessikGOTool, GetanchorMaxY, go);
  return measureOf(go, &eng::Rectangle::anchorHi).y;
}

float TessikGOTool::GetOffsetMinX(Handle<eng::Node> go) {
  SCRIPTED_STATIC(TessikGOTool, GetOffsetMinX, go);
  return measureOf(go, &eng::Rectangle::cornerLo).x;
}

float TessikGOTool::GetOffsetMinY(Handle<eng::Node> go) {
  SCRIPTED_STATIC(TessikGOTool, GetOffsetMinY, go);
  return measureOf(go, &eng::Rectangle::cornerLo).y;
}

float TessikGOTool::GetOffsetMaxX(Handle<eng::Node> go) {
  SCRIPTED_STATIC(TessikGOTool, GetOffsetMaxX, go);
  return measureOf(go, &eng::Rectangle::cornerHi).x;
}

float TessikGOTool::GetOffsetMaxY(Handle<eng::Node> go) {
  SCRIPTED_STATIC(TessikGOTool, GetOffsetMaxY, go);
  return measureOf(go, &eng::Rectangle::cornerHi).y;
}

void TessikGOTool::SetSizeDelta(Handle<eng::Node> go, float width, float height) {
  SCRIPTED_STATIC(TessikGOTool, SetSizeDelta, go, width, height);
  if (eng::Rectangle* rect = rectangleIfAny(go)) rect->extra({width, height});
}

// The size is written as a pair, so the height is read back to keep it; the other single-axis
// setters work the same way.
void TessikGOTool::SetSizeDeltaWidth(Handle<eng::Node> go, float width) {
  SCRIPTED_STATIC(TessikGOTool, SetSizeDeltaWidth, go, width);
  if (eng::Rectangle* rect = rectangleIfAny(go)) rect->extra({width, rect->extra().y});
}

void TessikGOTool::SetSizeDeltaHeight(Handle<eng::Node> go, float height) {
  SCRIPTED_STATIC(TessikGOTool, SetSizeDeltaHeight, go, height);
  if (eng::Rectangle* rect = rectangleIfAny(go)) rect->extra({rect->extra().x, height});
}

void TessikGOTool::SetAnchoredPos(Handle<eng::Node> go, float x, float y) {
  SCRIPTED_STATIC(TessikGOTool, SetAnchoredPos, go, x, y);
  if (eng::Rectangle* rect = rectangleIfAny(go)) rect->at({x, y});
}

void TessikGOTool::SetAnchoredPosX(Handle<eng::Node> go, float x) {
  SCRIPTED_STATIC(TessikGOTool, SetAnchoredPosX, go, x);
  if (eng::Rectangle* rect = rectangleIfAny(go)) rect->at({x, rect->at().y});
}

void TessikGOTool::SetAnchoredPosY(Handle<eng::Node> go, float y) {
  SCRIPTED_STATIC(TessikGOTool, SetAnchoredPosY, go, y);
  if (eng::Rectangle* rect = rectangleIfAny(go)) rect->at({rect->at().x, y});
}

void TessikGOTool::SetAnchors(eng::Node* go, float min_x, float min_y, float max_x, float max_y) {
  SCRIPTED_STATIC(TessikGOTool, SetAnchors, go, min_x, min_y, max_x, max_y);
  if (eng::Rectangle* rect = rectangleIfAny(go)) rect->anchors({min_x, min_y}, {max_x, max_y});
}

void TessikGOTool::SetPivot(eng::Node* go, float pivot_x, float pivot_y) {
  SCRIPTED_STATIC(TessikGOTool, SetPivot, go, pivot_x, pivot_y);
  if (eng::Rectangle* rect = rectangleIfAny(go)) rect->pivot({pivot_x, pivot_y});
}

// Goes through the two public setters, so their own SCRIPTED_STATIC calls run as well, and a
// missing rectangle is skipped there.
void TessikGOTool::SetPivotAndAnchors(eng::Node* go, float pivot_x, float pivot_y, float min_x, float min_y,
                                      float max_x, float max_y) {
  SCRIPTED_STATIC(TessikGOTool, SetPivotAndAnchors, go, pivot_x, pivot_y, min_x, min_y, max_x, max_y);
  SetAnchors(go, min_x, min_y, max_x, max_y);
  SetPivot(go, pivot_x, pivot_y);
}

// False when either node lacks a rectangle. Depth is ignored: only x and y are compared.
bool TessikGOTool::IsContainUI(Handle<eng::Node> biggerOne, Handle<eng::Node> smallerOne) {
  SCRIPTED_STATIC(TessikGOTool, IsContainUI, biggerOne, smallerOne);
  if (!rectangleIfAny(biggerOne) || !rectangleIfAny(smallerOne)) return false;
  const auto big = biggerOne->rect()->worldCorners(), small = smallerOne->rect()->worldCorners();
  // Corners 0 and 2 are opposite ends of the diagonal, so half their difference is the half size.
  // The smaller box is then laid around its node's position: corners (8, 4) and (12, 6) give a
  // half of (2, 1), and a position of (10, 5) gives lo (8, 4) and hi (12, 6).
  const Vec3 half = (small[2] - small[0]) / 2, lo = smallerOne->pos() - half, hi = smallerOne->pos() + half;
  // Touching edges count as contained: a big box from (8, 0) to (20, 6) still holds a small one
  // from (8, 4) to (12, 6).
  return big[0].x <= lo.x && big[0].y <= lo.y && big[2].x >= hi.x && big[2].y >= hi.y;
}

// The arguments run left, top, right, bottom but are stored as a low corner and a high corner.
// Signs are not changed, so an inset of 10 from the right or top is passed as -10.
void TessikGOTool::SetOffsetPos(eng::Node* go, float left, float top, float right, float bottom) {
  SCRIPTED_STATIC(TessikGOTool, SetOffsetPos, go, left, top, right, bottom);
  rectangleOf(*go).cornerLo({left, bottom});
  rectangleOf(*go).cornerHi({right, top});
}

// The types 1 to 4 stand for left, top, right and bottom, the same order as the arguments of
// SetOffsetPos. Each changes one coordinate of one corner: type 2 with -8 turns a high corner of
// (-5, 0) into (-5, -8).
void TessikGOTool::SetOffset(Handle<eng::Node> go, int32_t offsetType, float value) {
  SCRIPTED_STATIC(TessikGOTool, SetOffset, go, offsetType, value);
  // An unknown type leaves before go is dereferenced.
  if (offsetType < 1 || offsetType > 4) return;
  eng::Rectangle& rect = rectangleOf(*go);
  if (offsetType == 1) rect.cornerLo({value, rect.cornerLo().y});
  if (offsetType == 2) rect.cornerHi({rect.cornerHi().x, value});
  if (offsetType == 3) rect.cornerHi({value, rect.cornerHi().y});
  if (offsetType == 4) rect.cornerLo({rect.cornerLo().x, value});
}

// The layer is set on this node alone; its children keep theirs.
void TessikGOTool::SetDefaultGameObject(eng::Node* go) {
  SCRIPTED_STATIC(TessikGOTool, SetDefaultGameObject, go);
  eng::Rectangle& rect = rectangleOf(*go);
  go->layer = 0;
  go->localPos({});
  go->localScale(Vec3::one);
  fillParent(rect);
  rect.pivot({0.5f, 0.5f});
}

// Hiding moves the view far from its parent rather than switching the node off, so it stays
// active. Showing needs no saved position, because filling the parent again replaces the anchors
// and both corner offsets.
void TessikGOTool::SetViewActive(eng::Node* go, bool isShow) {
  SCRIPTED_STATIC(TessikGOTool, SetViewActive, go, isShow);
  if (isShow) return fillParent(rectangleOf(*go));
  rectangleOf(*go).anchors({0.5f, 0.5f}, {0.5f, 0.5f});
  go->localPos({10000, 10000, 0});
}

// Lines up the children one after another, in child order, along x for type 0 and along y for any
// other type. The forward factor gives the direction: heights of 30, 50 and 20 with -1 give y
// values of 0, -30 and -80. Edges meet only if the children share anchors and have their pivot on
// the side where the line starts.
void TessikGOTool::ReLayoutUI(Handle<eng::Node> tf, int32_t layoutType, int32_t forward) {
  SCRIPTED_STATIC(TessikGOTool, ReLayoutUI, tf, layoutType, forward);
  float sum = 0;
  for (int i = 0; tf && i < tf->childCount(); i++) {
    // A child switched off takes up no space. Its own flag is tested, so the layout also works
    // while the parent is hidden.
    if (!tf->child(i)->activeSelf()) continue;
    eng::Rectangle& rect = rectangleOf(*tf->child(i));
    rect.at(layoutType == 0 ? Vec2(sum, rect.at().y) : Vec2(rect.at().x, sum));
    sum += (layoutType == 0 ? rect.width() : rect.height()) * forward;
  }
}

// Copies the corners in the order worldCorners gives them, the same order in which IsContainUI
// uses 0 and 2 as the diagonal.
std::vector<Vec3> TessikGOTool::GetWorldCorners(eng::Node* go) {
  SCRIPTED_STATIC(TessikGOTool, GetWorldCorners, go);
  const auto corners = rectangleOf(*go).worldCorners();
  return {corners.begin(), corners.end()};
}

}  // namespace Common::Utils
