/*
 * Fills numbered places in format texts and compares the results with exact strings. The same
 * rules are run with plain arguments, with a type that has its own toText, and with values boxed
 * in Value. A broken format makes fmt throw, while fmtSoft leaves the broken place as text.
 */
#include "kernel/format.h"

#include <gtest/gtest.h>

#include <cmath>

#include "kernel/Error.h"
#include "kernel/Value.h"

namespace {
struct Point {
  int x;
};
// Declared after the header of fmt, so a template there can find it only through the namespace of
// Point.
std::string toText(const Point& p) { return "<" + std::to_string(p.x) + ">"; }
}  // namespace

TEST(Format, FillsPlaces) {
  // A width fills up but never cuts: {2,1} still writes all of long. It counts characters, not
  // bytes, so 你 gets three spaces for a width of 4. Negative numbers in hexadecimal take the width
  // of their type, which is FF for int8_t.
  const std::pair<std::string, const char*> cases[] = {
      {fmt("{1}-{0}-{1}", "a", std::string("b")), "b-a-b"},
      {fmt("{{0}} {0}}}", 1), "{0} 1}"},
      {fmt("[{0,5}|{1,-4}|{2,1}]", 12, "你", "long"), "[   12|你   |long]"},
      {fmt("{0} {1} {2} {3}", true, 'c', int8_t{-1}, 1.2f), "True c -1 1.2"},
      {fmt("{0}", Point{7}), "<7>"},
      {fmt("{0}{1}", static_cast<const char*>(nullptr), std::string_view()), ""},
      {fmt("#{0:X2}{1:x}{2:X2}", 10, 255, 0), "#0Aff00"},
      {fmt("{0:X} {1:X} {2:X}", int8_t{-1}, -1, int64_t{-2}), "FF FFFFFFFF FFFFFFFFFFFFFFFE"},
      {fmt("{0:D2} {1:D3} {2:0000} {3:#00}", 5, -7, 930, 123), "05 -007 0930 123"},
      {fmt("{0:F2} {1:f0} {2:F2} {3:F}", 1.005, 2.5f, 3, -0.001), "1.01 3 3.00 0.00"},
      {fmt("{0:F8}", 1.1f), "1.10000000"},
      {fmt("{0:F0} {1:F1} {2:F0}", 16777216.0f, 9.96, 1e20), "16777216 10.0 100000000000000000000"},
      {fmt("{0:0.##} {1:0.##} {2:0.##} {3:0.00}", 1.5, 2, 0.005, 0.5), "1.5 2 0.01 0.50"},
      {fmt("{0:0.###}% {1:#.#}", 0.05f * 100, 0.04), "5% "},
      {fmt("{0:G} {0}", 0.1 + 0.2), "0.3 0.30000000000000004"},
      {fmt("{0:F2}", NAN), "NaN"},
      {fmt("{0:F2}", "text"), "text"},
  };
  for (auto& [text, expected] : cases) EXPECT_EQ(text, expected);
}

TEST(Format, BrokenPlacesThrowOrStay) {
  for (const char* format : {"{1}", "{", "}", "{0", "{}", "{a}", "{0,}", "{0,99999}", "{0:Q}", "{0:D2}", "{0:F1000}",
                             "{0:0,0}", "{99999999999}", "{-1}", "{0 }"}) {
    EXPECT_THROW(fmt(format, 0.5), FormatError) << format;
    EXPECT_EQ(fmtSoft(format, 0.5), format);
  }
  // Only the broken place stays: {0} is filled and the doubled brace becomes one.
  EXPECT_EQ(fmtSoft("{0}/{1} {{", 3), "3/{1} {");
  EXPECT_EQ(fmt("no places", 1), "no places");
}

ENUM(Mood, int32_t, Calm = 1, Angry);

TEST(Format, TakesBoxedArguments) {
  const std::vector<Value> values = {uint8_t{255}, int16_t{-1}, 0.5f, "text", Mood::Angry, nullptr, Text("t")};
  const std::vector<FormatArg> args(values.begin(), values.end());
  // Boxing keeps the type, so an int16_t of -1 gives four digits.
  EXPECT_EQ(fmtArgs("{0:x} {1:x} {2:0.00} {3} {4} [{5}] {6}", args), "ff ffff 0.50 text Angry [] t");
  EXPECT_EQ(fmt("{0} {1} [{2}]", values[1], Mood::Calm, Text()), "-1 Calm []");
}
