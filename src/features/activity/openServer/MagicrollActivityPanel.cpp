/*
 * Draws one roll of goals, the steps of each goal, a popup about a boss and the final reward of
 * the roll. The panel picks an activity and gives it to the tabs, whose choice reaches the roll's
 * view and from there the rows. A step is either an item or a boss, and a boss is found through
 * the conditions of its event and a table of boss kinds. A tap on a boss does not call the popup
 * directly: it triggers an event that the roll's view listens to.
 */
#include "features/activity/openServer/MagicrollActivityPanel.h"

#include "core/ExtensionUtil.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "tables/boss/floorBossHelpers.h"
#include "tables/boss/instanceBossHelpers.h"
#include "tables/combat/monster_helper.h"
#include "tables/instance/event_cnds_helper.h"
#include "tables/instance/instance_helper.h"
#include "ui/panels/PanelName.h"

namespace ModuleActivity {

DESCRIBE(MagicrollActivityRewardItemItem, MagicrollActivityRewardItem, MagicrollActivityBossTips, MagicrollActivityView,
         MagicrollActivityPanel)

// ---- The bosses of a step. The kind of its event says in which table they stand; its first value is the boss.

namespace {

// Ties the condition kind of an event to the game function to open for it and to the lookups for
// its bosses. All three lookups take the boss id, not the monster id.
struct BossKind {
  int32_t event, function;
  int32_t (*monster)(int32_t bossId);
  int32_t (*level)(int32_t bossId);
  int32_t (*instance)(int32_t bossId);
};
// Helper must offer these three functions as static members that take and return int32_t, or the
// table does not compile.
template<class Helper> constexpr BossKind bossKind(int32_t event, int32_t function) {
  return {event, function, &Helper::GetMonsterId, &Helper::GetBossLevel, &Helper::GetBossInstance};
}
// The order counts: monsterOf takes the first row that the event has values for. A new kind of
// boss needs a row here to get a head, tips and a way to it.
constexpr BossKind kBossKinds[] = {
    bossKind<GameData::world_boss_helper>(34, FunctionIdEnum::WorldBoss),
    bossKind<GameData::personal_boss_helper>(35, FunctionIdEnum::PersonBoss),
    bossKind<GameData::home_boss_helper>(36, FunctionIdEnum::FamilyBoss),
    bossKind<GameData::ghostdom_boss_helper>(37, FunctionIdEnum::GhostBoss),
};

// Null means that the kind has no row, so callers must check before using the result.
const BossKind* bossKindOf(int32_t event) {
  const auto kind = std::ranges::find(kBossKinds, event, &BossKind::event);
  return kind == std::end(kBossKinds) ? nullptr : kind;
}

struct FirstCondition {
  // Kind 0 stands for an event without conditions; showBossTips relies on that.
  int32_t kind = 0, value = 0;
};
FirstCondition firstConditionOf(int32_t eventId) {
  const auto conditions = GameData::event_cnds_helper::GetEventCnds(eventId);
  // A missing and an empty set of conditions both give kind 0 and value 0.
  if (!conditions || conditions->size() == 0) return {};
  const auto& [kind, values] = *conditions->begin();
  // A first condition of kind 35 with values 12 and 3 gives {35, 12}. A kind without values gives
  // {35, 0}.
  return {kind, values->size() > 0 ? (*values)[0] : 0};
}

// An event may name bosses of several kinds: the head is that of the first in our order.
int32_t monsterOf(int32_t eventId) {
  // Walks our table rather than the conditions. An event with kinds 36 and 34 gets the monster of
  // kind 34, whichever of them its conditions list first, so the result can differ from
  // firstConditionOf.
  const auto conditions = GameData::event_cnds_helper::GetEventCnds(eventId);
  for (const BossKind& kind : kBossKinds)
    if (const auto values = conditions ? conditions->entries.get(kind.event) : nullptr; values && values->size() > 0)
      return kind.monster((*values)[0]);
  return 0;
}

}  // namespace

void MagicrollActivityRewardItemItem::Refresh() {
  const auto& boss = record().boss;
  // Both parts are switched each time, so a cell that showed a boss before can show an item now.
  _itemGrid.show(!boss);
  _bossObj.show(bool(boss));
  // A target of 3 is ticked from a count of 3 on. An item has no count and is not ticked.
  _checkObj.show(boss && boss->currentNum >= boss->targetNum);
  // Leaves here for a boss; the lines below are for items.
  if (boss) return _bossIcon->SetIcon(GameData::monster_helper::GetMonsterHeadIcon(monsterOf(boss->eventId)));
  _itemGrid->Context = PanelName::MagicrollActivity;
  _itemGrid->SetItemData(record().itemId, 0);
}

void MagicrollActivityRewardItemItem::showBossTips() {
  if (!record().boss) return;
  const FirstCondition boss = firstConditionOf(record().boss->eventId);
  if (boss.kind == 0) return;
  // Reaches MagicrollActivityView::OnShowBossTips, which opens the popup with this kind and boss
  // id.
  EventDispatcher::TriggerEvent(ActivityEvents::C_SHOW_BOSS_TIPS, boss.kind, boss.value);
}

void MagicrollActivityBossTips::Show(int32_t eventParamId, int32_t bossId) {
  SCRIPTED(Show, eventParamId, bossId);
  constexpr int32_t kLevel = 13102, kPlace = 13103;
  using GameData::monster_helper;
  // A kind without a row leaves monster, level and place at 0, and the names and icon are then
  // looked up with 0 instead of through a null pointer.
  const BossKind* kind = bossKindOf(eventParamId);
  const int32_t monster = kind ? kind->monster(bossId) : 0, level = kind ? kind->level(bossId) : 0;
  const int32_t place = kind ? GameData::instance_helper::GetName(kind->instance(bossId)) : 0;
  _bossNameText->text(monster_helper::GetMonsterName(monster));
  _bossIcon->SetIcon(monster_helper::GetMonsterHeadIcon(monster));
  _bossInfoText->text(ExtensionUtil::ToLanguage(kLevel) + ExtensionUtil::ToTopLevelString(level) + "\n" +
                      ExtensionUtil::ToLanguage(kPlace) + ExtensionUtil::ToLanguage(place));
}

// ---- A goal

void MagicrollActivityRewardItem::SetRewardList() {
  SCRIPTED(SetRewardList);
  constexpr int32_t kGap = 5, kMostItemTypes = 2;
  const auto goal = as<MagicrollActivityReward>();
  if (!goal) return;
  const auto reward = goal->Reward();
  _conditionText->text(goal->EventDescrition());
  _rewardNumText->text(reward ? ExtensionUtil::ToShort(reward->StackCount()) : "");
  _rewardIconContainer->SetIcon(reward ? reward->Icon() : IconContainer::kNoIcon);

  // Goal types 1 and 2 ask for items. Others, such as 0 or 3, are treated as hunts for bosses.
  const bool wantsItems = goal->GoalType() >= 1 && goal->GoalType() <= kMostItemTypes;
  // A reference to the label that stays visible; the other one is hidden and keeps its old text.
  const auto& goalText = wantsItems ? _equipCommandText : _followText;
  _equipCommandText.show(wantsItems);
  _followText.show(!wantsItems);
  goalText->text(goal->GoalText());

  std::vector<MagicrollStep> steps;
  // Null for a hunt, and possibly for an item goal too; the list is then refilled with no item
  // steps.
  const auto items = wantsItems ? goal->GoalList() : nullptr;
  if (items)
    for (const int32_t item : *items) steps.push_back({.itemId = item});
  const auto bosses = goal->MagicrollProcess();
  if (!wantsItems)
    for (const auto& boss : *bosses) steps.push_back({.boss = boss});
  _list->SetGap(0, kGap);
  _list->Refill<MagicrollActivityRewardItemItem>(steps, 1);
}

void MagicrollActivityRewardItem::UpdateState() {
  SCRIPTED(UpdateState);
  constexpr int32_t kProgress = 13075;
  const auto goal = as<MagicrollActivityReward>();
  if (!goal) return;
  _progressText->text(ExtensionUtil::ToLanguage(kProgress, goal->progress(), goal->totalProgress()));
  state_.show(goal->status());
  showGlow(state_.button().node());
}

// To the first boss who is still to beat, or to the first of all.
void MagicrollActivityRewardItem::followGoal() {
  using GameData::function_helper;
  const auto goal = as<MagicrollActivityReward>();
  const auto bosses = goal ? goal->MagicrollProcess() : nullptr;
  if (!bosses || bosses->size() == 0) return;
  // With counts of 3/3, 1/2 and 0/1 this finds the second boss. When all are beaten it gives
  // end(), which must not be dereferenced, hence the fallback to the first.
  auto next = std::ranges::find_if(*bosses, [](const auto& boss) { return boss->currentNum < boss->targetNum; });
  if (next == bosses->end()) next = bosses->begin();
  const FirstCondition boss = firstConditionOf((*next)->eventId);
  const BossKind* kind = bossKindOf(boss.kind);
  // The boss id travels as text in the arguments of the target function. An unknown kind stops
  // before the table row is used.
  if (kind && GameData::isOpen(kind->function, true)) GameData::navigate(kind->function, {toText(boss.value)});
}

// ---- A roll

void MagicrollActivityView::OnEnable() {
  listen(ActivityEvents::ACTIVITY_UPDATE, &MagicrollActivityView::OnActivityUpdate);
  listen(ActivityEvents::C_SHOW_BOSS_TIPS, &MagicrollActivityView::OnShowBossTips);
}

void MagicrollActivityView::Show(const Ref<Activity>& activity) {
  SCRIPTED(Show, activity);
  ActivityView::Show(activity);
  _data = cast<MagicrollActivity>(activity);
  // For an activity of another type _data is now null, so updates and the final draw do nothing,
  // while the rows stay as they were.
  if (!_data) return;
  rewards_.show<MagicrollActivityRewardItem>(_data->ActivityRewardList());
  RefreshFinalReward();
}

// Needs _data to be set; Show and OnActivityUpdate check it before they call this.
void MagicrollActivityView::RefreshFinalReward() {
  SCRIPTED(RefreshFinalReward);
  const auto icons = _data->GetFinalAwardIconList();
  // One icon is displayed even if the list has more. Without any, the sprite is removed so that no
  // earlier roll's icon stays.
  if (icons && icons->size() > 0)
    _finalRewardIcon->SetIcon((*icons)[0]);
  else
    _finalRewardIcon->RemoveSprite();
  _finalRewardDescText->text(_data->GetFinalDesc());
  _finalRewardProgressText->text(_data->GetFinalProgressDesc());
  state_.show(_data->TotalRewardStatus());
  if (_data->TotalRewardStatus() == public_config::ACTIVITY_STATUS_ACCOMPLISH)
    _drawParticle->Play(true, true);
  else
    _drawParticle->Stop();
}

void MagicrollActivityView::OnActivityUpdate(int32_t activityId) {
  SCRIPTED(OnActivityUpdate, activityId);
  // Redraws the final reward alone; the list of goals is not rebuilt here.
  if (_data && _data->ActivityId() == activityId) RefreshFinalReward();
}

void MagicrollActivityView::OnShowBossTips(int32_t eventParamId, int32_t bossId) {
  SCRIPTED(OnShowBossTips, eventParamId, bossId);
  // OnCreate hides the popup, so it has to be made visible again for each request.
  _bossTips->Visible(true);
  _bossTips->Show(eventParamId, bossId);
}

void MagicrollActivityView::drawFinalReward() {
  // In place of a single goal's id, 0 asks for the reward of the whole roll.
  constexpr int32_t kAllGoals = 0;
  if (_data) ActivityManager::Instance()->RequestDrawMagicrollReward(_data->ActivityId(), kAllGoals);
}

// ---- The panel

void MagicrollActivityPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void MagicrollActivityPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto isDue = [](Activity& roll) { return roll.IsNotice(); };
  // Without a matching activity the tabs are left untouched, yet the base class still gets the
  // data.
  if (const auto roll = activityOf(FunctionIdEnum::MagicrollActivity, isDue)) _tabView->Show(roll);
  BasePanel::SetData(data);
}

}  // namespace ModuleActivity
