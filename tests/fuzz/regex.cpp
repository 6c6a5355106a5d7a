/*
 * Compiles the first line as a pattern and runs it over the rest; a pattern that does not compile
 * ends the run.
 */
#include "kernel/Error.h"
#include "kernel/formats/Regex.h"
#include "kernel/text.h"

// The pattern, a line feed, and the text.
extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  std::string_view input(data, size);
  size_t end = std::min(input.find('\n'), size);
  std::string_view pattern = input.substr(0, end), text = input.substr(std::min(end + 1, size));
  Regex regex(pattern);
  if (!regex) return 0;
  try {
    // One match may start at each byte and one at the end: three bytes allow four.
    if (regex.all(text).size() > text.size() + 1) abort();
    if (regex.replace(text, [](const RegexMatch& match) { return match.text; }) != validText(text)) abort();
  } catch (const Error&) {}
  return 0;
}
