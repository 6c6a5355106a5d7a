/*
 * Times the life of a typical panel, from spawning a template of 200 nodes to freeing them. The
 * template is written as text by panelOf200Nodes() and read once before the measurement.
 */
#include "bench.h"
#include "engine/Engine.h"
#include "engine/Stage.h"
#include "engine/templates/Template.h"
#include "kernel/Error.h"

namespace {
eng::Options quiet() {
  eng::Options options;
  options.clock = "manual";
  options.prefs = "memory";
  return options;
}

// A panel as it comes: a list of items, each with a picture, texts and a button.
std::string panelOf200Nodes() {
  std::string text = "node 1\nContainer_bag 720x1440\n";
  int nodes = 1;
  // An item takes seven nodes: its container, the icon, two labels, and the button with its two
  // children. From 1, 28 items lead to 197, and three frames fill up the rest.
  for (int item = 0; nodes + 7 <= 200; item++, nodes += 7) {
    text += "  Container_item" + std::to_string(item) + " 680x96 @0," + std::to_string(-item * 96) + "\n";
    text +=
        "    Image_icon 80x80 @8,-8\n    Label_name 300x28 @100,-10 \"An item of the bag\"\n    Label_count 80x28 "
        "@100,-40 \"12\"\n";
    text +=
        "    Button_use 120x48 @540,-20 +eng.Button\n      label fill \"Use\" al=4\n      sharedtishi 20x20 @100,0 off "
        "c=ff0000\n";
  }
  for (; nodes < 200; nodes++) text += "  Image_frame 10x10\n";
  return text;
}
}  // namespace

BENCH("spawn: a panel of 200 nodes, and its end") {
  eng::Engine engine(quiet());
  auto panel = eng::Template::read("panel", panelOf200Nodes());
  int nodes = 0;
  panel->root->each([&](eng::Node&) { nodes++; });
  if (nodes != 200) throw Error("the panel has " + std::to_string(nodes) + " nodes");
  within(0.2e-3, [&] {
    // The freeing belongs to the measured call, so ended nodes don't pile up from one call to the
    // next.
    eng::destroyNow(eng::spawn(panel));
    eng::stage().freeEnded();
  });
}
