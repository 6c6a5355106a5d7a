/*
 * Shows and stores the choice for automatic devouring, and shows the offline time that is left.
 * The choice goes through settings_, which OnCreate must fetch before InitWeights reads it. Adding
 * time runs in steps: the button opens the choice of cards, the chosen one arrives in UseItem, and
 * RequestUseItem uses it once the question is settled.
 */
#include "features/settings/HangupSettingView.h"

#include "core/ExtensionUtil.h"
#include "events/DailyActivityEvents.h"
#include "features/daily/offlineCards.h"
#include "features/settings/SettingData.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "tables/system/global_params_helper.h"
#include "ui/hud/hudBasics.h"
#include "world/player/ofPlayer.h"

namespace ModuleSetting {

using GameData::global_params_helper;

DESCRIBE(HangupSettingView)

void HangupSettingView::OnCreate() {
  SCRIPTED(OnCreate);
  constexpr int32_t kDevourThreshold = 5123, kDevourText = 200049;
  settings_ = ofPlayer<SettingData>();
  // The parameter is stored as text; it is parsed to a number and then set into the caption.
  const auto threshold = parse<int32_t>(global_params_helper::GetGlobalParam(kDevourThreshold));
  devourCaption_->text(ExtensionUtil::ToLanguage(kDevourText, threshold));
  InitWeights();
}

void HangupSettingView::OnEnable() {
  SCRIPTED(OnEnable);
  listen(DailyActivityEvents::REFRESH_OFFLINE_TIME, &HangupSettingView::RefreshHangTxt);
  // Drawn at once as well, because the event tells only of later changes.
  RefreshHangTxt();
}

void HangupSettingView::OnDisable() {
  SCRIPTED(OnDisable);
  // Saves the pickup choices too: the panel inside this page changes the same settings but doesn't
  // save them.
  settings_->SaveSettingData();
}

void HangupSettingView::InitWeights() {
  SCRIPTED(InitWeights);
  // The stored value is itself the index of the toggle, so unlike the render quality it needs no
  // shift.
  selectOrNone(*devour_, settings_->GetSettingValue(SettingType::AutoDevour));
}

void HangupSettingView::OnAutoDevourChanged(KToggleGroup* group, int32_t index) {
  SCRIPTED(OnAutoDevourChanged, group, index);
  settings_->SetSettingValue(SettingType::AutoDevour, index);
}

// ---- The time away

void HangupSettingView::RefreshHangTxt() {
  SCRIPTED(RefreshHangTxt);
  time_->text(offlineTimeLeft());
}

void HangupSettingView::OnClickHangAddBtn() {
  SCRIPTED(OnClickHangAddBtn);
  // Passes UseItem on as the reaction, so this method ends without knowing whether a card will be
  // chosen.
  chooseOfflineCards(reactionOf(this, &HangupSettingView::UseItem));
}

void HangupSettingView::UseItem(const Ref<BaseItemInfo>& itemInfo) {
  SCRIPTED(UseItem, itemInfo);
  askToUseOfflineCards(itemInfo, reactionOf(this, &HangupSettingView::RequestUseItem));
}

void HangupSettingView::RequestUseItem(const Ref<BaseItemInfo>& itemInfo) {
  SCRIPTED(RequestUseItem, itemInfo);
  useOfflineCards(itemInfo);
}

}  // namespace ModuleSetting
