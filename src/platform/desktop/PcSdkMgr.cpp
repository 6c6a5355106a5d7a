/*
 * Holds the common ground of the desktop platforms, with a reader that keeps configured values,
 * and a variant that reports a login without user data and opens the legal pages.
 */
#include "platform/desktop/PcSdkMgr.h"

#include "core/log/LoggerHelper.h"
#include "engine/system/application.h"
#include "kernel/formats/json.h"
#include "storage/SystemConfig.h"

DESCRIBE(PcSdkMgr, PcQQSdkMgr)

PlatformSdkType PcSdkMgr::PlatformSdkMgrType() const {
  GETTER(PlatformSdkMgrType);
  return PlatformSdkType::PCCn;
}

// Sends nothing here; PcForeignLauncherSdkMgr overrides it to report the day to the plug-in.
void PcSdkMgr::LogForNDayRetained(int32_t day, const Text& roleId) { SCRIPTED(LogForNDayRetained, day, roleId); }

// Asks the configuration only while kept is null, so a value changed there after the first call
// isn't seen.
std::string PcSdkMgr::configuredOnce(Text& kept, const char* key) {
  if (!kept) kept = SystemConfig::GetValueInCfg(key);
  return *kept;
}

PlatformSdkType PcQQSdkMgr::PlatformSdkMgrType() const {
  GETTER(PlatformSdkMgrType);
  return PlatformSdkType::PCCnQQ;
}

std::string PcQQSdkMgr::OrvelGameId() const {
  GETTER(OrvelGameId);
  return configuredOnce(_orvelGameId, "PcGameId");
}

void PcQQSdkMgr::SetupInfo() {
  SCRIPTED(SetupInfo);
  const auto extension = make<JsonMap>();
  extension->entries.set("orvelpid", SystemConfig::GetValueInCfg("PcPlatformId"));
  sdkLoginOkHandler.callIfAlive("",
                                make<LoginFacts>(std::vector<Text>{"", "", toJson(*extension), "qqpc", {}, {}, {}}));
}

bool PcQQSdkMgr::IsSurportFunc(const Text& methodName) {
  SCRIPTED(IsSurportFunc, methodName);
  return methodName == "showWebview" || methodName == "showWebview_webType_user" ||
         methodName == "showWebview_webType_yinsi";
}

// Acts only on the two types that IsSurportFunc also names. The address is built from the host
// option and the type, so url and fullScreen have no influence.
void PcQQSdkMgr::showWebview(const Text& type, const Text& fullScreen, const Text& url) {
  SCRIPTED(showWebview, type, fullScreen, url);
  if (type != "user" && type != "yinsi") return;
  const std::string host = eng::deviceFact("legalHost");
  if (host.empty()) return LoggerHelper::Error("[PcQQSdkMgr] the start option device.legalHost is not set");
  eng::openUrl("https://" + host + (type == "user" ? "/sdk/api/user_agreement.php" : "/sdk/api/privacy.php"));
}
