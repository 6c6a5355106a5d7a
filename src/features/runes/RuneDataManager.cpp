/*
 * Works out which runes a slot takes, which can be broken up or bought, and whether the two red
 * dots at the end of the file are lit. Each list starts from a bag or from the shop table, may be
 * filtered, and is put in order by one of the three sort functions. The inlay notice reuses the
 * same filter and canUpgrade, so the dot and the lists agree. Only the shop offers are kept
 * between calls; the other answers are read from the bags each time.
 */
#include "features/runes/RuneDataManager.h"

#include "features/dungeon/CopyData.h"
#include "features/functions/kinds.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "tables/growth/runeHelpers.h"
#include "tables/rules.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {

using namespace GameData;

DESCRIBE(RuneDataManager)

int32_t finishedTowerFloor() { return ofPlayer<CopyData>()->GetZodiVezuzurUvaziFinishLevel(); }

static bool isEssence(const Ref<BaseItemInfo>& rune) {
  return rune->ItemData->SubType() == RuneDataManager::ESSENCE_RUN_ID;
}

// Sorts the given list in place. A result below 0 counts as "less", and the stable sort leaves
// runes of equal rank in the order they came in.
static void sortRunes(const ItemStacks& runes, int32_t (*order)(const Ref<BaseItemInfo>&, const Ref<BaseItemInfo>&)) {
  sortStable(runes->items, [order](const auto& a, const auto& b) { return order(a, b) < 0; });
}

// ---- lists

ItemStacks RuneDataManager::ExchangeRuneList() const {
  GETTER(ExchangeRuneList);
  if (!_exchangeRuneList) InitExchangeRuneList();
  // Callers get a list of their own, so reordering or trimming it does not disturb the kept one.
  // The entries are references to the same runes.
  return make<List<Ref<BaseItemInfo>>>(_exchangeRuneList->items);
}

void RuneDataManager::InitExchangeRuneList() const {
  SCRIPTED(InitExchangeRuneList);
  _exchangeRuneList = make<List<Ref<BaseItemInfo>>>();
  rune_shop::table.each([this](const Ref<rune_shop>& offer) {
    _exchangeRuneList->items.push_back(ItemInfoCreator::CreateItemInfoWithLevel(offer->id(), offer->level()));
  });
  sortRunes(_exchangeRuneList, &ExchangeRuneSortFun);
}

// Essence is dropped here, before either public list is made, even if the table names its sub type
// for the slot.
ItemStacks RuneDataManager::fitting(int32_t posIndex) const {
  const auto slot = rune_slot_helper::GetCfgData(posIndex);
  const auto runes = BagDataManager::ofPlayer(BagType::RuneBag)->GetSubTypeItemsBySubTypes(slot->subtypes()->items);
  return filtered(runes, [](const Ref<BaseItemInfo>& rune) { return !isEssence(rune); });
}

ItemStacks RuneDataManager::GetInlayRuneList(int32_t posIndex) const {
  SCRIPTED(GetInlayRuneList, posIndex);
  const ItemStacks runes = fitting(posIndex);
  sortRunes(runes, &InlayRuneSortFun);
  return runes;
}

// Left unsorted, because CheckInlayNotice and HasRuneInlaid only ask for its size.
ItemStacks RuneDataManager::GetInlayRuneListWithoutInlaid(int32_t posIndex) const {
  SCRIPTED(GetInlayRuneListWithoutInlaid, posIndex);
  const auto inlaid = BagDataManager::ofPlayer(BagType::InlayRuneBag);
  return filtered(fitting(posIndex),
                  [&](const Ref<BaseItemInfo>& rune) { return !inlaid->HasSubTypeItems(rune->ItemData->SubType()); });
}

ItemStacks RuneDataManager::GetDecomposeRuneList() const {
  SCRIPTED(GetDecomposeRuneList);
  const ItemStacks runes = BagDataManager::ofPlayer(BagType::RuneBag)->GetAllItemList();
  sortRunes(runes, &DecomposeRuneSortFun);
  return runes;
}

// ---- orders

int32_t RuneDataManager::ExchangeRuneSortFun(const Ref<BaseItemInfo>& a, const Ref<BaseItemInfo>& b) {
  SCRIPTED_STATIC(RuneDataManager, ExchangeRuneSortFun, a, b);
  // The arguments are swapped, so the higher priority comes first: with 5 for a and 3 for b it
  // compares 3 to 5, and a leads.
  return orderOf(cast<RuneItemInfo>(b)->RuneShopPrior(), cast<RuneItemInfo>(a)->RuneShopPrior());
}

int32_t RuneDataManager::InlayRuneSortFun(const Ref<BaseItemInfo>& a, const Ref<BaseItemInfo>& b) {
  SCRIPTED_STATIC(RuneDataManager, InlayRuneSortFun, a, b);
  // Sub types not yet owned come first, then the higher quality; only the quality is swapped. An
  // unowned rune of quality 2 gives {0, 5} against {1, 2} for an owned one of quality 5, and so
  // leads.
  return orderOf({cast<RuneItemInfo>(a)->isSubTypeOwned(), b->Quality()},
                 {cast<RuneItemInfo>(b)->isSubTypeOwned(), a->Quality()});
}

int32_t RuneDataManager::DecomposeRuneSortFun(const Ref<BaseItemInfo>& a, const Ref<BaseItemInfo>& b) {
  SCRIPTED_STATIC(RuneDataManager, DecomposeRuneSortFun, a, b);
  // Essence goes to the end of the list, and the rest runs from high quality to low.
  return orderOf({isEssence(a), b->Quality()}, {isEssence(b), a->Quality()});
}

// ---- red dots

bool RuneDataManager::canUpgrade(const RuneItemInfo& rune) {
  // The next level is checked first, so a rune at the top is not upgradable whatever its cost.
  // Having exactly the cost is enough.
  return rune.hasNextLevel() && double(rune.UpgradeNeedMatericlNum()) <= double(PlayerAvatar::Player()->rune_essence());
}

bool RuneDataManager::CheckInlayNotice() const {
  SCRIPTED(CheckInlayNotice);
  const int32_t floor = finishedTowerFloor();
  const auto inlaid = BagDataManager::ofPlayer(BagType::InlayRuneBag);
  // One slot with something to do lights the dot. A filled slot counts if its rune can be
  // upgraded, an empty one if a rune of a free sub type fits; locked slots are passed over.
  return bool(rune_slot::table.first([&](const Ref<rune_slot>& slot) {
    if (slot->unlock_tower_level() > floor) return false;
    if (const auto rune = cast<RuneItemInfo>(inlaid->GetItemInfo(slot->id()))) return canUpgrade(*rune);
    return GetInlayRuneListWithoutInlaid(slot->id())->size() > 0;
  }));
}

bool RuneDataManager::CheckDecomposeNotice() const {
  SCRIPTED(CheckDecomposeNotice);
  return BagDataManager::ofPlayer(BagType::RuneBag)->HasSubTypeItems(ESSENCE_RUN_ID);
}

}  // namespace Modules::Data

// ---- red dots

DATA_NOTICE(Inlay, InlayFunction, ofPlayer<RuneDataManager>()->CheckInlayNotice())
DATA_NOTICE(RuneDecompose, RuneDecomposeFunction, ofPlayer<RuneDataManager>()->CheckDecomposeNotice())
