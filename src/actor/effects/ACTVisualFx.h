#pragma once
#include "actor/loading/ACTAssetObject.h"

CONSTANTS(ACTVisualFXPlayState, READY = 0, PLAYING = 1, ENDED = 2);
CONSTANTS(ACTVisualFXType, TYPE_NORMAL = 0, TYPE_TRACER = 1, TYPE_BULLET = 2, TYPE_LASER = 3, TYPE_CHAIN = 4,
          TYPE_ASSIST = 5);
CONSTANTS(VisualFXPriority, L = 0, H = 1);  // H is never refused
CONSTANTS(VisualFXQuality, L = 1, M = 2, H = 3);
CONSTANTS(FxType, SKILL_FX = 0, BUFF_FX = 1);  // the class under which the budget counts an effect

// One effect: it waits, plays and ends. While it plays it borrows an instance of its template, as soon as the pool has
// one; until then it keeps its place in itself. The manager uses these objects again and again: others hold the guid.
class ACTVisualFx : public Object {
  CLASS(ACTVisualFx, Object);
  static constexpr int32_t kType = ACTVisualFXType::TYPE_NORMAL;
  FIELD(0, uint32_t, guid);
  FIELD(0, int32_t, fxType);
  FIELD(0, int32_t, budgetClass);
  FIELD(0, int32_t, priority);
  FIELD(0, float, duration);  // seconds from its start; below 0: until it is stopped
  FIELD(0, std::string, perfabName);
  FIELD(0, int32_t, mainID);  // the skill and event of a chain
  FIELD(0, int32_t, eventIdx);
  FIELD(0, Handle<eng::Node>, followTransform);
  FIELD(0, bool, isFollow);

  bool IsReady() const;
  int32_t state() const { return _curState; }
  void state(int32_t value) { _curState = value; }
  eng::Node* instance() const { return _transform.get(); }  // none while it has none
  int32_t Update();                                         // one step; answers with the state after it
  void Play();
  void Stop();
  void Active();
  virtual void Reset();  // as new, but for the guid

  // ---- Its place: below the parent, or in the world where it has none
  void parent(Handle<eng::Node> value);
  void leaveParent();  // it stays where it would have stood
  Vec3 localPosition() const;
  void localPosition(Vec3 value);
  Quat localRotation() const;
  void localRotation(Quat value);
  Vec3 forward() const;  // counts only when it is not straight ahead
  void forward(Vec3 value);
  float fx_scale() const;
  void fx_scale(float value);
  void UpdatePosition();

  // ---- Its instance
  void ChangeVisible(bool visible);
  void OnVisibleChanged();
  void LoadGameObject();
  void SetVisualFXObject(const Ref<ACTAssetObject>& obj);
  void ReleaseGameObject();
  bool CheckInCamera(eng::Node* transform) const;  // an effect that begins out of view never shows
  void OnDestroy(eng::Node* obj);
  void ReplaceAnimatorCullingMode(eng::Node* trans);  // its animators move also where no camera sees them
  void ResetAnimatorCullingMode(eng::Node* trans);

 protected:
  virtual void OnReset();
  virtual void OnPlay();
  virtual void OnActive();  // its instance has come
  virtual void OnUpdate();
  virtual void OnStop();

 private:
  void showIfInView();

  int32_t _curState = ACTVisualFXPlayState::READY;
  float _pastTime = 0;
  Ref<ACTAssetObject> _assetObject;
  Handle<eng::Node> _transform, _parent;
  Vec3 _localPosition, _forward = Vec3::forward;
  Quat _localRotation;
  float _fx_scale = 1;
  bool _hasParent = false, _visible = true, isShown_ = false;
};
