/*
 * Takes log calls of many forms and leads them to one Log. The static calls of LogCalls wrap their
 * argument in a LogText, which holds it as text and notes the caller, and hand it to the Log that
 * T::log() returns. That Log passes its entries to its LogWriter. The levels are an atomic bit set
 * and the filters sit behind atomic shared pointers, so one thread can change them while others
 * log.
 */
#pragma once
#include <memory>

#include "core/log/LogWriter.h"
#include "engine/system/Console.h"
#include "kernel/formats/Regex.h"
#include "kernel/MaybeText.h"

namespace GameLoader::Utils {

// The message of an entry: anything that has a text. It also notes who logs.
class LogText {
 public:
  // Default arguments are evaluated where the call is written. As a message turns into a LogText
  // at the call of Info() or Debug(), file_ and function_ name the code that logs and not
  // LogCalls.
  template<class T>
  LogText(const T& message, const char* file = __builtin_FILE(), const char* function = __builtin_FUNCTION())
      : file_(file), function_(function) {
    // Asked before string_view, because a char pointer converts to that too and a null pointer
    // must not reach its constructor. Null becomes an empty text here.
    if constexpr (std::is_convertible_v<const T&, const char*>) {
      const char* text = message;
      view_ = text ? text : "";
    } else if constexpr (std::is_convertible_v<const T&, std::string_view>) {
      // Only a view of the caller's string: it holds for the duration of the log call, so whoever
      // keeps the text longer must copy it.
      view_ = message;
    } else if constexpr (std::is_same_v<T, Text>) {
      view_ = message.view();
    } else {
      // The text made here belongs to made_, and view_ points into it.
      view_ = made_ = toText(message);
    }
  }
  // A copied view_ would still point into the made_ of the first object, and dangle once that one
  // is gone.
  LogText(const LogText&) = delete;

  std::string_view view() const { return view_; }
  std::string caller() const;  // "MarketManager.MarketBuy(): "

 private:
  std::string made_;
  std::string_view view_;
  const char *file_, *function_;
};

// One log: which entries pass, and their form. Any thread.
class Log {
 public:
  Log(std::string_view name, std::string_view pattern);
  virtual ~Log() = default;

  // Tests one bit of the set. With levels at 12, WARNING (4) and ERROR (8) pass, but 12 & 2 is 0
  // and INFO doesn't. NONE is 0 and never passes.
  bool has(LogLevel level) const { return levels & int32_t(level); }
  void debug(const LogText& message, bool showCaller);
  void debug(std::string_view channel, const LogText& message, bool showCaller);
  void say(LogLevel level, const LogText& message, bool showCaller);
  void fail(LogLevel level, const LogText& message, bool showStack);
  void except(const std::exception& error, std::string_view message);
  void system(const std::string& message, const std::string& stack, eng::LineKind kind);
  // All entries come through here. Those up to WARNING must match the pattern.
  void add(std::string body, LogLevel level, bool echo = true);

  void pattern(std::string_view pattern);  // empty: no filter
  void channel(const Text& name);          // of debug lines; only "" lets all pass
  // load() gives a shared pointer that keeps the string alive until it is copied, even if another
  // thread sets a new pattern meanwhile. A string must have been stored before, as the pointer is
  // followed unchecked.
  std::string pattern() const { return *patternText_.load(); }
  Text channel() const;

  // 63 is 1 + 2 + 4 + 8 + 16 + 32, so at first each level is on.
  std::atomic<int32_t> levels = 63;
  const Ref<LogWriter> writer;

 protected:
  virtual std::string ending() const { return {}; }  // of INFO entries
  virtual void upload(const std::string&) {}         // the body of a failure
  virtual void added(const LogEntry&) {}

 private:
  // The expression and its text are two separate atomics: a reader may for a moment see the new
  // one of the first and the old one of the second.
  std::atomic<std::shared_ptr<const Regex>> pattern_;
  std::atomic<std::shared_ptr<const std::string>> patternText_;
  std::atomic<std::shared_ptr<const Text>> channel_;
  std::atomic<uint64_t> index_ = 0;
};

// The calls that every log offers under its own name. T::log() is the log.
template<class T> class LogCalls {
 public:
  static void Debug(const LogText& message) { T::log().debug(message, true); }
  // Takes a real bool only. With a plain bool, Debug("channel", "text") would come here, since a
  // pointer turns into bool more readily than into a LogText, and the text would be lost.
  static void Debug(const LogText& message, std::same_as<bool> auto isShowStack) {
    T::log().debug(message, isShowStack);
  }
  static void Debug(std::string_view filter, const LogText& message, bool isShowStack = true) {
    T::log().debug(filter, message, isShowStack);
  }
  static void Info(const LogText& message, bool isShowStack = true) {
    T::log().say(LogLevel::INFO, message, isShowStack);
  }
  static void Warning(const LogText& message, bool isShowStack = true) {
    T::log().say(LogLevel::WARNING, message, isShowStack);
  }
  static void Error(const LogText& message, bool isShowStack = true) {
    T::log().fail(LogLevel::ERROR, message, isShowStack);
  }
  static void Critical(const LogText& message, bool isShowStack = true) {
    T::log().fail(LogLevel::CRITICAL, message, isShowStack);
  }
  static void Except(const std::exception& error, const LogText& message = "") {
    T::log().except(error, message.view());
  }

  static int32_t CurrentLogLevels() { return T::log().levels; }
  static void CurrentLogLevels(int32_t levels) { T::log().levels = levels; }
  static void SetRegEx(const Text& pattern) { T::log().pattern(pattern.view()); }
  static void SetDebugFilterStr(const Text& channel) { T::log().channel(channel); }
  static void Release() { T::log().writer->Release(); }
  static void UploadLogFile() { T::log().writer->UploadTodayLog(); }
};

}  // namespace GameLoader::Utils
