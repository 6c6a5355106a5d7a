#pragma once
#include "engine/Camera.h"
#include "engine/Node.h"

// Keeps those of a row of nodes that are shown in the middle of a background. They should be equally wide, and have
// their pivot on the left.
class CenterAlignComponent : public eng::Component {
  CLASS(CenterAlignComponent, eng::Component);
  using Nodes = std::vector<Handle<eng::Node>>;
  void Init(const Nodes& alignGoList, eng::Node* alignObjectParent, eng::Node* alignBgGo, Handle<eng::Camera> uiCamera);
  void SetGap(float leftToRightGap, float topToDownGap);
  void DoLayout();  // nothing, unless other ones are shown than the last time

 private:
  float offsetOf(int32_t index) const;

  Nodes row_, shown_;
  float centre_ = 0, gap_ = 0;
};
