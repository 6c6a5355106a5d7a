#pragma once
#include "actor/data/events.h"
#include "combat/skills/SkillEventData.h"

class ACTActor;
class EntityCreature;

// The steps that the players of skill events share.

// The event as a T; none when its kind is another one, or when its class belies its kind.
template<class T> Ref<T> eventOfKind(const Ref<ACTEventBase>& event, EventType kind) {
  return event && event->EventFXType == kind ? cast<T>(event) : nullptr;
}

// A schedule may give an effect another duration. It is written into the shared record, and so holds for later plays.
template<class T> void overrideDuration(T& event, const SkillEventData& scheduled) {
  if (scheduled.duration > 0) event.Duration = float(scheduled.duration) * 0.001f;
}

Ref<ACTEventVisualFX> hitEffectOf(int32_t skillID, int32_t hitVisualEvent);  // of a projectile; none when it has none
Ref<EntityCreature> creatureWithModel(uint32_t entityId);                    // else none

void playWithJumpAndPush(ACTActor& actor, const Ref<ACTEventAnimationFX>& event);
void switchTrails(ACTActor& actor, const ACTEventWeaponState& event);
void pauseForHit(const ACTEventBeHitSetting& setting);
