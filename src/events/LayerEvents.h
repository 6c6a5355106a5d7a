#pragma once
#include "events/Event.h"

namespace Modules::Events {

class LayerEvents : public Object {
  CLASS(LayerEvents, Object);
  UNTYPED_EVENT(HideLayer, "LayerEvents_HideLayer");
};

}  // namespace Modules::Events

using Modules::Events::LayerEvents;
