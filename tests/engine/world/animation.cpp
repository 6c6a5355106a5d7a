#include "engine/world/Animator.h"
#include "kernel/Method.h"
#include "WorldTest.h"

namespace {
// Receives the events of an animation, which name its method Cue, and keeps their numbers in order
// of arrival.
class Stagehand : public eng::Component {
  CLASS(Stagehand, eng::Component);
  void Cue(int32_t number) {
    SCRIPTED(Cue, number);
    cues.push_back(number);
  }
  std::vector<int32_t> cues;
};

struct Animation : WorldTest {
  eng::Node* hero = standIn("characters/avatar/101.prefab");
  eng::Animator* animator = hero->get<eng::Animator>();

  // Runs whole frames of 0.05 seconds, so 0.4 seconds are 8 steps. A part of a frame is cut off.
  std::string after(float seconds) {
    step(0.05, int(seconds * 20));
    return animator->state().name;
  }
  // The game offers an action for one frame.
  std::string act(int32_t action) {
    animator->set("Action", float(action));
    step(0.05);
    // Set back after the step, so the next frame no longer sees the action and cannot start it
    // again.
    animator->set("Action", 0);
    return animator->state().name;
  }
};
}  // namespace
DESCRIBE(Stagehand)

TEST_F(Animation, AFigureActsAndComesBackToRest) {
  EXPECT_TRUE(animator->isIn("ready"));
  EXPECT_EQ(act(3), "strike");
  EXPECT_EQ(act(33), "flinch");
  // Together with the frame in act() this is 0.45 seconds into the flinch. After 0.3 more it must
  // be over.
  EXPECT_EQ(after(0.4f), "flinch");
  EXPECT_EQ(after(0.3f), "ready");
  EXPECT_FALSE(animator->inTransition());
  animator->set("OnRiding", true);
  EXPECT_EQ(after(0.1f), "rideidle");
  EXPECT_EQ(act(60), "cast");
  EXPECT_EQ(after(0.6f), "rideidle");
  animator->set("OnRiding", false);
  EXPECT_EQ(after(0.1f), "ready");
}

// OnRiding is not set here: actions 89 and 88 alone put him in the saddle, and he returns to
// rideidle after a flinch. Actions 100 and 91 take him down.
TEST_F(Animation, ARiderSitsUntilHeGetsOff) {
  EXPECT_EQ(act(89), "mount");
  EXPECT_EQ(after(0.6f), "rideidle");
  EXPECT_EQ(act(33), "flinch");
  EXPECT_EQ(after(0.7f), "rideidle");
  act(100);
  EXPECT_EQ(after(0.1f), "ready");
  act(88);
  EXPECT_EQ(after(0.6f), "rideidle");
  EXPECT_EQ(act(91), "mount");
  EXPECT_EQ(after(0.6f), "ready");
}

TEST_F(Animation, TheDeadLieUntilTheyAreRevivedOrUsedAnew) {
  const eng::Node* head = hero->find("bip_master/Bip01 Pelvis/spine/head");
  act(45);
  EXPECT_EQ(act(3), "death");
  // Switching the animator off and on keeps the state, whereas doing so with the whole node,
  // further down, starts afresh from ready.
  animator->enabled(false);
  animator->enabled(true);
  EXPECT_EQ(after(5), "death");
  // The height of the head tells lying from standing, which the name of the state alone would not
  // prove.
  EXPECT_LT(head->pos().y, 0.5f);
  EXPECT_EQ(act(100), "ready");
  EXPECT_GT(head->pos().y, 1.4f);
  act(46);
  hero->active(false);
  hero->active(true);
  EXPECT_EQ(after(0.1f), "ready");
  EXPECT_GT(head->pos().y, 1.4f);
}

TEST_F(Animation, BonesAreWrittenAnewInEveryFrame) {
  eng::Node *pelvis = hero->find("bip_master/Bip01 Pelvis"), *leg = pelvis->find("leg_l");
  step();
  // A turn made by hand must be gone after the next frames. The state stays ready while Speed
  // moves the legs.
  pelvis->turn({0, 60, 0});
  animator->set("Speed", 10);
  EXPECT_EQ(after(0.25f), "ready");
  EXPECT_EQ(pelvis->localRot(), Quat());
  EXPECT_GT(leg->localRot().angle({}), 30);
}

TEST_F(Animation, EventsComeOnceInEachRound) {
  auto stagehand = hero->add<Stagehand>();
  animator->controller =
      eng::AnimationController::read("scene",
                                     "anim 1\nstate wait 1 loop\nstate play 1 on Go=1 then wait\nevent wait 0.52 Cue "
                                     "1\nevent play 0 Cue 2\nevent play 1 Cue 3\n");
  // Two rounds of one second pass 0.52 twice, which gives 1, 1. Then play gives 2 at its start and
  // 3 at its end, and the 0.2 seconds left of wait do not reach 0.52 again.
  after(2);
  animator->trigger("Go");
  EXPECT_EQ(after(1.2f), "wait");
  EXPECT_EQ(stagehand->cues, (std::vector{1, 1, 2, 3}));
}

TEST_F(Animation, ALoopKeepsItsPaceForDays) {
  auto stagehand = hero->add<Stagehand>();
  animator->controller = eng::AnimationController::read("scene", "anim 1\nstate wait 1 loop\nevent wait 0.52 Cue 1\n");
  // After 604800 seconds neighbouring float values lie 1/16 of a second apart, more than a step of
  // 1/30, so time summed up in one float would lose its pace. The 90 steps below are three seconds
  // and must bring three cues.
  animator->advance(7 * 86400);
  stagehand->cues.clear();
  step(1.0 / 30, 90);
  EXPECT_EQ(stagehand->cues.size(), 3u);
}
