/*
 * Reads the rules of an instance type from the inst_type_operate table and turns its cells into
 * plain answers. Getters that go through GetConfig throw for an unknown type, while those through
 * ifKnownType give a fallback value. The questions about the interface and about what stands over
 * the heads test whether a number is in a list cell. Fight modes are first gathered in a
 * dictionary by type, which GetFightMode has Init fill before it reads.
 */
#include "tables/instance/inst_type_operate_helper.h"

#include "core/GameOfTheSeasonManager.h"
#include "tables/instance/instanceTables.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(inst_type_operate_helper)

using TypeRules = inst_type_operate_helper;
// Contains has to be asked first, because GetConfig throws for a missing type. The null answer
// makes the BY_ROW getters below give their last argument.
static Ref<inst_type_operate> ifKnownType(int32_t type) {
  return TypeRules::Contains(type) ? TypeRules::GetConfig(type) : nullptr;
}

// Cells used as flags count as set at exactly 1, but play_again_time at anything except 0.
// inst_type_refresh is a set of bits: 1 resets HP, 2 resets CD, 3 does both. An aoi_radius of 1500
// gives 15. In ui_show, 10 works the other way round from its neighbours and hides the rate, and
// 11 and 12 have no effect during a season.
BY_ID(TypeRules, Contains, inst_type_operate::table->ContainsKey(id))
BY_ID(TypeRules, GetConfig, inst_type_operate::table.orThrow(id, "inst_type_operate找不到id:{0}"))
BY_ID(TypeRules, GetBackOpenFunction, GetConfig(id)->back_open_function())
BY_ID(TypeRules, GetDropWay, GetConfig(id)->drop_way())
BY_ID(TypeRules, GetDropBelong, GetConfig(id)->drop_belong())
BY_ROW(TypeRules, GetSweepItemId, ifKnownType, row->mop_up_ticket_id(), 0)
BY_ROW(TypeRules, GetDailyTimes, ifKnownType, row->daily_times(), 0)
BY_ROW(TypeRules, GetBuyTimesPriceId, ifKnownType, row->buy_times_price_id(), 0)
BY_ROW(TypeRules, GetInstTypeTicketPrice, ifKnownType, row->ticket_times_price_id(), 0)
BY_ROW(TypeRules, GetVipBuyLimit, ifKnownType, row->vip_buy_limit(), 0)
BY_ROW(TypeRules, GetInstTypeRefresh, ifKnownType, row->inst_type_refresh(), 0)
BY_ROW(TypeRules, GetAoiRadius, ifKnownType, float(row->aoi_radius()) * 0.01f, 0)
BY_ROW(TypeRules, CanPetFight, ifKnownType, row->can_pet_fight() == 1, false)
BY_ROW(TypeRules, IsShowWing, ifKnownType, row->is_show_wing() == 1, false)
BY_ROW(TypeRules, CanRide, ifKnownType, row->can_ride() == 1, false)
BY_ROW(TypeRules, IsClientCalculate, ifKnownType, row->client_calculate() == 1, false)
BY_ROW(TypeRules, IsCalculateExpSpeed, ifKnownType, row->is_calculate_exp_speed() == 1, false)
BY_ROW(TypeRules, CanPlayAgain, ifKnownType, row->play_again_time() != 0, false)
BY_ROW(TypeRules, GetEnterAddBuffList, ifKnownType,
       GameOfTheSeasonManager::IsInSeason() ? row->enter_add_buff_season() : row->enter_add_buff(),
       make<List<int32_t>>())
BY_ROW(TypeRules, CanGoInstType, ifKnownType, row->inst_type_go(), make<List<int32_t>>())
BY_ROW(TypeRules, GetRefreshMonsterRange, ifKnownType, row->refresh_monster_range(), make<List<int32_t>>())
BY_ID(TypeRules, IsReadTypeTimes, GetDailyTimes(id) != 0)
BY_ID(TypeRules, IsResetHP, (GetInstTypeRefresh(id) & 1) != 0)
BY_ID(TypeRules, IsResetCD, (GetInstTypeRefresh(id) & 2) != 0)
BY_ID(TypeRules, IsSealSoulTower, id == ChapterType::SeasonSealSoulTower)
BY_ID(TypeRules, CheckClientCalculate, false)

// ---- the interface

BY_ID(TypeRules, GetUiShow, GetConfig(id)->ui_show())
BY_ID(TypeRules, IsShowQuitBtn, holds(GetUiShow(id)->items, 1))
BY_ID(TypeRules, IsShowCountDown, holds(GetUiShow(id)->items, 2))
BY_ID(TypeRules, IsShowMainUITask, holds(GetUiShow(id)->items, 3))
BY_ID(TypeRules, IsShowCopyStar, holds(GetUiShow(id)->items, 4))
BY_ID(TypeRules, IsShowTeamView, holds(GetUiShow(id)->items, 5))
BY_ID(TypeRules, IsShowTeamMsg, holds(GetUiShow(id)->items, 6))
BY_ID(TypeRules, IsShowEfficienty, holds(GetUiShow(id)->items, 7))
BY_ID(TypeRules, IsShowInspire, holds(GetUiShow(id)->items, 8))
BY_ID(TypeRules, IsShrinkFunctions, holds(GetUiShow(id)->items, 9))
BY_ID(TypeRules, IsShowExpAddRate, !holds(GetUiShow(id)->items, 10))
BY_ID(TypeRules, IsShowExpGuard, !GameOfTheSeasonManager::IsInSeason() && holds(GetUiShow(id)->items, 11))
BY_ID(TypeRules, IsShowAvoidDamageGuard, !GameOfTheSeasonManager::IsInSeason() && holds(GetUiShow(id)->items, 12))

// ---- over the heads

BY_ROW(TypeRules, GetShowEntityTypeList, ifKnownType, row->is_show_title(), make<List<int32_t>>())
BY_ID(TypeRules, IsShowPlayerInfoItem, GetShowEntityTypeList(id)->size() > 0)
BY_ID(TypeRules, IsShowName, holds(GetShowEntityTypeList(id)->items, 1))
BY_ID(TypeRules, IsShowTitle, holds(GetShowEntityTypeList(id)->items, 2))
BY_ID(TypeRules, IsShowBossOwner, holds(GetShowEntityTypeList(id)->items, 3))
BY_ID(TypeRules, IsShowGuildName, holds(GetShowEntityTypeList(id)->items, 4))
BY_ID(TypeRules, IsShowPartner, holds(GetShowEntityTypeList(id)->items, 5))
BY_ID(TypeRules, IsShowServerName, holds(GetShowEntityTypeList(id)->items, 6))
BY_ID(TypeRules, IsShowCampName, holds(GetShowEntityTypeList(id)->items, 7))

bool TypeRules::CanGoInst(int32_t sourceType, int32_t targetType) {
  SCRIPTED_STATIC(TypeRules, CanGoInst, sourceType, targetType);
  const Ints targets = CanGoInstType(sourceType);
  // An empty list lets all targets pass. A source type without a row gets an empty list too, so it
  // may go anywhere. With [3, 5] only 3 and 5 pass.
  return targets->size() == 0 || holds(targets->items, targetType);
}

void TypeRules::Init() {
  SCRIPTED_STATIC(TypeRules, Init);
  // Once set, the dictionary stays as it is, even if the table had no rows at the time.
  if (fightModeDic) return;
  const auto modes = make<Groups<int32_t>>();
  inst_type_operate::table.each(
      [&](const auto& row) { modes->entries.add(row->id(), make<List<int32_t>>(row->fight_mode()->items)); });
  // The field is set only when the walk is complete. If a row throws, it stays null and the next
  // call starts again.
  fightModeDic = modes;
}

Ref<List<int32_t>> TypeRules::GetFightMode(int32_t type) {
  SCRIPTED_STATIC(TypeRules, GetFightMode, type);
  Init();
  // A type without an entry gets an empty list, so callers can loop without a null test.
  return orEmpty(fightModeDic->entries.get(type));
}

}  // namespace GameData
