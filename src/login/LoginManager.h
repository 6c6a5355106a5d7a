#pragma once
#include "core/Singleton.h"
#include "engine/assets/assets.h"
#include "engine/Routine.h"
#include "kernel/List.h"
#include "login/loginData.h"
#include "login/servers/ServerInfo.h"
#include "net/Listeners.h"
#include "net/loginPackets.h"

// Takes the player from the start to an account on a game server:
//   the platform's login -> the web login, which names a game server and a key -> the connection -> PlayerAccount
// Without a platform it connects at once, by the account's name. Web login and connection each have two backup hosts.
class LoginManager : public Object, public Singleton<LoginManager> {
  CLASS(LoginManager, Object);
  using LoginResult = TessikEngine::RPC::LoginResult;
  void made() override;
  void AdddEventListener();
  void RemoveEventListener();

  FIELD(0, bool, isQuickLogin);           // straight on with the character that was played last
  FIELD(0, bool, isEnterGame);            // from the tap on a login button until that login ends
  FIELD(0, bool, isStartGame);            // he is past the login screen: another account takes a restart
  FIELD(0, bool, isSelectServerLog);      // the platform has been told his server
  FIELD(0, std::string, serverName);      // as the login panel shows it
  FIELD(0, bool, isInvokePlatformLogin);  // this and the next are for scripts
  FIELD(0, std::string, touch3DId);

  // ---- The login. While one runs, the waiting panel shows.
  void StartLoginSDK();
  void Login();
  bool isLoging() const;
  void isLoging(bool value);
  void ResetLoginDefaultValue();
  void LoginPc(const std::string& ip, int32_t port, const Text& key = {});  // the key that is sent is baseLoginKey
  void ConnectServerError(bool connected, const std::string& ip, int32_t port);
  void CheckDefMD5();
  void OnCheckDefMD5(uint8_t result);
  void OnLoginResp(LoginResult result);
  void OnMultiLogin();
  void OnDefuseLogin();
  void hangUp();  // the connection is of no more use, and its end must not be taken for a loss
  void OnCloseApp();
  void OnCloseMsgBox();
  STATIC_FIELD(std::string, serverIP);  // of the last attempt
  STATIC_FIELD(bool, _hasRegister);

  // ---- Why it failed
  using Tips = Map<uint8_t, std::string>;
  STATIC_FIELD(Ref<Tips>, loginTipDict);
  static void InistTipDict();
  std::string getLoginTip(int32_t code, bool isWeb) const;
  std::string getRegisterTip(int32_t code) const;

  // ---- The server
  Ref<ServerInfo> CurrentServer() const;  // the chosen one, else the recommended one, else none
  void CurrentServer(const Ref<ServerInfo>& value);
  void AddHistoryloginServer(int32_t id);
  void logSelectServerOnce(const std::string& roleName);  // tells the platform
  void ServerListInitCallback();
  void SdkGetServerTimeHandler(const Text& serverTime);
  STATIC_FIELD(int32_t, _historyLoginServerLimint, 30);

  // ---- The web login (LoginManager.web.cpp). It waits for its answer.
  void LoginWeb(const std::string& host);
  void OnWebLogin(const std::string& answer);
  void OnWebLoginFail(int32_t status, const std::string& msg);
  void GetUidFromServer();              // a web login that only asks who he is
  FIELD(0, bool, isNullAccountAndUid);  // the next web login is passed over
  FIELD(0, std::string, baseLoginKey);  // never logged
  FIELD(0, std::string, bgpIp);
  FIELD(0, int32_t, bgpPort);
  FIELD(0, std::string, bgpIp2);
  FIELD(0, int32_t, bgpPort2);
  FIELD(0, int32_t, beginTime);  // ms
  FIELD(0, int32_t, webLoginCount);
  FIELD(0, int32_t, webLoginDoneCount);
  FIELD(0, int32_t, webLoginFailCount);
  FIELD(0, int32_t, cgiLoginFailCount);  // this and the next count within one login, and choose the backup
  FIELD(0, int32_t, connectServerFailCount);

  // ---- What the platform says (LoginManager.platform.cpp)
  void SdkLoginOk(const Text& accountName, const Ref<List<Text>>& args);
  void takeSdkLogin(const Text& accountName, const Ref<List<Text>>& args);
  void askForRestart(const std::string& title = "提示", const std::string& content = "您已切换账号，需要重启游戏");
  void SdkLoginOutOk();
  void SdkLoginError();
  void SdkTipHandler(int32_t tipId, bool isConfirmBox, const Text& msg);
  void VoucherHandler(int32_t respCode, const Text& data);
  void FacebookSuccHandler(int32_t type);
  void FacebookSuccHandlerStr(const std::string& type);
  void BindTempAccountSuccHandler();
  void StorePraiseGuideSuccHandler();
  void CheckEscapeClosePanel();
  void OnChangeAccount();
  std::string GetPlatformName() const;
  bool IsYybPlatform() const;
  void LoginWebFromIOS(const std::string& text);
  void ReloginFromIOS(const std::string& text);
  void IosPlatformLogin();  // only scripts give these three a body
  void IOSChangeAccount();
  void IosCheckShowRestartTip();
  void SetWindowsPlatformLoginInfo(const std::string& json);  // of a launcher on the desktop
  Ref<WindowsPlatformLoginData> GetWindowsPlatformLoginData() const;
  Ref<WindowsWebPlatformLoginData> GetWebPlatformLoginData() const;
  eng::RoutineHandle LoadLogoSprite(const std::string& logoPath);  // it runs already
  Ref<eng::Sprite> GetLogoSprite() const;
  FIELD(0, Ref<eng::Sprite>, logoSprite);

  // ---- For the monitoring service (LoginManager.reports.cpp)
  void SendCGILoginError(int32_t status, const std::string& msg);
  void SendCGILoginError1(int32_t status, const std::string& msg);  // with the host
  void SendCGIServerConnectError(const std::string& msg);
  void SendServerConnectError(const std::string& ip, int32_t port);
  void SendBgpServerConnectError(const std::string& ip, int32_t port, const std::string& message);
  void SendMD5CheckError();
  void SendAccountLoginError(LoginResult result);
  void UploadCgiErrorMsg(int32_t status, const std::string& msg);  // these three once in a run
  void UploadSocketErrorMsg(const std::string& ip, int32_t port);
  void SendBgpConnectError(const std::string& ip, int32_t port);

 private:
  void loginAgain();
  void listenToPlatform();
  void awaitSdkLogin();
  void connectDirectly(const ServerInfo& server);
  void onConnected(const std::string& ip, int32_t port);
  void endUnconnected(const std::string& ip, int32_t port);
  void onLoginLost();
  void endWithAlert(int32_t titleId, const std::string& content);
  std::string webLoginPath();
  void onWebRefusal(int32_t errorId);
  void takeUserId(bool isAllHeWants);
  std::string counters() const;
  static int32_t nextBackup(int32_t& failures, bool hasFirst, bool hasSecond);
  static std::string nameOfStatus(int32_t status);

  FIELD(0, bool, _isLogin);
  FIELD(0, std::string, _baseIp);
  FIELD(0, int32_t, _basePort);
  FIELD(0, std::string, _cgiIpCache);  // the host of the last web login
  FIELD(0, Ref<WindowsPlatformLoginData>, _windowsPlatformLoginData);
  FIELD(0, Ref<WindowsWebPlatformLoginData>, _webPlatformLoginData);  // scripts fill it
  bool awaitsSdk_ = false, wantsUidOnly_ = false;
  bool _hasUploadCGIError = false, _hasUploadSocketError = false, _hasSendBgpError = false;
  Listeners listeners_;
};
