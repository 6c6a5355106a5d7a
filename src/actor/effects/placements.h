#pragma once
#include "actor/data/eventParts.h"

// What a location type means: which node an effect goes by, and how.
struct Placement {
  enum class On : uint8_t { Nothing, Actor, Bone, Bullet };
  enum class How : uint8_t {
    Child,        // as a child of that node
    ChildOfRoot,  // as a child of the actor, posed like that node below its own parent
    Once,         // in the world, where that node is at the start
    Following,    // in the world, where that node is in each frame
    Given         // in the world, where the request says
  };
  On on = On::Nothing;
  How how = How::Child;

  static constexpr Placement of(ACTVFXLocationType type) {
    constexpr Placement rows[] = {
        {On::Actor, How::Child},       // SELF_LOCAL
        {On::Bone, How::Child},        // SELF_SLOT
        {On::Actor, How::Once},        // SELF_WORLD
        {On::Bone, How::Once},         // SLOT_WORLD
        {On::Nothing, How::Given},     // CUSTOM_WORLD
        {On::Actor, How::Following},   // SELF_LOCAL_ONLY_POS
        {On::Bone, How::Following},    // SELF_SLOT_ONLY_POS
        {On::Bone, How::ChildOfRoot},  // SELF_LOCAL_SLOT
        {On::Bullet, How::Child},      // SELF_BULLET
    };
    return size_t(type) < std::size(rows) ? rows[size_t(type)] : Placement{On::Nothing, How::Child};
  }
};
