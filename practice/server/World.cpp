/*
 * Sorts the world's text into reactions: a line at the left edge names an event, and the indented
 * lines below it are kept in order. An event named twice collects both groups.
 */
#include "practice/server/World.h"

#include "kernel/text.h"

namespace practice {

World::World(const std::string& definitionFolder, const std::string& text, std::vector<int16_t> key)
    : definitions(definitionFolder), key(std::move(key)) {
  Words* lines = nullptr;
  for (const std::string& line : splitNonEmpty(text, "\n")) {
    if (trimmed(line).empty() || trimmed(line).front() == '#') continue;
    if (line.front() != ' ')
      lines = &reactions[trim(line)];
    else if (lines)
      lines->push_back(trim(line));
  }
}

}  // namespace practice
