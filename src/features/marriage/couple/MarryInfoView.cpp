/*
 * Draws the couple's page: both figures with their gift boxes, what the two have reached together,
 * and the progress towards the next title and the first baby. The data comes from the player's
 * MarryData and TitleData; events tell the page when to read them again, and RefreshContent hands
 * the couple's message on to the three smaller views. A player who isn't married gives a null
 * message, which the views turn into zeros or the text for no box. Nothing here asks the server
 * for this data, so whoever shows the page must send the queries.
 */
#include "features/marriage/couple/MarryInfoView.h"

#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "events/RPCEvents.h"
#include "events/TitleEvents.h"
#include "features/character/titles/TitleData.h"
#include "features/settings/SettingData.h"
#include "kernel/Method.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMarry {

DESCRIBE(CoupleFigureView, PlayerSelfView, PlayerPartnerView, RememberMomentView, MarryInfoView)

// ---- The two

void CoupleFigureView::OnEnable() {
  using CanvasEvent = TessikEngine::Events::Event<int32_t>;
  listen(CanvasEvent(PanelManager::GetEnablePanelCanvasEventName(PanelName::Marry)), &CoupleFigureView::showModel);
  listen(CanvasEvent(PanelManager::GetDisablePanelCanvasEventName(PanelName::Marry)), &CoupleFigureView::hideModel);
}

void CoupleFigureView::showBox(uint32_t gainTime) const {
  constexpr int32_t kNoBoxText = 40085, kDaysText = 40086;
  // The result is an optional, and the test asks whether it holds a value, not whether that is
  // above 0. A box with 0 days would still get the text with the days.
  const auto days = ofPlayer<MarryData>()->daysOfBox(gainTime);
  box_->text(days ? ExtensionUtil::ToLanguage(kDaysText, *days) : ExtensionUtil::ToLanguage(kNoBoxText));
}

void PlayerSelfView::SetBaseData(const Ref<PbBaseInfo>& info) {
  SCRIPTED(SetBaseData, info);
  showBox(info ? info->gain_time : 0);
  figure_.showPlayer();
}

void PlayerPartnerView::SetBaseData(const Ref<PbBaseInfo>& info) {
  SCRIPTED(SetBaseData, info);
  // Both box times travel in one message: gain_time is the player's own and fere_gain_time the
  // partner's. The partner's figure isn't touched here, because the looks come in a separate
  // message through SetModelData.
  showBox(info ? info->fere_gain_time : 0);
}

void PlayerPartnerView::SetModelData(const Ref<PbModelInfo>& look) {
  SCRIPTED(SetModelData, look);
  figure_.showPartner(look);
}

// ---- What they have come to

void RememberMomentView::OnEnable() {
  // A click has already flipped the toggle when the server refuses the choice, so it is set again
  // from the player's attribute, which holds what really applies.
  listen(RPCEvents::Refused, &RememberMomentView::showNameChoice);
  showNameChoice();
}

void RememberMomentView::showNameChoice() {
  constexpr int32_t kShowsPartnersName = 11043;
  _shieldFereNicknameToggle->on(PlayerAvatar::Player()->GetAttribute(kShowsPartnersName) > 0);
}

void RememberMomentView::OnDisable() { ofPlayer<SettingData>()->SaveSettingData(); }

void RememberMomentView::goToOffice() {
  ExtensionUtil::Close(PanelName::Marry);
  ExtensionUtil::Show(PanelName::MarryOffice);
}

void RememberMomentView::showProcedure() {
  constexpr int32_t kTitle = 40088, kProcedureText = 40124;
  tell({.title = kTitle, .text = kProcedureText});
}

void RememberMomentView::showPartnersName(bool isShown) { MarryManager::Instance()->MarriageSetShowFereName(isShown); }

void RememberMomentView::SetData(const Ref<PbBaseInfo>& info) {
  SCRIPTED(SetData, info);
  constexpr int32_t kIntimacyText = 40089, kHeartLockText = 40090, kDaysText = 40091;
  const auto now = uint32_t(Global::serverTimeStampSecond());
  _txtIntimacy->text(ExtensionUtil::ToLanguage(kIntimacyText) + toText(info ? info->intimate : 0));
  _txtHeartLock->text(
      ofPlayer<MarryData>()->GetHeartLockLevelStr(kHeartLockText, info ? int32_t(info->heart_lock_level) : 0));
  // The day of the wedding counts as day 1, hence the added one: a day count of 0 shows 1, and a
  // count of 4 shows 5. That leaves 0 for a player who isn't married.
  _txtMarryDays->text(
      ExtensionUtil::ToLanguage(kDaysText, info ? TessikTimeUtil::GetDayCount(info->marriage_time, now) + 1 : 0));
}

// ---- The whole

void MarryInfoView::OnCreate() { _titleProgress->align(int32_t(TextAlignment::MiddleCenter)); }

void MarryInfoView::OnEnable() {
  listen(MarrySystemEvents::ACTION_MARRIAGE_QUERY_BASE_INFO, &MarryInfoView::RefreshContent);
  listen(MarrySystemEvents::MYSELF_MARRIAGE_STATUS_CHANGED, &MarryInfoView::RefreshContent);
  listen(MarrySystemEvents::ACTION_MARRIAGE_QUERY_MODEL_INFO, &MarryInfoView::refreshPartner);
  listen(TitleEvents::ACTION_TITLE_QUERY_MARRIAGE_PROGRESS, &MarryInfoView::RefreshTitleProcess);
  // Draws what is already stored, without waiting for an answer. The title isn't part of this; its
  // text and icon are filled when the event for its progress arrives.
  RefreshContent();
}

// Checks the marriage before handing out the message, so a baseInfo still held after a divorce
// isn't shown as a living marriage. Callers must be ready for null.
Ref<PbBaseInfo> MarryInfoView::couple() const {
  const auto marriage = ofPlayer<MarryData>();
  return marriage->IsMarried() ? marriage->baseInfo : nullptr;
}

void MarryInfoView::RefreshContent() {
  SCRIPTED(RefreshContent);
  RefreshBabyProcess();
  _selfView->SetBaseData(couple());
  _momentView->SetData(couple());
  _partnerView->SetBaseData(couple());
  refreshPartner();
}

void MarryInfoView::refreshPartner() { _partnerView->SetModelData(ofPlayer<MarryData>()->modelInfo); }

void MarryInfoView::RefreshBabyProcess() {
  SCRIPTED(RefreshBabyProcess);
  constexpr int32_t kProgressText = 40122;
  const auto baby = ofPlayer<MarryData>()->firstBaby();
  const bool isAwaited = baby && !baby->isActive();
  _babyProgress.show(isAwaited);
  _btnShowBabyProcess.show(isAwaited);
  if (!isAwaited) return;
  const auto info = couple();
  // The lower of the two levels counts, since one partner alone can't reach the goal. With levels
  // 3 and 5 and a needed level of 10, the text says 30. Without a marriage the level is 0, and a
  // needed level of 0 gives 0 percent instead of a division by zero.
  const uint32_t level = info ? std::min(info->heart_lock_level, info->fere_heart_lock_level) : 0;
  const int32_t needed = baby->ActiveHeartLockLevel;
  const int32_t percent = needed > 0 ? roundEven<int32_t>(100 * double(float(level) / float(needed))) : 0;
  _babyProgress->text(ExtensionUtil::ToLanguage(kProgressText, percent));
}

void MarryInfoView::RefreshTitleProcess() {
  SCRIPTED(RefreshTitleProcess);
  constexpr int32_t kProgressText = 40083;
  const auto title = ofPlayer<TitleData>()->GainingMarryTitle;
  if (!title) return;
  // The cast cuts off decimals, so the small addition keeps a float that falls just short from
  // losing a whole percent: 28.9999 becomes 29.0009 and shows 29, not 28.
  _titleProgress->text(ExtensionUtil::ToLanguage(kProgressText, int32_t(title->progress * 100 + 0.001f)));
  _titleCon->Show(title->titleId);
}

// The view with the way to the baby belongs to MarryPanel, which listens for this event and shows
// it, so this view needs no pointer to its panel.
void MarryInfoView::showBabyProcess() { EventDispatcher::TriggerEvent(MarrySystemEvents::SHOW_BABY_PROCESS_VIEW); }

}  // namespace ModuleMarry
