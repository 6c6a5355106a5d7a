/*
 * Decodes, encodes, cuts, compares and classifies UTF-8 text. Most of it rests on one pair:
 * nextChar turns bytes into a code point and moves the position on, appendChar turns a code point
 * back into bytes, and both put U+FFFD in place of what is no character. Case mapping, comparison
 * and the 16-bit unit functions loop over nextChar, so broken bytes don't stop them. split,
 * replace and the search in u16find work on raw bytes instead.
 */
#include "kernel/text.h"

#include <locale.h>
#include <wctype.h>

#include <algorithm>
#include <cstring>

char32_t nextChar(std::string_view text, size_t& at) {
  if (at >= text.size()) throw IndexError();
  const char32_t lead = static_cast<uint8_t>(text[at++]);
  if (lead < 0x80) return lead;
  // The payload of a continuation byte; more than 6 bits when it is none.
  auto payload = [&](size_t i) -> char32_t {
    // XOR takes the top bit off 10xxxxxx and leaves 0 to 0x3F. Another byte comes out at 0x40 or
    // above, as does the 0x80 that stands for a byte past the end.
    return at + i < text.size() ? static_cast<uint8_t>(text[at + i]) ^ 0x80 : 0x80;
  };
  const char32_t a = payload(0), b = payload(1);
  if (lead < 0xE0) {
    if (lead >= 0xC2 && a < 0x40) {
      at += 1;
      return (lead & 0x1F) << 6 | a;
    }
  } else if (lead < 0xF0) {
    const char32_t c = (lead & 0xF) << 12 | a << 6 | b;
    // The lower bound turns away characters spelled longer than needed. E2 82 AC passes: 0x2000 |
    // 0x80 | 0x2C is U+20AC.
    if ((a | b) < 0x40 && c >= 0x800 && !isSurrogate(c)) {
      at += 2;
      return c;
    }
  } else {
    // The mask keeps bit 3 of the lead, so F8 to FF come out at 0x200000 or more and fail the
    // range check below.
    const char32_t d = payload(2), c = (lead & 0xF) << 18 | a << 12 | b << 6 | d;
    if ((a | b | d) < 0x40 && c >= 0x10000 && c <= 0x10FFFF) {
      at += 3;
      return c;
    }
  }
  // Only the lead has been consumed, so the bytes after it are tried anew: a cut-off E2 82 gives
  // two U+FFFD. Moving at least one byte per call is what lets the callers' loops end.
  return 0xFFFD;
}

void appendChar(std::string& text, char32_t c) {
  if (c > 0x10FFFF || isSurrogate(c)) c = 0xFFFD;
  if (c < 0x80) {
    text += static_cast<char>(c);
    return;
  }
  int more = c < 0x800 ? 1 : c < 0x10000 ? 2 : 3;
  constexpr int leads[] = {0, 0xC0, 0xE0, 0xF0};
  text += static_cast<char>(leads[more] | c >> 6 * more);
  while (more-- > 0) text += static_cast<char>(0x80 | (c >> 6 * more & 0x3F));
}

static std::vector<std::string> split(std::string_view text, std::string_view separator, bool keepEmpty) {
  std::vector<std::string> fields;
  for (size_t from = 0; from <= text.size();) {
    size_t end = separator.empty() ? text.size() : std::min(text.find(separator, from), text.size());
    if (keepEmpty || end > from) fields.emplace_back(text.substr(from, end - from));
    // At least 1, so that an empty separator gives the whole text as one field and the loop still
    // ends.
    from = end + std::max<size_t>(separator.size(), 1);
  }
  return fields;
}
std::vector<std::string> split(std::string_view text, std::string_view separator) {
  return split(text, separator, true);
}
std::vector<std::string> splitNonEmpty(std::string_view text, std::string_view separator) {
  return split(text, separator, false);
}

std::string_view trimmed(std::string_view text) {
  for (size_t next = 0; !text.empty() && isSpace(nextChar(text, next)); next = 0) text.remove_prefix(next);
  while (!text.empty()) {
    size_t last = text.size() - 1;
    while (last > 0 && (text[last] & 0xC0) == 0x80) last--;
    size_t end = last;
    // A character is the last one only if it reaches the end exactly: a space followed by a stray
    // continuation byte stays.
    if (!isSpace(nextChar(text, end)) || end != text.size()) break;
    text = text.substr(0, last);
  }
  return text;
}
std::string trim(std::string_view text) { return std::string(trimmed(text)); }

std::string replace(std::string_view text, std::string_view from, std::string_view to) {
  std::string result;
  size_t at = 0;
  // The search goes on behind the match in the source, so inserted text is not searched again:
  // "aaa" with "aa" to "b" gives "ba". An empty `from` leaves the text as it is.
  for (size_t found; !from.empty() && (found = text.find(from, at)) != text.npos; at = found + from.size())
    result.append(text, at, found - at).append(to);
  return result.append(text, at);
}

// One fixed table of letters for all languages, whatever the machine is set to.
static locale_t letters() {
  static const locale_t table = [] {
    locale_t all = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
    return all ? all : newlocale(LC_CTYPE_MASK, "C", nullptr);
  }();
  return table;
}
static char32_t lower(char32_t c) {
  if (c < 0x80) return c >= 'A' && c <= 'Z' ? c + 32 : c;
  return towlower_l(static_cast<wint_t>(c), letters());
}
static char32_t upper(char32_t c) {
  if (c < 0x80) return c >= 'a' && c <= 'z' ? c - 32 : c;
  return towupper_l(static_cast<wint_t>(c), letters());
}

template<class Change> static std::string mapped(std::string_view text, Change change) {
  std::string result;
  result.reserve(text.size());
  for (size_t at = 0; at < text.size();) appendChar(result, change(nextChar(text, at)));
  return result;
}
std::string lower(std::string_view text) {
  return mapped(text, [](char32_t c) { return lower(c); });
}
std::string upper(std::string_view text) {
  return mapped(text, [](char32_t c) { return upper(c); });
}
std::string validText(std::string_view bytes) {
  return mapped(bytes, [](char32_t c) { return c; });
}
std::string printable(std::string_view bytes) {
  return mapped(bytes, [](char32_t c) {
    const bool isControl = c < ' ' ? c != '\n' && c != '\t' : c >= 0x7F && c < 0xA0;
    return isControl ? char32_t(0xFFFD) : c;
  });
}

// Compares by the rank of each character; a text that ends first comes first.
template<class Rank> static int compareRanks(std::string_view a, std::string_view b, Rank rank) {
  for (size_t i = 0, k = 0;;) {
    if (i >= a.size() || k >= b.size()) return int(i < a.size()) - int(k < b.size());
    auto x = rank(nextChar(a, i)), y = rank(nextChar(b, k));
    if (x != y) return x < y ? -1 : 1;
  }
}

// Adding 0x110000 lifts U+E000 to U+FFFF above all other code points: U+FF01 ranks behind U+1F600,
// whose first unit is 0xD83D.
int compareOrdinal(std::string_view a, std::string_view b) {
  // In 16-bit units a character beyond them begins with a surrogate, which stands below U+E000.
  return compareRanks(a, b, [](char32_t c) { return c >= 0xE000 && c <= 0xFFFF ? c + 0x110000 : c; });
}

int compareNoCase(std::string_view a, std::string_view b) {
  return compareRanks(a, b, [](char32_t c) { return upper(c); });
}
bool equalNoCase(std::string_view a, std::string_view b) { return compareNoCase(a, b) == 0; }

int compareAlphabetical(std::string_view a, std::string_view b) {
  int order = compareRanks(a, b, [](char32_t c) -> char32_t {
    constexpr std::string_view signs = " _-,;:!?.'\"()[]{}@*/\\&#%`^+<=>|~$";  // fewer than the code of "0"
    // The range check has to come before the cast, which would turn U+0120 into 0x20, a space.
    size_t sign = c < 0x80 ? signs.find(static_cast<char>(c)) : signs.npos;
    return sign != signs.npos ? sign : lower(c);
  });
  return order ? order : compareOrdinal(b, a);  // only the case differs: small letters first
}

std::string toHex(std::string_view bytes) {
  std::string hex;
  hex.reserve(bytes.size() * 2);
  for (uint8_t byte : bytes) hex.append({"0123456789abcdef"[byte >> 4], "0123456789abcdef"[byte & 15]});
  return hex;
}

static int unitsOf(char32_t c) { return c > 0xFFFF ? 2 : 1; }

int u16len(std::string_view text) {
  int length = 0;
  for (size_t at = 0; at < text.size();) length += unitsOf(nextChar(text, at));
  return length;
}

std::string u16sub(std::string_view text, int start) { return u16sub(text, start, u16len(text) - start); }

std::string u16sub(std::string_view text, int start, int length) {
  if (start < 0 || length < 0) throw IndexError();
  const int64_t end = int64_t{start} + length;
  std::string part;
  int64_t unit = 0;
  // Even for length 0 this walks up to `start`, so a start outside the text throws.
  for (size_t at = 0; unit < end;) {
    if (at == text.size()) throw IndexError();
    char32_t c = nextChar(text, at);
    int64_t next = unit + unitsOf(c);
    // How many units of this character lie in the range. For "a", U+1F600, "b" with start 1 and
    // length 1 it is min(3, 2) - max(1, 1) = 1 of 2, so U+FFFD goes in, itself one unit.
    int64_t inside = std::min(next, end) - std::max<int64_t>(unit, start);
    if (inside > 0) appendChar(part, inside == next - unit ? c : 0xFFFD);
    unit = next;
  }
  return part;
}

char16_t u16at(std::string_view text, int index) {
  int unit = 0;
  for (size_t at = 0; index >= unit && at < text.size();) {
    char32_t c = nextChar(text, at);
    int next = unit + unitsOf(c);
    // 0xD7C0 is 0xD800 less 0x10000 >> 10. U+1F600 gives 0xD7C0 + 0x7D = 0xD83D, then 0xDC00 +
    // 0x200 = 0xDE00.
    if (index < next) return c <= 0xFFFF ? c : index == unit ? 0xD7C0 + (c >> 10) : 0xDC00 + (c & 0x3FF);
    unit = next;
  }
  throw IndexError();
}

int u16find(std::string_view text, std::string_view part, int start) {
  if (start < 0) throw IndexError();
  int skipped = 0;
  size_t from = 0;
  // A start inside a surrogate pair moves on behind that character, so `skipped` may exceed
  // `start`.
  while (skipped < start) {
    if (from == text.size()) throw IndexError();
    skipped += unitsOf(nextChar(text, from));
  }
  size_t found = text.find(part, from);
  return found == text.npos ? -1 : skipped + u16len(text.substr(from, found - from));
}

std::u16string toU16(std::string_view text) {
  std::u16string units;
  units.reserve(text.size());
  for (size_t at = 0; at < text.size();) {
    char32_t c = nextChar(text, at);
    if (c > 0xFFFF) units += static_cast<char16_t>(0xD7C0 + (c >> 10));
    units += static_cast<char16_t>(c > 0xFFFF ? 0xDC00 + (c & 0x3FF) : c);
  }
  return units;
}

std::string fromU16(std::u16string_view units) {
  std::string text;
  text.reserve(units.size());
  for (size_t i = 0; i < units.size(); i++) {
    char32_t c = units[i];
    bool pair = c >= 0xD800 && c < 0xDC00 && i + 1 < units.size() && units[i + 1] >= 0xDC00 && units[i + 1] < 0xE000;
    // Undoes the split of toU16: (0xD83D - 0xD7C0) << 10 is 0x1F400, plus 0x200 is U+1F600. A
    // surrogate without its partner goes to appendChar as it is and becomes U+FFFD.
    appendChar(text, pair ? ((c - 0xD7C0) << 10) + (units[++i] - 0xDC00) : c);
  }
  return text;
}

bool isSpace(char32_t c) {
  return c == ' ' || (c >= 9 && c <= 13) || c == 0x85 || c == 0xA0 || c == 0x1680 || (c >= 0x2000 && c <= 0x200A) ||
         c == 0x2028 || c == 0x2029 || c == 0x202F || c == 0x205F || c == 0x3000;
}
bool isDigit(char32_t c) { return c >= '0' && c <= '9'; }
bool isLetter(char32_t c) { return !isDigit(c) && iswalpha_l(static_cast<wint_t>(c), letters()); }
bool isPunctuation(char32_t c) {
  if (c >= 0xFF01 && c <= 0xFF5E) c -= 0xFEE0;  // full-width forms of ASCII
  // c > ' ' must stand before strchr, which would find 0 at the end of its string.
  if (c < 0x80) return c > ' ' && c < 0x7F && !isDigit(c) && !isLetter(c) && !strchr("$+<=>^`|~", static_cast<char>(c));
  // Both ends belong to a range. The gaps leave out U+2028 and U+2029, which are white space, and
  // U+2044.
  constexpr char32_t marks[][2] = {{0xA1, 0xA1},     {0xA7, 0xA7},     {0xAB, 0xAB},     {0xB6, 0xB7},
                                   {0xBB, 0xBB},     {0xBF, 0xBF},     {0x2010, 0x2027}, {0x2030, 0x2043},
                                   {0x2045, 0x2051}, {0x2053, 0x205E}, {0x3001, 0x3003}, {0x3008, 0x3011},
                                   {0x3014, 0x301F}, {0x30FB, 0x30FB}, {0xFF5F, 0xFF65}};
  return std::any_of(std::begin(marks), std::end(marks), [&](auto& range) { return c >= range[0] && c <= range[1]; });
}
