/*
 * Holds the description of a behaviour stepped under its own flag.
 */
#include "render/objects/PluginBehaviour.h"

DESCRIBE(PluginBehaviour)
