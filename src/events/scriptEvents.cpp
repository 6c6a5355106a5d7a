#include "events/Event.h"

// Names that only the scripts use. One that the client fires or hears moves to a header of its own.
namespace Modules::Events {

class FunctionOpenEvents : public Object {
  HEADER_CLASS(FunctionOpenEvents, Object);
  UNTYPED_EVENT(FUNCTION_OPEN_RECEIVE_RWARD, "FunctionOpenEvents_FUNCTION_OPEN_RECEIVE_RWARD");
  UNTYPED_EVENT(FUNCTION_OPEN_RECEIVE_RWARD_ADD, "FunctionOpenEvents_FUNCTION_OPEN_RECEIVE_RWARD_ADD");
};

class RoleEvent : public Object {
  HEADER_CLASS(RoleEvent, Object);
  UNTYPED_EVENT(PLAYER_LEVEL_UP, "RoleEvent_PLAYER_LEVEL_UP");
};

class VehicleEvents : public Object {
  HEADER_CLASS(VehicleEvents, Object);
};

class WarSpiritEvent : public Object {
  HEADER_CLASS(WarSpiritEvent, Object);
  UNTYPED_EVENT(UpdateAllInfo, "WarSpiritEvent_UpdateAllInfo");
};

}  // namespace Modules::Events
