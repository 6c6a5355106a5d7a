/*
 * Gives each regional SDK manager its own PlatformSdkType and adds what some regions do
 * differently. The English and Taiwanese managers read a client id from the configuration. The
 * Taiwanese one also forwards media events, praise and Google's game services to the device, and
 * turns the texts of finished logins and logouts into flags for handlers.
 */
#include "platform/android/regionalSdks.h"

#include "core/log/LoggerHelper.h"

// Names all the classes of the header; a new region belongs in this list as well.
DESCRIBE(AndroidKoreaSdkMgr, AndroidRuSdkMgr, AndroidJpSdkMgr, AndroidDeSdkMgr, AndroidSaSdkMgr, AndroidEnSdkMgr,
         AndroidTwSdkMgr)

PlatformSdkType AndroidKoreaSdkMgr::PlatformSdkMgrType() const {
  GETTER(PlatformSdkMgrType);
  return PlatformSdkType::AndroidKorea;
}
PlatformSdkType AndroidRuSdkMgr::PlatformSdkMgrType() const {
  GETTER(PlatformSdkMgrType);
  return PlatformSdkType::AndroidRu;
}
PlatformSdkType AndroidJpSdkMgr::PlatformSdkMgrType() const {
  GETTER(PlatformSdkMgrType);
  return PlatformSdkType::AndroidJp;
}
PlatformSdkType AndroidDeSdkMgr::PlatformSdkMgrType() const {
  GETTER(PlatformSdkMgrType);
  return PlatformSdkType::AndroidDe;
}
PlatformSdkType AndroidSaSdkMgr::PlatformSdkMgrType() const {
  GETTER(PlatformSdkMgrType);
  return PlatformSdkType::AndroidSa;
}
PlatformSdkType AndroidEnSdkMgr::PlatformSdkMgrType() const {
  GETTER(PlatformSdkMgrType);
  return PlatformSdkType::AndroidEn;
}
std::string AndroidEnSdkMgr::GetGameClientId() {
  SCRIPTED(GetGameClientId);
  // The key is the same as in AndroidTwSdkMgr, so the value depends on what the configuration
  // holds, not on the class.
  return config("gameClientId").str();
}
PlatformSdkType AndroidTwSdkMgr::PlatformSdkMgrType() const {
  GETTER(PlatformSdkMgrType);
  return PlatformSdkType::AndroidTw;
}
std::string AndroidTwSdkMgr::GetGameClientId() {
  SCRIPTED(GetGameClientId);
  return config("gameClientId").str();
}
void AndroidTwSdkMgr::RecordMediaEvent(const Text& eventName, const Text& eventValue) {
  SCRIPTED(RecordMediaEvent, eventName, eventValue);
  call("recordMediaEvent", eventName, eventValue);
}
void AndroidTwSdkMgr::FacebookPraise(const Text& url) {
  SCRIPTED(FacebookPraise, url);
  call("facebookPraise", url);
}
// In spite of their names, this method and the three after it report nothing to the game: they log
// a line and call the device's method of that name.
void AndroidTwSdkMgr::OnSignIn() {
  SCRIPTED(OnSignIn);
  LoggerHelper::Info("onSignIn");
  call("onSignIn");
}
void AndroidTwSdkMgr::OnSignOut() {
  SCRIPTED(OnSignOut);
  LoggerHelper::Info("OnSignOut");
  call("onSignOut");
}
void AndroidTwSdkMgr::OnShowAchievement() {
  SCRIPTED(OnShowAchievement);
  LoggerHelper::Info("OnShowAchievement");
  call("onShowAchievement");
}
void AndroidTwSdkMgr::OnShowLeaderboard() {
  SCRIPTED(OnShowLeaderboard);
  LoggerHelper::Info("onShowLeaderboard");
  call("onShowLeaderboard");
}
void AndroidTwSdkMgr::SetGoogleGameServiceData(int32_t typeId, int32_t value) {
  SCRIPTED(SetGoogleGameServiceData, typeId, value);
}
// The getter and the setter share one name and differ in their parameters. The flag lives in the
// device's static field "isShowMC", and the class keeps no copy that could disagree with it.
bool AndroidTwSdkMgr::SetShowMC() const {
  GETTER(SetShowMC);
  return isSet("isShowMC");
}
void AndroidTwSdkMgr::SetShowMC(bool value) {
  SETTER(SetShowMC, value);
  eng::deviceBridge().setStatic("isShowMC", value);
}
// Only "1" counts as logged in. An unexpected text such as "2" gives false here.
void AndroidTwSdkMgr::SdkGoogleLoginCommpleted(const Text& result) {
  SCRIPTED(SdkGoogleLoginCommpleted, result);
  LoggerHelper::Info("[google] login result:" + result.str());
  sdkGoogleLoginHandler.callIfAlive(result == "1");
}
void AndroidTwSdkMgr::SdkGoogleLogoutCommpleted(const Text& result) {
  SCRIPTED(SdkGoogleLogoutCommpleted, result);
  LoggerHelper::Info("[google] logout result:" + result.str());
  // The test is the reverse of the login's: everything except "0" counts as logged out, so "2" or
  // an empty text gives true.
  sdkGoogleLogoutHandler.callIfAlive(result != "0");
}
