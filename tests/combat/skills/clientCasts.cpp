/*
 * Plays skills whose outcome is worked out on the client, and checks whom they strike, when, and
 * for how much. A cast starts actions at their times; an action finds its targets, takes their
 * life and may start buffs, movements or further actions. Several tests step into the middle of
 * that chain, by a replaced method or a buff, to recast, break or destroy the caster while it is
 * still running. The count of running actions shows whether they have ended.
 */
#include "combat/skills/client/SkillSubjectManager.h"
#include "combat/targeting/EarlyWarning.h"
#include "Skirmish.h"

struct ClientCasts : Skirmish {
  // A std::string rather than the bare constant, so that literals can be added with +.
  const std::string hits = kHitsAround;
  const std::string searches =
      "search_tgt_type = 1, search_region_type = 2, search_region_arg = '900', target_filter_orders = '1', ";
  size_t actions() const { return skills->skillSubjectManager->_skillActionManager->count(); }
};

TEST_F(ClientCasts, ASectorHurtsThoseAheadAtItsFireTimeAndKills) {
  // One stands behind the hero and so outside the sector; the other is inside it but of the hero's
  // own camp. Both must keep their 900.
  const auto behind = fight.fighter({5, 0, 3}), ally = fight.fighter({5.5f, 0, 7}, TestFight::kHeroes);
  run(0.3);
  // A hit costs 100 * 1 + 400 = 500, which leaves 400 after the first cast and kills with the
  // second. The check at 0.2 s lies before the 300 ms of delay.
  strike(
      1,
      hits +
          "attack_region_type = 1, attack_region_arg = '300,90', fire_delay_time = 300, dmg_add_lvl_factors = '400'");
  cast(1, 0.2);
  EXPECT_EQ(foe->cur_hp, 900);
  run(0.3);
  EXPECT_EQ(foe->cur_hp, 400);
  cast(1, 0.5);
  EXPECT_TRUE(foe->IsDeath());
  EXPECT_EQ(behind->cur_hp + ally->cur_hp + hero->cur_hp, 2700);
  run(1);
  EXPECT_EQ(actions(), 0u);
}

TEST_F(ClientCasts, TheFormulaFollowsAttributesAndSpecialFactors) {
  struct Case {
    int32_t ofHero, ofFoe;
    double value;
    const char* cells;
    int64_t lost;
  };
  // Each row starts from the plain 100. For example 0.5 on attribute 351 gives 100 * 1.5 = 150,
  // while 1e9 on 344 gives no more than double. The last row uses factors close to the largest
  // float and must still end in a whole number.
  const Case cases[] = {{344, 0, 1e9, "", 200},
                        {349, 0, 9, "", 300},
                        {351, 0, 0.5, "", 150},
                        {0, 346, 45, "", 50},
                        {0, 347, 1e15, "", 0},
                        {0, 352, 3, "", 0},  // no healing
                        {0, 0, 0, "dmg_special_type = 1, dmg_special_arg = '0,150,600,1,0.25,0.5'", 25},
                        {0, 0, 0, "dmg_special_type = 3, dmg_special_arg = '2,1,9,0.5'", 50},
                        {0, 0, 0, "dmg_rate_lvl_factors = '3e38', dmg_add_lvl_factors = '3e38'", 899}};
  // Keeps one point of life, hence 899 and not 900 in the last row.
  foe->lifeProtectValue = 1;
  int32_t id = 0;
  for (const Case& c : cases) {
    const auto one = c.ofHero ? hero : foe;
    const int32_t attribute = c.ofHero + c.ofFoe;
    if (attribute) one->SyncClientBaseAttri(attribute, c.value);
    foe->cur_hp = 900;
    // A new id for each case, so that no case plays the row of another.
    strike(++id, hits + c.cells);
    cast(id);
    EXPECT_EQ(900 - foe->cur_hp, c.lost) << id;
    // SyncClientBaseAttri adds to what is there, so the negative value takes the attribute back
    // for the next case.
    if (attribute) one->SyncClientBaseAttri(attribute, -c.value);
  }
}

TEST_F(ClientCasts, AShieldTakesItsShareAndOnlyTheRestHurts) {
  constexpr int32_t kShield = 151;
  strike(1, hits + "dmg_rate_lvl_factors = '1'");
  foe->SyncClientBaseAttri(kShield, 60);
  cast(1);
  // 100 less a shield of 60 leaves 40: from 900 to 860.
  EXPECT_EQ(foe->cur_hp, 860);
  // The hit hasn't used up the shield, so it is now 60 + 40 = 100 and swallows the next hit whole.
  foe->SyncClientBaseAttri(kShield, 40);
  cast(1);
  EXPECT_EQ(foe->cur_hp, 860);
  foe->cur_hp = 50;
  // 160 less 100 is 60, more than the 50 that are left.
  strike(2, hits + "dmg_rate_lvl_factors = '1.6'");
  cast(2);
  EXPECT_TRUE(foe->IsDeath());
}

TEST_F(ClientCasts, LifeIsStolenOnceAndNeverByTheDead) {
  // A second foe in reach: two are hit, yet half of 100 is stolen once, from 100 to 150.
  fight.fighter({6, 0, 5});
  run(0.3);
  strike(1, hits + "special_effects = '2:0.5', fire_delay_time = 100");
  hero->cur_hp = 100;
  cast(1, 0.3);
  EXPECT_EQ(hero->cur_hp, 150);

  int deaths = 0;
  const Replaced die(typeOf<SkillAction>(), "HandleTargetBeHitFlyOnDeath", [&](auto) { deaths++; });
  strike(2, "target_type = 4, dmg_rate_lvl_factors = '1', fire_delay_time = 100");
  strike(3, hits + "dmg_rate_lvl_factors = '99'");
  // The foe's blow has no delay and kills the hero before his own two actions fire at 100 ms. His
  // hit still lands, from 800 to 700, but gives him no life, and the death is handled a single
  // time.
  skills->PlaySkill(1, 0);
  skills->PlaySkill(2, 0);
  foe->skillManager->PlaySkill(3, 0);
  run(0.3);
  EXPECT_EQ(foe->cur_hp, 700);
  EXPECT_EQ(hero->cur_hp, 0);
  EXPECT_EQ(deaths, 1);
}

TEST_F(ClientCasts, EachActionOfAUniqueSearchTakesAnotherTarget) {
  const auto second = fight.fighter({9, 0, 5}), third = fight.fighter({5, 0, -1});
  run(0.3);
  // The foes stand more than 4 m apart and the region around the one found is small, so an action
  // strikes one of them. All three at 800 means none was taken twice.
  strike(1, hits + "origin_type = 1, attack_region_arg = '50'",
         searches + "search_tgt_repeat = 2, action_cycle = '1:4,100'");
  cast(1, 1);
  for (const auto& target : {foe, second, third}) EXPECT_EQ(target->cur_hp, 800);
}

TEST_F(ClientCasts, ARegionStaysWhereItWasFixedAndIsWarnedOf) {
  std::vector<float> warnings;
  const Replaced warn(typeOf<EarlyWarning>(), "DrawEarlyWarningInCircleRange",
                      [&](auto given) { warnings.push_back(given[5].template to<float>()); });
  strike(1,
         hits +
             "origin_type = 1, attack_region_arg = '50', region_judge_time = -300, fire_delay_time = 800, "
             "early_warning_type = 1",
         searches);
  // The region is fixed 300 ms before the hit at 800 ms, thus at 500 ms. A foe who moves after 100
  // ms is still followed and struck.
  cast(1, 0.1);
  foe->Teleport({8, 0, 8});
  run(1);
  EXPECT_EQ(foe->cur_hp, 800);
  ASSERT_EQ(warnings.size(), 1u);
  EXPECT_NEAR(warnings[0], 0.5, 0.05);
  // This time he leaves once the region is fixed, so the hit finds nobody and his life stays at
  // 800.
  cast(1, 0.5);
  foe->Teleport({5, 0, 7});
  run(1);
  EXPECT_EQ(foe->cur_hp, 800);
}

TEST_F(ClientCasts, TheCasterDashesAndTheTargetIsKnockedBack) {
  foe->Teleport({5, 0, 10});
  // The -200 stops him 2 m short of the foe at z = 10.
  strike(1, "self_mov_type = 2, self_mov_arg = '-200,0,1000,0,1000,0'", searches);
  cast(1, 1);
  EXPECT_NEAR(hero->position().z, 8, 0.35);
  buff(5);
  buff(6);
  // The foe is pushed away from the hero, from z = 10 to 12.
  strike(2, hits +
                "target_mov_pre_buff = '5:1,500,1', target_mov_type = 2, target_mov_arg = '300,0,200,0,1000,0', "
                "add_buff_target = '6:1,0'");
  cast(2, 1);
  EXPECT_NEAR(foe->position().z, 12, 0.35);
  EXPECT_TRUE(foe->bufferManager->ContainsBuffer(6));

  const Vec3 before = hero->position();
  // Two numbers are too few for a movement: he stays where he is and one error is logged.
  strike(3, "self_mov_type = 1, self_mov_arg = '300,0'");
  cast(3, 1.2);
  EXPECT_LT(hero->position().distance(before), 0.1);
  EXPECT_EQ(linesWith("Movement Error: in skillAction:3:"), 1);
}

TEST_F(ClientCasts, AHitTriggersFurtherActionsAndChangesCoolDowns) {
  fight.action(2, hits + "chg_spell_cd = '1:-1000'");
  strike(1, hits + "fire_action = '2:1'", "cd = '5000'");
  cast(1, 0.2);
  EXPECT_EQ(foe->cur_hp, 700);
  // 5000 less the 1000 taken off by action 2, less the 200 ms that have passed.
  EXPECT_NEAR(skills->GetCD(1), 3800, 40);
}

TEST_F(ClientCasts, ALongCastBreaksTheOthersButNotTheirStartedActions) {
  buff(5);
  // The cast starts this action at 0 and again at 300 ms. Skill 3 breaks it at about 200 ms: the
  // first still lands at 400 ms, the second doesn't start, so the foe loses 100 and not 200.
  fight.action(1, hits + "fire_delay_time = 400");
  fight.skill(1,
              "actions = '1,1', action_active_time = '0,300', action_cut_time = 900, add_buffs_on_cast = '5:-1,0', "
              "del_buffs_on_break = '5'");
  fight.skill(2, "");
  fight.skill(3, "action_cut_time = 100");
  cast(1);
  // Skill 2 has no cut time, so it leaves skill 1 and its buff alone.
  cast(2);
  EXPECT_TRUE(hero->bufferManager->ContainsBuffer(5));
  cast(3, 1);  // also breaks the one that has ended
  EXPECT_FALSE(hero->bufferManager->ContainsBuffer(5));
  EXPECT_EQ(foe->cur_hp, 800);
}

TEST_F(ClientCasts, ActionsFarFromThePlayerEnd) {
  hero->Teleport({40, 0, 40});
  strike(1, "effect_events = '1001,1,1500'");
  // The event at 1500 ms keeps the action running: it is there at 1.2 s and gone at 1.7 s.
  cast(1, 1.2);
  EXPECT_EQ(actions(), 1u);
  run(0.5);
  EXPECT_EQ(actions(), 0u);
}

TEST_F(ClientCasts, ACastsOwnBuffMayCastItAgainOrBreakIt) {
  buff(5, "start_effect = 'cast_spell(1)'");
  buff(6, "start_effect = 'break_spells()'");
  fight.skill(2, "add_buffs_on_cast = '7:0,0;6:0,0', actions = '1'");
  strike(1, hits);
  fight.action(3, "add_buff_self = '5:1,0'");
  fight.skill(3, "actions = '3'");
  // Action 3 gives buff 5, whose start casts skill 1, and that strikes once.
  cast(3, 0.2);
  EXPECT_EQ(foe->cur_hp, 800);
  // Buff 6 breaks the cast while it is still adding its buffs, so its action must not strike.
  cast(2, 0.2);
  EXPECT_EQ(foe->cur_hp, 800);

  // The first cast is replaced in the middle of its begin: only the second strikes, and they are two objects.
  bool isFirst = true;
  strike(4, hits, "add_buffs_on_cast = '8:-1,0'");
  const Replaced add(typeOf<BufferManager>(), "AddBuffer", Replaced::Answer{[&](auto) {
                       const auto running = skills->skillSubjectManager->GetCurSkillSubjects().back();
                       // The flag is turned before the inner cast. That cast comes through here as
                       // well and has to return at once, or the casts would nest without end.
                       if (!std::exchange(isFirst, false)) return true;
                       skills->PlaySkill(4, 0);
                       // The replaced cast is still on the call stack, so the pool must not hand
                       // out its object yet.
                       EXPECT_NE(CombatLogicObjectPool::CreateSkillSubject(4), running);
                       EXPECT_NE(skills->skillSubjectManager->GetCurSkillSubjects().back(), running);
                       return true;
                     }});
  cast(4, 0.2);
  EXPECT_EQ(foe->cur_hp, 700);
}

TEST_F(ClientCasts, ACasterMayLeaveTheWorldDuringItsOwnJudging) {
  const auto second = fight.fighter({6, 0, 5});
  run(0.3);
  // The action fires itself again, which must come to an end with its caster.
  strike(1, hits + "fire_action = '1:1'");
  // Copied now, because the callback destroys the entity that holds it.
  const uint32_t heroID = hero->id;
  const Replaced leave(typeOf<SkillAction>(), "OnCauseDamage", [&](auto) { TessikWorld::DestroyEntity(heroID); });
  cast(1, 0.5);
  // Two foes stand in reach, but he is gone after the first is hit: 1800 - 100.
  EXPECT_EQ(foe->cur_hp + second->cur_hp, 1700);
  EXPECT_EQ(actions(), 0u);
  // An action given back twice would come out of the pool as the same object both times.
  EXPECT_NE(CombatLogicObjectPool::CreateSkillAction(1), CombatLogicObjectPool::CreateSkillAction(1));
}

TEST_F(ClientCasts, ATransformedCasterStrikesWhereItLooksAndCanBePutElsewhere) {
  // After the change he has two actors, and both have to stand at the place.
  const auto stands = [&](Vec3 place) {
    return hero->actor()->position().flat().distance(place) < 0.3f &&
           hero->controlActor()->position().flat().distance(place) < 0.3f;
  };
  buff(5, "start_effect = 'change_actor(1002)'");
  hero->moveManager->Move({5, 0, 9}, 4, nullptr, false, false, 0);
  run(0.1);
  // The change comes in the middle of a walk of 4 m at 4 m/s, which has to go on with the new
  // actor.
  give(hero, 5);
  run(2);
  ASSERT_NE(hero->controlActor(), hero->actor());
  EXPECT_TRUE(stands({5, 0, 9})) << "he has walked on";
  hero->Teleport({5, 0, 5});
  run(0.2);
  EXPECT_TRUE(stands({5, 0, 5}));
  strike(1, hits + "attack_region_type = 1, attack_region_arg = '300,90', region_judge_time = 3, fire_delay_time = 200",
         searches + "face_lock_mode = 1");
  // Behind, beside and ahead. The sector is 90 degrees wide, so three hits (900 to 600) mean that
  // he turned to the foe before it was judged.
  for (const Vec3 place : {Vec3(5, 0, 3), Vec3(7, 0, 5), Vec3(5, 0, 7)}) {
    foe->Teleport(place);
    cast(1, 0.5);
  }
  EXPECT_EQ(foe->cur_hp, 600);
}
