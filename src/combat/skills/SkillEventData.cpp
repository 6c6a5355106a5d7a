/*
 * Describes the plain records for skill events and created buffs.
 */
#include "combat/skills/SkillEventData.h"

DESCRIBE(SkillEventData, BufferCreateData, NewBufferData)
