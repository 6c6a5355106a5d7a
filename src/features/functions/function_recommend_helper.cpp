/*
 * Picks recommendations that the player can follow now and carries them out. The first entry of a
 * row's event decides both: its key is the action, its value the function to open. IsOpen and
 * Follow read it through the same two helpers, so they agree on what counts as open.
 */
#include "features/functions/function_recommend_helper.h"

#include "features/dungeon/MissionManager.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"

namespace GameData {

DESCRIBE(function_recommend_helper)

// Only the first entry of the event counts.
static int32_t actionOf(const function_recommend& data) {
  return data.event()->Count() > 0 ? data.event()->keys[0] : 0;
}
static Ref<function> openFunction(const function_recommend& data, bool isTips) {
  // Reads the first value unchecked, so callers must first know from actionOf that the event has
  // an entry.
  const auto row = function_helper::GetFunction(data.event()->values[0]);
  return row && function_helper::IsOpen(row, isTips, false) ? row : nullptr;
}

function_recommend_helper::Row function_recommend_helper::GetCfgData(int32_t id) {
  SCRIPTED_STATIC(function_recommend_helper, GetCfgData, id);
  return function_recommend::table[id];
}

Ref<List<Ref<function_recommend>>> function_recommend_helper::GetRecommendList(const Ref<List<int32_t>>& ids,
                                                                               int32_t limit) {
  SCRIPTED_STATIC(function_recommend_helper, GetRecommendList, ids, limit);
  const auto open = make<List<Row>>();
  for (int32_t id : *ids) {
    // Counts the open ones: with a limit of 2 and the first, third and fourth open, the fourth is
    // not asked.
    if (limit > 0 && int32_t(open->size()) == limit) break;
    if (const Row row = GetCfgData(id); row && IsOpen(row)) open->items.push_back(row);
  }
  return open;
}

bool function_recommend_helper::IsOpen(const Row& data) {
  SCRIPTED_STATIC(function_recommend_helper, IsOpen, data);
  const int32_t action = actionOf(*data);
  return action == functionFollowId::HANG_UP_POINT ||
         (action == functionFollowId::OPEN_FUNCTION && openFunction(*data, false));
}

void function_recommend_helper::Follow(const Row& data) {
  SCRIPTED_STATIC(function_recommend_helper, Follow, data);
  const int32_t action = actionOf(*data);
  if (action == functionFollowId::HANG_UP_POINT) MissionManager::Instance()->gotoHangUpPoint();
  if (action != functionFollowId::OPEN_FUNCTION) return;
  // Asked again, now with tips, as the function may have closed since the list was made.
  if (const auto row = openFunction(*data, true)) function_helper::Navigate(row, make<List<std::string>>());
}

}  // namespace GameData
