/*
 * Checks the lookups around instances: difficulty, rewards, entry limits, refresh points, maps,
 * star rules and the lists shown on panels. The tests write table rows and set the hero, the
 * dungeon levels, the current map or the season before they ask. Several loops write the same row
 * id again with other text, so a helper must answer from the current row and not from something
 * derived from the former one. Failing lookups are checked by their kind: some return an empty
 * result, others throw or leave a message in the log.
 */
#include "features/guild/GuildDataManager.h"
#include "tables/instance/fieldcopy_refresh_monster_helper.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/map_helper.h"
#include "tables/instance/refreshData.h"
#include "tables/instance/rewardHelpers.h"
#include "tables/instance/trialHelpers.h"
#include "tables/instance/worldMapHelpers.h"
#include "tables/PlayerWorld.h"
#include "tables/system/GlobalParamId.h"
#include "world/player/ofPlayer.h"

using namespace GameData;

namespace {
struct InstanceTables : PlayerWorld {
  using Instances = instance_helper;
};
}  // namespace

TEST_F(InstanceTables, TakeTheDifficultyFromTheLastSourceThatTheyKnow) {
  tables.param(GlobalParamId::inst_client_level_limit_m, "7:80");
  // The sources get different numbers, 33, 1100, 1200, 1300 and 44, so that a result tells which
  // one was used.
  tables.row("fieldcopy_refresh_monster", 5, "difficulty = 33");
  hero->level(1100);
  dungeons->world_level = 1200;
  dungeons->cross_world_level(1300);
  ofPlayer<GuildDataManager>()->allianceDifficultLevel = 44;
  // A cell lists kind:value pairs, and the last kind that the asking side knows wins. In
  // "4:0,1:50,9:9" the unknown 9 is skipped and 50 stays. In "1:2,5:0" kind 5 is known for
  // rewards, giving 44, but not for monsters, which keep 2. The parameter "7:80" holds the hero's
  // 1100 down to 80 for type 7.
  for (auto [cell, type, monsters, rewards] : {std::tuple("1:50,4:0", 1, 999, 999),
                                               {"4:0,1:50,9:9", 1, 50, 50},
                                               {"2:0", 1, 1100, 999},
                                               {"2:0", 7, 80, 999},
                                               {"3:0", 1, 33, 33},
                                               {"1:2,5:0", 1, 2, 44},
                                               {"6:0", 1, 0, 1300}}) {
    tables.row("instance", 1, fmt("type = {0}, level_adjust = '{1}', reward_adjust = '{1}'", type, cell));
    EXPECT_EQ((Ints{Instances::GetDifficulty(1, 5), Instances::GetRewardDifficulty(1, 5)}), (Ints{monsters, rewards}))
        << cell;
  }
}

TEST_F(InstanceTables, NeverPreviewTheRewardsOfANeighbour) {
  tables.row("instance", 7, "reward_adjust = '6:0'");
  // The row id is the instance times 1000 plus the difficulty, so instance 7 at 5 reads 7005.
  tables.row("instance_reward", 7005, "inst_id = 7, reward_cap_show = '301,302'");
  tables.row("instance_reward", 8200, "inst_id = 8");
  tables.row("instance_reward", 8300, "inst_id = 7");
  dungeons->cross_world_level(5);
  EXPECT_EQ(instance_reward_helper::GetRewardCap(7)->size(), 2);
  EXPECT_EQ(instance_reward_helper::GetRewardCap(7), instance_reward_helper::GetRewardCap(7));
  // 7000 + 1200 gives 8200, which belongs to instance 8, so inst_id must be compared and the row
  // refused. At 1300 the id 8300 also lies in the other range but carries inst_id 7 and is
  // accepted.
  dungeons->cross_world_level(1200);
  EXPECT_FALSE(instance_reward_helper::GetRewardCap(7));
  EXPECT_TRUE(said("找不到id为8200"));
  dungeons->cross_world_level(1300);
  EXPECT_TRUE(instance_reward_helper::GetRewardCap(7));
}

TEST_F(InstanceTables, SayWhoMayEnter) {
  tables.row("instance", 1, "level_limit = '30', fa_limit = '5,9', vip_limit = '0:0;3:1001,5;6:1001,0'");
  tables.row("instance", 2, "");
  // A single number sets just the lower bound, and the upper one is filled with INT32_MAX. Level
  // 30 itself is admitted, 29 is not, and the missing row 3 admits nobody.
  EXPECT_EQ(Instances::GetLevelLimit(1)->items, (Ints{30, INT32_MAX}));
  EXPECT_FALSE(Instances::IsOpen(1) || Instances::admitsLevel(1, 29) || Instances::admitsLevel(3, 1));
  EXPECT_TRUE(Instances::IsOpen(2) && Instances::admitsLevel(1, 30));
  bool low = false, high = false;
  int32_t min = 0, max = 0;
  EXPECT_FALSE(Instances::IsInFightValueLimit(1, UINT32_MAX, low, high, min, max));
  EXPECT_TRUE(low && !high && min == 5 && max == 9);

  EXPECT_EQ((Ints{Instances::FindFreeVipLv(1), Instances::GetMinGoVipLevel(1), Instances::GetMinVipLimit(1)}),
            (Ints{6, 3, 6}));
  // The entries are level:item,count. Between two entries the answer quotes the next one: level 2
  // gets 1001x5 from entry 3, and level 4 gets 1001x0 from entry 6. Here max carries the item id
  // and count the amount.
  for (auto [vip, wanted] :
       {std::pair(0, "False 0 0x0"), {2, "True 0 1001x5"}, {4, "True 0 1001x0"}, {7, "True 0 0x0"}}) {
    int64_t count = 0;
    ASSERT_TRUE(Instances::CheckVipLimit(1, vip, low, min, max, count));
    EXPECT_EQ(fmt("{0} {1} {2}x{3}", low, min, max, count), wanted);
  }
  EXPECT_THROW(Instances::GetChapterType(3), Error);
  EXPECT_TRUE(said("GetChapterType:3"));
}

TEST_F(InstanceTables, LeadToTheBestPointOfTheBestField) {
  // Point 9 has no row, and instance 3 has a limit that is not a number; neither may disturb the
  // search among the others.
  tables.row("instance", 1, "type = 1, map_ids = '10', refresh_monster_point = '2,1,9'");
  tables.row("instance", 2, "type = 1, map_ids = '20', level_limit = '50', refresh_monster_point = '3'");
  tables.row("instance", 3, "type = 1, level_limit = 'x'");
  tables.row("fieldcopy_refresh_monster", 1,
             "priority = 1, difficulty = 10, position = {1000, 2000}, range = {300, 100}");
  tables.row("fieldcopy_refresh_monster", 2,
             "priority = 2, difficulty = 20, position = {1400, 2000}, range = {300, 100}");
  tables.row("fieldcopy_refresh_monster", 3, "position = {0, 0}, range = {9000, 9000}");
  hero->position({0, 7, 0});
  // Level 10 is met by point 1 with difficulty 10, 11 moves on to point 2 with 20, and 49 stays
  // there for want of a harder one. At 50 the limit of instance 2 is reached and its field wins.
  // Table positions are hundredths, so 1400 becomes 14, and the height 7 is the hero's.
  for (auto [level, field, x] : {std::tuple(10, 1, 10), {11, 1, 14}, {49, 1, 14}, {50, 2, 0}}) {
    hero->level(level);
    int32_t id = 0;
    Vec3 point;
    Instances::GetRecommendRefreshPointWithNoReturn(id, point);
    EXPECT_EQ((Floats{float(id), point.x, point.y}), (Floats{float(field), float(x), 7})) << level;
  }
  // 12 lies exactly between the points at 10 and 14, and the tie goes to 10, although the instance
  // lists point 2 first.
  EXPECT_EQ(Instances::GetNearestRefreshPoint(1, {12, 0, 0}).x, 10);
  EXPECT_EQ(Instances::GetNearestRefreshPoint(1, {12.5f, 0, 0}).x, 14);
  // Here the pairs are level:field. The hero still has level 50 from the last pass of the loop, so
  // 50:72 is the highest pair reached and 51:73 is not.
  tables.param(GlobalParamId::season_guaji_m, "1:71,50:72,51:73");
  season(true);
  EXPECT_EQ(Instances::GetMaxLevelOpenField(), 72);

  const auto at = fieldcopy_refresh_monster_helper::GetInFieldCopyRefreshMonsterId;
  enterMap(10);
  // These coordinates are in table units. Point 1 covers 700 to 1300 by 1900 to 2100 with its
  // edges included, so 1300, 2100 still belongs to it although point 2 overlaps there. At 1301
  // point 2 takes over, and 2101 is outside both.
  EXPECT_EQ((Ints{at(700, 1900), at(1300, 2100), at(1301, 2000), at(1000, 2101)}), (Ints{1, 1, 2, 0}));
  enterMap(20);
  EXPECT_EQ((Ints{at(700, 1900), at(0, 0)}), (Ints{3, 0}));
}

TEST_F(InstanceTables, KnowTheirMapsAndCountStars) {
  tables.row("instance", 1, "type = 9, is_client_ctrl = 1, map_ids = '101'");
  // Both instances claim map 101. The first keeps it and the clash is logged, while 102 must still
  // be assigned to instance 2.
  tables.row("instance", 2, "map_ids = '101,102'");
  EXPECT_EQ((Ints{map_helper::GetInstanceIDByMapID(101), map_helper::GetInstanceIDByMapID(102),
                  map_helper::GetMapType(101), map_helper::GetInstanceIDByMapID(5)}),
            (Ints{1, 2, 9, 0}));
  EXPECT_TRUE(said("mapId : 101"));
  EXPECT_THROW(map_helper::IsClientCtrl(5), MissingKey);

  // The usable entries are 3 stars up to 120, 2 up to 300 and 1 up to 600, written out of order.
  // The last three reach 900 but have four stars, a second number of 2 or a missing reward; as 601
  // earns nothing, they do not count.
  tables.row("map", 101, "score_rule = '1:600,1,501;3:120,1,503;2:300,1,502;4:900,1,9;1:900,2,9;2:900,1'");
  for (auto [time, wanted] :
       {std::pair(100, Ints{120, 503, 3}), {200, {300, 502, 2}}, {600, {600, 501, 1}}, {601, {0}}}) {
    Ref<List<int32_t>> next;
    // The list starts null and the call must create it even when no star is left, because the push
    // below dereferences it.
    const int32_t stars = map_helper::GetCanGetStar(101, time, next);
    next->items.push_back(stars);
    EXPECT_EQ(next->items, wanted);
  }
  // 0 stands for the default of 15, and other values are raised to at least 3, so both 2 and -5
  // give 3.
  for (auto [cell, frames] : {std::pair(0, 15), {2, 3}, {20, 20}, {-5, 3}}) {
    tables.row("map", 1, fmt("syn_pos_space = {0}", cell));
    EXPECT_EQ(map_helper::GetSynPosSpaceTime(1), frames);
  }
}

TEST_F(InstanceTables, SwitchThingsByType) {
  using Types = inst_type_operate_helper;
  tables.row("inst_type_operate", 1,
             "ui_show = {2, 11}, is_show_title = {1, 7}, inst_type_go = {4}, inst_type_refresh = 2, enter_add_buff = "
             "{5}, enter_add_buff_season = {6}, fight_mode = {3, 1}");
  // Type 2 has no row and may still go to 5, whereas type 1 is bound to its list and may go to 4
  // but not 5.
  EXPECT_TRUE(Types::IsShowCountDown(1) && Types::IsShowExpGuard(1) && Types::IsShowExpAddRate(1) &&
              Types::IsShowName(1) && Types::IsShowCampName(1) && Types::IsResetCD(1) && Types::CanGoInst(1, 4) &&
              Types::CanGoInst(2, 5));
  EXPECT_FALSE(Types::IsShowQuitBtn(1) || Types::IsShowTitle(1) || Types::IsResetHP(1) || Types::CanGoInst(1, 5) ||
               Types::IsShowName(2));
  EXPECT_EQ(Types::GetFightMode(1)->items, (Ints{3, 1}));
  EXPECT_EQ(Types::GetFightMode(2)->items, Ints{});
  EXPECT_THROW(Types::IsShowQuitBtn(2), MissingKey);
  // The season changes answers for the same row: the exp guard disappears and the buffs come from
  // enter_add_buff_season.
  season(true);
  EXPECT_FALSE(Types::IsShowExpGuard(1));
  EXPECT_EQ(Types::GetEnterAddBuffList(1)->items, Ints{6});
}

TEST_F(InstanceTables, GoOnAfterARepeatedKey) {
  int32_t id = 0;
  // Rows 1 and 2 share the name "a". The first one stays, the second is logged, and building the
  // index must go on so that "b" is found.
  for (const char* space : {"a", "a", "b"}) tables.row("minimap", ++id, fmt("spacename = '{0}'", space));
  EXPECT_EQ(minimap_helper::GetMinimapByMapSpaceName("a")->id(), 1);
  EXPECT_TRUE(minimap_helper::GetMinimapByMapSpaceName("b"));
  EXPECT_TRUE(logged("row 2 of the table minimap"));

  using Limits = hang_up_reward_limit_helper;
  // Two rows share the time 60, and the first one's share of 50 counts. The anchor is the latest
  // time strictly before the given one: 90 gives 60, but 60 itself gives 0.
  for (auto [time, share] : {std::pair(0, 100), {60, 50}, {60, 40}, {120, 0}})
    tables.row("hang_up_reward_limit", ++id,
               fmt("mission_id = 7, hang_time = {0}, exp_pert = {1}, gold_pert = 9", time, share));
  EXPECT_EQ((Ints{Limits::GetExpAdjust(7, 60), Limits::GetGoldAdjust(7, 120), Limits::GetAnchorHangTime(7, 90),
                  Limits::GetAnchorHangTime(7, 60), Limits::GetMaxHangTime(7)}),
            (Ints{50, 9, 60, 0, 120}));
}

TEST_F(InstanceTables, FillTheMapPanels) {
  int32_t id = 0;
  // Rows are ordered by sort, so 1, 2, 3 gives the ids 2, 4, 1. Row 3 has an empty sort and is
  // left out.
  for (const char* sort : {"3", "1", "{}", "2"}) tables.row("minimap_menu", ++id, fmt("map = 5, sort = {0}", sort));
  EXPECT_EQ(idsOf(minimap_menu_helper::GetMinimapMenu(5)), (Ints{2, 4, 1}));
  EXPECT_THROW(minimap_menu_helper::GetMinimapMenu(6), MissingKey);

  // Row 0 exists but must not appear in the list.
  tables.row("world_map", 0, "");
  tables.row("world_map", 3, "inst_id = 1");
  EXPECT_EQ(idsOf(world_map_helper::GetCfgList()), Ints{3});
  hero->level(40);
  // The hero is at 40 and both bounds are inclusive. A cell with three numbers is closed although
  // 40 lies between 1 and 50.
  for (auto [limit, isOpen] :
       {std::pair("", true), {"40", true}, {"41", false}, {"30,40", true}, {"30,39", false}, {"1,50,9", false}}) {
    tables.row("instance", 1, fmt("level_limit = '{0}'", limit));
    EXPECT_EQ(world_map_helper::IsOpen(world_map::table[3]), isOpen) << limit;
  }
}

TEST_F(InstanceTables, OfferChallengesAndFloors) {
  run(R"(replace("Modules.Data.TaskData.GetMainTaskId", function() return 150 end))");
  // The limits are ranges with both ends included: levels 50 to 80 count, 49 and 81 do not. Row 3
  // gives one task number instead of two, and that fails even though the current task is 150.
  tables.row("challenge_field", 1,
             "limit = {{1, 2, 3}, {{50, 80}, {100, 200}, {0, 0}}}, task_need = {150, 150}, kill_need = 3");
  tables.row("challenge_field", 3, "task_need = {150}");
  using Challenges = challenge_field_helper;
  for (auto [level, counts] : {std::pair(49, false), {50, true}, {80, true}, {81, false}}) {
    hero->level(level);
    EXPECT_EQ(Challenges::CanStartRecordKill(), counts) << level;
  }
  EXPECT_FALSE(Challenges::CanShowChallenView(2) || Challenges::IsMeetTaskNeed(3) || Challenges::IsMeetMonsterKill(1) ||
               Challenges::IsMeetMonsterKill(4));
  dungeons->kill_num(3);
  EXPECT_TRUE(Challenges::IsMeetMonsterKill(1));

  tables.row("artisan_trial_floor", 1, "floor_next = {{60, 120, 180}, {3, 2, 1}}");
  // The smallest time not yet passed decides, and the second number is what remains of it: 50
  // gives 3 floors with 10 left, and 61 gives 2 with 120 - 61 = 59. Past 180 both are 0, and a
  // floor without a row gives -1 twice.
  for (auto [floor, time, wanted] :
       {std::tuple(1, 50, Ints{3, 10}), {1, 60, {3, 0}}, {1, 61, {2, 59}}, {1, 181, {0, 0}}, {0, 1, {-1, -1}}}) {
    Ints next{9, 9};
    artisan_trial_floor_helper::GetFloorNext(floor, time, next[0], next[1]);
    EXPECT_EQ(next, wanted) << time;
  }
  for (int32_t floor : {0, 1, 2, 3}) tables.row("zhuxian_tower", floor, "");
  EXPECT_EQ(idsOf(zhuxian_tower_helper::GetInstList(2)), (Ints{1, 2}));
}

TEST_F(InstanceTables, SortWhatComesBackByKind) {
  TimeRefreshData at(10);
  // The refresh id is also passed as the amount. Type 1 sums to 2 + 9 = 11, type 2 to 5, and type
  // 3 enters neither total. Sorting then puts the larger id 9 before 2, though it was added later.
  for (auto [refresh, type] : {std::pair(2, 1), {9, 1}, {5, 2}, {7, 3}}) at.Add(refresh, type, 301, refresh);
  at.Sort();
  EXPECT_EQ((Ints{at.dummyTotalCount, at.dropItemTotalCount, at.dummyRefreshDataList[0]->refreshId}), (Ints{11, 5, 9}));
}
