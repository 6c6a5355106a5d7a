/*
 * Holds one shape of a pet or ride, built from its table row and then kept up to date by the
 * server's answers. The constructor fills in what the row alone can tell, so a shape can be shown
 * before the server has reported it. UpdatePetData later sets level, experience, skills,
 * attributes and stars. Material counts are taken from what the player holds whenever they are
 * refreshed.
 */
#include "features/pet/PetSwitchShapeData.h"

#include "core/ExtensionUtil.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/growth/petHelpers.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"

using itemRules::heldByPlayer;

DESCRIBE(PetSwitchShapeData)

PetSwitchShapeData::PetSwitchShapeData(const Ref<GameData::pet_changeling>& row) : _petData(row) {
  constexpr int32_t kOpensAtText = 2961;
  PetType = row->type();
  PetId = row->id();
  for (const auto& [skillId, level] : *row->passive_spell())
    addSkill(skillId, 0, ExtensionUtil::ToLanguage(kOpensAtText, level));
  // Until an answer comes, the shape shows the attributes of level 1 and of the first star.
  addRowsOf(PetAttriAddList, GetAttriEffectId(1));
  addRowsOf(StarUpgradeAttriDataList, row->star_effect()->TryGetValue(1));
  addMaterials(*row->material());
  // There is room for one material; if the row named several, the last would stay.
  for (const auto& [itemId, count] : *row->active_need()) {
    _activeMaterial = make<ItemData>(itemId);
    ActiveMaterialNum = count;
  }
  ActiveDes = ExtensionUtil::ToLanguage(row->unlock_des());
  Name = ExtensionUtil::ToLanguage(row->name());
  IconId = row->icon();
  Order = row->sort();
  ModelId = row->model();
  // The StarLevel setter returns early when the value is unchanged, so the first star's material
  // has to be taken here.
  takeStarMaterial();
}

void PetSwitchShapeData::UpdatePetData(const Ref<PbPetChangelingInfo>& petInfo) {
  SCRIPTED(UpdatePetData, petInfo);
  Level(int32_t(petInfo->level));
  // Level 0 stands for a shape that is not activated yet.
  IsActive = petInfo->level != 0;
  CurUpgradeExp = int32_t(petInfo->exp);
  learn(petInfo->skill_ids);
  updateAttributes(petInfo->attris);
  StarLevel(int32_t(petInfo->star));
  // Comes after the star level, which may have put in a new material that still has to be counted.
  UpdateMaterialNum();
}

void PetSwitchShapeData::UpdateMaterialNum() {
  SCRIPTED(UpdateMaterialNum);
  UpdateNormalMaterialNum();
  if (StarUpgradeMaterial) StarUpgradeMaterial->StackCount(heldByPlayer(StarUpgradeMaterial->Id()));
}

Ref<ItemData> PetSwitchShapeData::ActiveMaterial() const {
  GETTER(ActiveMaterial);
  // Counted anew on each call, so canBeActivated and the notices see what is held now.
  if (_activeMaterial) _activeMaterial->StackCount(heldByPlayer(_activeMaterial->Id()));
  return _activeMaterial;
}

bool PetSwitchShapeData::canBeActivated() const {
  const auto material = ActiveMaterial();
  return material && material->StackCount() >= ActiveMaterialNum;
}

int32_t PetSwitchShapeData::StarLevel() const {
  GETTER(StarLevel);
  return _starLevel;
}

void PetSwitchShapeData::StarLevel(int32_t value) {
  SETTER(StarLevel, value);
  if (value == _starLevel) return;
  _starLevel = value;
  if (!_petData) return;
  takeStarMaterial();
  if (value == 0) return;
  const int32_t effect = _petData->star_effect()->TryGetValue(value);
  addRowsOf(StarUpgradeAttriDataList, effect);
  // Each row gets the effect of this star and of the next, for star 2 those of 2 and 3.
  for (const auto& row : *StarUpgradeAttriDataList)
    row->UpdateAttributeInfo(effect, _petData->star_effect()->TryGetValue(value + 1));
}

// With all stars the last material stays, but none of it is needed.
void PetSwitchShapeData::takeStarMaterial() {
  StarUpgradeNeedNum = 0;
  // The entry is that of the next star, as item id and count. At star 2, entry 3 with 501 and 10
  // asks for 10 of item 501. A missing entry, or one without exactly two numbers, leaves the need
  // at 0.
  const auto need = _petData->star_material()->TryGetValue(_starLevel + 1);
  if (!need || need->size() != 2) return;
  StarUpgradeMaterial = make<ItemData>((*need)[0]);
  StarUpgradeNeedNum = (*need)[1];
}

void PetSwitchShapeData::UpdateLevel(int32_t level) {
  SCRIPTED(UpdateLevel, level);
  // Must run while Level() still gives the old level, or it would return here and keep the old
  // experience limit.
  if (level == Level()) return;
  MaxUpgradeExp = _petData ? _petData->exp_need()->TryGetValue(level) : 0;
  StageLevel = level;
}

int32_t PetSwitchShapeData::GetAttriEffectId(int32_t level) const {
  SCRIPTED(GetAttriEffectId, level);
  return _petData ? _petData->level_effect()->TryGetValue(level) : 0;
}

int64_t PetSwitchShapeData::piecesAtOnce() const {
  constexpr int32_t kTimesASecond = 20;
  // Integer division spreads the rate over 20 steps: 50 gives 2 a step. A rate of 10 would give 0,
  // so the minimum of 1 keeps the feeding going.
  return std::max(GameData::global_params_helper::GetPetExpUpgradeSpeedRate(MaxUpgradeExp) / kTimesASecond, 1);
}

int32_t PetSwitchShapeData::expOf(int32_t materialId) const {
  return GameData::pet_changeling_helper::GetMaterialAddExp(PetId, materialId);
}
