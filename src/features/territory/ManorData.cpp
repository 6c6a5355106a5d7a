/*
 * Keeps what the server tells about the three territories of the guilds, and the flags behind two
 * red dots. Each Update method takes one kind of message and overwrites the fields that it covers.
 * The opening days and times are read from the global parameters at each call and not stored.
 */
#include "features/territory/ManorData.h"

#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/functions/kinds.h"
#include "features/territory/territoryRules.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "tables/system/global_params_helper.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {
using GameData::global_params_helper;
using territories::toInt;

DESCRIBE(ManorData)

// ---- when it is open

int32_t ManorData::manorBossOpenDay() const {
  GETTER(manorBossOpenDay);
  return global_params_helper::GetManorBossOpenDay();
}

int32_t ManorData::manorTreasureOpenDay() const {
  GETTER(manorTreasureOpenDay);
  return global_params_helper::GetManorTreasureOpenDay();
}

int32_t ManorData::manorHegemonyOpenDay() const {
  GETTER(manorHegemonyOpenDay);
  return global_params_helper::GetManorHegemonyOpenDay();
}

bool ManorData::IsOpenManorBoss() const {
  SCRIPTED(IsOpenManorBoss);
  return territories::isOpenNow(global_params_helper::GetManorBossOpenTimeList());
}

void ManorData::CheckHegemonyOpenTips() {
  SCRIPTED(CheckHegemonyOpenTips);
  // Set before CheckNotice, because the notice defined at the end of the code reads this flag.
  isShowTipsManorHegemony = true;
  GameData::Function::CheckNotice(FunctionIdEnum::ManorHegemony);
}

void ManorData::CheckTreasureOpenTips() {
  SCRIPTED(CheckTreasureOpenTips);
  isShowTipsManorTreasure = true;
  GameData::Function::CheckNotice(FunctionIdEnum::ManorTreasure);
}

// ---- what the server says

void ManorData::UpdateTerritoryDatas(const Ref<PbTerritoryAreas>& data) {
  SCRIPTED(UpdateTerritoryDatas, data);
  // Starts at 0, so a guild that has lost its territory doesn't keep the old id.
  myTerritoryId = 0;
  myAllianceRank = toInt(data->alliance_rank);
  myFightRank = toInt(data->fight_rank);
  // All three ids exist from here on, and no others are let in. If the areas are 2 and 5, 2 is
  // filled, 1 and 3 stay null, and 5 is left out.
  territoryDict->entries = {{1, nullptr}, {2, nullptr}, {3, nullptr}};
  for (const auto& territory : data->areas) {
    const int32_t id = toInt(territory->territory_id);
    if (territory->alliance_dbid == PlayerAvatar::Player()->alliance_id) myTerritoryId = id;
    if (territoryDict->entries.has(id)) territoryDict->entries.set(id, territory);
  }
}

void ManorData::UpdateSelfTerritoryScore(const Ref<PbTerritoryScore>& data) {
  SCRIPTED(UpdateSelfTerritoryScore, data);
  // Writes the same field as UpdateTerritoryDatas, so the later of the two messages decides.
  myTerritoryId = toInt(data->territory_id);
  myTerritoryScore = toInt(data->territory_score);
}

void ManorData::UpdateTerritoryScore(const Ref<PbTerritoryScore>& data) {
  SCRIPTED(UpdateTerritoryScore, data);
  // A new score replaces the older one of its territory and leaves the others.
  territoryScoreDict->entries.set(toInt(data->territory_id), data);
}

void ManorData::UpdateTerritoryFightRank(const Ref<PbFightRankDatas>& fightRankDatas) {
  SCRIPTED(UpdateTerritoryFightRank, fightRankDatas);
  // Each answer makes a new list, so a list handed out earlier is not sorted again under its
  // reader. The lowest rank number comes first.
  fightRankList = make<Ranking>(fightRankDatas->rank_datas);
  sortStable(fightRankList->items, [](const auto& a, const auto& b) { return a->member_rank < b->member_rank; });
}

}  // namespace Modules::Data

// ---- red dots

DATA_NOTICE(ManorHegemony, ManorHegemonyFunction, ofPlayer<ManorData>()->isShowTipsManorHegemony)
DATA_NOTICE(ManorTreasure, ManorTreasureFunction, ofPlayer<ManorData>()->isShowTipsManorTreasure)
