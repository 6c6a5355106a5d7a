/*
 * Carries out the clicks of the trading buttons. Handlers take the item or listing from the
 * tooltip, check what can be checked locally, and pass a request to the manager of mall, market,
 * guild or activity. Buying on the market is the longest path: own offer, balance, password and
 * finally a confirmation from a price limit upwards. The amounts for mall and guild exchange, and
 * the whole festival exchange, come from shared player data rather than the tooltip.
 */
#include "ui/tips/functions/tradeFunctions.h"

#include "common/TessikUtils.h"
#include "core/error_code.h"
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "features/activity/ActivityDataManager.h"
#include "features/activity/ActivityManager.h"
#include "features/functions/function_helper.h"
#include "features/guild/GuildDataManager.h"
#include "features/guild/GuildManager.h"
#include "features/mall/MallDataManager.h"
#include "features/mall/MallManager.h"
#include "features/market/MarketManager.h"
#include "features/market/marketRecords.h"
#include "items/kinds/EquipItemInfo.h"
#include "kernel/Method.h"
#include "protocol/TessikProtoUtils.h"
#include "storage/remembered/LocalName.h"
#include "tables/item/item_helper.h"
#include "tables/shop/market_helper.h"
#include "tables/system/global_params_helper.h"
#include "tables/system/GlobalParams.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleCommonUI {

DESCRIBE(ToolTipsOnSaleFunction, ToolTipsBuyFunction, ToolTipMarketSellFunction, ToolTipMarketBuyFunction,
         ToolTipMarketOutOfStockFunction, ToolTipExchangeFunction, ToolTipDonateFunction, ToolTipLimitExchangeFunction)

namespace {
std::string nameOfTraded(int32_t itemId) { return GameData::item_helper::GetItemName(itemId).value_or(""); }
constexpr int32_t kDiamondItem = 2;

// Gives null when the tooltip holds no mall item, so both callers test the result before using it.
Ref<MallItemData> goodsOf(const Ref<MallDataInfo>& stack) {
  return stack ? ofPlayer<MallDataManager>()->MallDataDict->entries.get(stack->MallId) : nullptr;
}

// After three wrong passwords the player has to wait, and is told so.
bool mustWaitForPassword() {
  constexpr int32_t kWaitTip = 20106;
  MarketManager& market = *MarketManager::Instance();
  // Only the third wrong password starts the wait; with one or two the player may go on at once.
  if (market.MarketPasswordErrorNum() < 3) return false;
  const uint32_t now = Global::serverTimeStampSecond(), wait = GlobalParams::GetPasswordInputCd();
  if (now < market.LastTimeMarketPasswordError())
    LoggerHelper::Error("MarketManager.LastTimeMarketPasswordError记录的时间有误");
  const uint32_t passed = now - market.LastTimeMarketPasswordError();
  // With a wait of 60 seconds and 45 passed, the tip names 15. Once the wait is over the count
  // returns to 0, which allows three more tries before the next wait.
  if (passed < wait)
    TessikUtils::FloatTips(kWaitTip, wait - passed);
  else
    market.MarketPasswordErrorNum(0);
  return passed < wait;
}
}  // namespace

bool ToolTipsOnSaleFunction::ButtonVisible(const Tip& tip) {
  SCRIPTED(ButtonVisible, tip);
  return false;
}

void ToolTipsOnSaleFunction::ClickHandler(const Tip& tip) { SCRIPTED(ClickHandler, tip); }

bool ToolTipsBuyFunction::ButtonVisible(const Tip& tip) {
  SCRIPTED(ButtonVisible, tip);
  const auto goods = goodsOf(cast<MallDataInfo>(tip->BaseItemInfo));
  // Goods without a condition are open to everyone; otherwise a check result of 0 lets the button
  // show.
  return goods && (!goods->Condition() ||
                   PlayerAvatar::Player()->CheckLimitWithIntIntDictionary(goods->Condition(), false) == 0);
}

void ToolTipsBuyFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  const auto stack = cast<MallDataInfo>(tip->BaseItemInfo);
  // The amount is whatever WannaBuyNum holds on the shared mall entry at the click; nothing here
  // sets it.
  if (const auto goods = goodsOf(stack))
    MallManager::Instance()->RequireBuyMallItem(goods->Version(), stack->MallId, goods->ItemID(), goods->WannaBuyNum);
}

bool ToolTipMarketSellFunction::ButtonVisible(const Tip& tip) {
  SCRIPTED(ButtonVisible, tip);
  return IsItemCanSell(tip);
}

bool ToolTipMarketSellFunction::IsItemCanSell(const Tip& tip) const {
  SCRIPTED(IsItemCanSell, tip);
  const auto stack = tip->BaseItemInfo;
  const auto piece = cast<EquipItemInfo>(stack);
  // Bound items, and equipment that is strengthened or carries gems, cannot be sold: a piece at
  // strengthen level 1 is refused even with no gem in it.
  if (!stack || stack->IsBind() || (piece && (piece->StrengthenLevel() != 0 || !piece->AttatchGemList().empty())))
    return false;
  return GameData::market_helper::GetTradeIdByItemId(stack->Id()) != 0 && GameData::isOpen(89);
}

void ToolTipMarketSellFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  // The player's own offers are requested before the edit panel opens, and not again once
  // hadQueryMyOnSale is set.
  if (!MarketManager::Instance()->hadQueryMyOnSale) MarketManager::Instance()->QueryMyOnSale();
  ExtensionUtil::Show(PanelName::MarketOnSaleEdit, tip->BaseItemInfo);
}

void ToolTipMarketBuyFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  constexpr int32_t kPasswordText = 20081, kOwnOfferTip = 20082, kTooLittleTip = 20080;
  const auto listing = tip->Param.to<Ref<PbTradeBuyInfo>>();
  if (listing->is_self) return TessikUtils::FloatTips(kOwnOfferTip);
  // Both sides are widened to 64 bits, so the comparison is signed whatever the field types. A
  // balance equal to the price is enough.
  if (int64_t(PlayerAvatar::Player()->money_diamond()) < int64_t(listing->total_price))
    return TessikUtils::FloatTips(kTooLittleTip, nameOfTraded(kDiamondItem));
  if (!listing->has_password) return MarketBuy(listing, "");
  // Asked before the dialog opens, so a player who must wait gets the tip instead of a password
  // box.
  if (mustWaitForPassword()) return;
  const auto question = make<MarketPasswordData>();
  question->content = ExtensionUtil::ToLanguage(kPasswordText);
  // The password may arrive after this call has returned, so the lambda holds references that keep
  // the button and the listing alive.
  question->action = [self = Ref(this), listing](std::string password) { self->MarketBuy(listing, password); };
  ExtensionUtil::Show(PanelName::MarketPassword, question);
}

// Before a dear purchase the player is asked, unless he has turned that off for today.
void ToolTipMarketBuyFunction::MarketBuy(const Ref<PbTradeBuyInfo>& info, const std::string& password) {
  SCRIPTED(MarketBuy, info, password);
  constexpr int32_t kQuestionText = 17221;
  // Copies the id and password, because the question may be answered after the parameters are
  // gone.
  auto buy = [id = info->trade_id, password] { MarketManager::Instance()->MarketBuy(id, password); };
  // At a limit of 100, a price of 99 is bought at once and 100 goes on to the question.
  if (int64_t(info->total_price) < GameData::global_params_helper::GetConsumptionSecondConfirmCondition()) return buy();
  askUnlessSilent({LocalName::CostDiamondLimitTip},
                  {.text = ExtensionUtil::ToLanguage(kQuestionText, info->total_price, nameOfTraded(kDiamondItem),
                                                     nameOfTraded(int32_t(info->item_id)), info->item_count),
                   .onSure = buy});
}

void ToolTipMarketOutOfStockFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  MarketManager::Instance()->OutOfStock(tip->Param.to<Ref<PbTradeBuyInfo>>()->trade_id);
}

// While he looked at it, somebody may have taken it, and somebody else have filled its cell.
static bool isReplacedInDepot(const BaseItemInfo& stack) {
  // Compares the built item data, so an equal item put into the same cell does not count as a
  // replacement.
  const auto content = [](const BaseItemInfo& one) { return TessikProtoUtils::BuildProto(one.CellItem->item_data); };
  bool isReplaced = false;
  for (const auto& one : *ofPlayer<GuildDataManager>()->allianceDepotList) {
    // Empty entries and other cells are skipped, so a cell that holds nothing leaves the result
    // false and the request goes out.
    if (!one || one->GridPosition() != stack.GridPosition()) continue;
    if (content(*one) == content(stack)) return false;
    isReplaced = true;
  }
  return isReplaced;
}

void ToolTipExchangeFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  if (isReplacedInDepot(*tip->BaseItemInfo))
    return SystemInfoManager::Instance()->Show(error_code::ERR_ALLIANCE_PKG_CELL_IS_NIL);
  GuildManager::Instance()->AllianceExchangeItemReq(tip->BaseItemInfo->GridPosition(),
                                                    ofPlayer<GuildDataManager>()->exchangeNum);
}

void ToolTipDonateFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  GuildManager::Instance()->AllianceDonateItemReq(tip->BaseItemInfo->GridPosition(), tip->BaseItemInfo->Id());
}

void ToolTipLimitExchangeFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  // The tooltip's item plays no part in the request, so currentExchange must be filled before the
  // click.
  const auto exchange = ofPlayer<ActivityDataManager>()->currentExchange;
  ActivityManager::Instance()->RequestDrawExchangeFestivalActivityReward(
      exchange->ActivityId, exchange->ExchangeConfigId(), exchange->exchangeCount);
}

}  // namespace ModuleCommonUI
