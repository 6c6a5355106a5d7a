/*
 * Measures how long it takes to turn the bytes of a bag snapshot into a filled bag. The rows and
 * the message are made beforehand; parsing and filling are timed together.
 */
#include "bench.h"
#include "engine/system/Console.h"
#include "items/BagData.h"
#include "protocol/TessikProtoUtils.h"
#include "tests/shared/TestTables.h"

// 200 different ordinary items, and 100 different pieces of equipment with three rolled attributes and two gems each.
BENCH("bags: parse a snapshot of 300 stacks and fill the bag") {
  eng::Engine engine{bench::options()};
  TestTables tables;
  script::lua().run(R"(for item = 301, 500 do put("item_common", item, { type = 3 }) end
                       for piece = 1, 100 do put("item_equipment", 1000000 + piece, { subtype = piece % 10 + 1 }) end)",
                    "rows");
  const auto contents = make<PbPkgData>();
  for (uint32_t i = 0; i < 300; i++) {
    const auto cell = contents->items.emplace_back(make<PbCellItem>());
    const auto item = cell->item_data = make<PbItem>();
    cell->cell_idx = i + 1;
    // The ids must meet the rows above: i from 0 to 199 gives 301 to 500, and i from 200 to 299
    // gives 1000001 to 1000100.
    item->item_id = i < 200 ? 301 + i : 1000001 + i - 200;
    item->item_cnt = i < 200 ? 50 : 1;
    if (i < 200) continue;
    item->attries = {make<PBAttr>(), make<PBAttr>(), make<PBAttr>()};
    item->inlays = {make<PblayGem>(), make<PblayGem>()};
  }
  const Bytes snapshot = TessikProtoUtils::BuildProto(contents);
  const auto bag = make<BagData>(BagType::ItemBag);
  // The same bag is filled on each run, so the count below holds only if a snapshot replaces the
  // contents.
  within(0.5e-3, [&] { bag->Fill(TessikProtoUtils::ParseProto<PbPkgData>(snapshot)); });
  if (bag->GetAllItemList()->size() != 300) throw Error("stacks are missing");
}
