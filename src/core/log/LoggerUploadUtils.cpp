#include "core/log/LoggerUploadUtils.h"

#include "core/log/errorReport.h"
#include "engine/Engine.h"
#include "engine/time.h"
#include "kernel/format.h"
#include "storage/SystemConfig.h"

namespace GameLoader::Utils {

DESCRIBE(LoggerUploadUtils)

void LoggerUploadUtils::UploadBug(const std::string& message) {
  // Asked each time: the first errors may come before the web configuration.
  const std::string url = SystemConfig::GetValueInCfg("UploadLogUrl");
  const float now = eng::frameRealTime();
  if (SystemConfig::GetValueInCfg("NeedUploadLog") != "1" || url.empty() || now - lastUploadTimeStamp < 10) return;
  lastUploadTimeStamp = now;
  std::string report = errorReport::head() + fmt(" dbid={0} mapid={1} ", dbId, mapId) + message + "\n";
  eng::web().post(url, errorReport::form(report));  // whatever comes of it
}

}  // namespace GameLoader::Utils
