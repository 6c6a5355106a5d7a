/*
 * Carries an account from the game server's login to the start of a game. Entering the world asks
 * for the characters; the answer fills avatarList and leads to the creation panel, the selection
 * panel or, with a quick login, directly to OnStartGameReq. The server's reply then either marks
 * the connection as in the game or takes the loading bar down and tells the reason. Requests and
 * replies are separate methods, joined only by the fields they share, and the panels reach the
 * account through events that it hears between entering and leaving the world.
 */
#include "login/PlayerAccount.h"

#include "actor/equipment/ModelEquipTools.h"
#include "combat/movement/inputStates.h"
#include "core/Global.h"
#include "events/RPCEvents.h"
#include "events/SelectRoleEvents.h"
#include "loading/ProgressBar.h"
#include "login/basics.h"
#include "login/GameStateManager.h"
#include "login/LoginManager.h"
#include "login/NetSocketManager.h"
#include "login/servers/ServerListManager.h"
#include "net/ServerProxy.h"
#include "net/TessikWorld.h"
#include "protocol/avatars.h"
#include "protocol/TessikProtoUtils.h"
#include "tables/system/system_info_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "world/player/PlayerTimerManager.h"
#include "world/scenes/loading/PreloadManager.h"

DESCRIBE(PlayerAccount)

static void watchSilence(bool on) { PlayerTimerManager::GetInstance()->enableNetTimeoutCheck(on); }

// The cast gives null when the world's player is something other than an account, so callers have
// to check.
Ref<PlayerAccount> PlayerAccount::current() { return cast<PlayerAccount>(TessikWorld::Player()); }

void PlayerAccount::OnEnterWorld() {
  SCRIPTED(OnEnterWorld);
  Entity::OnEnterWorld();
  PanelManager::Instance()->playedBy(0);
  LoggerHelper::Info("Account.OnEntityWorld");
  // Clearing first keeps a repeated entry from registering the handlers twice, which would send
  // each request twice.
  RemoveEventListener();
  AddEventListener();
  LoggerHelper::Info("timezone:" + toText(timezone));
  Global::serverTimeZone = timezone;
  // This request sets the rest in motion: its answer arrives in OnCharaterInfoResp, which opens
  // the next panel.
  GetAvatarList();
  watchSilence(true);
  ServerProxy::Instance()->IsEnableReconnect(true);
  ServerListManager::StopTimer();
  login::reportStep(3009, "帐号登录成功");
}

void PlayerAccount::OnLeaveWorld() {
  SCRIPTED(OnLeaveWorld);
  // The handlers are bound to this object and must be gone before it leaves the world.
  RemoveEventListener();
  LoggerHelper::Info("Account.OnLeaveWorld");
  // No more traffic is expected for this account, so silence must not count as a timeout.
  watchSilence(false);
  Entity::OnLeaveWorld();
}

void PlayerAccount::AddEventListener() {
  SCRIPTED(AddEventListener);
  listeners_.listen(LoginEvents::C_START_GAME_REQ, bind(this, &PlayerAccount::OnStartGameReq));
  listeners_.listen(LoginEvents::C_CREATE_ROLE, bind(this, &PlayerAccount::OnCreateRoleReq));
  // This handler belongs to the timer manager, but it is held in listeners_ too and so ends with
  // the account's own.
  listeners_.listen(RPCEvents::NetStatus,
                    bind(PlayerTimerManager::GetInstance(), &PlayerTimerManager::onNetStatusHandler));
}

void PlayerAccount::RemoveEventListener() {
  SCRIPTED(RemoveEventListener);
  listeners_.clear();
}

// ---- The characters

bool PlayerAccount::HasCharacter() const {
  SCRIPTED(HasCharacter);
  // A null list counts as no character, just like an empty one.
  return avatarList && avatarList->size() > 0;
}

void PlayerAccount::GetAvatarList() {
  SCRIPTED(GetAvatarList);
  RpcCall("charater_info_req", {});
}

static Ref<AvatarInfo> avatarOf(const PbAvatarInfo& told) {
  const auto avatar = make<AvatarInfo>();
  avatar->DBID = told.dbid;
  avatar->Name = TessikProtoUtils::ParseByteArrToString(told.name);
  avatar->Level = int32_t(told.level);
  // The vocation is kept twice, in the record and in its model data, where it has to stand before
  // the model text is applied below.
  avatar->Vocation = avatar->avatarModelData->vocation = int32_t(told.vocation);
  avatar->ClothDressId = int32_t(told.cloth_dress_id);
  avatar->WeaponDressId = int32_t(told.weapon_dress_id);
  avatar->WingId = int32_t(told.wing_id);
  avatar->GreatWeaponDressId = int32_t(told.great_weapon_dress_id);
  avatar->HeadDressId = told.extra<int32_t>("head_dress_id");
  ModelEquipTools::ResetAvatarModelDataByString(avatar->avatarModelData, told.model.str());
  return avatar;
}

void PlayerAccount::OnCharaterInfoResp(const Bytes& byteArr) {
  SCRIPTED(OnCharaterInfoResp, byteArr);
  LoggerHelper::Info("[账号角色信息的返回]");
  SendMobileInfo();
  const auto list = TessikProtoUtils::ParseProto<PbAvatarList>(byteArr);
  // Each answer is the whole list. Without clearing, a character that the server no longer names
  // would stay selectable.
  avatarList->entries.clear();
  for (const auto& told : list->avatars) avatarList->entries.set(told->dbid, avatarOf(*told));
  LoginManager::Instance()->isStartGame = true;
  JumpWithAccount();
}

void PlayerAccount::JumpWithAccount() {
  SCRIPTED(JumpWithAccount);
  ServerListManager::StopTimer();
  if (HasCharacter()) return Jump();
  // Has to be set before the next line, since RecordGameStepReq sends nothing for an account
  // without this mark. The mark is static and so still holds when the later steps are recorded.
  is_new_account = true;
  RecordGameStepReq(1);
  LoggerHelper::Info("[账号首次登录游戏] 到创角界面");
  ExtensionUtil::Close(PanelName::SelectRole);
  ExtensionUtil::Show(PanelName::CreateRole);
}

void PlayerAccount::Jump() {
  SCRIPTED(Jump);
  // Only a quick login skips the choice. Otherwise the player picks a character, and the panel's
  // event leads to OnStartGameReq.
  if (!LoginManager::Instance()->isQuickLogin) {
    LoggerHelper::Info("[普通登陆--有创角记录] 进入选角界面!");
    ExtensionUtil::Close(PanelName::CreateRole);
    return ExtensionUtil::Show(PanelName::SelectRole);
  }
  LoggerHelper::Info(fmt("[快速进入] {0},last_avatar_dbid:{1}", HasCharacter(), last_avatar_dbid));
  // Saved as if the player had chosen this character himself, before the start is requested.
  login::settings().SelectedAvatarDbid = last_avatar_dbid;
  LocalSetting::Save();
  OnStartGameReq(last_avatar_dbid);
}

void PlayerAccount::RecordGameStepReq(int32_t step) {
  SCRIPTED(RecordGameStepReq, step);
  if (is_new_account) RpcCall("record_game_step_req", {step});
}

// ---- Into the world

void PlayerAccount::OnStartGameReq(uint64_t avatarDbid) {
  SCRIPTED(OnStartGameReq, avatarDbid);
  // Null for a character created just now, because avatarList still holds the server's earlier
  // answer. The name is then empty, and OnCreateCharacterResp fills it in after this call.
  const Ref<AvatarInfo> avatar = avatarList->entries.get(avatarDbid);
  curAvatarDbid = avatarDbid;
  curRoleName = avatar ? avatar->Name : "";
  const bool isConnected = ServerProxy::Connected();
  LoggerHelper::Info(fmt("开始游戏请求 avatarDbid:{0},avatarName:{1},connected:{2},avatarInfo:{3}", avatarDbid,
                         curRoleName, isConnected, bool(avatar)));
  // Leaves before the loading bar goes up, as no reply would come to take it down again.
  if (!isConnected) return EventDispatcher::TriggerEvent(SelectRoleEvents::C_SERVER_REQ_TIMEOUT);
  GameStateManager::showLoadingBar(GameStateManager::kLoadsGame);
  if (SystemConfig::isMultiLanguagePackage)
    RpcCall("start_game_ex_req", {avatarDbid, SystemConfig::LocalLanguage});
  else
    RpcCall("start_game_req", {avatarDbid});
  // The report needs the character's details, so a newly created one goes without it.
  if (avatar)
    login::reportStep(3019, fmt("游戏开始玩家相关信息，DBID={0} ,Name={1} ,Level={2} ,Vocation={3} ,", avatarDbid,
                                avatar->Name, avatar->Level, avatar->Vocation));
}

// Picks the most specific text there is. For error 41 the configured message wins if there is one;
// otherwise the table's description is used. An error without a row, say 900, gives the general
// error text followed by 900.
static std::string whyNoEntry(uint16_t errorID) {
  constexpr int32_t kErrorText = 2034;
  constexpr uint16_t kBanned = 41;
  const std::string operatorsText = SystemConfig::GetValueInCfg("ForbiddenMsg");
  if (errorID == kBanned && !operatorsText.empty()) return operatorsText;
  const auto tip = GameData::system_info::table[errorID];
  return tip ? tip->descript() : ExtensionUtil::ToLanguage(kErrorText) + toText(errorID);
}

void PlayerAccount::OnEnterGameResp(uint16_t errorID) {
  SCRIPTED(OnEnterGameResp, errorID);
  constexpr uint16_t kEnteredToo = 12;  // the server has two answers for a success
  watchSilence(true);
  // Both 0 and 12 go on into the game; every other number ends here.
  if (errorID != 0 && errorID != kEnteredToo) {
    LoggerHelper::Error("OnEnterGameResp errorID:" + toText(errorID));
    // OnStartGameReq has put the loading bar up, and no loading will follow that could end it.
    ProgressBar::Instance->CloseImmediate();
    EventDispatcher::TriggerEvent(SelectRoleEvents::C_SERVER_REQ_TIMEOUT);
    tell({.text = whyNoEntry(errorID), .hasCross = false, .panel = PanelName::SystemAlert});
    return LoginManager::Instance()->ResetLoginDefaultValue();
  }
  EventDispatcher::TriggerEvent(LoginEvents::ENTER_GAME);
  PreloadManager::GetInstance()->OnPlayerEnterLogin();
  LoginManager::Instance()->isStartGame = true;
  // From here on a lost connection is logged as one of the game; ExitLoginResp sets the mark back.
  NetSocketManager::GetInstance().isLoginNet = false;
  if (!ServerListManager::combineServerToggle) return;
  // The platform was only provisional until the server let the player in. Now it becomes the one
  // that is kept.
  login::settings().SelectedPlatform = login::settings().SelectedPlatformTemp;
  LocalSetting::Save();
}

// The scripts provide the panel.
void PlayerAccount::OnUpdateLoginQueue(uint32_t curPos, uint32_t maxQueue, uint32_t waitTime) {
  SCRIPTED(OnUpdateLoginQueue, curPos, maxQueue, waitTime);
  LoggerHelper::Info(fmt("登录排队返回 curPos:{0},maxQueue:{1},waitTime:{2}", curPos, maxQueue, waitTime));
  // Position 0 never opens the panel, and an open one isn't opened again. The event below goes out
  // in either case, so a panel that already shows gets the new numbers.
  if (curPos != 0 && !PanelManager::Instance()->IsPanelShowing(PanelName::LoginQueuePanel))
    ExtensionUtil::Show(PanelName::LoginQueuePanel, std::vector{curPos, maxQueue, waitTime});
  EventDispatcher::TriggerEvent(LoginEvents::REFRESH_SERVER_LINE_INFO, curPos, maxQueue, waitTime);
}

// ---- Back to the login

void PlayerAccount::ExitLoginReq() {
  SCRIPTED(ExitLoginReq);
  // Without a connection nothing is sent, and so ExitLoginResp isn't called either.
  if (ServerProxy::Connected()) RpcCall("exit_login_req", {});
}

void PlayerAccount::ExitLoginResp(uint16_t respCode) {
  SCRIPTED(ExitLoginResp, respCode);
  constexpr int32_t kLeavingFailedText = 2032, kErrorText = 2034;
  // On a refusal the account stays as it is, with its listeners and panels, and the player can try
  // again.
  if (respCode != 0)
    return tell({.title = kLeavingFailedText,
                 .text = ExtensionUtil::ToLanguage(kErrorText) + toText(respCode),
                 .hasCross = false,
                 .panel = PanelName::SystemAlert});
  LoggerHelper::Info("退出登录成功");
  LoginManager::Instance()->isStartGame = false;
  // From here the panels' events no longer reach this account, so no new game can be requested
  // while the login is being restored.
  RemoveEventListener();
  GameStateManager::GetInstance()->OnReturnLogin();
  NetSocketManager::GetInstance().isLoginNet = true;
  LoginManager::Instance()->hangUp();  // the server may still be starting a game that he has asked for
  EventDispatcher::TriggerEvent(LoginEvents::RETURN_LOGIN);
  for (int32_t panel : {PanelName::SelectRole, PanelName::CreateRole, PanelName::Server}) ExtensionUtil::Close(panel);
  // Counterpart of the StopTimer calls made on entering the world and before the character panels.
  ServerListManager::StartTimer();
}

void PlayerAccount::OnMultiLogin() {
  SCRIPTED(OnMultiLogin);
  ExtensionUtil::Close(PanelName::Server);
  // The check is stopped before the session is forgotten, so the silence that follows isn't
  // reported as a timeout while the box shows.
  watchSilence(false);
  ServerProxy::Instance()->ForgetSession();
  // The box leads out of the game by the same way as the final box of NetSocketManager.
  login::tellOfOtherDevice(&NetSocketManager::OnExitGame);
  LoginManager::Instance()->ResetLoginDefaultValue();
}

void PlayerAccount::OnCheckVersionResp(uint16_t errorID) { SCRIPTED(OnCheckVersionResp, errorID); }

void PlayerAccount::HeartBeatResp() {
  SCRIPTED(HeartBeatResp);
  // The reply needs no handling here; the line is only for those who watch the heartbeat.
  if (GMState::showheartbeatinfo) LoggerHelper::Info("HeartBeatResp in PlayerAccount.");
}
