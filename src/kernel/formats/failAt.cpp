/*
 * Turns a byte offset in a text into a line and a column, both counted from 1, and throws them
 * with the problem.
 */
#include "kernel/formats/failAt.h"

#include "kernel/format.h"
#include "kernel/text.h"

void failAt(std::string_view text, size_t offset, std::string_view problem) {
  std::string_view before = text.substr(0, offset);
  size_t lineStart = before.rfind('\n') + 1;  // 0 in the first line
  int column = 1;
  for (size_t at = lineStart; at < before.size(); column++) nextChar(before, at);
  throw FormatError(
      fmt("line {0}, column {1}: {2}", std::count(before.begin(), before.end(), '\n') + 1, column, problem));
}
