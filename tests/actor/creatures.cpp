/*
 * Checks what the entities of the world do to their models and effects: changed properties dress
 * them, skill events start effects, and bullets carry shields. A change enters through
 * TessikWorld, a handler or EntityPropertyManager; then the crowd runs for some frames, and the
 * test reads the worn models or the live effects. The effects are compared as a whole list in its
 * order, so one left over fails a test as much as one that is missing. SetUp() lets a second pass
 * first, which gives hero and wolf time to load.
 */
#include "actor/ACTAnimationController.h"
#include "actor/data/ACTRunTimeData.h"
#include "actor/effects/ACTVisualFXManager.h"
#include "actor/effects/ForceShieldManager.h"
#include "actor/equipment/ACTEquipController.h"
#include "actor/events/ACTHandler.h"
#include "actor/events/BulletACTHandler.h"
#include "combat/bullets/EntityBullet.h"
#include "developer/gm/GMManager.h"
#include "net/entities/EntityPropertyManager.h"
#include "TestEngine.h"
#include "tests/shared/TestCrowd.h"

namespace {

struct ActorsOfCreatures : testing::Test {
  TestEngine engine;
  // These rows tie the ids that the server sends to models: weapon dress 211 to model 211, wings 1
  // and 2 to models 401 and 402.
  TestCrowd crowd{[](TestTables& tables) {
    tables.row("inst_type_operate", 1, "is_show_wing = 1");
    tables.row("fashion", 211, "model = '211'");
    tables.row("wing", 1, "model = { 401 }");
    tables.row("wing", 2, "model = { 402 }");
  }};
  ACTVisualFXManager* effects = ACTVisualFXManager::GetInstance();
  Ref<EntityAvatar> hero = crowd.avatar({1, 0, 1});
  Ref<EntityMonster> wolf = crowd.monster({1, 0, 7});

  void SetUp() override { crowd.run(1); }
  void TearDown() override {
    for (const auto& line : eng::consoleLines()) EXPECT_NE(line.kind, eng::LineKind::Exception) << line.text;
  }
  static Ref<SkillEventData> scheduled(int32_t skill, int32_t index) {
    auto event = make<SkillEventData>();
    event->mainID = skill;
    event->eventIdx = index;
    return event;
  }
  std::string liveEffects() const {  // "tracer sparks "
    std::string names;
    for (const auto& effect : effects->visualFXList())
      names += std::filesystem::path(effect->perfabName).stem().string() + " ";
    return names;
  }
  // A model that is loaded but does not hang below the hero counts as nothing.
  std::string worn(ACTEquipmentType type) const {
    const eng::Node* model = cast<ACTEquipComponent>(hero->actor()->equipController->slot(type))->model();
    return model && model->isBelow(&hero->actor()->node()) ? std::string(model->name) : "nothing";
  }
};

// Two ids of each kind arrive before a frame has passed: 111 and 211 for the weapon, 1 and 2 for
// the wings. The later one must win, whichever model is loaded first.
TEST_F(ActorsOfCreatures, TheServerChangesWeaponAndWingsTwiceInOneFrame) {
  for (const auto& [property, id] :
       {std::pair{"weapon_dress_id", 111u}, {"wing_dress_id", 1u}, {"weapon_dress_id", 211u}, {"wing_dress_id", 2u}})
    TessikWorld::SynEntityAttr(hero, property, id);
  crowd.run(0.5);
  EXPECT_EQ(worn(ACTEquipmentType::Weapon), "weapon_staff(Clone)");
  EXPECT_EQ(worn(ACTEquipmentType::Wing), "wing_flame(Clone)");

  // With this flag set the weapon still goes back to 111, while the wings sent along with it leave
  // model 402 in place.
  hero->mysterious_state_bool = true;
  TessikWorld::SynEntityAttr(hero, "wing_dress_id", 1u);
  TessikWorld::SynEntityAttr(hero, "weapon_dress_id", 111u);
  crowd.run(0.5);
  EXPECT_EQ(worn(ACTEquipmentType::Weapon), "weapon_sword(Clone)");
  EXPECT_EQ(worn(ACTEquipmentType::Wing), "wing_flame(Clone)") << "a disguise ignores new wings";
}

TEST_F(ActorsOfCreatures, AHitLandsWhenItsTracerArrivesAndTheTargetFlinches) {
  const auto tracer = cast<ACTEventBeHitTracerVisualFX>(
      ACTRunTimeData::GetSkillData(1001)->CreateEvent(EventType::BeHitTracerVisualFX, 9));
  // The new event borrows the tracers of skill 1003. That has to happen before the handler is
  // given index 9 below.
  tracer->TracerList = cast<ACTEventTracerVisualFX>(ACTRunTimeData::GetEventBySkillIDAndEventIdx(1003, 2))->TracerList;
  const auto handler = make<ACTHandler>();
  for (const int32_t index : {3, 4, 9}) handler->OnEvent(hero->actor(), scheduled(1001, index));
  int hits = 0;
  handler->OnTargetBeHit(hero->actor(), wolf, [&] { hits++; });
  // The hit waits for the tracer: it has not landed after 0.3 seconds, but it has after 0.7.
  crowd.run(0.3);
  EXPECT_EQ(hits, 0);
  crowd.run(0.4);
  EXPECT_EQ(hits, 1);
  EXPECT_TRUE(wolf->actor()->animationController->IsInState("flinch"));
  EXPECT_EQ(liveEffects(), "tracer sparks ");

  handler->OnTargetBeHit(hero->actor(), wolf, [&] { hits++; });
  // The target vanishes while the second tracer is in the air. The hit is still reported, which
  // makes two, but no new sparks appear.
  TessikWorld::DestroyEntity(wolf->id);
  crowd.run(1);
  EXPECT_EQ(hits, 2);
  EXPECT_EQ(liveEffects(), "tracer tracer ");
}

TEST_F(ActorsOfCreatures, BeamsGoToTheMainTargetUnlessEffectsAreSwitchedOff) {
  const auto handler = make<ACTHandler>();
  // The first event has no main target and the second meets close_fx, so neither may leave
  // anything in the list.
  handler->OnEvent(hero->actor(), scheduled(1005, 2));
  handler->mainTargetID = wolf->id;
  GMManager::GetInstance()->close_fx = true;
  handler->OnEvent(hero->actor(), scheduled(1005, 2));
  EXPECT_EQ(liveEffects(), "");
  GMManager::GetInstance()->close_fx = false;
  for (const int32_t skill : {1005, 1006}) handler->OnEvent(hero->actor(), scheduled(skill, 2));
  crowd.run(0.5);
  // The laser comes with sparks at both of its ends, the chain with one. All five go when the
  // target does.
  EXPECT_EQ(liveEffects(), "laser sparks sparks chain sparks ");
  TessikWorld::DestroyEntity(wolf->id);
  crowd.run(0.1);
  EXPECT_EQ(liveEffects(), "");
}

TEST_F(ActorsOfCreatures, ABulletWithoutCasterKeepsOnlyItsChainAndLeavesTheRecordAlone) {
  const auto handler = make<BulletACTHandler>();
  // The handler gets a bare node instead of an actor. Of the two events only the chain of skill
  // 1006 can show, and its end must be worked out without writing to the record, where z stays 0.
  for (const int32_t skill : {1002, 1006}) handler->OnEvent(eng::create("bullet"), scheduled(skill, 2));
  EXPECT_EQ(liveEffects(), "chain sparks ");
  EXPECT_EQ(
      cast<ACTEventChainVisualFX>(ACTRunTimeData::GetEventBySkillIDAndEventIdx(1006, 2))->Chain->EndPositionReal->z, 0);
  handler->StopEvents();
  crowd.run(0);
  EXPECT_EQ(liveEffects(), "");
}

TEST_F(ActorsOfCreatures, TheShieldOfABulletFollowsItsProperty) {
  struct Bullet : EntityBullet {
    Handle<eng::Node> model = eng::create("bullet");
    Found<eng::Node> GetTransform() const override { return model.get(); }
  };
  const auto bullet = make<Bullet>();
  const auto shield = make<ForceShieldManager>(bullet.get());
  // Each step must also remove the shield of the step before. The unknown id 999 and the id 0 both
  // leave the bullet without one, and 1 works again after 999. The field is set directly, so
  // TriggerEvent() has to announce it.
  for (const auto& [id, wanted] : {std::pair{1, "aura "}, {6, "sparks "}, {999, ""}, {1, "aura "}, {0, ""}}) {
    bullet->force_shield = uint16_t(id);
    EntityPropertyManager::Instance()->TriggerEvent(bullet.get(), "force_shield");
    crowd.run(0);
    EXPECT_EQ(liveEffects(), wanted);
  }
}

}  // namespace
