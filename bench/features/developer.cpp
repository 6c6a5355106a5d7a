/*
 * Measures what the developer tools cost a frame, once with the explorer at work and once with the
 * tools idle. Each measurement has its own engine and steps it a few times first, so that the work
 * of the first frames isn't counted.
 */
#include "bench.h"
#include "developer/menu/DevTools.h"
#include "developer/menu/GMPanel.h"
#include "developer/menu/ObjectExplorer.h"
#include "engine/Engine.h"
#include "engine/system/Console.h"

BENCH("developer: a frame of the explorer with 10,000 objects") {
  eng::Engine engine(bench::options());
  ObjectExplorer::CreateInstance();
  for (int i = 0; i < 10000; i++) ObjectExplorer::instance()->AddObject(eng::create("node"));
  ObjectExplorer::instance()->enabled(true);
  engine.step(0.03, 3);
  within(0.002, [&] { engine.step(0.03); });
}

// The same empty frame, before any tool was made and with all of them closed.
BENCH("developer: a frame with the tools closed, beside one without tools") {
  const auto frames = [](bool withTools) {
    eng::Engine engine(bench::options());
    if (withTools) {
      DevTools::Create();
      GMPanel::instance();
    }
    for (int i = 0; i < 1000; i++) eng::create("node");
    engine.step(0.03, 3);
    return bench::measure([&](int times) { engine.step(0.03, times); }, nullptr).first;
  };
  // The limit is a ratio and not a time, so it holds on slow and fast machines alike.
  bench::reportRatio(frames(true), frames(false), 1.5);
}
