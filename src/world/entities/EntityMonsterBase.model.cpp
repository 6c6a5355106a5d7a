/*
 * Fits out a freshly loaded model as a monster, and lets go of it at the end. OnActorLoaded leads
 * the way from the corpse controller through the creature's own steps to life bar, scale, birth
 * and visibility. Animation off the screen is switched on by PlayBornAnimation and off by
 * ResetTimer, whether the time has run out or the monster is leaving. Settings of the skins go
 * through skinsOf(), whose list is empty without a model.
 */
#include "actor/ACTActor.h"
#include "actor/ACTActorController.h"
#include "actor/ACTAnimationController.h"
#include "actor/ACTDataState.h"
#include "actor/death/ActorDeathController.h"
#include "actor/equipment/ACTEquipController.h"
#include "core/log/LoggerHelper.h"
#include "engine/world/Collider.h"
#include "engine/world/Renderer.h"
#include "net/TessikWorld.h"
#include "render/objects/TwinkleRim.h"
#include "tables/combat/monster_helper.h"
#include "world/entities/EntityAvatar.h"
#include "world/entities/EntityMonsterBase.h"
#include "world/scenes/GameSceneManager.h"

using GameData::monster_helper;

Handle<ActorDeathController> EntityMonsterBase::actorDeathController() const {
  GETTER(actorDeathController);
  return actor() ? actor()->node().get<ActorDeathController>() : nullptr;
}

void EntityMonsterBase::OnActorLoaded() {
  SCRIPTED(OnActorLoaded);
  // It is there first, because the creature's own steps show a monster that arrives dead as dead.
  if (actor()) prepareCorpse();
  EntityCreature::OnActorLoaded();
  // The model is fetched only after the creature's own steps, and what follows is skipped if there
  // is none by then.
  const Handle<ACTActor> model = actor();
  if (!model) return;
  if (GameSceneManager::GetInstance()->inCombatScene()) HandleLifeBar();
  model->actorState->BaseSpeed = GetActorOwnerSpeed();
  ResetScale();
  PlayBornAnimation();
  model->actorController->alwaysCheckGround = true;
  // A pet is seen only while its master is visible and has pet_hide at 0. If no avatar is found
  // under avatar_id_, the visibility stays as it is.
  if (const auto master = cast<EntityAvatar>(TessikWorld::GetEntity(avatar_id_)))
    actorVisible(master->actorVisible() && master->pet_hide() == 0);
}

void EntityMonsterBase::prepareCorpse() const {
  Handle<ActorDeathController> corpse = actorDeathController();
  // A model can come with a controller from earlier use, which is then enabled and reset instead
  // of adding a second one. The three values below are set in both cases, since they depend on the
  // present row.
  if (corpse) {
    corpse->enabled(true);
    corpse->Reuse();
  } else {
    corpse = actor()->node().add<ActorDeathController>();
  }
  corpse->disappearType = monster_helper::GetDisappearType(row());
  // The table gives milliseconds: 2500 becomes 2.5 s.
  corpse->disappearTime = float(monster_helper::GetDisappearTime(row())) / 1000;
  corpse->effectEvents = monster_helper::GetDieEvents(row());
}

// A corpse plays its death to the end, and goes back to the pool then.
void EntityMonsterBase::DestroyActor() {
  SCRIPTED(DestroyActor);
  if (const auto corpse = actorDeathController()) {
    // The model can outlast this entity as a corpse, so its link to the entity is cut before the
    // controller takes over. The entity forgets the model in either case.
    actor()->owner(nullptr);
    corpse->DestroyActor(CanRelease());
  }
  forgetModel();
}

void EntityMonsterBase::AddBoxCollider() {
  SCRIPTED(AddBoxCollider);
  EntityCreature::AddBoxCollider();
  if (!actor()) return;
  actor()->actorController->SetRadius(0);
  if (monster_helper::IsLittleMonster(row()) && GameSceneManager::GetInstance()->IsInField()) return;
  // boxRadius is used as the full edge of a cube. With 1.5 the centre lies 0.75 up, so the cube
  // reaches from the model's origin to 1.5 above it. Little monsters in the field have returned
  // before this and get no box here.
  eng::BoxCollider& body = *actor()->node().getOrAdd<eng::BoxCollider>();
  body.size({boxRadius, boxRadius, boxRadius});
  body.centre({0, boxRadius / 2, 0});
}

void EntityMonsterBase::ResetScale() {
  SCRIPTED(ResetScale);
  // The server sends tenths, so 15 means 1.5; a client entity takes its scale from the table
  // instead.
  const float wanted = TessikWorld::IsClientEntity(this) ? monster_helper::GetMonsterScale(row()) : float(scale) * 0.1f;
  if (wanted == 0) LoggerHelper::Warning(fmt("a monster has no scale, so nobody sees it: {0}", monster_id_str));
  // ownScale_ still holds the factor added last time, and exactly that one must be taken out
  // before the new one goes in, or the factors would pile up when this runs again.
  RemoveScaleMlp(ownScale_);
  ownScale_ = nearly(wanted, 1) ? 1 : wanted;
  AddScaleMlp(ownScale_);
  UpdateActorScaleByMlp();
}

void EntityMonsterBase::HandleLifeBar() {
  SCRIPTED(HandleLifeBar);
  // The cell is read again only when the first number is Never, so it is known to exist. A lone -1
  // leaves the bar alone, but a second number in the cell still gets it refreshed.
  if (hpShow() != HpShow::Never || monster_helper::GetMonsterHpShow(row())->size() > 1) RefreshLifeBarVisible();
}

void EntityMonsterBase::RefreshBillboardVisible() {
  SCRIPTED(RefreshBillboardVisible);
  if (hpShow() != HpShow::Always) return;
  if (CanDisplay())
    ShowBillboard();
  else
    HideBillboard();
}

void EntityMonsterBase::ChangeReadyDamagedState(bool isDamaged) {
  SCRIPTED(ChangeReadyDamagedState, isDamaged);
  if (actor()) actor()->animationController->ChangeReadyDamagedState(isDamaged);
}

// ---- its birth

void EntityMonsterBase::PlayBornAnimation() {
  // Needs a model, which OnActorLoaded has checked before calling. A monster that skips its birth
  // doesn't pass CallBack on, so no timer is started for it here.
  SCRIPTED(PlayBornAnimation);
  if (is_not_play_spawn_anim == 1) return;
  if (!monster_helper::IsLittleMonster(row())) SetUpdateWhenOffScreen(true);
  actor()->animationController->PlayAction(monster_helper::GetBornAni(row()), bind(this, &EntityMonsterBase::CallBack));
}
void EntityMonsterBase::CallBack() {
  SCRIPTED(CallBack);
  if (!monster_helper::IsLittleMonster(row())) timer = 4;
}
void EntityMonsterBase::ResetTimer() {
  SCRIPTED(ResetTimer);
  timer = 0;
  TimerCallBack();
}
void EntityMonsterBase::TimerCallBack() {
  SCRIPTED(TimerCallBack);
  if (!monster_helper::IsLittleMonster(row())) SetUpdateWhenOffScreen(false);
}

// An empty list stands for no model, so ResetTimer can run while leaving even if the model never
// loaded.
static std::vector<Handle<eng::Renderer>> skinsOf(const Handle<ACTActor>& model) {
  return model ? model->equipController->GetSkinnedMeshRenderers() : std::vector<Handle<eng::Renderer>>();
}

void EntityMonsterBase::SetUpdateWhenOffScreen(bool update) {
  SCRIPTED(SetUpdateWhenOffScreen, update);
  for (const auto& skin : skinsOf(actor())) skin->updateWhenOffscreen = update;
}

// ---- its shading

void EntityMonsterBase::SetModelShader(int32_t shaderId) {
  SCRIPTED(SetModelShader, shaderId);
  // Zero leaves a rim that is already there as it is; ResetModelShader is what ends one.
  if (shaderId == 0) return;
  try {
    for (const auto& skin : skinsOf(actor())) {
      TwinkleRim& rim = *skin->node().getOrAdd<TwinkleRim>();
      rim.enabled(true);
      rim._MinStreng = 0.2f;
      rim._MaxStreng = 2.5f;
      rim._Frequency = 3;
      rim.SetRimColor(shaderId == 1 ? GOLD_COLOR : BLUE_COLOR);
    }
  } catch (const Error&) {
    LoggerHelper::Error(fmt("怪物的模型shader使用出错，怪物id = {0}.", monster_id_));
  }
}

void EntityMonsterBase::ResetModelShader() {
  SCRIPTED(ResetModelShader);
  for (const auto& skin : skinsOf(actor())) {
    // Only a rim that exists is reset, and it is disabled rather than removed, so that
    // SetModelShader can enable the same one again.
    TwinkleRim* rim = skin->node().get<TwinkleRim>();
    if (!rim) continue;
    rim->ResetRim();
    rim->enabled(false);
  }
}

void EntityMonsterBase::ChangeSelfShadingLightDir(const Ref<eng::Material>& mat, Vec3 cameraForward) {
  SCRIPTED(ChangeSelfShadingLightDir, mat, cameraForward);
  const Vec3 light = GetShadingLightDir(mat);
  // A positive product means that the light points the same way as the camera, and it is then
  // turned half a circle about the vertical axis. For a camera of (0, 0, 1), a light of (0, 0.6,
  // 0.8) gives 0.8 and becomes (0, 0.6, -0.8); a second call gives -0.8 and changes nothing.
  if (cameraForward.dot(light) > 0) SetShadingLightDir(mat, {-light.x, light.y, -light.z});
}
Vec3 EntityMonsterBase::GetShadingLightDir(const Ref<eng::Material>& mat) const {
  SCRIPTED(GetShadingLightDir, mat);
  return normalise(Vec3(mat->number("_LightDirX"), mat->number("_LightDirY"), mat->number("_LightDirZ")));
}
void EntityMonsterBase::SetShadingLightDir(const Ref<eng::Material>& mat, Vec3 vec) {
  SCRIPTED(SetShadingLightDir, mat, vec);
  mat->set("_LightDirX", vec.x);
  mat->set("_LightDirY", vec.y);
  mat->set("_LightDirZ", vec.z);
}
