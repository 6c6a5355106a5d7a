/*
 * Keeps an avatar's two locks, one on a target and one on a thing to pick up. A new id is checked
 * first, then the mark moves from the old entity to the new one, and the id is stored near the
 * end. Each lock has a clock: the timing methods advance it and set the id back to 0 once the
 * locked entity is gone or too far away. A locked item can also send the avatar walking to it
 * through moveManager.
 */
#include "world/entities/EntityAvatar.h"
#include "combat/drops/EntityDropItem.h"
#include "combat/movement/MoveManager.h"
#include "combat/targeting/TargetFilter.h"
#include "engine/time.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "net/TessikWorld.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"
#include "world/ai/EntityAI.h"
#include "world/entities/CreatureDataManager.h"

// ---- the target

void EntityAvatar::lock_target_id(uint32_t value) {
  if (value == lock_target_id_) return;
  if (value != 0 && !IsInLockRange(value)) return;
  if (TargetFilter::CanNotAttackWorldBoss(this, value)) return;
  // Only a new target has to wait for the cooldown; 0 passes here, so a lock can be dropped soon
  // after it was set.
  if (value != 0 && targetClock_.isCoolingDown()) return;

  if (const auto before = find(lock_target_id_))
    before->DeleteLockEffect();
  else if (!TessikWorld::HasEntity(lock_target_id_))
    EventDispatcher::TriggerEvent(MainUIEvents::CHECK_CLOSE_HP_PANEL, lock_target_id_);
  if (const auto target = find(value)) {
    CreatureDataManager& bars = *CreatureDataManager::GetInstance();
    if (GameData::holds(bars.GetEntityIDList()->items, value)) bars.DeleteTime(value, true);
    if (!target->AddLockEffect(bind(this, &EntityAvatar::FailToSetLockTarget))) return;
  }
  // Dropping a lock starts the cooldown too, so a new target right after a 0 has to wait as well.
  targetClock_.coolDown();
  targetClock_.watchRange(value != 0);
  lock_target_id_ = value;
}

bool EntityAvatar::IsInLockRange(uint32_t id) const {
  SCRIPTED(IsInLockRange, id);
  const auto target = find(id);
  // A missing entity counts as out of range, which is how LockTargetTiming lets go of a target
  // that has vanished.
  return target &&
         (target->position() - position()).flat().length() <= GameData::global_params_helper::GetLockTargetDistance();
}

void EntityAvatar::FailToSetLockTarget() {
  SCRIPTED(FailToSetLockTarget);
  lock_target_id(0);
}

void EntityAvatar::LockTargetTiming() {
  SCRIPTED(LockTargetTiming);
  if (targetClock_.advance(eng::delta()) && !IsInLockRange(lock_target_id_)) lock_target_id(0);
}

void EntityAvatar::CheckLockTargetEffect() {
  SCRIPTED(CheckLockTargetEffect);
  EntityCreature::CheckLockTargetEffect();
  const auto target = find(lock_target_id_);
  if (!target) return;
  if (target->lock_effect != 0)
    target->ReShowLockEffect();
  else
    target->AddLockEffect(nullptr);  // it was gone for a moment, and its hit points with it
}

// ---- the thing to pick up

static Ref<EntityDropItem> dropItemOf(uint32_t id) { return cast<EntityDropItem>(TessikWorld::GetEntity(id)); }

uint32_t EntityAvatar::lock_drop_item_id() const {
  GETTER(lock_drop_item_id);
  return _lock_drop_item_id;
}

bool EntityAvatar::IsDropItemInLockRange(uint32_t id) const {
  SCRIPTED(IsDropItemInLockRange, id);
  const auto item = cast<EntityDropItemBase>(TessikWorld::GetEntity(id));
  return item && (item->position() - position()).length() <= GameData::global_params_helper::GetLockDropItemDistance();
}

bool EntityAvatar::IsCanBePicked(uint32_t id, bool showMsg) const {
  SCRIPTED(IsCanBePicked, id, showMsg);
  const auto item = dropItemOf(id);
  return item && item->CanBePicked(this->id, showMsg) && !item->IsPickingByCurrentPicker(this->id);
}

bool EntityAvatar::mayLockDropItem(uint32_t value, bool showMsg) const {
  // 0 passes unchecked, because it clears the lock.
  return value == 0 || (IsDropItemInLockRange(value) && IsCanBePicked(value, showMsg));
}

void EntityAvatar::markDropItem(uint32_t value) {
  if (const auto before = dropItemOf(_lock_drop_item_id)) before->DeleteLockEffect();
  if (const auto item = dropItemOf(value)) {
    item->tryAgain();
    item->AddLockEffect();
  }
  dropItemClock_.watchRange(value != 0);
  _lock_drop_item_id = value;
  // A fresh mark isn't walked to yet. SetLockDropItemIdByAI sets the flag after this call, so the
  // reset must not come later.
  has_lock_item = false;
}

// The first call with an id only marks the item, and a second one with the same id walks to it:
// from 0, a 7 marks item 7, and another 7 starts the move.
void EntityAvatar::SetLockDropItemId(uint32_t value, bool showMsg) {
  SCRIPTED(SetLockDropItemId, value, showMsg);
  if (value != _lock_drop_item_id) {
    if (mayLockDropItem(value, showMsg)) markDropItem(value);
    return;
  }
  // IsCanBePicked is true only if the item was found, so the pointer used below isn't null.
  if (!IsCanBePicked(value, false) || !moveManager) return;
  const Vec3 place = dropItemOf(value)->position();
  has_lock_item = true;
  moveManager->Move(place, moveManager->curMoveSpeed(), nullptr, true, false, 0);
  if (entityAI) entityAI->blackBoard->movePoint = place;
}

// Marks and walks in one call, where SetLockDropItemId takes two. An id that is locked already
// does nothing.
void EntityAvatar::SetLockDropItemIdByAI(uint32_t value, bool showMsg, bool usePreMoveData) {
  SCRIPTED(SetLockDropItemIdByAI, value, showMsg, usePreMoveData);
  if (value == _lock_drop_item_id || !mayLockDropItem(value, showMsg)) return;
  markDropItem(value);
  if (!IsCanBePicked(value, false) || !moveManager) return;
  has_lock_item = true;
  LockTargetMove(usePreMoveData, dropItemOf(value)->position());
}

// The caller must have checked moveManager. Without usePreMoveData, the move gets false and 0 in
// place of the two remembered values.
void EntityAvatar::LockTargetMove(bool usePreMoveData, Vec3 position) {
  SCRIPTED(LockTargetMove, usePreMoveData, position);
  const bool freesAI = usePreMoveData && moveManager->needChangeToFreeAIPre;
  moveManager->Move(position, moveManager->curMoveSpeed(), nullptr, freesAI, false,
                    usePreMoveData ? moveManager->lockTargetIdPre : 0);
}

void EntityAvatar::LockDropItemTiming() {
  SCRIPTED(LockDropItemTiming);
  if (dropItemClock_.advance(eng::delta()) && !IsDropItemInLockRange(_lock_drop_item_id)) SetLockDropItemId(0, false);
}
