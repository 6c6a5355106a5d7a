/*
 * Copies an actor record by a list of field names; a field outside it, such as ModelScale, isn't
 * carried over.
 */
#include "actor/data/ACTDataActor.h"

#include "actor/data/cloning.h"
#include "kernel/Method.h"

DESCRIBE(ACTDataActor)

Ref<ACTDataActor> ACTDataActor::Clone() const {
  SCRIPTED(Clone);
  return copyOfFields(*this, {"ID", "ModelName", "Model", "ModelPath", "DePushForce", "DeRaiseForce", "WalkSpeed",
                              "RunSpeed", "TypeID"});
}
