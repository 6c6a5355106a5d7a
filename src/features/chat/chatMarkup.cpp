#include "features/chat/chatMarkup.h"

#include <algorithm>

#include "kernel/text.h"

namespace chatMarkup {
namespace {

// How many digits stand there, none if there are more than `most`.
size_t digitsAt(std::string_view text, size_t at, size_t most) {
  size_t count = 0;
  while (at + count < text.size() && text[at + count] >= '0' && text[at + count] <= '9') count++;
  return count <= most ? count : 0;
}

size_t emojiLength(std::string_view text, size_t at) {
  if (!text.substr(at).starts_with("[E")) return 0;
  const size_t digits = digitsAt(text, at + 2, 2), end = at + 2 + digits;
  return digits && end < text.size() && text[end] == ']' ? end + 1 - at : 0;
}

// Where the numbers behind a comma end with their "]"; 0: that is no end of a link.
size_t linkEnd(std::string_view text, size_t comma) {
  constexpr size_t kMostDigits = 20;
  size_t at = comma + 1;
  for (int numbers = 0; numbers < 2; numbers++, at++) {
    const size_t digits = digitsAt(text, at, kMostDigits);
    at += digits;
    if (!digits || at >= text.size()) return 0;
    if (text[at] == ']') return at + 1;
    if (text[at] != ',') return 0;
  }
  return 0;
}

// Finds the end of the link that begins somewhere. Its text may hold anything but a line break, so the next end serves
// every "[" before it, and is looked for once.
class LinkEnds {
 public:
  explicit LinkEnds(std::string_view text) : text_(text) {}
  size_t after(size_t start) {
    while (comma_ <= start && comma_ != text_.npos) {
      comma_ = text_.find(',', std::max(comma_ + 1, start + 1));
      while (comma_ != text_.npos && !(end_ = linkEnd(text_, comma_))) comma_ = text_.find(',', comma_ + 1);
    }
    if (lineEnd_ <= start) lineEnd_ = std::min(text_.find('\n', start), text_.size());
    return comma_ < lineEnd_ ? end_ : 0;
  }

 private:
  const std::string_view text_;
  size_t comma_ = 0, end_ = 0, lineEnd_ = 0;
};

// At least two fields between semicolons, the last one a word; before it at most nine pieces of 1 to 300 characters.
bool isDataString(std::string_view bytes) {
  constexpr size_t kMostPieces = 9, kLongest = 300;
  const std::u16string content = toU16(bytes);
  const size_t last = content.rfind(u';');
  if (last == content.npos || content.size() - last - 1 > kLongest || last + 1 == content.size()) return false;
  const auto isWord = [](char16_t unit) { return isLetter(unit) || isDigit(unit) || unit == '_'; };
  if (!std::all_of(content.begin() + ptrdiff_t(last) + 1, content.end(), isWord)) return false;
  size_t start = 0;
  for (size_t piece = 0; piece < kMostPieces; piece++) {
    if (start > last) return true;
    const size_t end = content.rfind(u';', start + kLongest);
    if (end == content.npos || end <= start) return false;
    start = end + 1;
  }
  return start > last;
}

}  // namespace

std::vector<Token> tokensOf(std::string_view text) {
  std::vector<Token> tokens;
  LinkEnds ends(text);
  for (size_t at = text.find_first_of("[#"); at != text.npos; at = text.find_first_of("[#", at)) {
    Token token{Token::Emoji, at, emojiLength(text, at)};
    if (text[at] == '#')
      token = {Token::Loudspeaker, at, text.substr(at).starts_with(kLoudspeaker) ? kLoudspeaker.size() : 0};
    else if (!token.length)
      if (const size_t end = ends.after(at)) token = {Token::Link, at, end - at};
    if (token.length) tokens.push_back(token);
    at += std::max<size_t>(token.length, 1);
  }
  return tokens;
}

std::vector<std::string> dataStringsOf(std::string_view text) {
  std::vector<std::string> found;
  for (size_t at = text.find('['); at != text.npos;) {
    const size_t end = text.find_first_of("[]", at + 1);
    if (end == text.npos) break;
    if (text[end] == ']' && isDataString(text.substr(at + 1, end - at - 1)))
      found.emplace_back(text.substr(at, end + 1 - at));
    at = text.find('[', end);
  }
  return found;
}

// A type is a number of up to three digits behind a comma, with a "[" before it in its line.
template<class Take> static void eachLinkType(std::string_view text, Take take) {
  bool isInLink = false;
  for (size_t at = 0; at < text.size(); at++) {
    if (text[at] == '[') isInLink = true;
    if (text[at] == '\n') isInLink = false;
    if (text[at] != ',' || !isInLink) continue;
    const size_t digits = digitsAt(text, at + 1, 3), end = at + 1 + digits;
    if (digits && end < text.size() && (text[end] == ',' || text[end] == ']')) take(at + 1, digits);
  }
}

int32_t linkTypeOf(std::string_view link) {
  int32_t type = -1;
  eachLinkType(link, [&](size_t at, size_t length) {
    if (type < 0) type = parse<int32_t>(link.substr(at, length));
  });
  return std::max(type, 0);
}

// A text may have commas of its own, as in "[Meadow(12,24),9]".
std::string linkTextOf(std::string_view link) {
  size_t comma = link.find(',');
  while (comma != link.npos && linkEnd(link, comma) != link.size()) comma = link.find(',', comma + 1);
  return std::string(link.substr(1, std::min(comma, link.size()) - 1));
}

std::string replaceLinkTypes(std::string_view text, std::string_view by) {
  std::string result;
  size_t next = 0;
  eachLinkType(text, [&](size_t at, size_t length) {
    result.append(text, next, at - next).append(by);
    next = at + length;
  });
  return result.append(text, next);
}

}  // namespace chatMarkup
