/*
 * Reports the main game's events to the launcher's plug-in and asks it for share data and picture
 * services, over a Docking link kept apart from the loader's. Initialize copies the account into
 * static fields, from which later messages fill the link's shared object; SendLog turns that
 * object into JSON and hands it to Request. Events add to what the object already holds, while the
 * share and picture requests clear it first. Answers come back through UpdateMes and OnMessage,
 * which passes share data on as a DOCKING_SHARE event.
 */
#include "platform/desktop/MainDockingService.h"

#include "core/log/LoggerHelper.h"
#include "engine/system/application.h"
#include "engine/system/Socket.h"
#include "events/EventDispatcher.h"
#include "events/WelfareEvent.h"
#include "login/LoginManager.h"
#include "login/servers/ServerListManager.h"
#include "login/WebLoginInfoManager.h"
#include "storage/remembered/LocalSetting.h"
#include "world/player/PlayerAvatar.h"

namespace GameMain::GlobalManager {

DESCRIBE(DockingService)

static Docking& link() { return Docking::of(Docking::User::Main); }

// A template, because the Windows and the web login data are separate types that share these three
// member names. The values are copies: a later change of the login doesn't reach the events until
// this runs again.
template<class LoginData> static void takeAccount(const Ref<LoginData>& login) {
  DockingService::_uid = login->username.str();
  DockingService::_device_type = login->device_type.str();
  DockingService::_orvelgid = login->orvelgid.str();
}

// Doesn't clear, so older keys travel along and equal ones are overwritten. After select_server
// with server 5, create_role still carries server 5, unless a share or picture request has cleared
// the object in between; a role_level_change after that replaces eventkey role by level.
static void sendOnTop(const std::string& name, Docking::Values values = {}) {
  link().set({{"eventname", name}});
  link().set(values);
  DockingService::SendLog();
}
// eventkey names what has changed and eventval holds its new value: level 12 gives eventkey level
// and eventval 12, with the account beside them.
static void sendChange(const std::string& name, const std::string& key, const std::string& value) {
  sendOnTop(
      name,
      {{"eventkey", key}, {"eventval", value}, {"uid", DockingService::_uid}, {"orvelgid", DockingService::_orvelgid}});
}

// The common start of both share messages. Clearing has to come before the first set, or keys of
// earlier events would go along. Needs a player avatar and a SelectedServerID that the server list
// knows, since both are read at once. The server is returned for its text, which the callers send
// as serverId.
static Ref<ServerInfo> beginShare() {
  const auto player = PlayerAvatar::Player();
  const auto server = ServerListManager::GetServerInfoByID(LocalSetting::settingData->SelectedServerID);
  DockingService::ClearJson();
  link().set({{"roleId", toText(player->dbid())},
              {"roleName", player->name()},
              {"uid", DockingService::_uid},
              {"serverName", server->name}});
  return server;
}
// These keys are sent with empty values instead of being left out of the object.
static void setEmptyDeviceKeys() {
  for (const char* key : {"appVersion", "sdkVersion", "device", "osVersion", "nm", "mno", "areaId", "screen"})
    DockingService::SetJsonValue(key, "");
}

bool DockingService::isReady() {
  STATIC_GETTER(DockingService, isReady);
  return link().isReady;
}
bool DockingService::Initialize() {
  SCRIPTED_STATIC(DockingService, Initialize);
  // With the link already open, the account isn't read again either.
  if (link().isOpen()) return true;
  InitJsonValue();
  // The account is taken before the link is opened, so the static fields are filled even when
  // opening fails.
  if (eng::engine().options.platform == "windows")
    takeAccount(LoginManager::Instance()->GetWindowsPlatformLoginData());
  else
    takeAccount(WebLoginInfoManager::GetInstance()->GetWebPlatformLoginData());
  if (!link().open("../../dwnel/game/", {})) return false;
  LoggerHelper::Info("Intialize success!!!");
  return true;
}
void DockingService::DestroyDockingSocket() {
  SCRIPTED_STATIC(DockingService, DestroyDockingSocket);
  link().close();
}
void DockingService::UpdateMes() {
  SCRIPTED_STATIC(DockingService, UpdateMes);
  // Answers reach OnMessage by way of this call, so it has to go on being made after GetShareData.
  link().RunMessages(&ExecuteMessage);
}
void DockingService::ExecuteMessage(const Ref<CMessage>& message) {
  SCRIPTED_STATIC(DockingService, ExecuteMessage, message);
  OnMessage(message);
}
void DockingService::OnMessage(const Ref<CMessage>& message) {
  SCRIPTED_STATIC(DockingService, OnMessage, message);
  // The flag is true for login messages only. The text can be null and is tested before it is
  // dereferenced; text that answers anything but GetData goes no further.
  const Text text = link().take(*message, message->nRequestID == int32_t(enumRequestID::RequestID_Login));
  if (text && message->nRequestID == int32_t(enumRequestID::RequestID_GetData))
    EventDispatcher::TriggerEvent(WelfareEvent::DOCKING_SHARE, *text);
}
bool DockingService::Request(int32_t nReqID, const Text& szInfo1, const Text& szInfo2, const Text& szInfo3) {
  SCRIPTED_STATIC(DockingService, Request, nReqID, szInfo1, szInfo2, szInfo3);
  return link().request(nReqID, szInfo1, szInfo2, szInfo3);
}

// ---- The object that travels with an event

void DockingService::InitJsonValue() {
  SCRIPTED_STATIC(DockingService, InitJsonValue);
  link().setUsualKeys();
}
// Fills m_jsonInitValue, not the object that events send. Each call makes a new map, so a holder
// of the earlier one keeps it unchanged. The values come from the web login data whatever the
// platform.
void DockingService::SetInitJson() {
  SCRIPTED_STATIC(DockingService, SetInitJson);
  const auto launch = WebLoginInfoManager::GetInstance()->GetWebPlatformLoginData();
  m_jsonInitValue = make<JsonMap>();
  const Docking::Values values{{"cid", launch->cid.str()},
                               {"oid", launch->oid.str()},
                               {"aid", launch->aid.str()},
                               {"orvelpid", launch->orvelpid.str()},
                               {"orvelppid", launch->orvelppid.str()},
                               {"uid", launch->username.str()},
                               {"orvelgid", launch->orvelgid.str()}};
  for (const auto& [key, value] : values) m_jsonInitValue->entries.set(key, value);
}
void DockingService::ClearJson() {
  SCRIPTED_STATIC(DockingService, ClearJson);
  link().event->entries.clear();
}
void DockingService::SetJsonValue(const std::string& key, const std::string& value) {
  SCRIPTED_STATIC(DockingService, SetJsonValue, key, value);
  link().set({{key, value}});
}
void DockingService::SendLog(const std::string& eventName) {
  SCRIPTED_STATIC(DockingService, SendLog, eventName);
  SendLog(int32_t(enumRequestID::RequestID_Log), eventName, "");
}
void DockingService::SendLog() {
  SCRIPTED_STATIC(DockingService, SendLog);
  // Needs an eventname in the shared object; sendOnTop sets it just before calling.
  SendLog(link().event->entries["eventname"].to<std::string>());
}
void DockingService::SendLog(int32_t reqID, const std::string& eventname, const std::string& szInfo) {
  SCRIPTED_STATIC(DockingService, SendLog, reqID, eventname, szInfo);
  // The event is dropped, not queued, but the keys set for it stay in the object and go out with a
  // later event unless ClearJson comes first.
  if (!link().isReady) return LoggerHelper::Info("Docking 还没有准备好");
  LoggerHelper::Info(fmt("reqID...{0},eventname...{1}", reqID, eventname));
  Request(reqID, eventname, toJson(*link().event), szInfo);
}

// ---- Events that carry the keys of earlier ones along

void DockingService::SendOpenGameLog() {
  SCRIPTED_STATIC(DockingService, SendOpenGameLog);
  sendOnTop("open_game");
}
void DockingService::SendOpenLoginViewLog() {
  SCRIPTED_STATIC(DockingService, SendOpenLoginViewLog);
  sendOnTop("open_login");
}
void DockingService::SendLoginedLog() {
  SCRIPTED_STATIC(DockingService, SendLoginedLog);
  sendOnTop("logined");
}
void DockingService::SendSelectServerLog() {
  SCRIPTED_STATIC(DockingService, SendSelectServerLog);
  // Leaves the account in the object, so later events that set no account of their own carry it
  // too.
  sendOnTop("select_server",
            {{"server", toText(LocalSetting::settingData->SelectedServerID)}, {"uid", _uid}, {"orvelgid", _orvelgid}});
}
void DockingService::SendCreateRoleLog(const std::string& eventVal) {
  SCRIPTED_STATIC(DockingService, SendCreateRoleLog, eventVal);
  sendChange("create_role", "role", eventVal);
}
void DockingService::SendRoleLevelChangeLog(const std::string& eventVal) {
  SCRIPTED_STATIC(DockingService, SendRoleLevelChangeLog, eventVal);
  sendChange("role_level_change", "level", eventVal);
}
void DockingService::RoleLevelChangeLog() {
  SCRIPTED_STATIC(DockingService, RoleLevelChangeLog);
  // Needs a player avatar and reads its level at the moment of the call, so the level has to be
  // changed before this.
  SendRoleLevelChangeLog(toText(PlayerAvatar::Player()->level()));
}
void DockingService::SendOnlineLog(const std::string& eventVal) {
  SCRIPTED_STATIC(DockingService, SendOnlineLog, eventVal);
  LoggerHelper::Info("SendOnlineLog");
  sendChange("send_online", "onlne_status", eventVal);
}

// ---- Requests that begin with an empty object

void DockingService::GetShareData() {
  SCRIPTED_STATIC(DockingService, GetShareData);
  const auto server = beginShare();
  link().set({{"callback_info", "1"}, {"serverId", server->text}, {"device_id", GetMacAddress()}});
  setEmptyDeviceKeys();
  link().set({{"client_id", _orvelgid}, {"deviceType", _device_type}});
  // OnMessage looks for this same request number in the answer, so the two have to be changed
  // together.
  SendLog(int32_t(enumRequestID::RequestID_GetData), "Share", "");
}
void DockingService::SendShareEnterLog() {
  SCRIPTED_STATIC(DockingService, SendShareEnterLog);
  const auto server = beginShare();
  link().set({{"serverId", server->text},
              {"roleLevel", toText(PlayerAvatar::Player()->level())},
              {"gameId", _orvelgid},
              {"did", "1"}});
  setEmptyDeviceKeys();
  link().set({{"deviceType", ""}, {"device_id", GetMacAddress()}});
  // This form of SendLog doesn't write eventname into the object; the name goes only as the first
  // text.
  SendLog("ShareEnterGameLog");
}
void DockingService::PostPicData(const std::string& imageData) {
  SCRIPTED_STATIC(DockingService, PostPicData, imageData);
  ClearJson();
  link().set({{"client_id", _orvelgid},
              {"use_type", "1"},
              {"upload_type", "1"},
              {"image_type", "1"},
              {"client_key", eng::deviceFact("pictureKey")}});
  // The picture travels as the third text, outside the JSON. The event name is empty, so the
  // request number alone tells what is wanted.
  SendLog(int32_t(enumRequestID::RequestID_PostData), "", imageData);
}
void DockingService::CheckPicData() {
  SCRIPTED_STATIC(DockingService, CheckPicData);
  // Clearing leaves url as the only key of this request.
  ClearJson();
  SetJsonValue("url", eng::deviceFact("pictureUrl"));
  SendLog(int32_t(enumRequestID::RequestID_CheckPic), "", "");
}
// Gives the hardware address as upper-case hexadecimal; both share messages send it as device_id.
std::string DockingService::GetMacAddress() {
  SCRIPTED_STATIC(DockingService, GetMacAddress);
  const std::string address = upper(toHex(eng::hardwareAddress()));
  LoggerHelper::Info("mac:" + address);
  return address;
}

}  // namespace GameMain::GlobalManager
