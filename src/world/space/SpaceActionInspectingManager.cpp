/*
 * Keeps three lists of time-stamped action ids, one for each kind of event, and hands them out as
 * shared references. Exit drops all three, and additions after it are ignored.
 */
#include "world/space/SpaceActionInspectingManager.h"

#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "kernel/Method.h"

DESCRIBE(InspectingInfo, SpaceActionInspectingManager)

void SpaceActionInspectingManager::AddInspectingCache(int32_t type, int32_t actionId) {
  SCRIPTED(AddInspectingCache, type, actionId);
  // The copied reference shares the member's list, so the entry pushed below lands there.
  const Cache cache = GetInspectingCache(type);
  if (!cache) return;
  const auto entry = make<InspectingInfo>();
  entry->actionId = actionId;
  entry->time = TessikTimeUtil::ToLocalTime(Global::serverTimeStampSecond(), "yyyy-MM-dd hh:mm:ss");
  cache->items.push_back(entry);
}

SpaceActionInspectingManager::Cache SpaceActionInspectingManager::GetInspectingCache(int32_t type) const {
  SCRIPTED(GetInspectingCache, type);
  if (type == kCreated) return _createCache;
  if (type == kTriggered) return _triggerCache;
  return type == kDestroyed ? _destroyCache : nullptr;
}

void SpaceActionInspectingManager::Exit() {
  SCRIPTED(Exit);
  _createCache = _triggerCache = _destroyCache = nullptr;
}
