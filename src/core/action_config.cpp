/*
 * Provides the names that belong to the values of action_config.
 */
#include "core/action_config.h"

ENUM_NAMES(action_config);
