/*
 * Runs short Lua texts against the C++ classes that scripts see under client, and compares what
 * comes back with what C++ holds. Most tests share one fixture that starts an engine, puts two
 * stalls into Lua's globals, and offers run, value and error to execute a text, read an expression
 * or catch its message. Values are checked in both directions: conversions, overloads, callbacks,
 * coroutines, containers and errors. Other tests follow lifetimes, where Lua's collector, the
 * engine's step and C++ references together decide when an object ends. The tests that start their
 * own engine do so because they look at what happens when an engine begins or ends.
 */
#include "core/CommonUtils.h"
#include "engine/Node.h"
#include "engine/system/files.h"
#include "engine/system/preferences.h"
#include "kernel/Meanwhile.h"
#include "net/entities/AttachedInfo.h"
#include "script/lua/LoopAlarm.h"
#include "script/lua/Lua.h"
#include "script/Stall.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "tables/XMLPropertyHandlers.h"
#include "TestEngine.h"

using Bazaar::BigStall;
using Bazaar::Stall;
using script::lua;

namespace {
// The order of the members matters: e is declared before stall, so the engine runs before the
// first stall is made and ends only after the fixture has let go of it. The constructor's body
// needs both, as it writes into the globals of the running Lua state.
class Scripts : public testing::Test {
 protected:
  Scripts() {
    stall->prices = {3, 4, 5};
    lua().globals().set("stall", stall);
    lua().globals().set("big", make<BigStall>());
  }
  // The @ tells Lua that the chunk's name is a file name, which is why messages begin with
  // "test.lua:1:" rather than with a quotation of the source.
  void run(const std::string& source) { lua().run(source, "@test.lua"); }
  // The value of an expression, as text.
  std::string value(const std::string& expression) {
    // The wrapping function lets an expression hold statements of its own and any quotes. The
    // assignment keeps just the first of several results, and leaves it in the global result, so a
    // script must not use that name for itself. Booleans come back as "True" and "False" through
    // toText, but as "true" and "false" where the script itself calls tostring; nil becomes an
    // empty text.
    run("result = (function() return " + expression + " end)()");
    return toText(lua().globals().at("result"));
  }
  // The message of the error that it raises.
  std::string error(const std::string& source) {
    // Only a LuaError is turned into text. Another exception leaves the method and fails the test,
    // and "none" stands for a script that ran to its end.
    try {
      run(source);
    } catch (const script::LuaError& e) {
      return e.message();
    }
    return "none";
  }
  TestEngine e;
  Ref<Stall> stall = make<Stall>(2, "Ann");
};

// One row of a table of checks: the Lua source, and the text expected from it. The loops unpack it
// by position, so the order of the two fields counts.
struct Case {
  const char* given;
  const char* wanted;
};
}  // namespace

// Naming a class picks that class's own method: big:Price(3, 'gold') gives 1012 by the override,
// while client.Bazaar.Stall.Price(big, 3, 'gold') gives 12 for the same object. Where a method has
// several forms, the arguments choose: Show(7) takes the id, Show('x') the name, and Show(nil)
// ends up with the name too.
TEST_F(Scripts, UseTheClient) {
  // Lists count from 1 in scripts, and reading past the end gives nil instead of an error: with
  // prices 3, 4, 5 the fifth row joins length 3, first 3, last 5 and "nil" to "335nil". A hole in
  // a table that is passed as a list of numbers counts as 0, so Sum({7, nil, 9}) is 16.
  for (auto [expression, result] : std::initializer_list<Case>{
           {"stall.level", "2"},
           {"stall.owner", "Ann"},
           {"stall.next", ""},
           {"stall.Rank", "4"},
           {"stall.nothing", ""},
           {"#stall.prices .. stall.prices[1] .. stall.prices[3] .. tostring(stall.prices[4])", "335nil"},
           {"stall:Price(3, 'gold')", "12"},
           {"big:Price(3, 'gold')", "1012"},
           {"client.Bazaar.Stall.Price(big, 3, 'gold')", "12"},
           {"stall:Show(7)", "id 7"},
           {"stall:Show('x')", "name x"},
           {"stall:Show(7, true)", "id 7 forced"},
           {"stall:Show(stall)", "stall Ann"},
           {"stall:Show(nil)", "name "},
           {"table.concat({tostring(stall:Find(5)), select(2, stall:Find(5))}, ' ')", "true no5 5"},
           {"select(3, stall:Find(5, 'x', 20))", "25"},
           {"stall:Sum({1, 2, 3})", "6"},
           {"stall:Largest() == -1 and stall:Echo(stall:Largest())", "-1"},
           {"stall:Echo(client.Bazaar.Colour.Green)", "Green"},
           {"stall.colour == client.Bazaar.Colour.Red and stall.colour.value", "1"},
           {"client.Bazaar.Stall.Greet('Bo')", "hello Bo"},
           {"client.Bazaar.Stall(5, 'Cy').owner", "Cy"},
           {"client.Bazaar.BigStall().Rank", "4"},
           {"client.Bazaar.Nothing", ""},
           {"stall:Offer(3) .. stall:Offer(3, 'tin') .. stall:Offer(3, 'tin', false)", "3 gold!3 tin!3 tin"},
           {"client.Bazaar.Stall.Offer(big, 4)", "4 gold!"},
           {"client.Bazaar.Stall.IsOpen(7, true) .. stall:IsOpen(true)", "at 7!yes!"},
           {"stall:Sum({7, nil, 9})", "16"},
           {"(function() local t = {1, 2, 3} client.Bazaar.Stall.Reverse(t) return t[1] .. t[3] end)()", "31"},
           {"(function() stall.shelves = {[3] = {'a'}} stall.shelves[4] = {'b', nil, 'c'} return #stall.shelves[4] .. "
            "stall.shelves[3][1] end)()",
            "3a"},
           {"(function() local t = {} t[1] = t return pcall(stall.Sum, stall, t) end)()", "False"},
           {"stall:Myself() == stall and stall.isNone", "False"},
           {"(client.Vec3(1, 2, 3) * 2 + client.Vec3(0, 0, 1)).z", "7"},
           {"client.Vec2(3, 4):length()", "5"},
           {"(function() local v = client.Vec2 return select(2, client.GeometryUtil.TryGetIntersection(v(0, 0), v(2, 2), "
            "v(0, 2), v(2, 0))).x end)()",
            "1"},
           {"client.Vec3(1, 2, 3) == client.Vec3(1, 2, 3)", "True"},
           {"client.Date.of(2019, 3, 7, 14, 5, 9):format('yyyy/MM')", "2019/03"},
       })
    EXPECT_EQ(value(expression), result) << expression;
}

// The prices go from 3, 4, 5 to 3, 4, 5, 6, because writing just past the end appends; then to 1,
// 4, 5, 6; and removeAt(2), counting from 1, takes out the 4. That leaves 1, 5, 6, over which
// pairs adds 1 + 10 + 18 = 29.
TEST_F(Scripts, ChangeTheClient) {
  run(R"(stall.level = 7; stall.owner = nil; stall.Rank = 9; stall.next = big; stall.serial = -1
         stall.colour = client.Bazaar.Colour.Green; client.Bazaar.Stall.opened = 3
         stall.prices[4] = 6; stall.prices[1] = 1; stall.prices:removeAt(2)
         big.prices = {8, 9}
         sum = 0; for i, price in pairs(stall.prices) do sum = sum + i * price end)");
  EXPECT_EQ(stall->level, 7);
  EXPECT_FALSE(stall->owner);
  EXPECT_EQ(stall->rank_, 9);
  EXPECT_TRUE(cast<BigStall>(stall->next));
  // Lua's integers are signed with 64 bits, so -1 has to arrive in the unsigned field with the
  // same bits. Narrower fields do refuse what doesn't fit, as the row with stall.level = 300 below
  // shows.
  EXPECT_EQ(stall->serial, ~0ull);
  EXPECT_EQ(stall->colour, Bazaar::Colour::Green);
  EXPECT_EQ(Stall::opened, 3);
  EXPECT_EQ(stall->prices, (std::vector<int32_t>{1, 5, 6}));
  // The prices were given to big after it had become stall.next, so finding them here shows that
  // the link leads to the same object and not to a copy.
  EXPECT_EQ(stall->next->prices, (std::vector<int32_t>{8, 9}));
  EXPECT_EQ(lua().globals().get<int32_t>("sum"), 1 + 2 * 5 + 3 * 6);
}

TEST_F(Scripts, WalkMaps) {
  auto map = make<Map<std::string, int32_t>>();
  map->entries = {{"a", 1}, {"b", 2}, {"c", 3}};
  lua().globals().set("map", map);
  // The loop removes the entry it stands on at each turn. Lua allows this for its own tables, and
  // the client's maps have to bear it as well: no entry is skipped, and the map is empty
  // afterwards.
  EXPECT_EQ(
      value("(function() local t = '' for k, v in pairs(map) do t = t .. k .. v map[k] = nil end return t end)()"),
      "a1b2c3");
  EXPECT_EQ(map->size(), 0u);
  // A text key can be written like a field. After map.x = 5 there is one entry, so the sum is 1 +
  // 5 = 6.
  EXPECT_EQ(value("(function() map.x = 5 return #map + map.x end)()"), "6");
}

TEST_F(Scripts, ErrorsNameScriptAndLine) {
  for (auto [source, message] : std::initializer_list<Case>{
           {"error('boom')", "test.lua:1: boom"},
           {"\nlocal x = nil + 1", "test.lua:2: attempt to perform arithmetic on a nil value"},
           {"\n\nstall:Fail()", "test.lua:3: nothing here"},
           {"stall.Price(nil, 1, 'x')", "test.lua:1: Bazaar.Stall.Price was called on nothing"},
           {"stall.Price(client.Vec2(), 1, 'x')", "test.lua:1: Bazaar.Stall.Price was called on nothing"},
           {"stall:Price(1)", "test.lua:1: Bazaar.Stall.Price takes 2 arguments, not 1"},
           {"stall:Price(1e10, 'x')", "test.lua:1: the number is out of range"},
           {"stall:Price({}, 'x')", "test.lua:1: a number was expected, not a script.ScriptTable"},
           {"stall:Show(1, 2, 3, 4)", "test.lua:1: no form of Bazaar.Stall.Show takes these arguments"},
           {"stall.level = 300", "test.lua:1: the number is out of range"},
           {"stall.nothing = 1", "test.lua:1: Bazaar.Stall has no member that can be set as nothing"},
           {"stall.prices[9] = 1", "test.lua:1: index 9 in a list of 3"},
           {"replace('Bazaar.Stall.Nothing')", "test.lua:1: there is no method Bazaar.Stall.Nothing"},
           {"require('absent')", "test.lua:1: module 'absent' not found:"},
           {"client.eng.Node()", "test.lua:1: a eng.Node is made by the engine"},
           {"x = = 1", "test.lua:1: unexpected symbol near '='"},
       })
    EXPECT_EQ(error(source).substr(0, std::string(message).size()), message) << source;
  // Here pcall calls the method directly, with no script line between them, so the message arrives
  // without the "test.lua:1: " in front.
  run("ok, message = pcall(stall.Fail, stall)");
  EXPECT_EQ(lua().globals().get<std::string>("message"), "nothing here");
}

// Nobody but the scripts holds what they read here.
TEST_F(Scripts, MayDropWhatTheyRead) {
  // Each round reads lists that belong to the client and then has Lua collect what it held of
  // them. If that took the lists themselves along, a later round or the reading after tidy would
  // fail; days has to keep its two entries.
  run(R"(for i = 1, 3 do
           sum = #client.Bazaar.Stall.days + #client.SystemConfig.langList + #client.ObjectPool.FOREVER_ASSETS
           collectgarbage()
         end)");
  lua().tidy();
  run("sum = #client.Bazaar.Stall.days");
  EXPECT_EQ(value("sum"), "2");
}

TEST_F(Scripts, ErrorsKeepTheirCause) {
  try {
    run("function outer()\n  stall:Each(function() stall:Fail() end)\nend\nouter()");
    FAIL();
  } catch (const script::LuaError& error) {
    EXPECT_EQ(error.message(), "test.lua:2: test.lua:2: nothing here");
    EXPECT_NE(error.stack().find("  at test.lua:4"), std::string::npos) << error.stack();
    EXPECT_NE(error.describe().find("MissingKey"), std::string::npos) << error.describe();
  }
}

TEST_F(Scripts, ErrorsRunDestructors) {
  auto probe = make<Stall>();
  Handle<Stall> alive = probe;
  // The exchange empties probe, so the callback holds the only strong reference, and alive merely
  // watches it. The error raised inside has to pass through this C++ function and through Each
  // before pcall catches it, without leaving a reference behind.
  auto visit = [held = std::exchange(probe, nullptr)](int32_t) -> bool {
    lua().run("error('x')", "test");
    return bool(held);
  };
  // Moved rather than copied: a copy left in the local visit would hold the stall until the end of
  // the test, and alive could not become empty.
  lua().globals().set("visit", Callback<bool(int32_t)>(std::move(visit)));
  run("pcall(stall.Each, stall, visit) visit = nil collectgarbage()");
  lua().tidy();
  EXPECT_FALSE(alive);
}

TEST_F(Scripts, CoroutinesGoThroughTheClient) {
  // The first walk() runs Each inside the coroutine, which gives "345", and then yields in plain
  // script code. The second goes on from there and passes coroutine.yield itself as the callback.
  // That would have to suspend Each, a C++ call in progress, so pcall reports false; the coroutine
  // can still go on and appends the 2 from Price.
  run(R"(seen = ''
         local walk = coroutine.wrap(function()
           stall:Each(function(price) seen = seen .. price return true end)
           coroutine.yield()
           seen = seen .. tostring(pcall(stall.Each, stall, coroutine.yield)) .. stall:Price(1, 'xy')
         end)
         walk() walk())");
  EXPECT_EQ(value("seen"), "345false2") << "a script can't wait while the client runs above it";
}

TEST_F(Scripts, FunctionsAreEqualCallbacks) {
  run("count = 0 function visit(price) count = count + price return price < 4 end");
  // Two callbacks made separately from one Lua function have to be equal. The removal from the
  // list below depends on it, since the callback given to remove is not the one that was added.
  Callback<bool(int32_t)> visit(lua().globals().function("visit")), again(lua().globals().function("visit"));
  EXPECT_EQ(visit, again);
  stall->Each(visit);
  // Each stops when the callback answers false: 3 is counted and answers true, 4 is counted and
  // answers false, and 5 isn't visited, so the count is 7.
  EXPECT_EQ(lua().globals().get<int32_t>("count"), 7);
  EXPECT_EQ(Value(visit), Value(lua().globals().function("visit")));
  EXPECT_TRUE(visit.name().starts_with("test.lua:1")) << visit.name();
  CallbackList<int32_t> list;
  list.add(lua().globals().function("visit"));
  EXPECT_TRUE(list.remove(Callback<void(int32_t)>(lua().globals().function("visit"))));
}

TEST_F(Scripts, AnswerByTheirOwnRules) {
  // A callback's result is converted by the type that C++ asks for. By Lua's rule 0 is true and a
  // missing result is false; the text '12' serves as the number 12; 2.5 as an integer gives 0, not
  // 2. Of several results the first counts, so the 5 after '12' is ignored.
  run("t = {yes = function() return 0 end, no = function() end, text = function() return '12', 5 end, half = "
      "function() return 2.5 end}");
  Ref<script::ScriptTable> t = lua().globals().table("t");
  // The second argument serves only to deduce R; its value is not used.
  auto answer = [&]<class R>(const char* name, R) { return Callback<R()>(t->function(name))(); };
  EXPECT_TRUE(answer("yes", true));
  EXPECT_FALSE(answer("no", true));
  EXPECT_EQ(answer("no", 1), 0);
  EXPECT_EQ(answer("text", 1), 12);
  EXPECT_EQ(answer("half", 1), 0);
  EXPECT_EQ(answer("half", 1.f), 2.5f);
  EXPECT_EQ(answer("text", std::string()), "12");
  EXPECT_FALSE(answer("no", Text()));
  EXPECT_FALSE(t->function("nothing"));
  EXPECT_FALSE(lua().globals().function("t.yes.deeper"));
  // An object can't be made up the way a number can: a result of the wrong type raises an error
  // instead of becoming null.
  EXPECT_THROW(answer("yes", Ref<Stall>()), CastError);
}

TEST_F(Scripts, TablesAreReadAndWritten) {
  // length counts the list part, 5, 6 and 7, while size adds the named entries name and inner,
  // which makes 5. kind belongs to Base and is found through __index, so it counts in neither.
  run("Base = {kind = 'base'} Base.__index = Base t = setmetatable({5, 6, 7, name = 'x', inner = {flag = true}}, "
      "Base)");
  Ref<script::ScriptTable> t = lua().globals().table("t");
  EXPECT_EQ(t->length(), 3);
  EXPECT_EQ(t->size(), 5u);
  EXPECT_EQ(t->get<int32_t>(2), 6);
  EXPECT_EQ(t->get<Text>("kind"), "base");
  EXPECT_TRUE(lua().globals().find("t.inner.flag").to<bool>());
  // What a missing key does depends on the type asked for: a number has no empty value and raises
  // MissingKey, while a Text simply comes back empty.
  EXPECT_THROW(t->get<int32_t>("missing"), MissingKey);
  EXPECT_FALSE(t->get<Text>("missing"));
  t->set("name", stall);
  EXPECT_EQ(value("t.name == stall"), "True");
  EXPECT_EQ(lua().globals().table("t"), t);
  int32_t sum = 0;
  // Only the integer keys 1, 2 and 3 contribute, 5 + 6 + 7 = 18. The test for the key comes first
  // because the values under name and inner could not be converted to numbers.
  t->each([&](const Value& key, const Value& v) { sum += key.isInteger() ? v.to<int32_t>() : 0; });
  EXPECT_EQ(sum, 18);
}

TEST_F(Scripts, SeeTheEndOfNodes) {
  eng::Node* node = eng::create("tent");
  lua().globals().set("node", node);
  run("pole = client.eng.create('pole') pole.parent = node pole.localPos = client.Vec3(1, 2, 3)");
  EXPECT_EQ(value("node:find('pole') == pole and node.childCount"), "1");
  EXPECT_EQ(value("pole.localPos.y"), "2");
  // destroy only marks the end: the node still answers until the next step, and then its child
  // pole ends with it. Scripts may keep the variable. isNone and tostring go on working, other
  // members such as name raise an error, and passing it to a client method hands over nil.
  run("client.eng.destroy(node)");
  EXPECT_EQ(value("node.isNone"), "False");
  e.step();
  EXPECT_EQ(value("node.isNone and pole.isNone and tostring(node)"), "none");
  EXPECT_EQ(error("return node.name"), "test.lua:1: this eng.Node has ended");
  EXPECT_EQ(value("stall:Echo(node) == nil"), "True");
}

TEST_F(Scripts, LetGoOnceAFrame) {
  // A weak handle, so that it tells when the stall ends without keeping it. The block around the
  // strong reference leaves Lua as the only holder.
  Handle<Stall> watched;
  {
    auto another = make<Stall>();
    watched = another;
    lua().globals().set("another", another);
    lua().globals().set("listener", Value());
  }
  // Collecting in Lua isn't enough to end the stall: the reference that Lua held is released in
  // the engine's next step, so the object is still there right after collectgarbage.
  run("another = nil collectgarbage()");
  EXPECT_TRUE(watched);
  e.step();
  EXPECT_FALSE(watched);

  // The same in the other direction. The table weak doesn't keep its values, so #weak tells
  // whether the inner table lives. While C++ holds a reference it stays at 1. After the block the
  // step must come first, to release that reference, and then the collection, to remove the table.
  run("weak = setmetatable({}, {__mode = 'v'}) weak[1] = {} held = weak[1]");
  {
    Ref<script::ScriptTable> held = lua().globals().table("held");
    run("held = nil collectgarbage()");
    EXPECT_EQ(value("#weak"), "1");
  }
  e.step();
  run("collectgarbage()");
  EXPECT_EQ(value("#weak"), "0");
}

TEST_F(Scripts, FindModulesThroughTheClient) {
  std::vector<std::string> asked;
  // Works like one of Lua's own searchers: a text says why nothing was found and becomes part of
  // require's error, while a loaded chunk is run with the module's name as its argument, which is
  // where title comes from.
  lua().searchModules([&](const std::string& name) -> Value {
    asked.push_back(name);
    if (name != "ui.main") return "no bundle has " + name;
    return lua().load("return {title = ...}", "@ui/main.lua");
  });
  lua().builtIn("pb", [] { return Value(42); });
  EXPECT_EQ(value("require('ui.main').title .. require('ui.main').title"), "ui.mainui.main");
  EXPECT_EQ(value("require 'pb'"), "42");
  EXPECT_NE(error("require 'x'").find("no bundle has x"), std::string::npos);
  // ui.main was required twice but asked for once, since require remembers what it loaded, and pb
  // didn't come here at all because it is built in.
  EXPECT_EQ(asked, (std::vector<std::string>{"ui.main", "x"}));
  EXPECT_EQ(value("package.path .. package.cpath"), "");
  // Lua's compiled chunks begin with these bytes, so the loader has to refuse such a source by its
  // start.
  EXPECT_THROW(lua().load("\x1bLua", "bytes"), script::LuaError) << "compiled chunks can't be checked";
}

TEST_F(Scripts, KeepPreferencesAndPrint) {
  run("client.eng.preferences.setInt('level', 5) print('seen', client.eng.preferences.getText('level', ''))");
  EXPECT_EQ(eng::preferences().getInt("level"), 5);
  EXPECT_TRUE(eng::consoleHas("seen\t5"));
}

// References to a function and a table outlive the engine whose Lua state they came from. Using
// them has to raise an error rather than reach into the closed state, even while a second engine
// is running.
TEST(Script, HandlesOutliveTheState) {
  Ref<Callable> function;
  Ref<script::ScriptTable> table;
  {
    TestEngine e;
    lua().run("function f() end t = {}", "test");
    function = lua().globals().function("f");
    table = lua().globals().table("t");
  }
  EXPECT_THROW(function->call({}), Error);
  TestEngine e;
  // A function of the ended state can't be carried over into the new one, so it arrives as
  // nothing.
  lua().globals().set("old", function);
  EXPECT_TRUE(lua().globals().at("old").isNone());
  EXPECT_THROW(table->at(1), Error);
}

TEST_F(Scripts, ReachEveryFormOfMember) {
  // The names are globals on purpose: each later value or error call is a chunk of its own and
  // would not see locals of this one.
  run(R"(
    Stall, Date, Duration = client.Bazaar.Stall, client.Date, client.Duration
    day = Date.of(2019, 3, 7, 14, 5, 9)
    Stall.Fee = 10
    stall.founded = day + Duration.ofDays(1)
    double = function(price) return price * 2 end
    stall.haggle = double
    client.AssetLoader.loadExternalAction = double)");
  EXPECT_EQ(stall->haggle(4), 8);
  EXPECT_EQ(stall->founded, Date(2019, 3, 8, 14, 5, 9));
  // Comparing a date with another kind of object gives False, whereas adding or ordering unlike
  // things raises an error, as the slips below show. Some enumerations are plain numbers that can
  // be added at once; others are objects whose number is under value.
  for (auto [expression, result] : std::initializer_list<Case>{
           {"Stall.Fee .. ' ' .. Stall.opened .. ' ' .. Stall.TAX", "10 5 0.5"},
           {"client.ObjectPool.Instance", "ObjectPool"},
           {"client.Main.Instance", ""},
           {"client.TessikEngine.RPC.ServerProxy.Instance.isNone", "False"},
           {"math.type(client.Global.serverTimeStampSecond)", "integer"},
           {"client.GameData.combine_helper.canCombine", "False"},
           {"client.Bazaar.Limit.BOTH + client.QualityType.High", "15"},
           {"client.eng.Image.Kind.Sliced.value", "1"},
           {"stall.haggle == double and client.AssetLoader.loadExternalAction == double", "True"},
           {"tostring(stall.founded)", "2019-03-08 14:05:09"},
           {"(stall.founded - day).totalHours", "24"},
           {"day < stall.founded and day <= day and stall.founded - Duration.ofHours(24) == day", "True"},
           {"day == stall or day == Duration.ofDays(1)", "False"},
           {"client.TessikTimeUtil.GetUtcTime(2019, 3, 7, 0, 0, 0) == day.date", "True"},
           {"(2 * client.Vec3(1, 2, 3)).z", "6"},
           {"client.TessikEngine.Events.GameEvent_LuaVersion('name'):InvokeLua()", ""},
       })
    EXPECT_EQ(value(expression), result) << expression;
  for (const char* slip : {"Stall.TAX = 1", "return day + 1", "return day + day", "return day < nil"})
    EXPECT_NE(error(slip), "none") << slip;
  // The .get at the end replaces the reading half of the property. C++ then gets 7 as well,
  // although the script set Fee to 10 before.
  run("replace('Bazaar.Stall.Fee.get', function() return 7 end)");
  EXPECT_EQ(Stall::Fee(), 7);
}

TEST_F(Scripts, FindEveryEnumerationAndEveryClassOfConstants) {
  for (const EnumType* type : EnumType::all()) {
    // Types from anonymous namespaces have no name that a script could write.
    if (contains(type->name, "(anonymous")) continue;
    const auto [name, number] = type->entries().back();
    // Brackets also work for an entry whose name is a reserved word of Lua, where a dot would be a
    // syntax error.
    const std::string path = "client." + std::string(type->name) + "['" + std::string(name) + "']";
    EXPECT_EQ(value(type->plainNumbers ? path : path + ".value"), toText(number)) << path;
  }
}

TEST_F(Scripts, MayReplaceTheStartAndTheBasicServices) {
  // Checks only that the replacement is accepted; the functions themselves are not called here.
  for (const char* name :
       {"Main.Init", "Main.Start", "SystemConfig.Init", "ResLoader.LoadFile", "BehaviourForLua.update",
        "TessikEngine.Events.EventDispatcher.TriggerEventByLua", "TessikTimeUtil.GetServerDateTime"})
    EXPECT_EQ(error(fmt("replace('{0}', function() end)", name)), "none");
}

TEST(StaticMembers, BeginAnewWithEveryEngine) {
  // The first round leaves opened at 1, one item in the queue and no days. The second passes only
  // if starting another engine sets these static members back.
  for (int run = 0; run < 2; run++) {
    const TestEngine engine;
    EXPECT_EQ(Stall::opened++, 0);
    EXPECT_EQ(Stall::queue->size(), 0u);
    EXPECT_EQ(Stall::days, (std::vector<int32_t>{1, 2}));
    Stall::queue->items.push_back(1);
    Stall::days.clear();
  }
}

TEST_F(Scripts, CantEndTheProcessBySlips) {
  run("map = client.GameLoader.Utils.CustomType.LuaTable() map[1] = 1");
  // Each slip has to end as an ordinary script error. Two raise objects whose own __tostring fails
  // or gives no text, so making the message must not fail in turn; two call an iterator with an
  // object it wasn't made for.
  for (const char* slip : {
           "client.TessikAtlasUtils.RemoveSprite(nil)",
           "error(setmetatable({}, {__tostring = function() error('again') end}))",
           "error(setmetatable({}, {__tostring = function() return {} end}))",
           "local step = pairs(stall.prices) step(stall, 0)",
           "local step = pairs(map) step(stall)",
       })
    EXPECT_NE(error(slip), "none") << slip;

  const auto cell = make<IntIntDictionary>();
  lua().globals().set("cell", cell);
  run("cell.keys = {1, 2} cell.values = {10}");
  // C++ counts from 0, so this asks for a second value, while the script gave two keys but one
  // value.
  EXPECT_THROW(cell->values[1], IndexError);
}

TEST(Script, FinalizersThatUseTheClientGetAnErrorAtItsEnd) {
  TestEngine e;
  // The global keeps the table until the engine ends and closes the Lua state, and only then does
  // __gc run and try to make new objects. Nothing is compared: the test passes if the engine comes
  // to its end.
  lua().run(R"(kept = setmetatable({}, { __gc = function()
                 for i = 1, 100 do client.Bazaar.Stall().next = client.Bazaar.Stall(i, "late") end
               end }))",
            "test");
}

TEST(Script, EndlessLoopsTellWhereTheyAre) {
  // Declared before the engine, so the shortened patience lasts until the engine has ended.
  const Meanwhile soon(script::LoopAlarm::patience, 0.1);
  TestEngine e;
  // A coroutine runs on a Lua thread of its own, so the alarm must notice loops there too. It only
  // reports: the loop ends by itself after a second, and an error leaving run would fail the test.
  // The console is cleared each time, lest an earlier report satisfy the check.
  for (const char* way : {"spin()", "coroutine.resume(coroutine.create(spin))", "coroutine.wrap(spin)()"}) {
    eng::clearConsole();
    lua().run("function spin()\nlocal start = os.clock() while os.clock() - start < 1 do end\nend\n" + std::string(way),
              "@loop.lua");
    EXPECT_TRUE(eng::consoleHas("endless loop")) << way;
    EXPECT_TRUE(eng::consoleHas("loop.lua:2")) << way;
  }
}

TEST_F(Scripts, CoroutinesPassValuesAndErrorsOn) {
  // The first resume passes 1 and gets 2 from yield; the second passes 5, which yield returns as
  // second, and ends in "end at 5". Level 0 keeps the position out of that message. wrap raises
  // the same error instead of returning it, hence the pcall.
  run(R"(
    local function count(first)
      local second = coroutine.yield(first + 1)
      error("end at " .. second, 0)
    end
    local routine, step = coroutine.create(count), coroutine.wrap(count)
    seen = table.concat({tostring(select(2, coroutine.resume(routine, 1))),
                         select(2, coroutine.resume(routine, 5)), coroutine.status(routine),
                         step(1), select(2, pcall(step, 6)), tostring(pcall(coroutine.resume, 1))}, ", "))");
  EXPECT_EQ(value("seen"), "2, end at 5, dead, 2, end at 6, false");
}

TEST_F(Scripts, MayChangeAListThatTheClientIsWalking) {
  for (const char* change : {"stall.prices:add(9)", "stall.prices[#stall.prices + 1] = 9", "stall.prices:removeAt(1)",
                             "stall.prices = {1, 2, 3, 4, 5, 6, 7, 8, 9}"}) {
    stall->prices = std::vector<int32_t>{3, 4, 5};
    // Whatever the callback does to the list, Each goes on over the prices it began with, so seen
    // stays "345". The prices are set anew for each change because the earlier changes remain.
    run("seen = '' stall:Each(function(price) seen = seen .. price " + std::string(change) + " return true end)");
    EXPECT_EQ(value("seen"), "345") << change;
  }
  const auto stalls = make<List<Ref<Stall>>>(std::vector{make<Stall>(1, "a"), make<Stall>(1, "b")});
  lua().globals().set("stalls", stalls);
  std::string owners;
  // The same for a loop in C++. Each turn removes one stall and adds two, so the size goes from 2
  // to 3 to 4, yet the loop visits the first two only, and one must stay valid after its stall has
  // left the list.
  for (const Ref<Stall>& one : *stalls) {
    run("stalls:removeAt(1) stalls:add(stall) stalls:add(stall)");
    owners += one->owner.str();
  }
  EXPECT_EQ(owners, "ab");
  EXPECT_EQ(stalls->size(), 4u);
}

TEST_F(Scripts, AndTheObjectsBehindTheirTablesEndTogether) {
  // Makes a cycle across the border: the stall holds the table and its function, the table holds
  // the stall, and the function holds the table through self. Neither reference counting nor Lua's
  // collector can see the whole of it alone.
  run(R"(
    function New(object)
      local self = {object = object, greeted = 0}
      self.S_Greet = function() self.greeted = self.greeted + 1 end
      return self
    end)");
  std::vector<Handle<Stall>> all;
  for (int i = 0; i < 100; i++) {
    const auto one = make<Stall>();
    const auto table = Callback<Ref<script::ScriptTable>(Ref<Stall>)>(lua().globals().function("New"))(one);
    one->luaScritp = table;
    one->greet_ = table->function("S_Greet");
    all.push_back(one);
  }
  // Four stalls are held from outside, each in a different way: by the object or its function from
  // C++, and by the object or its table from Lua. The other 96 have to go.
  const Ref<Stall> heldHere = all[0].get();
  const Callback<void()> heldFunction = all[1]->greet_;
  lua().globals().set("heldObject", all[2]);
  lua().globals().set("heldTable", all[3]->luaScritp);
  e.step(0.01, 302);
  EXPECT_EQ(std::ranges::count(all, nullptr, &Handle<Stall>::get), 96);
  run("collectgarbage()");
  for (int i = 0; i < 4; i++) {
    // Whichever part is held, the whole cycle must have stayed: the function still raises greeted
    // from 0 to 1, and the table still leads back to its stall.
    all[i]->greet_();
    EXPECT_EQ(all[i]->luaScritp->at("greeted"), Value(1));
    EXPECT_EQ(all[i]->luaScritp->at("object"), Value(all[i]));
  }
  EXPECT_EQ(value("heldObject.luaScritp.object == heldObject"), "True");
}

TEST_F(Scripts, UseTheTablesThatTravel) {
  run(R"(
    t = client.GameLoader.Utils.CustomType.LuaTable()
    t:Add(1, 'hi{')
    t:Add('2', false, 5)
    t['2'] = 3)");
  // A text is written as s, its length in three digits and then its characters, so s003hi{ can
  // hold a brace without confusing a reader. The later t['2'] = 3 replaced the false.
  EXPECT_EQ(value("t:ToString()"), "{1=s003hi{,2=3}");
  // Key 1 is found by the text '1' as well. TryGetLuaTable answers false because the value there
  // is a text.
  EXPECT_EQ(value("t.Keys[2] .. t.Values[2] .. select(2, t:TryGetValue('1')) .. tostring(t:TryGetLuaTable('1'))"),
            "23hi{false");
}

TEST_F(Scripts, ReadWhatAPacketTellsOfAnEntity) {
  const auto info = make<TessikEngine::RPC::CellAttachedInfo>();
  info->x = 250;
  info->props.push_back({make<TessikEngine::RPC::EntityDefProperties>(), 7});
  info->props[0].definition->Name = "level";
  lua().globals().set("info", info);
  // The packet's x counts hundredths, so 250 is read as 2.5.
  EXPECT_EQ(value("info.position.x .. info.props[1].Key.Name .. info.props[1].Value"), "2.5level7");
}

TEST_F(Scripts, ReadBackTheListsTheyCached) {
  run(R"(
    Cache = client.LocalCacheHelper
    Cache.Init(7)
    Cache.Write(42, {4, 5}, 0, 0)
    Cache.Write(64, {'a', 'b'}, 0, 0)
    Cache.Write(65, {}, 0, 0))");
  // The second round switches to 8 and back to 7 before reading, so the lists must outlast the
  // change. The empty list has to come back as a list, since # of nil would raise an error.
  for (const char* when : {"", "Cache.Init(8) Cache.Init(7)"}) {
    run(when);
    EXPECT_EQ(
        value(
            "Cache.ReadByType(42, 'int32')[2] .. Cache.ReadByType(64, 'string')[2] .. #Cache.ReadByType(65, 'string')"),
        "5b0");
  }
}

TEST_F(Scripts, ListCellsHaveTheLengthOfTheirTable) {
  // The field n must not turn up as a third item.
  run("row = {list = {10, 20, n = 2}}");
  EXPECT_EQ(XMLPropertyHandlers::HandleTypeLIntForLua(lua().globals().table("row"), "list")->items,
            (std::vector<int32_t>{10, 20}));
}

TEST_F(Scripts, HaveTheWholeLog) {
  // Two lines must be missing: one whose name differs from the filter 'net', and an Info after the
  // levels were set to 16. Except is still written, with its second argument first.
  run(R"(
    Log = client.GameLoader.Utils.LoggerHelper
    Log.MsgRegEx = nil
    Log.SetDebugFilterStr('net')
    Log.Debug('other', 'hidden')
    Log.Debug('net', 12, false)
    Log.CurrentLogLevels = 16
    Log.Info('hidden', false)
    Log.Except('broken', 'while testing'))");
  // 61001 milliseconds are 1 minute, 1 second and 1 millisecond; in front of it stand the filter
  // and the 16.
  EXPECT_EQ(value("Log.DebugFilterStr .. Log.CurrentLogLevels .. Log.formatTime(61001)"), "net161m1s1ms");
  LoggerHelper::Release();
  const std::string log = eng::readFile(eng::listFiles(eng::writableDir() + "/RuntimeResource/log").at(0));
  EXPECT_TRUE(contains(log, "[DEBUG]: 12") && contains(log, "while testing\nbroken") && !contains(log, "hidden"))
      << log;
}
