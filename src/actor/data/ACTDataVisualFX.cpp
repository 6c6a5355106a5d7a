/*
 * Copies an effect record whole, then puts TypeID back to its default.
 */
#include "actor/data/ACTDataVisualFX.h"

#include "kernel/Method.h"

DESCRIBE(ACTDataVisualFX)

Ref<ACTDataVisualFX> ACTDataVisualFX::Clone() const {
  SCRIPTED(Clone);
  auto copy = make<ACTDataVisualFX>(*this);
  copy->TypeID = ACTDataVisualFX().TypeID;
  return copy;
}
