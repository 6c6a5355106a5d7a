/*
 * Turns the server's messages into changes of the entities. listen() ties each event to a handler,
 * which finds its entity by id or takes the current one. Attributes pass through SynEntityAttrs to
 * SetAttr, which calls the property's setter or else the script hook, and a new entity has them
 * before it enters the world. A remote call goes through RPCCall to a method of the current
 * entity, once its arguments fit the parameters.
 */
#include "core/log/LoggerHelper.h"
#include "engine/system/Console.h"
#include "events/EventDispatcher.h"
#include "events/RPCEvents.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "net/entities/EntityMgr.h"
#include "net/entities/EntityPropertyManager.h"

// How the server's word reaches the entities.
namespace TessikEngine::Mgrs {

using RPC::AttachedInfo;
using RPC::BaseAttachedInfo;
using RPC::CellAttachedInfo;

void EntityMgr::StopListening() {
  // In script mode made() never adds the listeners, so there may be nothing to remove.
  if (listens_) listen(false);
}

void EntityMgr::listen(bool on) {
  listens_ = on;
  // One list serves both directions, so whatever is added is also what gets removed. A new event
  // needs a single line below.
  auto hear = [&]<class E, class F>(const E& event, F handler) {
    const auto listener = bind(this, handler);
    on ? EventDispatcher::AddEventListener(event, listener) : EventDispatcher::RemoveEventListener(event, listener);
  };
  hear(RPCEvents::EntityAttached, &EntityMgr::OnEntityAttached);
  hear(RPCEvents::EntityCellAttached, &EntityMgr::OnEntityCellAttached);
  hear(RPCEvents::RPCResp, &EntityMgr::RPCCall);
  hear(RPCEvents::AvatarAttriSync, &EntityMgr::SynAvatarAttri);
  hear(RPCEvents::OtherAttriSync, &EntityMgr::SynOtherAttri);
  hear(RPCEvents::AOINewEntity, &EntityMgr::CreateAOIEntity);
  hear(RPCEvents::AOIDelEvtity, &EntityMgr::DestroyEntity);
  hear(RPCEvents::EntityPosSync, &EntityMgr::OnEntityPosSync);
  hear(RPCEvents::OtherEntityPosSync, &EntityMgr::OnOtherEntityPosSync);
  hear(RPCEvents::EntityPosTeleport, &EntityMgr::OnEntityPosTeleport);
  hear(RPCEvents::OtherEntityPosTeleport, &EntityMgr::OnOtherEntityPosTeleport);
  hear(RPCEvents::ReConnectSucceeded, &EntityMgr::OnReConnectSucceeded);
}

// Does the record tell of a type that this client knows?
static bool isKnown(const AttachedInfo& info) {
  if (!info.entity) LoggerHelper::Error("Entity Attach Error.");
  return bool(info.entity);
}

void EntityMgr::OnEntityAttached(const Ref<BaseAttachedInfo>& baseInfo) {
  SCRIPTED(OnEntityAttached, baseInfo);
  // The same id again is an update of the living entity: it isn't made anew and doesn't enter the
  // world a second time.
  if (IsCurrentEntity(baseInfo->id)) {
    if (m_currentEntity->canBeAttached) SynEntityAttrs(m_currentEntity, baseInfo);
    return;
  }
  if (m_currentEntity) {
    // Destroyed while it is still the current one. ClearData asks IsCurrentEntity before it
    // forgets the outstanding requests, so with the next line first they would go on blocking the
    // new player.
    DestroyEntity(m_currentEntity->id);
    CurrentEntity(nullptr);
  }
  CreateBaseEntity(baseInfo);
}

void EntityMgr::CreateBaseEntity(const Ref<BaseAttachedInfo>& baseInfo) {
  SCRIPTED(CreateBaseEntity, baseInfo);
  if (!isKnown(*baseInfo)) return;
  const std::string& name = baseInfo->entity->Name;
  // The client's own entity may have a richer class than others of its type: "Avatar" becomes
  // "PlayerAvatar" if that is registered, and stays "Avatar" if not.
  const std::string typeName = m_entityNameType.has("Player" + name) ? "Player" + name : name;
  // The same id may already be there under the plain type. CreateEntity would hand that object
  // back, so it has to go first.
  if (auto other = GetEntity(baseInfo->id); other && other->entityType != typeName) DestroyEntity(baseInfo->id);
  const Ref<Entity> entity = CreateEntity(baseInfo->id, typeName);
  if (!entity) return;
  entity->dbid(baseInfo->dbid);
  // makeEntity looked the definition up under the client's type name. The server's own replaces
  // it, so a "PlayerAvatar" carries the definition "Avatar", and that is the name
  // OnEntityCellAttached compares.
  entity->entityDef = baseInfo->entity;
  SynEntityAttrs(entity, baseInfo);
  // The entity becomes current before OnEnterWorld, so that its handlers already find it as the
  // player.
  CurrentEntity(entity);
  entity->OnEnterWorld();
}

void EntityMgr::OnEntityCellAttached(const Ref<CellAttachedInfo>& cellInfo) {
  SCRIPTED(OnEntityCellAttached, cellInfo);
  if (!isKnown(*cellInfo) || !m_currentEntity) return;
  const auto& def = m_currentEntity->entityDef;
  if (def && def->Name == cellInfo->entity->Name && m_currentEntity->canBeAttached)
    SynEntityAttrs(m_currentEntity, cellInfo);
}

void EntityMgr::CreateAOIEntity(const Ref<CellAttachedInfo>& cellInfo) {
  SCRIPTED(CreateAOIEntity, cellInfo);
  if (!isKnown(*cellInfo)) return;
  // Has to be asked before CreateEntity, which enters the id. A known entity is only brought up to
  // date and doesn't enter the world again.
  const bool isNew = !HasEntity(cellInfo->id);
  const Ref<Entity> entity = CreateEntity(cellInfo->id, cellInfo->entity->Name);
  if (!entity) return;
  SynEntityAttrs(entity, cellInfo);
  // Here the record's height is taken as it is. The later position messages go through placeOf,
  // which keeps the height that the entity has.
  entity->SetPosition(cellInfo->position());
  if (!isNew) return;
  entity->OnEnterWorld();
  if (_inSpace) entity->OnEnterSpace();
}

void EntityMgr::SynAvatarAttri(const Ref<AttachedInfo>& info) {
  SCRIPTED(SynAvatarAttri, info);
  if (m_currentEntity) SynEntityAttrs(m_currentEntity, info);
}
void EntityMgr::SynOtherAttri(const Ref<AttachedInfo>& info) {
  SCRIPTED(SynOtherAttri, info);
  if (auto entity = GetEntity(info->id)) SynEntityAttrs(entity, info);
}
void EntityMgr::SynEntityAttrs(const Ref<Entity>& entity, const Ref<AttachedInfo>& info) {
  SCRIPTED(SynEntityAttrs, entity, info);
  if (!m_entityNameType.has(entity->entityType)) return;
  for (auto& [definition, value] : info->props) SetAttr(entity, definition->Name, value);
}

void EntityMgr::SetAttr(const Ref<Entity>& entity, const std::string& attrName, const Value& value) {
  SCRIPTED(SetAttr, entity, attrName, value);
  if (_openLog && entity->type().shortName() == "PlayerAvatar")
    eng::error(fmt("entity={0}  id={1}    attrName={2}   value={3}", entity->type().name, entity->id, attrName, value));
  const RPC::PropertySetter set = entity->GetPropertySetDelegate(attrName);
  try {
    // Without a setter the value goes to the script hook, and no property event follows.
    if (!set) return entity->SetAttrToLua(attrName, value);
    set(*entity, value);
    // Comes after the setter, so that listeners read the new value. An error thrown by a listener
    // ends in the same report as one from the setter.
    EntityPropertyManager::Instance()->TriggerEvent(entity.get(), attrName);
  } catch (...) {  // the other attributes still count
    LoggerHelper::Error(fmt("SetAttr error{0}:{1} {2}:{3}\n{4}", set ? ": " + std::string(set.typeName()) : "2 : ",
                            attrName, value.typeName(), value, describeCurrentError()));
    LoggerHelper::Error(fmt("prop: {0} this: {1}", set ? attrName : "", entity->type().name));
  }
}

// The height stays: it never travels.
static Vec3 placeOf(const Entity& entity, const CellAttachedInfo& info) {
  const Vec3 ground = info.position();
  // An entity at (3, 7, 4) with a record of (10, 0, 12) goes to (10, 7, 12).
  return {ground.x, entity.GetPositionY(), ground.z};
}
void EntityMgr::OnEntityPosSync(const Ref<CellAttachedInfo>& info) {
  SCRIPTED(OnEntityPosSync, info);
  if (m_currentEntity) m_currentEntity->SetPosition(placeOf(*m_currentEntity, *info));
}
void EntityMgr::OnOtherEntityPosSync(const Ref<CellAttachedInfo>& info) {
  SCRIPTED(OnOtherEntityPosSync, info);
  if (auto entity = GetEntity(info->id)) entity->SetPosition(placeOf(*entity, *info));
}
void EntityMgr::OnEntityPosTeleport(const Ref<CellAttachedInfo>& info) {
  SCRIPTED(OnEntityPosTeleport, info);
  // Unlike SetPosition above, Teleport does nothing in Entity while ignore_teleport is set.
  if (m_currentEntity) m_currentEntity->Teleport(placeOf(*m_currentEntity, *info));
}
void EntityMgr::OnOtherEntityPosTeleport(const Ref<CellAttachedInfo>& info) {
  SCRIPTED(OnOtherEntityPosTeleport, info);
  if (auto entity = GetEntity(info->id)) entity->Teleport(placeOf(*entity, *info));
}

void EntityMgr::OnReConnectSucceeded() {
  SCRIPTED(OnReConnectSucceeded);
  // After a reconnect teleports count again for each entity, without waiting for a change of world
  // or space.
  for (uint32_t id : ids())
    if (auto entity = GetEntity(id)) entity->ignore_teleport = false;
}

// The server's arguments come in exact widths. A parameter may be wider, but never lose anything.
static bool fits(const Value& value, Kind parameter) {
  const Kind kind = value.kind();
  // A missing value passes for each kind of parameter, and a parameter of kind Any takes each
  // value.
  if (kind == parameter || kind == Kind::None || parameter == Kind::Any) return true;
  if (!value.isNumber()) return false;
  // An enum takes integers of whatever width, a double takes all numbers.
  if (parameter == Kind::Enum || parameter == Kind::Double) return value.isInteger() || parameter == Kind::Double;
  // Relies on the order of Kind: from Int8 on, signed and unsigned take turns and the width grows,
  // up to Float. A change to that order breaks the test below.
  const auto isUnsigned = [](Kind k) { return (int(k) - int(Kind::Int8)) % 2 == 1; };
  // An unsigned 8-bit value fits a signed 16-bit parameter, since 255 has room there. A signed
  // 8-bit value doesn't fit an unsigned 16-bit one, since -1 would be lost; it needs a wider
  // signed kind or Float.
  return value.isInteger() && kind < parameter && parameter <= Kind::Float &&
         (isUnsigned(kind) || parameter == Kind::Float || !isUnsigned(parameter));
}

static void call(const ::Method& handler, Entity& entity, const std::vector<Value>& args) {
  // Checks just the pairs that both sides have. With three arguments for two parameters the third
  // is passed on unchecked.
  for (size_t i = 0; i < std::min(args.size(), handler.parameters.size()); i++)
    if (!fits(args[i], handler.parameters[i])) throw CastError("argument " + toText(i) + " has the wrong type");
  handler(&entity, args);
}

void EntityMgr::RPCCall(const std::string& funcName, const Ref<List<Value>>& args) {
  SCRIPTED(RPCCall, funcName, args);
  // Holds the entity while the handler runs, since the handler may cause the current entity to be
  // replaced.
  const Ref<Entity> entity = m_currentEntity;
  if (!entity) return;
  const auto named = entity->type().methodsNamed(funcName);
  const auto isCall = [](auto method) {
    return method->form == MethodForm::Call || method->form == MethodForm::Static;
  };
  // The first callable method of that name is taken, without a look at the arguments. Other forms
  // under the same name are passed over.
  const auto found = std::find_if(named.begin(), named.end(), isCall);
  if (found == named.end()) return LoggerHelper::Error(fmt("Method not found: {0},{1}", funcName, entity->type().name));
  const ::Method& handler = **found;
  try {
    // The request is struck off before the handler runs, so the handler may send the same action
    // again at once. It also counts as answered when the handler throws or the arguments don't
    // fit.
    entity->RpcCallResp(funcName, *args);
    call(handler, *entity, args->items);
  } catch (...) {
    // The error stops here, after a report that sets the expected kinds beside those received.
    std::string types = "method paras are: ";
    for (Kind kind : handler.parameters) types += std::string(kindName(kind)) + " ";
    types += ", rpc resp paras are: ";
    for (auto& value : *args) types += std::string(value.typeName()) + " ";
    LoggerHelper::Error(
        fmt("RPC resp error: method name: {0}, message: {1} {2}", funcName, types, describeCurrentError()));
  }
}

}  // namespace TessikEngine::Mgrs
