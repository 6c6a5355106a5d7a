// The player's team as the server's answers leave it; without panels.
#include "core/action_config.h"
#include "features/dungeon/MissionManager.h"
#include "features/social/TeamData.h"
#include "features/social/TeamManager.h"
#include "PanelClient.h"
#include "SocialWorld.h"
#include "tables/growth/fashion_helper.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/items/IconContainer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace {
// Answers and refusals go to TeamManager, which changes TeamData and reports through requests,
// floating texts, tips and panels. The tests compare these in order through news(), so an extra or
// missing one fails as well.
struct Teams : SocialWorld {
  using enum action_config;
  // Parameter 1111 lists goals as id and text, and the id is also the level from which a goal is
  // offered. The two avatar_level rows set the bounds 1 and 300. At level 30 the goals 1 and 30
  // are open to him and 45 isn't.
  Teams() {
    tables.param(1111, "1:501,45:503,30:502");
    tables.param(1132, "10");
    tables.param(1133, "10");
    tables.row("avatar_level", 1, "");
    tables.row("avatar_level", 300, "");
    player->level(30);
  }
  // The code travels beside the message and its meaning depends on the action: the new captain for
  // a change of captain, or the player who was invited.
  template<class Pb> void receive(action_config action, uint64_t code, const std::string& json) {
    manager->OnTeamResp(uint32_t(action), 0, code, bytes<Pb>(json), nullptr);
  }
  // Of these members, led by the first.
  static std::string teamOf(std::vector<uint64_t> members, int32_t goal = 0) {
    // The list must not be empty, since the captain is taken from its front. teamOf({5, 2}) is
    // team 9 led by 5, with members named P5 and P2 and levels from 20 to 50; a goal of 0 is used
    // unless one is given.
    std::string list;
    for (const uint64_t one : members) list += fmt(R"({0}{{"dbid":{1},"name_bytes":"P{1}"}})", list.empty() ? "" : ",", one);
    return fmt(R"({{"team_id":9,"captain_dbid":{0},"goal_id":{1},"goal_lv_min":20,"goal_lv_max":50,"members":[{2}]}})",
               members.front(), goal, list);
  }
  // A refusal has no message, just the error, the code and the values for its text. "Ann"
  // reappears in the expected tips.
  void refuse(action_config action, uint32_t error, uint64_t code) {
    const auto parameters = make<LuaTable>();
    parameters->Add(1, "Ann");
    manager->OnTeamResp(uint32_t(action), error, code, Bytes(), parameters);
  }
  // Keeps the order of the list, because the order itself is tested.
  std::vector<uint64_t> members() const {
    std::vector<uint64_t> ids;
    for (const auto& member : *team->GetTeamMemberList()) ids.push_back(member->dbid);
    return ids;
  }
  using Ids = std::vector<uint64_t>;
  TeamManager* manager = TeamManager::Instance();
  Ref<TeamData> team = ofPlayer<TeamData>();
};
}  // namespace

// kMe is 1. When 3 becomes captain he moves from the end to the front, and 1 and 2 keep their
// order behind him: 1, 2, 3 becomes 3, 1, 2.
TEST_F(Teams, TheCaptainStandsFirstAndTheOthersKeepTheirOrder) {
  receive<PbTeamInfo>(ACTION_TEAM_QUERY_INFO, 0, teamOf({kMe, 2, 3}));
  EXPECT_TRUE(team->IsMineCaptain());
  receive<PbTeamInfo>(ACTION_TEAM_CHANGE_CAPTAIN, 3, "{}");
  EXPECT_EQ(members(), (Ids{3, 1, 2}));
  EXPECT_FALSE(team->IsMineCaptain());
  news();
  // The name in the text comes from this message, "Bob", and not from the member list, where he is
  // P2.
  receive<PbTeamMember>(ACTION_TEAM_KICK, 3, R"({"dbid":2,"name_bytes":"Bob"})");
  EXPECT_EQ(news(), "float 23040 Bob;");
  EXPECT_EQ(members(), (Ids{3, 1}));
  receive<PbTeamMember>(ACTION_TEAM_LEAVE, 0, "{}");
  EXPECT_EQ(news(), "float 23039;");
  // The sum is 0 only when the team, its captain and the members are all gone, so one check covers
  // the three.
  EXPECT_EQ(team->teamId() + team->captainId() + members().size(), 0u);
}

TEST_F(Teams, OffersTheGoalsOfHisLevelAndOneByDefault) {
  const auto offered = team->GetGamePlayTargetList();
  ASSERT_EQ(offered->size(), 2u);
  EXPECT_EQ((*offered)[1]->langId, 502);
  EXPECT_EQ(team->GetGoal(), (*offered)[0]);

  // The range of the team, 20 to 50, belongs to the current goal alone. The offered entry for 30
  // must keep its 1 to 300, as the last two checks confirm; if both shared one object, the panel
  // would go on offering the narrowed range.
  receive<PbTeamInfo>(ACTION_TEAM_CHANGE_GOAL, 0, teamOf({kMe}, 30));
  EXPECT_EQ(team->GetGoal()->minLevel, 20);
  receive<PbTeamInfo>(ACTION_TEAM_CHANGE_GOAL, 0, teamOf({kMe}, 77));
  EXPECT_EQ(team->GetGoal(), nullptr) << "an unknown goal";
  EXPECT_EQ((*offered)[1]->minLevel, 1);
  EXPECT_EQ((*offered)[1]->maxLevel, 300);
}

// Without a team a chosen goal can't be sent, so it is kept, and the answer to the creation sends
// it as 1309 with the goal and both levels.
TEST_F(Teams, AGoalChosenBeforeWaitsForTheTeamOfThisCharacter) {
  manager->OnEnterWorld();
  manager->ChangeGoal(30, 20, 60);
  manager->CreateTeam();
  EXPECT_EQ(news(), "sent 1301 {};");
  receive<PbTeamInfo>(ACTION_TEAM_CREATE, 0, teamOf({kMe}));
  EXPECT_EQ(news(), "sent 1309 {1=30,2=20,3=60};");

  // Another character enters. His new team must not receive a goal that was chosen for the one
  // before him.
  player->dbid(2);
  manager->OnEnterWorld();
  receive<PbTeamInfo>(ACTION_TEAM_CREATE, 0, teamOf({2}));
  EXPECT_EQ(news(), "");

  manager->ClearCache();
  receive<PbTeamMember>(ACTION_TEAM_LEAVE, 0, "{}");
  // The goal is chosen while he is alone, but then he joins the team of 5 and leaves it again.
  // That ends the wait, so the team he creates later gets no 1309.
  manager->ChangeGoal(30, 20, 60);
  receive<PbTeamInfo>(ACTION_TEAM_ACCEPT_INVITE, 0, teamOf({5, 2}));
  receive<PbTeamMember>(ACTION_TEAM_LEAVE, 0, "{}");
  news();
  receive<PbTeamInfo>(ACTION_TEAM_CREATE, 0, teamOf({2}));
  EXPECT_EQ(news(), "") << "he has been in another team since";
}

TEST_F(Teams, AGoalThatIsRefusedIsReplacedByTheTeamsOwn) {
  receive<PbTeamInfo>(ACTION_TEAM_QUERY_INFO, 0, teamOf({kMe}, 30));
  // The local goal is now 1 while the server still has 30. The refusal therefore asks for the team
  // again with 1311, and that answer will put the right goal back.
  team->SetGoal(1);  // as the panel does before the answer
  refuse(ACTION_TEAM_CHANGE_GOAL, 36803, 0);
  EXPECT_EQ(news(), "sent 1311 {};tip 36803 Ann;");
}

// An application counts only for a captain. With isAutoAccept it is answered at once with 1305;
// without it, it goes to the list for him to decide.
TEST_F(Teams, ApplicationsAreAcceptedListedOrBlocked) {
  const auto apply = [&](uint64_t dbid) { receive<PbTeamMember>(ACTION_TEAM_APPLY, 0, fmt(R"({{"dbid":{0}}})", dbid)); };
  apply(5);
  EXPECT_EQ(news(), "") << "he is no captain";
  receive<PbTeamInfo>(ACTION_TEAM_QUERY_INFO, 0, teamOf({kMe}));
  apply(5);
  EXPECT_EQ(news(), "sent 1305 {1=5};");

  // Of five applications three are listed: 6 is blocked by filterSet, and the second one of 5 is a
  // duplicate. That leaves 5, 7 and 8.
  team->isAutoAccept = false;
  team->filterSet->add(6);
  for (const uint64_t dbid : {5, 6, 7, 8, 5}) apply(dbid);
  ASSERT_EQ(team->teamApplyList.size(), 3u);
  receive<PbTeamInfo>(ACTION_TEAM_ACCEPT_APPLY, 0, teamOf({kMe, 5}));
  EXPECT_EQ(news(), "float 23035 P5;");
  EXPECT_EQ(team->teamApplyList.size(), 2u);
  // The code names the applicant, so 7 goes from the list and 8 remains.
  refuse(ACTION_TEAM_ACCEPT_APPLY, 36800, 7);
  EXPECT_EQ(news(), "tip 36800 Ann;");
  EXPECT_EQ(team->teamApplyList.size(), 1u);
  // P9 alone is announced, as P5 was already a member. With three members nobody else can join, so
  // the remaining application of 8 is dropped and panel 82 closes.
  receive<PbTeamInfo>(ACTION_TEAM_ACCEPT_APPLY, 0, teamOf({kMe, 5, 9}));
  EXPECT_EQ(news(), "float 23035 P9;close 82;") << "the team is full";
  EXPECT_TRUE(team->teamApplyList.empty());
}

// Invitations are told apart by team. The one from team 2 is blocked because its inviter, 6, is in
// teamFilterSet; the second one from team 1 replaces the first at its place, so the list holds
// team 1, now from 8, and team 3.
TEST_F(Teams, AnInvitationOfTheSameTeamTakesItsPlace) {
  const auto invite = [&](int32_t teamId, uint64_t inviter) {
    receive<PbTeamInfo>(ACTION_TEAM_INVITE, 0, fmt(R"({{"team_id":{0},"inviter_dbid":{1}}})", teamId, inviter));
  };
  team->teamFilterSet->add(6);
  invite(1, 5);
  invite(2, 6);
  invite(3, 7);
  invite(1, 8);
  ASSERT_EQ(team->teamInviteList.size(), 2u);
  EXPECT_EQ(team->teamInviteList[0]->inviter_dbid, 8u);
  // Here the code is the team, so the invitation of team 1 goes and that of team 3 stays until he
  // has joined a team, when none is needed any more.
  refuse(ACTION_TEAM_ACCEPT_INVITE, 36830, 1);
  EXPECT_EQ(shownPanel, PanelName::Team);
  EXPECT_EQ(team->teamInviteList.size(), 1u);
  receive<PbTeamInfo>(ACTION_TEAM_ACCEPT_INVITE, 0, teamOf({2, kMe}));
  EXPECT_TRUE(team->teamInviteList.empty());
  news();
  refuse(ACTION_TEAM_QUERY_INFO, 36801, 0);
  EXPECT_EQ(news(), "") << "he has no team, which is no news";
}

// The code of both refusals is 0, so the manager has to remember which invitation or application
// he agreed to. Each time he takes the second entry, and the first must remain; removing simply
// the front one would fail here.
TEST_F(Teams, WhatIsRefusedGoesAlsoWhenTheServerDoesntNameIt) {
  for (const int32_t id : {1, 2}) receive<PbTeamInfo>(ACTION_TEAM_INVITE, 0, fmt(R"({{"team_id":{0}}})", id));
  team->isAutoAccept = false;
  for (const int32_t id : {5, 6}) receive<PbTeamMember>(ACTION_TEAM_APPLY, 0, fmt(R"({{"dbid":{0}}})", id));
  manager->AgreeTeamInvite(2);
  refuse(ACTION_TEAM_ACCEPT_INVITE, 36801, 0);
  manager->AgreeTeamApply(6);
  refuse(ACTION_TEAM_ACCEPT_APPLY, 36804, 0);
  ASSERT_EQ(team->teamInviteList.size(), 1u);
  EXPECT_EQ(team->teamInviteList[0]->team_id, 1u);
  ASSERT_EQ(team->teamApplyList.size(), 1u);
  EXPECT_EQ(team->teamApplyList[0]->dbid, 5u);
}

// A repeated invitation gives the text 23038 instead of a request. An answer about player 5 ends
// the wait early.
TEST_F(Teams, TheSamePlayerIsInvitedAgainAfterAWhileOrAnAnswer) {
  manager->InvitePlayer(5);
  manager->InvitePlayer(5);
  EXPECT_EQ(news(), "sent 1302 {1=5};float 23038;");
  receive<PbTeamInfo>(ACTION_TEAM_INVITE, 5, "{}");
  manager->InvitePlayer(5);
  EXPECT_EQ(news(), "float 23042;sent 1302 {1=5};");
  // The last invitation had no answer, so it is the time alone, 11 seconds, that allows another.
  eng::clock().advance(11);
  manager->InvitePlayer(5);
  EXPECT_EQ(news(), "sent 1302 {1=5};");
}

TEST_F(Teams, AShortListOfCandidatesAsksForMore) {
  // Each answer fills the list of its query_type. Type 1 starts with seven candidates and type 2
  // with one.
  const auto list = [&](int32_t type, const std::string& candidates) {
    receive<PbCandidateList>(ACTION_TEAM_QUERY_CANDIDATE, 0,
                             fmt(R"({{"query_type":{0},"candidates":[{1}]}})", type, candidates));
  };
  // Makes this event appear in news() beside the requests.
  hearId("TeamEvents_PLAYER_LIST_CHANGE");
  list(1, R"({"dbid":1},{"dbid":2},{"dbid":3},{"dbid":4},{"dbid":5},{"dbid":6},{"dbid":7})");
  list(2, R"({"dbid":8})");
  news();
  // Six candidates remain in list 1, which is enough, so the change is reported and nothing is
  // requested. The next call is for type 2, whose list is short, and there 1310 follows with that
  // type.
  team->RemovePlayerFromList(2, 1);
  EXPECT_EQ(news(), "TeamEvents_PLAYER_LIST_CHANGE 1 ");
  team->RemovePlayerFromList(3, 2);
  EXPECT_EQ(news(), "TeamEvents_PLAYER_LIST_CHANGE 1 sent 1310 {1=2};");
}

TEST_F(Teams, AnEntryIsConfirmedOnceUntilItsAnswer) {
  receive<PbEnterMission>(ACTION_TEAM_WAIT_ENTER_MISSION, 0, R"({"mission_id":30})");
  EXPECT_EQ(shownPanel, PanelName::TeamConfirm);
  // The second Ready is held back until the server answers. A Refuse isn't held back: both of them
  // are sent below, so a no can't get lost behind an earlier request.
  manager->EnterMission(30, TeamManager::Ready);
  manager->EnterMission(30, TeamManager::Ready);
  EXPECT_EQ(news(), "sent 1313 {1=30,2=1};");
  receive<PbEnterMission>(ACTION_TEAM_ENTER_MISSION_PREPARE, 0, "{}");
  manager->EnterMission(30, TeamManager::Refuse);
  manager->EnterMission(30, TeamManager::Refuse);
  EXPECT_EQ(news(), "sent 1313 {1=30,2=0};sent 1313 {1=30,2=0};");
  // A code of 1 ends the question where 0 begins or updates it: the panel closes and enterMission
  // is cleared.
  receive<PbEnterMission>(ACTION_TEAM_WAIT_ENTER_MISSION, 1, R"({"mission_id":30})");
  EXPECT_EQ(news(), "close 84;");
  EXPECT_EQ(team->enterMission, nullptr);
}

TEST_F(Teams, ACaptainMayAskAgainAtOnceWhenSomebodyHasSaidNo) {
  // Two calls are joined into one text, in which a single request may appear. The order in which
  // they run doesn't matter, since one of them gives an empty text.
  const auto ask = [&] {
    MissionManager::Instance()->EnterMissionDirection(30);
    return news();
  };
  EXPECT_EQ(ask() + ask(), "sent 3 {1=30};");
  refuse(ACTION_TEAM_WAIT_ENTER_MISSION, 36809, 0);
  news();
  EXPECT_EQ(ask() + ask(), "sent 3 {1=30};");
  receive<PbEnterMission>(ACTION_TEAM_WAIT_ENTER_MISSION, 0, R"({"mission_id":30})");
  // His own no frees the request right away. Waiting for the server to end the question would
  // block him for as long as that message is under way.
  manager->EnterMission(30, TeamManager::Refuse);
  news();
  EXPECT_EQ(ask(), "sent 3 {1=30};") << "he himself, and on a slow line the end of the question is still on its way";
}

// The server may begin another question without a word about the end of the last one.
TEST_F(Teams, EachQuestionBeforeADungeonHasItsOwnCountDown) {
  receive<PbTeamInfo>(ACTION_TEAM_QUERY_INFO, 0, teamOf({5, kMe}));
  // The clock moves 10 seconds before each question. A result of 10 after a running question thus
  // means that its start was kept, and 0 that the count began anew.
  const auto secondsAfter = [&](const char* question) {
    eng::clock().advance(10);
    receive<PbEnterMission>(ACTION_TEAM_WAIT_ENTER_MISSION, 0, question);
    return eng::realTime() - team->missionStartTime;
  };
  secondsAfter(R"({"mission_id":30})");
  // The same dungeon with one more player ready is the same question going on. A question for 45
  // is a new one, and so is one for 45 in which nobody is ready after 5 and 1 had been: the number
  // of ready players can't fall within one question.
  EXPECT_FLOAT_EQ(secondsAfter(R"({"mission_id":30,"ready_dbids":[5]})"), 10);
  EXPECT_FLOAT_EQ(secondsAfter(R"({"mission_id":45})"), 0) << "another dungeon";
  secondsAfter(R"({"mission_id":45,"ready_dbids":[5,1]})");
  EXPECT_FLOAT_EQ(secondsAfter(R"({"mission_id":45})"), 0) << "the same one again";
}

// Names may contain markup, and a size of 900 would cover the panel. The tag must be gone from the
// text before the label gets it.
TEST_F(Teams, NoNameIsLargerThanTheQuestion) {
  tables.param(1112, "20");
  receive<PbTeamInfo>(ACTION_TEAM_QUERY_INFO, 0,
                      R"({"team_id":3,"captain_dbid":5,"members":[{"dbid":5,"name_bytes":"<size=900>Tom"}]})");
  receive<PbEnterMission>(ACTION_TEAM_WAIT_ENTER_MISSION, 0, R"({"mission_id":30})");
  TestInterface ui;
  std::string names;
  // The texts of all labels with the name are joined, so the check also fails when the name is
  // shown twice.
  for (const eng::Text* label : ui.open(PanelName::TeamConfirm).node().below<eng::Text>(true))
    if (contains(label->text(), "Tom")) names += label->text();
  EXPECT_EQ(names, "Tom");
}

TEST_F(Teams, WhoIsDismissedIsNotAskedAnyMore) {
  receive<PbEnterMission>(ACTION_TEAM_WAIT_ENTER_MISSION, 0, R"({"mission_id":30})");
  news();
  // The message names no other player, so it is he who has been dismissed. The question goes
  // together with the team, and contains() is used because the dismissal brings other news too.
  receive<PbTeamMember>(ACTION_TEAM_KICK, 0, "{}");
  EXPECT_TRUE(contains(news(), "close 84;"));
  EXPECT_EQ(team->enterMission, nullptr);
}

TEST(TeamEntry, IsRefusedByTheBackKeyToo) {
  PanelClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  // The question is put straight into the data, so the panel has something to show without a real
  // team.
  ofPlayer<TeamData>()->enterMission = make<PbEnterMission>();
  game.open(PanelName::TeamConfirm);
  // Stays -1 if nothing is called, which differs from both answers, since Refuse is 0.
  int32_t answer = -1;
  // Replaces the method while this object lives, so nothing reaches the server. The answer is the
  // second parameter and stands at index 2, behind the object and the mission.
  const Replaced answers(typeOf<TeamManager>(), "EnterMission", [&](auto a) { answer = a[2].template to<int32_t>(); });
  PanelManager::Instance()->EscapeCloseTopPanel();
  game.run(0.3);
  EXPECT_EQ(answer, TeamManager::Refuse);
  EXPECT_FALSE(isOpen(PanelName::TeamConfirm));
}

TEST(TeamPanels, ShowHimAsHeIsNowInATeamAndAlone) {
  constexpr uint32_t kGoldenFrame = 141;
  PanelClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  TeamManager::Instance()->CreateTeam();
  ASSERT_TRUE(game.until([] { return ofPlayer<TeamData>()->teamId() != 0; }));
  auto& panel = game.open(PanelName::Team);
  // Changes his frame and level on the server while the panel is already open, so the card has to
  // follow what arrives later and not what he was when the team was made.
  game.server.run(fmt("player.entity.frame_dress_id = {0} player.entity.level = 7", kGoldenFrame));
  const std::string card = "Container_paimingjiangli/List_content/item_0/";
  // The same card is checked twice: first he is a member of a team, then he is alone and the card
  // has to be made from the player himself. The half second lets the change arrive and be drawn.
  const auto expectHim = [&] {
    game.run(0.5);
    EXPECT_EQ(TestInterface::text(panel, card + "Label_txtdengji"), "Lv. 7");
    EXPECT_EQ(partOf<IconContainer>(panel.node(), card + "Container_touxiangkuang").icon(),
              GameData::fashion_helper::GetDressUpExtraIconId(kGoldenFrame, 1));
  };
  expectHim();
  TeamManager::Instance()->LeaveTeam();
  ASSERT_TRUE(game.until([] { return ofPlayer<TeamData>()->teamId() == 0; }));
  expectHim();
}
