/*
 * Times the interface when little happens: a frame without input, a frame with a moving finger
 * that meets no button, and the computing of one item's corners. Interface is itself an engine,
 * which fills its stage with panels in the constructor and steps three frames, so the benchmarks
 * start from a settled stage.
 */
#include "bench.h"
#include "engine/Engine.h"
#include "engine/Rectangle.h"
#include "engine/system/Console.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/HitTester.h"
#include "engine/ui/Image.h"
#include "engine/ui/Scaler.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/Text.h"

namespace {
eng::Options byHand() {
  eng::Options o;
  o.clock = "manual";
  o.prefs = "memory";
  return o;
}

// 30 open panels, each with a scrolled list of 50 items: 30 canvases, 1500 buttons, 6000 nodes.
struct Interface : eng::Engine {
  // Ends up as the last item of the last panel, which the third benchmark asks for its corners.
  eng::Node* item = nullptr;
  Interface() : eng::Engine(byHand()) {
    auto camera = eng::create("camera")->add<eng::Camera>();
    camera->orthographic = true;
    eng::create("EventSystem")->add<eng::EventSystem>();
    eng::Node* root = eng::create("root");
    root->add<eng::Canvas>()->camera(camera);
    root->add<eng::Scaler>();
    for (int p = 0; p < 30; p++) addPanel(root, p);
    step(0.033, 3);
  }
  // Makes a node with a rectangle and hangs it at the place's minimum corner with the place's
  // size.
  eng::Node* box(const char* name, eng::Node* parent, Rect place) {
    eng::Node* node = eng::create(name, parent);
    node->makeRect().hang(place.min(), place.size());
    return node;
  }
  void addPanel(eng::Node* root, int order) {
    eng::Node* panel = box("panel", root, {0, 0, 720, 1440});
    panel->add<eng::HitTester>();
    auto canvas = panel->add<eng::Canvas>();
    canvas->ownSorting = true;
    // Steps of ten, so the panels are sorted from 0 to 290 and no two share an order.
    canvas->order = order * 10;
    eng::Node* view = box("mask", panel, {0, 0, 720, 1400});
    eng::Node* content = box("content", view, {0, 0, 720, 5000});
    view->add<eng::ScrollArea>()->content = content;
    for (int i = 0; i < 50; i++) {
      // Fifty items of 100 fill the content's 5,000 exactly, while the view shows 1,400, or 14
      // items. They are 300 wide, which leaves the right side of the panel free.
      item = box("item", content, {0, i * 100.f, 300, 100});
      item->add<eng::Image>();
      item->add<eng::Button>();
      // The texts take no hits, so a finger on them meets the item's picture and button.
      for (const char* part : {"icon", "name", "count"})
        box(part, item, {10, 10, 80, 80})->add<eng::Text>()->hit = false;
    }
  }
};
}  // namespace

BENCH("interface: a frame without input") {
  Interface e;
  within(10e-6, [&] { e.step(0); });
}

BENCH("interface: a frame with a finger that hits nothing") {
  Interface e;
  float x = 0;
  within(0.5e-3, [&] {
    // x jumps between 1 and 0, so the finger moves in every frame, between 701 and 700. At 710 it
    // is inside the panel but to the right of the items.
    eng::input().moveMouse({710, 700 + (x = 1 - x)});
    e.step(0);
  });
}

BENCH("interface: the corners of an item on the screen") {
  Interface e;
  within(1e-6, [&] { keep(e.item->rect()->worldCorners()); });
}
