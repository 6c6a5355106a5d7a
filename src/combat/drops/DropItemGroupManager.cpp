/*
 * Remembers for a scene who threw which drop, and ages the groups of recent throws. A drop looks
 * up its thrower by entity id and then removes the record, while Update takes old groups off the
 * front of the list. OnEnter and OnExit pair the registration of Update, and leaving empties both
 * collections.
 */
#include "combat/drops/DropItemGroupManager.h"

#include "engine/time.h"
#include "frame/updateDelegates.h"
#include "net/TessikWorld.h"
#include "tables/item/dropHelpers.h"

DESCRIBE(DropItemOwnerData, DropItemGroupData, DropItemGroupManager)

void DropItemGroupManager::OnEnter() {
  SCRIPTED(OnEnter);
  TessikWorld::RegisterUpdate<DropItemGroupManagerUpdateDelegate>("DropItemGroupManager.Update",
                                                                  bind(this, &DropItemGroupManager::Update));
  AddEventListeners();
}

void DropItemGroupManager::OnExit() {
  SCRIPTED(OnExit);
  RemoveEventListeners();
  TessikWorld::UnregisterUpdate("DropItemGroupManager.Update", bind(this, &DropItemGroupManager::Update));
  _dropItemOwnerDict->entries.clear();
  _dropItemGroupList.clear();
}

void DropItemGroupManager::Update() {
  SCRIPTED(Update);
  // Runs at most twice a second, so a group may outlive its 2 s by about half a second.
  if (eng::realTimeD() < nextCheck_) return;
  nextCheck_ = eng::realTimeD() + 0.5;
  // Walks a copy, because the erase below changes the list itself. The oldest come first, so the
  // first group that is still young ends the search.
  for (const auto& group : std::vector(_dropItemGroupList)) {
    if (eng::realTime() - group->timeStamp < DROP_ITEM_GROUP_EXIST_TIME) break;
    RemoveDropItemGroup(group);
    std::erase(_dropItemGroupList, group);
  }
}

Ref<DropItemOwnerData> DropItemGroupManager::GetDropItemGroupData(uint32_t id) const {
  SCRIPTED(GetDropItemGroupData, id);
  const Ref<DropItemOwnerData>* data = _dropItemOwnerDict->entries.tryGet(id);
  return data ? *data : nullptr;
}

bool DropItemGroupManager::RemoveDropItemOwnerData(uint32_t id) {
  SCRIPTED(RemoveDropItemOwnerData, id);
  return _dropItemOwnerDict->entries.remove(id);
}

float DropItemGroupManager::GetDelay(int32_t index) const {
  SCRIPTED(GetDelay, index);
  // Drops of a group leave one after another: with a delay time of 0.5 and an interval of 0.1,
  // index 0 gives 0.5 and index 3 gives 0.8.
  return GameData::drop_item_helper::GetThrowDelayTime() +
         GameData::drop_item_helper::GetThrowInterval() * float(index);
}

void DropItemGroupManager::AddEventListeners() { SCRIPTED(AddEventListeners); }
void DropItemGroupManager::RemoveEventListeners() { SCRIPTED(RemoveEventListeners); }
void DropItemGroupManager::RemoveDropItemGroup(const Ref<DropItemGroupData>& group) {
  SCRIPTED(RemoveDropItemGroup, group);
}
