/*
 * Makes, finds and destroys the entities of this client. CreateEntity takes an object from a pool
 * or builds one from the class registered for the type name, then enters it in the table of all
 * entities and in the group of its kind. DestroyEntity undoes this, and ReturnToPool keeps the
 * object for another id. A type must be registered before its entities can be made. Walks that
 * call into entities run over a copy of the ids, because the calls may create or destroy entities
 * on the way.
 */
#include "net/entities/EntityMgr.h"

#include "core/log/LoggerHelper.h"
#include "engine/system/preferences.h"
#include "events/EventDispatcher.h"
#include "events/RPCEvents.h"
#include "kernel/Method.h"
#include "kernel/typeNamed.h"
#include "net/entities/DefParser.h"
#include "net/entities/EntityPropertyManager.h"
#include "storage/SystemConfig.h"

DESCRIBE(TessikEngine::Mgrs::EntityMgr)

namespace TessikEngine::Mgrs {

static constexpr uint32_t m_clientEntityIDMax = 0x1000000;  // the server's ids begin here

EntityMgr::EntityMgr() {
  // An entity whose type name isn't grouped here stands in m_entities alone. The map points at
  // members of this object, so the manager must not be moved or copied.
  for (auto name : {"Avatar", "PlayerAvatar", "Puppet", "Robot"}) groups_.add(name, &avatars_);
  for (auto name : {"Monster", "Dummy"}) groups_.add(name, &monsters_);
  for (auto name : {"DropItem", "DropItemClient"}) groups_.add(name, &drops_);
  groups_.add("Trap", &traps_);
  // Only types with an entry here are used again: ReturnToPool looks for a pool but doesn't add
  // one.
  for (auto name : {"Monster", "Dummy", "DropItemClient", "DropItem", "ClientDropItem"}) pools_.add(name, {});
}
void EntityMgr::made() {
  runLua = eng::preferences().getInt("LuaInfo", 1) == 1;
  const bool isLuaMode = SystemConfig::RunLua == "1" || SystemConfig::GetValueInCfg("runMode") == "1";
  _openLog = SystemConfig::GetValueInCfg("IsOpenSetAttriLog") == "1";
  if (!isLuaMode) listen(true);  // else the scripts' router hears the server
}

Ref<Entity> EntityMgr::CurrentEntity() const {
  GETTER(CurrentEntity);
  return m_currentEntity;
}
void EntityMgr::CurrentEntity(const Ref<Entity>& value) {
  SETTER(CurrentEntity, value);
  m_currentEntity = value;
  auto& players = m_player_avatar_entities->entries;
  // Setting none empties the table. OnEntityAttached does so before it replaces the player.
  if (!value || players.size() > 1) players.clear();
  if (value) players.set(value->id, value);
}
bool EntityMgr::IsCurrentEntity(uint32_t entityId) const {
  SCRIPTED(IsCurrentEntity, entityId);
  return m_currentEntity && m_currentEntity->id == entityId;
}

void EntityMgr::RegisterEntityType(const std::string& entityTypeName, const std::string& className) {
  SCRIPTED(RegisterEntityType, entityTypeName, className);
  RegisterEntityType(entityTypeName, typeNamed(className));
}
void EntityMgr::RegisterEntityType(const std::string& entityTypeName, const Type& type) {
  // makeEntity casts to Entity without a check, so a class of another kind has to be turned away
  // here.
  if (!type.is(Entity::classType())) throw CastError(std::string(type.name) + " is no entity");
  if (!m_entityNameType.has(entityTypeName)) m_entityNameType.add(entityTypeName, &type);
}

Ref<RPC::EntityDef> EntityMgr::GetEntityDef(uint32_t entityId) const {
  SCRIPTED(GetEntityDef, entityId);
  const auto entity = m_entities->entries.tryGet(entityId);
  return entity ? (*entity)->entityDef : nullptr;
}
bool EntityMgr::HasEntity(uint32_t entityId) const {
  SCRIPTED(HasEntity, entityId);
  return m_entities->entries.has(entityId);
}
Ref<Entity> EntityMgr::GetEntity(uint32_t entityId) const {
  SCRIPTED(GetEntity, entityId);
  return m_entities->entries.get(entityId);
}

Ref<EntityMgr::Entities> EntityMgr::GetEntitys() const {
  SCRIPTED(GetEntitys);
  return m_entities;
}
Ref<EntityMgr::Entities> EntityMgr::GetAvatarEntitys() const {
  SCRIPTED(GetAvatarEntitys);
  return avatars_.entities;
}
Ref<EntityMgr::Entities> EntityMgr::GetMonsterEntitys() const {
  SCRIPTED(GetMonsterEntitys);
  return monsters_.entities;
}
Ref<EntityMgr::Entities> EntityMgr::GetCreatureEntitys() const {
  SCRIPTED(GetCreatureEntitys);
  return m_creature_entities;
}
Ref<EntityMgr::Entities> EntityMgr::GetPlayerAvatarEntitys() const {
  SCRIPTED(GetPlayerAvatarEntitys);
  return m_player_avatar_entities;
}

Ref<EntityMgr::Ids> EntityMgr::dropItemIdList() const {
  GETTER(dropItemIdList);
  return drops_.ids;
}
Ref<EntityMgr::Ids> EntityMgr::entityAvatarIdList() const {
  GETTER(entityAvatarIdList);
  return avatars_.ids;
}
Ref<EntityMgr::Ids> EntityMgr::entityTrapIdList() const {
  GETTER(entityTrapIdList);
  return traps_.ids;
}
Ref<EntityMgr::Ids> EntityMgr::entityMonsterIdList() const {
  GETTER(entityMonsterIdList);
  return monsters_.ids;
}

uint32_t EntityMgr::CreateEntityID() {
  SCRIPTED(CreateEntityID);
  // Counts first, so the first id given out is 10001. IsClientEntity tells the two kinds apart by
  // the id alone, which holds as long as this count stays below 0x1000000, that is 16777216.
  return ++m_clientEntityIDBegin;
}
bool EntityMgr::IsClientEntity(const Ref<Entity>& entity) const {
  SCRIPTED(IsClientEntity, entity);
  return entity->id < m_clientEntityIDMax;
}

Ref<Entity> EntityMgr::CreateEntity(uint32_t entityId, const std::string& entityTypeName) {
  SCRIPTED(CreateEntity, entityId, entityTypeName);
  // An id in use gives back its entity, whatever type was asked for. CreateAOIEntity uses this for
  // updates, and CreateBaseEntity destroys an entity of another type beforehand.
  if (auto entity = GetEntity(entityId)) return entity;
  const Type* type = m_entityNameType.get(entityTypeName);
  if (!type) {
    LoggerHelper::Debug("Vuz:entityNameType key error:" + entityTypeName, true);
    return nullptr;
  }
  const Ref<Entity> entity = makeEntity(entityTypeName, *type);
  // A pooled object comes back with id 0 from ClearData, so the id is set for new and used ones
  // alike.
  entity->id = entityId;
  m_entities->entries.set(entityId, entity);
  if (Group* group = groups_.get(entityTypeName)) {
    group->ids->items.push_back(entityId);
    // Drops and traps have no table of their own: they get an entry in the id list and don't count
    // as creatures.
    if (group->entities) {
      group->entities->entries.set(entityId, entity);
      m_creature_entities->entries.set(entityId, entity);
    }
  }
  return entity;
}

Ref<Entity> EntityMgr::makeEntity(const std::string& entityTypeName, const Type& type) {
  // The object that has rested longest is taken first. Its entityDef and entityType are still
  // those of this type, because Entity::ClearData keeps them.
  if (auto pool = pools_.tryGet(entityTypeName); pool && !pool->empty()) {
    const Ref<Entity> entity = pool->front();
    pool->pop_front();
    entity->Reuse();
    return entity;
  }
  // The cast relies on the check in RegisterEntityType.
  const Ref<Entity> entity = static_cast<Entity*>(type.make().get());
  entity->entityDef = RPC::DefParser::Instance()->GetEntityByName(entityTypeName);
  entity->entityType = entityTypeName;
  return entity;
}

Ref<Entity> EntityMgr::CreateEntity(uint32_t entityId, const std::string& entityTypeName, const AttrSet& attrSet) {
  SCRIPTED(CreateEntity, entityId, entityTypeName, attrSet);
  const Ref<Entity> entity = CreateEntity(entityId, entityTypeName);
  if (!entity) {
    LoggerHelper::Error("[EntityMgr:CreateEntity]=>4________entity == null");
    return nullptr;
  }
  // The attributes come first, so that OnEnterWorld already finds them. Outside a scene
  // OnEnterSpace is left to OnEnterScene.
  if (attrSet) attrSet(entity);
  entity->OnEnterWorld();
  if (_inSpace) entity->OnEnterSpace();
  return entity;
}
Ref<Entity> EntityMgr::CreateClientEntity(const std::string& entityTypeName, const AttrSet& attrSet) {
  SCRIPTED(CreateClientEntity, entityTypeName, attrSet);
  return CreateEntity(CreateEntityID(), entityTypeName, attrSet);
}
Ref<Entity> EntityMgr::CreateClientEntity(const std::string& entityTypeName, uint32_t id, const AttrSet& attrSet) {
  SCRIPTED(CreateClientEntity, entityTypeName, id, attrSet);
  return CreateEntity(id, entityTypeName, attrSet);
}

void EntityMgr::DestroyEntity(uint32_t entityId) {
  SCRIPTED(DestroyEntity, entityId);
  const Ref<Entity> entity = GetEntity(entityId);
  // OnLeaveWorld or ClearData may lead back here for the same id. The second call ends at once,
  // else the object would land in its pool twice and later serve two ids.
  if (!entity || !leaving_.add(entityId)) return;
  // Has to happen while the entity still carries its id, which ClearData sets to 0.
  EntityPropertyManager::Instance()->OnDestroyEntity(entity.get());
  try {
    entity->OnLeaveWorld();
    ReturnToPool(entity);
  } catch (const std::exception& e) {
    // The error goes no further, so the tables below are cleaned in any case. If OnLeaveWorld
    // threw, the object doesn't reach a pool.
    LoggerHelper::Error(e.what());
  }
  // Until here GetEntity still finds the entity, so its leaving handlers can look it up. From here
  // on only the parameter knows the id.
  m_entities->entries.remove(entityId);
  m_creature_entities->entries.remove(entityId);
  for (Group* group : {&drops_, &avatars_, &monsters_, &traps_}) {
    std::erase(group->ids->items, entityId);
    if (group->entities) group->entities->entries.remove(entityId);
  }
  leaving_.remove(entityId);
}
void EntityMgr::ReturnToPool(const Ref<Entity>& entity) {
  SCRIPTED(ReturnToPool, entity);
  // Cleared on the way in, so that a resting object holds no old state. The type name survives
  // this and picks the pool.
  entity->ClearData();
  if (auto pool = pools_.tryGet(entity->entityType)) pool->push_back(entity);
}

void EntityMgr::DestroyAllOtherEntities() {
  SCRIPTED(DestroyAllOtherEntities);
  // With no current entity none are destroyed here; the server-only variant below has no such
  // condition.
  if (m_currentEntity)
    for (uint32_t id : ids())
      if (!IsCurrentEntity(id)) DestroyEntity(id);
  traps_.ids->items.clear();
}
void EntityMgr::DestroyAllOtherServerEntities() {
  SCRIPTED(DestroyAllOtherServerEntities);
  for (uint32_t id : ids())
    if (id >= m_clientEntityIDMax && !IsCurrentEntity(id)) DestroyEntity(id);
}

void EntityMgr::OnEnterScene() {
  SCRIPTED(OnEnterScene);
  // Set before the walk: an entity that a handler makes meanwhile gets OnEnterSpace from
  // CreateEntity. The walk doesn't reach it a second time, since its ids were copied before.
  _inSpace = true;
  for (uint32_t id : ids())
    if (auto entity = GetEntity(id)) entity->OnEnterSpace();
}
void EntityMgr::OnLeaveScene() {
  SCRIPTED(OnLeaveScene);
  _inSpace = false;
  for (uint32_t id : ids())
    if (auto entity = GetEntity(id)) entity->OnLeaveSpace();
}

// For walks in which entities may come and go.
std::vector<uint32_t> EntityMgr::ids() const {
  std::vector<uint32_t> all;
  for (auto& [id, entity] : m_entities->entries) all.push_back(id);
  return all;
}

}  // namespace TessikEngine::Mgrs
