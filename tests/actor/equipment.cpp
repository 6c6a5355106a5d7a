/*
 * Dresses actors through their equipment slots and looks at what hangs on their bones, which
 * materials they show and how many bundles stay on loan. A request only starts a load, so a later
 * request, a return to the pool or the end of the actor can overtake it, and most of the tests
 * provoke just that. The count of lent bundles shows whether an abandoned load has given back what
 * it took.
 */
#include "actor/equipment/ACTEquipController.h"
#include "actor/equipment/ACTWingQuality.h"
#include "ActorStage.h"

namespace {

struct ActorEquipment : ActorStage {
  Handle<ACTActor> hero = actors.get(TestActors::kWarrior);
  Ref<ACTEquipController> slots = hero->equipController;

  void putEverythingOn() {
    slots->AddEquip(102, 1, 1);
    for (const int32_t id : {311, 401, 411, 421, 441}) slots->AddEquip(id, 1, 1);
    // The formation is put on through its own slot, not through AddEquip() like the rest.
    slots->equipMagicFormation->PutOn(431, 0, 0, true);
  }
  static eng::Material* materialOf(eng::Node* node) { return node->get<eng::Renderer>()->shown(); }
};

TEST_F(ActorEquipment, OfTwoChangesInOneFrameTheLastShows) {
  int finished = 0;
  slots->equipWeapon->onLoadEquipFinished = [&] { finished++; };
  // The weapon is asked for as 111 and then 311, the wings as 401 and then 402, all in one frame.
  // The overtaken requests must neither report nor leave a model on a bone or a bundle on loan.
  for (const int32_t id : {111, 401, 311, 402}) slots->AddEquip(id, 0, 0);
  slots->equipWeapon->InCity(false);
  load();
  EXPECT_EQ(finished, 1);
  for (const auto& [slot, model] : {std::pair{"bip_weapon_r", "weapon_dagger(Clone)"},
                                    {"bip_weapon_l", "weapon_dagger(Clone)"},
                                    {"bip_wing", "wing_flame(Clone)"}}) {
    ASSERT_EQ(bone(hero, slot)->childCount(), 1) << slot;
    EXPECT_EQ(std::string(bone(hero, slot)->child(0)->name), model);
  }
  EXPECT_EQ(lentBundles(), 3u) << "the body, the dagger and the wings";
}

TEST_F(ActorEquipment, TheLookBehindSceneryEndsWithItsWearer) {
  slots->AddEquip(102, 0, 0);
  load();
  const auto shader = [&] { return slots->equipCloth->GetMaterial()->shader; };
  const auto usual = shader();
  slots->isShelter(true);
  EXPECT_NE(shader(), usual);
  // Nobody calls isShelter(false) here, so Release() itself has to bring the usual shader back.
  hero->Release();
  EXPECT_EQ(shader(), usual);
}

TEST_F(ActorEquipment, ASkinHiddenForAWhileIsSeenOnTheNextWearer) {
  const auto isSeen = [&] { return slots->GetSkinnedMeshRenderers().at(0)->enabled(); };
  // The skin would stay hidden for a minute. The actor goes back to the pool long before, and that
  // has to end the hiding.
  hero->SetSkinVisibleDelay(60);
  EXPECT_FALSE(isSeen());
  giveBack(hero);
  EXPECT_TRUE(isSeen());
}

TEST_F(ActorEquipment, AHitFlashesOnTheClothingOfTheMoment) {
  // The body is looked up anew at each call, because a change of clothing may bring another
  // renderer or material.
  const auto flash = [&] { return materialOf(hero->boneController->GetHumanBody())->number("_HighLight"); };
  slots->AddEquip(102, 0, 0);
  load();
  slots->HighLight(0.2f, 3);
  EXPECT_EQ(flash(), 3);
  run(0.5);
  EXPECT_EQ(flash(), 1);
}

TEST_F(ActorEquipment, ParticlesChangeWithoutANewModelAndUnknownIdsChangeNothing) {
  const auto weapon = slots->equipWeapon;
  weapon->PutOn(311, 0, 0, true);
  load();
  // The handle tells whether the model was replaced: it would turn false. A new second argument
  // for the same id adds one child to the dagger, and the unknown id 999 leaves it in place.
  const Handle<eng::Node> dagger = weapon->model(1);
  const int parts = dagger->childCount();
  weapon->PutOn(311, 1, 0, true);
  weapon->PutOn(999, 0, 0, true);
  load();
  EXPECT_EQ(dagger->childCount(), parts + 1);

  // Once a default is set, an unknown id no longer changes nothing but falls back to the default,
  // and the dagger gives way to the sword.
  weapon->defaultEquipID = 111;
  weapon->PutOn(999, 7, 7, true);
  load();
  EXPECT_FALSE(dagger);
  EXPECT_EQ(std::string(weapon->model()->name), "weapon_sword(Clone)");
}

TEST_F(ActorEquipment, ClothingCallsItsNewestRequestBackAndLeavesTheFlowOfOthersOn) {
  const auto other = actors.get(TestActors::kWarrior);
  std::string called;
  // The second request overtakes the first, whose callback is then dropped and not called late.
  slots->equipCloth->PutOn(101, 0, 0, true, [&] { called += "first;"; });
  slots->equipCloth->PutOn(102, 0, 1, true, [&] { called += "second;"; });
  other->equipController->AddEquip(102, 0, 1);
  load();
  EXPECT_EQ(called, "second;");
  // Both warriors wear clothing 102 with the flow on. Switching it off for one must not reach the
  // material of the other.
  slots->equipCloth->TakeOffFlow();
  EXPECT_FALSE(materialOf(hero->boneController->GetHumanBody())->keyword("EMISSIVE_FLOW_ON"));
  EXPECT_TRUE(materialOf(other->boneController->GetHumanBody())->keyword("EMISSIVE_FLOW_ON"));
}

TEST_F(ActorEquipment, ADestroyedActorLeavesNothingBehindWheneverItEnds) {
  // Each round destroys the actor one frame later than the round before, starting with none at
  // all, to meet the loads at different stages.
  for (int frames = 0; frames < 12; frames++) {
    putEverythingOn();
    engine.step(1 / 30.0, frames);
    eng::destroy(&hero->node());
    load();
    EXPECT_EQ(lentBundles(), 0u) << "after " << frames << " frames";
    // Without this the next round would find the assets in memory and not go through loading
    // again.
    ObjectPool::Instance()->DeleteZeroReferrencedAsset();
    hero = actors.get(TestActors::kWarrior);
    slots = hero->equipController;
  }
}

TEST_F(ActorEquipment, AModelWithoutBonesWearsEverythingWithoutAnError) {
  hero = ACTSystemDriver::running().CreateActor(eng::create("blob"), 999);
  slots = hero->equipController;
  putEverythingOn();
  load();
  // The wings have no bone to hang on here, but they must still get a model on the layer of their
  // wearer.
  EXPECT_EQ(slots->equipWing->model()->layer, hero->node().layer);
  eng::destroy(&hero->node());
  load();
  EXPECT_EQ(lentBundles(), 1u) << "the first hero's body";
}

TEST_F(ActorEquipment, TheMagicWeaponWaitsTrailsAndJumps) {
  slots->equipMacigWeapon->speed(5);
  slots->AddEquip(411, 0, 0);
  load();
  // Height is left out, so only the distance on the ground counts. After a step of one metre the
  // weapon stays where it is, more than 1.9 away. After four more it follows and stops about 0.9
  // behind. After a leap of 45 metres it is close again within a frame, far quicker than its speed
  // allows.
  const auto distanceAfterGoingTo = [&](float z, double seconds) {
    hero->position({0, 0, z});
    run(seconds);
    return (slots->equipMacigWeapon->model()->pos() - hero->position()).flat().length();
  };
  EXPECT_GT(distanceAfterGoingTo(1, 1), 1.9f);
  EXPECT_NEAR(distanceAfterGoingTo(5, 2), 0.9, 0.11);
  EXPECT_LT(distanceAfterGoingTo(50, 0), 2);
}

TEST_F(ActorEquipment, PartsOfAWingShowFromTheirQualityOn) {
  // A child named level_... sets the quality needed from there on, for itself and for the siblings
  // up to the next such name. At quality 2 base has no condition and shows, level_H and the halo
  // after it are hidden, and level_M shows: 1001.
  eng::Node* wing =
      TestActors::scenery("wing\n  left\n    fx_wing\n      base\n      level_H\n      halo\n      level_M");
  ACTSystemDriver::CurVisualQuality = 2;
  ACTWingQuality::UpdateWingQuality(wing);
  std::string shown;
  for (int i = 0; i < 4; i++) shown += wing->find("left/fx_wing")->child(i)->activeSelf() ? "1" : "0";
  EXPECT_EQ(shown, "1001");
}

}  // namespace
