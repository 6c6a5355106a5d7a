/*
 * Draws the achievement panel and passes its clicks on. A choice among the classes fires
 * ACHIEVEMENT_SELECT_CHANGED, and the panel, which listens to it, shows one of three views: the
 * overview, the second classes of a first class, or the achievements of a second class. What is
 * shown is read from the player's AchievementData, whose events tell the views when to read again.
 * A click on a reward only sends a request through AchievementManager, and the screen changes when
 * the answer has updated the data.
 */
#include "features/achievements/AchievementPanel.h"

#include "core/ExtensionUtil.h"
#include "events/AchievementEvents.h"
#include "features/achievements/AchievementManager.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "tables/item/item_reward_helper.h"
#include "tables/rules.h"
#include "tables/social/achievementHelpers.h"
#include "ui/kit/lists/scrollSideways.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleAchievement {

using GameData::achievement_helper;

DESCRIBE(AchievementFirstClassListItem, AchievementSecondClassListItem, AchievementFirstClassView,
         AchievementSecondClassListView, AchievementContentListItem, AchievementContentListView, AchievementPreview,
         AchievementPanel, AchievementFinishTip)

// What ACHIEVEMENT_SELECT_CHANGED asks for.
constexpr int32_t kOverview = 0, kFirstClass = 1, kSecondClass = 2;

// The overview goes out with class id 0, and that id, not the kind, is what makes the panel show
// it.
static void announce(int32_t kind, int32_t classId) {
  EventDispatcher::TriggerEvent(AchievementEvents::ACHIEVEMENT_SELECT_CHANGED, kind, classId);
}

// ---- The first classes

void AchievementFirstClassListItem::Show() {
  SCRIPTED(Show);
  listen(AchievementEvents::ACHIEVEMENT_REFRESH_TIP, &AchievementFirstClassListItem::RefreshTip);
}

void AchievementFirstClassListItem::Refresh() {
  SCRIPTED(Refresh);
  const auto row = achievement_helper::GetFirstClassConfig(record());
  name_->text(row ? ExtensionUtil::ToLanguage(row->name()) : "");
  RefreshTip();
}

// The set holds the first classes with a waiting reward, so the dot goes out when the last one in
// the class is drawn.
void AchievementFirstClassListItem::RefreshTip() {
  SCRIPTED(RefreshTip);
  dot_.show(ofPlayer<AchievementData>()->completeFirstClassSet->has(record()));
}

void AchievementFirstClassView::OnCreate() {
  scrollSideways(*scroll_);
  list_->canClickSameItem = true;  // the way back from one of its second classes
}

void AchievementFirstClassView::OnEnable() {
  listen(AchievementEvents::ACHIEVEMENT_REFRESH_PREVIEW_TIP, &AchievementFirstClassView::UpdatePreviewTip);
  RefreshList();
  // The event tells only of later changes, so the dot is set here for what already waits.
  UpdatePreviewTip();
  overviewMark_.show(true);
}

void AchievementFirstClassView::RefreshList() {
  SCRIPTED(RefreshList);
  list_->Fill<AchievementFirstClassListItem>(achievement_helper::GetFirstClassIdList());
  // Compared after Fill, as the entries make the width: a list 900 wide behind a mask of 700 can
  // be scrolled, one of 500 cannot.
  scroll_->ScrollRect()->horizontal = list_.node().makeRect().width() > scroll_->Mask()->node().makeRect().width();
  scroll_->JumpToSelectedIndex(0);
}

void AchievementFirstClassView::UpdatePreviewTip() {
  SCRIPTED(UpdatePreviewTip);
  overviewDot_.show(ofPlayer<AchievementData>()->completePreviewAchievementList->size() > 0);
}

void AchievementFirstClassView::OnClickPreiviewBtn() {
  SCRIPTED(OnClickPreiviewBtn);
  overviewMark_.show(true);
  // Clears the choice in the list, so that no first class stays marked beside the overview.
  list_->SelectedIndex(-1);
  announce(kOverview, 0);
}

void AchievementFirstClassView::choose(int32_t index) {
  overviewMark_.show(false);
  announce(kFirstClass, list_->Items<AchievementFirstClassListItem>().at(index)->record());
}

// ---- The second classes

void AchievementSecondClassListItem::Show() {
  SCRIPTED(Show);
  listen(AchievementEvents::ACHIEVEMENT_REFRESH_TIP, &AchievementSecondClassListItem::RefreshTip);
}

void AchievementSecondClassListItem::Refresh() {
  SCRIPTED(Refresh);
  const auto row = achievement_helper::GetSecondClassConfig(record());
  name_->text(row ? ExtensionUtil::ToLanguage(row->name()) : "");
  // Counts drawn rewards, not reached goals: with five achievements, two drawn and one waiting, it
  // reads 2/5.
  drawn_->text(fmt("{0}/{1}", ofPlayer<AchievementData>()->GetCompleteAchievementListByClassId(record())->size(),
                   achievement_helper::GetEventListByClassId(record())->size()));
  RefreshTip();
}

void AchievementSecondClassListItem::RefreshTip() {
  SCRIPTED(RefreshTip);
  dot_.show(ofPlayer<AchievementData>()->completeAchievementClassSet->has(record()));
}

void AchievementSecondClassListView::OnCreate() { backdrop_.show(false); }

void AchievementSecondClassListView::RefreshList(int32_t firstClassId) {
  SCRIPTED(RefreshList, firstClassId);
  Visible(true);
  list_->Fill<AchievementSecondClassListItem>(achievement_helper::GetSecondClassList(firstClassId));
}

void AchievementSecondClassListView::choose(int32_t index) {
  const int32_t chosen = list_->Items<AchievementSecondClassListItem>().at(index)->record();
  EventDispatcher::TriggerEvent(AchievementEvents::ACHIEVE_SHOW_ACHIEVEMENT, chosen);
  // This one makes the panel switch to the achievements; the event before it carries only the
  // class.
  announce(kSecondClass, chosen);
}

// ---- An achievement

void AchievementContentListItem::Show() {
  SCRIPTED(Show);
  listen(AchievementEvents::ACHIEVEMENT_PREVIEW_ITEM_UPDATE, &AchievementContentListItem::PreviewItemUpdate);
}

void AchievementContentListItem::Refresh() {
  SCRIPTED(Refresh);
  // An entry holds either a milestone's row or an achievement's id, depending on which branch of
  // RefreshList filled it.
  if (const auto row = preview())
    showPreview(*row);
  else
    showAchievement(Data().to<int32_t>());
}

void AchievementContentListItem::showAchievement(int32_t id) {
  constexpr int32_t kProgress = 25162;
  const auto row = achievement_helper::GetDataConfig(id);
  const auto record = ofPlayer<AchievementData>()->GetSingleAchievementData(id);
  // Without a row or a record the entry keeps what it showed before.
  if (!row || !record) return;
  // The goal comes from the event text, since the record's targetNum holds the points. A second
  // part of 50 gives count 50 and shows progress; a second part of 1, or none, shows it only when
  // event_arg_pos is 1.
  const auto event = split(row->event(), ":");
  const int64_t count = event.size() > 1 ? parseOrZero<int64_t>(event[1]) : 0;
  const bool hasProgress = row->event_arg_pos() == 1 || count > 1;
  name_->text(ExtensionUtil::ToLanguage(row->name()));
  condition_->text(achievement_helper::GetEventDescStr(id) +
                   (hasProgress ? ExtensionUtil::ToLanguage(kProgress, ExtensionUtil::ToShort(record->currentNum),
                                                            ExtensionUtil::ToShort(count))
                                : ""));
  points_->text(toText(row->achievement_value()));
  state_.show(record->state);
  FillReward(row->rewards());
}

void AchievementContentListItem::showPreview(const GameData::achievement_preview& row) {
  constexpr int32_t kCondition = 25106;
  const auto record = ofPlayer<AchievementData>()->GetPreviewData(row.id());
  name_->text(ExtensionUtil::ToLanguage(row.name()));
  // The goal is passed twice, around the current number: 40 points of 100 go in as 100, 40, 100.
  condition_->text(ExtensionUtil::ToLanguage(kCondition, row.achievement_value(), record ? record->currentNum : 0,
                                             row.achievement_value()));
  state_.show(record ? record->state : AchievementState::Processing);
  FillReward(row.rewards());
}

void AchievementContentListItem::FillReward(int32_t rewardId) {
  SCRIPTED(FillReward, rewardId);
  const auto counts = make<ById<int32_t>>();
  const auto unbound = make<ById<bool>>();
  // The reward depends on the player's vocation. Only the ids put into unbound come out unbound;
  // the rest are marked as bound below.
  GameData::item_reward_helper::GetItemRewards(rewardId, PlayerAvatar::Player()->vocation, counts, unbound);
  const auto stacks = make<List<Ref<BaseItemInfo>>>();
  for (const auto& [id, count] : *counts) {
    const auto item = make<PbItem>();
    item->item_id = uint32_t(id);
    item->item_cnt = uint64_t(count);
    item->is_bind = !unbound->entries.has(id);
    stacks->items.push_back(ItemInfoCreator::CreateItemInfoByPbItem(item));
  }
  rewards_.show(stacks, PanelName::AchievementPanel);
}

void AchievementContentListItem::PreviewItemUpdate(const Ref<Set<int32_t>>& updateSet) {
  SCRIPTED(PreviewItemUpdate, updateSet);
  // Achievements have no preview row and pass this by; their list is refilled by
  // AchievementUpdateResp. A milestone redraws in place, without being sorted again.
  if (const auto row = preview(); row && updateSet->has(row->id())) Refresh();
}

void AchievementContentListItem::OnClickReward() {
  SCRIPTED(OnClickReward);
  if (const auto row = preview())
    AchievementManager::Instance()->RequestPreviewReward(row->id());
  else
    AchievementManager::Instance()->RequestAchievementGetReward(Data().to<int32_t>());
}

// What waits for him stands at the top.
void AchievementContentListView::OnEnable() {
  listen(AchievementEvents::ACHIEVEMENT_UPDATE, &AchievementContentListView::AchievementUpdateResp);
  scroll().ResetContentPosition();
}

KScrollView& AchievementContentListView::scroll() {
  // The scroll view may sit on this node itself or on the named child, so both layouts work with
  // the same class.
  const Handle own = node().get<KScrollView>();
  return own ? *own : *Handle(GetChildComponent<KScrollView>("ScrollView_lianshengliebiao"));
}
KList& AchievementContentListView::list() {
  return *Handle(scroll().GetChildComponent<KPageableList>("mask/content"));
}

// Where a reward waits comes first, and what is done last.
static std::pair<int32_t, int32_t> orderOf(int32_t state, int32_t id) {
  // Pairs compare by place, then by id: 5 rewarded, 8 in progress and 9 completed come out as 9,
  // 8, 5.
  const int32_t place = state == AchievementState::Processing ? 2 : state == AchievementState::Rewarded ? 3 : 1;
  return {place, id};
}

void AchievementContentListView::RefreshList(int32_t secondClassId) {
  SCRIPTED(RefreshList, secondClassId);
  const auto data = ofPlayer<AchievementData>();
  // Remembered so that AchievementUpdateResp can tell whether an update concerns the list on
  // screen.
  _curSecondClassId = secondClassId;
  list().SetColumns(1);
  list().SetGap(3, 0);
  if (secondClassId == 0) {
    // Class 0 stands for the milestones. This is a copy, so sorting leaves the helper's own list
    // in its order.
    auto rows = achievement_helper::GetPreviewAchievementList()->items;
    std::ranges::sort(rows, {}, [&](const auto& row) {
      return orderOf(data->GetSinglePreiviewAchievementState(row->id()), row->id());
    });
    return list().Fill<AchievementContentListItem>(rows);
  }
  auto ids = achievement_helper::GetEventListByClassId(secondClassId)->items;
  std::ranges::sort(ids, {}, [&](int32_t id) { return orderOf(data->GetSingleAchievementState(id), id); });
  list().Fill<AchievementContentListItem>(ids);
}

void AchievementContentListView::AchievementUpdateResp(const Ref<List<int32_t>>& updateSecondIdSet) {
  SCRIPTED(AchievementUpdateResp, updateSecondIdSet);
  if (GameData::holds(updateSecondIdSet->items, _curSecondClassId)) RefreshList(_curSecondClassId);
}

// ---- The overview

void AchievementPreview::OnEnable() {
  listen(AchievementEvents::ACHIEVEMENT_PREVIEW_UPDATE, &AchievementPreview::RefreshContent);
  RefreshContent();
}

void AchievementPreview::Progress::show(int32_t earned, int32_t offered) const {
  // With nothing offered the bar stays empty instead of dividing by zero; 30 of 120 gives 0.25.
  bar->Value(offered == 0 ? 0 : float(earned) / float(offered));
  numbers->text(fmt("{0}/{1}", earned, offered));
}

void AchievementPreview::RefreshContent() {
  SCRIPTED(RefreshContent);
  const auto data = ofPlayer<AchievementData>();
  const auto classes = achievement_helper::GetFirstClassIdList();
  for (size_t i = 0; i < std::size(slots_); i++) {
    // The number of slots is fixed. Places past the end of the class list get id 0 and are hidden
    // like a class without second classes, so nothing of an earlier drawing remains.
    const int32_t id = i < classes->size() ? (*classes)[i] : 0;
    const bool isUsed = id != 0 && achievement_helper::GetSecondClassList(id)->size() > 0;
    slots_[i].progress.bar.show(isUsed);
    slots_[i].name->text(isUsed ? ExtensionUtil::ToLanguage(achievement_helper::GetFirstClassConfig(id)->name()) : "");
    if (isUsed)
      slots_[i].progress.show(data->GetCurAchievementValueByFirstClassId(id),
                              data->GetTotalAchievementValueByFirstClassId(id));
  }
  totalProgress_.show(data->GetTotalCurAchievementVal(), data->TotalAchievementVal());
  milestones_->RefreshList(0);
}

// ---- The panel

void AchievementPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(AchievementEvents::ACHIEVEMENT_SELECT_CHANGED, &AchievementPanel::ShowViewByCalssId);
  // Opens on the overview whatever was shown last; the mark set by
  // AchievementFirstClassView::OnEnable agrees with this.
  ShowPreview();
  BasePanel::OnShow(data);
}

void AchievementPanel::ShowPreview() {
  SCRIPTED(ShowPreview);
  secondClasses_->Visible(false);
  achievements_->Visible(false);
  overview_->Visible(true);
}

void AchievementPanel::ShowViewByCalssId(int32_t index, int32_t class_id) {
  SCRIPTED(ShowViewByCalssId, index, class_id);
  if (class_id == 0) {
    ShowPreview();
    // The overview listens to this and draws its points and milestones again.
    return EventDispatcher::TriggerEvent(AchievementEvents::ACHIEVEMENT_PREVIEW_UPDATE);
  }
  overview_->Visible(false);
  // Only one of the three views is to be visible at a time; ShowPreview keeps the same rule for
  // the overview.
  secondClasses_->Visible(index == kFirstClass);
  achievements_->Visible(index == kSecondClass);
  if (index == kFirstClass)
    secondClasses_->RefreshList(class_id);
  else
    achievements_->RefreshList(class_id);
}

}  // namespace ModuleAchievement
