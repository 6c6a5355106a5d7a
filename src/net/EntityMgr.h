#pragma once
#include "net/AttachedInfo.h"
#include "net/Entity.h"

namespace TessikEngine::Mgrs {
using RPC::Entity;

// All entities: those that the server shows to this client and those that the game makes by itself.
class EntityMgr : public Object {
 public:
  CLASS(EntityMgr, Object);
  using Entities = Map<uint32_t, Ref<Entity>>;
  using AttrSet = Callback<void(const Ref<Entity>&)>;
  static EntityMgr& Instance();
  EntityMgr();

  // The entity that this client controls: the account, later the player's avatar.
  const Ref<Entity>& CurrentEntity() const { return m_currentEntity; }
  void CurrentEntity(const Ref<Entity>& value);
  bool IsCurrentEntity(uint32_t entityId) const;

  void RegisterEntityType(const std::string& entityTypeName, const Type& type);  // the first one of a name stays
  Ref<RPC::EntityDef> GetEntityDef(uint32_t entityId) const;
  bool HasEntity(uint32_t entityId) const;
  Ref<Entity> GetEntity(uint32_t entityId) const;  // none when unknown

  Ref<Entity> CreateEntity(uint32_t entityId, const std::string& entityTypeName);  // not yet in the world
  Ref<Entity> CreateEntity(uint32_t entityId, const std::string& entityTypeName, const AttrSet& attrSet);
  Ref<Entity> CreateClientEntity(const std::string& entityTypeName, const AttrSet& attrSet);
  Ref<Entity> CreateClientEntity(const std::string& entityTypeName, uint32_t id, const AttrSet& attrSet);
  uint32_t CreateEntityID();
  bool IsClientEntity(const Entity& entity) const;
  void DestroyEntity(uint32_t entityId);
  void DestroyAllOtherEntities();
  void DestroyAllOtherServerEntities();

  void OnEnterScene();
  void OnLeaveScene();

 private:
  Ref<Entity> m_currentEntity;
};

}  // namespace TessikEngine::Mgrs

using TessikEngine::Mgrs::EntityMgr;
