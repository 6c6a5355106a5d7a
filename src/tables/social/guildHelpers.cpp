/*
 * Answers what a guild level allows and costs, what a post may do, and whether the player can
 * learn or upgrade a spell. Levels and spells are indexed from their tables on first use, so
 * callers need no set-up. For spells the season decides the source: within one, conditions and
 * costs come from the legion_skill row with the spell's id, otherwise from the spell itself. An
 * upgrade needs a next level in the line, met conditions and enough of the season's or the guild's
 * currency.
 */
#include "tables/social/guildHelpers.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "tables/rules.h"
#include "world/player/PlayerAvatar.h"

namespace GameData {

DESCRIBE(alliance_level_helper, alliance_position_helper, alliance_spell_helper, legion_skill_helper,
         red_envelope_helper)

BY_ID(red_envelope_helper, GetCfgData, red_envelope::table.orPrint(id, "red_envelope.xml 找不到id:{0}"))

// ---- levels and posts

BY_ID(alliance_level_helper, GetCfgData, alliance_level::table[id])
BY_ROW(alliance_level_helper, GetAllianceMemberLimit, GetAllianceLevel, row->alliance_member_limit(), 0)

void alliance_level_helper::InitAllianceLevelDict() {
  SCRIPTED_STATIC(alliance_level_helper, InitAllianceLevelDict);
  // A filled dictionary is kept; an empty one is built again at the next call.
  if (kept(_allianceLevelDict).size() > 0) return;
  alliance_level::table.each([](const auto& row) { addFirst(*_allianceLevelDict, row->alliance_level_(), row); });
}

Ref<alliance_level> alliance_level_helper::GetAllianceLevel(int32_t level) {
  SCRIPTED_STATIC(alliance_level_helper, GetAllianceLevel, level);
  InitAllianceLevelDict();
  return _allianceLevelDict->entries.get(level);
}

// Tests every level, so the order of the dictionary does not matter. With costs 0, 100 and 250 for
// levels 1 to 3, level 2 gives 100, and level 3 or anything above gives 350.
int32_t alliance_level_helper::GetProsperityCost(int32_t level) {
  SCRIPTED_STATIC(alliance_level_helper, GetProsperityCost, level);
  InitAllianceLevelDict();
  int64_t cost = 0;
  for (const auto& [one, row] : *_allianceLevelDict)
    if (one <= level) cost += row->prosperity_cost();
  return int32_t(cost);
}

BY_ID(alliance_position_helper, GetCfgData, alliance_position::table[id])
BY_ROW(alliance_position_helper, GetPostName, GetCfgData, ExtensionUtil::ToLanguage(row->name()), "")

bool alliance_position_helper::HasRights(int32_t id, int32_t rights) {
  SCRIPTED_STATIC(alliance_position_helper, HasRights, id, rights);
  const auto post = GetCfgData(id);
  // A right counts only if the post's own list has it; nothing is inherited from other posts.
  return post && holds(post->owe_rights()->items, rights);
}

// ---- spells

BY_ID(legion_skill_helper, GetCfg, legion_skill::table.orPrint(id, "legion_skill.xml 找不到id:{0}"))
BY_ROW(legion_skill_helper, GetSeasonLearnConds, GetCfg, row->season_learn_conds(), nullptr)
BY_ROW(legion_skill_helper, GetSeasonLearnCost, GetCfg, row->season_learn_cost(), nullptr)
BY_ROW(legion_skill_helper, GetSeasonName, GetCfg, row->season_name(), 0)

BY_ID(alliance_spell_helper, GetCfgData, alliance_spell::table[id])
BY_ROW(alliance_spell_helper, GetClassGroup, GetCfgData, row->class_group(), 0)
BY_ROW(alliance_spell_helper, GetSpellLevel, GetCfgData, row->spell_level(), 0)

void alliance_spell_helper::InitAllianceSpellDict() {
  SCRIPTED_STATIC(alliance_spell_helper, InitAllianceSpellDict);
  const auto lines = make<Lines>();
  alliance_spell::table.each([&](const Spell& row) {
    // The first spell of a class_group opens its line; the level is the key within it.
    kept(lines->entries.getOrAdd(row->class_group())).entries.add(row->spell_level(), row);
  });
  // Stored only when complete. A direct call builds it anew, even if there is one already.
  _allianceSpellDict = lines;
}

Ref<alliance_spell_helper::Lines> alliance_spell_helper::GetAllianceSpellDict() {
  SCRIPTED_STATIC(alliance_spell_helper, GetAllianceSpellDict);
  if (kept(_allianceSpellDict).size() == 0) InitAllianceSpellDict();
  return _allianceSpellDict;
}

Ref<alliance_spell> alliance_spell_helper::GetNextAllianceSpell(const Spell& data) {
  SCRIPTED_STATIC(alliance_spell_helper, GetNextAllianceSpell, data);
  const auto line = GetAllianceSpellDict()->entries.get(data->class_group());
  // The next level must be exactly one higher: in a line of 1, 2 and 4 nothing follows 2. The test
  // against INT32_MAX keeps the addition from overflowing.
  return line && data->spell_level() < INT32_MAX ? line->entries.get(data->spell_level() + 1) : nullptr;
}

bool alliance_spell_helper::CheckLearnConds(const Spell& data) {
  SCRIPTED_STATIC(alliance_spell_helper, CheckLearnConds, data);
  constexpr int32_t kLevel = 1;  // the other conditions are left to the server
  const auto conditions =
      GameOfTheSeasonManager::IsInSeason() ? legion_skill_helper::GetSeasonLearnConds(data->id()) : data->learn_conds();
  // In a season this is the case for a spell without a legion_skill row.
  if (!conditions) return false;
  // Only the first condition is looked at, and an empty map counts as level 1. So {1: 40} asks for
  // player level 40, while a first key other than 1 passes here.
  const auto [kind, needed] = conditions->Count() > 0 ? *conditions->begin() : std::pair(kLevel, 1);
  return kind != kLevel || PlayerAvatar::Player()->level() >= needed;
}

bool alliance_spell_helper::CanUpgrade(const Spell& data) {
  SCRIPTED_STATIC(alliance_spell_helper, CanUpgrade, data);
  const Spell next = GetNextAllianceSpell(data);
  // The conditions are those of the spell given, the cost below is that of the next one.
  if (!next || !CheckLearnConds(data)) return false;
  const bool inSeason = GameOfTheSeasonManager::IsInSeason();
  const auto cost = inSeason ? legion_skill_helper::GetSeasonLearnCost(next->id()) : next->learn_cost();
  if (!cost) return false;
  const auto player = PlayerAvatar::Player();
  const int64_t owned = inSeason ? player->money_gold : player->alliance_contribution;
  // Only the first amount is compared; its key is not read, as the season has already chosen the
  // currency. An empty cost is free, and owning exactly the amount is enough.
  return cost->values.empty() || owned >= cost->values.front();
}

bool alliance_spell_helper::IsLearnSpell(const Spell& data) {
  SCRIPTED_STATIC(alliance_spell_helper, IsLearnSpell, data);
  // Level 0 is the stage before learning, so there the conditions decide.
  return data->spell_level() > 0 || CheckLearnConds(data);
}

}  // namespace GameData
