/*
 * Declares the static questions that can be asked about an instance type, keyed by its ChapterType
 * number. They split by what happens to a type the table lacks, so a new method belongs in the
 * group whose rule it follows. Some answers also depend on whether a season is running and
 * shouldn't be remembered by type alone.
 */
#pragma once
#include "tables/instance/ChapterType.h"
#include "tables/Table.h"

namespace GameData {

// The name is enough here, since rows are passed by Ref; code that reads cells needs
// instanceTables.h.
struct inst_type_operate;

// What holds in all instances of one ChapterType.
class inst_type_operate_helper : public Object {
  CLASS(inst_type_operate_helper, Object);
  using Ints = Ref<List<int32_t>>;
  // Null until Init has run, so read it through GetFightMode.
  STATIC_FIELD(Ref<Groups<int32_t>>, fightModeDic);
  // Doesn't throw, so ask it first when a type may be missing.
  static bool Contains(int32_t type);
  static void Init();

  // An unknown type throws.
  static Ref<inst_type_operate> GetConfig(int32_t type);
  static int32_t GetBackOpenFunction(int32_t type);
  static int32_t GetDropWay(int32_t type);
  static int32_t GetDropBelong(int32_t type);
  static Ints GetUiShow(int32_t type);
  static bool IsShowQuitBtn(int32_t type);
  static bool IsShowCountDown(int32_t type);
  static bool IsShowMainUITask(int32_t type);
  static bool IsShowCopyStar(int32_t type);
  static bool IsShowTeamView(int32_t type);
  static bool IsShowTeamMsg(int32_t type);
  static bool IsShowEfficienty(int32_t type);
  static bool IsShowInspire(int32_t type);
  static bool IsShrinkFunctions(int32_t type);
  // True when its number is absent from GetUiShow.
  static bool IsShowExpAddRate(int32_t type);
  // During a season this is false before the list is read, so even an unknown type doesn't throw
  // then.
  static bool IsShowExpGuard(int32_t type);
  static bool IsShowAvoidDamageGuard(int32_t type);

  // An unknown type answers 0, false or an empty list.
  static Ints GetFightMode(int32_t type);
  static int32_t GetSweepItemId(int32_t type);
  static int32_t GetDailyTimes(int32_t type);
  static int32_t GetBuyTimesPriceId(int32_t type);
  static int32_t GetInstTypeTicketPrice(int32_t type);
  static int32_t GetVipBuyLimit(int32_t type);
  static int32_t GetInstTypeRefresh(int32_t type);
  static float GetAoiRadius(int32_t type);
  static bool CanPetFight(int32_t type);
  static bool IsShowWing(int32_t type);
  static bool CanRide(int32_t type);
  static bool IsClientCalculate(int32_t type);
  static bool IsCalculateExpSpeed(int32_t type);
  static bool CanPlayAgain(int32_t type);
  static bool IsReadTypeTimes(int32_t type);
  static bool IsResetHP(int32_t type);
  static bool IsResetCD(int32_t type);
  static bool IsSealSoulTower(int32_t type);
  // The season has a list of its own, which replaces the usual one.
  static Ints GetEnterAddBuffList(int32_t type);
  static Ints CanGoInstType(int32_t type);
  static Ints GetRefreshMonsterRange(int32_t type);
  // Over the heads of characters.
  static Ints GetShowEntityTypeList(int32_t type);
  static bool IsShowName(int32_t type);
  static bool IsShowTitle(int32_t type);
  static bool IsShowBossOwner(int32_t type);
  static bool IsShowGuildName(int32_t type);
  static bool IsShowPartner(int32_t type);
  static bool IsShowServerName(int32_t type);
  static bool IsShowCampName(int32_t type);
  // True as soon as the list has an entry, whichever number it is.
  static bool IsShowPlayerInfoItem(int32_t type);

  static bool CanGoInst(int32_t sourceType, int32_t targetType);
  static bool CheckClientCalculate(int32_t type);  // false, unless the scripts replace it
};

}  // namespace GameData
