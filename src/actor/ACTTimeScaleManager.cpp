/*
 * Slows or stops the game's time for a while. KeepTimeScale sets scale and end, a later call
 * replaces both, and OnUpdate must run each frame to restore the normal scale.
 */
#include "actor/ACTTimeScaleManager.h"

#include "engine/time.h"
#include "kernel/Method.h"

DESCRIBE(ACTTimeScaleManager)

Found<ACTTimeScaleManager> ACTTimeScaleManager::GetInstance() {
  SCRIPTED_STATIC(ACTTimeScaleManager, GetInstance);
  return Instance();
}

void ACTTimeScaleManager::KeepTimeScale(float scale, float duration) {
  SCRIPTED(KeepTimeScale, scale, duration);
  // An end that is no number would never count as passed, and the scale would stay.
  if (!std::isfinite(scale) || scale < 0 || !std::isfinite(duration)) return;
  eng::timeScale(scale);
  // The end is in real time, because scaled time stands still at a scale of 0.
  endTime = eng::realTimeD() + duration;
}

void ACTTimeScaleManager::CancelTimeScale() {
  SCRIPTED(CancelTimeScale);
  eng::timeScale(NORMAL_TIME_SCALE);
}

void ACTTimeScaleManager::OnUpdate() {
  SCRIPTED(OnUpdate);
  if (eng::timeScale() != NORMAL_TIME_SCALE && eng::realTimeD() > endTime) CancelTimeScale();
}
