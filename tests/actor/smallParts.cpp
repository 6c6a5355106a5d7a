/*
 * Checks small actor helpers one at a time: touches, the pause of a hit, body pushes, particles of
 * panels, event resources and chained attacks. The tests drive a component or manager directly,
 * let time pass where it matters, and compare what listeners heard or which state is left.
 */
#include "actor/ACTIKController.h"
#include "actor/ActorSelectTrigger.h"
#include "actor/ACTTimeScaleManager.h"
#include "actor/effects/KParticleManager.h"
#include "actor/events/ACTDoSkill.h"
#include "actor/events/ACTResource.h"
#include "actor/testscene/ACTContinuousAttack.h"
#include "actor/testscene/ACTEditDriver.h"
#include "ActorStage.h"
#include "engine/Effect.h"
#include "engine/layers.h"
#include "engine/time.h"
#include "events/EventDispatcher.h"
#include "events/TouchEvents.h"
#include "kernel/text.h"

namespace {

using ActorParts = ActorStage;

TEST_F(ActorParts, TwoQuickTouchesAreADoubleOneAndTheThirdBeginsAnew) {
  std::string heard;
  EventDispatcher::AddEventListener(TouchEvents::ON_TOUCH_ENTITY, [&](uint32_t id) { heard += toText(id); });
  EventDispatcher::AddEventListener(TouchEvents::ON_DOUBLE_TOUCH_ENTITY, [&](uint32_t) { heard += "!"; });
  auto* trigger = eng::create("chest")->add<ActorSelectTrigger>();
  trigger->id = 7;
  // The taps fall at 0, 0.3, 0.4 and 0.9 s. The second completes a double touch, the third can't
  // pair with it again, and the fourth comes too late after the third.
  for (const double pause : {0.3, 0.1, 0.5, 0.1}) {
    trigger->tapped();
    run(pause);
  }
  EXPECT_EQ(heard, "77!77");
}

// With a time scale of 0 the scaled delta is 0, so a countdown in game time would not end.
TEST_F(ActorParts, ThePauseOfAHitEndsByRealTime) {
  ACTTimeScaleManager::GetInstance()->KeepTimeScale(0, 0.2f);
  run(0.1);
  EXPECT_EQ(eng::delta(), 0);
  run(0.2);
  EXPECT_GT(eng::delta(), 0);
}

TEST_F(ActorParts, APushFadesAndThenSwitchesTheSolverOff) {
  eng::Node* body = eng::create("body");
  auto* solver = body->add<BodySolver>();
  auto* pushes = body->add<ACTIKController>();
  run(0);
  pushes->Push(ACTIKPositionType::THIGH_LEFT, {0, 0.3f, 0});
  EXPECT_EQ(solver->effectors[2].target, Vec3(0, 0.3f, 0));
  // After 34 steps, 0.34 s, the solver is still on; the next step, at 0.35 s, switches it off.
  engine.step(0.01, 34);
  EXPECT_TRUE(solver->enabled());
  engine.step(0.01);
  EXPECT_FALSE(solver->enabled());
}

// The destroyed node stays registered under panel 5, and hiding has to get past it to reach early.
// The late effect joins after the call and is hidden all the same.
TEST_F(ActorParts, ParticlesOfAPanelAreHiddenPastADestroyedOne) {
  KParticleManager* panels = KParticleManager::GetInstance();
  eng::Node *gone = eng::create("gone"), *early = eng::create("early"), *late = eng::create("late");
  for (eng::Node* node : {gone, early}) panels->RegisterParticle(5, node->add<eng::Effect>());
  eng::destroyNow(gone);
  panels->HidePanelParticle(5);
  panels->RegisterParticle(5, late->add<eng::Effect>());
  for (eng::Node* node : {early, late}) EXPECT_EQ(eng::layerName(node->layer), "TransparentFX");
}

TEST_F(ActorParts, TheResourcesOfEventsKeepOrderAndDoubles) {
  const auto paths = make<List<std::string>>();
  const auto event = make<SkillEventData>();
  event->eventIdx = 2;
  for (event->mainID = 1001; event->mainID <= 1007; event->mainID++) ACTResource::GetEventResources(event, paths);
  EXPECT_EQ(replace(join(paths->items, " "), ".prefab", ""),
            "sounds/swing.ogg fx/ground_circle fx/tracer fx/bullet fx/laser fx/sparks fx/sparks");
}

// CutTime is in milliseconds. At 0.45 s the third skill is already playing; had the disabled step
// used up its 300, it would start at 0.6 s.
TEST_F(ActorParts, AChainOfAttacksPlaysItsEnabledStepsAtTheirTimes) {
  const auto hero = actors.get(TestActors::kWarrior);
  eng::Node* desk = eng::create("desk");
  desk->add<ACTEditDriver>()->CustomSetting->Actor = hero;
  auto& steps = desk->add<ACTEditContiAttack>()->CustomSettingContiAttack->ActionArr;
  for (const int32_t skill : {1001, 1002, 1003}) {
    steps.push_back(make<ACTDataSettingAction>());
    steps.back()->Enable = skill != 1002;
    steps.back()->ActionID = skill;
    steps.back()->CutTime = 300;
  }
  eng::input().pressKey(eng::KeyCode::J);
  run(0.25);
  EXPECT_EQ(hero->action->skillID, 1001);
  run(0.2);
  EXPECT_EQ(hero->action->skillID, 1003);
}

}  // namespace
