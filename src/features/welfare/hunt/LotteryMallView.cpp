/*
 * Lists the goods of one mall type, shows the player's points, and buys a piece after a question.
 * SetData chooses the type; from then on the list is refilled when the mall's data changes, and
 * the points when lottery_money does. A purchase runs from the cell's button through askIfSure to
 * MallManager.
 */
#include "features/welfare/hunt/LotteryMallView.h"

#include "core/ExtensionUtil.h"
#include "events/MallEvents.h"
#include "features/mall/MallDataManager.h"
#include "features/mall/MallManager.h"
#include "kernel/Method.h"
#include "tables/item/item_helper.h"
#include "tables/shop/mall_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleLottery {

DESCRIBE(LotteryMallItem, LotteryMallView)

void LotteryMallItem::Refresh() {
  const auto& goods = record();
  if (!goods) return;
  name_->text(goods->ColorName());
  cell_->SetItemDataWithBaseItemInfo(make<MallDataInfo>(goods->Id()));
  const auto prices = goods->BuyPrice();
  // Hidden, not just left unfilled, for goods without a price: a reused cell would otherwise show
  // the price of its last record.
  price_.show(prices->size() > 0);
  if (prices->size() == 0) return;
  price_->SetInfo(prices->begin()->key);
  price_->SetNum(prices->begin()->value);
}

void LotteryMallItem::OnBuyButtonClick() {
  SCRIPTED(OnBuyButtonClick);
  constexpr int32_t kQuestion = 25639;
  const auto goods = record();
  const auto prices = goods ? goods->BuyPrice() : nullptr;
  if (!prices || prices->size() == 0) return;
  const auto [currency, price] = *prices->begin();
  // The closures copy what they need, because the cell may hold another record by the time the
  // player answers.
  const auto buy = [version = goods->Version(), id = goods->Id(), item = goods->ItemID()] {
    MallManager::Instance()->RequireBuyMallItem(version, id, item, 1);
  };
  // Looks the goods up again by id, so that atThisPrice can compare the price now with the one in
  // the question. Goods no longer listed count as 0.
  const auto priceNow = [currency, id = goods->Id()] {
    const auto listed = ofPlayer<MallDataManager>()->MallDataDict->entries.get(id);
    return listed ? listed->BuyPrice()->entries.get(currency) : 0;
  };
  askIfSure({.text = ExtensionUtil::ToLanguage(kQuestion, price, GameData::item_helper::GetItemName(currency),
                                               goods->ColorName(), 1),
             .onSure = atThisPrice(price, priceNow, buy)});
}

void LotteryMallView::OnEnable() {
  listen(MallEvents::MALL_INFO_UPDATE, &LotteryMallView::UpdateMallInfo);
  watchPlayer(*this, "lottery_money", bind(this, &LotteryMallView::OnRefreshLotterMoney));
  MallManager::Instance()->RequireMallVersion(GameData::mall_helper::GetClientVersion());
}

void LotteryMallView::SetData(int32_t mallType) {
  SCRIPTED(SetData, mallType);
  // Must be stored first: UpdateMallInfo reads it, here and at each later event.
  _mallType = mallType;
  OnRefreshLotterMoney();
  UpdateMallInfo();
}

void LotteryMallView::OnRefreshLotterMoney() {
  SCRIPTED(OnRefreshLotterMoney);
  points_->text(toText(PlayerAvatar::Player()->lottery_money));
}

void LotteryMallView::UpdateMallInfo() {
  SCRIPTED(UpdateMallInfo);
  const auto goods = ofPlayer<MallDataManager>()->goodsOf(_mallType, 0);
  // Where the type has no goods an empty list goes in, which clears the cells of the type shown
  // before.
  goods_->Refill<LotteryMallItem>(goods ? goods->items : std::vector<Ref<MallItemData>>());
}

}  // namespace ModuleLottery
