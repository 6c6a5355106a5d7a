/*
 * Plays on a target what the handler has stored in onHit_. OnTargetBeHit runs the caller's
 * callback and then OnTargetBeHitTwo, either at once or when the stored tracer arrives.
 * OnTargetBeHitTwo checks that the target can be hit, then applies the setting and plays effects,
 * camera, buffs and sound. Since onHit_ is read when the hit lands, events or a Clear during the
 * flight change what is played.
 */
#include "actor/events/ACTHandler.h"
#include "actor/ACTActor.h"
#include "actor/ACTActorController.h"
#include "actor/ACTAnimationController.h"
#include "actor/ACTDataState.h"
#include "actor/ACTSoundController.h"
#include "actor/effects/ACTVisualFXController.h"
#include "actor/events/playing.h"
#include "actor/loading/ACTSystemAdapter.h"
#include "combat/buffs/BufferManager.h"
#include "combat/buffs/StateManager.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "world/cameras/CameraManager.h"
#include "world/entities/EntityCreature.h"

static bool isLocalPlayer(uint32_t entityId) {
  const auto player = TessikWorld::Player();
  return player && player->id == entityId;
}

void ACTHandler::OnTargetBeHit(Actor caster, const Ref<EntityCreature>& target, const Action& beHitActionCB) {
  SCRIPTED(OnTargetBeHit, caster, target, beHitActionCB);
  // Without a target or its model not even the callback runs.
  if (!target || !target->actor()) return;
  // A tracer needs a caster to fly from. Without one the hit lands at once, and the target still
  // reacts.
  if (!onHit_.tracer || !caster) {
    beHitActionCB.callIfAlive();
    return OnTargetBeHitTwo(caster, target);
  }
  // The target is looked up anew: its object may be another creature by then.
  const Action onArrival = [self = Ref(this), caster, targetId = target->id, beHitActionCB] {
    const auto hit = creatureWithModel(targetId);
    // Read again on arrival, because Clear may have emptied it during the flight.
    const auto tracer = self->onHit_.tracer;
    if (hit && tracer) self->playOn(hit->actor(), hitEffectOf(tracer->SkillID, tracer->HitVisualEvent));
    // Runs even if the target is gone by now, so the caller gets its answer for each tracer that
    // arrives.
    beHitActionCB.callIfAlive();
    if (hit) self->OnTargetBeHitTwo(caster, hit);
  };
  caster->visualFxController->PlayTracers(onHit_.tracer, target->actor(), onArrival, qualitySettingValue, priority,
                                          visibleChanged);
}

void ACTHandler::OnTargetBeHitTwo(Actor caster, const Ref<EntityCreature>& target) {
  SCRIPTED(OnTargetBeHitTwo, caster, target);
  const Actor model = target->actor();
  const auto creature = ACTSystemAdapter::GetOwner(model);
  // A target that can't be hit at this moment shows no reaction at all, though the callback has
  // already run.
  if (!creature || !creature->stateManager->CanDO(CharacterAction::HIT_ABLE)) return;

  // A copy, so that the events stay alive if one of the calls below changes onHit_.
  const OnHit hit = onHit_;
  if (hit.setting) HandleBeHitSetting(*model);
  if (hit.effect) model->visualFxController->Play(hit.effect, {}, {}, qualitySettingValue, priority, visibleChanged);
  // The camera rule compares entity ids, so a caster without an owner moves no camera.
  if (caster && caster->owner() && CheckBeHitCameraFX(caster->owner()->GetActorOwnerID(), target->id))
    CameraManager::GetInstance()->PlayActorCameraFX(hit.camera, &*model);
  // Lasers and chains start at the caster and so need one; the plain hit effect above plays from
  // the target's own model.
  if (caster && hit.laser)
    caster->visualFxController->PlayLasers(hit.laser, &*model, nullptr, qualitySettingValue, priority, visibleChanged);
  // chainSchedule is stored along with the chain, so it is there whenever the chain is.
  if (caster && hit.chain)
    caster->visualFxController->PlayChain(hit.chain, &*model, qualitySettingValue, priority, visibleChanged,
                                          hit.chainSchedule->mainID, hit.chainSchedule->eventIdx);
  creature->bufferManager->PlaySpecialFX();
  if (caster && hit.sound) caster->soundController->PlayBeHitSoundFX(hit.sound);
}

// The local player is stopped like all others, but he doesn't flinch.
void ACTHandler::HandleBeHitSetting(ACTActor& target) {
  SCRIPTED(HandleBeHitSetting, target);
  // The caller has made sure that a setting is stored.
  const auto setting = onHit_.setting;
  const int32_t action = target.actorState->OnGround ? setting->BeHitAction : setting->BeHitAirAction;
  target.actorController->Stop();
  // Zero or less means no action: with BeHitAction 3 and BeHitAirAction 0, a target on the ground
  // plays 3 and one in the air plays none. The pause below applies either way.
  if (action > 0 && !(target.owner() && target.owner()->IsPlayerAvatar()))
    target.animationController->PlayAction(action);
  pauseForHit(*setting);
}

bool ACTHandler::CheckBeHitCameraFX(uint32_t attackerID, uint32_t targetID) const {
  SCRIPTED(CheckBeHitCameraFX, attackerID, targetID);
  const auto camera = onHit_.camera;
  // AllEntitiesShow is enough alone. With only AttackerShow set, the camera moves when the local
  // player hits, but not when he is hit.
  return camera && (camera->AllEntitiesShow || (camera->AttackerShow && isLocalPlayer(attackerID)) ||
                    (camera->TargetShow && isLocalPlayer(targetID)));
}
