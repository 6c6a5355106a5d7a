/*
 * Sends requests for pages, translation, customer service, adverts and proxies to the device's
 * SDK, and passes its answers on to callbacks. Outgoing methods go through call, or through
 * callIn, whose first argument names the regions the request is meant for. Where a method returns
 * a value, the device answers within the call; a translation or an advert is answered later, when
 * OnTranslateResult or OnPlayADVideoResult is called with a text.
 */
#include "platform/android/AndroidSdkMgr.h"

bool AndroidSdkMgr::IsSurportFunc(const Text& methodName) {
  SCRIPTED(IsSurportFunc, methodName);
  const bool isSupported = call("isSurportFunc", methodName).to<bool>();
  // Every line of the chat asks for this one.
  if (methodName != "hw_api_translateContent") note("IsSurportFunc", methodName, isSupported);
  return isSupported;
}
bool AndroidSdkMgr::IsSurportSpecialFunc(const Text& methodName) {
  SCRIPTED(IsSurportSpecialFunc, methodName);
  const bool isSupported = call("isSurportSpecialFunc", methodName).to<bool>();
  // Unlike IsSurportFunc, this one logs the answer for every method name.
  note("IsSurportSpecialFunc", methodName, isSupported);
  return isSupported;
}
void AndroidSdkMgr::showWebview(const Text& type, const Text& fullScreen, const Text& url) {
  SCRIPTED(showWebview, type, fullScreen, url);
  note("showWebview", type, fullScreen, url);
  call("showWebview", type, fullScreen, url);
}
void AndroidSdkMgr::openWebus(const Text& funcName, const Text& roleName, const Text& roleLevel) {
  SCRIPTED(openWebus, funcName, roleName, roleLevel);
  note("openWebus", funcName, roleName, roleLevel);
  call("openWebus", funcName, roleName, roleLevel);
}
void AndroidSdkMgr::callOrvelInvoke(const Text& funcName) {
  SCRIPTED(callOrvelInvoke, funcName);
  note("callOrvelInvoke", funcName);
  call("callOrvelInvoke", funcName);
}
// Returns nothing: the translated text arrives through OnTranslateResult, which logs it before it
// looks for a living callback.
void AndroidSdkMgr::TranslateInfo(const Text& info) {
  SCRIPTED(TranslateInfo, info);
  callIn(kEnSaRuDe, "translateInfo", info);
}
void AndroidSdkMgr::OnTranslateResult(const Text& result) {
  SCRIPTED(OnTranslateResult, result);
  note("OnTranslateResult", result);
  onTranslateResult.callIfAlive(result);
}
void AndroidSdkMgr::SetSDKLanguage(const Text& type) {
  SCRIPTED(SetSDKLanguage, type);
  callIn(kEnSaRuDe, "setSDKLanguage", type);
}
void AndroidSdkMgr::CustomerServices(const Text& serverId, const Text& dbid) {
  SCRIPTED(CustomerServices, serverId, dbid);
  callIn(kTwRuJpDe, "customerServices", serverId, dbid);
}
void AndroidSdkMgr::ShowCafePage() {
  SCRIPTED(ShowCafePage);
  callIn(kKorea, "showCafePage");
}
void AndroidSdkMgr::ShowActivityFullBanner() {
  SCRIPTED(ShowActivityFullBanner);
  callIn(kKorea, "showActivityFullBanner");
}
void AndroidSdkMgr::CustomDialog() {
  SCRIPTED(CustomDialog);
  callIn(kKorea, "customDialog");
}
void AndroidSdkMgr::SdkTest(const Text& type) {
  SCRIPTED(SdkTest, type);
  callIn(kKorea, "sdkTest", type);
}
void AndroidSdkMgr::PlayADVideo(const Text& adName) {
  SCRIPTED(PlayADVideo, adName);
  // The region is tested before the log line, so outside kRu neither the log nor the device hears
  // of the advert.
  if (!isIn(kRu)) return;
  note("PlayADVideo", adName);
  call("playADVideo", adName);
}
void AndroidSdkMgr::OnPlayADVideoResult(const Text& result) {
  SCRIPTED(OnPlayADVideoResult, result);
  note("OnPlayADVideoResult", result);
  onPlayADVideoResult.callIfAlive(result);
}
std::string AndroidSdkMgr::GetProxyIp(const Text& baseIP, int32_t basePort) {
  SCRIPTED(GetProxyIp, baseIP, basePort);
  // ActualserverInfo is no parameter but state read at this moment, so it must already describe
  // the wanted server when GetProxyIp is called.
  return call("getProxyIp", baseIP, basePort, ActualserverInfo).to<std::string>();
}
void AndroidSdkMgr::CommonOrvelInvokeCall(const Text& funcName, const Text& paramJson) {
  SCRIPTED(CommonOrvelInvokeCall, funcName, paramJson);
  // The string selects the device's method, and its words stand in another order than in the C++
  // name.
  call("CommonOrvelCallInvoke", funcName, paramJson);
}
void AndroidSdkMgr::CommonOrvelInvokeCallback(const Text& callbackDataJson) {
  SCRIPTED(CommonOrvelInvokeCallback, callbackDataJson);
  LuaCommonOrvelInvokeCallback.callIfAlive(callbackDataJson);
}
void AndroidSdkMgr::SetExternalLinkArg(const Text& value) {
  SCRIPTED(SetExternalLinkArg, value);
  // Only stored here; a later value replaces it.
  externalLinkArg = value;
}
