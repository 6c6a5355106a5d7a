/*
 * Provides the start-up log, a Log without a filter. Its INFO lines end with the real time, and
 * entries from ERROR up are also handed to LogUploader.
 */
#include "core/log/DriverLogger.h"

#include "core/log/errorReport.h"
#include "core/log/LogUploader.h"
#include "engine/Engine.h"
#include "engine/system/mail.h"
#include "engine/time.h"

namespace GameLoader {

namespace {
class BootLog : public Utils::Log {
 public:
  BootLog() : Log("driver", "") {}

 private:
  std::string ending() const override { return "," + toTextG(eng::realTime()); }
  void added(const Utils::LogEntry& entry) override {
    if (entry.level < LoggerLevel::ERROR) return;
    // The line is built now and owned by the task, because Log::add moves the entry away right
    // after added() returns.
    eng::post([line = entry.line()] { LogUploader::GetInstance().UploadBug(errorReport::head() + line + "\n"); });
  }
};
}  // namespace

Utils::Log& DriverLogger::log() { return eng::single<BootLog>(); }

}  // namespace GameLoader
