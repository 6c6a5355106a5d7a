/*
 * Sends the mall's requests to the server and handles the answers. A purchase starts in
 * RequireBuyMallItem, which checks that the price shown still holds and may ask about diamonds; it
 * goes on to RPCWithTips, which may ask about a large sum, and then to the server. The answers put
 * the counts into MallDataManager before the red dots are checked. The answer to a version query
 * sets off the query for the counts. RequestBuyItem joins the same path when an item is lacking.
 */
#include "features/mall/MallManager.h"

#include "core/action_config.h"
#include "core/error_code.h"
#include "core/ExtensionUtil.h"
#include "events/EventDispatcher.h"
#include "events/MallEvents.h"
#include "features/dungeon/CopyData.h"
#include "features/mall/MallDataManager.h"
#include "items/BagManager.h"
#include "items/itemCreators.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "protocol/sales.h"
#include "storage/remembered/LocalName.h"
#include "tables/item/item_helper.h"
#include "tables/rules.h"
#include "tables/shop/mall_helper.h"
#include "tables/system/global_params_helper.h"
#include "tables/system/GlobalParams.h"
#include "ui/dialogs/questions.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Mgr {

using GameData::global_params_helper;
using GameData::mall_helper;

DESCRIBE(MallManager)

static constexpr int32_t kDiamonds = 2, kBoundDiamonds = 3;

// An unknown item gives an empty name.
static std::string nameOf(int32_t itemId) { return GameData::item_helper::GetItemName(itemId).value_or(""); }
// Reads the present table, not the goods listed, by the same rule as MallItemData::made. The offer
// must have a row.
static Ref<IntIntDictionary> priceOf(int32_t mallId) {
  const auto row = mall_helper::GetConfig(mallId);
  return row->onsale_price()->Count() > 0 ? row->onsale_price() : row->price();
}
// When the price has changed, or the offer has ended, the open shops show that, too: he isn't refused twice.
static Question::Action atPresentPrice(int32_t mallId, int32_t currency, const Question::Action& buy) {
  // Differs from a real price, so the end of an offer counts as a change.
  constexpr int64_t kEnded = -1;
  const auto price = [=] {
    // Must be asked before priceOf, which dereferences the row.
    const bool isOffered = GameData::market_data::table->ContainsKey(mallId);
    return isOffered ? int64_t(priceOf(mallId)->TryGetValue(currency)) : kEnded;
  };
  // The price is taken now, and the function is handed over as well, so that it can be read again
  // later.
  return atThisPrice(price(), price, buy, [] { ofPlayer<MallDataManager>()->UpdateMallData(false); });
}

// ---- Versions and counts

void MallManager::RequireMallVersion(int32_t mallVersion) {
  SCRIPTED(RequireMallVersion, mallVersion);
  RPC(ACTION_MARKET_QUERY_VERSION, {mallVersion});
}

void MallManager::RequireMallBuyInfo(int32_t mallVersion) {
  SCRIPTED(RequireMallBuyInfo, mallVersion);
  RPC(ACTION_MARKET_QUERY_BUY_COUNT, {mallVersion});
}

ANSWER(OnMarketResp, MallManager, OnMarketResp)
void MallManager::OnMarketResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnMarketResp, actionId, errorId, bytes);
  answer(actionId, errorId, bytes,
         {{ACTION_MARKET_BUY, &MallManager::onBought},
          {ACTION_MARKET_QUERY_BUY_COUNT, &MallManager::onCounts},
          {ACTION_MARKET_QUERY_VERSION, &MallManager::onVersion}});
}

void MallManager::onBought(const Ref<PbMarketBuyCount>& count) {
  ofPlayer<MallDataManager>()->UpdateMallDataBuyInfo(count);
  MallDataManager::checkDots();
}

void MallManager::onCounts(const Ref<PbMarketBuysInfo>& counts) {
  ofPlayer<MallDataManager>()->UpdateMallDataInfo(counts);
  MallDataManager::checkDots();
  // Comes after the update, so listeners find the new counts.
  EventDispatcher::TriggerEvent(MallEvents::REFRESH_SHOW_MYSTERY_MALL);
}

void MallManager::onVersion(const Ref<PbMarketVersion>& version) {
  const int32_t own = mall_helper::GetClientVersion();
  // Raised only when the versions differ; the counts are asked for in either case, with the
  // client's own version.
  if (int32_t(version->version) != own) EventDispatcher::TriggerEvent(MallEvents::MALL_INFO_UPDATE);
  RequireMallBuyInfo(own);
}

// ---- A purchase

// When the table was renewed and nobody has listed the goods anew, the shops still show the old price.
static bool showsPresentPrice(int32_t mallId) {
  const auto mall = ofPlayer<MallDataManager>();
  // Fetched before UpdateMallData, since the old price can't be looked up after that.
  const auto shown = mall->MallDataDict->entries.get(mallId);
  const auto row = GameData::market_data::table[mallId];
  if (row && (!shown || shown->isOf(*row))) return true;
  mall->UpdateMallData(false);
  const auto listed = mall->MallDataDict->entries.get(mallId);
  if (!listed) return false;  // it has ended
  for (const auto prices = shown->BuyPrice(); const auto& [currency, amount] : *prices)
    if (listed->BuyPrice()->entries.get(currency) != amount) return false;
  return true;
}

void MallManager::RequireBuyMallItem(int32_t mallVersion, int32_t mallId, int32_t itemId, double num) {
  SCRIPTED(RequireBuyMallItem, mallVersion, mallId, itemId, num);
  // A refusal comes after the goods were listed anew, so a second try meets the present price.
  if (!showsPresentPrice(mallId)) return SystemInfoManager::Instance()->Show(error_code::ERR_MARKET_VERSION_ERR);
  // Holds copies of the arguments, because it may run only once a question is answered.
  const auto buy = [=, this] { RPCWithTips(ACTION_MARKET_BUY, {mallVersion, mallId, itemId, num}); };
  const bool isVip = PlayerAvatar::Player()->vip_right_level() != 0;
  // No diamond question for a VIP, for an item that is itself a VIP card, or for a price without
  // diamonds.
  if (isVip || GameData::holds(GlobalParams::GetVipCardIdList()->items, itemId) ||
      priceOf(mallId)->IndexOf(kDiamonds) < 0)
    return buy();
  mall_helper::CheckCostDiamondBox(atPresentPrice(mallId, kDiamonds, buy));
}

void MallManager::RPCWithTips(action_config action, const std::vector<Value>& args) {
  SCRIPTED(RPCWithTips, action, args);
  constexpr int32_t kQuestionText = 17221;
  const auto buy = [=, this] { RPC(paid(ACTION_MARKET_BUY), args); };
  // The places are those of RequireBuyMallItem: version, offer, item, number. On a shorter list
  // at() throws.
  const int32_t itemId = args.at(2).to<int32_t>();
  const double count = args.at(3).to<double>();
  const double limit = global_params_helper::GetConsumptionSecondConfirmCondition();
  const auto mallId = args.at(1).to<int32_t>();
  for (const auto price = priceOf(mallId); const auto& [currency, amount] : *price) {
    const double total = count * amount;
    // A total equal to the limit already asks. With a limit of 100 and a price of 30, three pieces
    // (90) go through and four (120) don't. Other currencies are never asked about.
    if ((currency != kDiamonds && currency != kBoundDiamonds) || total < limit) continue;
    // Leaves the loop, so there is one question at most, and the purchase now hangs on its answer.
    return askUnlessSilent(
        {LocalName::CostDiamondLimitTip},
        {.text = ExtensionUtil::ToLanguage(kQuestionText, total, nameOf(currency), nameOf(itemId), count),
         .onSure = atPresentPrice(mallId, currency, buy)},
        TickCounts::WhenAnswered);
  }
  buy();
}

void MallManager::RequestBuyItem(int32_t itemId, int64_t useCount, const Callback<void()>& callback) {
  SCRIPTED(RequestBuyItem, itemId, useCount, callback);
  constexpr int32_t kFullBagTip = 33283;
  // Needing 10 and holding 4 leaves 6 to buy. When nothing is missing, neither the offer nor the
  // callback follows.
  const int64_t owned = itemRules::heldByPlayer(itemId), missing = useCount - owned;
  if (missing <= 0) return;
  // Bag and listing are looked at when this runs, not when the offer is made. An item that isn't
  // listed by then sends nothing.
  const auto buy = [=, this] {
    if (ofPlayer<CopyData>()->IsBagItemFulled()) return SystemInfoManager::Instance()->Show(kFullBagTip);
    if (const auto goods = ofPlayer<MallDataManager>()->GetMallDataByItemId(itemId))
      RequireBuyMallItem(goods->Version(), goods->Id(), goods->ItemID(), double(missing));
  };
  BagManager::offersToBuy(*ItemInfoCreator::CreateItemInfo(itemId, owned), missing, buy, callback);
}

}  // namespace Modules::Mgr
