/*
 * Times a frame with many creatures and the receipt of one attribute message, and watches that
 * memory does not grow with the number of creatures made and destroyed. A test crowd supplies the
 * creatures throughout. The frame is timed only once the last creature has its actor.
 */
#include "bench.h"
#include "engine/system/deviceBridge.h"
#include "protocol/avatars.h"
#include "protocol/TessikProtoUtils.h"
#include "tests/shared/TestCrowd.h"
#include "world/entities/CreatureDataManager.h"

BENCH("entities: a frame of 2,000 creatures with their models") {
  eng::Engine engine(bench::options());
  TestCrowd crowd;
  Ref<EntityMonster> last;
  for (int i = 0; i < 2000; i++) last = crowd.monster({float(i % 50), 0, float(i / 50)});
  while (!last->actor()) crowd.run(1);
  within(5e-3, [&] { crowd.run(0); });
}

BENCH("entities: a message with 50 attributes") {
  eng::Engine engine(bench::options());
  const auto message = make<PbAttrsObject>();
  TestCrowd crowd([&](TestTables& tables) {
    for (int32_t id = 1; id <= 50; id++) {
      tables.row("battle_attrs_config", id, "name = 'any', default_value = '0'");
      message->attrs.push_back(make<PbAttrsData>());
      message->attrs.back()->attr_id = id;
      message->attrs.back()->value_int32 = id * 1000;
    }
  });
  // The message is encoded once, so that only the handling of its bytes is timed.
  const Bytes bytes = TessikProtoUtils::BuildProto(message);
  const auto avatar = crowd.avatar();
  within(20e-6, [&] { avatar->OnSyncAttrs(bytes); });
}

BENCH("entities: memory after 100,000 with scripts, 1 ms = 1 MB") {
  eng::Engine engine(bench::options());
  TestCrowd crowd;
  script::lua().run(
      "LuaEntityMonster = { New = function() local self = {} function self.S_Assign(id) self.id = id end return self "
      "end }",
      "bench");
  const auto memoryAfter = [&](int creatures) {
    for (int i = 0; i < creatures; i++) {
      const auto wolf = crowd.monster();
      // The script object now refers to the creature that holds it, a loop that has to be let go
      // once the creature is destroyed.
      wolf->luaScritp->set("entity", wolf);
      crowd.run(0);
      TessikWorld::DestroyEntity(wolf->id);
      script::lua().tidy();
      CreatureDataManager::GetInstance()->ClearOutofEntityIdList();  // as the HUD does
    }
    return double(eng::reservedMemory());
  };
  const double before = memoryAfter(10000);
  // The first 10,000 creatures let caches and pools reach their size; the 90,000 after them may
  // raise the reserved memory by no more than 5 percent.
  bench::reportRatio(memoryAfter(90000) * 1e-9, before * 1e-9, 1.05);
}
