/*
 * Looks up the event that a bullet's schedule names and plays it by its kind. The caster is found
 * afresh by its entity ID at each use instead of being held, so it may be gone at any step. The
 * IDs of started effects and sounds pile up in two lists, which StopEvents works off through the
 * effect manager and the caster's sound controller.
 */
#include "actor/events/BulletACTHandler.h"

#include "actor/ACTActor.h"
#include "actor/ACTSoundController.h"
#include "actor/data/ACTRunTimeData.h"
#include "actor/effects/ACTVisualFXManager.h"
#include "actor/events/ACTHandler.h"
#include "actor/events/playing.h"
#include "kernel/Method.h"
#include "render/quality/DeviceSetting.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(BulletACTHandler)

Ref<EntityCreature> BulletACTHandler::GetOwner() const {
  SCRIPTED(GetOwner);
  return creatureWithModel(bulletOwnerId);
}

bool BulletACTHandler::ShowFx() const {
  SCRIPTED(ShowFx);
  const auto owner = GetOwner();
  return ACTHandler::ShowFx(owner ? owner->actor() : nullptr);
}

void BulletACTHandler::OnEvent(Handle<eng::Node> bullet, const Ref<SkillEventData>& eventData) {
  SCRIPTED(OnEvent, bullet, eventData);
  if (!bullet) return;
  const auto event = ACTRunTimeData::GetEventBySkillIDAndEventIdx(eventData->mainID, eventData->eventIdx);
  // Sounds come before the ShowFx test, so hiding the effects doesn't mute them.
  if (auto sound = eventOfKind<ACTEventSoundFX>(event, EventType::SoundFX)) OnSoundFX(sound);
  if (!ShowFx()) return;
  if (auto effect = eventOfKind<ACTEventVisualFX>(event, EventType::VisualFX)) OnVisualFX(&*bullet, effect, *eventData);
  if (auto chain = eventOfKind<ACTEventChainVisualFX>(event, EventType::ChainVisualFX))
    OnChainVisualFX(&*bullet, chain, *eventData);
}

void BulletACTHandler::OnSoundFX(const Ref<ACTEventSoundFX>& event) {
  SCRIPTED(OnSoundFX, event);
  // The sound plays through the caster's controller, so without a caster it is dropped.
  if (const auto owner = GetOwner()) _soundGUIDList.push_back(owner->actor()->soundController->PlayHitSoundFX(event));
}

void BulletACTHandler::OnVisualFX(eng::Node* bullet, const Ref<ACTEventVisualFX>& event,
                                  const SkillEventData& scheduled) {
  SCRIPTED(OnVisualFX, bullet, event, scheduled);
  const auto owner = GetOwner();
  // A plain effect needs the caster's actor and is left out without it, whereas a chain has a form
  // of its own for that case.
  if (!owner) return;
  overrideDuration(*event, scheduled);
  _visualFXGUIDList.push_back(ACTVisualFXManager::GetInstance()->PlayACTEventVisualFX(
      event, owner->actor(), bullet->pos(), {}, 0, VisualFXPriority::H, bullet));
}

// Without its caster the chain trails ten metres behind the bullet.
void BulletACTHandler::OnChainVisualFX(eng::Node* bullet, const Ref<ACTEventChainVisualFX>& event,
                                       const SkillEventData& scheduled) {
  SCRIPTED(OnChainVisualFX, bullet, event, scheduled);
  const auto effects = ACTVisualFXManager::GetInstance();
  // Done before the clone is made, so that the trailing chain gets the scheduled duration too.
  overrideDuration(*event, scheduled);
  if (const auto owner = GetOwner()) {
    _visualFXGUIDList.push_back(
        effects->PlayACTChain3(event, &*owner->actor(), bullet, DeviceSetting::qualityType(), owner->visualFXPriority));
    return;
  }
  // The end depends on where this one bullet faces, so it is set on a clone made for this play.
  const auto trailing = cast<ACTEventChainVisualFX>(event->Clone());
  // A bullet that faces (0, 0, 1) gets the end (0, 0, -10).
  trailing->Chain->EndPosition = bullet->forward() * -10;
  // Built from the same value, so that both forms of the end position agree.
  trailing->Chain->EndPositionReal = make<ACTVector3>(trailing->Chain->EndPosition);
  _visualFXGUIDList.push_back(effects->PlayACTChain(trailing, bullet, bullet, 0, VisualFXPriority::H, 0, 0));
}

void BulletACTHandler::StopEvents() {
  SCRIPTED(StopEvents);
  StopVisualFXList();
  StopSoundFXList();
}

void BulletACTHandler::StopVisualFXList() {
  SCRIPTED(StopVisualFXList);
  // The list is emptied before the first stop, so a call that comes back here meanwhile finds
  // nothing to stop a second time.
  for (const uint32_t guid : std::exchange(_visualFXGUIDList, {}))
    ACTVisualFXManager::GetInstance()->StopVisualFX(guid);
}

void BulletACTHandler::StopSoundFXList() {
  SCRIPTED(StopSoundFXList);
  const auto owner = GetOwner();
  // Leaves before the list is emptied: the IDs stay, and a later call can still stop the sounds if
  // the caster is found again.
  if (!owner) return;
  for (const uint32_t id : std::exchange(_soundGUIDList, {})) owner->actor()->soundController->Stop2(id);
}

void BulletACTHandler::Clear() {
  SCRIPTED(Clear);
  _visualFXGUIDList.clear();
  _soundGUIDList.clear();
}
