/*
 * Shows who holds the hegemony, which rewards the next victory brings and when the fight opens,
 * and leads into it. Showing the panel sends AllianceHegemonyReq; ACTION_ALLIANCE_HEGEMONY_REQ
 * then makes GuildHegemonyView redraw from the shared pbAllianceHegemony. The view does not open
 * the popups itself: its buttons raise events, and GuildHegemonyPanel, which listens to them from
 * OnShow on, shows the matching child.
 */
#include "features/guild/hegemony/GuildHegemonyPanel.h"

#include "engine/Rectangle.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/guild/activities/GuildActivityPanel.h"
#include "kernel/Method.h"
#include "tables/activity/daily_helper.h"
#include "tables/system/global_params_helper.h"
#include "tables/territory/territoryHelpers.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/restingButtons.h"

namespace ModuleGuild {
using GameData::daily_helper;
using GameData::global_params_helper;
using GameData::hegemony_reward_helper;

DESCRIBE(GuildHegemonyView, GuildHegemonyPanel)

static Ref<PbAllianceHegemony> hegemony() { return GuildManager::Instance()->guildData()->pbAllianceHegemony; }

// ---- The main view

void GuildHegemonyView::OnCreate() {
  // Hidden until the data says otherwise, so the mark does not flash up before the first answer.
  toAllot_.show(false);
  rules_.show(false);
}

void GuildHegemonyView::OnEnable() {
  listen(GuildEvents::ACTION_ALLIANCE_HEGEMONY_REQ, &GuildHegemonyView::RefreshContent);
  GuildManager::Instance()->guildData()->UpdateDailyHegemony();
}

void GuildHegemonyView::RefreshContent() {
  SCRIPTED(RefreshContent);
  const auto state = hegemony();
  // The methods called below read the state without checking it again, so this test has to come
  // first.
  if (!state) return;
  const auto wins = int32_t(state->winning_streak);
  wins == 0 ? NoHegemonyAlliance() : HaveHegemonyAlliance();
  RefreshOpenTime();
  // This row is about the next victory, hence wins + 1: a guild with 3 wins sees the reward for
  // the fourth. winsThatCount may raise a first win to a higher step.
  winRewards_.show(
      hegemony_reward_helper::GetWinningStreakRewards(winsThatCount(wins + 1), int32_t(state->world_level), 1));
  RefreshRewardDistributeTips();
  // Leader and member rewards belong to the present streak. Without a winner the streak is 0, and
  // max() shows the rewards of the first victory instead.
  leaderRewards_.show(hegemony_reward_helper::GetLeaderRewards(std::max(wins, 1), 1));
  memberRewards_.show(hegemony_reward_helper::GetCrewRewards(std::max(wins, 1), 1));
  RefreshEnterBtnStatus();
}

void GuildHegemonyView::HaveHegemonyAlliance() {
  SCRIPTED(HaveHegemonyAlliance);
  constexpr int32_t kWinsText = 54116;
  const auto state = hegemony();
  const auto leader = state->winner_leader_data;
  guild_->text(nameOf(state->winer_alliance_name));
  leaderName_->text(leader ? nameOf(leader->leader_name) : "");
  wins_->text(ExtensionUtil::ToLanguage(kWinsText, state->winning_streak));
  // The state can name a guild without carrying data of its leader; then the name stays blank and
  // the model is hidden.
  leader_.show(bool(leader));
  if (leader)
    leader_->LoadAvatarModelWithAllEquip(int32_t(leader->leader_vocation), int32_t(leader->cloth_dress_id),
                                         int32_t(leader->wing_dress_id), 0, int32_t(leader->great_weapon_dress_id),
                                         int32_t(leader->weapon_dress_id), int32_t(leader->soulcalibur_dress_id),
                                         nullptr, 0, true);
  nextWinTitle_.show(true);
  firstWinTitle_.show(false);
  termination_->SetButtonActive();
}

void GuildHegemonyView::NoHegemonyAlliance() {
  SCRIPTED(NoHegemonyAlliance);
  constexpr int32_t kNobodyText = 54147, kWinsText = 54116;
  const std::string nobody = ExtensionUtil::ToLanguage(kNobodyText);
  guild_->text(nobody);
  leaderName_->text(nobody);
  wins_->text(ExtensionUtil::ToLanguage(kWinsText, 0));
  // The model is removed as well as hidden, because an earlier refresh may have loaded a leader
  // who no longer holds the title.
  leader_->ClearModelGameObject();
  leader_.show(false);
  nextWinTitle_.show(false);
  firstWinTitle_.show(true);
  // With a streak of 0 there is none to end, so the button is off until HaveHegemonyAlliance turns
  // it on again.
  termination_->SetButtonDisable(false);
}

void GuildHegemonyView::Rewards::show(const Ref<List<Ref<BaseItemInfo>>>& stacks) {
  if (!stacks) return;  // what it shows stays
  cells.show(stacks);
  eng::Rectangle& rect = row.node().makeRect();
  // Remembers the template's position at the first call. Later calls must start from it, since the
  // row has been moved by then and its current x would be wrong for three rewards.
  if (!place) place = rect.at();
  const auto& middle = cells[1].node().makeRect();
  // Moves the whole row so that the filled cells look centred. If the middle cell is at x 100 and
  // is 80 wide, one reward puts the row at 100, two put it at 100 - 40 = 60, and three leave it at
  // the template's x. The height never changes.
  const float x = stacks->size() == 1   ? middle.at().x
                  : stacks->size() == 2 ? middle.at().x - ExtensionUtil::GetSize(&cells[1].node()).x / 2
                                        : place->x;
  rect.at({x, place->y});
}

void GuildHegemonyView::RefreshOpenTime() {
  SCRIPTED(RefreshOpenTime);
  constexpr int32_t kOpenTimeText = 54123;
  const auto activity = daily_helper::GetCfgData(global_params_helper::GetAllianceDominateFightActivityId());
  const bool hasTimes = activity && activity->open_time()->size() > 0;
  time_.show(hasTimes);
  if (!hasTimes) return;
  // A start time from startAfterMerge goes before the first open time of the table. The end is
  // computed from the same start, so both follow it.
  const int32_t start = daily_helper::startAfterMerge(*activity).value_or((*activity->open_time())[0]);
  // Names the first weekday of the activity, with 0 as the argument when the table gives none.
  const std::string day =
      daily_helper::GetWeekDayDes(elementOr(daily_helper::GetOpenWeekdayArgs(activity->id()), 0, 0));
  time_->text(ExtensionUtil::ToLanguage(kOpenTimeText, day, daily_helper::GetStartTimeStr(start),
                                        daily_helper::GetEndTimeStr(start, elementOr(activity->time(), 0, 0))));
}

void GuildHegemonyView::RefreshRewardDistributeTips() {
  SCRIPTED(RefreshRewardDistributeTips);
  // Meant for the one player who can act on it: the leader of the winning guild, as long as the
  // rewards have not been handed out.
  toAllot_.show(leadsTheWinner() && !GuildManager::Instance()->guildData()->IsDistributeReward);
}

void GuildHegemonyView::RefreshEnterBtnStatus() {
  SCRIPTED(RefreshEnterBtnStatus);
  constexpr uint32_t kIsOver = 2;
  constexpr int32_t kEnter = 54052, kOver = 54016, kOverTip = 35942;
  const uint32_t state = hegemony()->hegemony_state;
  // States 0 and 1 offer the way in and 2 marks the fight as over. Higher values leave label and
  // button as they were.
  if (state > kIsOver) return;
  const bool isOver = state == kIsOver;
  enterLabel_->text(ExtensionUtil::ToLanguage(isOver ? kOver : kEnter));
  setUsable(*enter_, !isOver);
  // Shown by the refresh and not by a tap, because the button has just been made unusable.
  if (isOver) SystemInfoManager::Instance()->Show(kOverTip);
}

void GuildHegemonyView::OnClickEnterBtn() {
  SCRIPTED(OnClickEnterBtn);
  const int32_t activity = global_params_helper::GetAllianceDominateFightActivityId();
  // The activity may have ended since the last refresh, so it is checked again at the tap, before
  // the flag is changed.
  if (!isActivityRunning(activity)) return;
  GuildManager::Instance()->guildData()->HasEnterHegemonyView = false;
  enterActivity(activity, global_params_helper::GetAllianceDominateFightMissionId());
}

void GuildHegemonyView::OnClickRuleBtn() {
  SCRIPTED(OnClickRuleBtn);
  PanelManager::Instance()->SetDirtyContainer(1, &rules_.node());
}
void GuildHegemonyView::OnClickRuleMaskBtn() {
  SCRIPTED(OnClickRuleMaskBtn);
  PanelManager::Instance()->SetDirtyContainer(0, &rules_.node());
}

void GuildHegemonyView::OnClickTerminationBtn() {
  SCRIPTED(OnClickTerminationBtn);
  // The popup takes its rewards from the state, so a tap before the first answer does nothing.
  if (hegemony()) EventDispatcher::TriggerEvent(GuildEvents::SHOW_GUILD_HEGEMONY_TERMINATION_VIEW);
}
void GuildHegemonyView::OnClickWinBtn() {
  SCRIPTED(OnClickWinBtn);
  if (hegemony()) EventDispatcher::TriggerEvent(GuildEvents::SHOW_GUILD_HEGEMONY_WIN_VIEW);
}

// ---- The panel

void GuildHegemonyPanel::OnCreate() {
  wins_.show(false);
  allotting_.show(false);
  termination_.show(false);
}

void GuildHegemonyPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(GuildEvents::SHOW_GUILD_HEGEMONY_WIN_VIEW, &GuildHegemonyPanel::showWins);
  listen(GuildEvents::SHOW_GUILD_ALLOT_VIEW, &GuildHegemonyPanel::showAllotting);
  listen(GuildEvents::SHOW_GUILD_HEGEMONY_TERMINATION_VIEW, &GuildHegemonyPanel::showTermination);
  // Also sends the request, so opening the panel again asks for a new state.
  SetData(data);
  BasePanel::OnShow(data);
}

void GuildHegemonyPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  bringHost(data, FunctionIdEnum::GuildActivity);
  GuildManager::Instance()->AllianceHegemonyReq();
  BasePanel::SetData(data);
}

// While the panel is covered its model would still be seen.
void GuildHegemonyPanel::EnableCanvas() {
  SCRIPTED(EnableCanvas);
  BasePanel::EnableCanvas();
  // Shows the main view again after DisableCanvas has hidden it, and keeps the host panel that was
  // closed there.
  main_.show(true);
  keepHost(FunctionIdEnum::GuildActivity, FunctionIdEnum::GuildHegemony);
}

void GuildHegemonyPanel::DisableCanvas() {
  SCRIPTED(DisableCanvas);
  BasePanel::DisableCanvas();
  // Hiding the view also leads to its OnDisable, which removes the leader's model.
  main_.show(false);
  ExtensionUtil::Close(PanelName::GuildActivity);
}

}  // namespace ModuleGuild
