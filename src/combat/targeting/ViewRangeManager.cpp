/*
 * Finds out who is near a creature and keeps that as a list for the scripts. A repeating timer,
 * started once the object is made, runs a check that compares the ids found now with those of the
 * check before. Only the differences go on to the add and remove methods, which change the list
 * and then call a hook for the scripts. Release has to be called at the end, since it stops the
 * timer.
 */
#include "combat/targeting/ViewRangeManager.h"

#include "core/time/TimerHeap.h"
#include "kernel/Meanwhile.h"
#include "net/TessikWorld.h"
#include "tables/rules.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(ViewRangeManager)
OPEN_NEW(ViewRangeManager, EntityCreature*);

ViewRangeManager::ViewRangeManager(EntityCreature* ower) : _owner(ower) {}

void ViewRangeManager::made() {
  AddEventListener();
  StartCheck();
  SCRIPTED_MADE();
}

void ViewRangeManager::Release() {
  SCRIPTED(Release);
  RemoveEventListener();
  EndCheck();
}

void ViewRangeManager::StartCheck() {
  SCRIPTED(StartCheck);
  // A second start would otherwise leave two timers, with the id of the first one lost. As this
  // empties the lists too, the next check adds everybody in range anew.
  EndCheck();
  timerId = TimerHeap::AddTimer(0, 100, bind(this, &ViewRangeManager::Check));
}

void ViewRangeManager::EndCheck() {
  SCRIPTED(EndCheck);
  TimerHeap::DelTimer(std::exchange(timerId, 0));
  // Both lists must be emptied together. If the latest result stayed, those still near would count
  // as known and never get back into the list.
  inMyRangeEntityList->items.clear();
  checkResultList.clear();
}

void ViewRangeManager::Check() {
  SCRIPTED(Check);
  // The hooks for the scripts run in the middle of a check, so a RefreshView called from there
  // ends here instead of nesting.
  if (isInCheck || !_owner) return;
  const Meanwhile checking(isInCheck, true);
  const float range = GetViewRange();
  const Entity& owner = *_owner;
  const auto entities = TessikWorld::Entities();
  std::vector<uint32_t> now;
  // The comparison is strict, so a range of 0 finds nobody, not even at the same spot, and a dead
  // owner's list runs empty.
  for (const auto& [id, entity] : *entities)
    if (entity != &owner && entity->position().distance(owner.position()) < range) now.push_back(id);

  // With 4 and 7 before and 7 and 9 now, 9 is added, 4 is removed and 7 is left alone.
  const std::vector<uint32_t> before = std::exchange(checkResultList, now);
  for (const uint32_t id : now)
    if (!GameData::holds(before, id)) AddEntityToMyRange(id);
  for (const uint32_t id : before)
    if (!GameData::holds(now, id)) RemoveEntityFromMyRange(id);
}

void ViewRangeManager::RefreshView() {
  SCRIPTED(RefreshView);
  Check();
}
float ViewRangeManager::GetViewRange() const {
  SCRIPTED(GetViewRange);
  return float(GetParam());
}
int32_t ViewRangeManager::GetParam() const {
  SCRIPTED(GetParam);
  return _owner && _owner->IsDeath() ? 0 : 1;
}

bool ViewRangeManager::IsMyRangeEntityListContains(uint32_t entityId) const {
  SCRIPTED(IsMyRangeEntityListContains, entityId);
  return GameData::holds(inMyRangeEntityList->items, entityId);
}
Ref<List<uint32_t>> ViewRangeManager::GetInMyRangeEntityList() const {
  SCRIPTED(GetInMyRangeEntityList);
  return inMyRangeEntityList;
}

void ViewRangeManager::AddEntityToMyRange(uint32_t entityId) {
  SCRIPTED(AddEntityToMyRange, entityId);
  // Duplicates aren't looked for here; Check passes only ids that its last result lacked. The list
  // changes before the hook runs, so scripts see the new state there.
  inMyRangeEntityList->items.push_back(entityId);
  RefreshGrass(entityId);
}

void ViewRangeManager::RemoveEntityFromMyRange(uint32_t entityId) {
  SCRIPTED(RemoveEntityFromMyRange, entityId);
  std::erase(inMyRangeEntityList->items, entityId);
  RefreshGrass(entityId);
}

void ViewRangeManager::RefreshGrass(uint32_t entityId) { SCRIPTED(RefreshGrass, entityId); }
void ViewRangeManager::AddEventListener() { SCRIPTED(AddEventListener); }
void ViewRangeManager::RemoveEventListener() { SCRIPTED(RemoveEventListener); }
