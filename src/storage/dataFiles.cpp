#include "storage/dataFiles.h"

#include "engine/Engine.h"
#include "storage/SystemConfig.h"

static bool isPhone() {
  const std::string& platform = eng::engine().options.platform;
  return platform == "android" || platform == "ios";
}

DataFiles dataFiles() {
  if (eng::engine().options.platform == "other") return DataFiles::None;
  return isPhone() || SystemConfig::ReleaseMode ? DataFiles::Packed : DataFiles::Plain;
}

const char* packedMode() { return isPhone() ? "发布模式" : "开发模式下--发布模式"; }
