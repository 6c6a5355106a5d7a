/*
 * Times the question whether a function is open, and the frames after a level-up that opens 500 of
 * them. World holds the engine, the rows and a player of level 30. The second benchmark keeps the
 * longest single piece of work, not the sum.
 */
#include <chrono>

#include "bench.h"
#include "boot/EngineDriver.h"
#include "engine/Engine.h"
#include "engine/Node.h"
#include "engine/system/Console.h"
#include "features/functions/Function.h"
#include "features/functions/function_helper.h"
#include "net/entities/Entity.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"

using namespace GameData;

namespace {
// 500 functions that open at level 30, in groups of ten tabs.
struct World {
  World() {
    EngineDriver::Instance = eng::create("Driver")->add<EngineDriver>();
    EngineDriver::Instance->enabled(false);
    player->level_ = 30;
    // The first id of each ten has em = 0 and the others name it: for 25 that is 25 - 4 = 21, for
    // 30 it is 30 - 9 = 21.
    script::lua().run(R"(
      for id = 1, 500 do
        put("function", id, { location = id % 9, em = id % 10 == 1 and 0 or id - (id - 1) % 10, open_show = 1,
                              notice = 1, condition = { { 1 }, { 30 } }, limit_conds = { { 6 }, { 0 } } })
      end)",
                      "functions");
  }
  eng::Engine engine{bench::options()};
  TestTables tables;
  struct ReadyPlayer : PlayerAvatar {
    double GetAttribute(int32_t) override { return 1; }
  };
  Ref<ReadyPlayer> player = makeTestPlayer<ReadyPlayer>();
};
}  // namespace

BENCH("functions: is one open?") {
  World world;
  const auto row = function_helper::GetFunction(25);
  within(1e-6, [&] { keep(function_helper::IsOpen(row, false, true)); });
}

BENCH("functions: the longest frame after a level-up that opens 500") {
  World world;
  double longest = 0;
  const auto timed = [&](auto work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    longest = std::max(longest, std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
  };
  timed([] { function_helper::OnLevelChange(30, false); });  // it also reads all rows for the first time
  // 600 steps of 0.033 s are about 20 seconds of game time, so work put off to later frames is
  // caught too.
  for (int frame = 0; frame < 600; frame++) timed([&] { world.engine.step(0.033); });
  bench::reportTime(longest, 0.033);
}
