#pragma once
#include "tables/instance/ChapterType.h"
#include "tables/Table.h"

namespace GameData {

struct inst_type_operate;

// What holds in all instances of one ChapterType.
class inst_type_operate_helper : public Object {
  CLASS(inst_type_operate_helper, Object);
  using Ints = Ref<List<int32_t>>;
  STATIC_FIELD(Ref<Groups<int32_t>>, fightModeDic);
  static bool Contains(int32_t type);
  static void Init();

  // An unknown type throws.
  static Ref<inst_type_operate> GetConfig(int32_t type);
  static int32_t GetBackOpenFunction(int32_t type), GetDropWay(int32_t type), GetDropBelong(int32_t type);
  static Ints GetFightMode(int32_t type), GetUiShow(int32_t type);
  static bool IsShowQuitBtn(int32_t type), IsShowCountDown(int32_t type), IsShowMainUITask(int32_t type),
      IsShowCopyStar(int32_t type), IsShowTeamView(int32_t type), IsShowTeamMsg(int32_t type),
      IsShowEfficienty(int32_t type), IsShowInspire(int32_t type), IsShrinkFunctions(int32_t type),
      IsShowExpAddRate(int32_t type), IsShowExpGuard(int32_t type), IsShowAvoidDamageGuard(int32_t type);

  // An unknown type answers 0, false or an empty list.
  static int32_t GetSweepItemId(int32_t type), GetDailyTimes(int32_t type), GetBuyTimesPriceId(int32_t type),
      GetInstTypeTicketPrice(int32_t type), GetVipBuyLimit(int32_t type), GetInstTypeRefresh(int32_t type);
  static float GetAoiRadius(int32_t type);
  static bool CanPetFight(int32_t type), IsShowWing(int32_t type), CanRide(int32_t type),
      IsClientCalculate(int32_t type), IsCalculateExpSpeed(int32_t type), CanPlayAgain(int32_t type),
      IsReadTypeTimes(int32_t type), IsResetHP(int32_t type), IsResetCD(int32_t type), IsSealSoulTower(int32_t type);
  static Ints GetEnterAddBuffList(int32_t type), CanGoInstType(int32_t type), GetRefreshMonsterRange(int32_t type);
  // Over the heads of characters.
  static Ints GetShowEntityTypeList(int32_t type);
  static bool IsShowName(int32_t type), IsShowTitle(int32_t type), IsShowBossOwner(int32_t type),
      IsShowGuildName(int32_t type), IsShowPartner(int32_t type), IsShowServerName(int32_t type),
      IsShowCampName(int32_t type), IsShowPlayerInfoItem(int32_t type);

  static bool CanGoInst(int32_t sourceType, int32_t targetType);
  static bool CheckClientCalculate(int32_t type);  // false, unless the scripts replace it
};

}  // namespace GameData
