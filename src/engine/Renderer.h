#pragma once
#include "engine/assets.h"
#include "engine/Component.h"

namespace eng {

// What makes a node of the world visible.
class Renderer : public Component {
  CLASS(Renderer, Component);
  FIELD(0, int32_t, sortOrder);
  PROPERTY(Ref<Material>, shared, dropOwn);  // the asset, which others use too
  const Ref<Material>& own();                // a copy of it for this one alone, made when first asked for; may be none

 private:
  void dropOwn() { own_ = nullptr; }
  Ref<Material> own_;
};

}  // namespace eng
