#pragma once
#include "engine/Component.h"

// On the model of a dropped item.
class ColliderDropItem : public eng::Component {
  CLASS(ColliderDropItem, eng::Component);
  FIELD(0, uint32_t, id);  // of its entity
};
