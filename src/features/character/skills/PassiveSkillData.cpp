/*
 * Fills the shown texts and the icon of a passive skill from its table row.
 */
#include "features/character/skills/PassiveSkillData.h"

#include "core/attempt.h"
#include "core/ExtensionUtil.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/combat/skillBarHelpers.h"

DESCRIBE(PassiveSkillData)
OPEN_NEW(PassiveSkillData, int32_t);

// The base is built by its default constructor, since the one that takes an id would look it up
// among the other spells.
PassiveSkillData::PassiveSkillData(int32_t skillId) : _spellData(GameData::passive_spell_helper::GetConfig(skillId)) {
  constexpr int32_t kPassiveText = 2958;
  SkillId = skillId;
  Name = ExtensionUtil::ToLanguage(_spellData->name());
  attempt(fmt("what the skill {0} adds", skillId), [this] {  // else its owner would be lost with it
    Desc = join(*GameData::attri_effect_helper::GetAttributeDescList(_spellData->attri_effect(), "{0} +{1}"), ",");
  });
  // The text follows the attributes on a new line; a number of 0 means that the row has none.
  if (_spellData->desc() != 0) Desc += "\n" + ExtensionUtil::ToLanguage(_spellData->desc());
  Icon = _spellData->icon();
  SkillTypeDes = ExtensionUtil::ToLanguage(kPassiveText);
}
