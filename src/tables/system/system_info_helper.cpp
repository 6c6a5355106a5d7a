/*
 * Reads system tips and lets a season replace a tip's text or links. The plain getters go through
 * GetConfig, which throws on an unknown code, while GetContent and GetExtendFollowData also ask
 * seasonRow and prefer what it holds.
 */
#include "tables/system/system_info_helper.h"

#include "core/GameOfTheSeasonManager.h"
#include "kernel/Method.h"

namespace GameData {

DESCRIBE(system_info_helper)

static Ref<system_info_extend> seasonRow(int32_t id) {
  // Outside a season the answer is null even if the row exists, so the two callers then use the
  // usual tip.
  return GameOfTheSeasonManager::IsInSeason() ? system_info_helper::GetExtendConfig(id) : nullptr;
}

Ref<system_info> system_info_helper::GetConfig(int32_t systemInfoId) {
  SCRIPTED_STATIC(system_info_helper, GetConfig, systemInfoId);
  return system_info::table.orThrow(systemInfoId, "System_info.xml 中未找到配置项: {0}");
}
bool system_info_helper::HasConfig(int32_t systemInfoId) {
  SCRIPTED_STATIC(system_info_helper, HasConfig, systemInfoId);
  return system_info::table->ContainsKey(systemInfoId);
}
Ref<system_info_extend> system_info_helper::GetExtendConfig(int32_t systemInfoId) {
  SCRIPTED_STATIC(system_info_helper, GetExtendConfig, systemInfoId);
  return system_info_extend::table[systemInfoId];
}

std::string system_info_helper::GetContent(int32_t systemInfoId) {
  SCRIPTED_STATIC(system_info_helper, GetContent, systemInfoId);
  // Read first, so a code without a usual row throws even when a season row exists.
  const auto usual = GetConfig(systemInfoId);
  const auto season = seasonRow(systemInfoId);
  // A season row with a blank text falls back to the usual one. Text and links fall back
  // separately: a row that has only links changes the links and leaves the text.
  return season && !season->season_descript().empty() ? season->season_descript() : usual->descript();
}
Ref<StringArrayDictionary> system_info_helper::GetExtendFollowData(int32_t systemInfoId) {
  SCRIPTED_STATIC(system_info_helper, GetExtendFollowData, systemInfoId);
  const auto usual = GetConfig(systemInfoId);
  const auto season = seasonRow(systemInfoId);
  return season && season->season_follow()->Count() > 0 ? season->season_follow() : usual->follow();
}

Ref<List<int32_t>> system_info_helper::GetTypeList(int32_t systemInfoId) {
  SCRIPTED_STATIC(system_info_helper, GetTypeList, systemInfoId);
  return GetConfig(systemInfoId)->type();
}
Ref<StringArrayDictionary> system_info_helper::GetFollowData(int32_t systemInfoId) {
  SCRIPTED_STATIC(system_info_helper, GetFollowData, systemInfoId);
  return GetConfig(systemInfoId)->follow();
}
int32_t system_info_helper::GetSuperLinkColor(int32_t systemInfoId) {
  SCRIPTED_STATIC(system_info_helper, GetSuperLinkColor, systemInfoId);
  return GetConfig(systemInfoId)->super_link_color();
}

}  // namespace GameData
