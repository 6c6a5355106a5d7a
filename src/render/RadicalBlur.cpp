/*
 * Holds the DESCRIBE entry and the IsSupported() method of RadicalBlur.
 */
#include "render/RadicalBlur.h"

#include "kernel/notYet.h"

DESCRIBE(RadicalBlur)
bool RadicalBlur::IsSupported() const {
  NOT_YET();
  return false;
}
