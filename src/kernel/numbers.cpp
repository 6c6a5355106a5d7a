/*
 * Converts numbers to text and back, and rounds to decimals. The parseNumber overloads tidy the
 * text and read it, through readInteger or readReal for numbers, and report the outcome as a
 * Parsed value without throwing. parseHex instead hands a failure to failParse, which turns it
 * into an exception. Text must be used up to its last character to count as a number.
 */
#include "kernel/numbers.h"

#include <algorithm>
#include <charconv>

#include "kernel/Digits.h"
#include "kernel/text.h"

// Under the default rounding mode halves go to the even neighbour: 0.125 to two decimals becomes
// 12.5, then 12, then 0.12. NaN and infinities come back unchanged.
double roundDecimals(double x, int decimals) {
  double scale = std::pow(10.0, decimals);
  return std::abs(x) < 1e15 ? std::nearbyint(x * scale) / scale : x;  // larger ones have no decimals
}

namespace {
template<class T> std::string integerText(T x) {
  // The longest results, such as the lowest int64, take 20 characters, so to_chars cannot run out
  // of room.
  char text[24];
  return {text, std::to_chars(text, text + sizeof text, x).ptr};
}

template<class T> std::string realText(T x, int plain, bool shortest) {
  // Digits only gets finite values. readReal accepts these same words.
  if (std::isnan(x)) return "NaN";
  if (std::isinf(x)) return x < 0 ? "-Infinity" : "Infinity";
  Digits digits = shortest ? Digits(x) : Digits(x, plain);
  std::string text;
  digits.appendGeneral(text, std::max(plain, digits.count()));
  return text;
}
}  // namespace

std::string toText(int64_t x) { return integerText(x); }
std::string toText(uint64_t x) { return integerText(x); }
std::string toText(float x) { return realText(x, 7, true); }
std::string toText(double x) { return realText(x, 15, true); }
std::string toTextG(float x) { return realText(x, 7, false); }
std::string toTextG(double x) { return realText(x, 15, false); }

namespace {
template<class T> Parsed readInteger(std::string_view text, T& x, int base) {
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), x, base);
  // from_chars passes over all the digits even on overflow, so a long number followed by a letter
  // is NoNumber, not TooLarge.
  if (end != text.data() + text.size() || error == std::errc::invalid_argument) return Parsed::NoNumber;
  return error == std::errc() ? Parsed::Ok : Parsed::TooLarge;
}

// Of a number that is too large or too small for its type: is it below 1?
bool isTiny(std::string_view text) {
  size_t e = std::min(text.find_first_of("eE"), text.size());
  std::string_view digits = text.substr(0, e);
  int64_t exponent = 0;
  if (e < text.size()) {
    text.remove_prefix(e + 1);
    if (text.starts_with('+')) text.remove_prefix(1);
    // An exponent beyond int64 settles the answer by its sign alone.
    if (readInteger(text, exponent, 10) == Parsed::TooLarge) return text.starts_with('-');
  }
  auto first = static_cast<int64_t>(digits.find_first_not_of("0."));
  auto point = static_cast<int64_t>(std::min(digits.find('.'), digits.size()));
  // Counts roughly how far the first nonzero digit stands before the point: 1e400 gives 1 - 0 +
  // 400, 0.001e-400 gives 1 - 4 - 400.
  return point - first + exponent <= 0;
}

template<class T> Parsed readReal(std::string_view text, T& x) {
  text = trimmed(text);
  bool negative = text.starts_with('-');
  if (negative || text.starts_with('+')) text.remove_prefix(1);
  if (text == "Infinity")
    x = std::numeric_limits<T>::infinity();
  else if (text == "NaN")
    x = std::numeric_limits<T>::quiet_NaN();
  else if (text.empty() || text[0] == '-' || text.find_first_not_of("0123456789.eE+-") != text.npos)
    return Parsed::NoNumber;
  else {
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), x);
    if (end != text.data() + text.size() || error == std::errc::invalid_argument) return Parsed::NoNumber;
    if (error == std::errc::result_out_of_range) {
      // Too small is no failure: 1e-400 reads as 0, while 1e400 is TooLarge.
      if (!isTiny(text)) return Parsed::TooLarge;
      x = 0;
    }
  }
  if (negative) x = -x;
  return Parsed::Ok;
}
}  // namespace

Parsed parseNumber(std::string_view text, int64_t& x) {
  text = trimmed(text);
  // from_chars refuses a plus, so it is removed here, but "+-5" keeps it and is refused instead of
  // reading as -5.
  if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
  return readInteger(text, x, 10);
}

Parsed parseNumber(std::string_view text, uint64_t& x) {
  text = trimmed(text);
  bool negative = text.starts_with('-');
  if (negative || text.starts_with('+')) text.remove_prefix(1);
  Parsed result = readInteger(text, x, 10);
  // "-0" is accepted. "-5" is TooLarge, though x already holds 5, so callers must look at the
  // result first.
  return result == Parsed::Ok && negative && x != 0 ? Parsed::TooLarge : result;
}

Parsed parseNumber(std::string_view text, float& x) { return readReal(text, x); }
Parsed parseNumber(std::string_view text, double& x) { return readReal(text, x); }

Parsed parseNumber(std::string_view text, bool& x) {
  text = trimmed(text);
  // x becomes false even when the text is neither word.
  x = equalNoCase(text, "True");
  return x || equalNoCase(text, "False") ? Parsed::Ok : Parsed::NoNumber;
}

// Takes bare digits only: blanks, a sign or a 0x prefix throw FormatError, and a value above 64
// bits throws Overflow.
uint64_t parseHex(std::string_view text) {
  uint64_t x = 0;
  if (Parsed result = readInteger(text, x, 16); result != Parsed::Ok) failParse(text, result);
  return x;
}

// Never returns; any reason other than TooLarge becomes a FormatError.
void failParse(std::string_view text, Parsed why) {
  std::string quoted = "\"" + std::string(text) + "\"";
  if (why == Parsed::TooLarge) throw Overflow(quoted + " is out of range");
  throw FormatError(quoted + " is no number");
}
