/*
 * Keeps the state of a pet or ride and what is derived from its level: stage, star, name, model,
 * needed experience and attributes. The constructor lists skills and materials from the table row,
 * then UpdatePetData lays the server's values over them, and does so again for each later message.
 * Setting a level goes through the virtual UpdateLevel, where the derived values are renewed.
 * Between messages, feed works out the result of a feeding locally.
 */
#include "features/pet/PetData.h"

#include "core/ExtensionUtil.h"
#include "events/EventDispatcher.h"
#include "events/PetEvent.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "tables/combat/skillBarHelpers.h"
#include "tables/growth/petHelpers.h"
#include "tables/rules.h"

using GameData::pet_helper;
using itemRules::heldByPlayer;

DESCRIBE(PetBaseData, PetData)
OPEN_NEW(PetData, const Ref<PbPetBaseInfo>&);

// ---- What all have in common

int32_t PetBaseData::Level() const {
  GETTER(Level);
  return level_;
}

void PetBaseData::Level(int32_t value) {
  SETTER(Level, value);
  // UpdateLevel must run before the store, since PetData's version compares the new level with
  // Level(). Stored first, the two would be equal and the derived values would stay old.
  UpdateLevel(value);
  level_ = value;
}

int32_t PetBaseData::OnBattleId() const {
  GETTER(OnBattleId);
  return onBattleId_;
}

void PetBaseData::OnBattleId(int32_t value) {
  SETTER(OnBattleId, value);
  onBattleId_ = value;
  // PetId must be known by now, which is why the constructor sets it before it calls
  // UpdatePetData.
  IsOnBattle = value == PetId;
}

void PetBaseData::UpdateLevel(int32_t level) { SCRIPTED(UpdateLevel, level); }

int32_t PetBaseData::GetAttriEffectId(int32_t level) const {
  SCRIPTED(GetAttriEffectId, level);
  return 0;
}

void PetBaseData::UpdateNormalMaterialNum() {
  SCRIPTED(UpdateNormalMaterialNum);
  // Overwrites the counts with the real holdings, including whatever feed has subtracted in the
  // meantime.
  for (const auto& material : *NormalMaterialList) material->StackCount(heldByPlayer(material->Id()));
}

int64_t PetBaseData::expInBag() const {
  int64_t exp = 0;
  // Asks for the holdings directly and not for StackCount, so the subtraction in feed doesn't show
  // here.
  for (const auto& material : *NormalMaterialList) exp += heldByPlayer(material->Id()) * expOf(material->Id());
  return exp;
}

bool PetBaseData::feed(int32_t materialId, int64_t pieces) {
  for (const auto& material : *NormalMaterialList)
    if (material->Id() == materialId) material->StackCount(material->StackCount() - pieces);
  // The sum is made in 64 bits and capped, so a large feeding cannot overflow the field.
  CurUpgradeExp = int32_t(std::min<int64_t>(CurUpgradeExp + pieces * expOf(materialId), INT32_MAX));
  if (CurUpgradeExp < MaxUpgradeExp) return false;
  // The cost must be paid before the level rises, because UpdateLevel replaces MaxUpgradeExp with
  // that of the new level. With 90 of 100 and three pieces of 10 each, 120 is reached and 20
  // remain.
  CurUpgradeExp -= MaxUpgradeExp;
  Level(Level() + 1);
  return true;
}

void PetBaseData::addMaterials(const IntIntDictionary& expByItem) {
  // Only the item ids are used. The counts come from UpdateNormalMaterialNum and the experience
  // from expOf.
  for (const auto& [itemId, exp] : expByItem) NormalMaterialList->items.push_back(make<ItemData>(itemId));
}

void PetBaseData::addSkill(int32_t skillId, int32_t openLevel, const std::string& opensAt) {
  if (!GameData::passive_spell_helper::GetConfig(skillId)) return;
  const auto skill = make<PassiveSkillData>(skillId);
  skill->OpenLevel = openLevel;
  skill->OpenLevelDes = opensAt;
  SkillsList->items.push_back(skill);
}

void PetBaseData::learn(const std::vector<uint32_t>& skillIds) {
  for (const auto& skill : *SkillsList)
    if (GameData::holds(skillIds, uint32_t(skill->SkillId))) skill->isLearned = true;
  // Learning only marks skills that addSkill has listed; ids not in the list are ignored.
  sortStable(SkillsList->items, [](const auto& a, const auto& b) { return SkillSortFun(a, b) < 0; });
}

int32_t PetBaseData::SkillSortFun(const Ref<PassiveSkillData>& a, const Ref<PassiveSkillData>& b) {
  SCRIPTED_STATIC(PetBaseData, SkillSortFun, a, b);
  // The opening level goes first, and the skill id settles ties, so the order doesn't depend on
  // how the row lists them.
  return GameData::orderOf({a->OpenLevel, a->SkillId}, {b->OpenLevel, b->SkillId});
}

void PetBaseData::updateAttributes(std::vector<Ref<PbAttri>> attributes) {
  // Takes the effect rows of the present level and the next, so Level must be up to date. The
  // fight force is taken from the finished list afterwards.
  updateRows(PetAttriAddList, attributes, GetAttriEffectId(Level()), GetAttriEffectId(Level() + 1));
  Fight = fightForceOf(PetAttriAddList);
}

// ---- The pet or the ride

PetData::PetData(const Ref<PbPetBaseInfo>& petInfo) : _petData(pet_helper::GetConfig(int32_t(petInfo->type))) {
  constexpr int32_t kOpensAtText = 2960;  // with stage and star
  PetType = int32_t(petInfo->type);
  PetId = int32_t(petInfo->id);
  // The row gives the opening level of each skill; level 25 is shown as stage 2, star 5.
  for (const auto& [skillId, level] : *_petData->passive_spell())
    addSkill(skillId, level, ExtensionUtil::ToLanguage(kOpensAtText, level / 10, level % 10));
  addMaterials(*_petData->material());
  StageNameLangIdList = make<List<int32_t>>(_petData->name()->values);
  StageModelIdList = make<List<int32_t>>(_petData->model()->values);
  // Comes last, because it marks skills and counts materials in the lists filled above.
  UpdatePetData(petInfo);
}

void PetData::UpdatePetData(const Ref<PbPetBaseInfo>& petInfo) {
  SCRIPTED(UpdatePetData, petInfo);
  // The level comes first, as the attributes below are looked up by it.
  Level(int32_t(petInfo->level));
  CurUpgradeExp = int32_t(petInfo->exp);
  DevourLevel = int32_t(petInfo->devour_level);
  CurDevourExp = int32_t(petInfo->devour_exp);
  OnBattleLevel = int32_t(petInfo->outbound_level);
  OnBattleId(int32_t(petInfo->outbound_id));
  // The experience needed is in the row of the next level. Without such a row the top is reached
  // and 0 is stored.
  const auto nextDevourLevel = GameData::pet_devour_level::table[DevourLevel + 1];
  MaxDevourExp = nextDevourLevel ? nextDevourLevel->exp_need() : 0;
  learn(petInfo->skill_ids);
  SpecialMaterialList->items = petInfo->panceas;
  UpdateSpecialMaterialNum();
  std::vector<Ref<PbAttri>> attributes = petInfo->attris;
  // Sorts a copy, so the message keeps its own order.
  sortStable(attributes, [](const auto& a, const auto& b) { return a->atrri_id < b->atrri_id; });
  updateAttributes(attributes);
  UpdateNormalMaterialNum();
}

// A new one takes the values of its level even when that is 0, as before.
void PetData::UpdateLevel(int32_t level) {
  SCRIPTED(UpdateLevel, level);
  // The stored level starts at 0, so a new pet of level 0 would look unchanged; the flag lets it
  // through once.
  const bool isFirst = std::exchange(isNew_, false), hasChanged = level != Level();
  if (!isFirst && !hasChanged) return;
  MaxUpgradeExp = _petData ? _petData->exp_need()->TryGetValue(level) : 0;
  // Level 37 gives stage 3 and star 7, level 40 gives stage 4 and star 0.
  StageLevel = level / 10;
  StarLevel = level % 10;
  // A stage without a name or model in the row leaves the earlier one in place.
  if (hasStage(StageLevel)) Name = nameOf(StageLevel);
  if (const int32_t model = modelOf(StageLevel)) ModelId = model;
  // A first level of 0 fills in the values but raises no event.
  if (hasChanged) EventDispatcher::TriggerEvent(PetEvent::PET_LEVEL_UPGRADE);
}

int32_t PetData::GetAttriEffectId(int32_t level) const {
  SCRIPTED(GetAttriEffectId, level);
  return _petData ? _petData->level_effect()->TryGetValue(level) : 0;
}

int32_t PetData::expOf(int32_t materialId) const { return pet_helper::GetMaterialAddExp(PetId, materialId); }

// As many as the player's level allows.
void PetData::UpdateSpecialMaterialNum() {
  SCRIPTED(UpdateSpecialMaterialNum);
  for (const auto& material : *SpecialMaterialList) {
    int32_t limit = 0;
    std::string hint;
    pet_helper::GetPetSpecialMaterialLimitCondition(material->id, limit, hint);
    // The smaller of holdings and remaining allowance: with a limit of 10, 7 used and 5 owned, 3
    // can be used.
    material->have_num = int32_t(std::min<int64_t>(heldByPlayer(material->id), int64_t(limit) - material->used_num));
  }
}

// A pet made by the default constructor has no row, so these three answer with false, 0 and an
// empty name.
bool PetData::hasStage(int32_t stage) const { return _petData && GameData::holds(_petData->name()->keys, stage); }
int32_t PetData::modelOf(int32_t stage) const { return _petData ? _petData->model()->TryGetValue(stage) : 0; }
std::string PetData::nameOf(int32_t stage) const {
  return hasStage(stage) ? ExtensionUtil::ToLanguage(_petData->name()->TryGetValue(stage)) : "";
}
