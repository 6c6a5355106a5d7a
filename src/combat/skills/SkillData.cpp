#include "combat/skills/SkillData.h"

DESCRIBE(SkillData)
