/*
 * Runs the strip of the guild's activities and puts out an activity's red dot once the player has
 * seen it. OnShow collects the tabs, SetData chooses one and hands them to the strip, and the
 * selected item opens its page from Refresh. An item listens to one function at a time, that of
 * its present record. The two free functions serve the activities' own pages: one tests the
 * timetable, the other enters the mission.
 */
#include "features/guild/activities/GuildActivityPanel.h"

#include "events/FunctionEvents.h"
#include "features/daily/hall/DailyForecastPanel.h"
#include "features/dungeon/MissionManager.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "tables/activity/daily_helper.h"
#include "ui/tips/SystemInfoManager.h"

namespace ModuleGuild {
using GameData::daily_helper;
using GameData::Function;
using GameData::function_helper;

DESCRIBE(GuildActivityItem, GuildActivityPanel)

bool isActivityRunning(int32_t dailyId) {
  constexpr int32_t kNotNow = 35811;
  const auto row = daily_helper::GetCfgData(dailyId);
  // The row is tested first, as the helpers after it need one. A missing row therefore counts as
  // not running.
  const bool isRunning =
      row && daily_helper::IsAtOpenDate(row) && daily_helper::IsInWeekDay(row) && daily_helper::IsLimitOpening(row);
  // A negative answer puts a tip on the screen, so this is a check for a player's click and not
  // for polling.
  if (!isRunning) SystemInfoManager::Instance()->Show(kNotNow);
  return isRunning;
}

void enterActivity(int32_t dailyId, int32_t instanceId) {
  ModuleDailyActivity::closeNoticeOf(dailyId);
  MissionManager::Instance()->RequsetEnterMission(instanceId, false);
}

// ---- A tab

void GuildActivityItem::OnEnable() {
  listen(FunctionEvents::ON_NOTICE_CHANGE, &GuildActivityItem::RefreshNewNotice);
  // OnDisable has dropped the listener, so an item that comes back with its record has to take it
  // up again.
  if (record()) listenTo(record()->id());
}

void GuildActivityItem::OnDisable() { listenTo(0); }

void GuildActivityItem::listenTo(int32_t functionId) {
  // Zero stands for no function. Going from 5 to 7 removes 5 and adds 7; a repeated 7 does
  // nothing, so additions and removals stay in pairs.
  if (listenedFunction_ == functionId) return;
  if (listenedFunction_) Function::RemoveListener(listenedFunction_);
  listenedFunction_ = functionId;
  if (functionId) Function::AddListener(functionId);
}

void GuildActivityItem::Refresh() {
  const auto tab = record();
  if (!tab) return;
  listenTo(tab->id());
  usualLabel_->text(ExtensionUtil::ToLanguage(tab->name()));
  selectedLabel_->text(ExtensionUtil::ToLanguage(tab->name()));
  RefreshNewNotice(tab->id());
  // Only the selected tab goes on to open its page; without this every tab that is drawn would
  // navigate.
  if (!IsSelected()) return;
  function_helper::Navigate(tab, nullptr);
  RefreshFlag();
}

void GuildActivityItem::RefreshNewNotice(int32_t functionId) {
  SCRIPTED(RefreshNewNotice, functionId);
  // The event reaches all items, so each one picks out its own id. Where IsSpecialFunction says
  // no, the dot stays as it is.
  if (record() && record()->id() == functionId && Function::IsSpecialFunction(functionId))
    dot_.show(Function::IsNotice(functionId));
}

void GuildActivityItem::ShowSelected(bool selected) {
  selectedLook_.show(selected);
  if (selected) RefreshFlag();
}

void GuildActivityItem::RefreshFlag() {
  SCRIPTED(RefreshFlag);
  const auto tab = record();
  if (!tab) return;
  const auto data = GuildManager::Instance()->guildData();
  switch (tab->id()) {
    case FunctionIdEnum::GuildBoss: data->isAllianceBossOpen = false; break;
    case FunctionIdEnum::GuildEveningDinner: data->isAllianceDinnerOpen = false; break;
    case FunctionIdEnum::GuildDefense: data->isAllianceDefendOpen = false; break;
    case FunctionIdEnum::GuildHegemony:
      data->isAllianceHegemonyOpen = data->isShowHegemonyRewardNotDisTips = false;
      data->HasEnterHegemonyView = true;
      break;
  }
  // The two functions above the tab are checked as well, since their dots can depend on the flag
  // just cleared. This has to follow the switch.
  for (const int32_t id : {tab->id(), int32_t(FunctionIdEnum::Guild), int32_t(FunctionIdEnum::GuildActivity)})
    Function::CheckNotice(id);
}

void GuildActivityItem::Navigate() {
  SCRIPTED(Navigate);
  if (!record()) return;
  function_helper::Navigate(record(), nullptr);
  Click();
}

// ---- The strip

void GuildActivityPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Collected anew on each show, because the player's level decides which tabs are open. It must
  // be done before SetData, which gives the tabs to the strip.
  tabs_.clear();
  if (const auto all = function_helper::GetTabList(FunctionIdEnum::GuildActivity, false))
    for (const auto& tab : *all)
      if (function_helper::IsOpenByLevel(tab, 0)) tabs_.push_back(tab);
  giveWayToSiblings(*this, FunctionIdEnum::Guild);
  SetData(data);
  BasePanel::OnShow(data);
}

void GuildActivityPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto host = cast<GameData::function>(data.object());
  if (host && function_helper::GetFunctionArgs(host)->size() > 0) strip_.choose(host);  // else the last one stays
  strip_.show<GuildActivityItem>(tabs_);
  BasePanel::SetData(data);
}

}  // namespace ModuleGuild
