#pragma once
#include "engine/ui/Canvas.h"

namespace ExtendComponent {

// Gives its node a canvas of its own, so that it is drawn above the effects and models that come before it in the tree.
class ReorderUISortingOrder : public eng::Component {
  CLASS(ReorderUISortingOrder, eng::Component);
  void Destory();  // forgets the canvas, which stays

  void wake() override;
  void enable() override;

 private:
  Handle<eng::Canvas> canvas_;
};

}  // namespace ExtendComponent

using ExtendComponent::ReorderUISortingOrder;
