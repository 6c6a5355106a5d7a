/*
 * Starts the link between the game and the Android SDK and serves the SDK's configuration as
 * properties. start() tells the SDK which node to send its answers to. After that, most values are
 * read from and written to static fields on the SDK's side through the device bridge, so a write
 * by either side shows at the next read. A few properties call a method of the activity instead.
 * Messages about the activity's life end in the debug log.
 */
#include "platform/android/AndroidSdkMgr.h"

#include "core/log/LoggerHelper.h"
#include "platform/android/AndroidUtils.h"
#include "storage/SystemConfig.h"

DESCRIBE(AndroidSdkMgr)

void AndroidSdkMgr::start() {
  Instance = this;
  // The SDK addresses its answers by this name, so it must have it before any call that leads to
  // an answer.
  call("setAndroidCallbackObjectName", node().name);
  call("setDebug", SystemConfig::GetValueInCfg("IsDebug"));
  IsLoginUI(true);
  const auto* utils = node().add<GameLoader::PlatformSdk::AndroidUtils>();
  LoggerHelper::Info(fmt("[AndroidSDK] AndroidUtils:{0} [OK]", utils->type().name));
  InitWxID();
}

void AndroidSdkMgr::onBackKey() {
  // Only the AndroidOrvel type leaves the question of exiting to the SDK's own dialog; a manager
  // with another type closes a panel or exits.
  if (PlatformSdkMgrType() == PlatformSdkType::AndroidOrvel) return ExitSdk();
  closePanelOrExit();
}

Text AndroidSdkMgr::config(const char* name) {
  const eng::DeviceBridge& sdk = eng::deviceBridge();
  // A name the SDK lacks gives a Text without a value, not an error.
  return sdk.hasStatic(name) ? sdk.getStatic(name).to<Text>() : Text();
}

void AndroidSdkMgr::noteValues(const char* operation, const std::vector<Value>& values) {
  LoggerHelper::Info(fmt("[SDK] {0}({1})", operation, join(values, ", ")));
}

std::vector<std::string> AndroidSdkMgr::piecesOf(const Text& answer, size_t least) {
  auto pieces = split(answer.view(), ",");
  // With least 3, the answer "a,b" throws, naming 2 of 3 pieces, while "a,b,c,d" comes back with
  // all four. Callers may therefore index up to least - 1 without a check of their own.
  if (pieces.size() < least) throw FormatError(fmt("an answer of the SDK has {0} of {1} pieces", pieces.size(), least));
  return pieces;
}

// ---- the SDK's configuration; the manager keeps no copy

bool AndroidSdkMgr::isSet(const char* name) {
  // The test comes first, so an absent flag reads as false and getStatic is not asked for it.
  return eng::deviceBridge().hasStatic(name) && eng::deviceBridge().getStatic(name).to<bool>();
}

PlatformSdkType AndroidSdkMgr::PlatformSdkMgrType() const {
  GETTER(PlatformSdkMgrType);
  return PlatformSdkType::AndroidOrvel;
}
std::string AndroidSdkMgr::PlatformName() const {
  GETTER(PlatformName);
  return config("platformName").str();
}
std::string AndroidSdkMgr::OrvelGameId() const {
  GETTER(OrvelGameId);
  return config("orvelGameId").str();
}
std::string AndroidSdkMgr::PfChannel() const {
  GETTER(PfChannel);
  return config("pfChannel").str();
}
std::string AndroidSdkMgr::ChannelId() const {
  GETTER(ChannelId);
  return call("getGetChannelId").to<std::string>();
}
std::string AndroidSdkMgr::OrvelPid() const {
  GETTER(OrvelPid);
  return config("orvelPid").str();
}
std::string AndroidSdkMgr::RawOrvelPid() const {
  GETTER(RawOrvelPid);
  return config("rawOrvelPid").str();
}
std::string AndroidSdkMgr::PackageName() const {
  GETTER(PackageName);
  return call("getPackageName").to<std::string>();
}
std::string AndroidSdkMgr::Uid() const {
  GETTER(Uid);
  return config("suid").str();
}
void AndroidSdkMgr::Uid(const std::string& value) {
  SETTER(Uid, value);
  eng::deviceBridge().setStatic("suid", value);
}
bool AndroidSdkMgr::IsLoginUI() const {
  GETTER(IsLoginUI);
  return isSet("bLoginUi");
}
void AndroidSdkMgr::IsLoginUI(bool value) {
  SETTER(IsLoginUI, value);
  eng::deviceBridge().setStatic("bLoginUi", value);
}
bool AndroidSdkMgr::IsLoginDone() const {
  GETTER(IsLoginDone);
  return isSet("isLoginDone");
}
void AndroidSdkMgr::IsLoginDone(bool value) {
  SETTER(IsLoginDone, value);
  eng::deviceBridge().setStatic("isLoginDone", value);
}
int32_t AndroidSdkMgr::RecommendedServerID() const {
  GETTER(RecommendedServerID);
  // The SDK holds this number as text: the setter below writes 12 as "12" and it is parsed again
  // here.
  return parse<int32_t>(config("targetServerId").view());
}
void AndroidSdkMgr::RecommendedServerID(int32_t value) {
  SETTER(RecommendedServerID, value);
  eng::deviceBridge().setStatic("targetServerId", toText(value));
}
bool AndroidSdkMgr::isNotchInScreen() const {
  GETTER(isNotchInScreen);
  // An absent field is only noted here; isSet then answers false for it.
  if (!eng::deviceBridge().hasStatic("isNotchInScreen")) LoggerHelper::Info("[SDK] there is no field isNotchInScreen");
  return isSet("isNotchInScreen");
}
Ref<List<std::string>> AndroidSdkMgr::GetDeviceInfo() {
  SCRIPTED(GetDeviceInfo);
  const Text info = config("deviceInfo");
  // "a|b|c" becomes three entries. Null means that the SDK has no device info, so callers must
  // test for it.
  return info ? make<List<std::string>>(split(*info, "|")) : nullptr;
}
std::string AndroidSdkMgr::GetStringFromJava(const std::string& key) {
  SCRIPTED(GetStringFromJava, key);
  try {
    // An Error from the read or the conversion becomes a log line and an empty text, so the caller
    // cannot tell a failure from an empty value.
    return eng::deviceBridge().getStatic(key).to<std::string>();
  } catch (const Error& e) {
    LoggerHelper::Error("[SDK] GetStringFromJava: " + e.message());
    return "";
  }
}

// ---- the life of the activity

void AndroidSdkMgr::OnStart() {
  SCRIPTED(OnStart);
  LoggerHelper::Debug("OnStart");
}
void AndroidSdkMgr::OnPause() {
  SCRIPTED(OnPause);
  LoggerHelper::Debug("OnPause");
}
void AndroidSdkMgr::OnStop() {
  SCRIPTED(OnStop);
  LoggerHelper::Debug("OnStop");
}
void AndroidSdkMgr::OnRestart() {
  SCRIPTED(OnRestart);
  LoggerHelper::Debug("OnRestart");
}
void AndroidSdkMgr::OnDestory() {
  SCRIPTED(OnDestory);
  LoggerHelper::Debug("OnDestory");
}
void AndroidSdkMgr::OnResume() {
  SCRIPTED(OnResume);
  LoggerHelper::Debug("OnResume");
}
