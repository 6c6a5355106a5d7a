/*
 * Sets the frame rate to 30 and steps both managers each frame, time first, so that a pause which
 * has run out is over before the effects step.
 */
#include "actor/ACTDriver.h"

#include "actor/ACTTimeScaleManager.h"
#include "actor/effects/ACTVisualFXManager.h"
#include "engine/time.h"

DESCRIBE(ACTDriver)

void ACTDriver::made() {
  eng::frameRate(30);
  actTimeScaleManager = ACTTimeScaleManager::GetInstance();
  actVisualFXManager = ACTVisualFXManager::GetInstance();
}

void ACTDriver::update() {
  if (!actTimeScaleManager) return;
  actTimeScaleManager->OnUpdate();
  actVisualFXManager->OnUpdate();
}
