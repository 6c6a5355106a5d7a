#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

namespace GameLoader::Utils {

// Sends the failures that the game logs to the error-report service, at most one in ten seconds. The web configuration
// decides whether and where.
class LoggerUploadUtils : public Object, public Singleton<LoggerUploadUtils> {
  CLASS(LoggerUploadUtils, Object);
  STATIC_FIELD(std::string, dbId);             // of the player
  STATIC_FIELD(std::string, mapId);            // where the player is
  void UploadBug(const std::string& message);  // main thread

 private:
  float lastUploadTimeStamp = -10;
};

}  // namespace GameLoader::Utils

using GameLoader::Utils::LoggerUploadUtils;
