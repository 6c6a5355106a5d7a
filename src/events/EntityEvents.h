/*
 * Names the events of an entity's life: entering and leaving world or space, death, revival,
 * locking and changes of look. Most pass a uint32_t first, and a wider number does not compile.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class EntityEvents : public Object {
  HEADER_CLASS(EntityEvents, Object);
  EVENT(ON_ENTER_WORLD, "EntityEvents_ON_ENTER_WORLD", uint32_t);
  EVENT(ON_LEAVE_WORLD, "EntityEvents_ON_LEAVE_WORLD", uint32_t);
  EVENT(ON_ENTER_SPACE, "EntityEvents_ON_ENTER_SPACE", uint32_t);
  EVENT(ON_LEAVE_SPACE, "EntityEvents_ON_LEAVE_SPACE", uint32_t);
  EVENT(ON_DEATH, "EntityEvents_ON_DEATH", uint32_t);
  EVENT(ON_RELIVE, "EntityEvents_ON_RELIVE", uint32_t);
  // The text differs from the constant's name, and the text is what the bus compares. Both
  // arguments are uint32_t, so their order is not checked.
  EVENT(ON_MANUAL_LOCK_ID_CHANGED, "EntityEvents_ON_MANUAL_LOCKED", uint32_t, uint32_t);
  EVENT(ON_MANUAL_LOCK_ENTITY, "EntityEvents_ON_MANUAL_LOCK_ENTITY", uint32_t);
  EVENT(ON_CHANGE_ACTOR, "EntityEvents_ON_CHANGE_ACTOR", uint32_t);
  UNTYPED_EVENT(PICK_UP_SPEACH, "EntityEvents_PICK_UP_SPEACH");
  // The flag must be a real bool: firing with 1 does not compile.
  EVENT(ON_GRASS_VISIBLE_CHANGED, "EntityEvents_ON_GRASS_VISIBLE_CHANGED", uint32_t, bool);
  EVENT(ON_MANUAL_LOCK_EFFECT_UPDATED, "EntityEvents_ON_MANUAL_LOCK_EFFECT_UPDATED", uint32_t, bool);
  UNTYPED_EVENT(ON_DUMMY_LEAVE_WORLD, "EntityEvents_ON_DUMMY_LEAVE_WORLD");
  EVENT(ON_DROP_ITEM_LEAVE_WORLD, "EntityEvents_ON_DROP_ITEM_LEAVE_WORLD", uint32_t, uint32_t);
  // The text is shorter than the constant's name; a script that registers by text needs the short
  // form.
  EVENT(BE_KILLED_BY_PLAYER_AVATAR_OR_PLAYER_AVATAR_PET, "EntityEvents_BE_KILLED_BY_PLAYER_AVATAR", uint32_t);
  EVENT(REFRESH_WING, "EntityEvents_REFRESH_WING");
  EVENT(SPIRIT_CHANGE_EVENT, "EntityEvents_SPIRIT_CHANGE_EVENT", int32_t);
  EVENT(REFRESH_SPIRIT, "EntityEvents_REFRESH_SPIRIT");
};

}  // namespace Modules::Events

using Modules::Events::EntityEvents;
