#include "items/BagData.h"

#include "kernel/Method.h"
#include "world/player/PlayerDataManager.h"

DESCRIBE(BagData, BagDataManager)

void BagData::FillByLua(const Ref<PbPkgData>& data) {
  SCRIPTED(FillByLua, data);
  cells_.clear();
  for (size_t i = 0; i < data->items.size(); i++) {
    const auto cell = data->items[i];
    cells_.add(int32_t(cell->cell_idx), ItemInfoCreator::CreateItemInfoByPbCellItem(cell));
  }
}

BagData::Stacks BagData::GetAllItemList() const {
  SCRIPTED(GetAllItemList);
  const auto stacks = make<List<Ref<BaseItemInfo>>>();
  for (const auto& [cell, stack] : cells_)
    if (stack) stacks->items.push_back(stack);
  return stacks;
}

int64_t BagData::GetItemNum(int32_t itemId) const {
  SCRIPTED(GetItemNum, itemId);
  int64_t count = 0;
  for (const auto& [cell, stack] : cells_)
    if (stack && stack->Id() == itemId) count += stack->StackCount();
  return count;
}

int64_t BagData::GetNoBindItemNum(int32_t itemId) const {
  SCRIPTED(GetNoBindItemNum, itemId);
  int64_t count = 0;
  for (const auto& [cell, stack] : cells_)
    if (stack && stack->Id() == itemId && !stack->IsBind()) count += stack->StackCount();
  return count;
}

void BagDataManager::AddBagData(int32_t type) {
  SCRIPTED(AddBagData, type);
  bags_.add(type, make<BagData>());
}

Ref<BagData> BagDataManager::GetBagData(int32_t type) const {
  SCRIPTED(GetBagData, type);
  return bags_[type];
}

Ref<BagData> BagDataManager::ofPlayer(int32_t type) {
  const auto bags = PlayerDataManager::Instance()->BagData;
  return bags && bags->bags_.has(type) ? bags->GetBagData(type) : make<BagData>();
}

int32_t BagData::GetAllItemCount() const {
  SCRIPTED(GetAllItemCount);
  return int32_t(GetAllItemList()->size());
}
