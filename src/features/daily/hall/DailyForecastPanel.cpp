/*
 * Shows one forecast notice and makes room for the next. The wrapper passed in on opening says
 * which of three bodies appears and which activity it names. The buttons, the back key, the timer
 * and closeNoticeOf end in closeAfter, which closes the panel, runs the step that was asked for
 * and then lets the forecast data check for another notice. That order matters, since a step may
 * add a reminder to the same data before the check.
 */
#include "features/daily/hall/DailyForecastPanel.h"

#include "core/ExtensionUtil.h"
#include "features/daily/DailyActivityData.h"
#include "kernel/Method.h"
#include "tables/activity/daily_helper.h"
#include "tables/system/special_platform_helper.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"
#include "world/player/ofPlayer.h"

namespace ModuleDailyActivity {

DESCRIBE(DailyForecastPanel)

using GameData::daily_helper;

static DailyForecastData& forecasts() { return *ofPlayer<DailyActivityData>()->dailyForecastData; }

void DailyForecastPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  startTimer(1000, 1000, &DailyForecastPanel::closeWhenTooLate);
  BasePanel::OnShow(data);
}

void DailyForecastPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  _wrapper = cast<DailyForecastWrapper>(data.object());
  RefreshContent();
  BasePanel::SetData(data);
}

// Some platforms have a picture of their own.
static int32_t pictureOf(const GameData::daily& row) {
  const auto special = row.special_notice_icon();
  // The first key that fits this device wins; keys[i] belongs to values[i].
  for (size_t i = 0; i < special->keys.size(); i++)
    if (GameData::special_platform_helper::IsInDeviceReq(make<List<int32_t>>(std::vector{special->keys[i]})))
      return special->values[i];
  return row.notice_icon();
}

void DailyForecastPanel::RefreshContent() {
  SCRIPTED(RefreshContent);
  constexpr int32_t kLater = 53832, kHours = 53833, kSoon = 53836, kNow = 53839;
  // Without a wrapper or its row the widgets stay as they are.
  if (!_wrapper || !_wrapper->cfgData) return;
  const GameData::daily& row = *_wrapper->cfgData;
  const std::string name = ExtensionUtil::ToLanguage(row.name());
  picture_->SetIcon(pictureOf(row));
  // At most one of the three bodies is shown, as they stand for different types.
  later_.show(_wrapper->type == DailyForecastType::OnlineOpen);
  soon_.show(_wrapper->type == DailyForecastType::TenMinOpen);
  now_.show(_wrapper->type == DailyForecastType::Open);
  laterName_->text(ExtensionUtil::ToLanguage(kLater, name));
  laterHours_->text(ExtensionUtil::ToLanguage(kHours, daily_helper::GetStartTimeStr(_wrapper->openTime),
                                              daily_helper::GetEndTimeStr(_wrapper->openTime, _wrapper->duration)));
  // The panel may be given another notice, so an earlier choice of the reminder must not carry
  // over.
  reminder_->on(false);
  soonName_->text(ExtensionUtil::ToLanguage(kSoon, name));
  nowName_->text(ExtensionUtil::ToLanguage(kNow, name));
  nowDescription_->text(ExtensionUtil::ToLanguage(row.open_notice_describe()));
}

void DailyForecastPanel::closeAfter(const Callback<void()>& step) {
  ClosePanel();
  step.callIfAlive();
  forecasts().CheckNotice();
}

// Others wait for it to close.
void DailyForecastPanel::closeWhenTooLate() {
  if (_wrapper && _wrapper->cfgData && _wrapper->isTooLate()) closeAfter(nullptr);
}

void DailyForecastPanel::closeIfAbout(int32_t dailyId) {
  if (_wrapper && _wrapper->cfgData && _wrapper->cfgData->id() == dailyId) closeAfter(nullptr);
}

void DailyForecastPanel::remind() {
  // Taken before closing, so the step holds the notice itself and reads nothing from the panel.
  const auto notice = reminder_->on() ? _wrapper : nullptr;
  closeAfter([notice] {
    if (notice) forecasts().AddTenMinWrapper(notice);
  });
}

void DailyForecastPanel::go() {
  closeAfter([notice = _wrapper] {
    UIManager::Instance()->ShowMainUI();
    if (notice) daily_helper::ClickFollowBtn(notice->cfgData);
  });
}

void closeNoticeOf(int32_t dailyId) {
  const auto panels = PanelManager::Instance();
  if (!panels->IsPanelShowing(PanelName::DailyForecast)) return;
  // The activity is compared in closeIfAbout, so a notice about another one stays open.
  if (const auto notice = cast<DailyForecastPanel>(panels->GetPanel(PanelName::DailyForecast)))
    notice->closeIfAbout(dailyId);
}

}  // namespace ModuleDailyActivity
