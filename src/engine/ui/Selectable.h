#pragma once
#include "engine/Node.h"
#include "engine/ui/Graphic.h"

namespace eng {

// The base of what a player can press. Classes derived from it override its handlers and call them.
class Selectable : public Component {
  CLASS(Selectable, Component);
  NESTED_ENUM(Transition, int32_t, None, Tint);

  PROPERTY(bool, interactable, refresh, true);
  PROPERTY(Handle<Graphic>, target, refresh);  // what shows the state; the graphic on the node, unless another is named
  PROPERTY(Transition, transition, refresh, Transition::Tint);
  PROPERTY(Color, normal, refresh, Color::white);
  PROPERTY(Color, highlighted, refresh, 0.96f, 0.96f, 0.96f);
  PROPERTY(Color, pressed, refresh, 0.78f, 0.78f, 0.78f);
  PROPERTY(Color, disabled, refresh, 0.78f, 0.78f, 0.78f, 0.5f);
  PROPERTY(float, multiplier, refresh, 1);
  PROPERTY(float, fade, refresh, 0.1f);  // seconds

  bool usable() const { return active() && interactable_; }

  void wake() override;
  void enable() override;
  void disable() override;
  void pointerDown(PointerEvent& event) override;
  void pointerUp(PointerEvent& event) override;
  void pointerEnter(PointerEvent& event) override;
  void pointerExit(PointerEvent& event) override;
  void select(PointerEvent* cause) override;
  void deselect(PointerEvent* cause) override;

 protected:
  void refresh() { showState(false); }
  virtual void showState(bool atOnce);

 private:
  bool isDown_ = false, isInside_ = false, isSelected_ = false;
};

}  // namespace eng
