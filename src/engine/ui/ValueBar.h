#pragma once
#include "engine/ui/Direction.h"
#include "engine/ui/Selectable.h"

namespace eng {

// The base of sliders and scrollbars: a value that the player drags along a line. The handle is moved through its
// anchors.
class ValueBar : public Selectable {
  CLASS(ValueBar, Selectable);
  CallbackList<float> changed;  // on every new value, also by code

  PROPERTY(Handle<Node>, handle, show);
  PROPERTY(Direction, direction, show, Direction::LeftToRight);

  float value() const { return value_; }
  void value(float v);

  Vec3 placeOf(float value) const;  // in the world: where the player would press for it

  void wake() override;
  void pointerDown(PointerEvent& event) override;
  void drag(PointerEvent& event) override;

 protected:
  virtual void show() {}
  virtual float fit(float value) const { return value; }            // the nearest value that it can take
  virtual float valueAt(float fraction) const { return fraction; }  // of the way along the bar
  virtual float fractionOf(float value) const { return value; }
  virtual Node* moved() const { return handle().get(); }  // the part that follows the player
  // Moves the anchors of a part to these fractions of its parent, along the bar.
  void span(const Handle<Node>& part, float from, float to) const;

 private:
  float fractionAt(const PointerEvent& event) const;
  bool ready_ = false;
  float grip_ = 0;  // from the middle of the handle to where the player holds it

 public:
  SET_FIELD(float, value);
};

}  // namespace eng
