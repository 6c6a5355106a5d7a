/*
 * Steps an engine in slices of 0.05 s and compares the camera's place, angles and focus with
 * values that follow from the parameters set in the fixture. Requests go through the
 * CameraManager, and the results are read from the camera's node and from the current motion.
 * Several tests interrupt one view with another and check what remains or comes back afterwards.
 * Gestures are tested on motion objects of their own, which are fed with simulated touches and
 * wheel turns.
 */
#include "combat/movement/inputStates.h"
#include "engine/Input.h"
#include "script/lua/Lua.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "TestEngine.h"
#include "tests/shared/TestInterface.h"
#include "tests/shared/TestTables.h"
#include "world/cameras/BaseCameraMotion.h"
#include "world/cameras/CameraManager.h"
#include "world/cameras/touchesMotions.h"

namespace {
struct MainCamera : testing::Test {
  TestEngine engine;
  TestTables tables;
  TestInterface ui;
  CameraManager* cameras = CameraManager::GetInstance();
  eng::Node* hero = eng::create("hero");

  MainCamera() {
    // Pitch 30, yaw 0, distance 10 and field of view 45: the camera stands 10 * sin 30 = 5 above
    // the hero and 10 * cos 30 = 8.66 behind him.
    tables.param(291, "30,0,10,0.5,45");
    tables.param(229, "0.5,1,5");
    tables.param(186, "1,1,1");
    tables.param(181, "0,1,6,0,0,20,0,0,10,3,1,10,0,0,0,0,0,0,0.2,0,0,0,0,0,0,0,0.2,0");
    tables.param(202, "0.01,4,20,0.5,2");
    tables.param(203, "1,1,0,0");
    tables.param(210, "5,0.25,4,20,0.5");
    tables.param(213, "0.6");
    tables.param(214, "1");
    hero->pos({1, 0, 1});
    cameras->SetFollowingTarget(hero);  // before the camera has come
    run(0.5);
  }
  // Rounds because a quotient can fall just below a whole number: 0.15 / 0.05 gives
  // 2.9999999999999996, which a plain cast would cut to 2 steps.
  void run(double seconds) { engine.step(0.05, int(std::lround(seconds / 0.05))); }
  eng::Node& camera() { return *cameras->CameraTransform(); }
  float distance() { return cameras->mainCamera->GetTargetDistance(); }
  Vec3 focus() { return cameras->mainCamera->currentCameraMotion()->data->focusPoint; }
};
}  // namespace

TEST_F(MainCamera, FollowSmallStepsSoftlyAndJumpsAtOnce) {
  EXPECT_LT(camera().pos().distance({1, 5, 1 - 8.660254f}), 1e-3);
  EXPECT_EQ(cameras->Camera()->fieldOfView, 45);
  hero->pos({3, 0, 1});
  run(0.05);
  // One slice after a step of 2 the focus has covered 0.2 of it, whereas the jump of 10 below is
  // covered within a slice.
  EXPECT_NEAR(focus().x, 1.2f, 1e-4);
  run(2);
  EXPECT_EQ(focus(), hero->pos());
  hero->pos({13, 0, 1});
  run(0.05);
  EXPECT_EQ(focus(), hero->pos());
}

TEST_F(MainCamera, TurnsSpeedUpCruiseAndSlowDown) {
  cameras->ChangeToRotationTargetMotion(nullptr, {30, 90, 0}, 2, 0.25f, 6, 2, true, false);
  // The yaw speeds up for a quarter of the 2 s, cruises at 60 degrees a second and slows down for
  // the last quarter: 15, then 15 + 60 = 75, then 90. The distance runs evenly from 10 to 6, so it
  // is 9 after 0.5 s and 7 after 1.5 s.
  for (const auto& [seconds, yaw, away] : {std::tuple(0.5, 15, 9), {1, 75, 7}, {0.55, 90, 6}}) {
    run(seconds);
    EXPECT_NEAR(camera().euler().y, yaw, 0.05);
    EXPECT_NEAR(distance(), away, 0.01);
  }
  cameras->SetScreenCamera(CameraConfig::CAMERA_TYPE_MOVE, {5, 5, 5}, 1);
  run(1.1);
  EXPECT_EQ(camera().pos(), Vec3(5, 5, 5));
  EXPECT_NEAR(camera().euler().y, 90, 0.05);
}

TEST_F(MainCamera, ADuelIsFramedFromBehindAndEndsInTheViewBefore) {
  cameras->ChangeCameraDistanceByBuff(2);
  eng::Node* foe = eng::create("foe");
  foe->pos({11, 0, 1});
  // The request is repeated on purpose. If the second one took the duel's own view for the view
  // before, the way back would end at distance 9 instead of 12.
  for (int i = 0; i < 2; i++) {
    cameras->ChangeToOneVsOneMotion(hero, foe);
    run(2);
  }
  script::lua().run("assert(client.CameraManager.GetInstance().mainCamera.currentCameraMotion:GetCameraType() == 4)",
                    "type");
  // The focus lies three tenths of the way from the hero at 1 to the foe at 11, and it stays there
  // when the foe is destroyed.
  EXPECT_EQ(focus(), Vec3(4, 0, 1));
  EXPECT_NEAR(camera().pos().distance(focus()), 9, 0.01);
  EXPECT_NEAR(camera().euler().y, 80, 0.1);
  eng::destroyNow(foe);
  run(0.1);
  EXPECT_EQ(focus(), Vec3(4, 0, 1));

  cameras->ChangeBackFromOneVsOneMotion();
  run(3);
  // The distance is the usual 10 plus the 2 of the buff, which must outlast the duel.
  EXPECT_NEAR(distance(), 12, 0.01);
  EXPECT_NEAR(camera().euler().x, 30, 0.01);
}

TEST_F(MainCamera, AStrongerShakeCutsInAndOneThatDiedAwayPlaysAgain) {
  tables.row("camera_anim", 1,
             "priority = 3, xSwing = 0.5, xRate = 250, xDir = 1, attenuateOddsX = 1, ySwing = -1, yRate = 100");
  tables.row("camera_anim", 2, "priority = 5, ySwing = 0.1, yRate = 100, attenuateOddsY = 0.1");
  const Vec3 rest = camera().pos();
  cameras->ShakeCamera(1, 9, 1);
  // The swing is a triangle wave that is back at 0 after 250 ms. It climbs 0.2 a slice, and its
  // peak of 0.5 at 125 ms falls between two slices, which is why 0.4 appears twice. The ySwing of
  // -1 moves nothing.
  for (float x : {0.2f, 0.4f, 0.4f, 0.2f, 0.f, -0.2f}) {
    run(0.05);
    EXPECT_LT(camera().pos().distance(rest + Vec3(x, 0, 0)), 1e-3);
  }
  for (int i = 0; i < 2; i++) {
    cameras->ShakeCamera(2, 9, 1);
    EXPECT_EQ(cameras->mainCamera->CurrPlayShakeId(), 2);
    run(0.2);
    // The first time the weaker shake takes over again when the stronger has died away; the second
    // time none is left and the id is 0.
    EXPECT_EQ(cameras->mainCamera->CurrPlayShakeId(), i == 0 ? 1 : 0);
  }
}

TEST_F(MainCamera, AnAnimationCarriesItOnlyWhileItIsWantedAndAlive) {
  Handle<eng::Node> carrier;
  const auto furnish = [&](eng::Node* animation) {
    carrier = animation;
    eng::create("camera_slot", animation)->pos({7, 7, 7});
  };
  cameras->ChangeToCameraAnimation("drama/flight.prefab", furnish);
  // Comes before the animation has been furnished and calls it off. The carrier still appears, but
  // the camera must not be attached to it.
  cameras->ResetDistanceChange();
  run(0.5);
  EXPECT_TRUE(carrier && !camera().parent());

  cameras->ChangeToCameraAnimation("drama/flight.prefab", furnish);
  run(0.5);
  EXPECT_EQ(camera().pos(), Vec3(7, 7, 7));
  eng::destroy(carrier.get());
  run(0.1);
  EXPECT_NEAR(distance(), 10, 0.01);
}

TEST_F(MainCamera, GesturesZoomAndTurnAndTheZoomIsKept) {
  LocalCacheHelper::Init(5);
  const Ref<BaseTouchesMotion> fingers = make<FingerTouchesMotion>();
  const auto touch = [&](int finger, eng::TouchPhase phase, float x) {
    eng::input().touch(finger, phase, {x, 500});
    run(0.05);
    fingers->OnUpdate();
  };
  fingers->OnStart(10, 35, 350, true);
  EXPECT_FLOAT_EQ(fingers->curDistance(), 7.6f);
  // Finger 9 steers the stick. If it counted as a gesture, finger 0 would pinch with it instead of
  // turning the camera.
  ControlStickState::fingerId = 9;
  touch(9, eng::TouchPhase::Began, 50);
  touch(0, eng::TouchPhase::Began, 100);
  for (float x : {110, 120, 160}) touch(0, eng::TouchPhase::Moved, x);
  // A turn of 20 degrees from 350 wraps round to 10.
  EXPECT_FLOAT_EQ(fingers->rotationY(), 10);

  touch(1, eng::TouchPhase::Began, 400);
  for (float x : {390, 330}) touch(1, eng::TouchPhase::Moved, x);
  // The gap between the fingers shrinks from 230 to 170, and 60 pixels at 0.01 each take 0.6 from
  // 7.6. The pitch follows the zoom: at 7, halfway between 4 and 10, it is halfway between 20 and
  // 35.
  EXPECT_FLOAT_EQ(fingers->distance(), 7);
  EXPECT_FLOAT_EQ(fingers->rotationX(), 27.5f);
  touch(1, eng::TouchPhase::Ended, 330);
  touch(0, eng::TouchPhase::Still, 160);

  const Ref<BaseTouchesMotion> mouse = make<MouseTouchesMotion>();
  // The fingers left the zoom as a share, (7 - 4) / (10 - 4) = 0.5, and a new motion starts from
  // it before OnStart.
  EXPECT_FLOAT_EQ(mouse->distanceScale(), 0.5f);
  mouse->OnStart(4, 35, 0, true);  // a map that leaves no room to zoom
  eng::input().turnWheel({10, 10}, 1);
  for (int frame = 0; frame < 10; frame++) {
    run(0.05);
    mouse->OnUpdate();
  }
  // With nearest and farthest distance both 4, the share cannot come from a division by their
  // difference; it has to be 1, which keeps the full pitch of 35.
  EXPECT_EQ(mouse->rotationX(), 35);
  EXPECT_EQ(make<MouseTouchesMotion>()->distanceScale(), 1);
}
