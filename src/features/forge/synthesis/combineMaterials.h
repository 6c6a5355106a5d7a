#pragma once
#include "items/BaseItemInfo.h"
#include "tables/item/combineTables.h"

namespace ModuleCombine {

// The pieces that go into the cells of a recipe for equipment. Other recipes, and those that take no broken ones, have
// no such choice.
CONSTANTS(CombineShowEquipType, None = -1, CommonEquip = 0, BrokenEquip = 1);

using Stacks = std::vector<Ref<BaseItemInfo>>;

// A recipe for equipment with the kind of pieces that the player has chosen.
struct EquipRecipe {
  Ref<GameData::combine_equips> row;
  int32_t type = CombineShowEquipType::None;

  int32_t mostCells() const;
  int32_t fewestCells() const;
  int32_t chance(int32_t filledCells) const;  // in per cent
  bool accepts(int32_t filledCells) const;
  std::vector<int32_t> pieces() const;  // the ids of what may go into the cells

  // What the player could put in, except for `used`. What the fixed materials need is kept back.
  Stacks candidates(const Stacks& used = {}) const;
};

}  // namespace ModuleCombine
