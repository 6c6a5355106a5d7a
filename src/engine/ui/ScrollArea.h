#pragma once
#include "engine/Node.h"

namespace eng {

// A window over something larger that the player drags about. Its own rectangle is the window.
class ScrollArea : public Component {
  CLASS(ScrollArea, Component);
  NESTED_ENUM(Movement, int32_t, Free, Elastic, Clamped);
  CallbackList<Vec2> changed;  // once a frame, with the new position

  FIELD(0, Handle<Node>, content);
  FIELD(0, bool, horizontal, true);
  FIELD(0, bool, vertical, true);
  FIELD(0, Movement, movement, Movement::Elastic);
  FIELD(0, float, elasticity, 0.1f);  // seconds to come back from beyond the end
  FIELD(0, bool, inertia, true);
  FIELD(0, float, deceleration, 0.135f);  // the part of the speed that is left after a second
  FIELD(0, float, wheelStep, 40);

  Vec2 velocity;  // units a second

  // 0, 0 shows the lower left end, 1, 1 the upper right one; beyond them while pulled.
  Vec2 position() const;
  void position(Vec2 p) { horizontalPosition(p.x), verticalPosition(p.y); }
  void horizontalPosition(float p) { place(&Vec2::x, p); }
  void verticalPosition(float p) { place(&Vec2::y, p); }
  bool dragging() const { return dragging_; }
  bool isFlicked() const { return velocity.length() > 200; }  // it glides too fast for a tap on what passes by
  static std::vector<ScrollArea*> around(const Node* node);   // those that the node lies in

  void beginDrag(PointerEvent& event) override;
  void drag(PointerEvent& event) override;
  void endDrag(PointerEvent& event) override;
  void turnWheel(PointerEvent& event) override;
  void disable() override;
  void late() override;

 private:
  using Axis = float Vec2::*;
  struct Boxes {
    Rect view, content;
    bool operator==(const Boxes&) const = default;
  };
  Boxes boxes() const;
  void place(Axis axis, float position);
  Vec2 back(Vec2 moved) const;  // how far the content must come back after such a move
  void moveBy(Vec2 way);
  void glide(float seconds);
  Vec2 pointerAt(Vec2 pixels, const PointerEvent& event) const;
  Vec2 onAxes(Vec2 v) const { return {horizontal ? v.x : 0, vertical ? v.y : 0}; }

  bool dragging_ = false;
  Vec2 pointerStart_, contentStart_, last_;
  uint64_t seen_ = 0;
  Boxes told_;
};

}  // namespace eng
