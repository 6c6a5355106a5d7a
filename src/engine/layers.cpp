/*
 * Translates between layer names, their numbers and bit masks, all from one fixed table. A name's
 * position in the table is its number and so its bit in a mask: moving an entry changes what
 * existing numbers and masks mean.
 */
#include "engine/layers.h"

#include <algorithm>
#include <iterator>

namespace eng {

// The 27 names fill 0 to 26; the other places up to 31 are empty views.
static constexpr std::string_view kNames[32] = {"Default",
                                                "TransparentFX",
                                                "Nothing",
                                                "Wall",
                                                "Water",
                                                "UI",
                                                "Actor",
                                                "ActorFly",
                                                "Character",
                                                "Terrain",
                                                "Ghost",
                                                "Monster",
                                                "Npc",
                                                "Air",
                                                "DynamicWall",
                                                "NotPhysicMove",
                                                "PhysicMove",
                                                "Trap",
                                                "Mercenary",
                                                "SpaceAction",
                                                "Trigger",
                                                "LoadBarFx",
                                                "RenderSeparate",
                                                "DistortionLayer",
                                                "Distortion",
                                                "NoDofDepth",
                                                "LightStreakOccluder"};

// The match is exact, including case. An empty name is turned down by itself, because the search
// would find it at 27, the first unnamed place.
int layerOf(std::string_view name) {
  auto found = std::find(std::begin(kNames), std::end(kNames), name);
  return name.empty() || found == std::end(kNames) ? -1 : int(found - kNames);
}

std::string_view layerName(int layer) { return layer < 0 || layer > 31 ? "" : kNames[layer]; }

// "Wall" and "Water" are 3 and 4, so together they give 8 | 16 = 24. An unknown name has to be
// skipped, since bit(-1) would set the last bit.
uint32_t maskOf(std::initializer_list<std::string_view> names) {
  uint32_t mask = 0;
  for (std::string_view name : names)
    if (int layer = layerOf(name); layer >= 0) mask |= bit(layer);
  return mask;
}

}  // namespace eng
