/*
 * Keeps the small HUD indicators up to date: connection, battery, clock and currencies. WifiState
 * checks every frame and DeviceInfoView polls by timer, so both remember what they last showed and
 * rewrite a text only when it changes. The platform can also report charging directly, which then
 * overrides the polled value.
 */
#include "ui/hud/main/indicators.h"

#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "engine/time.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "net/ServerProxy.h"
#include "platform/PlatformSdkMgr.h"
#include "storage/SystemConfig.h"
#include "tables/system/global_params_helper.h"

namespace ModuleMainUI {

DESCRIBE(WifiState, DeviceInfoView, PlayerCurrencyView)

void WifiState::SetState(int32_t bars) {
  SCRIPTED(SetState, bars);
  for (int32_t i = 0; i < 3; i++) bars_[i].show(i < bars);
  failed_.show(bars == 0);
}

void WifiState::RefreshContent() {
  SCRIPTED(RefreshContent);
  if (!ServerProxy::Connected()) {
    SetState(0);
    if (std::exchange(shownMs_, kNotConnected) != kNotConnected) latency_->text("");
    return;
  }
  if (Global::eclipseTime >= std::numeric_limits<float>::max()) return;  // an answer that fitted no request
  // Half the measured time is shown: 250 gives 125ms and two bars. The floor of 0 keeps a latency
  // from equalling kNotConnected, so the first one after a lost connection always redraws the
  // bars.
  const int32_t ms = std::max(0, roundEven<int32_t>(Global::eclipseTime / 2));
  if (std::exchange(shownMs_, ms) == ms) return;
  SetState(ms < 100 ? 3 : ms < 300 ? 2 : 1);
  latency_->text(fmt("{0}ms", ms));
}

void DeviceInfoView::OnCreate() {
  hud::fillFromLeft(*battery_);
  showsServerTime_ = GameData::global_params_helper::IsShowSeverTime(SystemConfig::Language);
  GetBattery();
  GetTime();
  if (PlatformSdkMgr::Instance)
    PlatformSdkMgr::Instance->onBatteryStatusChangeHandler = bind(this, &DeviceInfoView::onBatteryStatusChangeHandler);
}

void DeviceInfoView::OnEnable() {
  startTimer(0, 30'000, &DeviceInfoView::GetBattery);
  startTimer(0, 500, &DeviceInfoView::GetTime);
}

// The platform answers "level|scale|charging".
void DeviceInfoView::GetBattery() {
  SCRIPTED(GetBattery);
  if (!PlatformSdkMgr::Instance) return;
  const auto fields = split(PlatformSdkMgr::Instance->GetBattery(), "|");
  // An answer that can't be read leaves the last picture in place. "50|100|1" fills half the
  // battery and shows the charging icon.
  if (fields.size() != 3) return;
  const auto level = tryParse<float>(fields[0]), scale = tryParse<float>(fields[1]);
  if (!level || !scale || *scale == 0) return;
  battery_->amount(*level / *scale);
  if (!isChargingReported_) charging_.show(fields[2] == "1");
}

void DeviceInfoView::onBatteryStatusChangeHandler(bool charging) {
  SCRIPTED(onBatteryStatusChangeHandler, charging);
  // From here on GetBattery updates only the fill, so an older polled text can't flip the icon
  // back.
  isChargingReported_ = true;
  charging_.show(charging);
}

void DeviceInfoView::GetTime() {
  SCRIPTED(GetTime);
  const Date now = showsServerTime_ ? TessikTimeUtil::GetServerDateTime() : eng::localNow();
  // Minute of the day, so 9:05 is 545 and the text is written once a minute although the timer
  // fires far more often.
  const int32_t minute = now.hour() * 60 + now.minute();
  if (std::exchange(shownMinute_, minute) != minute) clock_->text(fmt("{0:D2}:{1:D2}", now.hour(), now.minute()));
}

void PlayerCurrencyView::RefreshContent() {
  SCRIPTED(RefreshContent);
  gold_->SetInfo(1);
  // The currency ids don't follow the order of the widgets: the middle one is 3, the last one 2.
  boundDiamonds_->SetInfo(3);
  diamonds_->SetInfo(2);
}

}  // namespace ModuleMainUI
