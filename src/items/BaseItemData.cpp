#include "items/BaseItemData.h"

#include "core/GameOfTheSeasonManager.h"
#include "kernel/Method.h"
#include "kernel/notYet.h"
#include "tables/item/item_helper.h"

using namespace GameData;

DESCRIBE(BaseItemData, ItemData, EquipData, ItemDataCreator)

int32_t BaseItemData::Type() const { return item_helper::GetItemType(Id); }
int32_t BaseItemData::Icon() const { return item_helper::GetIcon(Id); }
int32_t BaseItemData::Quality() const { return item_helper::GetQuality(Id); }
int32_t BaseItemData::StarLevel() const { return item_helper::IsEquip(Id) ? item_helper::GetEquipConfig(Id)->equ_star() : 0; }

bool BaseItemData::IsForbid() const {
  NOT_YET();
  return false;
}

int32_t BaseItemData::SubType() const {
  GETTER(SubType);
  return 0;
}
Ref<IntIntDictionary> BaseItemData::UseEffect() const {
  GETTER(UseEffect);
  return make<IntIntDictionary>();
}

Ref<IntIntDictionary> ItemData::UseEffect() const {
  GETTER(UseEffect);
  const auto season = GameOfTheSeasonManager::IsInSeason() ? item_common_extent::table[Id] : nullptr;
  if (season && season->season_use_effect()->Count() > 0) return season->season_use_effect();
  return item_helper::GetItemConfig(Id)->use_effect();
}

int32_t EquipData::SubType() const {
  GETTER(SubType);
  return item_helper::GetEquipConfig(Id)->subtype();
}

Ref<BaseItemData> ItemDataCreator::Create(int32_t id) {
  SCRIPTED_STATIC(ItemDataCreator, Create, id);
  const Ref<BaseItemData> kind = item_helper::IsEquip(id)              ? Ref<BaseItemData>(make<EquipData>())
                                 : item_common::table->ContainsKey(id) ? Ref<BaseItemData>(make<ItemData>())
                                                                       : make<BaseItemData>();
  kind->Id = id;
  return kind;
}
