#pragma once
#include "engine/Node.h"
#include "engine/time.h"

namespace eng {

ENUM(TweenKind, int32_t, At, LocalPos, Scale, Alpha, Tint);
ENUM(Ease, int32_t, Linear, In, Out, Both);
ENUM(TweenPlay, int32_t, Once, PingPong);

// Moves one value of a node to an end in real time. It waits while the node is inactive.
class Tween : public Object {
  CLASS(Tween, Object);
  FIELD(0, Handle<Node>, node);
  FIELD(0, TweenKind, kind, TweenKind::At);
  FIELD(0, Vec4, from);  // x, y, z; the alpha is x
  FIELD(0, Vec4, to);
  FIELD(0, float, seconds);
  FIELD(0, float, delay);
  FIELD(0, Ease, ease, Ease::Linear);
  FIELD(0, TweenPlay, play, TweenPlay::Once);
  Callback<void(Tween*)> ended;

  bool running() const { return running_; }
  void stop() { running_ = false; }  // where it stands, without the callback
  void advance(float dt);

 private:
  friend class Tweens;
  bool running_ = true;
  double passed_ = 0;
  int32_t begun_ = frame();
};

struct TweenOptions {
  float delay = 0;
  Ease ease = Ease::Linear;
  TweenPlay play = TweenPlay::Once;
  Callback<void(Tween*)> ended = nullptr;
  std::optional<Vec4> from = {};  // else from the present value
};

// Each replaces a running tween of the same kind on the node, whose callback is dropped. Without a duration the end
// value stands at once, and the callback runs in the next frame.
Ref<Tween> tweenAt(Node& node, Vec2 to, float seconds, TweenOptions options = {});
Ref<Tween> tweenLocalPos(Node& node, Vec3 to, float seconds, TweenOptions options = {});
Ref<Tween> tweenScale(Node& node, Vec3 to, float seconds, TweenOptions options = {});
Ref<Tween> tweenAlpha(Node& node, float to, float seconds, TweenOptions options = {});
Ref<Tween> tweenTint(Node& node, Color to, float seconds);
Tween* tweenOf(const Node& node, TweenKind kind);  // the running one; none

}  // namespace eng
