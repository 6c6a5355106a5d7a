#pragma once
#include "engine/Node.h"
#include "engine/templates/curveText.h"
#include "engine/world/Renderer.h"
#include "render/objects/OnWhileVisible.h"

// The base of the components on effects.
class FXBehaviour : public eng::Component {
  CLASS(FXBehaviour, eng::Component);
};

// Turns its node about its own axes, also while the game's time stands still.
class EffectRotate : public FXBehaviour {
  CLASS(EffectRotate, FXBehaviour);
  FIELD(0, float, SpeedX);  // degrees a second
  FIELD(0, float, SpeedY);
  FIELD(0, float, SpeedZ);

  void update() override;
};

ENUM(SimpleAnimateType, int32_t, TRANSLATION, SCALE, ROTATION);

// Turns scenery while some of it is seen. A node with nothing to show is destroyed.
class SimpleAnimate : public OnWhileVisible {
  CLASS(SimpleAnimate, OnWhileVisible);
  STATIC_FIELD(bool, Optimized, true);                                 // false: it turns unseen, too
  FIELD(0, SimpleAnimateType, animType, SimpleAnimateType::ROTATION);  // the others stand still
  FIELD(0, Vec3, speed);                                               // degrees a second
  FIELD(0, Handle<eng::Node>, tm);                                     // what turns; none: its own node
  FIELD(0, int32_t, loopCount);                                        // only kept
  FIELD(0, Curve, animation);                                          // only kept

  void start() override;
  void update() override;

 private:
  std::vector<Handle<eng::Renderer>> renderers;
};
