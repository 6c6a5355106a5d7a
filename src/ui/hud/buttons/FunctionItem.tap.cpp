/*
 * Decides what a tap on the button opens. OnClickFunction ends the guide and the bubble, marks a
 * daily activity as opened and then hands over to openFeature. That tests the kinds of feature in
 * a fixed order, where the first match wins, and then goes by functionId. What has no way of its
 * own opens the button's function directly.
 */
#include "ui/hud/buttons/FunctionItem.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/log/LoggerHelper.h"
#include "events/MainUIEvents.h"
#include "features/boss/BossDataManager.h"
#include "features/daily/DailyActivityData.h"
#include "features/functions/Function.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionData.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/welfare/LotteryDataManager.h"
#include "kernel/Method.h"
#include "platform/PlatformSdkMgr.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "tables/activity/daily_helper.h"
#include "tables/season/seasonHelpers.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/hud/hudBasics.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerDataManager.h"

namespace ModuleMainUI {

using GameData::function_helper;

// The functions of the steps: 148 to 153, 294 to 297, and from 33014 on.
static int32_t classChangeOf(int32_t step) { return step + (step <= 6 ? 147 : step <= 10 ? 287 : 33003); }
// Unlike the steps above, these lie in one unbroken run after SeasonChangeVocation.
static int32_t seasonClassChangeOf(int32_t step) { return FunctionIdEnum::SeasonChangeVocation + step; }

// The player's next change of class, or his last one while that is closed.
static FunctionRow classChange(int32_t (*functionOf)(int32_t step), const char* complaint) {
  // With six changes done the next is step 7, which classChangeOf turns into 287 + 7 = 294. While
  // that is closed, step 6 gives 147 + 6 = 153.
  const int32_t done = PlayerAvatar::Player()->vocation_level();
  if (GameData::isOpen(functionOf(done + 1))) return function_helper::GetFunction(functionOf(done + 1));
  LoggerHelper::Error(complaint);
  return function_helper::GetFunction(functionOf(done));
}

// The one that he looked at last, else the open one that needs the highest level.
static FunctionRow preferredLottery(int32_t groupId) {
  // A remembered lottery is taken as it is: neither its group nor whether it is open is checked
  // here.
  if (const int32_t last = ofPlayer<LotteryDataManager>()->LookedLotteryFunctionId)
    return function_helper::GetFunction(last);
  const FunctionRows tabs = function_helper::GetTabList(groupId, false);
  if (!tabs) return nullptr;
  // The first tab is the starting choice whether it is open or not, so there is an answer even if
  // no tab is open.
  FunctionRow best = (*tabs)[0];
  // Loops over a copy, so a change to the list during CheckNotice would not upset the loop.
  for (const FunctionRow& tab : std::vector(tabs->items)) {
    GameData::Function::CheckNotice(tab->id());
    // Strictly higher, so the earlier tab stays on a tie: of open tabs at levels 30, 50 and 50 the
    // second is chosen.
    if (function_helper::IsOpen(tab, false, false) &&
        function_helper::GetOpenLevel(tab) > function_helper::GetOpenLevel(best))
      best = tab;
  }
  return best;
}

static bool hasChoiceOfCrossServerGames() {
  constexpr int32_t kGames[]{174, FunctionIdEnum::CrossManorBoss, 32012};
  // With fewer than two of them open there is nothing to choose, and the caller opens the button's
  // own function instead of the selection panel.
  return std::ranges::count_if(kGames, [](int32_t game) { return GameData::isOpen(game); }) >= 2;
}

static void reportFirstLookAtCharging() {
  // Any stored list counts as the mark; its contents are not looked at. It is written before the
  // report goes out, so later taps return here.
  if (LocalCache::Read<List<int32_t>>(LocalName::ClickMainUIChargeMark)) return;
  LocalCache::Write(LocalName::ClickMainUIChargeMark, make<List<int32_t>>(std::vector{1}), 0);
  PlatformSdkMgr::Instance->LogForAFAndFB("Click_Recharge");
}

void FunctionItem::OnClickFunction() {
  SCRIPTED(OnClickFunction);
  endGuide();
  OnCheckCloseMsgBox(functionId);
  if (const int32_t dailyId = IsDaliyLimitActivity(); dailyId > 0) {
    DailyActivityData& day = *ofPlayer<DailyActivityData>();
    day.SetDaliyLimitActivityOpened(dailyId);
    day.isDailyHintFirstLogin = false;
    // Comes after both changes to the day's data, so that the notice is worked out from the new
    // state.
    RefreshNotice();
  }
  if (func) GameData::Function::ClickHandler(functionId);
  // func is tested anew: should ClickHandler have cleared it, nothing is opened. openFeature
  // relies on this, since it uses func without a test.
  if (func) openFeature();
}

void FunctionItem::openFeature() {
  constexpr int32_t kNoPanel = -2;
  if (IsLimitActivity()) return openLimitedActivity();
  if (IsActivity()) return EventDispatcher::TriggerEvent(MainUIEvents::OPEN_ACTIVITY_LIST, functionId, rectTransform());
  if (IsFestivalTreasure()) return GameData::Function::DoActivity(functionId, true);
  // Stands below the three kinds above because they do not need a panel; moved up, it would stop
  // those that have none.
  if (func->panel() == kNoPanel) return;
  if (GameData::global_params_helper::IsSeasonTpDoorPanelFuncId(functionId)) {
    // Must precede the opening, which ends the method.
    markSeasonDoorSeen();
    return openFunction(func);
  }

  // Cases that return replace the normal opening. ChargeEntry only adds its report and breaks, so
  // it still reaches the call at the end.
  switch (functionId) {
    case FunctionIdEnum::MythAnimalIsland:
      return hasChoiceOfCrossServerGames() ? ExtensionUtil::Show(PanelName::CrossPlayingSelected) : openFunction(func);
    case FunctionIdEnum::ChangeVocation: return openFunction(classChange(classChangeOf, "下级转职未开启"));
    case FunctionIdEnum::SeasonChangeVocation:
      return openFunction(classChange(seasonClassChangeOf, "下级赛季转职未开启"));
    case FunctionIdEnum::Boss: return openBosses();
    case FunctionIdEnum::Lottery:
    case FunctionIdEnum::SeasonLottery: return openFunction(preferredLottery(functionId));
    case FunctionIdEnum::ChargeEntry: reportFirstLookAtCharging(); break;
  }
  openFunction(func);
}

void FunctionItem::openLimitedActivity() {
  constexpr int32_t kNoticeText = 61, kQuestionText = 51058, kConfirmText = 62, kCancelText = 63;
  constexpr int32_t kJoinGuildFirst = 34624;
  // The way leads from the daily row through its fid to the function that is opened, which need
  // not be the button's own. If either is lacking, the tap does nothing.
  const auto row = daily();
  const FunctionRow target = row ? function_helper::GetFunction(row->fid()) : nullptr;
  if (!target) return;
  // Compares em, not the id, so one test covers all functions that carry this value.
  if (target->em() == FunctionIdEnum::GuildActivity && PlayerAvatar::Player()->alliance_state == 0)
    return SystemInfoManager::Instance()->Show(kJoinGuildFirst);
  if (target->id() != FunctionIdEnum::NoonDinner) return openFunction(target);
  // The lambda holds its own copy of target, because the answer comes after this method has
  // returned.
  ask({.title = kNoticeText,
       .text = kQuestionText,
       .sure = kConfirmText,
       .onSure = [target] { openFunction(target); },
       .cancel = kCancelText});
}

void FunctionItem::openBosses() {
  constexpr int32_t kMainLineBoss = 202;
  PlayerDataManager& data = *PlayerDataManager::Instance();
  if (!data.BossDataManager->hasBeatenMainLine()) return openFunction(func);
  // Function 202 is locked before the empty panel shows, and func is not opened on this path.
  data.FunctionData->lockFunction(kMainLineBoss);
  ExtensionUtil::Show(PanelName::EmptyBossPanel);
}

void FunctionItem::markSeasonDoorSeen() {
  if (!isSeasonRunning() || GameOfTheSeasonManager::IsInSeason()) return;
  // The level is recorded before the refresh, which may at once ask GetLvUpParticlePath about that
  // same level.
  GameData::cross_territory_season_icon_effect_helper::RecordLvParticle(PlayerAvatar::Player()->level());
  RefreshSeasonTpDoorFx(true);
}

}  // namespace ModuleMainUI
