#pragma once
#include "combat/movement/modes/AccordingStateBase.h"

// Whatever moves the model, the entity follows it.
class AccordingActor : public AccordingStateBase {
  CLASS(AccordingActor, AccordingStateBase);
  bool Update() override;
};

// The same while an animation moves it.
class AccordingAnimationClip : public AccordingActor {
  CLASS(AccordingAnimationClip, AccordingActor);
};
