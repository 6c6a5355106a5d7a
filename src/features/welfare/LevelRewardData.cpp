/*
 * Joins the table of level rewards with what the server reports about them: the player's status
 * and the number left. made fills the dictionary for the current kind of season, and the two
 * update methods then attach messages to entries by id and raise an event for each entry they
 * touch. The notice and the question whether all is finished are worked out from State each time,
 * so nothing has to be kept in step.
 */
#include "features/welfare/LevelRewardData.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/public_config.h"
#include "events/EventDispatcher.h"
#include "events/WelfareEvent.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/functions/kinds.h"
#include "kernel/Method.h"
#include "tables/activity/rewardHelpers.h"
#include "tables/instance/event_cnds_helper.h"
#include "tables/item/item_reward_helper.h"
#include "world/player/ofPlayer.h"

namespace Modules::Data {

DESCRIBE(LevelReward, LevelRewardData)

// ---- one level

LevelReward::LevelReward(int32_t rowId) : _levelRewardConfig(GameData::level_rewards_helper::GetConfig(rowId)) {}

void LevelReward::UpdateServerData(const Ref<PbWelfareLevelRewardInfo>& data) {
  SCRIPTED(UpdateServerData, data);
  // Replaces the whole message; State reads from it directly, so the new status counts at once.
  _levelRewardServer = data;
}
void LevelReward::UpdateLevelNumInfo(const Ref<PbWelfareLevelNumInfo>& data) {
  SCRIPTED(UpdateLevelNumInfo, data);
  _levelNumInfo = data;
}

int32_t LevelReward::Id() const {
  GETTER(Id);
  return _levelRewardConfig->id();
}

std::string LevelReward::Name() const {
  GETTER(Name);
  constexpr int32_t kReachLevel = 13004, kReachLevelInSeason = 27111;
  // The level isn't a column of the reward: it comes from the condition of the row's event. In a
  // season it is shown as a bare number, otherwise in the form that ToTopLevelString gives.
  const int32_t level = GameData::event_cnds_helper::GetLevel(_levelRewardConfig->event());
  return GameOfTheSeasonManager::IsInSeason()
             ? ExtensionUtil::ToLanguage(kReachLevelInSeason, level)
             : ExtensionUtil::ToLanguage(kReachLevel, ExtensionUtil::ToTopLevelString(level));
}

ItemStacks LevelReward::Rewards() const {
  GETTER(Rewards);
  return GameData::item_reward_helper::ofPlayer(_levelRewardConfig->rewards());
}

uint32_t LevelReward::State() const {
  GETTER(State);
  // Until the server has sent something, the reward counts as still in progress, so it neither
  // raises the notice nor passes as drawn.
  return _levelRewardServer ? _levelRewardServer->status : uint32_t(public_config::ACTIVITY_STATUS_PROCESS);
}
bool LevelReward::HaveUpLimit() const {
  GETTER(HaveUpLimit);
  // A total of 0 in the table means that there is no limit.
  return _levelRewardConfig->total_num() != 0;
}
uint32_t LevelReward::LeftNum() const {
  GETTER(LeftNum);
  // 0 can also mean that no number has arrived yet or that there is no limit, so ask HaveUpLimit
  // before taking it for sold out.
  return _levelNumInfo ? _levelNumInfo->num : 0;
}

// ---- all of them

void LevelRewardData::made() {
  const int32_t season = GameOfTheSeasonManager::IsInSeason() ? 1 : 0;
  GameData::level_rewards::table.each([&](const Ref<GameData::level_rewards>& row) {
    // Rows of the other kind never enter the dictionary, which is why messages with their ids find
    // nothing below and are skipped.
    if (row->season() == season) LevelRewardDic->entries.add(row->id(), make<LevelReward>(row->id()));
  });
}

Ref<List<Ref<LevelReward>>> LevelRewardData::GetLevelRewardDicValueList() const {
  SCRIPTED(GetLevelRewardDicValueList);
  // A new list on each call, so the caller may sort or shorten it; the rewards in it are the
  // shared ones.
  const auto list = make<List<Ref<LevelReward>>>();
  for (const auto& [id, reward] : *LevelRewardDic) list->items.push_back(reward);
  return list;
}

void LevelRewardData::UpdateWelfareLevelRewardList(const Ref<PbWelfareLevelRewardList>& list) {
  SCRIPTED(UpdateWelfareLevelRewardList, list);
  // Runs over a copy, so a handler of the event below may change the message's list without
  // upsetting the loop.
  for (const auto& entry : std::vector(list->levelRewardInfo)) {
    const auto reward = LevelRewardDic->entries.get(int32_t(entry->id));
    if (!reward) continue;
    reward->UpdateServerData(entry);
    EventDispatcher::TriggerEvent(WelfareEvent::LEVEL_REWARD_UPDATE, reward->Id());
  }
  // Once, after the loop, since the notice depends on all the statuses together.
  GameData::Function::CheckNotice(FunctionIdEnum::LevelReward);
}

// Changes only the numbers left. State doesn't depend on them, so no check of the notice is needed
// here.
void LevelRewardData::Update(const Ref<PbWelfareLevelNumInfoList>& list) {
  SCRIPTED(Update, list);
  for (const auto& entry : std::vector(list->levelNumInfo)) {
    const auto reward = LevelRewardDic->entries.get(int32_t(entry->id));
    if (!reward) continue;
    reward->UpdateLevelNumInfo(entry);
    EventDispatcher::TriggerEvent(WelfareEvent::LEVEL_REWARD_UPDATE, reward->Id());
  }
}

// One reward waiting to be drawn is enough. The notice at the end of the file asks this of the
// current player's data.
bool LevelRewardData::CheckNotice() {
  SCRIPTED(CheckNotice);
  for (const auto& [id, reward] : *LevelRewardDic)
    if (reward->State() == public_config::ACTIVITY_STATUS_ACCOMPLISH) return true;
  return false;
}

bool LevelRewardData::IsFinishAll() const {
  SCRIPTED(IsFinishAll);
  // A single reward not yet drawn makes this false; an empty dictionary gives true.
  for (const auto& [id, reward] : *LevelRewardDic)
    if (reward->State() != public_config::ACTIVITY_STATUS_REWARD) return false;
  return true;
}

}  // namespace Modules::Data

// ---- red dots

DATA_NOTICE(LevelReward, LevelRewardFunction, ofPlayer<LevelRewardData>()->CheckNotice())
