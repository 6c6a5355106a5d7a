/*
 * Sets up an engine, the practice actors and the two managers that the actor tests share, with
 * short helpers for time, bones, states and pools. The engine is declared first, because the
 * members after it need a running one and are destroyed before it. After a test the console is
 * searched for exceptions, since that is where those thrown by a hook show up.
 */
#pragma once
#include "actor/ACTActorController.h"
#include "actor/ACTAnimationController.h"
#include "actor/ACTBoneController.h"
#include "actor/effects/ACTVisualFXManager.h"
#include "TestEngine.h"
#include "tests/shared/TestActors.h"

// Bare actors on the practice records. Whatever a hook throws fails the test.
struct ActorStage : testing::Test {
  TestEngine engine;
  TestActors actors;
  GameObjectPoolManager* pools = GameObjectPoolManager::GetInstance();
  ACTVisualFXManager* effects = ACTVisualFXManager::GetInstance();

  void TearDown() override {
    for (const auto& line : eng::consoleLines()) EXPECT_NE(line.kind, eng::LineKind::Exception) << line.text;
  }
  static void run(double seconds) { TestActors::run(seconds); }
  static void load() { run(0.5); }
  template<class F> static bool within(double seconds, F holds) {
    // Asks before each frame and once more at the end: within(1, ...) lets at most 30 frames pass.
    for (int frames = 0; frames < seconds * 30 && !holds(); frames++) run(0);
    return holds();
  }
  static eng::Node* bone(Handle<ACTActor> actor, const std::string& name) {
    return actor->boneController->GetBoneByName(name);
  }
  static std::string stateOf(Handle<ACTActor> actor) { return actor->animationController->animator->state().name; }
  static size_t lentBundles() { return ObjectPool::assetReferenceCountDict()->size(); }
  void giveBack(Handle<ACTActor> actor) { pools->ReleaseActorGameObject(actor->actorData->ID, &actor->node(), true); }
};
