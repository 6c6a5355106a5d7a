#pragma once
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "core/time/TimerHeap.h"
#include "events/ActivityEvents.h"
#include "features/activity/ActivityManager.h"
#include "tables/FunctionWorld.h"

// A player and the activities of a test, whose server opened on 2 March 2020 at 15:00. Times are those of that month:
// "04 20:30:00".
//   ActivityWorld.activity(7, "activities_type = 5, activities_id = { 1, 2 }");
//   auto& daily = open<ChargeEverydayActivity>(7);
struct ActivityWorld : FunctionWorld {
  static constexpr int32_t kFunction = 700;
  ActivityWorld() {
    Global::openServerTimeStampSecond = uint64_t(stamp("02 15:00:00"));
    setClock("04 12:00:00");
    player->vocation = 1;
    function(kFunction, "");
  }
  static Date date(const std::string& time) { return Date::parse("2020-03-" + time); }
  static int64_t stamp(const std::string& time) { return TessikTimeUtil::UtcTime2ServerTimeStamp(date(time)); }
  static void setClock(const std::string& time) { Global::serverTimeStamp(uint64_t(stamp(time)) * 1000 + 1); }
  void run(double seconds) {
    for (double left = seconds; left > 0; left -= 0.25) {
      Global::serverTimeStamp(Global::serverTimeStamp() + 250);
      engine.step(0.25);
      TimerHeap::Tick();
      FrameTimerHeap::Tick();
    }
  }

  // Runs from the first to the tenth of the month, unless the cells say something else.
  void activity(int32_t id, const std::string& cells) {
    const bool isTimed = cells.find("time_type") != std::string::npos;
    const char* const time = "time_type = 2, start_end_time = { '202003010000', '202003100000' }, ";
    tables.row("activities_function", id,
               fmt("{0}{1}{2}", cells.find("belong_to") == std::string::npos ? fmt("belong_to = {0}, ", kFunction) : "",
                   isTimed ? "" : time, cells));
  }
  ActivityDataManager& activities() { return *data->ActivityData; }
  template<class Kind = Activity> Kind& open(int32_t id) {
    activities().Init();
    return *Ref(cast<Kind>(activities().GetActivity(id)));
  }
  void worldLevel(int32_t id, uint32_t level) {
    const auto list = make<PbActivityWorldLevelList>();
    const auto one = list->activityWorldLevel.emplace_back(make<PbActivityWorldLevel>());
    one->activity_id = uint32_t(id);
    one->world_level = level;
    activities().UpdateActivityWorldLv(list);
  }
  // A reward of items: their ids, and as many counts.
  void reward(int32_t id, const std::string& items, const std::string& counts) {
    tables.row("item_reward", id, fmt("indicate = 0, item1 = '{0}', item_value = '{1}'", items, counts));
  }
  // Hands an activity its message.
  template<class Message> void say(const Ref<Message>& message) {
    if constexpr (requires { message->activity_id; })
      activities().UpdateActivity(message, int32_t(message->activity_id));
    else
      activities().UpdateActivity(message, int32_t(message->avctivity_id));
  }
  template<class Message> static Ref<Message> to(int32_t id) {
    const auto message = make<Message>();
    if constexpr (requires { message->activity_id; })
      message->activity_id = uint32_t(id);
    else
      message->avctivity_id = uint32_t(id);
    return message;
  }

  std::string asked;  // the requests, by their actions
  Replaced requests{typeOf<ActivityManager>(), "RpcCall", [this](auto arguments) {
                      asked += toText(int32_t(arguments[1].template to<action_config>())) + " ";
                    }};
};
