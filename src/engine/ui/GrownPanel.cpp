/*
 * Lays grown nodes out in rows, and draws and scrolls the panel behind them. arrangeGrown climbs
 * to where the layout has to begin; from there arrangePart and flowChildren call each other down
 * the tree, one sizing a node by how far its children reach, the other hanging children by those
 * sizes. The total height ends up in the GrownPanel.
 */
#include "engine/ui/GrownPanel.h"

#include "engine/assets/Skin.h"
#include "engine/Rectangle.h"
#include "engine/templates/nameRules.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/PointerEvent.h"

DESCRIBE(eng::GrownPanel)

namespace eng {

static constexpr float kGrownGap = 8, kGrownMargin = 20;

static bool flows(const Node& node) { return node.placing == Node::Placing::Flows && node.rect(); }

// Moves nothing but the flowing children; answers how far they reach from the node's upper left corner.
static Vec2 flowChildren(Node& node, Vec2 start, float width);

// Answers the room that the node needs with all that hangs on it.
static Vec2 arrangePart(Node& node, float width) {
  const NameRule& rule = ruleOf(node);
  const bool isWidget = rule.part == NameRule::Text || !rule.children.empty() || node.role == kFurnishedRole;
  if (isWidget) {  // a widget keeps its size; more parts hang beside it
    const Vec2 own = node.rect()->size();
    // With a width of 300, a widget of 200 by 40 gets its parts below, from (0, 48); one 100 wide
    // gets them beside it, from (108, 0).
    const bool isWide = own.x > width / 2;
    const Vec2 reach = flowChildren(node, isWide ? Vec2(0, own.y + kGrownGap) : Vec2(own.x + kGrownGap, 0), width);
    return {std::max(own.x, reach.x), std::max(own.y, reach.y)};
  }
  const Vec2 rim = node.placing == Node::Placing::Fits ? Vec2(kGrownGap, kGrownGap) : Vec2();  // of an item's card
  const Vec2 reach = flowChildren(node, rim, width - rim.x);
  // No reach means that nothing flows in it: then the rule's size counts, or 64 by 64 if it has
  // none.
  const Vec2 size = !reach.same({}) ? reach + rim : rule.size.same({}) ? Vec2(64, 64) : rule.size;
  node.rect()->size(size);
  return size;
}

static Vec2 flowChildren(Node& node, Vec2 start, float width) {
  Vec2 next = start, reach;
  for (int i = 0; i < node.childCount(); i++) {
    Node& child = *node.child(i);
    if (!child.grown || !child.rect()) continue;
    // Placed by hand, it gets its own parts arranged but takes no room in the row.
    if (child.placing == Node::Placing::ByHand) arrangeGrownParts(child);
    if (child.placing == Node::Placing::Fits && !child.activeSelf()) arrangePart(child, width);
    if (!flows(child)) continue;
    const Vec2 size = arrangePart(child, width - start.x);
    // The first part of a row stays even if it is too wide. With a width of 300, a part of 180
    // puts the next at 188; 120 more would reach 308, so it starts a new row below the tallest so
    // far.
    if (next.x > start.x && next.x + size.x > width) next = {start.x, reach.y + kGrownGap};
    child.rect()->hang(next, child.rect()->size());
    next.x += size.x + kGrownGap;
    reach = {std::max(reach.x, next.x - kGrownGap), std::max(reach.y, next.y + size.y)};
  }
  return reach;
}

// Parts that a template has placed stay where they are, and the grown ones come below them.
static float belowTemplateParts(const Node& node) {
  float lowest = 0;
  for (int i = 0; i < node.childCount(); i++)
    if (const Node& child = *node.child(i); child.rect() && !child.grown && !child.implied)
      lowest = std::max(lowest, child.rect()->height() - child.rect()->at().y);
  return lowest;
}

static void arrangePanel(Node& root) {
  auto panel = root.getOrAdd<GrownPanel>();
  panel->implied = true;
  // The start moves up by what is scrolled and the height adds it again, so arranging anew keeps
  // the scroll position and the same height.
  const Vec2 start(kGrownMargin, belowTemplateParts(root) + kGrownMargin - panel->scrolled);
  panel->height(flowChildren(root, start, root.rect()->width() - kGrownMargin).y + panel->scrolled + kGrownMargin);
}

void arrangeGrownParts(Node& node) { flowChildren(node, {}, node.rect()->width()); }

// A flowing node's size shifts its neighbours and changes its container, so the climb goes on up
// to a node that does not flow.
void arrangeGrown(Node& changed) {
  Node* top = &changed;
  while (flows(*top) && top->parent() && top->parent()->grown) top = top->parent();
  if (!top->rect()) return;
  const Node* parent = top->parent();
  if (top->placing != Node::Placing::ByHand)
    arrangePart(*top, parent && parent->rect() ? std::max(parent->rect()->width(), 320.f) : 680);
  else if (parent && parent->grown)
    arrangeGrownParts(*top);
  else
    arrangePanel(*top);
}

Rect GrownPanel::back() const {
  const Rect box = node().rect()->box();
  const float shown = std::min(height(), box.height);
  return {box.x, box.max().y - shown, box.width, shown};
}

Texture* GrownPanel::drawnTexture() const { return skin().sprite("panel")->texture.get(); }
void GrownPanel::buildMesh(UiMesh& mesh) { mesh.addSliced(back(), *skin().sprite("panel"), Color32(color())); }

// Beside the back only the parts take hits.
bool GrownPanel::letsHit(Vec2 pixels, const Camera* camera) {
  const auto at = node().rect()->fromScreen(pixels, camera);
  // Only the back's own hit changes; the answer stays true so that the children are still
  // searched.
  hit = at && back().contains(*at);
  return true;
}

void GrownPanel::drag(PointerEvent& event) {
  scroll(event.movement.y / (canvas() ? canvas()->root().scaleFactor() : 1));
}
void GrownPanel::turnWheel(PointerEvent& event) { scroll(event.wheel * -60); }

void GrownPanel::scroll(float up) {
  const float before = scrolled;
  // Parts 900 high in a node of 600 scroll from 0 to 300; what fits does not scroll. Children move
  // by the difference left after the limits, which keeps them in step with scrolled.
  scrolled = std::clamp(scrolled + up, 0.f, std::max(0.f, height() - node().rect()->height()));
  for (int i = 0; i < node().childCount(); i++)
    if (Node& child = *node().child(i); flows(child)) child.rect()->at(child.rect()->at() + Vec2(0, scrolled - before));
}

}  // namespace eng
