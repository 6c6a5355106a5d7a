// Friends, applicants and blocked players as the server's answers leave them; without panels.
#include "core/action_config.h"
#include "events/FriendEvent.h"
#include "features/chat/ChatData.h"
#include "features/social/FriendManager.h"
#include "features/social/service/CustomerServiceData.h"
#include "features/social/friends/GifPanel.h"
#include "features/social/service/CustomerServiceManager.h"
#include "net/arrivals.h"
#include "SocialWorld.h"
#include "tables/RuleWorld.h"
#include "tables/social/coupleHelpers.h"
#include "tests/shared/TestInterface.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace {
// Answers go straight into FriendManager and come from no server, so a test decides their order
// and their error codes. The base class has set up the player by the time `people` is fetched for
// him.
struct Friends : SocialWorld {
  using enum action_config;
  Friends() {
    tables.param(68, "3");
    tables.row("intimate", 1, "closevalue = { 0, 100 }, name = 51");
    tables.row("intimate_item", 5, "value = 10, charming_value = 2");
    tables.row("intimate_item", 6, "value = 70, charming_value = 1");
  }
  template<class Pb> void receive(action_config action, const std::string& json, uint32_t error = 0) {
    manager->OnFriendResp(uint32_t(action), error, bytes<Pb>(json));
  }
  // Tag 1 is the one under which friends' profiles are requested, as in "sent 309 1"; those of
  // blocked players are requested under 4.
  void receiveFriends(const std::string& profiles) {
    receive<PbFriendQueryInfoList>(FRIEND_QUERY_INFO_LIST, fmt(R"({{"tag":1,"players":[{0}]}})", profiles));
  }
  FriendManager* manager = FriendManager::Instance();
  Ref<FriendData> people = ofPlayer<FriendData>();
};
}  // namespace

TEST_F(Friends, AProfileFollowsItsId) {
  // The 7 that comes twice is counted and asked for once. The ids already count in FriendNum, but
  // isFriend waits for the profile.
  receive<PbFriendQueryList>(FRIEND_QUERY_LIST, R"({"dbids":[7,9,7]})");
  EXPECT_EQ(news(), "sent 309 1 {1={1=7,2=9}};");
  EXPECT_EQ(people->FriendNum(), 2);
  EXPECT_FALSE(people->isFriend(7));
  // A profile that wasn't in the list, 8, adds its owner at the end. His is_online of 2 doesn't
  // count as online, so the number is 1.
  receiveFriends(R"({"dbid":7,"name_bytes":"Ann","is_online":1},{"dbid":8,"is_online":2})");
  EXPECT_TRUE(people->isFriend(7));
  EXPECT_EQ(people->myFriendDict->entries[7]->name.str(), "Ann");
  EXPECT_EQ(people->FriendOnline(), 1);
  EXPECT_EQ(people->myFriendList, (FriendData::Ids{7, 9, 8}));

  // A new list drops the profile of 8, whom it doesn't name, and keeps that of 7.
  receive<PbFriendQueryList>(FRIEND_QUERY_LIST, R"({"dbids":[9,7]})");
  EXPECT_TRUE(people->isFriend(7)) << "the list alone makes nobody a stranger";
  EXPECT_FALSE(people->myFriendDict->entries.has(8));
}

TEST_F(Friends, AListIsAskedForOnceUntilAnyAnswer) {
  // Of two requests in a row only the first is sent, until an answer comes. OnEnterWorld ends the
  // waiting, too: it is called while the third request is still open, and the fourth is sent
  // nevertheless.
  for (const auto& [ask, action] : {std::pair{&FriendManager::GetMyFriendList, FRIEND_QUERY_LIST},
                                    {&FriendManager::GetApplicationList, FRIEND_QUERY_APPLICATION_LIST},
                                    {&FriendManager::GetCommendList, FRIEND_QUERY_COMMEND_LIST},
                                    {&FriendManager::QueryBlackList, FRIEND_QUERY_BLACK_LIST}}) {
    const std::string sent = fmt("sent {0} 0 {{}};", int32_t(action));
    (manager->*ask)();
    (manager->*ask)();
    EXPECT_EQ(news(), sent);
    receive<PbFriendQueryList>(action, "{}", 5);
    EXPECT_EQ(news(), "tip 5 ;");
    (manager->*ask)();
    EXPECT_EQ(news(), sent) << "a refusal is an answer, too";
    manager->OnEnterWorld();
    (manager->*ask)();
    EXPECT_EQ(news(), sent) << "the next character asks anew";
  }
  // Unlike error 5, this code also sends a request, ahead of its tip.
  receive<PbFriendQueryList>(FRIEND_QUERY_LIST, "{}", 31700);
  EXPECT_EQ(news(), "sent 306 0 {};tip 31700 ;");
}

TEST_F(Friends, OnlyTheirMessagesAreNews) {
  const auto chat = ofPlayer<ChatData>()->ChatPrivateData;
  const auto line = make<PbChatInfoResp>();
  line->send_dbid = 8;
  chat->AddPlayerChatNewMsg(line);
  chat->RemovePrivateMsgNotFriend();
  EXPECT_TRUE(chat->IsHavePrivateMsg()) << "nobody is a stranger before the list of friends";
  receive<PbFriendQueryList>(FRIEND_QUERY_LIST, R"({"dbids":[8]})");
  chat->RemovePrivateMsgNotFriend();
  EXPECT_TRUE(chat->IsHavePrivateMsg()) << "a friend counts before his profile comes";
  // The list is now known and empty, so 8 is a stranger and his message goes.
  receive<PbFriendQueryList>(FRIEND_QUERY_LIST, "{}");
  chat->RemovePrivateMsgNotFriend();
  EXPECT_FALSE(chat->IsHavePrivateMsg());
}

TEST_F(Friends, AreLimited) {
  receive<PbFriendQueryList>(FRIEND_QUERY_LIST, R"({"dbids":[7,8]})");
  news();
  manager->AddFriend(5);
  EXPECT_EQ(news(), "sent 301 5 {};");
  // This makes three friends, the number the fixture sets in param 68. The next request therefore
  // ends in a tip on the client and is not sent.
  receive<PbAvatarData>(FRIEND_OTHER_ACCEPT, R"({"dbid":5,"name_bytes":"Eve"})");
  EXPECT_EQ(news(), "tip 31722 of 5 Eve;");
  manager->AddFriend(6);
  EXPECT_EQ(news(), "float 8052;");
}

TEST_F(Friends, AnApplicantIsMarkedUntilHeIsAnswered) {
  receive<PbFriendQueryApplicationList>(FRIEND_QUERY_APPLICATION_LIST, R"({"dbids":[4,5]})");
  receive<PbAvatarData>(FRIEND_OTHER_ADD_REQUEST, R"({"dbid":6})");
  // A repeated request adds no second entry but renews the profile, whose level 9 is still there
  // when he becomes a friend.
  receive<PbAvatarData>(FRIEND_OTHER_ADD_REQUEST, R"({"dbid":6,"level":9})");
  EXPECT_EQ(people->newApplicationMsgSet->size(), 3u);
  EXPECT_EQ(people->applicationList, (FriendData::Ids{4, 5, 6}));

  receive<PbAvatarTag>(FRIEND_ADD_ACCEPT, R"({"dbid":6})");
  receive<PbAvatarTag>(FRIEND_ADD_REFUSE, R"({"dbid":4})");
  // Nobody with this id has applied, so the answer must not make him a friend.
  receive<PbAvatarTag>(FRIEND_ADD_ACCEPT, R"({"dbid":99})");
  EXPECT_EQ(people->applicationList, FriendData::Ids{5});
  EXPECT_EQ(people->myFriendList, FriendData::Ids{6});
  EXPECT_EQ(people->myFriendDict->entries[6]->level, 9u);
  EXPECT_EQ(people->newApplicationMsgSet->size(), 1u);

  // With 1 here ApplicationList() gives only the first of the two applicants the server names.
  tables.param(1025, "1");
  receive<PbFriendQueryApplicationList>(FRIEND_QUERY_APPLICATION_LIST, R"({"dbids":[5,8]})");
  EXPECT_EQ(people->ApplicationList(), FriendData::Ids{5});
}

TEST_F(Friends, ABlockedFriendKeepsHisProfileAndAStrangersIsAskedFor) {
  receiveFriends(R"({"dbid":7,"level":3})");
  // His profile moves over from the friends, so nothing is asked for. For 8, of whom nothing is
  // known, a request goes out under tag 4.
  receive<PbAvatarTag>(FRIEND_ADD_BLACK_LIST, R"({"dbid":7})");
  EXPECT_EQ(news(), "");
  EXPECT_TRUE(people->IsInBlackList(7));
  EXPECT_FALSE(people->isFriend(7));
  receive<PbAvatarTag>(FRIEND_ADD_BLACK_LIST, R"({"dbid":8})");
  EXPECT_EQ(news(), "sent 309 4 {1={1=8}};");
  receive<PbAvatarTag>(FRIEND_ADD_BLACK_LIST, R"({"dbid":7})");
  EXPECT_EQ(people->enermyDict->entries[7]->level, 3u) << "blocked twice";
  EXPECT_EQ(people->enermyList, (FriendData::Ids{7, 8}));
  receive<PbAvatarTag>(FRIEND_DEL_BLACK_LIST, R"({"dbid":7})");
  EXPECT_FALSE(people->IsInBlackList(7));
  // A new list replaces the old one, and being blocked goes by the list and not by the profiles.
  receive<PbFriendQueryBlackList>(FRIEND_QUERY_BLACK_LIST, R"({"dbids":[9]})");
  EXPECT_FALSE(people->IsInBlackList(8)) << "only his profile is still there";
}

// The row above goes while the finger lies on his.
TEST_F(Friends, WhomHePressesIsBlockedNoMore) {
  tables.param(1018, "300");
  TestInterface ui;
  receiveFriends(R"({"dbid":7},{"dbid":8},{"dbid":9})");
  for (const int32_t dbid : {7, 8, 9}) receive<PbAvatarTag>(FRIEND_ADD_BLACK_LIST, fmt(R"({{"dbid":{0}}})", dbid));
  auto& panel = ui.open(PanelName::BlackPanel);
  // item_1 is the second row and belongs to 8 at this moment.
  const Ref remove =
      &partOf<KButton>(panel.node(), "Container_heimingdan/ScrollView_liebiao/mask/content/item_1/Button_yichu");
  const auto press = make<eng::PointerEvent>();
  // The list of components is copied, so a handler may add or remove one during the loop.
  for (const auto& part : std::vector(remove->node().components())) part->pointerDown(*press);
  // With 7 gone the rows move up and item_1 would now stand for 9. The click has to go to 8, on
  // whom the press began.
  receive<PbAvatarTag>(FRIEND_DEL_BLACK_LIST, R"({"dbid":7})");
  news();
  remove->pointerClick(*press);
  EXPECT_EQ(news(), "sent 323 8 {};");
}

TEST_F(Friends, GiftsBringTheTwoCloserUpToTheHighest) {
  receiveFriends(R"({"dbid":7,"intimate":5})");
  news();
  // Two of item 5 give 2 * 10 = 20 intimacy and 2 * 2 = 4 charm. Item 1 has no row in
  // intimate_item and counts 0 for both, but still gets its tip.
  const auto gift = [&](int from, int friendly) {
    receive<PbFriendSendGif>(FRIEND_SEND_GIF, fmt(R"({{"gif_type":{0},"friend_type":{1},"dbid":7,"name_bytes":"Ann",)"
                                                  R"("items":[{{"item_id":5,"item_count":2}},{{"item_id":1,"item_count":3}}]}})",
                                                  from, friendly));
    return news();
  };
  EXPECT_EQ(gift(1, 1), "tip 31711 of 7 Ann 5 2 20 4;tip 31711 of 7 Ann 1 3 0 0;");
  EXPECT_EQ(people->myFriendDict->entries[7]->intimate, 25u);
  EXPECT_EQ(gift(1, 0), "tip 31713 Ann 5 2 4;tip 31713 Ann 1 3 0;");
  EXPECT_EQ(gift(2, 1), "tip 31710 of 7 Ann 20 4;tip 31710 of 7 Ann 0 0;");
  EXPECT_EQ(gift(2, 2), "tip 31712 4;tip 31712 0;");
  // From the 25 above, 70 more would be only 95. Reaching 100 also takes points from a later gift,
  // such as the 20 of gift(2, 1), which lead to 115, cut to the highest value in the table.
  people->UpdateIntimate(7, 70);
  EXPECT_EQ(people->myFriendDict->entries[7]->intimate, 100u);
  // A highest value of 0 means no limit: 100 + 70 = 170.
  const Replaced highest(typeOf<GameData::Intimate_helper>(), "MaxIntimate", Replaced::Answer{[](auto) { return 0; }});
  people->UpdateIntimate(7, 70);
  EXPECT_EQ(people->myFriendDict->entries[7]->intimate, 170u) << "the table may name no highest";

  const auto chosen = make<Map<int32_t, int64_t>>();
  // Item 6 is chosen zero times and has to be left out of the request.
  chosen->entries = {{5, 2}, {6, 0}};
  manager->SendGifList(7, chosen);
  EXPECT_EQ(news(), "sent 325 7 {1={5=2}};");
}

TEST_F(Friends, ADateIsTheClosestOnlineOneOfTheOtherSex) {
  EXPECT_EQ(people->GetDateFriend(), 0u);
  // 2 is the closest but offline, and 5 is closer than the rest but has the other vocation. Of 3
  // and 4 the higher intimacy wins, 20 over 10.
  receiveFriends(R"({"dbid":2,"vocation":2,"intimate":90},{"dbid":3,"vocation":2,"is_online":1,"intimate":10},)"
                 R"({"dbid":4,"vocation":2,"is_online":1,"intimate":20},{"dbid":5,"vocation":1,"is_online":1,"intimate":50})");
  EXPECT_EQ(people->GetDateFriend(), 4u);
}

TEST_F(Friends, TheAgentOfTheCustomerServiceStaysUntilAnotherComes) {
  const auto agent = data->CustomerServiceData;
  const auto receiveAgent = [](action_config action, const std::string& json) {
    CustomerServiceManager::Instance()->OnGskfActionResp(uint32_t(action), 0, bytes<PbGskfInfo>(json));
  };
  hear("CustomerServiceEvents_ACTION_GSKF_INFO_REQ");
  hear("CustomerServiceEvents_ACTION_GSKF_OFFLINE_RESP");
  // Of two agents the first counts. The empty answer after it leaves her in place, though its
  // event is raised all the same.
  receiveAgent(ACTION_GSKF_INFO_REQ, R"({"gskfData":[{"uid":7},{"uid":8}]})");
  receiveAgent(ACTION_GSKF_INFO_REQ, "{}");
  EXPECT_TRUE(agent->isOnlineGskf());
  receiveAgent(ACTION_GSKF_OFFLINE_RESP, R"({"gskfData":[{"uid":7,"status":2}]})");
  // A chat created with 9 doesn't replace 7, who stays even while she is offline.
  receiveAgent(ACTION_GSKF_CREATE_CHAT_REQ, R"({"gskfData":[{"uid":9}]})");
  EXPECT_EQ(agent->GetGskfData()->uid, 7u);
  EXPECT_FALSE(agent->isOnlineGskf());
  EXPECT_EQ(news(), "CustomerServiceEvents_ACTION_GSKF_INFO_REQ CustomerServiceEvents_ACTION_GSKF_INFO_REQ "
                    "CustomerServiceEvents_ACTION_GSKF_OFFLINE_RESP ");
}

namespace {
// The gift panel opens on tables with a single present, item 7, of which the player owns 50.
// Requests are caught and only those that send a gift are counted, by the action in their first
// value.
struct Presents : RuleWorld {
  Presents() {
    tables.row("item_common", 7, "type = 3");
    tables.row("intimate_item", 7, "value = 10, charming_value = 2");
    tables.text(8021, "{0} charm, {1} intimacy");
    own(BagType::ItemBag, {{7, 50}});
  }
  BasePanel& open(uint64_t receiver) {
    const auto data = make<FriendGifData>();
    data->dbid = receiver;
    return ui.open(PanelName::Gif, data);
  }
  static void receive(const std::string& present, uint32_t error = 0) {
    FriendManager::Instance()->OnFriendResp(uint32_t(FRIEND_SEND_GIF), error,
                                            SocialWorld::bytes<PbFriendSendGif>(present));
  }
  TestInterface ui;
  int given = 0;
  Replaced sends{typeOf<Entity>(), "RpcCall", [this](auto a) {
                   given += a[2].template to<std::vector<Value>>()[0].template to<int32_t>() == int32_t(FRIEND_SEND_GIF);
                 }};
};
}  // namespace

TEST_F(Presents, ADigitTakesThePlaceOfTheNumberThatWasEmptied) {
  auto& panel = ui.open(PanelName::Gif);
  const std::string field = "Container_zengsong/Container_wupin0/Input_input";
  const auto number = [&] { return partOf<KInputField>(panel.node(), field).text(); };
  ui.tap(panel, field);
  eng::type("3");
  engine.step();
  EXPECT_EQ(number(), "3");
  eng::key(eng::KeyCode::Backspace);
  engine.step();
  // The emptied field falls back to 0. The next digit has to replace this 0 and not join it as
  // "02" or "20".
  EXPECT_EQ(number(), "0");
  eng::type("2");
  engine.step();
  EXPECT_EQ(number(), "2");
}

TEST_F(Presents, OnlyHisOwnOneEndsHisChoice) {
  auto& panel = open(9);
  auto& chosen = partOf<ModuleSocial::GifNumItem>(panel.node(), "Container_zengsong/Container_wupin0");
  // Three of the item give 3 * 2 = 6 charm. The 3 * 10 intimacy is shown as 0, because 9 is not a
  // friend.
  chosen.GifNum(3);
  EXPECT_EQ(ui.text(panel, "Container_zengsong/Label_txtbencichanshengqinmidu"), "6 charm, 0 intimacy")
      << "only friends become intimate";
  // The panel is open for 9, so a gift that went to 8 must not reset its number.
  receive(R"({"gif_type":1,"dbid":8})");
  EXPECT_EQ(chosen.GifNum(), 3);
  receive("{}", 5);
  EXPECT_EQ(chosen.GifNum(), 3) << "it was refused";
  receive(R"({"gif_type":0,"dbid":9})");
  EXPECT_EQ(chosen.GifNum(), 0);
}

TEST_F(Presents, AreGivenOnceOnADeadLine) {
  auto& panel = open(9);
  const auto give = [&] { ui.tap(panel, "Container_zengsong/Button_quedingzengsong"); };
  // One answered heartbeat and then none: as the steps pass, the line counts as dead.
  onHeartbeatAnswered(eng::realTimeD());
  engine.step(1);
  give();
  // This answer is about another receiver and doesn't end the wait for his own, so the second tap
  // is not sent.
  receive(R"({"gif_type":1,"dbid":8})");
  for (int i = 0; i < 7; i++) engine.step(1);
  give();
  EXPECT_EQ(given, 1) << "it is sent again after the reconnect";
  // A refusal does end the wait, and the next tap sends a second gift.
  receive("{}", 5);
  engine.step(1);
  give();
  EXPECT_EQ(given, 2);
  onHeartbeatsEnded();
}
