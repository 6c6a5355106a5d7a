/*
 * Pins down the rules around a cast: how table values are adjusted, which cooldowns, limits and
 * buffs decide on a skill, and how damage, events and drops are derived. Most tests write a few
 * rows, ask one manager or helper and compare with numbers worked out by hand. Adjusting skills
 * change a copy of a row's values before it is used, so the order in which they were added shows
 * in the result. Client and server casts read their values through separate adjusters.
 */
#include "actor/events/ACTHandler.h"
#include "combat/buffs/BufferData.h"
#include "combat/CombatDataTools.h"
#include "combat/skills/adjusters.h"
#include "combat/skills/AdjustTools.h"
#include "combat/skills/client/SkillDropItem.h"
#include "combat/skills/client/SkillSubject.h"
#include "combat/skills/client/SkillSubjectManager.h"
#include "combat/skills/CombatSystemTools.h"
#include "combat/skills/RoleSkill.h"
#include "combat/skills/server/SkillSubjectServer.h"
#include "frame/UpdateRegister.h"
#include "Skirmish.h"

using SkillRules = Skirmish;
using SkillInts = std::vector<int32_t>;

TEST_F(SkillRules, NumbersAndListsAreAdjustedByType) {
  // Source, operand, type, result. Type 2 adds and wraps round at the end of the range, type 3
  // multiplies, type 4 leaves a single number as it is.
  const int32_t numbers[][4] = {{360, 2, 3, 720},
                                {360, 0, 1, 360},
                                {360, -99, 0, 0},
                                {5, 1, 9, 0},
                                {5, -1, 9, 5},
                                {5, 7, 4, 5},
                                {INT32_MAX, 1, 2, INT32_MIN}};
  for (const auto& [src, by, type, result] : numbers) EXPECT_EQ(AdjustTools::Adjust(src, by, type), result) << type;
  const auto cd = make<List<int32_t>>(SkillInts{5000, 1000});
  // Here the type comes first. Types 2 and 3 work place by place and ignore surplus operands: 5000
  // * 2, 1000 * 3, and the 4 is dropped. Types 4 and 5 apply the first operand to every entry, 6
  // appends, and an empty list changes nothing.
  const std::tuple<int32_t, SkillInts, SkillInts> lists[] = {{1, {7}, {7}},
                                                             {2, {-1000}, {4000, 1000}},
                                                             {3, {2, 3, 4}, {10000, 3000}},
                                                             {4, {500}, {5500, 1500}},
                                                             {5, {2, 9}, {10000, 2000}},
                                                             {6, {300}, {5000, 1000, 300}},
                                                             {8, {1}, {5000, 1000}},
                                                             {1, {}, {5000, 1000}}};
  for (const auto& [type, by, result] : lists)
    EXPECT_EQ(AdjustTools::Adjust(cd, make<List<int32_t>>(by), type)->items, result) << type;
}

TEST_F(SkillRules, MapsAreAdjustedByType) {
  const auto map = [](const SkillInts& pairs) {
    const auto cell = make<IntIntDictionary>();
    // Even places are keys, odd ones values. They are two parallel lists, so a key can stand in
    // them twice.
    for (size_t i = 0; i < pairs.size(); i++) (i % 2 ? cell->values : cell->keys).push_back(pairs[i]);
    return cell;
  };
  // The map is 1:10, 2:20. Type 2 adds to keys that exist (20 + 5) and ignores key 3, 6 appends
  // even a key already there, 7 removes, 8 overwrites existing keys. Type 5, which multiplies
  // lists, leaves a map alone.
  const std::tuple<int32_t, SkillInts, SkillInts> cases[] = {
      {2, {2, 5, 3, 7}, {1, 10, 2, 25}}, {4, {1, 1}, {1, 11, 2, 21}}, {5, {2, 3}, {1, 10, 2, 20}},
      {6, {2, 5}, {1, 10, 2, 20, 2, 5}}, {7, {2, 0}, {1, 10}},        {8, {2, 4, 3, 4}, {1, 10, 2, 4}},
      {9, {2, 4}, {1, 10, 2, 20}}};
  for (const auto& [type, by, result] : cases) {
    const auto adjusted = AdjustTools::Adjust(map({1, 10, 2, 20}), map(by), type);
    EXPECT_EQ(adjusted->keys, map(result)->keys) << type;
    EXPECT_EQ(adjusted->values, map(result)->values) << type;
  }
}

TEST_F(SkillRules, AdjustingRecordsWorkInTheirOrderAndOnlyOnce) {
  fight.skill(1, "cd = '1000,0'");
  fight.skill(2, "adjust_type = 2, adjust_spell = '1', adjust_sp_group = '1', cd = '500'");
  fight.skill(3, "adjust_type = 3, adjust_sp_group = '1', cd = '2'");
  fight.skill(4, "adjust_type = 1, adjust_spell = '9', cd = '1'");
  // Skill 2 comes twice, 4 is meant for another skill and 777 has no row; none of this may change
  // the result.
  for (int32_t id : {2, 3, 2, 4, 777}) skills->AddAdjustSkillID(id);
  skills->AddPosCDRate(0, 50);
  ASSERT_TRUE(skills->PlaySkill(1, 0));
  // (1000 + 500) * 2 = 3000, and half of that by the rate. The other order would give (1000 * 2 +
  // 500) / 2 = 1250. Record 2 names its skill by spell and by group and still counts once.
  EXPECT_NEAR(skills->GetCD(1), 1500, 1);
}

TEST_F(SkillRules, AReplacedGetterChangesCastsOfItsSideOnly) {
  fight.skill(1, "action_cut_time = 2000");
  // Makes new subjects on each call, client first and server second, and rounds their seconds.
  const auto durations = [] {
    return std::pair(lround(CombatLogicObjectPool::CreateSkillSubject(1)->duration),
                     lround(CombatLogicObjectPool::CreateSkillSubjectServer(1)->duration));
  };
  const Replaced::Answer longer{[](auto) { return 7000; }};
  {
    // Holds until the end of this block, so the server's replacement below is tried alone.
    const Replaced client(typeOf<SkillSubjectAdjuster>(), "GetActionCutTime", longer);
    EXPECT_EQ(durations(), std::pair(7l, 2l));
  }
  const Replaced server(typeOf<SkillSubjectAdjusterServer>(), "GetActionCutTime", longer);
  EXPECT_EQ(durations(), std::pair(2l, 7l));
}

TEST_F(SkillRules, CoolDownsRefuseAndRollBack) {
  // The first number is the skill's own cooldown, the second the one shared by the others.
  // Refusals tell them apart: 112 for its own, 111 for the common one.
  fight.skill(1, "cd = '2000,500'");
  fight.skill(2, "cd = '0,0'");
  fight.skill(3, "cd = '0,900,1'");
  cast(1);
  EXPECT_EQ(skills->CanDo(1), 112);
  EXPECT_EQ(skills->CanDo(2), 111);
  const float commonEnd = skills->GetCommonCD();
  // A negative end time says that the common cooldown is what holds the skill back.
  EXPECT_EQ(skills->GetCDEndTime(2), -commonEnd);
  // Skill 3 may be cast although the common cooldown is running, and sets a longer one of 900 ms.
  // Rolling back has to restore the earlier end, or skill 2 would still be refused 0.4 s later.
  cast(3);
  skills->RollBackCommonCD();
  EXPECT_EQ(skills->GetCommonCD(), commonEnd);
  run(0.4);
  EXPECT_EQ(skills->CanDo(2), 0);
  // About 1400 ms are left, so a plain 32-bit sum would overflow; the result stays at the top of
  // the range. Taking off INT32_MIN's worth then stops at 0.
  skills->AddCD(1, INT32_MAX);
  EXPECT_GT(skills->GetCD(1), INT32_MAX - 10);
  skills->AddCD(1, INT32_MIN);
  EXPECT_EQ(skills->GetCD(1), 0);
}

TEST_F(SkillRules, AnAvatarNeedsEnergyOrLevelAndPaysInFull) {
  fight.skill(1, "use_limit = '1:5,2:40000', use_costs = '1:100'");
  const auto avatar = fight.avatar();
  // One point short of the limit of 40000. The hero, who is a monster, isn't held to it.
  avatar->cur_ep = 39999;
  avatar->max_ep = 50000;
  EXPECT_EQ(skills->CanDo(1), 0);
  EXPECT_EQ(avatar->skillManager->CanDo(1), 27);
  avatar->cur_ep = 40000;
  EXPECT_TRUE(avatar->skillManager->PlaySkill(1, 0));
  // The limit is only a threshold; the price is the 100 of use_costs.
  EXPECT_EQ(avatar->cur_ep, 39900);
  avatar->skillManager->SetIgnoreEnergy(true);
  // With energy ignored, the refusal has another reason and so another number.
  EXPECT_EQ(avatar->skillManager->CanDo(1), 15);
}

TEST_F(SkillRules, BuffsSwapThePositionAndTheCastUsesThemUp) {
  fight.skill(1, "pos = 2");
  // Show types 20 and -30 go with buffs 20 and 30: while the buff is there, the skill takes over
  // position 2 from skill 1.
  fight.skill(2, "pos = 2, show_type = 20, show_priority = 1");
  fight.skill(3, "pos = 2, show_type = -30, show_priority = 1");
  buff(20);
  buff(30);
  skills->SetLearnedSkillList(SkillInts{1, 2, 3});
  give(hero, 20);
  give(hero, 30);
  EXPECT_EQ(skills->PlaySkillByPos(2, 0), 2);
  // Casting skill 2 has ended its turn and skill 3 takes the position. After its own cast skill 3
  // is still there.
  EXPECT_EQ(skills->GetCurPosSkillIDMap()->entries[2], 3);
  EXPECT_EQ(skills->PlaySkillByPos(2, 0), 3);
  EXPECT_EQ(skills->GetSkillIDByPos(2), 3);
  EXPECT_EQ(skills->GetUseSkillNum(), 2);
  // Nothing learned stands at position 4, and 0 says so.
  EXPECT_EQ(skills->PlaySkillByPos(4, 0), 0);
}

TEST_F(SkillRules, UnknownIdsAreLoggedOnceAndStartNothing) {
  fight.skill(1, "actions = '888,888'");
  EXPECT_FALSE(skills->PlaySkill(777, 0));
  // The other overload has to refuse as well, without a second log line.
  EXPECT_FALSE(skills->PlaySkill(777, 0, 0));
  cast(1);
  // The cast itself goes on though its two actions have no row.
  EXPECT_EQ(skills->skillSubjectManager->GetCurSkillSubjects().size(), 1u);
  EXPECT_EQ(skills->skillSubjectManager->_skillActionManager->count(), 0u);
  EXPECT_EQ(linesWith("SkillData Key Error:777"), 1);
  EXPECT_EQ(linesWith("SkillActionData Key Error:888"), 1);
}

TEST_F(SkillRules, TheShownNumberIsWhatTheShieldLeaves) {
  struct Case {
    uint32_t mode;
    int64_t damage;
    double shield;
    int32_t type;
    int64_t shown;
  };
  // Fractions are rounded half to even: 3 - 0.5 = 2.5 shows 2, and 4 - 0.5 = 3.5 shows 4.
  // INT64_MAX has to come through exactly, which a detour through a double would not allow. A
  // shield of 130 against 100 shows 0 and has a type of its own.
  for (const Case c : {Case{0, 9, 0, 6, 9},
                       {13, 100, 0, 4, 100},
                       {7, 1, 0, 5, 1},
                       {9, 1, 0, 3, 1},
                       {1, 0, 0, 0, 0},
                       {1, 100, 130, 11, 0},
                       {5, 3, 0.5, 2, 2},
                       {1, 4, 0.5, 1, 4},
                       {1, INT64_MAX, 0, 1, INT64_MAX}}) {
    foe->SyncClientBaseAttri(151, c.shield);
    // No case expects -1, so an output left unwritten is noticed.
    int64_t shown = -1;
    EXPECT_EQ(CombatSystemTools::DamageMode2AttackType(c.mode, hero, foe.get(), c.damage, shown), c.type) << c.mode;
    EXPECT_EQ(shown, c.shown) << c.mode;
    foe->SyncClientBaseAttri(151, -c.shield);
  }
}

TEST_F(SkillRules, EventsAreCopiedForEachCastAndFilteredByCamp) {
  fight.skill(1, "events = '1002,2,-1;1001,1,0,0,0,3', sound_events = '1001,2,500'");
  const auto record = CombatLogicObjectPool::GetSkillData(1)->skillEvents;
  const auto own = make<List<Ref<SkillEventData>>>();
  CombatDataTools::ResetSkillEventList(own, record, hero);
  // The record holds three events, the sound last. One of them isn't for the hero's camp, so his
  // list has two.
  ASSERT_EQ(own->size(), 2u);
  // A delay of -1 in the row is read as 0.1 s.
  EXPECT_FLOAT_EQ((*record)[0]->delay, 0.1f);
  EXPECT_FLOAT_EQ((*own)[1]->startTimeStamp, eng::realTime() + 0.5f);
  // Start times are written to the copies. The record is shared by later casts and must stay
  // unstamped.
  EXPECT_EQ((*record)[2]->startTimeStamp, 0);

  // The last semicolon adds no third effect, and one without brackets gets an empty list rather
  // than null.
  const auto effects = CombatDataTools::ParseBufferEffect("a(1,2);b;");
  ASSERT_EQ(effects->size(), 2u);
  EXPECT_EQ((*effects)[0]->effectValue->items, (std::vector<std::string>{"1", "2"}));
  EXPECT_EQ((*effects)[1]->effectValue->size(), 0u);
}

TEST_F(SkillRules, DropsFallInTwelveDirections) {
  // Every place counts as free, so the ground can't shift the pattern.
  const Replaced free(typeOf<SkillDropItem>(), "IsCanMove", Replaced::Answer{[](auto) { return true; }});
  const auto drop = make<SkillDropItem>(1, make<List<float>>(std::vector<float>{1, 13, 13, 200, 200, 0, 0, 0}));
  drop->SetOriginalPosition({10, 0, 20});
  const auto points = drop->GetRandomPositionList(false)->items;
  ASSERT_EQ(points.size(), 13u);
  // After twelve directions the thirteenth drop starts over at the first.
  EXPECT_EQ(points[12], points[0]);
  for (size_t i = 0; i < 12; i++) {
    EXPECT_NEAR(points[i].distance({10, 20}), 2, 1e-4);
    // Neighbours are 30 degrees apart on a radius of 2 m: 2 * 2 * sin(15°) = 1.04 m.
    for (size_t j = 0; j < i; j++) EXPECT_GT(points[i].distance(points[j]), 1);
  }
}

TEST_F(SkillRules, AShowOnAModelPlaysItsEventsAndLeavesNoUpdate) {
  // Hands the show the events of row 1, in place of its usual way to get them.
  struct Events : RoleSkillData {
    void GetSkillData() override { skillEvents = CombatLogicObjectPool::GetSkillData(1)->skillEvents; }
  };
  fight.skill(1, "events = '1001,1,0;1001,2,300;1001,2,9000'");
  int played = 0;
  const Replaced play(typeOf<ACTHandler>(), "OnEvent", [&](auto) { played++; });
  auto show = make<RoleSkill>(hero->actor(), 1);
  show->skillData = make<Events>();
  show->CastSpell();
  run(0.1);
  EXPECT_EQ(played, 1);
  run(0.3);
  EXPECT_EQ(played, 2);
  // Dropped while the event at 9000 ms is still to come, so the update has to be taken off without
  // waiting for it.
  show = nullptr;
  run(0.1);
  EXPECT_TRUE(UpdateRegister::GetInstance()->updates()["RoleSkill.Update"]->onUpdate.empty());
}
