#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "kernel/numbers.h"

// Text is UTF-8. Positions and lengths of the u16 functions count 16-bit units, all others count bytes.

std::vector<std::string> split(std::string_view text, std::string_view separator);  // "a,,b" has three fields, "" one
std::vector<std::string> splitNonEmpty(std::string_view text, std::string_view separator);  // "a,,b" has two, "" none
std::string trim(std::string_view text);          // without white space at both ends
std::string_view trimmed(std::string_view text);  // the same, looking into `text`, which must outlive it
std::string replace(std::string_view text, std::string_view from, std::string_view to);  // every occurrence
// The parts, texts or anything that toText takes, with the separator between them.
template<class List> std::string join(const List& parts, std::string_view separator) {
  std::string all;
  for (const auto& part : parts) {
    if (&part != &*std::begin(parts)) all += separator;
    if constexpr (std::is_convertible_v<decltype(part), std::string_view>)
      all += std::string_view(part);
    else
      all += toText(part);
  }
  return all;
}

inline bool startsWith(std::string_view text, std::string_view start) { return text.starts_with(start); }
inline bool endsWith(std::string_view text, std::string_view end) { return text.ends_with(end); }
inline bool contains(std::string_view text, std::string_view part) { return text.find(part) != text.npos; }

// Below, equal to or above 0 like a - b.
int compareOrdinal(std::string_view a, std::string_view b);       // by 16-bit units
int compareNoCase(std::string_view a, std::string_view b);        // the same, letter case ignored
int compareAlphabetical(std::string_view a, std::string_view b);  // signs, digits, letters: "_a" "1" "a" "A" "b"
bool equalNoCase(std::string_view a, std::string_view b);

std::string lower(std::string_view text);
std::string upper(std::string_view text);
std::string toHex(std::string_view bytes);  // lower case, two digits per byte

// A cut through a character beyond 16 bits (an emoji) leaves U+FFFD in place of its half: lengths stay as asked for.
// Positions outside the text throw IndexError.
int u16len(std::string_view text);
std::string u16sub(std::string_view text, int start);
std::string u16sub(std::string_view text, int start, int length);
char16_t u16at(std::string_view text, int index);
int u16find(std::string_view text, std::string_view part, int start = 0);  // -1 when it is not there
// For work that walks over positions: convert once.
std::u16string toU16(std::string_view text);
std::string fromU16(std::u16string_view units);

// Code points. Each byte that belongs to no valid character reads as U+FFFD.
char32_t nextChar(std::string_view text, size_t& at);  // reads the one at byte `at` and moves behind it
void appendChar(std::string& text, char32_t c);        // what is no character becomes U+FFFD
std::string validText(std::string_view bytes);         // bytes from outside as valid UTF-8
// The same for a terminal, which obeys control characters: all but line feed and tab become U+FFFD.
std::string printable(std::string_view bytes);

bool isSpace(char32_t c);
bool isDigit(char32_t c);  // 0 to 9
bool isLetter(char32_t c);
bool isPunctuation(char32_t c);  // marks of all scripts; not symbols such as "+" and "$"
inline bool isSurrogate(char32_t c) { return c >= 0xD800 && c < 0xE000; }
