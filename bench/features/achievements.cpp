/*
 * Times the work after a change of all 2,000 achievements: taking them over, adding up the points
 * and listing those of one first class. The tables are filled by a script and the player's data by
 * hand, with ids that must match.
 */
#include "bench.h"
#include "boot/EngineDriver.h"
#include "engine/Node.h"
#include "engine/system/Console.h"
#include "features/achievements/AchievementData.h"
#include "tables/social/achievementHelpers.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"
#include "world/player/ofPlayer.h"

// 40 second classes with 50 achievements each, in five first classes. All change, then one class is shown.
BENCH("achievements: count and sort 2000") {
  eng::Engine engine(bench::options());
  EngineDriver::Instance = eng::create("Driver")->add<EngineDriver>();
  // The driver is needed here just as the Instance, so its own hooks are switched off.
  EngineDriver::Instance->enabled(false);
  TestTables tables;
  // The second classes run from 8 to 47 and their achievements from 8 * 50 + 1 = 401 to 47 * 50 +
  // 50 = 2400, the ids given to the player below.
  script::lua().run(R"(
    for first = 1, 5 do
      local classes = {}
      for second = first * 8, first * 8 + 7 do
        table.insert(classes, second)
        put("achievement_secondclass_sort", second, { order = second })
        for i = 1, 50 do
          put("achievement_data", second * 50 + i, { event = "1:1", achievement_value = 5, belong = second })
        end
      end
      put("achievement_firstclass_sort", first, { order = first, secondclass = classes })
    end)",
                    "achievements");
  makeTestPlayer();
  const auto all = make<PbAchievementInfo>();
  for (uint32_t id = 401; id <= 2400; id++) {
    const auto one = all->achievementData.emplace_back(make<PbAchievementData>());
    one->achievement_id = id;
    // The states 1, 2 and 3 take turns, so the sorting meets a mixture: 401 gets 3 and 402 gets 1.
    one->status = 1 + id % 3;
  }
  const auto data = ofPlayer<AchievementData>();
  data->Init(all);  // reads the tables

  int32_t points = 0;
  size_t drawn = 0;
  within(1e-3, [&] {
    data->Init(all);
    points = data->GetTotalCurAchievementVal();
    drawn = 0;
    // First class 1 has the second classes 8 to 15, so eight lists are made.
    for (const auto classes = GameData::achievement_helper::GetSecondClassList(1); int32_t one : *classes)
      drawn += data->GetCompleteAchievementListByClassId(one)->size();
  });
  // Zero would mean that the tables and the ids don't match and the time was taken over no work.
  if (points == 0 || drawn == 0) throw Error("nothing was counted");
}
