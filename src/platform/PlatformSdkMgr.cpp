/*
 * Handles the back key, the state of the login and the values kept about the platform. Escape
 * leads from update to onBackKey, which hands it to the platform, to an open question or to a new
 * one about quitting. Login can only repeat a login that was once marked as done, which the setter
 * of IsLoginDone remembers.
 */
#include "platform/PlatformSdkMgr.h"

#include "engine/Input.h"
#include "loading/bootTexts.h"
#include "loading/ConfirmBox.h"
#include "storage/SystemConfig.h"

DESCRIBE(PlatformSdkMgr)

void PlatformSdkMgr::update() {
  if (eng::input().keyDown(eng::KeyCode::Escape)) onBackKey();
}

static std::string bootTextOr(int32_t line, const char* otherwise) {
  const std::string text = bootText(line);
  return text.empty() ? otherwise : text;
}
static void quitIf(bool isOk) {
  if (isOk) eng::quit();
}

void PlatformSdkMgr::onBackKey() {
  if (SystemConfig::IsUsePlatformSdk) return sdkTipHandler.callIfAlive(0, true, {});
  // A second press takes back the quit question instead of asking it again.
  if (ConfirmBox::Instance->awaits(&quitIf)) return ConfirmBox::Instance->cancel();
  if (ConfirmBox::Instance->asks()) return;  // the way on leads through that question
  // Has to run before isClosePanel is read, since the callback may change it. If it is true then,
  // the press is used up.
  onCheckClosePanel.callIfAlive();
  if (isClosePanel) return;
  ConfirmBox::Instance->Show(bootTextOr(31, "是否退出游戏？"), &quitIf, bootTextOr(25, "OK"), bootTextOr(8, "Cancel"),
                             true);
}

void PlatformSdkMgr::closePanelOrExit() {
  onCheckClosePanel.callIfAlive();
  // Unlike onBackKey, this asks no question before leaving.
  if (!isClosePanel) ExitSdk();
}

std::string PlatformSdkMgr::GetSdkManagerName() const {
  SCRIPTED(GetSdkManagerName);
  const std::string& platform = eng::engine().options.platform;
  if (platform == "ios") return "IOSPlatformSDKManager";
  // Any other platform, such as a desktop, gets an empty name.
  return platform == "android" ? "AndroidSdkMgr" : "";
}

// Without a platform nobody is asked. A login that the server has refused counts again, so that it can be repeated.
void PlatformSdkMgr::Login() {
  SCRIPTED(Login);
  if (!wasLoginDone_) return;
  IsLoginDone(true);
  IsLogining = false;
}

void PlatformSdkMgr::RestartGame() {
  SCRIPTED(RestartGame);
  eng::quit();
}

bool PlatformSdkMgr::IsLoginDone() const {
  GETTER(IsLoginDone);
  return m_isLoginDone;
}
void PlatformSdkMgr::IsLoginDone(bool value) {
  SETTER(IsLoginDone, value);
  m_isLoginDone = value;
  // Stays true when the value later turns false, as after a refusal. Login depends on this to tell
  // a repeated login from a first one.
  wasLoginDone_ |= value;
}
std::string PlatformSdkMgr::Uid() const {
  GETTER(Uid);
  return uid_;
}
void PlatformSdkMgr::Uid(const std::string& value) {
  SETTER(Uid, value);
  uid_ = value;
}
int32_t PlatformSdkMgr::RecommendedServerID() const {
  GETTER(RecommendedServerID);
  return recommendedServerId_;
}
void PlatformSdkMgr::RecommendedServerID(int32_t value) {
  SETTER(RecommendedServerID, value);
  recommendedServerId_ = value;
}
bool PlatformSdkMgr::isNotchInScreen() const {
  GETTER(isNotchInScreen);
  return isNotchInScreen_;
}
void PlatformSdkMgr::isNotchInScreen(bool value) {
  SETTER(isNotchInScreen, value);
  isNotchInScreen_ = value;
}
bool PlatformSdkMgr::SetShowMC() const {
  GETTER(SetShowMC);
  return showMC_;
}
void PlatformSdkMgr::SetShowMC(bool value) {
  SETTER(SetShowMC, value);
  showMC_ = value;
}
