/*
 * Carries the login from the request to the listeners and deals with its failures, accounts and
 * real-name state. Login() asks the SDK, which answers with OnComplete(), OnException(),
 * OnCancel() or LoginError(). Success goes through SetupInfo(), which gathers the facts from the
 * configuration; the failures go through giveUpLogin(), which resets the login marks. Errors are
 * also reported by HTTP, partly under codes from the web configuration.
 */
#include "core/log/LoggerHelper.h"
#include "net/HttpUtils.h"
#include "platform/android/AndroidSdkMgr.h"
#include "storage/SystemConfig.h"

// What the SDK says when the player gives up its login.
static constexpr std::string_view kLoginCancelled = "登录取消";

void AndroidSdkMgr::Login() {
  SCRIPTED(Login);
  // A login that is already done is not asked for again; giveUpLogin() clears the mark and so
  // opens the way for another try.
  if (!IsLoginDone()) call("login");
}

// The login counts as done before anybody hears of it: a listener may go straight on to the game's own.
void AndroidSdkMgr::OnComplete(const Text& msg) {
  SCRIPTED(OnComplete, msg);
  IsLoginDone(true);
  IsLogining = false;
  SetupInfo();
  // The exchange reads the mark and clears it in one step, so one automatic login tells
  // webLoginHandler at most once.
  if (!std::exchange(isJustAutoLogin, false)) return;
  LoggerHelper::Info("[SDK] AutoLogin");
  webLoginHandler.callIfAlive();
}

// Token, signature and the extension, which holds both, stay out of the log.
void AndroidSdkMgr::SetupInfo() {
  SCRIPTED(SetupInfo);
  call("showLog", "AfterGetInfo");
  if (!loginReturnValue) loginReturnValue = make<LoginFacts>();
  // The object is reused, so without this the facts of a second login would follow those of the
  // first.
  loginReturnValue->items.clear();
  // Listeners get the facts by position: suid is 0, token is 4, timestamp is 6. A value the SDK
  // lacks still takes its place as an empty one, so the others do not move. Add new names at the
  // end.
  for (const char* name : {"suid", "username", "sext", "platformName", "token", "signStr", "timestamp"})
    loginReturnValue->items.push_back(config(name));
  note("SetupInfo", config("platformName"), config("username"), config("suid"), config("timestamp"));
  const Text shownName = config("actualUsername");
  // The name to show is the actual one if there is one, otherwise the account's; the facts hold
  // "username" in either case.
  sdkLoginOkHandler.callIfAlive(shownName.isEmpty() ? config("username") : shownName, loginReturnValue);
}

void AndroidSdkMgr::giveUpLogin(int32_t msgId, const Text& msg) {
  IsLoginDone(false);
  IsLogining = false;
  // Otherwise a later login by hand would pass for an automatic one in OnComplete().
  isJustAutoLogin = false;
  ShowMsg(msgId, msg);
}

void AndroidSdkMgr::OnException() {
  SCRIPTED(OnException);
  giveUpLogin(1, {});
}
void AndroidSdkMgr::OnCancel() {
  SCRIPTED(OnCancel);
  giveUpLogin(2, {});
}
void AndroidSdkMgr::LoginError(const Text& msg) {
  SCRIPTED(LoginError, msg);
  giveUpLogin(-1, msg);
  // Here the text must be exactly the cancel text, while UploadErrorMsg() is content to find it
  // within a longer one.
  if (msg == kLoginCancelled) {
    HttpUtils::send(1400, "[平台登录取消] msg=" + msg.str());
  } else {
    report(1101, "平台登录错误", msg);
  }
  UploadErrorMsg(msg);
  loginErrorHandler.callIfAlive();
}
void AndroidSdkMgr::ShowMsg(int32_t msgId, const Text& msg) {
  SCRIPTED(ShowMsg, msgId, msg);
  sdkTipHandler.callIfAlive(msgId, false, msg);
}

// One cancel and one failure of each run are reported under the codes of the web configuration.
void AndroidSdkMgr::UploadErrorMsg(const Text& msg) {
  SCRIPTED(UploadErrorMsg, msg);
  const auto codes = split(SystemConfig::GetValueInCfg("UploadErrorCode"), ",");
  // This test comes before the marks are touched, so a configuration of another length does not
  // use up the single report.
  if (codes.size() != 4) return;
  const bool isCancel = contains(msg.view(), kLoginCancelled);
  if (std::exchange(isCancel ? _hasUploadCancelMsg : _hasUploadFailedMsg, true)) return;
  // With the codes "11,12,13,14" a cancel is sent as 12 and a failure as 11. A code that is no
  // number sends nothing, though the mark is already set.
  if (const auto code = tryParse<int32_t>(codes[isCancel ? 1 : 0]))
    report(*code, isCancel ? "SDK登录取消" : "SDK登录失败", msg);
}

void AndroidSdkMgr::report(int32_t code, std::string_view label, const Text& msg) const {
  // Set before sending, so that the request goes out with the current platform name.
  HttpUtils::platform = PlatformName();
  HttpUtils::send(code, fmt("[{0},{1}{2}] msg={3}", OrvelGameId(), PlatformName(), label, msg.view()));
}

void AndroidSdkMgr::OnSwitchAccount() {
  SCRIPTED(OnSwitchAccount);
  isHasRealName = false;
  // Jingmo has an account page of its own. Elsewhere the user can be switched only after a login;
  // before that the SDK is asked to log in.
  if (isJingmoPlatform())
    call("openJingmoAccount");
  else
    call(IsLoginDone() ? "switchUser" : "login");
}
void AndroidSdkMgr::LoginOutSuccess(const Text& msg) {
  SCRIPTED(LoginOutSuccess, msg);
  note("LoginOutSuccess", msg);
  loginOutSuccessHandler.callIfAlive();
}
void AndroidSdkMgr::LoginGameLog() {
  SCRIPTED(LoginGameLog);
  call("logLoginFinish", Uid());
}
void AndroidSdkMgr::setOauthData(const Text& values) {
  SCRIPTED(setOauthData, values);
  call("setOauthData", values);
}
void AndroidSdkMgr::ExitSdk() {
  SCRIPTED(ExitSdk);
  call("showExitDialog");
}
void AndroidSdkMgr::RestartGame() {
  SCRIPTED(RestartGame);
  call("restartGame");
}
void AndroidSdkMgr::ShowFloatBar() {
  SCRIPTED(ShowFloatBar);
  call("showFloatBar");
  note("ShowFloatBar");
}
void AndroidSdkMgr::HideFloatBar() {
  SCRIPTED(HideFloatBar);
  call("hideFloatBar");
  note("HideFloatBar");
}
void AndroidSdkMgr::ShowUserCenterForCW() {
  SCRIPTED(ShowUserCenterForCW);
  call("ShowUserCenterForCW");
}
void AndroidSdkMgr::GotoGameCenter() {
  SCRIPTED(GotoGameCenter);
  call("gotoGameCenter");
}
bool AndroidSdkMgr::isJingmoPlatform() {
  SCRIPTED(isJingmoPlatform);
  return call("isJingmoPlatform").to<bool>();
}
void AndroidSdkMgr::openJingmoAccount() {
  SCRIPTED(openJingmoAccount);
  call("openJingmoAccount");
}
void AndroidSdkMgr::OpenForum() { SCRIPTED(OpenForum); }
void AndroidSdkMgr::CleanLocalData() { SCRIPTED(CleanLocalData); }
void AndroidSdkMgr::SetRealNameListener() {
  SCRIPTED(SetRealNameListener);
  call("SetRealNameListener");
}
bool AndroidSdkMgr::GetIsHasRealName() {
  SCRIPTED(GetIsHasRealName);
  return isHasRealName;
}
void AndroidSdkMgr::SetIsHasRealName(bool value) {
  SCRIPTED(SetIsHasRealName, value);
  isHasRealName = value;
}
void AndroidSdkMgr::RealNameSuccessCallback(const Text& result) {
  SCRIPTED(RealNameSuccessCallback, result);
  // Stored before the handler is called, so a handler that asks GetIsHasRealName() gets the new
  // answer.
  isHasRealName = result == "1";
  onRealNameSuccessCallback.callIfAlive(result);
}
void AndroidSdkMgr::BindTempAccount() {
  SCRIPTED(BindTempAccount);
  callIn(kTwRuJpDe, "bindTempAccount");
}
void AndroidSdkMgr::BindTempAccountSucc() {
  SCRIPTED(BindTempAccountSucc);
  bindTempAccountSuccHandler.callIfAlive();
}

static bool loginFlag(const char* name) {
  // Leaves before the device bridge is touched, so a run on another platform gets false without an
  // error line.
  if (eng::engine().options.platform != "android") return false;
  try {
    return eng::deviceBridge().getStatic(name).to<bool>();
  } catch (const Error& e) {
    LoggerHelper::Error(fmt("[SDK] {0}: {1}", name, e.message()));
    return false;
  }
}

bool AndroidSdkMgr::IsShowLoginFirst() {
  SCRIPTED(IsShowLoginFirst);
  return loginFlag("isShowLoginFirst");
}
bool AndroidSdkMgr::IsGetUidFromServer() {
  SCRIPTED(IsGetUidFromServer);
  return loginFlag("isGetUidFromServer");
}
bool AndroidSdkMgr::IsLoginGameLog() {
  SCRIPTED(IsLoginGameLog);
  return loginFlag("isLoginGameLog");
}
bool AndroidSdkMgr::IsHideSwitchAccount() {
  SCRIPTED(IsHideSwitchAccount);
  return loginFlag("isHideSwitchAccount");
}
