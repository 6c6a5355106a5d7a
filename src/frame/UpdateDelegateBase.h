#pragma once
#include "engine/Component.h"

// A list of actions that run in every frame, in the order of their registration. Where its class is `Optimized`, it
// works less often, and on a few of them at a time. The list may change while it runs.
class ThinnedActions : public eng::Component {
  CLASS(ThinnedActions, eng::Component);
  using Actions = std::vector<Callback<void()>>;
  FIELD(0, int32_t, updateFrame);         // runs in every so many frames; 0: in all
  FIELD(0, int32_t, updateFrameCounter);  // frames since then
  FIELD(0, float, updatePeriod);          // else after so many seconds; 0: always
  FIELD(0, float, updatePeriodTimer);     // seconds since then
  FIELD(0, int32_t, updateSize);          // runs so many actions at a time, in turn; 0: all
  FIELD(0, int32_t, lastUpdateIndex);     // of the action that ran last in turn

 protected:
  void thin(int32_t& nextId);  // the usual values; neighbours take turns
  void unthin();
  void run(const Actions& actions, bool optimized);

 private:
  bool isDue();
  void runInTurn(const Actions& actions);
};

// The updates under one name. The manager that registers them chooses the class (updateDelegates.h).
class UpdateDelegateBase : public ThinnedActions {
  CLASS(UpdateDelegateBase, ThinnedActions);
  STATIC_FIELD(bool, Optimized);
  STATIC_FIELD(int32_t, NextId);
  FIELD(0, std::string, updateName);
  Actions onUpdate;

  void made() override;
  void update() override { run(onUpdate, Optimized); }
};

// The same after all updates of the frame.
class LateUpdateDelegate : public ThinnedActions {
  CLASS(LateUpdateDelegate, ThinnedActions);
  STATIC_FIELD(bool, Optimized);
  STATIC_FIELD(int32_t, NextId);
  FIELD(0, std::string, lateUpdateName);
  Actions onLateUpdate;

  void made() override;
  void late() override { run(onLateUpdate, Optimized); }
};
