/*
 * Lets the game and its scripts call methods of the phone. Both classes named AndroidUtils go
 * through callOnPhone, which does nothing on other platforms. Memory and load are answered within
 * the call, whereas the battery's level takes two steps: GetBatteryValue keeps the callback, and
 * OnGetBatteryValue later spends it.
 */
#include "platform/android/AndroidUtils.h"

#include "core/log/LoggerHelper.h"
#include "engine/system/deviceBridge.h"

static Value callOnPhone(const std::string& method, std::vector<Value> arguments = {}) {
  // Returns before the bridge is touched, so elsewhere the callers convert an empty Value.
  if (eng::engine().options.platform != "android") return {};
  return eng::deviceBridge().call(method, std::move(arguments));
}

namespace GameLoader::PlatformSdk {

DESCRIBE(AndroidUtils)

void AndroidUtils::start() {
  callOnPhone("Init", {node().name});
  Instance = this;
}

int64_t AndroidUtils::GetAvailMemory() const {
  SCRIPTED(GetAvailMemory);
  return callOnPhone("GetAvailMemory").to<int64_t>();
}
int64_t AndroidUtils::GetThreshold() const {
  SCRIPTED(GetThreshold);
  return callOnPhone("GetThreshold").to<int64_t>();
}
int64_t AndroidUtils::GetTotalMemory() const {
  SCRIPTED(GetTotalMemory);
  return callOnPhone("GetTotalMemory").to<int64_t>();
}
float AndroidUtils::ReadUsage() const {
  SCRIPTED(ReadUsage);
  return callOnPhone("ReadUsage").to<float>();
}

void AndroidUtils::GetBatteryValue(const Callback<void(int32_t)>& onGetValue) {
  SCRIPTED(GetBatteryValue, onGetValue);
  // Stored before the call, so that an answer arriving during it already finds the callback.
  m_onGetValue = onGetValue;
  callOnPhone("GetBatteryValue");
}

void AndroidUtils::OnGetBatteryValue(const Text& batterValue) {
  SCRIPTED(OnGetBatteryValue, batterValue);
  // Taken out first, so that each request is answered once and the callback can itself ask again
  // without its new request being wiped. "87" passes on 87; "n/a" only leaves an error line, and
  // the request is spent.
  const auto waiting = std::exchange(m_onGetValue, nullptr);
  const auto level = tryParse<int32_t>(batterValue.view());
  if (!level) return LoggerHelper::Error("[AndroidUtils] the battery's level is no number: " + batterValue.str());
  waiting.callIfAlive(*level);
}

}  // namespace GameLoader::PlatformSdk

namespace Common::Utils {

DESCRIBE(AndroidUtils)

void AndroidUtils::CallAndroidMethodNoReturn(const std::string& methodName, const Ref<AnyList>& args) {
  SCRIPTED_STATIC(AndroidUtils, CallAndroidMethodNoReturn, methodName, args);
  CallAndroidMethod(methodName, args);
}

Value AndroidUtils::CallAndroidMethod(const std::string& methodName, const Ref<AnyList>& args) {
  SCRIPTED_STATIC(AndroidUtils, CallAndroidMethod, methodName, args);
  std::vector<Value> arguments;
  // A null list counts as a list without arguments.
  for (size_t i = 0; args && i < args->size(); i++) arguments.push_back(args->at(i));
  return callOnPhone(methodName, std::move(arguments));
}

}  // namespace Common::Utils
