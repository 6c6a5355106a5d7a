#pragma once
#include "ui/kit/KButton.h"
#include "ui/kit/KContainer.h"

// Components that hand on what the pointer does on the graphics of their node.
//   View<ClickableComponent> portrait_{this, "Image_head", &RoleView::OnPortrait};
using PointerRelay = KComponentEvent<eng::PointerEvent*>;

class ClickableComponent : public KContainer {
  CLASS(ClickableComponent, KContainer);
  PointerRelay onClick;
  void react(const PointerRelay::Listener& listener) { onClick.AddListener(listener); }
  void pointerClick(eng::PointerEvent& event) override { onClick.Invoke(&event); }
};

class PointerClickComponent : public ClickableComponent {
  CLASS(PointerClickComponent, ClickableComponent);
};

class PointerDownComponent : public KContainer {
  CLASS(PointerDownComponent, KContainer);
  PointerRelay onPointerDown;
  void react(const PointerRelay::Listener& listener) { onPointerDown.AddListener(listener); }
  void pointerDown(eng::PointerEvent& event) override { onPointerDown.Invoke(&event); }
};

class PointerUpComponent : public KContainer {
  CLASS(PointerUpComponent, KContainer);
  PointerRelay onPointerUp;
  void react(const PointerRelay::Listener& listener) { onPointerUp.AddListener(listener); }
  void pointerUp(eng::PointerEvent& event) override { onPointerUp.Invoke(&event); }
};

class LongClickComponent : public eng::Component {
  CLASS(LongClickComponent, eng::Component);
  PointerRelay onPointerDown, onPointerUp;
  void pointerDown(eng::PointerEvent& event) override { onPointerDown.Invoke(&event); }
  void pointerUp(eng::PointerEvent& event) override { onPointerUp.Invoke(&event); }
};

// On a touch screen "over" means pressed.
class MouseOverComponent : public eng::Component {
  CLASS(MouseOverComponent, eng::Component);
  PointerRelay onMouseOver, onMouseOut;
  void pointerDown(eng::PointerEvent& event) override { onMouseOver.Invoke(&event); }
  void pointerUp(eng::PointerEvent& event) override { onMouseOut.Invoke(&event); }
};

// Tells when the player presses something else. The cause is none when code moved the selection.
class DeselectButton : public KButton {
  CLASS(DeselectButton, KButton);
  KComponentEvent<DeselectButton*, eng::PointerEvent*> onDeselect;
  void deselect(eng::PointerEvent* cause) override;
};

// While RayCast is off, the pointer passes through its node.
class RaycastComponent : public KContainer {
  CLASS(RaycastComponent, KContainer);
  FIELD(0, bool, RayCast);
  bool letsHit(Vec2, const eng::Camera*) override { return RayCast; }
};
