/*
 * Runs a shop that sells goods of the mall for what the player carries. Opening it asks for the
 * mall's data by version and draws what is already known; news of the mall, of bought numbers or
 * of the item bag then runs the same update of list and balance. Each row works out from its
 * record how many are left and whether its button is usable, and a press sends the purchase to the
 * mall manager. The row changes no count itself: that comes back with the events.
 */
#include "features/activity/shops/ExploreExchangePanel.h"

#include "core/ExtensionUtil.h"
#include "events/BagEvents.h"
#include "events/MallEvents.h"
#include "features/mall/MallDataManager.h"
#include "features/mall/MallManager.h"
#include "items/BagData.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "tables/item/item_helper.h"
#include "tables/shop/mall_helper.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/widgets/restingButtons.h"
#include "world/player/ofPlayer.h"

using GameData::item_helper;

namespace ModuleActivity {

DESCRIBE(ExploreExchangeItem, ExploreExchangePanel)

// ---- The panel

void ExploreExchangePanel::OnEnable() {
  listen(MallEvents::MALL_BOUGHT_NUM_UPDATE, &ExploreExchangePanel::UpdateMallInfo);
  listen(MallEvents::MALL_INFO_UPDATE, &ExploreExchangePanel::UpdateMallInfo);
  listen(BagEvents::Update, &ExploreExchangePanel::OnBagUpdate);
}

void ExploreExchangePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  MallManager::Instance()->RequireMallVersion(GameData::mall_helper::GetClientVersion());
  // Opening the shop counts as having seen its notice. SetData leaves the flag alone, so new data
  // for an open panel does not clear it.
  if (const auto activity = cast<ExploreMapActivity>(data.object())) activity->IsExchangeNotice = false;
  SetData(data);
  BasePanel::OnShow(data);
}

void ExploreExchangePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  if (const auto activity = cast<ExploreMapActivity>(data.object())) end_.show(activity->EndTimeStamp());
  UpdateMallInfo();
  BasePanel::SetData(data);
}

void ExploreExchangePanel::OnBagUpdate(int32_t bagType) {
  SCRIPTED(OnBagUpdate, bagType);
  // The balance at the top counts items, so changes in other bags need no redraw.
  if (bagType == BagType::ItemBag) UpdateMallInfo();
}

// What the goods cost is counted at the top. The rows are kept: he gains things while he presses a button.
void ExploreExchangePanel::UpdateMallInfo() {
  SCRIPTED(UpdateMallInfo);
  std::vector<Ref<MallItemData>> sorted;
  // A copy, so the sort below leaves the order of the shared goods alone. Without goods it stays
  // empty, which clears the list.
  if (const auto goods = ExploreMapActivity::shopGoods()) sorted = goods->items;
  std::ranges::stable_sort(sorted, {}, &MallItemData::Order);
  goods_->Refill<ExploreExchangeItem>(sorted);
  if (sorted.empty()) return;
  // The first of the goods stands for the shop: its price names the currency whose amount is shown
  // at the top.
  const auto price = sorted[0]->BuyPrice();
  for (const auto& [item, amount] : *price) {
    currency_->SetIcon(item_helper::GetIcon(item));
    owned_->text(toText(itemRules::heldByPlayer(GameData::shownItemId(item))));
  }
}

void ExploreExchangePanel::showTips() {
  constexpr int32_t kRules = 13366;
  showRules(&tips_.node(), ExtensionUtil::ToLanguage(kRules), TipsDirection::TopRight);
}

// ---- One of the goods

void ExploreExchangeItem::Refresh() {
  constexpr int32_t kPrice = 20789, kLimit = 13358, kLeftOf = 13360;
  const auto goods = record();
  if (!goods) return;
  name_->text(goods->Name());
  item_->SetItemDataWithBaseItemInfo(make<MallDataInfo>(goods->Id()));
  const auto price = goods->BuyPrice();
  for (const auto& [item, amount] : *price) {
    price_->text(ExtensionUtil::ToLanguage(kPrice) + toText(amount));
    currency_->SetIcon(item_helper::GetIcon(item));
  }
  // A stock of 0 or less means no limit. With a stock of 5 and 2 bought, 3 are left and the button
  // works; with 5 bought none are left and it rests. With a stock of 0 the limit is hidden and the
  // button stays usable.
  const int32_t stock = goods->StockNum(), left = stock - goods->BoughtNum;
  limit_.show(stock > 0);
  limit_->text(ExtensionUtil::ToLanguage(kLimit) + ExtensionUtil::ToLanguage(kLeftOf, left, stock));
  setUsable(*buy_, stock <= 0 || left > 0);
}

void ExploreExchangeItem::OnBuyButtonClick() {
  SCRIPTED(OnBuyButtonClick);
  const auto goods = record();
  // The row may hold goods that the mall has dropped since it was filled, so the purchase is sent
  // only if the mall's current data still has their id.
  if (goods && ofPlayer<MallDataManager>()->MallDataDict->entries.has(goods->Id()))
    MallManager::Instance()->RequireBuyMallItem(goods->Version(), goods->Id(), goods->ItemID(), goods->WannaBuyNum);
}

}  // namespace ModuleActivity
