/*
 * Answers questions about the player's bags that several forge features ask, and places a total
 * among the steps of a bonus. The functions keep no state and read the bag anew at each call.
 */
#include "features/forge/forgeRules.h"

#include "items/BagData.h"
#include "tables/item/item_helper.h"

std::vector<Ref<EquipItemInfo>> wornEquipment() {
  std::vector<Ref<EquipItemInfo>> pieces;
  // The loop's initialiser holds the list, so it stays alive while its stacks are visited.
  for (const auto worn = BagDataManager::ofPlayer(BagType::EquipBag)->GetTypeItemInfo(BagItemType::Equip);
       const auto& stack : *worn)
    if (const auto piece = cast<EquipItemInfo>(stack)) pieces.push_back(piece);
  return pieces;
}

bool ownsMaterial(int32_t itemId, int64_t count) {
  return GameData::item_helper::GetMyMoneyCountByItemId(itemId) >= count;
}

int32_t levelOfWornGems() {
  int32_t sum = 0;
  // A gem without a row in the table adds nothing to the sum.
  for (const auto& piece : wornEquipment())
    for (const auto& inlay : piece->AttatchGemList())
      if (const auto gem = GameData::item_gem_helper::GetCfgData(int32_t(inlay->gem_id))) sum += gem->gem_level();
  return sum;
}

bool isStillIn(int32_t bag, const Ref<BaseItemInfo>& stack) {
  // Compares the object itself, not its id: another object at the same position counts as a
  // different stack.
  return stack && BagDataManager::ofPlayer(bag)->GetItemInfo(stack->GridPosition()) == stack;
}

// With steps at 10, 20 and 30, a total of 20 has reached 20 and has 30 next. Each side keeps the
// step nearest to the total, so the result does not depend on the order of the map.
BonusSteps BonusSteps::at(int32_t total, const ById<int32_t>& effectsByTotal) {
  BonusSteps steps;
  for (const auto& [needed, effect] : effectsByTotal) {
    std::optional<Step>& side = needed <= total ? steps.reached : steps.next;
    if (!side || std::abs(needed - total) < std::abs(side->total - total)) side = Step{needed, effect};
  }
  return steps;
}
