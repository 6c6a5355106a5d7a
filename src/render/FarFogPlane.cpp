/*
 * Holds the DESCRIBE entry and the ResetFog() method of FarFogPlane.
 */
#include "render/FarFogPlane.h"

#include "kernel/notYet.h"

DESCRIBE(FarFogPlane)
void FarFogPlane::ResetFog() { NOT_YET(); }
