#pragma once
#include "items/kinds/EquipItemInfo.h"

namespace Modules::Data {

// Where a worn piece stands on the way to a suit level: on the last three steps all needs but the materials are met.
CONSTANTS(EquipSuitState, LockedByLevel = 0, Locked = 1, Finished = 2, CanUpgrade = 3, RedPoint = 4);

// The suits that the equipment makes up. A piece that has no scroll for a level can't reach it.
class SuitData : public Object {
  CLASS(SuitData, Object);
  using Piece = Ref<EquipItemInfo>;
  CONSTANT(int32_t, SUIT_ID, 29);
  CONSTANT(int32_t, GHOST_INDEX, 108);  // the functions of the two suit levels
  CONSTANT(int32_t, GOD_INDEX, 109);

  bool CheckNotice();
  bool CheckGhostCryNotice() const;
  bool CheckGodCryNotice() const;
  int32_t GetSuitState(const Piece& itemInfo, int32_t selectSuitLevel) const;  // an EquipSuitState
  bool IsMeetBaseNeedsByCurIndex(const Piece& item, int32_t curSuitLevelIndex) const;
  bool IsMeetMaterialsNeedsByCurIndex(const Piece& item, int32_t curSuitLevelIndex) const;
  bool IsMeetBaseLevelByCurIndex(const Piece& item, int32_t curSuitLevelIndex) const;

 private:
  bool canMakeAny(int32_t suitLevel) const;
};

}  // namespace Modules::Data

using Modules::Data::EquipSuitState;
using Modules::Data::SuitData;
