/*
 * Sells goods whose price is given back after a wait. The panel finds the activity and deals its
 * rewards out to a fixed row of items, hiding those left over. An item fills in its texts, icons
 * and model once per reward, and after that follows the status alone, which picks the button to
 * show. During the wait a timer keeps the remaining time fresh. Buying and drawing send a request
 * with the ids of the reward, and the update event for those ids brings the item up to date.
 */
#include "features/activity/shops/FreeBuyActivityPanel.h"

#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "core/time/TessikTimeUtil.h"
#include "events/ActivityEvents.h"
#include "features/activity/ActivityManager.h"
#include "features/activity/rewardRows.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "tables/growth/fashion_helper.h"
#include "tables/growth/wingHelpers.h"
#include "tables/item/item_helper.h"
#include "tables/system/functionTables.h"
#include "ui/dialogs/questions.h"
#include "world/player/PlayerAvatar.h"

using GameData::item_helper;

namespace ModuleActivity {

DESCRIBE(FreeBuyActivityRewardItem, FreeBuyActivityPanel)

// ---- The panel

void FreeBuyActivityPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void FreeBuyActivityPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto entry = cast<GameData::function>(data.object());
  const auto activity = activityOf(entry ? entry->id() : 0);
  // An activity that is missing or not open does not replace the one already held, so the panel
  // keeps showing the former goods.
  if (activity && activity->IsOpen(false)) _data = cast<FreeBuyActivity>(activity);
  // With no activity the empty list hides all the items.
  const auto rewards = _data ? _data->ActivityRewardList() : make<Activity::Rewards>();
  for (size_t i = 0; i < REWARD_COUNT; i++) {
    // Two rewards hide the third item; a fourth reward would not be shown.
    goods_[i].show(i < rewards->size());
    // The item reads the reward at once, so it must not be null.
    if (i < rewards->size()) goods_[i]->SetData(cast<FreeBuyActivityReward>((*rewards)[i]));
  }
  if (_data) end_.show(_data->EndTimeStamp());
  BasePanel::SetData(data);
}

// ---- One of the goods

void FreeBuyActivityRewardItem::OnEnable() {
  listen(ActivityEvents::ACTIVITY_REWARD_UPDATE, &FreeBuyActivityRewardItem::OnActivityRewardUpdate);
  // The status may have changed while the item was disabled. Before the first SetData there is no
  // reward to read.
  if (_data) RefreshState();
}

// Writes what stays the same for a reward. What changes with a purchase is left to RefreshState,
// so an update need not load the model again.
void FreeBuyActivityRewardItem::SetData(const Ref<FreeBuyActivityReward>& freeBuyActivityReward) {
  SCRIPTED(SetData, freeBuyActivityReward);
  _data = freeBuyActivityReward;
  _fightForceText->text(toText(_data->FightForce()));
  _costIconContainer->SetIcon(item_helper::GetIcon(_data->PriceItemId()));
  _costNumText->text(toText(_data->PriceItemCount()));
  _goodItemNameText->text(_data->Item()->Name());
  _goodItem->SetItemDataWithBaseItemInfo(_data->Item());
  _fallbackIconContainer->SetIcon(item_helper::GetIcon(_data->FallBackItemId()));
  _fallbackNumText->text(toText(_data->FallBackItemCount()));
  showModel();
  RefreshState();
}

// A wing or the like stands alone, and so does a weapon of the wardrobe; the player himself wears its clothes.
void FreeBuyActivityRewardItem::showModel() {
  constexpr int32_t kWing = 1, kFashion = 2;                     // the kinds of models
  constexpr int32_t kClothes = 1, kWeapon = 2, kSoulWeapon = 3;  // of fashion
  constexpr int32_t kWeaponModel = 5;
  const auto& player = *PlayerAvatar::Player();
  const int32_t model = _data->ModelId();
  // The fashion table is asked for fashion only, as the id of a wing means nothing there. Without
  // a row the type stays 0, no branch below applies and the model is left as it is.
  const auto fashion = _data->ModelType() == kFashion ? GameData::fashion_helper::GetInstanceCfg(model) : nullptr;
  const int32_t type = fashion ? fashion->type() : 0;
  if (_data->ModelType() == kWing)
    _modelComponent->LoadEquipModelAlone(model, player.vocation,
                                         GameData::wing_and_changeling_helper::GetEquipType(model), true,
                                         _data->ShowParamInUI());
  else if (type == kWeapon || type == kSoulWeapon)
    _modelComponent->LoadEquipModelAlone(model, player.vocation, kWeaponModel, true, _data->ShowParamInUI());
  else if (type == kClothes)
    _modelComponent->ShowAvatar({.vocation = player.vocation,
                                 .cloth = model,
                                 .greatWeapon = int32_t(player.great_weapon_dress_id),
                                 .weapon = int32_t(player.weapon_dress_id)});
}

void FreeBuyActivityRewardItem::OnActivityRewardUpdate(int32_t activityId, int32_t subId) {
  SCRIPTED(OnActivityRewardUpdate, activityId, subId);
  // The items all hear the same event, so both ids must match for the right one to react.
  if (_data && _data->ActivityId == activityId && _data->SubId == subId) RefreshState();
}

void FreeBuyActivityRewardItem::RefreshState() {
  SCRIPTED(RefreshState);
  constexpr int32_t kLookAgainMs = 30000;
  // The statuses exclude one another, so at most one of the four buttons is visible.
  const int32_t status = _data->status();
  _buyButton.show(status == FreeBuyState::UnDeposit);
  _purchasedButton.show(status == FreeBuyState::DepositAndCantDraw);
  _drawButton.show(status == FreeBuyState::DepositAndCanDraw);
  _finishButton.show(status == FreeBuyState::Finish);
  // Stopped before the status is judged, so that no countdown runs on after the wait is over.
  stopTimer(&FreeBuyActivityRewardItem::showWait);
  if (status != FreeBuyState::DepositAndCantDraw) return;
  // The timer first fires after half a minute, so the text is written at once. It counts in
  // minutes at the finest, so looking twice a minute is enough.
  showWait();
  startTimer(kLookAgainMs, kLookAgainMs, &FreeBuyActivityRewardItem::showWait);
}

// The less than a minute that may be left counts as one.
void FreeBuyActivityRewardItem::showWait() {
  constexpr int32_t kDays = 66002, kHours = 66003;
  constexpr int64_t kMinute = 60, kHour = 3600, kDay = 86400;
  const int64_t left = secondsUntil(_data->FallBackTimeStamp());
  // The wait is over, so the buttons are chosen anew. The status must have left DepositAndCantDraw
  // by then, because these two methods call each other.
  if (left <= 0) return RefreshState();
  const int64_t shown = std::max(left, kMinute);
  // 90000 seconds read as 1 day and 1 hour, 5000 as 1 hour and 23 minutes, 30 as 0 hours and 1
  // minute. Exactly one day is not above kDay and reads as 24 hours.
  _countDownText->text(shown > kDay ? ExtensionUtil::ToLanguage(kDays, shown / kDay, shown % kDay / kHour)
                                    : ExtensionUtil::ToLanguage(kHours, shown / kHour, shown % kHour / kMinute));
}

void FreeBuyActivityRewardItem::OnBuyButtonClick() {
  SCRIPTED(OnBuyButtonClick);
  constexpr int32_t kBuyText = 66007, kTooFewText = 66004, kBoundDiamonds = 3;
  if (!_data || isStillPaying(ACTION_FREE_BUY_DEPOSIT)) return;
  const int32_t currency = _data->PriceItemId(), price = _data->PriceItemCount();
  // Keeps copies of the ids, so the request concerns the goods he was asked about even if the item
  // has been given others meanwhile.
  const auto buy = [activity = _data->ActivityId, id = _data->SubId] {
    ActivityManager::Instance()->RequestFreeBuyDeposit(activity, id);
  };
  const std::string question =
      ExtensionUtil::ToLanguage(kBuyText, price, item_helper::GetItemName(currency), _data->Item()->ColorName());
  askIfSure({.text = question, .onSure = [=] {
               // Counted after the first yes, so the bag is judged as it is then. With a price of
               // 100 and 60 bound diamonds a second question follows; any other currency goes
               // straight to the request.
               const bool isTooFew =
                   currency == kBoundDiamonds && BagDataManager::ofPlayer(BagType::ItemBag)->GetNum(currency) < price;
               if (!isTooFew) return buy();
               askIfSure({.text = kTooFewText, .onSure = buy});
             }});
}

void FreeBuyActivityRewardItem::OnDrawButtonClick() {
  SCRIPTED(OnDrawButtonClick);
  if (_data) ActivityManager::Instance()->RequestFreeBuyDraw(_data->ActivityId, _data->SubId);
}

}  // namespace ModuleActivity
