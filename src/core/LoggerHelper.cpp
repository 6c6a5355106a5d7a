/*
 * Connects the game's log to the engine's console and to the upload of reports. Creating GameLog
 * registers ProcessExceptionReport, which hands console lines back to that same log.
 */
#include "core/LoggerHelper.h"

#include "core/LoggerUploadUtils.h"
#include "engine/Engine.h"
#include "engine/mail.h"
#include "kernel/Method.h"

namespace GameLoader::Utils {

DESCRIBE(LoggerHelper)

namespace {
class GameLog : public Log {
 public:
  GameLog() : Log("log", "Zub") { eng::onConsoleLine(&LoggerHelper::ProcessExceptionReport); }
  // Unregistering keeps console lines from reaching a log that is being destroyed.
  ~GameLog() override { eng::onConsoleLine(nullptr); }

 private:
  void upload(const std::string& body) override {
    // The body is captured by value, since the posted task may run after the caller's string is
    // gone.
    eng::post([body] { LoggerUploadUtils::GetInstance().UploadBug(body); });
  }
};

// Scripts log by text alone.
template<auto Write> void script(const std::string& message) { Write(message, false); }
}  // namespace

Log& LoggerHelper::log() { return eng::single<GameLog>(); }

void LoggerHelper::ProcessExceptionReport(const std::string& message, const std::string& stack, eng::LineKind kind) {
  log().system(message, stack, kind);
}

// Up to 1000 stays in milliseconds; above that, parts that are zero are left out: 3661005 gives
// "1h1m1s5ms" and 3600000 gives "1h".
std::string LoggerHelper::formatTime(int64_t millSecondTime) {
  if (millSecondTime <= 1000) return toText(millSecondTime) + "ms";
  std::string text;
  auto part = [&](int64_t count, const char* unit) {
    if (count != 0) text += toText(count) + unit;
  };
  part(millSecondTime / 3'600'000, "h");
  part(millSecondTime / 60'000 % 60, "m");
  part(millSecondTime / 1000 % 60, "s");
  part(millSecondTime % 1000, "ms");
  return text;
}

OPEN_STATIC(LoggerHelper, Info, &script<&LoggerHelper::Info>);
OPEN_STATIC(LoggerHelper, Warning, &script<&LoggerHelper::Warning>);
OPEN_STATIC(LoggerHelper, Error, &script<&LoggerHelper::Error>);
OPEN_STATIC(LoggerHelper, Critical, &script<&LoggerHelper::Critical>);

}  // namespace GameLoader::Utils
