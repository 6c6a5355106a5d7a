/*
 * Fills the dialog in which the player agrees to sell into another's order, and sends the sale
 * when he confirms. Show stores the order and works out the unit price and the gain after tax;
 * OnClickConfirm relies on that stored order, so Show must come first.
 */
#include "features/market/selling/MarketSellConfirmView.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/texts/ColorDefine.h"
#include "features/market/MarketManager.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "protocol/market.h"
#include "tables/item/item_helper.h"
#include "tables/shop/vipHelpers.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMarket {

using GameData::item_helper;

DESCRIBE(MarketSellConfirmView)

void MarketSellConfirmView::Show(const Ref<PbTradeWishInfo>& wishInfo) {
  SCRIPTED(Show, wishInfo);
  constexpr int32_t kGainText = 20048, kTaxText = 20049;
  _wishInfo = wishInfo;
  const auto itemId = int32_t(wishInfo->item_id);
  const int32_t currency = Global::GetMarketCurrencyId(), vipLevel = PlayerAvatar::Player()->vip_right_level();
  // A percentage that depends on the player's VIP level.
  const int32_t tax = GameData::vip_sys_helper::GetMarketTaxRate(vipLevel);
  const float total = float(wishInfo->total_price);
  _item->SetItemData(itemId, int64_t(wishInfo->item_count));
  _nameTxt->text(ColorDefine::GetColorHtmlStringByColorId(item_helper::GetQuality(itemId), nameOf(itemId)));
  _moneyItem->SetInfo(currency);
  // Rounded down, where the listings round up: 10 for 3 gives 3 here. The next line caps it, since
  // SetNum takes 32 bits.
  const int64_t priceOfEach = trunc64(total / float(std::max<uint64_t>(wishInfo->item_count, 1)));
  _moneyItem->SetNum(int32_t(std::min<int64_t>(priceOfEach, INT32_MAX)));
  // With a tax of 5 and a total of 250 he gets 95 / 100 * 250 = 237.5, shown as 237.
  _contentTxt->text(ExtensionUtil::ToLanguage(kGainText, trunc64(float(100 - tax) / 100 * total),
                                              MarketManager::nameOfCurrency(currency)));
  _taxTxt->text(ExtensionUtil::ToLanguage(kTaxText, vipLevel, tax));
}

void MarketSellConfirmView::OnClickConfirm() {
  SCRIPTED(OnClickConfirm);
  constexpr int32_t kTooLittleTip = 20080;
  const auto itemId = int32_t(_wishInfo->item_id);
  // Counted at the moment of the tap, as the bag may have changed since Show. If he has too few,
  // the tip appears and the dialog stays open.
  if (BagDataManager::ofPlayer(bagOf(itemId))->GetNum(itemId) < int64_t(_wishInfo->item_count))
    return TessikUtils::FloatTips(kTooLittleTip, nameOf(itemId));
  Visible(false);
  MarketManager::Instance()->SellOthersWantToBuy(_wishInfo->wish_id);
}

}  // namespace ModuleMarket
