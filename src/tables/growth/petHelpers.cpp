/*
 * Answers questions about pets and rides from two tables: pet, whose rows are lines with several
 * stages, and pet_changeling, whose rows are single shapes. The riding methods accept an id of
 * either kind and go through ofMount, which tries the lines first. Box sizes, heights, scales and
 * the mount delay are kept after first use. The devouring helper is separate: it matches an item
 * to a row of pet_equipment_devour and reads its experience or its donation score.
 */
#include "tables/growth/petHelpers.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/log/LoggerHelper.h"
#include "items/BaseItemInfo.h"
#include "items/itemTypes.h"
#include "items/kinds/EquipItemInfo.h"
#include "tables/growth/appearanceTables.h"
#include "tables/growth/growthRules.h"
#include "tables/system/global_params_helper.h"

namespace GameData {

DESCRIBE(pet_helper, pet_changeling_helper, pet_equipment_devour_helper)

// ---- the two lines

BY_ID(pet_helper, GetConfig, pet::table[id])
BY_ROW(pet_helper, GetShowParamInUI, GetConfig, row->show_params_in_ui(), make<List<float>>())

std::string pet_helper::GetStairName(int32_t petId, int32_t stair) {
  SCRIPTED_STATIC(pet_helper, GetStairName, petId, stair);
  const auto row = GetConfig(petId);
  // A stage that the row has no name for ends in the same log line as an unknown pet, and that
  // line gives the pet's id only.
  if (row && row->name()->IndexOf(stair) >= 0) return ExtensionUtil::ToLanguage(row->name()->TryGetValue(stair));
  LoggerHelper::Error(fmt("pet.xml不包含配置项{0}", petId));
  return "";
}

// Each level has its stage and its model. All stages have as many levels as the first, and show the model of their
// last.
static int32_t seasonModelAt(const IntArrayDictionary& levels, int32_t stage) {
  // An empty entry counts as stage -1, so its first number is never read.
  const auto stageOf = [](const Ref<List<int32_t>>& level) { return level->size() > 0 ? (*level)[0] : -1; };
  size_t perStage = 0;
  while (perStage < levels.values.size() && stageOf(levels.values[perStage]) == stageOf(levels.values[0])) perStage++;
  // The last level of a stage is the stage times the levels per stage, with levels counted from 1.
  // If levels 1 to 10 belong to the first stage, perStage is 10 and stage 3 takes its model from
  // level 30, as the second number there. A level that isn't in the cell gives 0.
  for (const auto& [level, numbers] : levels)
    if (level == int64_t(perStage) * stage) return numbers->size() >= 2 ? (*numbers)[1] : 0;
  return 0;
}
int32_t pet_helper::GetModelID(int32_t id, int32_t steps) {
  SCRIPTED_STATIC(pet_helper, GetModelID, id, steps);
  // In a season the model comes from appearance_basis alone: if its row is unknown the answer is
  // 0, and the pet table isn't tried.
  if (GameOfTheSeasonManager::IsInSeason()) {
    constexpr uint32_t kRowsBeforePets = 4;
    // Pet 1 has row 5 here. The sum is unsigned, so a very large id wraps round instead of
    // overflowing.
    const auto row = appearance_basis::table[int32_t(uint32_t(id) + kRowsBeforePets)];
    return row ? seasonModelAt(*row->model(), steps) : 0;
  }
  const auto row = pet::table[id];
  return row ? row->model()->TryGetValue(steps) : 0;
}

int32_t pet_helper::GetMaterialAddExp(int32_t petId, int32_t materialId) {
  SCRIPTED_STATIC(pet_helper, GetMaterialAddExp, petId, materialId);
  const auto row = GetConfig(petId);
  return row ? row->material()->TryGetValue(materialId) : 0;
}
int32_t pet_helper::GetUpgradeMaxExp(int32_t petType, int32_t level) {
  SCRIPTED_STATIC(pet_helper, GetUpgradeMaxExp, petType, level);
  const auto row = GetConfig(petType);
  return row ? row->exp_need()->TryGetValue(level) : 0;
}
void pet_helper::GetPetSpecialMaterialLimitCondition(int32_t itemID, int32_t& limitNum, std::string& limitTips) {
  SCRIPTED_STATIC(pet_helper, GetPetSpecialMaterialLimitCondition, itemID, limitNum, limitTips);
  // For an item without a pet_plume row both arguments stay as they were, so callers must set them
  // before the call.
  if (const auto row = pet_plume::table[itemID]) LevelCap::of(row->level_limit()).tell(limitNum, limitTips);
}

// ---- riding

float pet_helper::GetAutoMountDuration() {
  SCRIPTED_STATIC(pet_helper, GetAutoMountDuration);
  constexpr int32_t kAutoMountDelay = 1154;
  // 0 stands for not read yet, so a parameter that is itself 0 is parsed again on each call.
  if (_autoMountDuration == 0) _autoMountDuration = parse<float>(global_params_helper::GetGlobalParam(kAutoMountDelay));
  return _autoMountDuration;
}

// A cell of the line with this id, else of the shape.
template<class T, class Cell> static T ofMount(int32_t id, Cell cell, T otherwise) {
  // A line hides a shape with the same id. The two row types are unrelated, so cell has to be a
  // generic lambda that calls an accessor which both of them have.
  if (const auto line = pet::table[id]) return cell(*line);
  if (const auto shape = pet_changeling_helper::GetConfig(id)) return cell(*shape);
  return otherwise;
}

Ref<List<float>> pet_helper::GetBoxSize(int32_t id) {
  SCRIPTED_STATIC(pet_helper, GetBoxSize, id);
  const auto inMetres = [](const auto& row) {
    // Scaling works on a new list. Done on the row's own list, it would change the table for
    // everyone who reads it. A side of 150 becomes 1.5.
    const auto box = make<List<float>>(row.box()->items);
    for (float& side : *box) side *= 0.01f;
    return box;
  };
  return kept(boxSizeDic, id, [&] { return ofMount(id, inMetres, Ref<List<float>>()); });
}

// Only what is set is kept.
template<class Cell>
static std::optional<float> lockEffectOf(Ref<ById<float>>& known, int32_t id, Cell cell, float factor) {
  // Serves two cases: ofMount returns it when neither table has the id, and a cell may hold it
  // itself.
  constexpr float kNotSet = -10000;
  if (const float* value = kept(known).entries.tryGet(id)) return *value;
  const float value = ofMount(id, cell, kNotSet);
  // Compared before the factor is applied, while the number is still exactly as it was read; an
  // exact test would fail on the scaled value. Nothing is stored here, so an id that isn't set is
  // looked up again next time.
  if (value == kNotSet) return std::nullopt;
  return kept(known).entries.set(id, value * factor);
}
float pet_helper::GetHeight(int32_t id) {
  SCRIPTED_STATIC(pet_helper, GetHeight, id);
  const auto height = [](const auto& row) { return row.fx_height(); };
  // Cells are in hundredths of a metre: 250 is kept and returned as 2.5. A height that isn't set
  // gives 0.
  return lockEffectOf(heightDic, id, height, 0.01f).value_or(0);
}
float pet_helper::GetScale(int32_t id) {
  SCRIPTED_STATIC(pet_helper, GetScale, id);
  const auto scale = [](const auto& row) { return row.fx_scale(); };
  // Kept as it stands in the cell. The default is 1, not 0, so that an effect without a set scale
  // keeps its size.
  return lockEffectOf(scaleDic, id, scale, 1).value_or(1);
}

// ---- shapes

BY_ID(pet_changeling_helper, GetConfig, pet_changeling::table[id])
BY_ROW(pet_changeling_helper, GetModel, GetConfig, row->model(), 0)
BY_ROW(pet_changeling_helper, GetShowParamInUI, GetConfig, row->show_params_in_ui(), make<List<float>>())

int32_t pet_changeling_helper::GetMaterialAddExp(int32_t petId, int32_t materialId) {
  SCRIPTED_STATIC(pet_changeling_helper, GetMaterialAddExp, petId, materialId);
  const auto row = GetConfig(petId);
  // The counterpart of the pet_helper method for shapes. It doesn't try the lines, so the caller
  // must know which kind of id it has.
  return row ? row->material()->TryGetValue(materialId) : 0;
}
int32_t pet_changeling_helper::GetUpgradeMaxExp(int32_t petType, int32_t level) {
  SCRIPTED_STATIC(pet_changeling_helper, GetUpgradeMaxExp, petType, level);
  const auto row = GetConfig(petType);
  return row ? row->exp_need()->TryGetValue(level) : 0;
}

// ---- devouring

BY_ID(pet_equipment_devour_helper, GetConfig, pet_equipment_devour::table[id])

static Ref<pet_equipment_devour> devourRowOf(const EquipItemInfo& equipment) {
  // Read once, before the walk compares them with each row.
  const int32_t quality = equipment.Quality(), star = equipment.StarLevel(), stairs = equipment.Stairs();
  return pet_equipment_devour::table.first([&](const auto& row) {
    // Rows with an item id belong to single items, and 0 marks those for equipment. Without that
    // last test, a row for a single item with the same quality, star and stairs could be taken
    // instead.
    return row->quality() == quality && row->equ_star() == star && row->stairs() == stairs && row->item_id() == 0;
  });
}

int32_t pet_equipment_devour_helper::GetItemDevourExpGeted(const Ref<BaseItemInfo>& itemInfo) {
  SCRIPTED_STATIC(pet_equipment_devour_helper, GetItemDevourExpGeted, itemInfo);
  Ref<pet_equipment_devour> found;
  // The type picks the way to search: experience items match by their own id, equipment by its
  // quality, star and stairs. Other types leave found empty and are worth 0, as are items without
  // a matching row.
  if (itemInfo->Type() == BagItemType::PetExp)
    found = pet_equipment_devour::table.first([&](const auto& row) { return row->item_id() == itemInfo->Id(); });
  else if (itemInfo->Type() == BagItemType::Equip)
    found = devourRowOf(*cast<EquipItemInfo>(itemInfo));
  return found ? found->exp() : 0;
}
int32_t pet_equipment_devour_helper::GetEquipmentDonateScore(const Ref<EquipItemInfo>& itemInfo) {
  SCRIPTED_STATIC(pet_equipment_devour_helper, GetEquipmentDonateScore, itemInfo);
  // Uses the same row as devouring but reads another column. The argument is equipment already, so
  // no type test is needed, but it must not be null.
  const auto found = devourRowOf(*itemInfo);
  return found ? found->donate_score() : 0;
}

}  // namespace GameData
