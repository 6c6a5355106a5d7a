/*
 * Switches the button's glows on and off: one for the activity bar, two for lotteries and one for
 * the season door. The first three are ButtonEffects, which are handed a load function when they
 * are shown. Door effects are kept by path in doorEffects_, and shownDoorEffect_ names the one
 * that plays. The lottery and door glows are checked again and again through setTimer, which uses
 * the one timer that the count-downs also use.
 */
#include "ui/hud/buttons/FunctionItem.h"

#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "engine/assets/Bundle.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/welfare/LotteryDataManager.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "script/callOn.h"
#include "script/LuaManager.h"
#include "tables/season/seasonHelpers.h"
#include "tables/system/global_params_helper.h"
#include "ui/hud/hudBasics.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMainUI {

void FunctionItem::loadCentred(ButtonEffect& effect, std::string_view path) {
  // The button's size is read when the node arrives, not when loading starts. A button of 80 by 60
  // hangs the effect at 40, 30.
  effect.load(path, button_.node(),
              [this](eng::Node& arrived) { arrived.makeRect().hang(button_.node().makeRect().size() / 2, {}); });
}

// ---- The glow of the activity bar

void FunctionItem::RefreshLimitFxVisible() {
  SCRIPTED(RefreshLimitFxVisible);
  // A button without a function counts as outside the activity bar, so its glow is hidden.
  const bool isActivity = func && func->location() == kActivityLocation;
  limitEffect_.show(isActivity, ButtonEffect::kFromStart, bind(this, &Self::LoadLimitParticle));
}

void FunctionItem::LoadLimitParticle() {
  SCRIPTED(LoadLimitParticle);
  loadCentred(limitEffect_, LIMIT_FX_PATH);
}

// ---- Lotteries: one effect while any is open, a second while its luck is full

static bool anyOpenLottery(bool (*holds)(const Lottery&)) {
  // Stops at the first lottery that meets both tests. The condition is a plain function pointer,
  // so the lambdas passed in cannot capture anything.
  for (const auto& [type, lottery] : *ofPlayer<LotteryDataManager>()->LotteryDic)
    if (holds(*lottery) && GameData::isOpen(lottery->functionId)) return true;
  return false;
}

void FunctionItem::RefreshLotteryFx() {
  SCRIPTED(RefreshLotteryFx);
  // Runs at once and then every three seconds, so a lottery that opens or fills up later is
  // noticed without an event.
  setTimer(0, 3000, bind(this, &Self::RefreshLotteryFxVisible));
}

void FunctionItem::RefreshLotteryFxVisible() {
  SCRIPTED(RefreshLotteryFxVisible);
  const bool isOpen = IsLottery() && IsShowLotteryFxVisible();
  // They load one after the other: the second waits for the next refresh.
  lotteryEffect_.show(isOpen, ButtonEffect::kGoesOn, [this] {
    if (!fullLuckEffect_.isLoading()) LoadLotteryParticle();
  });
  // The second glow needs the first one's condition too, so both go out when the lottery closes.
  fullLuckEffect_.show(isOpen && IsShowFullLotteryFxVisible(), ButtonEffect::kGoesOn, [this] {
    if (!lotteryEffect_.isLoading()) LoadLotteryFullParticle();
  });
}

bool FunctionItem::IsShowLotteryFxVisible() {
  SCRIPTED(IsShowLotteryFxVisible);
  if (functionId == FunctionIdEnum::BattleSpiritLottery)
    return askScriptedLottery(_checkLotteryFxVisibleFunc, "BattleSpiritLotteryData.S_CheckLotteryFxVisible");
  // Looks through the whole dictionary and not just for this button's functionId: one open lottery
  // is enough.
  return anyOpenLottery([](const Lottery&) { return true; });
}

bool FunctionItem::IsShowFullLotteryFxVisible() {
  SCRIPTED(IsShowFullLotteryFxVisible);
  if (functionId == FunctionIdEnum::BattleSpiritLottery)
    return askScriptedLottery(_checkLotteryFullFxVisibleFunc, "BattleSpiritLotteryData.S_CheckFullLotteryFxVisible");
  // The values must match exactly: 100 of 100 lights the effect, 99 of 100 does not.
  return anyOpenLottery([](const Lottery& one) { return int64_t(one.luckyValue) == one.maxLuckyValue; });
}

bool FunctionItem::askScriptedLottery(Question& question, std::string_view path) {
  // Script object and function are looked up on first need and then kept. The function sits in a
  // static field and so serves all buttons, while the object belongs to this one. A failed lookup
  // answers false and is tried again at the next call.
  if (!luaPlayerDataManagerScript) luaPlayerDataManagerScript = newScriptObject("LuaPlayerDataManager");
  if (!question && luaPlayerDataManagerScript) question = luaPlayerDataManagerScript->function(path);
  return question && question();
}

void FunctionItem::LoadLotteryParticle() {
  SCRIPTED(LoadLotteryParticle);
  loadCentred(lotteryEffect_, LOTTERY_FX_PATH);
}

void FunctionItem::LoadLotteryFullParticle() {
  SCRIPTED(LoadLotteryFullParticle);
  loadCentred(fullLuckEffect_, LOTTERY_FULL_FX_PATH);
}

// ---- The door to the season: an effect for certain times, or for a level that the player has newly reached

bool FunctionItem::isSeasonRunning() {
  const auto ask = LuaManager::Instance()->GetLuaFunction<bool()>("LuaSeasonOpenManager.IsSeasonDurationTime");
  return ask && ask();
}

bool FunctionItem::IsStatisfyShowExpeditionFx() const {
  SCRIPTED(IsStatisfyShowExpeditionFx);
  // The season test binds to the first condition alone: SeasonCrossManorMain qualifies in and out
  // of season.
  return (GameData::global_params_helper::IsSeasonTpDoorPanelFuncId(functionId) &&
          !GameOfTheSeasonManager::IsInSeason()) ||
         functionId == FunctionIdEnum::SeasonCrossManorMain;
}

void FunctionItem::RefreshSeasonTpDoorFx(bool isImmidiatelyRefresh) {
  SCRIPTED(RefreshSeasonTpDoorFx, isImmidiatelyRefresh);
  // Comes before the checks, so that an early return leaves no door effect playing.
  stopDoorEffect();
  try {
    if (!IsStatisfyShowExpeditionFx() || !isSeasonRunning()) return;
  } catch (const Error&) {  // the button works without its effect
    return;
  }
  // A new timer runs at once, so the flag matters only when one exists already. Without it the
  // effect comes back at the next run, up to five seconds later.
  if (!timerId_)
    setTimer(0, 5000, bind(this, &Self::SeasonDoorFxTimerFunc));
  else if (isImmidiatelyRefresh)
    SeasonDoorFxTimerFunc();
}

void FunctionItem::SeasonDoorFxTimerFunc() {
  SCRIPTED(SeasonDoorFxTimerFunc);
  using Effects = GameData::cross_territory_season_icon_effect_helper;
  try {
    const int32_t level = PlayerAvatar::Player()->level();
    if (const std::string timed = Effects::GetParticlePath(Global::serverTimeStampSecond()); !timed.empty()) {
      // Recorded when the timed effect changes, not on each run of the timer.
      if (timed != shownDoorEffect_) Effects::RecordLvParticle(level);
      ChangeSeasonTpDoorFx(timed);
    } else if (const std::string ofLevel = Effects::GetLvUpParticlePath(level); ofLevel.empty()) {
      stopDoorEffect();
    } else if (shownDoorEffect_.empty()) {
      // A timed effect goes first. The one for a level starts only while nothing is shown, so it
      // does not replace an effect that plays.
      ChangeSeasonTpDoorFx(ofLevel);
    }
  } catch (const Error&) {  // the next run tries again
  }
}

void FunctionItem::ChangeSeasonTpDoorFx(const std::string& particlePath) {
  SCRIPTED(ChangeSeasonTpDoorFx, particlePath);
  // The timer passes the same path every five seconds; without this the effect would start over
  // each time.
  if (particlePath == shownDoorEffect_) return;
  stopDoorEffect();
  if (!doorEffects_.has(particlePath)) {
    const auto effect = make<KParticleExtend>();
    // The name is what follows the last slash: "fx/ui/door" gives "door". Without a slash rfind
    // gives npos, which plus 1 is 0, and the whole path is the name.
    const std::string name(trim(particlePath.substr(particlePath.rfind('/') + 1)));
    effect->Init(&node(), particlePath + std::string(eng::kTemplateExt), "Button_gongneng/tishi", name);
    doorEffects_.add(particlePath, effect);
  }
  doorEffects_.get(particlePath)->Play(true, true);
  // Set last, because stopDoorEffect() above empties it.
  shownDoorEffect_ = particlePath;
}

void FunctionItem::stopDoorEffect() {
  // The name is emptied in the same step, but the effect stays in doorEffects_ and can play again
  // without being built anew.
  if (const auto effect = doorEffects_.get(std::exchange(shownDoorEffect_, ""))) effect->Stop();
}

}  // namespace ModuleMainUI
