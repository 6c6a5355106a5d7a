/*
 * Registers the descriptions of SkillEventData, BufferCreateData and NewBufferData.
 */
#include "core/SkillEventData.h"

DESCRIBE(SkillEventData, BufferCreateData, NewBufferData)
