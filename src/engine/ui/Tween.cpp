/*
 * Moves values of nodes step by step from one shared list. The tween functions pack their end
 * value into a Vec4 for start(), which stops a running tween of the same kind on the node and
 * lists the new one. Tweens::advance() then steps those whose turn it is, and write() puts the
 * result on the node. Stopping or ending only clears running_; the entry leaves the list at the
 * end of a pass.
 */
#include "engine/ui/Tween.h"

#include "engine/Engine.h"
#include "engine/Rectangle.h"
#include "engine/system/Console.h"
#include "engine/time.h"
#include "engine/ui/Graphic.h"

DESCRIBE(eng::Tween)

namespace eng {

class Tweens {
 public:
  Tweens() {
    engine().join(Engine::Step::AfterRoutines, [this] { advance(); });
  }
  Ref<Tween> start(Node& node, TweenKind kind, Vec4 to, float seconds, TweenOptions options);
  Tween* find(const Node& node, TweenKind kind) const {
    for (auto& t : all_)
      if (t->running_ && t->kind == kind && t->node == &node) return t.get();
    return nullptr;
  }

 private:
  void advance();
  std::vector<Ref<Tween>> all_;
};

static Vec4 read(const Node& node, TweenKind kind) {
  auto graphic = [&] { return node.get<Graphic>(); };
  switch (kind) {
    // Reading doesn't make a rectangle where there is none, while write() does.
    case TweenKind::At: return node.rect() ? Vec4(node.rect()->at().x, node.rect()->at().y, 0, 0) : Vec4();
    case TweenKind::LocalPos: return {node.localPos(), 0};
    case TweenKind::Scale: return {node.localScale(), 0};
    case TweenKind::Alpha: return {graphic() ? graphic()->alpha() : 0, 0, 0, 0};
    case TweenKind::Tint: break;
  }
  Color c = graphic() ? graphic()->tint() : Color();
  return {c.r, c.g, c.b, c.a};
}

static void write(Node& node, TweenKind kind, Vec4 v) {
  // Looked up at each step, as the graphic may have gone meanwhile; without one Alpha and Tint
  // change nothing.
  auto graphic = node.get<Graphic>();
  switch (kind) {
    case TweenKind::At: return node.makeRect().at({v.x, v.y});
    case TweenKind::LocalPos: return node.localPos(v.xyz());
    case TweenKind::Scale: return node.localScale(v.xyz());
    case TweenKind::Alpha: return graphic ? graphic->alpha(v.x) : void();
    case TweenKind::Tint: return graphic ? graphic->showTint({v.x, v.y, v.z, v.w}) : void();
  }
}

static float eased(Ease ease, float f) {
  // Each curve leads from 0 to 1. Half way In gives about 0.29, Out 0.71 and Both 0.5.
  switch (ease) {
    case Ease::In: return 1 - std::cos(f * kPi / 2);
    case Ease::Out: return std::sin(f * kPi / 2);
    case Ease::Both: return (1 - std::cos(f * kPi)) / 2;
    case Ease::Linear: break;
  }
  return f;
}

void Tween::advance(float dt) {
  passed_ += dt;
  double run = passed_ - delay;
  if (run < 0) return;
  double way = seconds > 0 ? run / seconds : 1;
  // PingPong has no end of its own and runs until it is stopped.
  bool over = play == TweenPlay::Once && way >= 1;
  // Goes up and down in turns: 0.25 stays 0.25, and 1.25 becomes 0.75 on the way back.
  if (play == TweenPlay::PingPong) way = 1 - std::abs(std::fmod(way, 2) - 1);
  // The last step writes the end value itself, free of rounding.
  write(*node, kind, over ? to : from + (to - from) * eased(ease, float(way)));
  if (!over) return;
  // Cleared before the callback, so that a tween of the same kind started there doesn't find this
  // one still running.
  running_ = false;
  if (ended) ended(this);
}

Ref<Tween> Tweens::start(Node& node, TweenKind kind, Vec4 to, float seconds, TweenOptions options) {
  if (Tween* old = find(node, kind)) old->stop();
  auto tween = make<Tween>();
  tween->node = &node;
  tween->kind = kind;
  // Read now even if a delay follows, so a change made during the delay is overwritten when the
  // tween sets off.
  tween->from = options.from.value_or(read(node, kind));
  tween->to = to;
  tween->seconds = seconds;
  tween->delay = options.delay;
  tween->ease = options.ease;
  // Without a duration PingPong would stand at its end value and never finish.
  tween->play = seconds > 0 ? options.play : TweenPlay::Once;
  tween->ended = std::move(options.ended);
  all_.push_back(tween);
  // Shows the start at once instead of one frame late; with a delay the node is left alone until
  // it has passed.
  if (options.delay <= 0) write(node, kind, seconds > 0 ? tween->from : to);
  return tween;
}

// One that starts now waits for the next frame.
void Tweens::advance() {
  if (all_.empty()) return;
  // A callback may start tweens and so alter the list; the copy also keeps the present ones alive.
  for (auto& tween : std::vector(all_)) {
    Node* node = tween->node.get();
    if (!node) tween->stop();
    // A tween without a node was stopped just above, so running_ must be tested before the node is
    // used.
    if (!tween->running_ || tween->begun_ == frame() || !node->activeInTree()) continue;
    // An error in one tween doesn't hold up the rest.
    try {
      tween->advance(rawDelta());
    } catch (...) {
      printCurrentError("a tween of " + node->path());
    }
  }
  std::erase_if(all_, [](auto& t) { return !t->running_; });
}

Ref<Tween> tweenAt(Node& node, Vec2 to, float seconds, TweenOptions options) {
  return single<Tweens>().start(node, TweenKind::At, {to.x, to.y, 0, 0}, seconds, std::move(options));
}
Ref<Tween> tweenLocalPos(Node& node, Vec3 to, float seconds, TweenOptions options) {
  return single<Tweens>().start(node, TweenKind::LocalPos, {to, 0}, seconds, std::move(options));
}
Ref<Tween> tweenScale(Node& node, Vec3 to, float seconds, TweenOptions options) {
  return single<Tweens>().start(node, TweenKind::Scale, {to, 0}, seconds, std::move(options));
}
Ref<Tween> tweenAlpha(Node& node, float to, float seconds, TweenOptions options) {
  return single<Tweens>().start(node, TweenKind::Alpha, {to, 0, 0, 0}, seconds, std::move(options));
}
Ref<Tween> tweenTint(Node& node, Color to, float seconds) {
  return single<Tweens>().start(node, TweenKind::Tint, {to.r, to.g, to.b, to.a}, seconds, {});
}
Tween* tweenOf(const Node& node, TweenKind kind) { return single<Tweens>().find(node, kind); }

}  // namespace eng
