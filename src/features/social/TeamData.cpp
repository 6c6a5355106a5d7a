/*
 * Holds what the client knows of the player's team: members, captain, goal, and the lists of
 * invitations, applicants and candidates. The server's messages are written in here, and views are
 * told through TeamEvents after the data has changed. Member order depends on the captain, so
 * captainId must be set before setMembers() runs. Goals are shared objects built once from a
 * parameter table, and the team's level range is written straight into the chosen one.
 */
#include "features/social/TeamData.h"

#include "common/TessikUtils.h"
#include "features/social/TeamManager.h"
#include "kernel/Method.h"
#include "protocol/TessikProtoUtils.h"
#include "tables/combat/levelHelpers.h"
#include "tables/rules.h"
#include "tables/system/ParamCells.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(TeamGamePlayTargetData)

namespace Modules::Data {
using GameData::avatar_level_helper;

DESCRIBE(TeamData)

std::string TeamData::nameOf(PbTeamMember& member) {
  // Decodes the bytes on first use and stores the result in the member, so later calls return the
  // stored name.
  if (member.name.isEmpty()) member.name = TessikProtoUtils::ParseByteArrToString(member.name_bytes);
  return member.name.str();
}

// ---- members

Ref<TeamData::Members> TeamData::GetTeamMemberList() const {
  SCRIPTED(GetTeamMemberList);
  return _teamList;
}

Ref<PbTeamMember> TeamData::FindMember(uint64_t dbid) const {
  SCRIPTED(FindMember, dbid);
  return GameData::firstOf(_teamList, [&](const auto& member) { return member->dbid == dbid; });
}

bool TeamData::IsTeammate(uint64_t dbId) const {
  SCRIPTED(IsTeammate, dbId);
  return bool(FindMember(dbId));
}

Ref<PbTeamMember> TeamData::FindNewMember(const Ref<PbTeamInfo>& teamInfo) const {
  SCRIPTED(FindNewMember, teamInfo);
  // Finds the first member that the current list lacks. It has to be asked before UpdateTeamInfo()
  // takes over the same message, or everyone is already known and the result is null.
  const auto added = std::ranges::find_if(teamInfo->members, [&](const auto& one) { return !FindMember(one->dbid); });
  return added == teamInfo->members.end() ? nullptr : *added;
}

bool TeamData::IsMineCaptain() const {
  SCRIPTED(IsMineCaptain);
  return PlayerAvatar::Player()->dbid() == captainId();
}

void TeamData::setMembers(std::vector<Ref<PbTeamMember>> members) {
  // Puts the captain first and leaves the others in their order: with captain 7, the ids 3, 7, 5
  // become 7, 3, 5. If the captain isn't among them, nothing moves.
  std::ranges::stable_partition(members, [&](const auto& member) { return member->dbid == captainId(); });
  _teamList = make<Members>(std::move(members));
}

void TeamData::UpdateTeamInfo(const Ref<PbTeamInfo>& teamInfo) {
  SCRIPTED(UpdateTeamInfo, teamInfo);
  _teamList = make<Members>(teamInfo->members);  // who hears of the new team or captain finds them
  teamId(teamInfo->team_id);
  captainId(teamInfo->captain_dbid);
  // Sets the list a second time, now that captainId is the new one and can decide the order.
  setMembers(teamInfo->members);

  // Must come before _goal_id is overwritten, because it uses the old id to reset the previous
  // goal's level range.
  ClearGoal();
  _goal_id = int32_t(teamInfo->goal_id);
  if (const Goal goal = GetGoalById(_goal_id)) {
    goal->minLevel = int32_t(teamInfo->goal_lv_min);
    goal->maxLevel = int32_t(teamInfo->goal_lv_max);
  }
  EventDispatcher::TriggerEvent(TeamEvents::TEAM_INFO_CHANGE);
}

void TeamData::ChangeCaptain(uint64_t dbId) {
  SCRIPTED(ChangeCaptain, dbId);
  constexpr int32_t kIsCaptainNow = 23041;
  captainId(dbId);
  // The members are the same, but the new captain has to move to the front.
  setMembers(_teamList->items);
  if (const auto captain = FindMember(dbId)) TessikUtils::FloatTips(kIsCaptainNow, captain->name.str());
  EventDispatcher::TriggerEvent(TeamEvents::TEAM_INFO_CHANGE);
}

void TeamData::RemoveTeamMember(const Ref<PbTeamMember>& member) {
  SCRIPTED(RemoveTeamMember, member);
  auto members = _teamList->items;
  // Compares ids, as the member in the message needn't be the same object as the one in the list.
  std::erase_if(members, [&](const auto& one) { return one->dbid == member->dbid; });
  setMembers(std::move(members));
  EventDispatcher::TriggerEvent(TeamEvents::TEAM_INFO_CHANGE);
}

void TeamData::ClearMyTeamInfo() {
  SCRIPTED(ClearMyTeamInfo);
  _teamList = make<Members>();
  teamId(0);
  captainId(0);
  ClearGoal();
  teamApplyList.clear();
  teamInviteList.clear();
  TeamManager::Instance()->ClearCache();  // a goal that he chose before this team isn't for the next one
  if (enterMission) TeamManager::Instance()->endEntry();
  // Comes last, so listeners find the team already emptied.
  EventDispatcher::TriggerEvent(TeamEvents::TEAM_INFO_CHANGE);
}

// ---- the goal

void TeamData::InitialGamePlayTarget() {
  SCRIPTED(InitialGamePlayTarget);
  constexpr int32_t kGoalsParam = 1111;
  goals_.clear();
  const auto rows = GameData::ParamCells::pairs(kGoalsParam);
  for (const auto& [index, langId] : *rows) {
    // A later row pushes out earlier ones with the same index or langId: after (10, 500) and then
    // (20, 500) only index 20 is left.
    std::erase_if(goals_, [&](const Goal& known) { return known->index == index || known->langId == langId; });
    const Goal goal = goals_.emplace_back(make<TeamGamePlayTargetData>());
    goal->index = index;
    goal->langId = langId;
    goal->maxLevel = avatar_level_helper::GetMaxLevel();
  }
  // The default is the front key of the table, whichever goal comes first after the sort below.
  _defaultId = rows->keys.empty() ? 0 : rows->keys.front();
  std::ranges::stable_sort(goals_, {}, [](const Goal& goal) { return goal->index; });
}

const std::vector<TeamData::Goal>& TeamData::goals() const {
  // Fills the list on first use. If the table gave no goals, the next call tries again.
  if (goals_.empty()) const_cast<TeamData*>(this)->InitialGamePlayTarget();
  return goals_;
}

Ref<List<TeamData::Goal>> TeamData::GetGamePlayTargetList() const {
  SCRIPTED(GetGamePlayTargetList);
  const int32_t level = PlayerAvatar::Player()->level();
  const auto offered = make<List<Goal>>();
  // The index doubles as the level a goal needs: one with index 30 is offered from level 30 on.
  // The result is a new list, but its goals are the shared objects.
  std::ranges::copy_if(goals(), std::back_inserter(offered->items),
                       [&](const Goal& goal) { return goal->index <= level; });
  return offered;
}

void TeamData::SetGoal(int32_t goalId) {
  SCRIPTED(SetGoal, goalId);
  _goal_id = goalId;
}

TeamData::Goal TeamData::GetGoal() const {
  SCRIPTED(GetGoal);
  // An id of 0 means that no goal is set, and the default stands in for it.
  return goals().empty() ? nullptr : GetGoalById(_goal_id == 0 ? _defaultId : _goal_id);
}

TeamData::Goal TeamData::GetGoalById(int32_t goalId) const {
  SCRIPTED(GetGoalById, goalId);
  // The call to goals() fills goals_ if need be, so the comparison with goals_.end() below is made
  // against the filled vector.
  const auto found = std::ranges::find(goals(), goalId, [](const Goal& goal) { return goal->index; });
  return found == goals_.end() ? nullptr : *found;
}

void TeamData::ClearGoal() {
  SCRIPTED(ClearGoal);
  // The range lives in the shared goal, so without this reset the old team's levels would still
  // show when the goal is picked again.
  if (const Goal goal = _goal_id == 0 ? nullptr : GetGoalById(_goal_id)) {
    goal->minLevel = 1;
    goal->maxLevel = avatar_level_helper::GetMaxLevel();
  }
  _goal_id = 0;
}

// ---- invitations, applications and candidates

// Takes the place of the one with the same key, or comes last.
template<class T, class Key> static void putBy(std::vector<Ref<T>>& list, const Ref<T>& item, Key key) {
  // The key is a pointer to a member, so one helper serves invitations by team_id and applicants
  // by dbid. A repeated invitation keeps its place in the list with fresh contents.
  const auto same = std::ranges::find(list, (*item).*key, [&](const Ref<T>& one) { return (*one).*key; });
  if (same == list.end())
    list.push_back(item);
  else
    *same = item;
}

void TeamData::UpdateTeamInviteInfo(const Ref<PbTeamInfo>& teamInfo) {
  SCRIPTED(UpdateTeamInviteInfo, teamInfo);
  // An inviter in the filter set is dropped silently, without an event.
  if (teamFilterSet->has(teamInfo->inviter_dbid)) return;
  putBy(teamInviteList, teamInfo, &PbTeamInfo::team_id);
  EventDispatcher::TriggerEvent(TeamEvents::ON_INVITE_LIST_CHANGE);
}

void TeamData::RemoveTeamInvite(uint32_t teamId) {
  SCRIPTED(RemoveTeamInvite, teamId);
  if (std::erase_if(teamInviteList, [&](const auto& team) { return team->team_id == teamId; }) > 0)
    EventDispatcher::TriggerEvent(TeamEvents::ON_INVITE_LIST_CHANGE);
}

void TeamData::UpdateTeamApplyInfo(const Ref<PbTeamMember>& member) {
  SCRIPTED(UpdateTeamApplyInfo, member);
  if (filterSet->has(member->dbid)) return;
  // With automatic acceptance the applicant never enters the list: the captain's client agrees at
  // once, the others do nothing.
  if (isAutoAccept) {
    if (IsMineCaptain()) TeamManager::Instance()->AgreeTeamApply(member->dbid);
    return;
  }
  putBy(teamApplyList, member, &PbTeamMember::dbid);
  EventDispatcher::TriggerEvent(TeamEvents::ON_APPLY_LIST_CHANGE);
}

void TeamData::RemoveTeamApplyInfo(uint64_t dbId) {
  SCRIPTED(RemoveTeamApplyInfo, dbId);
  if (std::erase_if(teamApplyList, [&](const auto& member) { return member->dbid == dbId; }) > 0)
    EventDispatcher::TriggerEvent(TeamEvents::ON_APPLY_LIST_CHANGE);
}

void TeamData::UpdatePlayerList(const Ref<PbCandidateList>& list) {
  SCRIPTED(UpdatePlayerList, list);
  const auto type = int32_t(list->query_type);
  // Replaces the whole list of this query type; lists of other types stay as they are.
  playerListDict->entries.set(type, make<Members>(list->candidates));
  EventDispatcher::TriggerEvent(TeamEvents::PLAYER_LIST_CHANGE, type);
}

void TeamData::RemovePlayerFromList(uint64_t dbId, int32_t type) {
  SCRIPTED(RemovePlayerFromList, dbId, type);
  constexpr size_t kFewCandidates = 6;
  for (const auto& [listed, candidates] : *playerListDict) {
    // Lists that didn't hold him are passed over, so they cause neither an event nor a query,
    // however short they are.
    if (std::erase_if(candidates->items, [&](const auto& one) { return one->dbid == dbId; }) == 0) continue;
    EventDispatcher::TriggerEvent(TeamEvents::PLAYER_LIST_CHANGE, listed);
    // Asks for more candidates once a removal leaves fewer than six: going from 7 to 6 asks
    // nothing, from 6 to 5 does. The query uses the type that the caller gave.
    if (candidates->size() < kFewCandidates) TeamManager::Instance()->QueryPlayerList(type);
  }
}

}  // namespace Modules::Data
