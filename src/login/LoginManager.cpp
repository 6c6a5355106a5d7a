/*
 * Drives a login from the platform's sign-in to the game server's answer. StartLoginSDK opens the
 * panel and starts the platform; Login picks the server and goes on by the web or straight to
 * LoginPc, whose result comes back in ConnectServerError, which may try up to two backups. Once
 * connected, the login request and the digest of the entity definitions go out, and their answers
 * arrive as events through listeners_. isLoging marks a running attempt: it blocks a second one
 * and holds the waiting panel open, so whoever ends the attempt has to clear it.
 */
#include "login/LoginManager.h"

#include "assets/ObjectPool.h"
#include "core/Global.h"
#include "core/time/TimerHeap.h"
#include "engine/system/application.h"
#include "events/RPCEvents.h"
#include "frame/FrameDriver.h"
#include "kernel/formats/digests.h"
#include "loading/stages.h"
#include "login/basics.h"
#include "login/GameDefine.h"
#include "login/GameStateManager.h"
#include "login/NetSocketManager.h"
#include "login/servers/ServerListManager.h"
#include "net/entities/DefParser.h"
#include "net/ServerProxy.h"
#include "net/TCPClientWorker.h"
#include "tables/system/global_params_helper.h"
#include "tables/system/system_info_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerTimerManager.h"

DESCRIBE(LoginManager)

void LoginManager::made() { AdddEventListener(); }

void LoginManager::AdddEventListener() {
  SCRIPTED(AdddEventListener);
  listeners_.listen(RPCEvents::Login, bind(this, &LoginManager::OnLoginResp));
  listeners_.listen(RPCEvents::LoginLost, bind(this, &LoginManager::onLoginLost));
  listeners_.listen(RPCEvents::DefuseLogin, bind(this, &LoginManager::OnDefuseLogin));
  listeners_.listen(RPCEvents::CheckDef, bind(this, &LoginManager::OnCheckDefMD5));
  listeners_.listen(MessageBox::MSG_BOX_EVENT_CLOSE_PANEL, bind(this, &LoginManager::OnCloseMsgBox));
  listeners_.listen(LoginEvents::IOS_SDK_CHANGE_ACCOUNT, bind(this, &LoginManager::LoginWebFromIOS));
}

void LoginManager::RemoveEventListener() {
  SCRIPTED(RemoveEventListener);
  listeners_.clear();
}

// ---- The login

void LoginManager::StartLoginSDK() {
  SCRIPTED(StartLoginSDK);
  PlatformSdkMgr& sdk = login::sdk();
  if (login::isRegion({"tw", "ru", "de"})) sdk.LogloadFinishBeforeLogin();
  // AddHistoryloginServer cuts its lists to this limit, so it has to be read before a server is
  // chosen.
  _historyLoginServerLimint = GameData::global_params_helper::GetHistoryLoginServerLimit();
  UIManager::Instance()->ShowPanel(PanelName::Login, {}, true);
  ObjectPool::Instance()->GetObject("images/loginbg2.jpg", [](const auto&) {});
  listenToPlatform();
  // Set before the platform is called, so that a Login meanwhile waits in awaitSdkLogin and
  // doesn't start a second platform login.
  sdk.IsLogining = true;
  if (FrameDriver::isPostLog) sdk.PostLog("sdk_login_begin");
  if (SystemConfig::IsUsePlatformSdk)
    sdk.Login();
  else
    sdk.IsLoginDone(true);
  GameStateManager::GetInstance()->SetState(GameDefine::STATE_LOGIN);
  ServerListManager::Init(bind(this, &LoginManager::ServerListInitCallback));
}

void LoginManager::Login() {
  SCRIPTED(Login);
  constexpr int32_t kChooseServerText = 2039;
  if (isLoging()) return LoggerHelper::Info("isLoging");
  // A new attempt gets its backups afresh. LoginPc must not reset the counters, as it is also
  // called for each backup.
  cgiLoginFailCount = connectServerFailCount = 0;
  const bool hasSdk =
      SystemConfig::IsUsePlatformSdk && (login::runsOn("android") || login::runsOn("ios") || login::runsOn("windows"));
  if (hasSdk && login::runsOn("ios")) return;  // its platform hands the login over by itself
  if (hasSdk && !login::sdk().IsLoginDone()) return awaitSdkLogin();
  const Ref<ServerInfo> server = CurrentServer();
  if (!server) {
    isLoging(false);
    return tell({.text = kChooseServerText});
  }
  if (hasSdk) LoggerHelper::Info(fmt("[Sdk-Login] cost:{0}", eng::tickMs() - beginTime));
  isLoging(true);
  if (hasSdk || (login::runsOn("windows") && login::isOn("inside")))
    LoginWeb(server->ip);
  else
    connectDirectly(*server);
}

void LoginManager::awaitSdkLogin() {
  isLoging(true);
  awaitsSdk_ = true;
  beginTime = eng::tickMs();
  // exchange gives the old value: if the platform login is already running, this attempt just
  // waits for it.
  if (std::exchange(login::sdk().IsLogining, true)) return;
  LoggerHelper::Info(login::runsOn("android") ? "[Android-Platform Login] [Start]"
                                              : "[Windows-Platform Login] [Start]");
  login::sdk().Login();
}

bool LoginManager::isLoging() const {
  GETTER(isLoging);
  return _isLogin;
}

void LoginManager::isLoging(bool value) {
  SETTER(isLoging, value);
  _isLogin = value;
  if (value) return ExtensionUtil::Show(PanelName::LoginWait);
  // Ending an attempt also drops isEnterGame and the wait for the platform. Setting true leaves
  // both alone.
  isEnterGame = awaitsSdk_ = false;
  ExtensionUtil::Close(PanelName::LoginWait);
}

void LoginManager::ResetLoginDefaultValue() {
  SCRIPTED(ResetLoginDefaultValue);
  isLoging(false);
}

void LoginManager::endWithAlert(int32_t titleId, const std::string& content) {
  isLoging(false);
  tell({.title = titleId, .text = content, .hasCross = false, .panel = PanelName::SystemAlert});
}

// ---- The connection

// The start option device.server, HOST:PORT, takes the place of the listed address.
void LoginManager::connectDirectly(const ServerInfo& server) {
  // An empty key makes onConnected send Login; a key left over would make it send BaseLogin.
  baseLoginKey.clear();
  const std::string other = eng::deviceFact("server");
  if (other.empty()) return LoginPc(server.ip, server.port);
  const size_t colon = other.rfind(':');
  LoginPc(other.substr(0, colon), parseOrZero<int32_t>(other.substr(colon + 1)));
}

void LoginManager::LoginPc(const std::string& ip, int32_t port, const Text& key) {
  SCRIPTED(LoginPc, ip, port, key);
  LoggerHelper::Info(fmt("LoginPc ip={0},port={1}", ip, port));
  ServerProxy::Instance()->IsEnableReconnect(false);
  // Kept for onLoginLost, which is given no address to report.
  serverIP = ip;
  _hasRegister = true;
  // The result may come after the caller's strings are gone, so the lambda holds copies of ip and
  // port.
  ServerProxy::Instance()->Connect(ip, port, [=, this](bool connected) { ConnectServerError(connected, ip, port); });
}

// Counts a failure, and answers which backup is next: 1, 2, or 0 when none is left.
int32_t LoginManager::nextBackup(int32_t& failures, bool hasFirst, bool hasSecond) {
  // With both backups the counter goes 1, 2, 3 and the answers are 1, 2, 0. With the second alone,
  // the first failure is raised from 1 to 2 at once and answers 2; the next makes 3 and answers 0.
  // With neither, the first failure already answers 0. Each 0 resets the counter for the next
  // round.
  if (++failures % 3 == 1) {
    if (hasFirst) return 1;
    failures++;
  }
  if (failures % 3 == 2 && hasSecond) return 2;
  failures = 0;
  return 0;
}

void LoginManager::ConnectServerError(bool connected, const std::string& ip, int32_t port) {
  SCRIPTED(ConnectServerError, connected, ip, port);
  if (connected) return onConnected(ip, port);
  SendServerConnectError(ip, port);
  // A port above 0 says that a backup exists. LoginPc comes back here with its result, and the
  // chain ends when nextBackup answers 0.
  if (const int32_t backup = nextBackup(connectServerFailCount, bgpPort > 0, bgpPort2 > 0)) {
    const std::string message = backup == 1
                                    ? fmt("本服登录失败，执行bgp请求-----bgpIp:{0}bgpPort:{1}", bgpIp, bgpPort)
                                    : fmt("本服登录失败，执行bgp2请求-----bgpIp2:{0}bgpPort2:{1}", bgpIp2, bgpPort2);
    ServerProxy::Instance()->Disconnect();
    LoggerHelper::Info(message);
    SendBgpServerConnectError(ip, port, message);
    return backup == 1 ? LoginPc(bgpIp, bgpPort) : LoginPc(bgpIp2, bgpPort2);
  }
  endUnconnected(ip, port);
}

void LoginManager::endUnconnected(const std::string& ip, int32_t port) {
  constexpr int32_t kConnectionText = 2049, kNoAnswerText = 2050;
  isLoging(false);
  LoggerHelper::Info(fmt("无法连接服务器[{0}:{1}]", ip, port));
  UploadSocketErrorMsg(ip, port);
  tell({.title = kConnectionText, .text = kNoAnswerText, .panel = PanelName::SystemAlert});
}

// The server took the connection and said nothing, or hung up.
void LoginManager::onLoginLost() {
  // A connection lost outside an attempt isn't a failed login and is passed over here. The port
  // comes from the worker, because LoginPc keeps just the ip.
  if (isLoging()) endUnconnected(serverIP, ServerProxy::m_tcpWorker()->port);
}

void LoginManager::onConnected(const std::string& ip, int32_t port) {
  stageReached("connected");
  ExtensionUtil::Close(PanelName::Reconnect);
  if (baseLoginKey.empty()) {
    LoggerHelper::Info(fmt("[PcLogin] [{0}:{1}]", ip, port));
    ServerProxy::Instance()->Login(LoginInfo::GetPCStrList());
  } else {
    LoggerHelper::Info(fmt("[BaseLogin] [{0}:{1}]", ip, port));
    login::sdk().Log("begin baseLogin");
    ServerProxy::Instance()->BaseLogin(baseLoginKey);
    login::sdk().Log("begin baseLogin done");
  }
  PlayerTimerManager::GetInstance()->enableNetTimeoutCheck(true);
  CheckDefMD5();
}

// For ends that the client itself decides on. The timeout check goes off first, so that the closed
// connection isn't taken for a silent server.
void LoginManager::hangUp() {
  PlayerTimerManager::GetInstance()->enableNetTimeoutCheck(false);
  ServerProxy::Instance()->ForgetSession();
  ServerProxy::Instance()->Disconnect();
}

void LoginManager::CheckDefMD5() {
  SCRIPTED(CheckDefMD5);
  const Bytes& digest = TessikEngine::RPC::DefParser::Instance()->m_defContentMD5;
  LoggerHelper::Info(fmt("[CheckDefMD5] [{0}]", toHex(digest.view())));
  ServerProxy::Instance()->CheckDefMD5(digest.view());
}

void LoginManager::OnCheckDefMD5(uint8_t result) {
  SCRIPTED(OnCheckDefMD5, result);
  constexpr int32_t kTitle = 2029, kMustUpdateText = 2030, kOutOfServiceText = 2015;
  using enum TessikEngine::RPC::DefCheckResult;
  // Any result but success forgets the login. A mismatch and a missing service also end the
  // attempt with an alert; other results are just logged.
  if (result != uint8_t(ENUM_LOGIN_CHECK_SUCCESS)) ServerProxy::Instance()->forgetLogin();
  if (result == uint8_t(ENUM_LOGIN_CHECK_ENTITY_DEF_NOMATCH)) {
    SendMD5CheckError();
    LoggerHelper::Error("检查DEF时MD5码不正确！");
    endWithAlert(kTitle, ExtensionUtil::ToLanguage(kMustUpdateText));
    login::floatTip(ExtensionUtil::ToLanguage(kMustUpdateText));
  } else if (result == uint8_t(ENUM_LOGIN_CHECK_NO_SERVICE)) {
    LoggerHelper::Error("检查DEF时服务器链接不成功！");
    endWithAlert(kTitle, ExtensionUtil::ToLanguage(kOutOfServiceText));
  }
  LoggerHelper::Info("OnCheckDefMD5: " + toText(result));
}

void LoginManager::OnLoginResp(LoginResult result) {
  SCRIPTED(OnLoginResp, result);
  constexpr int32_t kLoginFailedText = 2054;
  // Success leaves isLoging set, so the waiting panel stays until a later step clears it, as
  // GameStateManager::showLoadingBar does.
  if (result == LoginResult::SUCCESS) return;
  hangUp();
  if (SystemConfig::IsUsePlatformSdk) login::sdk().IsLoginDone(false);  // without a platform nobody would set it again
  endWithAlert(kLoginFailedText, getLoginTip(int32_t(result), false));
  SendAccountLoginError(result);
}

void LoginManager::OnMultiLogin() {
  SCRIPTED(OnMultiLogin);
  isLoging(false);
  hangUp();
  login::tellOfOtherDevice(nullptr);
}

void LoginManager::OnDefuseLogin() {
  SCRIPTED(OnDefuseLogin);
  hangUp();
  TimerHeap::AddTimer(1000, 0, bind(this, &LoginManager::loginAgain));
}

// The login panel logs in again. Who is past it has lost his place to another device.
void LoginManager::loginAgain() {
  // This comes first, or Login would refuse the new attempt as one already running.
  isLoging(false);
  // Read before the event, whose listeners may change which panels show.
  const bool isPastLogin = !PanelManager::Instance()->IsPanelShowing(PanelName::Login);
  EventDispatcher::TriggerEvent(LoginEvents::C_RELOGIN_REQ);
  if (!isPastLogin) return;
  if (PlayerAvatar::Player()) return login::tellOfOtherDevice([] { PlatformSdkMgr::Instance->RestartGame(); });
  login::tellOfOtherDevice(&NetSocketManager::OnExitGame);
}

void LoginManager::OnCloseApp() {
  SCRIPTED(OnCloseApp);
  eng::quit();
}

void LoginManager::OnCloseMsgBox() { SCRIPTED(OnCloseMsgBox); }

// ---- Why it failed

void LoginManager::InistTipDict() {
  SCRIPTED_STATIC(LoginManager, InistTipDict);
  constexpr int32_t kLastResult = 14, kTextBeforeFirst = 2013;
  loginTipDict = make<Tips>();
  // Results 1 to 14 take the texts 2014 to 2027. getLoginTip needs this dictionary in place.
  for (uint8_t result = 1; result <= kLastResult; result++)
    loginTipDict->entries.add(result, ExtensionUtil::ToLanguage(kTextBeforeFirst + result));
}

std::string LoginManager::getLoginTip(int32_t code, bool isWeb) const {
  SCRIPTED(getLoginTip, code, isWeb);
  constexpr int32_t kLoginFailedText = 2054;
  // The keys are bytes, so the low byte is looked up: 300 looks for 44, finds none and falls back
  // to the general text with the full 300 behind it.
  if (const std::string* tip = loginTipDict->entries.tryGet(low8(code))) return *tip;
  return fmt(isWeb ? "Web{0}:{1}" : "{0}:{1}", ExtensionUtil::ToLanguage(kLoginFailedText), code);
}

std::string LoginManager::getRegisterTip(int32_t code) const {
  SCRIPTED(getRegisterTip, code);
  const auto tip = GameData::system_info::table[code];
  return tip ? tip->descript() : "错误码:" + toText(code);
}

// ---- The server

Ref<ServerInfo> LoginManager::CurrentServer() const {
  GETTER(CurrentServer);
  // A saved ID that isn't in the list falls back to the recommended server; if that is missing
  // too, Login ends with a message.
  const auto chosen = ServerListManager::GetServerInfoByID(login::settings().SelectedServerID);
  return chosen ? chosen : ServerListManager::GetRecommentServer();
}

void LoginManager::CurrentServer(const Ref<ServerInfo>& value) {
  SETTER(CurrentServer, value);
  // value must not be null, as it is read at once.
  ServerListManager::choose(*value);
  AddHistoryloginServer(value->id);
}

void LoginManager::AddHistoryloginServer(int32_t id) {
  SCRIPTED(AddHistoryloginServer, id);
  // The newest stands first and once: with a limit of 3, the list 4 7 9 becomes 7 4 9 for server 7
  // and 5 4 7 for server 5. min keeps resize from padding a short list with zeros, and a limit
  // below 0 counts as 0.
  const auto putFirst = [](std::vector<int32_t>& list, int32_t server) {
    std::erase(list, server);
    list.insert(list.begin(), server);
    list.resize(std::min(list.size(), size_t(std::max(_historyLoginServerLimint, 0))));
  };
  login::remember(id, login::settings().HistoryLoginServerList, login::settings().HistoryLoginServerListWithPlatform,
                  putFirst);
  LocalSetting::Save();
}

void LoginManager::ServerListInitCallback() {
  SCRIPTED(ServerListInitCallback);
  serverName = ServerListManager::nameOfChoice();
  EventDispatcher::TriggerEvent(LoginEvents::SERVER_CHANGE, serverName);
  ServerListManager::StartTimer();
  stageReached("server list");
}

void LoginManager::SdkGetServerTimeHandler(const Text& serverTime) {
  SCRIPTED(SdkGetServerTimeHandler, serverTime);
  // A time that can't be read keeps the previous one.
  ServerListManager::serverTime = tryParse<int64_t>(serverTime.view()).value_or(ServerListManager::serverTime);
  ServerListInitCallback();
}

void LoginManager::logSelectServerOnce(const std::string& roleName) {
  // exchange sets the flag and tells whether it was set before, so further calls report nothing
  // while it stays set.
  if (std::exchange(isSelectServerLog, true)) return;
  const int32_t server = login::settings().SelectedServerID;
  login::sdk().SelectServerLog("1", roleName, toText(server));
  LoggerHelper::Info(fmt("LogForSelectServer serverName:{0},serverId:{1},roleName:{2},roleLevel:{3}",
                         ServerListManager::GetServerName(server), server, roleName, 1));
}
