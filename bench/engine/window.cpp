/*
 * Times the painting of canvases with a hidden window, where a real frame can be drawn without
 * showing it. One benchmark runs just the painter over a crowded panel, and the other paints whole
 * frames with many different characters.
 */
#include "engine/window/window.h"

#include "bench.h"
#include "engine/Engine.h"
#include "engine/window/CanvasPainter.h"
#include "tests/shared/TestPanel.h"

static eng::Options withHiddenWindow() {
  eng::Options options = bench::options();
  options.window = "hidden";
  return options;
}

// Our own part of a frame: everything up to the calls to the driver.
BENCH("window: a panel of 500 graphics, in under 10 calls and without a new mesh") {
  eng::Engine engine(withHiddenWindow());
  spawnCrowdedPanel();
  // The shot paints one full frame, so the meshes are already built when their number is read
  // below.
  if (!eng::takeShot() || eng::drawCalls() >= 10) throw Error(fmt("{0} calls", eng::drawCalls()));
  const uint64_t built = eng::Graphic::meshesBuilt;
  eng::Gpu gpu;
  eng::CanvasPainter painter(gpu);
  // Maps 720 x 1440 pixels to the range from -1 to 1: x = 360 becomes 360 * 2 / 720 - 1 = 0.
  const Mat4 fromPixels = Mat4::pose({-1, -1, 0}, {}, {2.f / 720, 2.f / 1440, 1});
  within(0.5e-3, [&] {
    for (eng::Canvas* sorted : eng::canvasesInOrder()) painter.add(*sorted, fromPixels);
    painter.drop();
  });
  if (eng::Graphic::meshesBuilt != built) throw Error("meshes were built anew");
}

// When the letters' sheet is too small, each frame is painted twice or more.
BENCH("window: a frame with 1,000 different characters, against 500 of them twice") {
  eng::Options options = withHiddenWindow();
  options.screen = {1080, 1920};
  eng::Engine engine(options);
  const auto show = [](int different) {
    return eng::spawn(eng::Template::read(
        "page", "node 1\nroot 1080x1080 +eng.Canvas\n  all 1000x1000\n" + manyCharacters(0x4E00, different)));
  };
  eng::Node *all = show(1000), *half = show(500);
  // Both pages stay spawned, and switching them leaves one to be painted in the shot.
  const auto paint = [](eng::Node* shown, eng::Node* hidden) {
    shown->active(true);
    hidden->active(false);
    eng::takeShot();
  };
  compare(
      1.25, [&] { paint(all, half); }, [&] { paint(half, all); });
}
