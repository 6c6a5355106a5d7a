/*
 * Moves the server's time, hands in the server's answers as messages, and writes down what the
 * game does in return. Requests and tips go into the same string in the order they happen, so one
 * comparison covers both. setClock only changes the time; timers fire in run, which has to be
 * called before their effects are checked.
 */
#pragma once
#include "core/Global.h"
#include "core/time/TimerHeap.h"
#include "features/welfare/LotteryDataManager.h"
#include "features/welfare/PrayData.h"
#include "features/welfare/WelfareManager.h"
#include "tables/RuleWorld.h"
#include "ui/tips/SystemInfoManager.h"

// A player in the welfare hall. `news()` has the requests: "bless_action_req 5270 1 1;".
struct WelfareWorld : RuleWorld {
  static constexpr uint32_t kNow = 1000000;
  WelfareWorld() { setClock(0); }
  static void setClock(uint32_t seconds) { Global::serverTimeStamp(uint64_t(kNow + seconds) * 1000); }
  // Each turn moves the clock by 250 ms first, so that the engine and then the timers see the new
  // time. A rest shorter than a quarter still takes a full turn.
  void run(double seconds) {
    for (double left = seconds; left > 0; left -= 0.25) {
      Global::serverTimeStamp(Global::serverTimeStamp() + 250);
      engine.step(0.25);
      TimerHeap::Tick();
    }
  }
  using RuleWorld::run;

  void bless(uint32_t kind, uint32_t freeTimes, uint32_t freeFrom, uint32_t times) {
    const auto message = make<PbDailyBless>();
    const auto state = message->bless_datas.emplace_back(make<PbBless>());
    state->bless_type = kind;
    state->free_times = freeTimes;
    state->free_time_cd = freeFrom;
    state->less_times = times;
    // The data comes first and the event after it, so listeners read the new state.
    data->PrayData->UpdatePrayData(message);
    EventDispatcher::TriggerEvent("WelfareEvent_PRAY_INFO_UPDATE");
  }

  void lotteryIs(uint32_t id, uint32_t runCount, int32_t freeTime, uint32_t lucky = 0) {
    const auto state = make<PbLotteryInfo>();
    state->lottery_id = id;
    state->run_count = runCount;
    state->free_time = freeTime;
    state->lucky_value = lucky;
    data->LotteryData->UpdateServerData(state);
  }

  WelfareManager& welfare = *WelfareManager::Instance();
  Replaced sends{typeOf<Entity>(), "RpcCall", [this](std::span<const Value> a) {
                   const auto call = a[2].to<std::vector<Value>>();
                   seen += fmt("{0} {1}", a[1], call[0]);
                   // A request without a table of arguments is written with its name and number
                   // alone.
                   if (const auto table = call.size() > 1 ? call[1].to<Ref<AnyMap>>() : nullptr)
                     for (const Value& key : table->keys()) seen += fmt(" {0}", table->at(key));
                   seen += ";";
                 }};
  Replaced tells{typeOf<SystemInfoManager>(), "Show",
                 [this](std::span<const Value> a) { seen += fmt("tip {0};", a[1]); }};
};
