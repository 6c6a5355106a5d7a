/*
 * Shows the offers of the mystery shop as a sorted list of cards. Showing the panel clears the
 * notice and sends the version request; events and level changes then lead to UpdateMallInfo,
 * which sorts the manager's list and fills one MysteryMallItem per offer. Each card also listens
 * by itself, so a purchase or a new level updates it without a new list.
 */
#include "features/mall/MysteryMallPanel.h"

#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "events/MallEvents.h"
#include "features/mall/MallDataManager.h"
#include "features/mall/MallManager.h"
#include "features/mall/MallPanel.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "tables/item/item_helper.h"
#include "tables/shop/mall_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/tips/ToolTipsManager.h"
#include "ui/widgets/restingButtons.h"
#include "ui/widgets/watchPlayer.h"

namespace ModuleMall {

DESCRIBE(MysteryMallItem, MysteryMallPanel)

// ---- An offer

void MysteryMallItem::OnEnable() {
  listen(MallEvents::MALL_BOUGHT_NUM_UPDATE, &MysteryMallItem::UpdateMallData);
  watchPlayer(*this, "level", bind(this, &MysteryMallItem::UpdateBuyBtnState));
}

// The price must exist. It is read as one currency: each entry overwrites the icon and the label
// of the one before.
static void showPrice(const ItemPrice& price, int32_t text, IconContainer& icon, eng::Text& label) {
  for (const auto& [currency, amount] : *price) {
    icon.SetIcon(GameData::item_helper::GetIcon(currency));
    label.text(ExtensionUtil::ToLanguage(text) + toText(amount));
  }
}

void MysteryMallItem::Refresh() {
  if (!record()) return;
  _itemName->text(record()->Name());
  _itemGrid->SetItemDataWithBaseItemInfo(make<MallDataInfo>(record()->Id()));
  _itemGrid->onClick = bind(this, &MysteryMallItem::OnClickItem);
  SetLevelRange(record()->LevelRangeCanBuy());
  showPrice(record()->OriginalPrice(), 43003, *_originalPriceIcon, *_originalPrice);
  showPrice(record()->DiscountPrice(), 43004, *_currentPriceIcon, *_currentPrice);
  UpdateLimitBuyNum();
  UpdateBuyBtnState();
}

void MysteryMallItem::SetLevelRange(const Ref<List<int32_t>>& range) {
  SCRIPTED(SetLevelRange, range);
  // Levels above the top level are shown as steps beyond it. With a top level of 80, the range 60
  // to 70 keeps its numbers, 75 to 90 gives 75 and 10, and 85 to 90 gives 5 and 10, each case with
  // its own text.
  constexpr int32_t kBelowTop = 43001, kBeyondTop = 43002, kAcrossTop = 43006;
  // A range needs exactly two numbers, the first below the second. Otherwise the error is logged
  // and the label keeps its text.
  if (!range || range->size() != 2 || (*range)[0] >= (*range)[1])
    return LoggerHelper::Error("神秘商店等级区间配置有误");
  const int32_t lowest = (*range)[0], highest = (*range)[1], top = GameData::global_params_helper::GetTopLevel();
  const int32_t text = top < lowest ? kBeyondTop : top >= highest ? kBelowTop : kAcrossTop;
  _levelRange->text(
      ExtensionUtil::ToLanguage(text, top < lowest ? lowest - top : lowest, top < highest ? highest - top : highest));
}

void MysteryMallItem::UpdateLimitBuyNum() {
  constexpr int32_t kLeft = 17207, kSoldOut = 17219, kForYouText = 43005;
  const int32_t left = record()->left(), stock = record()->StockNum();
  // A stock of 0 hides the line. With a stock of 5, 2 left gives the kLeft text with 2 and 5, and
  // 0 left gives kSoldOut.
  _numLimit.show(stock != 0);
  if (stock > 0)
    _numLimit->text(ExtensionUtil::ToLanguage(kForYouText) +
                    ExtensionUtil::ToLanguage(left < 1 ? kSoldOut : kLeft, left, stock));
}

void MysteryMallItem::UpdateBuyBtnState() {
  // A level change can call this apart from Refresh, so the record is tested here too.
  if (!record()) return;
  setUsable(*_buyBtn, mall().CanBuyMysteryItem(record()));
}

void MysteryMallItem::UpdateMallData(int32_t marketId) {
  // Every card hears of every purchase, and only the one with this id redraws its number and
  // button.
  if (!record() || record()->Id() != marketId) return;
  UpdateLimitBuyNum();
  UpdateBuyBtnState();
}

void MysteryMallItem::OnBuyItem() { openOffer(*record()); }
void MysteryMallItem::OnClickItem() { ToolTipsManager::Instance()->ShowItemTip(make<MallDataInfo>(record()->Id()), 0); }

// ---- The shop

void MysteryMallPanel::OnEnable() {
  // This event draws the list as it stands, while the other two go through listAnew, which calls
  // the manager's check first.
  listen(MallEvents::REFRESH_SHOW_MYSTERY_MALL, &MysteryMallPanel::UpdateMallInfo);
  listen(MallEvents::MALL_INFO_UPDATE, &MysteryMallPanel::listAnew);
  keepCurrent(this, {"level"}, &MysteryMallPanel::listAnew);
}

void MysteryMallPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  mall().IsShowMysteryMallNotice = false;
  MallManager::Instance()->RequireMallVersion(GameData::mall_helper::GetClientVersion());
  BasePanel::OnShow(data);
}

void MysteryMallPanel::listAnew() {
  mall().CheckMysteryMallBtn();  // its list still has the goods of the old level, with the old prices
  UpdateMallInfo();
}

void MysteryMallPanel::UpdateMallInfo() {
  SCRIPTED(UpdateMallInfo);
  constexpr size_t kCardsThatFit = 4;
  auto& offers = mall().NeedShowMysteryMallList->items;
  // Sorts the manager's own list, not a copy. The sort is stable, so offers of equal order do not
  // swap places between two updates.
  sortStable(offers, [](const auto& a, const auto& b) { return a->Order() < b->Order(); });
  // Four cards make two rows of two and need no scrolling; a fifth turns it on.
  _scrollView->ScrollRect()->vertical = offers.size() > kCardsThatFit;
  _mallItemList->Fill<MysteryMallItem>(offers);
}

}  // namespace ModuleMall
