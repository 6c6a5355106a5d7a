/*
 * Names pick-up events; start and end carry nothing, while the one for the player's avatar passes
 * a number.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class DropItemEvents : public Object {
  HEADER_CLASS(DropItemEvents, Object);
  EVENT(START_PICK_UP, "DropItemEvents_START_PICK_UP");
  EVENT(END_PICK_UP, "DropItemEvents_END_PICK_UP");
  EVENT(BE_PICKED_UP_BY_PLAYER_AVATAR, "DropItemEvents_BE_PICKED_UP_BY_PLAYER_AVATAR", uint32_t);
  // Untyped: every listener must take exactly the types of the first one.
  UNTYPED_EVENT(ADD_ENTITY_DROP_ITEM_GROUP, "DropItemEvents_ADD_ENTITY_DROP_ITEM_GROUP");
};

}  // namespace Modules::Events

using Modules::Events::DropItemEvents;
