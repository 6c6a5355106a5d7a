/*
 * Runs an avatar's life on top of EntityCreature. Entering the world makes its managers; entering
 * a space loads the model if there is none yet and gives a friend of the player a view range.
 * Leaving releases the managers again, and leaving the world also covers those of the space.
 * Following and being controlled are flags whose setters report a real change, while observation
 * makes the camera follow a slot of the model.
 */
#include "world/entities/EntityAvatar.h"

#include "actor/ACTActor.h"
#include "actor/ACTBoneController.h"
#include "actor/equipment/AvatarEquipManager.h"
#include "actor/events/EffectEventManager.h"
#include "combat/movement/MoveManager.h"
#include "combat/targeting/TargetFilter.h"
#include "combat/targeting/ViewRangeManager.h"
#include "core/log/LoggerHelper.h"
#include "core/time/TimerHeap.h"
#include "render/GameRenderManager.h"
#include "tables/combat/levelHelpers.h"
#include "tables/combat/role_helper.h"
#include "world/ai/aiKinds.h"
#include "world/cameras/CameraManager.h"
#include "world/cameras/CameraUtil.h"
#include "world/drama/DramaManager.h"
#include "world/entities/EntityConfig.h"
#include "world/entities/killRecords.h"
#include "world/entities/LocationAreaManager.h"
#include "world/entities/RideManager.h"
#include "world/entities/SyncPosManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"
#include "world/space/actionRecords.h"

DESCRIBE(EntityAvatar, AvatarCollider, EntityAgent, KillAvatarInfo, BeKilledByAvatarInfo)

EntityAvatar::EntityAvatar() { entityType = EntityConfig::ENTITY_TYPE_AVATAR; }
EntityAvatar::~EntityAvatar() = default;

void EntityAvatar::OnEnterWorld() {
  SCRIPTED(OnEnterWorld);
  // The base goes first here and last in OnLeaveWorld, so the managers are made and released while
  // the creature is set up.
  EntityCreature::OnEnterWorld();
  equipManager = make<AvatarEquipManager>(this);
  moveBy(AccordingMode::AccordingEntity);
  GameRenderManager::GetInstance()->OnAvatarEnterWorld(this);
  syncPosManager = make<SyncPosManager>();
  syncPosManager->Reuse(this);
  effectEventManager = make<EffectEventManager>(this);
  rideManager = make<RideManager>(this);
}

void EntityAvatar::OnEnterSpace() {
  SCRIPTED(OnEnterSpace);
  // A model that is already loaded is kept when the avatar enters another space.
  if (!actorLoaded) {
    InitAvatarData();
    CreateActor();
  }
  EntityCreature::OnEnterSpace();
  const auto player = PlayerAvatar::Player();
  // There may be no player yet to compare with, and the player's own avatar gets no view range
  // here.
  if (player && !IsPlayerAvatar() && TargetFilter::IsFriend(player.get(), this)) {
    if (viewRangeManager) viewRangeManager->Release();
    viewRangeManager = make<ViewRangeManager>(this);
  }
  if (showsBillboard()) ShowBillboard();
  PlayBattleSpiritEffect(true);
}

void EntityAvatar::OnLeaveSpace() {
  SCRIPTED(OnLeaveSpace);
  EntityCreature::OnLeaveSpace();
  releaseSpaceManagers();
}

// Each field is null before its Release runs, so a second call does nothing; OnLeaveWorld relies
// on that after OnLeaveSpace.
void EntityAvatar::releaseSpaceManagers() {
  if (viewRangeManager) std::exchange(viewRangeManager, nullptr)->Release();
  if (locationAreaManager) std::exchange(locationAreaManager, nullptr)->Release();
}

void EntityAvatar::OnLeaveWorld() {
  SCRIPTED(OnLeaveWorld);
  if (rideManager) rideManager->Release();
  if (effectEventManager) std::exchange(effectEventManager, nullptr)->Release();
  if (equipManager) equipManager->Release();
  GameRenderManager::GetInstance()->OnAvatarLeaveWorld(this);
  if (syncPosManager) syncPosManager->Release();
  TimerHeap::DelTimer(std::exchange(timerId, 0));
  // Only clears the flag; the camera is turned away further down.
  if (UnderObservation()) CancelObservation();
  // A stranger may wear this model next.
  CameraManager& camera = *CameraManager::GetInstance();
  // The slot is tested before the comparison, since without a model a null slot would equal a
  // camera that follows nothing.
  if (!IsPlayerAvatar() && cameraSlot() && camera.followingTarget().get() == cameraSlot())
    if (const Handle<eng::Node> usual = CameraUtil::GetDefaultCameraTarget()) camera.SetFollowingTarget(usual);
  releaseSpaceManagers();
  EntityCreature::OnLeaveWorld();
}

void EntityAvatar::Update() {
  SCRIPTED(Update);
  EntityCreature::Update();
  LockTargetTiming();
  LockDropItemTiming();
}

void EntityAvatar::OnDeath() {
  SCRIPTED(OnDeath);
  if (rideManager) rideManager->OnDeath();
  EntityCreature::OnDeath();
  UpdateDeadVisible(false);
  if (UnderObservation()) CancelObservation();
}

void EntityAvatar::OnRelive() {
  SCRIPTED(OnRelive);
  EntityCreature::OnRelive();
  UpdateDeadVisible(true);
  // Clearing the flag as it is read makes up for the missed controller only once, and after the
  // base has revived the avatar.
  if (std::exchange(ridesAwaitRevival_, false)) rideManager->OnControllerLoaded();
}

void EntityAvatar::ChangeAI() {
  SCRIPTED(ChangeAI);
  dropAI();
  // A negative id means no AI: the old one is gone and the lock on a drop item stays as it is.
  if (aiID() < 0) return;
  SetLockDropItemId(0, false);
  has_lock_item = false;
  entityAI = make<EntityPlayerAI>(this);
  entityAI->ResetIsFirstThinking();
  entityAI->SetBehaviorTree(aiID());
  if (IsPlayerAvatar()) DramaManager::GetInstance()->holdBack(*entityAI);
}

void EntityAvatar::InitRadius() {
  SCRIPTED(InitRadius);
  const auto hero = GameData::role_helper::GetHeroCfg(vocation);
  if (!hero) return LoggerHelper::Error("英雄数据不存在：heroId = " + toText(vocation));
  // The table holds hundredths, so a body_radius of 50 gives 0.5. Without a hero hitRadius keeps
  // its value.
  hitRadius = float(hero->body_radius()) * 0.01f;
}

bool EntityAvatar::IsOtherAvatar() const {
  SCRIPTED(IsOtherAvatar);
  return true;
}
int32_t EntityAvatar::GetCampPveType() const {
  SCRIPTED(GetCampPveType);
  const auto camp = GameSceneManager::GetInstance()->GetCampInfo(map_camp_id);
  // 0 stands for a camp without info.
  return camp ? camp->camp_pve_type_i : 0;
}
int32_t EntityAvatar::GetCampPvpType() const {
  SCRIPTED(GetCampPvpType);
  const auto camp = GameSceneManager::GetInstance()->GetCampInfo(map_camp_id);
  return camp ? camp->camp_pvp_type_i : 0;
}
float EntityAvatar::GetSpeedLimit() const {
  SCRIPTED(GetSpeedLimit);
  // Hundredths again: 650 in the table gives 6.5.
  return float(GameData::avatar_level_helper::GetSpeedLimit(level())) * 0.01f;
}
int32_t EntityAvatar::GetRandomSpeechID(int32_t id) {
  SCRIPTED(GetRandomSpeechID, id);
  return 0;
}
std::string EntityAvatar::GetAttribute2String(int32_t attributeId, bool isFloat) {
  SCRIPTED(GetAttribute2String, attributeId, isFloat);
  const double value = GetAttribute(attributeId);
  return isFloat ? fmt("{0:0.00}%", value * 100) : fmt("{0}", value);
}

// ---- following, being controlled, being observed

bool EntityAvatar::IsFollower() const {
  SCRIPTED(IsFollower);
  return _isFollower;
}
bool EntityAvatar::EnterFollower() {
  SCRIPTED(EnterFollower);
  // The exchange sets the flag and yields its old value, so syncPosManager hears only of a real
  // change.
  if (std::exchange(_isFollower, true)) return false;
  syncPosManager->OnEnterFollower(300, 3);
  return true;
}
bool EntityAvatar::LeaveFollower() {
  SCRIPTED(LeaveFollower);
  if (!std::exchange(_isFollower, false)) return false;
  syncPosManager->OnLeaveFollower();
  return true;
}

bool EntityAvatar::BeControlled() const {
  SCRIPTED(BeControlled);
  return _beControlled;
}
bool EntityAvatar::EnterBeControlled() {
  SCRIPTED(EnterBeControlled);
  // The old value is negated: true means that it was not controlled before.
  return !std::exchange(_beControlled, true);
}
bool EntityAvatar::LeaveBeControlled() {
  SCRIPTED(LeaveBeControlled);
  return std::exchange(_beControlled, false);
}

bool EntityAvatar::CanBeObserved() const {
  SCRIPTED(CanBeObserved);
  return isInWorld && !IsDeath();
}
bool EntityAvatar::UnderObservation() const {
  SCRIPTED(UnderObservation);
  return _beWatched;
}
void EntityAvatar::ConfirmObservation() {
  SCRIPTED(ConfirmObservation);
  // The flag is set even without a model, when there is no slot to follow. A second call leaves
  // the camera alone, as the old value is then true.
  if (!std::exchange(_beWatched, true) && actor()) CameraManager::GetInstance()->SetFollowingTarget(cameraSlot());
}
void EntityAvatar::CancelObservation() {
  SCRIPTED(CancelObservation);
  _beWatched = false;
}

eng::Node* EntityAvatar::cameraSlot() const {
  return actor() ? actor()->boneController->GetBoneByName(ACTBoneController::SLOT_CAMERA_NAME) : nullptr;
}

void EntityAgent::Think() { SCRIPTED(Think); }
