/*
 * Measures how the runes in a bag are listed for one slot. The rune rows, the slot and the filled
 * bag are prepared once, and the ranking is then asked for again in each run.
 */
#include "bench.h"
#include "engine/system/Console.h"
#include "features/runes/RuneDataManager.h"
#include "items/BagData.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"
#include "world/player/PlayerDataManager.h"

BENCH("runes: 300 are ranked for a slot") {
  eng::Engine engine(bench::options());
  TestTables tables;
  constexpr int32_t kKinds = 60, kFirst = 10001;
  for (int32_t i = 0; i < kKinds; i++)
    tables.row("rune_data", kFirst + i, fmt("quality = {0}, subtype = {1}", i % 7, i % 12));
  tables.row("rune_slot", 1, "subtypes = { 0 }");
  const auto player = makeTestPlayer();
  const auto runes = make<PbPkgData>();
  runes->stype = BagType::RuneBag;
  // The remainder gives each of the 60 kinds five cells. Cell 60 starts again with 10001.
  for (int32_t cell = 1; cell <= 300; cell++)
    runes->items.push_back(ItemInfoCreator::CreateItemInfoWithGridPosition(kFirst + cell % kKinds, 1, cell)->CellItem);
  BagDataManager::ofPlayer(BagType::RuneBag)->Fill(runes);
  const auto data = make<RuneDataManager>();
  PlayerDataManager::Instance()->RuneDataManager = data;
  within(0.5e-3, [&] {
    // Just 25 of the runes have subtype 0, so a result of 300 means that the slot's { 0 } lets
    // every subtype in.
    if (data->GetInlayRuneList(1)->size() != 300) throw Error("runes are missing");
  });
}
