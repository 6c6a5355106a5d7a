/*
 * Loads two effects that follow the owner and decides when they show. Create starts both loads,
 * and each callback passes through attach, which checks the owner again and sets up the following.
 * A rise in level switches one effect on, and Update switches it off. Destroy drops the effects
 * but keeps the listeners, so Create can run again for a new model; Release ends both.
 */
#include "combat/movement/FindPathComponent.h"

#include "actor/ACTActor.h"
#include "combat/movement/PlayerFollowingComponent.h"
#include "core/Global.h"
#include "engine/Effect.h"
#include "engine/time.h"
#include "events/CameraEvents.h"
#include "world/cameras/CameraManager.h"
#include "world/entities/EntityCreature.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(FindPathComponent)

FindPathComponent::FindPathComponent(EntityCreature* owner) : _owner(owner) {}
void FindPathComponent::made() { AddEventListeners(); }

void FindPathComponent::Release() {
  SCRIPTED(Release);
  Destroy();
  if (_owner) RemoveEventListeners();
  _owner = nullptr;
}

void FindPathComponent::AddEventListeners() {
  SCRIPTED(AddEventListeners);
  listeners_.watch(*_owner, "level", bind(this, &FindPathComponent::LevelChange));
  listeners_.listen(CameraEvents::CHANGE_DEFAULT_CAMERA_PARAMS,
                    bind(this, &FindPathComponent::OnDefaultCameraParamsChanged));
}

void FindPathComponent::RemoveEventListeners() {
  SCRIPTED(RemoveEventListeners);
  listeners_.clear();
}

void FindPathComponent::Create() {
  SCRIPTED(Create);
  // Keeps a second call from loading both effects again while the path's effect is there.
  if (_findPathFx) return;
  _findPathFx.load("Fx/UI/fx_xunlu.prefab", [this](eng::Node*) {
    if (attach(_findPathFx, true)) ResetParent();
  });
  LoadLevelUpFx();
}

void FindPathComponent::LoadLevelUpFx() {
  SCRIPTED(LoadLevelUpFx);
  _levelUp.load("Fx/UI/fx_ui_levelup.prefab", [this](eng::Node*) {
    if (attach(_levelUp, false)) _levelUp->active(false);
  });
}

bool FindPathComponent::attach(Loan<eng::Node>& effect, bool turnsAlong) {
  // The owner may have left or lost his model during loading. Destroy then clears both loans, so
  // the test below catches this as well as a failed load.
  if (!_owner || !_owner->isInWorld || !_owner->actor()) Destroy();
  if (!effect) return false;
  ResetRotation(effect.get());
  effect->keep();
  auto* following = effect->getOrAdd<PlayerFollowingComponent>();
  following->offset = {0, 0.05f, 0};
  following->needRotation = turnsAlong;
  return true;
}

void FindPathComponent::Destroy() {
  SCRIPTED(Destroy);
  _findPathFx.clear();
  _levelUp.clear();
}

void FindPathComponent::SetFindPathFxActive(bool active) {
  SCRIPTED(SetFindPathFxActive, active);
  if (_findPathFx) _findPathFx->active(active);
}

void FindPathComponent::ResetParent() {
  SCRIPTED(ResetParent);
  if (_findPathFx) SetFindPathFxActive(!InCity() && _owner->CanDisplay());
}

bool FindPathComponent::InCity() const {
  SCRIPTED(InCity);
  return GameSceneManager::GetInstance()->IsInCity();
}

void FindPathComponent::ResetRotation(Handle<eng::Node> object) const {
  SCRIPTED(ResetRotation, object);
  const auto camera = CameraManager::GetInstance()->mainCamera;
  if (!object || !camera) return;
  const Vec3 angles = object->localEuler();
  // Only the yaw is taken over; the effect keeps its own tilt.
  object->localEuler({angles.x, camera->rotationY, angles.z});
}

void FindPathComponent::OnDefaultCameraParamsChanged() {
  SCRIPTED(OnDefaultCameraParamsChanged);
  ResetRotation(_levelUp.get());
}

void FindPathComponent::LevelChange() {
  SCRIPTED(LevelChange);
  const int32_t level = _owner->level();
  // The new level is stored in any case and the old one compared: 4 to 5 is a rise, 5 to 4 is not,
  // and reaching 1 never counts.
  const bool hasRisen = std::exchange(_currentLevel, level) < level && level != 1;
  // A rise that comes before the effect has loaded is not shown later, since _currentLevel has
  // already moved on.
  if (!hasRisen || Global::isDevado || !_levelUp) return;
  _levelUpTime = eng::realTimeD();
  _levelUp->active(true);
}

void FindPathComponent::Update() {
  SCRIPTED(Update);
  // Counted from the latest rise, so another one within that time starts it afresh.
  if (_levelUp && eng::realTimeD() - _levelUpTime > 2) _levelUp->active(false);
}

float FindPathComponent::GetParticleLifeTime(eng::Node* object, float lifeTime) {
  SCRIPTED_STATIC(FindPathComponent, GetParticleLifeTime, object, lifeTime);
  // The largest value wins: lifeTime 3, duration 2, delay 1, lifetime 2 and most 2 give 1 + 2 * 2
  // = 5. Without effects lifeTime comes back unchanged.
  for (const eng::Effect* effect : object->below<eng::Effect>(true))
    lifeTime = std::max({lifeTime, effect->duration, effect->delay + effect->lifetime * float(effect->most)});
  return lifeTime;
}
