#include "items/BaseItemInfo.h"

#include "kernel/Method.h"
#include "tables/combat/levelHelpers.h"
#include "tables/item/item_helper.h"
#include "tables/item/suitHelpers.h"
#include "world/player/PlayerAvatar.h"

using namespace GameData;

DESCRIBE(BaseItemInfo, EquipItemInfo, MythEquipItemInfo, ItemInfoCreator)
OPEN_GETTER(BaseItemInfo, Id, &BaseItemInfo::Id);
OPEN_GETTER(BaseItemInfo, IsBind, &BaseItemInfo::IsBind);
OPEN_GETTER(BaseItemInfo, StackCount, &BaseItemInfo::StackCount);

int32_t BaseItemInfo::Type() const { return item_helper::GetItemType(Id()); }
std::string BaseItemInfo::Name() const { return item_helper::GetName(Id()); }
int32_t BaseItemInfo::Quality() const { return item_helper::GetQuality(Id()); }

int64_t BaseItemInfo::StackCount() const {
  constexpr int32_t kExperience = 60, kGold = 61;
  const auto count = int64_t(CellItem->item_data->item_cnt);
  if (Id() != kExperience && Id() != kGold) return count;
  const auto level = avatar_level_helper::GetAttri(PlayerAvatar::Player()->level());
  return count * (Id() == kExperience ? level->exp_standard() : level->gold_standard()) / 10000;
}

int32_t EquipItemInfo::StarLevel() const { return item_helper::GetEquipConfig(Id())->equ_star(); }
int32_t EquipItemInfo::Stairs() const { return item_helper::GetEquipConfig(Id())->stairs(); }

int32_t EquipItemInfo::SuitId() const {
  const auto level = int32_t(CellItem->item_data->suit_level);
  const int32_t scroll = item_helper::GetEquipConfig(Id())->suit_id()->TryGetValue(level);
  return scroll == 0 ? 0 : equip_suit_scroll_helper::GetSuitId(scroll);
}

bool EquipItemInfo::IsSoulOpen() const {
  const auto& soul = CellItem->item_data->cast_soul;
  return soul && soul->cur_state == 1;
}

int32_t MythEquipItemInfo::SubType() const { return item_helper::GetMythEquipConfig(Id())->subtype(); }

static Ref<BaseItemInfo> emptyStackOf(const Ref<BaseItemData>& kind) {
  if (cast<EquipData>(kind)) return make<EquipItemInfo>();
  if (item_helper::IsMythEquip(kind->Id)) return make<MythEquipItemInfo>();
  return make<BaseItemInfo>();
}

Ref<BaseItemInfo> ItemInfoCreator::CreateItemInfoByPbCellItem(const Ref<PbCellItem>& cellItem) {
  SCRIPTED_STATIC(ItemInfoCreator, CreateItemInfoByPbCellItem, cellItem);
  if (!cellItem->item_data) return nullptr;
  const auto kind = ItemDataCreator::Create(int32_t(cellItem->item_data->item_id));
  const auto stack = emptyStackOf(kind);
  stack->CellItem = cellItem;
  stack->ItemData = kind;
  return stack;
}

Ref<BaseItemInfo> ItemInfoCreator::CreateItemInfoByPbItem(const Ref<PbItem>& pbItem) {
  SCRIPTED_STATIC(ItemInfoCreator, CreateItemInfoByPbItem, pbItem);
  const auto cell = make<PbCellItem>();
  cell->item_data = pbItem;
  return CreateItemInfoByPbCellItem(cell);
}

Ref<BaseItemInfo> ItemInfoCreator::CreateItemInfo(int32_t itemId, int64_t count) {
  SCRIPTED_STATIC(ItemInfoCreator, CreateItemInfo, itemId, count);
  return CreateItemInfoWithCount(itemId, count, 0);
}

Ref<BaseItemInfo> ItemInfoCreator::CreateItemInfoWithCount(int32_t itemId, int64_t count, int32_t level) {
  SCRIPTED_STATIC(ItemInfoCreator, CreateItemInfoWithCount, itemId, count, level);
  const auto item = make<PbItem>();
  item->item_id = uint32_t(itemId);
  item->item_cnt = uint64_t(count);
  item->uplevel = uint32_t(level);
  return CreateItemInfoByPbItem(item);
}
