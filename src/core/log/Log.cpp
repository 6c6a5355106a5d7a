/*
 * Turns log calls into entries for a LogWriter. A call first checks its level with has(), then
 * builds a body from the level's head, the message and, where asked for, the caller or stack.
 * add() filters the lower levels, stamps the time, shows the entry to a derived log through
 * added() and passes it to the writer. Serious failures also go to upload(). The filter and the
 * channel are replaced as whole shared objects, so a thread that has loaded one can finish with
 * it.
 */
#include "core/log/Log.h"

#include "engine/Engine.h"
#include "engine/time.h"
#include "kernel/text.h"

namespace GameLoader::Utils {

// Each class has a source file of its name.
std::string LogText::caller() const {
  // "src/core/LuaTable.cpp" with function Add gives "LuaTable.Add(): ". Without a slash, rfind
  // gives npos, and npos + 1 is 0, so nothing is cut off.
  std::string_view file(file_);
  file.remove_prefix(file.rfind('/') + 1);
  return std::string(file.substr(0, file.find('.'))) + "." + function_ + "(): ";
}

// Without the log's own calls.
static std::string callStack() {
  std::string calls = ::Error("").stack() + "\n";
  size_t from = 0;
  // Drops leading lines as long as they contain both "GameLoader::" and "Log"; the first other
  // line and all after it stay.
  for (size_t end; (end = calls.find('\n', from)) != calls.npos; from = end + 1) {
    std::string_view call(calls.data() + from, end - from);
    if (!contains(call, "GameLoader::") || !contains(call, "Log")) break;
  }
  return calls.substr(from);
}

// On iOS and with a clock that only moves by hand, nothing happens beside the frame.
static LogWriter::Mode writerMode() {
  bool atOnce = eng::engine().options.platform == "ios" || eng::clock().manual();
  return atOnce ? LogWriter::AtOnce : LogWriter::Behind;
}

Log::Log(std::string_view name, std::string_view pattern) : writer(make<LogWriter>(name, writerMode())) {
  this->pattern(pattern);
  // The debug calls dereference channel_ without a check, so it must hold a text from the start.
  channel("");
}

void Log::pattern(std::string_view pattern) {
  patternText_ = std::make_shared<const std::string>(pattern);
  auto regex = std::make_shared<const Regex>(pattern);
  if (!*regex) eng::warn("the log's filter is no pattern: " + regex->error());
  // Null means no filter: a broken pattern lets every line through instead of none.
  pattern_ = *regex && !pattern.empty() ? regex : nullptr;
}

Text Log::channel() const { return *channel_.load(); }
void Log::channel(const Text& name) { channel_ = std::make_shared<const Text>(name); }

// A message without a channel shows only while no channel is chosen.
void Log::debug(const LogText& message, bool showCaller) {
  if (!has(LogLevel::DEBUG) || *channel_.load() != Text("")) return;
  std::string caller = showCaller ? message.caller() : "";
  // The index rises for each message that passes the checks above, including those that the filter
  // in add() then drops.
  add(" [DEBUG]: " + caller + std::string(message.view()) + " Index = " + toText(index_++), LogLevel::DEBUG);
}

void Log::debug(std::string_view channel, const LogText& message, bool showCaller) {
  if (!has(LogLevel::DEBUG)) return;
  auto wanted = channel_.load();
  // While the chosen channel is "", messages of all channels pass; once "net" is chosen, only
  // those of "net" do.
  if (*wanted == Text("") || *wanted == Text(channel)) say(LogLevel::DEBUG, message, showCaller);
}

static std::string head(LogLevel level) { return " [" + std::string(enumTypeOf(level).nameOf(int(level))) + "]: "; }

void Log::say(LogLevel level, const LogText& message, bool showCaller) {
  if (!has(level)) return;
  std::string body = head(level);
  if (showCaller) body += message.caller();
  body += message.view();
  if (level == LogLevel::INFO) body += ending();
  add(std::move(body), level);
}

void Log::fail(LogLevel level, const LogText& message, bool showStack) {
  if (!has(level)) return;
  std::string body = head(level) + std::string(message.view()) + "\n";
  if (showStack) body += callStack();
  if (level == LogLevel::ERROR) upload(body);  // before its echo on the console is taken in and offered, too
  add(std::move(body), level);
}

// The stack of the first cause.
static std::string innermostStack(const std::exception& error) {
  auto known = dynamic_cast<const ::Error*>(&error);
  if (!known) return {};
  // Follows the causes down to the last one. If that is not an ::Error, the result is empty, even
  // when errors further up have a stack.
  if (!known->cause()) return known->stack();
  try {
    std::rethrow_exception(known->cause());
  } catch (const std::exception& cause) {
    return innermostStack(cause);
  } catch (...) {
    return {};
  }
}

void Log::except(const std::exception& error, std::string_view message) {
  if (!has(LogLevel::EXCEPT)) return;
  std::string body = head(LogLevel::EXCEPT);
  if (!message.empty()) body += std::string(message) + "\n";
  body += error.what();
  if (const std::string stack = innermostStack(error); !stack.empty()) body += "\n" + stack;
  upload(body);
  // The head says EXCEPT, but the entry itself carries CRITICAL, and that is the level that
  // added() and the writer see.
  add(std::move(body), LogLevel::CRITICAL);
}

void Log::system(const std::string& message, const std::string& stack, eng::LineKind kind) {
  LogLevel level = kind == eng::LineKind::Error       ? LogLevel::ERROR
                   : kind == eng::LineKind::Warning   ? LogLevel::WARNING
                   : kind == eng::LineKind::Exception ? LogLevel::EXCEPT
                                                      : LogLevel::DEBUG;
  if (!has(level)) return;
  std::string body = " [SYS_" + std::string(enumTypeOf(level).nameOf(int(level))) + "]: " + message + "\n" + stack;
  // A line that comes in while the writer is complaining is not written, though it may still be
  // uploaded. The echo is off because the line came from the console and would return here. body
  // is copied, as upload needs it afterwards.
  if (!LogWriter::complaining()) add(body, level, false);
  if (level == LogLevel::ERROR || level == LogLevel::EXCEPT) upload(body);
}

// A match that throws counts as a match, so the line is kept rather than lost.
static bool matches(const Regex& pattern, const std::string& text) {
  try {
    return pattern.matches(text);
  } catch (const ::Error&) {  // too much work
    return true;
  }
}

void Log::add(std::string body, LogLevel level, bool echo) {
  // Only levels up to WARNING are filtered; anything above is written whatever the pattern says.
  if (level <= LogLevel::WARNING)
    if (auto pattern = pattern_.load(); pattern && !matches(*pattern, body)) return;
  LogEntry entry{eng::utcNow(), std::move(body), level, echo};
  // Has to come before the move below, which empties the entry.
  added(entry);
  writer->WriteLog(std::move(entry));
}

}  // namespace GameLoader::Utils
