/*
 * Puts the question whether the player is ready and keeps the display current until it is settled.
 * Changes of the entry redraw title, progress, members and button, while a timer moves the
 * count-down twice a second. Both read enterMission from TeamData and do nothing while there is
 * none. Answers go out through TeamManager; the panel takes the player as ready once his id stands
 * in ready_dbids.
 */
#include "features/social/team/TeamConfirmPanel.h"

#include "core/ExtensionUtil.h"
#include "engine/system/Console.h"
#include "engine/time.h"
#include "features/social/TeamManager.h"
#include "kernel/Method.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/instanceTables.h"
#include "tables/system/ParamCells.h"
#include "ui/widgets/restingButtons.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleTeam {

DESCRIBE(TeamConfirmPanel)

static const TeamData& enteringTeam() { return *ofPlayer<TeamData>(); }

void TeamConfirmPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  constexpr int32_t kTickMs = 500;
  eng::print("TeamConfirmPanel onshow");
  listen(TeamEvents::ENTER_MISSION_CHANGE, &TeamConfirmPanel::OnEnterMissionChange);
  startTimer(kTickMs, kTickMs, &TeamConfirmPanel::UpdateTime);
  // Forgotten on each showing, so that the count-down can answer again.
  questionConfirmedLate_ = {};
  SetData(data);
  BasePanel::OnShow(data);
}

void TeamConfirmPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  OnEnterMissionChange();
  BasePanel::SetData(data);
}

// Uses enterMission without a test; callers make sure first that there is one.
bool TeamConfirmPanel::isReady() const {
  return std::ranges::count(enteringTeam().enterMission->ready_dbids, PlayerAvatar::Player()->dbid()) > 0;
}

void TeamConfirmPanel::OnEnterMissionChange() {
  SCRIPTED(OnEnterMissionChange);
  const auto entry = enteringTeam().enterMission;
  if (!entry) return;
  const auto dungeon = GameData::instance_helper::GetInstanceCfg(int32_t(entry->mission_id));
  _titleTxt->text(dungeon ? ExtensionUtil::ToLanguage(dungeon->inst_name()) : "");
  UpdateTime();
  // Two ready out of three members give about 0.67. Without the casts the division of whole
  // numbers would give 0 until all are ready.
  _progressBar->Value(float(entry->ready_dbids.size()) / float(enteringTeam().GetTeamMemberList()->size()));
  showMembers();
  setUsable(*_enterBtn, !isReady());
}

void TeamConfirmPanel::showMembers() {
  Ref<PbTeamMember> others[kOthers];
  size_t count = 0;
  const auto members = enteringTeam().GetTeamMemberList();
  for (const auto& member : *members) {
    if (member->dbid == enteringTeam().captainId())
      _captainItem->SetMember(member);
    else if (count < kOthers)
      others[count++] = member;
  }
  // Places without a member are set too, with an empty reference, so that nobody from an earlier
  // team stays visible.
  for (size_t i = 0; i < kOthers; i++) _memberItems[i]->SetMember(others[i]);
}

void TeamConfirmPanel::UpdateTime() {
  SCRIPTED(UpdateTime);
  constexpr int32_t kSecondsParam = 1112, kEnter = 23046, kWait = 23048;
  if (!enteringTeam().enterMission) return;
  const auto seconds = GameData::ParamCells::number<float>(kSecondsParam);
  // With 30 seconds, a start at 100 and the clock at 112.4, 17.6 are left and 18 is shown. The
  // clamp keeps the result from 0 to the full time, even if the start lies ahead of the clock.
  const float left = std::clamp(seconds - (eng::realTime() - enteringTeam().missionStartTime), 0.f, seconds);
  if (left > 0) return _countTxt->text(ExtensionUtil::ToLanguage(isReady() ? kWait : kEnter, roundEven<int32_t>(left)));
  const float question = enteringTeam().missionStartTime;
  // The beginning of a question serves as its mark. The timer keeps coming after the time is up,
  // and without the mark it would send the answer on every tick until the player is listed as
  // ready. A question with another beginning is answered anew.
  if (!isReady() && std::exchange(questionConfirmedLate_, question) != question) OnEnter();
}

void TeamConfirmPanel::OnEnter() {
  SCRIPTED(OnEnter);
  if (const auto entry = enteringTeam().enterMission)
    TeamManager::Instance()->EnterMission(entry->mission_id, TeamManager::Ready);
}

void TeamConfirmPanel::OnCloseBtnClick() {
  SCRIPTED(OnCloseBtnClick);
  const auto entry = enteringTeam().enterMission;
  // Whoever is ready can't take it back here, so the panel stays open for him.
  if (!entry || isReady()) return;
  TeamManager::Instance()->EnterMission(entry->mission_id, TeamManager::Refuse);
  ClosePanel();
}

void TeamConfirmPanel::onBackKey() {
  // For a player who is ready this does nothing, and the base class alone handles the key.
  OnCloseBtnClick();
  BasePanel::onBackKey();
}

}  // namespace ModuleTeam
