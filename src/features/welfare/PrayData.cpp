/*
 * Holds the last known state of each kind of blessing and watches for the moment a free gold one
 * falls due. Each server answer refreshes the dictionary and restarts a repeating timer. Its ticks
 * work out whether gold is free and ask for a red dot check only when that has changed; the dot
 * then reads the remembered flag. OnLeaveWorld stops the timer.
 */
#include "features/welfare/PrayData.h"

#include "core/Global.h"
#include "core/time/TimerHeap.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/functions/kinds.h"
#include "kernel/Method.h"
#include "world/player/ofPlayer.h"

namespace Modules::Data {

DESCRIBE(PrayData)

Ref<GameData::bless_data> PrayData::config() { return GameData::bless_data::table.orNone(1); }

int32_t PrayData::freeTimesOf(int32_t prayType) {
  // Any kind but gold gets no row and so 0 free times, which keeps isFree false for it.
  const auto row = prayType == Blessing::kGold ? config() : nullptr;
  return row ? row->bless_daily_free_times()->TryGetValue(prayType) : 0;
}

void PrayData::UpdatePrayData(const Ref<PbDailyBless>& message) {
  SCRIPTED(UpdatePrayData, message);
  for (const auto& kind : message->bless_datas) PrayDataDict->entries.set(int32_t(kind->bless_type), kind);
  constexpr int32_t kCheckEvery = 5000;
  // Stops the timer of the previous answer; otherwise each answer would leave one more ticking.
  OnLeaveWorld();
  _timer = TimerHeap::AddTimer(0, kCheckEvery, bind(this, &PrayData::AutoCheckPrayNotice));
}

void PrayData::OnLeaveWorld() {
  SCRIPTED(OnLeaveWorld);
  TimerHeap::DelTimer(std::exchange(_timer, 0));
}

bool PrayData::CheckContainKey(int32_t prayType) const {
  SCRIPTED(CheckContainKey, prayType);
  return PrayDataDict->entries.tryGet(prayType);
}

Ref<PbBless> PrayData::GetPrayData(int32_t prayType) const {
  SCRIPTED(GetPrayData, prayType);
  return PrayDataDict->entries.get(prayType);
}

bool PrayData::isFree(int32_t prayType) const {
  const auto kind = GetPrayData(prayType);
  // The waiting time must be over and the daily allowance not used up: with 3 free times a day, a
  // free_times of 3 fails.
  return kind && Global::serverTimeStampSecond() >= kind->free_time_cd &&
         int64_t(kind->free_times) < freeTimesOf(prayType);
}

std::optional<int32_t> PrayData::priceOf(int32_t prayType) const {
  const auto row = config();
  const auto kind = GetPrayData(prayType);
  if (!row || !kind) return {};
  const auto prices = prayType == Blessing::kGold ? row->gold_bless_price() : row->exp_bless_price();
  // The price is looked up for the next blessing: less_times 2 searches for 3. A negative index
  // means there is no such price.
  const int32_t next = prices->IndexOf(int32_t(kind->less_times + 1));
  return next < 0 ? std::nullopt : std::optional(prices->values[size_t(next)]);
}

void PrayData::AutoCheckPrayNotice() {
  SCRIPTED(AutoCheckPrayNotice);
  const bool free = isFree(Blessing::kGold);
  if (std::exchange(_isShowTips, free) != free) GameData::Function::CheckNotice(FunctionIdEnum::Pray);
}

bool PrayData::CheckFreePrayNotice() const {
  SCRIPTED(CheckFreePrayNotice);
  return _isShowTips;
}

}  // namespace Modules::Data

// ---- red dots

DATA_NOTICE(Pray, PrayFunction, ofPlayer<PrayData>()->CheckFreePrayNotice())
