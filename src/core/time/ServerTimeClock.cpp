/*
 * Files handlers under the second at which they are due, in one shared map; Step, which has to be
 * called repeatedly, runs and drops those whose second has come.
 */
#include "core/time/ServerTimeClock.h"

#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "engine/Engine.h"
#include "kernel/Method.h"

DESCRIBE(ServerTimeClock)

namespace {
struct Clocks : OrderedMap<uint32_t, std::vector<Callback<void(uint32_t)>>> {};
}  // namespace

void ServerTimeClock::AddClock(uint32_t timeStamp, const Callback<void(uint32_t)>& handler) {
  SCRIPTED_STATIC(ServerTimeClock, AddClock, timeStamp, handler);
  auto& handlers = eng::single<Clocks>().getOrAdd(timeStamp);
  // A handler is refused only for the same second; it may wait for several different ones.
  if (std::find(handlers.begin(), handlers.end(), handler) != handlers.end())
    return LoggerHelper::Error("添加了相同的定时器:" + handler.name());
  handlers.push_back(handler);
}

void ServerTimeClock::Step() {
  SCRIPTED_STATIC(ServerTimeClock, Step);
  auto& clocks = eng::single<Clocks>();
  // Due seconds are gathered first because handlers may call AddClock and change the map during
  // the loop. What they add waits for the next Step, even if already due.
  std::vector<uint32_t> due;
  for (auto& [timeStamp, handlers] : clocks)
    if (timeStamp <= Global::serverTimeStampSecond()) due.push_back(timeStamp);
  for (uint32_t timeStamp : due) {
    auto handlers = std::move(clocks[timeStamp]);
    clocks.remove(timeStamp);  // first: a handler may add another for the same second
    for (auto& handler : handlers) {
      if (handler.dead()) continue;
      try {
        handler(timeStamp);
      } catch (const std::exception& e) {
        LoggerHelper::Except(e, "a clock of the server's time failed");
      }
    }
  }
}
