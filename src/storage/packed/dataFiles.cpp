/*
 * Chooses between packed and plain data files; the platform "other" is tested first, so it has
 * none even in releases.
 */
#include "storage/packed/dataFiles.h"

#include "engine/Engine.h"
#include "engine/system/application.h"
#include "storage/SystemConfig.h"

DataFiles dataFiles() {
  if (eng::engine().options.platform == "other") return DataFiles::None;
  return eng::isPhone() || SystemConfig::ReleaseMode ? DataFiles::Packed : DataFiles::Plain;
}

const char* packedMode() { return eng::isPhone() ? "发布模式" : "开发模式下--发布模式"; }
