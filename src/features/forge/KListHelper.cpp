/*
 * Describes KListHelper to the kernel; its single field needs no code.
 */
#include "features/forge/KListHelper.h"

DESCRIBE(KListHelper)
