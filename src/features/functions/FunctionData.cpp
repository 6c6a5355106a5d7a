/*
 * Stores the red dots by function and by sub-tab, and sends an event only when a stored value
 * really changes. It also locks functions by overwriting a condition in their table row and undoes
 * that in OnLeaveWorld.
 */
#include "features/functions/FunctionData.h"

#include "events/EventDispatcher.h"
#include "events/SubToggleTypeEvent.h"
#include "features/functions/function_helper.h"
#include "features/functions/openConditions.h"
#include "kernel/Method.h"

namespace Modules::Data {

DESCRIBE(FunctionData)

void FunctionData::UpdateFunctionNotice(int32_t functionId, bool flag) {
  SCRIPTED(UpdateFunctionNotice, functionId, flag);
  if (std::exchange(functionNoticeDict->entries.getOrAdd(functionId), flag) != flag)
    EventDispatcher::TriggerEvent(REFRESH_NOTICE);
}

bool FunctionData::IsNotice(int32_t functionId) const {
  SCRIPTED(IsNotice, functionId);
  return functionNoticeDict->entries.get(functionId);
}

// The inner map is made at the first write, so IsSubIndexNotice has to allow for a function that
// has none.
void FunctionData::UpdateFunctionSubIndexNotice(int32_t functionId, int32_t subIndex, bool flag) {
  SCRIPTED(UpdateFunctionSubIndexNotice, functionId, subIndex, flag);
  auto& dots = functionSubIndexNoticeDict->entries.getOrAdd(functionId);
  if (!dots) dots = make<Dots>();
  if (std::exchange(dots->entries.getOrAdd(subIndex), flag) != flag)
    EventDispatcher::TriggerEvent(SubToggleTypeEvent::REFRESH_RED_POINT, functionId);
}

bool FunctionData::IsSubIndexNotice(int32_t functionId, int32_t subIndex) const {
  SCRIPTED(IsSubIndexNotice, functionId, subIndex);
  const auto dots = functionSubIndexNoticeDict->entries.get(functionId);
  return dots && dots->entries.get(subIndex);
}

void FunctionData::lockFunction(int32_t functionId) {
  constexpr int32_t kOutOfReach = 2147483647;
  const auto row = GameData::function_helper::GetFunction(functionId);
  if (!row) return;
  const auto conditions = GameData::openConditions(*row).all;
  if (conditions->Count() == 0) return;
  const int32_t before = std::exchange(conditions->values[0], kOutOfReach);
  // Only the first lock remembers a value. A second one would find kOutOfReach and, undone last,
  // leave the function locked for good.
  if (before != kOutOfReach) unlocks_.push_back([conditions, before] { conditions->values[0] = before; });
}

void FunctionData::OnLeaveWorld() {
  // The list is emptied before the undoing, so a second call restores nothing twice.
  for (const auto& unlock : std::exchange(unlocks_, {})) unlock();
}

}  // namespace Modules::Data
