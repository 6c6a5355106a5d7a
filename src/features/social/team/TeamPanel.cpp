/*
 * Shows the player's team with its goal and offers what his role allows. UpdateList redraws it
 * from TeamData when the panel is filled, on news about the team and when the player's level
 * changes, while a timer asks for the members' states. A tap on a card comes back as an event that
 * puts the pop-up for handing over the team beside that row. The buttons act through TeamManager
 * or ChatManager, or open another panel.
 */
#include "features/social/team/TeamPanel.h"

#include "core/ExtensionUtil.h"
#include "core/public_config.h"
#include "features/chat/ChatManager.h"
#include "features/social/TeamManager.h"
#include "kernel/Method.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleTeam {

DESCRIBE(TeamPanel)

static TeamData& ownTeam() { return *ofPlayer<TeamData>(); }
// Team id 0 means that he has none.
static bool isInTeam() { return ownTeam().teamId() != 0; }

// Kept before the pop-up is first moved, as its later places are counted from here.
void TeamPanel::OnCreate() { _orignalPos = _giveCaptainContainer->localPos(); }

void TeamPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  constexpr int32_t kBetweenQuestionsMs = 800;
  listen(TeamEvents::TEAM_INFO_CHANGE, &TeamPanel::UpdateList);
  listen(TeamEvents::SHOW_GIVE_CAPTAIN, &TeamPanel::ShowGiveCaptainBtn);
  startTimer(kBetweenQuestionsMs, kBetweenQuestionsMs, &TeamPanel::askWhereTheyAre);
  keepCurrent(this, {"level"}, &TeamPanel::UpdateList);
  SetData(data);
  BasePanel::OnShow(data);
}

void TeamPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  UpdateList();
  BasePanel::SetData(data);
}

void TeamPanel::askWhereTheyAre() {
  // The timer keeps running while the server is silent, but no further questions are added then.
  if (isInTeam() && !server_.isSilent()) TeamManager::Instance()->QueryTeamState();
}

void TeamPanel::UpdateList() {
  SCRIPTED(UpdateList);
  constexpr int32_t kRecruit = 23024, kCreate = 23045;
  const bool isCaptain = ownTeam().IsMineCaptain();
  // Without a team he may still set a goal; inviting and the applications are left to a captain.
  _changeTargetBtn.show(isCaptain || !isInTeam());
  _teamInviteBtn.show(isCaptain);
  _applyListBtn.show(isCaptain);
  _worldSpeakTxt->text(ExtensionUtil::ToLanguage(isInTeam() ? kRecruit : kCreate));
  UpdateTargets();

  // This is a copy, so the row put in below for a player without a team stays out of the team
  // data.
  auto members = ownTeam().GetTeamMemberList()->items;
  if (members.empty()) {
    const auto player = PlayerAvatar::Player();
    const auto alone = members.emplace_back(make<PbTeamMember>());
    alone->dbid = player->dbid();
    alone->level = uint32_t(player->level());
    alone->name = player->name();
    alone->vip_level = player->vip_right_level();
    alone->vocation = uint32_t(player->vocation);
    alone->frame_dress_id = player->frame_dress_id;
  }
  _list->Fill<TeamTeammateItem>(members);
  // The rows may have changed, and the pop-up could then stand beside somebody else.
  HideGiveCaptainBtn();
}

void TeamPanel::UpdateTargets() {
  SCRIPTED(UpdateTargets);
  constexpr int32_t kLevels = 23020, kLevel = 23014;
  const auto goal = ownTeam().GetGoal();
  if (!goal) return;
  _targetTxt->text(ExtensionUtil::ToLanguage(kLevels, ExtensionUtil::ToTopLevelString(goal->minLevel, kLevel),
                                             ExtensionUtil::ToTopLevelString(goal->maxLevel, kLevel)));
  _gameplayNameTxt->text(ExtensionUtil::ToLanguage(goal->langId));
}

// ---- the buttons

void TeamPanel::OnTeamInvite() {
  SCRIPTED(OnTeamInvite);
  // The button was shown by the last UpdateList, so the role is asked for again at the tap.
  if (ownTeam().IsMineCaptain()) ExtensionUtil::Show(PanelName::TeamInvite);
}

void TeamPanel::OnApplyList() {
  SCRIPTED(OnApplyList);
  if (!ownTeam().IsMineCaptain()) return;
  EventDispatcher::TriggerEvent(TeamEvents::ON_APPLY_LIST_CHANGE);
  ExtensionUtil::Show(PanelName::TeamApply);
}

void TeamPanel::OnWorldSpeak() {
  SCRIPTED(OnWorldSpeak);
  constexpr int32_t kMysteriousName = 334001, kJoinUs = 23049;
  // Without a team the tap only creates one; calling for members takes another tap once he is in
  // it.
  if (!isInTeam()) return TeamManager::Instance()->CreateTeam();
  const auto goal = ownTeam().GetGoal();
  if (!goal) return;
  const auto player = PlayerAvatar::Player();
  const std::string name =
      player->mysterious_state_bool ? ExtensionUtil::ToLanguageNew(kMysteriousName) : player->name();
  const std::string text = ExtensionUtil::ToLanguage(kJoinUs, name, ExtensionUtil::ToLanguage(goal->langId),
                                                     goal->minLevel, goal->maxLevel);
  const auto link = make<ChatTeamInviteLinkWrapper>(text, ownTeam().teamId());
  ChatManager::Instance()->RequestInviteLinkSendChat(
      public_config::CHANNEL_ID_WORLD, 0,
      make<List<Ref<ChatLinkBaseWrapper>>>(std::vector<Ref<ChatLinkBaseWrapper>>{link}));
}

// ---- handing over the team

void TeamPanel::ShowGiveCaptainBtn(uint64_t dbId, int32_t index) {
  SCRIPTED(ShowGiveCaptainBtn, dbId, index);
  constexpr float kRowHeight = 129;
  _dbId = dbId;
  // A tap on his own card, or by somebody who isn't captain, hides the pop-up.
  showGiveCaptain(dbId != PlayerAvatar::Player()->dbid() && ownTeam().IsMineCaptain());
  // Rows count as 129 high: index 2 puts the pop-up 258 below its place at the first row.
  _giveCaptainContainer->localPos(_orignalPos - Vec3(0, kRowHeight * float(index), 0));
}

void TeamPanel::HideGiveCaptainBtn() {
  SCRIPTED(HideGiveCaptainBtn);
  showGiveCaptain(false);
}

void TeamPanel::showGiveCaptain(bool isShown) {
  _giveCaptainContainer.show(isShown);
  _giveCaptainCloseBtn.show(isShown);
}

void TeamPanel::OnGiveCaptain() {
  SCRIPTED(OnGiveCaptain);
  // The pop-up isn't hidden here; the next UpdateList does that.
  TeamManager::Instance()->GiveCaptain(_dbId);
}

}  // namespace ModuleTeam
