#pragma once
#include <cmath>
#include <cstdint>
#include <limits>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>

#include "kernel/Error.h"

// Whole numbers of any width; bool and the character types are none.
template<class T>
concept Integer =
    std::is_integral_v<T> && !std::is_same_v<T, bool> && !std::is_same_v<T, char> && !std::is_same_v<T, wchar_t> &&
    !std::is_same_v<T, char8_t> && !std::is_same_v<T, char16_t> && !std::is_same_v<T, char32_t>;
template<class T>
concept Number = Integer<T> || std::is_same_v<T, float> || std::is_same_v<T, double>;

// The same number as a T, cut toward zero; what a T cannot hold throws Overflow.
template<Integer T, Number From> constexpr T narrow(From x) {
  if constexpr (Integer<From>) {
    if (!std::in_range<T>(x)) throw Overflow();
    return static_cast<T>(x);
  } else {
    constexpr double low = static_cast<double>(std::numeric_limits<T>::min());
    constexpr double beyond = 2.0 * static_cast<double>(std::numeric_limits<T>::max() / 2 + 1);
    double whole = std::trunc(static_cast<double>(x));
    if (!(whole >= low && whole < beyond)) throw Overflow();  // NaN fails too
    return static_cast<T>(whole);
  }
}
inline int32_t trunc32(double x) { return narrow<int32_t>(x); }
inline int64_t trunc64(double x) { return narrow<int64_t>(x); }

// Cut toward zero, then only the low bits are kept: never throws. Beyond 64 bits nothing is left: 0.
template<Number T> constexpr uint64_t low64(T x) {
  if constexpr (Integer<T>)
    return static_cast<uint64_t>(x);
  else
    return x >= -0x1p63 && x < 0x1p63 ? static_cast<uint64_t>(static_cast<int64_t>(x)) : 0;
}
template<Number T> constexpr uint32_t low32(T x) { return static_cast<uint32_t>(low64(x)); }
template<Number T> constexpr uint16_t low16(T x) { return static_cast<uint16_t>(low64(x)); }
template<Number T> constexpr uint8_t low8(T x) { return static_cast<uint8_t>(low64(x)); }

// The nearest whole number, halves to the even neighbour: roundEven<int32_t>(2.5) is 2. Throws Overflow like narrow.
template<Number T = int64_t> T roundEven(double x) {
  double whole = std::nearbyint(x);
  if constexpr (Integer<T>)
    return narrow<T>(whole);
  else
    return static_cast<T>(whole);
}
// Rounded to that many decimals, halves to even: roundDecimals(12.25, 1) is 12.2.
double roundDecimals(double x, int decimals);

// a / b and a % b of integers: 0 throws DivisionByZero, a result or a b that does not fit a's type throws Overflow.
template<Integer T, Integer B> constexpr T divide(T a, B b) {
  if (b == 0) throw DivisionByZero();
  const T by = narrow<T>(b);
  if (std::is_signed_v<T> && by == static_cast<T>(-1) && a == std::numeric_limits<T>::min()) throw Overflow();
  return static_cast<T>(a / by);
}
template<Integer T, Integer B> constexpr T modulo(T a, B b) {
  if (b == 0) throw DivisionByZero();
  const T by = narrow<T>(b);
  if (std::is_signed_v<T> && by == static_cast<T>(-1)) return 0;  // the smallest number has no quotient
  return static_cast<T>(a % by);
}

// "12", "-0.5", "1E-05", "NaN", "-Infinity", "True": the shortest text that reads back as the same number.
std::string toText(int64_t x);
std::string toText(uint64_t x);
std::string toText(float x);
std::string toText(double x);
template<class T>
requires(Integer<T> || std::is_same_v<T, bool>) std::string toText(T x) {
  if constexpr (std::is_same_v<T, bool>)
    return x ? "True" : "False";
  else if constexpr (std::is_signed_v<T>)
    return toText(int64_t{x});
  else
    return toText(uint64_t{x});
}
// At most 7 or 15 digits: hides the noise of computed values. The default text of numbers on screen and in old files.
std::string toTextG(float x);
std::string toTextG(double x);

// Reads a number or a bool ("true" in any letter case) with blanks around it allowed, and nothing else.
template<class T> std::optional<T> tryParse(std::string_view text);
template<class T> T parse(std::string_view text);        // throws FormatError or Overflow
template<class T> T parseOrZero(std::string_view text);  // 0 or false for whatever can't be read
uint64_t parseHex(std::string_view text);                // "ff", "00FF"; throws FormatError or Overflow

enum class Parsed : uint8_t { Ok, NoNumber, TooLarge };
Parsed parseNumber(std::string_view text, int64_t& x);
Parsed parseNumber(std::string_view text, uint64_t& x);
Parsed parseNumber(std::string_view text, float& x);
Parsed parseNumber(std::string_view text, double& x);
Parsed parseNumber(std::string_view text, bool& x);
template<Integer T> Parsed parseNumber(std::string_view text, T& x) {
  std::conditional_t<std::is_signed_v<T>, int64_t, uint64_t> wide = 0;
  Parsed result = parseNumber(text, wide);
  if (result == Parsed::Ok && !std::in_range<T>(wide)) return Parsed::TooLarge;
  x = static_cast<T>(wide);
  return result;
}
[[noreturn]] void failParse(std::string_view text, Parsed why);

template<class T> std::optional<T> tryParse(std::string_view text) {
  T x{};
  if (parseNumber(text, x) != Parsed::Ok) return std::nullopt;
  return x;
}
template<class T> T parse(std::string_view text) {
  T x{};
  if (Parsed result = parseNumber(text, x); result != Parsed::Ok) failParse(text, result);
  return x;
}
template<class T> T parseOrZero(std::string_view text) { return tryParse<T>(text).value_or(T{}); }
