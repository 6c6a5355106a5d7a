#pragma once
#include "kernel/Type.h"

namespace GameLoader::Utils {

// Sends the failures that the game logs to the error-report service, at most one in ten seconds. The web configuration
// decides whether and where, when the first one comes.
class LoggerUploadUtils : public Object {
  CLASS(LoggerUploadUtils, Object);
  STATIC_FIELD(std::string, dbId);   // of the player
  STATIC_FIELD(std::string, mapId);  // where the player is
  LoggerUploadUtils();
  static LoggerUploadUtils& GetInstance();

  void UploadBug(const std::string& message);  // main thread

 private:
  std::string UploadLogUrl;
  bool NeedUploadLog;
  float lastUploadTimeStamp = -10;
};

}  // namespace GameLoader::Utils

using GameLoader::Utils::LoggerUploadUtils;
