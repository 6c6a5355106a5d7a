/*
 * Plays the events of a bullet when its age reaches their delay. There are two tracks, one for the
 * bullet and one for its force field, each with a waiting list and a handler that can stop what it
 * plays. Update takes due events out of the lists; Stop ends both tracks and may show the removal
 * effects; Release stops everything and lets go of the bullet.
 */
#include "combat/bullets/BulletEventManager.h"

#include "actor/effects/ACTVisualFXManager.h"
#include "actor/events/BulletACTHandler.h"
#include "combat/bullets/EntityBullet.h"
#include "combat/CombatDataTools.h"
#include "net/entities/EntityPropertyManager.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(BulletEventManager)

BulletEventManager::BulletEventManager(EntityBullet* bullet) : _owner(bullet) {}
BulletEventManager::~BulletEventManager() = default;

void BulletEventManager::made() {
  begin_ = trackOf(GetBeginEventsList());
  forceField_ = trackOf(GetForceEventsList());
  EntityPropertyManager::Instance()->AddEventListener(&*_owner, "force_shield",
                                                      bind(this, &BulletEventManager::onShieldChange));
}

BulletEventManager::Track BulletEventManager::trackOf(const Events& events) const {
  // The list must be the track's own, because playDue removes from it and the one in the data is
  // shared. Without events it stays empty and Update finds nothing to do.
  const Track track{make<List<Ref<SkillEventData>>>(), make<BulletACTHandler>()};
  track.handler->bulletOwnerId = _owner->caster_id;
  if (events) CombatDataTools::ResetSkillEventList(track.waiting, events, _owner->GetBulletOwner());
  return track;
}

BulletEventManager::Events BulletEventManager::GetBeginEventsList() const {
  SCRIPTED(GetBeginEventsList);
  return _owner->data->beginEvents;
}

BulletEventManager::Events BulletEventManager::GetForceEventsList() const {
  SCRIPTED(GetForceEventsList);
  return _owner->data->forceEvents;
}

void BulletEventManager::Update() {
  SCRIPTED(Update);
  playDue(begin_);
  playDue(forceField_);
}

// The last one first.
void BulletEventManager::playDue(const Track& track) const {
  List<Ref<SkillEventData>>& waiting = *track.waiting;
  // Going backwards, a removal moves only entries that were already looked at. Owner and model are
  // tested before each step, since an event may have ended the bullet.
  for (size_t i = waiting.size(); i-- > 0 && _owner && _owner->GetTransform();) {
    const Ref<SkillEventData> event = waiting[i];
    if (event->delay > _owner->age()) continue;
    // Taken out before it is played, so that it can't come up a second time; the Ref above keeps
    // it alive meanwhile.
    waiting.removeAt(i);
    track.handler->OnEvent(_owner->GetTransform(), event);
  }
}

void BulletEventManager::onShieldChange() {
  if (_owner->force_shield == 0) forceField_.handler->StopEvents();
}

void BulletEventManager::Stop() {
  SCRIPTED(Stop);
  begin_.handler->StopEvents();
  forceField_.handler->StopEvents();
  eng::Node* model = _owner->GetTransform();
  // The flag is set last, after all other conditions hold. A Stop without a model thus doesn't use
  // up the one showing.
  if (!_owner->beAbsorbed || !model || !_owner->data->removeFx || std::exchange(hasShownRemoval_, true)) return;
  ACTVisualFXManager& effects = *ACTVisualFXManager::GetInstance();
  for (const int32_t id : std::vector(_owner->data->removeFx->items))
    if (ACTVisualFx* effect = effects.live(effects.PlayACTVisualFX4(id, model, -1, 0, 1)))
      effect->leaveParent();  // the model is about to go back to its pool
}

void BulletEventManager::Release() {
  SCRIPTED(Release);
  if (!_owner) return;
  EntityPropertyManager::Instance()->RemoveEventListener(_owner.get(), "force_shield",
                                                         bind(this, &BulletEventManager::onShieldChange));
  // Has to come before the owner is dropped, because Stop reads its model and data.
  Stop();
  _owner = nullptr;
}
