/*
 * Lets scripts define the rewards of an activity and gives the game one way to read them. A script
 * class is registered for an activity type first; a reward made later finds it by that type,
 * creates its script object in made() and then passes status, items, order and text through from
 * it. Where the script gives no answer, each getter has a fallback. The functions at the end build
 * item lists, choices and texts that different rewards need.
 */
#include "features/activity/ActivityReward.h"

#include "core/ExtensionUtil.h"
#include "engine/Engine.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "kernel/text.h"
#include "script/callOn.h"
#include "tables/activity/activityHelpers.h"
#include "tables/instance/event_cnds_helper.h"
#include "tables/item/item_reward_helper.h"
#include "tables/rules.h"

namespace Modules::Data {

DESCRIBE(ActivityBaseItemInfo, ActivityReward)
OPEN_NEW(ActivityReward, int32_t, int32_t, bool);

namespace {
struct RewardScripts {
  OrderedMap<int32_t, std::string> byActivityType;
};
}  // namespace

// The first name for a type wins: after (5, "A") a call with (5, "B") changes nothing. Rewards
// made before their type is registered stay without a script.
void ActivityReward::RegisterByLua(int32_t activity_type, const std::string& activityRewardName) {
  SCRIPTED_STATIC(ActivityReward, RegisterByLua, activity_type, activityRewardName);
  auto& classes = eng::single<RewardScripts>().byActivityType;
  if (!classes.has(activity_type)) classes.add(activity_type, activityRewardName);
}

// When scripts aren't wanted, the activity is unknown or its type has no script, the ids are left
// unset. made() takes an ActivityId of 0 as the sign to create no script.
ActivityReward::ActivityReward(int32_t activityId, int32_t cfgId, bool runLua) : _runLua(runLua) {
  const auto row = runLua ? GameData::activities_function_helper::GetActivityConfig(activityId) : nullptr;
  if (!row || !eng::single<RewardScripts>().byActivityType.has(row->activities_type())) return;
  ActivityId = activityId;
  cfgID = cfgId;
}

void ActivityReward::made() {
  if (!_runLua || ActivityId == 0) return;
  const auto row = GameData::activities_function_helper::GetActivityConfig(ActivityId);
  luaScritp = newScriptObject(eng::single<RewardScripts>().byActivityType[row->activities_type()]);
  // Handing over a Ref to this is work for made(), not for the constructor. The script must get
  // its reward before S_Construct runs, which may already use it.
  scriptRuns(luaScritp, "S_Assignment", Ref<ActivityReward>(this));
  scriptRuns(luaScritp, "S_Construct");
}

int32_t ActivityReward::status() {
  GETTER(status);
  return scriptAnswer<int32_t>(luaScritp, "S_StatusProp").value_or(public_config::ACTIVITY_STATUS_PROCESS);
}

void ActivityReward::UpdateServerData(const Ref<Object>& data) {
  SCRIPTED(UpdateServerData, data);
  scriptRuns(luaScritp, "S_UpdateServerData", data);
}

// An answer of 0 is still an answer and means no notice; only when the script gives none does the
// status decide.
bool ActivityReward::IsNotice() {
  SCRIPTED(IsNotice);
  if (const auto answer = scriptAnswer<int32_t>(luaScritp, "S_IsNotice")) return *answer > 0;
  return status() == public_config::ACTIVITY_STATUS_ACCOMPLISH;
}

ItemStacks ActivityReward::RewardList() {
  GETTER(RewardList);
  // The script's list replaces the stored one and isn't merged with it.
  if (const auto answer = scriptAnswer<Value>(luaScritp, "S_RewardListProp"))
    return cast<List<Ref<BaseItemInfo>>>(answer->object());
  return _rewardList;
}

int32_t ActivityReward::SortIndex() {
  GETTER(SortIndex);
  return scriptAnswer<int32_t>(luaScritp, "S_SortIndexProp").value_or(0);
}

std::string ActivityReward::Description() {
  GETTER(Description);
  return scriptAnswer<std::string>(luaScritp, "S_DescriptionProp").value_or("");
}

// The script was given a Ref to this reward, so the two may hold each other until this side lets
// go.
void ActivityReward::DestoryLuaFunc() {
  SCRIPTED(DestoryLuaFunc);
  luaScritp = nullptr;
}

// ---- what many rewards share

ActivityItems activityItems(int32_t rewardId, const List<int32_t>& shining) {
  const auto items = make<List<Ref<ActivityBaseItemInfo>>>();
  const auto stacks = GameData::item_reward_helper::ofPlayer(rewardId);
  for (const auto& stack : *stacks) {
    const auto item = items->items.emplace_back(make<ActivityBaseItemInfo>());
    item->itemInfo = stack;
    // The size is read after the item was added, so places count from 1: shining {1, 3} lights the
    // first and third stack.
    item->fx = GameData::holds(shining.items, int32_t(items->size())) ? 1 : 0;
  }
  return items;
}

// The bounds must rise, since the first one that isn't below the value wins. With bounds {10, 20}
// and choices {1, 2}, 10 gives 1, 11 gives 2 and 21 gives nothing. Surplus entries in the longer
// list are ignored.
std::optional<int32_t> choiceBelow(const List<int32_t>& bounds, const List<int32_t>& choices, int64_t value) {
  for (size_t i = 0; i < std::min(bounds.size(), choices.size()); i++)
    if (bounds[i] >= value) return choices[i];
  return {};
}

// Events are separated by commas and only the part before the colon, the id, is used: "12:5,40:1"
// looks up 12 and 40. Their parameters fill the text in that order, so reordering the events
// changes the sentence.
std::string describeEvents(int32_t textId, std::string_view events) {
  const auto texts = make<List<std::string>>();
  for (const std::string& event : split(events, ","))
    GameData::append(*texts, *GameData::event_cnds_helper::GetEventCndsParams(parse<int32_t>(split(event, ":")[0])));
  return ExtensionUtil::LuaToLanguage(textId, texts);
}

}  // namespace Modules::Data
