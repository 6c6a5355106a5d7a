#include "world/player/LearnedSkillManager.h"

#include "kernel/notYet.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(LearnedSkillManager)

LearnedSkillManager::LearnedSkillManager(EntityCreature*) { NOT_YET(); }

void LearnedSkillManager::Release() { NOT_YET(); }
