#pragma once
#include "engine/assets/Asset.h"

namespace eng {

// The stand-ins of the world: figures of simple shapes, each in a colour of its own that follows from its name.

// The template for a path below "characters/". The first of these words in the path tells what it is: wing, magic,
// soul, weapon (also staff, bow, axe), drop, ride, pet, wolf (grey; large as a leader), monster, knight, mage, archer,
// woman, npc; without one it is a man. All figures have the same bones, slots and controller: actions 1 to 29 strike,
// 30 to 44 flinch, 45 to 47 fall until 100, 88 and 89 mount until 91 or 100, and the others cast.
std::string standInModel(const std::string& path);
std::string standInEffect(const std::string& path);  // below "fx/"
std::string_view standInController();
Color standInColor(std::string_view name);

// What these templates name: the shapes of Mesh.h, the meshes and controllers of the figures, and materials by their
// colour. None for anything else.
Ref<Asset> builtInWorldAsset(const Type& kind, const std::string& name);

}  // namespace eng
