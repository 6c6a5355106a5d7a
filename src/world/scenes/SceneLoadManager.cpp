/*
 * Holds only the DESCRIBE entry; the class body is entirely in the header.
 */
#include "world/scenes/SceneLoadManager.h"

DESCRIBE(SceneLoadManager)
