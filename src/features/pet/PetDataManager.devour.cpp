/*
 * Decides which equipment may be devoured and remembers the limits the player set for it. A limit
 * is looked for in three places: the choice held in memory, the local cache, then the default for
 * the player's level. Candidates come from the item bag through CanDevour, and CanSelectDevour
 * then holds each against the limits and against the piece worn in the same place. A new choice is
 * written to the cache at once and has the pet notice checked again.
 */
#include "core/public_config.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/pet/PetDataManager.h"
#include "items/BagData.h"
#include "items/itemTypes.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "storage/remembered/LocalName.h"
#include "tables/rules.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {

using FilterTable = GameData::pet_equipment_devour_filter;

// ---- filters

int32_t PetDataManager::PetFilterSortFun(const Filter& a, const Filter& b) {
  SCRIPTED_STATIC(PetDataManager, PetFilterSortFun, a, b);
  // Swapped arguments put the highest level first; usualOf relies on that when it takes the first
  // row.
  return GameData::orderOf(b->level(), a->level());
}

static PetDataManager::Filters filtersOf(int32_t type) {
  // At player level 50, rows that need 30 or 50 stay and one that needs 60 drops out. The result
  // follows the level, as nothing is kept between calls.
  const auto offered = GameData::filtered(FilterTable::table.all(), [=](const auto& row) {
    return row->type() == type && row->level_need() <= PlayerAvatar::Player()->level();
  });
  sortStable(offered->items, [](const auto& a, const auto& b) { return PetDataManager::PetFilterSortFun(a, b) < 0; });
  return offered;
}
static PetDataManager::Filter usualOf(const PetDataManager::Filters& offered) {
  // The highest row on offer names the default by id, so the default can be another row of the
  // same table. With nothing on offer there is none.
  return offered->size() > 0 ? FilterTable::table[(*offered)[0]->default_select()] : nullptr;
}

PetDataManager::Filters PetDataManager::PetQualityFilterList() const {
  GETTER(PetQualityFilterList);
  return filtersOf(1);
}
PetDataManager::Filters PetDataManager::PetStairsFilterList() const {
  GETTER(PetStairsFilterList);
  return filtersOf(2);
}
PetDataManager::Filter PetDataManager::DefaultSelectedDevourEquipmentQualityCfg() const {
  GETTER(DefaultSelectedDevourEquipmentQualityCfg);
  return usualOf(PetQualityFilterList());
}
PetDataManager::Filter PetDataManager::DefaultSelectedDevourEquipmentStairsCfg() const {
  GETTER(DefaultSelectedDevourEquipmentStairsCfg);
  return usualOf(PetStairsFilterList());
}
int32_t PetDataManager::DefaultSelectedDevourEquipmentQuality() const {
  GETTER(DefaultSelectedDevourEquipmentQuality);
  const auto filter = DefaultSelectedDevourEquipmentQualityCfg();
  // Without a filter the limit is 0, which is a real limit in CanSelectDevour and not the -1 that
  // lets all through.
  return filter ? filter->level() : 0;
}
int32_t PetDataManager::DefaultSelectedDevourEquipmentStairs() const {
  GETTER(DefaultSelectedDevourEquipmentStairs);
  const auto filter = DefaultSelectedDevourEquipmentStairsCfg();
  return filter ? filter->level() : 0;
}

// ---- what he has chosen

PetDataManager::Filter PetDataManager::remembered(Filter& chosen, int32_t PetDevourEquipmentCache::* slot,
                                                  const Filter& otherwise) {
  // Once a choice is in memory the cache is not read again for it.
  if (chosen) return chosen;
  _cachePetDevourEquipment = LocalCache::Read<PetDevourEquipmentCache>(LocalName::PetEquipDevour);
  // The slot says which of the two ids is meant, so quality and stairs share this code and one
  // cache object.
  const int32_t id = _cachePetDevourEquipment ? (*_cachePetDevourEquipment).*slot : 0;
  if (id > 0) chosen = FilterTable::table[id];
  // The default is handed out but not stored in chosen, so it can still change as the player's
  // level rises.
  return chosen ? chosen : otherwise;
}

void PetDataManager::remember(Filter& chosen, int32_t PetDevourEquipmentCache::* slot, const Filter& value) {
  // The value must not be none, since its id is read below. It is set before the notice check,
  // which reads the limits back through the getters.
  chosen = value;
  if (!_cachePetDevourEquipment) _cachePetDevourEquipment = make<PetDevourEquipmentCache>();
  (*_cachePetDevourEquipment).*slot = value->id();
  // Both ids are written together as one object, whichever of them has changed.
  LocalCache::Write(LocalName::PetEquipDevour, _cachePetDevourEquipment, 0);
  GameData::Function::CheckNotice(FunctionIdEnum::Pet);
}

PetDataManager::Filter PetDataManager::PlayerSelectedDevourEquipmentQualityCfg() {
  GETTER(PlayerSelectedDevourEquipmentQualityCfg);
  return remembered(_playerSelectedDevourEquipmentQualityCfg, &PetDevourEquipmentCache::selectEquipmentQualityCfgId,
                    DefaultSelectedDevourEquipmentQualityCfg());
}
PetDataManager::Filter PetDataManager::PlayerSelectedDevourEquipmentStairsCfg() {
  GETTER(PlayerSelectedDevourEquipmentStairsCfg);
  return remembered(_playerSelectedDevourEquipmentStairsCfg, &PetDevourEquipmentCache::selectEquipmentStairsCfgId,
                    DefaultSelectedDevourEquipmentStairsCfg());
}
void PetDataManager::PlayerSelectedDevourEquipmentQualityCfg(const Filter& value) {
  SETTER(PlayerSelectedDevourEquipmentQualityCfg, value);
  remember(_playerSelectedDevourEquipmentQualityCfg, &PetDevourEquipmentCache::selectEquipmentQualityCfgId, value);
}
void PetDataManager::PlayerSelectedDevourEquipmentStairsCfg(const Filter& value) {
  SETTER(PlayerSelectedDevourEquipmentStairsCfg, value);
  remember(_playerSelectedDevourEquipmentStairsCfg, &PetDevourEquipmentCache::selectEquipmentStairsCfgId, value);
}

// ---- candidates

ItemStacks PetDataManager::GetDevourEquipList() {
  SCRIPTED(GetDevourEquipList);
  // Only the item bag is searched; worn pieces lie in the equip bag and are not offered.
  return BagDataManager::ofPlayer(BagType::ItemBag)->GetItemInfoListBySecector(
      [this](const Ref<BaseItemInfo>& item) { return CanDevour(item); });
}

bool PetDataManager::CanDevour(const Ref<BaseItemInfo>& item) const {
  SCRIPTED(CanDevour, item);
  // The type is checked before the cast, so none and items of other kinds simply give no.
  const auto piece = item && item->Type() == public_config::ITEM_EQUIP_TYPE ? cast<EquipItemInfo>(item) : nullptr;
  return piece && !GameData::holds({EquipType::bracelet, EquipType::ring, EquipType::guardian, EquipType::heartlock},
                                   piece->SubType());
}

bool PetDataManager::CanSelectDevour(const Ref<EquipItemInfo>& equipItemInfo, int32_t selectQuality,
                                     int32_t selectStairs, int32_t selectStarLevel) {
  SCRIPTED(CanSelectDevour, equipItemInfo, selectQuality, selectStairs, selectStarLevel);
  // With a limit of 4, values up to 4 pass and 5 does not. A limit of 0 passes only values of 0 or
  // less.
  const auto passes = [](int32_t limit, int32_t value) { return limit == -1 || value <= limit; };
  if (!CanDevour(equipItemInfo) || !passes(selectQuality, equipItemInfo->Quality()) ||
      !passes(selectStairs, equipItemInfo->Stairs()) || !passes(selectStarLevel, equipItemInfo->StarLevel()))
    return false;
  // Such a piece needs no comparison with what is worn.
  if (equipItemInfo->IsForbid()) return true;
  // The equip bag is asked by SubType, so the piece found is the one worn in that place.
  const auto worn =
      cast<EquipItemInfo>(BagDataManager::ofPlayer(BagType::EquipBag)->GetItemInfo(equipItemInfo->SubType()));
  // An equal score is enough: against a worn 500, a piece of 500 passes and one of 501 does not.
  // If nothing is worn there the answer is no, so a piece that could fill the place is not picked.
  return worn && worn->Score() >= equipItemInfo->Score();
}

}  // namespace Modules::Data
