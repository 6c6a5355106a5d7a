#pragma once
#include "engine/Component.h"

// A component that works only while some camera sees the renderer on its node.
class OnWhileVisible : public eng::Component {
  CLASS(OnWhileVisible, eng::Component);
  void visible() override { enabled(true); }
  void invisible() override { enabled(false); }
};
