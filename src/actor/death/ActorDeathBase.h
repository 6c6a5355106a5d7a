#pragma once
#include "combat/skills/SkillEventData.h"
#include "kernel/List.h"

class ACTActor;

CONSTANTS(DeathState, NONE = 0, BEGIN = 1, WAITING_DISAPPEAR = 2, SINK = 3, DESTROY = 4);

// The end of a monster's body: it lies for a while, may sink into the ground, and goes back to the pool. Real time.
class ActorDeathBase : public Object {
  CLASS(ActorDeathBase, Object);
  CONSTANT(int32_t, DISAPPEAR_TYPE_NONE, -1);     // it goes at once
  CONSTANT(int32_t, DISAPPEAR_TYPE_SINK, 0);      // it lies, sinks for six seconds, and goes
  CONSTANT(int32_t, DISAPPEAR_TYPE_DIRECTLY, 1);  // it lies, and goes
  FIELD(0, bool, canRelease, true);               // else the model is destroyed in the end
  FIELD(0, int32_t, deathState);

  virtual void Start(Handle<ACTActor> actor, float disappearTime, int32_t disappearType);
  virtual void OnDestroy();
  virtual void OnUpdate();
  virtual void OnRelive();
  virtual void OnEnterDisappear();
  virtual float GetSinkDuration() const;
  virtual float GetDestroyDuration() const;
  void SetDeathState(int32_t state);
  void StopWaiting();  // waits that have begun end with the next update

  static void dispose(ACTActor& actor, bool canRelease);

 protected:
  void UpdateWaitingSink();
  void UpdateWaitingDestroy();
  Handle<ACTActor> _actor;

 private:
  int32_t _disappearType = DISAPPEAR_TYPE_NONE;
  float _disappearTime = 0;
  std::optional<double> sinksAt_, goesAt_;
};

// It falls where it stands.
class ActorDeath : public ActorDeathBase {
  CLASS(ActorDeath, ActorDeathBase);
  FIELD(0, Ref<List<Ref<SkillEventData>>>, effectEvents);  // may be none
  void Start(Handle<ACTActor> actor, float disappearTime, int32_t disappearType) override;
  void OnEnterDisappear() override;
};
