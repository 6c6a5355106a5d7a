/*
 * Keeps the ids of the entities listed for display, some of them only for a time. AddEntityID
 * lists without an end; AddEntityIDWithTime also gives the monster one of a fixed number of slots
 * with an end time. hasExpired only reports that the time is over, and DeleteTime does the
 * removing. RemoveEntityID instead moves the id to a second list, which stays until
 * ClearOutofEntityIdList.
 */
#include "world/entities/CreatureDataManager.h"

#include "engine/time.h"
#include "net/TessikWorld.h"
#include "tables/rules.h"
#include "ui/hud/bars/CreatureInfoManager.h"
#include "world/entities/EntityMonsterBase.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(CreatureDataManager)

CreatureDataManager::CreatureDataManager() {
  // Keys and values are parallel: the same index holds an id and its end time. Key 0 marks a free
  // slot, so at most 30 entities are timed at once.
  constexpr size_t kSlots = 30;
  _entityIdTimeDic->keys.resize(kSlots);
  _entityIdTimeDic->values.resize(kSlots);
}

void CreatureDataManager::AddEntityID(uint32_t entityId) {
  SCRIPTED(AddEntityID, entityId);
  const Ref<Entity> entity = TessikWorld::GetEntity(entityId);
  if (!entity || entity->IsPet() || GameData::holds(_entityIDList->items, entityId)) return;
  if (const auto monster = cast<EntityMonsterBase>(entity)) {
    if (monster->hasOwnLifeBar()) return;
    _entityIdToMonsterIdDic->entries.set(int32_t(entityId), monster->monster_id());
  }
  _entityIDList->items.push_back(entityId);
}

void CreatureDataManager::AddEntityIDWithTime(uint32_t entityId) {
  SCRIPTED(AddEntityIDWithTime, entityId);
  const auto monster = cast<EntityMonsterBase>(TessikWorld::GetEntity(entityId));
  if (!monster || monster->IsPet() || monster->hpShow() != HpShow::WhenHit) return;
  if (entityId == PlayerAvatar::Player()->lock_target_id()) return;
  // A listed monster that has a slot goes on, and its time is renewed. One without a slot was
  // listed without an end, and a slot would make it expire.
  if (GameData::holds(_entityIDList->items, entityId) && !slotOf(entityId)) return;  // it stays anyway
  AddEntityID(entityId);
  AddTime(entityId);
}

std::optional<size_t> CreatureDataManager::slotOf(uint32_t entityId) const {
  const auto& keys = _entityIdTimeDic->keys;
  const auto found = std::ranges::find(keys, int32_t(entityId));
  return found == keys.end() ? std::nullopt : std::optional<size_t>(found - keys.begin());
}

void CreatureDataManager::AddTime(uint32_t entityId) {
  SCRIPTED(AddTime, entityId);
  auto& ends = _entityIdTimeDic->values;
  auto slot = slotOf(entityId);
  // Id 0 finds the first free slot.
  if (!slot) slot = slotOf(0);
  if (!slot) {
    // With all slots taken, the one that ends soonest makes room: of the ends 12, 9 and 15 the
    // second goes, along with its entry in the list and its creature info.
    slot = std::ranges::min_element(ends) - ends.begin();
    DeleteTime(uint32_t(_entityIdTimeDic->keys.at(*slot)), true);
  }
  _entityIdTimeDic->keys.at(*slot) = int32_t(entityId);
  ends.at(*slot) = eng::realTime() + show_time;
}

void CreatureDataManager::DeleteTime(uint32_t entityId, bool needDeleteCreatureImmediately) {
  SCRIPTED(DeleteTime, entityId, needDeleteCreatureImmediately);
  const auto slot = slotOf(entityId);
  // An entity listed without a time has no slot, so this call leaves it listed.
  if (!slot) return;
  _entityIdTimeDic->keys.at(*slot) = 0;
  _entityIdTimeDic->values.at(*slot) = 0;
  RemoveEntityID2(entityId, needDeleteCreatureImmediately);
}

bool CreatureDataManager::unlist(uint32_t entityId) {
  _entityIdToMonsterIdDic->entries.remove(int32_t(entityId));
  // Tells whether the id was listed, which keeps RemoveEntityID2 from removing the info of one
  // that wasn't.
  return std::erase(_entityIDList->items, entityId) > 0;
}

void CreatureDataManager::RemoveEntityID(uint32_t entityId) {
  SCRIPTED(RemoveEntityID, entityId);
  unlist(entityId);
  _outofEntityIdList->items.push_back(entityId);
}

void CreatureDataManager::RemoveEntityID2(uint32_t entityId, bool needDeleteCreatureImmediately) {
  SCRIPTED(RemoveEntityID2, entityId, needDeleteCreatureImmediately);
  if (unlist(entityId) && needDeleteCreatureImmediately)
    CreatureInfoManager::GetInstance()->RemoveCreatureInfo(entityId, false);
}

CreatureDataManager::Ids CreatureDataManager::GetEntityIDList() const {
  SCRIPTED(GetEntityIDList);
  // Hands out the shared list and not a copy, so later additions and removals show through it.
  return _entityIDList;
}
CreatureDataManager::Ids CreatureDataManager::GetOutofEntityIdList() const {
  SCRIPTED(GetOutofEntityIdList);
  return _outofEntityIdList;
}
Ref<IntFloatDictionary> CreatureDataManager::GetEntityIdTimeDic() const {
  SCRIPTED(GetEntityIdTimeDic);
  return _entityIdTimeDic;
}
void CreatureDataManager::ClearEntityIdList() {
  SCRIPTED(ClearEntityIdList);
  // Slots are left as they are; an id timed again later takes up its old one.
  _entityIDList->items.clear();
  _entityIdToMonsterIdDic->entries.clear();
}
void CreatureDataManager::ClearOutofEntityIdList() {
  SCRIPTED(ClearOutofEntityIdList);
  _outofEntityIdList->items.clear();
}
void CreatureDataManager::ResetEntityTypeList() {
  SCRIPTED(ResetEntityTypeList);
  _showEntityTypeList = nullptr;
}
void CreatureDataManager::RefreshMonsterSet() { SCRIPTED(RefreshMonsterSet); }

bool CreatureDataManager::hasExpired(uint32_t entityId) const {
  const std::optional<size_t> slot = slotOf(entityId);
  // Without a slot nothing expires, and at the exact end time an entity still counts as current.
  return slot && _entityIdTimeDic->values.at(*slot) < eng::realTime();
}
