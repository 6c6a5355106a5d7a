/*
 * Times a frame of the engine with 5000 objects that carry one component, and a Lua loop that
 * moves one object.
 */
#include "bench.h"
#include "engine/Engine.h"
#include "engine/templates/Template.h"
#include "kernel/format.h"
#include "render/objects/culling.h"
#include "render/objects/rotations.h"
#include "script/lua/Lua.h"

// Half of them are in view.
static void timeFrameOf(const std::string& component) {
  eng::Engine engine(bench::options());
  eng::spawn(eng::Template::read("eye", "node 1\neye @0,60,-100 rot=40,0,0 tag=MainCamera +eng.Camera\n"));
  const auto thing = eng::Template::read("thing", "node 1\nthing +eng.MeshRenderer mesh=cube +" + component + "\n");
  // The grid has 50 rows of 100: x goes from -80 to 78.4 and z from -50 to 48.
  for (int i = 0; i < 5000; i++) eng::spawn(thing)->pos({i % 100 * 1.6f - 80, 0, i / 100 * 2.f - 50});
  // Steps before the timing, so that work done only at an object's start isn't counted.
  engine.step(1.0 / 30, 3);
  within(1e-3, [&] { engine.step(); });
}

BENCH("render: a frame of 5,000 turning objects") { timeFrameOf("SimpleAnimate speed=0,40,0"); }
BENCH("render: a frame of 5,000 culled objects") { timeFrameOf("FrustumCullingProxy"); }

BENCH("render: 100 calls of SetLocalPos from a script") {
  eng::Engine engine(bench::options());
  script::lua().globals().set("thing", eng::create("thing"));
  // Locals hold the function and the object, so the loop doesn't look them up again for each call.
  const auto loop = script::lua().load(
      "local place, thing = client.Common.Utils.TessikGOTool.SetLocalPos, thing for i = 1, 100 do place(thing, i, 2.5, "
      "3) end",
      "bench");
  within(100 * 150e-9, [&] { loop->answer(Kind::None, {}); });
}
