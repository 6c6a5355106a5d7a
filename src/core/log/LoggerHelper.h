#pragma once
#include "core/log/Log.h"

namespace GameLoader::Utils {

// The log of the running game: LoggerHelper::Info("..."). It also takes in what the engine prints on its console, and
// hands failures to the error report.
class LoggerHelper : public Object, public LogCalls<LoggerHelper> {
  CLASS(LoggerHelper, Object);
  STATIC_FIELD(bool, LISTEN_LOG, true);  // this and the next are for scripts
  STATIC_FIELD(std::vector<std::string>, lastLogs);

  static std::string formatTime(int64_t millSecondTime);  // "1h2m3s4ms" without the parts that are 0
  static void ProcessExceptionReport(const std::string& message, const std::string& stack, eng::LineKind kind);
  static void UploadLogFile();  // only scripts give it a body
  static Log& log();
};

}  // namespace GameLoader::Utils

using GameLoader::Utils::LoggerHelper;
