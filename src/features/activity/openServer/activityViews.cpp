/*
 * Fills a strip of tabs with the activities of one function and, apart from it, shows the banner
 * of a chosen one. Showing an activity in the strip looks up its siblings by function, sorts them,
 * fills the list, scrolls to the activity and then raises the selection event; a choice made in
 * the list raises the same event. Strip and banner do not call each other, so a listener has to
 * carry the selection across.
 */
#include "features/activity/openServer/activityViews.h"

#include "features/activity/ActivityDataManager.h"
#include "kernel/Method.h"
#include "ui/kit/eventRows.h"
#include "ui/kit/lists/scrollSideways.h"
#include "world/player/ofPlayer.h"

namespace ModuleActivity {

DESCRIBE(ActivityTabItem, ActivityTabView, ActivityView)
OPEN_EVENT(ActivityTabView, onSelectedActivityChanged);

void ActivityTabItem::OnCreate() {
  _iconSelected.show(IsSelected());
  RefreshNotice();
}

void ActivityTabItem::Refresh() {
  if (!record()) return;
  _iconSelected->SetIcon(record()->SelectedIcon());
  _iconBg->SetIcon(record()->Icon());
  RefreshNotice();
}

void ActivityTabItem::RefreshNotice() {
  SCRIPTED(RefreshNotice);
  _noticeImage.show(record() && record()->IsNotice());
}

void ActivityTabItem::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  if (record() && record()->CheckOpen(true)) Click();
}

// ---- The strip

std::vector<Ref<Activity>> ActivityTabView::GetActivityList(int32_t functionId) {
  SCRIPTED_STATIC(ActivityTabView, GetActivityList, functionId);
  std::vector<Ref<Activity>> sorted;
  if (const auto all = ofPlayer<ActivityDataManager>()->GetActivityDicByFunctionId(functionId))
    for (const auto& [id, activity] : *all) sorted.push_back(activity);
  // The sort is stable, so activities with the same SortId keep the order in which the dictionary
  // gave them.
  std::ranges::stable_sort(sorted, {}, &Activity::SortId);
  return sorted;
}

void ActivityTabView::Show(const Ref<Activity>& activity) {
  SCRIPTED(Show, activity);
  const auto siblings = activity ? GetActivityList(activity->BelongToFunction()) : std::vector<Ref<Activity>>();
  const auto place = std::ranges::find(siblings, activity);
  // -1 stands for no tab: a null activity has no siblings, and one that its function's list lacks
  // is not found. The second of three gives 1.
  const int32_t index = place == siblings.end() ? -1 : int32_t(place - siblings.begin());
  scrollSideways(*_scrollView);
  _list->SetRows(1);
  _list->Fill<ActivityTabItem>(siblings);
  _list->SelectedIndex(index);
  _scrollView->JumpToSelectedIndex(index);
  onSelectedActivityChanged.Invoke(activity);
}

void ActivityTabView::OnSelectedActivityChanged(KList* list, int32_t index) {
  SCRIPTED(OnSelectedActivityChanged, list, index);
  onSelectedActivityChanged.Invoke(cast<Activity>(_list->Item(index)->Data().object()));
}

// ---- The content

void ActivityView::Show(const Ref<Activity>& activity) {
  SCRIPTED(Show, activity);
  activityData = activity;
  if (activity) _slogIconContainer->SetIcon(activity->SlogIcon());
}

}  // namespace ModuleActivity
