/*
 * Tells which effect the season's door shows at a moment or after a rise in level, and which
 * reward a grade earns. InitTimeRange splits the effect table: rows for levels go to
 * lvParticleDict, the others become windows in timeStampList. GetParticlePath builds both when
 * needed and uses the windows up from the front. GetLvUpParticlePath does not build, so
 * InitTimeRange has to run before it.
 */
#include "tables/season/seasonHelpers.h"

#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "kernel/sort.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "storage/remembered/LocalName.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(cross_territory_season_icon_effect_helper, season_helper)

using IconEffects = cross_territory_season_icon_effect_helper;

namespace {
// These are the numbers in the condition_type cells, so their order is fixed.
enum EffectCondition { kAtLevels = 1, kInSeason, kEachDay };
constexpr int64_t kDayLength = 86400;
int64_t midnightBefore(const Date& time) { return TessikTimeUtil::UtcTime2ServerTimeStamp(time.date()); }
}  // namespace

// Needs timeStampList to exist, which InitTimeRange sees to before it comes here.
void IconEffects::GetCfgAllTimpStamp(const Effect& cfg) {
  SCRIPTED_STATIC(IconEffects, GetCfgAllTimpStamp, cfg);
  const int64_t now = Global::serverTimeStampSecond();
  const int64_t today = midnightBefore(TessikTimeUtil::ServerTimeStamp2UtcTime(now));
  const int64_t firstDay = midnightBefore(Global::GetSeasonOpenDateTime());
  // Bad cells fail before anything is added.
  const int32_t length = cfg->effect_time();
  cfg->pre_add_time();
  cfg->effect_path();

  List<Ref<EffectCfgData>> windows;
  const auto addUnlessOver = [&](int64_t start) {
    if (start + length >= now) windows.items.push_back(make<EffectCfgData>(cfg, start));
  };
  for (int32_t time : *cfg->condition()) {
    if (cfg->condition_type() == kInSeason) {
      // Days count from 1, so one is taken off: 010830 is 08:30 on the opening day itself.
      addUnlessOver(firstDay - kDayLength + TessikTimeUtil::ToSeconds(time, "dd-hh-mm"));
    } else if (cfg->condition_type() == kEachDay) {
      const int64_t start = today + TessikTimeUtil::ToSeconds(time, "hh-mm");
      // Tomorrow's window is added as well, so the list still serves after midnight. On the
      // opening day today's is left out, and daily effects begin on the second day.
      windows.items.push_back(make<EffectCfgData>(cfg, start + kDayLength));
      if (today != firstDay) addUnlessOver(start);
    } else {
      addUnlessOver(0);
    }
  }
  // The windows are gathered apart, so a time that fails to convert leaves the list as it was.
  append(*timeStampList, windows);
}

void IconEffects::InitTimeRange(bool isReset) {
  SCRIPTED_STATIC(IconEffects, InitTimeRange, isReset);
  if (timeStampList && !isReset) return;
  const auto& effects = cross_territory_season_icon_effect::table;
  effects->Count();  // it opens before anything counts as built
  timeStampList = make<List<Ref<EffectCfgData>>>();
  kept(lvParticleDict).entries.clear();
  effects.each([&](const Effect& row) {
    if (row->condition_type() != kAtLevels) return GetCfgAllTimpStamp(row);
    for (int32_t level : *row->condition())
      if (!addFirst(*lvParticleDict, level, row))
        effects.leaveOut(row->id(), DuplicateKey("its level " + toText(level) + " has an effect already"));
  });
  // GetParticlePath looks only at the front, so the earliest start must be there. Equal starts
  // keep the order of the table.
  sortStable(timeStampList->items, [](const auto& a, const auto& b) { return a->time < b->time; });
}

std::string IconEffects::GetParticlePath(int64_t timeStamp) {
  SCRIPTED_STATIC(IconEffects, GetParticlePath, timeStamp);
  InitTimeRange(false);
  while (timeStampList->size() > 0) {
    const Ref<EffectCfgData> window = (*timeStampList)[0];
    // With start 1000, 60 seconds before and 300 after, the effect shows from 940 to 1300. Before
    // that the window stays in the list; from 1301 on it is removed, and an earlier timeStamp will
    // not find it again.
    if (timeStamp < window->time - window->cfgData->pre_add_time()) break;
    if (timeStamp <= window->time + window->cfgData->effect_time()) return window->cfgData->effect_path();
    timeStampList->removeAt(0);
  }
  return "";
}

std::string IconEffects::GetLvUpParticlePath(int32_t playerLv) {
  SCRIPTED_STATIC(IconEffects, GetLvUpParticlePath, playerLv);
  const auto recorded = orEmpty(LocalCacheHelper::Read<List<int32_t>>(LocalName::SeasonDoorIconParticle));
  int32_t highest = recorded->size() > 0 ? (*recorded)[0] : 0;
  Effect due;
  for (const auto& [level, effect] : kept(lvParticleDict)) {
    // Raising highest on the way makes the order of the map irrelevant: with 10 recorded and a
    // player at 30, effects at 20, 30 and 40 give that of 30.
    if (level <= highest || level > playerLv) continue;
    highest = level;
    due = effect;
  }
  return due ? due->effect_path() : "";
}

void IconEffects::RecordLvParticle(int32_t playerLv) {
  SCRIPTED_STATIC(IconEffects, RecordLvParticle, playerLv);
  // Replaces the record without comparing, so a lower level would make effects due again.
  LocalCacheHelper::Write(LocalName::SeasonDoorIconParticle, make<List<int32_t>>(std::vector{playerLv}), 0, 0);
}

int32_t season_helper::GetRewardId(int32_t seasonId, int32_t gradeLevel) {
  SCRIPTED_STATIC(season_helper, GetRewardId, seasonId, gradeLevel);
  // Both ends of the band count. Where bands overlap, the first row that fits wins.
  const auto found = season_reward::table.first(
      [&](const auto& row) { return row->season_id() == seasonId && isWithin(*row->grade(), gradeLevel); });
  return found ? found->reward() : 0;
}

}  // namespace GameData
