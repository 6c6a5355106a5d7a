/*
 * Settles how well this device can draw, as a number that the actors get and the preferences keep.
 * The first read of qualityType calls GetDeviceConfig, which takes the stored number, or works one
 * out when that is 0. The setter stores its value through ChangeACTSystemFXQuality too, so a
 * non-zero choice made before the first read is found again by it.
 */
#include "render/quality/DeviceSetting.h"

#include "actor/ACTSystemDriver.h"
#include "engine/Engine.h"
#include "engine/system/application.h"
#include "engine/system/preferences.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"

DESCRIBE(DeviceSetting)

namespace {
constexpr const char* kStoredQuality = "com.Quenvar.vkrt.DeviceRender";

int32_t qualityOfDevice() {
  struct Rule {
    std::string_view platform;
    bool isPhone;
    int32_t middleFrom, highFrom;  // MB of memory
  };
  constexpr Rule kRules[] = {{"android", true, 2500, 3500}, {"ios", true, 1025, 1200}, {"windows", false, 2049, 4000}};
  const Rule* rule = std::ranges::find(kRules, eng::engine().options.platform, &Rule::platform);
  if (rule == std::end(kRules)) return 3;
  if (rule->isPhone && eng::deviceFact("graphicsType") == "OpenGLES2") return 1;
  // Memory that can't be read as a number counts as 0 and gives 1. On android 2499 gives 1, 2500
  // gives 2 and 3500 gives 3.
  const int32_t memory = tryParse<int32_t>(eng::deviceFact("memory")).value_or(0);
  return memory >= rule->highFrom ? 3 : memory >= rule->middleFrom ? 2 : 1;
}
}  // namespace

int32_t DeviceSetting::qualityType() {
  STATIC_GETTER(DeviceSetting, qualityType);
  if (!_hasInitial) GetDeviceConfig();
  return _qualityType;
}

void DeviceSetting::qualityType(int32_t value) {
  STATIC_SETTER(DeviceSetting, qualityType, value);
  _qualityType = value;
  ChangeACTSystemFXQuality();
}

void DeviceSetting::GetDeviceConfig() {
  SCRIPTED_STATIC(DeviceSetting, GetDeviceConfig);
  const int32_t stored = eng::preferences().getInt(kStoredQuality);
  _qualityType = stored != 0 ? stored : qualityOfDevice();
  ChangeACTSystemFXQuality();
  _hasInitial = true;
}

void DeviceSetting::ChangeACTSystemFXQuality() {
  SCRIPTED_STATIC(DeviceSetting, ChangeACTSystemFXQuality);
  // A value other than 1 or 2 reaches the actors as 3, yet is stored as it is.
  ACTSystemDriver::CurVisualQuality = _qualityType == 1 || _qualityType == 2 ? _qualityType : 3;
  eng::preferences().setInt(kStoredQuality, _qualityType);
}
