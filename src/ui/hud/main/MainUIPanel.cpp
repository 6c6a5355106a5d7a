/*
 * Builds the main interface and keeps its areas in step with the player, the map and the tasks.
 * OnCreate does the one-time set-up and hands some widgets to MainUIUpdate; each OnShow clears
 * what an earlier character left, attaches the listeners and lets SetData refresh the areas.
 * Later, events and watched properties call the same refresh methods, which read the present state
 * again instead of keeping their own copy. What is visible follows mainly from the chapter type of
 * the map and the player's level. The fight mode lives in the player, and the buttons mirror it.
 */
#include "ui/hud/main/MainUIPanel.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "engine/system/application.h"
#include "engine/time.h"
#include "events/CopyEvents.h"
#include "events/MainUIEvents.h"
#include "events/TaskEvent.h"
#include "events/TeamEvents.h"
#include "features/daily/DailyActivityData.h"
#include "features/daily/DailyActivityManager.h"
#include "features/daily/DailyForecastData.h"
#include "features/dungeon/MissionManager.h"
#include "features/functions/function_helper.h"
#include "features/guild/GuildDataManager.h"
#include "features/guild/GuildManager.h"
#include "features/guild/RedEnvelopeManager.h"
#include "features/marriage/MarryManager.h"
#include "frame/FrameDriver.h"
#include "kernel/Method.h"
#include "storage/SystemConfig.h"
#include "tables/instance/ChapterType.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/system/ParamCells.h"
#include "ui/dialogs/questions.h"
#include "ui/hud/popups/StrongerTipListView.h"
#include "ui/LoadingContentManager.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerDataManager.h"
#include "world/scenes/GameSceneManager.h"

namespace ModuleMainUI {

using GameData::inst_type_operate_helper;

DESCRIBE(MainUIPanel)

// ---- Creation

void MainUIPanel::OnCreate() {
  placeNotchBackdrop();
  exitFinger_->Stop();
  exitFinger_->Position({-181, 0, 0});
  teamLevel_ = GameData::ParamCells::number(1135);
  vipServiceCharge_ = GameData::ParamCells::number(GlobalParamId::vip_customer_service_charge_i);
  download_.show(false);
  task_.show(false);
  for (KButton* button : news_->below<KButton>(true)) button->node().isIcon = true;

  // Has to exist before addMovementControl(), which stores the chosen control in it.
  _mainUIUpdate = make<MainUIUpdate>();
  _mainUIUpdate->_functionTips = nextFunction_.get();
  _mainUIUpdate->_backGroundLoadbtn = download_.get();
  _mainUIUpdate->_backGroundLoadTxt = downloaded_.get();
  _mainUIUpdate->ShowProposeBtn = bind(this, &Self::ShowProposeBtn);
  addMovementControl();
  AddGMItems();
}

void MainUIPanel::placeNotchBackdrop() {
  const std::string model = eng::deviceFact("model");
  const bool hasNotch = model == "iPhone10,3" || model == "iPhone10,6";
  notchBackdrop_.show(hasNotch);
  if (!hasNotch) return;
  eng::Rectangle& rect = notchBackdrop_.node().makeRect();
  // The move is relative: run twice, it would shift the backdrop by 124 instead of 62, so it
  // belongs to the one-time creation.
  rect.at(rect.at() + Vec2(0, 62));
}

// Puts exactly one of two controls on the wheel, as the configuration says. The pointer of the
// other is not set here, which is why OnClose tests _stickView before using it.
void MainUIPanel::addMovementControl() {
  const bool walksByTaps = SystemConfig::GetValueInCfg("UseControlClickView") == "1";
  wheel_.show(true);  // so that the control wakes now
  if (walksByTaps)
    _mainUIUpdate->_ctrlClickView = wheel_->add<ControlClickView>();
  else
    _mainUIUpdate->_stickView = wheel_->add<ControlStickView>();
  // The tap control stays active from the start, while the stick begins hidden.
  wheel_.show(walksByTaps);
}

void MainUIPanel::AddGMItems() { SCRIPTED(AddGMItems); }

// The panel outlives a login. The next one inherits nothing, and needs its data even if the character is the same.
void MainUIPanel::beginWithCharacter() {
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  // Compares the avatar object, not an id of the character: a login that brings a new avatar
  // starts afresh, while showing the panel again with the same avatar stops here and keeps
  // everything.
  if (character_.get() == player.get()) return;
  character_ = player.get();
  chat_->beginAnew();
  task_->beginAnew();
  skills_->beginAnew();
  // All old state is wiped before RequestInitData, so that nothing the requests bring is wiped
  // along with it.
  _mainUIUpdate->_isCheckClick = false;
  hasNextFunction_ = hasFriendMsg_ = false;
  waitingFunction_ = 0;
  activities_.show(false);
  countDown_.show(false);
  hideNews();
  RequestInitData();
  player->RecordGameStepReq(4);
}

void MainUIPanel::RequestInitData() {
  SCRIPTED(RequestInitData);
  DailyActivityManager::Instance()->GetDailyTimeLimitActivityReq();
  MarryManager::Instance()->MarriageWeddingNotify();
  GuildReqInitData();
  FereInfoReq();
  // Without the server's clock no hour of today is known; where it comes later, RequestDataAfterSyncTime does this.
  if (Global::lastUpdateTime > 0) ofPlayer<DailyActivityData>()->dailyForecastData->InitDailyForecastData();
}

void MainUIPanel::GuildReqInitData() {
  SCRIPTED(GuildReqInitData);
  GuildManager& guilds = *GuildManager::Instance();
  // With state 0 only the ranking is requested, and the guild's own data below is left alone.
  if (PlayerAvatar::Player()->alliance_state == 0) return guilds.AllianceRankReq(1);
  guilds.guildData()->OnAllianceSalaryChanged();  // its watcher hears only of later changes
  guilds.AllianceProfileReq();
  guilds.AllianceBossInfoReq();
  guilds.AllianceDefendFightReq();
  guilds.AllianceSpellListReq();
  guilds.AllianceHegemonyReq();
  RedEnvelopeManager::Instance()->RedEnvelopeListReq();
}

void MainUIPanel::FereInfoReq() {
  SCRIPTED(FereInfoReq);
  constexpr int32_t kSpouse = 11041;
  // Zero or less means there is no spouse to ask about, so both requests are skipped.
  if (PlayerAvatar::Player()->GetAttribute(kSpouse) <= 0) return;
  MarryManager::Instance()->MarriageQueryFereInfo();
  MarryManager::Instance()->MarriageGetBoxInfo();
}

// ---- Showing

void MainUIPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  if (FrameDriver::running) FrameDriver::running->needReconnect = true;
  _mainUIUpdate->_lastOperationTime = eng::realTime();
  // The order counts. The reset comes first, or it would wipe what SetData fills in; the listeners
  // come before SetData, so that an event raised during the refresh already reaches the panel.
  beginWithCharacter();
  listenForAreas();
  listenForFunctions();
  listenForNews();
  SetData(data);
  PlayerDataManager::isMainUIShow = true;
  hud::keepBelowMainUI(PanelName::BattleElement);
  LoadingContentManager::Instance()->CloseLoadingContent();
  BasePanel::OnShow(data);
}

void MainUIPanel::listenForAreas() {
  listen("show_or_close_mainui", &Self::OnShowOrClose);
  listen(TeamEvents::TEAM_INFO_CHANGE, &Self::OnTeamInfoCgange);
  listen(CopyEvents::SHOW_COPY_COUNT_DOWN, &Self::UpdateCopyCountDownViewVisible);
  listen(MainUIEvents::CHECK_CLICK, &Self::CheckClickScreen);
  listen(MainUIEvents::REFRESH_MAINUI_MAP_INFO, &Self::RefreshMapInfo);
  listen(MainUIEvents::REFRESH_MIAN_UI_BTN_VISIBLE, &Self::RefreshBtnShow);
  listen(MainUIEvents::SHOW_CONFIRMATION_QUIT_COPY_PANEL, &Self::OnClickExit);
  listen(MainUIEvents::CHANGE_TO_TEMPORARY_HANDLE_FIGHT, &Self::ChangeToTemporaryFightMode);
  listen(MainUIEvents::ONLY_CHANGE_TEMPORARY_HANDLE_BTN, &Self::TemporaryChangeBtn);
  listen(MainUIEvents::REFRESH_FIGHT_MODE_BTN, &Self::RefreshAutoFightButton);
  // All six events, and the two properties below, lead to one handler that takes nothing from the
  // event and reads TaskData again, so it does not matter which of them comes first or how often.
  for (const auto& event :
       {TaskEvent::ACTION_TASK_LIST_REQ, TaskEvent::ACTION_TASK_COMPLISH_REQ, TaskEvent::ACTION_TASK_RECEIVE_REQ,
        TaskEvent::ACTION_TASK_UPDATE_RESP, TaskEvent::ACTION_TASK_DELETE_RESP, TaskEvent::MAINUI_TASK_VIEW_UPDATE})
    listen(event, &Self::RefreshTaskContent);
  // Set again at each show, because such a watch lasts only as long as the view is shown.
  hud::watchPlayer(this, {"main_task_id", "finish_challege_id"}, &Self::RefreshTaskContent);
  hud::watchPlayer(this, {"level"}, &Self::OnPlayerLevelChanged);
}

void MainUIPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  refreshFunctionRows(hud::shows(&inst_type_operate_helper::IsShrinkFunctions));
  roleInfo_->RefreshContent();
  RefreshAutoFightButton();
  GameData::function_helper::CurrentLevelNotice();
  RefreshBtnShow();
  RefreshMapInfo();
  RefreshNotice();
  RefreshPrivateChatBtn();
  UpdateConvoyState();
  OnTeamInfoCgange();
  RefreshHegemonyInfo();
  CheckToShowMysteryMall();
  UpdateRedEnvelopeBtnStatus();
  CheckShowGskfBtn();
  BasePanel::SetData(data);
}

void MainUIPanel::OnClose() {
  SCRIPTED(OnClose);
  if (_mainUIUpdate->_stickView) _mainUIUpdate->_stickView->OnPointerUp();  // nobody would see the finger leave
  PlayerDataManager::isMainUIShow = false;
  BasePanel::OnClose();
}

// ---- Areas

void MainUIPanel::RefreshBtnShow() {
  SCRIPTED(RefreshBtnShow);
  const bool isInField = hud::chapterType() == GameData::ChapterType::Field;
  nextFunction_.show(isInField && hasNextFunction_);
  // Replays a notice that came outside the field. If function 40 was announced in a dungeon,
  // waitingFunction_ is 40 and nothing was shown; back in the field this call shows it and sets
  // the field to 0. With 0 the call changes nothing.
  if (isInField) OnFunctionNotice(waitingFunction_);
  refreshExit();
  OnLevelChanged();
  RefreshTaskContent();
}

void MainUIPanel::refreshExit() {
  // Read before exit_ is updated, because only the change from visible to hidden closes the
  // question. A refresh where the exit stays visible leaves an open question alone.
  const bool couldLeave = exit_->Visible();
  exit_.show(hud::shows(&inst_type_operate_helper::IsShowQuitBtn));
  if (couldLeave && !exit_->Visible()) closeQuestionToLeave();
}

void MainUIPanel::OnLevelChanged() {
  SCRIPTED(OnLevelChanged);
  // Both conditions must hold. With a teamLevel_ of 30, a player of level 29 sees no team view on
  // any map, and one of level 30 sees it where the chapter type allows it.
  team_.show(hud::shows(&inst_type_operate_helper::IsShowTeamView) && PlayerAvatar::Player()->level() >= teamLevel_);
  refreshTeamButton();
}

void MainUIPanel::OnPlayerLevelChanged() {
  SCRIPTED(OnPlayerLevelChanged);
  RefreshPrivateChatBtn();
  OnLevelChanged();
  RefreshTaskContent();
  CheckToShowMysteryMall();
  CheckShowGskfBtn();
}

void MainUIPanel::RefreshTaskContent() {
  SCRIPTED(RefreshTaskContent);
  const Ref<TaskInfoData> task = TaskData::curTaskInfo;
  // Without a task the view keeps its old data, but the next line hides it.
  if (task) task_->Data(task);
  task_.show(task && hud::shows(&inst_type_operate_helper::IsShowMainUITask));
  // Reads the visibility back from task_, so the boss entry follows the task view and needs no
  // rule of its own.
  challengeBoss_.show(task_->Visible());
}

void MainUIPanel::OnTeamInfoCgange() {
  SCRIPTED(OnTeamInfoCgange);
  team_->SetTeamInfo();
  refreshTeamButton();
}

void MainUIPanel::RefreshHegemonyInfo() {
  SCRIPTED(RefreshHegemonyInfo);
  ofPlayer<GuildDataManager>()->UpdateDailyHegemony();
}

void MainUIPanel::RefreshMapInfo() {
  SCRIPTED(RefreshMapInfo);
  const int32_t instance = GameSceneManager::GetInstance()->curInstanceID();
  // Outside an instance the name is left empty, and no row is looked up.
  mapName_->text(hud::chapterType() == 0 ? ""
                                         : ExtensionUtil::ToLanguage(GameData::instance_helper::GetName(instance)));
  RefreshAvatarPostion();
}

void MainUIPanel::RefreshAvatarPostion() {
  SCRIPTED(RefreshAvatarPostion);
  const Vec3 place = PlayerAvatar::Player()->GetPosition();
  // The height is left out: a player at (12, 5, 40) reads "12,40".
  position_->text(fmt("{0},{1}", roundEven(place.x), roundEven(place.z)));
}

void MainUIPanel::OpenFieldCopyPanel() {
  SCRIPTED(OpenFieldCopyPanel);
  const GameSceneManager& map = *GameSceneManager::GetInstance();
  // On any other map a tap does nothing.
  if (map.IsInField() || map.IsInBossExceptPersonalBoss() || map.IsInMythAnimalIslandCopy() || map.IsInManorBoss() ||
      map.IsInManorTreasure() || map.IsInAncientForbidField() || map.IsInCrossServerManor() ||
      map.IsInHolidayTreasure())
    GameData::navigate(13);
}

void MainUIPanel::UpdateCopyCountDownViewVisible(bool visible, int32_t type, int32_t time) {
  SCRIPTED(UpdateCopyCountDownViewVisible, visible, type, time);
  // A request to show without time left is ignored and leaves a running count as it is; a request
  // to hide works whatever the time says.
  if (visible && time <= 0) return;
  countDown_.show(visible);
  if (visible) countDown_->SetInfo(type, time);
}

void MainUIPanel::OnShowOrClose(const std::string& content, bool isVisable) {
  SCRIPTED(OnShowOrClose, content, isVisable);
  const std::pair<std::string_view, KContainer*> areas[]{{"chat", chat_},  {"xiapai", bottomRow_},
                                                         {"renwu", task_}, {"skill", skills_},
                                                         {"team", team_},  {"main", roleInfo_}};
  // The key has to match exactly, and an unknown one changes nothing. The setting is not
  // remembered: RefreshTaskContent and OnLevelChanged later decide anew about the task and team
  // views.
  for (const auto& [key, area] : areas)
    if (key == content) Handle(area)->Visible(isVisable);
}

void MainUIPanel::CheckClickScreen(int32_t functionId) {
  SCRIPTED(CheckClickScreen, functionId);
  _mainUIUpdate->_isCheckClick = true;
  _mainUIUpdate->_functionGuideId = functionId;
}

bool MainUIPanel::CanDeselect(eng::Node* tran) const {
  SCRIPTED(CanDeselect, tran);
  // Looks at the node itself and up to three of its ancestors, so an item nested deeper inside the
  // list entry is not recognised. A null node can be deselected.
  for (int32_t step = 0; tran && step < 4; step++, tran = tran->parent())
    if (tran->get<StrongerTipListItem>()) return false;
  return true;
}

std::string MainUIPanel::GetName(eng::Node* transform) const {
  SCRIPTED(GetName, transform);
  const std::string name = transform->name;
  // Each level below the root adds its own slashes: C under B under the root A gives "A/B//C/".
  // Compare the result only with paths built the same way. The node must not be null.
  return transform->parent() ? GetName(transform->parent()) + "/" + name + "/" : name;
}

void MainUIPanel::CheckMouseDown() { SCRIPTED(CheckMouseDown); }

// ---- Fighting by himself

void MainUIPanel::showFightButtonOf(int32_t mode) {
  // Relies on the order of the mode constants. A mode outside the range leaves the three buttons
  // as they are; one inside it shows the button that matches and hides the others.
  if (mode < PlayerAvatar::kAutoFight || mode > PlayerAvatar::kTemporaryManual) return;
  stopAutoFight_.show(mode == PlayerAvatar::kAutoFight);
  startAutoFight_.show(mode == PlayerAvatar::kFree);
  steeringForNow_.show(mode == PlayerAvatar::kTemporaryManual);
}

void MainUIPanel::setFightMode(int32_t mode) {
  PlayerAvatar::Player()->fight_ai_mode(mode);
  // The button is drawn from what the player now reports, not from the argument, so it shows the
  // mode really in force.
  RefreshAutoFightButton();
}

void MainUIPanel::RefreshAutoFightButton() {
  SCRIPTED(RefreshAutoFightButton);
  showFightButtonOf(PlayerAvatar::Player()->fight_ai_mode());
}

void MainUIPanel::AutoFight() {
  SCRIPTED(AutoFight);
  setFightMode(PlayerAvatar::kAutoFight);
}

void MainUIPanel::CancelAutoFight() {
  SCRIPTED(CancelAutoFight);
  setFightMode(PlayerAvatar::kFree);
}

void MainUIPanel::TemporaryHandleFight() {
  SCRIPTED(TemporaryHandleFight);
  // Ends in the same mode as CancelAutoFight; the temporary mode is set by
  // ChangeToTemporaryFightMode.
  setFightMode(PlayerAvatar::kFree);
}

void MainUIPanel::ChangeToTemporaryFightMode() {
  SCRIPTED(ChangeToTemporaryFightMode);
  setFightMode(PlayerAvatar::kTemporaryManual);
}

void MainUIPanel::TemporaryChangeBtn() {
  // Changes the button alone. The player's mode stays, and the next RefreshAutoFightButton shows
  // the button of that mode again.
  SCRIPTED(TemporaryChangeBtn);
  showFightButtonOf(PlayerAvatar::kTemporaryManual);
}

// ---- Leaving a dungeon

void MainUIPanel::OnClickExit() {
  SCRIPTED(OnClickExit);
  if (MissionManager::Instance()->isLeaving()) return;  // the question would still be open outside
  askToLeaveInstance(bind(this, &Self::ConfirmAction), bind(this, &Self::CancleAction));
  // Taken after asking, so the number includes this question and can identify it later.
  questionToLeave_ = PanelManager::Instance()->requestsFor(PanelName::MessageBox);
}

// It counts as long as there is something to leave, also on the tower's next floor. Whoever has set out for another place
// from inside is asked in the same words, but his answer still takes him there.
void MainUIPanel::closeQuestionToLeave() {
  const PanelManager& panels = *PanelManager::Instance();
  // An equal number means that no other message box was requested since. If the question was
  // request 7 and another dialog has made it 8, the box now belongs to that dialog and has to stay
  // open.
  const bool isLast = panels.requestsFor(PanelName::MessageBox) == questionToLeave_;
  if (isLast && panels.isShownOrAwaited(PanelName::MessageBox)) MessageBox::CloseMessageBox();
}

void MainUIPanel::ConfirmAction() {
  SCRIPTED(ConfirmAction);
  MissionManager::Instance()->RequestQuitMission();
  ExtensionUtil::Close(PanelName::BossMainPanel);
}

void MainUIPanel::CancleAction() { SCRIPTED(CancleAction); }

}  // namespace ModuleMainUI
