/*
 * Runs tweens by stepping the engine by hand with chosen frame times and reads position, scale or
 * alpha back from the node. Moved supplies that node and a log that the end callbacks write to, so
 * a test can check both where a value stands and in which order the tweens ended.
 */
#include "engine/ui/Tween.h"

#include "engine/Rectangle.h"
#include "engine/ui/Graphic.h"
#include "TestEngine.h"

namespace {
struct Moved : TestEngine {
  eng::Node* node = eng::create("node");
  std::string ends;
  Moved() { node->makeRect(); }
  eng::TweenOptions ending(const char* name) {
    eng::TweenOptions options;
    // A "!" would show that the tween still counts as running inside its own callback; no expected
    // log has one.
    options.ended = [this, name](eng::Tween* t) { ends += std::string(name) + (t->running() ? "! " : " "); };
    return options;
  }
  float x() const { return node->rect()->at().x; }
};
}  // namespace

TEST(Tweens, MoveToTheirEnd) {
  Moved e;
  eng::timeScale(0);  // they follow real time
  eng::tweenAt(*e.node, {100, 0}, 1, e.ending("at"));
  eng::tweenScale(*e.node, {3, 1, 1}, 0.5f, e.ending("scale"));
  // A quarter of 1 s gives 25 of 100, while the scale is half way through its 0.5 s, from 1 to 3,
  // so at 2.
  e.step(0.25);
  EXPECT_EQ(e.x(), 25);
  EXPECT_EQ(e.node->localScale(), Vec3(2, 1, 1));
  e.step(0.25);
  EXPECT_EQ(e.ends, "scale ");
  e.step(0.25, 4);
  EXPECT_EQ(e.x(), 100);
  EXPECT_EQ(e.ends, "scale at ");
  EXPECT_EQ(eng::tweenOf(*e.node, eng::TweenKind::At), nullptr);
}

TEST(Tweens, EaseAndReturn) {
  struct Case {
    eng::Ease ease;
    float half;
  };
  // The eased halves are those of a sine: 100 * (1 - cos 45°) = 29.289 and 100 * sin 45° = 70.711.
  for (auto [ease, half] :
       {Case{eng::Ease::Linear, 50}, {eng::Ease::In, 29.289f}, {eng::Ease::Out, 70.711f}, {eng::Ease::Both, 50}}) {
    Moved e;
    eng::TweenOptions options;
    options.ease = ease;
    options.play = eng::TweenPlay::PingPong;
    options.delay = 0.5f;
    options.from = Vec4(0, 0, 0, 0);
    e.node->rect()->at({7, 0});
    eng::tweenAt(*e.node, {100, 0}, 1, options);
    e.step(0.25);
    EXPECT_EQ(e.x(), 7) << "nothing moves before the delay is over";
    e.step(0.75);
    EXPECT_NEAR(e.x(), half, 0.01f);
    e.step(0.5);
    EXPECT_NEAR(e.x(), 100, 0.01f);
    e.step(0.5);
    EXPECT_NEAR(e.x(), half, 0.01f);
    e.step(1);
    EXPECT_NEAR(e.x(), half, 0.01f);
  }
}

TEST(Tweens, PulseForDays) {
  Moved e;
  eng::tweenAt(*e.node, {100, 0}, 1, {.play = eng::TweenPlay::PingPong});
  // 604800 s is a whole number of 2 s rounds, so the 15 frames that follow, 0.5 s, must lead to
  // 50. A float clock would by then advance in steps of 1/16 s.
  e.step(7 * 86400);
  e.step(1.0 / 30, 15);
  EXPECT_NEAR(e.x(), 50, 0.1f);
}

TEST(Tweens, AreReplacedStoppedAndHeld) {
  Moved e;
  eng::tweenAt(*e.node, {100, 0}, 1, e.ending("first"));
  e.step(0.5);
  auto second = eng::tweenAt(*e.node, {0, 0}, 1, e.ending("second"));
  // The second tween starts where the first had come to, at 50, and is half way to 0.
  e.step(0.5);
  EXPECT_EQ(e.x(), 25);
  e.node->active(false);
  e.step(5);
  EXPECT_EQ(e.x(), 25) << "a hidden node waits";
  e.node->active(true);
  e.node->rect()->at({-1, 0});
  e.step(0.25);
  EXPECT_EQ(e.x(), 12.5f) << "setting the value does not stop it";
  second->stop();
  e.step(5);
  EXPECT_EQ(e.x(), 12.5f);
  EXPECT_EQ(e.ends, "");
}

TEST(Tweens, WithoutDurationEndInTheNextFrame) {
  Moved e;
  auto graphic = e.node->add<eng::Graphic>();
  eng::tweenAlpha(*e.node, 0.5f, 0, e.ending("alpha"));
  EXPECT_EQ(graphic->alpha(), 0.5f);
  EXPECT_EQ(e.ends, "");
  e.step();
  EXPECT_EQ(e.ends, "alpha ");
}
