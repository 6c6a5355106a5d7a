/*
 * Runs the title screen from its first layout to the handover to the LoginManager. OnCreate fits
 * the controls to platform and build, and OnShow fills in the saved account and server and
 * subscribes to the login events. The login buttons and a re-login request meet in LoginReq, which
 * asks serverToEnter for a server, stores the choice and calls Login(). CheckShowSelectServer is
 * run whenever account or server may have become known, and can start a quick login by itself. The
 * server is held as the text of its field and looked up by that name at login.
 */
#include "login/panels/LoginPanel.h"

#include "assets/ObjectPool.h"
#include "common/TessikUtils.h"
#include "core/Global.h"
#include "developer/profiling/GameDataProfilerUtils.h"
#include "engine/Input.h"
#include "engine/random.h"
#include "engine/system/preferences.h"
#include "engine/ui/EventSystem.h"
#include "loading/ProgressBar.h"
#include "login/basics.h"
#include "login/LoginManager.h"
#include "login/servers/LoginNoticeMgr.h"
#include "login/servers/ServerListManager.h"
#include "net/HttpUtils.h"
#include "platform/desktop/PcSdkMgr.h"
#include "sound/AudioManager.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"
#include "ui/tips/SystemInfoManager.h"
#include "update/VersionManager.h"

namespace ModuleLogin {

DESCRIBE(LoginPanel)

static constexpr const char* kHasAgreed = "yybAgreeProtocal";

// Eight characters, each drawn from 63: ten digits, 52 letters and the underscore.
static std::string randomAccount() {
  constexpr std::string_view kCharacters = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz_";
  std::string name(8, ' ');
  for (char& one : name) one = kCharacters[eng::range(0, int32_t(kCharacters.size()))];
  return name;
}

void LoginPanel::OnCreate() {
  InitLogo();
  InitBg();
  init();
  ObjectPool& pool = *ObjectPool::Instance();
  pool.ClearPreloadAsset({PanelManager::Instance()->GetPanelPath(PanelName::Login)});
  // init() has emptied the server field by now, so the CheckShowSelectServer at the end of this
  // call settles the server button but finds no server to log in to.
  PlatformHandler();
  login::reportStep(3002, "加载登录界面");
  notice_.show(!Global::isDevado);
  assistant_.show(login::isOn("IsShowAssistantButton"));
  fb_.show(login::isOn("IsShowFBButton"));
  vk_.show(login::isOn("IsShowVKButton"));
  statement_.show(!login::isOn("IsHideGameStatement"));
  advice_.show(!login::isOn("IsHideGameStatement"));
  initAgreement();
  account_->onSubmit.AddListener([this](KInputField*) {
    eng::select(nullptr);  // a second Enter isn't for the account any more
    OnClickLogin();
  });
}

// With a platform neither account nor server is typed; nor in a build without purchases, which makes an account up.
void LoginPanel::init() {
  account_->text("");
  server_->text("");
  // IsQQDemo makes a build with a platform SDK behave as one without, so both fields can be typed
  // in.
  const bool hasPlatform = SystemConfig::IsUsePlatformSdk && !login::isOn("IsQQDemo");
  if (hasPlatform)
    AddChildComponent<KDummyButton>("Container_bottomCenter/Container_serverName")
        ->react(bind(this, &LoginPanel::OnOpenServerList));
  // Made up only when none is stored, and saved at once, so the next start finds the same account
  // instead of drawing another.
  if (Global::isDelPurchase && login::settings().UserAccount.empty()) {
    login::settings().UserAccount = randomAccount();
    LocalSetting::Save();
  }
  if (hasPlatform || Global::isDelPurchase) {
    account_->enabled(false);
    server_->enabled(false);
  }
  SystemConfig::StopLoadingFloatTipShow();
  SystemConfig::StopLoadingBackground();
}

void LoginPanel::initAgreement() {
  // One missing function is enough to hide the terms; serverToEnter then doesn't ask for consent
  // either, since the player would have no way to give it.
  _isSurportShowWebview =
      std::ranges::all_of(std::array{"showWebview", "showWebview_webType_user", "showWebview_webType_yinsi"},
                          [](const char* function) { return login::sdk().IsSurportFunc(function); });
  agreement_.show(_isSurportShowWebview);
  agrees_->on(eng::preferences().getInt(kHasAgreed) == 1);
}

void LoginPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  LoginManager& manager = *LoginManager::Instance();
  AudioManager::Instance()->music->Play(PlayerMusicDefine::LOGIN_MUSIC);
  ProgressBar::Instance->CloseImmediate();
  listen(LoginEvents::SERVER_CHANGE, &LoginPanel::OnServerChange);
  listen(LoginEvents::SDK_LOGIN_OK, &LoginPanel::OnSdkLoginOk);
  listen(LoginEvents::C_SELECT_SERVER_RETURN, &LoginPanel::OnSelectServerReturn);
  listen(LoginEvents::C_RELOGIN_REQ, &LoginPanel::OnReLogin);
  listen(LoginEvents::REFRESH_LOGIN_ACCOUNTNAME, &LoginPanel::IosLoginCallback);
  account_->text(login::settings().UserAccount);
  // FilterInputServerName reads the field, so the remembered name has to be in it first. A name
  // that isn't offered here is then replaced by an empty one.
  server_->text(manager.serverName);
  server_->text(FilterInputServerName());
  manager.ResetLoginDefaultValue();
  // The answer may come when the panel has been closed again, which is why onLoaded tests
  // Visible().
  LoginNoticeMgr::Instance()->LoadData(bind(this, &LoginPanel::onLoaded));
  for (const Found<KParticle> effect : {logoEffect_.get(), quickLoginEffect_.get(), loginEffect_.get()})
    effect->Play(true, true);
  // Has to follow the filling of the fields: a newcomer who is led, with a server in the field, is
  // logged in from here.
  CheckShowSelectServer();
  BasePanel::OnShow(data);
}

void LoginPanel::OnClose() {
  SCRIPTED(OnClose);
  // Stops the same three effects that OnShow started.
  for (const Found<KParticle> effect : {logoEffect_.get(), quickLoginEffect_.get(), loginEffect_.get()}) effect->Stop();
  BasePanel::OnClose();
}

void LoginPanel::update() {
  // Takes four fingers or more at once.
  if (eng::input().touches().size() > 3) GameDataProfilerUtils::Profiler();
}

void LoginPanel::onLoaded() {
  LoginNoticeMgr& notices = *LoginNoticeMgr::Instance();
  // The exchange is reached only while the panel is visible and the notice is new, so a load that
  // comes too late doesn't use up the one showing. Once reached, it marks the notice as shown even
  // if the switches below keep it closed.
  if (!Visible() || !notices.isNewNotice || std::exchange(notices.isShowLoginNoticeUI, true)) return;
  if (login::isOn("IsZhuanfu") && !Global::isDevado && login::isOn("IsPopUpNotice")) OnOpenNotice();
}

void LoginPanel::OnOpenNotice() {
  SCRIPTED(OnOpenNotice);
  ExtensionUtil::Show(PanelName::Notice);
}

void LoginPanel::OnCloseApp() {
  SCRIPTED(OnCloseApp);
  eng::quit();
}

void LoginPanel::openConfigured(const char* key) { login::openLink(SystemConfig::GetValueInCfg(key)); }
void LoginPanel::openTerms(const char* page) { login::sdk().showWebview(page, "false", ""); }

// ---- Logging in

void LoginPanel::OnClickQuickLogin() {
  SCRIPTED(OnClickQuickLogin);
  clickLogin(true);
}

void LoginPanel::OnClickLogin() {
  SCRIPTED(OnClickLogin);
  clickLogin(false);
}

// Both buttons come through here. The step is reported and the click logged even when LoginReq
// turns the player away; only an outdated program stops them.
void LoginPanel::clickLogin(bool isQuick) {
  if (isOutdated()) return;
  // Raised before LoginReq, which lowers it again when there is no server to enter. Set
  // afterwards, it would stay up after a refusal.
  LoginManager::Instance()->isEnterGame = true;
  LoginReq(isQuick);
  login::reportStep(isQuick ? 3003 : 3004, isQuick ? "点击登录界面快速游戏" : "点击登录界面进入游戏");
  LogClickLogin();
}

// Repeats the kind of login that LoginReq last noted. Unlike a click it neither raises isEnterGame
// nor reports a step.
void LoginPanel::OnReLogin() {
  SCRIPTED(OnReLogin);
  if (!isOutdated()) LoginReq(LoginManager::Instance()->isQuickLogin);
}

// The switch is tested first because the second call shows a tip as a side effect; with the switch
// off the player is told nothing.
bool LoginPanel::isOutdated() { return login::isOn("IsShowInstallNewVersionTips") && IsShowDownloadsTips(); }

bool LoginPanel::IsShowDownloadsTips() {
  SCRIPTED(IsShowDownloadsTips);
  constexpr int32_t kNewVersionText = 2100;
  // Without a program version of its own the build counts as up to date.
  if (!SystemConfig::ProgramVersion || !VersionManager::Instance->CompareProgramVersion(SystemConfig::ProgramVersion))
    return false;
  SetTip(ExtensionUtil::ToLanguage(kNewVersionText));
  return true;
}

// Settles everything Login() builds on before calling it: account, chosen server, history and kind
// of login. When serverToEnter gives none, nothing of this is stored.
void LoginPanel::LoginReq(bool isQuickLogin) {
  SCRIPTED(LoginReq, isQuickLogin);
  LoginManager& manager = *LoginManager::Instance();
  const Ref<ServerInfo> server = serverToEnter();
  if (!server) {
    // While this flag is up, OnChangeAccount refuses to switch accounts, so a refused login has to
    // lower it.
    manager.isEnterGame = false;
    return;
  }
  // What stands in the field wins over the stored account, so a typed name is taken over here.
  LoginInfo::userName = login::settings().UserAccount = account_->text();
  ServerListManager::choose(*server);
  manager.serverName = server->name;
  manager.AddHistoryloginServer(server->id);
  login::sdk().RecommendedServerID(server->id);
  EventDispatcher::TriggerEvent(LoginEvents::LOGIN_R_LOGIN);
  manager.isQuickLogin = isQuickLogin;
  manager.Login();
}

// None when something stands in the way; the player has then been told, or is logging in at his platform.
Ref<ServerInfo> LoginPanel::serverToEnter() {
  constexpr int32_t kChooseServerText = 2039, kAcceptTermsText = 2081;
  // Asked only where the terms can be opened. The toggle stores 1 for consent, and any other value
  // counts as none.
  if (_isSurportShowWebview && eng::preferences().getInt(kHasAgreed) != 1) {
    TessikUtils::FloatTips(kAcceptTermsText);
    return nullptr;
  }
  LoggerHelper::Info(fmt("[Login0] IsLoginDone:{0}", login::sdk().IsLoginDone()));
  // The editor goes on without a platform login. Elsewhere this attempt ends here and the SDK
  // takes over.
  if (!UIManager::IsInEditor() && !login::sdk().IsLoginDone()) {
    login::sdk().Login();
    return nullptr;
  }
  LoggerHelper::Info("[ServerName]：" + server_->text());
  // The name is the only key, so an empty field and a mistyped name both end in the request to
  // choose a server.
  const Ref<ServerInfo> server = ServerListManager::GetSelectedInfoByName(server_->text());
  if (!server) SetTip(ExtensionUtil::ToLanguage(kChooseServerText));
  // takesPlayers gives its own reason when it refuses, so nothing more is said here.
  return server && takesPlayers(*server) ? server : nullptr;
}

// Says whether the player may enter, and if not tells him why. The server's own text goes before
// the standard ones.
bool LoginPanel::takesPlayers(const ServerInfo& server) {
  constexpr int32_t kNotOpenTip = 59802, kMaintainedText = 2041, kClosedText = 2042;
  constexpr int32_t kOtherServersText = 436008, kCancelText = 436007;
  // Relies on the order of ServerType: the values from Weihu to NotOpen bar the way, and a new one
  // put between them would do so too. The address is looked up only for such a server.
  if (server.flag < ServerType::Weihu || server.flag > ServerType::NotOpen || IsWhiteIp()) return true;
  const std::string detail = server.ownDetail();
  const bool isMaintained = server.flag == ServerType::Weihu;
  // Maintained and closed servers get a plain tip. One that isn't open yet gets a standard tip,
  // or, if it has a text of its own, a question that leads on to the other servers.
  if (server.flag != ServerType::NotOpen)
    SetTip(detail.empty() ? ExtensionUtil::ToLanguage(isMaintained ? kMaintainedText : kClosedText) : detail);
  else if (detail.empty())
    SystemInfoManager::Instance()->Show(kNotOpenTip);
  else
    ask({.title = kUsualTitle,
         .text = detail,
         .sure = ExtensionUtil::ToLanguageNew(kOtherServersText),
         .onSure = [] { ExtensionUtil::Show(PanelName::SelectServerZone); },
         .cancel = ExtensionUtil::ToLanguageNew(kCancelText)});
  // Also after the question: its answer comes later and only opens the list of servers, so the
  // player has to log in anew.
  return false;
}

bool LoginPanel::IsWhiteIp() const {
  SCRIPTED(IsWhiteIp);
  // Addresses are separated by commas and compared whole, so a range or a pattern wouldn't match.
  // An empty list lets nobody in and saves looking up the address.
  const auto allowed = splitNonEmpty(SystemConfig::GetValueInCfg("whiteIpList"), ",");
  if (allowed.empty()) return false;
  const std::string own = HttpUtils::GetLocalIP();
  LoggerHelper::Info("localIp=" + own);
  return std::ranges::count(allowed, own) > 0;
}

void LoginPanel::LogClickLogin() {
  SCRIPTED(LogClickLogin);
  PlatformSdkMgr& sdk = login::sdk();
  const std::string server = toText(login::settings().SelectedServerID);
  // The lists overlap on purpose of the tests being separate: "jp" passes three of them, "sa" two
  // and "en" one.
  if (login::isRegion({"tw", "ru", "de", "jp"})) sdk.LogClickEnterGame();
  if (login::isRegion({"sa"})) sdk.LogForAFAndFB("EnterGame");
  if (login::isRegion({"en", "kr", "tw", "ru", "de", "jp", "sa"})) sdk.SelectServerLogHW(server);
  if (login::isRegion({"jp"})) sdk.SelectServerLogYD("1", login::settings().UserAccount, server);
}

void LoginPanel::SetTip(const std::string& text) {
  SCRIPTED(SetTip, text);
  // An empty text opens no dialog.
  if (!text.empty()) tell({.text = text});
}

void LoginPanel::OnAgreeProtocalToggleChanged(bool isOn) {
  SCRIPTED(OnAgreeProtocalToggleChanged, isOn);
  // The bool is stored as 1 or 0, and 1 is what initAgreement and serverToEnter compare with.
  eng::preferences().setInt(kHasAgreed, isOn);
}

// ---- The server

void LoginPanel::OnOpenServerList() {
  SCRIPTED(OnOpenServerList);
  ExtensionUtil::Show(PanelName::Server);
}

void LoginPanel::OnServerChange(const std::string& name) {
  SCRIPTED(OnServerChange, name);
  server_->text(name);
  // An empty name doesn't use up isFirst, because the exchange comes second. Only the first real
  // name runs the check, so choosing another server later doesn't log a newcomer in at once.
  if (!name.empty() && std::exchange(isFirst, false)) CheckShowSelectServer();
}

void LoginPanel::OnSelectServerReturn() {
  SCRIPTED(OnSelectServerReturn);
  // Written to the manager as well, since OnShow fills the field from there.
  server_->text(LoginManager::Instance()->serverName = ServerListManager::nameOfChoice());
}

std::string LoginPanel::FilterInputServerName() const {
  SCRIPTED(FilterInputServerName);
  // Without servers of its own the platform has nothing to filter by, and the name stays.
  // Otherwise a name that is unknown or not offered here becomes empty.
  if (!ServerListManager::hasOwnServers()) return server_->text();
  const Ref<ServerInfo> server = ServerListManager::GetSelectedInfoByName(server_->text());
  return server && ServerListManager::isOfferedHere(*server) ? server_->text() : "";
}

void LoginPanel::CheckShowSelectServer() {
  SCRIPTED(CheckShowSelectServer);
  // Three answers: no value leaves the button as it is, false shows it, and true hides it and logs
  // in if a server is known. That login passes the same tests as a click.
  const std::optional<bool> isLed = login::isLedNewcomer();
  if (!isLed) return;
  selectServer_.show(!*isLed);
  if (*isLed && !server_->text().empty()) OnClickQuickLogin();
}

// ---- The account

void LoginPanel::PlatformHandler() {
  SCRIPTED(PlatformHandler);
  PlatformSdkMgr& sdk = login::sdk();
  const bool canSwitch = sdk.IsSurportFunc("switchUser") || sdk.IsSurportFunc("logout") || sdk.isJingmoPlatform();
  if (cast<PcSdkMgr>(&sdk)) sdk.SetupInfo();
  // Comes before IsShowChangeAccount, which only ever hides; the other way round, this line would
  // bring a hidden button back.
  changeAccount_.show(canSwitch || login::runsOn("ios"));
  IsShowChangeAccount();
  CheckShowSelectServer();
}

void LoginPanel::IsShowChangeAccount() {
  SCRIPTED(IsShowChangeAccount);
  const auto isHidden = [](const char* platformsKey, const char* switchKey) {
    const std::string platforms = SystemConfig::GetValueInCfg(platformsKey);
    // A list of platforms overrules the switch: if it is filled but doesn't name this platform,
    // the result is false even with the switch on.
    return platforms.empty() ? login::isOn(switchKey) : contains(platforms, login::sdk().PlatformName());
  };
  const bool hidesAccount = isHidden("hideChangeAccountPlatform", "IsHideChangeAccount");
  if (hidesAccount) accountRow_.show(false);
  // Hiding the account row takes its button along, whatever the button's own settings say.
  if (hidesAccount || isHidden("hideChangeAccountBtnPlatform", "IsHideChangeAccountBtn")) changeAccount_.show(false);
}

void LoginPanel::OnChangeAccount() {
  SCRIPTED(OnChangeAccount);
  PlatformSdkMgr& sdk = login::sdk();
  // Once logged in, the account can be switched unless the game is being entered. Before that, the
  // button starts a login, and IsLogining keeps a second press from starting another.
  if (UIManager::IsInEditor() || sdk.IsLoginDone()) {
    if (!LoginManager::Instance()->isEnterGame) sdk.OnSwitchAccount();
  } else if (!std::exchange(sdk.IsLogining, true)) {
    sdk.Login();
  }
}

void LoginPanel::OnSdkLoginOk() {
  SCRIPTED(OnSdkLoginOk);
  account_->text(login::settings().UserAccount);
  CheckShowSelectServer();
}

void LoginPanel::SdkLoginOk(const Text& accountName, const Ref<List<Text>>& args) {
  SCRIPTED(SdkLoginOk, accountName, args);
  LoginManager& manager = *LoginManager::Instance();
  // With the game already started the new login isn't taken over; the player is asked to restart
  // instead.
  if (manager.isStartGame) return manager.askForRestart();
  manager.takeSdkLogin(accountName, args);
  account_->text(login::settings().UserAccount);
  if (account_->text().empty()) manager.GetUidFromServer();
  if (!manager.isLoging()) return;
  // Lowered before Login(), so that this answer resumes the waiting login once.
  manager.isLoging(false);
  manager.Login();
}

// The argument is only logged and handed to scripts; the account itself comes from LoginInfo.
void LoginPanel::IosLoginCallback(const std::string& text) {
  SCRIPTED(IosLoginCallback, text);
  LoggerHelper::Info(fmt("[IOSPlugins] platformAccount:{0},a10:{1}", LoginInfo::platformAccount, text));
  account_->text(LoginInfo::platformAccount);
  // The settings fall back on the uid when the platform gave no account name.
  login::settings().UserAccount =
      LoginInfo::platformAccount.empty() ? LoginInfo::platformUid : LoginInfo::platformAccount;
  LocalSetting::Save();
  CheckShowSelectServer();
}

void LoginPanel::ChangeAccountCallBack(const std::string& text) {
  SCRIPTED(ChangeAccountCallBack, text);
  LoggerHelper::Info("[IOSPlugins] ChangeAccountCallBack");
  IosLoginCallback(text);
  IosCheckShowRestartTip();
}

void LoginPanel::IosCheckShowRestartTip() { SCRIPTED(IosCheckShowRestartTip); }

}  // namespace ModuleLogin
