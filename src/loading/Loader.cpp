/*
 * Holds the DESCRIBE entry of Loader, whose static fields are shared.
 */
#include "loading/Loader.h"

DESCRIBE(Loader)
