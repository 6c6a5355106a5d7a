/*
 * Works out how far each worn piece is from a suit level and sets the red dots of the two levels
 * from that. CheckNotice asks canMakeAny for each level, which runs GetSuitState over the worn
 * pieces; that in turn combines the scroll, the base needs and the materials. Nothing is stored
 * here, so each call reflects the equipment and the bag as they are.
 */
#include "features/forge/SuitData.h"

#include "features/forge/forgeRules.h"
#include "features/functions/FunctionData.h"
#include "features/functions/kinds.h"
#include "kernel/Method.h"
#include "tables/item/suitHelpers.h"
#include "tables/system/global_params_helper.h"
#include "world/player/ofPlayer.h"

namespace Modules::Data {

using GameData::equip_suit_helper;
using GameData::equip_suit_scroll_helper;

DESCRIBE(SuitData)

constexpr int32_t kGhostCry = 1, kGodCry = 2;

bool SuitData::CheckNotice() {
  SCRIPTED(CheckNotice);
  // Both are worked out before the "or", because each has its own dot to update; a short circuit
  // would leave the second one stale.
  const bool ghostCry = CheckGhostCryNotice(), godCry = CheckGodCryNotice();
  ofPlayer<FunctionData>()->UpdateFunctionSubIndexNotice(SUIT_ID, kGhostCry, ghostCry);
  ofPlayer<FunctionData>()->UpdateFunctionSubIndexNotice(SUIT_ID, kGodCry, godCry);
  return ghostCry || godCry;
}

bool SuitData::CheckGhostCryNotice() const {
  SCRIPTED(CheckGhostCryNotice);
  return canMakeAny(kGhostCry);
}
bool SuitData::CheckGodCryNotice() const {
  SCRIPTED(CheckGodCryNotice);
  return canMakeAny(kGodCry);
}
bool SuitData::canMakeAny(int32_t suitLevel) const {
  return std::ranges::any_of(wornEquipment(), [&](const Piece& piece) {
    // Only RedPoint counts: a piece that merely lacks materials is CanUpgrade and lights no dot.
    return piece->CanSuit() && GetSuitState(piece, suitLevel) == EquipSuitState::RedPoint;
  });
}

static int32_t scrollOf(const EquipItemInfo& piece, int32_t suitLevel) {
  // 0 stands for no scroll, which GetSuitState tests before it asks for needs.
  return piece.SuitTypeDict()->entries.get(suitLevel);
}
static int32_t suitOf(const EquipItemInfo& piece, int32_t suitLevel) {
  return equip_suit_scroll_helper::GetSuitId(scrollOf(piece, suitLevel));
}

int32_t SuitData::GetSuitState(const Piece& itemInfo, int32_t selectSuitLevel) const {
  SCRIPTED(GetSuitState, itemInfo, selectSuitLevel);
  // The order of the tests matters. A piece at suit level 2 is Finished for level 1 as well,
  // whatever its scrolls or materials are.
  if (itemInfo->SuitLevel() >= selectSuitLevel) return EquipSuitState::Finished;
  if (scrollOf(*itemInfo, selectSuitLevel) == 0) return EquipSuitState::LockedByLevel;
  if (IsMeetBaseNeedsByCurIndex(itemInfo, selectSuitLevel))
    return IsMeetMaterialsNeedsByCurIndex(itemInfo, selectSuitLevel) ? EquipSuitState::RedPoint
                                                                     : EquipSuitState::CanUpgrade;
  // Some base need is unmet here. If the suit level suffices, stairs, stars or quality are lacking
  // and the piece is Locked; if not, an earlier suit level has to come first.
  return IsMeetBaseLevelByCurIndex(itemInfo, selectSuitLevel) ? EquipSuitState::Locked : EquipSuitState::LockedByLevel;
}

bool SuitData::IsMeetBaseNeedsByCurIndex(const Piece& item, int32_t curSuitLevelIndex) const {
  SCRIPTED(IsMeetBaseNeedsByCurIndex, item, curSuitLevelIndex);
  // The stair limit is one for all suits, while the needs below depend on the suit that the scroll
  // leads to.
  if (item->Stairs() < GameData::global_params_helper::GetSuitStairLimit()) return false;
  const int32_t suit = suitOf(*item, curSuitLevelIndex);
  return item->StarLevel() >= equip_suit_helper::GetSuitStarNeed(suit) &&
         item->Quality() >= equip_suit_helper::GetSuitQualityNeed(suit) &&
         item->SuitLevel() >= equip_suit_helper::GetSuitLevelNeed(suit);
}

bool SuitData::IsMeetBaseLevelByCurIndex(const Piece& item, int32_t curSuitLevelIndex) const {
  SCRIPTED(IsMeetBaseLevelByCurIndex, item, curSuitLevelIndex);
  return item->SuitLevel() >= equip_suit_helper::GetSuitLevelNeed(suitOf(*item, curSuitLevelIndex));
}

bool SuitData::IsMeetMaterialsNeedsByCurIndex(const Piece& item, int32_t curSuitLevelIndex) const {
  SCRIPTED(IsMeetMaterialsNeedsByCurIndex, item, curSuitLevelIndex);
  // The loop's first part holds the dictionary for as long as its entries are read. A scroll
  // without materials passes.
  for (const auto materials = equip_suit_scroll_helper::GetSuitMaterialsDict(scrollOf(*item, curSuitLevelIndex));
       const auto& [material, count] : *materials)
    if (!ownsMaterial(material, count)) return false;
  return true;
}

}  // namespace Modules::Data

// ---- red dots

DATA_NOTICE(Suit, SuitFunction, ofPlayer<SuitData>()->CheckNotice())
