/*
 * Measures a repeated refresh of the territory map. Rows, owners and scores are made in one loop,
 * so that their ids agree, and the player's server number is set before the data is handed over.
 * The page is refreshed and settled once beforehand, so the limit covers updating a finished map
 * and not its first building.
 */
#include "bench.h"
#include "engine/system/Console.h"
#include "features/territory/CrossManorData.h"
#include "features/territory/servers/CrossManorBossOverviewPanel.h"
#include "practiceContent.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"
#include "world/player/ofPlayer.h"

// All of them in a row, and all held by the player's server, so that each has its roads, its scores and its share.
BENCH("territories: refresh the map of 100") {
  eng::Engine engine(bench::options());
  bench::usePracticeSkins({"icons", "frames", "maps", "territory"});
  TestTables tables;
  tables.param(1354, "10:1,30:1,60:1,100:1");
  tables.row("cross_territory", 1, "type = 1, pos = { 20, -20 }, next_station = { 101 }");
  const auto map = make<PbCrossTerritoryData>();
  map->init_occupy.push_back(make<PbInitOccupy>());
  map->init_occupy.back()->territory_id = map->init_occupy.back()->server_id = 1;
  for (int32_t id = 101; id <= 200; id++) {
    // The minus applies before the divisions, which round towards zero. Territory 123 lies at x =
    // 3 * 130 = 390 and y = -2 * 80 = -160. Each of the hundred gets a place of its own, and 200
    // takes the one at 0, 0.
    tables.row("cross_territory", id,
               fmt("type = 2, pos = {{ {0}, {1} }}, next_station = {{ {2} }}, mission = {3}", id % 10 * 130,
                   -id / 10 % 10 * 80, id + 1, id));
    map->occupy_data.push_back(make<PbOccupyData>());
    map->occupy_data.back()->territory_id = uint32_t(id);
    map->occupy_data.back()->server_id = 1;
    for (uint32_t server = 1; server <= 4; server++) {
      map->fight_datas.push_back(make<PbFightingData>());
      map->fight_datas.back()->territory_id = uint32_t(id);
      map->fight_datas.back()->server_id = server;
      map->fight_datas.back()->occ_score = 100 * server;
    }
  }
  TestInterface ui;
  makeTestPlayer()->server_id = 1;
  ofPlayer<CrossManorData>()->UpdateCrossTerritoryData(map);
  auto& page = *bench::spawnPracticeTemplate("Container_CrossManorBossOverviewPanel")
                    .add<ModuleCrossManor::CrossManorBossOverviewPanel>();
  page.RefreshContent();
  ui.settle();
  within(1e-3, [&] { page.RefreshContent(); });
  // One road leads from 1 to 101 and 99 join 101 to 200. The last points to 201, which has no row.
  // Roads left over from earlier refreshes would raise the count.
  if (page.node().below<ModuleCrossManor::BossOverviewArrowElement>().size() != 100) throw Error("a road is missing");
}
