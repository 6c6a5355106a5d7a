/*
 * Reads war spirits, their appearances and their spells. The first two are plain lookups by id
 * that answer 0 where a row is missing. Spells are found by spirit, star and quality together,
 * through a three-stage index that Init builds once into dic; the three spell getters go through
 * rowAt, which calls Init first.
 */
#include "tables/growth/warSpiritHelpers.h"

#include "tables/rules.h"

namespace GameData {

DESCRIBE(war_spirit_helper, war_spirit_appearance_helper, war_spirit_spell_helper)

BY_ID(war_spirit_helper, GetCfg, war_spirit::table[id])
BY_ROW(war_spirit_helper, GetFashionId, GetCfg, row->fashion(), 0)
BY_ROW(war_spirit_helper, GetSuperFashionId, GetCfg, row->super_fashion(), 0)
BY_ROW(war_spirit_helper, GetShowFx, GetCfg, row->show_fx(), 0)

BY_ID(war_spirit_appearance_helper, GetCfg, war_spirit_appearance::table[id])
BY_ROW(war_spirit_appearance_helper, GetEffect, GetCfg, row->war_spirit_model(), 0)

BY_ID(war_spirit_spell_helper, GetCfg, war_spirit_spell::table[id])

void war_spirit_spell_helper::Init() {
  SCRIPTED_STATIC(war_spirit_spell_helper, Init);
  // The index is built once and kept, even when the table has no rows.
  if (dic) return;
  const auto spirits = make<ById<Ref<ByStar>>>();
  war_spirit_spell::table.each([&](const Ref<war_spirit_spell>& row) {
    const int32_t spirit = row->war_spirit(), star = row->star(), quality = row->quality();
    // The stages are created as rows need them, so a spirit or star without spells has no entry.
    ByStar& stars = kept(spirits->entries.getOrAdd(spirit));
    ByQuality& qualities = kept(stars.entries.getOrAdd(star));
    // If two rows share spirit, star and quality, the first one in the table counts.
    if (!qualities.entries.has(quality)) qualities.entries.set(quality, row);
  });
  dic = spirits;
}
// Each stage is checked before the next is asked, so an unknown spirit, star or quality gives
// none. There is no fallback to a lower star or quality.
Ref<war_spirit_spell> war_spirit_spell_helper::rowAt(int32_t spirit, int32_t star, int32_t quality) {
  Init();
  const auto stars = dic->entries.get(spirit);
  const auto qualities = stars ? stars->entries.get(star) : nullptr;
  return qualities ? qualities->entries.get(quality) : nullptr;
}

Ref<List<int32_t>> war_spirit_spell_helper::GetCommonSpell(int32_t spirit, int32_t star, int32_t quality) {
  SCRIPTED_STATIC(war_spirit_spell_helper, GetCommonSpell, spirit, star, quality);
  const auto row = rowAt(spirit, star, quality);
  return row ? row->spirit_common_spell() : nullptr;
}
int32_t war_spirit_spell_helper::GetActiveSpell(int32_t spirit, int32_t star, int32_t quality) {
  SCRIPTED_STATIC(war_spirit_spell_helper, GetActiveSpell, spirit, star, quality);
  const auto row = rowAt(spirit, star, quality);
  // A missing row gives 0 here, while the two getters that return lists give none.
  return row ? row->spirit_active_spell() : 0;
}
Ref<List<int32_t>> war_spirit_spell_helper::GetChangeAttackSpell(int32_t spirit, int32_t star, int32_t quality) {
  SCRIPTED_STATIC(war_spirit_spell_helper, GetChangeAttackSpell, spirit, star, quality);
  const auto row = rowAt(spirit, star, quality);
  return row ? row->spirit_change_attack() : nullptr;
}

}  // namespace GameData
