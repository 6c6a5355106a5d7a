/*
 * Holds the DESCRIBE entry of BlockTransparent, which declares no methods itself.
 */
#include "render/BlockTransparent.h"

#include "kernel/notYet.h"

DESCRIBE(BlockTransparent)
