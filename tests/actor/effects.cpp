/*
 * Covers effects from the request to their end: budget, placement, visibility, flight, beams, and
 * the handlers and performances that start them. A request answers with a number, which the tests
 * use to look the effect up among the live ones; 0 means that it was refused. An effect can be
 * live before its instance is loaded, so the tests run some frames before they look at it.
 * Instances come from a pool and records are shared, which is why several tests check that neither
 * carries anything over to another user.
 */
#include "actor/ACTDataState.h"
#include "actor/ACTSystemTools.h"
#include "actor/data/ACTRunTimeData.h"
#include "actor/effects/ACTVisualFXController.h"
#include "actor/effects/beams.h"
#include "actor/events/ACTDoSkill.h"
#include "actor/events/ACTHandler.h"
#include "actor/loading/ACTObjectPool.h"
#include "ActorStage.h"
#include "engine/Camera.h"

namespace {

struct ActorEffects : ActorStage {
  static constexpr int32_t kLow = VisualFXPriority::L, kHigh = VisualFXPriority::H, kAura = 1, kTracer = 2, kBullet = 3;
  Handle<ACTActor> caster = actors.get(TestActors::kWarrior, {100, 0, 100});
  // The target stands six metres in front of the caster, along z.
  Handle<ACTActor> target = actors.get(TestActors::kWolf, {100, 0, 106});
  int arrivals = 0;
  Callback<void()> countArrival = [this] { arrivals++; };

  template<class T> static Ref<T> eventOf(int32_t skill, int32_t index = 2) {
    return cast<T>(ACTRunTimeData::GetEventBySkillIDAndEventIdx(skill, index));
  }
  static Ref<SkillEventData> scheduled(int32_t skill, int32_t index, int32_t extend) {
    auto event = make<SkillEventData>();
    event->mainID = skill;
    event->eventIdx = index;
    event->extend = extend;
    return event;
  }
  uint32_t aura(int32_t priority, int32_t type = FxType::SKILL_FX) {
    return caster->visualFxController->Play2(kAura, 0, 1, priority, true, type);
  }
  // A live effect is not shown while its instance is still missing, is inactive in the tree or
  // lies on another layer than Default.
  bool shows(uint32_t guid) const {
    const eng::Node* instance = effects->live(guid) ? effects->live(guid)->instance() : nullptr;
    return instance && instance->activeInTree() && instance->layer == ACTLayerUtils::Default;
  }
  size_t liveCount() const { return effects->visualFXList().size(); }
};

// Buffs are refused after 10, yet skills of the same low priority still get 7 more, and an urgent
// one is accepted even then. That makes 18 effects, numbered from 1 without gaps, so a refused
// request uses up no number.
TEST_F(ActorEffects, TheBudgetKeepsAShareForSkillsAndStartsTwoInAFrame) {
  ACTSystemDriver::CurVisualQuality = 0;  // counts as 1
  int buffs = 0, skills = 0;
  while (aura(kLow, FxType::BUFF_FX)) buffs++;
  while (aura(kLow)) skills++;
  EXPECT_EQ(buffs, 10);
  EXPECT_EQ(skills, 7);
  const uint32_t urgent = aura(kHigh);
  run(0);
  // With urgent at 18, IsReady() is expected of 1 to 15 after one frame, and not of 16, 17 and 18.
  for (uint32_t guid = 1; guid <= urgent; guid++) EXPECT_EQ(effects->live(guid)->IsReady(), guid < urgent - 2) << guid;
  EXPECT_EQ(caster->visualFxController->Play2(999, 0, 1, kHigh, false, 0), 0u);

  effects->ReleaseACTVisualFx();
  EXPECT_EQ(liveCount(), 0u);
  EXPECT_EQ(effects->skillFxCount(), 0);
  // Releasing everything empties the list and the count, but the numbering goes on at 19. A number
  // kept from before can thus not hit a new effect.
  EXPECT_EQ(aura(kLow), urgent + 1);
}

TEST_F(ActorEffects, NinePlacements) {
  using enum ACTVFXLocationType;
  // The caster looks along x, so the offset of 1 along his own z shows as 1 more in x. SELF_LOCAL,
  // for example, gives 101,0,110 after he has moved. The places that do not turn with him, such as
  // CUSTOM_WORLD, add it to z: 5,0,5 becomes 5,0,6.
  caster->forward(Vec3::right);
  eng::Node* bullet = TestActors::scenery("bullet @7,0,7");
  const float up = bone(caster, "slot_camera")->pos().y;
  const struct {
    ACTVFXLocationType type;
    Vec3 afterTheCasterMoved;
  } cases[] = {
      {SELF_LOCAL, {101, 0, 110}},          {SELF_SLOT, {101, up, 110}},      {SELF_WORLD, {101, 0, 100}},
      {SLOT_WORLD, {101, up, 100}},         {CUSTOM_WORLD, {5, 0, 6}},        {SELF_LOCAL_ONLY_POS, {100, 0, 110}},
      {SELF_SLOT_ONLY_POS, {100, up, 110}}, {SELF_LOCAL_SLOT, {101, 0, 110}}, {SELF_BULLET, {7, 0, 8}}};
  const auto event = eventOf<ACTEventVisualFX>(1002);
  event->Slot = "slot_camera";
  event->LocationReal->z = 1;
  for (const auto& [type, wanted] : cases) {
    event->LocationType = type;
    caster->position({100, 0, 100});
    const uint32_t guid = effects->PlayACTEventVisualFX(event, caster, {5, 0, 5}, {}, 1, kHigh, bullet);
    // He moves after the request and before the effect is loaded. Effects that follow him end up
    // at z 110, and those placed in the world stay where he was when they were requested.
    caster->position({100, 0, 110});
    load();
    ASSERT_TRUE(shows(guid));
    EXPECT_LT(effects->live(guid)->instance()->pos().distance(wanted), 1e-3) << int(type);
    effects->StopVisualFX(guid);
  }
  // Each effect is stopped before the next begins, so one pooled instance has served all nine.
  EXPECT_EQ(ACTSystemDriver::running().ObjectPool->GetAssetObjectList(event->Perfabs_L_Name)->size(), 1u);
}

TEST_F(ActorEffects, ShowWhereTheCameraLooksAndHideWithTheirActor) {
  // The camera looks along z from ten metres before the caster, which leaves the effect at 1,0,1
  // out of its view.
  eng::Node* camera = TestActors::scenery("camera @100,2,90 tag=MainCamera +eng.Camera");
  const uint32_t before = aura(kHigh), far = effects->PlayACTVisualFX2(kAura, {1, 0, 1}, {}, 0, 1, kHigh);
  const uint32_t near = effects->PlayACTVisualFX2(kAura, {100, 0, 100}, {}, 0, 1, kHigh);
  load();
  EXPECT_TRUE(shows(before) && shows(near) && !shows(far));
  caster->setVisible(false);
  // An effect requested while its actor is hidden has to stay hidden, too, and to appear together
  // with him.
  const uint32_t meanwhile = aura(kHigh);
  run(0.1);
  EXPECT_FALSE(shows(before) || shows(meanwhile));
  caster->setVisible(true);
  EXPECT_TRUE(shows(before) && shows(meanwhile));
  camera->pos({1, 2, -9});
  run(0.1);
  EXPECT_TRUE(shows(far)) << "it began out of view";
  eng::destroy(&caster->node());
  run(0.1);
  // The two auras go with the caster. The two effects that were placed in the world without him
  // remain.
  EXPECT_EQ(liveCount(), 2u);
}

TEST_F(ActorEffects, ATracerHomesAndFliesOnToWhereAPooledTargetWas) {
  const uint32_t guid = caster->visualFxController
                            ->PlayTracers(eventOf<ACTEventTracerVisualFX>(1003), target, countArrival, 1, kHigh, false)
                            .at(0);
  target->position({106, 0, 100});
  run(0.2);
  // The pool may give the same model to the next wolf, at the origin. The tracer must not follow
  // it there, but finish its way to 106,0,100, where its own target was last, at a height of 1.2.
  giveBack(target);
  actors.get(TestActors::kWolf, {0, 0, 0});
  run(1);
  EXPECT_EQ(arrivals, 1);
  EXPECT_EQ(effects->live(guid)->localPosition(), Vec3(106, 1.2f, 100));
  run(2);
  EXPECT_EQ(liveCount(), 0u);
}

// Ten metres at speed 10 take a second, or 30 frames. With no way to go, straight up, without
// speed or with a NaN there is no sensible flight time, and the bullet has to arrive within a
// frame or so instead of never.
TEST_F(ActorEffects, EveryBulletArrives) {
  const struct {
    Vec3 goal;
    float speed;
    int frames;
  } cases[] = {{{100, 0, 110}, 10, 30}, {{100, 0, 100}, 10, 1},  {{100, 9, 100}, 10, 1},
               {{100, 0, 110}, 0, 1},   {{100, 0, 110}, NAN, 1}, {{NAN, 0, 0}, 10, 1}};
  for (const auto& [goal, speed, frames] : cases) {
    arrivals = 0;
    const uint32_t guid = effects->PlayACTBullet(kBullet, speed, caster.get(), nullptr, goal, 10,
                                                 ACTCalcTargetLocation::Custom, countArrival, 1, kHigh);
    // The first frame is not counted as flight.
    run(0);
    int flown = 0;
    float highest = 0;
    // The limit of 99 turns a bullet that never arrives into a failure instead of an endless loop.
    // The effect is read once more in the frame of its arrival, so it has to be live until then.
    for (; !arrivals && flown < 99; flown++) {
      run(0);
      highest = std::max(highest, effects->live(guid)->localPosition().y);
    }
    EXPECT_NEAR(flown, frames, 1);
    EXPECT_TRUE(isFinite(effects->live(guid)->localPosition()));
    if (frames > 1) EXPECT_NEAR(highest, 1.25, 0.01);
  }
}

TEST_F(ActorEffects, BeamsFollowBothEndsAndEndWithTheirTarget) {
  const auto laser = caster->visualFxController
                         ->PlayLasers(eventOf<ACTEventLaserVisualFX>(1005), target.get(), nullptr, 1, kHigh, false)
                         .at(0);
  const auto chain =
      caster->visualFxController->PlayChain(eventOf<ACTEventChainVisualFX>(1006), target.get(), 1, kHigh, false, 0, 0);
  load();
  target->position({104, 0, 104});
  run(0);
  // Both ends are 1.2 above the ground on which the actors stand, and the line has just these two
  // points.
  const Vec3 start(100, 1.2f, 100), end(104, 1.2f, 104);
  for (const uint32_t guid : {laser, chain})
    EXPECT_EQ(effects->live(guid)->instance()->get<eng::LineRenderer>()->points, (std::vector{start, end}));
  EXPECT_EQ(effects->live(chain)->instance()->pos(), start);
  for (const uint32_t guid : {laser, chain})
    EXPECT_LT(effects->live(cast<ACTVisualFxBeam>(effects->live(guid))->endVisualFx)->instance()->pos().distance(end),
              1e-4);
  // Only the target is destroyed here. The beams must notice and take the effects at their ends
  // with them.
  eng::destroy(&target->node());
  run(0.1);
  EXPECT_EQ(liveCount(), 0u);
}

TEST_F(ActorEffects, ABeamLeavesTheNextUserOfItsEndEffectAlone) {
  const auto laser = caster->visualFxController
                         ->PlayLasers(eventOf<ACTEventLaserVisualFX>(1005), target.get(), nullptr, 1, kHigh, false)
                         .at(0);
  // Stopping the start effect returns its instance to the pool while the beam still knows its
  // number. The stranger can then get that instance, and a beam that went on moving it would drag
  // the stranger away from the origin.
  effects->StopVisualFX(cast<ACTVisualFxBeam>(effects->live(laser))->startVisualFx);
  run(0);
  const uint32_t stranger = effects->PlayAssistLaser(kAura, nullptr, -1, 1, kHigh);
  run(2);
  ASSERT_TRUE(effects->live(stranger));
  EXPECT_EQ(effects->live(stranger)->localPosition(), Vec3());
}

TEST_F(ActorEffects, AHandlerKeepsEffectsForTheJudgeAndBreaksThemOff) {
  const auto handler = make<ACTHandler>();
  handler->priority = kHigh;
  for (const int32_t skill : {1002, 1004})
    handler->OnEvent(caster, scheduled(skill, 2, ACTHandler::EXTEND_TYPE_ACTION_JUDGE_VISUAL_FX));
  handler->OnEvent(caster, scheduled(77, 1, 0));
  EXPECT_EQ(liveCount(), 0u);
  // Both kept effects start from this origin and not from the caster, who stands at 100,0,100.
  handler->actionJudgeOrigin = Mat4::pose({103, 0, 100}, {});
  handler->OnJudge(caster);
  run(0.6);
  ASSERT_EQ(liveCount(), 3u) << "the mark on the ground, the bullet, and its impact";
  for (const auto& effect : effects->visualFXList()) EXPECT_EQ(effect->localPosition(), Vec3(103, 0, 100));
  // Placing the mark at the judge's origin must not write to the event, because every other cast
  // of the skill reads it as well.
  EXPECT_EQ(eventOf<ACTEventVisualFX>(1002)->LocationType, ACTVFXLocationType::SELF_WORLD) << "the record is shared";
  handler->BreakAllVisualFX(caster);
  run(0);
  EXPECT_EQ(liveCount(), 1u);
}

TEST_F(ActorEffects, EveryPreloadReportsOnce) {
  const std::string sparks = "Assets/Resources/fx/sparks.prefab";
  for (const auto& paths : std::vector<std::vector<std::string>>{{}, {""}, {sparks, "", sparks}, {sparks}})
    ACTHandler::PreloadAsset(paths, [this](bool) { arrivals++; });
  // With nothing to load, the first two lists report at once. The other two report after loading,
  // and the list that names the same path twice still reports a single time.
  EXPECT_EQ(arrivals, 2);
  load();
  EXPECT_EQ(arrivals, 4);
}

TEST_F(ActorEffects, APerformanceFindsItsTargetWhichTurnsAndFlinches) {
  target->position({100, 0, 102});
  const auto first = ACTSystemDriver::running().PlayAction(caster.get(), 1002);
  const auto strike = ACTSystemDriver::running().PlayAction(caster.get(), 1001);
  // A late End() of the first performance must neither clear the action of the second nor give the
  // caster his speed back: SpeedMlp stays 0 until the strike is over.
  first->End();  // it has ended already, and must leave its successor alone
  EXPECT_EQ(caster->action, strike);
  EXPECT_EQ(caster->actorState->SpeedMlp, 0);
  run(0.4);
  EXPECT_EQ(stateOf(caster) + " " + stateOf(target), "strike flinch");
  // No target was passed in. The wolf two metres ahead is found, and it turns to face its
  // attacker.
  EXPECT_LT(target->forward().z, -0.99f);
  run(0.4);
  EXPECT_FALSE(caster->action);
  EXPECT_EQ(caster->actorState->SpeedMlp, 1);
}

}  // namespace
