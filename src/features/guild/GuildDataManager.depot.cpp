/*
 * Builds the guild depot's list and keeps the marks for clearing it. The default reward from the
 * global parameters is turned into stacks that come first, and the donated cells follow. Later
 * changes add or remove single stacks by their position. Marks are positions too, so removing a
 * stack also removes its mark, and both starting and ending a clearing empties them.
 */
#include "features/guild/GuildDataManager.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "tables/item/item_reward_helper.h"
#include "tables/system/global_params_helper.h"
#include "tables/system/ParamCells.h"
#include "tables/system/paramTables.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {
using GameData::global_params_helper;

// What everybody may always take out of the depot: a reward, and its price.
static std::pair<int32_t, int32_t> defaultReward() {
  constexpr int32_t kParameter = int32_t(GlobalParamId::alliance_pkg_default_reward_m);
  // The parameter must exist and have text before the helper is asked to read it; otherwise there
  // is no reward.
  const bool isNamed =
      GameData::global_params::table->ContainsKey(kParameter) && !GameData::ParamCells::text(kParameter).empty();
  const auto rewards = isNamed ? global_params_helper::GetAlliancePkgDefaultReward() : nullptr;
  // The empty pair is {0, 0}, and an id of 0 is what the callers take as no reward.
  if (!rewards || rewards->entries.size() == 0) return {};
  // Only the first entry counts: its key is the reward's id and its value the price, so 50 => 30
  // means reward 50 for 30.
  const auto first = rewards->entries.begin();
  return {first->key, first->value};
}

int32_t GuildDataManager::depotDefaultRewardId() const {
  GETTER(depotDefaultRewardId);
  return defaultReward().first;
}

int32_t GuildDataManager::depotRewardExchangeScore() const {
  GETTER(depotRewardExchangeScore);
  return defaultReward().second;
}

// Gives an empty list, not null, when the id, the row or the stacks are missing; depotGridCount
// and FillAllianceDepot use the result unchecked. The stacks depend on the vocation, so a player
// must exist once a reward is configured.
ItemStacks GuildDataManager::defaultRewardItemList() const {
  GETTER(defaultRewardItemList);
  const int32_t id = depotDefaultRewardId();
  const auto reward = id ? GameData::item_reward_helper::GetItemRewardDataCfg(id) : nullptr;
  const auto stacks =
      reward ? GameData::item_reward_helper::GetItemInfoList(reward, PlayerAvatar::Player()->vocation) : nullptr;
  return stacks ? stacks : make<List<Ref<BaseItemInfo>>>();
}

int32_t GuildDataManager::depotGridCount() const {
  GETTER(depotGridCount);
  // The default stacks take cells of their own on top of the limit: a limit of 100 and 2 stacks
  // give 102.
  return global_params_helper::GetAllianceCellCountLimit() + int32_t(defaultRewardItemList()->size());
}

void GuildDataManager::FillAllianceDepot(const Ref<PbAlliancePkg>& data) {
  SCRIPTED(FillAllianceDepot, data);
  // Assigning replaces the old content, so a repeated answer does not double the depot. The
  // donated stacks must come after this.
  allianceDepotList->items = defaultRewardItemList()->items;
  for (const auto& cell : data->items) allianceDepotList->add(ItemInfoCreator::CreateItemInfoByPbCellItem(cell));
}

void GuildDataManager::UpdateAllianceDepot(const Ref<PbCellOption>& cell) {
  SCRIPTED(UpdateAllianceDepot, cell);
  constexpr uint32_t kAdded = 1, kTaken = 3;
  if (cell->exec_type == kAdded) allianceDepotList->add(ItemInfoCreator::CreateItemInfoByPbCellItem(cell->cell_item));
  // Other kinds of change leave the list as it is, and an added stack is finished here as well.
  if (cell->exec_type != kTaken) return;
  const auto position = int32_t(cell->cell_item->cell_idx);
  std::erase_if(allianceDepotList->items,
                [&](const auto& stack) { return stack && stack->GridPosition() == position; });
  // Otherwise the mark would stay on an empty cell and pass to whatever is put there next.
  deselectBatchItem(position);
}

bool GuildDataManager::CheckGuildDepotItemSelect(int32_t cellIndex) const {
  SCRIPTED(CheckGuildDepotItemSelect, cellIndex);
  return std::ranges::count(_selectedBatchCellIndexs, cellIndex) > 0;
}

void GuildDataManager::selectBatchItem(int32_t cellIndex) {
  // Keeps each position in the list once, so a repeated selection does no harm.
  if (!CheckGuildDepotItemSelect(cellIndex)) _selectedBatchCellIndexs.push_back(cellIndex);
}
void GuildDataManager::deselectBatchItem(int32_t cellIndex) { std::erase(_selectedBatchCellIndexs, cellIndex); }

void GuildDataManager::clearDepot(bool isClearing) {
  isClearingDepot = isClearing;
  // Marks of an earlier round must not carry over, so they go on starting as well as on ending.
  _selectedBatchCellIndexs.clear();
}

// Drops each mark whose position has no stack in the given list: with marks 3 and 8 and stacks at
// 3 and 5, only 3 stays. An empty list removes all marks.
void GuildDataManager::keepSelected(const ItemStacks& shown) {
  std::erase_if(_selectedBatchCellIndexs, [&](int32_t position) {
    return std::ranges::none_of(*shown, [&](const auto& stack) { return stack && stack->GridPosition() == position; });
  });
}

}  // namespace Modules::Data
