/*
 * Fills the cards of a team: its members, people to invite, applications and invitations, and the
 * places before a dungeon. Shared helpers settle how a person's look, name and level are shown,
 * and for the player himself they can draw on what the client knows. The cards draw themselves
 * from the record they were given and pass taps on to TeamManager, to the team data, to an event
 * or to a menu.
 */
#include "features/social/team/teamCards.h"

#include "core/ExtensionUtil.h"
#include "features/social/TeamManager.h"
#include "kernel/Method.h"
#include "ui/dialogs/InteractionManager.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "ui/richtext/HtmlHelper.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleTeam {

DESCRIBE(TeamTeammateItem, TeamInviteItem, TeamApplyItem, TeamConfirmItem)

static TeamData& team() { return *ofPlayer<TeamData>(); }
// Goes by id, while isPlayerHimself compares names. Level and buttons hang on this one, look and
// mystery on the other.
static bool isOwn(const PbTeamMember& member) { return member.dbid == PlayerAvatar::Player()->dbid(); }

bool isPlayerHimself(PbTeamMember& member) { return TeamData::nameOf(member) == PlayerAvatar::Player()->name(); }

static std::string nameWithoutSizes(PbTeamMember& member) { return HtmlHelper::WithoutSizes(TeamData::nameOf(member)); }

bool isMysterious(PbTeamMember& member) {
  if (isPlayerHimself(member)) return PlayerAvatar::Player()->mysterious_state_bool;
  // A record without the field counts as not mysterious.
  return member.extra("mysterious_state", 0) == 1;
}

std::string shownNameOf(PbTeamMember& member) {
  constexpr int32_t kMysteriousName = 334001;
  return isMysterious(member) ? ExtensionUtil::ToLanguageNew(kMysteriousName) : nameWithoutSizes(member);
}

// What the server has told of the members may be old. Of the player himself the client knows better.
static PlayerLook lookOf(PbTeamMember& member) {
  return isPlayerHimself(member) ? PlayerLook::of(*PlayerAvatar::Player())
                                 : PlayerLook::of(member, member.vocation, member.frame_dress_id);
}

static void showLevel(const LevelLabel& label, PbTeamMember& member) {
  if (isMysterious(member))
    label.hide();
  else
    label.show(isOwn(member) ? PlayerAvatar::Player()->level() : int32_t(member.level));
}

// ---- a member

void TeamTeammateItem::OnEnable() { listen(TeamEvents::TEAM_STATE_CHNAGE, &TeamTeammateItem::OnTeamStateChange); }

void TeamTeammateItem::Refresh() {
  SCRIPTED(Refresh);
  Visible(bool(record()));
  if (!record()) return;
  PbTeamMember& member = *record();
  _nameTxt->text(shownNameOf(member));
  showLevel(level_, member);
  // Called directly, since head and place would otherwise be those of the previous record until
  // the next event.
  OnTeamStateChange();
  // No card gets both buttons: leaving is for his own card in a real team, expelling for a captain
  // on the others' cards.
  _leaveTeamBtn.show(isOwn(member) && team().teamId() != 0);
  _kickOffBtn.show(!isOwn(member) && team().IsMineCaptain());
}

void TeamTeammateItem::OnTeamStateChange() {
  SCRIPTED(OnTeamStateChange);
  if (!record()) return;
  PbTeamMember& member = *record();
  Ref<PbTeamMemberState> state;
  // His own card takes no state, so it counts as near and is not drawn as offline.
  if (!isOwn(member) && team().teamState)
    for (const auto& one : team().teamState->members)
      if (one->dbid == member.dbid) state = one;
  _locationNearTxt.show(isOwn(member) || (state && state->near_by == 1));
  // With no state for another member neither text shows.
  _locationFarTxt.show(state && state->near_by != 1);
  // A state that lacks is_online counts as online.
  head_->Show(lookOf(member), state && !state->extra("is_online", true));
}

void TeamTeammateItem::OnClickIcon() {
  SCRIPTED(OnClickIcon);
  if (record()) EventDispatcher::TriggerEvent(TeamEvents::SHOW_GIVE_CAPTAIN, record()->dbid, Index);
}

void TeamTeammateItem::OnKickOff() {
  SCRIPTED(OnKickOff);
  constexpr int32_t kExpel = 23033;
  // The id is copied at the tap, as the card may show somebody else by the time he answers.
  tell({.text = ExtensionUtil::ToLanguage(kExpel, nameWithoutSizes(*record())),
        .onSure = [dbid = record()->dbid] { TeamManager::Instance()->KickOff(dbid); }});
}

void TeamTeammateItem::OnLeaveTeam() {
  SCRIPTED(OnLeaveTeam);
  constexpr int32_t kLeave = 23034;
  // He may have lost the team while the question stood open; then there is nothing to leave and
  // the panel closes instead.
  tell({.text = kLeave, .onSure = [] {
          if (team().teamId() != 0)
            TeamManager::Instance()->LeaveTeam();
          else
            ExtensionUtil::Close(PanelName::Team);
        }});
}

// ---- a candidate

void TeamInviteItem::OnCreate() {
  _nameTxt->align(int32_t(TextAlignment::UpperCenter));
  // Card and head are both watched, as a press can begin on either.
  for (eng::Node* part : {&node(), &_iconBtn.node()}) pressed.watch(*part);
}

void TeamInviteItem::Refresh() {
  SCRIPTED(Refresh);
  Visible(bool(record()));
  if (!record()) return;
  head_->Show(lookOf(*record()));
  _nameTxt->text(nameWithoutSizes(*record()));
  showLevel(level_, *record());
}

void TeamInviteItem::OnClickIcon() {
  SCRIPTED(OnClickIcon);
  constexpr int32_t kColumns = 3;
  // In rows of three, Index 5 gives 5 % 3 = 2, the last column, so the menu gets -300 instead of
  // 0.
  const bool isAtRightEdge = Index % kColumns == kColumns - 1;
  InteractionManager::Instance()->ShowInteraction(pressed.take(), &_iconBtn.node(), node().parent()->parent(),
                                                  PanelName::TeamInvite, isAtRightEdge ? -300 : 0);
}

// ---- an application or an invitation

void TeamApplyItem::keepRecord(const Value& data) {
  // The record is of one kind or the other, and the cast that fits tells the later methods whether
  // this is an application or an invitation.
  _member = cast<PbTeamMember>(data.object());
  _teamInfo = cast<PbTeamInfo>(data.object());
  Visible(!data.isNone());
}

void TeamApplyItem::Refresh() {
  if (_member) show(_member.get());
  if (!_teamInfo) return;
  const auto& members = _teamInfo->members;
  // The invitation names its inviter by id, so he is looked up among the members. If he isn't
  // there, the name is empty and the level hidden.
  const auto inviter = std::ranges::find(members, _teamInfo->inviter_dbid, [](const auto& one) { return one->dbid; });
  show(inviter == members.end() ? nullptr : inviter->get());
}

void TeamApplyItem::show(PbTeamMember* player) const {
  _nameTxt->text(player ? nameWithoutSizes(*player) : "");
  if (player)
    level_.show(int32_t(player->level));
  else
    level_.hide();
}

void TeamApplyItem::OnClickPingbi() {
  SCRIPTED(OnClickPingbi);
  if (_member) team().filterSet->add(_member->dbid);
  // For an invitation the inviter is filtered, not the team, while OnClickReject below removes the
  // entry by the team's id.
  if (_teamInfo) team().teamFilterSet->add(_teamInfo->inviter_dbid);
  OnClickReject();
}

void TeamApplyItem::OnClickReject() {
  SCRIPTED(OnClickReject);
  if (_member) return team().RemoveTeamApplyInfo(_member->dbid);
  if (_teamInfo) team().RemoveTeamInvite(_teamInfo->team_id);
}

void TeamApplyItem::OnClickAgree() {
  SCRIPTED(OnClickAgree);
  if (_member) TeamManager::Instance()->AgreeTeamApply(_member->dbid);
  if (_teamInfo) TeamManager::Instance()->AgreeTeamInvite(_teamInfo->team_id);
}

// ---- a member before a dungeon

void TeamConfirmItem::SetMember(const Ref<PbTeamMember>& member) {
  SCRIPTED(SetMember, member);
  const auto entry = team().enterMission;
  // True for a member whose id is among the ready ones of a present entry. The head is filled only
  // then, so member can't be none where it is read.
  const bool isReady = member && entry && std::ranges::count(entry->ready_dbids, member->dbid) > 0;
  head_.show(isReady);
  _emptyImg.show(!isReady);
  _nameTxt->text(member ? nameWithoutSizes(*member) : "——");
  if (isReady) head_->Show(PlayerLook::of(*member, member->vocation, member->frame_dress_id));
}

}  // namespace ModuleTeam
