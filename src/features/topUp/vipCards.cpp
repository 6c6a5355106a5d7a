/*
 * Shows VIP cards with their prices and carries a purchase from the button to the mall. The tip
 * view asks for mall data when it is enabled, listens for the update and fills its list at once,
 * so the rows are filled again when news comes. A row looks up the mall's offer to decide on its
 * button, and the click looks it up anew before it buys or offers the way to top up.
 */
#include "features/topUp/vipCards.h"

#include "core/ExtensionUtil.h"
#include "events/MallEvents.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/mall/MallDataManager.h"
#include "features/mall/MallManager.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "tables/item/item_helper.h"
#include "tables/shop/vipHelpers.h"
#include "ui/dialogs/questions.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleVip {

DESCRIBE(VipCardItem, VipRechargeCardItem, VipRechargeTipView)

static Ref<MallItemData> offerOf(const VipCard& card) {
  return ofPlayer<MallDataManager>()->GetMallDataByItemId(card->item_id());
}

void buyCard(const VipCard& card) {
  constexpr int32_t kTopUpText = 22037;
  const auto offer = offerOf(card);
  if (!offer) return;
  // Zero means that the player can pay the price; any other result leads to the question below.
  if (PlayerAvatar::Player()->CheckEnough(offer->BuyPrice()) == 0)
    return MallManager::Instance()->RequireBuyMallItem(offer->Version(), offer->Id(), offer->ItemID(), 1);
  ask({.text = kTopUpText, .onSure = [] {
         if (GameData::isOpen(FunctionIdEnum::Charge, true)) GameData::navigate(FunctionIdEnum::Charge);
       }});
}

static void showPrice(const BaseItemInfo& card, IconContainer& icon, eng::Text& amountText) {
  const auto price = card.BuyPrice();
  if (!price) return;
  // Returns in the first pass, so a price in two currencies shows just the first. An empty price
  // leaves icon and text as they were.
  for (const auto& [currency, amount] : *price) {
    icon.SetIcon(GameData::item_helper::GetIcon(currency));
    return amountText.text(ExtensionUtil::ToShort(amount));
  }
}

void VipCardItem::SetData(const Ref<BaseItemInfo>& cardItemInfo) {
  SCRIPTED(SetData, cardItemInfo);
  _itemGrid->SetItemDataWithBaseItemInfo(cardItemInfo);
  _cardNameText->text(cardItemInfo->Name());
  showPrice(*cardItemInfo, *_currencyIcon, *_currencyNumText);
}

void VipRechargeCardItem::Refresh() {
  Visible(bool(record()));
  if (!record()) return;
  const auto card = ItemInfoCreator::CreateItemInfo(record()->item_id(), 0);
  _itemGrid->SetItemDataWithBaseItemInfo(card);
  _cardNameText->text(card->ColorName());
  showPrice(*card, *_currencyIcon, *_currencyNumText);
  // A card without an offer keeps its price on show but loses the button, since buyCard would
  // return without doing anything.
  _buyButton.show(bool(offerOf(record())));
}

void VipRechargeCardItem::OnBuyButtonClick() {
  SCRIPTED(OnBuyButtonClick);
  buyCard(record());
}

void VipRechargeTipView::OnEnable() {
  ofPlayer<MallDataManager>()->UpdateMallData(false);  // it sells them at the prices that they show
  listen(MallEvents::MALL_INFO_UPDATE, &VipRechargeTipView::RefreshCardMenu);
  RefreshCardMenu();
}

void VipRechargeTipView::RefreshCardMenu() {
  SCRIPTED(RefreshCardMenu);
  _vipCardList->Fill<VipRechargeCardItem>(GameData::vip_card_helper::GetSortedVipCardList());
}

void VipRechargeTipView::OnClose() {
  SCRIPTED(OnClose);
  Visible(false);
}

}  // namespace ModuleVip
