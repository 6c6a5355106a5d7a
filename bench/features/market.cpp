/*
 * Measures the two shops with large lists: the market merges pages of offers and sorts them, and
 * the mall picks goods for a player's level. The market view and its data are kept across the runs
 * and emptied at the start of each. The mall needs no interface, since its manager is asked
 * directly.
 */
#include "bench.h"
#include "engine/system/Console.h"
#include "features/mall/MallDataManager.h"
#include "features/market/MarketData.h"
#include "features/market/selling/MarketOnSaleInfoView.h"
#include "tests/shared/TestInterface.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerDataManager.h"

// A search in pages of a hundred, sorted by the price of one. The list has ten rows, and is drawn once.
BENCH("market: merge, sort and show 5,000 offers of a search") {
  eng::Engine engine{bench::options()};
  TestTables tables;
  TestInterface ui;
  const auto player = makeTestPlayer();
  tables.param(1013, "3:900,901");
  tables.param(1018, "400");
  tables.param(5520, "900");
  tables.row("item_common", 5, "type = 1, quality = 3");
  PlayerDataManager::Instance()->MarketData = make<MarketData>();
  MarketData& market = *ofPlayer<MarketData>();
  std::vector<Ref<PbSearchInfo>> pages;
  for (uint32_t page = 0; page < 50; page++) {
    const auto info = pages.emplace_back(make<PbSearchInfo>());
    info->page_anchor = page + 1;
    for (uint32_t i = 0; i < 100; i++) {
      const auto offer = info->buy_info.emplace_back(make<PbTradeBuyInfo>());
      offer->trade_id = page * 100 + i;
      offer->item_id = 5;
      offer->item_count = 1 + i % 7;
      // Prices lie between 2 and 10008 in a scattered order. Offer 1 of page 0 costs 2 + 4659 =
      // 4661 for two pieces, so 2330.5 for one.
      offer->total_price = 2 + (page * 7919 + i * 104729) % 10007;
    }
  }
  const auto place = make<eng::Node>("offers");
  place->makeRect();
  place->grown = true;
  auto& view = *eng::spawn(place.get(), nullptr)->add<ModuleMarket::MarketOnSaleInfoView>();
  within(5e-3, [&] {
    // The search text stays empty while the pages are merged and is set just before the sorting,
    // so that the view has one list to draw and not fifty.
    view.searchContent = "";
    market.ClearSearchInfo(0);
    for (const auto& page : pages) {
      // A new record for each page keeps the prepared ones unchanged for the next run, whatever
      // the merge does to the one it is given. The offers in it are shared.
      const auto copy = make<PbSearchInfo>();
      copy->page_anchor = page->page_anchor;
      copy->buy_info = page->buy_info;
      market.UpdateSearchInfo(copy);
    }
    view.searchContent = "ring";
    view.OnSinglePriceValueChange(nullptr, true);
  });
  if (market.GetSearchInfo(0)->buy_info.size() != 5000) throw Error("offers are missing");
}

BENCH("mall: list 2,000 goods for a level") {
  eng::Engine engine{bench::options()};
  TestTables tables;
  const auto player = makeTestPlayer();
  tables.row("item_common", 5, "type = 1");
  tables.row("market_type", 1, "is_season = 2");
  // The limits run from 0 to 99 in each hundred ids, so 51 of them suit level 50. Row 157 is on
  // page 1 and asks for level 57.
  for (int32_t id = 1; id <= 2000; id++)
    tables.row("market_data", id,
               fmt("item_id = 5, type = 1, item_page = {0}, is_season = 2, level_limit = {{ {1} }}", id % 4, id % 100));
  const auto mall = make<MallDataManager>();
  player->level(50);
  within(1e-3, [&] { mall->UpdateMallData(false); });
  if (!mall->goodsOf(1, 1)) throw Error("there are no goods");
}
