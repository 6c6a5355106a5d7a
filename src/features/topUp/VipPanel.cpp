/*
 * Shows a player either the VIP cards on sale or his own VIP standing, depending on whether his
 * VIP level is 0. The panel decides this when it is shown, when it gets data and when the level
 * changes, so a purchase swaps the views while it is open. The view of the cards works out which
 * level a card's experience would reach and lists the rights of that level. The other view watches
 * level, experience and end time, and redraws the parts that depend on them.
 */
#include "features/topUp/VipPanel.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "events/MallEvents.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/mall/MallDataManager.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "tables/shop/vipHelpers.h"
#include "tables/system/ParamCells.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleVip {

using GameData::ParamCells;
using GameData::vip_content_helper;
using GameData::vip_sys_helper;

DESCRIBE(VipMenuItem, VipRightItem, VipNotOpenView, VipOpenedView, VipPanel)

static int32_t myLevel() { return PlayerAvatar::Player()->vip_right_level(); }

void VipMenuItem::Refresh() {
  constexpr int32_t kLevelText = 22030;
  _vipNameText->text(ExtensionUtil::ToLanguage(kLevelText, record()));
}

// ---- Without VIP rights

void VipNotOpenView::OnEnable() {
  ofPlayer<MallDataManager>()->UpdateMallData(false);  // it sells the cards at the prices that they show
  listen(MallEvents::MALL_INFO_UPDATE, &VipNotOpenView::RefreshCardMenu);
  RefreshCardMenu();
  _vipCardToggleGroup->SelectIndex(0);
  // Called outright, so that the rights and the icon are filled whether or not the toggle group
  // reports the selection above.
  SelectCard(0);
}

// Gives none for a missing list, a negative index or one past the end: with 3 cards, index 3 has
// no card. Callers pass toggle positions unchecked and test the result.
VipCard VipNotOpenView::cardAt(int32_t index) const {
  const auto cards = GameData::vip_card_helper::GetSortedVipCardList();
  return cards && index >= 0 && size_t(index) < cards->size() ? (*cards)[size_t(index)] : nullptr;
}

void VipNotOpenView::RefreshCardMenu() {
  SCRIPTED(RefreshCardMenu);
  int32_t index = 0;
  // Toggles and cards are matched by position, the same index that SelectCard gets. With 3 toggles
  // and 2 cards the third place is switched off. Each toggle must have a "card" node.
  for (const auto& toggle : _vipCardToggleGroup->GetToggleList()) {
    eng::Node& place = *toggle->node().find("card");
    const VipCard card = cardAt(index++);
    place.active(bool(card));
    // Runs again at each update of the mall, so the card item is added the first time and reused
    // later.
    if (card) place.getOrAdd<VipCardItem>()->SetData(ItemInfoCreator::CreateItemInfo(card->item_id(), 0));
  }
}

void VipNotOpenView::SelectCard(int32_t cardIndex) {
  SCRIPTED(SelectCard, cardIndex);
  constexpr int32_t kVipExp = 4;
  const VipCard card = cardAt(cardIndex);
  if (!card) return;
  const auto effects = ItemInfoCreator::CreateItemInfo(card->item_id(), 0)->UseEffect();
  if (effects && effects->IndexOf(kVipExp) >= 0) {
    // The level is the one that the card's experience reaches alone, without what the player has
    // already. A card without this effect changes just the icon.
    const int32_t level = vip_sys_helper::GetVipLevel(effects->TryGetValue(kVipExp));
    _rightKList->Fill<VipRightItem>(vip_content_helper::GetSortedRightDescIdList(level));
  }
  _iconContainer->SetIcon(card->icon());
}

void VipNotOpenView::OnOpenButtonClick() {
  SCRIPTED(OnOpenButtonClick);
  if (const VipCard card = cardAt(_vipCardToggleGroup->SelectIndex())) buyCard(card);
}

// ---- With them

void VipOpenedView::OnCreate() {
  KScrollRect& menu = *_vipMenuScrollView->ScrollRect();
  menu.horizontal = true;
  menu.vertical = false;
  // Kept before anything moves the number, because RefreshMyVip measures its shift from here.
  _myVipRectOriginPos = _myVipNumber.node().rect()->at();
}

// Each part is drawn once after the watches are set, as those report later changes. The menu isn't
// among the watched parts, so a change of level doesn't take away the selection that the player is
// looking at.
void VipOpenedView::OnEnable() {
  watchPlayer(*this, "vip_right_level", bind(this, &VipOpenedView::OnVipChange));
  watchPlayer(*this, "vip_exp", bind(this, &VipOpenedView::OnVipChange));
  watchPlayer(*this, "vip_time_limit", bind(this, &VipOpenedView::RefreshCountDownText));
  OnVipChange();
  RefreshVipExpSourceTip();
  startTimer(1000, 1000, &VipOpenedView::RefreshCountDownText);
  RefreshCountDownText();
  RefreshVipMenu();
  _rechargeView.show(false);
}

void VipOpenedView::OnVipChange() {
  SCRIPTED(OnVipChange);
  RefreshProgressBar();
  RefreshMyVip();
}

void VipOpenedView::RefreshProgressBar() {
  SCRIPTED(RefreshProgressBar);
  const int32_t next = vip_sys_helper::GetVipExpRange(myLevel() + 1)->minimum;
  // A minimum of 0 for the next level means that there is none, and the maximum of the own level
  // is the target instead. If the next level starts at 600, 450 points show "450/600" and fill the
  // bar to 0.75.
  const int32_t target = next != 0 ? next : vip_sys_helper::GetVipExpRange(myLevel())->maximum;
  const uint32_t exp = PlayerAvatar::Player()->vip_exp;
  _vipProgressText->text(fmt("{0}/{1}", exp, target));
  _vipExpProgressBar->Value(target > 0 ? float(exp) / float(target) : 0);
}

void VipOpenedView::RefreshMyVip() {
  SCRIPTED(RefreshMyVip);
  constexpr float kHalfDigit = 20;
  _myVipNumber->SetNumber(myLevel());
  // Level 9 sits 20 to the side of the original place, level 10 right on it, so one digit stays
  // centred where two would be. Starting from the stored place keeps the shift from adding up.
  _myVipNumber.node().rect()->at(_myVipRectOriginPos + Vec2(myLevel() <= 9 ? kHalfDigit : 0, 0));
}

void VipOpenedView::RefreshVipExpSourceTip() {
  SCRIPTED(RefreshVipExpSourceTip);
  constexpr int32_t kByPlayingText = 22035, kBySpendingText = 22034;
  _expSource2Text->text(
      ExtensionUtil::ToLanguage(kByPlayingText, ParamCells::number(GlobalParamId::login_daily_vipexp_i)));
  const auto exps = ParamCells::map(GlobalParamId::consumption_vipexp_m);
  if (exps->size() == 0) return;
  // One text has room for one rate, so the first entry is taken: what is spent, and the experience
  // for it. With an empty map the text stays as it is.
  const auto& [spent, exp] = *exps->begin();
  _expSource1Text->text(ExtensionUtil::ToLanguage(kBySpendingText, spent, exp));
}

void VipOpenedView::RefreshCountDownText() {
  SCRIPTED(RefreshCountDownText);
  constexpr int32_t kEndedText = 22033, kTimeLeftText = 22032;
  constexpr uint32_t kMinute = 60, kHour = 60 * kMinute, kDay = 24 * kHour;
  const uint32_t end = PlayerAvatar::Player()->vip_time_limit, now = Global::serverTimeStampSecond();
  // Must come before the subtraction: both times are unsigned, and the difference would wrap to a
  // huge number.
  if (end < now) return _leftTimeText->text(ExtensionUtil::ToLanguage(kEndedText));
  // With 90000 seconds to go this gives 90060, shown as 1 day, 1 hour, 1 minute. In the last
  // seconds it still shows 1 minute and not 0.
  const uint32_t left = end - now + kMinute;  // the minute that runs counts
  _leftTimeText->text(
      ExtensionUtil::ToLanguage(kTimeLeftText, left / kDay, left % kDay / kHour, left % kHour / kMinute));
}

void VipOpenedView::RefreshVipMenu() {
  SCRIPTED(RefreshVipMenu);
  _vipMenuKList->Fill<VipMenuItem>(vip_content_helper::GetVipLevelList());
  // Level 1 stands at index 0, so level 3 selects index 2. This needs a level list that starts at
  // 1 and has no gaps.
  const int32_t mine = myLevel() - 1;
  _vipMenuKList->SelectedIndex(mine);
  _vipMenuScrollView->JumpToSelectedIndex(mine);
  SelectVip(myLevel());
}

void VipOpenedView::OnSelectVip(KList* list, int32_t index) {
  SCRIPTED(OnSelectVip, list, index);
  // The index is turned into the level of that card, as SelectVip expects a level.
  SelectVip(static_cast<VipMenuItem*>(_vipMenuKList->Item(index))->record());
}

void VipOpenedView::SelectVip(int32_t vipLevel) {
  SCRIPTED(SelectVip, vipLevel);
  _rightKList->Fill<VipRightItem>(vip_content_helper::GetSortedRightDescIdList(vipLevel));
  _vipNumber->SetNumber(vipLevel);
}

void VipOpenedView::OnRechargeButtonClick() {
  SCRIPTED(OnRechargeButtonClick);
  _rechargeView.show(true);
}

// ---- The panel

void VipPanel::OnCreate() { _panelCloseButton->setFeature(FunctionIdEnum::ChargeEntry); }

// Lets the panel change views when the level moves from or to 0 while it is open.
void VipPanel::OnEnable() { watchPlayer(*this, "vip_right_level", bind(this, &VipPanel::Refresh)); }

void VipPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Chooses the view before the base class shows the panel.
  SetData(data);
  BasePanel::OnShow(data);
}

void VipPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  Refresh();
  BasePanel::SetData(data);
}

void VipPanel::Refresh() {
  SCRIPTED(Refresh);
  const bool isVip = myLevel() != 0;
  _notOpenView.show(!isVip);
  _openedView.show(isVip);
}

}  // namespace ModuleVip
