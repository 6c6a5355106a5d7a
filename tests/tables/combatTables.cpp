/*
 * Checks the tables behind fighting: monsters and their values, heroes and robots, skills, buffs,
 * levels, conditions and vocations. Tests write rows, set what the answer depends on, such as the
 * map, the season, the owner or the next dice, and then ask the helper. Some helpers keep lists
 * made from their tables, so InitHeroList, InitHitFlyParams or InitailGlobalID2IndexArray has to
 * run after the rows are written. Rows that cannot be read are reported and left out.
 */
#include "features/character/skills/PassiveSkillData.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/combat/buff_helper.h"
#include "tables/combat/comparisonHelpers.h"
#include "tables/combat/levelHelpers.h"
#include "tables/combat/monster_helper.h"
#include "tables/combat/role_helper.h"
#include "tables/combat/skill_helper.h"
#include "tables/combat/skillBarHelpers.h"
#include "tables/combat/vocationHelpers.h"
#include "tables/RuleWorld.h"
#include "world/scenes/GameSceneManager.h"

using namespace GameData;
using Monsters = monster_helper;

namespace {
struct CombatTables : RuleWorld {};
}  // namespace

TEST_F(CombatTables, TellWhatAMonsterIs) {
  tables.row("monster", 1,
             "model = 10, model_low = 11, model_low_same_camp = 21, skill_ids = '5,6', die_events = '3,4,500'");
  // The first flag asks for the full model. Without it the second flag chooses between the low
  // models, 11 for true and 21 for false. Monster 2 has no row and gets the default time of 1000.
  EXPECT_EQ((Ints{Monsters::GetMonsterModel(1, true, false), Monsters::GetMonsterModel(1, false, true),
                  Monsters::GetMonsterModel(1, false, false), Monsters::GetDisappearTime(2)}),
            (Ints{10, 11, 21, 1000}));
  EXPECT_EQ(Monsters::GetMonsterScale(1), 1);
  EXPECT_EQ((*Monsters::GetDieEvents(1))[0]->delay, 0.5f);
  // Two calls return the same object, so the cell is not parsed anew each time.
  EXPECT_EQ(Monsters::GetDieEvents(1), Monsters::GetDieEvents(1));

  // The three ids cover the possible answers: 1 gets a text, which is no list, so the table is
  // used and a message written; 2 gets a list; 3 gets nothing, which is accepted as no skills.
  run(R"(XMLMonsterHelperManager = { New = function() return {
           S_GetMonsterScale = function(id) return id / 2 end,
           S_GetMonsterSkills = function(id) return ({ "none", { 8, 9 } })[id] end } end })");
  EXPECT_EQ(Monsters::GetMonsterScale(5), 2.5f);
  EXPECT_EQ(Monsters::GetMonsterSkills(2)->items, (Ints{8, 9}));
  EXPECT_FALSE(Monsters::GetMonsterSkills(3));
  EXPECT_EQ(Monsters::GetMonsterSkills(1)->items, (Ints{5, 6}));
  EXPECT_TRUE(said("S_GetMonsterSkills(1)"));
}

TEST_F(CombatTables, FindAMonstersValuesInItsInstance) {
  GameSceneManager::GetInstance()->curMapID(120);
  tables.row("instance", 12, "map_ids = '120', level_adjust = '3:0'");
  // Points 0, 1 and 2 have the difficulties 3, 4 and 5.
  for (int32_t point : {0, 1, 2}) tables.row("fieldcopy_refresh_monster", point, fmt("difficulty = {0}", 3 + point));
  tables.row("monster", 1, "type = 2, monster_value_id = 77"), tables.row("monster", 2, "type = 2");
  const auto ids = [](int32_t monster, int32_t point) {
    // Starts from -1 so that a result left unset would show.
    Ints both{-1, -1};
    Monsters::GetMonsterValueID(monster, both[0], both[1], point);
    return both;
  };
  // One id is built from the place: 12 for the instance in front and the difficulty 5 of point 2
  // at the end.
  EXPECT_EQ(ids(2, 2), (Ints{122005, 0}));
  tables.row("instance", 12, "map_ids = '120', level_adjust = '3:0', auto_monster_value = 7");
  // With auto_monster_value there are two ids, 7 * 1000 + 3 for the difficulty and 122000 for the
  // instance.
  EXPECT_EQ(ids(2, 0), (Ints{7003, 122000}));
  // A value id in the monster's own row comes before anything derived from the place.
  EXPECT_EQ(ids(1, 0), (Ints{77, 0}));

  tables.row("monster_value", 7003, "monster_level = 9, exp = 100"), tables.row("monster_value", 122000, "exp = 20");
  // The level comes from the first row, while the experience of both is added: 100 + 20.
  EXPECT_EQ((Ints{Monsters::GetMonsterLevel(2, 0), Monsters::GetMonsterValueExp(2, 0)}), (Ints{9, 120}));
  // Point 1 asks for 7004, which has no row, so the second id alone supplies the 20.
  EXPECT_EQ(Monsters::GetMonsterValueExp(2, 1), 20);
  EXPECT_TRUE(said("id1=7004   id2=122000"));
}

TEST_F(CombatTables, CombineAMonstersAttributes) {
  tables.row("battle_attrs_config", 101, "is_mul = 1"), tables.row("battle_attrs_config", 102, "");
  battle_attrs_config_helper::InitailGlobalID2IndexArray();
  // Four ids meet three values: 103 has no factor and stays as it is, and for the repeated 102 the
  // later 1.5 replaces 9.
  tables.row("monster", 1, "attri_adj_ids = '102,102,999,103', attri_adj_values = '9,1.5,2'");
  tables.row("monster_value", 1, "attri_ids = '101,102,104', attri_values = '50,10,1,99'");
  tables.row("monster_value", 2, "attri_ids = '101,103,102,104', attri_values = '2,7,2,5'");
  tables.row("monster_value_extent", 1, "season_attri_values = {60, 20}");
  const auto attributes = [](int32_t monster, int32_t first, int32_t second) {
    std::string all;
    const auto& values = monster_value::table;
    const auto found =
        Monsters::GetMonsterAttrValuesDicByMonster(monster::table[monster], values[first], values[second]);
    for (const auto& [id, value] : *found) all += fmt("{0}:{1} ", id, value);
    return all;
  };
  // 101 multiplies, 50 * 2 = 100, and the others add. The monster's factor comes last: (10 + 2) *
  // 1.5 = 18. The surplus value 99 belongs to no id and is ignored.
  EXPECT_EQ(attributes(1, 1, 2), "101:100 102:18 104:6 103:7 ");
  // Without a monster and a first row the second row passes through unchanged and in its own
  // order.
  EXPECT_EQ(attributes(0, 0, 2), "101:2 103:7 102:2 104:5 ");
  season(true);
  // The season's values replace those of the first row: 60 * 2 = 120 and (20 + 2) * 1.5 = 33. For
  // 104 there is no season value, so just the 5 of the second row remains.
  EXPECT_EQ(attributes(1, 1, 2), "101:120 102:33 103:7 104:5 ");
}

TEST_F(CombatTables, ChooseHeroesAndRobots) {
  // With no hero rows the answers are hero 1 and icon 0.
  EXPECT_EQ((Ints{role_helper::GetRandomHeroId(3), role_helper::GetIcon(1), role_helper::GetDefaultHeroId()}),
            (Ints{1, 0, 1}));
  // Written in the order 3, 2, 1, because draws count along the rows: index 1 is hero 2 and index
  // 2 is hero 1.
  tables.row("hero", 3, "icon = 30, kill_voices = {7, 8}");
  tables.row("hero", 2, "is_free = 1");
  tables.row("hero", 1, "icon = 10, is_free = 1, robot_chaos_id = {{3, 1, 2}, {103, 101, 102}}");
  role_helper::InitHeroList();
  // The list below is evaluated from left to right and takes four draws, since the hero without
  // death voices draws none. The last 2 is left for the call that must fail.
  dice("1, 2, 2, 1, 2");
  // A count of -5 or 9 means the whole list. The unknown hero 999 gets the icon of hero 1, and the
  // default is the first free hero in row order, 2.
  EXPECT_EQ((Ints{role_helper::GetRandomHeroId(2), role_helper::GetRandomHeroId(-5), role_helper::GetRandomHeroId(9),
                  role_helper::GetRandomKillVoice(3), role_helper::GetRandomDieVoice(3), role_helper::GetIcon(999),
                  role_helper::GetDefaultHeroId()}),
            (Ints{2, 1, 1, 8, 0, 10, 2}));
  EXPECT_THROW(role_helper::GetRandomHeroId(2), Error) << "the third is not among them";

  tables.row("instance", 5, "map_ids = '0'");
  int32_t id = 0;
  // The first two rows would cover each grade used below, but one has three numbers as its range
  // and the other no rates, so both must be passed over.
  for (const char* cells :
       {"grade = {1, 99, 3}, ai_rate = {{9}, {1}}", "grade = {1, 99}", "grade = {11, 20}, ai_rate = {{2, 5}, {30, 70}}",
        "grade = {1, 10}, ai_rate = {{1}, {100}}"})
    tables.row("robot_ai_control", ++id, std::string("instance_id = 5, ") + cells);
  // Draws run through the rates: 29 is below 30 and gives difficulty 2, while 30 gives 5. Grade 25
  // lies above all ranges and uses the highest, 11 to 20. Hero 1 has no robot for difficulty 5, so
  // that of its greatest difficulty 3 is taken, wherever it stands in the cell.
  for (auto [grade, draw, ai] : {std::tuple(10, 99, 101), {11, 29, 102}, {25, 0, 102}, {20, 30, 103}}) {
    owner->grade_point = grade;
    dice(toText(draw));
    EXPECT_EQ(role_helper::GetAiID(1), ai) << grade;
  }
  EXPECT_TRUE(said("难度系数为5的ai,现取最后一个难度的ai,难度为3  ai_id=103"));
  EXPECT_EQ(robot_ai_control_helper::GetRobotAIDifficulty(1, 5), 0);
}

TEST_F(CombatTables, KnowSkills) {
  tables.row("spell", 1001, "vocation = 1, group = 4, pos = 1, cd = '1550,9', skill_pre_fx = '301,2; ;302'");
  tables.row("spell", 2001, "group = 5, pos = 2, search_region_arg = '250,90'"), tables.row("spell", 2002, "group = 5");
  tables.row("hero", 1, "spell = {1001, 404, 2001}");
  // 1001 turns into 1005 for the requested 5 and 2001 stays; 404 has no row and drops out.
  EXPECT_EQ(skill_helper::GetSpell(1, 5)->items, (Ints{1005, 2001}));
  EXPECT_EQ(skill_helper::GetSpell(2, 5)->items, Ints{});
  // Each entry contributes its first number, and the blank one between the semicolons is dropped.
  EXPECT_EQ(skill_helper::GetSkillPreFxIds(1001)->items, (Ints{301, 302}));
  EXPECT_EQ(skill_helper::GetSkillPreFxIds(404)->items, Ints{});
  // 1550 milliseconds count as 1.5 seconds, cut to tenths. The region argument is in hundredths,
  // and a spell without one has the distance 1.
  EXPECT_EQ((Floats{skill_helper::GetCd(spell::table[1001]), skill_helper::GetCd(spell::table[2001]),
                    spell_helper::GetDistance(2001), spell_helper::GetDistance(1001)}),
            (Floats{1.5f, 0, 2.5f, 1}));
  EXPECT_EQ(
      (Ints{spell_helper::GetSkillIDByGroup(5), spell_helper::GetSkillIDByGroup(6), spell_helper::GetSkillBaseCD(404)}),
      (Ints{2001, 0, 0}));
  // A skill without a row passes for a normal attack.
  EXPECT_TRUE(skill_helper::IsNormalAttack(404) && !skill_helper::IsNormalAttack(2001));

  tables.row("spell_state", 1, "active_move_able = 1, turn_able = 2, hit_able = -1, visible_ignore_grass_rule = 1");
  tables.row("spell_state", 2, "active_move_able = 1, show = 'no'"), tables.row("spell_state", 3, "attack_able = 1");
  EXPECT_TRUE(spell_state_helper::JudeStateContainsSubState(3, 3));
  EXPECT_EQ(spell_state_helper::stateControllDic->entries[1]->items, (Ints{0, 5, 14}));
  // One unreadable column discards the whole row, so its valid active_move_able is lost too.
  EXPECT_FALSE(spell_state_helper::JudeStateContainsSubState(2, 0));
  EXPECT_TRUE(said("the row 2 of the table spell_state is left out"));
}

TEST_F(CombatTables, FillTheSkillPanel) {
  tables.row("spell_panel", 1, "passive_spell = {1}, season_passive_spell = {2}");
  EXPECT_EQ(spell_panel_helper::GetPassiveSkillList()->items, Ints{1});
  season(true);
  EXPECT_EQ(spell_panel_helper::GetPassiveSkillList()->items, Ints{2});
  // The panel row is found by the owner's vocation, and 2 has no row.
  owner->vocation = 2;
  EXPECT_EQ(spell_panel_helper::GetActiveSkillList()->items, Ints{});

  tables.row("skill_pos_unlock", 2, "unlocked_level = 15");
  EXPECT_EQ(
      (Ints{skill_pos_unlock_helper::GetSkillPosUnlockLevel(2), skill_pos_unlock_helper::GetSkillPosUnlockLevel(3)}),
      (Ints{15, 1}));
  // Slot 3 is added twice and removed once, and must then no longer be hidden.
  for (int32_t slot : {3, 3, 4}) skill_guide_helper::AddBeforeGuide(slot);
  skill_guide_helper::RemoveBeforeGuide(3);
  EXPECT_TRUE(!skill_guide_helper::IsHide(3) && skill_guide_helper::IsHide(4));

  tables.row("spirit_restrain", 1, "spirit = {7, 8}, spirit_icon = {70}"),
      tables.row("spirit_restrain", 2, "spirit = {7}");
  tables.row("spirit_restrain", 3, "spirit = {9, 7}, spirit_icon = {71, 72}");
  // Icons belong to spirits by position: 7 is first in row 1 and second in row 3, hence 70 and 72.
  // Row 2 has no icons and adds nothing.
  EXPECT_EQ(spirit_restrain_helper::GetRestrainAttrList(7)->items, (Ints{70, 72}));
  // 8 is second in its row, which has a single icon, so that one is used.
  EXPECT_EQ(spirit_restrain_helper::GetRestrainAttrList(8)->items, Ints{70});
}

TEST_F(CombatTables, DrawBuffs) {
  tables.row("buff", 1, "need_show = 3"), tables.row("buff", 2, "need_show = 4");
  EXPECT_TRUE(buff_helper::NeedShowInMainUI(1) && !buff_helper::NeedShowInMainUI(2));
  // A missing row means no time to show, whereas asking for its total time is an error.
  EXPECT_EQ(buff_helper::GetBuffShowTime(3), 0);
  EXPECT_THROW(buff_helper::GetTotalTime(3), MissingKey);

  // Each id is paired with a weight and a duration. The entry {9} lacks its duration and must not
  // take part, or the draw 30 would fall on 502 instead of 503.
  const std::string buffs = "gain_buff = {{501, 502, 503}, {{30, 5000}, {9}, {70, 8000}}}";
  tables.row("upgrade_buff", 1, buffs), tables.row("upgrade_buff", 2, "");
  tables.row("kill_exp_monster_buff", 1, "monster_id = 9, " + buffs);
  dice("29, 30");
  EXPECT_EQ(upgrade_buff_helper::GetRandomUpgradeBuff(1)->buffId, 501);
  EXPECT_EQ(kill_exp_monster_buff_helper::GetRandomKillExpMonsterBuffByMonsterId(9)->duration, 8000);
  EXPECT_FALSE(upgrade_buff_helper::GetRandomUpgradeBuff(2) || upgrade_buff_helper::GetRandomUpgradeBuff(3));
  EXPECT_FALSE(kill_exp_monster_buff_helper::GetRandomKillExpMonsterBuffByMonsterId(1));
  EXPECT_TRUE(said("找不到monster_id=1的配置项"));
}

TEST_F(CombatTables, LetMonstersFly) {
  using Fly = hit_fly_params_helper;
  EXPECT_EQ(Fly::GetHitFlyHpPercent(), 0);
  EXPECT_TRUE(said("global parameter 102"));
  // Too few parts, a part that is no number, and an id beyond the integer range: one bad part
  // makes the whole parameter count as absent, including the readable 0.3.
  for (const char* broken : {"0.3,9001", "0.3,x,9002", "0.3,9001,1e30"}) {
    tables.param(102, broken);
    EXPECT_EQ(Fly::GetHitFlyHpPercent() + float(Fly::GetHitFlyHpBuffID()), 0) << broken;
  }
  EXPECT_FALSE(said("global parameter 102")) << "once is enough";
  tables.param(102, "0.3,9001,9002");
  EXPECT_EQ(Fly::GetHitFlyTargetMovPreBuff()->TryGetValue(9002)->items, (Floats{1, 0, 1}));
  EXPECT_EQ(Fly::GetHitFlyHpPercent(), 0.3f);

  // Without rows there is nothing to draw from, and the answer is null.
  EXPECT_FALSE(Fly::GetRandomHitFlyParams());
  // Row 0 is not drawn, so the draws 0 and 1 mean the rows 1 and 7.
  for (int32_t id : {0, 1, 7}) tables.row("hit_fly_params", id, "");
  Fly::InitHitFlyParams();
  dice("0, 1");
  EXPECT_EQ((Ints{Fly::GetRandomHitFlyParams()->id(), Fly::GetRandomHitFlyParams()->id()}), (Ints{1, 7}));
}

TEST_F(CombatTables, CountLevelsAndGrades) {
  for (int32_t level : {1, 10, 5})
    tables.row("avatar_level", level, fmt("standard_ce = {0}00, exp_standard = 25000", level));
  // The top level is that of the last row, 5, although 10 is greater, so the order of this table
  // matters.
  EXPECT_EQ((Ints{avatar_level_helper::GetMaxLevel(), avatar_level_helper::GetStandardCe(10)}), (Ints{5, 1000}));
  EXPECT_EQ(ItemInfoCreator::CreateItemInfo(60, 3)->StackCount(), 7) << "experience by the level";

  EXPECT_EQ(grade_helper::GetGradeLevel(500), 1);
  // A score is what its grade takes to complete, not a total: grade 1 ends at 100 and grade 2 at
  // 100 + 200 = 300. A score of 350 is therefore 50 into grade 3, the last one.
  for (int32_t id : {1, 2, 3}) tables.row("grade", id, fmt("score = {0}00", id));
  Ints grades;
  for (int32_t score : {-1, 99, 100, 299, 300, INT32_MAX}) grades.push_back(grade_helper::GetGradeLevel(score));
  EXPECT_EQ(grades, (Ints{1, 1, 2, 2, 3, 3}));
  EXPECT_EQ(grade_helper::GetGradeScoreInCurrentLevel(350), 50);
}

TEST_F(CombatTables, ExplainConditions) {
  tables.row("system_info", 11, "descript = 'Level {0}[link]'"), tables.row("system_info", 12, "descript = 'VIP {0}'");
  tables.row("player_condition", 1, "name = 11"), tables.row("player_condition", 3, "name = 12");
  tables.row("system_info", 13, "descript = 'Opens after {0}'"), tables.row("player_condition", 2, "name = 13");
  tables.row("function", 89, "name = 14"), tables.text(14, "Trade");
  EXPECT_EQ(
      player_condition_helper::GetLimitTipsByIntDictionary(XMLPropertyHandlers::HandleTypeMInt("3:2,1:30,7:5,2:89")),
      "VIP 2\nLevel 30\nOpens after Trade");
  using Conditions = Map<std::string, std::string>;
  // The key x is no number and is passed over, while the value may be any text.
  EXPECT_EQ(player_condition_helper::GetLimitTipsByDictionary(make<Conditions>(Conditions{{"x", "1"}, {"1", "ten"}})),
            "Level ten");
}

TEST_F(CombatTables, ASkillWithoutItsValuesStillHasItsName) {  // else a pet would be lost with it
  // One id and no value: lists that do not match must not stop the skill from being made.
  tables.row("attri_effect", 9, "attri_ids = '1'");
  tables.row("passive_spell", 5, "name = 14, attri_effect = 9"), tables.text(14, "Thorns");
  EXPECT_EQ(make<PassiveSkillData>(5)->Name, "Thorns");
}

TEST_F(CombatTables, OpenSkillsWithTheVocation) {
  using Tiers = vocation_level_helper;
  const std::string first = "vocation = 1, vocation_level = 1, ";
  tables.row("vocation_level", 1,
             first + "spell = {5}, active_spell = 6, passive_spell = {1}, season_passive_spell = {2}");
  // Repeats the vocation and level of row 1 to show that the first such row counts.
  tables.row("vocation_level", 2, first + "spell = {50}, active_spell = 60");
  tables.row("vocation_level", 3, "vocation = 2, vocation_level = 1, spell = {'x'}");
  tables.row("vocation_level", 4,
             "vocation = 1, vocation_level = 2, passive_spell = {3, 1, 2, 3}, season_passive_spell = {2, 9}");
  // Level 0 is answered with the first level.
  EXPECT_EQ(Tiers::GetSpellList(1, 0)->items, Ints{5});
  EXPECT_TRUE(said("the row 3 of the table vocation_level is left out"));
  EXPECT_EQ(Tiers::GetActiveSpellList(1, 0), 6);
  EXPECT_EQ(Tiers::GetVocationName(1, 0), "");
  EXPECT_FALSE(Tiers::GetCommonSpellList(3, 1));
  // New are those of the second level that the first lacks, each once and in row order: 3, 1, 2, 3
  // without 1 gives 3 and 2.
  EXPECT_EQ(Tiers::GetNewOpenPassiveSpellList(1, 2)->items, (Ints{3, 2}));
  season(true);
  // In the season the season columns are compared with each other: 2 and 9 without 2.
  EXPECT_EQ(Tiers::GetNewOpenPassiveSpellList(1, 2)->items, Ints{9});
}
