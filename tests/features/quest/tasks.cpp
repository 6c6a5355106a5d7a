// The player's tasks and their panels in the whole client. The main road is the journey "quests".
#include "combat/buffs/BufferManager.h"
#include "core/ExtensionUtil.h"
#include "engine/ui/Image.h"
#include "events/TaskEvent.h"
#include "features/achievements/AchievementPanel.h"
#include "features/daily/DailyActivityData.h"
#include "features/dungeon/CopyData.h"
#include "features/dungeon/MissionManager.h"
#include "features/quest/TaskFinishPanel.h"
#include "features/quest/TaskManager.h"
#include "features/quest/TaskPanel.h"
#include "items/itemCreators.h"
#include "PanelClient.h"
#include "Replaced.h"
#include "tables/activity/daily_helper.h"
#include "tables/instance/event_cnds_helper.h"
#include "tables/instance/taskHelpers.h"
#include "tables/system/global_params_helper.h"
#include "tables/XMLPropertyHandlers.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TaskGuide.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace {

// SetUp brings the client into the game and waits until kHunt is the current task, so a test
// starts with that one as its base. Following is cut off at task_data_helper::Follow: the
// replacement only notes the id, and no test here really sends the player off to a task through
// it. The replacement writes into followed through this, so followed must stay declared before
// follow, since members are destroyed in reverse order.
struct Quests : testing::Test {
  // These are task ids, except kWolf, which is a monster id and only happens to share 101 with
  // kBounty. kUnknown goes into lists next to known ids to show that it does no harm there.
  static constexpr int32_t kHunt = 1, kWear = 2, kHeath = 4, kBounty = 101, kUnknown = 777, kWolf = 101;
  void SetUp() override {
    ASSERT_TRUE(game.play("lib/enter"));
    ASSERT_TRUE(game.until([] { return current() == kHunt; }));
  }
  static TaskData& data() { return *TaskManager::Instance()->taskData(); }
  // Zero stands for no current task, because curTaskInfo may be null.
  static int32_t current() { return TaskData::curTaskInfo ? TaskData::curTaskInfo->id() : 0; }
  // Builds a task list as the server would send it. The status and the ring apply to every entry,
  // so tasks in different states need separate lists. The tests pass status 2 where the task is
  // ready to be handed in.
  static Ref<PbTaskList> listOf(std::initializer_list<int32_t> ids, uint32_t status = 1, uint32_t ring = 0) {
    const auto list = make<PbTaskList>();
    for (const int32_t id : ids) {
      const auto item = list->task_datas.emplace_back(make<PbTaskItem>());
      item->task_id = uint32_t(id);
      item->status = status;
      item->circle_num = ring;
    }
    return list;
  }
  BasePanel& open(int32_t id, const Value& value = {}) { return game.open(id, value); }
  // The run after the tap gives panels time to open or close before the caller checks them.
  void click(const eng::Node& part) {
    eng::tap(part.path());
    game.run(0.3);
  }

  PanelClient game;
  std::vector<int32_t> followed;
  // The task id is taken from the end of the argument list.
  Replaced follow{typeOf<GameData::task_data_helper>(), "Follow",
                  [this](auto arguments) { followed.push_back(arguments.back().template to<int32_t>()); }};
};

TEST_F(Quests, AGuideThatWaitsEndsWithItsPanel) {
  GameData::task_data& row = *TaskData::curTaskInfo->taskData;
  const auto cells = row.task_uncompeleted_tips()->values.at(0);
  (*cells)[4] = "500";
  const auto panel = eng::create("panel");
  const auto* part = eng::create("Container_renwu", panel);
  { TaskGuide().Show(*panel, 165); }
  // The guide in the block above is destroyed right after Show, while it is still waiting. This
  // second gives it the chance to add its child all the same.
  game.run(1);
  TaskGuide guide;
  guide.Show(*panel, 165);
  // Zero covers two cases: the destroyed guide has added nothing, and the living one does not add
  // its child within Show itself.
  EXPECT_EQ(part->childCount(), 0);
  game.run(1);
  EXPECT_EQ(part->childCount(), 1);
}

TEST_F(Quests, TheNewestTaskIsCurrentAndFollowedOnce) {
  data().AddTask(listOf({kWear}));
  EXPECT_EQ(PlayerAvatar::Player()->task_monster_id, 0u);
  // The step is kept short so that the bounty arrives close behind kWear. A second later the
  // record holds 101 alone, so neither kWear nor the unknown id was followed.
  game.run(0.1);
  data().AddTask(listOf({kBounty, kUnknown}));
  EXPECT_EQ(current(), kBounty);
  EXPECT_EQ(PlayerAvatar::Player()->task_monster_id, uint32_t(kWolf));
  game.run(1);
  EXPECT_EQ(followed, std::vector{kBounty});

  // Removing a task that is not current, together with an id that is not in the list, must not
  // move the current one. Once the bounty goes too, kHunt is the only task left to fall back on,
  // and an empty InitTask clears even that.
  data().DeleteTask(listOf({kWear, kUnknown}));
  EXPECT_EQ(current(), kBounty);
  data().DeleteTask(listOf({kBounty}));
  EXPECT_EQ(current(), kHunt);
  data().InitTask(listOf({}));
  EXPECT_EQ(current(), 0);
}

TEST_F(Quests, ATaskAboveHisLevelSaysSoAndIsNotFollowed) {
  // InitTask replaces the whole list. Although kHeath comes last, it does not become current,
  // because it opens only at level 3.
  data().InitTask(listOf({kHunt, kHeath}));
  TaskManager::Instance()->TaskFollow(data().GetTaskInfo(kHeath)->taskData);
  EXPECT_EQ(current(), kHunt);
  EXPECT_TRUE(followed.empty());
  EXPECT_EQ(data().GetTaskInfo(kHeath)->GetMainUIDesc(), "Over the hills\nOpens at Lv. 3");

  // The level is changed on the server, so the client needs a moment to receive it before it
  // chooses the current task anew.
  game.server.run("player.entity.level = 3");
  game.run(0.2);
  data().OnPlayerLevelChanged();
  EXPECT_EQ(current(), kHeath);
}

TEST_F(Quests, AllianceRingsCountInTens) {
  const Ref<TaskInfoData> task = TaskData::curTaskInfo;
  typeOf<GameData::task_data>().field("__task_name")->set(*task->taskData, 51055);  // "Line {0}"
  // The expected names fit ring % 10 with a remainder of 0 shown as 10: 20 gives 10, 21 gives 1,
  // and a ring of 0 also gives 10 rather than 0.
  for (const auto& [ring, name] : {std::pair{20u, "Line 10"}, {21u, "Line 1"}, {0u, "Line 10"}}) {
    task->taskItem->circle_num = ring;
    EXPECT_EQ(task->GetAllianceTaskName(), name);
  }
}

TEST_F(Quests, RefusalsAndBrokenAnswersLeaveTheTasks) {
  int32_t tip = 0;
  const Replaced tips(typeOf<SystemInfoManager>(), "Show",
                      [&](auto arguments) { tip = arguments[1].template to<int32_t>(); });
  // The hunt is not finished, so the server refuses to complete it, and the refusal reaches the
  // player as tip 5402.
  TaskManager::Instance()->TaskComplishReq(kHunt);
  EXPECT_TRUE(game.until([&] { return tip == 5402; }));
  // A body that cannot be read must throw, while an empty one with code 0 is accepted. After both
  // the hunt is still current.
  EXPECT_THROW(TaskManager::Instance()->OnTaskResp(4260, 0, Bytes(std::string("\x0a\x7f\x08", 3))), Error);
  TaskManager::Instance()->OnTaskResp(4268, 0, {});
  EXPECT_EQ(current(), kHunt);

  // A kill that is still counted shows that the bad answers have not cut the task off from later
  // updates. The count comes from the server, hence the wait.
  game.server.run("fire('killed', player, { monster_id = 101 })");
  EXPECT_TRUE(game.until([] { return TaskData::curTaskInfo->GetTaskTarget().find("(1/3)") != std::string::npos; }));
}

TEST_F(Quests, AnotherCharacterBeginsWithoutTheCurrentTask) {
  // Current is held in a static, so a second TaskData for the same character must not reset it.
  make<TaskData>();
  EXPECT_EQ(current(), kHunt) << "the same one keeps it";
  // Without this the new character would ask for his own tasks, and their arrival could hide the
  // moment when there is no current one.
  const Replaced noList(typeOf<TaskManager>(), "TaskListReq", [](auto) {});
  // The bounty arrives immediately before the change, so its follow is still due when the
  // character goes. The second at the end shows that it is dropped and not carried over to the new
  // one.
  data().AddTask(listOf({kBounty}));
  game.server.run("command.change(player, 'Second')");
  EXPECT_TRUE(game.until([] { return current() == 0; }));
  game.run(1);
  EXPECT_TRUE(followed.empty());
}

TEST_F(Quests, ATaskThatComesWhileHeLeavesIsFollowedLater) {
  // The request to quit never reaches the server, so no answer can end the leaving.
  const Replaced slowLine(typeOf<MissionManager>(), "RpcCallMission", [](auto) {});
  MissionManager::Instance()->RequestQuitMission();
  data().AddTask(listOf({kBounty}));
  // For two seconds the follow is held back because he is on his way out. It must still come in
  // the end, so the client may not wait for the server without limit.
  game.run(2);
  EXPECT_TRUE(followed.empty());
  EXPECT_TRUE(game.until([this] { return !followed.empty(); })) << "the server has not let him go";
}

// On a boss's map the task, too, would ask whether he wants to leave.
TEST_F(Quests, ATaskThatComesWhileHeDecidesToLeaveIsFollowedAfterHisAnswer) {
  constexpr int32_t kBossMap = 801;
  const auto isOnIt = [&] {
    const GameSceneManager& scenes = *GameSceneManager::GetInstance();
    return scenes.curInstanceID() == kBossMap && !scenes.inLoading();
  };
  game.server.run("player.entity.level = 20");
  MissionManager::Instance()->EnterMissionDirection(kBossMap);
  ASSERT_TRUE(game.until(isOnIt));
  game.run(1);
  // The order matters: after the first answer he must still be on the map, because the second
  // round taps Button_tuichu there again. Only after the second answer is he expected to be gone.
  for (const std::string answer : {"Button_quxiao", "Button_queding"}) {
    eng::tap("Button_tuichu");
    game.run(0.2);
    ASSERT_TRUE(isOpen(PanelName::MessageBox));
    data().AddTask(listOf({kBounty}));
    game.run(1);
    EXPECT_TRUE(followed.empty());
    click(TestInterface::part(*PanelManager::Instance()->GetPanel(PanelName::MessageBox),
                              "Container_middleCenter/" + answer));
    EXPECT_TRUE(game.until([this] { return !followed.empty(); })) << answer;
    // Without clearing, the wait in the second round would be satisfied by the follow from the
    // first.
    followed.clear();
  }
  EXPECT_FALSE(isOnIt());
}

TEST_F(Quests, ATeleportEndsInAutomaticFighting) {
  // With this flag off, the answer only sets FIGHT_AUTO_MODE, and the player himself stays in
  // kFree for now.
  GameData::event_cnds_helper::IsFlyToSameMap = false;
  TaskManager::Instance()->OnTaskResp(4267, 0, {});
  EXPECT_TRUE(MissionManager::FIGHT_AUTO_MODE);
  EXPECT_EQ(PlayerAvatar::Player()->fight_ai_mode(), PlayerAvatar::kFree);

  // This time the whole way is taken: the request must be heard by the server, and only some time
  // later does the player switch to kAutoFight.
  GameData::event_cnds_helper::FlyFieldCopyMonster(make<List<std::string>>(std::vector<std::string>{"1", "2"}));
  EXPECT_TRUE(game.until([this] { return game.heard("call task_action_req 4267 {1=1}"); }));
  EXPECT_TRUE(game.until([] { return PlayerAvatar::Player()->fight_ai_mode() == PlayerAvatar::kAutoFight; }));
}

TEST_F(Quests, TheDailyOfBountiesAsksForOneAndThenFollowsIt) {
  const auto daily = GameData::daily::table[2];
  // He has no bounty yet, so this click has to fetch one from the server, and the follow comes
  // when it arrives.
  GameData::daily_helper::ClickFollowBtn(daily);
  ASSERT_TRUE(game.until([this] { return !followed.empty(); }));
  // Now he has the bounty. No game time passes before the check, so this click must follow it
  // directly.
  GameData::daily_helper::ClickFollowBtn(daily);
  EXPECT_EQ(followed, (std::vector{kBounty, kBounty}));
}

TEST_F(Quests, TheFingerOfTheCurrentTaskPointsAtTheTracker) {
  // Gives the name of the first finger that is active in the tracker, or an empty string if
  // neither is, so one comparison also tells which of the two it is.
  const auto fingerShown = [] {
    eng::Node& tracker =
        TestInterface::part(*PanelManager::Instance()->GetPanel(PanelName::MainUIField), "Container_renwu");
    for (const std::string name : {"fx_ui_renwu_shouzhi", "fx_ui_renwu_shouzhi02"})
      if (const eng::Node* finger = tracker.find(name); finger && finger->activeSelf()) return name;
    return std::string();
  };
  EXPECT_TRUE(game.until([&] { return fingerShown() == "fx_ui_renwu_shouzhi"; }, 2));
  // With status 2 the first finger must vanish at once, while the second one appears only later. A
  // new current task then removes that one as well.
  data().UpdateTask(listOf({kHunt}, 2));
  EXPECT_EQ(fingerShown(), "") << "the second one comes with a delay";
  EXPECT_TRUE(game.until([&] { return fingerShown() == "fx_ui_renwu_shouzhi02"; }, 2));
  data().AddTask(listOf({kWear}));
  EXPECT_EQ(fingerShown(), "");
}

TEST_F(Quests, AnIdleBeginnerGoesOnWithHisHunt) {
  // The two waits put a bound on the idle time: nothing after 50 seconds, and the follow within
  // the next 15.
  game.run(50);
  EXPECT_TRUE(followed.empty());
  EXPECT_TRUE(game.until([this] { return !followed.empty(); }, 15));
  EXPECT_EQ(followed, std::vector{kHunt});
  EXPECT_TRUE(TaskData::IsAutoFixTask);
}

TEST_F(Quests, EachFollowActionLeadsToItsGoal) {
  using GameData::event_cnds_helper;
  std::string cell;
  // Whatever the test writes into cell is parsed as if it stood in the table, so Follow(1) can be
  // led to any action. The lambda holds cell by reference and therefore sees each new value.
  const Replaced row(typeOf<event_cnds_helper>(), "GetEventFollow",
                     Replaced::Answer{[&](auto) { return XMLPropertyHandlers::HandleTypeN(cell); }});
  const auto follows = [&](const std::string& action) {
    cell = action;
    event_cnds_helper::Follow(1);
    game.run(0.4);
  };
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();

  const Vec3 start = player->position();
  // After the map there are only two numbers instead of three, so the action must be ignored and
  // not take a default.
  follows("5:1,2300,0");
  EXPECT_EQ(player->position(), start) << "a coordinate is missing";
  // Coordinates are in hundredths: 1200 and 4000 lead to x 12 and z 40. The height is taken from
  // the player, since the ground decides it.
  follows("5:1,1200,0,4000");
  EXPECT_TRUE(game.until([&] { return (player->position() - Vec3(12, player->position().y, 40)).length() < 4; }));

  const Replaced buffs(typeOf<GameData::global_params_helper>(), "GetTaskBuffList",
                       Replaced::Answer{[](auto) { return make<List<int32_t>>(std::vector{104}); }});
  follows("11:1,1");
  EXPECT_TRUE(player->bufferManager->ContainsBuffer(104));

  follows("4:4402");
  EXPECT_FALSE(isOpen(PanelName::ItemUse)) << "he has none";
  game.server.run("give(player, 4402, 1)");
  game.run(0.4);
  // Receiving the item may already have opened the panel. Closing it first makes sure that the
  // follow action is what opens it.
  ExtensionUtil::Close(PanelName::ItemUse);
  follows("4:4402");
  EXPECT_TRUE(isOpen(PanelName::ItemUse));

  // Counts below the parent of the main panel, so a finger attached to a neighbouring panel is
  // found too. Comparing with the count from before keeps other hands from mattering.
  const auto fingers = [] {
    return std::ranges::count_if(
        PanelManager::Instance()->GetPanel(PanelName::MainUIField)->node().parent()->below<eng::Image>(),
        [](const auto& image) { return image->node().name == "Image_hand"; });
  };
  const auto before = fingers();
  follows("8:1203");
  EXPECT_EQ(fingers(), before + 1) << "at the button of the quest log";
  event_cnds_helper::FinishTaskBroadCast(1);
  EXPECT_EQ(fingers(), before);

  follows("1:9,0,3,32");
  EXPECT_TRUE(isOpen(PanelName::SingleCopy));
  EXPECT_EQ(CopyData::ComeFrom, CopyData::COME_FROM_INST) << "both arguments have arrived";
}

TEST_F(Quests, TheRestOfTheRingsIsPaidForAfterAQuestion) {
  game.server.run("command.quest(player, 101)");
  const BasePanel& log = open(PanelName::Task);
  const std::string list = "Container_renwujiemian/Container_renwu/ScrollView_renwuliebiao/mask/content";
  click(TestInterface::part(log, list + "/item_1"));
  click(TestInterface::part(log, list + "/content/Container_renwujiangli/Button_lijiyiqianwancheng"));
  ASSERT_TRUE(isOpen(PanelName::MessageBox));
  std::vector<int32_t> actions;
  // The recorder is installed only after the question is open, so it holds just what the
  // confirmation sends. Exactly one call with 4266 is expected, and since it goes nowhere, the log
  // stays as it was.
  const Replaced call(typeOf<TaskManager>(), "RpcCall",
                      [&](auto a) { actions.push_back(int32_t(a[1].template to<action_config>())); });
  click(TestInterface::part(*PanelManager::Instance()->GetPanel(PanelName::MessageBox),
                            "Container_middleCenter/Button_queding"));
  EXPECT_EQ(actions, std::vector{4266});
  EXPECT_TRUE(isOpen(PanelName::Task));
}

TEST_F(Quests, TheDailyOfHangingUpLeadsToAField) {
  // The daily that is clicked below has to be the one noted here as the player's hanging-up
  // activity. The field starts at -1 so that a missing call shows.
  ofPlayer<DailyActivityData>()->hangupDailyId = 1;
  int32_t field = -1;
  const Replaced go(typeOf<MissionManager>(), "GotoPosition", [&](auto a) { field = a[1].template to<int32_t>(); });
  GameData::daily_helper::ClickFollowBtn(GameData::daily::table[1]);
  EXPECT_EQ(field, 1);
}

TEST_F(Quests, TheLogFoldsAndDoesNotPileUp) {
  game.server.run("command.quest(player, 101) command.quest(player, 2)");
  const BasePanel& panel = open(PanelName::Task);
  // Opening the log a second time must refill the rows and not append to them, so there are still
  // three: the hunt and the two given here.
  open(PanelName::Task);
  const std::string list = "Container_renwujiemian/Container_renwu/ScrollView_renwuliebiao/mask/content";
  KList& rows = *TestInterface::part(panel, list).get<KList>();
  eng::Node& details = TestInterface::part(panel, list + "/content");
  // Positions go down into negative y, so the sign is turned to get a distance from the top.
  const auto top = [](eng::Node& part) { return -part.makeRect().at().y; };
  ASSERT_EQ(rows.Count(), 3);
  // A row is 73 high and the details lie below the selected one. The first row is selected, so
  // they begin at 73, and the second row begins where they end.
  EXPECT_EQ(top(details), 73);
  EXPECT_EQ(top(rows.Item(1)->node()), 73 + details.makeRect().height());

  // A click on the row that is already selected folds the details away, and the content shrinks to
  // its three rows, 219 high.
  click(rows.Item(0)->node());
  EXPECT_FALSE(details.activeSelf());
  EXPECT_EQ(rows.node().makeRect().height(), 3 * 73);
  click(rows.Item(2)->node());
  EXPECT_EQ(top(details), 3 * 73);

  click(TestInterface::part(panel, list + "/content/Container_renwujiangli/Button_lijiqianwang"));
  EXPECT_FALSE(isOpen(PanelName::Task));
  EXPECT_EQ(followed, std::vector{kBounty});
  EXPECT_EQ(PlayerAvatar::Player()->task_monster_id, uint32_t(kWolf)) << "it was that of the task before";
}

TEST_F(Quests, TheFinishPanelHandsInOnceUnlessItIsClosed) {
  int handedIn = 0;
  const Replaced request(typeOf<TaskManager>(), "TaskComplishReq", [&](auto) { handedIn++; });
  const BasePanel& panel = open(PanelName::TaskFinish, TaskData::curTaskInfo);
  // Closing the panel by its button cancels the automatic hand-in: even after 11 seconds nothing
  // is sent, and the task is noted in finishTask.
  click(TestInterface::part(panel, "Container_wanchengrenwu/Container_neirong/Button_gunbitanchuang"));
  game.run(11);
  EXPECT_EQ(handedIn, 0);
  EXPECT_TRUE(data().finishTask->has(kHunt));

  open(PanelName::TaskFinish, TaskData::curTaskInfo);
  game.run(5);
  // Opening it again must neither hand in twice nor start the wait afresh. Eight seconds after the
  // first opening nothing has been sent, and at eleven there is exactly one request, although the
  // second opening is only six seconds old.
  open(PanelName::TaskFinish, TaskData::curTaskInfo);
  game.run(3);
  EXPECT_EQ(handedIn, 0);
  game.run(3);
  EXPECT_EQ(handedIn, 1);
  EXPECT_FALSE(isOpen(PanelName::TaskFinish));
}

TEST_F(Quests, TheTrackerOffersNothingThatIsBeingHandedIn) {
  // The request gets no answer, which keeps the task in the state of being handed in.
  const Replaced slowLine(typeOf<TaskManager>(), "RpcCall", [](auto) {});
  data().UpdateTask(listOf({kHunt}, 2));
  const BasePanel& panel = open(PanelName::TaskFinish, TaskData::curTaskInfo);
  click(TestInterface::part(panel, "Container_wanchengrenwu/Button_wanchengrenwu"));
  const BasePanel& hud = *PanelManager::Instance()->GetPanel(PanelName::MainUIField);
  const auto offers = [&] {
    click(TestInterface::part(hud, "Container_renwu/Label_txtrenwu"));
    return isOpen(PanelName::TaskFinish);
  };
  EXPECT_FALSE(offers());
  // An answer with an error code ends that state, and the tracker may offer the task again.
  TaskManager::Instance()->OnTaskResp(4261, 5402, {});
  EXPECT_TRUE(offers()) << "the server has refused it";
}

TEST_F(Quests, WhatIsHandedInFromTheLogIsNotOfferedAgain) {
  // The level comes first because kHeath opens only at level 3.
  game.server.run("player.entity.level = 3 command.quest(player, 4)");
  ASSERT_TRUE(game.until([] { return current() == kHeath; }));
  const BasePanel& log = open(PanelName::Task);
  const std::string list = "Container_renwujiemian/Container_renwu/ScrollView_renwuliebiao/mask/content";
  click(TestInterface::part(log, list + "/item_1"));
  for (int i = 0; i < 2; i++) game.server.run("fire('killed', player, { monster_id = 102 })");
  ASSERT_TRUE(game.until([] { return TaskData::curTaskInfo->IsFinish(); }));
  game.run(0.3);
  EXPECT_FALSE(isOpen(PanelName::TaskFinish)) << "it would cover the log";
  click(TestInterface::part(log, list + "/content/Container_renwujiangli/Button_lijiwancheng"));
  ASSERT_TRUE(game.until([] { return current() != kHeath; }));
  // The hand-in has changed the current task. The extra half second would let a late offer of the
  // finished one show up.
  game.run(0.5);
  EXPECT_FALSE(isOpen(PanelName::TaskFinish)) << "he has just handed it in";
}

TEST_F(Quests, TheExtraRewardIsCentredAndGoesAfterTenSeconds) {
  const auto show = [this](uint32_t type, uint32_t rewardId) -> eng::Node& {
    const auto reward = make<PbTaskExtraRewardInfo>();
    reward->task_type = type;
    reward->reward_id = rewardId;
    // Closing the panel of the previous call makes each one start from a fresh panel with its own
    // time.
    ExtensionUtil::Close(PanelName::TaskRewardTips);
    return TestInterface::part(open(PanelName::TaskRewardTips, reward), "Container_huodejiangli/Container_jiangli");
  };
  // The offsets fit five places of 112 beginning at 38. A single reward starts two places in, at
  // 262, and three start one place in, at 150.
  EXPECT_EQ(show(TaskType::Bounty, 545).makeRect().at().x, 38 + 2 * 112);
  // The same reward id shows nothing for a main task, so the type decides and not the reward.
  EXPECT_FALSE(show(TaskType::Main, 545).activeSelf());
  eng::Node& three = show(TaskType::Alliance, 546);
  EXPECT_EQ(three.makeRect().at().x, 38 + 112);
  EXPECT_TRUE(three.child(2)->activeSelf());
  EXPECT_FALSE(three.child(3)->activeSelf());
  game.run(9);
  EXPECT_TRUE(isOpen(PanelName::TaskRewardTips));
  game.run(1.2);
  EXPECT_FALSE(isOpen(PanelName::TaskRewardTips));
}

TEST_F(Quests, AchievementsScrollAlsoByTheirRewards) {
  using namespace ModuleAchievement;
  auto& panel = static_cast<AchievementPanel&>(open(PanelName::AchievementPanel));
  panel.ShowViewByCalssId(2, 11);
  const std::string path = "Container_ContentView/ScrollView_lianshengliebiao/mask/content";
  eng::Node& rows = TestInterface::part(panel, path);
  // Twenty rows make the list long enough to scroll.
  rows.get<KPageableList>()->Fill<AchievementContentListItem>(std::vector<int32_t>(20, 1));
  game.run(0.3);
  const auto movedBy = [&](const std::string& part) {
    rows.above<KScrollRect>()->velocity = {};  // the drag before glides on
    // Starting from zero makes the returned y the distance of this drag alone.
    rows.makeRect().at({});
    eng::drag(TestInterface::part(panel, path + "/item_3/" + part).path(), 0, 120);
    game.run(0.3);
    return rows.makeRect().at().y;
  };
  EXPECT_GT(movedBy("Label_txtchengjiushuoming"), 50);
  // The rewards lie in a scroll view of their own. A vertical drag that begins there has to reach
  // the list around it.
  EXPECT_GT(movedBy("ScrollView_jiangli/mask/content/item_0"), 50);
}

TEST_F(Quests, AStripWithFewerRewardsStandsAtItsBeginning) {
  using namespace ModuleAchievement;
  auto& panel = static_cast<AchievementPanel&>(open(PanelName::AchievementPanel));
  panel.ShowViewByCalssId(2, 11);
  const std::string path = "Container_ContentView/ScrollView_lianshengliebiao/mask/content/item_0/ScrollView_jiangli";
  game.run(0.3);
  const ItemStrip strip(&panel, path);
  eng::Node& content = TestInterface::part(panel, path + "/mask/content");
  const auto show = [&](int count) {
    const auto stacks = make<List<Ref<BaseItemInfo>>>();
    for (int i = 0; i < count; i++) stacks->items.push_back(ItemInfoCreator::CreateItemInfo(101, 1));
    strip.show(stacks);
    game.run(0.5);
  };
  show(12);
  eng::drag(content.path() + "/item_2", -150, 0);
  game.run(0.5);
  EXPECT_LT(content.makeRect().at().x, -50);
  // The strip is still scrolled from the twelve rewards before. If it kept that position, the two
  // new ones could lie outside the visible part.
  show(2);
  EXPECT_EQ(content.makeRect().at().x, 0);
}

}  // namespace
