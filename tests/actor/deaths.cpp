/*
 * Follows models from death to their next use: a body falls, may be thrown, lies, sinks and is
 * parked in the pool, from where a later request gets it back. The wolves are prepared as monsters
 * prepare theirs, and their death controllers are then driven directly while time runs in measured
 * pieces. Much of this is about leftovers, since whatever one wearer changes and the pool does not
 * reset would be seen on the next. The last tests turn to the queues that hand out models of
 * actors and bullets.
 */
#include "actor/ACTRideController.h"
#include "actor/ACTSoundController.h"
#include "actor/ACTSystemTools.h"
#include "actor/death/ActorDeathController.h"
#include "actor/events/ActorACTHandler.h"
#include "ActorStage.h"
#include "engine/Scenes.h"
#include "engine/Sound.h"
#include "tests/shared/TestTables.h"

namespace {

struct ActorDeaths : ActorStage {
  // One list serves all wolves of a test, as one record serves all monsters of a kind. A
  // controller must therefore keep its timing to itself and not in these events.
  Ref<List<Ref<SkillEventData>>> smoke = make<List<Ref<SkillEventData>>>(std::vector{make<SkillEventData>()});
  ActorDeaths() {
    (*smoke)[0]->mainID = 9001;
    (*smoke)[0]->eventIdx = 1;
    (*smoke)[0]->delay = -1;
  }

  // As a monster prepares its model: it lies for two seconds, and sinks.
  Handle<ACTActor> wolf(Vec3 position = {}) {
    const auto actor = actors.get(TestActors::kWolf, position);
    // A model from the pool may still carry these components, switched off by its last use. Hence
    // getOrAdd(), enabled() and Reuse() instead of a plain add.
    auto* events = actor->node().getOrAdd<ActorACTHandler>();
    events->enabled(true);
    events->Reuse();
    auto* death = actor->node().getOrAdd<ActorDeathController>();
    death->enabled(true);
    death->Reuse();
    death->disappearType = ActorDeathBase::DISAPPEAR_TYPE_SINK;
    death->disappearTime = death->flyingTime = 2;
    death->effectEvents = smoke;
    return actor;
  }
  static ActorDeathController* deathOf(Handle<ACTActor> actor) { return actor->node().get<ActorDeathController>(); }
};

TEST_F(ActorDeaths, AMonsterLiesSinksAndTheNextOneWearsItsModel) {
  const auto first = wolf({5, 0, 5});
  // The odd size is there to be forgotten: below, the reused model must be as large as one fresh
  // from loading.
  first->node().localScale(Vec3::one * 3);
  deathOf(first)->OnDeath();
  deathOf(first)->DestroyActor(true);
  run(1);
  EXPECT_EQ(stateOf(first) + " " + first->GetLayer(), "death Ghost");
  EXPECT_EQ(effects->visualFXList().size(), 1u);
  run(6);
  // Seven seconds after the death the body is half a metre down and still there; 1.2 seconds later
  // it has been parked.
  EXPECT_NEAR(first->position().y, -0.5, 0.02);
  run(1.2);
  ASSERT_TRUE(first->isParked());
  // The body is in the pool already. If this put it there twice, second and third would be one and
  // the same actor.
  giveBack(first);  // a second time

  const auto second = wolf({1, 0, 1}), third = wolf();
  EXPECT_EQ(second, first);
  EXPECT_NE(third, first);
  run(1);
  EXPECT_EQ(stateOf(second) + " " + second->GetLayer(), "ready Actor");
  EXPECT_EQ(second->position(), Vec3(1, 0, 1));
  EXPECT_EQ(second->node().localScale(), third->node().localScale());
}

TEST_F(ActorDeaths, APooledModelForgetsWhatItsLastWearerWasLike) {
  const auto rider = wolf(), horse = actors.get(TestActors::kHorse);
  const Vec3 camera = bone(rider, "slot_camera")->localPos();
  rider->rideController->Mount(horse.get(), false, true);
  // The callback of this action is still pending when the model goes back, and must not reach the
  // next wearer.
  rider->animationController->PlayAction(ACTAnimationActionID::DIE, [] { ADD_FAILURE(); });
  const float radius = rider->actorController->GetRadius();
  rider->actorController->SetRadius(0);
  rider->soundController->TempCloseVolume();
  giveBack(rider);
  // The checks below mean something only if the pool really hands out the same model again.
  ASSERT_EQ(wolf({9, 0, 9}), rider);
  run(1);
  EXPECT_EQ(stateOf(rider), "ready");
  // The new wearer stands at 9,0,9. The horse must be free of him and still be at the origin.
  EXPECT_EQ(horse->position(), Vec3());
  EXPECT_EQ(horse->rideOwnerId, 0);
  EXPECT_EQ(bone(rider, "slot_camera")->localPos(), camera);
  EXPECT_EQ(rider->actorController->GetRadius(), radius) << "walls stop him";
  rider->soundController->Play("Assets/Resources/sounds/a.ogg", false, ACTAudioSourceType::AttackSound);
  load();
  EXPECT_GT(rider->node().get<eng::Sound>()->volume, 0);
}

TEST_F(ActorDeaths, EachDeathKeepsItsOwnTimeForTheSharedEffects) {
  const auto first = wolf(), second = wolf();
  deathOf(first)->OnDeath();
  run(0.2);
  deathOf(second)->OnDeath();
  run(0.2);
  // The first wolf has now been dead for 0.4 seconds and the second for 0.2. One effect means that
  // the first one's smoke has begun and the second's has not, though both read the same event.
  EXPECT_EQ(effects->visualFXList().size(), 1u);
}

TEST_F(ActorDeaths, ARevivedMonsterStandsAgain) {
  const auto monster = wolf();
  deathOf(monster)->OnDeath();
  // The throw would take 20 seconds, 100 metres at 5 a second. Reviving after four must end the
  // throw, the sinking and the parking, so that ten seconds later the monster still stands there,
  // on the ground.
  deathOf(monster)->MoveByMovement({0, 0, 100}, 5, 0, false, false);
  run(4);
  deathOf(monster)->OnRelive();
  const Vec3 place = monster->position();
  run(10);
  EXPECT_EQ(monster->position(), place.flat());
  EXPECT_EQ(monster->GetLayer(), "Actor");
}

TEST_F(ActorDeaths, AThrownBodyBrakesArrivesOrBouncesOffAWall) {
  TestTables tables;
  tables.param(89, "50");
  tables.param(90, "10");
  // The wall is one metre thick around z 3.5, so its near face is at z 3. It reaches from x 18 to
  // 22, which puts it in the way of the last two bodies only.
  TestActors::scenery("wall @20,1,3.5 layer=Wall +eng.BoxCollider size=4,4,1");
  const auto braking = wolf({0, 0, 0}), arriving = wolf({10, 0, 0}), stopping = wolf({19, 0, 0});
  const auto bouncing = wolf({21, 0, 0});
  // Speed 8 and acceleration -16 bring the body to rest after half a second and 2 metres, short of
  // its goal at 5.
  deathOf(braking)->MoveByMovement({0, 0, 5}, 8, -16, false, false);
  deathOf(arriving)->MoveByMovement({10, 0, 0.5f}, 20, 0, true, true);
  deathOf(stopping)->MoveByMovement({19, 0, 6}, 8, 0, true, false);
  deathOf(bouncing)->MoveByMovement({21, 0, 9}, 8, 0, true, true);
  run(0.2);
  EXPECT_EQ(stateOf(braking), "blown_up");
  run(1.5);
  EXPECT_NEAR(braking->position().z, 2, 0.2);
  EXPECT_LT(braking->forward().z, -0.99f);
  EXPECT_EQ(arriving->position(), Vec3(10, 0, 0.5f));
  // The last argument decides what a wall does. Without it the body stops two radii before the
  // face. With it the body bounces: the goal at z 9 leaves 6 metres behind the wall, and a quarter
  // of them, 1.5, takes it back from 3 to 1.5.
  EXPECT_NEAR(stopping->position().z, 3 - 2 * stopping->actorController->GetRadius(), 0.01);
  EXPECT_NEAR(bouncing->position().z, 1.5, 0.01) << "a quarter of the six metres that were left";
}

TEST_F(ActorDeaths, InACrowdTheOldestCorpseGoesAtOnce) {
  std::vector<Handle<ACTActor>> crowd;
  for (int i = 0; i < 10; i++) crowd.push_back(wolf());
  deathOf(crowd[0])->OnDeath();
  run(0.2);
  wolf();
  deathOf(crowd[1])->OnDeath();
  run(0.1);
  // The second death pushes the first corpse out 0.3 seconds after it died, long before its two
  // seconds of lying are over.
  EXPECT_TRUE(crowd[0]->isParked());
  EXPECT_FALSE(crowd[1]->isParked());
}

TEST_F(ActorDeaths, AMapChangeInMidFightLeavesOnlyTheLiving) {
  std::vector<Handle<ACTActor>> dead;
  for (int i = 0; i < 12; i++) dead.push_back(wolf());
  const auto living = wolf(), spare = wolf();
  // The spare wolf waits in the pool, alive but parked, and has to go with the dead.
  giveBack(spare);
  for (const auto& monster : dead) deathOf(monster)->OnDeath();  // the limit takes the first ones out of its count
  run(0.5);
  ASSERT_FALSE(effects->visualFXList().empty());

  effects->ReleaseACTVisualFx();
  eng::scenes().loadAdditive("cave");
  ActorDeathController::DestroyAllDeadBody();
  load();
  // A handle turns false once its object is destroyed, so these lines tell who is left.
  EXPECT_TRUE(living);
  EXPECT_FALSE(spare);
  for (const auto& monster : dead) EXPECT_FALSE(monster);
  EXPECT_TRUE(effects->visualFXList().empty());
}

TEST_F(ActorDeaths, ModelsThatCannotBeHadAnswerNoneAndTheQueueGoesOn) {
  actors.data->EquipmentDict->entries[1002]->MeshPath = "Assets/Resources/data/missing.txt";
  std::string answers;
  const int32_t unknown = 999, withoutMesh = 111, missing = 1002;
  // Three ways to fail: an id without a record, a record without a body to load, and a path that
  // leads nowhere. Each must answer with null in its turn, or the wolf behind them would never
  // come.
  for (const int32_t id : {unknown, withoutMesh, missing, TestActors::kWolf})
    pools->CreateActorGameObject(
        id, [&](ACTActor* actor) { answers += actor ? "wolf" : "none;"; }, false, true);
  run(3);
  EXPECT_EQ(answers, "none;none;none;wolf");
}

TEST_F(ActorDeaths, BulletModelsComeOneInAFrameAndBackByTheirPath) {
  std::vector<Handle<eng::Node>> models;
  const auto ask = [&](const std::string& path) {
    pools->CreateBulletGameObject(1, path, [&](eng::Node* model) { models.push_back(model); });
  };
  ask("");
  ask("");
  ASSERT_TRUE(within(1, [&] { return !models.empty(); }));
  EXPECT_EQ(models.size(), 1u);
  run(0.2);
  // One of the two models is destroyed before both are given back. The pool must not hand out the
  // dead one later.
  eng::destroyNow(models[0].get());
  for (const auto& model : models) pools->ReleaseBulletGameObject(1, "", model);
  ask("fx/bullet.prefab");
  load();
  ask("");
  load();
  ASSERT_EQ(models.size(), 4u);
  // The returned model was filed under the first path. The request for another path gets a new
  // model, and the next one for the first path gets the old model back.
  EXPECT_NE(models[2], models[1]);
  EXPECT_EQ(models[3], models[1]);
}

}  // namespace
