// The local player in the whole client, against the practice server.
#include <pugixml.hpp>
#include <random>

#include "actor/ACTActor.h"
#include "core/action_config.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "engine/system/Console.h"
#include "features/dungeon/CopyData.h"
#include "features/FeatureManager.h"
#include "net/paid.h"
#include "net/TessikWorld.h"
#include "PracticeClient.h"
#include "Replaced.h"
#include "script/lua/Lua.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "tests/shared/TestFight.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerDataManager.h"
#include "world/player/PlayerTimerManager.h"
#include "world/scenes/GameSceneManager.h"

namespace {
// Each test gets a client of its own, and enter() has to succeed before hero() is of use. The
// static helpers read the state of the running client, so they answer for whoever is the player at
// that moment.
struct PlayersStay : testing::Test {
  static Ref<PlayerAvatar> hero() { return PlayerAvatar::Player(); }
  static bool stands() { return hero() && hero()->actor() && !GameSceneManager::GetInstance()->inLoading(); }
  bool enter() {
    // The server time is 0 until the first answer about it has come, so waiting for it keeps tests
    // from starting on an unset clock.
    return game.play("lib/enter") && game.until([] { return stands() && Global::serverTimeStamp() > 0; });
  }
  // The action ids of the requests that the server has heard.
  std::string requests() const {
    // Every id gets a space before it and the list one at its end, so a search for " 11 " can't
    // match inside 311 or 1100. Time and mount requests are left out, as they would break up the
    // sequences that are compared.
    std::string ids;
    for (const std::string& event : game.events()) {
      const auto words = split(event, " ");
      if (words.size() > 2 && words[0] == "call" && words[1] != "sync_time_req" && words[1] != "mount_req")
        ids += " " + words[2];
    }
    return ids + " ";
  }
  // The name is pasted into Lua source, so it has to be free of quotes.
  static bool isTakenByScripts(const std::string& method) {
    return script::lua().load("return require('entities').takes('" + method + "')", "test")->call({}).to<bool>();
  }
  // What was logged as a warning or worse, except about panels and grids that the practice content lacks.
  static std::string complaints() {
    LoggerHelper::Release();
    // Keeps the first line of each message, without the stack or details below it. The console is
    // emptied afterwards, so a second call returns only what was logged since.
    std::string all;
    for (const auto& line : eng::consoleLines())
      if (line.kind != eng::LineKind::Plain && !contains(line.text, "未能找到面板") &&
          !contains(line.text, "block_maps"))
        all += split(line.text, "\n")[0] + "\n";
    eng::clearConsole();
    return all;
  }
  PracticeClient game;
};
}  // namespace

TEST_F(PlayersStay, BeginsWithTheFirstQueriesInTheirOrder) {
  ASSERT_TRUE(enter());
  game.run(1);
  const std::string sent = requests();
  // This is one unbroken run of ids: a query that is added, dropped or moved within it fails the
  // test. The three ids below are only looked for as a group of their own.
  EXPECT_TRUE(contains(
      sent,
      " 751 306 324 4260 5400 1058 1000 1000 1000 1000 1000 1000 1000 1000 1000 1000 307 11 4300 4320 5360 5310 2801"
      " 1311 4280 4280 4285 4285 5321 4200 4200 4200 4200 4204 4204 4204 4204 4220 4220 4220 4220 4220 4220"
      " 4223 4223 4223 4223 4223 4223 4240 5340 4362 2802 5271 4368 1050 11 11 5283 5284 1753 5524"
      " 5544 2553 5580 "))
      << sent;
  EXPECT_TRUE(contains(sent, " 4323 5610 4102 ")) << sent;
  EXPECT_FALSE(contains(sent, " 5286 "));
  game.run(11);
  EXPECT_TRUE(contains(requests(), " 5286 "));
  // Splitting at an id that occurs once gives two pieces, so 2 means that 4323 was asked a single
  // time since the start.
  EXPECT_EQ(split(requests(), " 4323 ").size(), 2u) << "later heartbeats repeat no query";
  EXPECT_EQ(complaints(), "");
}

// The server gets both requests, one after the other, and its answers come after the reconnect.
TEST_F(PlayersStay, APurchaseOnASilentLineIsPaidOnce) {
  ASSERT_TRUE(enter());
  game.server.run("player.entity:set { money_diamond = 100 }");
  ASSERT_TRUE(game.until([] { return hero()->money_diamond() == 100; }));
  // Each purchase costs 5. The two presses on the silent line must count as one, from 100 to 95,
  // while the press after the answer is a new purchase and leads to 90.
  const auto buy = [] { Requests("market_action_req")(paid(action_config::ACTION_MARKET_BUY), 1, 1, 101, 1); };
  const auto left = [&] { return parse<int32_t>(game.server.run("return player.entity.money_diamond")); };
  game.server.run("player:silence()");
  buy();
  game.run(6);
  buy();
  ASSERT_TRUE(game.until([] { return hero()->money_diamond() < 100; }, 30)) << "the answers are lost";
  EXPECT_EQ(left(), 95);
  buy();
  game.run(1);
  EXPECT_EQ(left(), 90) << "the next one";
}

TEST(FrameRate, IsLowOnlyWhileItIsLow) {
  TestEngine engine;
  PlayerTimerManager& clock = *PlayerTimerManager::GetInstance();
  const auto play = [&](double seconds, int fps) {
    for (int frame = 0; frame < seconds * fps; frame++) engine.step(1.0 / fps);
  };
  // The clock sees 160 frames of a tenth of a second, then 800 of a fortieth, and the flag must
  // follow both ways.
  play(16, 10);
  EXPECT_TRUE(clock._isLowFrameRate);
  play(20, 40);
  EXPECT_FALSE(clock._isLowFrameRate);
}

TEST(ServerClock, IsNotSetBackByAnAnswerThatHasWaited) {
  TestEngine engine;
  const TestFight connected;
  std::vector<uint32_t> asked;
  // The passed values are the entity, the name of the call and the list of its arguments. The
  // second argument is the number by which the answer is matched to its request, so asked keeps
  // these numbers in the order of sending.
  const Replaced send(typeOf<Entity>(), "RpcCall", [&](auto given) {
    if (given[1].template to<std::string>() == "sync_time_req")
      asked.push_back(given[2].template to<std::vector<Value>>()[1].template to<uint32_t>());
  });
  PlayerTimerManager& clock = *PlayerTimerManager::GetInstance();
  clock.HeartBeat(true);
  // The first answer makes the clock ask again at once, which is why two requests are expected
  // after one heartbeat.
  clock.SyncTimeResp(1'000'000, asked.back());
  ASSERT_EQ(asked.size(), 2u);
  engine.step(4);  // a map is loading
  clock.HeartBeat(true);
  engine.step(5);
  // Both answers are old when they arrive: the first was asked for at 0 and has waited 9 seconds,
  // the second at 4 and has waited 5. Taking the second as it stands would set the clock to
  // 1'004'010, although it is about 1'009'000 by now.
  clock.SyncTimeResp(1'000'010, asked[1]);
  clock.SyncTimeResp(1'004'010, asked[2]);
  EXPECT_NEAR(double(Global::serverTimeStamp()), 1'009'000, 1);
  ASSERT_EQ(asked.size(), 4u);
  // The clock has run on to about 1'010'500, and this answer took 1.5 seconds. It is accepted
  // although it sets the time back by half a second.
  engine.step(1.5);
  clock.SyncTimeResp(1'010'000, asked[3]);
  EXPECT_EQ(Global::serverTimeStamp(), 1'010'000u) << "the line is slow";
  EXPECT_EQ(Global::localTimeStamp(), 1'010'000u) << "that of his casts";

  // These differ from the clock by far more than the 1.5 seconds of waiting, in both directions,
  // so the answer is taken as it is.
  for (const uint64_t rightTime : {uint64_t(99'000'000), uint64_t(2'000'000)}) {  // the clock is slow, then fast
    clock.HeartBeat(true);
    engine.step(1.5);
    clock.SyncTimeResp(rightTime, asked.back());
    EXPECT_EQ(Global::serverTimeStamp(), rightTime) << "no wait explains it";
  }
}

// All answers wait until the map is there: those of the first seconds come together.
TEST(ServerClock, IsRightAfterALongFirstMap) {
  constexpr uint64_t kBegin = 1'000'000;
  // Every length gets a fresh engine, so no clock state of the round before helps it.
  for (const int seconds : {8, 12, 31}) {
    TestEngine engine;
    const TestFight connected;
    // The server's clock runs in step with the engine. An answer carries the time at which its
    // request was sent, so it grows older the longer it is held back.
    const auto serverTime = [] { return kBegin + uint64_t(eng::realTimeD() * 1000); };
    std::vector<std::pair<uint64_t, uint32_t>> answers;
    const Replaced send(typeOf<Entity>(), "RpcCall", [&](auto given) {
      if (given[1].template to<std::string>() == "sync_time_req")
        answers.emplace_back(serverTime(), given[2].template to<std::vector<Value>>()[1].template to<uint32_t>());
    });
    PlayerTimerManager& clock = *PlayerTimerManager::GetInstance();
    const auto answer = [&] {
      // The list is emptied before the loop because an answer may send a new request, which would
      // otherwise grow the vector that is being walked.
      for (const auto& [time, count] : std::exchange(answers, {})) clock.SyncTimeResp(time, count);
    };
    for (int second = 0; second < seconds; second++) {
      clock.HeartBeat(false);
      engine.step(1);
    }
    answer();
    // The first batch is up to a whole loading time old. The requests that it sets off are
    // answered a tenth of a second later, which keeps the error well within the 200 ms allowed.
    engine.step(0.1);
    answer();
    EXPECT_NEAR(double(Global::serverTimeStamp()), double(serverTime()), 200) << seconds;
    EXPECT_NEAR(double(Global::localTimeStamp()), double(serverTime()), 200) << "that of his casts, after " << seconds;
  }
}

TEST(ServerClock, IsExactAfterWeeks) {
  TestEngine engine;
  // These are about 46 days. A float near 4 million counts in steps of a quarter of a second, so
  // the 0.1 below would be lost in it; the time has to be kept in double.
  engine.step(4e6);
  Global::serverTimeStamp(1'000'000);
  engine.step(0.1);
  EXPECT_NEAR(double(Global::serverTimeStamp()), 1'000'100, 2);
}

TEST_F(PlayersStay, LeavesNothingToTheNextCharacter) {
  ASSERT_TRUE(enter());
  PlayerDataManager& data = *PlayerDataManager::Instance();
  // These handles don't keep their objects alive: they turn false once the first character and his
  // dungeon data are gone, which is checked at the end.
  const Handle<PlayerAvatar> first = hero();
  const Handle<CopyData> dungeons = data.CopyData;
  EXPECT_TRUE(data.IsTodayFirstLogin());
  // Switching the cache to another character and writing 77 there shows that the value is read
  // from the current store. The second character must later find his own 1 instead.
  LocalCacheHelper::Init(999);
  LocalCacheHelper::Write(LocalName::LastLoginTime, make<List<int32_t>>(std::vector{77}), 0, 0);
  EXPECT_EQ(data.LastLoginTime(), 77) << "each character has his own";

  const size_t entities = TessikWorld::Entities()->size();
  game.server.run("command.change(player, 'Second')");
  ASSERT_TRUE(game.until([] { return stands() && hero()->name() == "Second"; })) << complaints();
  hero()->fight_ai_mode(PlayerAvatar::kFree);  // or he kills a wolf
  game.run(1);
  // Three pieces mean two requests, one by each character.
  EXPECT_EQ(split(requests(), " 4323 ").size(), 3u) << "he asks at once for what needs the clock";
  game.run(5);
  // Scripts may still hold the old hero. One collection runs the finalizers and the next frees
  // what they released, so both are needed before the handles are checked.
  script::lua().run("collectgarbage() collectgarbage()", "test");  // the journey has looked at him
  game.run(0.1);
  EXPECT_FALSE(first);
  EXPECT_FALSE(dungeons);
  EXPECT_EQ(TessikWorld::Entities()->size(), entities);
  EXPECT_EQ(data.LastLoginTime(), 1);
  EXPECT_EQ(complaints(), "");
}

TEST_F(PlayersStay, BeginsAlthoughThePlatformAndAWaitingStepFail) {
  // The login stops short of the world, which leaves time to install the failing step and callback
  // before he enters.
  ASSERT_TRUE(game.play("lib/login"));
  const Replaced floatBar(typeOf<PlayerAvatar>(), "ShowFloatBar", [](auto) { throw Error("no bar"); });
  int failures = 0;
  PlayerTimerManager::GetInstance()->SetSyncTimeCallback([&] {
    failures++;
    throw Error("no luck");
  });
  game.server.run("command.play(player)");
  ASSERT_TRUE(game.until(stands));
  game.run(11);
  EXPECT_TRUE(hero()->killingActionManager);
  EXPECT_TRUE(contains(requests(), " 4323 "));
  // A callback that throws counts as done and isn't called again, though more heartbeats pass in
  // these 11 seconds. The queries that need the clock are sent all the same.
  EXPECT_EQ(failures, 1);
}

TEST_F(PlayersStay, IsReportedOnceHeHasMovedFarEnough) {
  ASSERT_TRUE(enter());
  // Moves only the model, keeping its height, and returns the x that the server knows a second
  // later. The numbers are exact in binary, so they can be compared for equality.
  const auto placeAfter = [&](float x) {
    hero()->actor()->position({x, hero()->actor()->position().y, 31.25f});
    game.run(1);
    return parse<float>(game.server.run("return player.entity.x"));
  };
  EXPECT_EQ(placeAfter(18.5f), 18.5f);
  // An eighth is too little to report, so the server stays at 18.5. The next eighth makes a
  // quarter since the last report and is sent; measured from the previous frame's place it would
  // never be enough.
  EXPECT_EQ(placeAfter(18.625f), 18.5f);
  EXPECT_EQ(placeAfter(18.75f), 18.75f) << "small steps add up";
  // The pause of 1.2 outlasts the second within placeAfter, so the server still has the old place.
  // Three seconds later it is over, and the same place gets through.
  hero()->SetIgnoreSyncPosToServer(true, 1.2f);
  EXPECT_EQ(placeAfter(17), 18.75f);
  game.run(3);
  EXPECT_EQ(placeAfter(17), 17);
}

// Every call of the server that carries bytes, with an empty, a garbled and a random payload. A manager that gets its
// rows is tested by this without a line more: an answer may fail, but the client lives on and hears the next one. What
// the client has no method for is taken by the scripts.
TEST_F(PlayersStay, SurvivesEveryAnswer) {
  ASSERT_TRUE(enter());
  // A fixed seed makes the noise the same in every run, so a failure can be repeated.
  std::mt19937 dice(1);
  std::string noise(64, 0);
  std::ranges::generate(noise, std::ref(dice));
  std::vector<int64_t> actions{65000};
  for (const auto& entry : enumTypeOf(action_config()).entries()) actions.push_back(entry.value);

  pugi::xml_document definition;
  ASSERT_TRUE(definition.load_file((std::string(kProjectDir) + "/practice/data/entity_defs/Avatar.xml").c_str()));
  eng::echoConsole(false);
  for (const auto& call : definition.child("root").child("ClientMethods")) {
    const Method* method = typeOf<PlayerAvatar>().method(call.name());
    if (!method && isTakenByScripts(call.name())) continue;
    ASSERT_TRUE(method) << call.name() << " is heard by nobody";
    // The client's method must take as many parameters as the definition lists, or the arguments
    // made below wouldn't fit.
    ASSERT_EQ(method->parameters.size(), size_t(std::ranges::distance(call.children("Arg")))) << call.name();
    const auto kinds = method->parameters;
    if (std::ranges::none_of(kinds, [](Kind kind) { return kind == Kind::Bytes; })) continue;
    // Calls with a Uint32 in second place and at least three parameters are tried with every
    // action. For the others one round is enough, with the hero's own id as the first value.
    const bool hasAction = kinds.size() >= 3 && kinds[1] == Kind::Uint32;
    for (const int64_t action : hasAction ? actions : std::vector<int64_t>{hero()->id}) {
      for (const std::string& payload : {std::string(), std::string("\x0a\xff\xff\xff\x7f\x08"), noise}) {
        std::vector<Value> arguments;
        // Only the first value carries the action, unless it is a Uint8. The other numbers stay 0,
        // so the error id is 0 and the payload gets read instead of becoming a tip.
        for (const Kind kind : kinds) {
          if (kind == Kind::Bytes)
            arguments.push_back(Bytes(payload));
          else if (kind == Kind::Object)
            arguments.push_back(make<LuaTable>());
          else if (kind == Kind::Text)
            arguments.push_back("");
          else
            arguments.push_back(arguments.empty() && kind != Kind::Uint8 ? action : 0);
        }
        try {
          (*method)(hero().get(), arguments);
        } catch (const Error&) {  // the connection logs it
        }
      }
    }
  }
  // Throws away what the many broken payloads have logged, so that the count at the end covers
  // just the four calls below.
  complaints();

  std::vector<int32_t> tips;
  const Replaced tip(typeOf<SystemInfoManager>(), "Show",
                     [&](std::span<const Value> arguments) { tips.push_back(arguments[1].to<int32_t>()); });
  game.server.run(R"(player:call("SpellActionResp", "\10\255\255\255\127")
                     player:call("OnMailResp", 65000, 0, "x")
                     player:call("OnMailResp", 751, 1203)
                     player:call("GameLevelResp", 80, 60))");
  // The level comes with the last of the four calls, so waiting for it means that the earlier
  // ones, the broken one included, have been dealt with and didn't stop the line.
  EXPECT_TRUE(game.until([] { return hero()->serverLevel == 60; }));
  std::erase(tips, 33551);  // the welcome of the HUD
  EXPECT_EQ(tips, std::vector{1203});
  // Two pieces mean exactly one logged error.
  EXPECT_EQ(split(complaints(), "RPC resp error").size(), 2u);
}

TEST_F(PlayersStay, HisModelMayComeBeforeTheServerNamesTheMap) {
  // Wraps the server's enter so that it comes a second late, which gives the hero's model time to
  // be there before any map is named.
  game.server.run(R"(
    local enter = Player.enter
    function Player:enter(map, x, y) after(1, function() enter(self, map, x, y) end) end)");
  ASSERT_TRUE(enter());
  const std::string logged = complaints();
  EXPECT_FALSE(contains(logged, "empty reference")) << logged;
  EXPECT_FALSE(hero()->isChangingAvatar());
}
