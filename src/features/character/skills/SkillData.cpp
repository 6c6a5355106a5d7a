/*
 * Copies the name, description and icon of a skill out of its table row, with the text numbers
 * already turned into words.
 */
#include "features/character/skills/SkillData.h"

#include "core/ExtensionUtil.h"
#include "kernel/Method.h"
#include "tables/combat/skill_helper.h"

namespace Modules::Data {

DESCRIBE(SkillData)
OPEN_NEW(SkillData, int32_t);

SkillData::SkillData(int32_t skillId) : _spellData(GameData::spell_helper::GetSkill(skillId)), SkillId(skillId) {
  Name = ExtensionUtil::ToLanguage(_spellData->name());
  Desc = ExtensionUtil::ToLanguage(_spellData->desc());
  Icon = _spellData->icon();
}

}  // namespace Modules::Data
