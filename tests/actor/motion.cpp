/*
 * Gives a warrior on a flat ground an order such as a run, a jump, an action or a mount, lets the
 * engine pass some time, and then reads position, speed, bones, sound or animator state.
 * GoogleTest builds a new fixture per test, so only a loop inside one test has to put the hero
 * back itself.
 */
#include <sanitizer/allocator_interface.h>

#include "actor/ACTDataState.h"
#include "actor/ACTRideController.h"
#include "actor/ACTSoundController.h"
#include "actor/ACTSystemTools.h"
#include "actor/ACTTimeScaleManager.h"
#include "actor/equipment/ACTEquipController.h"
#include "ActorStage.h"

namespace {

// Members are built in this order: the ground must lie at height 2 before the warrior is set on
// it, and motion is read from hero.
struct ActorMotion : ActorStage {
  eng::Node* ground = TestActors::scenery("ground @0,2,0 layer=Terrain +eng.Ground");
  Handle<ACTActor> hero = actors.get(TestActors::kWarrior, {0, 2, 0});
  Ref<ACTActorController> motion = hero->actorController;
};

// Steps of 1/fps, taken 2 * fps times, cover the same two seconds at each rate. At no more than
// about 42 a second the drop of 98 units takes longer, so the speed is read in the air.
TEST_F(ActorMotion, FallsAsFastAtEveryFrameRateAndStands) {
  for (const int fps : {10, 30, 120}) {
    hero->position({0, 100, 0});
    motion->verticalSpeed = 0;
    engine.step(1.0 / fps, 2 * fps);
    EXPECT_NEAR(motion->verticalSpeed, -40, 2.1) << fps;
    run(3);
    EXPECT_NEAR(hero->position().y, 2, 0.11) << fps;
    EXPECT_TRUE(hero->actorState->OnGround);
  }
}

TEST_F(ActorMotion, AJumpOutOfTheHoverRisesHangsAndLands) {
  for (const bool collides : {false, true}) {
    motion->usePlayerController(collides);
    hero->position({0, 2.05f, 0});
    run(0.3);
    motion->Jump(6, 1.5f);
    run(1.2);
    EXPECT_GT(hero->position().y, 2.5f);
    EXPECT_EQ(motion->verticalSpeed, 0);
    run(1.5);
    EXPECT_NEAR(hero->position().y, 2, 0.11);
  }
}

// The box is shifted by half its height and half its length, so its upper face starts at the node
// (y 2, z 2) and climbs at 20 degrees. At z = 12 the hero belongs at 2 + 10 * 0.364 = 5.64.
TEST_F(ActorMotion, RunsUpASlope) {
  TestActors::scenery("ramp @0,2,2 rot=-20,0,0 layer=Terrain +eng.BoxCollider size=10,1,30 centre=0,-0.5,15");
  for (const bool collides : {false, true}) {
    hero->position({0, 2, 0});
    motion->usePlayerController(collides);
    motion->Move({0, 0, 4}, false);
    run(3);
    EXPECT_GT(hero->position().z, 10);
    EXPECT_NEAR(hero->position().y, 2 + (hero->position().z - 2) * std::tan(20 * kToRadians), 0.2);
    EXPECT_FLOAT_EQ(hero->animationController->animator->get("Speed"), 10);
  }
}

TEST_F(ActorMotion, SlidesAlongAWallStopsInACornerAndLeavesIt) {
  TestActors::scenery("north @4,3,3 layer=Wall +eng.BoxCollider size=14,4,1");
  TestActors::scenery("east @8,3,0 layer=Wall +eng.BoxCollider size=1,4,10");
  motion->usePlayerController(true);
  motion->Move({2, 0, 4}, false);
  run(1.5);
  EXPECT_NEAR(hero->position().z, 2, 0.1);
  // The x part of the move alone would give 2 * 1.5 = 3. At the whole speed of 4.47 the hero
  // reaches the wall after about 0.5 s at x = 1 and then slides on to about 5.5.
  EXPECT_GT(hero->position().x, 4) << "it keeps its whole speed along the wall";
  run(3);
  EXPECT_NEAR(hero->position().x, 7, 0.2);
  motion->Move({-2, 0, -4}, false);
  run(1);
  EXPECT_LT(hero->position().z, -1);
}

// The hits are reported by hand, two seconds apart, with the hero stopped in between. If old
// contacts still counted, north and east would form a corner and hold the hero.
TEST_F(ActorMotion, IsInNoCornerBetweenWallsThatItTouchedLongAgo) {
  const auto north = TestActors::scenery("north @4,3,3 layer=Wall +eng.BoxCollider size=14,4,1");
  const auto east = TestActors::scenery("east @8,3,0 layer=Wall +eng.BoxCollider size=1,4,10");
  motion->usePlayerController(true);
  for (const auto& wall : {north, east, north}) {
    motion->Stop();
    run(2);
    motion->Move({2, 0, 4}, false);
    motion->OnControllerColliderHit(*wall->get<eng::BoxCollider>());
  }
  run(1.5);
  EXPECT_GT(hero->position().x, 4);
}

// The boxes are 2 wide and meet at x 2, 4, 6 and 8 with their faces in line; a joint that caught
// the hero would leave it short of 6.
TEST_F(ActorMotion, RunsPastTheJointsOfALongWall) {
  for (const char* x : {"1", "3", "5", "7", "9"})
    TestActors::scenery(fmt("wall @{0},3,3 layer=Wall +eng.BoxCollider size=2,4,1", x));
  motion->usePlayerController(true);
  motion->Move({2, 0, 4}, false);
  run(2);
  EXPECT_GT(hero->position().x, 6);
}

TEST_F(ActorMotion, TheBendOfThePelvisDoesNotAddUp) {
  motion->Move({4, 0, 0}, true);
  float most = 0;
  for (int frame = 0; frame < 60; frame++) {
    run(0);
    // The largest angle is kept, not the last: a bend laid on top of the previous frame's would
    // climb past 72 somewhere on the way.
    most = std::max(most, bone(hero, "Bip01 Pelvis")->forward().flat().angle(hero->forward()));
  }
  EXPECT_NEAR(most, 60, 12);
}

TEST_F(ActorMotion, RunningAllocatesNothing) {
  static thread_local int allocations = 0;
  // The hooks are plain function pointers, so the lambdas can't capture and the counter has to be
  // static. Being thread_local, it counts what this thread allocates. The second of running before
  // the reset lets first-time allocations pass uncounted.
  __sanitizer_install_malloc_and_free_hooks([](const volatile void*, size_t) { allocations++; },
                                            [](const volatile void*) {});
  motion->Move({1, 0, 3}, false);
  run(1);
  allocations = 0;
  run(2);
  EXPECT_EQ(allocations, 0);
}

// NaN equals nothing, not even itself, so plain equality catches one that got through. The move is
// dropped whole: its valid z of 1 doesn't shift the hero either.
TEST_F(ActorMotion, WhatIsNoNumberReachesNeitherThePlaceNorTheClock) {
  motion->Move({NAN, 0, 1}, false);
  motion->Jump(INFINITY, NAN);
  motion->SetGravity(NAN, 1);
  hero->position({NAN, 0, 0});
  hero->FaceTo({NAN, 0, 0});
  ACTTimeScaleManager::GetInstance()->KeepTimeScale(NAN, 1);
  run(1);
  EXPECT_EQ(hero->position(), Vec3(0, 2, 0));
  EXPECT_EQ(hero->forward(), Vec3::forward);
  EXPECT_EQ(eng::timeScale(), 1);
}

// The strike asked for before Die still plays to its callback, then death follows. Action 38,
// asked for after Die, neither plays nor calls back.
TEST_F(ActorMotion, ActionsComeOneByOneAndNoneAfterDeath) {
  const auto animation = hero->animationController;
  std::string called;
  animation->PlayAction(1, [&] { called += "strike;"; });
  animation->Die();
  animation->PlayAction(38, [&] { called += "blown;"; });
  EXPECT_TRUE(within(0.2, [&] { return stateOf(hero) == "strike"; }));
  run(2);
  EXPECT_EQ(stateOf(hero), "death");
  EXPECT_EQ(animation->animator->get("Action"), 0);
  EXPECT_EQ(called, "strike;");
  animation->Relive();
  EXPECT_TRUE(within(1, [&] { return animation->IsReady(); }));
}

TEST_F(ActorMotion, MountsChangesRidesAndDismounts) {
  const auto weapon = hero->equipController->equipWeapon;
  weapon->PutOn(111, 0, 0, true);
  weapon->InCity(false);
  const auto first = actors.get(TestActors::kHorse, {50, 2, 50}), second = actors.get(TestActors::kHorse);
  const float cameraHeight = bone(hero, "slot_camera")->pos().y;
  hero->position({3, 2, 4});
  hero->rideController->Mount(first.get(), true, false);
  EXPECT_EQ(first->position(), Vec3(3, 2, 4));
  EXPECT_EQ(weapon->model()->parent(), bone(hero, "bip_weapon_back"));

  // Changing horses needs no Dismount in between: the first horse loses its owner, and the camera
  // slot keeps the height it had on foot. The hero then rides from z 4 to 4 + 6 * 1 = 10.
  hero->rideController->Mount(second.get(), true, false);
  EXPECT_EQ(first->rideOwnerId, 0);
  EXPECT_NEAR(bone(hero, "slot_camera")->pos().y, cameraHeight, 1e-4);
  second->actorController->Move({0, 0, 6}, false);
  run(1);
  EXPECT_NEAR(hero->position().z, 10, 0.1);
  EXPECT_TRUE(hero->IsInMoving());
  hero->setVisible(false);
  EXPECT_FALSE(second->isVisible());
  hero->setVisible(true);

  hero->rideController->Dismount(false);
  EXPECT_EQ(hero->node().pos(), second->position());
  EXPECT_NEAR(bone(hero, "slot_camera")->pos().y, cameraHeight, 0.02);
  EXPECT_EQ(weapon->model()->parent(), bone(hero, "bip_weapon_r"));
}

TEST_F(ActorMotion, ARiderWhoseRideIsGoneGetsOffAndWalks) {
  const auto horse = actors.get(TestActors::kHorse);
  hero->rideController->Mount(horse.get(), false, true);
  // The hero is taken off its parent first, so that destroying the horse's node doesn't take the
  // rider along.
  hero->node().parent(nullptr);
  eng::destroyNow(&horse->node());
  hero->rideController->Dismount(true);
  EXPECT_TRUE(eng::consoleHas("Dismount _actor.ride == null, ID =101"));
  motion->Move({3, 0, 0}, false);
  run(1);
  EXPECT_NEAR(hero->position().x, 3, 0.2);
}

TEST_F(ActorMotion, OnlyTheNewestSoundPlaysAndAStoppedOneNever) {
  const auto sounds = hero->soundController;
  sounds->Stop2(sounds->Play("Assets/Resources/sounds/a.ogg", false, ACTAudioSourceType::AttackSound));
  load();
  const eng::Sound* emitter = hero->node().get<eng::Sound>();
  EXPECT_FALSE(emitter->playing());
  const uint32_t old = sounds->Play("Assets/Resources/sounds/b.ogg", false, ACTAudioSourceType::AttackSound);
  sounds->Play("Assets/Resources/sounds/a.ogg", false, ACTAudioSourceType::AttackSound);
  // The number belongs to the sound that was replaced, so stopping it must leave the newer one
  // alone.
  sounds->Stop2(old);
  load();
  ASSERT_TRUE(emitter->playing());
  EXPECT_EQ(emitter->clip->name, "a");
}

}  // namespace
