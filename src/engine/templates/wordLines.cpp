/*
 * Splits text into lines of a name and words, without knowing what the words mean; asWord goes the
 * other way for a single word. readWordLines finds the line ends and gives each line to a
 * LineReader, which moves at_ towards end_. Both are places in the whole text, so errors and the
 * at members can be traced back to it.
 */
#include "engine/templates/wordLines.h"

#include "kernel/formats/failAt.h"
#include "kernel/text.h"

namespace eng {

namespace {
constexpr int kMaxDepth = 200;

class LineReader {
 public:
  LineReader(std::string_view text, size_t at, size_t end) : text_(text), at_(at), end_(end) {}

  bool read(WordLine& line) {
    size_t start = at_;
    while (at_ < end_ && text_[at_] == ' ') at_++;
    // Tested before the indent, so empty lines and comments may be indented in any way.
    if (at_ == end_ || text_[at_] == '#') return false;
    if ((at_ - start) % 2) failAt(text_, at_, "each level is indented by two blanks");
    line.at = at_;
    // The limit keeps the cast to int in range, and the one above kMaxDepth still lets
    // readWordLines see that there are too many levels.
    line.depth = int(std::min<size_t>((at_ - start) / 2, kMaxDepth + 1));
    line.name = text_[at_] == '"' ? quoted() : plain(" ");
    while (skipBlanks()) line.words.push_back(word());
    return true;
  }

 private:
  bool skipBlanks() {
    // Catches what follows a closing quote directly, as in "a"b.
    if (at_ < end_ && text_[at_] != ' ') failAt(text_, at_, "a blank is missing");
    while (at_ < end_ && text_[at_] == ' ') at_++;
    return at_ < end_;
  }

  Word word() {
    Word word;
    word.at = at_;
    if (text_[at_] == '=') {
      word.key = "=";
      at_++;
    } else if (text_[at_] != '"') {
      // What was read turns out to be the key if a "=" follows. The value then runs to the next
      // blank, so a=b=c has the key a and the value b=c.
      word.value = plain(" =");
      if (at_ == end_ || text_[at_] != '=') return word;
      word.key.swap(word.value);
      at_++;
    }
    // A line may end right after the "="; the value is then empty.
    word.quoted = at_ < end_ && text_[at_] == '"';
    word.value = word.quoted ? quoted() : plain(" ");
    return word;
  }

  std::string plain(std::string_view until) {
    size_t from = at_;
    while (at_ < end_ && until.find(text_[at_]) == until.npos) at_++;
    return std::string(text_.substr(from, at_ - from));
  }

  std::string quoted() {
    std::string value;
    size_t start = at_;
    for (at_++; at_ < end_ && text_[at_] != '"'; at_++) {
      if (text_[at_] != '\\') {
        value += text_[at_];
        continue;
      }
      // A backslash at the end of the line yields a blank, which is no known escape, so it fails
      // instead of reading past end_.
      char c = ++at_ < end_ ? text_[at_] : ' ';
      if (c != 'n' && c != 'r' && c != '"' && c != '\\')
        failAt(text_, at_ - 1, "an unknown escape: there are \\n \\r \\\" \\\\");
      value += c == 'n' ? '\n' : c == 'r' ? '\r' : c;
    }
    if (at_ >= end_) failAt(text_, start, "the quotes are not closed");
    at_++;
    return value;
  }

  std::string_view text_;
  size_t at_, end_;
};
}  // namespace

std::string_view textFormat(std::string_view text) {
  std::string_view first = trimmed(text.substr(0, std::min(text.find('\n'), size_t(64))));
  // The rest must be exactly " 1", so "node 10" is no match.
  for (std::string_view format : {"node", "scene", "anim", "pack", "font", "skin", "mesh", "material", "nav"})
    if (first.starts_with(format) && first.substr(format.size()) == " 1") return format;
  return {};
}

std::vector<WordLine> readWordLines(std::string_view text) {
  std::vector<WordLine> lines;
  // Starting at the first line break skips the first line; a text without any break has no lines
  // to read.
  for (size_t at = std::min(text.find('\n'), text.size()); at < text.size();) {
    size_t next = std::min(text.find('\n', ++at), text.size());
    size_t end = next > at && text[next - 1] == '\r' ? next - 1 : next;
    WordLine line;
    if (LineReader(text, at, end).read(line)) {
      // Only one level deeper than the last line kept is allowed, and the first line must be at
      // level 0.
      int most = lines.empty() ? 0 : lines.back().depth + 1;
      if (line.depth > most) failAt(text, line.at, "the line is indented too far");
      if (line.depth > kMaxDepth) failAt(text, line.at, "there are too many levels");
      lines.push_back(std::move(line));
    }
    at = next;
  }
  return lines;
}

std::string asWord(std::string_view text, bool inQuotes) {
  // A "#" at the front would read as a comment. A backslash alone needs no quotes, as escapes
  // count only within them.
  bool plain = !inQuotes && !text.empty() && text.front() != '#' && text.find_first_of(" \"\n\r") == text.npos;
  if (plain) return std::string(text);
  std::string all = "\"";
  for (char c : text) {
    if (c == '"' || c == '\\') all += '\\';
    if (c == '\n')
      all += "\\n";
    else if (c == '\r')
      all += "\\r";
    else
      all += c;
  }
  return all + '"';
}

}  // namespace eng
