/*
 * Keeps the level, experience, materials, attribute rows and fight force of an appearance
 * equipment and of its shapes. The constructors fill in what the tables know; after that, server
 * reports come in through UpdateEquipmentData, which stores the level before it touches the rows,
 * since these are built from the effects of that level and the next. The base class holds the
 * shared steps and reaches the derived classes through UpdateLevel and GetAttriEffectId, which
 * look into their own table rows.
 */
#include "features/character/RoleEquipmentData.h"

#include "core/ExtensionUtil.h"
#include "events/EventDispatcher.h"
#include "events/RoleInfoEvent.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "tables/combat/skillBarHelpers.h"
#include "tables/growth/wingHelpers.h"
#include "tables/rules.h"

using GameData::firstOf;
using GameData::holds;
using GameData::wing_helper;
using itemRules::fightForceOfEffect;
using itemRules::heldByPlayer;

DESCRIBE(RoleEquipmentBaseData, RoleEquipmentData, RoleSwitchShapeEquipmentData)

// ---- What both share

int32_t RoleEquipmentBaseData::Level() const {
  GETTER(Level);
  return level_;
}

void RoleEquipmentBaseData::Level(int32_t value) {
  SETTER(Level, value);
  // This has to run before the new level is stored: the override compares it with Level() to see
  // whether anything changes.
  UpdateLevel(value);
  level_ = value;
}

int32_t RoleEquipmentBaseData::DressId() const {
  GETTER(DressId);
  return dressId_;
}

// EquipId must be set before this is called, since the comparison is made here and not repeated
// later.
void RoleEquipmentBaseData::DressId(int32_t value) {
  SETTER(DressId, value);
  dressId_ = value;
  IsPutOn = value == EquipId;
}

void RoleEquipmentBaseData::UpdateLevel(int32_t newLevel) { SCRIPTED(UpdateLevel, newLevel); }

int32_t RoleEquipmentBaseData::GetAttriEffectId(int32_t level) const {
  SCRIPTED(GetAttriEffectId, level);
  return 0;
}

// Needs the new level to be stored already: at level 4 the rows get the effects of levels 4 and 5.
// The fight force is taken from the rows, so it comes after them.
void RoleEquipmentBaseData::updateAttributes(const std::vector<Ref<PbAttriFloat>>& attributes) {
  updateRows(AttributeDataList, attributes, GetAttriEffectId(Level()), GetAttriEffectId(Level() + 1));
  Fight = fightForceOf(AttributeDataList);
}

void RoleEquipmentBaseData::countMaterials() {
  for (const auto& one : *NormalMaterialList) one->StackCount(heldByPlayer(one->Id()));
}

Ref<ItemData> RoleEquipmentBaseData::material(int32_t itemId) const {
  return firstOf(NormalMaterialList, [=](const auto& one) { return one->Id() == itemId; });
}

// ---- The equipment

RoleEquipmentData::RoleEquipmentData(int32_t type) : _equipData(wing_helper::GetConfig(type)) {
  constexpr int32_t kOpensAtText = 2950;  // the next ones are those of the kinds
  EquipId = type;
  EquipType = _equipData->type();
  Name = wing_helper::GetWingName(type);
  for (const auto& [itemId, exp] : *_equipData->material()) NormalMaterialList->items.push_back(make<ItemData>(itemId));
  for (const int32_t itemId : *_equipData->special_material()) {
    SpecialMaterialList->items.push_back(make<PbSpecialMaterial>());
    SpecialMaterialList->items.back()->id = itemId;
  }
  for (const auto& [skillId, level] : *_equipData->passive_spell()) {
    // A skill without a row of its own is left out, so SkillsList may be shorter than the table's
    // list.
    if (!GameData::passive_spell_helper::GetConfig(skillId)) continue;
    const auto skill = make<PassiveSkillData>(skillId);
    skill->OpenLevel = level;
    // The text goes by the kind: for EquipType 2 it is 2950 + 2 = 2952.
    skill->OpenLevelDes = ExtensionUtil::ToLanguage(kOpensAtText + EquipType, level);
    SkillsList->items.push_back(skill);
  }
  sortStable(SkillsList->items, [](const auto& a, const auto& b) { return SkillSortFun(a, b) < 0; });
}

int32_t RoleEquipmentData::SkillSortFun(const Ref<PassiveSkillData>& a, const Ref<PassiveSkillData>& b) {
  SCRIPTED_STATIC(RoleEquipmentData, SkillSortFun, a, b);
  return GameData::orderOf({a->OpenLevel, a->SkillId}, {b->OpenLevel, b->SkillId});
}

void RoleEquipmentData::UpdateEquipmentData(const Ref<PbAppearanceBaseInfo>& equipBaseInfo) {
  SCRIPTED(UpdateEquipmentData, equipBaseInfo);
  Level(equipBaseInfo->level);
  CurExp = equipBaseInfo->exp;
  DressId(equipBaseInfo->dress_id);
  UpdateSpecialMaterialNum(equipBaseInfo->plumes);
  // The flag is only set here, never cleared: a skill that a later report lacks stays learned.
  for (const auto& skill : *SkillsList)
    if (holds(equipBaseInfo->skill_ids, skill->SkillId)) skill->isLearned = true;
  countMaterials();
  updateAttributes(equipBaseInfo->attris);
}

void RoleEquipmentData::UpdateSpecialMaterialNum(const std::vector<Ref<PbSpecialMaterial>>& plumes) {
  SCRIPTED(UpdateSpecialMaterialNum, plumes);
  // CheckEquipmentNotice passes this object's own list to have the bag counted anew. Then plume
  // and own are the same object, so used_num stays as it is and only have_num can change.
  for (const auto& plume : std::vector(plumes)) {
    const auto own = firstOf(SpecialMaterialList, [&](const auto& one) { return one->id == plume->id; });
    if (!own) continue;
    int32_t limit = 0;
    std::string hint;
    wing_helper::GetWingSpecialMaterialLimitCondition(plume->id, limit, hint);
    own->used_num = plume->used_num;
    // What can still be used: with a limit of 10, 7 used and 5 in the bag it is min(5, 3) = 3. It
    // falls below 0 if more were used than the limit allows.
    own->have_num = int32_t(std::min<int64_t>(heldByPlayer(plume->id), int64_t(limit) - plume->used_num));
  }
}

void RoleEquipmentData::UpdateLevel(int32_t newLevel) {
  SCRIPTED(UpdateLevel, newLevel);
  if (newLevel == Level()) return;
  // Takes newLevel, because Level() still returns the old one here, as it does while the event is
  // triggered.
  MaxExp = wing_helper::GetUpgradeMaxExp(EquipId, newLevel);
  EventDispatcher::TriggerEvent(RoleInfoEvent::EQUIPMENT_LEVEL_UPGRADE);
}

int32_t RoleEquipmentData::GetAttriEffectId(int32_t level) const {
  SCRIPTED(GetAttriEffectId, level);
  if (!_equipData) return 0;
  const int32_t effect = _equipData->level_effect()->TryGetValue(level);
  // An effect of 0 counts as missing, and only then is the second table asked.
  return effect != 0 ? effect : _equipData->level_effect2()->TryGetValue(level);
}

// ---- A shape

RoleSwitchShapeEquipmentData::RoleSwitchShapeEquipmentData(const Ref<GameData::changeling>& row) : _equipData(row) {
  EquipId = row->id();
  EquipType = row->type();
  Name = ExtensionUtil::ToLanguage(row->name());
  IconId = row->icon_small();
  ActiveVocationLevel = row->vocation_level_limit();
  takeMaterialOf(0);
  const int32_t firstEffect = row->level_effect()->TryGetValue(1);
  addRowsOf(AttributeDataList, firstEffect);
  // Nothing is gained yet at level 0, so the first level adds its whole fight force.
  NextLevelAddFight = fightForceOfEffect(firstEffect);
}

void RoleSwitchShapeEquipmentData::takeMaterialOf(int32_t level) {
  // The list is replaced before the check, so a level without an item and number pair leaves no
  // material at all.
  NormalMaterialList = make<Materials>();
  const auto need = _equipData->material_need()->TryGetValue(level);
  if (!need || need->size() != 2) return;
  NormalMaterialList->items.push_back(make<ItemData>((*need)[0]));
  NeedMaterialNum = (*need)[1];
}

void RoleSwitchShapeEquipmentData::UpdateEquipmentData(const Ref<PbAppearanceChangelingInfo>& equipBaseInfo) {
  SCRIPTED(UpdateEquipmentData, equipBaseInfo);
  // Compares with the old level, so it must precede the call of Level below. It must also precede
  // the loop, which writes the counts into the new list.
  if (equipBaseInfo->level != Level()) takeMaterialOf(equipBaseInfo->level);
  for (const auto& pair : equipBaseInfo->materials)
    if (const auto own = material(int32_t(pair->id))) own->StackCount(pair->value);
  Level(equipBaseInfo->level);
  updateAttributes(equipBaseInfo->attris);
  // With a Fight of 1200 and a next effect worth 1500 this is 300; a next effect worth less gives
  // 0, not a negative gain.
  NextLevelAddFight = std::max<int64_t>(fightForceOfEffect(GetAttriEffectId(Level() + 1)) - Fight, 0);
}

void RoleSwitchShapeEquipmentData::UpdateMatericlNum() {
  SCRIPTED(UpdateMatericlNum);
  countMaterials();
}

int32_t RoleSwitchShapeEquipmentData::GetAttriEffectId(int32_t level) const {
  SCRIPTED(GetAttriEffectId, level);
  return _equipData ? _equipData->level_effect()->TryGetValue(level) : 0;
}
