#pragma once
#include "kernel/Enum.h"

// The slots in which a character model wears something.
ENUM(ACTEquipmentType, int32_t, Cloth = 1, Weapon = 11, Wing = 21, MagicWeapon = 31, GreatWeapon = 41, Soulcalibur = 51,
     MagicFormation = 61);
