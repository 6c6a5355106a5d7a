#pragma once
#include "engine/ui/Tween.h"
#include "ui/kit/KContainer.h"

CONSTANTS(MoveType, MTShow = 1, MTHide = 2);
CONSTANTS(MoveDirection, Left = 1, Up = 2, Right = 3, Down = 4);

// Slides a view in from an edge of the screen, or out to it, in 0.2 s. Its resting place is where it was first.
//   TweenViewMove::Begin(&tasks_.node(), MoveType::MTShow, MoveDirection::Left);
class TweenViewMove : public KContainer {
  CLASS(TweenViewMove, KContainer);
  using Action = Callback<void()>;
  FIELD(0, Action, callback);   // when it has arrived
  FIELD(0, float, percent, 1);  // of the way to the edge
  FIELD(0, Ref<eng::Tween>, Tweener);

  static Found<TweenViewMove> Begin(eng::Node* go, int32_t moveType, int32_t direction, float percent = 1);
  static Found<TweenViewMove> BeginWithCallback(eng::Node* go, int32_t moveType, int32_t direction, bool resetPosition,
                                                const Action& callback);
  void Begin(int32_t moveType, int32_t direction);
  void Show(int32_t direction);
  void Hide(int32_t direction);
  void ResetOriginalPosition();

  void made() override { ResetOriginalPosition(); }

 private:
  Vec2 placeBeyond(int32_t direction);
  void onShown(eng::Tween*);
  void onHidden(eng::Tween*);

  Vec2 originalPosition_;
};
