/*
 * Answers which pieces an equipment recipe may take and at what chance. Questions about cells go
 * to one of two helpers, depending on whether broken pieces were chosen. candidates() walks the
 * ids of pieces() through the player's bags and leaves out stacks in use and those that the fixed
 * materials need.
 */
#include "features/forge/synthesis/combineMaterials.h"

#include "items/BagData.h"
#include "tables/item/combine_helper.h"
#include "tables/item/item_helper.h"
#include "tables/rules.h"

namespace ModuleCombine {

using GameData::combine_helper;
using GameData::item_helper;
using Broken = GameData::combine_equips_extent_helper;

// Only BrokenEquip leads to the broken tables; None is treated like CommonEquip.
static bool isBroken(const EquipRecipe& recipe) { return recipe.type == CombineShowEquipType::BrokenEquip; }

int32_t EquipRecipe::mostCells() const {
  return isBroken(*this) ? Broken::GetBrokenMaxCellNum(row) : combine_helper::GetMaxCellNum(row);
}
int32_t EquipRecipe::fewestCells() const {
  return isBroken(*this) ? Broken::GetBrokenMinCellNum(row) : combine_helper::GetMinCellNum(row);
}
int32_t EquipRecipe::chance(int32_t filledCells) const {
  return isBroken(*this) ? Broken::GetSuccessRate(row, filledCells) : combine_helper::GetSuccessRate(row, filledCells);
}

// A number of cells is allowed only if the table of chances has an entry for it. Without a table
// nothing is accepted.
bool EquipRecipe::accepts(int32_t filledCells) const {
  const auto chances = isBroken(*this) ? Broken::GetBrokenSuccessRate(row) : row->success_rate();
  return chances && chances->IndexOf(filledCells) >= 0;
}

std::vector<int32_t> EquipRecipe::pieces() const {
  const auto all = isBroken(*this) ? Broken::GetBrokenEquipMaterials(row) : Ref<List<int32_t>>(row->equip_materials());
  std::vector<int32_t> ids;
  // An id listed twice is kept once; otherwise candidates() would offer its stacks twice.
  if (all)
    for (int32_t id : *all) GameData::addOnce(ids, id);
  return ids;
}

Stacks EquipRecipe::candidates(const Stacks& used) const {
  OrderedMap<int32_t, int32_t> kept;
  for (const auto& [id, count] : *row->materials()) kept.getOrAdd(id) += count;
  Stacks found;
  const auto take = [&](const Ref<BaseItemInfo>& stack, int32_t bag, bool keepsBack) {
    // Written before the test for used stacks, so those carry their bag too. The stack is shared,
    // so other holders see the change.
    stack->BagTypeForCombine = bag;
    if (std::ranges::count(used, stack) > 0) return;
    // Each stack held back lowers the need by one. With a need of 2 and three unused stacks of
    // that id, the first two are skipped and the third is offered.
    int32_t* needed = keepsBack ? kept.tryGet(stack->Id()) : nullptr;
    if (needed && *needed > 0)
      --*needed;
    else
      found.push_back(stack);
  };
  for (int32_t id : pieces()) {
    const bool isEquip = item_helper::IsEquip(id);
    const int32_t bag = isEquip ? BagType::ItemBag : BagType::HolyScarBag;
    for (const auto stacks = BagDataManager::ofPlayer(bag)->GetItemInfoList(id); const auto& stack : *stacks)
      if ((isEquip || stack->CellItem->item_data->strenglevel == 0) && stack->isBroken() == isBroken(*this))
        take(stack, bag, !isBroken(*this));
    if (!item_helper::IsEquipedCombineItem(id)) continue;
    for (const auto worn = BagDataManager::ofPlayer(BagType::EquipBag)->GetItemInfoList(id); const auto& stack : *worn)
      take(stack, BagType::EquipBag, true);
  }
  return found;
}

}  // namespace ModuleCombine
