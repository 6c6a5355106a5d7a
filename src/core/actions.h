#pragma once
#include "kernel/Enum.h"

// The id that tags a request to the server and its answer. Its values stand in core/action_config.h, for the source files
// that name one: headers do with this.
NAMED_ENUM(action_config, int32_t);
