/*
 * Sends the player's team requests to the server and turns the answers into changes of TeamData,
 * tips and panels. Requests leave through RPCCall; answers arrive at OnTeamResp, which passes a
 * success to the handler of its action, and a failure to onFailed and then, but for one action, to
 * an error message. Between the two the manager remembers the goal chosen before there was a team,
 * the invitation and application accepted last, when others were sent, and whether a "ready" is
 * unanswered. OnEnterWorld drops the goal, the times and the "ready" when another character
 * enters.
 */
#include "features/social/TeamManager.h"

#include "common/TessikUtils.h"
#include "core/action_config.h"
#include "core/public_config.h"
#include "engine/system/Console.h"
#include "engine/time.h"
#include "features/chat/ChatManager.h"
#include "features/social/TeamData.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "tables/system/ParamCells.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Mgr {

DESCRIBE(TeamManager)

namespace {
// Ids of language texts. kHasJoined and kHasLeft are shown with the member's name, the others
// without parameters.
constexpr int32_t kHasJoined = 23035, kYouHaveJoined = 23036, kYouWereExpelled = 23037, kNotSoSoon = 23038,
                  kYouHaveLeft = 23039, kHasLeft = 23040, kIsInvited = 23042, kHasApplied = 23043;

TeamData& team() { return *ofPlayer<TeamData>(); }

// An answer may lack its message, and then it changes nothing.
bool isTeam(const Ref<PbTeamInfo>& info) { return info && info->team_id != 0; }
void updateTeam(const Ref<PbTeamInfo>& info) {
  if (isTeam(info)) team().UpdateTeamInfo(info);
}

// Applies the message and names who is new. None: nobody.
Ref<PbTeamMember> welcome(const Ref<PbTeamInfo>& info) {
  // Has to come before the update: it compares the message with the present members, and
  // afterwards the team would lack nobody.
  const auto added = team().FindNewMember(info);
  team().UpdateTeamInfo(info);
  if (added) TessikUtils::FloatTips(kHasJoined, TeamData::nameOf(*added));
  return added;
}

// For the departure of somebody else. When the player himself goes, the handlers call
// ClearMyTeamInfo instead.
void dismiss(const Ref<PbTeamMember>& member) {
  if (!member || member->dbid == 0) return;
  team().RemoveTeamMember(member);
  TessikUtils::FloatTips(kHasLeft, TeamData::nameOf(*member));
}

// Empties the list before the event, so that a listener which reads it finds no applicants.
void forgetApplications() {
  team().teamApplyList.clear();
  EventDispatcher::TriggerEvent(TeamEvents::ON_APPLY_LIST_CHANGE);
  ExtensionUtil::Close(PanelName::TeamApply);
}

// False, after a word on it, when the last time was less than these seconds ago.
template<class K> bool mayRepeat(OrderedMap<K, float>& times, K key, int32_t secondsParam) {
  // The wait is a parameter of the tables, counted in real time, and its last instant still
  // refuses. With 10 seconds and a request at 100, one at 110 is refused and one at 110.5 passes.
  const float* last = times.tryGet(key);
  if (last && eng::realTime() - *last <= GameData::ParamCells::number<float>(secondsParam)) {
    TessikUtils::FloatTips(kNotSoSoon);
    return false;
  }
  // Only a try that passes is noted, so pressing again during the wait doesn't prolong it.
  times.set(key, eng::realTime());
  return true;
}
}  // namespace

void TeamManager::OnEnterWorld() {
  const uint64_t character = PlayerAvatar::Player()->dbid();
  // The same character may enter the world repeatedly, and then his waiting goal and the times
  // stay. The exchange stores the new id in any case, so the next entry compares with this one.
  if (std::exchange(character_, character) == character) return;
  ClearCache();
  _teamInviteInterval.clear();
  _teamApplyInterval.clear();
  isEnter = false;
}

// ---- requests

void TeamManager::RPCCall(action_config actionId, const std::vector<Value>& args) {
  SCRIPTED(RPCCall, actionId, args);
  // The log line reads two arguments with at(), which throws if there are fewer, so a change of
  // goal must carry at least its id and the lowest level.
  if (actionId == ACTION_TEAM_CHANGE_GOAL)
    eng::print(fmt("ACTION_TEAM_CHANGE_GOAL:{0},{1}", args.at(0), args.at(1)));
  request.send(actionId, args);
}

void TeamManager::CreateTeam() {
  SCRIPTED(CreateTeam);
  RPCCall(paid(ACTION_TEAM_CREATE, Next::Differs), {});
}

void TeamManager::InvitePlayer(uint64_t dbId) {
  SCRIPTED(InvitePlayer, dbId);
  constexpr int32_t kSecondsBetweenInvitations = 1132;
  // Each player has his own wait: inviting one doesn't delay the invitation of another.
  if (mayRepeat(_teamInviteInterval, dbId, kSecondsBetweenInvitations)) RPCCall(ACTION_TEAM_INVITE, {dbId});
}

void TeamManager::AgreeTeamInvite(uint32_t teamId) {
  SCRIPTED(AgreeTeamInvite, teamId);
  // Kept for onFailed, which needs to know the invitation to remove when the refusal comes with
  // code 0.
  acceptedTeam_ = teamId;
  RPCCall(once(ACTION_TEAM_ACCEPT_INVITE), {teamId});
}

void TeamManager::ApplyTeam(uint32_t teamId) {
  SCRIPTED(ApplyTeam, teamId);
  constexpr int32_t kSecondsBetweenApplications = 1133;
  if (mayRepeat(_teamApplyInterval, teamId, kSecondsBetweenApplications)) RPCCall(ACTION_TEAM_APPLY, {teamId});
}

void TeamManager::AgreeTeamApply(uint64_t dbId) {
  SCRIPTED(AgreeTeamApply, dbId);
  // Kept for the same purpose as acceptedTeam_: a refusal with code 0 is then taken to mean this
  // applicant.
  acceptedPlayer_ = dbId;
  RPCCall(once(ACTION_TEAM_ACCEPT_APPLY), {dbId});
}

void TeamManager::LeaveTeam() {
  SCRIPTED(LeaveTeam);
  RPCCall(once(ACTION_TEAM_LEAVE), {});
}

void TeamManager::KickOff(uint64_t dbId) {
  SCRIPTED(KickOff, dbId);
  RPCCall(once(ACTION_TEAM_KICK), {dbId});
}

void TeamManager::GiveCaptain(uint64_t dbId) {
  SCRIPTED(GiveCaptain, dbId);
  RPCCall(once(ACTION_TEAM_CHANGE_CAPTAIN), {dbId});
}

void TeamManager::ChangeGoal(int32_t goalId, int32_t minLevel, int32_t maxLevel) {
  SCRIPTED(ChangeGoal, goalId, minLevel, maxLevel);
  // With a team the server decides, and the new goal shows once OnChangeTeamTarget has its answer.
  // Without one nothing is sent: the three values wait until OnTeamCreate passes them on.
  if (team().teamId() != 0) return RPCCall(ACTION_TEAM_CHANGE_GOAL, {goalId, minLevel, maxLevel});
  _cacheGoalId = goalId;
  _cacheMinLevel = minLevel;
  _cacheMaxLevel = maxLevel;
}

void TeamManager::ClearCache() {
  SCRIPTED(ClearCache);
  // A goal id of 0 is what marks the cache as empty; OnTeamCreate looks at nothing else.
  _cacheGoalId = _cacheMinLevel = _cacheMaxLevel = 0;
}

void TeamManager::QueryPlayerList(int32_t type) {
  SCRIPTED(QueryPlayerList, type);
  RPCCall(ACTION_TEAM_QUERY_CANDIDATE, {type});
}

void TeamManager::QueryMyTeamInfo() {
  SCRIPTED(QueryMyTeamInfo);
  RPCCall(ACTION_TEAM_QUERY_INFO, {});
}

void TeamManager::EnterMission(uint32_t missionId, int32_t type) {
  SCRIPTED(EnterMission, missionId, type);
  constexpr float kLongestWait = 3;
  // Holds back any further word, a refusal too, while a "ready" is unanswered, but for 3 seconds
  // at most, so that a lost answer can't block the player. After "ready" at 10.0 a call at 12.0 is
  // dropped, and one at 13.0 is sent.
  if (isEnter && eng::realTime() - _time < kLongestWait) return;
  _time = eng::realTime();
  // A refusal sets this to false and so starts no wait.
  isEnter = type == Ready;
  RPCCall(ACTION_TEAM_ENTER_MISSION_PREPARE, {missionId, type});
}

void TeamManager::QueryTeamState() {
  SCRIPTED(QueryTeamState);
  RPCCall(ACTION_TEAM_QUERY_STATE, {});
}

void TeamManager::JoinOtherTeam(uint64_t dbId) {
  SCRIPTED(JoinOtherTeam, dbId);
  RPCCall(ACTION_TEAM_APPLY_BY_DBID, {dbId});
}

void TeamManager::InviteOppSexFriend() {
  SCRIPTED(InviteOppSexFriend);
  RPCCall(ACTION_TEAM_INVITE_HETERO_FRIEND, {});
}

// ---- answers

void TeamManager::OnTeamResp(uint32_t actionId, uint32_t errorId, uint64_t code, const Bytes& bytes,
                             const Ref<LuaTable>& args) {
  SCRIPTED(OnTeamResp, actionId, errorId, code, bytes, args);
  // The question to the team answers the captain's entry: once somebody has said no, also he himself, he may ask again.
  if (actionId == uint32_t(ACTION_TEAM_WAIT_ENTER_MISSION))
    PlayerAvatar::Player()->ClearWait(int32_t(ACTION_ENTER_MISSION));
  if (errorId == 0) {
    // The handlers differ in what they take: the code and the message, one of them, or neither. A
    // new action needs its entry here, with a handler whose parameter is the type of its message.
    dispatch(actionId, bytes,
             {{ACTION_TEAM_CREATE, &TeamManager::OnTeamCreate},
              {ACTION_TEAM_INVITE, &TeamManager::OnTeamInvite},
              {ACTION_TEAM_ACCEPT_INVITE, &TeamManager::OnTeamAcceptInvite},
              {ACTION_TEAM_APPLY, &TeamManager::OnTeamApply},
              {ACTION_TEAM_ACCEPT_APPLY, &TeamManager::OnTeamAcceptApply},
              {ACTION_TEAM_LEAVE, &TeamManager::OnTeamLeave},
              {ACTION_TEAM_KICK, &TeamManager::OnTeamKick},
              {ACTION_TEAM_CHANGE_CAPTAIN, &TeamManager::OnChangeCaptain},
              {ACTION_TEAM_CHANGE_GOAL, &TeamManager::OnChangeTeamTarget},
              {ACTION_TEAM_QUERY_CANDIDATE, &TeamManager::OnQueryPlayerList},
              {ACTION_TEAM_QUERY_INFO, &TeamManager::OnQueryMyTeamInfo},
              {ACTION_TEAM_WAIT_ENTER_MISSION, &TeamManager::OnWaitEnterMission},
              {ACTION_TEAM_ENTER_MISSION_PREPARE, &TeamManager::onPrepared},
              {ACTION_TEAM_QUERY_STATE,
               [](const Ref<PbTeamState>& state) {
                 // Stored before the event is triggered, so that a listener finds the new state.
                 team().teamState = state;
                 EventDispatcher::TriggerEvent(TeamEvents::TEAM_STATE_CHNAGE);
               }}},
             code);
    return;
  }

  const auto action = action_config(actionId);
  constexpr uint32_t kSeeYourTeam = 36830;
  // Runs ahead of the return below, so that TeamData and the entry are put right even when no
  // error message follows.
  onFailed(action, errorId, code);
  if (errorId == kSeeYourTeam) ExtensionUtil::Show(PanelName::Team);
  if (action == ACTION_TEAM_QUERY_INFO) return;  // he has no team, which is no news
  std::vector<Value> parameters;
  // The values go into the error text in the order of the table; without a table the text gets no
  // parameters.
  if (args)
    for (const auto& entry : *args) parameters.push_back(entry.value.value);
  SystemInfoManager::Instance()->ShowErrorCodeWithObjs(int32_t(errorId), parameters);
}

// Undoes what a refused request has left behind. The code, if it isn't 0, says whose invitation or
// application it was; otherwise the one accepted last is taken. For example, code 0 after
// AgreeTeamInvite(7) removes the invitation of team 7.
void TeamManager::onFailed(action_config action, uint32_t errorId, uint64_t code) {
  constexpr uint32_t kTeamIsFull = 36814;
  if (action == ACTION_TEAM_ACCEPT_INVITE) team().RemoveTeamInvite(code ? uint32_t(code) : acceptedTeam_);
  // A full team can take none of the applicants, so all of them go, and the return skips the
  // removal of a single one.
  if (action == ACTION_TEAM_ACCEPT_APPLY && errorId == kTeamIsFull) return forgetApplications();
  if (action == ACTION_TEAM_ACCEPT_APPLY) team().RemoveTeamApplyInfo(code ? code : acceptedPlayer_);
  if (action == ACTION_TEAM_CHANGE_GOAL) QueryMyTeamInfo();  // the panel shows the refused one
  if (action == ACTION_TEAM_WAIT_ENTER_MISSION || action == ACTION_TEAM_ENTER_MISSION_PREPARE) endEntry();
}

void TeamManager::OnTeamCreate(uint64_t code, const Ref<PbTeamInfo>& info) {
  SCRIPTED(OnTeamCreate, code, info);
  updateTeam(info);
  // The goal chosen before there was a team is sent now. It stays in the cache until
  // OnChangeTeamTarget confirms it.
  if (_cacheGoalId != 0) RPCCall(ACTION_TEAM_CHANGE_GOAL, {_cacheGoalId, _cacheMinLevel, _cacheMaxLevel});
}

void TeamManager::OnTeamInvite(uint64_t code, const Ref<PbTeamInfo>& info) {
  SCRIPTED(OnTeamInvite, code, info);
  // A code is the id of the player whom this player has invited, and the answer merely confirms
  // it. His time is forgotten, so mayRepeat no longer holds him back. Code 0 brings an invitation
  // from another team.
  if (code != 0) {
    _teamInviteInterval.remove(code);
    return TessikUtils::FloatTips(kIsInvited);
  }
  if (isTeam(info)) team().UpdateTeamInviteInfo(info);
}

void TeamManager::OnTeamAcceptInvite(uint64_t code, const Ref<PbTeamInfo>& info) {
  SCRIPTED(OnTeamAcceptInvite, code, info);
  constexpr uint64_t kAnotherJoined = 1;
  if (!isTeam(info)) return;
  // Here 1 means that somebody else has joined this team through an invitation. With another code
  // the player himself has joined, and the remaining invitations are dropped.
  if (code == kAnotherJoined) {
    welcome(info);
    return;
  }
  team().UpdateTeamInfo(info);
  team().teamInviteList.clear();
  ExtensionUtil::Close(PanelName::TeamApply);
  TessikUtils::FloatTips(kYouHaveJoined);
}

void TeamManager::OnTeamApply(uint64_t code, const Ref<PbTeamMember>& member) {
  SCRIPTED(OnTeamApply, code, member);
  // As with invitations, a code confirms the player's own application and names the team; code 0
  // brings somebody who applies to his team.
  if (code != 0) {
    _teamApplyInterval.remove(uint32_t(code));
    return TessikUtils::FloatTips(kHasApplied);
  }
  if (member && member->dbid != 0) team().UpdateTeamApplyInfo(member);
}

void TeamManager::OnTeamAcceptApply(uint64_t code, const Ref<PbTeamInfo>& info) {
  SCRIPTED(OnTeamAcceptApply, code, info);
  constexpr uint64_t kYouAreAccepted = 1;
  if (!isTeam(info)) return;
  // The reverse of OnTeamAcceptInvite: here 1 means the player himself, whose application was
  // accepted. Otherwise his team has gained a member.
  if (code == kYouAreAccepted) {
    team().UpdateTeamInfo(info);
    return TessikUtils::FloatTips(kYouHaveJoined);
  }
  const auto added = welcome(info);
  // Counts the members in the message. With 3 of 3 the team is full and every application goes;
  // with 2 only that of the new member does.
  if (info->members.size() >= TeamData::kMostMembers)
    forgetApplications();
  else if (added)
    team().RemoveTeamApplyInfo(added->dbid);
}

void TeamManager::OnTeamLeave(uint64_t code, const Ref<PbTeamMember>& member) {
  SCRIPTED(OnTeamLeave, code, member);
  // A code means that another member has left, and the message says who. Code 0 is the player's
  // own departure, which needs no message.
  if (code != 0) return dismiss(member);
  team().ClearMyTeamInfo();
  TessikUtils::FloatTips(kYouHaveLeft);
}

void TeamManager::OnTeamKick(uint64_t code, const Ref<PbTeamMember>& member) {
  SCRIPTED(OnTeamKick, code, member);
  // Read like the code of OnTeamLeave: not 0 for another member, 0 for the player himself.
  if (code != 0) return dismiss(member);
  team().ClearMyTeamInfo();
  ChatManager::Instance()->SendClientChannelSystemMsg(public_config::CHANNEL_ID_TEAM,
                                                      ExtensionUtil::ToLanguage(kYouWereExpelled), 1, 1, 0, "");
  TessikUtils::FloatTips(kYouWereExpelled);
}

void TeamManager::OnChangeCaptain(uint64_t code) {
  SCRIPTED(OnChangeCaptain, code);
  // The code is the id of the new captain; this answer has no other content.
  team().ChangeCaptain(code);
}

void TeamManager::OnChangeTeamTarget(const Ref<PbTeamInfo>& info) {
  SCRIPTED(OnChangeTeamTarget, info);
  // The waiting goal has been dealt with, and a later OnTeamCreate mustn't send it again. The
  // cached levels may stay, since they are sent only along with a goal.
  _cacheGoalId = 0;
  updateTeam(info);
}

void TeamManager::OnQueryPlayerList(const Ref<PbCandidateList>& list) {
  SCRIPTED(OnQueryPlayerList, list);
  team().UpdatePlayerList(list);
}

void TeamManager::OnQueryMyTeamInfo(const Ref<PbTeamInfo>& info) {
  SCRIPTED(OnQueryMyTeamInfo, info);
  updateTeam(info);
}

// ---- entering a dungeon together

// A member who is ready stays so until the question is over.
static bool isSameQuestion(const Ref<PbEnterMission>& before, const PbEnterMission& now) {
  // Somebody who was ready and no longer is shows that the question was put anew, unless he has
  // left the team. If A and B were ready and now only A is, it is a new question while B is a
  // teammate, and the same one if he has gone.
  const auto isStillReady = [&](uint64_t dbid) {
    return std::ranges::count(now.ready_dbids, dbid) > 0 || !team().IsTeammate(dbid);
  };
  return before && before->mission_id == now.mission_id && std::ranges::all_of(before->ready_dbids, isStillReady);
}

void TeamManager::OnWaitEnterMission(uint64_t code, const Ref<PbEnterMission>& entry) {
  SCRIPTED(OnWaitEnterMission, code, entry);
  // Any code ends the question, whatever the message holds.
  if (code != 0) return endEntry();
  if (!entry || entry->mission_id == 0) return;
  // Must compare before enterMission is replaced below. Each member's answer brings a further
  // message, and only a new question may restart the time and allow another "ready" at once.
  if (!isSameQuestion(team().enterMission, *entry)) {
    team().missionStartTime = eng::realTime();
    isEnter = false;
  }
  team().enterMission = entry;
  EventDispatcher::TriggerEvent(TeamEvents::ENTER_MISSION_CHANGE);
  ExtensionUtil::Show(PanelName::TeamConfirm);
}

// May be called when no entry is under way. With enterMission empty, isSameQuestion takes the next
// message for a new question, which sets a fresh start time.
void TeamManager::endEntry() {
  team().enterMission = nullptr;
  isEnter = false;
  ExtensionUtil::Close(PanelName::TeamConfirm);
}

}  // namespace Modules::Mgr
