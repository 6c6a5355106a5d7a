#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace eng {

// The lines of templates, scenes and animation controllers: a name, then words, two blanks of indent per level.
//   Label_txtTitle 300x30 @210,-30 "Market" fs=24 +eng.Outline color=000000ff
struct Word {
  std::string key;    // "fs" of fs=24, "=" of =List; empty for a plain word
  std::string value;  // without quotes and escapes
  bool quoted = false;
  size_t at = 0;  // its place in the text
};
struct WordLine {
  int depth = 0;
  std::string name;
  std::vector<Word> words;
  size_t at = 0;
};

// "node" for a text whose first line is "node 1"; empty when it is none of our formats.
std::string_view textFormat(std::string_view text);
// All lines below the first one, without comments and empty ones. Damage throws with line and column.
std::vector<WordLine> readWordLines(std::string_view text);
// In quotes where it has to be, or always.
std::string asWord(std::string_view text, bool inQuotes = false);

}  // namespace eng
