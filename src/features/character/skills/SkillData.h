#pragma once
#include "kernel/Type.h"

namespace GameData {
struct spell;
}

namespace Modules::Data {

// A skill as slots and tips show it. Fights have a class of the same name, so this one keeps its namespace.
class SkillData : public Object {
  CLASS(SkillData, Object);
  SkillData() = default;
  explicit SkillData(int32_t skillId);  // an unknown one throws

  FIELD(0, Ref<GameData::spell>, _spellData);
  FIELD(0, int32_t, SkillId);
  FIELD(0, std::string, Name);
  FIELD(0, std::string, Desc);
  FIELD(0, bool, isLearned);
  FIELD(0, int32_t, Icon);
  // These three are its owner's to fill in.
  FIELD(0, int32_t, OpenLevel);
  FIELD(0, std::string, OpenLevelDes);
  FIELD(0, std::string, SkillTypeDes);
};

}  // namespace Modules::Data
