/*
 * Holds the one log of the game and opens it to scripts. A script's call goes to a small wrapper
 * that turns its value into text and settles whether the caller is shown, then on through
 * LoggerHelper to the GameLog. Lines of the engine's console enter the same log through
 * ProcessExceptionReport, and the bodies of failures leave it for LoggerUploadUtils. The table at
 * the end binds the names that scripts see to these functions.
 */
#include "core/log/LoggerHelper.h"

#include "core/log/LoggerUploadUtils.h"
#include "engine/Engine.h"
#include "engine/system/mail.h"
#include "kernel/Method.h"

namespace GameLoader::Utils {

DESCRIBE(LoggerHelper)

namespace {
// Listens to the console for as long as it lives. The destructor takes the listener off first, so
// that no later console line is led to a log that is being destroyed.
class GameLog : public Log {
 public:
  GameLog() : Log("log", "Zub") { eng::onConsoleLine(&LoggerHelper::ProcessExceptionReport); }
  ~GameLog() override { eng::onConsoleLine(nullptr); }

 private:
  void upload(const std::string& body) override {
    // A failure may be logged on any thread but UploadBug wants the main one, so the call is
    // posted. The body is captured by value, as the reference need not outlive this call.
    eng::post([body] { LoggerUploadUtils::Instance()->UploadBug(body); });
  }
};

// Scripts log any value. The calls of the client that led to a script tell nothing, so they are shown only on request.
void debug(const Value& message) { LoggerHelper::Debug(toText(message), false); }
void debugShowing(const Value& message, bool isShowStack) { LoggerHelper::Debug(toText(message), isShowStack); }
void debugOn(const std::string& filter, const Value& message) { LoggerHelper::Debug(filter, toText(message), false); }
void debugOnShowing(const std::string& filter, const Value& message, bool isShowStack) {
  LoggerHelper::Debug(filter, toText(message), isShowStack);
}
// The target is a template argument, so each instance is a plain function whose address can be
// bound below. A default argument is lost when calling through a pointer, hence the explicit
// false.
template<auto Write> void writePlain(const Value& message) { Write(toText(message), false); }
template<auto Write> void writeShowing(const Value& message, bool isShowStack) { Write(toText(message), isShowStack); }
// LogCalls::Except takes an exception, so the script's value is wrapped in an Error that has its
// text.
void except(const Value& error) { LoggerHelper::Except(Error(toText(error))); }
void exceptWith(const Value& error, const Value& message) {
  LoggerHelper::Except(Error(toText(error)), toText(message));
}
// Goes straight to add(), past say() and fail(). The number is cast unchecked, so it should be one
// of the LogLevel bits, such as 4 for WARNING. writeEditorLog decides about the echo on the
// console.
void logLine(const std::string& message, int32_t level, bool writeEditorLog) {
  LoggerHelper::log().add(message, LogLevel(level), writeEditorLog);
}
void logEchoed(const std::string& message, int32_t level) { logLine(message, level, true); }
Text messageFilter() { return LoggerHelper::log().pattern(); }
Ref<LogWriter> writer() { return LoggerHelper::log().writer; }
Text debugFilter() { return LoggerHelper::log().channel(); }
}  // namespace

Log& LoggerHelper::log() { return eng::single<GameLog>(); }

void LoggerHelper::ProcessExceptionReport(const std::string& message, const std::string& stack, eng::LineKind kind) {
  log().system(message, stack, kind);
}

void LoggerHelper::UploadLogFile() {
  SCRIPTED_STATIC(LoggerHelper, UploadLogFile);
  // The qualifier is needed: this function hides the one of the base, and without it the call
  // would come back here for ever.
  LogCalls::UploadLogFile();
}

std::string LoggerHelper::formatTime(int64_t millSecondTime) {
  // Up to and including 1000 the number is shown as it is: 0 gives "0ms" and 1000 gives "1000ms",
  // while 1001 gives "1s1ms". Negative times end here too. Above that at least one part isn't 0,
  // so the text is never empty.
  if (millSecondTime <= 1000) return toText(millSecondTime) + "ms";
  std::string text;
  auto part = [&](int64_t count, const char* unit) {
    if (count != 0) text += toText(count) + unit;
  };
  // Hours are the largest unit and aren't cut at a day: 90'000'000 gives "25h".
  part(millSecondTime / 3'600'000, "h");
  part(millSecondTime / 60'000 % 60, "m");
  part(millSecondTime / 1000 % 60, "s");
  part(millSecondTime % 1000, "ms");
  return text;
}

// One name may be bound several times, once for each list of parameters that scripts can use.
OPEN_STATIC(LoggerHelper, Debug, &debug);
OPEN_STATIC(LoggerHelper, Debug, &debugShowing);
OPEN_STATIC(LoggerHelper, Debug, &debugOn);
OPEN_STATIC(LoggerHelper, Debug, &debugOnShowing);
OPEN_STATIC(LoggerHelper, Info, &writePlain<&LoggerHelper::Info>);
OPEN_STATIC(LoggerHelper, Info, &writeShowing<&LoggerHelper::Info>);
OPEN_STATIC(LoggerHelper, Warning, &writePlain<&LoggerHelper::Warning>);
OPEN_STATIC(LoggerHelper, Warning, &writeShowing<&LoggerHelper::Warning>);
OPEN_STATIC(LoggerHelper, Error, &writePlain<&LoggerHelper::Error>);
OPEN_STATIC(LoggerHelper, Error, &writeShowing<&LoggerHelper::Error>);
OPEN_STATIC(LoggerHelper, Critical, &writePlain<&LoggerHelper::Critical>);
OPEN_STATIC(LoggerHelper, Critical, &writeShowing<&LoggerHelper::Critical>);
OPEN_STATIC(LoggerHelper, Except, &except);
OPEN_STATIC(LoggerHelper, Except, &exceptWith);
OPEN_STATIC(LoggerHelper, Log, &logEchoed);
OPEN_STATIC(LoggerHelper, Log, &logLine);
OPEN_STATIC(LoggerHelper, SetRegEx, &LoggerHelper::SetRegEx);
OPEN_STATIC(LoggerHelper, SetDebugFilterStr, &LoggerHelper::SetDebugFilterStr);
OPEN_STATIC(LoggerHelper, Release, &LoggerHelper::Release);
OPEN_STATIC(LoggerHelper, formatTime, &LoggerHelper::formatTime);
// CurrentLogLevels is both getter and setter, so the cast has to pick the overload whose address
// is taken.
OPEN_STATIC_GETTER(LoggerHelper, CurrentLogLevels, static_cast<int32_t (*)()>(&LoggerHelper::CurrentLogLevels));
OPEN_STATIC_SETTER(LoggerHelper, CurrentLogLevels, static_cast<void (*)(int32_t)>(&LoggerHelper::CurrentLogLevels));
OPEN_STATIC_GETTER(LoggerHelper, LogWriter, &writer);
OPEN_STATIC_GETTER(LoggerHelper, MsgRegEx, &messageFilter);
OPEN_STATIC_SETTER(LoggerHelper, MsgRegEx, &LoggerHelper::SetRegEx);
OPEN_STATIC_GETTER(LoggerHelper, DebugFilterStr, &debugFilter);
OPEN_STATIC_SETTER(LoggerHelper, DebugFilterStr, &LoggerHelper::SetDebugFilterStr);

}  // namespace GameLoader::Utils
