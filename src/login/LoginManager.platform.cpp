/*
 * Takes what the platform's SDK reports and turns it into login state. listenToPlatform hands the
 * SDK this manager's methods, and sign-in, sign-out, tips and payment results then arrive through
 * them. A sign-in fills LoginInfo and the saved settings and, if awaitsSdk_ is set, starts Login
 * again. Once isStartGame is set, a sign-in or sign-out leaves LoginInfo alone and leads to a
 * prompt for a restart. The rest serves iOS, a desktop launcher that supplies its account as JSON,
 * and the logo, which a routine loads from the device or the web.
 */
#include "login/LoginManager.h"

#include "core/Global.h"
#include "core/time/TimerHeap.h"
#include "engine/assets/Texture.h"
#include "engine/system/deviceBridge.h"
#include "engine/system/files.h"
#include "engine/system/preferences.h"
#include "engine/system/web.h"
#include "frame/FrameDriver.h"
#include "kernel/formats/json.h"
#include "login/basics.h"
#include "net/HttpUtils.h"
#include "platform/ShareMgr.h"
#include "script/callOn.h"
#include "storage/ConstString.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "storage/remembered/LocalName.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"

// Steps are posted just while FrameDriver::isPostLog is set; at other times the call does nothing.
static void postOnFirstStart(const char* step) {
  if (FrameDriver::isPostLog) login::sdk().PostLog(step);
}

// The handlers are assigned one by one, and the share result is the one that goes to ShareMgr and
// not to this manager. webLoginHandler leads to Login itself, so the platform can start a login
// without a sign-in passing through SdkLoginOk.
void LoginManager::listenToPlatform() {
  PlatformSdkMgr& sdk = login::sdk();
  sdk.sdkTipHandler = bind(this, &LoginManager::SdkTipHandler);
  sdk.sdkLoginOkHandler = bind(this, &LoginManager::SdkLoginOk);
  sdk.loginOutSuccessHandler = bind(this, &LoginManager::SdkLoginOutOk);
  sdk.loginErrorHandler = bind(this, &LoginManager::SdkLoginError);
  sdk.voucherHandler = bind(this, &LoginManager::VoucherHandler);
  sdk.webLoginHandler = bind(this, &LoginManager::Login);
  sdk.wxShareResultHandler = bind(ShareMgr::Instance(), &ShareMgr::OnWxShareCallback);
  sdk.onFacebookSuccHandler = bind(this, &LoginManager::FacebookSuccHandler);
  sdk.bindTempAccountSuccHandler = bind(this, &LoginManager::BindTempAccountSuccHandler);
  sdk.onStorePraiseGuideSuccHandler = bind(this, &LoginManager::StorePraiseGuideSuccHandler);
  sdk.onCheckClosePanel = bind(this, &LoginManager::CheckEscapeClosePanel);
}

// ---- The account

void LoginManager::SdkLoginOk(const Text& accountName, const Ref<List<Text>>& args) {
  SCRIPTED(SdkLoginOk, accountName, args);
  constexpr int32_t kNoticeText = 61, kRestartText = 70;
  postOnFirstStart("sdk_login_ok");
  LoggerHelper::Info(fmt("[SdkLoginOk] accountName:{0},isStartGame:{1}", accountName, isStartGame));
  // The facts of the new account are dropped here: neither LoginInfo nor the saved account changes
  // under a running game, and SDK_LOGIN_OK is not sent.
  if (isStartGame)
    return askForRestart(ExtensionUtil::ToLanguage(kNoticeText), ExtensionUtil::ToLanguage(kRestartText));
  takeSdkLogin(accountName, args);
  // The login that was waiting is ended first, then Login begins anew from the timer, with the
  // account that takeSdkLogin has just stored.
  if (awaitsSdk_) {
    isLoging(false);
    TimerHeap::AddTimer(0, 0, bind(this, &LoginManager::Login));  // when the platform has finished telling
  }
  EventDispatcher::TriggerEvent(LoginEvents::SDK_LOGIN_OK);
}

// The platform's arguments are known by position alone, so the order of the enum must match the
// order in which they are sent.
void LoginManager::takeSdkLogin(const Text& accountName, const Ref<List<Text>>& args) {
  enum { kUid, kUserName, kExtension, kChannel, kToken, kSign, kTime, kCount };
  std::vector<Text> facts = args ? args->items : std::vector<Text>();
  // A null or short list is filled up with blank entries and a longer one is cut, so that each
  // index below exists. With five arguments, for example, kSign and kTime are blank.
  facts.resize(kCount);
  // Another uid must not go on with the proofs of the one before. This comes before the new token,
  // sign and time are stored, so that they are not forgotten along with the old ones.
  if (facts[kUid].view() != LoginInfo::platformUid) LoginInfo::forgetProofs();
  // What the platform left out keeps its earlier value, so a repeated sign-in of the same uid may
  // come without these three.
  if (facts[kToken]) LoginInfo::token = facts[kToken];
  if (facts[kSign]) LoginInfo::sign = facts[kSign];
  if (facts[kTime]) LoginInfo::timestamp = facts[kTime];
  LoginInfo::InitWithParams(facts[kUid].str(), facts[kUserName].str(), facts[kExtension].str(), facts[kChannel].str());
  // takeUserId reads this later: without a name from the platform, the names are filled from the
  // answer to the web login.
  LoginInfo::isReturnEmptyAccount = accountName.isEmpty();
  // The fallback reads platformUid after InitWithParams has been given the new uid; read earlier,
  // it could save the account of the previous player.
  login::settings().UserAccount = accountName.isEmpty() ? LoginInfo::platformUid : *accountName;
  LocalSetting::Save();
}

// The dialog has no cross, and its confirmation restarts the game. isJustAutoLogin is cleared at
// once, before the player has answered.
void LoginManager::askForRestart(const std::string& title, const std::string& content) {
  login::sdk().isJustAutoLogin = false;
  tell({.title = title,
        .text = content,
        .onSure = [] { login::sdk().RestartGame(); },
        .hasCross = false,
        .panel = PanelName::SystemAlert});
}

void LoginManager::SdkLoginOutOk() {
  SCRIPTED(SdkLoginOutOk);
  postOnFirstStart("sdk_login_out");
  if (isStartGame) return askForRestart();
  // Still at the login screen, so no restart is needed: the signs of the old account are cleared
  // instead. baseLoginKey goes too, as it is what LoginPc sends, and the next account must not
  // connect with it.
  login::sdk().IsLoginDone(false);
  LoginInfo::forgetProofs();
  baseLoginKey.clear();
}

void LoginManager::SdkLoginError() {
  SCRIPTED(SdkLoginError);
  postOnFirstStart("sdk_login_error");
  LoggerHelper::Info("[SdkLoginError]");
}

// Ends the running login, with text 2044 if the platform sent no message. isConfirmBox is of use
// to scripts alone; here the tip floats in either case.
void LoginManager::SdkTipHandler(int32_t tipId, bool isConfirmBox, const Text& msg) {
  SCRIPTED(SdkTipHandler, tipId, isConfirmBox, msg);
  constexpr int32_t kLoginFailedText = 2044;
  const std::string tip = msg.isEmpty() ? ExtensionUtil::ToLanguage(kLoginFailedText) : *msg;
  isLoging(false);
  login::sdk().IsLoginDone(false);
  login::floatTip(tip);
  LoggerHelper::Info(fmt("[SdkTipHandler] tipId:{0},msg:{1}", tipId, tip));
}

void LoginManager::OnChangeAccount() {
  SCRIPTED(OnChangeAccount);
  login::sdk().OnSwitchAccount();
}

std::string LoginManager::GetPlatformName() const {
  SCRIPTED(GetPlatformName);
  return eng::deviceBridge().value("platformName");
}

// A search within the name, so a longer platformName that contains "yyb" counts as well.
bool LoginManager::IsYybPlatform() const {
  SCRIPTED(IsYybPlatform);
  return contains(LoginInfo::platformName, "yyb");
}

// ---- Other answers

void LoginManager::VoucherHandler(int32_t respCode, const Text& data) {
  SCRIPTED(VoucherHandler, respCode, data);
  // Codes 0 to 2 stand for three texts in a row: respCode 1 gives 103017 + 1 = 103018. Any other
  // code is logged with an empty tip and shows nothing.
  constexpr int32_t kFirstTip = 103017, kLastCode = 2;
  // This switch silences the log line as well as the tip.
  if (login::isOn("IsCloseChargeTips")) return;
  const std::string tip = respCode >= 0 && respCode <= kLastCode ? ExtensionUtil::ToLanguage(kFirstTip + respCode) : "";
  if (!tip.empty()) login::floatTip(tip);
  LoggerHelper::Info(fmt("[VoucherHandler] respCode:{0},tip:{1}", respCode, tip));
}

void LoginManager::FacebookSuccHandler(int32_t type) {
  SCRIPTED(FacebookSuccHandler, type);
  callOn(scriptManager("LuaSNSManager"), "S_SNSActionSuccReq", type);
}

void LoginManager::FacebookSuccHandlerStr(const std::string& type) {
  SCRIPTED(FacebookSuccHandlerStr, type);
  FacebookSuccHandler(parse<int32_t>(type));
}

void LoginManager::BindTempAccountSuccHandler() {
  SCRIPTED(BindTempAccountSuccHandler);
  callOn(scriptManager("LuaBindAccountManager"), "S_SNSBindActionSuccReq");
}

void LoginManager::StorePraiseGuideSuccHandler() {
  SCRIPTED(StorePraiseGuideSuccHandler);
  // The server's time is kept in seconds, as text, and not the device's time.
  constexpr int32_t kSlot = 92;
  LocalCache::Write(kSlot, std::vector{toText(Global::serverTimeStampSecond())}, 0);
}

void LoginManager::CheckEscapeClosePanel() {
  SCRIPTED(CheckEscapeClosePanel);
  PanelManager::Instance()->EscapeCloseTopPanel();
}

// ---- iOS

void LoginManager::LoginWebFromIOS(const std::string& text) {
  // The text is passed to scripts but not read here: the account comes from LoginInfo, which must
  // be filled before the call.
  SCRIPTED(LoginWebFromIOS, text);
  ReloginFromIOS(text);
  login::sdk().IsLoginDone(true);
  login::sdk().IsLogining = false;
  // ReloginFromIOS has sent this event already, before IsLoginDone was set. In this region it goes
  // out a second time, so its listeners must bear being called twice.
  if (login::isRegion({"cn"})) EventDispatcher::TriggerEvent(LoginEvents::SDK_LOGIN_OK);
  IosCheckShowRestartTip();
  login::reportStep(3018, "IOS-sdk登录成功回调,");
}

void LoginManager::ReloginFromIOS(const std::string& text) {
  SCRIPTED(ReloginFromIOS, text);
  // The platform's account name comes first, and the uid stands in when that name is empty.
  login::settings().UserAccount =
      LoginInfo::platformAccount.empty() ? LoginInfo::platformUid : LoginInfo::platformAccount;
  HttpUtils::uid = LoginInfo::platformUid;
  LocalSetting::Save();
  EventDispatcher::TriggerEvent(LoginEvents::SDK_LOGIN_OK);
}

void LoginManager::IosPlatformLogin() { SCRIPTED(IosPlatformLogin); }
void LoginManager::IOSChangeAccount() { SCRIPTED(IOSChangeAccount); }
void LoginManager::IosCheckShowRestartTip() { SCRIPTED(IosCheckShowRestartTip); }

// ---- The desktop

void LoginManager::SetWindowsPlatformLoginInfo(const std::string& json) {
  SCRIPTED(SetWindowsPlatformLoginInfo, json);
  // Replaces the launcher's earlier data as a whole. The JSON must yield an object, because its
  // name is read on the next line.
  _windowsPlatformLoginData = fromJson<WindowsPlatformLoginData>(json);
  login::settings().UserAccount = _windowsPlatformLoginData->name.str();
  LocalSetting::Save();
}

Ref<WindowsPlatformLoginData> LoginManager::GetWindowsPlatformLoginData() const {
  SCRIPTED(GetWindowsPlatformLoginData);
  return _windowsPlatformLoginData;
}

Ref<WindowsWebPlatformLoginData> LoginManager::GetWebPlatformLoginData() const {
  SCRIPTED(GetWebPlatformLoginData);
  return _webPlatformLoginData;
}

// ---- The logo

// The device keeps a copy for as long as "LogoMD5" stays the same.
static eng::Routine fetchLogo(Ref<LoginManager> manager, std::string url) {
  const std::string copy =
      fmt("{0}{1}{2}/logo.png", eng::writableDir(), ConstString::RutimeResource, ConstString::RutimeResourceConfig);
  const std::string digest = SystemConfig::GetValueInCfg("LogoMD5");
  // The digest is compared with the one noted at the last download, not computed from the file. A
  // new "LogoMD5" therefore makes the copy stale without the file being read.
  const bool isLocal = eng::fileExists(copy) && eng::preferences().getText("logo") == digest;
  const auto request = co_await eng::web().get(isLocal ? "file://" + copy : url);
  // A failed request and a body that is no picture end alike, in null, and logoSprite then keeps
  // what it had.
  const Ref<eng::Texture> picture = request->failed() ? nullptr : eng::Texture::decode(request->body);
  if (picture) {
    manager->logoSprite = eng::Sprite::of(picture);
    manager->logoSprite->pivot = {0, 0};
  }
  if (picture && !isLocal) {
    // The file is written before its digest is noted. If the game stops between the two, the old
    // digest still stands, and the next load fetches the picture again.
    eng::replaceFile(copy, picture->png());
    eng::preferences().setText("logo", digest);
  } else if (!picture && isLocal) {
    // A copy that can't be decoded is removed together with its digest, so that the next load goes
    // to the url. This load does not try again.
    eng::deleteFile(copy);
    eng::preferences().remove("logo");
  }
}

eng::RoutineHandle LoginManager::LoadLogoSprite(const std::string& logoPath) {
  SCRIPTED(LoadLogoSprite, logoPath);
  // The routine holds the manager by a Ref, which keeps it alive until the picture has arrived.
  return FrameDriver::host().run(fetchLogo(this, logoPath));
}

Ref<eng::Sprite> LoginManager::GetLogoSprite() const {
  SCRIPTED(GetLogoSprite);
  // Null is an expected answer: there is no sprite until a load has succeeded.
  if (!logoSprite) LoggerHelper::Info("logoSprite is null");
  return logoSprite;
}
