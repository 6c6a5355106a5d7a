/*
 * Measures what the engine adds to 10,000 components that do almost nothing in their update.
 */
#include "bench.h"
#include "engine/Engine.h"
#include "engine/Node.h"
#include "engine/system/Console.h"

namespace {
class Spinner : public eng::Component {
  CLASS(Spinner, eng::Component);
  void update() override { angle += 1.5f; }
  FIELD(0, float, angle);
};
}  // namespace
DESCRIBE(Spinner)

BENCH("a frame with 10,000 update hooks, beside plain calls") {
  eng::Options options;
  options.clock = "manual";
  options.prefs = "memory";
  eng::Engine engine(options);
  eng::create("Driver");  // as in every run: the platform looks for it until it is there
  std::vector<eng::Component*> all;
  for (int i = 0; i < 10000; i++) all.push_back(eng::create("node")->add<Spinner>());
  // Two frames beforehand, so that work done once for new components isn't measured.
  engine.step(0.03, 2);
  // The same virtual calls on the same components, without the engine around them.
  auto plain = [&] {
    for (eng::Component* c : all) c->update();
  };
  compare(
      3.0, [&] { engine.step(0.03); }, plain);
}
