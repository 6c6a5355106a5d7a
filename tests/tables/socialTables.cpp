/*
 * Checks the helpers for season effects, achievements, titles, parties, intimacy, guild spells,
 * rewards and patrols. The tests write table rows, set the hero, the clock or the season, and ask
 * the static helpers; functions that live in scripts are replaced through run. Some helpers keep
 * state between calls, such as the effect windows already passed, the level effect recorded and
 * the current patrol point, so the order of the checks matters there.
 */
#include "core/time/TessikTimeUtil.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/PlayerWorld.h"
#include "tables/season/seasonHelpers.h"
#include "tables/social/achievementHelpers.h"
#include "tables/social/coupleHelpers.h"
#include "tables/social/guildHelpers.h"
#include "tables/social/titleHelpers.h"
#include "tables/territory/territoryHelpers.h"

using namespace GameData;

namespace {
struct SocialTables : PlayerWorld {};
}  // namespace

TEST_F(SocialTables, PlayTheSeasonsEffectsInTheirWindows) {
  using Effects = cross_territory_season_icon_effect_helper;
  const auto at = [](int32_t day, int32_t hour) {
    return TessikTimeUtil::UtcTime2ServerTimeStamp(TessikTimeUtil::GetUtcTime(2020, 5, day, hour, 0, 0));
  };
  const char* table = "cross_territory_season_icon_effect";
  tables.row(table, 1, "condition_type = 1, condition = {10, 30}, effect_path = 'odd'");
  tables.row(table, 2, "condition_type = 1, condition = {10, 20}, effect_path = 'even'");
  // The window around 20:00 runs from 5 before to 9 after, both ends included. The times must be
  // asked in rising order: once 20:00 + 10 has been asked the window is gone, and going back to
  // 20:00 finds nothing. 8:00 on the 3rd was over before the clock's 12:00 and is not planned.
  tables.row(table, 3,
             "condition_type = 3, condition = {2000, 800}, effect_path = 'daily', pre_add_time = 5, effect_time = 9");
  setClock(at(3, 12));
  for (auto [time, path] : {std::pair(at(3, 8), ""),
                            {at(3, 20) - 6, ""},
                            {at(3, 20) - 5, "daily"},
                            {at(3, 20) + 9, "daily"},
                            {at(3, 20) + 10, ""},
                            {at(3, 20), ""},
                            {at(4, 8), "daily"},
                            {at(5, 8), ""}})
    EXPECT_EQ(Effects::GetParticlePath(time), path) << time - at(3, 0);

  // On the season's first day the daily ones wait for tomorrow.
  tables.row(table, 4, "condition_type = 2, condition = {11130, 11000}, effect_path = 'opening', effect_time = 3600");
  run(R"(replace("Global.GetSeasonOpenDateTime", function() return client.TessikTimeUtil.GetUtcTime(2020, 5, 3, 9, 0, 0) end))");
  // The windows were planned before row 4 existed, so they have to be built again. The opening
  // effect starts at 11:30 on day 1 and lasts 3600, which covers 12:00; the one of 10:00 is
  // already over.
  Effects::InitTimeRange(true);
  for (auto [time, path] : {std::pair(at(3, 11), ""), {at(3, 12), "opening"}, {at(3, 20), ""}, {at(4, 20), "daily"}})
    EXPECT_EQ(Effects::GetParticlePath(time), path) << time - at(3, 0);

  LocalCacheHelper::Init(1);
  // Level 15 has reached threshold 10, which both rows hold, and the first row wins. Recording 10
  // silences it, but level 25 has also reached 20, which is still new.
  EXPECT_EQ(Effects::GetLvUpParticlePath(15), "odd");
  Effects::RecordLvParticle(10);
  EXPECT_EQ(Effects::GetLvUpParticlePath(15), "");
  EXPECT_EQ(Effects::GetLvUpParticlePath(25), "even");
}

TEST_F(SocialTables, SortAndDescribeAchievements) {
  using A = achievement_helper;
  tables.row("achievement_firstclass_sort", 1, "order = 2, secondclass = {11, 12, 13}");
  tables.row("achievement_firstclass_sort", 2, "order = 1, secondclass = {13}");
  for (auto [id, order] : {std::pair(11, 5), {12, 5}, {13, 1}})
    tables.row("achievement_secondclass_sort", id, fmt("order = {0}", order));
  tables.text(1, "do {0}");
  tables.row("event_cnds", 9, "conds = '50=77'");
  tables.row("achievement_data", 1, "belong = 13, des = 1, event = '9:5'");
  tables.row("achievement_data", 2, "belong = {}, event = '9'");
  tables.row("achievement_data", 3, "belong = 13, des = 1, event = '9:1'");
  // First classes go by their order cell, and equal orders keep 11 before 12. Class 13 belongs to
  // both first classes, so event 1 is assigned to 2, the earlier one in that order.
  EXPECT_EQ(A::GetFirstClassIdList()->items, (Ints{2, 1}));
  EXPECT_EQ(A::GetSecondClassList(1)->items, (Ints{13, 11, 12}));
  EXPECT_EQ(A::GetEventListByClassId(13)->items, (Ints{1, 3}));
  EXPECT_EQ(A::GetFirstClassIdByEvnetId(1), 2);
  // The number after the colon fills the text, but a 1 gives way to the value in event_cnds: '9:5'
  // reads 5 and '9:1' reads 77. Event '9' has no such number and throws.
  EXPECT_EQ(A::GetEventDescStr(1) + ", " + A::GetEventDescStr(3), "do 5, do 77");
  EXPECT_THROW(A::GetEventDescStr(2), FormatError);
}

TEST_F(SocialTables, ListTitlesEvenWhenOneHasNoForce) {
  // Title 1 has attr 0, and an integer divided by zero with // is an error in Lua. The title must
  // stay in the list all the same, with a force of 0 and a logged message. Titles 4 and 5 have
  // get_show, so their state decides, and just 4 is shown.
  run(R"(replace("GameData.title_helper.CalculateFightByAttrFunction", function(effect) return 100 // effect end)
         replace("Modules.Data.TitleData.GetTitleState", function(_, id) return id == 4 and 1 or 2 end))");
  int32_t id = 0;
  for (const char* cells : {"attr = 0", "attr = 2", "attr = 4", "attr = 1, get_show = 1", "attr = 1, get_show = 1"})
    tables.row("title", ++id, fmt("group = 7, {0}", cells));
  tables.row("alliance_territory", 1, "post_title = {2}, title_reward = {3}");
  EXPECT_EQ(idsOf(title_helper::GetTitleListByGroupId(7)), (Ints{1, 2, 4}));
  hero->alliance_rank_state = 1;
  EXPECT_EQ(idsOf(title_helper::GetTitleListByGroupId(7)), (Ints{1, 3, 4}));
  EXPECT_FALSE(title_helper::GetTitleListByGroupId(8));
  EXPECT_EQ(title_helper::GetTitleFightForce(3), 25);
  EXPECT_EQ(title_helper::GetTitleFightForce(1), 0);
  EXPECT_TRUE(said("_fightForceDict not contain key: 1"));

  tables.row("realm", 10, "small_level = 4");
  EXPECT_EQ((Ints{realm_helper::GetShowLevel(0), realm_helper::GetShowLevel(11)}), (Ints{4, 1}));
}

TEST_F(SocialTables, OpenAFunctionWhileItsPartyIsOn) {
  tables.row("instance", 5, "time_win = 60000");
  tables.row("party", 1, "instance_id = 5, ahead_time = 300");
  function(1, "limit_conds = { { 3 }, { 1 } }");
  // The party starts at 10000 and its 60000 milliseconds end it at 10060, which no longer counts.
  // With 300 ahead the function opens from 9700, while IsOpeningNoAheadTime waits for 10000.
  party_helper::AddPartyBeginStamp(1, 10000);
  for (auto [now, soon, on] : {std::tuple(9699, false, false),
                               {9700, true, false},
                               {10000, true, true},
                               {10059, true, true},
                               {10060, false, false}}) {
    setClock(now);
    EXPECT_EQ(isOpen(1, true), soon) << now;
    EXPECT_EQ(party_helper::IsOpeningNoAheadTime(1, 10000), on) << now;
  }
  EXPECT_FALSE(party_helper::IsOpening(2, 10060));
}

TEST_F(SocialTables, NameTheDegreesOfIntimacy) {
  int32_t id = 0;
  for (const char* values : {"0, 99", "", "100, 199", "100, 999", "200, 299"}) {
    id++;
    tables.row("intimate", id, fmt("closevalue = {{ {0} }}, name = {1}", values, id));
  }
  // The names fit the first row whose lower bound is not below the value: 100 stops at row 3, 150
  // goes on to the 200 of row 5, and 1000, beyond them all, keeps the last row.
  for (auto [value, name] : {std::pair(-5, 1), {0, 1}, {100, 3}, {150, 5}, {1000, 5}})
    EXPECT_EQ(Intimate_helper::GetDegree(value), name) << value;
  EXPECT_EQ(Intimate_helper::MaxIntimate(), 299);
}

TEST_F(SocialTables, ChargeGuildSpellsInContributionOrInASeasonInGold) {
  tables.row("alliance_spell", 1, "class_group = 1, learn_conds = '1:20'");
  tables.row("alliance_spell", 2, "class_group = 1");
  // Learning row 1 takes the level from its own learn_conds but the price from this row, the next
  // spell_level of the same group: 50 contribution at level 20. In the season the same split
  // holds, with the condition in legion_skill 1 and the 30 gold in legion_skill 3.
  tables.row("alliance_spell", 3, "class_group = 1, spell_level = 1, learn_conds = '1:99', learn_cost = '7:50,8:900'");
  const auto canLearn = [] { return alliance_spell_helper::CanUpgrade(alliance_spell::table[1]); };
  for (auto [level, contribution, can] : {std::tuple(19, 50, false), {20, 49, false}, {20, 50, true}}) {
    hero->level(level);
    hero->alliance_contribution = contribution;
    EXPECT_EQ(canLearn(), can);
  }
  EXPECT_FALSE(alliance_spell_helper::CanUpgrade(alliance_spell::table[3]));
  season(true);
  EXPECT_FALSE(canLearn());
  EXPECT_TRUE(said("legion_skill.xml 找不到id:1"));
  tables.row("legion_skill", 1, "season_learn_conds = {{2, 1}, {5, 99}}");
  tables.row("legion_skill", 3, "season_learn_cost = {{1}, {30}}");
  EXPECT_FALSE(canLearn());
  hero->money_gold = 30;
  EXPECT_TRUE(canLearn());

  int32_t id = 0;
  for (auto [level, cost] : {std::pair(2, 100), {2, 999}, {3, 300}, {4, 1}})
    tables.row("alliance_level", ++id, fmt("alliance_level = {0}, prosperity_cost = {1}", level, cost));
  // The costs add up to the level asked for: 100 + 300. The second row of level 2 is ignored, and
  // level 4 lies beyond.
  EXPECT_EQ(alliance_level_helper::GetProsperityCost(3), 400);
}

TEST_F(SocialTables, GiveTitlesByRankAndRewardsByGrade) {
  // The first list holds positions in post_title counted from 1, the second the ranks for each.
  // {5} has no upper bound and is skipped, so rank 5 falls in {1, 10} and gets 72. Position 0 and
  // position 3, past the end of post_title, give no title.
  tables.row("alliance_territory", 1,
             "post_title = {71, 72}, rank_range = {{1, 1, 2, 0, 3}, {{5}, {1, 1}, {1, 10}, {11, 50}, {51, 60}}}");
  for (auto [rank, title] : {std::pair(1, 71), {5, 72}, {30, 0}, {51, 0}, {61, 0}})
    EXPECT_EQ(alliance_territory_helper::GetTitleId(1, rank), title) << rank;
  tables.text(20845, "none");
  EXPECT_EQ(alliance_territory_helper::GetTitleName(1, 1), "none") << "the title has no row";

  tables.row("hegemony_reward", 1, "defend_lose_reward = 9, leader_reward = 9");
  EXPECT_EQ(hegemony_reward_helper::GetDefendLoseRewards(1, 1, 1)->size(), 0);
  EXPECT_FALSE(hegemony_reward_helper::GetLeaderRewards(1, 1) ||
               hegemony_reward_helper::GetWinningStreakRewards(2, 1, 1));

  tables.row("season_reward", 1, "season_id = 1, grade = {1}, reward = 5");
  tables.row("season_reward", 2, "season_id = 1, grade = {1, 10}, reward = 100");
  EXPECT_EQ(
      (Ints{season_helper::GetRewardId(1, 10), season_helper::GetRewardId(1, 11), season_helper::GetRewardId(2, 1)}),
      (Ints{100, 0, 0}));
}

TEST_F(SocialTables, PatrolAWaveInACircleFromAnyPoint) {
  // The numbers are read in threes, so x runs 0, 1, 2 and the odd 7 at the end is dropped. From
  // any start three steps lead back to it: 2, 0, 1, 2.
  tables.row("lingdi_treasure", 1, "boss_pos = {0, 0, 5, 1, 0, 5, 2, 0, 5, 7}");
  EXPECT_TRUE(lingdi_treasure_helper::GetPatrolPoint().same({}));
  dungeons->current_weave(1);
  std::set<float> starts;
  for (int i = 0; i < 100; i++) {
    lingdi_treasure_helper::ResetPatrolRandom();
    const float start = lingdi_treasure_helper::GetPatrolPoint().x;
    starts.insert(start);
    for (int step = 1; step <= 3; step++)
      ASSERT_EQ(lingdi_treasure_helper::GetPatrolPoint().x, (int(start) + step) % 3);
  }
  // With even odds, the chance that 100 resets miss one of the three points is below one in 10^17,
  // so this does not fail by bad luck.
  EXPECT_EQ(starts.size(), 3);
}
