/*
 * Checks what the boss tables answer about monsters, floors, refresh times and drops. boss_helper
 * picks the table from the boss id alone and passes the question to the helper of that kind, and
 * scripts can take over a single helper or the whole choice. Most answers also depend on the
 * surrounding world, namely the hero's level and position, the cross-world level, the season, the
 * clock or the current map, so tests set these before they ask.
 */
#include "core/time/TessikTimeUtil.h"
#include "tables/boss/boss_helper.h"
#include "tables/boss/floorBossHelpers.h"
#include "tables/boss/instanceBossHelpers.h"
#include "tables/instance/instance_helper.h"
#include "tables/PlayerWorld.h"
#include "tables/system/GlobalParamId.h"

using namespace GameData;

namespace {
struct BossTables : PlayerWorld {};
}  // namespace

TEST_F(BossTables, AnswerForEachKindWhatItHas) {
  tables.text(1, "Ogre");
  tables.text(2, "the Great");
  // Supplies the anger of 6 expected for cross_lingdi_boss and cross_territory_season_boss, which
  // ignore the 4 in their rows.
  tables.param(1286, "6");
  tables.row("monster", 5, "name_id = 1, head_icon = 8, monster_value_id = 1");
  tables.row("monster_value", 1, "monster_level = 70");
  dungeons->cross_world_level(10);
  // devil_boss and priesthood_boss answer with the hero's place, so their expected x is 9 and not
  // 3.
  hero->position({9, 0, 9});
  // Positions are in hundredths, so {300, 450} means x 3 and z 4.5. The level 71 differs from the
  // 70 in monster_value to show which of the two a kind reads.
  const std::string rest =
      ", boss_position = {300, 450}, title = 2, monster_type = 2, energy = 4, anger_energy = 4, monster_level = 71";
  const char* one = "monster_id = 5, recommend_combat = 11, recommend_combat_new = 12";
  // The first list holds levels and the second the value for each, so at level 10 the entry for 0
  // applies and gives 5 or 13.
  const char* byLevel = "monster_id = {{0}, {5}}, recommend_combat = {{0}, {13}}";
  // Level, x, icon, monster, the two forces, anger and title.
  for (auto [table, id, cells, wanted] : {std::tuple("world_boss", 7900, one, "70 3 8 5 11 12 0 "),
                                          {"world_boss", 41000, one, "70 3 0 0 11 12 0 "},
                                          {"home_boss", 9000, one, "70 3 8 5 11 12 4 "},
                                          {"personal_boss", 10999, one, "70 3 8 5 0 0 0 "},
                                          {"ghostdom_boss", 11000, one, "70 3 8 5 11 12 4 "},
                                          {"myth_boss", 19000, one, "70 3 8 5 11 12 0 "},
                                          {"lingdi_boss", 22000, one, "70 3 8 5 0 0 0 the Great"},
                                          {"cross_lingdi_boss", 26000, one, "70 3 8 5 0 0 6 the Great"},
                                          {"ancient_boss", 27000, one, "70 3 8 5 11 12 4 "},
                                          {"otherworldly_boss", 31000, byLevel, "70 3 0 5 0 0 0 the Great"},
                                          {"treasure_house_boss", 32000, byLevel, "70 3 0 5 0 0 0 the Great"},
                                          {"devil_boss", 36000, byLevel, "70 9 0 0 0 0 0 "},
                                          {"group_inst_boss", 37000, byLevel, "70 3 0 5 0 0 0 "},
                                          {"season_myth_boss", 39000, byLevel, "70 3 0 0 13 13 0 "},
                                          {"priesthood_boss", 45000, one, "71 9 0 0 0 0 0 "},
                                          {"chaos_battlefield_monster", 51000, byLevel, "70 3 0 0 0 0 0 "},
                                          {"cross_territory_season_boss", 1009999, one, "70 3 8 5 0 0 6 the Great"}}) {
    using B = boss_helper;
    // The same cells serve different kinds, so a difference in the answer comes from the id.
    // world_boss stands here twice because 7900 yields an icon and a monster, while 41000 yields 0
    // for both.
    tables.row(table, id, cells + rest);
    EXPECT_EQ(B::GetBossName(id), "Ogre") << id;
    EXPECT_EQ(fmt("{0} {1} {2} {3} {4} {5} {6} {7}", B::GetBossLevel(id), B::GetBossPos(id).x, B::GetBossHeadIcon(id),
                  B::GetMonsterId(id), B::GetRecommendForceVal(id), B::GetRecommendForceValNew(id), B::GetBossAnger(id),
                  B::GetBossTitle(id)),
              wanted)
        << id;
  }
  // A missing row gives an empty name for these kinds, but home_boss logs the id and throws.
  EXPECT_EQ(boss_helper::GetBossName(51001) + boss_helper::GetBossName(7901), "");
  EXPECT_THROW(boss_helper::GetBossName(9001), NullReference);
  EXPECT_TRUE(logged("home_boss.xml不包含9001的配置项"));

  tables.row("instance", 3, "type = 27, map_ids = '3', boss_list = '9000,41000'");
  tables.row("law_enforence", 1, "instance = 3, anger_energy = 15");
  enterMap(3);
  // Boss id 0 stands for no particular boss; the energy then comes from the law_enforence row of
  // the instance the player has entered.
  EXPECT_EQ(boss_helper::GetBossAnger(0), 15);
  const auto bosses = instance_helper::GetBossDataList(3);
  // The second boss is 41000, whose monster id is 0, so it has a position but no monster row.
  EXPECT_TRUE((*bosses)[0]->monster_cfg && (*bosses)[1]->position.z == 4.5f && !(*bosses)[1]->monster_cfg);
}

TEST_F(BossTables, LetScriptsAnswerForAllKindsOrReplaceOneHelper) {
  tables.row("home_boss", 9000, "monster_id = 5");
  tables.row("world_boss", 8000, "monster_id = 6");
  // boss_helper must reach the replaced helper too, so 9000 gives 9001, while 8000 belongs to
  // another kind and still reads its row.
  run(R"(replace("GameData.home_boss_helper.GetMonsterId", function(id) return id + 1 end))");
  EXPECT_EQ((Ints{boss_helper::GetMonsterId(9000), boss_helper::GetMonsterId(8000)}), (Ints{9001, 6}));
  // Once this manager exists it answers for all kinds ahead of the helpers. A function that
  // returns nothing where a position is needed ends in an error.
  run(R"(XMLBossHelperManager = { New = function() return {
           S_GetMonsterId = function(id) return -id end, S_GetBossPos = function() end } end })");
  EXPECT_EQ(boss_helper::GetMonsterId(8000), -8000);
  EXPECT_THROW(boss_helper::GetBossPos(8000), Error);
}

TEST_F(BossTables, ChooseTheMonsterByALevel) {
  // Levels come first and the monsters for them second, so the two lists run in parallel.
  const char* cells = "monster_id = {{10, 20, 30}, {101, 102, 103}}";
  for (const char* table : {"group_inst_boss", "treasure_house_boss", "season_myth_boss"}) tables.row(table, 1, cells);
  // Stands in until the server sends a level: 12 lies between 10 and 20 and gives 101.
  tables.param(GlobalParamId::kuafu_base_world_level_i, "12");
  EXPECT_EQ(group_inst_boss_helper::GetMonsterId(1), 101) << "before the server has told the level";
  // The helpers read the same cells differently. group_inst takes the last level reached, so 20
  // gives 102; treasure_house is one entry further, 103; the season helper wants the level
  // exceeded and still gives 101. Below the first level the first two fall to the last monster and
  // the season helper to 0.
  for (auto [level, wanted] : {std::pair(5, Ints{103, 103, 0}),
                               {10, {101, 102, 0}},
                               {19, {101, 102, 101}},
                               {20, {102, 103, 101}},
                               {40, {103, 103, 103}}}) {
    dungeons->cross_world_level(level);
    hero->level(level);
    EXPECT_EQ((Ints{group_inst_boss_helper::GetMonsterId(1), treasure_house_boss_helper::GetMonsterId(1),
                    myth_season_boss_helper::GetMonsterId(1)}),
              wanted)
        << level;
  }
  tables.row("group_inst_boss", 1, "");
  EXPECT_THROW(group_inst_boss_helper::GetMonsterId(1), Error);
}

TEST_F(BossTables, StandOnFloorsThatFollowTheSeason) {
  using World = world_boss_helper;
  int32_t id = 0;
  for (auto [floor, instance, isSeason] :
       {std::tuple(1, 11, 0), {2, 12, 0}, {2, 13, 0}, {3, 14, 0}, {1, 21, 1}, {9, 22, 2}}) {
    // Floor 2 has two instances to show that the first is returned. The row with is_season 2
    // counts neither in nor out of the season, so floor 9 does not become the maximum.
    tables.row("world_boss", ++id, fmt("boss_floor = {0}, instance = {1}, is_season = {2}", floor, instance, isSeason));
    // Floor n gets the limit n * 10, and its team_type equals the floor.
    tables.row("instance", instance, fmt("level_limit = '{0}', team_type = {1}", floor * 10, floor));
  }
  EXPECT_EQ((Ints{World::MaxFloor(), World::GetInstanceIdByFloor(2), World::GetFloorByInstanceId(13),
                  World::GetFloorByInstanceId(21)}),
            (Ints{3, 12, 2, -1}));
  // Reaching the limit of a floor opens the next one: 9 stays on floor 1 and 10 leads to floor 2.
  // Level 30 would lead to a fourth floor and is held at 3.
  for (auto [level, floor] : {std::pair(9, 1), {10, 2}, {20, 3}, {30, 3}}) {
    hero->level(level);
    EXPECT_EQ(World::GetCanReachFloor(), floor) << level;
  }
  season(true);
  EXPECT_EQ((Ints{World::MaxFloor(), World::GetInstanceIdByFloor(1), home_boss_helper::MaxFloor()}), (Ints{1, 21, 0}));
  // Of the season's rows only boss 5 is left, whose instance has team_type 1.
  EXPECT_EQ(World::GetSingleBossIdList()->items, Ints{5});
}

TEST_F(BossTables, WarnThePlayerWhoIsTooWeak) {
  tables.text(17794, "below {0}");
  tables.text(17791, "at {0}");
  // Five thousand million does not fit into 32 bits, so this force must stay wide all the way into
  // the text.
  tables.row("home_boss", 1, "recommend_combat_new = 5000000000");
  EXPECT_EQ(home_boss_helper::GetRecommendForce(1), "below 5000000000");
  // A force equal to the recommended one already counts as enough.
  run("hero = { fight_force_client = 5000000000 }");
  hero->luaScritp = script::lua().globals().table("hero");
  EXPECT_EQ(home_boss_helper::GetRecommendForce(1), "at 5000000000");
}

TEST_F(BossTables, ComeBackAtTheirTimes) {
  const auto at = [](int32_t month, int32_t day, int32_t hour) {
    return ancient_boss_helper::GetTimeStamp(2020, month, day, hour, 0, 0);
  };
  // The numbers are hours and minutes written together, 1000 for 10:00 and 2200 for 22:00.
  tables.row("ancient_boss", 1, "refresh_time_limit = {1000, 2200}");
  tables.row("ancient_boss", 2, "refresh_time_limit = {2400}");
  tables.row("ancient_boss", 3, "");
  setClock(at(1, 31, 10));
  // A refresh due at this very moment is still the next one.
  EXPECT_EQ(ancient_boss_helper::GetNextRefreshStamp(1), at(1, 31, 10));
  setClock(at(1, 31, 23));
  // After 22:00 the first time of the following day applies, here across the end of the month.
  EXPECT_EQ(ancient_boss_helper::GetNextRefreshStamp(1), at(2, 1, 10));
  // 2400 is midnight at the end of the day and has to become hour 0 of the next.
  EXPECT_EQ(ancient_boss_helper::GetNextRefreshStamp(2), at(2, 1, 0));
  EXPECT_EQ(ancient_boss_helper::GetNextRefreshStamp(3), 0);
}

TEST_F(BossTables, ListPersonalOnesToJustBehindTheFirstThatIsLocked) {
  // Locks bosses 2 and 3, which share this instance; the other instances have no row and thus no
  // limit.
  tables.row("instance", 2, "level_limit = '60'");
  int32_t id = 0;
  for (int32_t instance : {1, 2, 2, 3}) tables.row("personal_boss", ++id, fmt("instance = {0}", instance));
  EXPECT_EQ((Ints{personal_boss_helper::GetBossIdByInstanceId(2), personal_boss_helper::GetBossIdByInstanceId(3)}),
            (Ints{2, 4}));
  // A cut list has an even length: with the first locked boss at index 2 or at index 1 four are
  // shown, at index 0 two. A list that is shorter, or has nothing locked, stays whole.
  for (auto [ids, shown] :
       {std::pair(Ints{1, 1, 2, 2, 1, 1}, 4), {{1, 2, 2, 2, 1}, 4}, {{2, 1, 1}, 2}, {{2}, 1}, {{1, 1, 1}, 3}}) {
    const auto all = make<List<Ref<PbBossInfo>>>();
    for (int32_t boss : ids) all->items.emplace_back(make<PbBossInfo>())->boss_id = boss;
    EXPECT_EQ(personal_boss_helper::GetShowBossList(all)->size(), shown);
  }
}

TEST_F(BossTables, DropByTheHuntersLevel) {
  // Turns the reward 502 into the item 1502, so the expected number reveals which reward was
  // chosen.
  run(R"(replace("GameData.item_reward_helper.GetItemRewards4", function(id, counts) if id > 0 then counts[id + 1000] = 1 end end))");
  // Here the levels descend, and the first one not above the hunter's applies: 15 passes over 20
  // and takes 10, thus 502. Below all of them the last entry is used.
  tables.row("myth_boss", 1, "mith_equip = {{20, 10, 1}, {503, 502, 501}}");
  tables.row("myth_boss", 2, "");
  for (auto [level, item] : {std::pair(10, 1502), {15, 1502}, {25, 1503}, {0, 1501}, {20, 1503}})
    EXPECT_EQ(myth_boss_helper::GetMithEquip(1, level), item) << level;
  EXPECT_EQ(myth_boss_helper::GetMithEquip(2, 1), 0);

  // Row 7 is written before row 3, yet 3 supplies the first item: the order is by id.
  tables.row("myth_island_item", 7, "inst_id = 1, item_id = 70");
  // Keys and values stand in two parallel lists, so the limit for key 1 is 4.
  tables.row("myth_island_item", 3, "inst_id = 1, item_id = 30, get_limit_bun = {{1}, {4}}");
  using Island = myth_island_item_helper;
  EXPECT_EQ((Ints{Island::GetFristItemId(1), Island::GetSecondItemId(1), Island::GetFristItemId(2),
                  Island::GetLimit(1, 30)->TryGetValue(1)}),
            (Ints{30, 70, 0, 4}));
}
