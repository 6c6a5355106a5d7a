/*
 * Decides whether a function is open. IsOpen joins the season, the shield list, the player's
 * conditions, the limits of server and season days, the function's own class and the territory
 * mode, and adds the limits of passing events if asked to. Conditions come as two groups, of which
 * the alternatives count when the first is empty. The limits go through `passes`, which treats
 * device limits apart. The level helpers and GetOpenedFunction build on the same rules.
 */
#include "features/functions/function_helper.h"
#include "core/ExtensionUtil.h"
#include "core/fight_attri_config.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "core/time/TessikTimeUtil.h"
#include "features/activity/ActivityDataManager.h"
#include "features/activity/kinds/festival/InstanceRewardDoublingFestivalActivity.h"
#include "features/functions/Function.h"
#include "features/functions/function_shield_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/functions/openConditions.h"
#include "features/quest/TaskData.h"
#include "kernel/Method.h"
#include "tables/activity/daily_helper.h"
#include "tables/social/coupleHelpers.h"
#include "tables/system/special_platform_helper.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ToolTipsManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerDataManager.h"

namespace GameData {

DESCRIBE(function_helper)

function_helper::Row function_helper::GetFunction(int32_t functionId) {
  SCRIPTED_STATIC(function_helper, GetFunction, functionId);
  return function::table.orLog(functionId, "function.xml不包含{0}的配置项");
}

// The value must be exactly 1; without a player no flag is set.
bool playerHasFlag(int32_t attrId) {
  const auto player = PlayerAvatar::Player();
  return player && player->GetAttribute(attrId) == 1;
}

// A state of 1 hides the function during a season, 2 hides it outside of one, and other values
// show it in both.
bool isThisSeason(const function& row) { return row.season_state() != (GameOfTheSeasonManager::IsInSeason() ? 1 : 2); }

OpenConditions openConditions(const function& row) {
  // The two seasonal groups replace the ordinary ones entirely: if both are empty, the ordinary
  // ones are not used instead.
  if (GameOfTheSeasonManager::IsInSeason()) return {row.condition_season(), row.condition_or_season()};
  return {row.condition(), row.condition_or()};
}

namespace {
// The functions that are being asked right now: those that require each other are closed.
struct Asking {
  // Each object links to the one before it and takes itself off when it goes, so the chain lives
  // on the call stack and the objects must end in reverse order. If 5 asks 8 and 8 asks 5 again,
  // `has(5)` finds the outer one.
  explicit Asking(int32_t id) : id(id), outer(innermost) { innermost = this; }
  ~Asking() { innermost = outer; }
  Asking(const Asking&) = delete;
  static bool has(int32_t id) {
    for (const Asking* one = innermost; one; one = one->outer)
      if (one->id == id) return true;
    return false;
  }
  const int32_t id;
  const Asking* const outer;
  static inline const Asking* innermost = nullptr;
};

void tellNotOpen() {
  constexpr int32_t kNotOpen = 53373;
  ToolTipsManager::Instance()->ShowTip(PanelName::FloatTips, ExtensionUtil::ToLanguage(kNotOpen), 0);
}
bool isServerReady(bool isTips) {
  // Without a player the answer is no, and no tip is shown.
  if (!PlayerAvatar::Player()) return false;
  const bool isReady = playerHasFlag(fight_attri_config::cross_server_ready);
  if (!isReady && isTips) tellNotOpen();
  return isReady;
}

// The opening day is the first.
int32_t seasonDays() {
  const Date today = TessikTimeUtil::ServerTimeStamp2UtcTime(Global::serverTimeStampSecond()).date();
  // Times of day are cut off. A season that opens on the 3rd gives 1 on the 3rd and 3 on the 5th;
  // the day before gives 0.
  return (today - Global::GetSeasonOpenDateTime().date()).days() + 1;
}

using Limit = FunctionLimitCondsType;
// The limits that close a function whoever asks.
bool holds(int32_t kind, int32_t value, bool isTips) {
  // Opening limits hold from the day `value` on, closing limits up to the day before it: open 3
  // with close 7 means days 3 to 6.
  switch (kind) {
    case Limit::LimitCondsOpenServerClose: return TessikTimeUtil::GetServerOpenDays() < value;
    case Limit::LimitCondsOpenCrossServer: return isServerReady(isTips);
    case Limit::LimitCondsOpenServerOpen: return TessikTimeUtil::GetServerOpenDays() >= value;
    case Limit::LimitCondsSeasonOpenServerOpen: return seasonDays() >= value;
    case Limit::LimitCondsSeasonEnd: return seasonDays() < value;
    // Kinds that isGoingOn knows pass here, so CheckFuncLimitCond does not close a function
    // because of an event.
    default: return true;
  }
}

bool hasTask(int32_t type) {
  const auto tasks = ofPlayer<TaskData>();
  // Missing data is logged and then counts as having no such task.
  if (!tasks) LoggerHelper::Error("PlayerDataManager.Instance.TaskData = null", true);
  const auto found = tasks ? tasks->GetTaskInfoByTaskType(type) : nullptr;
  return found && found->size() > 0;
}
bool isDoubling(int32_t activityId) {
  const auto activities = ofPlayer<ActivityDataManager>();
  if (!activities) LoggerHelper::Error("PlayerDataManager.Instance.ActivityData = null", true);
  const auto activity =
      activities ? cast<InstanceRewardDoublingFestivalActivity>(activities->GetActivity(activityId)) : nullptr;
  return activity && activity->IsShow();
}
// The limits of events that come and go.
bool isGoingOn(const function& row, int32_t kind, int32_t value, bool isTips) {
  switch (kind) {
    case Limit::LimitCondsDaily: {
      const bool isOpening = daily_helper::IsLimitOpening(daily_helper::GetCfgData(value));
      if (!isOpening && isTips) tellNotOpen();
      return isOpening;
    }
    case Limit::LimitCondsTaskType: return hasTask(value);
    case Limit::LimitCondsParty: return party_helper::IsOpening(value, party_helper::GetPartyBeginStamp(value));
    // The activity comes from the row; `value` is not used for this kind.
    case Limit::LimitCondsInstanceDouble: return isDoubling(row.activities_id());
    default: return true;
  }
}

// All limits must hold; of the devices one is enough.
template<class Holds> bool passes(const function& row, Holds holds) {
  const auto& limits = row.limit_conds();
  // Device limits are gathered over the whole loop, since a later one may still fit. With limits
  // for devices 1 and 2 and one for day 3, device 2 passes from day 3 on.
  bool isForSomeDevices = false, isForThis = false;
  for (size_t i = 0; i < limits->keys.size(); i++) {
    const int32_t kind = limits->keys[i], value = limits->values[i];
    if (kind == Limit::LimitCondsSpecialPlatform) {
      isForSomeDevices = true;
      isForThis |= special_platform_helper::IsInDeviceReq(make<List<int32_t>>(std::vector{value}));
    } else if (!holds(kind, value)) {
      // The first limit that fails ends the loop, so later ones show no tips. No limits at all
      // means a pass.
      return false;
    }
  }
  return !isForSomeDevices || isForThis;
}
}  // namespace

// The checks run in order and the first group stops at its first failure, so its later tips do not
// appear. With `checkLimitConds` the server and season limits are asked a second time, together
// with those of events.
bool function_helper::IsOpen(const Row& func, bool isTips, bool checkLimitConds) {
  SCRIPTED_STATIC(function_helper, IsOpen, func, isTips, checkLimitConds);
  const int32_t id = func->id();
  if (Asking::has(id)) return false;
  // It needs a name: a temporary would leave the chain at the end of this line, before the checks
  // below.
  const Asking asking(id);
  if (!isThisSeason(*func) || !function_shield_helper::IsOpen(id) || CheckFunctionLimit(func, isTips) != 0 ||
      CheckFuncLimitCond(func, isTips) != 0)
    return false;
  bool isOpen = Function::IsOpen(id, isTips);
  if (checkLimitConds) isOpen &= CheckLimitConds(func, isTips);  // its tips are wanted in any case
  return isOpen && CheckLingdiMode(func);
}

// 0 means that nothing stands in the way, also while there is no player.
int32_t function_helper::CheckFunctionLimit(const Row& func, bool tip) {
  SCRIPTED_STATIC(function_helper, CheckFunctionLimit, func, tip);
  const auto player = PlayerAvatar::Player();
  if (!player) return 0;
  const auto [all, any] = openConditions(*func);
  // The alternatives are asked without tips, whatever `tip` says, and not at all if the first
  // group has entries.
  return all->Count() > 0 ? player->CheckLimitWithIntIntDictionary(all, tip) : player->CheckOrLimit(any, false);
}

int32_t function_helper::CheckFuncLimitCond(const Row& func, bool isTips) {
  SCRIPTED_STATIC(function_helper, CheckFuncLimitCond, func, isTips);
  // IsOpen just compares the result with 0.
  return passes(*func, [&](int32_t kind, int32_t value) { return holds(kind, value, isTips); }) ? 0 : 2;
}

bool function_helper::CheckLimitConds(const Row& func, bool isTips) {
  SCRIPTED_STATIC(function_helper, CheckLimitConds, func, isTips);
  return passes(*func, [&](int32_t kind, int32_t value) {
    return holds(kind, value, isTips) && isGoingOn(*func, kind, value, isTips);
  });
}

// A mode below 1 fits all territories.
bool function_helper::CheckLingdiMode(const Row& func) {
  SCRIPTED_STATIC(function_helper, CheckLingdiMode, func);
  return func->lingdi_mode() < 1 || func->lingdi_mode() == Global::GetCurManorMode();
}

static Ref<IntIntDictionary> activeConditions(const function& row) {
  const auto [all, any] = openConditions(row);
  // The same choice as in CheckFunctionLimit, so the level found here is one that is really asked
  // for.
  return all->Count() > 0 ? all : any;
}
bool function_helper::ContainsLevel(const Row& func) {
  SCRIPTED_STATIC(function_helper, ContainsLevel, func);
  return func && activeConditions(*func)->IndexOf(LimitEnum::LIMIT_LEVEL) >= 0;
}
int32_t function_helper::GetOpenLevel(const Row& func) {
  SCRIPTED_STATIC(function_helper, GetOpenLevel, func);
  return func ? activeConditions(*func)->TryGetValue(LimitEnum::LIMIT_LEVEL) : 0;
}
// Looks at the level alone, not at the other rules of IsOpen. A `playerLevel` of 0 stands for that
// of the current player, who must then exist. A null function or one without a level limit counts
// as open.
bool function_helper::IsOpenByLevel(const Row& func, int32_t playerLevel) {
  SCRIPTED_STATIC(function_helper, IsOpenByLevel, func, playerLevel);
  if (!ContainsLevel(func)) return true;
  if (playerLevel == 0) playerLevel = PlayerAvatar::Player()->level();
  return playerLevel >= GetOpenLevel(func);
}

// Gives a new list in the order of the old one, which Navigate needs to find the first open tab.
// `functionList` must not be null.
function_helper::Rows function_helper::GetOpenedFunction(const Rows& functionList, bool checkLimitConds) {
  SCRIPTED_STATIC(function_helper, GetOpenedFunction, functionList, checkLimitConds);
  constexpr int32_t kAnotherPurchase = 66;
  const auto opened = make<List<Row>>();
  for (const Row& row : *functionList) {
    const bool isPurchase = row->id() == FunctionIdEnum::ChargeEntry || row->id() == kAnotherPurchase;
    // The two purchase entries are dropped before IsOpen is asked when purchases are removed.
    if (!(Global::isDelPurchase && isPurchase) && IsOpen(row, false, checkLimitConds)) opened->items.push_back(row);
  }
  return opened;
}

// An unknown id is closed. Limits of passing events are not asked here.
bool isOpen(int32_t functionId, bool tellWhyNot) {
  const auto function = function_helper::GetFunction(functionId);
  return function && function_helper::IsOpen(function, tellWhyNot, false);
}

}  // namespace GameData
