/*
 * Holds the DESCRIBE entry and the Init() method of Gray.
 */
#include "render/Gray.h"

#include "kernel/notYet.h"

DESCRIBE(Gray)
void Gray::Init() { NOT_YET(); }
