/*
 * Turns the loot records of a kill into drop entities, spread over time. CreateEntityList queues a
 * group; the manager's frame update then lets each group create at most one piece per interval
 * once its delay is over, and removes it when done. Creation needs the player, whose height places
 * the pieces.
 */
#include "combat/drops/ClientDropManager.h"

#include "combat/drops/EntityDeathDropItem.h"
#include "engine/time.h"
#include "events/EventDispatcher.h"
#include "events/SceneEvents.h"
#include "frame/updateDelegates.h"
#include "net/TessikWorld.h"
#include "tables/item/dropHelpers.h"
#include "world/entities/EntityConfig.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(ClientDropItemGroup, ClientDropManager, ClientDropItemManager)

using GameData::drop_item_helper;

ClientDropItemGroup::ClientDropItemGroup(const Records& records, float x, float y, bool isServerItem)
    : _createList(records->begin(), records->end()),
      _x(x),
      _y(y),
      _isServerItem(isServerItem),
      _startTimeStamp(eng::realTimeD()) {}

int32_t ClientDropItemGroup::Update() {
  SCRIPTED(Update);
  const double now = eng::realTimeD();
  if (_state == DropItemGroupState::WAITING && now >= _startTimeStamp + drop_item_helper::GetThrowDelayTime()) {
    _state = DropItemGroupState::THROWING;
    // The first piece waits one interval more: with a delay of 0.5 and an interval of 0.1, three
    // pieces come at about 0.6, 0.7 and 0.8, and the group is done at 0.9.
    _lastThrowingTimeStamp = now;
  }
  if (_state != DropItemGroupState::THROWING || now - _lastThrowingTimeStamp < drop_item_helper::GetThrowInterval())
    return _state;
  // Without a player the remaining pieces are given up; createDrop relies on this check.
  if (_createList.empty() || !PlayerAvatar::Player()) return _state = DropItemGroupState::DONE;
  _lastThrowingTimeStamp = now;
  const Ref<PbClientEntity> record = _createList.front();
  _createList.pop_front();
  createDrop(*record);
  return _state;
}

void ClientDropItemGroup::createDrop(const PbClientEntity& record) const {
  // Captures by reference, so it is valid only until createDrop returns.
  const auto setUp = [&](const Ref<Entity>& entity) {
    EntityDeathDropItem& loot = *cast<EntityDeathDropItem>(entity);
    // The pick delay counts from the start of the group: with a delay of 1, a piece made after 0.7
    // gets 0.3, and a late one 0.
    loot.pickDelayTime =
        std::max(0.f, drop_item_helper::GetPickDelayTime() - float(eng::realTimeD() - _startTimeStamp));
    loot.type_id(record.entity_param1);
    loot.itemCount = int32_t(record.entity_param2);
    loot.belongAvatar = record.entity_param3;
    loot.isServerItem = _isServerItem;
    loot.SetPosition({_x, PlayerAvatar::Player()->position().y + drop_item_helper::GetThrowStartHeight(), _y});
  };
  const std::string kind(EntityConfig::ENTITY_TYPE_NAME_DEATH_DROP_ITEM);
  // A server piece keeps the id from its record and is skipped if that entity already exists.
  if (!_isServerItem)
    TessikWorld::CreateEntity(kind, setUp);
  else if (!TessikWorld::HasEntity(record.entity_id))
    TessikWorld::CreateEntity(record.entity_id, kind, setUp);
}

// Both calls end with the manager.
void ClientDropManager::made() {
  TessikWorld::RegisterUpdate<ClientDropManagerUpdateDelegate>("ClientDropManager.Update",
                                                               bind(this, &ClientDropManager::Update));
  EventDispatcher::AddEventListener(SceneEvents::LEAVE_SCENE, bind(this, &ClientDropManager::OnLeaveScene));
}

void ClientDropManager::CreateEntityList(const ClientDropItemGroup::Records& records, float x, float y,
                                         bool isServerItem) {
  SCRIPTED(CreateEntityList, records, x, y, isServerItem);
  _groupList.push_back(make<ClientDropItemGroup>(records, x, y, isServerItem));
}

void ClientDropManager::Update() {
  SCRIPTED(Update);
  // Walks a copy, newest group first, because finished groups are erased from the list on the way.
  for (const auto& group : std::vector(_groupList.rbegin(), _groupList.rend()))
    if (group->Update() == DropItemGroupState::DONE) std::erase(_groupList, group);
}

void ClientDropManager::OnLeaveScene(int32_t mapId) {
  SCRIPTED(OnLeaveScene, mapId);
  _groupList.clear();
}
