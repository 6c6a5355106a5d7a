/*
 * Sells goods whose price can partly be paid with coupons. The panel fills the list of goods,
 * shows how many coupons the bag holds and asks the server how much has been saved so far. The
 * answer, changes of the bag and sales arrive as events, each renewing its own part of the panel.
 * A sale also reaches the rows, where the one concerned renews its limits. Before a purchase the
 * row works out how much the coupons take off and lets the player confirm it.
 */
#include "features/activity/shops/LuckyTreasurePanel.h"

#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "events/ActivityEvents.h"
#include "events/BagEvents.h"
#include "features/activity/ActivityManager.h"
#include "features/activity/rewardRows.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "storage/remembered/LocalName.h"
#include "storage/remembered/TodayMark.h"
#include "tables/item/item_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/questions.h"

using GameData::item_helper;

namespace ModuleActivity {

DESCRIBE(LuckyTreasureItem, LuckyTreasurePanel)

static int64_t couponsOwned(const LuckyTreasureGoods& goods) {
  return BagDataManager::ofPlayer(BagType::ItemBag)->GetNum(goods.DeducibleItemID());
}

// ---- The panel

void LuckyTreasurePanel::OnEnable() {
  listen(ActivityEvents::ACTIVITY_UPDATE, &LuckyTreasurePanel::OnActivityUpdate);
  listen(ActivityEvents::LUCKY_TREASURE_COUPON_UPDATE, &LuckyTreasurePanel::OnCouponUpdate);
  // The rows listen to the same event for their limits; the panel takes it as a sign that the
  // savings may have changed.
  listen(ActivityEvents::LUCKY_TREASURE_INFO_UPDATE, &LuckyTreasurePanel::onSold);
  listen(BagEvents::Update, &LuckyTreasurePanel::OnBagUpdate);
}

void LuckyTreasurePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // The visit is marked before the notice is checked, or the check would still run on the old
  // mark.
  TodayMark{LocalName::LuckyTreasureActivity, TodayMark::Form::Second}.set();
  GameData::Function::CheckNotice(FunctionIdEnum::LuckyTreasureActivity);
  SetData(data);
  BasePanel::OnShow(data);
}

void LuckyTreasurePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto entry = cast<GameData::function>(data.object());
  const Ref<LuckyTreasureActivity> former = _activity;
  _activity = cast<LuckyTreasureActivity>(activityOf(entry ? entry->id() : FunctionIdEnum::LuckyTreasureActivity));
  // The sum belongs to one activity. For another it is wiped until the answer arrives; for the
  // same one the old text stays, so it does not flicker.
  if (_activity != former) _curSaveLabel->text("");
  // Just asks; OnCouponUpdate writes the sum once it is known.
  askForSavings();
  if (_activity) end_.show(_activity->EndTimeStamp());
  showGoods();
  BasePanel::SetData(data);
}

void LuckyTreasurePanel::askForSavings() {
  if (_activity) ActivityManager::Instance()->RequestLuckyTreasureSaveInfo(_activity->ActivityId());
}

// One answer may tell of several goods.
void LuckyTreasurePanel::onSold() { startTimer(0, 0, &LuckyTreasurePanel::askForSavings); }

// The goods come with the first data of the server.
void LuckyTreasurePanel::OnActivityUpdate(int32_t activityId) {
  SCRIPTED(OnActivityUpdate, activityId);
  // A list that is already filled is left alone, and its rows renew themselves through
  // OnInfoUpdate.
  if (_activity && _activity->ActivityId() == activityId && _itemList->Count() == 0) showGoods();
}

void LuckyTreasurePanel::showGoods() {
  _itemList->Fill<LuckyTreasureItem>(_activity ? _activity->ActivityRewardList() : make<Activity::Rewards>());
  showCoupons();
}

void LuckyTreasurePanel::OnBagUpdate(int32_t bagType) {
  SCRIPTED(OnBagUpdate, bagType);
  // The coupons lie in the item bag, so changes of other bags do not matter.
  if (bagType == BagType::ItemBag) showCoupons();
}

void LuckyTreasurePanel::showCoupons() {
  const auto goods = _activity ? _activity->ActivityRewardList() : nullptr;
  // The first of the goods decides which coupon is shown for the whole panel. With no goods the
  // icon is removed and the count is 0.
  const auto first = goods && goods->size() > 0 ? cast<LuckyTreasureGoods>((*goods)[0]) : nullptr;
  if (first)
    _itemIcon->SetIcon(item_helper::GetIcon(first->DeducibleItemID()));
  else
    _itemIcon->RemoveSprite();
  _itemNumLabel->text(toText(first ? couponsOwned(*first) : 0));
}

void LuckyTreasurePanel::OnCouponUpdate(int32_t activityId, int32_t saved) {
  SCRIPTED(OnCouponUpdate, activityId, saved);
  constexpr int32_t kSaved = 13353;
  // The event may be about another activity than the one shown.
  if (_activity && _activity->ActivityId() == activityId) _curSaveLabel->text(ExtensionUtil::ToLanguage(kSaved, saved));
}

// ---- One of the goods

void LuckyTreasureItem::OnEnable() {
  listen(ActivityEvents::LUCKY_TREASURE_INFO_UPDATE, &LuckyTreasureItem::OnInfoUpdate);
}

void LuckyTreasureItem::Refresh() {
  constexpr int32_t kPrice = 43003, kMostDeduction = 13354;
  const auto goods = record();
  if (!goods) return;
  // The kind of goods gives the currency: kind 1 is paid with item 2, kind 2 with item 3. What is
  // kept here is the icon, not the item.
  const int32_t currency = item_helper::GetIcon(goods->Type() + 1);
  _titleLabel->text(goods->Good()->Name());
  _itemGrid->SetItemDataWithBaseItemInfo(goods->Good());
  _orgPriceIcon->SetIcon(currency);
  _discountPriceIcon->SetIcon(currency);
  // The full price. The other label names the most that coupons can take off, not a price after
  // deduction.
  _orgPriceLabel->text(ExtensionUtil::ToLanguage(kPrice) + toText(goods->newPrice()));
  _discountPriceLabel->text(ExtensionUtil::ToLanguage(kMostDeduction, goods->DeducibleLimit()));
  RefreshLimits();
}

void LuckyTreasureItem::OnInfoUpdate(int32_t activityId, int32_t flashSaleId) {
  SCRIPTED(OnInfoUpdate, activityId, flashSaleId);
  if (record() && record()->ActivityId == activityId && record()->flashSaleId() == flashSaleId) RefreshLimits();
}

bool LuckyTreasureItem::isSoldOut() const {
  // Needs a record; the callers check for one first.
  const auto& goods = *record();
  // A limit or total of 0 means there is none. With a limit of 3 and 3 bought the goods are sold
  // out for this player; with a total of 0 the count left is not looked at.
  return (goods.personalBuyUplimit() > 0 && goods.personalBuyCount() >= goods.personalBuyUplimit()) ||
         (goods.totalCount() > 0 && goods.leftCount() < 1);
}

// What is sold out can be pressed all the same: the server says why not.
void LuckyTreasureItem::RefreshLimits() {
  SCRIPTED(RefreshLimits);
  constexpr int32_t kOwn = 13358, kServer = 13359, kLeftOf = 13360, kNoLimit = 13185;
  const auto& goods = *record();
  // A limit of 5 with 2 bought gives 3 of 5. Without a limit the subtraction would give -2, but
  // then the text for no limit is used and the number is dropped.
  auto lineOf = [](int32_t caption, int32_t left, int32_t total) {
    return ExtensionUtil::ToLanguage(caption) +
           (total < 1 ? ExtensionUtil::ToLanguage(kNoLimit) : ExtensionUtil::ToLanguage(kLeftOf, left, total));
  };
  const int32_t limit = goods.personalBuyUplimit();
  _personalLimitLabel->text(lineOf(kOwn, limit - goods.personalBuyCount(), limit));
  _serverLimitLabel->text(lineOf(kServer, goods.leftCount(), goods.totalCount()));
  if (isSoldOut())
    _buyBtn->SetButtonDisable(true);
  else
    _buyBtn->SetButtonActive();
}

void LuckyTreasureItem::OnBuyButtonClick() {
  SCRIPTED(OnBuyButtonClick);
  constexpr int32_t kBuyText = 13357;
  const auto goods = record();
  if (!goods || isStillPaying(ACTION_ACTIVITY_BUY_LUCKY_SHOP_REQ)) return;
  const auto buy = [activity = goods->ActivityId, id = goods->flashSaleId()] {
    ActivityManager::Instance()->RequestBuyLuckyTreasureItem(activity, id);
  };
  // No question is asked here, as there is nothing to confirm; the request goes out for the sake
  // of the server's answer.
  if (isSoldOut()) return buy();
  const auto priceNow = [goods] { return int64_t(goods->newPrice()); };
  const auto worth = float(GameData::global_params_helper::GetLuckyIconValue());  // of one coupon
  // The coupons owned, the limit of the goods and the price each cap the deduction. With 7 coupons
  // worth 10, a limit of 50 and a price of 80 it is 50, which leaves 30 to pay.
  const float deduction =
      std::min({float(couponsOwned(*goods)) * worth, float(goods->DeducibleLimit()), float(goods->newPrice())});
  // Rounded up, since a coupon cannot be split: 45 at a worth of 10 takes 5 coupons. A worth of 0
  // would divide by zero, so it counts as no coupons.
  const float coupons = worth > 0 ? std::ceil(deduction / worth) : 0;
  // The question may stay open for a while, so the agreed price goes along with a way to read the
  // present one.
  ask({.title = kUsualTitle,
       .text = ExtensionUtil::ToLanguage(kBuyText, coupons, deduction, goods->newPrice() - deduction),
       .onSure = atThisPrice(goods->newPrice(), priceNow, buy, bind(this, &LuckyTreasureItem::Refresh))});
}

}  // namespace ModuleActivity
