/*
 * Plays a client against the practice server and cuts, silences or misdirects the connection, to
 * check what becomes of the session. Requests go out through ServerProxy and show up in the
 * server's log, while calls of the server end in the entities registered here; both carry rising
 * numbers, so a gap, a repeat or a wrong order is seen by comparing lists. Entity types have to be
 * registered before logIn, in whose course the account is created. ServerProxy, EntityMgr and the
 * addresses in RemoteProxy are shared static state, so the tests change them after their game has
 * been set up.
 */
#include <numeric>

#include "boot/EngineDriver.h"
#include "core/log/LoggerHelper.h"
#include "core/LuaTable.h"
#include "events/EventDispatcher.h"
#include "events/RPCEvents.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "net/entities/DefParser.h"
#include "net/entities/EntityMgr.h"
#include "net/Pluto.h"
#include "net/PracticeGame.h"

using TessikEngine::RPC::Entity;
using TessikEngine::RPC::Pluto;

// The account as the server sees it: it hears the numbers that the server sends as names.
class NumberedAccount : public Entity {
 public:
  CLASS(NumberedAccount, Entity);
  void OnRandomNameResp(const std::string& name) {
    SCRIPTED(OnRandomNameResp, name);
    numbers.push_back(parse<int32_t>(name));
  }
  std::vector<int32_t> numbers;
};
DESCRIBE(NumberedAccount)

// Whoever hears the answers of the practice content's world.
class Traveller : public Entity {
 public:
  CLASS(Traveller, Entity);
  FIELD(0, std::string, name);
  FIELD(0, uint16_t, level);
  void OnCharaterInfoResp(const Bytes& bytes) {
    SCRIPTED(OnCharaterInfoResp, bytes);
    heard += toHex(*bytes) + " ";
  }
  void OnEnterGameResp(uint16_t errorID) {
    SCRIPTED(OnEnterGameResp, errorID);
    heard += toText(errorID) + " ";
  }
  void OnArenaResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
    SCRIPTED(OnArenaResp, actionId, errorId, bytes);
    heard += toText(actionId) + " " + toText(errorId) + " " + toHex(*bytes) + " ";
  }
  // Static, because four entity types are registered with this class and the current entity
  // changes from account to avatar; their answers end up in one string. A test has to clear it
  // first.
  static inline std::string heard;
};
DESCRIBE(Traveller)

namespace {

// A server that lets anybody in, shows him the map 1, and answers nothing.
const char* const kBareWorld = R"(
  function on.login(player) player:handOver() end
  function on.enter(player)
    player:attach("Account", 1001)
    player:watch(1)
  end
  function on.record_game_step_req() end
)";

// A player in the game.
struct Session : PracticeGame {
  // The types come before logIn, as the account is created in its course; the reconnect is enabled
  // once the login is done. The listeners write words with a space behind them into told, so a
  // test can compare the whole course of a reconnect: "begin begin end " is a first address that
  // failed and a second that worked.
  Session() : PracticeGame(kBareWorld) {
    EntityMgr::Instance()->RegisterEntityType("Account", typeOf<NumberedAccount>());
    EntityMgr::Instance()->RegisterEntityType("Monster", typeOf<Entity>());
    EventDispatcher::AddEventListener(RPCEvents::ReConnectSucceeded, [this] { resumed++; });
    EventDispatcher::AddEventListener(RPCEvents::NetStatusEventBegin, [this] { told += "begin "; });
    EventDispatcher::AddEventListener(RPCEvents::NetStatusEventEnd, [this] { told += "end "; });
    EventDispatcher::AddEventListener(RPCEvents::ReConnectFailed, [this] { told += "failed "; });
    EventDispatcher::AddEventListener(RPCEvents::ReConnectRejected, [this](int32_t id) { told += toText(id) + " "; });
    logIn();
    ServerProxy::Instance()->IsEnableReconnect(true);
    ServerProxy::Instance()->enableTimeout(true);
    me = cast<NumberedAccount>(EntityMgr::Instance()->CurrentEntity());
  }
  void request(int32_t number) {
    const Value argument = number;
    ServerProxy::Instance()->RpcCall("record_game_step_req", {&argument, 1});
  }
  // The requests that the server has done, in order.
  std::vector<int32_t> done() const {
    std::vector<int32_t> numbers;
    constexpr std::string_view call = "call record_game_step_req ";
    for (const std::string& event : events())
      if (event.starts_with(call)) numbers.push_back(parse<int32_t>(event.substr(call.size())));
    return numbers;
  }
  // Both ends are included: from(2, 4) is {2, 3, 4}, and from(1, 0) is empty. A still smaller last
  // would make the size negative, and thus huge.
  static std::vector<int32_t> from(int32_t first, int32_t last) {
    std::vector<int32_t> numbers(last - first + 1);
    std::iota(numbers.begin(), numbers.end(), first);
    return numbers;
  }
  // The connection dies, and the client notices it.
  void lose() {
    server.run("player:cut()");
    // ASSERT_TRUE leaves just this function; the test that called it goes on. Requests made right
    // after it fall into the time without a connection, until frames run again.
    ASSERT_TRUE(until([] { return ServerProxy::m_tcpWorker()->Connecting(); }));
  }
  // Seconds pass in each frame, so that a silent server is noticed; one that answers would seem silent, too.
  bool falterUntil(const std::function<bool()>& holds) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
    while (!holds() && std::chrono::steady_clock::now() < end) run(1, 1);
    return holds();
  }
  void resume() {
    const int before = resumed;
    ASSERT_TRUE(until([&] { return resumed > before; }));
  }

  Ref<NumberedAccount> me;
  int resumed = 0;
  std::string told;  // about reconnects
};

}  // namespace

TEST(Sessions, LeadThroughThePracticeWorld) {
  PracticeGame game;
  auto& entities = *EntityMgr::Instance();
  for (auto type : {"Account", "PlayerAvatar", "Monster", "DropItem"})
    entities.RegisterEntityType(type, typeOf<Traveller>());
  Traveller::heard.clear();
  game.logIn();
  EXPECT_TRUE(game.heard("login player"));
  EXPECT_TRUE(game.heard("definitions agree"));
  EXPECT_EQ(getMember(*entities.CurrentEntity(), "name").to<std::string>(), "player");

  entities.CurrentEntity()->RpcCall("create_character_req", {"Practice", uint8_t(1), 0, 0});
  entities.CurrentEntity()->RpcCall("charater_info_req", {});
  EXPECT_TRUE(game.until([] { return !Traveller::heard.empty(); }));
  EXPECT_TRUE(Traveller::heard.ends_with("1208507261637469636518012001286f3065 ")) << Traveller::heard;
  const auto hero = parse<uint64_t>(game.server.run("return player.account.values.last_avatar_dbid"));
  entities.CurrentEntity()->RpcCall("start_game_req", {hero});
  const auto drop = parse<uint32_t>(game.server.run("return entities(1, 'DropItem')[1].id"));
  const auto monster = parse<uint32_t>(game.server.run("return entities(1, 'Monster')[1].id"));
  // The server has the drop before the client sees it, hence the wait; the monster is expected to
  // be there by then.
  ASSERT_TRUE(game.until([&] { return entities.HasEntity(drop); }));
  EXPECT_EQ(entities.GetEntity(monster)->position(), Vec3(22, 0, 33));

  Traveller::heard.clear();
  game.server.run("actions('arena_req', 'OnArenaResp')[7001] = function(_, a, b) return PbMailDbid { a + 1, b } end");
  // The current entity is the avatar now, not the account from before: its dbid is the hero's.
  auto me = entities.CurrentEntity();
  EXPECT_EQ(me->dbid(), hero);
  me->ActionRpcCall("arena_req", 7001, {5, "first"});
  me->RpcCall("chat_voice_req", {811, 2, Bytes("bytes"), make<LuaTable>()});
  me->RpcCall("pickup_item_req", {drop});  // a method of the cell
  ServerProxy::Instance()->Move(0, 2050, 3125);
  EXPECT_TRUE(game.until([&] { return !entities.HasEntity(drop) && game.heard("move self 2050 3125"); }));
  // The log gives a table with its keys, and a text with its length in three digits: "first" is
  // s005first.
  EXPECT_TRUE(game.heard("call arena_req 7001 {1=5,2=s005first}"));
  EXPECT_TRUE(game.heard("call chat_voice_req 811 2 bytes {}"));
  // Action 7001, error 0 and the bytes of the message, which hold a + 1 = 6 and "first".
  EXPECT_EQ(Traveller::heard, "7001 0 080612056669727374 ");
}

TEST(Sessions, LoseNothingAndRepeatNothingWhenTheConnectionIsCut) {
  Session game;
  int32_t requests = 0, calls = 0, monsters = 0;
  eng::Rng random(7);
  // From here on, connections are cut again and again until the 0 below; the cut by hand starts
  // the first reconnect.
  game.server.cutWithin(14);
  game.server.run("player:cut()");
  while (game.resumed < 1000) {
    game.run(1);
    if (game.told.ends_with("failed end ")) {  // cut before the server could answer: the player tries again
      game.told.clear();
      ServerProxy::Instance()->ReConnect();
    }
    // At most five requests are open at a time, which keeps them far below the 5000 that the
    // client stores. The same limit holds for the calls of the server.
    if (requests < game.calls + 5) game.request(++requests);
    if (calls < int32_t(game.me->numbers.size()) + 5)
      game.server.run(fmt("player:call('OnRandomNameResp', {0})", ++calls));
    if (random.next(0, 3)) continue;
    game.server.run("spawn('Monster', 1, 1, 2, { cur_hp = 5 })");
    // From the sixth on, a monster goes for each that comes, so five are left in the end.
    if (++monsters > 5) game.server.run("entities(1)[1]:remove()");
  }
  game.server.cutWithin(0);
  game.server.run("player:cut()");
  auto seen = [] {
    std::vector<uint32_t> ids;
    for (auto& entity : EntityMgr::Instance()->GetMonsterEntitys()->entries) ids.push_back(entity.key);
    std::ranges::sort(ids);
    return join(ids, " ");
  };
  const std::string living = game.server.run(R"(
    local ids = {}
    for i, monster in ipairs(entities(1)) do ids[i] = monster.id end
    return table.concat(ids, " "))");
  game.until([&] { return game.calls == requests && seen() == living && int32_t(game.me->numbers.size()) == calls; });
  game.run(100);  // nothing comes after that
  EXPECT_EQ(game.done(), game.from(1, requests));
  EXPECT_EQ(game.me->numbers, game.from(1, calls));
  EXPECT_EQ(seen(), living);
  EXPECT_EQ(EntityMgr::Instance()->GetEntitys()->size(), 6u) << "with the account";
}

// On a slow device the answer about the definitions is handled when the next connection stands already.
TEST(Sessions, CountNothingThatTheLoginServerSaid) {
  PracticeGame game(kBareWorld);
  EntityMgr::Instance()->RegisterEntityType("Account", typeOf<NumberedAccount>());
  const Ref<ServerProxy> proxy = ServerProxy::Instance();
  // Packets are stored but not handled while this is set, so the answers of the login server pile
  // up until the one about the definitions has had time to arrive.
  proxy->pauseHandleData = true;
  proxy->Connect("127.0.0.1", game.server.port(), [&](bool) {
    proxy->Login({"player", "password"});
    proxy->CheckDefMD5(TessikEngine::RPC::DefParser::Instance()->m_defContentMD5.view());
  });
  ASSERT_TRUE(game.until([&] { return game.heard("definitions agree"); }));
  game.run(50);
  // The event of BaseLogin stops the handling again, so the packet behind it stays in the queue;
  // the event about the next connection releases it. Thus an answer of the login server is handled
  // while the game server is already connected.
  EventDispatcher::AddEventListener(
      RPCEvents::BaseLogin, [&](const std::string&, int32_t, const std::string&) { proxy->pauseHandleData = true; });
  EventDispatcher::AddEventListener(RPCEvents::NetStatus, [&](const std::string&) { proxy->pauseHandleData = false; });
  proxy->pauseHandleData = false;
  ASSERT_TRUE(game.until([&] { return !proxy->reConnectKey.empty(); }));

  bool isResumed = false;
  EventDispatcher::AddEventListener(RPCEvents::ReConnectSucceeded, [&] { isResumed = true; });
  proxy->IsEnableReconnect(true);
  proxy->enableTimeout(true);
  // Had the late packet been counted for this connection, the number sent with the reconnect would
  // be one too high.
  game.server.run("player:cut()");
  EXPECT_TRUE(game.until([&] { return isResumed; }));
}

TEST(Sessions, NumberOnWhenRequestsAreLost) {
  Session game;
  for (int32_t i = 1; i <= 3; i++) game.request(i);
  game.until([&] { return game.calls == 3; });
  game.lose();
  // These are 5050 requests, so 54 to 5053 remain, and the server, which has done 3 and needs 4
  // next, can't be served without a gap. The client then drops them and reports it.
  for (int32_t i = 4; i <= 5053; i++) game.request(i);  // only the last 5000 are kept, so they lack the others
  game.resume();
  EXPECT_TRUE(eng::consoleHas("sendDataIndex < this._cacheSendDataIndex - 1:"));
  game.lose();
  for (int32_t i = 5054; i <= 5060; i++) game.request(i);
  game.resume();
  // 3 from before and 7 from the second loss: the numbering agrees again, although 4 to 5053 never
  // came to the server.
  EXPECT_TRUE(game.until([&] { return game.calls == 10; }));
  auto expected = game.from(1, 3);
  for (int32_t i = 5054; i <= 5060; i++) expected.push_back(i);
  EXPECT_EQ(game.done(), expected);
}

TEST(Sessions, TryEachAddressOnce) {
  Session game;
  // The listener is gone at the end of this line, so its port is one where nobody answers.
  const int closedPort = eng::Listener().port();
  RemoteProxy::basePort = RemoteProxy::bgpPort = RemoteProxy::bgpPort2 = closedPort;
  RemoteProxy::bgpIP = RemoteProxy::bgpIP2 = RemoteProxy::homeIP = "127.0.0.1";
  RemoteProxy::homePort = closedPort;
  game.lose();
  game.until([&] { return game.told.ends_with("end "); });
  EXPECT_EQ(game.told, "begin begin begin failed end ");

  game.told.clear();
  RemoteProxy::bgpPort2 = game.server.gamePort();  // the last way is open
  ServerProxy::Instance()->ReConnect();
  game.resume();
  EXPECT_EQ(game.told, "begin begin begin end ");

  game.told.clear();
  RemoteProxy::bgpIP = "";  // is left out
  game.lose();
  game.resume();
  EXPECT_EQ(game.told, "begin begin end ");

  game.told.clear();
  // With homePort and basePort apart, one try is made instead of several.
  RemoteProxy::homePort = game.server.port();  // the player was handed to another server, where the others don't lead
  game.lose();
  game.until([&] { return game.told.ends_with("end "); });
  EXPECT_EQ(game.told, "begin failed end ");
  EXPECT_EQ(RemoteProxy::reconnectFailCount, 0);
}

// A gate may take connections while there is no server behind it.
TEST(Sessions, NeedMoreThanAnOpenConnection) {
  Session game;
  const eng::Listener gate;
  // Both the same, so that the other addresses stay in play.
  RemoteProxy::basePort = RemoteProxy::homePort = gate.port();
  RemoteProxy::homeIP = RemoteProxy::bgpIP = "127.0.0.1";
  RemoteProxy::bgpPort = game.server.gamePort();
  game.lose();
  // The gate accepts and says nothing, so the try ends by its time limit. For the open server the
  // pace goes back to normal, as resume() runs ordinary frames.
  ASSERT_TRUE(game.falterUntil([&] { return game.told == "begin begin "; })) << game.told;
  game.resume();
  EXPECT_EQ(game.told, "begin begin end ");

  game.told.clear();
  // A port of 0 is no address, so the gate stays the sole try.
  RemoteProxy::bgpPort = 0;
  game.lose();
  game.falterUntil([&] { return game.told.ends_with("end "); });
  EXPECT_EQ(game.told, "begin failed end ");
}

TEST(Sessions, AreNeededForAReconnect) {
  Session game;
  int lost = 0;
  EventDispatcher::AddEventListener(RPCEvents::LoginLost, [&] { lost++; });
  const Ref<ServerProxy> proxy = ServerProxy::Instance();
  proxy->ForgetSession();  // another device has it
  proxy->Disconnect();
  // LoginLost comes at once, without a frame in between: with no session there is nothing to take
  // up.
  proxy->ReConnect();
  EXPECT_EQ(lost, 1);

  const eng::Listener silentServer;
  // A server that stays silent during the login ends in LoginLost, too, and no reconnect is begun.
  proxy->Connect("127.0.0.1", silentServer.port(), [&](bool) { proxy->Login({"player", "password"}); });
  EXPECT_TRUE(game.falterUntil([&] { return lost == 2; }));
  EXPECT_EQ(game.told, "");
}

TEST(Sessions, EndWhenAskedTo) {
  Session game;
  const auto monster = parse<uint32_t>(game.server.run("return spawn('Monster', 1, 1, 2).id"));
  EXPECT_TRUE(game.until([&] { return EntityMgr::Instance()->HasEntity(monster); }));
  ServerProxy::Instance()->Disconnect();
  // Checked before another frame runs: Disconnect removes the monster itself, but keeps the
  // player's own entity, which a later reconnect takes up.
  EXPECT_FALSE(EntityMgr::Instance()->HasEntity(monster));
  EXPECT_EQ(EntityMgr::Instance()->CurrentEntity(), game.me);
  game.run(5, 4);
  EXPECT_EQ(game.told, "") << "no reconnect follows";

  ServerProxy::Instance()->ReConnect();
  ServerProxy::Instance()->Disconnect();  // in the midst of it
  game.run(5, 4);
  // Neither "failed" nor "end" is told when the player himself breaks off.
  EXPECT_EQ(game.told, "begin ");
  EXPECT_FALSE(RemoteProxy::isReconnecting);

  ServerProxy::Instance()->ReConnect();
  game.resume();
  const auto old = ServerProxy::Instance();
  ServerProxy::OnLogout();
  EXPECT_NE(ServerProxy::Instance(), old);
  EXPECT_FALSE(ServerProxy::Connected());
  game.logIn();  // the old one hears nothing of this
  EXPECT_EQ(old->reConnectKey.size(), ServerProxy::Instance()->reConnectKey.size());
  EXPECT_NE(old->reConnectKey, ServerProxy::Instance()->reConnectKey);
}

TEST(Sessions, AreOverWhenTheServerForgetsThem) {
  Session game;
  // The server doesn't know this key and refuses; ReConnectRejected brings 1, and no further
  // address is tried.
  ServerProxy::Instance()->reConnectKey = "another";
  game.lose();
  EXPECT_TRUE(game.until([&] { return game.told.ends_with("1 "); }));
  EXPECT_EQ(game.told, "begin end 1 ");
  EXPECT_EQ(game.resumed, 0);
}

// On the way to another server there is no key yet: the login is repeated.
TEST(Sessions, SurviveAFailedHandOver) {
  Session game;
  // The port belonged to a listener that is gone again, so the hand-over leads nowhere. "failed"
  // comes without a "begin", because this is no reconnect of a session.
  game.server.run(fmt("player:handOver({0})", eng::Listener().port()));
  EXPECT_TRUE(game.until([&] { return game.told == "failed "; }));
  RemoteProxy::basePort = game.server.gamePort();
  ServerProxy::Instance()->ReConnect();
  game.resume();
  game.request(1);
  EXPECT_TRUE(game.until([&] { return game.calls == 1; }));
}

TEST(Sessions, BearAHostileServer) {
  Session game;
  // The number is the id of a packet, the text its body in hex. In '0300ffff41', for instance,
  // 0300 is the method 3 and ffff a length of 65535, with a single byte behind it; that gives the
  // message about OnRandomNameResp below.
  for (const char* line : {
           "0",                                    // unknown ids
           "23, '00112233'",                       //
           "65535",                                //
           "5",                                    // calls: cut off, unknown, with wrong arguments
           "5, 'ffff'",                            //
           "5, '0300ffff41'",                      //
           "5, '03000200fffe'",                    // text that isn't UTF-8
           "3, 'ffff'",                            // attachments
           "3, '0000ffff0100000000000000000000'",  //
           "4, 'ff00ff00'",                        // properties
           "8, '00000000000000000000ffff01'",      // entities in view
           "9, '0400'",                            //
           "21, '00ffffffff'",                     // an answer that nobody asked for
       })
    game.server.run(fmt("player:packet({0})", line));
  // The call comes behind those packets, so hearing it means that they were passed over and the
  // connection stands.
  game.server.run("player:call('OnRandomNameResp', 7)");
  EXPECT_TRUE(game.until([&] { return !game.me->numbers.empty() && game.me->numbers.back() == 7; }));
  EXPECT_TRUE(eng::consoleHas("the packet 5\nOnRandomNameResp: a value of the packet is cut off"));
  game.request(1);
  EXPECT_TRUE(game.until([&] { return game.calls == 1; }));

  game.server.run("player:raw('ffffff7f0000')");  // a frame of 2 GB: a new connection takes over
  game.resume();
  const int before = game.resumed;
  game.server.run("player:silence()");
  // Long frames let the time limit pass; the wait after it runs at the ordinary pace, in which an
  // answer isn't taken for silence.
  game.run(4, 4);
  EXPECT_TRUE(game.until([&] { return game.resumed > before; }));
  game.request(2);
  EXPECT_TRUE(game.until([&] { return game.calls == 2; }));
  EXPECT_EQ(game.done(), game.from(1, 2));
}

TEST(Sessions, WaitWhileASceneLoads) {
  Session game;
  ServerProxy::Instance()->InitRecord();
  ServerProxy::Instance()->Print();  // nothing to tell yet
  ServerProxy::Instance()->InitRecord();
  ServerProxy::Instance()->pauseHandleData = true;
  for (int32_t i = 1; i <= 2500; i++) game.server.run(fmt("player:call('OnRandomNameResp', {0})", i));
  game.run(20);
  EXPECT_TRUE(game.me->numbers.empty());
  ServerProxy::Instance()->pauseHandleData = false;
  game.run(1);
  // At most 1000 packets are handled at a time, so 2500 need at least three rounds, such as 1000,
  // 1000 and 500.
  EXPECT_LE(game.me->numbers.size(), 1000u);
  EXPECT_TRUE(game.until([&] { return game.me->numbers.size() == 2500; }));
  EXPECT_EQ(game.me->numbers, game.from(1, 2500));
  LoggerHelper::SetRegEx("");
  ServerProxy::Instance()->Print();
  EXPECT_TRUE(game.until([] { return eng::consoleHas("最大包量1000,"); }));
}

// A call comes while a map loads, and the player comes back before it is there.
TEST(Sessions, AreTakenUpWhileAMapLoads) {
  PracticeClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  std::string told;
  EventDispatcher::AddEventListener(RPCEvents::ReConnectFailed, [&] { told += "failed "; });
  EventDispatcher::AddEventListener(RPCEvents::ReConnectSucceeded, [&] { told += "succeeded "; });
  ServerProxy::Instance()->pauseHandleData = true;  // as Scene::Enter does until the map is there
  const auto driver = eng::find("Driver")->get<EngineDriver>();
  driver->pause(true);
  game.run(0.5);
  driver->pause(false);
  game.run(25);
  // The test doesn't lift the pause of the data again, so the reconnect has to get through in
  // spite of it, with one success and no failure told.
  EXPECT_EQ(told, "succeeded ");
}

TEST(Sessions, KeepSomeRequestsFromTheServer) {
  Session game;
  ServerProxy::SwitchToLocal();
  game.request(1);
  // With the local setting Connect refuses by its result, and the callback must stay uncalled.
  EXPECT_FALSE(ServerProxy::Instance()->Connect("127.0.0.1", 1, [](bool) { ADD_FAILURE(); }));
  ServerProxy::SwitchToRemote();
  game.request(2);
  EXPECT_TRUE(game.until([&] { return game.calls == 1; }));
  EXPECT_EQ(game.done(), game.from(2, 2));

  // The server doesn't know these methods: a request that is meant for it leaves a warning.
  LoggerHelper::SetRegEx("");
  ServerProxy::SomeToLocal = true;
  for (int32_t mission : {5, 20}) {
    const Value argument = mission;
    ServerProxy::Instance()->RpcCall("UseSkillReq", {});
    ServerProxy::Instance()->RpcCall("MissionReq", {&argument, 1});
  }
  EXPECT_TRUE(game.until([] { return eng::consoleHas("Can not find function: MissionReq"); }));
  const auto lines = eng::consoleLines();
  // Of four requests one leaves a warning: both UseSkillReq and one of the two missions are kept
  // from the server.
  EXPECT_EQ(std::ranges::count_if(lines, [](auto& line) { return contains(line.text, "Can not find function"); }), 1);
}
