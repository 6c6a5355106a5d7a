/*
 * Chooses an avatar's model, swaps it and fits it out. A new fashion leads through cloth_dress_id
 * to ChangeActor, which works out actorID, gets him off his ride and creates the actor, or tries
 * again by timer while a load is running. OnActorLoaded then sets the model up hidden, and
 * ResetCityState leads on to OnControllerLoaded, which settles its visibility and starts its
 * animation. The fields isInRide, isChangingAvatar_ and needToCreateActorId carry the state of a
 * change from step to step. The rest fits collider, pet, billboard and effects to the model.
 */
#include "actor/ACTActor.h"
#include "actor/ACTActorController.h"
#include "actor/ACTAnimationController.h"
#include "actor/ACTDataState.h"
#include "actor/equipment/ACTEquipController.h"
#include "actor/equipment/AvatarEquipManager.h"
#include "actor/events/EffectEventManager.h"
#include "actor/loading/ACTSystemAdapter.h"
#include "actor/pools/GameObjectPoolManager.h"
#include "combat/buffs/StateManager.h"
#include "combat/drops/DropItemOwnerManager.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/time/TimerHeap.h"
#include "engine/world/CharacterController.h"
#include "engine/world/Collider.h"
#include "events/EntityEvents.h"
#include "events/EventDispatcher.h"
#include "net/TessikWorld.h"
#include "render/GameRenderManager.h"
#include "sound/AudioManager.h"
#include "tables/growth/fashion_helper.h"
#include "tables/growth/petHelpers.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tables/rules.h"
#include "tables/system/create_player_helper.h"
#include "world/cameras/CameraManager.h"
#include "world/entities/EntityMonsterBase.h"
#include "world/entities/models.h"
#include "world/entities/RideManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

// The fashion that the scripts have chosen for an instance of transformations; 0 for none.
static int32_t ultraDress() {
  const auto player = PlayerAvatar::Player();
  return player ? int32_t(player->scriptNumber("ultra_dress_id")) : 0;
}

// ---- which one

void EntityAvatar::InitAvatarData() {
  SCRIPTED(InitAvatarData);
  int32_t fashion = GameSceneManager::GetInstance()->IsInUltraMan() ? ultraDress() : 0;
  // With no dress chosen by the scripts, the worn fashion counts in such an instance, too.
  if (fashion == 0) fashion = wornFashion();
  actorID = GameData::create_player_helper::GetModel(vocation, fashion);
  if (IsPlayerAvatar())
    GameData::addOnce(GameObjectPoolManager::GetInstance()->_actorPool->dontClearWhenSwitchSceneList, actorID);
}

// A battle spirit goes before the clothes, whose id stays stored in the meantime.
int32_t EntityAvatar::wornFashion() const { return battleSpirit > 0 ? battleSpirit : int32_t(cloth_dress_id_); }

void EntityAvatar::cloth_dress_id(uint32_t value) {
  // In these cases the same id can still call for another model, so an unchanged value must not
  // end the method.
  const bool isForced = GameOfTheSeasonManager::IsInSwitchAvatar() || ultraDress() != 0 || isFromBattleSpiritChangeBack;
  if (value == cloth_dress_id_ && !isForced) return;
  needShowSpiritFx = isFromBattleSpiritChangeBack;
  if (isFromBattleSpiritChangeBack) needShowSeasonSpiritFx = false;
  // Turning into a spirit leaves the stored clothes alone, so wornFashion finds them again once
  // battleSpirit is back at 0.
  if (isFromBattleSpiritChange) {
    needShowSeasonSpiritFx = true;
  } else {
    cloth_dress_id_ = value;
    // While a spirit is worn, new clothes are only noted: wornFashion wouldn't choose them anyway.
    if (battleSpirit > 0) return;
  }
  if (cloth_dress_id_ != 0 && vocation >= 1) ChangeActor();
}

// ---- changing it

bool EntityAvatar::wearsChosenModel() const { return actor() && modelIdOf(*actor()) == actorID; }

void EntityAvatar::ChangeActor() {
  SCRIPTED(ChangeActor);
  // InitAvatarData overwrites actorID, and without an actor the former id is all there is to
  // compare with.
  const int32_t before = actorID;
  InitAvatarData();
  // A change that is under way has taken his ride and his effects off: only a model that arrives brings them back.
  const bool isUnderWay = isChangingAvatar_ && preActor();
  // Nothing to do if the right model is on or, without an actor, if the choice is the same as
  // before. A call from the timer skips this test: actorID was already renewed when the change was
  // put off, so it would look unchanged.
  if (!isFromTimer && !isUnderWay && (actor() ? wearsChosenModel() : actorID == before)) return;
  if (is_in_loading()) {
    needToCreateActorId = actorID;
    // One timer serves all changes that come during a load. Each of them only renews
    // needToCreateActorId, and every retry works out the model afresh.
    if (timerId == 0) timerId = TimerHeap::AddTimer(0, 200, bind(this, &EntityAvatar::ChangeActorFromTimer));
    return;
  }
  // Has to be read before dismountForChange, which sets isInRide from the current actor. In a
  // second change he is off his ride already, and the need to put him back on it would be lost.
  const bool hasGotOff = isUnderWay && isInRide;
  releaseFormerModel();
  preActor_ = actor();
  if (!dismountForChange()) return;
  isInRide = isInRide || hasGotOff;

  isChangingAvatar(true);
  if (const auto player = cast<PlayerAvatar>(this)) {
    player->dropFindPathComponent();
    AudioManager::Instance()->OnActorDestroy();
  }
  if (dropItemOwnerManager) dropItemOwnerManager->OnDestroyActor();
  actorLoaded = false;
  CreateActor();
  InitRadius();
  EventDispatcher::TriggerEvent(EntityEvents::ON_CHANGE_ACTOR, id);
  // The 0 tells ChangeActorFromTimer that the change went through and the timer can go.
  needToCreateActorId = 0;
}

// False when nothing is left to do: in a season, the player's dismounting may change his model by itself.
bool EntityAvatar::dismountForChange() {
  if (!rideManager || !actor()) return true;
  // Remembered for OnControllerLoaded, which picks the riding or the ready animation by it.
  isInRide = actor()->isRiding();
  if (!isInRide) return true;
  rideManager->Dismount(true);
  if (!GameOfTheSeasonManager::IsInSeason()) {
    rideManager->ResetDismountTime(false);
    return true;
  }
  if (!IsPlayerAvatar() || !GameSceneManager::GetInstance()->IsUseClientSkill() || IsSwitchScene) return true;
  rideManager->ResetDismountTime(true);
  return !is_in_loading() && !wearsChosenModel();
}

void EntityAvatar::ChangeActorFromTimer() {
  SCRIPTED(ChangeActorFromTimer);
  isFromTimer = true;
  ChangeActor();
  isFromTimer = false;
  // While the load goes on, ChangeActor keeps needToCreateActorId set and the timer runs on.
  // Setting timerId to 0 lets the next change that has to wait start a timer again.
  if (needToCreateActorId == 0) TimerHeap::DelTimer(std::exchange(timerId, 0));
}

static void showMainCamera(bool on) {
  if (const auto camera = CameraManager::GetInstance()->mainCamera) camera->enabled(on);
}

// The camera would jump while the bone that it follows is replaced.
void EntityAvatar::isChangingAvatar(bool value) {
  isChangingAvatar_ = value;
  if (!IsPlayerAvatar()) return;
  showMainCamera(!value);
  // Brings the camera back after a while even if no call with false ends the change.
  if (value) TimerHeap::AddTimer(2000, 0, [] { showMainCamera(true); });
}

// ---- when it has loaded

void EntityAvatar::OnActorLoaded() {
  SCRIPTED(OnActorLoaded);
  if (isInWorld && actor() && rideManager) rideManager->ResetDismountTime(true);
  EntityCreature::OnActorLoaded();
  if (const Handle<ACTActor> model = actor()) {
    SetTransparent(false);
    model->actorController->usePlayerController(false);
    equipManager->OnActorLoaded();
    paceMagicWeapon();
    effectEventManager->OnActorLoaded();
    model->actorState->BaseSpeed = 4.7f;
    if (!_scaleMlps.empty()) UpdateActorScaleByMlp();
    OnAvatarLoadFinish();
    visible(false);  // until it has its animations
    model->actorController->alwaysCheckGround = true;
    if (!IsDeath()) UpdateDeadVisible(true);
    if (GameSceneManager::GetInstance()->inCombatScene()) RefreshLifeBarVisible();
  }
  ResetCityState();
  faceCameraIfOffline();
}

void EntityAvatar::ResetCityState() {
  SCRIPTED(ResetCityState);
  // During a load the city state is left out, and the next step follows at once.
  if (is_in_loading()) return OnControllerLoaded();
  const bool inCity = !GameSceneManager::GetInstance()->inCombatScene();
  ACTSystemAdapter::SetActorCityState(actor(), inCity, vocation, wornFashion(),
                                      bind(this, &EntityAvatar::OnControllerLoaded));
}

// May run as a callback some time after the request. By then the avatar may have left the world or
// lost his model, hence the checks of isInWorld and actor().
void EntityAvatar::OnControllerLoaded() {
  SCRIPTED(OnControllerLoaded);
  if (!isInWorld) return;
  // Ends the hiding begun in OnActorLoaded, unless one of his states forbids it. Without a
  // stateManager he is shown.
  visible(!stateManager || stateManager->CanDO(CharacterAction::VISIBLE));
  if (!actor()) return;
  if (UnderObservation()) CameraManager::GetInstance()->SetFollowingTarget(cameraSlot());
  const Ref<ACTAnimationController> animation = actor()->animationController;
  ridesAwaitRevival_ = IsDeath();
  // The dead get neither the riding nor the ready animation, whatever isInRide says.
  if (IsDeath()) {
    animation->Die();
    return rideManager->OnDeath();
  }
  if (isInRide)
    animation->PlayRidingAction(nullptr);
  else
    animation->ReturnReady();
  rideManager->OnControllerLoaded();
}

void EntityAvatar::is_net_connected(uint8_t value) {
  is_net_connected_ = value;
  faceCameraIfOffline();
}

// Called when the connection state changes and again when the model has loaded, since either may
// come first. Without an actor it does nothing.
void EntityAvatar::faceCameraIfOffline() {
  if (is_net_connected_ == 0 && !IsPlayerAvatar() && actor())
    actor()->rotation(Quat::euler({0, yawTowardsCamera(), 0}));
}

// The model's controller is a capsule, too, but can't be tapped.
static eng::CapsuleCollider* capsuleOf(eng::Node& model) {
  for (eng::CapsuleCollider* capsule : model.all<eng::CapsuleCollider>())
    if (!cast<eng::CharacterController>(capsule)) return capsule;
  return nullptr;
}

void EntityAvatar::AddBoxCollider() {
  SCRIPTED(AddBoxCollider);
  EntityCreature::AddBoxCollider();
  eng::CapsuleCollider* capsule = capsuleOf(actor()->node());
  if (IsPlayerAvatar()) {
    if (capsule) capsule->enabled(false);  // another player has worn this model
    return;
  }
  if (!capsule) capsule = actor()->node().add<eng::CapsuleCollider>();
  actor()->actorController->SetRadius(0);
  // Radius and height are looked up by fashion, so an avatar without clothes is measured by his
  // vocation's default.
  const int32_t fashion =
      cloth_dress_id_ != 0 ? int32_t(cloth_dress_id_) : GameData::create_player_helper::GetDefaultFashionId(vocation);
  const float height = GameData::fashion_helper::GetHeight(fashion);
  // A model that the player has worn comes with its capsule switched off.
  capsule->enabled(true);
  capsule->radius(GameData::fashion_helper::GetRadius(fashion));
  capsule->height(height);
  // With its middle at half its height, the capsule stands on the model's origin: a height of 2
  // puts the centre at 1, and it reaches from 0 to 2.
  capsule->centre({0, height / 2, 0});
}

// ---- its looks

void EntityAvatar::SetTransparent(bool value) {
  SCRIPTED(SetTransparent, value);
  if (actor()) actor()->equipController->isTransparent(value);
}
void EntityAvatar::ChangeSelfShadingLightDirWithDir(Vec3 forward) {
  SCRIPTED(ChangeSelfShadingLightDirWithDir, forward);
  if (actor()) actor()->equipController->ChangeSelfShadingLightDir(forward);
}

void EntityAvatar::pet_hide(uint32_t value) {
  // The value is stored for any avatar, but only a real change of the player's own goes further.
  if (std::exchange(pet_hide_, value) == value || !IsPlayerAvatar()) return;
  RefreshActorVisible();
  GameRenderManager::GetInstance()->SetPlayerAvatarPetVisible(value == 0);
}

void EntityAvatar::RefreshActorVisible() {
  SCRIPTED(RefreshActorVisible);
  EntityCreature::RefreshActorVisible();
  if (const auto pet = cast<EntityMonsterBase>(TessikWorld::GetEntity(pet_monster_eid)))
    pet->actorVisible(actorVisible() && pet_hide_ == 0);
}

bool EntityAvatar::showsBillboard() const {
  return CanDisplay() &&
         GameData::inst_type_operate_helper::IsShowPlayerInfoItem(GameSceneManager::GetInstance()->chapterType());
}
void EntityAvatar::RefreshBillboardVisible() {
  SCRIPTED(RefreshBillboardVisible);
  if (showsBillboard())
    ShowBillboard();
  else
    HideBillboard();
}

// On a ride the mark of the target lies at the ride's feet.
void EntityAvatar::TryChangeEffect() {
  SCRIPTED(TryChangeEffect);
  EntityCreature::TryChangeEffect();
  if (actor() && actor()->isRiding()) {
    // The pet's id is the ride's id without its last two digits: 1203 gives 12. For the player,
    // active_ride_id stands in while ride_id is 0.
    const auto pet = int32_t((ride_id == 0 && IsPlayerAvatar() ? active_ride_id : ride_id) / 100);
    ChangeEffect(lock_effect, -GameData::pet_helper::GetHeight(pet), GameData::pet_helper::GetScale(pet));
  } else {
    // Off the ride, offset and scale go back to neutral, or the mark would keep the ride's values.
    ChangeEffect(lock_effect, 0, 1);
  }
  CheckAndSetMagicFormationParent();
}

void EntityAvatar::CheckAndSetMagicFormationParent() {
  SCRIPTED(CheckAndSetMagicFormationParent);
  if (const auto formation = actor() ? actor()->equipController->equipMagicFormation : nullptr)
    formation->CheckAndSetParent();
}

// False only if there is a ride, and for the player only if that ride is shown. So controlActor
// can use rideManager without a test of its own.
bool EntityAvatar::is_use_selfActor() const {
  GETTER(is_use_selfActor);
  if (!rideManager || !rideManager->ride()) return true;
  return IsPlayerAvatar() && !GameRenderManager::GetInstance()->playerRideVisible();
}
Handle<ACTActor> EntityAvatar::controlActor() const {
  GETTER(controlActor);
  return is_use_selfActor() ? actor() : rideManager->ride();
}
