/*
 * Shows a dead player how he can come back, and carries it out. OnShow reads the kind of revival
 * and the saved setting, and Refresh then opens either the choice between paying and the entrance
 * or a plain countdown. Several timers run beside the buttons, and both lead through
 * reviveAndClose to Revive, which sends the request. The timers read death_, so Refresh has to set
 * it before they start.
 */
#include "features/dungeon/RevivePanel.h"

#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "core/LuaTable.h"
#include "engine/system/preferences.h"
#include "features/dungeon/CopyData.h"
#include "kernel/Method.h"
#include "tables/instance/instance_helper.h"
#include "tables/item/item_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace ModuleCopy {
using GameData::global_params_helper;

DESCRIBE(RevivePanel)

static constexpr int32_t kDiamond = 2, kBoundDiamond = 3;  // as items

void RevivePanel::OnCreate() {
  constexpr int32_t kAutoBuyText = 17828;
  autoBuyLabel_->text(ExtensionUtil::ToLanguage(kAutoBuyText, global_params_helper::GetAutoBuyBackTime()));
  digits_->Init("Container_shuzi", "Image_daojishi");
  choiceShade_.show(false);
  automaticShade_.show(false);
}

void RevivePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  if (!data.isNone()) {
    // This must be known before Refresh, since showChoice decides by it whether the entrance is
    // locked at first.
    revive_type = GameData::instance_helper::GetFastRevive(GameSceneManager::GetInstance()->curInstanceID());
    Refresh(cast<ReviveData>(data.object()));
    const bool buys = eng::preferences().getInt(key) == AUTO_BUY_REVIVE;
    autoBuy_->on(buys);
    // The saved setting starts the purchase only where there is a choice; otherwise a timer left
    // from an earlier showing is stopped.
    if (buys && offersChoice())
      AddAutoBuyReviveTimer();
    else
      DelAutoBuyReviveTimer();
  }
  BasePanel::OnShow(data);
}

void RevivePanel::Refresh(const Ref<ReviveData>& data) {
  SCRIPTED(Refresh, data);
  death_ = data;
  choice_.show(offersChoice());
  automatic_.show(!offersChoice());
  if (offersChoice()) return showChoice();
  const auto showDigits = [this](int32_t left) { digits_->Refresh(left, false, false); };
  // Without a choice he needs no button: the end of the countdown revives him at the entrance.
  untilRevival_.start(data->cd, showDigits, [this] { reviveAndClose(REVIVE_BORN_POSTION); });
}

void RevivePanel::showChoice() {
  constexpr int32_t kKilledByText = 17750, kCostText = 17753;
  killer_->text(ExtensionUtil::ToLanguage(kKilledByText, death_->killerName));
  cost_->text(ExtensionUtil::ToLanguage(kCostText, death_->num));
  // One bound diamond is enough to show the bound icon, though canPay counts both kinds: 1 bound
  // and 50 plain ones cover a cost of 30.
  currency_->SetIcon(
      GameData::item_helper::GetIcon(PlayerAvatar::Player()->money_bind_diamond >= 1 ? kBoundDiamond : kDiamond));
  if (revive_type == kChoiceAfterWait && death_->extraCd >= 1)
    lockEntrance();
  else
    CallBack1();
}

void RevivePanel::lockEntrance() {
  timeLeft_->text("");
  atEntrance_->SetButtonDisable(false);
  // While locked, CallBack0 counts down on the button; then CallBack1 unlocks it and starts the
  // countdown to the revival. With extraCd 20 and cd 30, those 30 begin only after the 20 have
  // passed.
  untilUnlocked_.start(death_->extraCd, bind(this, &Self::CallBack0), bind(this, &Self::CallBack1));
  untilTransport_.start(death_->cd, bind(this, &Self::TransportCallBack), [this] { timeLeft_->text(""); });
}

void RevivePanel::CallBack0(int32_t secondsLocked) {
  SCRIPTED(CallBack0, secondsLocked);
  atEntranceLabel_->text(fmt("{0}({1})", ExtensionUtil::ToLanguage(kAtEntranceText), secondsLocked));
}

void RevivePanel::TransportCallBack(int32_t secondsLeft) {
  SCRIPTED(TransportCallBack, secondsLeft);
  constexpr int32_t kTransportText = 17827;
  timeLeft_->text(ExtensionUtil::ToLanguage(kTransportText, secondsLeft));
}

// Reached directly when there is no further wait, and from untilUnlocked_ when there was one, so
// it has to restore the plain label that CallBack0 changed.
void RevivePanel::CallBack1() {
  SCRIPTED(CallBack1);
  constexpr int32_t kRevivalInText = 17754;
  const auto showTime = [this](int32_t left) { timeLeft_->text(ExtensionUtil::ToLanguage(kRevivalInText, left)); };
  atEntranceLabel_->text(ExtensionUtil::ToLanguage(kAtEntranceText));
  atEntrance_->SetButtonActive();
  untilRevival_.start(death_->cd, showTime, [this] { reviveAndClose(REVIVE_BORN_POSTION); });
}

void RevivePanel::DelTimer() {
  SCRIPTED(DelTimer);
  untilRevival_.stop();
}

void RevivePanel::DelTimer0() {
  SCRIPTED(DelTimer0);
  untilUnlocked_.stop();
}

void RevivePanel::DeleteTransportTimer() {
  SCRIPTED(DeleteTransportTimer);
  untilTransport_.stop();
}

// ---- reviving

bool RevivePanel::canPay() const {
  const auto player = PlayerAvatar::Player();
  // Widening to 64 bits before the addition keeps two large balances from overflowing. death_ must
  // be set; the callers test it first.
  return int64_t(player->money_bind_diamond) + player->money_diamond() >= death_->num;
}

void RevivePanel::OnReviveImmeBtnClick() {
  SCRIPTED(OnReviveImmeBtnClick);
  reviveAndClose(REVIVE_BORN_POSTION);
}

void RevivePanel::OnReviveAtPlaceBtnClick() {
  SCRIPTED(OnReviveAtPlaceBtnClick);
  constexpr uint32_t kNotEnoughTip = 30001;
  if (!death_) return LoggerHelper::Error("RevivePanel _reviveData=null  请查找原因！");
  if (canPay()) return reviveAndClose(REVIVE_AT_PLACE);
  // The tip takes its arguments as a script table counted from 1; the entry names the item he
  // lacks.
  const auto lacking = make<LuaTable>();
  lacking->Add(1, kDiamond);
  PlayerAvatar::Player()->SysInfoResp(kNotEnoughTip, lacking);
}

void RevivePanel::reviveAndClose(int32_t reviveType) {
  Revive(reviveType);
  OnBack();
}

void RevivePanel::Revive(int32_t reviveType) {
  SCRIPTED(Revive, reviveType);
  // The purchase timer is stopped first, so that it can't buy a second revival after he has
  // chosen.
  DelAutoBuyReviveTimer();
  // The count is raised before it is sent, so the first revival goes out as 1 if the count stood
  // at 0.
  GameSceneManager::GetInstance()->DoRelive(reviveType, ++ofPlayer<CopyData>()->reviveCount);
}

void RevivePanel::OnBack() {
  SCRIPTED(OnBack);
  ExtensionUtil::Close(PanelName::RevivePanel);
}

void RevivePanel::onBackKey() {
  // The back key stands for the entrance button and works only while that is enabled, so it can't
  // cut the further wait short.
  if (offersChoice() && atEntrance_->interactable()) OnReviveImmeBtnClick();
}

// ---- the automatic purchase

void RevivePanel::OnAutoBuyReviveChange(KToggle* toggle, bool value) {
  SCRIPTED(OnAutoBuyReviveChange, toggle, value);
  // The choice is stored at once, and OnShow applies it again at the next death.
  eng::preferences().setInt(key, value ? AUTO_BUY_REVIVE : NOT_AUTO_BUY_REVIVE);
  if (value)
    AddAutoBuyReviveTimer();
  else
    DelAutoBuyReviveTimer();
}

void RevivePanel::AddAutoBuyReviveTimer() {
  SCRIPTED(AddAutoBuyReviveTimer);
  untilPurchase_.start(global_params_helper::GetAutoBuyBackTime(), nullptr, [this] {
    // The money is counted when the time is up, not when the timer starts. If it doesn't suffice,
    // nothing is sent and the panel stays open with its other ways.
    if (death_ && canPay()) reviveAndClose(REVIVE_AT_PLACE);
  });
}

void RevivePanel::DelAutoBuyReviveTimer() {
  SCRIPTED(DelAutoBuyReviveTimer);
  untilPurchase_.stop();
}

}  // namespace ModuleCopy
