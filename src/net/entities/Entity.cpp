/*
 * Holds the state that one mirrored entity keeps on the client and decides whether a request may
 * go to the server. ActionRpcCall asks mayGoOut first, which records the request under its action,
 * and then RpcCall hands it to ServerProxy. RpcCallResp later strikes the oldest record of that
 * action. The table of guards is shared by all entities, so a guard set through one holds for the
 * others. The functions at the end guard an action from feature code and tell whether a request of
 * it is still pending.
 */
#include "net/entities/Entity.h"

#include "core/LuaTable.h"
#include "engine/system/Console.h"
#include "engine/time.h"
#include "engine/ui/Presses.h"
#include "events/EventDispatcher.h"
#include "events/RPCEvents.h"
#include "kernel/Matrix4x4.h"
#include "kernel/Method.h"
#include "net/arrivals.h"
#include "net/entities/EntityMgr.h"
#include "net/paid.h"
#include "net/ServerProxy.h"

DESCRIBE(TessikEngine::RPC::Entity)

namespace TessikEngine::RPC {

// Scripts call these, but can't replace them.
OPEN_METHOD(Entity, RegisterWait, &Entity::RegisterWait);
OPEN_METHOD(Entity, ClearWait, &Entity::ClearWait);
OPEN_METHOD(Entity, WaitCheck, &Entity::WaitCheck);
OPEN_METHOD(Entity, RpcCallResp, &Entity::RpcCallResp);
OPEN_METHOD(Entity, GetPositionX, &Entity::GetPositionX);
OPEN_METHOD(Entity, GetPositionY, &Entity::GetPositionY);
OPEN_METHOD(Entity, GetPositionZ, &Entity::GetPositionZ);
OPEN_GETTER(Entity, localToWorldMatrix, &Entity::localToWorldMatrix);
OPEN_METHOD(Entity, IsLoaded, &Entity::IsLoaded);
OPEN_METHOD(Entity, IsEntityAvatar, &Entity::IsEntityAvatar);
OPEN_METHOD(Entity, IsPet, &Entity::IsPet);
OPEN_METHOD(Entity, SetPosition, &Entity::SetPosition);
OPEN_METHOD(Entity, SetPositionY, &Entity::SetPositionY);
OPEN_METHOD(Entity, SetRotation, &Entity::SetRotation);
OPEN_METHOD(Entity, Teleport, &Entity::Teleport);
OPEN_METHOD(Entity, GetServerTimeStamp, &Entity::GetServerTimeStamp);

namespace {
constexpr uint64_t kWait = 5000;  // ms until a request is repeated without an answer

// When he paid, as the interface counts the time; only where the same button buys something else next.
using PaidAt = std::optional<double>;

// A guarded request without an answer. It went out at this time: the server's in ms, and our own in s.
struct Sent {
  std::string arguments;
  uint64_t stamp;
  double at;
  PaidAt paidAt;
};
struct Guard {
  bool heedsArguments = false;  // several may be on their way
  PaidAt paidAt{};              // that of the next request
  std::vector<Sent> sent;
};
struct WaitDict : OrderedMap<int32_t, Guard> {};  // by action
WaitDict& waitDict() { return eng::single<WaitDict>(); }

// Where a script guards an action, all its requests are alike.
bool mayGoOut(const Entity& player, int32_t actionId, const LuaTable* arguments = nullptr) {
  // An action without a guard, or an entity with isOpenWait off, sends freely and leaves no
  // record, so the answer finds nothing to strike.
  const auto guard = player.isOpenWait ? waitDict().tryGet(actionId) : nullptr;
  if (!guard) return true;
  // Where arguments aren't heeded, all requests of the action get the same text and block one
  // another. Where they are, a request for rank 3 doesn't hold back one for rank 4.
  const std::string asked = guard->heedsArguments && arguments ? arguments->ToString() : "";
  const uint64_t now = player.GetServerTimeStamp();
  // Both conditions must hold before a record is given up. One stamped 20000 stays until 25000 on
  // the server's clock, and longer while mayStillArrive says so for our own.
  std::erase_if(guard->sent, [&](const Sent& one) { return now - one.stamp >= kWait && !mayStillArrive(one.at); });
  if (std::ranges::count(guard->sent, asked, &Sent::arguments)) {
    EventDispatcher::TriggerEvent(RPCEvents::RPCWait);
    return false;
  }
  // paidAt is copied at this moment, so paid() has to run before the request that it belongs to.
  guard->sent.push_back({asked, now, eng::realTimeD(), guard->paidAt});
  return true;
}

void tellPresses(const Sent& answered) {
  if (answered.paidAt) eng::presses().nextDiffers(*answered.paidAt);
}
}  // namespace

void Entity::position(const Vec3& value) {
  if (value == position_) return;
  position_ = value;
  OnPositionChange();
}

const Mat4& Entity::localToWorldMatrix() {
  // The field starts as four zeros, which describe no rotation. They are replaced for good here,
  // before a matrix is built from them.
  if (rotation == Quat(0, 0, 0, 0)) rotation = Quat();
  return _localToWorldMatrix = Mat4::pose(position_, rotation);
}

void Entity::ClearData() {
  SCRIPTED(ClearData);
  // This must come before the id is reset, because IsCurrentEntity compares ids. The records go
  // without a word to the presses, and the guards themselves stay.
  if (EntityMgr::Instance()->IsCurrentEntity(id))
    for (auto& [actionId, guard] : waitDict()) guard.sent.clear();
  id = 0;
  dbid(0);
  typeId = 0;
  position(Vec3());
  rotation = Quat();
  isInWorld = isInSpace = ignore_teleport = false;
  canBeAttached = isOpenWait = true;
  // Rebuilds the stored matrix, so it has to follow the reset of position and rotation. entityType
  // and entityDef are left alone: ReturnToPool needs the type name next, and makeEntity doesn't
  // set them again on a used object.
  localToWorldMatrix();
  timeStamp = nullptr;
}

void Entity::OnEnterWorld() {
  SCRIPTED(OnEnterWorld);
  isInWorld = true;
  ignore_teleport = false;
}
void Entity::OnLeaveWorld() {
  SCRIPTED(OnLeaveWorld);
  isInWorld = ignore_teleport = false;
}
void Entity::OnEnterSpace() {
  SCRIPTED(OnEnterSpace);
  isInSpace = true;
  ignore_teleport = false;
}
void Entity::OnLeaveSpace() {
  SCRIPTED(OnLeaveSpace);
  isInSpace = ignore_teleport = false;
}

void Entity::Teleport(const Vec3& newPosition) {
  // Goes through position() and not the virtual SetPosition, so an override of the latter isn't
  // reached.
  if (!ignore_teleport) position(newPosition);
}

void Entity::RpcCall(const std::string& func, const std::vector<Value>& args) {
  SCRIPTED(RpcCall, func, args);
  ServerProxy::Instance()->RpcCall(func, args);
}

void Entity::ActionRpcCall(const std::string& func, int32_t actionId, const std::vector<Value>& args) {
  SCRIPTED(ActionRpcCall, func, actionId, args);
  // The arguments travel as one table behind the action id, and the text of this same table is
  // what a heeding guard compares. A refused request is dropped, not queued.
  const auto arguments = LuaTable::numbered(args);
  if (mayGoOut(*this, actionId, arguments.get())) RpcCall(func, {actionId, arguments});
}
void Entity::ListRpcCall(const std::string& func, int32_t actionId, const std::vector<int32_t>& args) {
  SCRIPTED(ListRpcCall, func, actionId, args);
  RpcCall(func, {actionId, LuaTable::numbered(args)});
}

// This also changes a guard that once() has made: from then on its requests count as alike.
// Records already there stay.
void Entity::RegisterWait(int32_t actionId) { waitDict().getOrAdd(actionId).heedsArguments = false; }
void Entity::ClearWait(int32_t actionId) {
  const auto guard = waitDict().tryGet(actionId);
  if (!guard) return;
  // Requests given up here count as answered for the presses. The guard remains and records the
  // next request again.
  for (const Sent& one : guard->sent) tellPresses(one);
  guard->sent.clear();
}

// The server answers in the order of the requests.
void Entity::RpcCallResp(const std::string&, const List<Value>& args) {
  if (!args.size()) return;
  const Value& id = args[0];
  const bool isAction = id.is<int32_t>() || id.is<uint16_t>() || id.is<uint32_t>();
  // The action ids are int32_t keys. A uint32_t such as 3000000000 is ignored here, since the cast
  // below would turn it into another number.
  if (!isAction || id.rawInteger() > INT32_MAX) return;
  const auto guard = waitDict().tryGet(int32_t(id.rawInteger()));
  if (!guard || guard->sent.empty()) return;
  // mayGoOut appends, so the front is the oldest request. It must be read before the erase, which
  // destroys it.
  tellPresses(guard->sent.front());
  guard->sent.erase(guard->sent.begin());
}

// More than a question: a yes for a guarded action records a request, so asking again during the
// wait gives no.
bool Entity::WaitCheck(int32_t actionId) { return mayGoOut(*this, actionId); }

uint64_t Entity::GetServerTimeStamp() const {
  constexpr uint64_t unknown = 100000;
  // Without a clock the time stands still, so two requests made then are 0 ms apart.
  return timeStamp.dead() ? unknown : timeStamp();
}

void Entity::RegisterPropertySetDelegate(const std::string& attrName) {
  if (!GetPropertySetDelegate(attrName))
    eng::error("Entity属性Set函数委托设置失败 " + std::string(type().name) + " has no property " + attrName);
}

}  // namespace TessikEngine::RPC

// A script that guards the whole action is heeded.
action_config once(action_config action) {
  auto& guards = TessikEngine::RPC::waitDict();
  if (!guards.has(int32_t(action))) guards.add(int32_t(action), {.heedsArguments = true});
  return action;
}

action_config paid(action_config action, Next next) {
  once(action);
  const bool differs = next == Next::Differs;
  const double now = eng::presses().markFinal(differs);
  // The time waits here for the next recorded request. If the next purchase doesn't differ, an
  // earlier time is wiped so that it can't stick to this one.
  TessikEngine::RPC::waitDict()[int32_t(action)].paidAt = differs ? std::optional(now) : std::nullopt;
  return action;
}

bool isStillPaying(action_config action) {
  const auto guard = TessikEngine::RPC::waitDict().tryGet(int32_t(action));
  // No entity is at hand, so the wait is measured on our own clock in seconds: sent at 10.0, a
  // request counts until 15.0, and after that only while mayStillArrive holds. Nothing is removed
  // here.
  return guard && std::ranges::any_of(guard->sent, [](const auto& one) {
           return eng::realTimeD() - one.at < TessikEngine::RPC::kWait / 1000.0 || mayStillArrive(one.at);
         });
}
