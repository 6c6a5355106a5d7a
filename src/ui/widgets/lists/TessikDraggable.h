#pragma once
#include "engine/Node.h"

class UIResize : public eng::Component {
  CLASS(UIResize, eng::Component);
  STATIC_FIELD(float, RATE, 1);         // pixels that a drag needs for one unit
  FIELD(0, float, scale);               // only kept
  FIELD(0, Handle<eng::Node>, uiRoot);  // only kept
};

// Moves an element along one axis while its own node is dragged.
class TessikDraggable : public eng::Component {
  CLASS(TessikDraggable, eng::Component);
  FIELD(0, Handle<eng::Node>, dragRoot);
  FIELD(0, bool, isHorizon, true);
  FIELD(0, bool, isNeedCorrect);  // after a drag it glides back into its range
  FIELD(0, float, minX);
  FIELD(0, float, maxX);
  FIELD(0, float, minY);
  FIELD(0, float, maxY);
  FIELD(0, Callback<void(Vec2)>, OnDragDone);  // is told the last step of the drag
  FIELD(0, Callback<void(Vec2)>, OnDragExit);  // only kept

  void MoveTo(Vec2 v);  // glides there in a second
  void CorrectPosition();
  void start() override;
  void drag(eng::PointerEvent& event) override;
  void endDrag(eng::PointerEvent& event) override;

 private:
  Vec2 m_currentDragDetla;
};
