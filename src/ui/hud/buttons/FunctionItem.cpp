/*
 * Adds to the common button what a function's item in a bar needs: a count-down, a speech bubble,
 * and rules for its red dot and effects. SetFunction is the way in: it stores the id, lets the
 * base class take the function, and then has RrefreshFunction stop the old count-down, start the
 * one that fits, and refresh the icon and effects. The tests at the end sort functions into kinds
 * by their first limiting condition, their panel or their id, and startCountdown and the effects
 * depend on them.
 */
#include "ui/hud/buttons/FunctionItem.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "engine/Rectangle.h"
#include "events/MainUIEvents.h"
#include "features/daily/DailyActivityData.h"
#include "features/functions/Function.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "tables/activity/activityHelpers.h"
#include "tables/activity/daily_helper.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace ModuleMainUI {

DESCRIBE(FunctionItem)

void FunctionItem::OnCreate() {
  constexpr int32_t kUpperCentre = 1;
  FunctionButton::OnCreate();
  if (time_) time_->align(kUpperCentre);
  showCountdown(false);
  // Only items directly below this one container can speak, and only if they have a bubble text.
  // This is decided once, so an item has to be below its final parent when it is created.
  canSpeak_ = bubbleText_ && node().parent() && node().parent()->name == "Container_xitong2";
  // Listened to from creation to destruction, so that a hidden item also learns whether messages
  // are on.
  EventDispatcher::AddEventListener(MainUIEvents::CHECK_CLOSE_GUIDE, bind(this, &Self::OnCheckCloseGuide));
  EventDispatcher::AddEventListener(MainUIEvents::CHECK_SHOW_MSGBOX, bind(this, &Self::OnCheckShowMsgBox));
  EventDispatcher::AddEventListener(MainUIEvents::CHECK_CLOSE_MSGBOX, bind(this, &Self::OnCheckCloseMsgBox));
}

void FunctionItem::OnEnable() {
  FunctionButton::OnEnable();
  bubble_.show(false);
}

void FunctionItem::OnDestroy() {
  FunctionButton::OnDestroy();
  // The timer calls back into this item, so it must not outlive it.
  ResetTimer();
  EventDispatcher::RemoveEventListener(MainUIEvents::CHECK_CLOSE_GUIDE, bind(this, &Self::OnCheckCloseGuide));
  EventDispatcher::RemoveEventListener(MainUIEvents::CHECK_SHOW_MSGBOX, bind(this, &Self::OnCheckShowMsgBox));
  EventDispatcher::RemoveEventListener(MainUIEvents::CHECK_CLOSE_MSGBOX, bind(this, &Self::OnCheckCloseMsgBox));
}

// ---- Its function

void FunctionItem::SetFunction(const FunctionRow& function) {
  SCRIPTED(SetFunction, function);
  button_->enabled(true);
  // Compares with the old function, so it has to come before takeFunction. Setting the same
  // function again leaves its bubble open.
  if (!shows(function->id())) bubble_.show(false);
  // The tests for the kinds and the count-downs read this copy of the id, so it is set before
  // RrefreshFunction runs.
  functionId = function->id();
  takeFunction(function);
  RrefreshFunction();
  CheckShowGuide(guidedFunction());  // the finger stays with its function when the buttons move up
}

void FunctionItem::RrefreshFunction() {
  SCRIPTED(RrefreshFunction);
  showCountdown(false);
  // Has to come before startCountdown: several kinds set no timer while timerId_ is still that of
  // the old function.
  ResetTimer();
  startCountdown();
  if (!IsLimitActivity()) showIcon(func->icon());
  RefreshLotteryFxVisible();
  RefreshLimitFxVisible();
  RefreshSeasonTpDoorFx(false);
}

Found<eng::Node> FunctionItem::rectTransform() const {
  GETTER(rectTransform);
  return &node();
}

void FunctionItem::RefreshNotice() {
  SCRIPTED(RefreshNotice);
  const int32_t dailyId = IsDaliyLimitActivity();
  const auto day = ofPlayer<DailyActivityData>();
  // An activity at set times also has a dot on the day's first login, or once DailyActivityData
  // counts it as opened, even if its function has no notice. For other functions dailyId is 0, and
  // the notice alone decides.
  const bool isUnseenToday = dailyId >= 1 && (day->isDailyHintFirstLogin || day->IsDaliyLimitActivityOpened(dailyId));
  if (!Global::isDevado) dot_.show(isUnseenToday || (func && GameData::Function::IsNotice(func->id())));
}

// The activity bar has the limit effect instead.
bool FunctionItem::ParticleVisible() const {
  GETTER(ParticleVisible);
  return FunctionButton::ParticleVisible() && func->location() != kActivityLocation;
}

void FunctionItem::placeEntryEffect(eng::Node& effect) {
  effect.makeRect().hang({}, {});
  effect.localPos(button_.node().localPos());
}

// ---- The guide and its bubble

void FunctionItem::OnCheckCloseGuide(int32_t funcId) {
  SCRIPTED(OnCheckCloseGuide, funcId);
  // Cleared first, so that CheckShowGuide no longer finds funcId to be the guided function and
  // hides the finger.
  guidedFunction() = 0;
  CheckShowGuide(funcId);
}

void FunctionItem::OnCheckShowMsgBox(int32_t funcId, int32_t tipContent) {
  SCRIPTED(OnCheckShowMsgBox, funcId, tipContent);
  // Each item keeps this for itself, whichever function the message is for; CheckShowMsgBox then
  // compares the function.
  isSpeaking_ = true;
  CheckShowMsgBox(funcId, tipContent);
}

void FunctionItem::OnCheckCloseMsgBox(int32_t funcId) {
  SCRIPTED(OnCheckCloseMsgBox, funcId);
  isSpeaking_ = false;
  CheckShowMsgBox(funcId, 0);
}

void FunctionItem::CheckShowMsgBox(int32_t funcId, int32_t tipContent) {
  SCRIPTED(CheckShowMsgBox, funcId, tipContent);
  const bool speaks = canSpeak_ && isSpeaking_ && Visible() && shows(funcId);
  // A message for another function hides this bubble, so a new message replaces the one before it.
  bubble_.show(speaks);
  if (speaks) bubbleText_->text(ExtensionUtil::ToLanguage(tipContent));
}

// ---- The kinds of features

int32_t FunctionItem::firstLimitKind() const {
  // 0 stands for a function without conditions, or for no function. Only the first condition
  // decides the kind.
  return func && func->limit_conds()->Count() > 0 ? func->limit_conds()->keys[0] : 0;
}

Ref<GameData::daily> FunctionItem::daily() const {
  if (!func || func->limit_conds()->Count() == 0) return nullptr;
  return GameData::daily_helper::GetCfgData(func->limit_conds()->values[0]);
}

int32_t FunctionItem::IsDaliyLimitActivity() const {
  GETTER(IsDaliyLimitActivity);
  constexpr int32_t kAtSetTimes = 2;
  const auto row = daily();
  // Gives the row's id and not just a yes, as RefreshNotice needs it to ask about that activity; 0
  // means no.
  return row && row->type() == kAtSetTimes ? row->id() : 0;
}

bool FunctionItem::IsLimitActivity() const {
  GETTER(IsLimitActivity);
  return firstLimitKind() == FunctionLimitCondsType::LimitCondsDaily;
}

bool FunctionItem::IsLimitParty() const {
  GETTER(IsLimitParty);
  return firstLimitKind() == FunctionLimitCondsType::LimitCondsParty;
}

bool FunctionItem::IsActivity() const {
  GETTER(IsActivity);
  // One tab whose list column is 1 is enough. A function without a tab list is no activity.
  const FunctionRows tabs = GameData::function_helper::GetTabList(functionId, false);
  return tabs && std::ranges::any_of(tabs->items, [](const FunctionRow& tab) { return tab->list() == 1; });
}

bool FunctionItem::IsFestivalTreasure() const {
  GETTER(IsFestivalTreasure);
  constexpr int32_t kTreasure = 23;
  // Reads func without a check, as do the tests by panel below, so an item must have been given a
  // function first.
  if (func->activities_id() <= 0) return false;
  const auto activity = GameData::activities_function_helper::GetActivityConfig(func->activities_id());
  return activity && activity->activities_type() == kTreasure;
}

bool FunctionItem::IsFlashSaleActivity() const {
  GETTER(IsFlashSaleActivity);
  return func->panel() == PanelName::FlashSaleActivity;
}

bool FunctionItem::IsLottery() const {
  GETTER(IsLottery);
  return functionId == FunctionIdEnum::Lottery || functionId == FunctionIdEnum::SeasonLottery ||
         functionId == FunctionIdEnum::BattleSpiritLottery;
}

bool FunctionItem::IsCloudBuyActivity() const {
  GETTER(IsCloudBuyActivity);
  return functionId == FunctionIdEnum::CloudBuy;
}

bool FunctionItem::IsNeedCloseCountDown() const {
  GETTER(IsNeedCloseCountDown);
  return func->panel() == PanelName::FireworksActivity || func->panel() == PanelName::LuckyLottery;
}

bool FunctionItem::IsNeedCloseCountDown2() const {
  GETTER(IsNeedCloseCountDown2);
  return func->panel() == PanelName::RecallPanel;
}

bool FunctionItem::IsLimitFestivalActivity() const {
  GETTER(IsLimitFestivalActivity);
  return func->panel() == PanelName::TimeLimitFestivalActivityTab;
}

}  // namespace ModuleMainUI
