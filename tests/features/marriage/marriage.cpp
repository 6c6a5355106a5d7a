// What the client keeps of a marriage, and the panels that could ask or spend too much.
#include "core/action_config.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "core/time/TimerHeap.h"
#include "events/FriendEvent.h"
#include "events/MarrySystemEvents.h"
#include "events/TitleEvents.h"
#include "features/character/titles/TitleData.h"
#include "features/dungeon/CopyData.h"
#include "features/marriage/MarryManager.h"
#include "features/social/FriendData.h"
#include "features/social/SocialWorld.h"
#include "kernel/text.h"
#include "tables/social/coupleHelpers.h"
#include "tests/shared/TestInterface.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/dialogs/MessageConfirmBox.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/lists/DropDownList.h"
#include "world/player/ofPlayer.h"

namespace {

using enum action_config;

// Each test starts at noon on a fixed day with a one-row wedding setup. Tests act as the server by
// handing answers to the manager, then read the kept data, the recorded panel and the recorded
// messages.
struct Marriages : SocialWorld {
  static constexpr int32_t kPartner = 11041;
  Marriages() {
    for (const int32_t id : {163, 164, 165, 168, 169}) function(id, "");
    tables.param(1196, "5");
    // The first and last hour on offer, both included: 19 to 21 gives the three slots that hours()
    // lists.
    tables.param(1197, "19,21");
    // The length of a wedding is found in two steps: the party row names instance 42, and its
    // time_win of 1800000 ms makes half an hour, hence 19:00-19:30.
    tables.row("party", 1, "instance_id = 42");
    tables.row("instance", 42, "time_win = 1800000");
    tables.row("pandora_box", 1, "days = 7");
    becomes("2024-03-05 12:00:00");
  }
  // The parsed time becomes a stamp in seconds, while the client's clock takes milliseconds. The
  // cast comes before the multiplication because a present-day stamp times 1000 no longer fits
  // into 32 bits.
  static void becomes(const char* time) {
    Global::serverTimeStamp(uint64_t(TessikTimeUtil::UtcTime2ServerTimeStamp(Date::parse(time))) * 1000);
  }
  // Writes only the attribute and tells nobody; 0 means no partner. A test that needs the client
  // to react must afterwards announce the change itself.
  void marry(uint64_t partner) { player->attributes[kPartner] = double(partner); }
  // Goes straight into the manager's handler, with 0 in the place where a refusal carries its
  // error number; tests of a refusal therefore call OnMarriageResp themselves. What the code means
  // depends on the action: a flag in some, the other player's id in others. The default message
  // type fits only some actions, so a body of another type must be named.
  template<class Pb = PbMarriageInfo>
  void answer(action_config action, uint64_t code, const std::string& json = "", const std::string& name = "") {
    const auto more = make<LuaTable>();
    if (!name.empty()) more->Add("name", name);
    MarryManager::Instance()->OnMarriageResp(uint32_t(action), 0, code, json.empty() ? Bytes() : bytes<Pb>(json), more);
  }
  MarryData& marriage() { return *data->MarryData; }
  std::string hours() {
    std::string taken;
    for (const auto& [hour, slot] : marriage().AppointInfoDict()->entries)
      taken += slot->txtTime + (slot->isBook ? " taken;" : ";");
    return taken;
  }
};

// A stage is full at ten and the next begins with one: 20 is still 1-10, and 21 is 2-1. A plain
// division by ten would get the full stages wrong, and level 0 stands apart as 0-0.
TEST_F(Marriages, HeartLocksCountStagesOfTen) {
  tables.text(1, "{0}-{1}");
  const std::pair<int32_t, const char*> cases[] = {{0, "0-0"},   {5, "0-5"},  {10, "0-10"}, {11, "1-1"},
                                                   {20, "1-10"}, {21, "2-1"}, {30, "2-10"}};
  for (const auto& [level, text] : cases) EXPECT_EQ(marriage().GetHeartLockLevelStr(1, level), text) << level;
}

TEST_F(Marriages, AnHourIsTakenForOneDay) {
  EXPECT_EQ(hours(), "19:00-19:30;20:00-20:30;21:00-21:30;");
  // Hour 7 lies outside the 19 to 21 of the table and must leave no trace; only 20 is marked.
  answer<PbWeddingInfo>(ACTION_MARRIAGE_QUERY_WEDDING, 1, R"({"weddings_during_time":[20,7]})");
  // On the same day a further answer adds to the earlier ones, so 20 stays taken although this one
  // names only 21.
  answer<PbWeddingInfo>(ACTION_MARRIAGE_QUERY_WEDDING, 1, R"({"weddings_during_time":[21]})");
  EXPECT_EQ(hours(), "19:00-19:30;20:00-20:30 taken;21:00-21:30 taken;");
  // With the first answer of a new day the marks of the day before fall away: 20 and 21 are free
  // again, and only 19 is taken.
  becomes("2024-03-06 12:00:00");
  answer<PbWeddingInfo>(ACTION_MARRIAGE_QUERY_WEDDING, 1, R"({"weddings_during_time":[19]})");
  EXPECT_EQ(hours(), "19:00-19:30 taken;20:00-20:30;21:00-21:30;");
}

// 19:00 plus 3600000 ms has to carry into the hour and read 20:00, not 19:60.
TEST_F(Marriages, AWeddingOfAWholeHourEndsAtTheNextOne) {
  tables.row("instance", 42, "time_win = 3600000");
  EXPECT_EQ(hours(), "19:00-20:00;20:00-21:00;21:00-22:00;");
}

// The answer to his own proposal ends a received one, with its time.
TEST_F(Marriages, AProposalWaitsUntilItIsAnsweredOrHeProposesHimself) {
  const std::string proposal = R"({"proposer_dbid":7,"proposer_name_bytes":"Anna"})";
  // With code 1 the message is somebody's proposal to the player; with code 0, as further down,
  // the same action answers his own.
  answer<PbProposerInfo>(ACTION_MARRIAGE_PROPOSE, 1, proposal);
  EXPECT_EQ(shownPanel, PanelName::MarryMe);
  EXPECT_EQ(marriage().proposerInfo->proposer_name, "Anna");
  // The player has five minutes, counted from the arrival of the proposal.
  EXPECT_EQ(marriage().secondsForAnswer(), 300);
  answer(ACTION_MARRIAGE_PROPOSE, 0);
  EXPECT_FALSE(marriage().proposerInfo);
  // A negative number says that no proposal waits.
  EXPECT_LT(marriage().secondsForAnswer(), 0);

  answer<PbProposerInfo>(ACTION_MARRIAGE_PROPOSE, 1, proposal);
  // The reply to a proposal brings the other's name in the Lua table and not in a message body.
  // Code 0 shows that name in a floating text and leaves no marriage behind.
  answer(ACTION_MARRIAGE_PROPOSE_RESPONSE, 0, "", "Bertram");
  EXPECT_EQ(news(), "float 40043 Bertram;");
  EXPECT_LT(marriage().secondsForAnswer(), 0);
  EXPECT_FALSE(marriage().marriageInfo);
}

TEST_F(Marriages, NothingOfAPartnerStaysAfterTheDivorce) {
  // The attribute has to name the partner first, since the answer about her is dropped while it is
  // 0, as the end of this test shows.
  marry(7);
  answer(ACTION_MARRIAGE_QUERY_FERE_INFO, 0, R"({"fere_dbid":7,"fere_name_bytes":"Anna"})");
  answer<PbBoxInfo>(ACTION_MARRIAGE_GET_BOX_INFO, 0, R"({"gain_time":1709600000})");
  EXPECT_TRUE(marriage().spouse());
  EXPECT_TRUE(marriage().IsHavePandoraReward);
  marry(0);
  // Setting the attribute to 0 alone clears nothing; this call is what makes the data drop the
  // partner and the box's reward.
  marriage().UpdateWhenFereInfoChanged();
  EXPECT_FALSE(marriage().IsHavePandoraReward);
  // This answer was asked for while they were married. If it were kept, the divorced player would
  // have a spouse again.
  answer(ACTION_MARRIAGE_QUERY_FERE_INFO, 0, R"({"fere_dbid":7,"fere_name_bytes":"Anna"})");
  EXPECT_FALSE(marriage().marriageInfo) << "the answer has come too late";
}

// The server may tell him of the same partner again, as when her heart lock has grown.
TEST_F(Marriages, ARefusedPartnerStaysRefused) {
  // Takes the way of a real attribute change, through the player's own handler, so that the test
  // also covers the link from there to the marriage data.
  const auto isTold = [&](uint64_t partner) {
    marry(partner);
    player->OnAttributeChange(kPartner);
  };
  isTold(7);
  answer(ACTION_MARRIAGE_QUERY_FERE_INFO, 0, R"({"fere_dbid":7,"fere_name_bytes":"Anna"})");
  marriage().is_default_reject = true;
  // Word of partner 7 again must keep the flag; only a different id, 8 below, clears it.
  isTold(7);
  EXPECT_TRUE(marriage().is_default_reject);
  isTold(8);
  EXPECT_FALSE(marriage().is_default_reject);
}

TEST_F(Marriages, AGiftBoxLastsSomeDays) {
  marry(7);
  const auto bought = uint32_t(Global::serverTimeStampSecond());
  // A stamp of 0 means that no box was bought. That gives no value at all, which differs from 0
  // days, the result for a box that has run out.
  EXPECT_EQ(marriage().daysOfBox(0), std::nullopt);
  // The table grants 7 days, and right after the purchase 6 are counted as left.
  EXPECT_EQ(marriage().daysOfBox(bought), 6);
  // Fifteen days later the 7 are long over, and the count stops at 0 instead of turning negative.
  becomes("2024-03-20 12:00:00");
  EXPECT_EQ(marriage().daysOfBox(bought), 0);
  // Without a partner there is no box to count, even with a valid time of purchase.
  marry(0);
  EXPECT_EQ(marriage().daysOfBox(bought), std::nullopt);
}

TEST_F(Marriages, AGuestIsInvitedAlsoWhenHisRowHasLeftTheScreen) {
  player->isInWorld = true;
  // The name carries a size tag that would blow up the row; the panel has to show it as plain
  // Anna.
  data->FriendData->OtherAddFriend(message<PbAvatarData>(R"({"dbid":7,"name":"<size=900>Anna"})"));
  TestInterface ui;
  auto& panel = ui.open(PanelName::MarryInvite);
  const std::string row = "Container_yaoqingbinke/ScrollView_haoyou/mask/content/item_0/";
  EXPECT_EQ(TestInterface::text(panel, row + "Container_buzaixian/Label_txtwanjiamingzi"), "Anna");
  ui.tap(panel, row + "Button_yaoqing");
  ui.part(panel, "Container_yaoqingbinke/ScrollView_haoyou").active(false);  // he looks at another tab
  // Only the end is compared because opening the panel has sent requests of its own. Field 1 holds
  // the invited friend's id.
  EXPECT_TRUE(news().ends_with("sent 5374 {1=7,2=0};"));
  // The code is the id of the guest who was invited. The row is hidden by now, yet the answer must
  // still be handled and its request sent.
  answer(ACTION_MARRIAGE_WEDDING_INVITE, 7);
  EXPECT_EQ(news(), "sent 5377 {};");
  ui.part(panel, "Container_yaoqingbinke/ScrollView_shenqing").active(true);
  // news() hands out what was recorded and empties the record, so this call throws away what
  // showing the tab has sent.
  news();
  // With the other tab in view, the answer leads to two more requests, one of them 5373, which
  // asks for the wedding's state.
  answer(ACTION_MARRIAGE_WEDDING_INVITE, 8);
  EXPECT_EQ(news(), "sent 5378 {};sent 5373 {1=1};sent 5377 {};");
}

TEST_F(Marriages, WhoAsksTooOftenIsRefusedUnasked) {
  answer(ACTION_MARRIAGE_ASK_BOX, 7, "", "Anna");
  EXPECT_EQ(shownPanel, PanelName::MessageConfirmBox);
  // Calls the box's own callback. The true extends the refusal to later wishes of the same asker,
  // whereas a plain tap on the button, as in the next test, leaves them to be asked about again.
  shownData.to<Ref<MessageConfirmBoxData>>()->rejectAction(true);
  // Cleared so that the 0 checked below proves that no second box was opened.
  shownPanel = 0;
  answer(ACTION_MARRIAGE_ASK_BOX, 7, "", "Anna");
  EXPECT_EQ(shownPanel, 0);
  // One refusal comes from the callback and one was sent by itself for the second wish: the asker
  // gets an answer each time, even when the player sees nothing.
  EXPECT_EQ(news(), "sent 5388 {};sent 5388 {};");
  answer(ACTION_MARRIAGE_ASK_BOX, 8, "", "Clara");
  EXPECT_EQ(shownPanel, PanelName::MessageConfirmBox) << "that is another partner";
}

TEST_F(Marriages, AWishThatComesAgainIsAnsweredOnce) {
  player->isInWorld = true;
  TestInterface ui;
  // Elsewhere the tests only record which panel would be shown. Here the calls lead to the real UI
  // manager, because the order in which boxes open and close is what is tested.
  const Replaced shows(typeOf<ExtensionUtil>(), "Show",
                       [](auto a) { UIManager::Instance()->ShowPanel(a[0].template to<int32_t>(), a[1]); });
  const Replaced closes(typeOf<ExtensionUtil>(), "Close",
                        [](auto a) { UIManager::Instance()->ClosePanel(a[0].template to<int32_t>()); });
  // Lets time, timers and the interface run before looking, so that a box that is due only later
  // is found as well.
  const auto isAsked = [&] {
    eng::engine().step(2);
    TimerHeap::Tick();
    ui.settle();
    return PanelManager::Instance()->IsPanelShowing(PanelName::MessageConfirmBox);
  };
  const auto refuse = [&] {
    ui.tap(*Ref(PanelManager::Instance()->GetPanel(PanelName::MessageConfirmBox)), "Container_tips/Button_reject");
  };
  const auto wish = [&] { answer(ACTION_MARRIAGE_ASK_BOX, 7, "", "Anna"); };
  TimerHeap::Tick();
  // Both wishes arrive before a box is up, and a third while it shows. One box stands for all
  // three, and one refusal ends them.
  for (int i = 0; i < 2; i++) wish();
  ASSERT_TRUE(isAsked());
  wish();
  refuse();
  EXPECT_FALSE(isAsked());
  // A box about something else now holds the place, and the three wishes that follow have to wait
  // behind it. It has no callbacks, so refusing it sends nothing.
  ModuleCommonUI::MessageConfirmBox::Show("", "Another place?", "", false, nullptr, nullptr);
  for (int i = 0; i < 3; i++) wish();
  // This refuses the other question; only then does the box for the wishes appear, and the next
  // refusal belongs to that one.
  refuse();
  ASSERT_TRUE(isAsked());
  refuse();
  EXPECT_FALSE(isAsked());
  // Six wishes in two groups of three make two answers.
  EXPECT_EQ(news(), "sent 5388 {};sent 5388 {};");
}

// ---- Babies

struct Babies : Marriages {
  // Builds one baby from tables. Waking it takes two of item 41, a piece of item 42 gives 10
  // experience, level 1 needs 100 to rise, and levels 1 and 2 take their attributes from rows 61
  // and 62.
  Babies() {
    tables.param(1052, "1");
    for (const auto& [id, name] : {std::pair{1, "attack"}, {5, "health"}})
      tables.row("battle_attrs_config", id, fmt("name = '{0}', default_value = '0'", name));
    for (const int32_t item : {41, 42}) tables.row("item_common", item, "type = 3");
    tables.row("attri_effect", 61, "attri_ids = '1', attri_values = '12.9'");
    tables.row("attri_effect", 62, "attri_ids = '1,5', attri_values = '20,100'");
    tables.row("baby_raising", 1,
               "active_need = {{1, 2}, {{41, 2}, {5}}}, material = {{42}, {10}}, exp_need = {{1}, {100}}, "
               "level_effect = {{1, 2}, {61, 62}}, passive_spell = {{}, {}}");
    // Comes after the rows: the tests find a first baby before the server has told of one, so it
    // has to come from the table.
    data->Register();
  }
  BabyInfo& baby() { return *marriage().firstBaby(); }
  void told(const std::string& json) { marriage().UpdateBabyInfo(fromJson<PbBabyData>(json)); }
  // Writes each attribute as id, present value and what the next level adds, so 1:0+12.9 is a
  // sleeping baby that would gain 12.9.
  std::string attributes() {
    std::string all;
    for (const auto& one : *baby().AttributeDataList)
      all += fmt("{0}:{1}+{2} ", one->AttributeId, one->AttributeValue, one->NextAttriAddedValue);
    return all;
  }
};

TEST_F(Babies, GrowByTheirTable) {
  EXPECT_EQ(attributes(), "1:0+12.9 ");
  EXPECT_FALSE(baby().canGrow());
  // Exactly the two pieces of item 41 that the row asks for.
  baby().ActiveItem->StackCount(2);
  EXPECT_TRUE(baby().canBeActivated());
  told(R"({"id":1,"level":1,"exp":30})");
  EXPECT_EQ(baby().UpgradeMaxExp, 100);
  // The 12.9 of the table is cut to 12 and not rounded to 13. What stands after the plus is left
  // unchecked.
  EXPECT_TRUE(attributes().starts_with("1:12+")) << attributes();
  // Level 2 has no entry in exp_need, which makes it the last: the needed experience is 0 and
  // nothing is added any more. Attribute 5 appears because row 62 names it.
  told(R"({"id":1,"level":2})");
  EXPECT_EQ(baby().UpgradeMaxExp, 0);
  EXPECT_EQ(attributes(), "1:20+0 5:100+0 ");
  told(R"({"id":9,"level":2})");  // nobody knows it
}

TEST_F(Babies, GoWithTheirParentsMarriage) {
  const auto isTold = [](const char* babies) {
    MarryManager::Instance()->BabyResp(uint32_t(ACTION_BABY_INFO_REQ), 0, bytes<PbBabyInfo>(babies));
  };
  isTold(R"({"babyData":[{"id":1,"level":2,"exp":30,"skill_ids":[]}]})");
  EXPECT_TRUE(baby().isActive());
  // An answer without babies is no empty message to skip: it puts the known baby back to asleep,
  // with no experience and the values of level 0.
  isTold("{}");
  EXPECT_FALSE(baby().isActive());
  EXPECT_EQ(baby().CurExp, 0);
  EXPECT_EQ(attributes(), "1:0+12.9 ");
  // The baby is still in the list after the reset, and both ways of reaching it lead to the same
  // object.
  EXPECT_EQ((*marriage().BabyInfoList)[0], marriage().firstBaby());
}

// ---- Panels

struct MarriagePanels : Babies {
  // Panel tests begin with a partner in the attribute but without her details; those that need a
  // name send them first, and those about proposals start with marry(0).
  MarriagePanels() { marry(7); }
  // Picks the messages of one action out of the record. The record is emptied as a whole, so
  // messages of other actions are lost too, and a second call sees only what came later. The space
  // after the number keeps a longer number with the same beginning from matching.
  std::string requests(action_config action) {
    std::string sent;
    for (const std::string& line : split(news(), ";"))
      if (line.starts_with(fmt("sent {0} ", int32_t(action)))) sent += line + ";";
    return sent;
  }
  TestInterface ui;
};

TEST_F(MarriagePanels, TheProposalThatHeReadsStaysAndTheNextOneWaits) {
  marry(0);
  answer<PbProposerInfo>(ACTION_MARRIAGE_PROPOSE, 1, R"({"proposer_dbid":7,"proposer_name_bytes":"Anna"})");
  auto& panel = ui.open(shownPanel, shownData);
  shownPanel = 0;
  // The second proposal comes a minute later, so the two deadlines can be told apart.
  becomes("2024-03-05 12:01:00");
  answer<PbProposerInfo>(ACTION_MARRIAGE_PROPOSE, 1, R"({"proposer_dbid":8,"proposer_name_bytes":"Clara"})");
  EXPECT_EQ(shownPanel, 0);
  eng::engine().step(1);
  const std::string timeLeft = ui.text(panel, "Container_hewojiehunba/Label_txtdafudaojishi");
  // Anna's 300 seconds less the minute leave 4:00, or 3:59 after the step. A time near five
  // minutes would mean that the open panel had gone over to Clara.
  EXPECT_TRUE(timeLeft.ends_with("00:03:59") || timeLeft.ends_with("00:04:00")) << timeLeft;
  ui.tap(panel, "Container_hewojiehunba/Button_jujue");
  // The refusal must go to 7, whose proposal he was reading, although 8 has come in since.
  EXPECT_EQ(requests(ACTION_MARRIAGE_PROPOSE_RESPONSE), "sent 5371 {1=7,2=0};");
  // Clara's own 300 seconds began when she proposed and were not used up by Anna's.
  EXPECT_GT(marriage().secondsForAnswer(), 290) << "the button on the main screen leads to Clara";
  EXPECT_EQ(marriage().proposerInfo->proposer_name, "Clara");
}

TEST_F(MarriagePanels, ABoxBooksTheHourThatItNames) {
  auto& panel = ui.open(PanelName::MarryAppoint);
  answer<PbWeddingInfo>(ACTION_MARRIAGE_QUERY_WEDDING, 1, R"({"weddings_during_time":[]})");
  // No hour is taken, so the first one, 19, is chosen, and the box that opens asks about it.
  ui.tap(panel, "Container_yuyuehunli/Button_mashangyuyue");
  ui.settle();
  answer<PbWeddingInfo>(ACTION_MARRIAGE_QUERY_WEDDING, 1, R"({"weddings_during_time":[19]})");  // now 20 is chosen
  ui.tap(*Ref(PanelManager::Instance()->GetPanel(PanelName::MessageBox)), "Container_middleCenter/Button_queding");
  // The choice below the box has moved to 20, but he agreed to what the box said, and that was 19.
  EXPECT_EQ(requests(ACTION_MARRIAGE_BOOK_WEDDING), "sent 5372 {1=19};");
  // The second argument is an error number here: the booking failed. The panel then asks for the
  // hours again, as its own picture of them may be out of date.
  MarryManager::Instance()->OnMarriageResp(uint32_t(ACTION_MARRIAGE_BOOK_WEDDING), 42906, 0, {}, nullptr);
  EXPECT_EQ(requests(ACTION_MARRIAGE_QUERY_WEDDING), "sent 5373 {1=1};") << "which hours are taken";
}

TEST_F(MarriagePanels, WhoIsDivorcingIsNotAskedAgain) {
  answer(ACTION_MARRIAGE_QUERY_FERE_INFO, 0, R"({"fere_dbid":7,"fere_name_bytes":"Anna"})");
  auto& panel = ui.open(PanelName::Divorce);
  int questions = 0;
  // Counts the questions instead of showing them.
  const Replaced counted(typeOf<MessageBox>(), "Show", [&](auto) { questions++; });
  const auto questionsAfterTap = [&] {
    ui.tap(panel, "Container_jiechuguanxi/Button_querenlihun");
    return questions;
  };
  // The request is on its way and unanswered, so a tap on the button must not raise the question a
  // second time.
  MarryManager::Instance()->MarriageDivorce();
  EXPECT_EQ(questionsAfterTap(), 0);
  // The error ends the waiting; otherwise the button would stay dead after a refusal.
  MarryManager::Instance()->OnMarriageResp(uint32_t(ACTION_MARRIAGE_DIVORCE), 5401, 0, {}, nullptr);
  EXPECT_EQ(questionsAfterTap(), 1) << "the server has refused it";
}

TEST_F(MarriagePanels, AnOpenBookingForgetsWhoHasLeft) {
  auto& panel = ui.open(PanelName::MarryAppoint);
  const auto partnerName = [&] { return ui.text(panel, "Container_yuyuehunli/Label_txtbanlvmingzi"); };
  answer(ACTION_MARRIAGE_QUERY_FERE_INFO, 0, R"({"fere_dbid":7,"fere_name_bytes":"Anna"})");
  EXPECT_EQ(partnerName(), "Anna");
  // The divorce happens while the panel is open, and the label must empty itself without a
  // reopening.
  marry(0);
  marriage().UpdateWhenFereInfoChanged();
  EXPECT_EQ(partnerName(), "");
}

TEST_F(MarriagePanels, AStepThatWasLeftOpensNothingLater) {
  constexpr const char* kBook = "Container_xijieliangyuan/Button_yuyuehunli";
  auto& left = ui.open(PanelName::MarryProcess);
  // The tap opens nothing yet: the next panel waits for the answer about the wedding.
  ui.tap(left, kBook);
  left.ClosePanel();
  ui.settle();
  auto& panel = ui.open(PanelName::MarryProcess);
  // The answer meets a new panel of the same kind. The wait belonged to the one that was closed,
  // so nothing may open.
  answer<PbWeddingInfo>(ACTION_MARRIAGE_QUERY_WEDDING, 1, R"({"party_remain_count":1})");
  EXPECT_EQ(shownPanel, 0);
  ui.tap(panel, kBook);
  answer<PbWeddingInfo>(ACTION_MARRIAGE_QUERY_WEDDING, 1, R"({"party_remain_count":1})");
  EXPECT_EQ(shownPanel, PanelName::MarryAppoint);
}

TEST_F(MarriagePanels, AGuestDoesNotManageTheGuests) {
  constexpr const char* kGuests = "Container_lianmengshouweizhan/Container_cengcineirong/Button_guanlibinke";
  // A value left from an earlier wedding. The panel must not show the button on its strength, but
  // only after the server has confirmed the host with code 1.
  ofPlayer<CopyData>()->is_wedding_holder(true);  // of the last one
  auto& panel = ui.open(PanelName::WeddingBattle);
  EXPECT_FALSE(ui.part(panel, kGuests).activeInTree());
  answer(ACTION_MARRIAGE_CHECK_IS_WEDDING_MASTER, 1);
  EXPECT_TRUE(ui.part(panel, kGuests).activeInTree());
}

TEST_F(MarriagePanels, AProposalMayCostHonour) {
  tables.param(1195, "10");
  tables.row("item_common", 7, "type = 3");
  // The gift costs 10 of item 7. The player is given 20 honour and nothing else to pay with, so
  // the request goes out only if honour counts for this item.
  tables.row("propose_data", 1, "price = {{7}, {10}}");
  player->vocation = 1;
  player->honor_money(20);
  data->FriendData->myFriendDict->entries.set(
      9, fromJson<PbAvatarData>(R"({"dbid":9,"level":99,"vocation":2,"is_online":1,"intimate":999})"));
  auto& panel = ui.open(PanelName::MarryProposal);
  auto& partners = partOf<DropDownList>(panel.node(), "Container_qiuhun/Container_xialakuang");
  partners.OnClickDown();
  // Entry 0 is no friend; the friends begin at 1.
  partners.node().below<KList>(true).at(0)->Item(1)->Click();
  // Stands for the choice in the gift panel, which the test does not open.
  EventDispatcher::TriggerEvent(MarrySystemEvents::PROPOSE_SELECTED_GIF, GameData::propose_data_helper::GetCfgData(1));
  seen.clear();
  partOf<KButton>(panel.node(), "Container_qiuhun/Button_quedingqiuhun").submit();
  EXPECT_EQ(seen, "sent 5370 {1=9,2=1};");
}

TEST_F(MarriagePanels, ALateAnswerTakesBackNeitherPartnerNorHour) {
  tables.param(1195, "10");
  tables.row("propose_data", 1, "");
  player->vocation = 1;
  for (const uint32_t dbid : {8, 9}) {
    const auto girl = fromJson<PbAvatarData>(R"({"level":99,"vocation":2,"is_online":1})");
    girl->dbid = dbid;
    // Friend 8 gets 991 and friend 9 gets 990. The closer one is listed first, so 9 is the third
    // entry, behind the one that is no friend.
    girl->intimate = 999 - dbid;
    data->FriendData->myFriendDict->entries.set(dbid, girl);
  }
  auto& proposal = ui.open(PanelName::MarryProposal);
  auto& partners = partOf<DropDownList>(proposal.node(), "Container_qiuhun/Container_xialakuang");
  const auto tellFriends = [] {
    EventDispatcher::TriggerEvent(FriendEvent::FRIEND_QUERY_INFO_LIST, uint64_t(FriendListKind::Friends));
  };
  partners.OnClickDown();
  tellFriends();
  partners.node().below<KList>().at(0)->Item(2)->Click();
  EventDispatcher::TriggerEvent(MarrySystemEvents::PROPOSE_SELECTED_GIF, GameData::propose_data_helper::GetCfgData(1));
  // The friends arrive again after the choice. Rebuilding the list must not fall back to its first
  // entry, so the proposal still goes to 9.
  tellFriends();
  seen.clear();
  partOf<KButton>(proposal.node(), "Container_qiuhun/Button_quedingqiuhun").submit();
  EXPECT_EQ(seen, "sent 5370 {1=9,2=1};");

  partners.OnClickDown();
  // A friend disappears while the list is open. It is filled anew but stays open, with the empty
  // entry and friend 9.
  data->FriendData->myFriendDict->entries.remove(8);
  tellFriends();
  EXPECT_TRUE(TestInterface::part(partners, "ScrollView_scrollView").activeSelf()) << "he is still choosing";
  EXPECT_EQ(partners.node().below<KList>().at(0)->Count(), 2);

  auto& booking = ui.open(PanelName::MarryAppoint);
  const auto tellHours = [&] {
    answer<PbWeddingInfo>(ACTION_MARRIAGE_QUERY_WEDDING, 1, R"({"weddings_during_time":[]})");
  };
  tellHours();
  ui.tap(booking, "Container_yuyuehunli/ScrollView_liebiao/mask/content/item_2");
  // The third slot is 21. The same answer once more must not put the choice back to 19.
  tellHours();
  ui.tap(booking, "Container_yuyuehunli/Button_mashangyuyue");
  ui.settle();
  ui.tap(*Ref(PanelManager::Instance()->GetPanel(PanelName::MessageBox)), "Container_middleCenter/Button_queding");
  EXPECT_EQ(requests(ACTION_MARRIAGE_BOOK_WEDDING), "sent 5372 {1=21};");
}

TEST_F(MarriagePanels, AShareOf53IsNo52) {
  const auto title = make<MarriageTitleInfo>();
  // As a float, 0.53 lies slightly below its decimal value, so a hundred times it, cut to a whole
  // number, can give 52. The label needs rounding.
  title->progress = 0.53f;
  ofPlayer<TitleData>()->marriageTitleDict->entries.set(1, title);
  auto& titles = ui.open(PanelName::MarryTitle);
  EventDispatcher::TriggerEvent(TitleEvents::ACTION_TITLE_QUERY_MARRIAGE_PROGRESS);
  ASSERT_EQ(titles.node().below<KProgressBar>().size(), 1u);
  EXPECT_EQ(ui.text(*titles.node().below<KProgressBar>()[0], "txtshuzi"), "53/100");
}

// Somebody may propose while the player looks at them.
TEST_F(MarriagePanels, OpenPagesAskForANewPartner) {
  for (const int32_t page : {PanelName::Marry, PanelName::MarryPandora}) {
    marry(0);
    ui.open(page);
    // Drops what opening the page has sent, so that only the request caused by the new partner is
    // compared.
    seen.clear();
    marry(7);
    marriage().UpdateWhenFereInfoChanged();
    EXPECT_EQ(requests(ACTION_MARRIAGE_QUERY_MODEL_INFO), "sent 5385 {1=7};") << page;
    // A page left open would react to the next round's change as well and double the request.
    UIManager::Instance()->ClosePanel(page);
    ui.settle();
  }
}

// A refusal takes back what the bar had counted on since the panel was opened.
TEST_F(MarriagePanels, ABabyIsFedUntilTheServerRefuses) {
  // Sets the state that the server knows, starts the automatic feeding and lets one second pass in
  // frames of 0.05, enough for the few pieces held to be used up.
  const auto feed = [&](int32_t exp, int64_t held) {
    told(fmt(R"({{"id":1,"level":1,"exp":{0}}})", exp));
    auto& panel = ui.open(PanelName::BabyRaising);
    baby().UpgradeMaterial->StackCount(held);
    ui.tap(panel, "Container_baobao/Container_tisheng/Button_yijiantisheng");
    for (int i = 0; i < 20; i++) {
      engine.step(0.05);
      FrameTimerHeap::Tick();
    }
  };
  const auto refuse = [] { MarryManager::Instance()->BabyResp(uint32_t(ACTION_BABY_PROMOTE_REQ), 1, {}); };
  feed(30, 2);
  // Both pieces go out in one request. The bar runs ahead of the answer: 30 plus two times 10 is
  // 50.
  EXPECT_EQ(requests(ACTION_BABY_PROMOTE_REQ), "sent 5402 {1=1,2=42,3=2};");
  EXPECT_EQ(baby().CurExp, 50);
  refuse();
  EXPECT_EQ(baby().CurExp, 30);
  EXPECT_EQ(baby().UpgradeMaterial->StackCount(), 2);

  ui.open(PanelName::MarryProcess);  // while one of them is open, the others are kept
  feed(30, 2);
  // The count that a refusal takes back must start afresh with the next opening. Otherwise the
  // refusal below would return to 30 and not to the 50 that the server told.
  UIManager::Instance()->ClosePanel(PanelName::BabyRaising);  // before the answer
  feed(50, 1);
  EXPECT_EQ(baby().CurExp, 60);
  refuse();
  EXPECT_EQ(baby().CurExp, 50);
  EXPECT_EQ(baby().UpgradeMaterial->StackCount(), 1);
}

// The list that the panel asks for may come late, and knows nothing of what he has fed since.
TEST_F(MarriagePanels, ABabyIsFedNoMoreThanItsLevelTakes) {
  told(R"({"id":1,"level":1,"exp":30})");
  auto& panel = ui.open(PanelName::BabyRaising);
  // Far more than needed: from 30 to 100 takes 7 pieces of 10 each.
  baby().UpgradeMaterial->StackCount(50);
  ui.tap(panel, "Container_baobao/Container_tisheng/Button_yijiantisheng");
  const auto pass = [&](int ticks) {
    for (int i = 0; i < ticks; i++) {
      engine.step(0.05);
      FrameTimerHeap::Tick();
    }
  };
  pass(5);
  // Works out from the bar how many pieces were used in the first quarter of a second.
  const int32_t fed = (baby().CurExp - 30) / 10;
  EXPECT_GT(fed, 0);
  // The late list says 30 again. If feeding went on from there, the pieces already used would be
  // forgotten and the baby fed past its level.
  MarryManager::Instance()->BabyResp(uint32_t(ACTION_BABY_INFO_REQ), 0,
                                     bytes<PbBabyInfo>(R"({"babyData":[{"id":1,"level":1,"exp":30}]})"));
  pass(40);
  // After two more seconds there is one request, and it names just the pieces used before the list
  // came.
  EXPECT_EQ(requests(ACTION_BABY_PROMOTE_REQ), fmt("sent 5402 {{1=1,2=42,3={0}}};", fed));
}

}  // namespace
