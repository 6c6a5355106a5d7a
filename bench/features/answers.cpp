#include "bench.h"
#include "core/action_config.h"
#include "engine/system/Console.h"
#include "features/dungeon/CopyData.h"
#include "features/dungeon/MissionManager.h"
#include "protocol/TessikProtoUtils.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"

// From the call on the manager, through the manager's rows and the data, to a listener. The row is one of the last,
// and the number differs every time.
BENCH("answers: a small one from its bytes to its event") {
  eng::Engine engine{bench::options()};
  TestTables tables;
  const auto player = makeTestPlayer();
  const auto guests = make<PbAccountNum>();
  Bytes payloads[2];
  for (Bytes& payload : payloads) {
    guests->num++;
    payload = TessikProtoUtils::BuildProto(guests);
  }
  uint64_t sent = 0, heard = 0;
  EventDispatcher::AddEventListener(CopyEvents::REFRESH_WEDDING_COPY_NUM, [&] { heard++; });
  within(0.3e-6, [&] {
    MissionManager::Instance()->ResponseMission(uint32_t(action_config::ACTION_MISSION_WED_NOW_PEOPLE_NUM), 0,
                                                payloads[sent++ % 2]);
  });
  if (heard != sent) throw Error("events are missing");
}
