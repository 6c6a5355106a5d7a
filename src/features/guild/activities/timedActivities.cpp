/*
 * Fills the pages of guild activities that run at set hours, and lets the player in while they
 * run. TimedActivityPage writes the texts and asks its subclasses for the activity, the instance,
 * the description and the hours. OnShow calls SetData, which calls RefreshInfo, so whatever those
 * hooks read must be in place by then. The defence also asks the server how the fight stands, and
 * its button follows the answer.
 */
#include "features/guild/activities/timedActivities.h"

#include "features/functions/FunctionIdEnum.h"
#include "features/guild/activities/GuildActivityPanel.h"
#include "kernel/Method.h"
#include "tables/activity/daily_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/widgets/restingButtons.h"

namespace ModuleGuild {
using GameData::daily_helper;
using GameData::global_params_helper;
using GameData::instance_helper;

DESCRIBE(TimedActivityPage, GuildDefensePanel, GuildEveningDinnerPanel)

// ---- What both pages show

void TimedActivityPage::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  constexpr int32_t kAboutText = 54059;
  time_->text(GetOpenDesc(dailyId()));
  SetOpenLevelDesc();
  about_->text(ExtensionUtil::ToLanguage(kAboutText) + description());
}

// Weekdays are named for exactly three or four open days, since each text has a fixed number of
// places. Another count, such as seven, gives just the opening words and the hours.
std::string TimedActivityPage::GetOpenDesc(int32_t dailyId) const {
  SCRIPTED(GetOpenDesc, dailyId);
  constexpr int32_t kThreeDaysText = 54055, kFourDaysText = 54056, kOpenText = 54054;
  const auto days = daily_helper::GetOpenWeekday(dailyId);
  const auto day = [&](size_t i) { return daily_helper::GetWeekDayDes((*days)[i]); };
  std::string weekdays;
  if (days->size() == 3) weekdays = ExtensionUtil::ToLanguage(kThreeDaysText, day(0), day(1), day(2));
  if (days->size() == 4) weekdays = ExtensionUtil::ToLanguage(kFourDaysText, day(0), day(1), day(2), day(3));
  return ExtensionUtil::ToLanguage(kOpenText) + weekdays + GetOpenAndEndTimeDesc(dailyId);
}

// The window must be a valid index of open_time, which is read unchecked. There may be fewer
// lengths than windows; the last length then serves the rest. With two windows and the lengths
// {30}, window 1 has no length of its own and takes 30.
std::string TimedActivityPage::hoursOf(const GameData::daily& activity, size_t window) {
  constexpr int32_t kHoursText = 54057;
  const auto lengths = activity.time();
  const int32_t last = elementOr(lengths, lengths->size() - 1, 0);
  const int32_t start = (*activity.open_time())[window];
  return ExtensionUtil::ToLanguage(kHoursText, daily_helper::GetStartTimeStr(start),
                                   daily_helper::GetEndTimeStr(start, elementOr(lengths, window, last)));
}

void TimedActivityPage::SetOpenLevelDesc() {
  SCRIPTED(SetOpenLevelDesc);
  constexpr int32_t kFromLevelText = 54058;
  level_->text(
      ExtensionUtil::ToLanguage(kFromLevelText, elementOr(instance_helper::GetLevelLimit(instanceId()), 0, 0)));
}

void TimedActivityPage::Enter() {
  SCRIPTED(Enter);
  if (isActivityRunning(dailyId())) enterActivity(dailyId(), instanceId());
}

// ---- The defence

int32_t GuildDefensePanel::dailyId() const { return global_params_helper::GetAllianceDefendFightActivityId(); }
int32_t GuildDefensePanel::instanceId() const { return global_params_helper::GetAllianceDefendFightMissionId(); }
std::string GuildDefensePanel::description() const {
  return ExtensionUtil::ToLanguage(instance_helper::GetInstDesc(instanceId()));
}

// Listening starts before SetData, which sends the request whose answer these listeners wait for.
void GuildDefensePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(GuildEvents::ACTION_ALLIANCE_DEFEND_FIGHT_REQ, &GuildDefensePanel::RefreshEnterBtnStatus);
  listen(GuildEvents::ACTION_ALLIANCE_DEFEND_FIGHT_BROADCAST, &GuildDefensePanel::RefreshEnterBtnStatus);
  SetData(data);
  BasePanel::OnShow(data);
}

void GuildDefensePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  bringHost(data, FunctionIdEnum::GuildActivity);
  // Level and description come from this instance, so without its record the texts are left as
  // they are. The request below goes out either way.
  if (instance_helper::GetInstanceCfg(instanceId())) RefreshInfo();
  GuildManager::Instance()->AllianceDefendFightReq();
  BasePanel::SetData(data);
}

void GuildDefensePanel::RefreshEnterBtnStatus() {
  SCRIPTED(RefreshEnterBtnStatus);
  constexpr uint32_t kIsOver = 2;
  constexpr int32_t kEnter = 54052, kOver = 54016;
  const auto fight = GuildManager::Instance()->guildData()->pbAllianceDefendFight;
  // Without an answer, or for a state above 2, the button keeps its present look. States 0 and 1
  // make it usable, 2 does not.
  if (!fight || fight->enter_state > kIsOver) return;
  const bool isOver = fight->enter_state == kIsOver;
  enterLabel_->text(ExtensionUtil::ToLanguage(isOver ? kOver : kEnter));
  setUsable(*enter_, !isOver);
}

// Only the last window.
std::string GuildDefensePanel::GetOpenAndEndTimeDesc(int32_t dailyId) const {
  SCRIPTED(GetOpenAndEndTimeDesc, dailyId);
  constexpr int32_t kHoursText = 54057;
  const auto activity = daily_helper::GetCfgData(dailyId);
  // An empty list must stop here, or size() - 1 would wrap round to a huge index. The hours text
  // then gets two blanks.
  if (!activity || activity->open_time()->size() == 0) return ExtensionUtil::ToLanguage(kHoursText, "", "");
  return hoursOf(*activity, activity->open_time()->size() - 1);
}

// ---- The dinner

int32_t GuildEveningDinnerPanel::instanceId() const { return global_params_helper::GetGuildEveningDinnerInstanceId(); }
std::string GuildEveningDinnerPanel::description() const {
  constexpr int32_t kDinnerText = 54060;
  return ExtensionUtil::ToLanguage(kDinnerText);
}

void GuildEveningDinnerPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void GuildEveningDinnerPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // This must come before RefreshInfo, which asks dailyId() for the days and hours. Data of
  // another kind, or without arguments, leaves dailyId_ as it was, 0 at first.
  if (const auto function = cast<GameData::function>(data.object()))
    if (const auto arguments = GameData::function_helper::GetFunctionArgs(function); arguments->size() > 0)
      dailyId_ = parse<int32_t>((*arguments)[0]);
  bringHost(data, FunctionIdEnum::GuildActivity);
  RefreshInfo();
  BasePanel::SetData(data);
}

std::string GuildEveningDinnerPanel::GetOpenAndEndTimeDesc(int32_t dailyId) const {
  SCRIPTED(GetOpenAndEndTimeDesc, dailyId);
  std::string all;
  const auto activity = daily_helper::GetCfgData(dailyId);
  // The null test sits in the loop condition, so an unknown activity gives an empty string.
  // Windows are joined by two spaces.
  for (size_t i = 0; activity && i < activity->open_time()->size(); i++)
    all += (i > 0 ? "  " : "") + hoursOf(*activity, i);
  return all;
}

}  // namespace ModuleGuild
