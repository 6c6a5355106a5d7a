/*
 * Finds the piece behind a row's record by trying a place first, then a suit record, then the
 * record as the piece itself.
 */
#include "features/forge/worn/wornPieces.h"

#include "kernel/Method.h"

namespace ModuleForge {

DESCRIBE(WornPlace, EnChantEquipWrapper, SoulEquipWrapper, EquipSuitWrapper)

Ref<EquipItemInfo> pieceOf(const Value& record) {
  if (const auto place = cast<WornPlace>(record.object())) return place->piece();
  if (const auto row = cast<EquipSuitWrapper>(record.object())) return row->itemInfo;
  return cast<EquipItemInfo>(record.object());
}

}  // namespace ModuleForge
