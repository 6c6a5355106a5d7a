/*
 * Names the events of text input through the SDK, and two that mark the end of a mission and the
 * entry to the hall. Message, commit and click carry one string; the others carry nothing.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class InputEvents : public Object {
  HEADER_CLASS(InputEvents, Object);
  EVENT(SDK_INPUT_MESSAGE, "InputEvents_SDK_INPUT_MESSAGE", std::string);
  EVENT(SDK_COMMIT_INPUT, "InputEvents_SDK_COMMIT_INPUT", std::string);
  EVENT(SDK_ON_INPUT_CLICK, "InputEvents_SDK_ON_INPUT_CLICK", std::string);
  EVENT(SDK_CANCEL_INPUT, "InputEvents_SDK_CANCEL_INPUT");
  EVENT(ON_MISSION_END, "InputEvents_ON_MISSION_END");
  EVENT(ON_ENTER_HALL, "InputEvents_ON_ENTER_HALL");
};

}  // namespace Modules::Events

using Modules::Events::InputEvents;
