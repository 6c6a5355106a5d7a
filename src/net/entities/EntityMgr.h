#pragma once
#include <deque>

#include "core/Singleton.h"
#include "net/entities/AttachedInfo.h"
#include "net/entities/Entity.h"

namespace TessikEngine::Mgrs {

using RPC::Entity;

// All entities: those that the server shows to this client, and those that the game makes by itself. What the server
// tells about them arrives here.
class EntityMgr : public Object, public Singleton<EntityMgr> {
 public:
  CLASS(EntityMgr, Object);
  STATIC_FIELD(bool, runLua);            // a preference of this device, for the scripts
  FIELD(0, Ref<Callable>, CallLuaFunc);  // calls the script function of a name; true if there is one
  FIELD(0, Ref<Callable>, HaveluaFunc);
  using Entities = Map<uint32_t, Ref<Entity>>;
  using Ids = List<uint32_t>;
  using AttrSet = Callback<void(const Ref<Entity>&)>;
  EntityMgr();
  void made() override;

  // The entity that the client controls: the account, later the player's avatar.
  Ref<Entity> CurrentEntity() const;
  void CurrentEntity(const Ref<Entity>& value);
  bool IsCurrentEntity(uint32_t entityId) const;

  // Which class mirrors the entities of a type. The first one stays.
  void RegisterEntityType(const std::string& entityTypeName, const std::string& className);
  void RegisterEntityType(const std::string& entityTypeName, const Type& type);

  Ref<RPC::EntityDef> GetEntityDef(uint32_t entityId) const;
  bool HasEntity(uint32_t entityId) const;
  Ref<Entity> GetEntity(uint32_t entityId) const;  // none when unknown
  // Live: to be read only.
  Ref<Entities> GetEntitys() const;
  Ref<Entities> GetAvatarEntitys() const;
  Ref<Entities> GetMonsterEntitys() const;
  Ref<Entities> GetCreatureEntitys() const;  // avatars and monsters
  Ref<Entities> GetPlayerAvatarEntitys() const;
  Ref<Ids> dropItemIdList() const;
  Ref<Ids> entityAvatarIdList() const;
  Ref<Ids> entityTrapIdList() const;
  Ref<Ids> entityMonsterIdList() const;

  // Monsters, dummies and dropped things are used again under another id: hold ids, not these objects.
  Ref<Entity> CreateEntity(uint32_t entityId, const std::string& entityTypeName);  // not yet in the world
  Ref<Entity> CreateEntity(uint32_t entityId, const std::string& entityTypeName, const AttrSet& attrSet);
  Ref<Entity> CreateClientEntity(const std::string& entityTypeName, const AttrSet& attrSet);
  Ref<Entity> CreateClientEntity(const std::string& entityTypeName, uint32_t id, const AttrSet& attrSet);
  uint32_t CreateEntityID();
  bool IsClientEntity(const Ref<Entity>& entity) const;
  void DestroyEntity(uint32_t entityId);
  void DestroyAllOtherEntities();        // all but the current one
  void DestroyAllOtherServerEntities();  // what the game made by itself stays, too
  void OnEnterScene();
  void OnLeaveScene();

  // What the server tells
  void StopListening();  // somebody else hears it first and passes it on
  void OnEntityAttached(const Ref<RPC::BaseAttachedInfo>& baseInfo);
  void OnEntityCellAttached(const Ref<RPC::CellAttachedInfo>& cellInfo);
  void CreateAOIEntity(const Ref<RPC::CellAttachedInfo>& cellInfo);
  void SynAvatarAttri(const Ref<RPC::AttachedInfo>& info);
  void SynOtherAttri(const Ref<RPC::AttachedInfo>& info);
  void SynEntityAttrs(const Ref<Entity>& entity, const Ref<RPC::AttachedInfo>& info);
  void SetAttr(const Ref<Entity>& entity, const std::string& attrName, const Value& value);
  void OnEntityPosSync(const Ref<RPC::CellAttachedInfo>& info);
  void OnOtherEntityPosSync(const Ref<RPC::CellAttachedInfo>& info);
  void OnEntityPosTeleport(const Ref<RPC::CellAttachedInfo>& info);
  void OnOtherEntityPosTeleport(const Ref<RPC::CellAttachedInfo>& info);
  void RPCCall(const std::string& funcName, const Ref<List<Value>>& args);  // a call of the current entity
  void OnReConnectSucceeded();

 private:
  void CreateBaseEntity(const Ref<RPC::BaseAttachedInfo>& baseInfo);
  Ref<Entity> makeEntity(const std::string& entityTypeName, const Type& type);
  void ReturnToPool(const Ref<Entity>& entity);
  void listen(bool on);
  std::vector<uint32_t> ids() const;

  // Entities of one kind; whole ones only of creatures.
  struct Group {
    const Ref<Ids> ids = make<Ids>();
    const Ref<Entities> entities{};
  };
  OrderedMap<std::string, const Type*> m_entityNameType;
  const Ref<Entities> m_entities = make<Entities>(), m_creature_entities = make<Entities>(),
                      m_player_avatar_entities = make<Entities>();
  Group avatars_{.entities = make<Entities>()}, monsters_{.entities = make<Entities>()}, drops_, traps_;
  OrderedMap<std::string, Group*> groups_;                  // by type name
  OrderedMap<std::string, std::deque<Ref<Entity>>> pools_;  // by type name
  OrderedSet<uint32_t> leaving_;                            // being destroyed
  uint32_t m_clientEntityIDBegin = 10000;                   // the last one given out
  Ref<Entity> m_currentEntity;
  bool _inSpace = false, listens_ = false, _openLog = false;
};

}  // namespace TessikEngine::Mgrs

using TessikEngine::Mgrs::EntityMgr;
