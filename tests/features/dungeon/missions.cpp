// Entering instances, and what their answers leave in the data; without a world and without panels.
#include <random>

#include "combat/buffs/BufferManager.h"
#include "combat/buffs/StateManager.h"
#include "common/TessikUtils.h"
#include "core/action_config.h"
#include "core/Global.h"
#include "features/boss/BossDataManager.h"
#include "features/boss/overlays/quickBossTips.h"
#include "features/dungeon/CopyData.h"
#include "features/dungeon/FieldCopyData.h"
#include "features/dungeon/MissionManager.h"
#include "features/dungeon/PriceManager.h"
#include "features/functions/Function.h"
#include "features/guild/GuildDataManager.h"
#include "features/quest/TaskData.h"
#include "features/social/TeamData.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "tables/boss/boss_helper.h"
#include "tables/FunctionWorld.h"
#include "tables/instance/event_cnds_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/taskHelpers.h"
#include "tables/item/item_helper.h"
#include "tables/shop/vipHelpers.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/ofPlayer.h"
#include "world/scenes/GameSceneManager.h"

namespace {
// A fixture in which whatever the client does ends as text in `seen`: the replaced calls below
// write "sent ...;" for a request and "tip ...;" for a refusal, and news() hands the text over.
// One comparison thus checks what happened, in which order, and that nothing else did.
struct Missions : FunctionWorld {
  using enum action_config;
  // He stands on kField at the start, kDungeon is where he wants to go, and kTicket is a row of
  // price_list.
  static constexpr int32_t kField = 1, kDungeon = 30, kTicket = 77;

  // The tables are filled before he is put on a map, and the player gets real managers for states
  // and buffers, which single tests then replace by method.
  Missions() {
    place(kField, 1);
    place(kDungeon, 3, "daily_times = 3, level_limit = '1'");
    tables.param(1018, "300");
    tables.row("system_info", 33209, "");
    scenes->curMapID(kField);
    LocalCacheHelper::Init(1);
    // The script table stands behind the player's luaScritp. AreRefusedWithTheReason takes it away
    // to provoke a refusal.
    script::lua().run("hero = { fight_force_client = 100 }", "hero");
    player->luaScritp = script::lua().globals().table("hero");
    player->stateManager = make<StateManager>();
    player->bufferManager = make<BufferManager>();
  }
  // An instance with a map of the same number.
  void place(int32_t id, int32_t type, const std::string& cells = "") {
    // The type's row in inst_type_operate is written empty here, so a test that needs cells for
    // that type must write them after place(), not before. Placing an id again replaces its
    // earlier cells.
    tables.row("instance", id, fmt("type = {0}, team_type = 1, map_ids = '{1}', {2}", type, id, cells));
    tables.row("map", id, "");
    tables.row("inst_type_operate", type, "");
  }
  template<class Pb> static Ref<Pb> message(const std::string& json) { return fromJson<Pb>(json); }
  // The JSON is turned into a message and then into bytes, so ResponseMission has to parse it as
  // it would an answer from the server. The 0 is the code for success.
  template<class Pb> void receive(action_config action, const std::string& json) {
    missions->ResponseMission(uint32_t(action), 0, TessikProtoUtils::BuildProto(message<Pb>(json)));
  }
  static void receivePrice(int32_t id, int32_t bought) {
    const auto prices =
        message<PbPriceList>(fmt(R"({{"price_info":[{{"price_id":{0},"buy_count":{1}}}]}})", id, bought));
    PriceManager::Instance()->OnPriceResp(uint32_t(ACTION_GET_PRICE_BUY_COUNT), 0,
                                          TessikProtoUtils::BuildProto(prices));
  }
  // The values follow the text with a space before each: code 33234 with 30 and 60 becomes "tip
  // 33234 30 60;".
  void note(const std::string& what, const Value& list) {
    seen += what;
    for (const Value& item : list.to<std::vector<Value>>()) seen += fmt(" {0}", item);
    seen += ";";
  }
  // While the result lives, the method answers with what `value` holds then.
  template<class Class> static Replaced answering(const char* method, const auto& value) {
    return {typeOf<Class>(), method, Replaced::Answer{[&value](auto) { return Value(value); }}};
  }
  Ref<MessageBoxData> question() {
    // Setting shownPanel back to 0 lets the next check tell a new question from this one.
    EXPECT_EQ(std::exchange(shownPanel, 0), PanelName::MessageBox);
    return shownData.as<Ref<MessageBoxData>>();
  }
  // The server answers before the next entry, which would wait for that.
  std::string news() {
    player->RpcCallResp("OnMissionResp", {int32_t(ACTION_ENTER_MISSION)});
    return FunctionWorld::news();
  }
  // Returns what the attempt has sent or tipped, or an empty string if it only led to a question.
  std::string enter(int32_t id) {
    missions->RequsetEnterMission(id, false);
    return news();
  }

  GameSceneManager* scenes = GameSceneManager::GetInstance();
  MissionManager* missions = MissionManager::Instance();
  Ref<CopyData> dungeons = ofPlayer<CopyData>();
  Ref<BossDataManager> bosses = ofPlayer<BossDataManager>();
  // The third argument holds the action and its table of parameters. The values come in the order
  // of keys(), which may differ from that of the C++ arguments: RequestBossKilledRecord(7, 10)
  // reads "sent 26 10 7;".
  Replaced sends{typeOf<Entity>(), "RpcCall", [this](std::span<const Value> a) {
                   const auto call = a[2].to<std::vector<Value>>();
                   const auto table = call[1].to<Ref<AnyMap>>();
                   seen += fmt("sent {0}", call[0]);
                   for (const Value& key : table->keys()) seen += fmt(" {0}", table->at(key));
                   seen += ";";
                 }};
  // No dialog is built. Its data, the last argument, goes to the recorded panel, where question()
  // picks it up and a test can call its actions directly.
  Replaced asks{typeOf<MessageBox>(), "Show", [](auto a) { ExtensionUtil::Show(PanelName::MessageBox, a.back()); }};
  Replaced tellsWhy{typeOf<SystemInfoManager>(), "ShowErrorCodeWithObjs",
                    [this](std::span<const Value> a) { note(fmt("tip {0}", a[1]), a[2]); }};
  // Both ways of showing a message write the same form, so a test needn't know which one the
  // client has chosen.
  Replaced tells{typeOf<SystemInfoManager>(), "Show",
                 [this](std::span<const Value> a) { note(fmt("tip {0}", a[1]), a[2]); }};
};
}  // namespace

// He has level 350 in all the limit cases. Both bounds are inclusive, as '350,350' lets him in.
// Limits above the 300 of parameter 1018 are told as the part beyond it, under codes of their own:
// 360 becomes 60 and 310 becomes 10, while 200 stays 200. In the last case a free VIP entry opens
// the dungeon despite his level.
TEST_F(Missions, AreRefusedWithTheReason) {
  player->level(350);
  for (const auto& [limits, outcome] : {std::pair("level_limit = '350,350'", "sent 3 30;"),
                                        {"level_limit = '360'", "tip 33234 30 60;"},
                                        {"level_limit = '1,200'", "tip 33202 30 200;"},
                                        {"level_limit = '1,310'", "tip 33235 30 10;"},
                                        {"level_limit = '360', vip_limit = '0:2,0'", "sent 3 30;"}}) {
    place(kDungeon, 3, limits);
    EXPECT_EQ(enter(kDungeon), outcome) << limits;
  }
  place(kDungeon, 3);
  // Without the script table the entry isn't sent but refused with 33203.
  player->luaScritp = nullptr;
  EXPECT_EQ(enter(kDungeon), "tip 33203 30 1;");
  // This row belongs to type 1, the map he is standing on, and lets him go on to type 2 only. The
  // dungeon is of type 3. His script table is still missing, so this refusal must come before the
  // one above.
  tables.row("inst_type_operate", 1, "inst_type_go = { 2 }");
  EXPECT_EQ(enter(kDungeon), "tip 33212 1 30;");
  // Instance 404 has no row. The entry throws, and the next line makes sure that nothing was sent
  // before that.
  EXPECT_ANY_THROW(enter(404));
  EXPECT_EQ(news(), "");
}

// The replaced methods read isDead and isHeld anew at each call, so swapping the two turns a dead
// player into a held one. The dead may not even enter type 33, which stays open to the held.
TEST_F(Missions, AreClosedToTheDeadAndTheHeld) {
  bool isDead = true, isHeld = false;
  const Replaced states = answering<StateManager>("InState", isDead),
                 buffs = answering<BufferManager>("ContainsBuffer", isHeld);
  player->level(1);
  place(33, 33, "level_limit = '1'");
  EXPECT_EQ(enter(33), "");
  std::swap(isDead, isHeld);
  EXPECT_EQ(enter(kDungeon), "");
  // One tip for each of the two refusals. These don't pass through the replaced methods that write
  // to `seen`, hence the empty strings above.
  EXPECT_EQ(tips, 2);
  EXPECT_EQ(enter(33), "sent 3 33;") << "the held may still go to a battle of teams";
}

// Each part of vip_limit reads "highest level:item,count". Up to level 1 the pair 0,0 keeps the
// dungeon shut, so level 0 is told of VIP 2, the first level beyond it. Level 2 falls under 3:2,25
// and is asked for 25 of item 2. Level 4 falls under 9:2,0, where a count of 0 means free entry.
TEST_F(Missions, AskForTheVipLevelOrItsPrice) {
  place(kDungeon, 3, "vip_limit = '1:0,0;3:2,25;9:2,0'");
  tables.text(17803, "VIP {0}");
  function(101, "panel = 101");
  EXPECT_EQ(enter(kDungeon), "");
  const auto offer = question();
  EXPECT_EQ(offer->content, "VIP 2");
  // Cancelling doesn't just close the question, it opens the panel of function 101.
  offer->cancelAction();
  EXPECT_EQ(shownPanel, 101);

  setMember(*player, "vip_right_level", 2);
  EXPECT_EQ(enter(kDungeon), "");
  ASSERT_EQ(shownPanel, PanelName::BossConsumeTip);
  const auto cost = shownData.as<Ref<BossConsumeTipDataWrapper>>();
  EXPECT_EQ((Ints{cost->instId, cost->itemId, int32_t(cost->itemCnt)}), (Ints{kDungeon, 2, 25}));
  setMember(*player, "vip_right_level", 4);
  EXPECT_EQ(enter(kDungeon), "sent 3 30;");
}

// The list holds one member in the first round and two in the second, because the loop adds one at
// its end and the replaced method returns that same list. So the first question is about being
// alone, the second about the hasty start.
TEST_F(Missions, AskALoneCaptainAndAHastyOneFirst) {
  const auto members = make<List<Ref<PbTeamMember>>>(std::vector{make<PbTeamMember>()});
  const Replaced team = answering<TeamData>("GetTeamMemberList", members);
  // Written without place(), which sets team_type to 1.
  tables.row("instance", kDungeon, "type = 3, team_type = 2, level_limit = '1'");
  tables.text(23054, "Alone?");
  tables.text(51606, "Now?");
  player->level(1);
  EXPECT_EQ(enter(kDungeon), "sent 3 30;") << "he has no team";
  data->TeamData->teamId(7);
  for (const auto& [isFast, asked] : {std::pair(false, "Alone?"), {true, "Now?"}}) {
    missions->RequsetEnterMission(kDungeon, isFast);
    EXPECT_EQ(news(), "");
    const auto box = question();
    EXPECT_EQ(box->content, asked);
    // This entry replaces whatever the manager remembers as the last target. The confirmation must
    // still send 30, so the question has to keep its own instance. The result is dropped here, or
    // its text would turn up in the next news().
    enter(kField);  // a quest sets out before his answer
    box->confirmAction();
    EXPECT_EQ(news(), "sent 3 30;");
    members->add(make<PbTeamMember>());
  }
}

// Two taps on leaving give a single "sent 4;". The other requests are not held back by it, and the
// refusal to play again goes out as 0.
TEST_F(Missions, AreLeftOnceHoweverOftenHeTaps) {
  Global::serverTimeStamp(1'000'000);
  missions->RequestQuitMission();
  missions->RequestQuitMission();
  missions->RequestBossKilledRecord(7, 10);
  missions->RequestAgreePlayAgain(false);
  EXPECT_EQ(news(), "sent 4;sent 26 10 7;sent 69 0;");
}

// The local replacement keeps the request from going out, so the leaving state changes only
// through the answers given here. A refused entry must not end it; a refused quit must, or he
// could not try again.
TEST_F(Missions, CanBeLeftAtOnceAfterARefusal) {
  const Replaced sends(typeOf<MissionManager>(), "RpcCallMission", [](auto) {});
  missions->RequestQuitMission();
  EXPECT_TRUE(missions->isLeaving());
  missions->ResponseMission(uint32_t(ACTION_ENTER_MISSION), 7, {});
  EXPECT_TRUE(missions->isLeaving());
  missions->ResponseMission(uint32_t(ACTION_QUIT_MISSION), 7, {});
  EXPECT_FALSE(missions->isLeaving());
}

// The ui_show cell belongs to type 1, the place he would give up, not to the dungeon he is going
// to.
TEST_F(Missions, AskBeforeADungeonIsGivenUp) {
  tables.row("inst_type_operate", 1, "ui_show = { 1 }");
  EXPECT_EQ(enter(kDungeon), "");
  const auto box = question();
  EXPECT_EQ(enter(kField), "");
  box->confirmAction();
  EXPECT_EQ(news(), "sent 3 30;") << "a quest has set out before his answer";

  // Cleared so that the last check sees only a question asked from here on.
  shownPanel = 0;
  Global::serverTimeStamp(1'000'000);
  missions->RequestQuitMission();
  EXPECT_EQ(enter(kDungeon), "sent 4;sent 3 30;") << "he has given it up already";
  EXPECT_EQ(shownPanel, 0);
}

// The entry first asks for the price of the ticket, and the question comes only with the answer.
// Each pair of price_list names the last purchase it covers and its price. With 2 bought the next
// is the third, which lies beyond the first pair and costs 40.
TEST_F(Missions, AskForATicketOnceAndAlsoAfterALogout) {
  tables.row("inst_type_operate", 3, fmt("ticket_times_price_id = {0}", kTicket));
  tables.row("price_list", kTicket, "currency_type = 2, price_list = { { 1, 3 }, { 10, 40 } }");
  // A logout followed by a new entry into the world must leave the handlers by instance type in
  // place, eight of them, or the ticket would no longer be asked for.
  missions->OnLogout();
  missions->OnEnterWorld();
  EXPECT_EQ(missions->instFunctionMap->size(), 8u);

  EXPECT_EQ(enter(kDungeon), "sent 2291 77;");
  // The answer to another price must neither ask nor use up the waiting entry.
  receivePrice(kTicket + 1, 0);
  EXPECT_EQ(shownPanel, 0);
  receivePrice(kTicket, 2);
  ASSERT_EQ(std::exchange(shownPanel, 0), PanelName::BossConsumeTip);
  const auto cost = shownData.as<Ref<BossConsumeTipDataWrapper>>();
  EXPECT_EQ(cost->itemCnt, 40);
  // Paying calls back with the instance, and only then is the entry sent. The same price arriving
  // again finds no entry waiting and asks nothing.
  cost->resultCallBack(cost->instId);
  EXPECT_EQ(news(), "sent 3 30;");
  receivePrice(kTicket, 3);
  EXPECT_EQ(shownPanel, 0);

  enter(kDungeon);
  scenes->curMapID(kDungeon);
  receivePrice(kTicket, 3);
  EXPECT_EQ(shownPanel, 0) << "he has changed the map since";

  // The opposite of the case above: he asked while already leaving, so the change of map was
  // expected and the question is still due.
  missions->RequestQuitMission();
  enter(kDungeon);
  scenes->curMapID(kField);
  receivePrice(kTicket, 3);
  EXPECT_EQ(shownPanel, PanelName::BossConsumeTip) << "he was already leaving when he asked";
}

// The target and the automatic fight are static and outlive a change of character. Entering the
// world again as the same one keeps them, as after a change of map; another dbid clears both. The
// first OnEnterWorld makes the current character known.
TEST_F(Missions, KeepATargetOnlyForItsCharacter) {
  missions->OnEnterWorld();
  missions->GotoPosition(kDungeon, {1, 0, 2}, true);
  MissionManager::FIGHT_AUTO_MODE = true;
  missions->OnEnterWorld();
  EXPECT_EQ(MissionManager::TARGET_POSITION, Vec3(1, 0, 2));
  player->dbid(player->dbid() + 1);
  missions->OnEnterWorld();
  EXPECT_EQ(MissionManager::TARGET_POSITION, Vec3());
  EXPECT_FALSE(MissionManager::FIGHT_AUTO_MODE);
}

TEST_F(Missions, OfferAnyLineInPlaceOfAFullOne) {
  player->SetPosition({-1.5f, 0, 2});
  receive<PbMapLinesState>(ACTION_MISSION_GET_LINSE_STATE, R"({"lines_state":[{"line_num":2,"state":3}]})");
  missions->RequestSwitchLine(kField, 3);
  EXPECT_EQ(news(), "sent 13 1 3 65386 200;");
  missions->RequestSwitchLine(kField, 2);
  EXPECT_EQ(news(), "");
  EXPECT_EQ(std::exchange(shownPanel, 0), PanelName::MessageBox);

  // Only 33209 leads to an offer; another refusal of the entry shows no panel. The line number in
  // the offered request is 0, which names none in particular.
  missions->ResponseMission(uint32_t(ACTION_ENTER_MISSION), 33201, "");
  EXPECT_EQ(shownPanel, 0);
  missions->ResponseMission(uint32_t(ACTION_ENTER_MISSION), 33209, "");
  const auto box = question();
  box->confirmAction();
  EXPECT_EQ(news(), "sent 13 1 0 65386 200;");
  scenes->curMapID(kDungeon);
  box->confirmAction();
  EXPECT_EQ(news(), "") << "he has changed the map since";
}

// Type 3 takes its total from the instance's row (3) and what is left from the mission's own times
// (2). Type 4 takes both from the type: 5 from inst_type_operate and 4 from type_times. The
// numbers sent are entries left, not entries used. Mission 404 has no row and must not stop the
// ones after it.
TEST_F(Missions, CountEntriesByInstanceOrByType) {
  place(40, 4);
  tables.row("inst_type_operate", 4, "daily_times = 5");
  // Before the server has told of a type the answer is -1, to be kept apart from 0, none left.
  EXPECT_EQ(dungeons->GetInstanceTimesByType(4), -1);
  for (const auto [type, id, total, left] : {std::tuple(3, kDungeon, 3, 2), {4, 40, 5, 4}}) {
    receive<PbMissionTypeInfoResp>(
        ACTION_CLIENT_GET_MISSION_TYPE_INFOS,
        fmt(R"({{"mission_type":{0},"type_times":4,"all_missions":[{{"mission_id":404}},{{"mission_id":{1},"times":2}}]}})",
            type, id));
    const auto dungeon = dungeons->GetCopyData(type, id);
    EXPECT_EQ((Ints{dungeon->totalTimes, dungeon->GetRemainTimes()}), (Ints{total, left}));
    // A sweep and a purchase each overwrite what is left in the same object, so a CopyData entry
    // fetched earlier stays current.
    receive<PbMopUpReward>(ACTION_MOP_UP_MISSION, fmt(R"({{"mission_id":{0},"leave_times":0}})", id));
    EXPECT_EQ(dungeon->GetRemainTimes(), 0);
    receive<PbBuyTimesResp>(ACTION_MISSION_TYPE_BUY_TIMES, fmt(R"({{"mission_id":{0},"times":1,"buy_times":6}})", id));
    EXPECT_EQ((Ints{dungeon->GetRemainTimes(), dungeon->GetBuyTimes()}), (Ints{1, 6}));
  }
}

// The count 7 arrives twice but is announced once; 8 brings the second announcement. A kill count
// is announced even when nothing here had set another value before.
TEST_F(Missions, AnnounceChangesButEveryKill) {
  hear("CopyEvents_REFRESH_MONSTER_NUM");
  hear("BossEvent_RefresMonsterKillNum");
  for (int i = 0; i < 2; i++) receive<PbMonsterNums>(ACTION_MISSION_REMAINDER_MONSTER_NUM, R"({"nums":7})");
  setMember(*dungeons, "monster_nums", 8);
  EXPECT_EQ(news(), "CopyEvents_REFRESH_MONSTER_NUM CopyEvents_REFRESH_MONSTER_NUM ");
  dungeons->kill_num(0);
  EXPECT_EQ(news(), "BossEvent_RefresMonsterKillNum ");

  // The handler must go through the replaceable setter. With it replaced, the old announcement
  // doesn't come either.
  const Replaced byScript(typeOf<CopyData>(), "monster_nums", [&](auto) { seen += "replaced"; });
  receive<PbMonsterNums>(ACTION_MISSION_REMAINDER_MONSTER_NUM, R"({"nums":1})");
  EXPECT_EQ(news(), "replaced");
}

// Items 9 and 8 are no equipment and keep their order at the front. Then come the equipment pieces
// by falling quality and, where that is equal, by falling stairs: quality 5 first, then quality 3
// with stairs 4 before stairs 2.
TEST_F(Missions, PutTheBestEquipmentOfATreasureFirstBehindTheRest) {
  place(23, 23);
  tables.row("item_equipment", 1000001, "quality = 3, stairs = 2");
  tables.row("item_equipment", 1000002, "quality = 5, stairs = 1");
  tables.row("item_equipment", 1000003, "quality = 3, stairs = 4");
  receive<PbMissionReward>(ACTION_MISSION_SETTLE_REWARD, R"({"mission_id":23,"all_rewards":[{"item_id":9},
      {"item_id":1000001},{"item_id":8},{"item_id":1000002},{"item_id":1000003}]})");
  Ints order;
  for (const auto& reward : dungeons->pbMissionReward()->all_rewards) order.push_back(int32_t(reward->item_id));
  EXPECT_EQ(order, (Ints{9, 8, 1000002, 1000003, 1000001}));
  EXPECT_EQ(shownPanel, PanelName::ItemGainMultiple);
}

// collect_item reads "item:kind,limit" and collect_type "kind:limit". Each item is judged when its
// entry is read: after 11 kind 1 stands at 3 of 5, after 12 at 5 of 5, so 11 stays allowed and 12
// doesn't. The two entries of 13 make 3, its own limit. Item 14 is in no list and is free.
TEST_F(Missions, LimitPickUpsByTheRunningTotalOfTheirKind) {
  tables.row("map", kField, "collect_item = '11:1,9;12:1,9;13:2,3', collect_type = '1:5,2:99'");
  receive<PbLimitItemsPickInfo>(ACTION_MISSION_LIMIT_ITME_NUM, R"({"items":[{"item_id":11,"item_count":3},
      {"item_id":12,"item_count":2},{"item_id":13,"item_count":1},{"item_id":13,"item_count":2}]})");
  for (const auto [item, may] : {std::pair(11, true), {12, false}, {13, false}, {14, true}})
    EXPECT_EQ(dungeons->GetCanPickUp(item), may) << item;
}

// The normal bags belong to kind 1 and the super bags to kind 2, whose limits 5 and 1 become the
// maxima. With 4 of 5 he may take another normal one, with 1 of 1 no further super one.
TEST_F(Missions, CountTheLuckyBagsOfADinner) {
  tables.row("map", kField, "collect_item = '11:1,9;13:2,9', collect_type = '1:5,2:1'");
  receive<PbAllianceDinnerPickInfo>(
      ACTION_MISSION_ALLIANCE_DINNER_PICK_INFO,
      R"({"normal_bag":[{"item_id":11,"item_count":4}],"super_bag":[{"item_id":13,"item_count":1}]})");
  dungeons->SetFuDaiMaxNum();
  EXPECT_EQ((Ints{dungeons->normal_fudai_num, dungeons->normal_fudai_max_num, dungeons->super_fudai_num,
                  dungeons->super_fudai_max_num}),
            (Ints{4, 5, 1, 1}));
  EXPECT_TRUE(dungeons->GetCanPickUp(11));
  EXPECT_FALSE(dungeons->GetCanPickUp(13));
}

TEST_F(Missions, LeadToTheNearestTreasureOfAnIsland) {
  place(19, 19);
  tables.row("myth_island_item", 1, "inst_id = 19, item_id = 11, get_limit_bun = { { 7 }, { 2 } }");
  tables.row("myth_island_item", 2, "inst_id = 19, item_id = 12");
  scenes->curMapID(19);
  player->SetPosition({10, 0, 10});
  const auto nearest = [&] {
    // Starting at 99 shows that a 0 was really written where there is no drop.
    uint32_t first = 99, second = 99;
    dungeons->GetNearestDrop1(first);
    dungeons->GetNearestDrop2(second);
    return Ints{int32_t(first), int32_t(second)};
  };
  receive<PbAllCollectDrops>(ACTION_MISSION_ALL_COLLECT_DROP, R"({"all_drops":[{"eid":1,"item_id":11,"x":100,"y":100},
      {"eid":2,"item_id":11,"x":900,"y":1200},{"eid":3,"item_id":5,"x":1000,"y":1000}]})");
  EXPECT_EQ(nearest(), (Ints{2, 0}));
  receive<PbFreshItemInfo>(ACTION_MISSION_FRESH_ONE_COLLECT_DROP, R"({"eid":4,"item_id":12})");
  receive<PbFreshItemInfo>(ACTION_MISSION_PICK_UP_COLLECT_DROP, R"({"eid":2})");
  EXPECT_EQ(nearest(), (Ints{1, 4}));

  // Item 11 is tied to 7 with a limit of 2, which this count reaches. Item 12 has no such limit.
  // ClearData must drop both the limits and the treasures.
  receive<PbLimitItemsPickInfo>(ACTION_MISSION_ISLAND_LIMIT_ITME_NUM, R"({"items":[{"item_id":7,"item_count":2}]})");
  EXPECT_FALSE(dungeons->GetCanPickUp(11));
  EXPECT_TRUE(dungeons->GetCanPickUp(12));
  dungeons->ClearData();
  EXPECT_TRUE(dungeons->GetCanPickUp(11));
  EXPECT_EQ(nearest(), (Ints{0, 0}));
}

// Each list replaces the one before, and only those no longer in it are written here. The ids are
// joined without a space, so "23" stands for owners 2 and 3. An empty list also removes the entry
// of the boss.
TEST_F(Missions, TakeTheMarkFromFormerOwnersOfABoss) {
  EventDispatcher::AddEventListener(BossEvent::BossEvent_UpdateBossOwner,
                                    [&](uint32_t id, bool) { seen += toText(id); });
  for (const auto [owners, dropped] : {std::pair("1,2", ""), {"2,3", "1"}, {"", "23"}}) {
    receive<PbBossMonsterOwnerList>(ACTION_MISSION_BOSS_MONSTER_OWNER_LIST,
                                    fmt(R"({{"item_eid":9,"owner_list":[{0}]}})", owners));
    EXPECT_EQ(news(), dropped);
  }
  EXPECT_EQ(dungeons->bossMonsterOwnerDic->size(), 0u);
}

// New records go to the front, so the seventeenth pushes out the first, and 17 down to 2 remain.
TEST_F(Missions, RememberSixteenKillsAndOneDay) {
  for (int i = 1; i <= 17; i++)
    dungeons->AddShowKillRecordDataList(message<PbKillRecord>(fmt(R"({{"record_type":{0},"option_dbid":{0}}})", i)));
  EXPECT_EQ(dungeons->showKillRecordDataList.size(), 16u);
  EXPECT_EQ(dungeons->showKillRecordDataList.front()->dbid, 17u);
  EXPECT_EQ(dungeons->showKillRecordDataList.back()->dbid, 2u);

  constexpr uint64_t kDay = 86'400'000, kThirdOfMarch = 1'614'772'800'000;
  Global::serverTimeStamp(kThirdOfMarch);
  EXPECT_FALSE(dungeons->IsTipsBuyCopyTimes());
  dungeons->SetBuyCopyTimesCacheData();
  // The reminder is silent for the rest of that date only. After 31 days the day of the month is
  // the same again, after 365 days the month as well, so a comparison of the day alone, or of day
  // and month, would fail here.
  for (const auto [days, isQuiet] : {std::pair(0, true), {1, false}, {31, false}, {365, false}}) {
    Global::serverTimeStamp(kThirdOfMarch + days * kDay);
    EXPECT_EQ(dungeons->IsTipsBuyCopyTimes(), isQuiet) << days;
  }
}

TEST_F(Missions, TellOnlyOfBossesThatHeFollows) {
  const std::string back = R"({"mission_id":30,"boss_id":5,"fresh_type":1})";
  receive<PbFreshBossResp>(ACTION_MISSION_NOTICE_FRESH_BOSS, back);
  EXPECT_EQ(shownPanel, 0);
  bosses->AddCare(5, true);
  // A second manager that loads for itself proves that the followed boss was stored and not just
  // kept in memory.
  const auto nextLogin = make<BossDataManager>();
  nextLogin->loadFollowed();
  EXPECT_EQ(nextLogin->BossCareList->items, Ints{5});
  receive<PbFreshBossResp>(ACTION_MISSION_NOTICE_FRESH_BOSS, back);
  EXPECT_EQ(shownData.as<Ref<BossQuickTipWrapper>>()->type, 3);
}

// Monsters 1, 2 and 3 have the types of the same number. Boss 1 is left out, 2 comes from his
// alliance's territory and 3 from the cross territory 8. Losing that territory takes 3 off the
// list and leaves 2. Bosses he has dropped himself must stay off when the defaults are set again.
TEST_F(Missions, FollowTheGreatOnesOfHisTerritories) {
  const Replaced monsters(typeOf<GameData::boss_helper>(), "GetMonsterId",
                          Replaced::Answer{[](auto a) { return a.back(); }});
  const Vec3 anywhere;
  const Replaced places = answering<GameData::boss_helper>("GetBossPos", anywhere);
  for (const auto [id, type] : {std::pair(1, 1), {2, 2}, {3, 3}}) tables.row("monster", id, fmt("type = {0}", type));
  place(22, 22, "boss_list = '1,2'");
  place(26, 26, "boss_list = '3'");
  tables.row("alliance_territory", 2, "mission = 22");
  tables.row("cross_territory", 8, "type = 2, mission = 26");
  const auto open = [&](const Ints& territories) {
    bosses->SetCrossManorBossCareDefault(make<List<int32_t>>(territories));
    return bosses->BossCareList->items;
  };

  bosses->SetManorBossCareDefault();
  EXPECT_EQ(open({8}), (Ints{2, 3}));
  EXPECT_EQ(open({}), Ints{2});
  open({8});
  for (const int32_t boss : {2, 3}) bosses->RemoveCare(boss, true);
  bosses->SetManorBossCareDefault();
  EXPECT_EQ(open({8}), Ints{}) << "whom he has dropped is not followed again";
}

// The first ticket costs 2, the second to the tenth 40. So after one purchase 39 diamonds are too
// few, and after two 40 are just enough. The daily 2 and the extra 1 allow three purchases, so
// after three even 99 diamonds light nothing.
TEST_F(Missions, LightTheDotOfABossWhileHeCanPayItsTicket) {
  tables.row("inst_type_operate", 10, fmt("ticket_times_price_id = {0}, daily_times = 2", kTicket));
  tables.row("price_list", kTicket, "currency_type = 2, price_list = { { 1, 2 }, { 10, 40 } }");
  const int32_t forVip = 1;
  const Replaced extra = answering<GameData::vip_sys_helper>("GetInstanceAddNum", forVip);
  const Replaced checks(typeOf<GameData::Function>(), "CheckNotice", [&](auto a) { seen += fmt("dot {0}", a[0]); });
  BossDataManager::CopyCountReq();
  EXPECT_EQ(news(), "sent 2291 77;");
  // Until the price has come he can't be known to afford it, so the dot stays dark.
  EXPECT_FALSE(bosses->CheckPersonBossNotice());
  for (const auto [bought, diamonds, isLit] :
       {std::tuple(0, 10, true), {1, 39, false}, {2, 40, true}, {3, 99, false}}) {
    player->money_diamond(diamonds);
    // Drops what the change of money may have written, so that news() holds only the effect of the
    // price answer.
    seen.clear();
    receivePrice(kTicket, bought);
    EXPECT_EQ(news(), "dot 78");
    EXPECT_EQ(bosses->CheckPersonBossNotice(), isLit) << bought;
    EXPECT_FALSE(bosses->CheckGhostdomNotice());
  }
}

// Row 5 is the only main line boss, so level 4 leaves the condition at 30 and level 5 raises it to
// the largest int32_t. The table row itself is changed; leaving the world must restore 30, or the
// next character would find the function closed too.
TEST_F(Missions, CloseTheMainLineOnlyForHimWhoHasBeatenIt) {
  function(202, "condition = { { 1 }, { 30 } }");
  tables.row("mainline_boss", 5, "");
  for (const auto [level, bound] : {std::pair(4, 30), {5, 2147483647}}) {
    bosses->MainlineBossLevel(level);
    EXPECT_EQ(row(202)->condition()->values[0], bound);
  }
  data->FunctionData->OnLeaveWorld();
  EXPECT_EQ(row(202)->condition()->values[0], 30);
}

// The challenge needs 5 kills and a task from 10 to 20. Task 9 is too early, and 4 kills lead back
// to the task or on a walk, depending on whether it is a hunt. With everything met the request
// goes out, unless the panel is already shown.
TEST_F(Missions, LeadToWhatTheNextChallengeNeeds) {
  tables.row("challenge_field", 1, "kill_need = 5, task_need = { 10, 20 }");
  int32_t task = 0;
  bool isHunt = false, isInPanel = false;
  const Replaced tasks = answering<TaskData>("GetMainTaskId", task),
                 goals = answering<GameData::task_data_helper>("GetTaskEventId", task),
                 hunts = answering<GameData::event_cnds_helper>("IsTaskKillMonster", isHunt),
                 panels = answering<PanelManager>("IsUIPanelShow", isInPanel),
                 follows(typeOf<TaskData>(), "ChallengeBossAutoTask", [&](auto) { seen += "task"; }),
                 walks(typeOf<MissionManager>(), "GotoPosition", [&](auto) { seen += "walk"; }),
                 refuses(typeOf<TessikUtils>(), "FloatTips", [&](auto) { seen += "not yet"; });
  const struct {
    int32_t task, kills;
    bool isHunt, isInPanel;
    std::string outcome;
  } cases[]{{9, 5, true, false, "not yet"},
            {10, 5, true, false, "sent 62 1;"},
            {10, 5, true, true, ""},
            {20, 4, true, false, "task"},
            {20, 4, false, false, "walk"}};
  for (const auto& one : cases) {
    // The replaced methods hold references to these variables, so assigning them sets up the next
    // case.
    std::tie(task, isHunt, isInPanel) = std::tuple(one.task, one.isHunt, one.isInPanel);
    dungeons->kill_num(one.kills);
    bosses->CheckCanGoBoss();
    EXPECT_EQ(news(), one.outcome);
  }
}

// Boss 1 has level 90, the others 10. On kField the lower levels come first and equal ones go by
// id, giving 2 3 1; on map 22 boss 1 leads.
TEST_F(Missions, SortTheBossesOfAMapAndRefreshTheirTimes) {
  const Replaced levels(
      *Type::find("GameData.boss_helper"), "GetBossLevel",
      Replaced::Answer{[](std::span<const Value> a) { return Value(a.back().to<int32_t>() == 1 ? 90 : 10); }});
  place(22, 22);
  for (const auto [map, order] : {std::pair(22, "1 2 3 "), {kField, "2 3 1 "}}) {
    scenes->curMapID(map);
    receive<PbAllBossInfosResp>(ACTION_MISSION_QUERY_CURRENT_MAP_BOSS,
                                R"({"all_boss":[{"boss_id":3},{"boss_id":1},{"boss_id":2}]})");
    for (const auto& boss : bosses->pbAllBossInfosResp()->all_boss) seen += toText(boss->boss_id) + " ";
    EXPECT_EQ(news(), order);
  }
  // A refresh only updates bosses already listed: 4 isn't added, and 1 gets its new time without
  // losing its place at the back.
  receive<PbAllBossInfosResp>(ACTION_MISSION_CURRENT_MAP_BOSS_FRESH,
                              R"({"all_boss":[{"boss_id":4},{"boss_id":1,"revive_time":60}]})");
  EXPECT_EQ(bosses->pbAllBossInfosResp()->all_boss.size(), 3u);
  EXPECT_EQ(bosses->pbAllBossInfosResp()->all_boss.back()->revive_time, 60u);
  // The hours run on past a day: 360000 s are 100 hours, and the other 3599 s are 59:59.
  EXPECT_EQ(bosses->GetOpenEggLeftTimeString(360'000 + 3599), "100:59:59");
}

// A broken message may throw a std::exception, which is swallowed below, but it must not crash the
// client or escape as anything else. The fixed seed gives the same payloads on each run, so a
// failure can be repeated.
TEST_F(Missions, SurviveAnyPayloadOfAnyAction) {
  std::mt19937 random(1);
  std::vector<std::string> payloads{"", "{}", "\x08", "\x08\xff\xff\xff\xff\x0f\x10\xff\xff\xff\xff\x0f",
                                    "\x0a\x7f\x08"};
  // Adds ten strings of 2 to 11 bytes, all below 40.
  for (size_t length = 2; length < 12; length++)
    for (char& byte : payloads.emplace_back(length, ' ')) byte = char(random() % 40);
  for (uint32_t action = 0; action < 140; action++)
    for (const std::string& payload : payloads) try {
        missions->ResponseMission(action, 0, payload);
      } catch (const std::exception&) {  // the connection logs it
      }
  // After all that a proper message must still get through to the guild's data.
  receive<PbHegemonyAllianceInfo>(ACTION_MISSION_HEGEMONY_SELF_ALLIANCE_INFO, R"({"ranking":4,"score":9})");
  EXPECT_EQ(data->GuildData->myAllianceRank(), 4u);
}
