/*
 * Keeps the list of canvases, puts them in drawing order and fits the root ones to the screen or
 * to a camera's picture. wake and destroy maintain the list; place runs on enable and again at
 * each Begin step, so a root follows changes of size. Canvases below another one are not placed
 * here.
 */
#include "engine/ui/Canvas.h"

#include "engine/Engine.h"
#include "engine/Node.h"
#include "engine/Rectangle.h"
#include "engine/Screen.h"
#include "engine/ui/HitTester.h"
#include "engine/ui/Scaler.h"

DESCRIBE(eng::Canvas, eng::HitTester)

namespace eng {

namespace {
struct Canvases {
  Canvases() {
    screen();  // is up to date before the canvases follow it
    engine().join(Engine::Step::Begin, [this] {
      for (size_t i = 0; i < all.size(); i++) Ref<Canvas>(all[i])->place();
    });
  }
  std::vector<Canvas*> all;
};
}  // namespace

const std::vector<Canvas*>& canvases() { return single<Canvases>().all; }

// Does the first come later in the tree, and so on top?
static bool isLater(const Node& a, const Node& b) {
  auto places = [](const Node* n) {
    std::vector<int> all;
    for (; n; n = n->parent()) all.insert(all.begin(), n->index());
    // Gives the indices from the top of the tree down. They compare like words in a dictionary, so
    // a child (0,2,1) comes after its parent (0,2).
    return all;
  };
  return places(&a) > places(&b);
}

static bool isAbove(Canvas* a, Canvas* b) {
  const Camera *cameraA = a->root().camera().get(), *cameraB = b->root().camera().get();
  // Without a camera it lies on top of everything that cameras draw.
  float viewA = cameraA ? cameraA->order : INFINITY, viewB = cameraB ? cameraB->order : INFINITY;
  if (viewA != viewB) return viewA > viewB;
  if (a->order != b->order) return a->order > b->order;
  return isLater(a->node(), b->node());
}

std::vector<Canvas*> canvasesInOrder() {
  std::vector<Canvas*> layers;
  for (Canvas* canvas : canvases())
    if (canvas->active() && (canvas->ownSorting || canvas->isRoot())) layers.push_back(canvas);
  // The swapped arguments sort from bottom to top, so the last one lies above the others.
  std::stable_sort(layers.begin(), layers.end(), [](Canvas* a, Canvas* b) { return isAbove(b, a); });
  return layers;
}

static Canvas* on(const Node& node) {
  for (auto& c : node.components())
    if (c->type().traits & kIsCanvas) return static_cast<Canvas*>(c.get());
  return nullptr;
}

Canvas* Canvas::around(const Node& node) {
  for (const Node* n = &node; n; n = n->parent())
    if (Canvas* canvas = on(*n)) return canvas;
  return nullptr;
}

bool Canvas::isRoot() const { return !node().parent() || !around(*node().parent()); }
Canvas& Canvas::root() { return isRoot() ? *this : around(*node().parent())->root(); }
int32_t Canvas::sortOrder() const { return isRoot() || ownSorting ? order : around(*node().parent())->sortOrder(); }

void Canvas::wake() { single<Canvases>().all.push_back(this); }
void Canvas::destroy() { std::erase(single<Canvases>().all, this); }
void Canvas::enable() { place(); }

void Canvas::place() {
  if (!node().activeInTree() || !isRoot()) return;
  // Without an active Scaler the factor keeps its last value.
  if (Scaler* scaler = node().get<Scaler>(); scaler && scaler->active()) scaleFactor_ = scaler->scale();
  const Camera* view = camera().get();
  Vec2 pixels = view ? view->pixels().size() : screen().size();
  Rectangle& rect = node().makeRect();
  rect.anchors({0.5f, 0.5f}, {0.5f, 0.5f});
  rect.pivot({0.5f, 0.5f});
  // Both anchors are in one point, so extra is the whole size: 1920x1080 pixels at factor 2 make
  // 960x540 units.
  rect.extra(pixels / scaleFactor_);
  float unit = scaleFactor_;
  if (view) {
    Vec2 middle = view->pixels().centre();
    Vec3 centre = view->fromScreen(Vec3(middle, planeDistance()));
    // The length of a pixel in the world at this distance, from the centre to the upper edge: 5
    // units over 500 pixels are 0.01, which a factor of 2 makes 0.02.
    unit *= centre.distance(view->fromScreen({middle.x, middle.y + pixels.y / 2, planeDistance()})) / (pixels.y / 2);
    node().rot(view->node().rot());
    node().pos(centre);
  } else {
    // Without a camera one unit of the world is one pixel, so the middle lies at half the size.
    node().pos(Vec3(pixels / 2));
  }
  node().localScale({unit, unit, unit});
}

}  // namespace eng
