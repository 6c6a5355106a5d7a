#pragma once
#include "kernel/Enum.h"

// How callers name a kind of model.
CONSTANTS(ModelType, Pet = 1, Boss = 2, Equipment = 3);
CONSTANTS(PETTYPE, PetType_Pet = 0, PetType_PetChangeling = 1);
CONSTANTS(EQUIPTYPE, EquipType_Wing = 1, EquipType_MagicWeapon = 2, EquipType_GreatWeapon = 3, EquipType_Weapon = 4,
          EquipType_soulcalibur = 5, EquipType_magicFormation = 6);
CONSTANTS(DragAxis, XAxis = 1, YAxis = 2, ZAxis = 3);

// What a character wears, by the ids of the dress tables. Cloth 0 is the first of its vocation; any other 0 is nothing.
struct AvatarDress {
  int32_t vocation = 0, cloth = 0, wing = 0, magicWeapon = 0, greatWeapon = 0, weapon = 0, soulWeapon = 0,
          formation = 0;
};
