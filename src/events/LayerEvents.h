/*
 * Names a single event about hiding a layer, which carries one int32_t.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class LayerEvents : public Object {
  HEADER_CLASS(LayerEvents, Object);
  EVENT(HideLayer, "LayerEvents_HideLayer", int32_t);
};

}  // namespace Modules::Events

using Modules::Events::LayerEvents;
