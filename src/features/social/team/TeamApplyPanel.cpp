/*
 * Shows one list with two uses: applications for a player in a team, invitations for one without.
 * UpdateList() chooses by the team id and redraws everything from TeamData, and each of the events
 * leads to it. The buttons change TeamData; clearing then raises the matching event, so that the
 * list is redrawn on the same path.
 */
#include "features/social/team/TeamApplyPanel.h"

#include "core/ExtensionUtil.h"
#include "engine/system/Console.h"
#include "kernel/Method.h"
#include "world/player/ofPlayer.h"

namespace ModuleTeam {

DESCRIBE(TeamApplyPanel)

void TeamApplyPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  eng::print("TeamApplyPanel onshow");
  listen(TeamEvents::ON_APPLY_LIST_CHANGE, &TeamApplyPanel::UpdateList);
  listen(TeamEvents::ON_INVITE_LIST_CHANGE, &TeamApplyPanel::UpdateList);
  // Joining or leaving a team while the panel is open swaps applications for invitations.
  listen(TeamEvents::TEAM_INFO_CHANGE, &TeamApplyPanel::UpdateList);
  SetData(data);
  BasePanel::OnShow(data);
}

void TeamApplyPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  UpdateList();
  BasePanel::SetData(data);
}

void TeamApplyPanel::UpdateList() {
  SCRIPTED(UpdateList);
  constexpr int32_t kApplications = 23000, kApplicationsHint = 23044, kInvitations = 23009, kInvitationsHint = 23004;
  const TeamData& team = *ofPlayer<TeamData>();
  const bool isInTeam = team.teamId() != 0;
  _titleTxt->text(ExtensionUtil::ToLanguage(isInTeam ? kApplications : kInvitations));
  _tipTxt->text(ExtensionUtil::ToLanguage(isInTeam ? kApplicationsHint : kInvitationsHint));
  _autoToggle.show(isInTeam);
  _autoTxt.show(isInTeam);
  // Should this raise the toggle's own event, OnAutoChanged() just writes the same value back.
  _autoToggle->on(team.isAutoAccept);
  if (isInTeam)
    _list->Fill<TeamApplyItem>(GetApplyList());
  else
    _list->Fill<TeamApplyItem>(GetInviteList());
}

// The member pointer says which field holds the sender's id, so one function serves both kinds.
// Each entry goes to the front, which turns the order round: if 1 to 7 came in this order and 2 is
// blocked, the result is 6, 5, 4, 3, 1, and 7 gets its place when an earlier one is gone.
template<class T> static std::vector<Ref<T>> firstUnblocked(const std::vector<Ref<T>>& all, uint64_t T::*sender,
                                                            const OrderedSet<uint64_t>& blocked) {
  constexpr size_t kMostCards = 5;
  std::vector<Ref<T>> shown;
  for (const auto& one : all)
    if (shown.size() < kMostCards && !blocked.has((*one).*sender)) shown.insert(shown.begin(), one);
  return shown;
}

std::vector<Ref<PbTeamMember>> TeamApplyPanel::GetApplyList() const {
  SCRIPTED(GetApplyList);
  const TeamData& team = *ofPlayer<TeamData>();
  return firstUnblocked(team.teamApplyList, &PbTeamMember::dbid, team.filterSet->items);
}

std::vector<Ref<PbTeamInfo>> TeamApplyPanel::GetInviteList() const {
  SCRIPTED(GetInviteList);
  const TeamData& team = *ofPlayer<TeamData>();
  // Blocking goes by the player who invited, not by the team: an invitation from another member of
  // the same team still appears.
  return firstUnblocked(team.teamInviteList, &PbTeamInfo::inviter_dbid, team.teamFilterSet->items);
}

// Those who were blocked may come again.
void TeamApplyPanel::OnClear() {
  SCRIPTED(OnClear);
  TeamData& team = *ofPlayer<TeamData>();
  // Only the side that is on show is cleared; the other list and its blocked ids stay.
  if (team.teamId() != 0) {
    team.filterSet->items.clear();
    team.teamApplyList.clear();
    return EventDispatcher::TriggerEvent(TeamEvents::ON_APPLY_LIST_CHANGE);
  }
  team.teamFilterSet->items.clear();
  team.teamInviteList.clear();
  EventDispatcher::TriggerEvent(TeamEvents::ON_INVITE_LIST_CHANGE);
}

void TeamApplyPanel::OnAutoChanged(bool isOn) {
  SCRIPTED(OnAutoChanged, isOn);
  ofPlayer<TeamData>()->isAutoAccept = isOn;
}

}  // namespace ModuleTeam
