#pragma once
#include "engine/Node.h"

// Beside the collider of an entity: tells the game that the player has touched it, once or twice in quick succession.
class ActorSelectTrigger : public eng::Component {
  CLASS(ActorSelectTrigger, eng::Component);
  CONSTANT(float, DOUBLE_CLICK_TIME_SPAN, 0.4f);
  FIELD(0, uint32_t, id);              // of the entity
  FIELD(0, bool, touchEnabled, true);  // only scripts look at it

  void OnMouseButtonUp();
  virtual void OnTouchEvent();
  virtual void OnDoubleTouchEvent();
  Vec3 GetActorPosition() const;
  void tapped() override { OnMouseButtonUp(); }

 private:
  std::optional<double> _clickTimeStamp;  // of a touch that may be the first of two
};

class ActorNPCSelectTrigger : public ActorSelectTrigger {
  CLASS(ActorNPCSelectTrigger, ActorSelectTrigger);
  void OnTouchEvent() override;
};
