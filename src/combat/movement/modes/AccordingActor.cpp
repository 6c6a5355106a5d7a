/*
 * Lets the entity follow the model while canDrive() allows it, and answers true either way.
 */
#include "combat/movement/modes/AccordingActor.h"

#include "actor/ACTActor.h"

DESCRIBE(AccordingActor, AccordingAnimationClip)

bool AccordingActor::Update() {
  SCRIPTED(Update);
  if (canDrive()) followModel();
  return true;
}
