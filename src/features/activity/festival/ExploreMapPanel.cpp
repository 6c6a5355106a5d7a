/*
 * Fills the festival page on which maps are explored for an item. Refresh chooses the current
 * group, UpdateView builds the tabs, and RefreshMapList builds the maps and the final reward of
 * that group. Rows get a small record each and look up the activity for the rest. Taps become
 * requests to ActivityManager, while history, bag changes and successes arrive as events. A tap on
 * a map passes up to two questions, one about exploring and one about buying what is missing,
 * before its request is sent.
 */
#include "features/activity/festival/ExploreMapPanel.h"

#include "common/nodes/ExtendTools.h"
#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "events/ActivityEvents.h"
#include "events/BagEvents.h"
#include "features/activity/ActivityDataManager.h"
#include "features/character/playerNames.h"
#include "items/BagData.h"
#include "items/itemCreators.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "login/servers/ServerListManager.h"
#include "net/paid.h"
#include "storage/SystemConfig.h"
#include "tables/activity/festivalHelpers.h"
#include "tables/item/item_helper.h"
#include "tables/item/item_reward_helper.h"
#include "tables/shop/mall_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/kit/lists/scrollSideways.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoUtil.h"
#include "ui/widgets/restingButtons.h"
#include "world/player/ofPlayer.h"

namespace ModuleActivity {

DESCRIBE(ExploreMapGroupItem, ExploreMapItem, ExploreMapRewardItem, RewardListView, ExploreMapPanel)

using GameData::explore_map_group_helper;
using GameData::item_helper;
using itemRules::heldByPlayer;

constexpr int32_t kOfTotal = 13360;  // "3/5"

// Null for an activity of another kind, so the callers test the result before they use it.
static Ref<ExploreMapActivity> explorationOf(int32_t activityId) {
  return cast<ExploreMapActivity>(ofPlayer<ActivityDataManager>()->GetActivity(activityId));
}

// What one exploration costs.
struct ExplorationCost {
  int32_t item = 0, count = 0;
};
static ExplorationCost costOf(const GameData::explore_map& map) {
  // A map without a cost gives item 0 and count 0, which explore() treats as nothing missing. Of
  // several costs the first one counts.
  if (map.cost()->Count() == 0) return {};
  const auto [item, count] = *map.cost()->begin();
  return {item, count};
}

// The rewards of maps and groups grow with the level of the world, or of all servers.
template<class Row> static int32_t rewardOf(const Row& row, int32_t activityId) {
  const auto activity = explorationOf(activityId);
  // With bounds 50 and 80 and rewards 7 and 8, level 60 gives 8. Level 90 exceeds both bounds, so
  // the first reward, 7, is taken. A row without rewards gives 0, and a missing activity counts as
  // level 0.
  const auto reward = Modules::Data::choiceBelow(*row.world_level(), *row.reward(),
                                                 activity ? activity->levelFor(row.auto_fix_type()) : 0);
  return reward.value_or(row.reward()->size() > 0 ? (*row.reward())[0] : 0);
}

// ---- The page

void ExploreMapPanel::OnCreate() {
  // Stays hidden until a row asks for it by event; SetData then makes it visible.
  preview_.show(false);
  scrollSideways(*groupScroll_);
  finalFrame_->Play(true);
}

void ExploreMapPanel::OnEnable() {
  constexpr int32_t kHistoryMs = 1000;
  FestivalActivityBasePanel::OnEnable();
  listen(ActivityEvents::EXPLORE_MAP_RECORD_UPDATE, &ExploreMapPanel::OnHistory);
  listen(ActivityEvents::SHOW_EXPLORE_MAP_REWARD, &ExploreMapPanel::showPreview);
  listen(BagEvents::Update, &ExploreMapPanel::OnBagUpdate);
  // The history is asked for again and again while the page is enabled, at the pace of kHistoryMs.
  // OnHistory takes the answers.
  startTimer(0, kHistoryMs, &ExploreMapPanel::askForHistory);
}

void ExploreMapPanel::askForHistory() {
  // The timer may fire before the page has an activity. While server_ reports silence, no further
  // requests are added.
  if (!activity() || server_.isSilent()) return;
  ActivityManager::Instance()->RequestGetExploreHistory(activity()->ActivityId());
}

void ExploreMapPanel::Refresh() {
  // The preview's id doubles as the memory of which activity was shown last, so it is compared
  // before it is overwritten. Without this, the finds of another activity would stay until the
  // next answer.
  if (preview_->ActivityId != activity()->ActivityId()) historyText_->text("");
  preview_->ActivityId = activity()->ActivityId();
  shopNotice_.show(activity()->IsExchangeNotice);
  _curGroupId = activity()->GroupMaxLevel();
  // GroupMaxLevel gives 0 when it has no group to offer; the page then starts at the first group
  // of the list.
  if (_curGroupId == 0 && activity()->ActivityIdList()->size() > 0) _curGroupId = (*activity()->ActivityIdList())[0];
  UpdateView();
  // The tabs must be filled before one can be selected. The index is the group's place in
  // ActivityIdList, the order in which UpdateView makes them.
  groups_->SelectedIndex(ExtensionUtil::IndexOf(activity()->ActivityIdList(), _curGroupId));
  look();
}

// The dots of what he sees now go out: here, on the festival's tab and on its button.
void ExploreMapPanel::look() {
  // Both flags are cleared before TriggerCheckNotice, so that the check works with the new state.
  // The event goes out just when a flag was up: after a look at new group 3 the flags are 0 and
  // false, and a second look at it sends nothing.
  const bool isNewGroup = activity()->NewGroupIDNotice == _curGroupId;
  if (isNewGroup) activity()->NewGroupIDNotice = 0;
  const bool isFirstLook = std::exchange(activity()->IsTodayFirstNotice, false);
  activity()->TriggerCheckNotice();
  if (isNewGroup || isFirstLook)
    EventDispatcher::TriggerEvent(ActivityEvents::ACTIVITY_UPDATE, activity()->ActivityId());
}

void ExploreMapPanel::OnBagUpdate(int32_t bagType) {
  SCRIPTED(OnBagUpdate, bagType);
  // Costs are paid in items, so other bags don't matter. The event can also come while there is no
  // activity.
  if (activity() && bagType == BagType::ItemBag) UpdateView();
}

// The selected tab stays selected. The rows are kept, else an effect that plays on one would end.
void ExploreMapPanel::UpdateView() {
  SCRIPTED(UpdateView);
  std::vector<Ref<MapGroupInfo>> tabs;
  for (const int32_t id : *activity()->ActivityIdList()) {
    const auto tab = make<MapGroupInfo>();
    tab->activityID = activity()->ActivityId();
    tab->mapGroup = explore_map_group_helper::GetCfgData(id);
    tab->state = activity()->_groupFinalRewardInfo->entries.get(id);
    tabs.push_back(tab);
  }
  groups_->Refill<ExploreMapGroupItem>(tabs);
  // Uses the group already chosen, so a redraw after a bag change doesn't throw the player back to
  // another group.
  RefreshMapList(_curGroupId);
  if (tabs.empty()) return;
  // The balance at the top is that of the first map in the first group, which therefore needs at
  // least one map. Each row shows the cost of its own map.
  const auto first = GameData::explore_map_helper::GetCfgData((*tabs[0]->mapGroup->second_map())[0]);
  costIcon_->SetIcon(item_helper::GetIcon(costOf(*first).item));
  owned_->text(toText(heldByPlayer(costOf(*first).item)));
}

void ExploreMapPanel::RefreshMapList(int32_t groupId) {
  SCRIPTED(RefreshMapList, groupId);
  const auto group = explore_map_group_helper::GetCfgData(groupId);
  std::vector<Ref<MapInfo>> maps;
  for (const int32_t id : *group->second_map()) {
    const auto map = make<MapInfo>();
    map->activityId = activity()->ActivityId();
    map->groupId = groupId;
    map->map = GameData::explore_map_helper::GetCfgData(id);
    // Maps open by group: it is enough that the group has an entry, even one that lists no
    // explored map yet. All maps of a group thus get the same state.
    map->state = activity()->_groupMapInfo->entries.has(groupId);
    maps.push_back(map);
  }
  maps_->Refill<ExploreMapItem>(maps);
  const auto rewards = GameData::item_reward_helper::ofPlayer(rewardOf(*group, activity()->ActivityId()));
  finalReward_->Context = PanelName::ExploreMapPanel;
  // The grid shows one item, the first of the reward, and gets null when the reward is empty.
  finalReward_->SetItemDataWithBaseItemInfo(rewards->size() > 0 ? (*rewards)[0] : nullptr);
  UpdateFinalRewardState();
}

void ExploreMapPanel::UpdateFinalRewardState() {
  SCRIPTED(UpdateFinalRewardState);
  constexpr int32_t kDraw = 33504, kDrawn = 13300, kExplored = 13361;
  const int32_t state = activity()->_groupFinalRewardInfo->entries.get(_curGroupId);
  // The button and the progress text take turns. A due reward shows the button with its dot, a
  // drawn one shows it disabled, and in the other states the progress appears, such as 3 of 5
  // maps.
  const bool isDue = state == MapGroupState::CanGetReward, isDrawn = state == MapGroupState::HadGetReward;
  draw_.show(isDue || isDrawn);
  drawNotice_.show(isDue);
  drawText_->text(ExtensionUtil::ToLanguage(isDrawn ? kDrawn : kDraw));
  setUsable(*draw_, !isDrawn);
  progress_.show(!isDue && !isDrawn);
  const auto explored = activity()->_groupMapInfo->entries.get(_curGroupId);
  const size_t total = explore_map_group_helper::GetCfgData(_curGroupId)->second_map()->size();
  // A group without an entry has no list of explored maps and counts as 0.
  progress_->text(ExtensionUtil::ToLanguage(kExplored) +
                  ExtensionUtil::ToLanguage(kOfTotal, explored ? explored->size() : 0, total));
}

void ExploreMapPanel::OnClickGroupBtn(KList* list, KListItemBase* item) {
  SCRIPTED(OnClickGroupBtn, list, item);
  // The tabs were made in the order of ActivityIdList, so the item's index leads back to the id.
  // This order must stay the same in UpdateView.
  _curGroupId = (*activity()->ActivityIdList())[item->Index];
  RefreshMapList(_curGroupId);
  look();
}

void ExploreMapPanel::OnGetFinalReward() {
  SCRIPTED(OnGetFinalReward);
  if (activity()) ActivityManager::Instance()->RequestGetFinalReward(activity()->ActivityId(), _curGroupId);
}

void ExploreMapPanel::OnGotoExchangeShop() {
  SCRIPTED(OnGotoExchangeShop);
  if (activity()) ExtensionUtil::Show(PanelName::ExploreExchangePanel, activity());
}

// The row that was tapped sends its map by event; the preview already has the activity's id from
// Refresh.
void ExploreMapPanel::showPreview(const Ref<GameData::explore_map>& map) { preview_->SetData(map); }

// The newest find comes first. The reader keeps his place.
void ExploreMapPanel::OnHistory(const Ref<PbExploreMapHistoryResp>& history) {
  SCRIPTED(OnHistory, history);
  constexpr int32_t kHere = 33812, kElsewhere = 33921;
  std::vector<std::string> lines;
  for (const auto& find : history->his_info) {
    const int32_t server = find->extra<int32_t>("server_id");
    std::vector<Value> values{plainName(find->name), find->item_id, find->item_num};
    // Server 0 marks a find made here, whose text takes three values: name, item and count. For
    // server 7, say, its name follows as the fourth, and the other text is used.
    if (server != 0) values.push_back(ServerListManager::GetServerName(server));
    lines.push_back(SystemInfoUtil::GenerateContentBySystemInfoId(server == 0 ? kHere : kElsewhere, values).str());
  }
  std::ranges::reverse(lines);
  KScrollRect& window = *history_->ScrollRect();
  // Read before the text changes and set back after the new height is known; in another order the
  // window would jump on each answer.
  const float place = window.position().y;
  historyText_->wrap(true);
  historyText_->text(join(lines, "\n"));
  ExtendTools::RecalculateStateHeight(&*historyText_);
  window.verticalPosition(place);
}

// ---- The tab of a group

void ExploreMapGroupItem::OnCreate() {
  button_->enabled(false);  // the tap is the tab's
  selectedMark_.show(IsSelected());
}

void ExploreMapGroupItem::Refresh() {
  const auto group = record();
  const auto activity = group ? explorationOf(group->activityID) : nullptr;
  if (!activity) return;
  name_->text(ExtensionUtil::ToLanguage(group->mapGroup->name()));
  lock_.show(group->state == MapGroupState::LOCK);
  // An open group gets the dot while NewGroupIDNotice is set; look() clears that once the new
  // group has been seen. A reward that waits shows it regardless.
  const bool isNew = group->state == MapGroupState::MapOpen && activity->NewGroupIDNotice != 0;
  notice_.show(isNew || group->state == MapGroupState::CanGetReward);
}

void ExploreMapGroupItem::ShowSelected(bool selected) { selectedMark_.show(selected); }

// ---- A map

void ExploreMapItem::OnCreate() { successEffect_->Stop(); }

void ExploreMapItem::OnEnable() { listen(ActivityEvents::Explore_Map_Success, &ExploreMapItem::OnExploreSuccess); }

void ExploreMapItem::Refresh() {
  const auto info = record();
  const auto activity = info ? explorationOf(info->activityId) : nullptr;
  if (!activity) return;
  const ExplorationCost cost = costOf(*info->map);
  name_->text(ExtensionUtil::ToLanguage(info->map->name()));
  costIcon_->SetIcon(item_helper::GetIcon(cost.item));
  costCount_->text(ExtensionUtil::ToLanguage(kOfTotal, heldByPlayer(cost.item), cost.count));
  locked_.show(!info->state);
  const auto explored = activity->_groupMapInfo->entries.get(info->groupId);
  // The list holds unsigned ids, hence the conversion. No entry for the group means that none of
  // its maps is explored.
  const bool isExplored = explored && std::ranges::find(*explored, uint32_t(info->map->id())) != explored->end();
  picture_->SetIcon(info->map->icon(), isExplored ? 0 : 1);
  // Rows are kept and refreshed again, so getOrAdd reuses the component where a plain add would
  // pile them up. RefreshParticle is handed over as its condition.
  node().getOrAdd<MaskEffectItem>()->Init(&node(), bind(this, &ExploreMapItem::RefreshParticle), true);
  mirror();
}

void ExploreMapItem::mirror() {
  constexpr int32_t kUpperLeft = 0, kUpperRight = 2;
  constexpr float kRewardsAt = 0.73f, kCostAt = 0.4f;
  // Indexes start at 0 and the list has two columns, so odd ones are on the right: index 3 is the
  // right map of the second line.
  const bool isRight = Index % 2 == 1;
  name_->align(isRight ? kUpperRight : kUpperLeft);
  if (!isRight) return;
  const bool isArabic = SystemConfig::isArabicLayout();
  const float width = picture_.node().makeRect().width() * (isArabic ? -1 : 1);
  // Sets a place computed from the picture's width instead of shifting the old one, so repeated
  // refreshes don't move the part further. With a width of 200 the rewards go to 146 and the cost
  // to 80, or to -146 and -80 in the Arabic layout. The height stays.
  auto move = [&](eng::Node& part, float share) { part.makeRect().at({share * width, part.makeRect().at().y}); };
  move(rewards_.node(), kRewardsAt);
  move(*cost_, kCostAt);
}

bool ExploreMapItem::RefreshParticle() const {
  SCRIPTED(RefreshParticle);
  if (!record() || !record()->state) return false;
  const ExplorationCost cost = costOf(*record()->map);
  // Holding exactly the cost is enough. A locked map is ruled out above, even if the player could
  // pay.
  return heldByPlayer(cost.item) >= cost.count;
}

void ExploreMapItem::OnExploreSuccess(int32_t mapId) {
  SCRIPTED(OnExploreSuccess, mapId);
  // Each enabled row hears of each success, so it picks out its own map.
  if (!record() || record()->map->id() != mapId) return;
  successEffect_->Visible(true);
  successEffect_->Play(false, true);
}

void ExploreMapItem::showRewards() {
  if (record()) EventDispatcher::TriggerEvent(ActivityEvents::SHOW_EXPLORE_MAP_REWARD, record()->map);
}

// A question with a tick that silences it for today. The tick counts once the player agrees.
static void askForExploration(const std::string& question, const Callback<void()>& silence,
                              const Callback<void()>& onSure) {
  constexpr int32_t kTitle = 33013, kNotAgain = 25665;
  // Shared by both callbacks, which run after this function has returned; a local variable would
  // be gone by then.
  const auto isTicked = std::make_shared<bool>(false);
  ask({.title = kTitle,
       .text = question,
       .onSure =
           [=] {
             // The silence is set before the player's consent is acted on. Closing the question
             // without agreeing leaves the tick without effect.
             if (*isTicked) silence();
             onSure();
           },
       .tick = kNotAgain,
       .onTick = [=](bool isOn) { *isTicked = isOn; }});
}

// What the player lacks is bought with the exploration.
static void explore(const Ref<ExploreMapActivity>& activity, const Ref<MapInfo>& info) {
  constexpr int32_t kBuyText = 3009;
  const ExplorationCost cost = costOf(*info->map);
  // With a cost of 5 and 3 held, 2 are missing; at a price of 10 the question names 20. Zero or
  // less means that the player has enough.
  const int64_t missing = cost.count - heldByPlayer(cost.item);
  // Holds the record itself, because the answer to the question may come after the row has been
  // given another map.
  const auto send = [info] {
    ActivityManager::Instance()->RequestExploreMap(info->activityId, info->groupId, info->map->id());
  };
  // Sends at once when nothing is missing, or when the player has silenced the question about
  // buying.
  if (missing <= 0 || !activity->IsShowDiammondCheckBox()) return send();
  const auto prices = GameData::mall_helper::GetItemPriceByItemId(cost.item);
  // Without a price there is nothing to ask, and no request is sent.
  if (!prices || prices->size() == 0) return;
  const auto& [currency, price] = *prices->begin();
  askForExploration(
      ExtensionUtil::ToLanguage(kBuyText, item_helper::GetItemName(cost.item), price * missing,
                                item_helper::GetItemName(currency)),
      [activity] { activity->IsShowDiammondCheckBox(false); }, send);
}

void ExploreMapItem::OnClickMapIcon() {
  SCRIPTED(OnClickMapIcon);
  constexpr int32_t kExploreText = 13363;
  const auto info = record();
  const auto activity = info ? explorationOf(info->activityId) : nullptr;
  // A tap does nothing on a locked map, or while an earlier exploration is still being paid; this
  // keeps a double tap from paying twice.
  if (!activity || !info->state || isStillPaying(ACTION_ACTIVITY_EXPLORE_MAP_REQ)) return;
  // Each question has its own flag. Silencing this one still leaves the one about buying, which
  // explore() asks when items are missing.
  if (!activity->IsShowExploreCheckBox()) return explore(activity, info);
  const ExplorationCost cost = costOf(*info->map);
  askForExploration(
      ExtensionUtil::ToLanguage(kExploreText, cost.count, item_helper::GetItemName(cost.item)),
      [activity] { activity->IsShowExploreCheckBox(false); }, [=] { explore(activity, info); });
}

// ---- What a map may bring

void RewardListView::SetData(const Ref<GameData::explore_map>& map) {
  SCRIPTED(SetData, map);
  constexpr int32_t kColumns = 5, kGapBelow = -4, kGapBeside = 5;
  Visible(true);
  list_->SetColumns(kColumns);
  list_->SetGap(kGapBelow, kGapBeside);
  // ActivityId must be set before this call, since the level of that activity selects the reward.
  // The fx list counts places from 1.
  const auto rewards = Modules::Data::activityItems(rewardOf(*map, ActivityId), *map->fx());
  for (const auto& reward : *rewards)  // how many it will be is open
    reward->itemInfo = ItemInfoCreator::CreateItemInfo(reward->itemInfo->Id(), 1);
  list_->Fill<ExploreMapRewardItem>(rewards);
}

}  // namespace ModuleActivity
