#pragma once
#include "actor/data/ACTDataSkill.h"
#include "engine/Node.h"

class ACTActor;

// Plays a whole skill record on an actor by itself, in the game's time: fires its events, finds targets and lets them
// react. It serves scripts and the content team's test scene; the game's own fights go through ACTHandler. Making one
// starts it, and ends the one that the actor was playing.
class ACTDoSkill : public Object {
 public:
  NESTED_ENUM(SkillState, int32_t, NONE, PLAYING, ENDED);
  CLASS(ACTDoSkill, Object);
  FIELD(0, int32_t, skillID);
  FIELD(0, SkillState, m_curState);
  ACTDoSkill(ACTActor* actor, Ref<ACTDataSkill> data);
  void made() override;

  void Play();
  void End();
  bool CanLink() const;  // may the next performance follow?
  void ReturnDefault();

  void DoSubFX(const Ref<ACTEventBase>& event);
  void OnAnimationFX(const Ref<ACTEventAnimationFX>& event);
  void OnStateChange(const Ref<ACTEventStateChange>& stateChange);
  void OnBeHitSetting(const Ref<ACTEventBeHitSetting>& setting);
  void OnTargetDetector(const Ref<ACTEventTargetDetector>& event);
  void OnWeaponState(const Ref<ACTEventWeaponState>& event);
  void OnBulletVisualFX(const Ref<ACTEventBulletVisualFX>& event);
  void BeforeTrigerEnter(Handle<eng::Node> sceneObject, ACTActor* target, Vec3 hitPoint);  // a target was found

  virtual void _OnUpdate(eng::Node* sceneObject);
  virtual void _OnTriggerEnter(Handle<eng::Node> sceneObject, ACTActor* target, Vec3 hitPoint);  // it is hit
  virtual void _OnTriggerExit(Handle<eng::Node> sceneObject, ACTActor* target, Vec3 hitPoint);

 private:
  void react(ACTActor& target, const ACTEventBeHitSetting& setting) const;

  Handle<ACTActor> m_caster;
  Ref<ACTDataSkill> m_curData;
  std::vector<bool> m_dataFlags;  // which events have been played
  float m_pastTime = 0;

  // The latest event of each of these kinds.
  Ref<ACTEventStateChange> m_curStateChange;
  Ref<ACTEventBeHitSetting> m_curBeHitSetting;
  Ref<ACTEventBeHitVisualFX> m_eventBeHitVisualFX;
  Ref<ACTEventBeHitSoundFX> m_curBeHitSound;
  Ref<ACTEventTracerVisualFX> m_curTracerVisualFX;
  Ref<ACTEventLaserVisualFX> m_curLaserVisualFX;
};
