/*
 * Keeps one component for each name, all on one shared node, and adds actions to that component's
 * list or takes them out. The first registration of a name makes the component, and later ones
 * push onto the same list. Ordinary and late updates have separate maps, so one name may stand in
 * both.
 */
#include "frame/UpdateRegister.h"

#include "kernel/Method.h"
#include "engine/Engine.h"
#include "frame/FrameDriver.h"

DESCRIBE(UpdateRegister)

UpdateRegister::UpdateRegister() {
  eng::Node& host = FrameDriver::running ? FrameDriver::running->node() : FrameDriver::host().node();
  _delegateObj = eng::create("UpdateDelegate", &host);
}

static void removeFirst(ThinnedActions::Actions& actions, const Callback<void()>& func) {
  auto at = std::ranges::find(actions, func);
  // Removes the first match and keeps the order of the rest.
  if (at != actions.end()) actions.erase(at);
}

void UpdateRegister::RegisterUpdate(const Type& type, const std::string& name, const Action& func) {
  auto& updates = _updateDelegates.getOrAdd(name);
  if (!updates) {
    // The cast is unchecked: a caller who passes a Type directly must keep what the templates
    // assert.
    updates = static_cast<UpdateDelegateBase*>(_delegateObj->add(type));
    updates->updateName = name;
  }
  updates->onUpdate.push_back(func);
}

void UpdateRegister::UnregisterUpdate(const std::string& name, const Action& func) {
  SCRIPTED(UnregisterUpdate, name, func);
  if (auto updates = _updateDelegates.get(name)) removeFirst(updates->onUpdate, func);
}

void UpdateRegister::RegisterLateUpdate(const Type& type, const std::string& name, const Action& func) {
  auto& updates = _updateLateDelegates.getOrAdd(name);
  if (!updates) {
    updates = static_cast<LateUpdateDelegate*>(_delegateObj->add(type));
    updates->lateUpdateName = name;
  }
  updates->onLateUpdate.push_back(func);
}

void UpdateRegister::UnregisterLateUpdate(const std::string& name, const Action& func) {
  SCRIPTED(UnregisterLateUpdate, name, func);
  if (auto updates = _updateLateDelegates.get(name)) removeFirst(updates->onLateUpdate, func);
}
