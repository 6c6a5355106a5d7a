#pragma once
#include "events/Event.h"

namespace Modules::Events {

class DropItemEvents : public Object {
  CLASS(DropItemEvents, Object);
  UNTYPED_EVENT(START_PICK_UP, "DropItemEvents_START_PICK_UP");
  UNTYPED_EVENT(END_PICK_UP, "DropItemEvents_END_PICK_UP");
  UNTYPED_EVENT(BE_PICKED_UP_BY_PLAYER_AVATAR, "DropItemEvents_BE_PICKED_UP_BY_PLAYER_AVATAR");
  UNTYPED_EVENT(ADD_ENTITY_DROP_ITEM_GROUP, "DropItemEvents_ADD_ENTITY_DROP_ITEM_GROUP");
};

}  // namespace Modules::Events

using Modules::Events::DropItemEvents;
