/*
 * Holds what the market's pages share about a traded item: its name, tier, bag, stack, unit price,
 * upgrade arrow and money display. Most of it branches on the item's type, with seven kinds of
 * pieces set apart from plain items. A listing passes through tradedStack to become a stack, which
 * UpgradeArrow then compares with what the player wears. Prices go through inMarketCurrency before
 * MarketMoneyItem shows them by showPrice.
 */
#include "features/market/selling/traded.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "items/BagData.h"
#include "items/itemCreators.h"
#include "items/kinds/EquipItemInfo.h"
#include "items/kinds/seals.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "tables/equipment/starVeinTables.h"
#include "tables/item/item_helper.h"
#include "tables/item/itemTables.h"
#include "tables/system/global_params_helper.h"

namespace ModuleMarket {

using GameData::item_helper;

DESCRIBE(MarketMoneyItem)

std::string nameOf(int32_t itemId) { return item_helper::GetItemName(itemId).value_or(""); }

// ---- Its tier

static std::string stageText(int32_t stage) { return GameData::global_params_helper::GetStairName(stage); }
static std::string levelText(int32_t level) { return ExtensionUtil::ToTopLevelString(level); }

// Star veins are spread over two tables. An id that is not in starvein_equip must have a row in
// starvein_evol.
static int32_t levelOfStarVein(int32_t itemId) {
  const auto piece = GameData::starvein_equip::table[itemId];
  return piece ? piece->level_need() : GameData::starvein_evol::table[itemId]->level_need();
}

static int32_t levelOfPlainItem(int32_t itemId) {
  constexpr int32_t kLevel = 1;
  // A stack of zero is made only to read the limits on its use. An item without limits counts as
  // level 0.
  const auto limits = ItemInfoCreator::CreateItemInfo(itemId, 0)->UseLimit();
  return limits ? limits->TryGetValue(kLevel) : 0;
}

// Some kinds are graded by a named stage and others by a level, so the text comes from different
// columns. Battle souls have no tier and give an empty string.
std::string tierText(int32_t itemId, TierOf list) {
  switch (item_helper::GetItemType(itemId)) {
    case BagItemType::Equip: return stageText(item_helper::GetEquipConfig(itemId)->stairs());
    case BagItemType::Seal: return stageText(GameData::item_shengyin::table[itemId]->stairs());
    case BagItemType::SacredEquip: return levelText(GameData::sz_equip::table[itemId]->level_need());
    case BagItemType::Ornament: return stageText(GameData::castsoul_decorate::table[itemId]->star());
    case BagItemType::HolyScar: {
      const auto row = GameData::item_holyscar::table[itemId];
      // A buy order names a holy scar by its star, any other list by its stairs.
      return stageText(list == TierOf::BuyOrder ? row->star() : row->stairs());
    }
    case BagItemType::StarVein: return levelText(levelOfStarVein(itemId));
    case BagItemType::BattleSoul: return "";
    default: return levelText(levelOfPlainItem(itemId));
  }
}

// Plain means none of the seven kinds below, whose stacks carry attributes of their own. Runes
// therefore count as plain, although bagOf gives them a separate bag.
bool isPlainItem(int32_t itemId) {
  using T = BagItemType;
  static constexpr int32_t kPieces[]{T::Equip,    T::Seal,     T::SacredEquip, T::Ornament,
                                     T::HolyScar, T::StarVein, T::BattleSoul};
  return std::ranges::find(kPieces, item_helper::GetItemType(itemId)) == std::end(kPieces);
}

int32_t bagOf(int32_t itemId) {
  switch (item_helper::GetItemType(itemId)) {
    case BagItemType::Rune: return BagType::RuneBag;
    case BagItemType::Seal: return BagType::SealBag;
    case BagItemType::SacredEquip: return BagType::SacredEquipBag;
    case BagItemType::Ornament: return BagType::OrnamentBag;
    case BagItemType::HolyScar: return BagType::HolyScarBag;
    case BagItemType::StarVein: return BagType::StarVeinBag;
    case BagItemType::BattleSoul: return BagType::BattleSoulBag;
    // Equipment lands here as well: EquipBag is where compare looks for the worn pieces, not for
    // those he could sell.
    default: return BagType::ItemBag;
  }
}

// A plain item needs only its id and count, and its attributes are ignored. A piece is wrapped in
// a PbItem so that its attributes reach the stack.
Ref<BaseItemInfo> tradedStack(uint32_t itemId, uint64_t count, const std::vector<Ref<PBAttr>>& attributes) {
  if (isPlainItem(int32_t(itemId))) return ItemInfoCreator::CreateItemInfo(int32_t(itemId), int64_t(count));
  const auto piece = make<PbItem>();
  piece->item_id = itemId;
  piece->item_cnt = count;
  piece->attries = attributes;
  return ItemInfoCreator::CreateItemInfoByPbItem(piece);
}

// Rounded up, so 10 for 4 gives 3 and not 2.5. A count of zero is treated as one.
int64_t priceOfOne(uint32_t total, uint64_t count) {
  return int64_t(std::ceil(float(total) / float(std::max<uint64_t>(count, 1))));
}

int32_t inMarketCurrency(int64_t price) {
  // Capped before the cast, which would otherwise not keep the value: 3,000,000,000 becomes
  // 2,147,483,647.
  return Global::GetMarketCurrencyValue(int32_t(std::min<int64_t>(price, INT32_MAX)));
}

// ---- Is it better?

void UpgradeArrow::hide() const {
  up_.show(false);
  down_.show(false);
}

// Exactly one arrow is visible afterwards; hide is the way to have none.
void UpgradeArrow::show(bool isBetter) const {
  up_.show(isBetter);
  down_.show(!isBetter);
}

// The worn piece is found by the subtype, which serves as its place in the bag. An empty place
// makes any piece better, while an equal score does not: 500 against 500 shows the arrow down.
template<class Piece> static bool isBetterThanWorn(const Piece& piece, int32_t wornIn) {
  const auto worn = cast<Piece>(BagDataManager::ofPlayer(wornIn)->GetItemInfo(piece.SubType()));
  return !worn || worn->Score() < piece.Score();
}

// The stack must not be null; compareEquipment checks that for its callers. Only equipment and
// seals can be judged, each against its own bag of worn pieces, and a forbidden stack is not
// judged at all.
void UpgradeArrow::compare(const Ref<BaseItemInfo>& stack) const {
  if (stack->IsForbid()) return hide();
  if (const auto piece = cast<EquipItemInfo>(stack))
    show(isBetterThanWorn(*piece, BagType::EquipBag));
  else if (const auto seal = cast<SealItemInfo>(stack))
    show(isBetterThanWorn(*seal, BagType::InlaySealBag));
  else
    hide();
}

// ---- Money

void MarketMoneyItem::SetInfo(int32_t itemID) {
  SCRIPTED(SetInfo, itemID);
  _icon->SetIcon(item_helper::GetIcon(itemID));
}

void MarketMoneyItem::SetNum(int32_t num) {
  SCRIPTED(SetNum, num);
  _numTxt->text(toText(num));
}

void MarketMoneyItem::SetDefaultContent(const std::string& content) {
  SCRIPTED(SetDefaultContent, content);
  _defaultContent = content;
  // Stands until the next SetNum or showPrice writes over it.
  _numTxt->text(content);
}

// Converts the price itself, whereas SetNum shows its number as it is.
void MarketMoneyItem::showPrice(int64_t price) {
  SetInfo(Global::GetMarketCurrencyId());
  SetNum(inMarketCurrency(price));
}

}  // namespace ModuleMarket
