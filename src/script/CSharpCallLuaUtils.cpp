/*
 * Stands between the network events and the entity manager, so that the scripts can take an event
 * over. InitLuaEnv replaces the manager's listeners with the ones here and looks up the scripts'
 * functions, which are kept in one shared Handlers object. Each event goes to its function first;
 * unless that answers 1, the entity manager gets it with the same arguments. Calls of the server
 * take a further step, as their arguments are first arranged in the form registered for the name.
 * The skill bar's methods only pass values on to the scripts.
 */
#include "script/CSharpCallLuaUtils.h"

#include "core/log/LoggerHelper.h"
#include "events/EventDispatcher.h"
#include "events/RPCEvents.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "net/entities/EntityMgr.h"
#include "script/callOn.h"
#include "script/lua/handles.h"

DESCRIBE(CSharpCallLuaUtils)

namespace {
// What the scripts' two objects do; none for what they lack.
struct Handlers {
  script::SkillCoolDown skillCoolDown;
  script::SetSkillId setSkillId;
  script::SetSkillEp setSkillEp;
  script::SlideSkillCoolDown slideSkillCoolDown;
  Ref<Callable> attached, cellAttached, created, destroyed, avatarAttributes, otherAttributes, moved, otherMoved,
      teleported, otherTeleported, reconnected;
  Ref<Callable> calls[5];  // by their form, from 1 on
  OrderedMap<std::string, int32_t> forms;
};
Handlers& handlers() { return eng::single<Handlers>(); }

// Only the answer 1 claims an event. Without a handler, or with another number, it stays unclaimed
// and the caller passes it on.
template<class... A> bool isClaimed(const Ref<Callable>& handler, const A&... arguments) {
  return handler && Callback<int32_t(const A&...)>{handler}(arguments...) == 1;
}
}  // namespace

void CSharpCallLuaUtils::InitLuaEnv() {
  // This has to go together with the listeners below: if the manager went on listening, an
  // unclaimed event would reach it twice, once directly and once from here.
  EntityMgr::Instance()->StopListening();  // it hears from here what the scripts don't claim
  auto hear = [](const auto& event, auto* handler) {
    EventDispatcher::AddEventListener(event, handler, EventOptimize::GCOptimize);
  };
  hear(RPCEvents::EntityAttached, &OnEntityAttached);
  hear(RPCEvents::EntityCellAttached, &OnEntityCellAttached);
  hear(RPCEvents::RPCResp, &RPCCall);
  hear(RPCEvents::AvatarAttriSync, &SynAvatarAttri);
  hear(RPCEvents::OtherAttriSync, &SynOtherAttri);
  hear(RPCEvents::AOINewEntity, &CreateAOIEntity);
  hear(RPCEvents::AOIDelEvtity, &DestroyEntity);
  hear(RPCEvents::EntityPosSync, &OnEntityPosSync);
  hear(RPCEvents::OtherEntityPosSync, &OnOtherEntityPosSync);
  hear(RPCEvents::EntityPosTeleport, &OnEntityPosTeleport);
  hear(RPCEvents::OtherEntityPosTeleport, &OnOtherEntityPosTeleport);
  hear(RPCEvents::ReConnectSucceeded, &OnReConnectSucceeded);

  Handlers& h = handlers();
  // The two objects are independent of each other: without this one only the skill bar's handlers
  // stay empty, and the events below are still set up.
  if (const auto object = scriptManager("CSharpCallLuaUtils")) {
    h.skillCoolDown = object->function("S_SkillCoolDown");
    h.setSkillId = object->function("S_SetSkillId");
    h.setSkillEp = object->function("S_SetSkillEp");
    h.slideSkillCoolDown = object->function("S_SlideSkillCoolDown");
  }
  const auto object = newScriptObject("LuaEntityMgr");
  // The listeners are in place already, so without this object every event simply goes on to the
  // entity manager.
  if (!object) return;
  h.attached = object->function("S_OnEntityAttached");
  h.cellAttached = object->function("S_OnEntityCellAttached");
  // Forms count from 1 and the array from 0: S_RPCCall1 lands in calls[0] and S_RPCCall5 in
  // calls[4].
  for (int form = 1; form <= 5; form++) h.calls[form - 1] = object->function("S_RPCCall" + toText(form));
  h.avatarAttributes = object->function("S_SynAvatarAttri");
  h.otherAttributes = object->function("S_SynOtherAttri");
  h.created = object->function("S_CreateAOIEntity");
  h.destroyed = object->function("S_DestroyEntity");
  h.moved = object->function("S_OnEntityPosSync");
  h.otherMoved = object->function("S_OnOtherEntityPosSync");
  h.teleported = object->function("S_OnEntityPosTeleport");
  h.otherTeleported = object->function("S_OnOtherEntityPosTeleport");
  h.reconnected = object->function("S_OnReConnectSucceeded");
}

// ---- calls of the server

void CSharpCallLuaUtils::RegisterLuaRPC(const std::string& functionName, int32_t type) {
  SCRIPTED_STATIC(CSharpCallLuaUtils, RegisterLuaRPC, functionName, type);
  auto& forms = handlers().forms;
  // A second registration of the same name is ignored, even with another form.
  if (!forms.has(functionName)) forms.add(functionName, type);
}

// The arguments as the form has them: so many numbers, then bytes. Too few, or a number that does not fit, throws.
template<class Number>
static std::vector<Value> arranged(const std::string& name, const List<Value>& args, size_t numbers, bool bytes) {
  std::vector<Value> arranged{name};
  for (size_t i = 0; i < numbers; i++) arranged.push_back(args[i].to<Number>());
  // A value of another kind is replaced here and not refused, so the handler finds Bytes in this
  // place either way. A missing one still throws, unlike a surplus one, which is dropped.
  if (bytes) arranged.push_back(args[numbers].is<Bytes>() ? args[numbers] : Value(Bytes("")));
  return arranged;
}

// Turns the list into what the scripts' function takes, with the name in front. For form 1 the
// list (7, 0, bytes) becomes (name, 7, 0, bytes); form 2 reads its two numbers with 64 bits. Form
// 3 has no case of its own and hands over the whole list as one argument.
static std::vector<Value> arranged(int32_t form, const std::string& name, const Ref<List<Value>>& args) {
  switch (form) {
    case 1: return arranged<uint32_t>(name, *args, 2, true);
    case 2: return arranged<uint64_t>(name, *args, 2, false);
    case 4: return arranged<uint32_t>(name, *args, 0, true);
    case 5: return arranged<uint32_t>(name, *args, 3, true);
    default: return {name, args};
  }
}

// Tries to give the call to the scripts and says whether they took it. It is false for a name that
// isn't registered, a form without a function, arguments that don't fit, and an answer other than
// 1; RPCCall then falls back on the entity manager.
static bool isClaimedCall(const std::string& name, const Ref<List<Value>>& args) {
  const Handlers& h = handlers();
  const int32_t* registered = h.forms.tryGet(name);
  if (!registered) return false;
  // A registered number outside 1 to 5 counts as form 3, so 0 or 9 also gives (name, arguments)
  // and the index below stays within the array.
  const int32_t form = *registered >= 1 && *registered <= 5 ? *registered : 3;
  const Ref<Callable> handler = h.calls[form - 1];
  if (!handler) return false;
  std::vector<Value> arguments;
  // The arguments are arranged before anything else happens. If that fails, neither the entity nor
  // the scripts have heard of the call yet, and the entity manager can take it from the start.
  try {
    arguments = arranged(form, name, args);
  } catch (const Error& e) {
    LoggerHelper::Error(fmt("{0} does not suit the scripts' form {1}: {2}", name, form, e.message()));
    return false;
  }
  // The server has answered, whoever takes the answer: the same request may go out again.
  if (const auto entity = EntityMgr::Instance()->CurrentEntity()) entity->RpcCallResp(name, *args);
  const Value answer = handler->answer(Kind::Int32, arguments);
  // Scripts may return nothing or something that is no number, so the kind is checked before the
  // value is read.
  return answer.isInteger() && answer.rawInteger() == 1;
}

void CSharpCallLuaUtils::RPCCall(const std::string& funcName, const Ref<List<Value>>& args) {
  SCRIPTED_STATIC(CSharpCallLuaUtils, RPCCall, funcName, args);
  // The original list goes on, since arranging built a separate one for the scripts.
  if (!isClaimedCall(funcName, args)) EntityMgr::Instance()->RPCCall(funcName, args);
}

// ---- entities

#define OFFER(method, handler, type, argument)                                             \
  void CSharpCallLuaUtils::method(type argument) {                                         \
    SCRIPTED_STATIC(CSharpCallLuaUtils, method, argument);                                 \
    if (!isClaimed(handlers().handler, argument)) EntityMgr::Instance()->method(argument); \
  }
// Each use defines one listener. The first word must be a method of both this class and the entity
// manager, the second a member of Handlers. For DestroyEntity with id 42, destroyed gets 42 first;
// if it answers 0, the manager's DestroyEntity gets 42.
OFFER(OnEntityAttached, attached, const Ref<BaseAttachedInfo>&, info)
OFFER(OnEntityCellAttached, cellAttached, const Ref<CellAttachedInfo>&, info)
OFFER(CreateAOIEntity, created, const Ref<CellAttachedInfo>&, info)
OFFER(DestroyEntity, destroyed, uint32_t, id)
OFFER(SynAvatarAttri, avatarAttributes, const Ref<AttachedInfo>&, info)
OFFER(SynOtherAttri, otherAttributes, const Ref<AttachedInfo>&, info)
OFFER(OnEntityPosSync, moved, const Ref<CellAttachedInfo>&, info)
OFFER(OnOtherEntityPosSync, otherMoved, const Ref<CellAttachedInfo>&, info)
OFFER(OnEntityPosTeleport, teleported, const Ref<CellAttachedInfo>&, info)
OFFER(OnOtherEntityPosTeleport, otherTeleported, const Ref<CellAttachedInfo>&, info)

void CSharpCallLuaUtils::OnReConnectSucceeded() {
  // Written out because OFFER needs exactly one argument and this event brings none.
  SCRIPTED_STATIC(CSharpCallLuaUtils, OnReConnectSucceeded);
  if (!isClaimed(handlers().reconnected)) EntityMgr::Instance()->OnReConnectSucceeded();
}

// ---- skill bar

void CSharpCallLuaUtils::SkillCoolDown(int32_t position, float tick) {
  SCRIPTED_STATIC(CSharpCallLuaUtils, SkillCoolDown, position, tick);
  // Here and in the three methods below no answer is looked at and nothing falls back on the
  // entity manager: the scripts are the only ones to hear of it.
  handlers().skillCoolDown.callIfAlive(position, tick);
}
void CSharpCallLuaUtils::SetSkillId(int32_t position, int32_t skillId) {
  SCRIPTED_STATIC(CSharpCallLuaUtils, SetSkillId, position, skillId);
  handlers().setSkillId.callIfAlive(position, skillId);
}
void CSharpCallLuaUtils::SetSkillEp(int32_t position, float rate) {
  SCRIPTED_STATIC(CSharpCallLuaUtils, SetSkillEp, position, rate);
  handlers().setSkillEp.callIfAlive(position, rate);
}
void CSharpCallLuaUtils::SlideSkillCoolDown(float tick) {
  SCRIPTED_STATIC(CSharpCallLuaUtils, SlideSkillCoolDown, tick);
  handlers().slideSkillCoolDown.callIfAlive(tick);
}
