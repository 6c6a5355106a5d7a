#pragma once
#include "engine/Component.h"

// On a wall that fades while it hides the player.
class BlockTransparent : public eng::Component {
  CLASS(BlockTransparent, eng::Component);
};
