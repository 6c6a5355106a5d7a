/*
 * Lists the titles by group, unfolds one group at a time and keeps the selection. Showing the
 * panel requests the player's titles, and the InitTitleData event that follows makes TitleListView
 * fill the groups and choose what to open. DoLayout gives the single TitleContentListView the
 * titles of the unfolded group. A selection leaves it as TITLE_SELECT_UPDATE, which is how the
 * detail view learns of it without a direct call.
 */
#include "features/character/titles/TitlePanel.h"

#include "core/ExtensionUtil.h"
#include "events/TitleEvents.h"
#include "features/character/titles/TitleData.h"
#include "features/character/titles/TitleManager.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "tables/rules.h"
#include "tables/social/titleHelpers.h"
#include "ui/kit/lists/unfolded.h"
#include "world/player/ofPlayer.h"

namespace ModuleRoleInfo {

using GameData::title_helper;

DESCRIBE(TitleContentListItem, TitleContentListView, TitleListItem, TitleListView, TitlePanel)

// ---- One title

void TitleContentListItem::OnCreate() { m_toggle = name_.get(); }

void TitleContentListItem::OnEnable() {
  listen(TitleEvents::TITLE_EQUIP_CHANGED, &TitleContentListItem::RefreshWearState);
  listen(TitleEvents::UpdateTitleData, &TitleContentListItem::refreshMark);
}

void TitleContentListItem::keepRecord(const Value& data) {
  ListToggleItem::keepRecord(data);
  title_ = cast<GameData::title>(data.object());
}

void TitleContentListItem::Refresh() {
  SCRIPTED(Refresh);
  name_->SetLabel(title_ ? ExtensionUtil::ToLanguage(title_->name()) : "");
  name_->SetGreenPoint(false);
  RefreshWearState(wornTitle());
}

// UpdateTitleData carries the title that changed, which may be one just gained and not worn. The
// worn one is therefore read from the player.
void TitleContentListItem::refreshMark() { RefreshWearState(wornTitle()); }

void TitleContentListItem::RefreshWearState(int32_t title_id) {
  SCRIPTED(RefreshWearState, title_id);
  worn_.show(title_ && title_->id() == title_id);
}

// ---- The titles of a group

void TitleContentListView::OnCreate() {
  titles_->SetDirection(KList::LeftToRight, 1, KList::kUnlimited);
  titles_->SetDefaultToggleOff();
}

void TitleContentListView::RefreshList(int32_t groupId) {
  SCRIPTED(RefreshList, groupId);
  titleList.clear();
  // A copy, so the sort below doesn't reorder the list that title_helper returned. Without a list
  // for the group, titleList stays empty.
  if (const auto group = title_helper::GetTitleListByGroupId(groupId)) titleList = group->items;
  sortStable(titleList, [this](const auto& a, const auto& b) { return SortFunc(a, b) < 0; });
  titles_->SelectIndex(-1);
  titles_->SetDataList<TitleContentListItem>(titleList);
  // Has to follow SetDataList, as the height is that of the filled list.
  node().makeRect().setHeight(titles_.node().makeRect().height());
}

int32_t TitleContentListView::SortFunc(const Ref<GameData::title>& a, const Ref<GameData::title>& b) const {
  SCRIPTED(SortFunc, a, b);
  return GameData::orderOf({a->sort(), a->id()}, {b->sort(), b->id()});
}

// Takes the first row's height for all rows: index 3 with rows of 60 gives 180. No selection
// counts as index 0 and gives 0.
float TitleContentListView::selectedHeight() const {
  const auto items = titles_->ItemList();
  return items.empty() ? 0 : float(std::max(titles_->SelectIndex(), 0)) * items[0]->node().makeRect().height();
}

int32_t TitleContentListView::selectedId() const {
  const int32_t index = titles_->SelectIndex();
  return index < 0 || size_t(index) >= titleList.size() ? 0 : titleList[size_t(index)]->id();
}

void TitleContentListView::SetDefaultSelect(int32_t title_id) {
  SCRIPTED(SetDefaultSelect, title_id);
  const auto found = std::ranges::find(titleList, title_id, [](const auto& title) { return title->id(); });
  // An id that isn't in this group gives the index titleList.size(), and the check below then
  // leaves the selection as it is. The same check covers -1 with an empty list.
  const int32_t index = title_id == -1 ? 0 : int32_t(found - titleList.begin());
  if (size_t(index) >= titleList.size()) return;
  titles_->SelectIndex(index);
  onSelected(index);
}

// Looking at a new one takes its mark away.
void TitleContentListView::onSelected(int32_t index) {
  if (index < 0) return;
  const int32_t id = titleList.at(size_t(index))->id(), state = ofPlayer<TitleData>()->GetTitleState(id);
  EventDispatcher::TriggerEvent(TitleEvents::TITLE_SELECT_UPDATE, id);
  // Only these two states still wait for a look. DelNewTitle runs at once, while UpdateTitleState
  // follows when the server has answered the request.
  if (state != TitleStateType::New && state != TitleStateType::OverdueUncheck) return;
  TitleManager::Instance()->RequestCheckTitle(uint32_t(id));
  ofPlayer<TitleData>()->DelNewTitle(id);
}

// ---- A group

void TitleListItem::Refresh() {
  name_->text(ExtensionUtil::ToLanguage(record()));  // the group's number is that of its name
  dot_.show(false);
}

void TitleListItem::ShowSelected(bool selected) {
  unfolded_.show(selected);
  folded_.show(!selected);
}

void TitleListView::OnCreate() {
  groups_->onItemClicked.AddListener(bind(this, &TitleListView::OnSelectedTitleChanged));
}

void TitleListView::OnEnable() {
  listen(TitleEvents::InitTitleData, &TitleListView::RefreshList);
  // Hidden titles tell RefreshList that nothing is unfolded, so the first refresh after enabling
  // goes through SetFirstClick.
  titles_.show(false);
}

// A group that is unfolded stays so, with the title that he looks at.
void TitleListView::RefreshList() {
  SCRIPTED(RefreshList);
  // Both must be read before the refill: DoLayout calls RefreshList of titles_, which resets its
  // selection to -1.
  const int32_t unfolded = titles_->Visible() ? groups_->SelectedIndex() : -1, title = titles_->selectedId();
  auto groups = title_helper::GetGroupIdSet()->items;
  sortStable(groups);
  groups_->Fill<TitleListItem>(groups);
  if (unfolded >= 0) {
    DoLayout(unfolded);
    return titles_->SetDefaultSelect(title);
  }
  scroll_->ResetContentPosition();
  SetFirstClick(groups);
}

// Unfolds the group of the title that is looked at first.
void TitleListView::SetFirstClick(const std::vector<int32_t>& groupIdList) {
  SCRIPTED(SetFirstClick, groupIdList);
  const int32_t wanted = ofPlayer<TitleData>()->GetDefaultSelectId();
  const auto title = wanted == -1 ? nullptr : title_helper::GetConfig(wanted);
  // With -1, or an id without a row, the first group is taken. If the title's group isn't in the
  // list, or the list is empty, everything is folded.
  const auto group = title ? std::ranges::find(groupIdList, title->group()) : groupIdList.begin();
  if (group == groupIdList.end()) return DoLayout(-1);
  const auto index = int32_t(group - groupIdList.begin());
  DoLayout(index);
  titles_->SetDefaultSelect(wanted);
  eng::Rectangle& content = groups_.node().makeRect();
  const float above = title ? -groups_->Item(index)->node().makeRect().at().y : 0;
  // With the group's head at y -120 and the third title selected in rows of 50, content goes to
  // 120 + 100 = 220.
  content.at({content.at().x, above + titles_->selectedHeight()});
}

void TitleListView::OnSelectedTitleChanged(KList* list, KListItemBase* item) {
  SCRIPTED(OnSelectedTitleChanged, list, item);
  // A tap on the unfolded group folds it again.
  DoLayout(item->IsSelected() ? -1 : item->Index);
}

void TitleListView::DoLayout(int32_t index) {
  SCRIPTED(DoLayout, index);
  groups_->SelectedIndex(index);
  titles_.show(index >= 0);
  if (index >= 0) titles_->RefreshList(groups_->Item(index)->Data().to<int32_t>());
  layOutUnfolded(*groups_, index, titles_.node());
}

// ---- The panel

void TitlePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  TitleManager::Instance()->RequestTitleBag();
  BasePanel::OnShow(data);
}

void TitlePanel::EnableCanvas() {
  SCRIPTED(EnableCanvas);
  // Despite the event's name, true makes the detail view load the figure; DisableCanvas sends
  // false, which hides and clears it.
  EventDispatcher::TriggerEvent(TitleEvents::TITLE_CLEAR_UI_MODEL, true);
  BasePanel::EnableCanvas();
}

void TitlePanel::DisableCanvas() {
  SCRIPTED(DisableCanvas);
  EventDispatcher::TriggerEvent(TitleEvents::TITLE_CLEAR_UI_MODEL, false);
  BasePanel::DisableCanvas();
}

}  // namespace ModuleRoleInfo
