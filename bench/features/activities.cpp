/*
 * Builds a world full of festivals once and measures two costs of it: taking in the server's
 * message, and a quiet frame with one festival open. The fixture writes the table rows and the
 * message with matching ids, so the manager can join them after Init. Both benchmarks reach that
 * manager through the player, which must exist before data() is called.
 */
#include "bench.h"
#include "core/Global.h"
#include "engine/system/Console.h"
#include "features/activity/ActivityDataManager.h"
#include "tests/shared/TestInterface.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace {

constexpr int32_t kActivities = 200, kGoals = 10, kFunction = 177;

// A server with so many festivals, each with so many goals, of which every other one can be drawn.
struct Festivals : eng::Engine {
  Festivals() : eng::Engine(bench::options()) {
    // Read as milliseconds this is September 2020, inside the start_end_time of the rows below, so
    // the festivals count as running.
    Global::serverTimeStamp(1'600'000'000'000);
    player->isInWorld = true;
    tables.row("function", kFunction, "panel = 730");
    for (int32_t i = 1; i <= kActivities; i++) {
      std::string goals;
      for (int32_t j = 0; j < kGoals; j++) {
        // Festival 1 gets goals 10 to 19 and festival 200 gets 2000 to 2009. The ranges stay apart
        // as long as j is below kGoals.
        const int32_t goal = i * kGoals + j;
        tables.row("charge_everyday", goal, "diamond_value = 60");
        goals += toText(goal) + ", ";
      }
      tables.row("activities_function", i,
                 fmt("belong_to = {0}, activities_type = 5, activities_id = {{ {1} }}, time_type = 2, start_end_time = "
                     "{{ '202001010000', '203001010000' }}",
                     kFunction, goals));
    }
    data().Init();
    for (int32_t i = 1; i <= kActivities; i++) {
      const auto activity = news->dailyChargeInfo.emplace_back(make<PbDailyChargeInfo>());
      activity->activity_id = uint32_t(i);
      for (int32_t j = 0; j < kGoals; j++) {
        const auto goal = activity->dailyChargeData.emplace_back(make<PbDailyChargeData>());
        goal->daily_charge_id = uint32_t(i * kGoals + j);
        goal->status = uint32_t(1 + j % 2);
      }
    }
  }
  static ActivityDataManager& data() { return *ofPlayer<ActivityDataManager>(); }

  TestTables tables;
  Ref<PlayerAvatar> player = makeTestPlayer();
  Ref<PbActivitiesInfo> news = make<PbActivitiesInfo>();
};

}  // namespace

BENCH("activities: 200 with 2,000 rewards read, and all their dots") {
  const Festivals festivals;
  within(2e-3, [&] {
    festivals.data().UpdateActivityInfo(festivals.news);
    int dots = 0;
    const auto all = festivals.data().GetActivityDic(kFunction);
    for (const auto& [id, activity] : *all) dots += activity->IsNotice();
    if (dots != kActivities) throw Error("dots are missing");
  });
}

BENCH("activities: a frame of an open festival at rest, without a new mesh") {
  Festivals festivals;
  TestInterface ui;
  ui.open(PanelName::TimeLimitFestivalActivityTab, festivals.data().GetActivity(1));
  // Two seconds of steps let the opened panel come to rest before the mesh counter is read.
  for (int i = 0; i < 200; i++) festivals.step(0.01);
  const uint64_t built = eng::Graphic::meshesBuilt;
  // A step of zero seconds moves no clock, so a mesh built here would be needless work.
  within(0.1e-3, [&] { festivals.step(0); });
  if (eng::Graphic::meshesBuilt != built) throw Error("meshes were built anew");
}
