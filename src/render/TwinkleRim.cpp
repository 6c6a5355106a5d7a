/*
 * Holds the DESCRIBE entry and the two rim methods of TwinkleRim.
 */
#include "render/TwinkleRim.h"

#include "kernel/notYet.h"

DESCRIBE(TwinkleRim)

void TwinkleRim::SetRimColor(Color) { NOT_YET(); }

void TwinkleRim::ResetRim() { NOT_YET(); }
