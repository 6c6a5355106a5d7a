/*
 * Makes the objects that describe items, choosing the class by the type that item_helper finds for
 * an item id. ItemDataCreator makes the kind of an item, ItemInfoCreator a stack of it. Every way
 * to make a stack first builds a PbCellItem and ends in CreateItemInfoByPbCellItem, so the choice
 * of class is made in one place. Both factories look at the types registered by the scripts before
 * their own switch, so a registration affects only the objects made after it.
 */
#include "items/itemCreators.h"

#include "engine/Engine.h"
#include "items/kinds/commonItems.h"
#include "items/kinds/gems.h"
#include "items/kinds/HeartLockEquipItemInfo.h"
#include "items/kinds/mythEquipment.h"
#include "items/kinds/runes.h"
#include "items/kinds/seals.h"
#include "kernel/Method.h"
#include "script/lua/Lua.h"
#include "tables/item/item_helper.h"

DESCRIBE(ItemDataCreator, ItemInfoCreator)

namespace {

struct ScriptItemClasses {
  // The two maps are independent. A type registered in only one of them still gets the client's
  // class from the other factory.
  OrderedMap<int32_t, std::string> kinds, stacks;  // by item type
};
ScriptItemClasses& scriptItemClasses() { return eng::single<ScriptItemClasses>(); }

// Builds a record like those that arrive ready-made, so that made-up stacks take the same path.
// The fields are unsigned, so the arguments must not be negative: a count of -1 would become 2^64
// - 1.
Ref<PbCellItem> cellOf(int32_t itemId, int64_t count, int32_t level, int32_t position) {
  const auto cell = make<PbCellItem>();
  cell->cell_idx = uint32_t(position);
  cell->item_data = make<PbItem>();
  cell->item_data->item_id = uint32_t(itemId);
  cell->item_data->item_cnt = uint64_t(count);
  cell->item_data->uplevel = uint32_t(level);
  return cell;
}

}  // namespace

Ref<BaseItemData> ItemDataCreator::Create(int32_t id) {
  SCRIPTED_STATIC(ItemDataCreator, Create, id);
  const int32_t type = GameData::item_helper::GetItemType(id);
  // Only the presence of the type counts here. The registered class name is not used;
  // GetItemDataName hands it out.
  if (scriptItemClasses().kinds.has(type)) return make<BaseItemData>(id, true);
  switch (type) {
    case BagItemType::Equip: return make<EquipData>(id);
    case BagItemType::Rune: return make<RuneData>(id);
    case BagItemType::Gem: return make<GemData>(id);
    case BagItemType::Seal: return make<SealData>(id);
    // Catches types such as Prop, and also MythAnimalsEquip, which has a class of its own only as
    // a stack.
    default: return make<ItemData>(id);
  }
}

void ItemDataCreator::RegisterByLua(int32_t itemType, const std::string& ItemDataName) {
  SCRIPTED_STATIC(ItemDataCreator, RegisterByLua, itemType, ItemDataName);
  scriptItemClasses().kinds.add(itemType, ItemDataName);
}

std::string ItemDataCreator::GetItemDataName(int32_t itemType) {
  SCRIPTED_STATIC(ItemDataCreator, GetItemDataName, itemType);
  return scriptItemClasses().kinds.get(itemType);
}

Ref<BaseItemInfo> ItemInfoCreator::CreateItemInfoByPbCellItem(const Ref<PbCellItem>& cellItem) {
  SCRIPTED_STATIC(ItemInfoCreator, CreateItemInfoByPbCellItem, cellItem);
  // The cell itself must exist; only its item may be missing. Callers have to expect null.
  if (!cellItem->item_data) return nullptr;
  const auto id = int32_t(cellItem->item_data->item_id);
  const int32_t type = GameData::item_helper::GetItemType(id);
  // Comes before the switch, so for a registered Equip type the equipment row is not looked up
  // here.
  if (scriptItemClasses().stacks.has(type)) return make<BaseItemInfo>(cellItem, true);
  switch (type) {
    case BagItemType::Equip:
      // Equip is the one type split further by sub-type: heartlock, 12, gets its own class, while
      // a weapon, 1, gets EquipItemInfo.
      if (GameData::item_helper::GetEquipConfig(id)->subtype() == EquipType::heartlock)
        return make<HeartLockEquipItemInfo>(cellItem);
      return make<EquipItemInfo>(cellItem);
    case BagItemType::Rune: return make<RuneItemInfo>(cellItem);
    case BagItemType::Gem: return make<GemItemInfo>(cellItem);
    case BagItemType::MythAnimalsEquip: return make<MythEquipItemInfo>(cellItem);
    case BagItemType::Seal: return make<SealItemInfo>(cellItem);
    default: return make<CommonItemInfo>(cellItem);
  }
}

Ref<BaseItemInfo> ItemInfoCreator::CreateItemInfoByPbItem(const Ref<PbItem>& pbItem) {
  SCRIPTED_STATIC(ItemInfoCreator, CreateItemInfoByPbItem, pbItem);
  const auto cell = make<PbCellItem>();
  // The item is shared with the caller, not copied, and the cell's index is left unset. A null
  // item gives a null stack.
  cell->item_data = pbItem;
  return CreateItemInfoByPbCellItem(cell);
}

Ref<BaseItemInfo> ItemInfoCreator::CreateItemInfo(int32_t itemId, int64_t count) {
  SCRIPTED_STATIC(ItemInfoCreator, CreateItemInfo, itemId, count);
  return CreateItemInfoByPbCellItem(cellOf(itemId, count, 0, 0));
}

Ref<BaseItemInfo> ItemInfoCreator::CreateItemInfoWithGridPosition(int32_t itemId, int64_t count, int32_t gridPosition) {
  SCRIPTED_STATIC(ItemInfoCreator, CreateItemInfoWithGridPosition, itemId, count, gridPosition);
  return CreateItemInfoByPbCellItem(cellOf(itemId, count, 0, gridPosition));
}

Ref<BaseItemInfo> ItemInfoCreator::CreateItemInfoWithCount(int32_t itemId, int64_t count, int32_t level) {
  SCRIPTED_STATIC(ItemInfoCreator, CreateItemInfoWithCount, itemId, count, level);
  // For a count of 5 and a level of 3, the record has item_cnt 5, uplevel 3 and cell_idx 0.
  return CreateItemInfoByPbCellItem(cellOf(itemId, count, level, 0));
}

Ref<BaseItemInfo> ItemInfoCreator::CreateItemInfoWithLevel(int32_t itemId, int32_t level) {
  SCRIPTED_STATIC(ItemInfoCreator, CreateItemInfoWithLevel, itemId, level);
  // The count stays 0; where it matters, CreateItemInfoWithCount takes both.
  return CreateItemInfoByPbCellItem(cellOf(itemId, 0, level, 0));
}

void ItemInfoCreator::RegisterByLua(int32_t itemType, const std::string& itemInfoName) {
  SCRIPTED_STATIC(ItemInfoCreator, RegisterByLua, itemType, itemInfoName);
  scriptItemClasses().stacks.add(itemType, itemInfoName);
}

std::string ItemInfoCreator::GetItemInfoName(int32_t itemType) {
  SCRIPTED_STATIC(ItemInfoCreator, GetItemInfoName, itemType);
  return scriptItemClasses().stacks.get(itemType);
}
