#pragma once
#include <cstddef>

#include "features/functions/FunctionIdEnum.h"

// The functions of a type of appearance equipment, of its shapes, and of a type of dress-up. 0: there is no such type.

template<size_t count> constexpr int32_t functionOfType(const int32_t (&functions)[count], int32_t type) {
  return type >= 1 && type <= int32_t(count) ? functions[type - 1] : 0;
}

constexpr int32_t functionOfEquipment(int32_t type) {
  using Id = FunctionIdEnum;
  return functionOfType({Id::Wing, Id::MagicTreasure, Id::SuperWeapon, Id::MagicArrary}, type);
}

constexpr int32_t functionOfShapes(int32_t type) {
  using Id = FunctionIdEnum;
  return functionOfType({Id::SwitchWing, Id::SwitchMagicTreasure, Id::SwitchSuperWeapon, Id::SwitchMagicArrary}, type);
}

constexpr int32_t functionOfDressUp(int32_t type) {
  using Id = FunctionIdEnum;
  return functionOfType({Id::Fashion, Id::Weapon, Id::Sword, Id::Bubble, Id::Rahmen, Id::Head}, type);
}
