#pragma once
#include "engine/Component.h"
#include "kernel/List.h"

namespace GameLoader::PlatformSdk {

// Memory, load and battery of the phone, for the scripts. It sits beside the manager of the SDK.
class AndroidUtils : public eng::Component {
  CLASS(AndroidUtils, eng::Component);
  STATIC_FIELD(Handle<AndroidUtils>, Instance);  // from its first frame on
  void start() override;

  int64_t GetAvailMemory() const;
  int64_t GetThreshold() const;
  int64_t GetTotalMemory() const;
  float ReadUsage() const;
  void GetBatteryValue(const Callback<void(int32_t)>& onGetValue);  // only the last who asks is told
  void OnGetBatteryValue(const Text& batterValue);

 private:
  Callback<void(int32_t)> m_onGetValue;
};

}  // namespace GameLoader::PlatformSdk

namespace Common::Utils {

// Any method of the phone's activity. On other platforms nothing is called, and the answer is none.
class AndroidUtils : public Object {
  CLASS(AndroidUtils, Object);
  static void CallAndroidMethodNoReturn(const std::string& methodName, const Ref<AnyList>& args);
  static Value CallAndroidMethod(const std::string& methodName, const Ref<AnyList>& args);
};

}  // namespace Common::Utils
