/*
 * Runs one reusable effect from READY through PLAYING to ENDED; Reset makes it READY again. Place,
 * scale and visibility are stored in the effect itself and copied to the instance borrowed from
 * the object pool, so they can be set before there is one. Update drives it: it starts a ready
 * effect, then counts time, retries a failed loading, follows its node and shows the instance once
 * it is in view.
 */
#include "actor/effects/ACTVisualFx.h"

#include "actor/ACTSystemDriver.h"
#include "actor/ACTSystemTools.h"
#include "actor/loading/ACTObjectPool.h"
#include "engine/Camera.h"
#include "engine/time.h"
#include "engine/world/Animator.h"
#include "kernel/Method.h"

DESCRIBE(ACTVisualFx)

// ---- Its life

bool ACTVisualFx::IsReady() const {
  SCRIPTED(IsReady);
  return _curState == ACTVisualFXPlayState::READY;
}

int32_t ACTVisualFx::Update() {
  SCRIPTED(Update);
  if (_curState == ACTVisualFXPlayState::PLAYING) {
    // The update that starts the effect adds no time. With a duration of 1 and steps of 0.25, it
    // still plays at 1.0 and stops at 1.25; a negative duration never runs out.
    _pastTime += eng::delta();
    LoadGameObject();
    if (!(duration < 0 || _pastTime <= duration)) Stop();  // also when the duration is no number
    OnUpdate();
    UpdatePosition();
    if (_transform && !isShown_) showIfInView();  // it began out of view
  } else if (_curState == ACTVisualFXPlayState::READY) {
    Play();
  }
  return _curState;
}

void ACTVisualFx::Play() {
  SCRIPTED(Play);
  if (std::exchange(_curState, ACTVisualFXPlayState::PLAYING) == ACTVisualFXPlayState::PLAYING) return;
  _pastTime = 0;
  LoadGameObject();
  OnPlay();
}

void ACTVisualFx::Stop() {
  SCRIPTED(Stop);
  // The state changes before the release, so a nested Stop returns at once and OnStop runs once
  // for each end.
  if (std::exchange(_curState, ACTVisualFXPlayState::ENDED) == ACTVisualFXPlayState::ENDED) return;
  ReleaseGameObject();
  OnStop();
}

void ACTVisualFx::Active() {
  SCRIPTED(Active);
  OnActive();
}

void ACTVisualFx::Reset() {
  SCRIPTED(Reset);
  ReleaseGameObject();
  _curState = ACTVisualFXPlayState::READY;
  priority = mainID = eventIdx = 0;
  duration = _pastTime = 0;
  perfabName.clear();
  _parent = followTransform = nullptr;
  _hasParent = isFollow = false;
  _localPosition = {};
  _localRotation = {};
  _forward = Vec3::forward;
  _fx_scale = 1;
  _visible = true;
  OnReset();
}

void ACTVisualFx::OnReset() { SCRIPTED(OnReset); }

void ACTVisualFx::OnPlay() { SCRIPTED(OnPlay); }

void ACTVisualFx::OnActive() { SCRIPTED(OnActive); }

void ACTVisualFx::OnUpdate() { SCRIPTED(OnUpdate); }

void ACTVisualFx::OnStop() { SCRIPTED(OnStop); }

// ---- Its place

void ACTVisualFx::parent(Handle<eng::Node> value) {
  SETTER(parent, value);
  _parent = value;
  // Remembers that there was a parent, so one destroyed since can be told from none at all.
  _hasParent = bool(value);
}

void ACTVisualFx::leaveParent() {
  if (!_parent) return;
  // The position must be converted while the parent is still known: local (0, 1, 0) under an
  // unturned, unscaled parent at (10, 0, 0) becomes (10, 1, 0).
  _localPosition = _parent->toWorld(_localPosition);
  _forward = _parent->forward();
  parent(nullptr);
}

Vec3 ACTVisualFx::localPosition() const {
  GETTER(localPosition);
  return _localPosition;
}

void ACTVisualFx::localPosition(Vec3 value) {
  SETTER(localPosition, value);
  // A position with NaN or infinity is dropped and the last good one stays.
  if (!isFinite(value)) return;
  _localPosition = value;
  if (_transform) _transform->localPos(value);
}

Quat ACTVisualFx::localRotation() const {
  GETTER(localRotation);
  return _localRotation;
}

void ACTVisualFx::localRotation(Quat value) {
  SETTER(localRotation, value);
  _localRotation = value;
  if (_transform) _transform->localRot(value);
}

Vec3 ACTVisualFx::forward() const {
  GETTER(forward);
  return _forward;
}

void ACTVisualFx::forward(Vec3 value) {
  SETTER(forward, value);
  _forward = value;
  if (_transform) _transform->forward(value);
}

float ACTVisualFx::fx_scale() const {
  GETTER(fx_scale);
  return _fx_scale;
}

void ACTVisualFx::fx_scale(float value) {
  SETTER(fx_scale, value);
  _fx_scale = value;
  if (_transform) _transform->localScale(Vec3::one * value);
}

void ACTVisualFx::UpdatePosition() {
  SCRIPTED(UpdatePosition);
  // Takes over the position, not the rotation. If the node is gone, the effect stays where it was
  // last.
  if (isFollow && followTransform && _transform) localPosition(followTransform->pos());
}

// ---- Its instance

void ACTVisualFx::LoadGameObject() {
  SCRIPTED(LoadGameObject);
  // The pool may give nothing; Update then tries again the next time.
  if (!_assetObject) SetVisualFXObject(ACTSystemDriver::running().ObjectPool->CreateGameObject(perfabName));
}

void ACTVisualFx::SetVisualFXObject(const Ref<ACTAssetObject>& obj) {
  SCRIPTED(SetVisualFXObject, obj);
  if (!obj) return;
  _assetObject = obj;
  _transform = obj->gameObject;
  _transform->active(true);
  // The parent died before loading. The instance is already stored at this point, so Stop can give
  // it back.
  if (_hasParent && !_parent) return Stop();

  _transform->localRot(_localRotation);
  if (_hasParent) _transform->parent(_parent.get(), false);
  // The default forward counts as not set and leaves the stored rotation in force; another one
  // overrides it.
  if (_forward != Vec3::forward) _transform->forward(_forward);
  _transform->localPos(_localPosition);
  _transform->localScale(Vec3::one * _fx_scale);
  showIfInView();
  _transform->onGone.add(bind(this, &ACTVisualFx::OnDestroy));
  Active();
}

// Playback waits until the instance is in view, but the duration runs on meanwhile, so an effect
// may end unseen.
void ACTVisualFx::showIfInView() {
  if (!_visible || !CheckInCamera(_transform.get())) return;
  _transform->layerAll(ACTLayerUtils::Default);
  _assetObject->Play();
  isShown_ = true;
}

bool ACTVisualFx::CheckInCamera(eng::Node* transform) const {
  SCRIPTED(CheckInCamera, transform);
  return eng::inView(transform->pos());
}

void ACTVisualFx::ReleaseGameObject() {
  SCRIPTED(ReleaseGameObject);
  // Both fields are emptied first, so a nested call finds nothing to release twice. An instance
  // whose node is gone is not given back.
  const Ref<ACTAssetObject> borrowed = std::move(_assetObject);
  const Handle<eng::Node> node = std::exchange(_transform, nullptr);
  isShown_ = false;
  const ACTSystemDriver* driver = ACTSystemDriver::GetInstance();
  if (!node || !driver) return;
  node->layerAll(ACTLayerUtils::TransparentFX);
  node->onGone.remove(bind(this, &ACTVisualFx::OnDestroy));
  driver->ObjectPool->ReleaseGameObject(borrowed);
}

void ACTVisualFx::OnDestroy(eng::Node* obj) {
  SCRIPTED(OnDestroy, obj);
  if (_assetObject) _assetObject->OnDestroy();  // so that the pool doesn't lend it in its last moments
  Stop();
}

void ACTVisualFx::ChangeVisible(bool visible) {
  SCRIPTED(ChangeVisible, visible);
  if (std::exchange(_visible, visible) != visible) OnVisibleChanged();
}

void ACTVisualFx::OnVisibleChanged() {
  SCRIPTED(OnVisibleChanged);
  if (!_transform) return;
  // Cleared in both directions: an effect made visible while out of view is then shown by a later
  // Update.
  isShown_ = false;
  if (_visible) return showIfInView();
  _transform->layerAll(ACTLayerUtils::TransparentFX);
  _assetObject->Stop();
}

void ACTVisualFx::ReplaceAnimatorCullingMode(eng::Node* trans) {
  SCRIPTED(ReplaceAnimatorCullingMode, trans);
  for (eng::Animator* animator : trans->below<eng::Animator>(true))
    animator->culling = eng::Animator::Culling::AlwaysAnimate;
}

void ACTVisualFx::ResetAnimatorCullingMode(eng::Node* trans) {
  SCRIPTED(ResetAnimatorCullingMode, trans);
  for (eng::Animator* animator : trans->below<eng::Animator>(true))
    if (animator->culling == eng::Animator::Culling::AlwaysAnimate)
      animator->culling = eng::Animator::Culling::CullUpdateTransforms;
}
