/*
 * Keeps the player's treasure hunts and passes on what the server says to the right one. made()
 * has to fill LotteryDic from the table first, since the updates only look entries up and a
 * message about an unknown id changes nothing. A state update ends with LOTTERY_UPDATE, sent after
 * the lottery has changed; a new lucky value raises no event here.
 */
#include "features/welfare/LotteryDataManager.h"

#include "events/EventDispatcher.h"
#include "events/LotteryEvents.h"
#include "kernel/Method.h"

namespace Modules::Data {

DESCRIBE(LotteryDataManager)

void LotteryDataManager::made() {
  GameData::lottery_type::table.each([&](const Ref<GameData::lottery_type>& row) {
    const auto lottery = make<Lottery>(*row);
    LotteryDic->entries.set(lottery->lotteryId, lottery);
  });
}

Ref<Lottery> LotteryDataManager::GetLotteryData(int32_t lotteryId) const {
  SCRIPTED(GetLotteryData, lotteryId);
  return LotteryDic->entries.get(lotteryId);
}

Ref<Lottery> LotteryDataManager::GetLotteryDataByFunctionId(int32_t functionId) const {
  SCRIPTED(GetLotteryDataByFunctionId, functionId);
  // The dictionary is keyed by lotteryId, so a search by function walks it and takes the first
  // match.
  for (const auto& [id, lottery] : *LotteryDic)
    if (lottery->functionId == functionId) return lottery;
  return nullptr;
}

void LotteryDataManager::UpdateServerDataByLotteryList(const Ref<PbLotteryList>& list) {
  SCRIPTED(UpdateServerDataByLotteryList, list);
  for (const auto& info : list->lotterys) UpdateServerData(info);
}

void LotteryDataManager::UpdateServerData(const Ref<PbLotteryInfo>& info) {
  SCRIPTED(UpdateServerData, info);
  const auto lottery = GetLotteryData(int32_t(info->lottery_id));
  if (!lottery) return;
  lottery->UpdateServerData(info);
  EventDispatcher::TriggerEvent(LotteryEvents::LOTTERY_UPDATE, lottery->lotteryId);
}

void LotteryDataManager::UpdateLuckyValue(const Ref<PbLuckyNotify>& notify) {
  SCRIPTED(UpdateLuckyValue, notify);
  if (const auto lottery = GetLotteryData(int32_t(notify->lottery_id))) lottery->UpdateLuckyValue(notify);
}

}  // namespace Modules::Data
