/*
 * Joins the table's goals with the progress that the server reports. made() creates a reward for
 * each configured step, and OnUpdateServerData() keeps the whole message for the overall status
 * and hands its entries on to the steps. Texts, targets and prizes come from the table and are
 * built when first asked for, while the counts are read from the server's entry at each call.
 */
#include "features/activity/kinds/lotteries/MagicrollActivity.h"

#include "core/ExtensionUtil.h"
#include "core/texts/TessikStringUtils.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "tables/activity/rewardHelpers.h"
#include "tables/item/item_reward_helper.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {

DESCRIBE(MagicrollProcess, MagicrollActivityReward, MagicrollActivity)

int32_t MagicrollActivityReward::MagicrollId() const {
  GETTER(MagicrollId);
  return _config->id();
}
int32_t MagicrollActivityReward::progress() const {
  GETTER(progress);
  // Counts the events that the server lists for this step, not the amounts reached in them.
  return _serverData ? int32_t(_serverData->process.size()) : 0;
}
int32_t MagicrollActivityReward::totalProgress() const {
  GETTER(totalProgress);
  // Each part between commas is one event, so a text with two commas gives 3.
  return int32_t(split(_config->event(), ",").size());
}

Ref<List<Ref<Modules::Data::MagicrollProcess>>> MagicrollActivityReward::MagicrollProcess() {
  GETTER(MagicrollProcess);
  // The entries are built once from the table and kept; later calls only bring their counts up to
  // date.
  if (_magicrollProcess.empty()) {
    const auto events = Common::Utils::TessikStringUtils::Convert2IntIntDict(_config->event());
    for (const auto& [event, target] : *events) {
      if (_magicrollProcess.has(event)) continue;
      const auto process = _magicrollProcess.set(event, make<Modules::Data::MagicrollProcess>());
      process->eventId = event;
      process->targetNum = target;
    }
  }
  // An event that the server does not name keeps its former count, and one that the table does not
  // know is skipped.
  if (_serverData)
    for (const auto& reached : _serverData->process)
      if (const auto process = _magicrollProcess.get(int32_t(reached->target_id)))
        process->currentNum = int32_t(reached->target_num);
  // The list is new at each call, but its entries are shared, so a later call also changes those
  // handed out before.
  const auto list = make<List<Ref<Modules::Data::MagicrollProcess>>>();
  for (const auto& [event, process] : _magicrollProcess) list->items.push_back(process);
  return list;
}

std::string MagicrollActivityReward::EventDescrition() {
  GETTER(EventDescrition);
  if (_eventDescrition.empty()) _eventDescrition = describeEvents(_config->des(), _config->event());
  return _eventDescrition;
}

Ref<BaseItemInfo> MagicrollActivityReward::Reward() {
  GETTER(Reward);
  if (_reward) return _reward;
  const auto items = GameData::item_reward_helper::ofPlayer(_config->rewards());
  // Only the first item counts. If there is none, the next call looks again.
  return _reward = items->size() > 0 ? (*items)[0] : nullptr;
}

std::string MagicrollActivityReward::GoalText() const {
  GETTER(GoalText);
  return _config->goal_txt() == 0 ? "" : ExtensionUtil::ToLanguage(_config->goal_txt());
}
int32_t MagicrollActivityReward::GoalType() const {
  GETTER(GoalType);
  return _config->goal_type();
}
Ref<List<int32_t>> MagicrollActivityReward::GoalList() const {
  GETTER(GoalList);
  return _config->goal_id()->TryGetValue(PlayerAvatar::Player()->vocation);
}

void MagicrollActivity::made() {
  Activity::made();
  addRewards<MagicrollActivityReward>(GameData::magicroll_activities::table,
                                      &GameData::magicroll_activities_helper::GetConfig);
}

void MagicrollActivity::OnUpdateServerData(const Ref<Object>& data) {
  SCRIPTED(OnUpdateServerData, data);
  _data = cast<PbMagicrollInfo>(data);
  handOut(data, &PbMagicrollInfo::magicrollData, &PbMagicrollData::magicroll_id);
}

int32_t MagicrollActivity::TotalRewardStatus() {
  GETTER(TotalRewardStatus);
  // Before a message has come, the roll counts as in progress.
  return _data ? int32_t(_data->status) : public_config::ACTIVITY_STATUS_PROCESS;
}

}  // namespace Modules::Data
