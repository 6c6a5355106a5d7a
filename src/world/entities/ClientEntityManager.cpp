/*
 * Carries out server messages about dummies and loot that live only on this client. A creation
 * message is parsed, sorted by kind and handed to the dummy manager or the drop manager, the loot
 * with the place it falls from. Because loot may arrive after its monster has gone, noteDeath
 * records where the monster stood, and originOfLoot looks there when the creature can't be found.
 * Picked loot waits for PickDropResp, which confirms or destroys it.
 */
#include "world/entities/ClientEntityManager.h"

#include "actor/ACTActor.h"
#include "combat/drops/ClientDropManager.h"
#include "combat/drops/EntityDeathDropItem.h"
#include "engine/time.h"
#include "net/TessikWorld.h"
#include "protocol/TessikProtoUtils.h"
#include "world/entities/DummyManager.h"
#include "world/entities/EntityConfig.h"
#include "world/entities/EntityDummy.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(ClientDummyManager, ClientEntityManager)

void ClientDummyManager::CreateEntityList(const ClientEntities& clientDummyCreateList) {
  SCRIPTED(CreateEntityList, clientDummyCreateList);
  // Walks a copy, so the loop holds even if creating a dummy changes the list.
  for (const auto& dummy : std::vector(clientDummyCreateList->items)) CreateDummyByPbData(dummy);
}

void ClientDummyManager::CreateDummyByPbData(const Ref<PbClientEntity>& pbClientEntityData) {
  SCRIPTED(CreateDummyByPbData, pbClientEntityData);
  const PbClientEntity& data = *pbClientEntityData;
  // A repeated message for an entity that is already in the world changes nothing.
  if (TessikWorld::HasEntity(data.entity_id)) return;
  // The server counts in hundredths and its y is the world's z: 1250 and 300 become x 12.5 and z
  // 3. It sends no height here, so the player's is used.
  const Vec3 place(float(data.entity_x) * 0.01f, PlayerAvatar::Player()->position().y, float(data.entity_y) * 0.01f);
  TessikWorld::CreateEntity(EntityConfig::ENTITY_TYPE_NAME_DUMMY, data.entity_id, [&](const Ref<Entity>& dummy) {
    cast<EntityDummy>(dummy)->isServerDummy = true;
    dummy->SetPosition(place);
  });
}

// Constructor and destructor stand here because the header only declares ClientDropManager, while
// this file has its full type.
ClientEntityManager::ClientEntityManager()
    : _dummyManager(make<ClientDummyManager>()), _dropManager(make<ClientDropManager>()) {}
ClientEntityManager::~ClientEntityManager() = default;

void ClientEntityManager::CreateClientEntityResp(const Bytes& bytes, uint32_t entityId) {
  SCRIPTED(CreateClientEntityResp, bytes, entityId);
  const auto message = TessikProtoUtils::ParseProto<PbClientEntityList>(bytes);
  if (!message) return;
  const auto dummies = make<List<Ref<PbClientEntity>>>(), drops = make<List<Ref<PbClientEntity>>>();
  ClassifyEntityCreateList(make<List<Ref<PbClientEntity>>>(message->clientEntityList), dummies, drops);
  _dummyManager->CreateEntityList(dummies);
  CreateClientDropItems(drops, entityId, true);
}

void ClientEntityManager::ClassifyEntityCreateList(const ClientEntities& clientEntityList,
                                                   const ClientEntities& clientDummyCreateList,
                                                   const ClientEntities& clientDropItemCreateList) const {
  SCRIPTED(ClassifyEntityCreateList, clientEntityList, clientDummyCreateList, clientDropItemCreateList);
  constexpr uint32_t kDummy = 1, kDropItem = 2;
  for (const auto& entity : std::vector(clientEntityList->items)) {
    if (entity->entity_type == kDummy) clientDummyCreateList->items.push_back(entity);
    if (entity->entity_type != kDropItem) continue;
    const uint32_t owner = entity->entity_param3;
    // An owner of 0 admits every player; otherwise only the owner's client shows the drop. With
    // owner 7, a client whose player has id 7 creates it and others leave it out.
    if (owner == 0 || owner == PlayerAvatar::Player()->id) clientDropItemCreateList->items.push_back(entity);
  }
}

void ClientEntityManager::DestroyClientEntityResp(const Bytes& bytes) {
  SCRIPTED(DestroyClientEntityResp, bytes);
  const auto message = TessikProtoUtils::ParseProto<PbClientEntityRemoveList>(bytes);
  if (!message) return;
  for (const auto& removal : message->clientEntityRemoveList) {
    // Loot being picked must outlive this message, or PickDropResp would find nothing to confirm.
    // If the pick fails, that method destroys it.
    const auto loot = cast<EntityDeathDropItem>(TessikWorld::GetEntity(removal->entity_id));
    if (loot && loot->picked) continue;  // the answer to the pick decides
    DummyManager::GetInstance()->forgetParked(removal->entity_id);
    TessikWorld::DestroyEntity(removal->entity_id);
  }
}

void ClientEntityManager::SetFaceResp(uint32_t entityID, uint8_t face) {
  SCRIPTED(SetFaceResp, entityID, face);
  if (const auto creature = EntityCreature::find(entityID)) creature->face(face);
}

// ---- loot

void ClientEntityManager::CreateClientDropItems(const ClientEntities& itemList, uint32_t entityId, bool isServerItem) {
  SCRIPTED(CreateClientDropItems, itemList, entityId, isServerItem);
  // Only x and z are handed on; the height of the origin isn't used.
  const Vec3 origin = originOfLoot(entityId);
  _dropManager->CreateEntityList(itemList, origin.x, origin.z, isServerItem);
}

static Vec3 whereItStands(const EntityCreature& creature) {
  return creature.actor() ? creature.actor()->position() : creature.position();
}

Vec3 ClientEntityManager::originOfLoot(uint32_t entityId) {
  // A creature still in the world gives its current place, then a recorded death gives the last
  // one, and the player's own position serves when neither is known.
  if (const auto creature = EntityCreature::find(entityId)) return whereItStands(*creature);
  forgetOldDeaths();
  const auto death = std::ranges::find(deaths_, entityId, &Death::entityId);
  return death != deaths_.end() ? death->place : PlayerAvatar::Player()->position();
}

void ClientEntityManager::noteDeath(const EntityCreature& monster) {
  forgetOldDeaths();
  // The place is copied now, so it must be noted while the monster still has its position. New
  // deaths go to the back, which keeps the queue in order of time.
  deaths_.push_back({monster.id, whereItStands(monster), eng::realTimeD()});
}

void ClientEntityManager::forgetOldDeaths() {
  // As the oldest is in front, the loop can stop at the first one young enough: with deaths at 2,
  // 5 and 11 and the clock at 13, only the first is dropped.
  constexpr double kSecondsKept = 10;
  while (!deaths_.empty() && eng::realTimeD() - deaths_.front().time > kSecondsKept) deaths_.pop_front();
}

uint32_t ClientEntityManager::CreateDropItemByClient(int32_t itemId, int32_t itemCount, uint32_t belongAvatar,
                                                     Vec3 dropPosition, int32_t pickType) {
  SCRIPTED(CreateDropItemByClient, itemId, itemCount, belongAvatar, dropPosition, pickType);
  // Captures the parameters by reference, so it may run only while this method is still running,
  // within CreateEntity.
  const auto setUp = [&](const Ref<Entity>& entity) {
    EntityDeathDropItem& loot = *cast<EntityDeathDropItem>(entity);
    loot.type_id(uint32_t(itemId));
    loot.itemCount = itemCount;
    loot.belongAvatar = belongAvatar;
    loot.isServerItem = false;
    loot.pickType = pickType;
    loot.SetPosition(dropPosition);
  };
  return TessikWorld::CreateEntity(EntityConfig::ENTITY_TYPE_NAME_DEATH_DROP_ITEM, setUp)->id;
}

void ClientEntityManager::PickDropResp(uint16_t errorCode, uint32_t entityId, uint32_t itemID, uint32_t ItemCount) {
  SCRIPTED(PickDropResp, errorCode, entityId, itemID, ItemCount);
  // On a refusal the player is given the error code and the loot goes. On success, loot that has
  // vanished meanwhile is passed over.
  if (errorCode != 0) {
    PlayerAvatar::Player()->OnActionResp(0, errorCode, make<LuaTable>());
    return TessikWorld::DestroyEntity(entityId);
  }
  if (const auto loot = cast<EntityDeathDropItem>(TessikWorld::GetEntity(entityId))) loot->PickConfirm();
}
