#pragma once
#include "actor/death/ActorDeathBase.h"
#include "engine/Component.h"

// On the model of a monster: runs its death, and in the end gives the model to the pool, whether or not its creature is
// still in the world. While more than ten such models are in use, living ones included, the oldest corpses go at once.
class ActorDeathController : public eng::Component {
  CLASS(ActorDeathController, eng::Component);
  FIELD(0, bool, isInUse);
  // The creature sets these when it gets the model, and the skill the time of a flight.
  FIELD(0, int32_t, disappearType, ActorDeathBase::DISAPPEAR_TYPE_NONE);
  FIELD(0, float, disappearTime);
  FIELD(0, float, flyingTime);
  FIELD(0, Ref<List<Ref<SkillEventData>>>, effectEvents);

  void Reuse();      // the model comes from the pool
  void ClearData();  // it goes there

  void OnDeath();
  void MoveByMovement(Vec3 targetPosition, float baseSpeed, float accelerate, bool needFix,
                      bool checkCrashWall);  // see ActorDeathHitFly
  void OnRelive();
  void DeathImmediately();
  void DestroyActor(bool canRelease);  // the creature gives the model up; a corpse still lies its time

  static void CheckDeathBodyLimit();
  static void DestroyAllDeadBody();  // when a scene has been loaded

  void made() override { enlist(); }
  void update() override;
  void destroy() override { ClearData(); }

 private:
  void enlist();
  void begin(const Ref<ActorDeathBase>& death);
  void endDeath();

  FIELD(0, Ref<ActorDeathBase>, _actorDeath);  // none while it lives
  int32_t _id = 0;
  int layerInLife_ = 0;
};
