#pragma once
#include "combat/skills/skillConstants.h"
#include "combat/skills/SkillData.h"
#include "kernel/property.h"

class ACTHandler;
class EntityCreature;
class InputManager;

// What casts and their actions share: a caster, a main target, a clock, and timed events for the eye and the ear.
//
// All come from CombatLogicObjectPool. Their steps add buffs and fire events, which may cast anew, break the cast or
// take the caster out of the world. So one can be stopped in the middle of its own call: it then skips its remaining
// steps, keeps its caster and record until the call has returned, and only then goes back to the pool.
class SkillWork : public Object {
  CLASS(SkillWork, Object);
  FIELD(0, int32_t, skillID);
  FIELD(0, int32_t, curState);  // a SkillState
  FIELD(0, float, duration);    // in seconds
  OWN_SETTER(uint32_t, mainTargetID);

  SkillWork();
  ~SkillWork() override;
  virtual void SetOwner(EntityCreature* owner);
  int32_t Update();                             // once in every frame; the first one begins it. Answers the state.
  SkillData::Events GetSkillEventList() const;  // those still to play

  using Shelve = void (*)(SkillWork&);
  void giveBack(Shelve shelve);  // for the pool

 protected:
  virtual void tick() = 0;
  void restart();  // nothing of the last use stays
  void stop() { stopped_ = true; }
  bool isStopped() const { return stopped_; }
  bool isInCall() const { return calls_ > 0; }

  // Around whatever may stop it.
  template<class Call> void guarded(Call call) {
    const Ref<Object> alive[] = {this, _owner.object()};
    calls_++;
    try {
      call();
    } catch (...) {
      leaveCall();
      throw;
    }
    leaveCall();
  }
  // Runs methods one after the other, until it is stopped.
  template<class T> static void steps(T* work, std::initializer_list<std::type_identity_t<void (T::*)()>> methods) {
    for (const auto method : methods)
      if (!work->isStopped()) (work->*method)();
  }
  // From the last to the first. Each is taken out before it runs, so it may change the list.
  template<class T, class IsDue, class Run> void runDue(std::vector<T>& list, IsDue isDue, Run run) {
    for (size_t i = list.size(); i-- > 0 && !stopped_;) {
      if (i >= list.size() || !isDue(list[i])) continue;
      const T entry = std::move(list[i]);
      list.erase(list.begin() + i);
      run(entry);
    }
  }

  void startClock();
  void readClock();
  void scheduleEvents(const SkillData::Events& events);
  void DoingEvents();
  void spendEnergy(const Ref<IntIntDictionary>& costs) const;

  bool isPlayers() const;  // is the local player the caster?
  bool isNearPlayer(float metres) const;
  static bool reportsToServer();            // does this scene want to hear of what the client computes?
  static Ref<InputManager> playersInput();  // may be none

  Handle<EntityCreature> _owner;
  const Ref<ACTHandler> _actHandler;
  const SkillData::Events _skillEventList;
  double _startTimeStamp = 0;
  float _pastTime = 0;

 private:
  void leaveCall();
  int32_t calls_ = 0;
  bool stopped_ = false;
  Shelve shelve_ = nullptr;  // waits for the end of the call
};
