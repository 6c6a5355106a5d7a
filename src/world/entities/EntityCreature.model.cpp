/*
 * Gets a creature's model from the pool, fits it to the creature and gives it back. CreateActor
 * sends the request, takeModel checks what arrives and claims it, and OnActorLoaded places it and
 * sets up what hangs on it. An avatar's former model stays until OnAvatarLoadFinish releases it.
 * Ownership ties the steps together: a model counts as the creature's only while its owner says
 * so. Calls for place, layer and size are passed on to the current model and mostly do nothing
 * without one.
 */
#include "actor/ACTActor.h"
#include "actor/ACTActorController.h"
#include "actor/ACTAnimationController.h"
#include "actor/ActorSelectTrigger.h"
#include "actor/data/ACTDataEquipment.h"
#include "actor/events/ActorACTHandler.h"
#include "actor/pools/GameObjectPoolManager.h"
#include "combat/buffs/ActorChangedManager.h"
#include "combat/buffs/BufferManager.h"
#include "combat/buffs/StateManager.h"
#include "combat/drops/DropItemOwnerManager.h"
#include "combat/movement/MoveManager.h"
#include "combat/targeting/SkillLockManager.h"
#include "core/log/LoggerHelper.h"
#include "developer/inspectors/attach.h"
#include "features/dungeon/CopyData.h"
#include "render/quality/DeviceSetting.h"
#include "script/ScriptTable.h"
#include "tables/system/global_params_helper.h"
#include "world/ai/EntityAI.h"
#include "world/cameras/CameraManager.h"
#include "world/cameras/CameraUtil.h"
#include "world/drama/DramaManager.h"
#include "world/entities/EntityDummy.h"
#include "world/entities/models.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

Handle<ACTActor> EntityCreature::actor() const {
  GETTER(actor);
  return actor_ && actor_->owner() == this ? actor_ : nullptr;
}
void EntityCreature::actor(Handle<ACTActor> value) {
  SETTER(actor, value);
  actor_ = value;
  // actor() compares the owner, so a model that was stored without this would read as none.
  // Storing none leaves the owner of the previous model as it is; releaseModel is what clears it.
  if (value) value->owner(this);
}
Handle<ACTActor> EntityCreature::preActor() const {
  GETTER(preActor);
  return preActor_ && preActor_->owner() == this ? preActor_ : nullptr;
}
bool EntityCreature::is_in_loading() const {
  GETTER(is_in_loading);
  return modelRequest_.loading();
}
bool EntityCreature::is_use_selfActor() const {
  GETTER(is_use_selfActor);
  return true;
}
bool EntityCreature::modelNormalQuality() const {
  GETTER(modelNormalQuality);
  return false;
}
bool EntityCreature::GetModelNormalQuality() const {
  SCRIPTED(GetModelNormalQuality);
  return modelNormalQuality();
}
int32_t EntityCreature::GetSpaceQualitySetting() const {
  SCRIPTED(GetSpaceQualitySetting);
  return DeviceSetting::qualityType();
}
bool EntityCreature::CanRelease() const {
  SCRIPTED(CanRelease);
  return true;
}

Handle<ACTActor> EntityCreature::controlActor() const {
  GETTER(controlActor);
  // The model that moves can differ from the creature's own, and the manager decides which it is.
  // Without a manager its own model has to do.
  if (actorChangedManager) return actorChangedManager->controlActor();
  LoggerHelper::Error("actorChangedManager==null!请查找原因！");
  return actor();
}

// ---- getting it and giving it back

void EntityCreature::CreateActor() {
  SCRIPTED(CreateActor);
  if (actorLoaded || actorID == 0) return;
  // Set before the request goes out, so that an answer arriving within the call could still clear
  // it. It means asked for, not arrived: a second call returns above while the first is on its
  // way.
  actorLoaded = true;
  const auto answer = modelRequest_.expect(bind(this, &EntityCreature::takeModel), &returnToPool);
  GameObjectPoolManager::GetInstance()->CreateActorGameObject(actorID, answer, isDramaEntity(), modelNormalQuality());
}

// Whose new clothes can't be had puts the old ones on again, and with them his effects and his ride.
static void wearFormerModel(EntityCreature& creature) {
  const Handle<ACTActor> former = creature.preActor();
  // Stops the fallback from repeating itself: if the former model can't be had either, actorID
  // already equals its id and no further request follows.
  if (!former || modelIdOf(*former) == creature.actorID) return;
  creature.actorID = modelIdOf(*former);
  // CreateActor would return at once if this were still set.
  creature.actorLoaded = false;
  creature.CreateActor();
}

void EntityCreature::takeModel(ACTActor* model) {
  modelRequest_.take();
  if (!model) {
    LoggerHelper::Error("CreateActor error by " + toText(actorID));
    // Without a former model actorLoaded stays set, so the id that failed isn't asked for again
    // until something clears the flag.
    return wearFormerModel(*this);
  }
  // An avatar is dressed by the rules of the map, and the player's model may come before the server has named one.
  // Whoever gets its model too early asks again when it enters its space.
  const bool awaitsMap = IsEntityAvatar() && !isInSpace && GameSceneManager::GetInstance()->curMapID() == 0;
  const bool isTooEarly = !isInWorld || awaitsMap;
  // Lets the later CreateActor through. A model that merely has the wrong id, because actorID
  // changed while it loaded, goes back without touching the flag.
  if (isTooEarly) actorLoaded = false;
  if (isTooEarly || modelIdOf(*model) != actorID) return returnToPool(model);
  // Comes before the steps below, since they reach the model through actor(), which needs the
  // owner to be set.
  actor(model);
  model->position(position());  // before its buffs show, some of them on the ground where it stands
  // The order matters: this puts the whole model on "Actor", and RefreshActorCollidable then sets
  // its own layer without the children.
  if (IsMonster()) SetActorLayer("Actor", true);
  RefreshActorCollidable();
  RefreshActorVisible();
  if (bufferManager) bufferManager->OnActorLoaded();
  // If the player has already targeted this creature, the mark can now be put on its model.
  if (const auto player = PlayerAvatar::Player(); player && player->lock_target_id() == id)
    player->CheckLockTargetEffect();
  OnActorLoaded();
  attachInspectors(*this);
}

float EntityCreature::yawTowardsCamera() {
  // The camera's initial yaw turned half round, plus an offset from the tables: 45 with an offset
  // of 10 gives -125.
  return CameraManager::GetInstance()->initRotationY() - 180 +
         float(GameData::global_params_helper::GetMonsterRotationY());
}

// A dummy that comes back from being parked may stand anywhere on its way.
static Vec3 homeOf(EntityCreature& creature) {
  const auto* dummy = cast<EntityDummy>(&creature);
  const Vec3 here = creature.position();
  // A bornPos of zero counts as not set. Height comes from where the dummy stands now: born at
  // (10, 0, 20) and standing at (14, 3, 25), its home is (10, 3, 20).
  return dummy && dummy->bornPos != Vec3() ? Vec3(dummy->bornPos.x, here.y, dummy->bornPos.z) : here;
}

void EntityCreature::OnActorLoaded() {
  SCRIPTED(OnActorLoaded);
  if (!isInWorld) return DestroyActor();
  const Handle<ACTActor> model = actor();
  if (!model) return;
  model->position(position());
  model->rotation(cast<EntityDummy>(this) ? Quat::euler({0, yawTowardsCamera(), 0}) : rotation);
  const Ref<ACTActorController> body = model->actorController;
  // A negative boxRadius, as by default, leaves the model its own radius.
  if (boxRadius >= 0) body->SetRadius(boxRadius);
  if (const auto dungeons = ofPlayer<CopyData>(); dungeons && dungeons->open_box()) AddBoxCollider();
  model->node().getOrAdd<ActorSelectTrigger>()->id = id;
  // Read after SetRadius, so a boxRadius that was set serves here too. Once filled in, hitRadius
  // is no longer negative and a later model doesn't replace it.
  if (hitRadius < 0) hitRadius = body->GetRadius();
  model->ToGround();
  // Takes over the height that ToGround has found. It has to precede SetBornPosition, because
  // homeOf reads the height from the creature's position.
  SetPositionY(model->position().y);
  if (entityAI) entityAI->SetBornPosition(homeOf(*this));
  InitProjection();
  InitModelShader();
  if (stateManager) stateManager->OnStateChange();
  if (skillLockManager) skillLockManager->InitSkillLockBuff();

  constexpr uint32_t kAlwaysAnimatedMonster = 2418;
  const auto* monster = cast<EntityMonsterBase>(this);
  if (isDramaEntity() || (monster && monster->monster_id() == kAlwaysAnimatedMonster))
    model->animationController->SetCullingMode(eng::Animator::Culling::AlwaysAnimate);
  // A model from the pool may still carry the handler of its last use, which is reset rather than
  // added a second time.
  if (ActorACTHandler* handler = model->node().get<ActorACTHandler>()) {
    handler->enabled(true);
    handler->Reuse();
  } else {
    model->node().add<ActorACTHandler>()->Init();
  }
  // Written for both cases, since a pooled model may keep the setting of its former owner.
  body->alwaysCheckGround = _isDramaEntity;
  // Whoever gets its model while a drama hides the others has to be hidden as well.
  if (!DramaManager::GetInstance()->currentShowOtherEntities && !isDramaEntity()) UpdateDramaVisible(false);
  ChangeSelfShadingLightDir();
}

void EntityCreature::OnAvatarLoadFinish() {
  SCRIPTED(OnAvatarLoadFinish);
  if (const int64_t rideId = scriptNumber("rideIdWhenLoadingActor"); rideId > 0 && actor()) {
    actor()->rideId = int32_t(rideId);
    // Reset so that the next load doesn't take the same ride again. The table exists here, since
    // scriptNumber gives 0 without one.
    luaScritp->set("rideIdWhenLoadingActor", 0);
  }
  if (IsPlayerAvatar()) CameraManager::GetInstance()->SetFollowingTarget(CameraUtil::GetDefaultCameraTarget());
  if (!IsEntityAvatar()) return;
  releaseFormerModel();
  PlayBattleSpiritEffect(false);
  PlayBattleSeasonSpiritEffect();
  UpdateProjection();
}

void EntityCreature::releaseModel(Handle<ACTActor> model) {
  if (!model) return;
  // From here on actor() and preActor() read as none for this model, even where a handle to it is
  // still stored.
  model->owner(nullptr);
  if (CanRelease()) return returnToPool(model.get());
  eng::destroy(&model->node());
}

void EntityCreature::releaseFormerModel() {
  // Both may be the same model; releasing it then would take away the one in use.
  if (preActor() != actor()) releaseModel(preActor());
  preActor_ = nullptr;
}

// Gives nothing back, so a model that is still owned must go through releaseModel first, as in
// DestroyActor. Clearing actorLoaded allows the next request.
void EntityCreature::forgetModel() {
  modelRequest_.cancel();
  projectionRequest_.cancel();
  actorLoaded = false;
  actor_ = nullptr;
}

void EntityCreature::DestroyActor() {
  SCRIPTED(DestroyActor);
  releaseModel(actor());
  if (dropItemOwnerManager) dropItemOwnerManager->OnDestroyActor();
  forgetModel();
}

// Unlike DestroyActor it leaves actorLoaded and a pending request alone, so CreateActor doesn't
// fetch a replacement by itself while the flag is set.
void EntityCreature::CollectActor() {
  SCRIPTED(CollectActor);
  if (!IsEntityAvatar()) return;
  releaseModel(actor());
  actor_ = nullptr;
}

void EntityCreature::AddBoxCollider() { SCRIPTED(AddBoxCollider); }
void EntityCreature::InitModelShader() { SCRIPTED(InitModelShader); }
void EntityCreature::ChangeSelfShadingLightDir() {
  SCRIPTED(ChangeSelfShadingLightDir);
  ChangeSelfShadingLightDirWithDir(CameraManager::GetInstance()->forward());
}
void EntityCreature::ChangeSelfShadingLightDirWithDir(Vec3 forward) {
  SCRIPTED(ChangeSelfShadingLightDirWithDir, forward);
}

// ---- place, layer and size

Found<eng::Node> EntityCreature::GetTransform() const {
  SCRIPTED(GetTransform);
  const Handle<ACTActor> model = actor();
  return model ? model->GetTransform() : nullptr;
}

void EntityCreature::SetRotation(const Quat& newRotation) {
  SCRIPTED(SetRotation, newRotation);
  Entity::SetRotation(newRotation);
  if (const Handle<ACTActor> model = actor()) model->rotation(newRotation);
}

void EntityCreature::Teleport(const Vec3& newPosition) {
  SCRIPTED(Teleport, newPosition);
  if (ignore_teleport) return;
  Entity::Teleport(newPosition);
  if (moveManager) moveManager->Stop();
  const Handle<ACTActor> model = actor();
  if (!model) return;
  // The model keeps its own height until ToGround corrects it; the height in newPosition isn't
  // used for it.
  model->position({newPosition.x, model->position().y, newPosition.z});
  model->ToGround();
}

void EntityCreature::FaceToPosition(Vec3 targetPos) {
  SCRIPTED(FaceToPosition, targetPos);
  if (actor()) actor()->FaceTo(targetPos);
}
float EntityCreature::GetHeight() const {
  SCRIPTED(GetHeight);
  return actor() ? actor()->actorController->GetHeight() : -1;
}

std::string EntityCreature::GetDefaultLayer() const {
  SCRIPTED(GetDefaultLayer);
  return "NotPhysicMove";
}
std::string EntityCreature::GetActorLayer() const {
  SCRIPTED(GetActorLayer);
  return actor() ? actor()->GetLayer() : "";
}
void EntityCreature::SetActorLayer(const std::string& layerName, bool includeChildren) {
  SCRIPTED(SetActorLayer, layerName, includeChildren);
  if (actor()) actor()->SetLayer2(layerName, includeChildren);
}
void EntityCreature::collidable(bool value) {
  // Without a model the value is just kept, and takeModel applies it on arrival.
  if (std::exchange(collidable_, value) != value) RefreshActorCollidable();
}
void EntityCreature::RefreshActorCollidable() {
  SCRIPTED(RefreshActorCollidable);
  SetActorLayer(collidable_ ? GetDefaultLayer() : "Ghost", false);
}

void EntityCreature::AddScaleMlp(float value) {
  SCRIPTED(AddScaleMlp, value);
  if (value == 1) return;
  _scaleMlps.push_back(value);
  UpdateActorScaleByMlp();
}
void EntityCreature::RemoveScaleMlp(float value) {
  SCRIPTED(RemoveScaleMlp, value);
  if (value == 1) return;
  // Removes a single entry, so a factor added twice must be removed twice. The comparison is
  // exact: pass the very value that was added.
  if (const auto found = std::ranges::find(_scaleMlps, value); found != _scaleMlps.end()) _scaleMlps.erase(found);
  UpdateActorScaleByMlp();
}
void EntityCreature::UpdateActorScaleByMlp() {
  SCRIPTED(UpdateActorScaleByMlp);
  // Multiplied anew from the list instead of divided, so no rounding error builds up. Factors 2
  // and 1.5 give 3; without the 2 it is 1.5, and an empty list gives 1.
  float product = 1;
  for (const float factor : _scaleMlps) product *= factor;
  ChangeScale(product);
}
void EntityCreature::ChangeScale(float scale) {
  SCRIPTED(ChangeScale, scale);
  if (actor()) actor()->node().localScale({scale, scale, scale});
}
