/*
 * Times the look-up that decides whether a creature's name is shown, asking for types 1 to 64 in
 * turn, and throws when type 5 comes out hidden.
 */
#include "bench.h"
#include "engine/Engine.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tests/shared/TestTables.h"

BENCH("tables: is a creature's name shown") {
  eng::Engine engine{bench::options()};
  TestTables tables;
  for (int32_t type = 1; type <= 80; type++) tables.row("inst_type_operate", type, "is_show_title = {4, 2, 1}");
  int32_t type = 0;
  within(30e-9, [&] { keep(GameData::inst_type_operate_helper::IsShowName(type++ % 64 + 1)); });
  if (!GameData::inst_type_operate_helper::IsShowName(5)) throw Error("the name is hidden");
}
