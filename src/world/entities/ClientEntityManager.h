#pragma once
#include <deque>

#include "core/Singleton.h"
#include "protocol/spaceEvents.h"

class ClientDropManager;
class EntityCreature;
using ClientEntities = Ref<List<Ref<PbClientEntity>>>;

// Makes the dummies that the server asks for.
class ClientDummyManager : public Object {
  CLASS(ClientDummyManager, Object);
  void CreateEntityList(const ClientEntities& clientDummyCreateList);
  void CreateDummyByPbData(const Ref<PbClientEntity>& pbClientEntityData);
};

// Carries out what the server orders about the entities that exist only on this client: dummies and loot.
class ClientEntityManager : public Object, public Singleton<ClientEntityManager> {
  CLASS(ClientEntityManager, Object);
  ClientEntityManager();
  ~ClientEntityManager() override;

  void CreateClientEntityResp(const Bytes& bytes, uint32_t entityId);  // the loot falls from that entity
  void DestroyClientEntityResp(const Bytes& bytes);
  void PickDropResp(uint16_t errorCode, uint32_t entityId, uint32_t itemID, uint32_t ItemCount);
  void SetFaceResp(uint32_t entityID, uint8_t face);

  void ClassifyEntityCreateList(const ClientEntities& clientEntityList, const ClientEntities& clientDummyCreateList,
                                const ClientEntities& clientDropItemCreateList) const;
  void CreateClientDropItems(const ClientEntities& itemList, uint32_t entityId, bool isServerItem);
  uint32_t CreateDropItemByClient(int32_t itemId, int32_t itemCount, uint32_t belongAvatar, Vec3 dropPosition,
                                  int32_t pickType);
  void noteDeath(const EntityCreature& monster);  // its loot may come when it has gone

 private:
  struct Death {
    uint32_t entityId;
    Vec3 place;
    double time;
  };
  void forgetOldDeaths();
  Vec3 originOfLoot(uint32_t entityId);

  const Ref<ClientDummyManager> _dummyManager;
  const Ref<ClientDropManager> _dropManager;
  std::deque<Death> deaths_;  // the oldest first
};
