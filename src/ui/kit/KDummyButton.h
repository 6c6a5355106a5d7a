#pragma once
#include "engine/ui/Button.h"

// Takes hits within its rectangle, and draws nothing.
class KButtonHitArea : public eng::Graphic {
  CLASS(KButtonHitArea, eng::Graphic);
  void changeAll() override {}
  void changeSize() override {}
  void changeMesh() override {}

 protected:
  void buildMesh(eng::UiMesh&) override {}
};

// A place to tap, without a look or a sound of its own.
class KDummyButton : public eng::Button {
  CLASS(KDummyButton, eng::Button);
  void react(Callback<void()> onClick) { clicked.add(std::move(onClick)); }

  void wake() override;
  void pointerDown(eng::PointerEvent& event) override;
};

// While Raycast is off, the pointer passes through its node and all that is below it.
class PointerBlocker : public eng::Component {
  CLASS(PointerBlocker, eng::Component);
  FIELD(0, bool, Raycast);
  bool letsHit(Vec2, const eng::Camera*) override { return Raycast; }
};
