#pragma once
#include "engine/Camera.h"
#include "engine/Node.h"

namespace eng {

// One pointer, the mouse or a finger, from its first to its last event. Positions in pixels, origin lower left.
struct PointerEvent : public Object {
  CLASS(PointerEvent, Object);
  FIELD(0, int32_t, pointer);  // the finger; -1 for the mouse
  FIELD(0, int32_t, button);   // of the mouse
  FIELD(0, Vec2, position);
  FIELD(0, Vec2, pressPosition);
  FIELD(0, Vec2, movement);  // since the last event
  FIELD(0, float, wheel);
  FIELD(0, bool, dragging);
  FIELD(0, bool, clickable);         // a handler of the release may clear it: then it is no click
  FIELD(0, Handle<Node>, hit);       // the uppermost graphic under the pointer
  FIELD(0, Handle<Node>, pressed);   // the one under it when it was pressed
  FIELD(0, Handle<Camera>, camera);  // that of the canvas which was hit, last or when pressed

  static constexpr float kSlip = 8;    // pixels: a finger that goes no farther has tapped
  bool slips = false;                  // pressed on what can be dragged, it has so far gone no farther
  bool down = false, inWorld = false;  // pressed beside the interface
  Handle<Node> inside, dragged;        // who was told of the entry, who takes the drag
};

}  // namespace eng
