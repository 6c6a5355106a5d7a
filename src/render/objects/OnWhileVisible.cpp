/*
 * Holds the description of a component that visibility callbacks enable and disable.
 */
#include "render/objects/OnWhileVisible.h"

DESCRIBE(OnWhileVisible)
