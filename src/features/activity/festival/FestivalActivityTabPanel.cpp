/*
 * Runs the strip of tabs and opens the page that belongs to the selected one. RefreshTabList works
 * out the function from the data, gathers its open activities that have a page, sorts them,
 * selects one and calls openPage; a change of the selected tab leads to openPage as well.
 * kFestivalPages ties strip and pages together: it maps types of activities to panels and is also
 * the list of panels to close. A tab redraws by itself when an update names its activity.
 */
#include "features/activity/festival/FestivalActivityTabPanel.h"

#include "core/ExtensionUtil.h"
#include "events/ActivityEvents.h"
#include "features/activity/ActivityDataManager.h"
#include "features/functions/Function.h"
#include "kernel/Method.h"
#include "ui/kit/lists/scrollSideways.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace ModuleActivity {

DESCRIBE(FestivalActivityTabItem, FestivalActivityTabPanel, TimeLimitFestivalActivityTabPanel,
         OpenServerActivityTabPanel)

// The pages by the type of their activities. Closing goes in this order.
constexpr std::pair<int32_t, int32_t> kFestivalPages[] = {
    {public_config::ACTIVITY_TYPE_DAILY_CHARGE, PanelName::ChargeEverydayFestivalActivity},
    {public_config::ACTIVITY_TYPE_DAILY_ACC_CHARGE, PanelName::ChargeAccumulateDayFestivalActivity},
    {public_config::ACTIVITY_TYPE_BUILD_GUILD, PanelName::CreateAllianceFestivalActivity},
    {public_config::ACTIVITY_TYPE_HEGEMONY, PanelName::GuildHegemonyFestivalActivity},
    {public_config::ACTIVITY_TYPE_MARRIED, PanelName::MarryFestivalActivity},
    {public_config::ACTIVITY_TYPE_COLLECTION, PanelName::CollectionFestivalActivity},
    {public_config::ACTIVITY_TYPE_EXTRA_DROP, PanelName::DropItemFestivalActivity},
    {public_config::ACTIVITY_TYPE_INST_DOUBLE, PanelName::InstanceRewardDoublingFestivalActivity},
    {public_config::ACTIVITY_TYPE_LIMIT_LOGIN, PanelName::SignInFestivalActivity},
    {public_config::ACTIVITY_TYPE_EXCHANGE, PanelName::ExchangeFestivalActivity},
    {public_config::ACTIVITY_TYPE_OPEN_CHARGE, PanelName::AccumulateChargeFestivalActivity},
    {public_config::ACTIVITY_TYPE_DAY_LOGIN, PanelName::SignInFestivalActivity},
    {public_config::ACTIVITY_TYPE_ONLINE_LOTTERY, PanelName::LotteryOnline},
    {public_config::ACTIVITY_TYPE_SKIP, PanelName::FunctionFollow},
    {public_config::ACTIVITY_TYPE_FESTIVAL_TREASURE, PanelName::FestivalTreasure},
    {public_config::ACTIVITY_TYPE_HOT_REWARD, PanelName::HotActivity},
    {public_config::ACTIVITY_TYPE_EVENT_ACTIVITY, PanelName::EventActivity},
    {public_config::ACTIVITY_TYPE_EXPLORE_MAP, PanelName::ExploreMapPanel},
};

int32_t FestivalActivityTabPanel::pageOf(int32_t activityType) {
  // Types may share a page, as the two login types share SignInFestivalActivity. A type that is
  // not in the table gives 0, and RefreshTabList leaves its activities out.
  const auto page = std::ranges::find(kFestivalPages, activityType, &std::pair<int32_t, int32_t>::first);
  return page == std::end(kFestivalPages) ? 0 : page->second;
}

// ---- A tab

void FestivalActivityTabItem::OnEnable() {
  listen(ActivityEvents::ACTIVITY_UPDATE, &FestivalActivityTabItem::OnActivityUpdate);
}

void FestivalActivityTabItem::Refresh() {
  const auto activity = record();
  if (!activity) return;
  _nameText->text(activity->Name());
  _noticeImg.show(activity->IsNotice());
}

void FestivalActivityTabItem::OnActivityUpdate(int32_t activityId) {
  SCRIPTED(OnActivityUpdate, activityId);
  // The message goes to all listening tabs, so a tab compares the id and marks just itself for
  // redrawing.
  if (record() && record()->ActivityId() == activityId) SetDataDirty();
}

// ---- The host

void FestivalActivityTabPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  RefreshTabList(data);
  BasePanel::OnShow(data);
}

void FestivalActivityTabPanel::RefreshTabList(const Value& data) {
  SCRIPTED(RefreshTabList, data);
  BasePanel::SetData(data);
  const auto& activities = ofPlayer<ActivityDataManager>();
  // The data is an activity or the row of a function, and a row may name its activity through
  // activities_id. With neither of them the function is 0 and CheckNotice is not called.
  Ref<Activity> chosen = cast<Activity>(data.object());
  const auto entry = cast<GameData::function>(data.object());
  if (entry && entry->activities_id() != 0) chosen = activities->GetActivity(entry->activities_id());
  const int32_t function = chosen ? chosen->BelongToFunction() : entry ? entry->id() : 0;
  if (function != 0) GameData::Function::CheckNotice(function);

  std::vector<Ref<Activity>> tabs;
  if (const auto all = activities->GetActivityDicByFunctionId(function))
    for (const auto& [id, activity] : *all)
      if (activity->IsOpen(false) && pageOf(activity->ActivityType()) != 0) tabs.push_back(activity);
  // Stable, so activities with an equal SortId keep the order in which the dictionary gave them.
  std::ranges::stable_sort(tabs, {}, &Activity::SortId);

  scrollSideways(*_scrollView);
  _list->SetRows(1);
  _list->Fill<FestivalActivityTabItem>(tabs);
  // A chosen activity takes precedence. Otherwise the first tab with a reward is selected, then
  // the first with a notice, then the first of all: for A, B with a notice and C with a reward the
  // index is 2; without the reward it is 1, without both it is 0.
  auto first = chosen ? std::ranges::find(tabs, chosen) : std::ranges::find_if(tabs, &Activity::HasReward);
  if (!chosen && first == tabs.end()) first = std::ranges::find_if(tabs, &Activity::IsNotice);
  if (!chosen && first == tabs.end()) first = tabs.begin();
  // -1 when there are no tabs, or when the chosen activity is not among them because it is closed
  // or its type has no page.
  const int32_t index = first == tabs.end() ? -1 : int32_t(first - tabs.begin());
  _list->SelectedIndex(index);
  _scrollView->JumpToSelectedIndex(index);
  openPage();
}

Ref<Activity> FestivalActivityTabPanel::selected() const {
  const int32_t index = _list->SelectedIndex();
  // Checked against the count too, since the list can be empty, as it is once OnClose has removed
  // the tabs.
  return index < 0 || index >= _list->Count() ? nullptr : cast<Activity>(_list->Item(index)->Data().object());
}

void FestivalActivityTabPanel::OnSelectedIndexChanged(KList* list, int32_t index) {
  SCRIPTED(OnSelectedIndexChanged, list, index);
  openPage();
}

void FestivalActivityTabPanel::openPage() {
  const auto activity = selected();
  if (!activity) return;
  const int32_t page = pageOf(activity->ActivityType());
  PanelManager::Instance()->takeAll(page);  // tabs of one kind share it: it shows the one that was tapped last
  // The activity itself is the data; in pages built on FestivalActivityBasePanel, OnShow casts it
  // back.
  ExtensionUtil::Show(page, activity);
}

// The host has come back into view: so must the page, unless it was the page that brought the host.
void FestivalActivityTabPanel::RereshSelectActivity() {
  SCRIPTED(RereshSelectActivity);
  const auto activity = selected();
  // A page that is still in view is left alone, otherwise it would be taken away and shown again
  // for nothing.
  if (activity && !PanelManager::Instance()->IsPanelCanvasEnable(pageOf(activity->ActivityType()))) openPage();
}

void FestivalActivityTabPanel::EnableCanvas() {
  SCRIPTED(EnableCanvas);
  BasePanel::EnableCanvas();
  RereshSelectActivity();
}

// Each page that closes uncovers the one below it, which would bring the host back to show its selected tab: so it has
// none by then.
void FestivalActivityTabPanel::OnClose() {
  SCRIPTED(OnClose);
  _list->RemoveAll();
  // SignInFestivalActivity stands in the table twice and is asked to close twice; pages that were
  // not opened are asked as well.
  for (const auto& [type, page] : kFestivalPages) ExtensionUtil::Close(page);
  BasePanel::OnClose();
}

void TimeLimitFestivalActivityTabPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Set before the base class fills the strip, so that code reading the flag during OnShow already
  // finds it true.
  ofPlayer<ActivityDataManager>()->IsOpenedLimitFestivalActivityPanel = true;
  FestivalActivityTabPanel::OnShow(data);
}

}  // namespace ModuleActivity
