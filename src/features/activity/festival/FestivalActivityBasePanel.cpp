/*
 * Common ground of the activity pages: the activity is taken out of the data a page is opened
 * with, the host of its function is brought, and times, description and picture are filled in.
 * OnShow stores the activity and brings the host, then passes the data to SetData, which draws the
 * shared parts and hands over to showActivity() of the derived page. Later messages about the same
 * activity go to showNews() instead.
 */
#include "features/activity/festival/FestivalActivityBasePanel.h"

#include "core/ExtensionUtil.h"
#include "events/ActivityEvents.h"
#include "features/functions/function_helper.h"
#include "kernel/Method.h"

namespace ModuleActivity {

DESCRIBE(FestivalActivityBasePanel)

int32_t FestivalActivityBasePanel::host() const {
  const auto entry =
      _activityData ? GameData::function_helper::GetFunction(_activityData->BelongToFunction()) : nullptr;
  // 0 when the page has no activity, or when the activity's function has no row.
  return entry ? entry->panel() : 0;
}

void FestivalActivityBasePanel::OnEnable() {
  listen(ActivityEvents::ACTIVITY_UPDATE, &FestivalActivityBasePanel::OnActivityUpdate);
}

void FestivalActivityBasePanel::OnActivityUpdate(int32_t activityId) {
  SCRIPTED(OnActivityUpdate, activityId);
  if (_activityData && _activityData->ActivityId() == activityId) showNews();
}

void FestivalActivityBasePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Stored before bringHost, because host() finds its panel through _activityData. Other data
  // leaves it empty, and SetData is then skipped.
  _activityData = cast<Activity>(data.object());
  bringHost(data);
  if (_activityData) SetData(data);
  BasePanel::OnShow(data);
}

void FestivalActivityBasePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  _activityData = cast<Activity>(data.object());
  if (_activityData) {
    ShowStartTimeText();
    _slotIconContainer->SetIcon(_activityData->SlogIcon());
    showActivity();
  }
  BasePanel::SetData(data);
}

void FestivalActivityBasePanel::ShowStartTimeText() {
  SCRIPTED(ShowStartTimeText);
  showTimes(_activityData->OpenTimeStamp(), _activityData->EndTimeStamp());
}

void FestivalActivityBasePanel::showTimes(Date open, Date end) const {
  constexpr int32_t kTimes = 13153;
  const int32_t description = _activityData->Description();
  _activityDescText->text(description == 0 ? "" : ExtensionUtil::ToLanguage(description));
  _activityTimeText->text(ExtensionUtil::ToLanguage(kTimes, open.month(), open.day(), open.hour(), open.minute(),
                                                    end.month(), end.day(), end.hour(), end.minute()));
}

void FestivalActivityBasePanel::showFinalAward(IconContainer& picture) const {
  const auto icons = _activityData->GetFinalAwardIconList();
  // The first icon is used. Without one the picture is cleared, so that an earlier activity's icon
  // does not stay.
  if (icons && icons->size() > 0)
    picture.SetIcon((*icons)[0]);
  else
    picture.RemoveSprite();
}

}  // namespace ModuleActivity
