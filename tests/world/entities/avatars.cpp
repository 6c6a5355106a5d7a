/*
 * Lets avatars and robots live through changes the server sends, such as outfits, rides and
 * targets, and through death. Since models load over time, most tests set a property, run the
 * clock and then look at the actor, its layer or the number of shown models. Many of them change
 * their mind before loading has finished, because a late model must neither appear beside the
 * wanted one nor go to the wrong owner. Where an effect is hard to see, a method is replaced or an
 * event listener counts the calls.
 */
#include "actor/equipment/ACTEquipController.h"
#include "combat/skills/SkillManager.h"
#include "engine/layers.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "events/PlayerEvents.h"
#include "features/functions/Function.h"
#include "Replaced.h"
#include "tables/rules.h"
#include "world/entities/CreatureDataManager.h"
#include "world/entities/Crowd.h"
#include "world/entities/EntityRobot.h"
#include "world/entities/models.h"
#include "world/entities/RideManager.h"

namespace {
using Avatars = Crowd;

TEST_F(Avatars, KeepTheirModelUntilTheLastOutfitHasLoaded) {
  const auto avatar = crowd.avatar();
  run(0.5);
  avatar->AddScaleMlp(2);
  // Three wishes in a row while none has loaded. The old model 101 stays until the last one is
  // ready, and the scale must pass to the new model.
  for (const uint32_t outfit : {102, 101, 102}) set(avatar, "cloth_dress_id", outfit);
  EXPECT_EQ(modelIdOf(*avatar->actor()), 101);
  run(1.5);
  EXPECT_EQ(modelIdOf(*avatar->actor()), 102);
  EXPECT_TRUE(avatar->actor()->isVisible());
  EXPECT_EQ(avatar->actor()->node().localScale().x, 2);
  EXPECT_EQ(shownModels(), 1u);

  // It leaves in the middle of a change: two others get a model each.
  set(avatar, "cloth_dress_id", 101u);
  TessikWorld::DestroyEntity(avatar->id);
  const auto one = crowd.avatar(), other = crowd.avatar();
  // Both ask for the outfit of the avatar that has just left. If a model returned twice to the
  // pool, they would end up with the same one.
  for (const auto& next : {one, other}) set(next, "cloth_dress_id", 102u);
  run(1.5);
  EXPECT_TRUE(one->actor() && other->actor() && one->actor() != other->actor());
  EXPECT_EQ(shownModels(), 2u);
}

TEST_F(Avatars, AreSeenOnlyWhileNothingHidesThem) {
  const auto avatar = crowd.avatar();
  run(0.5);
  const auto isSeen = [&] { return avatar->actor()->isVisible(); };
  avatar->UpdateGrassVisible(false);
  EXPECT_FALSE(isSeen());
  // The grass still hides him; this setting overrules it without changing it.
  avatar->is_ignore_grass_rule(true);
  EXPECT_TRUE(isSeen());
  avatar->OnDeath();
  // The body stays for some time after death: still there at 2.5 s, gone at 3.5 s.
  run(2.5);
  EXPECT_TRUE(isSeen());
  run(1);
  EXPECT_FALSE(isSeen());
  avatar->OnRelive();
  EXPECT_TRUE(isSeen());
}

TEST_F(Avatars, RideWhatTheServerSays) {
  const auto avatar = crowd.avatar();
  run(0.5);
  set(avatar, "ride_id", 201u);
  run(0.5);
  ASSERT_TRUE(avatar->rideManager->ride());
  // While he rides, steering goes to the ride and no longer to his own actor.
  EXPECT_EQ(avatar->controlActor(), avatar->rideManager->ride());
  set(avatar, "ride_id", 0u);
  EXPECT_EQ(shownModels(), 1u);

  for (const bool isTransformed : {false, true}) {  // called off while it loads, and while it waits
    // A transformed avatar has to wait before he can mount, so the second pass cancels a ride that
    // has not begun to load.
    avatar->superChange = isTransformed;
    set(avatar, "ride_id", 201u);
    set(avatar, "ride_id", 0u);
    avatar->superChange = 0;
    // Long enough for a cancelled ride to turn up if it were still on its way.
    run(4);
    EXPECT_EQ(shownModels(), 1u);
  }

  avatar->superChange = 1;
  set(avatar, "active_ride_id", 201u);
  set(avatar, "ride_id", 201u);
  avatar->superChange = 0;
  run(4);
  // Rider and ride count as one model each.
  EXPECT_EQ(shownModels(), 2u);
  set(avatar, "ride_id", 0u);
  run(4);
  EXPECT_EQ(shownModels(), 1u) << "he has got off, whatever he rides at other times";
  set(avatar, "ride_id", 201u);
  run(4);
  TessikWorld::DestroyEntity(avatar->id);
  // The ride must go with its rider, or it would be left standing in the scene.
  EXPECT_EQ(shownModels(), 0u);
}

TEST_F(Avatars, CanBeTappedAfterARideOnWhichTheyWereHidden) {
  const auto avatar = crowd.avatar();
  run(0.5);
  const std::string onFoot = avatar->GetActorLayer();
  EXPECT_EQ(onFoot, "NotPhysicMove");
  set(avatar, "ride_id", 201u);
  run(0.5);
  ASSERT_TRUE(avatar->rideManager->ride());
  // Hiding and showing him changes layers while he is mounted. Getting off must bring back the
  // layer he had on foot, not one remembered from the ride.
  avatar->actorVisible(false);
  avatar->actorVisible(true);
  set(avatar, "ride_id", 0u);
  EXPECT_EQ(avatar->GetActorLayer(), onFoot);
}

TEST_F(Avatars, AreHiddenWithTheirMagicWeapon) {
  const auto avatar = crowd.avatar();
  run(0.5);
  const auto weapon = avatar->actor()->equipController->equipMacigWeapon;
  weapon->PutOn(411, 0, 0, true);
  run(0.5);
  ASSERT_TRUE(weapon->model());
  const auto isHidden = [&] { return weapon->model()->layer == eng::layerOf("TransparentFX"); };
  avatar->actorVisible(false);
  EXPECT_TRUE(isHidden());
  // This also touches how the avatar is treated by physics, but it must not bring the hidden
  // weapon back into view.
  avatar->collidable(false);  // he has fallen
  EXPECT_TRUE(isHidden());
  avatar->actorVisible(true);
  EXPECT_FALSE(isHidden());
}

TEST_F(Avatars, ShowTheHitPointsOfATargetThatComesBack) {
  const auto avatar = crowd.avatar();
  const auto wolf = crowd.monster({0, 0, 5});
  const auto showsHitPoints = [&] {
    return GameData::holds(CreatureDataManager::GetInstance()->GetEntityIDList()->items, wolf->id);
  };
  run(0.5);
  avatar->lock_target_id(wolf->id);
  EXPECT_TRUE(showsHitPoints());
  // The avatar's lock_target_id stays the same, so setting it again is not what restores the
  // effect; CheckLockTargetEffect has to notice that it is missing.
  wolf->DeleteLockEffect();  // it has left, and comes again before the avatar looks
  EXPECT_FALSE(showsHitPoints());
  avatar->CheckLockTargetEffect();
  EXPECT_NE(wolf->lock_effect, 0u);
  EXPECT_TRUE(showsHitPoints());
}

TEST_F(Avatars, HoldTheirTargetWhileItIsNear) {
  const auto avatar = crowd.avatar();
  const auto near = crowd.monster({0, 0, 14}), other = crowd.monster(), far = crowd.monster({0, 0, 16});
  run(0.5);
  // The far one at 16 is out of reach and refused, near at 14 is taken, and other cannot push it
  // out. If far had been accepted, near would not be the target at the end.
  for (const auto& wanted : {far, near, other}) avatar->lock_target_id(wanted->id);
  EXPECT_EQ(avatar->lock_target_id(), near->id);
  EXPECT_NE(near->lock_effect, 0u);
  near->SetPosition({0, 0, 16});
  // Distance is checked at intervals, so the target is still held 0.3 s after it moved away and
  // released by 0.7 s.
  run(0.3);
  EXPECT_EQ(avatar->lock_target_id(), near->id);
  run(0.4);
  // Both numbers are unsigned, so a sum of 0 means that the target and its effect are gone.
  EXPECT_EQ(avatar->lock_target_id() + near->lock_effect, 0u);

  run(0.2);
  avatar->lock_target_id(other->id);
  uint32_t closed = 0;
  EventDispatcher::AddEventListener(MainUIEvents::CHECK_CLOSE_HP_PANEL, [&](uint32_t id) { closed = id; });
  // Kept before the entity is destroyed, to compare with the id that the event carries.
  const uint32_t gone = other->id;
  TessikWorld::DestroyEntity(gone);
  run(0.7);
  EXPECT_EQ(closed, gone);
}

TEST_F(Avatars, TellOfAPropertyOnlyFromItsSecondValueOn) {
  const auto avatar = crowd.avatar();
  std::string told;
  const Replaced check(typeOf<GameData::Function>(), "CheckNotice",
                       [&](auto arguments) { told += toText(arguments[0]) + " "; });
  EventDispatcher::AddEventListener(PlayerEvents::GAME_STATE_CHANGE, [&] { told += "state "; });
  for (const int value : {2, 3}) {
    // The first value of each property is its starting state and stays silent. The second
    // triggers, in this order, the notices 70, 172 and 31 and then the event for the game state.
    for (const char* property : {"money_diamond", "artifact_red", "rune_essence", "game_state"})
      set(avatar, property, value);
    EXPECT_EQ(told, value == 2 ? "" : "70 172 31 state ");
  }
}

TEST_F(Avatars, ARobotRegainsEnergyAndIsRevivedOnce) {
  const auto robot = crowd.avatar<EntityRobot>({}, "Robot");
  int revivals = 0;
  // The real revival is replaced by a counter, so the energy checked below comes from recovery
  // alone.
  const Replaced relive(typeOf<EntityReliveManager>(), "Relive", [&](auto) { revivals++; });
  robot->max_ep = 100000;
  // A rate of 0.1 gives a tenth of max_ep, 10000, per second: about 45000 after 4.5 s. After 11.5
  // s it would be 115000, so the last check also shows the cap at 100000.
  robot->SetAttrArrayValue(robot->GetAttributeDict(), 132, 0.1);
  robot->OnDeath();
  run(4.5);
  EXPECT_EQ(revivals, 0);
  EXPECT_NEAR(robot->cur_ep, 45000, 2000);
  run(7);
  EXPECT_EQ(revivals, 1);
  EXPECT_EQ(robot->cur_ep, 100000);
}

TEST_F(Avatars, EachRobotHasTheSkillsOfItsOwnVocation) {
  std::vector<Ref<EntityRobot>> robots;
  for (const int32_t vocation : {1, 2}) {
    crowd.tables.row("spell", vocation, "");
    crowd.tables.row("hero", vocation, fmt("body_radius = 40, spell = {{ {0} }}", vocation));
    // The vocation is set in the callback, as the robot needs it to find its skills when it
    // enters.
    robots.push_back(crowd.enter<EntityRobot>("Robot", crowd.serverId(), {},
                                              [&](EntityRobot& robot) { robot.vocation = vocation; }));
  }
  // Checked only when both robots exist, so a skill list shared between them would show up as a
  // wrong entry for the first.
  for (const int32_t vocation : {1, 2})
    EXPECT_EQ(robots[vocation - 1]->skillManager->GetLearnedSkillList()->items, std::vector{vocation});
}
}  // namespace
