/*
 * Passes a few platform operations on to the device bridge, either as calls by name or as values
 * asked of it at each call. A script that takes the place of an operation comes first, and then
 * the bridge isn't reached.
 */
#include "platform/AndroidSdkMgr.h"

#include "engine/deviceBridge.h"
#include "kernel/Method.h"

DESCRIBE(AndroidSdkMgr, AndroidKoreaSdkMgr, AndroidTwSdkMgr, AndroidEnSdkMgr, AndroidRuSdkMgr, AndroidJpSdkMgr,
         AndroidDeSdkMgr, AndroidSaSdkMgr)

void AndroidSdkMgr::PostLog(const std::string& log) {
  SCRIPTED(PostLog, log);
  eng::deviceBridge().call("PostLog", log);
}
void AndroidSdkMgr::SetNetwork() {
  SCRIPTED(SetNetwork);
  eng::deviceBridge().call("gotoNetworkSetting", "");
}
void AndroidSdkMgr::RestartGame() {
  SCRIPTED(RestartGame);
  // Replaces the base operation, which quits the game instead.
  eng::deviceBridge().call("restartGame", "");
}
std::string AndroidSdkMgr::OrvelGameId() const { return eng::deviceBridge().value("orvelGameId"); }
std::string AndroidSdkMgr::PlatformName() const { return eng::deviceBridge().value("platformName"); }
std::string AndroidSdkMgr::PfChannel() const { return eng::deviceBridge().value("pfChannel"); }
