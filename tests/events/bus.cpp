/*
 * Exercises the event dispatcher: the order of listeners, changes to the list during a dispatch,
 * the argument types bound to a name, and the traffic between typed listeners and scripts.
 * Listeners append to the shared text heard, so one string comparison checks both who was called
 * and with what. The fixture empties it before a test, and fire empties it again before it
 * dispatches. The tests at the end use no fixture: they compare constants with the texts that
 * scripts use and look for event classes that the registry lacks.
 */
#include "engine/system/Console.h"
#include "engine/system/files.h"
#include "events/BossEvent.h"
#include "events/CGEvent.h"
#include "events/EntityEvents.h"
#include "events/EventDispatcher.h"
#include "events/ForgeEvent.h"
#include "events/FriendEvent.h"
#include "events/LoginEvents.h"
#include "events/PlayerEvents.h"
#include "events/RPCEvents.h"
#include "storage/SystemConfig.h"
#include "TestEngine.h"
extern const char* const kProjectDir;
using TessikEngine::Events::Event;
using TessikEngine::Events::EventException;
using TessikEngine::Events::EventName;
using Values = List<Value>;

namespace {

std::string heard;

// Its methods differ in signature, so one object can be bound to events with different arguments.
// Each writes the name of its Ear, which makes the order of calls readable.
struct Ear : Object {
  explicit Ear(std::string name) : name(std::move(name)) {}
  void plain() { heard += name; }
  // Same signature as plain but with an apostrophe, so that two methods of one object can be told
  // apart in heard.
  void other() { heard += name + "'"; }
  void number(int32_t n) { heard += name + std::to_string(n); }
  void text(const std::string& t) { heard += name + t; }
  // Writes first and then removes itself. The callback bound here is a new one, so the removal has
  // to match by object and method.
  void leave() {
    heard += name;
    EventDispatcher::RemoveEventListener(EntityEvents::REFRESH_WING, bind(this, &Ear::leave));
  }
  std::string name;
};

struct Script : Callable {
  explicit Script(std::string label) : label(std::move(label)) {}
  Value call(std::span<const Value> arguments) override {
    auto values = arguments[0].to<Ref<Values>>();
    heard += label;
    // Each value adds a comma, its type and its text: an int32_t of 7 gives ",int32 7".
    for (const Value& v : *values) heard += "," + (v.isNone() ? "none" : std::string(v.typeName()) + " " + toText(v));
    // Emptying the list shows whether listeners share it: the script called next must still hear
    // its full arguments.
    values->items.clear();
    if (fails) throw Error("script");
    return {};
  }
  std::string name() const override { return label; }
  std::string label;
  bool fails = false;
};

struct Bus : testing::Test {
  TestEngine engine;
  Ref<Ear> a = make<Ear>("a"), b = make<Ear>("b"), c = make<Ear>("c");
  Event<> plain{"plain"};
  void SetUp() override { heard.clear(); }
  void listen(const Ref<Ear>& ear) { EventDispatcher::AddEventListener(plain, bind(ear.get(), &Ear::plain)); }
  void forget(const Ref<Ear>& ear) { EventDispatcher::RemoveEventListener(plain, bind(ear.get(), &Ear::plain)); }
  // Returns what this one dispatch made the listeners write. A nested call empties heard too,
  // which also wipes what the outer dispatch has written so far.
  std::string fire() {
    heard.clear();
    EventDispatcher::TriggerEvent(plain);
    return heard;
  }
};

TEST_F(Bus, CallsEachListenerOnceInOrder) {
  for (auto& ear : {a, b, c}) listen(ear);
  EventDispatcher::AddEventListener(plain, bind(a.get(), &Ear::other));
  // The second b is refused with a console message and keeps its old place, hence "abca'" without
  // another b at the end.
  listen(b);
  EXPECT_TRUE(eng::consoleHas("重复添加事件监听 EventType: plain"));
  EXPECT_EQ(fire(), "abca'");
  forget(b);
  // Removing a listener that is already gone must have no effect.
  forget(b);
  EXPECT_EQ(fire(), "aca'");
  a = nullptr;  // gone without leaving
  EXPECT_EQ(fire(), "c");
}

TEST_F(Bus, ListenersMayChangeWhileTheyRun) {
  // The two callbacks reach these through references, so a listener's behaviour can be swapped
  // between dispatches while its registration stays the same.
  std::function<void()> first, last;
  Callback<void()> one([&] { heard += "1", first(); }), two([&] { heard += "2", last(); });
  EventDispatcher::AddEventListener(plain, one);
  listen(a);
  EventDispatcher::AddEventListener(plain, two);

  first = [&] { listen(b); };  // comes in time, and nobody is left out
  last = [&] { listen(c); };   // comes too late
  EXPECT_EQ(fire(), "1a2b");
  // The list is now one, a, two, b, c. The first removes a and b before their turn, so they must
  // be skipped in the same dispatch.
  first = [&] { forget(a), forget(b); };
  last = [] {};
  EXPECT_EQ(fire(), "12c");
  first = [&] { EventDispatcher::RemoveEventListener(plain, one); };  // nobody is called twice
  EXPECT_EQ(fire(), "12c");
  bool again = true;
  last = [&] {
    // The outer dispatch writes 2, then the nested fire wipes it and writes its own 2, which gives
    // "2|". The removed c is heard in neither, and a, added at the end, is first heard in the next
    // dispatch.
    if (std::exchange(again, false)) forget(c), fire(), heard += "|", listen(a);
  };
  EXPECT_EQ(fire(), "2|");
  EXPECT_EQ(fire(), "2a");
}

TEST_F(Bus, TheLastListenerMayLeaveWhileItRuns) {
  EventDispatcher::AddEventListener(EntityEvents::REFRESH_WING, bind(a.get(), &Ear::leave));
  EventDispatcher::TriggerEvent(EntityEvents::REFRESH_WING);
  EXPECT_EQ(heard, "a");
  // With its last listener the name itself is forgotten, which lets the next line register the
  // same text with an int argument.
  EXPECT_FALSE(EventDispatcher::ContainsEvent("EntityEvents_REFRESH_WING"));
  EventDispatcher::AddEventListener(EventName("EntityEvents_REFRESH_WING"), bind(a.get(), &Ear::number));
}

TEST_F(Bus, OneNameHasOneListOfTypes) {
  EventName open("open");
  EventDispatcher::AddEventListener(open, bind(a.get(), &Ear::number));
  EXPECT_THROW(EventDispatcher::AddEventListener(open, bind(a.get(), &Ear::plain)), EventException);
  EXPECT_TRUE(eng::consoleHas("open,eventTypes.Length：1!= actionTypes.Length: 0"));
  EXPECT_THROW(EventDispatcher::RemoveEventListener(open, bind(a.get(), &Ear::text)), EventException);
  EXPECT_TRUE(eng::consoleHas("open,eventTypes[i] != actionTypes[i],int,"));
  // Types must match exactly at run time: an unsigned 1 isn't converted for a listener that takes
  // an int.
  EXPECT_THROW(EventDispatcher::TriggerEvent(open, 1u), EventException);
  EXPECT_THROW(EventDispatcher::TriggerEvent(open), EventException);
  EventDispatcher::TriggerEvent(open, 7);
  EXPECT_EQ(heard, "a7");
  // Once no listener is left, the list of types goes too, and the name may take a string instead.
  EventDispatcher::RemoveEventListener(open, bind(a.get(), &Ear::number));
  EventDispatcher::AddEventListener(open, bind(a.get(), &Ear::text));
  EventDispatcher::TriggerEvent(open, "x");
  EXPECT_EQ(heard, "a7ax");
  // An empty callback is refused before the name is entered, so a failed call leaves no trace
  // behind.
  EXPECT_THROW(EventDispatcher::AddEventListener(Event<>{"new"}, Callback<void()>()), NullReference);
  EXPECT_FALSE(EventDispatcher::ContainsEvent("new"));
}

// Tells at compile time whether TriggerEvent accepts these arguments, without calling it.
template<class... V>
concept Fires = requires(V... v) {
  EventDispatcher::TriggerEvent(v...);
};
using Number = decltype(LoginEvents::C_SELECT_SERVER_RETURN);
// A narrower integer may widen to int, and a trailing EventOptimize doesn't count as an argument
// of the event.
static_assert(Fires<Number, int> && Fires<Number, int16_t, EventOptimize>);
// A wrong type or count for a typed event must fail to compile, whereas a bare EventName can throw
// only when it is fired.
static_assert(!Fires<Number> && !Fires<Number, int64_t> && !Fires<Number, float> && !Fires<Number, bool> &&
              !Fires<Number, const char*> && !Fires<Number, int, int>);

TEST_F(Bus, ScriptsHearTheClientAndFireToIt) {
  SystemConfig::RunLua = "1";
  Event<int32_t, Ref<Ear>, uint8_t, std::string> mixed{"mixed"};
  auto x = make<Script>("x"), y = make<Script>("y");
  for (auto& script : {x, y, x}) EventDispatcher::AddEventListenerByLua("mixed", script);
  EXPECT_TRUE(eng::consoleHas("EventListener: x"));
  EXPECT_THROW(EventDispatcher::AddEventListenerByLua("", x), Error) << "scripts read a misspelt constant as none";
  EventDispatcher::AddEventListener(mixed,
                                    [](int32_t, const Ref<Ear>&, uint8_t, const std::string&) { heard += "typed "; });
  EventDispatcher::TriggerEvent(mixed, 7, nullptr, uint8_t(2), "t");
  // The typed listener came last but is heard first. The second x was a duplicate, so x answers
  // once.
  EXPECT_EQ(heard, "typed x,int32 7,none,byte 2,string ty,int32 7,none,byte 2,string t");
  heard.clear();
  // With GCOptimize the scripts are left out and the typed listener alone is called.
  EventDispatcher::TriggerEvent(mixed, 7, nullptr, uint8_t(2), "t", EventOptimize::GCOptimize);
  EXPECT_EQ(heard, "typed ");
  x->fails = true;
  EXPECT_THROW(EventDispatcher::TriggerEvent(mixed, 7, nullptr, uint8_t(2), "t"), Error);

  heard.clear();
  EventDispatcher::AddEventListener(EventName("n"), bind(a.get(), &Ear::number));
  auto byLua = [](const char* name, std::vector<Value> values) {
    EventDispatcher::TriggerEventByLua(name, make<Values>(std::move(values)));
  };
  // Numbers from scripts are rounded half to even, so 2.5 gives 2 and 3.5 gives 4. Text is parsed,
  // and a surplus value is ignored.
  byLua("n", {2.5, "surplus"}), byLua("n", {3.5}), byLua("n", {"12"});
  EXPECT_EQ(heard, "a2a4a12");
  EXPECT_THROW(byLua("n", {}), IndexError);
  // 3e9 lies above 2147483647, the largest int32_t.
  EXPECT_THROW(byLua("n", {3e9}), Overflow);
  EXPECT_THROW(byLua("mixed", {1, c.get(), "none"}), Error);
  // A Script stands where an Ear is expected. Values are converted before anyone is called, so
  // heard stays as it was.
  EXPECT_THROW(byLua("mixed", {1, x.get(), 2, "t"}), CastError);
  EXPECT_EQ(heard, "a2a4a12");

  for (auto& script : {x, y}) EventDispatcher::RemoveEventListenerByLua("mixed", script);
  // Cleanup spares the marked name, while "mixed" goes although its typed listener is still there.
  EventDispatcher::MarkAsPermanent("n");
  EventDispatcher::Cleanup();
  EXPECT_TRUE(EventDispatcher::ContainsEvent("n"));
  EXPECT_FALSE(EventDispatcher::ContainsEvent("mixed"));
}

std::string_view text(EventName name) { return name.text; }
template<class... A> std::string_view text(const Event<A...>& event) { return event.name.text; }

TEST(EventNames, AreTheTextsThatScriptsKnow) {
  EXPECT_EQ(text(PlayerEvents::ON_DEATH), "PlayerEvents_ON_DEATH");
  EXPECT_EQ(text(BossEvent::BossEvent_SelectBoss), "BossEvent_SelectBoss");
  // The texts are pinned as they stand, with the doubled prefix, the trailing space and the dot
  // further down, because scripts match them letter by letter.
  EXPECT_EQ(text(ForgeEvent::ForgeEvent_CAST_SUCCESS), "ForgeEvent_ForgeEvent_CAST_SUCCESS");
  EXPECT_EQ(text(CGEvent::HIDE_SKIP), "CGEvent_SHOW_SKIP");
  EXPECT_EQ(text(LoginEvents::SWITH_REGION_ID), "LoginEvents_SWITH_REGION_ID ");
  EXPECT_EQ(text(FriendEvent::REFRESH_INITIMATE_NUM), text(FriendEvent::REFRESH_ONLINE_NUM));
  EXPECT_EQ(text(RPCEvents::RPCResp), "RPCEvents.RPCResp");

  size_t names = 0;
  for (const Type* type : Type::all()) names += type->name.starts_with("Modules.Events.") ? type->fields.size() : 0;
  EXPECT_GE(names, 753u) << "features bring more, but none may get lost";
  // Reads the constant through its registered field, the way that reflection sees it, and not
  // through the C++ name.
  const Field& field = *Type::find("Modules.Events.SceneEvents")->field("ON_LOAD_SCENE_FINISH");
  EXPECT_EQ(toText(field.read(field.address)), "SceneEvents_ENTER_MAP");
}

// A class that is not described is nil for the scripts, and nothing else would tell.
TEST(EventNames, AreAllInTheRegistry) {
  std::set<std::string_view> known;
  for (const Type* type : Type::all()) known.insert(type->shortName());
  for (const auto& file : std::filesystem::directory_iterator(std::string(kProjectDir) + "/src/events")) {
    const std::string text = eng::readFile(file.path().string());
    if (text.find("  EVENT(") == text.npos) continue;
    std::istringstream lines(text);
    for (std::string line; std::getline(lines, line);) {
      // Relies on the layout of the headers: the class starts its line, and the line ends with the
      // base and the brace.
      if (!line.starts_with("class ") || !line.ends_with(" : public Object {")) continue;
      // In "class BossEvent : public Object {" the name starts at 6 and the next space is at 15,
      // which leaves 9 characters.
      const std::string name = line.substr(6, line.find(' ', 6) - 6);
      EXPECT_TRUE(known.contains(name)) << name << " needs a HEADER_CLASS";
    }
  }
}

}  // namespace
