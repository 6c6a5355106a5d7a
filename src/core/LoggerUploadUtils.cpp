/*
 * Posts bug reports to a configured address, with the errorReport head and the player's dbId and
 * mapId put before the message. Both settings are read once, in the constructor.
 */
#include "core/LoggerUploadUtils.h"

#include "core/errorReport.h"
#include "engine/Engine.h"
#include "engine/time.h"
#include "kernel/format.h"
#include "storage/SystemConfig.h"

namespace GameLoader::Utils {

DESCRIBE(LoggerUploadUtils)

LoggerUploadUtils::LoggerUploadUtils()
    : UploadLogUrl(SystemConfig::GetValueInCfg("UploadLogUrl")),
      NeedUploadLog(SystemConfig::GetValueInCfg("NeedUploadLog") == "1") {}

LoggerUploadUtils& LoggerUploadUtils::GetInstance() { return eng::single<LoggerUploadUtils>(); }

void LoggerUploadUtils::UploadBug(const std::string& message) {
  float now = eng::frameRealTime();
  // The stamp starts at -10, so a report at time 0 passes: 0 - (-10) is 10, which is not below 10.
  // A refused message is dropped, not kept for later.
  if (!NeedUploadLog || UploadLogUrl.empty() || now - lastUploadTimeStamp < 10) return;
  lastUploadTimeStamp = now;
  std::string report = errorReport::head() + fmt(" dbid={0} mapid={1} ", dbId, mapId) + message + "\n";
  eng::web().post(UploadLogUrl, errorReport::form(report));  // whatever comes of it
}

}  // namespace GameLoader::Utils
