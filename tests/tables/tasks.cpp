/*
 * Checks the helpers that turn table cells into conditions, task texts, guides, flights, drops and
 * dramas. Apart from the last test, each writes the rows it needs into a PlayerWorld and then
 * calls the helpers, comparing their results, the events they send or the messages they log. The
 * last one starts the practice client instead and reads the tables that come with it.
 */
#include "events/MainUIEvents.h"
#include "PracticeClient.h"
#include "tables/instance/event_cnds_helper.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/map_helper.h"
#include "tables/instance/taskHelpers.h"
#include "tables/PlayerWorld.h"
#include "tables/social/titleHelpers.h"

using namespace GameData;

namespace {
struct TaskTables : PlayerWorld {
  using Events = event_cnds_helper;
};
}  // namespace

TEST_F(TaskTables, ReadConditions) {
  int32_t id = 0;
  // Entries are split by semicolons, and several signs may part a type from its values. The first
  // entry of a type wins, so the later 4=x is dropped unread, while 3=x fails because its value is
  // needed. An entry without a separator, like abc, is skipped, and 8=12=13 keeps 12. The cell
  // conds_or serves when conds is absent.
  for (auto [cells, wanted] : {std::pair("conds = '4}50;1=10023,10024;4=x'", "4:50 1:10023,10024 "),
                               {"conds = '7%%12,13;abc;8=12=13'", "7:12,13 8:12 "},
                               {"conds = '3=4{5'", "error"},
                               {"conds = '3{4;5@6;7#8;9!1'", "3:4 5:6 7:8 9:1 "},
                               {"conds_or = '2=30001'", "2:30001 "},
                               {"", ""},
                               {"conds = '1=2;3=x'", "error"},
                               {"conds = '7%%'", "error"}}) {
    tables.row("event_cnds", ++id, cells);
    // The second round shows that a result, or a failure, is the same when asked for again.
    for (int again = 0; again < 2; again++) {
      std::string all;
      try {
        for (const auto& [type, values] : *Events::GetEventCnds(id))
          all += fmt("{0}:{1} ", type, join(values->items, ","));
      } catch (const FormatError&) {
        all = "error";
      }
      EXPECT_EQ(all, wanted) << cells;
    }
  }
  // The level comes from the entry 4}50. What the row doesn't hold, such as an instance, is
  // answered with 0.
  EXPECT_EQ(
      (Ints{Events::GetLevel(1), Events::GetInstanceId(1), Events::GetMonsterId(1, 1), Events::GetMonsterId(1, 2)}),
      (Ints{50, 0, 10023, 0}));
}

TEST_F(TaskTables, TellWhatIsToBeDone) {
  tables.text(1, "Wolf");
  tables.text(2, "{1} {0}, {2}");
  tables.text(3, "quickly");
  tables.row("monster", 10023, "name_id = 1");
  tables.row("event_cnds", 30, "conds = '28=35;1=10023;50=3,7'");
  // The keys of main_cnds, less one, are the places in the text, whatever their order: 2:1,10 puts
  // the plain number 10 into {1}, 1:3,1 the name Wolf into {0}, and 3:2,3 text 3 into {2}. That
  // gives "10 Wolf, quickly".
  tables.row("task_data", 1, "target = '30:5', limit = '1:40', main_desc = 2, main_cnds = '2:1,10;1:3,1;3:2,3'");
  tables.row("task_data", 2, "main_desc = 2, main_cnds = '0:1,10', reward = 9");
  // The value 35 is split into its digits, and the monster's id is replaced by its name.
  EXPECT_EQ(Events::GetEventCndsParams(30)->items, (Lines{"3", "5", "Wolf", "3", "7"}));
  EXPECT_EQ(Events::GetCondsName(30, 3)->items, Lines{""});
  EXPECT_EQ(task_data_helper::GetMainDescStr(1), "10 Wolf, quickly");
  // The text has three places, but this task supplies a single value.
  EXPECT_THROW(task_data_helper::GetMainDescStr(2), IndexError);

  const auto task = task_data::table[1];
  EXPECT_EQ((Ints{task_data_helper::GetMonsterId(task), task_data_helper::getTaskTargetNum(task, 30)}),
            (Ints{10023, 5}));
  EXPECT_FALSE(task_data_helper::IsOpen(task));
  // The task's limit is 1:40, so reaching level 40 is enough to open it.
  hero->level(40);
  EXPECT_TRUE(task_data_helper::IsOpen(task));
  EXPECT_FALSE(task_data_helper::GetReward(task_data::table[2], 1));
  EXPECT_TRUE(said("职业1的任务2没有配奖励数据"));
}

TEST_F(TaskTables, ShowAGuideOnlyWhereTasksMayLead) {
  tables.param(1540, "1");
  tables.row("instance", 1, "type = 1, map_ids = '1'");
  tables.row("instance", 2, "type = 2, map_ids = '2'");
  tables.row("event_cnds", 1, "follow = '8:77;10:0'");
  hearId("MainUIEvents_CHECK_SHOW_GUIDE");
  // Map 2 belongs to an instance of type 2, where the same call must stay silent.
  enterMap(2);
  Events::Follow(1);
  EXPECT_EQ(news(), "");
  enterMap(1);
  Events::Follow(1);
  Events::FinishTaskBroadCast(1);
  EXPECT_EQ(news(), "MainUIEvents_CHECK_SHOW_GUIDE 77 MainUIEvents_CHECK_SHOW_GUIDE 0 ");
  // A missing row is logged and doesn't throw.
  Events::Follow(2);
  EXPECT_TRUE(said("没有事件追踪 eventId:2"));
}

TEST_F(TaskTables, FlyOnlyWhereAllowedAndAskBeforeLeavingADungeon) {
  // Each replacement notes in seen which way the call went. The variable isn't cleared between
  // rounds, but each round expects another word than the one before.
  run(R"(replace("SystemInfoManager.Show", function(_, tip) seen = "tip " .. tip end)
         replace("ModuleCommonUI.MessageBox.ShowCompleteVersion", function() seen = "question" end)
         replace("GameData.event_cnds_helper.ConfirmAction", function() seen = "flight" end))");
  tables.row("instance", 1, "type = 1");
  tables.row("instance", 2, "type = 2, map_ids = '2'");
  enterMap(2);
  for (auto [cells, wanted] :
       {std::pair("", "flight"), {"ui_show = {1}", "question"}, {"inst_type_go = {2}", "tip 33212"}}) {
    tables.row("inst_type_operate", 2, cells);
    Events::FlyFieldCopyMonster(list<std::string>({"1", "5"}));
    EXPECT_EQ(global<std::string>("seen"), wanted);
  }
}

TEST_F(TaskTables, FindDropsAndDramas) {
  int32_t id = 0;
  for (int32_t monster : {1, 1, 2}) {
    id++;
    // Doubled braces stand for single ones, so the first row gets task_drop = { {301}, { 1 } }.
    // Rows 1 and 2 share monster and instance, and the first of them is the one found.
    tables.row("task_drop", id, fmt("moster_id = {0}, inst_id = 9, task_drop = {{ {{301}}, {{ {1} }} }}", monster, id));
  }
  EXPECT_EQ(task_drop_helper::GetTaskDropDict(1, 9)->values, Ints{1});
  EXPECT_EQ(task_drop_helper::GetTaskDropDict(2, 9)->values, Ints{3});
  EXPECT_FALSE(task_drop_helper::GetTaskDropDict(9, 1));

  // This row has no eventname and must not be found. The two rows 5 are in different tables, so
  // their equal ids don't clash, and the film comes first.
  tables.row("drama_trigger_guide", 4, "eventvalue = '1'");
  tables.row("drama_trigger_guide", 5, "eventname = 'END', eventvalue = '1', drama = 'guide'");
  tables.row("drama_trigger_cg", 5, "eventname = 'END', eventvalue = '1', drama = 'film'");
  const auto triggers = drama_trigger_helper::GetDramaTriggers("END", "1");
  ASSERT_EQ(triggers->size(), 2);
  EXPECT_TRUE((*triggers)[0]->drama == "film" && (*triggers)[1]->dramaType == 1);
  // The earlier search has already gathered the triggers, so a row added now stays unseen until
  // OnReloadData. Its missing eventvalue matches the empty string.
  tables.row("drama_trigger_cg", 6, "eventname = 'END'");
  EXPECT_FALSE(drama_trigger_helper::GetDramaTriggers("END", ""));
  drama_trigger_helper::OnReloadData();
  EXPECT_TRUE(drama_trigger_helper::GetDramaTriggers("END", ""));
}

TEST(PracticeTables, HaveMapsATaskAndATitle) {
  PracticeClient game;
  // The tables are read after the login has been played through.
  ASSERT_TRUE(game.play("lib/login"));
  EXPECT_EQ(map_helper::GetMap(1)->space_name(), "meadow");
  EXPECT_TRUE(map_helper::IsClientCtrl(2) && inst_type_operate_helper::IsShowQuitBtn(map_helper::GetMapType(2)));
  EXPECT_EQ(instance_helper::GetRefreshMonsterList(1)->size(), 2);
  EXPECT_TRUE(task_data_helper::GetMainDescStr(1).starts_with("Defeat: Wolf"));
  EXPECT_EQ(task_data_helper::GetMonsterId(task_data::table[1]), 101);
  EXPECT_EQ(title_helper::GetTitleName(1), "Newcomer");
  EXPECT_GT(title_helper::GetTitleFightForce(1), 0);
}
