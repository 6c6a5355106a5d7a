#pragma once
#include "engine/Component.h"

class ACTTimeScaleManager;
class ACTVisualFXManager;

// Gives the pause of a hit and the effects their step in every frame.
class ACTDriver : public eng::Component {
  CLASS(ACTDriver, eng::Component);
  FIELD(0, Ref<ACTTimeScaleManager>, actTimeScaleManager);
  FIELD(0, Ref<ACTVisualFXManager>, actVisualFXManager);
  void made() override;
  void update() override;
};
