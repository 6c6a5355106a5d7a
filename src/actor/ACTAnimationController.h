#pragma once
#include "engine/world/Animator.h"
#include "kernel/List.h"

class ACTActor;
struct ACTEventAnimationFX;

// The actions that the client itself plays; the animations of all models know them by these numbers.
CONSTANTS(ACTAnimationActionID, BLOW_AIR = 38, GET_UP = 43, DIE = 45, DIE_HIT_AIR = 46, DIE_BLOW_AIR = 47,
          CRASH_WALL = 48, DISSOLVE = 70, SHOW_LOSE = 74, SELECTED = 75, SHOW_WIN = 78, RIDE_UP = 89, RIDE_IDLE = 88,
          RIDE_DOWN = 91, RETURN_READY = 100, FLY_UP = 84, FLY_DOWN = 87, SELECT_ACTION = 101);

// An actor's one way to its animator. Actions wait in a queue, and each stands in the parameter "Action" for one frame
// outside transitions; its callback runs in that frame. While the actor is dead, or its animator is off or has no
// controller, actions are dropped and their callbacks never run.
class ACTAnimationController : public Object {
  CLASS(ACTAnimationController, Object);
  using Action = Callback<void()>;
  STATIC_FIELD(bool, printanilog);            // logs the actions of players
  FIELD(0, Handle<eng::Animator>, animator);  // may be none
  FIELD(0, bool, enable, true);               // false from its death on
  FIELD(0, int32_t, LastAction);
  // Actions that are played at once, as a state of that name. Only scripts fill it.
  FIELD(0, Ref<ById<std::string>>, m_actionIDNameMap, make<ById<std::string>>());

  explicit ACTAnimationController(ACTActor& actor);
  void Update();

  void PlayAction(int32_t action, const Action& callback = nullptr);
  void PlayActionByName(const std::string& stateName, int32_t layer, float normalizedTime);
  void PlayAnimationFX(const Ref<ACTEventAnimationFX>& event);
  void PlayRidingAction(const Action& callback);
  void PlayRidingIdleAction(const Action& callback);
  void ReturnReady();
  void Die();
  void Relive();
  void Ghost();
  void Reset();
  void Release();  // what still waits is dropped

  bool AnimatorHasInitialized() const;
  bool IsInReady() const;  // in the state "ready", or on its way there
  bool IsReady() const;    // in any state of rest
  bool IsInState(const std::string& stateName) const;

  void SetRidingState(bool onRiding);
  void ChangeReadyDamagedState(bool damaged);  // it can clear the parameter "Damaged", but never set it
  void SetBool(const std::string& name, bool value);
  void SetCullingMode(eng::Animator::Culling mode);
  void SetApplyRootMotion(bool apply);
  void enableAnimator(bool on);

 private:
  struct Waiting {
    int32_t action;
    Action callback;
  };
  void UpdateAnimatorState();
  void UpdateAnimatorAction();
  void log(const char* step, int32_t action) const;

  Handle<ACTActor> _actor;
  std::vector<Waiting> m_actionQueue;
};
