/*
 * Keeps the id of one locked enemy and brings the mark, the AI's enemy and the listeners into line
 * with it. A touch, a death or a departure leads to ManualLockEntity or ManualUnlockEntity. In a
 * client map these call the matching Resp method at once; elsewhere they send a request, and the
 * id stays as it was until a Resp method runs. The setter of manualLockId is where the id changes
 * and the change is announced. The old mark has to go before that, because it is found through the
 * id.
 */
#include "combat/targeting/SkillLockManager.h"

#include "actor/ACTActor.h"
#include "actor/ACTBoneController.h"
#include "combat/buffs/BufferManager.h"
#include "combat/targeting/TargetFilter.h"
#include "events/EntityEvents.h"
#include "events/EventDispatcher.h"
#include "events/TouchEvents.h"
#include "world/ai/EntityAI.h"
#include "world/cameras/CameraManager.h"
#include "world/drama/DramaManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(SkillLockManager)

// Others than the player begin to listen with their first lock: else every death would be told to the whole crowd.
void SkillLockManager::Reuse(EntityCreature* ower) {
  SCRIPTED(Reuse, ower);
  CreatureManager::Reuse(ower);
  if (ower->IsPlayerAvatar()) listen();
}

void SkillLockManager::Release() {
  SCRIPTED(Release);
  listeners_.clear();
  // This can still send an event that carries the owner's id, so it comes before the base class
  // lets go.
  ClearData();
  CreatureManager::Release();
}

void SkillLockManager::ClearData() {
  SCRIPTED(ClearData);
  manualLockId(0);
}

void SkillLockManager::listen() {
  // The setter calls this for every new lock; without the test each handler would be registered
  // again and run several times.
  if (!listeners_.isEmpty()) return;
  listeners_.listen(EntityEvents::ON_DEATH, bind(this, &SkillLockManager::OnEntityDeath));
  listeners_.listen(EntityEvents::ON_LEAVE_WORLD, bind(this, &SkillLockManager::OnLeaveWorld));
  // A touch is the player's choice. Any other creature that listened for it would try to lock the
  // same target for itself.
  if (!_owner->IsPlayerAvatar()) return;
  listeners_.listen(TouchEvents::ON_TOUCH_ENTITY, bind(this, &SkillLockManager::OnTouchEntity));
  listeners_.listen(EntityEvents::ON_GRASS_VISIBLE_CHANGED, bind(this, &SkillLockManager::OnGrassVisibleChanged));
}

Ref<EntityCreature> SkillLockManager::GetCreature(uint32_t id) const {
  SCRIPTED(GetCreature, id);
  return EntityCreature::find(id);
}

// ---- the lock

uint32_t SkillLockManager::manualLockId() const {
  GETTER(manualLockId);
  return _manualLockId;
}

void SkillLockManager::manualLockId(uint32_t value) {
  SETTER(manualLockId, value);
  // Setting the id that is already held stays silent. The new id is stored before the event goes
  // out, so handlers that ask for it read the new one.
  if (std::exchange(_manualLockId, value) == value) return;
  if (value != 0) listen();
  OnManualLockIDChanged();
}

void SkillLockManager::OnManualLockIDChanged() {
  SCRIPTED(OnManualLockIDChanged);
  EventDispatcher::TriggerEvent(EntityEvents::ON_MANUAL_LOCK_ID_CHANGED, _owner->id, _manualLockId);
}

bool SkillLockManager::CanManualLockEntity(uint32_t id) const {
  SCRIPTED(CanManualLockEntity, id);
  // Id 0 is never looked up, and the order of the tests below keeps a missing creature away from
  // IsEnemy.
  const auto target = id != 0 ? GetCreature(id) : nullptr;
  return target && target->stateManager && !target->IsDeath() && TargetFilter::IsEnemy(_owner.get(), target);
}

bool SkillLockManager::ManualLockEntity(uint32_t id) {
  SCRIPTED(ManualLockEntity, id);
  if (!CanManualLockEntity(id)) return false;
  // This event and the fighting state come before the test for the same id, so touching the locked
  // enemy again repeats both, yet sends no second request.
  EventDispatcher::TriggerEvent(EntityEvents::ON_MANUAL_LOCK_ENTITY, id);
  if (_owner->entityAI) _owner->entityAI->blackBoard->AddFightingState();
  if (id == _manualLockId) return false;
  if (_owner->IsInClientMap())
    ManualLockEntityResp(id);
  else
    ManualLockEntityReq(id);
  return true;
}

bool SkillLockManager::ManualUnlockEntity() {
  SCRIPTED(ManualUnlockEntity);
  if (_manualLockId == 0) return false;
  // Sent while the old id is still held; where the server decides, the id outlasts this event.
  EventDispatcher::TriggerEvent(EntityEvents::ON_MANUAL_LOCK_ENTITY, 0u);
  if (_owner->IsInClientMap())
    ManualUnlockEntityResp();
  else
    ManualUnlockEntityReq();
  return true;
}

void SkillLockManager::ManualLockEntityReq(uint32_t id) {
  SCRIPTED(ManualLockEntityReq, id);
  PlayerAvatar::Player()->RpcCall("spell_target_req", {id});
}
void SkillLockManager::ManualUnlockEntityReq() {
  SCRIPTED(ManualUnlockEntityReq);
  // The same call as for a lock, with 0 for no target.
  PlayerAvatar::Player()->RpcCall("spell_target_req", {0u});
}

void SkillLockManager::ManualLockEntityResp(uint32_t id) {
  SCRIPTED(ManualLockEntityResp, id);
  // Must run before the id changes, or the mark would be taken from the new target and stay on the
  // old one.
  RemoveManualLockBuff();
  manualLockId(id);
  const auto target = GetCreature(id);
  // The lock stands even if the creature can't be found here; only the AI's enemy and the mark are
  // left out.
  if (!target) return;
  if (_owner->entityAI) _owner->entityAI->blackBoard->enemyId = id;
  // A target hidden in the grass gets its mark later, through OnGrassVisibleChanged.
  if (target->grassVisible()) UpdateManualLockEffect(id, true);
}

void SkillLockManager::ManualUnlockEntityResp() {
  SCRIPTED(ManualUnlockEntityResp);
  if (_manualLockId == 0) return;
  RemoveManualLockBuff();
  manualLockId(0);
}

// ---- the mark

void SkillLockManager::UpdateManualLockEffect(uint32_t id, bool visible) {
  SCRIPTED(UpdateManualLockEffect, id, visible);
  if (const auto target = GetCreature(id); target && target->bufferManager) {
    if (visible)
      target->bufferManager->give(kMarkBuff, BufferManager::kEndless);
    else
      target->bufferManager->RemoveBuffer(kMarkBuff);
  }
  // Goes out even when the creature or its buffs are gone, so listeners can still drop what they
  // show for this id.
  EventDispatcher::TriggerEvent(EntityEvents::ON_MANUAL_LOCK_EFFECT_UPDATED, id, visible);
}

void SkillLockManager::RemoveManualLockBuff() {
  SCRIPTED(RemoveManualLockBuff);
  // On a first lock the id is still 0, and the event then goes out with 0 and false.
  UpdateManualLockEffect(_manualLockId, false);
}

void SkillLockManager::InitSkillLockBuff() {
  SCRIPTED(InitSkillLockBuff);
  const auto player = PlayerAvatar::Player();
  // The roles are reversed here: the owner is the possible target, and the lock that counts is the
  // player's.
  if (player && player->skillLockManager && player->manualLockId() == _owner->id && _owner->grassVisible())
    UpdateManualLockEffect(_owner->id, true);
}

// ---- what it listens to

bool SkillLockManager::CanTouchEntity() const {
  SCRIPTED(CanTouchEntity);
  return GameSceneManager::GetInstance()->curMapType() != 0 &&
         CameraManager::GetInstance()->accordingMode() != CameraAccordingMode::AccordingAnimation &&
         !DramaManager::GetInstance()->IsInViewingMode();
}

void SkillLockManager::OnTouchEntity(uint32_t id) {
  SCRIPTED(OnTouchEntity, id);
  if (!CanTouchEntity()) return;
  if (id != 0)
    ManualLockEntity(id);
  else
    ManualUnlockEntity();
}

void SkillLockManager::OnEntityDeath(uint32_t id) {
  SCRIPTED(OnEntityDeath, id);
  // Takes the ordinary way out, so outside a client map the end of the lock is requested like one
  // by touch.
  if (id == _manualLockId) ManualUnlockEntity();
}
void SkillLockManager::OnLeaveWorld(uint32_t id) {
  SCRIPTED(OnLeaveWorld, id);
  if (id == _manualLockId) ManualUnlockEntity();
}
void SkillLockManager::OnGrassVisibleChanged(uint32_t id, bool visible) {
  SCRIPTED(OnGrassVisibleChanged, id, visible);
  // Grass hides only the mark; the lock itself goes on.
  if (id == _manualLockId) UpdateManualLockEffect(id, visible);
}

// ---- the camera

static eng::Node* cameraSlotOf(const EntityCreature* creature) {
  if (!creature || !creature->actor()) return nullptr;
  return creature->actor()->boneController->GetBoneByName(ACTBoneController::SLOT_CAMERA_NAME);
}

bool SkillLockManager::ShouldChangeCameraMotion() const {
  SCRIPTED(ShouldChangeCameraMotion);
  return true;
}

void SkillLockManager::ChangeCameraMotion() {
  SCRIPTED(ChangeCameraMotion);
  if (!ShouldChangeCameraMotion()) return;
  if (_manualLockId == 0) return CameraManager::GetInstance()->ChangeBackFromOneVsOneMotion();
  eng::Node* own = cameraSlotOf(_owner.get());
  eng::Node* opponent = cameraSlotOf(GetCreature(_manualLockId).get());
  // With a lock but without both slots, say while a model is absent, the camera is left as it is.
  if (own && opponent) CameraManager::GetInstance()->ChangeToOneVsOneMotion(own, opponent);
}
