/*
 * Checks how calls and events of the server are shared between the Lua scripts and the C++ entity
 * manager. The scripts are asked first, with the arguments laid out in the form that
 * RegisterLuaRPC has noted for the name, and the answer 1 keeps the call from the manager. begin
 * has to run first: it puts recorders in place of three of the manager's methods. After that, call
 * sends through the event dispatcher, and take reads one of the two records and empties it.
 */
#include "events/EventDispatcher.h"
#include "events/RPCEvents.h"
#include "net/entities/EntityMgr.h"
#include "script/CSharpCallLuaUtils.h"
#include "script/ScriptBundle.h"

using namespace std::string_literals;

namespace {
// The scripts note down what reaches them in `heard`, the entity manager's part goes to `passed`.
struct ServerCalls : ScriptBundle {
  void begin(const std::string& handlers) {
    // Strings are noted in angle brackets, so that the text 7 and the number 7 leave different
    // traces. The handlers are added to this same chunk, which is how they can reach its local
    // table entities.
    start(R"(heard, passed = '', ''
      local function text(value)
        return type(value) == 'string' and '<' .. value .. '>' or math.type(value) and tostring(value) or 'object'
      end
      function note(...)
        for _, value in ipairs { ... } do heard = heard .. text(value) .. ' ' end
      end
      local manager = 'TessikEngine.Mgrs.EntityMgr.'
      replace(manager .. 'RPCCall', function(_, name, args) passed = passed .. name .. #args .. ' ' end)
      replace(manager .. 'DestroyEntity', function(_, id) passed = passed .. 'gone' .. id .. ' ' end)
      replace(manager .. 'OnReConnectSucceeded', function() passed = passed .. 'again ' end)
      local entities = {}
      LuaEntityMgr = { New = function() return entities end }
    )" + handlers);
  }
  void call(const std::string& name, std::initializer_list<Value> args) {
    EventDispatcher::TriggerEvent(RPCEvents::RPCResp, name, make<List<Value>>(args));
  }
  std::string take(const char* name) {
    const auto text = global<std::string>(name);
    script::lua().globals().set(name, "");
    return text;
  }
};
}  // namespace

TEST_F(ServerCalls, ReachTheScriptsInTheFormTheyAskedFor) {
  begin(R"(
    function entities.S_RPCCall1(...) note(...) return answer end
    function entities.S_RPCCall3(name, args) note(name, #args) return 1 end
    function entities.S_RPCCall4(...) note(...) return true end
    function entities.S_RPCCall5(...) note(...) return 1 end
    local register = client.LuaProtoUtility.RegisterLuaRPC
    register('OnBag', 1) register('OnBag', 3) register('OnTime', 2) register('OnNews', 4) register('OnShop', 5)
    register('OnAll', 7))");
  // The suffix s keeps the zero byte, at which a plain literal would end.
  const Bytes payload("\0\xff"s);
  call("OnUnknown", {1, 2});
  EXPECT_EQ(take("heard") + take("passed"), "OnUnknown2 ");
  // Registered with form 1 and then with form 3, the name keeps the first: form 3 would have noted
  // the name and a count.
  call("OnBag", {7, uint16_t(0), payload});
  EXPECT_EQ(take("heard"), "<OnBag> 7 0 <\0\xff> "s);
  EXPECT_EQ(take("passed"), "OnBag3 ") << "no answer is no claim";
  script::lua().globals().set("answer", 1);
  // A text where form 1 wants bytes arrives as an empty string.
  call("OnBag", {7, 0, "no bytes"});
  EXPECT_EQ(take("heard") + take("passed"), "<OnBag> 7 0 <> ");
  call("OnTime", {1, 2});
  EXPECT_EQ(take("heard") + take("passed"), "OnTime2 ") << "the scripts lack that form";
  call("OnNews", {payload});
  EXPECT_EQ(take("passed"), "OnNews1 ") << "true is not 1";
  take("heard");
  // Form 5 hands on four arguments, so "more" is dropped. Number 7 falls back to form 3, which
  // gets the whole list and notes its length.
  call("OnShop", {1, 2, 4000000000u, payload, "more"});
  call("OnAll", {1, 2, 3});
  EXPECT_EQ(take("heard") + take("passed"), "<OnShop> 1 2 4000000000 <\0\xff> <OnAll> 3 "s);

  errors();
  call("OnBag", {7});
  // Arguments that do not fit the form, too few or a negative index, leave the call to the manager
  // and are reported.
  call("OnBag", {-1, 0, payload});
  EXPECT_EQ(take("heard") + take("passed"), "OnBag1 OnBag3 ");
  EXPECT_TRUE(contains(join(errors(), "\n"), "OnBag does not suit the scripts' form 1: index"));
}

TEST_F(ServerCalls, AreAnswersWhoeverTakesThem) {
  begin("function entities.S_RPCCall1() return 1 end client.LuaProtoUtility.RegisterLuaRPC('OnBag', 1)");
  const auto player = make<Entity>();
  player->id = 5;
  // The clock stands still, so that only the answer to request 7 can end its wait, and not the
  // passing of time.
  player->timeStamp = [] { return uint64_t(100000); };
  EntityMgr::Instance()->CurrentEntity(player);
  player->RegisterWait(7);
  EXPECT_TRUE(player->WaitCheck(7));
  EXPECT_FALSE(player->WaitCheck(7));
  call("OnBag", {7, 0, Bytes("")});
  EXPECT_TRUE(player->WaitCheck(7)) << "the request may go out again";
}

TEST_F(ServerCalls, EntityEventsRunOnceScriptsFirst) {
  EntityMgr::Instance();  // it has listeners of its own by now
  begin(R"(
    function entities.S_DestroyEntity(id) note(id) return id == 5 and 1 or 0 end
    function entities.S_OnReConnectSucceeded() error('no luck') end)");
  for (uint32_t id : {5u, 4000000000u}) EventDispatcher::TriggerEvent(RPCEvents::AOIDelEvtity, id);
  EXPECT_EQ(take("heard"), "5 4000000000 ");
  EXPECT_EQ(take("passed"), "gone4000000000 ");
  // An error in a script's handler reaches whoever triggered the event, and the manager is not
  // called after it.
  EXPECT_THROW(EventDispatcher::TriggerEvent(RPCEvents::ReConnectSucceeded), script::LuaError);
  EXPECT_EQ(take("passed"), "");
}

TEST_F(ServerCalls, SkillBarHearsOfItsSlots) {
  CSharpCallLuaUtils::SetSkillId(1, 2);  // nobody listens yet
  begin(R"(local bar = { S_SkillCoolDown = note, S_SetSkillId = note, S_SlideSkillCoolDown = note }
           CSharpCallLuaUtils = { GetInstance = function() return bar end })");
  CSharpCallLuaUtils::SkillCoolDown(2, 1.5f);
  CSharpCallLuaUtils::SetSkillId(3, 100);
  // bar has no function for this one, so the call has to pass without a trace or an error.
  CSharpCallLuaUtils::SetSkillEp(3, 0.5f);
  CSharpCallLuaUtils::SlideSkillCoolDown(0.25f);
  EXPECT_EQ(take("heard"), "2 1.5 3 100 0.25 ");
}
