/*
 * Turns table rows and the local player's state into answers for the skill panel and the skill
 * bar. The two panel lists start from the row of the player's vocation, so a player must exist
 * before they are asked for. The unlock levels are gathered into one shared index at the first
 * question. The hidden slots live in a shared list and stay there until they are removed.
 */
#include "tables/combat/skillBarHelpers.h"

#include "combat/skills/SkillManager.h"
#include "core/GameOfTheSeasonManager.h"
#include "tables/rules.h"
#include "world/player/PlayerAvatar.h"

namespace GameData {

DESCRIBE(spell_panel_helper, passive_spell_helper, skill_pos_unlock_helper, skill_guide_helper, skill_play_helper)

BY_ID(spell_panel_helper, GetConfig, spell_panel::table.orLog(id, "spell_panel.xml不包含{0}的配置项"))

static Ref<spell_panel> ofPlayer() { return spell_panel_helper::GetConfig(PlayerAvatar::Player()->vocation); }
Ref<List<int32_t>> spell_panel_helper::GetActiveSkillList() {
  SCRIPTED_STATIC(spell_panel_helper, GetActiveSkillList);
  const auto row = ofPlayer();
  // A vocation without a row gives a new empty list and not null.
  return row ? row->spell() : make<List<int32_t>>();
}
Ref<List<int32_t>> spell_panel_helper::GetPassiveSkillList() {
  SCRIPTED_STATIC(spell_panel_helper, GetPassiveSkillList);
  const auto row = ofPlayer();
  if (!row) return make<List<int32_t>>();
  // The season is asked at each call, so the same vocation can answer with another list once a
  // season starts or ends.
  return GameOfTheSeasonManager::IsInSeason() ? row->season_passive_spell() : row->passive_spell();
}

BY_ID(passive_spell_helper, GetConfig, passive_spell::table[id])
BY_ROW(passive_spell_helper, GetIconId, GetConfig, row->icon(), 0)
BY_ROW(passive_spell_helper, GetName, GetConfig, row->name(), 0)
BY_ROW(passive_spell_helper, GetDesc, GetConfig, row->desc(), 0)

BY_ID(skill_pos_unlock_helper, GetConfig,
      skill_pos_unlock::table.orThrow(id, "配置表 skill_pos_unlock.xml 未找到配置项:"))
BY_ID(skill_pos_unlock_helper, GetSkillPosUnlockLevel, InitUnlockLevelDic(), skillPosUnlockLevelDic->entries.get(id, 1))

void skill_pos_unlock_helper::InitUnlockLevelDic() {
  SCRIPTED_STATIC(skill_pos_unlock_helper, InitUnlockLevelDic);
  // Built once: later changes to the table would not show in the index.
  if (!skillPosUnlockLevelDic)
    skillPosUnlockLevelDic = skill_pos_unlock::table.column(&skill_pos_unlock::unlocked_level);
}

// These three share one list. A slot is added once at most, and removing one that isn't listed
// changes nothing.
BY_ID(skill_guide_helper, IsHide, holds(kept(_beforeGuideList).items, id))
BY_ID(skill_guide_helper, AddBeforeGuide, addOnce(kept(_beforeGuideList).items, id))
BY_ID(skill_guide_helper, RemoveBeforeGuide, void(std::erase(kept(_beforeGuideList).items, id)))
void skill_guide_helper::RemoveAllList() {
  SCRIPTED_STATIC(skill_guide_helper, RemoveAllList);
  kept(_beforeGuideList).items.clear();
}

// The id here is a position on the bar.
BY_ID(skill_play_helper, GetCurrentSkillId, PlayerAvatar::Player()->skillManager->GetSkillIDByPos(id))

}  // namespace GameData
