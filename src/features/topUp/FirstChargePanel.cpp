/*
 * Presents the reward for a player's first top-up and lets him pay for it or draw it. The two
 * views inside the panel fill themselves whenever they are enabled, one with highlights and one
 * with the rewards for the player's vocation. The status in ChargeActivityData decides which
 * button is shown, and its change event updates the buttons without touching the list. The pop-up
 * leads to the panel, and the panel closes the pop-up when it is shown.
 */
#include "features/topUp/FirstChargePanel.h"

#include "core/ExtensionUtil.h"
#include "events/ChargeActivityEvents.h"
#include "features/functions/Function.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/topUp/ChargeActivityData.h"
#include "features/topUp/ChargeActivityManager.h"
#include "features/topUp/ChargeDataManager.h"
#include "kernel/Method.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "tables/shop/chargeHelpers.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/effects/maskItems.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleFirstCharge {

using GameData::first_charge_activities_helper;
using Modules::Data::kFirstChargeUnpaid;
using Modules::Data::kFirstChargeWaits;

DESCRIBE(FirstChargeExhibitionItem, FirstChargeExhibitionView, FirstChargeRewardItem, FirstChargeRewardView,
         FirstChargePanel, FirstChargeTipsPanel)

// ---- What it shows off

void FirstChargeExhibitionItem::Refresh() {
  // The record is a list by position: the picture, then the two captions. A 0 hides its place, so
  // 501, 0, 502 shows the picture and the second caption.
  size_t place = 0;
  for (const auto* picture : {&_icon, &_word01Icon, &_word02Icon}) {
    const int32_t icon = elementOr(record(), place++);
    picture->show(icon != 0);
    if (icon != 0) (*picture)->SetIcon(icon);
  }
}

void FirstChargeExhibitionView::OnCreate() {
  _exhibitionScrollView->ScrollRect()->movement = eng::ScrollArea::Movement::Clamped;
}

void FirstChargeExhibitionView::OnEnable() {
  _exhibitionList->Fill<FirstChargeExhibitionItem>(first_charge_activities_helper::GetRewardExhibitIconGroupList());
}

// ---- The reward

void FirstChargeRewardItem::OnCreate() {
  _itemGrid->Context = PanelName::FirstCharge;
  // The effect asks RefreshParticle whether it should be seen. It has to be added here, because
  // Refresh fetches it without a test.
  _itemGrid.node().add<MaskEffectItem>()->Init(&_itemGrid.node(), bind(this, &FirstChargeRewardItem::RefreshParticle),
                                               true);
}

void FirstChargeRewardItem::Refresh() {
  _itemGrid->SetItemDataWithBaseItemInfo(record());
  // Comes after the new record is set, since RefreshParticle goes by the record and the index.
  _itemGrid.node().get<MaskEffectItem>()->UpdateMaskEffect();
}

bool FirstChargeRewardItem::RefreshParticle() const {
  SCRIPTED(RefreshParticle);
  // Indexes 0 and 1, and a card without a record doesn't glow at either place.
  return record() && Index < 2;
}

void FirstChargeRewardView::OnCreate() {
  KScrollRect& window = *_scrollView->ScrollRect();
  window.horizontal = true;
  window.vertical = false;
  window.movement = eng::ScrollArea::Movement::Clamped;
}

void FirstChargeRewardView::OnEnable() {
  listen(ChargeActivityEvents::FirstChargeStatusChange, &FirstChargeRewardView::RefreshStatus);
  // The event tells only of changes from now on, so the current status is read once here.
  RefreshStatus();
  FillReward();
}

void FirstChargeRewardView::RefreshStatus() {
  SCRIPTED(RefreshStatus);
  const int32_t status = ofPlayer<ChargeActivityData>()->FirstChargeStatus();
  // The two states exclude each other, so at most one button is shown. With any other status both
  // are hidden.
  _chargeButton.show(status == kFirstChargeUnpaid);
  _drawRewardButton.show(status == kFirstChargeWaits);
}

void FirstChargeRewardView::FillReward() {
  SCRIPTED(FillReward);
  _rewardKList->Fill<FirstChargeRewardItem>(
      first_charge_activities_helper::GetRewardList(int32_t(PlayerAvatar::Player()->vocation)));
}

void FirstChargeRewardView::OnChargeButtonClick() {
  SCRIPTED(OnChargeButtonClick);
  // The player is led to the list of products only if charging is open for him.
  if (ofPlayer<ChargeDataManager>()->CheckChargeOpen(true)) GameData::navigate(FunctionIdEnum::Charge);
}

void FirstChargeRewardView::OnDrawRewardButtonClick() {
  SCRIPTED(OnDrawRewardButtonClick);
  // The button isn't hidden here. It goes when the status changes and FirstChargeStatusChange
  // calls RefreshStatus.
  ChargeActivityManager::Instance()->RequestDrawReward();
}

// ---- The panels

void FirstChargePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Written at every opening with the same value, so a repeat does no harm. It comes before the
  // particle check, which thus runs with the panel already marked as opened.
  LocalCacheHelper::Write(LocalName::OpenedFirstChargePanel, make<List<std::string>>(std::vector<std::string>{"1"}), 0,
                          0);
  ExtensionUtil::Close(PanelName::FirstChargeTips);
  GameData::Function::CheckParticleVisible(FunctionIdEnum::FirstCharge);
  BasePanel::OnShow(data);
}

// Doesn't close the pop-up itself; FirstChargePanel::OnShow does that.
void FirstChargeTipsPanel::OnShowFirstChargePanel() {
  SCRIPTED(OnShowFirstChargePanel);
  ExtensionUtil::Show(PanelName::FirstCharge);
}

void FirstChargeTipsPanel::OnClose() {
  SCRIPTED(OnClose);
  // Cleared before the particle check, so that the check runs with the new value.
  ofPlayer<ChargeActivityData>()->CanShowFirstChargeTipsPanel = false;
  GameData::Function::CheckParticleVisible(FunctionIdEnum::FirstCharge);
  BasePanel::OnClose();
}

}  // namespace ModuleFirstCharge
