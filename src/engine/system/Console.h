#pragma once
#include <mutex>
#include <string>
#include <string_view>
#include <vector>

namespace eng {

// The engine's console: not the game's own log, which echoes into it and captures it. Any thread.
enum class LineKind : uint8_t { Error = 0, Assertion = 1, Warning = 2, Plain = 3, Exception = 4 };

void print(std::string_view text);
void warn(std::string_view text);
void error(std::string_view text);
void exception(std::string_view text, std::string_view stack = {});
// The error being handled, with its stack. `where` tells whose call failed. Call inside a catch block.
void printCurrentError(std::string_view where);
// For what a destructor does, and must not throw: a script may stand behind any call.
template<class F> void printErrors(std::string_view where, F&& call) {
  try {
    call();
  } catch (...) {
    printCurrentError(where);
  }
}

// Gets every line with its stack text, on the printing thread; it may print itself. There is one such place.
using LineCallback = void (*)(const std::string& text, const std::string& stack, LineKind kind);
void onConsoleLine(LineCallback callback);

struct ConsoleLine {
  std::string text;
  LineKind kind;
};
std::vector<ConsoleLine> consoleLines();  // the last thousand, for tests and tools
void clearConsole();
bool consoleHas(std::string_view part);
void echoConsole(bool on, bool plainToo = true);  // to the terminal as well; on by default

}  // namespace eng
