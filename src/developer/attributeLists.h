#pragma once
#include "world/entities/EntityCreature.h"

// The attributes of a creature, as the developers' tools list them.
struct ShownAttribute {
  int32_t id;
  std::string name;
  double value;
};

// Every value that the array holds.
std::vector<ShownAttribute> setAttributes(const EntityCreature& creature, const EntityCreature::Slots& values);

// What the client computes, from the final values back to those that they are derived from. Values that are the usual
// ones are left out.
struct AttributeBlock {
  const char* title;
  const char* dictionary;
  std::vector<ShownAttribute> attributes;
};
std::vector<AttributeBlock> clientAttributes(const EntityCreature& creature);
