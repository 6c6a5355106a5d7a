/*
 * Checks how a MoveManager carries a creature along lines, paths, dashes and circles, and how a
 * model follows the positions given to its entity. The fixture builds a small ground in memory and
 * answers two GameSceneManager methods from it, so walking and path search ask the same grid. A
 * test gives an order, lets frames pass and then compares place, mode and the shared count of end
 * callbacks.
 */
#include "actor/ACTActorController.h"
#include "combat/movement/BlockMap.h"
#include "combat/movement/MoveManager.h"
#include "Replaced.h"
#include "TestEngine.h"
#include "tests/shared/TestCrowd.h"

namespace {

// 40 by 40 metres without a navigation mesh; a wall stands at z = 20 from x = 5 to 15.
struct Movement : testing::Test {
  TestEngine engine;
  TestCrowd crowd;
  const Ref<BlockMap> grid = make<BlockMap>(walledGround());
  Replaced walkable{typeOf<GameSceneManager>(), "CheckCurrPointIsCanMove",
                    Replaced::Answer{[this](std::span<const Value> a) {
                      return grid->IsWay(a[1].to<float>(), a[2].to<float>(), false);
                    }}};
  Replaced paths{typeOf<GameSceneManager>(), "GetPath", [this](std::span<const Value> a) {
                   grid->findpath(a[1].to<BlockMap::Path>(), a[2].to<float>(), a[3].to<float>(), a[4].to<float>(),
                                  a[5].to<float>(), false);
                 }};
  // Ten metres before the wall and level with its middle, so a goal at z = 30 calls for a path.
  const Ref<EntityDummy> dummy = crowd.dummy(101, {10, 0, 10});
  const Ref<MoveManager> moves = dummy->moveManager;
  int ends = 0;

  static std::string walledGround() {
    // The explicit length of 4 keeps the zero bytes, at which a plain literal would end. Cells
    // follow column by column: x = 5, z = 20 is byte 4 + 5 * 40 + 20 = 224.
    std::string file = std::string("\x28\0\x28\0", 4) + std::string(1600, 0);
    for (int x = 5; x < 15; x++) file[4 + x * 40 + 20] = 1;
    return file;
  }
  void SetUp() override { crowd.run(1); }
  void TearDown() override {
    for (const auto& line : eng::consoleLines()) EXPECT_NE(line.kind, eng::LineKind::Exception) << line.text;
  }
  void send(Vec3 target, float speed = 5) {
    moves->Move(
        target, speed, [this](EntityCreature*) { ends++; }, false, false, 0);
  }
  // Measures the model, not the entity's own position, and ignores height.
  static float away(const Ref<EntityCreature>& creature, Vec3 place) {
    return (creature->actor()->position() - place).flat().length();
  }
};

TEST_F(Movement, ALineArrivesTellsOnceAndReturnsToTheDefaultMode) {
  send({20, 0, 10});
  EXPECT_EQ(moves->accordingMode(), AccordingMode::AccordingLine);
  crowd.run(1);
  EXPECT_NEAR(dummy->position().x, 15, 0.4);
  // Five metres are left; at 10 m/s they take 0.5 s, so 0.7 s is enough.
  moves->ReMove(10);
  crowd.run(0.7);
  EXPECT_EQ(dummy->position().flat(), Vec3(20, 0, 10));
  EXPECT_EQ(moves->accordingMode(), AccordingMode::AccordingActor);
  // The end has been told already, so stopping now must not tell it again.
  moves->Stop();
  EXPECT_EQ(ends, 1);
}

TEST_F(Movement, APathModeWithoutAPathIsOverAtOnce) {
  send({10, 0, 30});
  ASSERT_EQ(moves->accordingMode(), AccordingMode::AccordingPath);
  moves->accordingMode(AccordingMode::AccordingActor);
  const Vec3 here = dummy->actor()->position();
  moves->accordingMode(AccordingMode::AccordingPath);
  crowd.run(1);
  EXPECT_EQ(moves->accordingMode(), AccordingMode::AccordingActor);
  EXPECT_LT(away(dummy, here), 0.1) << "the old goal counts no more";
}

TEST_F(Movement, ALineThatIsHeldUpGivesUpAfterTwiceItsTime) {
  dummy->actor()->actorController->isStatic = true;
  send({20, 0, 10});
  // Ten metres at 5 m/s take 2 s, so the limit is 4 s: 3.8 s is just before it and 4.2 s just
  // after.
  crowd.run(3.8);
  EXPECT_EQ(ends, 0);
  crowd.run(0.4);
  EXPECT_EQ(ends, 1);
  EXPECT_LT(away(dummy, {10, 0, 10}), 0.01);
}

TEST_F(Movement, OneWhoMayNotMoveWaitsThirtyFrames) {
  Replaced stunned(typeOf<EntityCreature>(), "CanActiveMove", Replaced::Answer{[](auto) { return false; }});
  send({20, 0, 10});
  crowd.run(29 / 30.0);
  EXPECT_EQ(ends, 0);
  // Running for 0 seconds still lets a frame pass, here the thirtieth.
  crowd.run(0);
  EXPECT_EQ(ends, 1);
}

TEST_F(Movement, APathLeadsRoundTheWallAlsoInLongFrames) {
  // The second goal leads back from the first. At 5 m/s a frame of 0.3 s covers 1.5 m, more than
  // one cell, so corners can be overshot.
  for (const auto& [goal, frame] : {std::pair{Vec3(10.5f, 0, 30.5f), 1 / 30.0}, {Vec3(10.5f, 0, 10.5f), 0.3}}) {
    ends = 0;
    send(goal);
    ASSERT_EQ(moves->accordingMode(), AccordingMode::AccordingPath);
    float widest = 0;
    for (double time = 0; time < 9 && ends == 0; time += frame) {
      engine.step(frame);
      widest = std::max(widest, std::abs(dummy->position().x - 10));
    }
    EXPECT_EQ(ends, 1) << frame;
    // The wall reaches 5 m to either side of x = 10, so a way that strays less than 4 m would have
    // gone through it.
    EXPECT_GT(widest, 4);
    EXPECT_LT(away(dummy, goal), 0.01);
  }
}

TEST_F(Movement, ARefusedRequestLeavesTheRunningPathAlone) {
  send({10.5f, 0, 30.5f});
  crowd.run(0.5);
  for (const Vec3 bad : {Vec3(0.1f, 0, 0.1f), Vec3(200, 0, 200), Vec3(NAN, 0, 5)})
    moves->MoveByPath(bad, 1, nullptr, false, false, 0);
  moves->MoveByPath({30, 0, 30}, 0, nullptr, false, false, 0);
  // These two carry the counting callback, so an end told for a refused request would show in the
  // count below.
  send({NAN, 0, 5});
  send({12, 0, 12}, 0);
  crowd.run(7);
  EXPECT_EQ(ends, 1);
  EXPECT_LT(away(dummy, {10.5f, 0, 30.5f}), 0.01);
}

TEST_F(Movement, AStuckCreatureIsPutOnItsNextCornerButOneWithoutSpeedIsNot) {
  send({10.5f, 0, 30.5f});
  // Without speed, standing still doesn't count as being stuck. With speed but a static controller
  // it does, and he is moved on.
  moves->ReMove(0);
  crowd.run(4);
  EXPECT_LT(away(dummy, {10, 0, 10}), 0.01);
  dummy->actor()->actorController->isStatic = true;
  moves->ReMove(5);
  crowd.run(3.3);
  EXPECT_GT(away(dummy, {10, 0, 10}), 1);
}

TEST_F(Movement, TheEndCallbackMayStopOrSendItOn) {
  moves->Move(
      {12, 0, 10}, 5,
      [&](EntityCreature*) {
        // If Stop told the same end again, this callback would call itself without end.
        moves->Stop();
        send({12, 0, 14});
      },
      false, false, 0);
  crowd.run(2);
  EXPECT_EQ(ends, 1);
  EXPECT_LT(away(dummy, {12, 0, 14}), 0.01);
}

TEST_F(Movement, ASkillCarriesItUpToTheWallOrUntilItHasNoSpeed) {
  // At 20 m/s he would get 20 m in a second; the wall at z = 20 holds him at 19.
  moves->MoveByMovement({10, 0, 30}, 20, 0, true);
  crowd.run(1);
  EXPECT_EQ(dummy->position().flat(), Vec3(10, 0, 19));
  // 6 m/s, slowed by 6 m/s each second, ends after 1 s and 6 * 6 / (2 * 6) = 3 m: from 19 to 16.
  moves->MoveByMovement({10, 0, 5}, 6, -6, true);
  crowd.run(2);
  EXPECT_NEAR(dummy->position().z, 16, 0.3);
  EXPECT_EQ(moves->accordingMode(), AccordingMode::AccordingActor);
}

TEST_F(Movement, ItCirclesItsTargetAtItsOwnSpeed) {
  const auto target = crowd.monster({10, 0, 14});
  moves->MoveByDirection(target->id, 0, 1, true);
  crowd.run(1.5);
  EXPECT_NEAR(away(dummy, target->position()), 4, 0.3);
  // On a circle of radius 4, a chord of 4.7 m spans about 72 degrees, or 5 m of arc.
  EXPECT_NEAR(away(dummy, {10, 0, 10}), 4.7, 0.3);
  EXPECT_EQ(moves->accordingMode(), AccordingMode::AccordingActor);
}

TEST_F(Movement, AModelFollowsTheServerAndEndsExactlyAtItsStop) {
  const auto wolf = crowd.monster({20, 0, 5});
  crowd.run(1);
  wolf->syncPosInterval = 0.5f;
  wolf->SetPosition({21, 0, 5});
  crowd.run(0.35);
  EXPECT_NEAR(wolf->actor()->position().x, 21, 0.15);  // half of the way to 1 m beyond
  crowd.run(1);
  EXPECT_NEAR(wolf->actor()->position().x, 22, 0.15);

  // Positions come in hundredths of a metre: 2100 and 500 are (21, 5). The model stands at 22 and
  // has to come back.
  wolf->moveManager->OnStopMoveResp(1000, 2100, 500, 0);  // where it was last said to be
  crowd.run(0.25);
  EXPECT_NEAR(wolf->actor()->position().x, 21.5, 0.15);
  crowd.run(0.5);
  EXPECT_LT(away(wolf, {21, 0, 5}), 1e-4);
  // With 0 in the first place the model is there within one frame instead of gliding.
  wolf->moveManager->OnStopMoveResp(0, 2300, 500, 0);
  crowd.run(0);
  EXPECT_LT(away(wolf, {23, 0, 5}), 1e-4);

  wolf->SetPosition({25, 0, 5});
  crowd.run(0.2);
  wolf->SetPosition({25, 0, 35});  // too far to run
  crowd.run(1);
  EXPECT_LT(away(wolf, {25, 0, 35}), 1e-4);
}

}  // namespace
