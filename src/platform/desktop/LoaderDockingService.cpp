/*
 * Sends the launcher's plug-in the loader's events and two commands, opening a web page and
 * restarting, over the Docking link kept for the loader. An event is written into the link's one
 * shared object, which SendLog turns into JSON and passes to Request together with the name; the
 * commands call Request directly. Initialize has to open the link first, and Update has to keep
 * running its messages. What is sent while the link isn't ready is logged as an error and dropped,
 * not kept for later.
 */
#include "platform/desktop/LoaderDockingService.h"

#include "core/log/LoggerHelper.h"
#include "engine/system/files.h"
#include "platform/PlatformSdkMgr.h"

namespace GameLoader::DockingSystem {

DESCRIBE(DockingService)

static Docking& link() { return Docking::of(Docking::User::Loader); }

// Request has no such check of its own, so its callers here ask this first.
static bool checkReady() {
  if (!link().isReady) LoggerHelper::Error("[DockingService] Docking 还没有准备好");
  return link().isReady;
}
// Clears the shared object so that nothing of the previous event goes along. The name travels only
// as the request's first text: SendAchieveLevel(30) sends "achieve_level30" with an object that
// has no keys.
static void sendBare(const std::string& name) {
  DockingService::ClearJson();
  DockingService::SendLog(name);
}
// Writes the name under eventname because the SendLog without arguments reads it back from there.
// The name thus goes out twice: SendSelectServerLog("5") sends LogSelectServer as the first text
// and again in the object, beside server 5.
static void sendNamed(const std::string& name, Docking::Values values) {
  DockingService::ClearJson();
  link().set({{"eventname", name}});
  link().set(values);
  DockingService::SendLog();
}

bool DockingService::isReady() {
  STATIC_GETTER(DockingService, isReady);
  return link().isReady;
}
bool DockingService::Initialize(const std::string& launcherPath, const std::string& launcherName) {
  SCRIPTED_STATIC(DockingService, Initialize, launcherPath, launcherName);
  // With an open link a second call changes nothing, whatever path or name it brings.
  if (link().isOpen()) return true;
  InitJsonValue();
  // An empty launcherPath falls back to dockingLog in the program's own directory.
  if (!link().open(launcherPath.empty() ? eng::joinPath(eng::programDir(), "dockingLog") : launcherPath, launcherName))
    return false;
  LoggerHelper::Info("[DockingService] DockingService Intialize success!!!");
  return true;
}
void DockingService::Destroy() {
  SCRIPTED_STATIC(DockingService, Destroy);
  link().close();
}
void DockingService::Update() {
  SCRIPTED_STATIC(DockingService, Update);
  // Messages reach OnMessage by way of this call, so it has to be made regularly while the link is
  // in use.
  link().RunMessages(&ExecuteMessage);
}
void DockingService::ExecuteMessage(const Ref<CMessage>& message) {
  SCRIPTED_STATIC(DockingService, ExecuteMessage, message);
  OnMessage(message);
}
void DockingService::OnMessage(const Ref<CMessage>& message) {
  SCRIPTED_STATIC(DockingService, OnMessage, message);
  // The loader has no request number for a login, so the flag that the main game's service sets
  // for login messages is false here.
  link().take(*message, false);
}
bool DockingService::Request(int32_t nReqID, const Text& szInfo1, const Text& szInfo2, const Text& szInfo3) {
  SCRIPTED_STATIC(DockingService, Request, nReqID, szInfo1, szInfo2, szInfo3);
  // The name has to stay the same as in SendPurchase, or the order and its amount would appear in
  // the log. Only the log line is shortened: the request still carries szInfo2 whole.
  const std::string_view details = szInfo1 == "Purchase" ? "" : szInfo2.view();  // payments stay out of the log
  LoggerHelper::Info(fmt("[DockingService] +++++++++++++++{0},{1}", szInfo1.view(), details));
  return link().request(nReqID, szInfo1, szInfo2, szInfo3);
}

// ---- The object that travels with an event

void DockingService::InitJsonValue() {
  SCRIPTED_STATIC(DockingService, InitJsonValue);
  link().setUsualKeys();
  // Reads the game id through PlatformSdkMgr::Instance, which therefore has to be set before
  // Initialize is called.
  link().set({{"projectid", PlatformSdkMgr::Instance->OrvelGameId()}});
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
// Needs an eventname in the shared object, as sendNamed puts there.
void DockingService::SendLog() {
  SCRIPTED_STATIC(DockingService, SendLog);
  SendLog(link().event->entries["eventname"].to<std::string>());
}
void DockingService::SendLog(int32_t reqID, const std::string& eventname, const std::string& szInfo) {
  SCRIPTED_STATIC(DockingService, SendLog, reqID, eventname, szInfo);
  LoggerHelper::Info(fmt("[DockingService] reqID...{0},eventname...{1}", reqID, eventname));
  // The result of Request is dropped, so callers can't tell a failed event from a sent one. The
  // object keeps its keys after sending, until the next ClearJson.
  if (checkReady()) Request(reqID, eventname, toJson(*link().event), szInfo);
}

// ---- Events

void DockingService::SendSelectServerLog(const std::string& server) {
  SCRIPTED_STATIC(DockingService, SendSelectServerLog, server);
  sendNamed("LogSelectServer", {{"server", server}});
}
void DockingService::SendCreateRoleLog(const std::string& server, const std::string& roleId,
                                       const std::string& roleName) {
  SCRIPTED_STATIC(DockingService, SendCreateRoleLog, server, roleId, roleName);
  // Only the role name goes through UnicodeConvert before it becomes part of the JSON.
  sendNamed("LogCreateRole", {{"server", server}, {"roleid", roleId}, {"rolename", UnicodeConvert(roleName)}});
}
void DockingService::SendPurchase(const std::string& orderId, const std::string& money, const std::string& currency) {
  SCRIPTED_STATIC(DockingService, SendPurchase, orderId, money, currency);
  sendNamed("Purchase", {{"conversion_value", money}, {"order_id", orderId}, {"currency ", currency}});
}
void DockingService::SendRetainedDay(int32_t day, const std::string& roleId) {
  SCRIPTED_STATIC(DockingService, SendRetainedDay, day, roleId);
  // Day 7 gives the event name "7D_retained"; the day is not a key of the object.
  sendNamed(toText(day) + "D_retained", {{"roleid", roleId}});
}
void DockingService::SendLoginRoleLog() {
  SCRIPTED_STATIC(DockingService, SendLoginRoleLog);
  sendBare("Login_Role");
}
void DockingService::SendEnterGame() {
  SCRIPTED_STATIC(DockingService, SendEnterGame);
  sendBare("Enter_Game");
}
void DockingService::SendFirstRecharge() {
  SCRIPTED_STATIC(DockingService, SendFirstRecharge);
  sendBare("First_Recharge");
}
void DockingService::SendAchieveLevel(const std::string& level) {
  SCRIPTED_STATIC(DockingService, SendAchieveLevel, level);
  sendBare("achieve_level" + level);
}
void DockingService::SendAchieveLevel(int32_t level) {
  SCRIPTED_STATIC(DockingService, SendAchieveLevel, level);
  SendAchieveLevel(toText(level));
}
std::string DockingService::UnicodeConvert(const std::string& text) {
  SCRIPTED_STATIC(DockingService, UnicodeConvert, text);
  return validText(text);
}

// ---- Commands

void DockingService::OpenUrl(const std::string& url, bool isHorizontalScreen) {
  SCRIPTED_STATIC(DockingService, OpenUrl, url, isHorizontalScreen);
  LoggerHelper::Info("[DockingService] reqID...RequestID_OpenUrl");
  if (!checkReady()) return;
  // A map of its own keeps the page's keys out of the shared event object. Its JSON goes out as
  // the first text, where events put their name.
  const auto page = make<JsonMap>();
  page->entries.set("url", url);
  page->entries.set("orientation", isHorizontalScreen ? "landscape" : "portrait");
  Request(int32_t(enumRequestID::RequestID_OpenUrl), toJson(*page), "", "");
}
void DockingService::RestartGame() {
  SCRIPTED_STATIC(DockingService, RestartGame);
  LoggerHelper::Info("[DockingService] reqID...RequestID_RestartGame");
  // The game ends only after Request has returned true; otherwise it keeps running, since the
  // launcher hasn't been told to restart it.
  if (checkReady() && Request(int32_t(enumRequestID::RequestID_RestartGame), "", "", "")) eng::quit();
}

}  // namespace GameLoader::DockingSystem
