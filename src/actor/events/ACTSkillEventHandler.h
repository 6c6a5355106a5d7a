#pragma once
#include "actor/data/events.h"

class ACTActor;

// Plays an animation, a plain effect or a sound at once, and keeps nothing.
class ACTSkillEventHandler : public Object {
  CLASS(ACTSkillEventHandler, Object);
  static float GetEventDelay(int32_t mainID, int32_t eventIdx);  // 0 and an error line for an unknown event
  static void OnEvent(ACTActor* actor, int32_t mainID, int32_t eventIdx);
  static void OnAnimationFX(ACTActor* actor, const Ref<ACTEventAnimationFX>& event);
  static void OnVisualFX(ACTActor* actor, const Ref<ACTEventVisualFX>& event);
  static void OnSoundFX(ACTActor* actor, const Ref<ACTEventSoundFX>& event);
};
