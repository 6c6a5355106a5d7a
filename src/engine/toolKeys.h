#pragma once
#include "engine/Input.h"

namespace eng {

// Keys that only the developers' tools hear; configuration data doesn't name them.
inline constexpr KeyCode kInsertKey{277}, kPageUpKey{280};

}  // namespace eng
