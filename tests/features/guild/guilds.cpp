// What the client keeps of its guild, and the answers that cost something.
#include "core/action_config.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "core/time/TimerHeap.h"
#include "features/chat/ChatManager.h"
#include "features/guild/activities/guildOverlays.h"
#include "features/guild/envelopes/RedEnvelopeView.h"
#include "features/guild/GuildManager.h"
#include "features/guild/hegemony/hegemonyRewards.h"
#include "features/guild/home/GuildInfoView.h"
#include "features/guild/home/GuildMemberView.h"
#include "features/guild/RedEnvelopeData.h"
#include "kernel/formats/json.h"
#include "protocol/TessikProtoUtils.h"
#include "tables/FunctionWorld.h"
#include "tables/social/rankTables.h"
#include "tests/shared/TestInterface.h"
#include "ui/dialogs/InteractionManager.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/functions/tradeFunctions.h"
#include "ui/tips/SystemInfoManager.h"

namespace {

// These tests run without a server. What it would say is written as JSON or built as a message and
// given to the guild data or to GuildManager::OnAllianceResp, and what the client would send is
// caught by a Replaced method and noted in a local variable. Table rows, parameters and texts are
// laid down before the code that reads them runs. Tests with a TestInterface also open real
// panels, where events stand for the server's answers and settle lets the views finish before they
// are touched.
struct Guilds : FunctionWorld {
  Guilds() {
    for (const int32_t id : {83, 84, 86, 87, 95, 96, 97, 106}) function(id, "");
    tables.param(1080, "2");
    tables.param(1094, "6");
  }
  GuildDataManager& guild() { return *data->GuildData; }
};

TEST_F(Guilds, APageThatComesAgainReplacesItself) {
  // Feeds one page of members and returns the ids of the whole list in order, as one string. The
  // ids have a single digit each, so "12" can only mean member 1 and then member 2.
  const auto take = [&](uint32_t index, const std::vector<uint64_t>& members) {
    const auto page = make<PbAllianceMembers>();
    page->page_index = index;
    for (const uint64_t dbid : members) page->members.emplace_back(make<PbAllianceMemberData>())->member_dbid = dbid;
    guild().UpdateAllianceMembers(page);
    std::string all;
    for (const auto& member : *guild().membersData) all += toText(member->member_dbid);
    return all;
  };
  EXPECT_EQ(take(1, {1, 2}), "12");
  // A page that would leave a gap is dropped, not kept for later: when page 2 comes, the result is
  // "1234" without the 9.
  EXPECT_EQ(take(3, {9}), "12") << "the second one is missing";
  EXPECT_EQ(take(2, {3, 4}), "1234");
  EXPECT_EQ(take(2, {3, 4}), "1234");
  // A page replaces everything from its own place to the end. Page 2 with one member shortens the
  // list to "123", and a new page 1 removes the old second page as well.
  EXPECT_EQ(take(2, {3}), "123");
  EXPECT_EQ(take(1, {5}), "5");
}

TEST_F(Guilds, NothingOfTheOldOneStaysWhenHeLeaves) {
  player->alliance_state = 1;
  guild().UpdateAllianceBossStatus(fromJson<PbAllianceBoss>(R"({"enter_state":1,"open_dbid":5})"));
  EXPECT_TRUE(guild().isAllianceBossOpen);
  guild().myAllianceFightRank = 2;
  guild().pbTerritoryDatas = fromJson<PbTerritoryDatas>(R"({"territories":[{"territory_id":3}],"fight_force":900})");
  // The state is changed first and the notification follows, just as the guild data would find it
  // after a real change.
  player->alliance_state = 0;
  guild().OnAllianceStateChanged();
  EXPECT_FALSE(guild().isAllianceBossOpen);
  EXPECT_EQ(guild().myAllianceFightRank, 0);
  // The message with the territories is cleared only in part: the own force belongs to the guild
  // he left, the owners of the territories don't depend on him.
  EXPECT_EQ(guild().pbTerritoryDatas->fight_force, 0u);
  EXPECT_EQ(guild().pbTerritoryDatas->territories.size(), 1u) << "who holds which stays known";
  player->alliance_state = 1;
  // The very same message as at the start, with the same open_dbid. It opens the boss again only
  // if leaving has also wiped the memory of having seen it.
  guild().UpdateAllianceBossStatus(fromJson<PbAllianceBoss>(R"({"enter_state":1,"open_dbid":5})"));
  EXPECT_TRUE(guild().isAllianceBossOpen) << "the next guild's boss is news, too";
}

TEST_F(Guilds, HoldTheFirstHegemonyAfterAMergeOnItsOwnDay) {
  const auto dateOf = [](const char* day) { return Date::parse(fmt("2020-03-{0} 12:00:00", day)); };
  // After a merge on Wednesday the 4th the first hegemony is on Thursday the 5th, and after one on
  // Thursday the 5th it is on Sunday the 8th. After a merge on Sunday the 8th that day and the
  // Monday count, but neither the Tuesday nor the Monday a week later.
  const struct {
    const char *merged, *now;
    bool isFirst;
  } cases[] = {{"04", "05", true}, {"04", "06", false}, {"04", "08", false},                        // a Wednesday
               {"05", "08", true}, {"05", "09", false},                                             // a Thursday
               {"08", "08", true}, {"08", "09", true},  {"08", "10", false}, {"08", "16", false}};  // a Sunday
  for (const auto& c : cases) {
    // Gives the merge as a bare date without its hour, boxed as the caller of the replaced method
    // receives it.
    const Replaced merge(typeOf<Global>(), "GetMergeServerDate",
                         Replaced::Answer{[&](auto) { return crossing::box(Date(dateOf(c.merged).date())); }});
    // The clock takes a stamp a thousand times finer than the conversion yields. The cast comes
    // before the multiplication so that the product is worked out in 64 bits.
    Global::serverTimeStamp(uint64_t(TessikTimeUtil::UtcTime2ServerTimeStamp(dateOf(c.now))) * 1000);
    EXPECT_EQ(guild().IsCombineServerFirstHegemony(), c.isFirst) << c.merged << " " << c.now;
  }
}

TEST_F(Guilds, AMarkGoesWithItsPieceOfTheDepot) {
  tables.row("item_common", 7, "type = 3");
  // Cell 2 comes without item data, cells 4 and 9 hold item 7. Only the two filled ones are marked
  // below.
  guild().FillAllianceDepot(fromJson<PbAlliancePkg>(
      R"({"items":[{"cell_idx":2},{"cell_idx":4,"item_data":{"item_id":7}},{"cell_idx":9,"item_data":{"item_id":7}}]})"));
  EventDispatcher::TriggerEvent(GuildEvents::CLICK_BATCH_PROCESS_BTN);
  // Cell 4 is selected twice, and the second time neither doubles its mark nor takes it away: the
  // result is 4 and 9.
  for (const int32_t position : {4, 9, 4}) EventDispatcher::TriggerEvent(GuildEvents::SELECTED_BATCH_ITEM, position);
  EXPECT_EQ(guild()._selectedBatchCellIndexs, (std::vector{4, 9}));
  guild().UpdateAllianceDepot(fromJson<PbCellOption>(R"({"exec_type":3,"cell_item":{"cell_idx":4}})"));
  EXPECT_EQ(guild()._selectedBatchCellIndexs, std::vector{9}) << "another member has taken it";
  // Only marks whose items are in the given list survive, so an empty list clears the last one.
  guild().keepSelected(make<List<Ref<BaseItemInfo>>>());
  EXPECT_TRUE(guild()._selectedBatchCellIndexs.empty()) << "a filter has hidden it";
}

TEST_F(Guilds, APlaceInAFightShowsWhatItsRewardDraws) {
  for (const int32_t item : {7, 8}) tables.row("item_common", item, "type = 3");
  // Item 7 has weight 0 and item 8 weight 1, so only 8 can be drawn. The place must show 8 in its
  // first box and hide the second, instead of listing both candidates.
  tables.row("item_reward", 1, "random_type = 1, item1 = '7,8', item_value = '1,5', weight = '0,1'");
  tables.row("pvp_score_reward", 1, "score_rank = { 1 }, reward = 1");
  TestInterface ui;
  eng::Node& node = *eng::create("item");
  node.grown = true;
  node.add<ModuleGuild::GuildBossRankRewardItem>()->Data(GameData::pvp_score_reward::table[1]);
  EXPECT_EQ(partOf<ItemGrid>(node, "Container_wupin0").ItemID(), 8);
  EXPECT_FALSE(partOf(node, "Container_wupin1").activeSelf());

  // Item 1000999 has no row in item_common. It has to be skipped without leaving an empty box, so
  // 8 moves up into the first one. The same component is filled a second time, as a list does when
  // it reuses its rows.
  tables.row("item_reward", 2, "random_type = 4, item1 = '1000999,8', item_value = '1,5'");
  tables.row("pvp_score_reward", 2, "score_rank = { 2 }, reward = 2");
  node.get<ModuleGuild::GuildBossRankRewardItem>()->Data(GameData::pvp_score_reward::table[2]);
  EXPECT_EQ(partOf<ItemGrid>(node, "Container_wupin0").ItemID(), 8) << "no table knows the other one";
}

TEST_F(Guilds, AnEnvelopeWaitsForWhoeverCanActOnIt) {
  // Sends a list with a single envelope and returns the flag worked out from it. The dbid stays 1
  // throughout, so each call also checks that the flag of the previous state doesn't linger.
  const auto waits = [&](const std::string& fields) {
    const auto list = make<PbRedEnvelopeDatas>();
    list->datas.push_back(fromJson<PbRedEnvelope>("{\"envelope_dbid\":1," + fields + "}"));
    data->RedEnvelopeData->UpdateRedEnvelopeInfo(list);
    return data->RedEnvelopeData->hasSendOrGainRedEnvelope;
  };
  EXPECT_TRUE(waits(R"("envelope_state":2)"));
  EXPECT_FALSE(waits(R"("envelope_state":1,"sender_dbid":99)"));
  // State 1 concerns only the sender: the same state with sender 99 gave false just before, and
  // with the player's own id it gives true.
  EXPECT_TRUE(waits(fmt(R"("envelope_state":1,"sender_dbid":{0})", player->dbid())));
  EXPECT_FALSE(waits(R"("envelope_state":4)"));
}

TEST_F(Guilds, LettersOfAMembersWordsHaveTheUsualSize) {
  std::string said;
  const Replaced chat(typeOf<ChatManager>(), "SendClientChannelSystemMsg",
                      [&](auto arguments) { said = arguments[2].template to<std::string>(); });
  // Taking out the inner <size=1> joins the rest to a new tag, <size=90>, so one pass isn't
  // enough. The tags have to be removed until none is left. Colour tags are to stay.
  guild().SendAllianceNotice("<si<size=1>ze=90>Honk</size> at the <color=#ff0000>gate</color>");
  EXPECT_EQ(said, "Honk at the <color=#ff0000>gate</color>");

  tables.param(5361, "0");
  TestInterface ui;
  eng::Node& node = *eng::create("item");
  node.grown = true;
  auto& envelope = *node.add<ModuleGuild::RedEnvelopeItem>();
  const auto gift = make<PbRedEnvelope>();
  // An envelope's words take another way to the screen than the notice, through the text of its
  // label, and need the same cleaning.
  gift->post_script = "<size=90>Big</size>";
  envelope.Data(gift);
  EXPECT_EQ(partOf<eng::Text>(node, "Label_txtzhuti").text(), "Big");
}

TEST_F(Guilds, WhatMembersWriteGoesOnBehindACaret) {
  std::string said;
  const Replaced chat(typeOf<ChatManager>(), "SendClientChannelSystemMsg",
                      [&](auto arguments) { said = arguments[2].template to<std::string>(); });
  const auto home = make<PbAllianceHomeData>();
  home->alliance_notice = "Raid at 8 ^_^ bring potions";
  // Goes through the answer to the profile request rather than through SendAllianceNotice, because
  // the notice is taken out of the home data on this way. The whole text must arrive, including
  // what follows each caret.
  GuildManager::Instance()->OnAllianceResp(uint32_t(action_config::ACTION_ALLIANCE_PROFILE_REQ), 0,
                                           TessikProtoUtils::BuildProto(home));
  EXPECT_EQ(said, "Raid at 8 ^_^ bring potions");
}

TEST_F(Guilds, AChosenPrizeStaysChosenWhileTheLeaderLooksThroughTheMembers) {
  tables.row("item_common", 7, "type = 3");
  TestInterface ui;
  std::string sent;
  // Notes the member and the first prize of the request. As long as one of them isn't chosen, no
  // request may be made and the string stays empty.
  const Replaced request(typeOf<GuildManager>(), "AllianceDistributeReq", [&](auto arguments) {
    sent = fmt("{0} gets {1}", arguments[1], (*arguments[2].template to<Ref<List<int32_t>>>())[0]);
  });
  auto& panel = ui.open(PanelName::GuildHegemony);
  EventDispatcher::TriggerEvent(GuildEvents::SHOW_GUILD_ALLOT_VIEW);
  // The allotment view has to be built before the selections are announced, or it would miss the
  // events.
  ui.settle();
  EventDispatcher::TriggerEvent(GuildEvents::GUILD_ALLOT_SELECTED_ITEM, 7);
  // The id is cast because events carry typed values, and a bare 4 would travel as an int.
  EventDispatcher::TriggerEvent(GuildEvents::GUILD_ALLOT_SELECTED_PLAYER, uint64_t(4));
  // Stands for a newly arrived page of members. It takes away the choice of member 4 but not that
  // of prize 7, so choosing member 5 afterwards is enough for a complete request.
  EventDispatcher::TriggerEvent(GuildEvents::ACTION_ALLIANCE_MEMBERS_REQ);
  const auto allot = Ref(panel.node().below<ModuleGuild::GuildHegemonyAllotView>(true).at(0));
  allot->OnClickAllotBtn();
  EXPECT_EQ(sent, "") << "the mark of the member is gone";
  EventDispatcher::TriggerEvent(GuildEvents::GUILD_ALLOT_SELECTED_PLAYER, uint64_t(5));
  allot->OnClickAllotBtn();
  EXPECT_EQ(sent, "5 gets 7");
}

TEST_F(Guilds, APrizeIsHandedOutOnce) {
  // Sets the clock by hand, so that no server time passes between the two taps.
  Global::serverTimeStamp(1'000'000);
  TestInterface ui;
  int sent = 0;
  // Caught at the lowest step, below GuildManager, so that whatever holds back a repeated request
  // on the way is still at work. Only calls with the distribution's action are counted, since
  // opening the panel may send others.
  const Replaced request(typeOf<Entity>(), "RpcCall", [&](auto arguments) {
    sent += arguments[2].template to<std::vector<Value>>()[0].template to<int32_t>() ==
            int32_t(action_config::ACTION_ALLIANCE_DISTRIBUTE_REQ);
  });
  auto& panel = ui.open(PanelName::GuildHegemony);
  EventDispatcher::TriggerEvent(GuildEvents::SHOW_GUILD_ALLOT_VIEW);
  ui.settle();
  EventDispatcher::TriggerEvent(GuildEvents::GUILD_ALLOT_SELECTED_ITEM, 7);
  EventDispatcher::TriggerEvent(GuildEvents::GUILD_ALLOT_SELECTED_PLAYER, uint64_t(4));
  const auto allot = Ref(panel.node().below<ModuleGuild::GuildHegemonyAllotView>(true).at(0));
  for (int tap = 0; tap < 2; tap++) allot->OnClickAllotBtn();
  EXPECT_EQ(sent, 1);
}

TEST_F(Guilds, WhoIsLeavingIsNotAskedAgain) {
  TestInterface ui;
  // Swallows the request, so that leaving stays unanswered until the test itself gives the answer.
  const Replaced request(typeOf<Entity>(), "RpcCall", [](auto) {});
  eng::Node& node = *eng::create("members");
  node.grown = true;
  const auto members = node.add<ModuleGuild::GuildMemberView>();
  int questions = 0;
  const Replaced counted(typeOf<MessageBox>(), "Show", [&](auto) { questions++; });
  // Returns the running total, not the questions of this tap alone: 0 while the request is under
  // way, then 1 for the single tap after the refusal.
  const auto questionsAfterTap = [&] {
    members->OnClickQuitGuildBtn();
    return questions;
  };
  GuildManager::Instance()->AllianceActiveQuitReq();
  EXPECT_EQ(questionsAfterTap(), 0);
  // The refusal must clear the mark of a pending request. Otherwise the player could never ask to
  // leave again.
  GuildManager::Instance()->OnAllianceResp(uint32_t(action_config::ACTION_ALLIANCE_ACTIVE_QUIT_REQ), 5401, {});
  EXPECT_EQ(questionsAfterTap(), 1) << "the server has refused it";
}

TEST_F(Guilds, WhoHasAppliedToAllNeedntDoSoForTheNextPage) {
  tables.param(1072, "2,12");
  TestInterface ui;
  const Replaced request(typeOf<Entity>(), "RpcCall", [](auto) {});
  player->alliance_rank_state = 1;
  auto& panel = ui.open(PanelName::GuildCreate);
  const auto canApply = [&] {
    return partOf<KButton>(panel.node(), "Container_lianmengliebiao/Button_yijianshenqing").interactable();
  };
  // The data is updated first and the event follows, because the view reads the list when it hears
  // of the answer.
  const auto take = [&](const char* page) {
    guild().UpdateAllianceData(fromJson<PbAllianceRankList>(page));
    EventDispatcher::TriggerEvent(GuildEvents::ACTION_ALLIANCE_RANK_REQ);
  };
  take(R"({"page_index":1,"alliances":[{"alliance_dbid":1},{"alliance_dbid":2}]})");
  EXPECT_TRUE(canApply());
  EventDispatcher::TriggerEvent(GuildEvents::ACTION_ALLIANCE_ONEKEY_APPLY_REQ);
  EXPECT_FALSE(canApply());
  // Alliance 3 wasn't on the page when he applied to all. Its arrival must not bring the button
  // back to life.
  take(R"({"page_index":2,"alliances":[{"alliance_dbid":3}]})");
  EXPECT_FALSE(canApply());
}

TEST_F(Guilds, OnlyATapOnAgreeJoins) {
  tables.param(1282, "30");
  TestInterface ui;
  std::vector<int32_t> replies;
  const Replaced reply(typeOf<GuildManager>(), "ReplyInvitationReq",
                       [&](auto arguments) { replies.push_back(arguments[1].template to<int32_t>()); });
  const auto invitation = fromJson<PbInviteMessage>(R"({"alliance_dbid":5,"inviter_dbid":6})");
  auto& panel = ui.open(PanelName::GuildInvitePanel, invitation);
  // Agreeing gives one reply, though the panel goes away afterwards as well: a second one for the
  // closing would show up in the list below.
  ui.tap(panel, "Button_tongyi");
  ui.open(PanelName::GuildInvitePanel, invitation);
  // Closes the panel without a tap on either button, which counts as a refusal. So no invitation
  // is left without a reply.
  UIManager::Instance()->ClosePanel(PanelName::GuildInvitePanel, false);  // as scripts may
  using ModuleGuild::InviteReply;
  EXPECT_EQ(replies, (std::vector<int32_t>{InviteReply::Agree, InviteReply::Refuse}));
}

// Falk's guild is 5, Dorian's is 7.
TEST_F(Guilds, TheNextInvitationWaitsForTheAnswer) {
  tables.param(1282, "30");
  player->isInWorld = true;
  TestInterface ui;
  std::string replies;
  const Replaced reply(typeOf<GuildManager>(), "ReplyInvitationReq",
                       [&](auto a) { replies += fmt("{0} to {1} of {2};", a[1], a[2], a[3]); });
  // Delivers an invitation as the server would, through the common answer handler. The doubled
  // braces come out of fmt as single ones for the JSON.
  const auto invite = [&](uint64_t guild, uint64_t inviter) {
    const auto invitation =
        fromJson<PbInviteMessage>(fmt(R"({{"alliance_dbid":{0},"inviter_dbid":{1}}})", guild, inviter));
    GuildManager::Instance()->OnAllianceResp(uint32_t(action_config::ACTION_ALLIANCE_RECIVE_JOIN_REQ), 0,
                                             TessikProtoUtils::BuildProto(invitation));
  };
  // Lets a frame pass and the timers tick, after which the next invitation must have asked for its
  // panel by itself. Resetting shownPanel first keeps the earlier request from passing for the new
  // one. The test then opens the panel with the data that was asked for.
  const auto openNext = [&]() -> BasePanel& {
    shownPanel = 0;
    eng::engine().step(1);
    TimerHeap::Tick();
    EXPECT_EQ(shownPanel, PanelName::GuildInvitePanel);
    return ui.open(PanelName::GuildInvitePanel, shownData);
  };
  TimerHeap::Tick();
  invite(5, 50);
  auto& first = ui.open(PanelName::GuildInvitePanel, shownData);
  invite(7, 70);
  invite(5, 51);
  ui.tap(first, "Button_jujue");
  // Refusing guild 5 also answers its second invitation, from 51, with the same reply 1. The one
  // from guild 7 is still waiting and gets no answer yet.
  EXPECT_EQ(replies, "1 to 50 of 5;1 to 51 of 5;");
  auto& second = openNext();
  invite(5, 50);
  ui.tap(second, "Button_tongyi");
  // Agreeing to guild 7 sends 0 to its inviter and at once refuses guild 5, which had invited
  // again in the meantime, as he can join only one.
  EXPECT_EQ(replies, "1 to 50 of 5;1 to 51 of 5;0 to 70 of 7;1 to 50 of 5;");

  replies = "";
  invite(5, 50);
  auto& last = ui.open(PanelName::GuildInvitePanel, shownData);
  invite(7, 70);
  // With the toggle on, the refusal becomes reply 2 and reaches every waiting invitation,
  // whichever guild it is from. So 70 of guild 7 is answered without ever being shown.
  partOf<KToggle>(last.node(), "Toggle_jujue").on(true);
  ui.tap(last, "Button_jujue");
  EXPECT_EQ(replies, "2 to 50 of 5;2 to 70 of 7;");
}

TEST_F(Guilds, AnInvitationOutlastsANewMapButNoOtherGuild) {
  tables.param(1282, "30");
  player->isInWorld = true;
  TestInterface ui;
  // Here a request to show a panel really opens it, so the test can see whether one comes back by
  // itself.
  const Replaced shows(typeOf<ExtensionUtil>(), "Show",
                       [](auto a) { UIManager::Instance()->ShowPanel(a[0].template to<int32_t>(), a[1]); });
  std::string replies;
  const Replaced reply(typeOf<GuildManager>(), "ReplyInvitationReq",
                       [&](auto a) { replies += fmt("{0} to {1};", a[1], a[3]); });
  TimerHeap::Tick();
  for (const int32_t guild : {5, 7})
    GuildManager::Instance()->OnAllianceResp(
        uint32_t(action_config::ACTION_ALLIANCE_RECIVE_JOIN_REQ), 0,
        TessikProtoUtils::BuildProto(fromJson<PbInviteMessage>(fmt(R"({{"alliance_dbid":{0}}})", guild))));
  // Clears away the open panels. The check of the panels to show must then bring the invitation
  // back, since it hasn't been answered.
  UIManager::Instance()->ResetAllLayer(true);
  ui.settle();
  UIManager::Instance()->OnCheckPanelShow();
  ASSERT_TRUE(PanelManager::Instance()->IsPanelShowing(PanelName::GuildInvitePanel));
  player->alliance_state = 1;  // an older application was accepted
  // Held by a Ref for the whole tap, because the tap closes the panel it is working on.
  ui.tap(*Ref(PanelManager::Instance()->GetPanel(PanelName::GuildInvitePanel)), "Button_jujue");
  eng::engine().step(1);
  TimerHeap::Tick();
  ui.settle();
  EXPECT_FALSE(PanelManager::Instance()->IsPanelShowing(PanelName::GuildInvitePanel));
  // Only guild 5 was refused by hand. The invitation of guild 7 would have been next, but as he
  // now has a guild it is refused without a panel.
  EXPECT_EQ(replies, "1 to 5;1 to 7;");
}

TEST_F(Guilds, TheCallToTheDefenceWaitsForTheOpenQuestion) {
  tables.text(54091, "Come!");
  player->isInWorld = true;
  TestInterface ui;
  TimerHeap::Tick();
  ask({.text = std::string("Buy it?")});
  ui.settle();
  guild().pbAllianceDefendFight = fromJson<PbAllianceDefendFight>(R"({"enter_state":1,"open_dbid":5})");
  GuildManager::Instance()->ShowGuildDefenseMsg();
  // Settles first, then reads the text of whichever question the message box shows now.
  const auto question = [&] {
    ui.settle();
    const Ref box = PanelManager::Instance()->GetPanel(PanelName::MessageBox);
    return ui.text(*box, "Container_middleCenter/ScrollView_content/mask/content/Label_txtContent");
  };
  EXPECT_EQ(question(), "Buy it?");
  // Closes the open question and lets time pass, since a waiting call is brought up by a timer and
  // not by the closing itself.
  const auto answer = [&] {
    MessageBox::CloseMessageBox();
    eng::engine().step(2);
    TimerHeap::Tick();
    ui.settle();
  };
  // Together with the call above, three are now made while the question is open. They must end as
  // a single "Come!", and a further one while that is showing must not repeat it.
  for (int i = 0; i < 2; i++) GuildManager::Instance()->ShowGuildDefenseMsg();
  answer();
  EXPECT_EQ(question(), "Come!");
  GuildManager::Instance()->ShowGuildDefenseMsg();
  answer();
  EXPECT_FALSE(PanelManager::Instance()->IsPanelShowing(PanelName::MessageBox)) << "he has heard it";
  ask({.text = std::string("Buy it?")});
  GuildManager::Instance()->ShowGuildDefenseMsg();
  EXPECT_EQ(question(), "Buy it?");
  // The fight ends while the call still waits behind the question. Its state therefore has to be
  // looked at again when its turn comes, not only when it is made.
  guild().pbAllianceDefendFight->enter_state = 2;
  answer();
  EXPECT_FALSE(PanelManager::Instance()->IsPanelShowing(PanelName::MessageBox)) << "it is over";
}

TEST_F(Guilds, APieceOfTheDepotThatWasReplacedIsNotPaidFor) {
  for (const int32_t id : {8, 9}) tables.row("item_common", id, "type = 3");
  std::string sent;
  const Replaced exchange(typeOf<GuildManager>(), "AllianceExchangeItemReq",
                          [&](auto a) { sent += fmt("cell {0};", a[1]); });
  const Replaced tells(typeOf<SystemInfoManager>(), "Show", [&](auto a) { sent += fmt("tip {0};", a[1]); });
  const auto fillWith = [&](int32_t item) {
    guild().FillAllianceDepot(fromJson<PbAlliancePkg>(
        fmt(R"({{"items":[{{"cell_idx":3,"item_data":{{"item_id":{0},"item_cnt":1}}}}]}})", item)));
  };
  fillWith(8);
  // The tip keeps the piece as it was when it was opened, while each later filling puts new
  // objects into the depot.
  const auto tip = make<ItemToolTipsDataWrapper>(guild().allianceDepotList->items.back());
  const auto take = [&] { make<ModuleCommonUI::ToolTipExchangeFunction>()->ClickHandler(tip); };
  // The same item in the same cell, but a new object: the exchange must still go through, so the
  // comparison can't be one of identity.
  fillWith(8);
  take();
  fillWith(9);
  take();
  // The first tap sends the request for cell 3. By the second one the cell holds item 9 instead of
  // 8, so he gets a message and no request goes out.
  EXPECT_EQ(sent, "cell 3;tip 35857;");
}

// The server doesn't tell him of its own accord what his deed has changed.
TEST_F(Guilds, WhatHeHasChangedIsAskedForAnew) {
  const Replaced notice(typeOf<GuildManager>(), "ShowGuildBossMsg", [](auto) {});
  int32_t asked = 0;
  // Notes the action of the latest request, which is the first value in the list of the call.
  const Replaced request(typeOf<Entity>(), "RpcCall", [&](auto arguments) {
    asked = arguments[2].template to<std::vector<Value>>()[0].template to<int32_t>();
  });
  using enum action_config;
  const std::pair<action_config, action_config> cases[] = {
      {ACTION_ALLIANCE_SET_APPLY_REQ, ACTION_ALLIANCE_SETTING_REQ},
      {ACTION_ALLIANCE_MOD_NAME_REQ, ACTION_ALLIANCE_PROFILE_REQ},
      {ACTION_ALLIANCE_BOSS_STONE_REQ, ACTION_ALLIANCE_BOSS_INFO_REQ},
      {ACTION_ALLIANCE_OPEN_BOSS_REQ, ACTION_ALLIANCE_BOSS_INFO_REQ},
  };
  for (const auto& [deed, question] : cases) {
    // Zero reports success and the body is empty, so the client can't learn the new state from
    // this answer and has to ask the matching question.
    GuildManager::Instance()->OnAllianceResp(uint32_t(deed), 0, {});
    EXPECT_EQ(asked, int32_t(question)) << int32_t(deed);
  }
}

TEST_F(Guilds, WhatIsWrittenBehindTheSavedNoticeIsNotTakenForSaved) {
  tables.param(1077, "2,80");
  TestInterface ui;
  const Replaced request(typeOf<Entity>(), "RpcCall", [](auto) {});
  const Ref home = ui.open(PanelName::GuildInfo).node().below<ModuleGuild::GuildInfoView>(true).at(0);
  auto& field = partOf<KInputField>(home->node(), "Container_xuanyan/Input_validateInput");
  home->OnClickModifyManifestoBtn();
  field.text("Be kind");
  home->OnClickConfirmModifyManifestoBtn();
  field.text("Be kind to geese");
  // The answer to the first saving comes when the field already holds more than was sent. It must
  // neither lock the field nor take the longer text for the saved one.
  EventDispatcher::TriggerEvent(GuildEvents::ACTION_ALLIANCE_MOD_NOTICE_REQ);
  EXPECT_TRUE(field.interactable()) << "he goes on";
  home->OnClickCancelModifyManifestoBtn();
  // Cancelling returns to what was sent on confirming, "Be kind", and not to what the field held
  // when the answer came.
  EXPECT_EQ(field.text(), "Be kind");
}

// Somebody above him leaves while the finger lies on his row.
TEST_F(Guilds, TheMenuIsAboutWhomHePressed) {
  TestInterface ui;
  auto& panel = ui.open(PanelName::GuildInfo);
  const Ref view = panel.node().below<ModuleGuild::GuildMemberView>(true).at(0);
  view->node().active(true);
  const auto showMembers = [&](const char* members) {
    guild().UpdateAllianceMembers(fromJson<PbAllianceMembers>(members));
    view->RefreshContent();
    ui.settle();
  };
  showMembers(R"({"page_index":1,"members":[{"member_dbid":7},{"member_dbid":8},{"member_dbid":9}]})");
  uint64_t about = 0;
  const Replaced menu(typeOf<InteractionManager>(), "ShowInteraction",
                      [&](auto a) { about = a[1].template to<Ref<PbAllianceMemberData>>()->member_dbid; });
  // The second row, which shows member 8 at first. The row itself stays when the list shrinks, but
  // then shows member 9.
  const auto row = Ref(view->node().below<ModuleGuild::GuildMemberItem>(true).at(1));
  const auto press = make<eng::PointerEvent>();
  const auto pressDown = [&] {
    // Every component of the row gets the press, whichever of them listens. The loop runs over a
    // copy, so a handler that changes the components doesn't disturb it.
    for (const auto& part : std::vector(row->node().components())) part->pointerDown(*press);
  };
  pressDown();
  showMembers(R"({"page_index":1,"members":[{"member_dbid":8},{"member_dbid":9}]})");
  row->pointerClick(*press);
  // The member is fixed at the press, not at the click: 8 was under the finger, although the row
  // shows 9 by now.
  EXPECT_EQ(about, 8u);
  pressDown();
  row->pointerClick(*press);
  // A new press must replace the remembered member, so the same row now leads to 9.
  EXPECT_EQ(about, 9u);
}

}  // namespace
