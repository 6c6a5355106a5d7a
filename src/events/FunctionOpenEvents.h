/*
 * Names two untyped events; one text begins with the other, but whole texts are compared, so their
 * listeners stay apart.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class FunctionOpenEvents : public Object {
  CLASS(FunctionOpenEvents, Object);
  UNTYPED_EVENT(FUNCTION_OPEN_RECEIVE_RWARD, "FunctionOpenEvents_FUNCTION_OPEN_RECEIVE_RWARD");
  UNTYPED_EVENT(FUNCTION_OPEN_RECEIVE_RWARD_ADD, "FunctionOpenEvents_FUNCTION_OPEN_RECEIVE_RWARD_ADD");
};

}  // namespace Modules::Events

using Modules::Events::FunctionOpenEvents;
