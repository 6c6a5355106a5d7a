#pragma once
#include "engine/AnimationController.h"
#include "engine/Component.h"

namespace eng {

// Holds the controller of a model; without one the model stands still.
class Animator : public Component {
  CLASS(Animator, Component);
  FIELD(0, Ref<AnimationController>, controller);
};

}  // namespace eng
