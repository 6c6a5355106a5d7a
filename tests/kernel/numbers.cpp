/*
 * Covers writing numbers as text, parsing them strictly, rounding, narrowing and dividing. Text
 * must be the shortest that reads back as the same value, except for the general form, which drops
 * the last digits. Input of a wrong shape throws FormatError and a value out of range throws
 * Overflow, and the tests keep the two apart. Only the low functions and parseOrZero accept what
 * does not fit.
 */
#include "kernel/numbers.h"

#include <gtest/gtest.h>

TEST(Numbers, ReadBackFromTheirShortestText) {
  // Doubles take an exponent from 1E+15 upwards and below 0.0001. Negative zero loses its sign in
  // the text but still compares equal when read back.
  const std::pair<double, const char*> doubles[] = {
      {0, "0"},
      {-0.0, "0"},
      {1, "1"},
      {-60, "-60"},
      {1.2, "1.2"},
      {0.0001, "0.0001"},
      {0.00001, "1E-05"},
      {0.1 + 0.2, "0.30000000000000004"},
      {1e14, "100000000000000"},
      {1e15, "1E+15"},
      {1.5e300, "1.5E+300"},
      {1234567890123456789.0, "1.2345678901234568E+18"},
      {-INFINITY, "-Infinity"},
      {NAN, "NaN"},
  };
  for (auto [x, text] : doubles) {
    EXPECT_EQ(toText(x), text);
    // NaN equals nothing, not even itself, so it needs a test of its own.
    EXPECT_TRUE(parse<double>(text) == x || std::isnan(x)) << text;
  }
  EXPECT_EQ(toText(1.1f), "1.1");
  // All eight digits are needed here, so the number is written out, while the smaller 10000000
  // below takes an exponent.
  EXPECT_EQ(toText(16777216.0f), "16777216");
  EXPECT_EQ(toText(1e7f), "1E+07");
  // Eight-bit integers are written as numbers, not as characters.
  EXPECT_EQ(toText(int8_t{-5}) + toText(uint8_t{200}) + toText(true), "-5200True");
  EXPECT_EQ(toText(std::numeric_limits<uint64_t>::max()), "18446744073709551615");
  EXPECT_EQ(toText(std::numeric_limits<int64_t>::min()), "-9223372036854775808");
}

TEST(Numbers, GeneralTextHidesTheNoise) {
  EXPECT_EQ(toTextG(0.1 + 0.2), "0.3");
  // The general form keeps 15 digits of a double and 7 of a float, so a float widened to double
  // shows its rounding error.
  EXPECT_EQ(toTextG(double{0.1f}), "0.100000001490116");
  EXPECT_EQ(toTextG(123456789.0f), "1.234568E+08");
  EXPECT_EQ(toTextG(9999999.0f), "9999999");
  EXPECT_EQ(toTextG(0.00001f), "1E-05");
  EXPECT_EQ(toTextG(1e15), "1E+15");
}

// Runs parse and gives its value as text or the kind of its failure as a word. It also checks that
// tryParse has a value exactly when parse does not throw.
template<class T> static std::string outcome(const char* text) {
  std::string result;
  try {
    result = toText(parse<T>(text));
  } catch (const FormatError&) {
    result = "form";
  } catch (const Overflow&) {
    result = "overflow";
  }
  EXPECT_EQ(tryParse<T>(text).has_value(), result != "form" && result != "overflow") << text;
  return result;
}

TEST(Numbers, ParseStrictly) {
  using Read = std::string (*)(const char*);
  const struct {
    Read read;
    const char *text, *result;
  } cases[] = {
      {outcome<int32_t>, " +12\t", "12"},
      {outcome<int32_t>, "-2147483648", "-2147483648"},
      {outcome<int32_t>, "2147483648", "overflow"},
      {outcome<int64_t>, "99999999999999999999", "overflow"},
      {outcome<uint8_t>, "256", "overflow"},
      {outcome<uint32_t>, "-1", "overflow"},
      {outcome<uint64_t>, "-0", "0"},
      {outcome<int32_t>, "", "form"},
      {outcome<int32_t>, " ", "form"},
      {outcome<int32_t>, "1.0", "form"},
      {outcome<int32_t>, "1 2", "form"},
      {outcome<int32_t>, "+-1", "form"},
      {outcome<int32_t>, "0x10", "form"},
      {outcome<float>, " -.5 ", "-0.5"},
      {outcome<float>, "1e39", "overflow"},
      {outcome<float>, "1e-60", "0"},
      {outcome<double>, "+1.5E3", "1500"},
      {outcome<double>, "1e-99999999999999999999", "0"},
      {outcome<double>, "1e99999999999999999999", "overflow"},
      {outcome<double>, "1,5", "form"},
      {outcome<double>, "--1", "form"},
      {outcome<double>, "inf", "form"},
      {outcome<double>, "1e", "form"},
      {outcome<bool>, " tRue", "True"},
      {outcome<bool>, "1", "form"},
  };
  for (auto& c : cases) EXPECT_EQ(c.read(c.text), c.result) << c.text;
  EXPECT_EQ(parseOrZero<int>("12a"), 0);
  EXPECT_EQ(parseHex("00fF"), 255u);
  EXPECT_THROW(parseHex("-1"), FormatError);
}

TEST(Numbers, RoundHalvesToEven) {
  EXPECT_EQ(roundEven<int32_t>(2.5), 2);
  EXPECT_EQ(roundEven<int32_t>(3.5), 4);
  EXPECT_EQ(roundEven(-2.5), -2);
  EXPECT_EQ(roundEven<float>(0.5), 0.0f);
  // 12.25 is exact in binary, so this is a true half and goes to the even digit 2.
  EXPECT_EQ(roundDecimals(12.25, 1), 12.2);
  // 255.5 rounds to the even 256, one more than the type holds.
  EXPECT_THROW(roundEven<uint8_t>(255.5), Overflow);
}

TEST(Numbers, NarrowOnlyWhatFits) {
  // The fraction is cut before the range is checked, so this still fits.
  EXPECT_EQ(trunc32(-2147483648.9), std::numeric_limits<int32_t>::min());
  EXPECT_THROW(trunc32(2147483648.0), Overflow);
  // 2 to the power of 63 is one more than the largest int64_t.
  EXPECT_THROW(trunc64(0x1p63), Overflow);
  EXPECT_THROW(trunc64(NAN), Overflow);
  EXPECT_THROW(narrow<uint32_t>(-1), Overflow);
  EXPECT_EQ(narrow<uint32_t>(-0.5), 0u);
  EXPECT_THROW(narrow<int8_t>(128u), Overflow);
  // Cutting gives -1, whose lowest byte is 255.
  EXPECT_EQ(low8(-1.5), 255);
  EXPECT_EQ(low16(65537.9f), 1);
  EXPECT_EQ(low32(int64_t{0x1'0000'0007}), 7u);
  // NaN and numbers far out of range give 0 instead of throwing.
  EXPECT_EQ(low32(NAN) + low32(1e30), 0u);
}

TEST(Numbers, DivideOrThrow) {
  // Division cuts toward zero and the remainder takes the sign of the dividend: -7 = -3 * 2 - 1.
  EXPECT_EQ(divide(-7, 2), -3);
  EXPECT_EQ(modulo(-7, 2), -1);
  EXPECT_EQ(divide(7u, 2), 3u);
  // The divisor does not fit the 32 bits of the dividend and must not be cut to 0.
  EXPECT_THROW(divide(7, int64_t{1} << 32), Overflow);
  EXPECT_THROW(divide(1, 0), DivisionByZero);
  EXPECT_THROW(modulo(1u, 0), DivisionByZero);
  // The quotient would be one more than the largest value. The remainder below is 0, though the
  // plain operator is undefined for it.
  EXPECT_THROW(divide(std::numeric_limits<int32_t>::min(), -1), Overflow);
  EXPECT_EQ(modulo(std::numeric_limits<int64_t>::min(), -1), 0);
}
