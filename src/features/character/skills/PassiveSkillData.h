#pragma once
#include "features/character/skills/SkillData.h"

namespace GameData {
struct passive_spell;
}

// A skill that only adds attributes. Its owner fills in from which level on it works.
class PassiveSkillData : public Modules::Data::SkillData {
  CLASS(PassiveSkillData, Modules::Data::SkillData);
  FIELD(0, Ref<GameData::passive_spell>, _spellData);
  PassiveSkillData() = default;
  explicit PassiveSkillData(int32_t skillId);  // an unknown one throws
};
