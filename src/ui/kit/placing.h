#pragma once
#include "engine/Node.h"
#include "engine/Rectangle.h"

// Small components that move, size and turn their node in the terms of the templates: from the upper left corner of the
// parent, x to the right and y up.

class Locater : public eng::Component {
  CLASS(Locater, eng::Component);
  Vec2 Position() const { return node().makeRect().at(); }
  void Position(Vec2 value) { node().makeRect().at(value); }
  float X() const { return Position().x; }
  void X(float value) { Position({value, Y()}); }
  float Y() const { return Position().y; }
  void Y(float value) { Position({X(), value}); }
  virtual float Width() const { return node().makeRect().width(); }
  virtual float Height() const { return node().makeRect().height(); }
};

// Its size is that which the text on its node asks for.
class StateTextLocater : public Locater {
  CLASS(StateTextLocater, Locater);
  float Width() const override;
  float Height() const override;
};

// Turns its node about the middle.
class Rotator : public eng::Component {
  CLASS(Rotator, eng::Component);
  float angleZ() const { return angleZ_; }
  void angleZ(float degrees);
  void wake() override;

 private:
  float angleZ_ = 0;
};

// Sizes its node; the upper left corner stays.
class Resizer : public eng::Component {
  CLASS(Resizer, eng::Component);
  FIELD(0, Vec2, OriginalSize);  // what the scales refer to: at first the size that the node had
  void Size(Vec2 value);         // one that is no number is ignored
  float Width() const { return node().makeRect().width(); }
  void Width(float value) { Size({value, Height()}); }
  float Height() const { return node().makeRect().height(); }
  void Height(float value) { Size({Width(), value}); }
  float ScaleX() const { return Width() / OriginalSize.x; }
  void ScaleX(float value) { Width(OriginalSize.x * value); }
  float ScaleY() const { return Height() / OriginalSize.y; }
  void ScaleY(float value) { Height(OriginalSize.y * value); }
  void made() override;
};

// Gives a rectangle another pivot, and leaves it where it is seen.
void movePivot(eng::Rectangle& rect, Vec2 pivot);
// Stretches a node over the whole of its parent, unscaled, with the pivot in the middle.
void fillParent(eng::Node& node);
