/*
 * Names the event that ends a drama, passing a number and a string.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class DramaEvents : public Object {
  HEADER_CLASS(DramaEvents, Object);
  EVENT(DRAMA_END, "DRAMA_END", int32_t, std::string);
};

}  // namespace Modules::Events

using Modules::Events::DramaEvents;
