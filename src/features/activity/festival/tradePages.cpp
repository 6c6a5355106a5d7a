/*
 * Runs two trading pages: goods bought with one kind of item, and trades of several items for one.
 * Refresh calls Look on the activity, fills the column with rows and sets the countdown. The rows
 * listen to bag updates on their own, since prices, greyed cells and buttons depend on what the
 * player holds. Trades go out as requests through ActivityManager, except that stackable goods
 * first open a tooltip, with the chosen goods left in ActivityDataManager::currentExchange.
 */
#include "features/activity/festival/tradePages.h"

#include "core/ExtensionUtil.h"
#include "events/ActivityEvents.h"
#include "events/BagEvents.h"
#include "features/activity/ActivityDataManager.h"
#include "items/BagData.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "tables/item/item_helper.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ToolTipsManager.h"
#include "world/player/ofPlayer.h"

using GameData::item_helper;

namespace ModuleActivity {

DESCRIBE(ExchangeFestivalActivityItem, ExchangeFestivalActivityPanel, CollectionExchangeWrapper,
         CollectionFestivalActivityRewardItemItem, CollectionFestivalActivityRewardItem,
         CollectionFestivalActivityPanel)

// ---- Goods for one kind of item

void ExchangeFestivalActivityPanel::Refresh() {
  activity()->Look();
  goods_.show<ExchangeFestivalActivityItem>(activity()->ActivityRewardList());
  end_.show(activity()->EndTimeStamp());
}

void ExchangeFestivalActivityItem::OnEnable() {
  ActivityRewardRow::OnEnable();
  // Reruns UpdateState for an update of any bag, unlike the collection row, which looks at the
  // bag's type.
  listen(BagEvents::Update, &ExchangeFestivalActivityItem::UpdateState);
}

void ExchangeFestivalActivityItem::SetRewardList() {
  SCRIPTED(SetRewardList);
  const auto goods = as<ExchangeFestivalActivityReward>();
  if (!goods) return;
  _itemGrid->SetItemDataWithBaseItemInfo(goods->Good());
  // The goods may lack an item: the name is then empty, and the grid is handed the null.
  _itemNameText->text(goods->Good() ? goods->Good()->ColorName() : "");
  _currencyIconContainer->SetIcon(item_helper::GetIcon(goods->costItemId()));
}

void ExchangeFestivalActivityItem::UpdateState() {
  SCRIPTED(UpdateState);
  RefreshNumText();
  RefreshButtonStatus();
}

void ExchangeFestivalActivityItem::RefreshNumText() {
  SCRIPTED(RefreshNumText);
  constexpr int32_t kPrice = 13206, kLeft = 13205, kNoLimit = 13185;
  constexpr float kGap = 5;
  const auto goods = as<ExchangeFestivalActivityReward>();
  if (!goods) return;
  // The bag is counted under shownItemId(costItemId()), while the icon in SetRewardList is looked
  // up by the cost id itself.
  const int64_t owned =
      BagDataManager::ofPlayer(BagType::ItemBag)->GetNum(GameData::shownItemId(goods->costItemId()));
  _currencyInfoText->text(ExtensionUtil::ToLanguage(kPrice, owned, goods->costItemCount()));
  eng::Rectangle& icon = _currencyIconContainer.node().makeRect();
  // Measured after the price text has been set, because the width depends on it. With the label at
  // x = 100 and a text 60 wide, the icon goes to 165; its y is kept.
  const float end = _currencyInfoText.node().makeRect().at().x + _currencyInfoText->naturalWidth();
  icon.at({end + kGap, icon.at().y});
  // A limit of 0 means unlimited. Otherwise the rest never drops below 0: a limit of 5 with 7
  // bought shows 0.
  _numText->text(ExtensionUtil::ToLanguage(kLeft) + (goods->LimitNum() == 0
                                                         ? ExtensionUtil::ToLanguage(kNoLimit)
                                                         : toText(std::max(goods->LimitNum() - goods->BuyNum(), 0))));
}

// Exactly one of the two buttons is visible. A row without a record counts as not buyable.
void ExchangeFestivalActivityItem::RefreshButtonStatus() {
  SCRIPTED(RefreshButtonStatus);
  const bool canBuy = record() && record()->IsNotice();
  _exchangeButton.show(canBuy);
  _exchangeGrayButton.show(!canBuy);
}

// Both buttons lead here. Goods that don't stack, or that can't be bought now, are requested at
// once and singly; stackable ones go to the tooltip.
void ExchangeFestivalActivityItem::OnExchangeButtonClick() {
  SCRIPTED(OnExchangeButtonClick);
  constexpr int32_t kOffers = 2;  // the tooltip with the goods' price
  const auto goods = as<ExchangeFestivalActivityReward>();
  if (!goods) return;
  // Good() is tested for null before its stack size is read, and the tooltip below relies on the
  // same test.
  if (!goods->IsNotice() || !goods->Good() || goods->Good()->MaxStackCount() <= 1)
    return ActivityManager::Instance()->RequestDrawExchangeFestivalActivityReward(goods->ActivityId,
                                                                                  goods->ExchangeConfigId(), 1);
  // Set before the tooltip opens, so that the goods are already known by then.
  ofPlayer<ActivityDataManager>()->currentExchange = goods;
  ToolTipsManager::Instance()->ShowItemTip(goods->Good(), PanelName::ExchangeFestivalActivity, kOffers);
}

// ---- Several items for one

void CollectionFestivalActivityPanel::Refresh() {
  activity()->Look();
  trades_.show<CollectionFestivalActivityRewardItem>(activity()->ActivityRewardList());
  end_.show(activity()->EndTimeStamp());
}

void CollectionFestivalActivityRewardItem::OnEnable() {
  ActivityRewardRow::OnEnable();
  listen(BagEvents::Update, &CollectionFestivalActivityRewardItem::OnBagUpdate);
}

void CollectionFestivalActivityRewardItem::OnBagUpdate(int32_t bagType, uint32_t cell) {
  SCRIPTED(OnBagUpdate, bagType, cell);
  // The cells grey their costs by what the player holds, so the row's data is refreshed and not
  // just its state. Other bags are ignored.
  if (bagType == BagType::ItemBag) DoRefreshData();
}

// Lays the trade out as cells in reading order. Two costs make count 3: the costs get places 1 and
// 2, the prize place 3.
void CollectionFestivalActivityRewardItem::SetRewardList() {
  SCRIPTED(SetRewardList);
  const auto trade = as<CollectionFestivalActivityReward>();
  if (!trade) return;
  std::vector<Ref<CollectionExchangeWrapper>> cells;
  const auto costs = trade->CostItemList();
  const int32_t count = int32_t(costs->size()) + 1;
  for (const auto& cost : *costs)
    cells.push_back(make<CollectionExchangeWrapper>(cost, count, int32_t(cells.size()) + 1));
  // The prize takes the last place, which is how the cell recognises it.
  cells.push_back(make<CollectionExchangeWrapper>(trade->Reward(), count, count));
  _list->Refill<CollectionFestivalActivityRewardItemItem>(cells);
}

// The button can be pressed in any case: the server says what lacks.
void CollectionFestivalActivityRewardItem::UpdateState() {
  SCRIPTED(UpdateState);
  constexpr int32_t kLeft = 13184, kNoLimit = 66282, kUpperRight = 2;
  const auto trade = as<CollectionFestivalActivityReward>();
  if (!trade) return;
  _leftCountText->align(kUpperRight);
  // Without a value the trades are unlimited.
  const auto left = trade->tradesLeft();
  _leftCountText->text(left ? ExtensionUtil::ToLanguage(kLeft, *left) : ExtensionUtil::ToLanguage(kNoLimit));
  if (trade->IsNotice())
    _drawButton->SetButtonActive();
  else
    _drawButton->SetButtonDisable(true);
}

void CollectionFestivalActivityRewardItemItem::Refresh() {
  const auto cell = record();
  if (!cell) return;
  // Of three cells, the first shows the plus (1 < 2), the second the equals sign (2 == 2) and the
  // prize neither. With a single cost there are two cells and no plus.
  const bool isPrize = cell->CurrentIndex == cell->TotalCount;
  _addImage.show(cell->CurrentIndex < cell->TotalCount - 1);
  _equalImage.show(cell->CurrentIndex == cell->TotalCount - 1);
  _itemGrid->Context = PanelName::CollectionFestivalActivity;
  // The prize is shown without the held amount. A cost without data goes the same way, since its
  // id could not be read.
  if (isPrize || !cell->Data) return _itemGrid->SetItemDataWithBaseItemInfo(cell->Data);
  const int32_t item = cell->Data->Id();
  // Costs are given both the held and the needed amount, so the grid can grey them.
  _itemGrid->SetItemDataWithGrey(item, itemRules::heldByPlayer(item), cell->Data->StackCount());
}

}  // namespace ModuleActivity
