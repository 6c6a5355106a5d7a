/*
 * Fills the activity with one reward per fitting row of the event table and words each reward by
 * its progress. made() creates the rewards, and OnUpdateServerData later hands them the server's
 * entries by event_activity_id. Progress and Description read those entries afresh on each call.
 */
#include "features/activity/kinds/EventActivity.h"

#include "core/ExtensionUtil.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "kernel/text.h"
#include "tables/instance/event_cnds_helper.h"
#include "tables/item/item_reward_helper.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {

DESCRIBE(EventActivityReward, EventActivity)

int32_t EventActivityReward::Progress() const {
  GETTER(Progress);
  // Only the first process entry counts. Before the server has sent one, the progress is 0.
  return _serverData && !_serverData->process.empty() ? int32_t(_serverData->process.front()->target_num) : 0;
}

// Each reward holds from its own level up to the next one.
ItemStacks EventActivityReward::RewardList() {
  GETTER(RewardList);
  const auto levels = _config->level(), rewards = _config->reward();
  for (size_t i = 0; i < levels->size(); i++)
    if ((*levels)[i] >= PlayerAvatar::Player()->level())
      return GameData::item_reward_helper::ofPlayer((*rewards)[i == 0 ? 0 : i - 1]);
  return make<List<Ref<BaseItemInfo>>>();
}

std::string EventActivityReward::Description() {
  GETTER(Description);
  // The event is written as "id:target". "12:5" gives target 5, so the text gets the progress and
  // 5. "12:1" has no count worth showing, so the first parameter of event 12 takes its place, if
  // there is one. An event without a colon makes at(1) throw.
  const auto parts = split(_config->event(), ":");
  const auto target = parse<int32_t>(parts.at(1));
  if (target >= 2) return ExtensionUtil::ToLanguage(_config->des(), Progress(), target);
  const auto names = GameData::event_cnds_helper::GetEventCndsParams(parse<int32_t>(parts[0]));
  return names->size() > 0 ? ExtensionUtil::ToLanguage(_config->des(), Progress(), (*names)[0])
                           : ExtensionUtil::ToLanguage(_config->des(), Progress());
}

void EventActivity::made() {
  Activity::made();
  addRewards<EventActivityReward>(GameData::event_activities::table);
}

void EventActivity::OnUpdateServerData(const Ref<Object>& data) {
  SCRIPTED(OnUpdateServerData, data);
  handOut(data, &PbEventActivityInfo::eventActivityData, &PbEventActivityData::event_activity_id);
}

}  // namespace Modules::Data
