/*
 * Holds shared steps without state of their own: look-ups that give none when there is nothing
 * usable, and functions that pass an event's values on to the actor's controllers or the time
 * scale.
 */
#include "actor/events/playing.h"

#include "actor/ACTActor.h"
#include "actor/ACTActorController.h"
#include "actor/ACTAnimationController.h"
#include "actor/ACTTimeScaleManager.h"
#include "actor/ACTWeaponController.h"
#include "actor/data/ACTRunTimeData.h"
#include "net/TessikWorld.h"
#include "world/entities/EntityCreature.h"

Ref<ACTEventVisualFX> hitEffectOf(int32_t skillID, int32_t hitVisualEvent) {
  // Indexes below 1 stand for no hit effect: 0 gives none, while 1 looks up event 1 of the skill.
  if (hitVisualEvent < 1) return nullptr;
  return cast<ACTEventVisualFX>(ACTRunTimeData::GetEventBySkillIDAndEventIdx(skillID, hitVisualEvent));
}

Ref<EntityCreature> creatureWithModel(uint32_t entityId) {
  const auto creature = cast<EntityCreature>(TessikWorld::GetEntity(entityId));
  // A creature without a model counts as none, so callers can use actor() without a test of their
  // own.
  return creature && creature->actor() ? creature : nullptr;
}

void playWithJumpAndPush(ACTActor& actor, const Ref<ACTEventAnimationFX>& event) {
  actor.animationController->PlayAnimationFX(event);
  actor.actorController->Jump(event->UpVelocity, event->KeepFloatTime);
  actor.actorController->SetSlowRate(event->SlowRate);
  // Normalised, so that PushForce alone sets the strength: facing (0, 0, 1) with a force of 3
  // gives (0, 0, 3).
  actor.actorController->Move(normalise(actor.node().forward()) * event->PushForce, false);
}

void switchTrails(ACTActor& actor, const ACTEventWeaponState& event) {
  for (const auto& state : std::vector(event.WeaponStateList))
    actor.weaponController->SetWeaponTrailEmit(state->WeaponID, state->TrailEmit);
}

void pauseForHit(const ACTEventBeHitSetting& setting) {
  // A time of 0 or less leaves the time scale as it is.
  if (setting.HitTimeScaleKeep > 0)
    ACTTimeScaleManager::GetInstance()->KeepTimeScale(setting.HitTimeScale, setting.HitTimeScaleKeep);
}
