/*
 * Answers questions about myth beasts and the equipment that they wear. For beasts, the rows come
 * from GetConfig, and the quality cell is turned into a dictionary from part to lowest quality.
 * For equipment, a single walk over the table fills both partOneList and maxLevel, and
 * GetResultItemId works from these two. The beast list, the part-one list and the items made for
 * display are kept after first use, so callers share them and shouldn't change them.
 */
#include "tables/growth/mythBeastHelpers.h"

#include "core/ExtensionUtil.h"
#include "items/itemCreators.h"
#include "items/kinds/mythEquipment.h"
#include "tables/item/item_helper.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(mith_animals_helper, mith_animals_equip_helper)

// ---- beasts

BY_ID(mith_animals_helper, GetConfig, mith_animals::table.orLog(id, "mith_animals.xml不包含{0}的配置项"))
BY_ID(mith_animals_helper, GetAnimalBaseEffectId, GetConfig(id)->add_attr())
BY_ID(mith_animals_helper, GetAnimalRareEffectId, GetConfig(id)->rare_attr())
BY_ID(mith_animals_helper, GetMythEquipQualityRequireDict,
      TessikStringUtils::Convert2Dic(GetConfig(id)->mith_equip_quality()))

RowList<mith_animals> mith_animals_helper::GetMythAnimalList() {
  SCRIPTED_STATIC(mith_animals_helper, GetMythAnimalList);
  // Taken from the table once; later calls return the same list.
  if (!_animalList) _animalList = mith_animals::table.all();
  return _animalList;
}
int32_t mith_animals_helper::GetIcon(int32_t id) const {
  SCRIPTED(GetIcon, id);
  return GetConfig(id)->icon();
}
std::string mith_animals_helper::GetAnimalName(int32_t id) {
  SCRIPTED_STATIC(mith_animals_helper, GetAnimalName, id);
  const auto texts = GetConfig(id)->name();
  return texts->size() > 0 ? ExtensionUtil::ToLanguage((*texts)[0]) : "";
}

int32_t mith_animals_helper::GetRequireQuality(int32_t id, int32_t part_id) {
  SCRIPTED_STATIC(mith_animals_helper, GetRequireQuality, id, part_id);
  const auto qualities = GetMythEquipQualityRequireDict(id);
  // The fallback is evaluated even when the part is found, so the dictionary must have a first
  // entry. With 1: 4 and 2: 5, part 3 is answered with 4, the value of the first entry; an empty
  // dictionary gives 0.
  return qualities->size() > 0 ? qualities->entries.get(part_id, (*qualities->begin()).value) : 0;
}
bool mith_animals_helper::CheckEquipQuality(const Ref<MythEquipItemInfo>& equipItem, int32_t animal_id) {
  SCRIPTED_STATIC(mith_animals_helper, CheckEquipQuality, equipItem, animal_id);
  const auto qualities = GetMythEquipQualityRequireDict(animal_id);
  const int32_t part = equipItem->SubType();
  // Equal quality is enough. With 1: 4 and 2: 5, a piece of quality 4 fits part 1 but not part 2,
  // and a piece for part 3 fits at any quality, whatever GetRequireQuality answers for it.
  return !qualities->entries.has(part) || equipItem->Quality() >= qualities->entries.get(part);
}

// ---- their equipment

BY_ID(mith_animals_equip_helper, GetCfgData, mith_animals_equip::table[id])
BY_ID(mith_animals_equip_helper, GetMythEquipItemInfoById, GetMythEquipItemInfo(GetCfgData(id)))
BY_ROW(mith_animals_equip_helper, GetMythEquipName, GetCfgData, item_helper::nameOf(id, row->name()), toText(id))

Ref<BaseItemInfo> mith_animals_equip_helper::GetMythEquipItemInfo(const Ref<mith_animals_equip>& cfg) {
  SCRIPTED_STATIC(mith_animals_equip_helper, GetMythEquipItemInfo, cfg);
  // The item is created on the first request for an id, with a count of 0, and kept under that id.
  return kept(mythEquipItemDic, cfg->id(), [&] { return ItemInfoCreator::CreateItemInfo(cfg->id(), 0); });
}

RowList<mith_animals_equip> mith_animals_equip_helper::PartOneList() {
  STATIC_GETTER(mith_animals_equip_helper, PartOneList);
  // A kept list means that the walk is done, so maxLevel is already final too.
  if (partOneList) return partOneList;
  const auto pieces = make<List<Ref<mith_animals_equip>>>();
  mith_animals_equip::table.each([&](const Ref<mith_animals_equip>& row) {
    const int32_t part = row->subtype();
    // Must stay ahead of the test for part 1, since the highest level counts the pieces of all
    // parts.
    maxLevel = std::max(maxLevel, row->level());
    if (part == 1) pieces->items.push_back(row);
  });
  // Stored only after the walk, so a walk that throws leaves no partial list behind and the next
  // call starts again.
  partOneList = pieces;
  return partOneList;
}
int32_t mith_animals_equip_helper::GetMaxLevel() {
  SCRIPTED_STATIC(mith_animals_equip_helper, GetMaxLevel);
  PartOneList();  // the same walk finds the level
  return maxLevel;
}
int32_t mith_animals_equip_helper::GetResultItemId(int32_t level) {
  SCRIPTED_STATIC(mith_animals_equip_helper, GetResultItemId, level);
  // Levels above the highest are brought down to it: with a highest level of 7, asking for 9 looks
  // for 7. That highest level may belong to another part, and then no piece matches and the answer
  // is 0.
  const int32_t wanted = std::min(level, GetMaxLevel());
  const auto piece = firstOf(PartOneList(), [&](const auto& row) { return row->level() == wanted; });
  return piece ? piece->id() : 0;
}

}  // namespace GameData
