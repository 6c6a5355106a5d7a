#pragma once
#include "engine/Node.h"

// Hands the events of the animation on its node to a listener.
class AnimationEvent : public eng::Component {
  CLASS(AnimationEvent, eng::Component);
  FIELD(0, Callback<void(const std::string&)>, onEvent);
  FIELD(0, Callback<void(int32_t)>, onRiderEvent);

  void OnEvent(const std::string& action) { onEvent.callIfAlive(action); }
  void OnRider(int32_t cmd) { onRiderEvent.callIfAlive(cmd); }
};

// The dragon of the login scene. It appears after some frames; its animation calls the two operations.
class CtrlNPC_2005 : public eng::Component {
  CLASS(CtrlNPC_2005, eng::Component);
  FIELD(0, int32_t, _spaceTime, 30);  // frames until it appears

  void penhuo(int32_t ActionId);  // breathes fire
  void down(int32_t ActionId);    // lands: the building shakes, the ground cracks
  void update() override;

 private:
  bool _visible = false;
};
