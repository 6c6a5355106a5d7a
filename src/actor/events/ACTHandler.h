#pragma once
#include "actor/data/events.h"
#include "combat/skills/SkillEventData.h"
#include "kernel/List.h"

class ACTActor;
class EntityCreature;

// Turns the events of a skill or buff into what the player sees and hears. Its owner (make<ACTHandler>()) keeps the
// schedule and hands in each event when it is due. Some play at once; some wait for the moment of judging or the fixed
// time of the action; the "be hit" kinds are played on every target that is hit afterwards.
class ACTHandler : public Object {
  CLASS(ACTHandler, Object);
  using Action = Callback<void()>;
  using Actor = Handle<ACTActor>;  // without one nothing happens
  // The `extend` of a scheduled event: where and when it plays. 0: on the actor, at once.
  CONSTANT(int32_t, EXTEND_TYPE_ACTION_ACTIVE_VISUAL_FX, 1);
  CONSTANT(int32_t, EXTEND_TYPE_ACTION_JUDGE_VISUAL_FX, 2);
  CONSTANT(int32_t, EXTEND_TYPE_ACTION_FIX_TIME_VISUAL_FX, 3);

  // The owner writes these.
  Mat4 actionActiveOrigin, actionJudgeOrigin;
  FIELD(0, uint32_t, mainTargetID);
  FIELD(0, int32_t, priority);
  FIELD(0, int32_t, qualitySettingValue);
  FIELD(0, bool, visibleChanged);  // the effects are hidden and shown with their actor

  void OnEvent(Actor actor, const Ref<SkillEventData>& eventData);
  void OnJudge(Actor actor);    // at actionJudgeOrigin
  void OnFixTime(Actor actor);  // at actionActiveOrigin
  // The callback runs when the hit lands: at once, or when the tracer of the hit arrives.
  void OnTargetBeHit(Actor caster, const Ref<EntityCreature>& target, const Action& beHitActionCB);
  bool CheckBeHitCameraFX(uint32_t attackerID, uint32_t targetID) const;

  // ---- When the skill is broken. Only what plays on this actor is stopped.
  void BreakAllVisualFX(Actor actor);
  void BreakAllSoundFX(Actor actor);
  void ResetDefaultState(Actor actor);
  void ResetWeaponsState(Actor actor);
  void AddToVisualFXGUIDList(uint32_t guid);
  void Clear();  // for the next action; stops nothing

  float GetEventDelay(int32_t mainID, int32_t eventIdx) const;
  static bool ShowFx(Actor actor);  // do the player's settings let its effects show?
  // One path for each event up to the first unknown one; empty for those that are no plain effect.
  static std::vector<std::string> GetPreloadPaths(const Ref<List<Ref<SkillEventData>>>& events);
  static void PreloadAsset(const std::vector<std::string>& paths, const Callback<void(bool)>& callback);

 private:
  struct Timed {  // what waits for a moment of the action
    Ref<ACTEventVisualFX> effect;
    Ref<ACTEventBulletVisualFX> bullets;
  };
  struct OnHit {
    Ref<ACTEventBeHitSetting> setting;
    Ref<ACTEventBeHitVisualFX> effect;
    Ref<ACTEventBeHitSoundFX> sound;
    Ref<ACTEventBeHitCameraFX> camera;
    Ref<ACTEventBeHitTracerVisualFX> tracer;
    Ref<ACTEventBeHitLaserVisualFX> laser;
    Ref<ACTEventBeHitChainVisualFX> chain;
    Ref<SkillEventData> chainSchedule;
  };

  void takeAlways(ACTActor& actor, const Ref<ACTEventBase>& event, const SkillEventData& scheduled);
  void takeVisual(ACTActor& actor, const Ref<ACTEventBase>& event, const Ref<SkillEventData>& scheduled);
  void OnVisualFX(ACTActor& actor, const Ref<ACTEventVisualFX>& event, const SkillEventData& scheduled);
  void OnSoundFX(ACTActor& actor, const Ref<ACTEventSoundFX>& event, const SkillEventData& scheduled);
  void OnTracerVisualFX(ACTActor& actor, const Ref<ACTEventTracerVisualFX>& event);
  void OnBulletVisualFX(ACTActor& actor, const Ref<ACTEventBulletVisualFX>& event, const SkillEventData& scheduled);
  void OnLaserVisualFX(ACTActor& actor, const Ref<ACTEventLaserVisualFX>& event, const SkillEventData& scheduled);
  void OnChainVisualFX(ACTActor& actor, const Ref<ACTEventChainVisualFX>& event, const SkillEventData& scheduled);
  void OnTargetBeHitTwo(Actor caster, const Ref<EntityCreature>& target);
  void HandleBeHitSetting(ACTActor& target);

  Timed* waitingFor(int32_t extend);  // none: it doesn't wait
  void playTimed(ACTActor& actor, Timed timed, const Mat4& origin);
  void playOn(Actor actor, const Ref<ACTEventVisualFX>& effect, Vec3 location = {}, Quat rotation = {});
  Action playingHitEffect(ACTActor& actor, const ACTEventBulletVisualFX& event, Vec3 location, Quat rotation);
  void playSound(ACTActor& actor, const Ref<ACTEventSoundFX>& sound);
  ACTActor* mainTarget() const;

  Timed atJudge_, atFixTime_;
  Ref<ACTEventSoundFX> _curJudgeSound;
  OnHit onHit_;
  std::vector<uint32_t> _visualFXGUIDList, _soundGUIDList;
};
