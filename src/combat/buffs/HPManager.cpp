/*
 * Listens to the owner's "cur_hp" from Reuse to Release and compares the new value with the one
 * cached at the change before. A monster whose share of hit points crosses the threshold downwards
 * gets a buff; after that, the change of a dummy goes out as an event.
 */
#include "combat/buffs/HPManager.h"

#include "combat/buffs/BufferManager.h"
#include "events/EventDispatcher.h"
#include "events/SpaceActionEvents.h"
#include "net/entities/EntityPropertyManager.h"
#include "tables/combat/skill_helper.h"
#include "world/entities/EntityDummy.h"

DESCRIBE(HPManager)

void HPManager::Reuse(EntityCreature* owner) {
  SCRIPTED(Reuse, owner);
  CreatureManager::Reuse(owner);
  EntityPropertyManager::Instance()->AddEventListener(owner, "cur_hp", bind(this, &HPManager::OnHPChange));
}

void HPManager::Release() {
  SCRIPTED(Release);
  if (_owner)
    EntityPropertyManager::Instance()->RemoveEventListener(_owner.get(), "cur_hp", bind(this, &HPManager::OnHPChange));
  ClearData();
  CreatureManager::Release();
}

void HPManager::ClearData() {
  SCRIPTED(ClearData);
  _curHpCache = 0;
}

void HPManager::OnHPChange() {
  SCRIPTED(OnHPChange);
  // Such a dummy gets neither buff nor event, but its cache must follow, or a later comparison
  // would start from an old value.
  if (const auto dummy = cast<EntityDummy>(_owner.get()); dummy && dummy->comesBack()) {
    _curHpCache = dummy->cur_hp;
    return;
  }
  HandleHitFlyBuff();
  HandleCondTrigger();
}

void HPManager::HandleHitFlyBuff() {
  SCRIPTED(HandleHitFlyBuff);
  if (!cast<EntityMonsterBase>(_owner.get())) return;
  const int64_t most = _owner->max_hp, now = _owner->cur_hp, before = _curHpCache == 0 ? most : _curHpCache;
  _curHpCache = now;  // first, because the buff may change them again
  const float threshold = GameData::hit_fly_params_helper::GetHitFlyHpPercent();
  // With a threshold of 0.3 and a maximum of 1000, a fall from 400 to 250 gives 0.25 < 0.3 < 0.4
  // and so the buff. A further fall to 200 starts at 0.25 and gives none.
  if (GetPercent(now, most) < threshold && threshold < GetPercent(before, most)) AddHitFlyHpBuff();
}

void HPManager::AddHitFlyHpBuff() {
  SCRIPTED(AddHitFlyHpBuff);
  _owner->bufferManager->give(GameData::hit_fly_params_helper::GetHitFlyHpBuffID());
}

void HPManager::HandleCondTrigger() {
  SCRIPTED(HandleCondTrigger);
  constexpr int32_t kHitPointsCondition = 6;
  if (const auto dummy = cast<EntityDummy>(_owner.get()))
    EventDispatcher::TriggerEvent(SpaceActionEvents::SpaceActionEvents_Cond2, kHitPointsCondition, dummy->id,
                                  dummy->monster_id());
}

float HPManager::GetPercent(int64_t curHp, int64_t maxHp) const {
  SCRIPTED(GetPercent, curHp, maxHp);
  // With a maximum of 0 both shares are 0, so no threshold lies between them.
  return maxHp == 0 ? 0 : float(curHp) / float(maxHp);
}
