/*
 * Turns one baby_raising row into the state of a baby and keeps that state in step with the server
 * and the bag. The constructor reads skills, needs and material from the row. UpdateBabyInfo then
 * takes experience, learned skills and the level from a message, and Level derives the needed
 * experience, the force and the attributes from the level. canBeActivated and canGrow judge by the
 * stack counts that UpdateMaterial wrote last, so it has to run before them.
 */
#include "features/marriage/BabyInfo.h"

#include "core/ExtensionUtil.h"
#include "features/marriage/heartLock.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/combat/skillBarHelpers.h"
#include "tables/rules.h"

using GameData::attri_effect_helper;

DESCRIBE(BabyInfo)
OPEN_NEW(BabyInfo, const Ref<GameData::baby_raising>&);

BabyInfo::BabyInfo(const Ref<GameData::baby_raising>& row)
    : BabyId(row->id()),
      Name(ExtensionUtil::ToLanguage(row->name())),
      Icon(row->icon()),
      BigIcon(row->big_icon()),
      _cfg(row) {
  takeSkills();
  takeNeeds();
  // Each pass overwrites both fields, so of several materials the last one stays.
  for (const auto& [itemId, exp] : *row->material()) {
    UpgradeMaterial = make<ItemData>(itemId);
    UpgradeMaterialAddExp = exp;
  }
  UpdateMaterial();
  addRowsOf(AttributeDataList, GetAttriEffectId(1));
}

void BabyInfo::takeSkills() {
  constexpr int32_t kOpensAtText = 40636;
  for (const auto& [skillId, level] : *_cfg->passive_spell()) {
    // A skill without a config row is left out, so SkillList can be shorter than passive_spell.
    if (!GameData::passive_spell_helper::GetConfig(skillId)) continue;
    const auto skill = make<PassiveSkillData>(skillId);
    skill->OpenLevel = level;
    skill->OpenLevelDes = ExtensionUtil::ToLanguage(kOpensAtText, level);
    SkillList->items.push_back(skill);
  }
}

void BabyInfo::takeNeeds() {
  constexpr int32_t kItem = 1, kHeartLock = 2;
  // A need of kind 1 holds an item id and then a count; of kind 2 only the first number is read,
  // the level of the locks.
  for (const auto& [kind, need] : *_cfg->active_need()) {
    if (kind == kHeartLock) ActiveHeartLockLevel = (*need)[0];
    if (kind != kItem) continue;
    ActiveItem = make<ItemData>((*need)[0]);
    ActiveItemNum = (*need)[1];
  }
}

void BabyInfo::Level(int32_t value) {
  SETTER(Level, value);
  // The new level is stored before the comparison, and an equal one leaves early without deriving
  // anything again.
  if (std::exchange(Level_, value) == value) return;
  UpgradeMaxExp = value == 0 ? 0 : _cfg->exp_need()->TryGetValue(value);
  Fight = value == 0 ? 0 : itemRules::fightForceOfEffect(GetAttriEffectId(value));
  if (value == 0) return;
  const int32_t effect = GetAttriEffectId(value), nextEffect = GetAttriEffectId(value + 1);
  const auto ids = attri_effect_helper::GetAttributeIdList(effect);
  const auto values = attri_effect_helper::GetAttributeValueList(effect);
  for (size_t i = 0; i < ids->size(); i++) {
    const int32_t id = (*ids)[i];
    auto attribute = GameData::firstOf(AttributeDataList, [=](const auto& one) { return one->AttributeId == id; });
    if (!attribute) AttributeDataList->items.push_back(attribute = make<RoleAttributeData>(id, effect, nextEffect));
    attribute->UpdateAttributeInfo(std::trunc((*values)[i]), effect, nextEffect);
  }
}

void BabyInfo::UpdateMaterial() {
  SCRIPTED(UpdateMaterial);
  for (const auto& item : {ActiveItem, UpgradeMaterial})
    if (item) item->StackCount(itemRules::heldByPlayer(item->Id()));
}

void BabyInfo::UpdateBabyInfo(const Ref<PbBabyData>& data) {
  SCRIPTED(UpdateBabyInfo, data);
  CurExp = int32_t(data->exp);
  // Marks are set here but not taken back. A baby that is lost gets a fresh object in
  // MarryData::UpdateBabyInfoList.
  for (const auto& skill : *SkillList)
    if (GameData::holds(data->skill_ids, uint32_t(skill->SkillId))) skill->isLearned = true;
  Level(int32_t(data->level));
  UpdateMaterial();
}

bool BabyInfo::canBeActivated() const {
  // Either way is enough. With an ActiveItemNum of 3, a stack of 3 passes and one of 2 doesn't.
  return !isActive() && (HeartLockLevels::ofCouple().reach(ActiveHeartLockLevel) ||
                         (ActiveItem && ActiveItem->StackCount() >= ActiveItemNum));
}

bool BabyInfo::canGrow() const {
  if (!isActive()) return canBeActivated();
  return UpgradeMaxExp > 0 && UpgradeMaterial && UpgradeMaterial->StackCount() > 0;
}

int32_t BabyInfo::GetAttriEffectId(int32_t level) const {
  SCRIPTED(GetAttriEffectId, level);
  return _cfg->level_effect()->TryGetValue(level);
}
