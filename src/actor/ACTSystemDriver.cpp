#include "actor/ACTSystemDriver.h"

DESCRIBE(ACTDataActor, ACTDataSkill, ACTDataVisualFX, ACTDataEquipment, ACTSerializableData, ACTSystemDriver)
