/*
 * Keeps the last thousand printed lines, echoes them to the terminal and hands them to one
 * listener. The print functions end in add(), which makes the text printable, stores it under the
 * lock, and then echoes it and calls back. The lock guards the kept lines alone; the listener and
 * the echo switches are atomics, so they can change while other threads print.
 */
#include "engine/system/Console.h"

#include <atomic>
#include <cstdio>
#include <deque>

#include "kernel/Error.h"
#include "kernel/text.h"

namespace eng {

namespace {
std::mutex lock;
std::deque<ConsoleLine> kept;
std::atomic<LineCallback> listener = nullptr;
std::atomic<bool> echo = true, echoPlain = true;

void add(std::string_view text, std::string_view stack, LineKind kind) {
  const std::string line = printable(text), calls = printable(stack);  // players' words may be in it
  {
    // The lock ends with this block, so a listener that prints or reads the kept lines doesn't
    // wait for itself.
    std::lock_guard guard(lock);
    kept.push_back({line, kind});
    if (kept.size() > 1000) kept.pop_front();
  }
  if (echo && (echoPlain || kind != LineKind::Plain)) {
    // Indexed by LineKind, so the order must follow the enum: Warning is 2 and gives "warning: ".
    static constexpr const char* marks[] = {"error: ", "assertion: ", "warning: ", "", "exception: "};
    std::fprintf(kind == LineKind::Plain ? stdout : stderr, "%s%s\n%s%s", marks[int(kind)], line.c_str(), calls.c_str(),
                 calls.empty() ? "" : "\n");
  }
  if (LineCallback callback = listener) callback(line, calls, kind);
}
}  // namespace

void print(std::string_view text) { add(text, {}, LineKind::Plain); }
void warn(std::string_view text) { add(text, {}, LineKind::Warning); }
void error(std::string_view text) { add(text, {}, LineKind::Error); }
void exception(std::string_view text, std::string_view stack) { add(text, stack, LineKind::Exception); }

void printCurrentError(std::string_view where) {
  std::string text = describeCurrentError();
  // The first line is the message, the rest its stack.
  size_t end = text.find('\n');
  exception(std::string(where) + ": " + text.substr(0, end), end == text.npos ? "" : text.substr(end + 1));
}

void onConsoleLine(LineCallback callback) { listener = callback; }

std::vector<ConsoleLine> consoleLines() {
  std::lock_guard guard(lock);
  return {kept.begin(), kept.end()};
}

void clearConsole() {
  std::lock_guard guard(lock);
  kept.clear();
}

bool consoleHas(std::string_view part) {
  std::lock_guard guard(lock);
  for (auto& line : kept)
    if (line.text.find(part) != line.text.npos) return true;
  return false;
}

void echoConsole(bool on, bool plainToo) {
  echo = on;
  echoPlain = plainToo;
}

}  // namespace eng
