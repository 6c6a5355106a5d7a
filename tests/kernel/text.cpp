/*
 * Covers splitting, trimming, ordering, 16-bit indexing and repair of UTF-8 text. Strings hold
 * bytes, but the u16 functions count positions as UTF-16 does, so an emoji takes two and can be
 * cut in half. Invalid bytes and halves of characters become U+FFFD, while positions outside the
 * text throw IndexError.
 */
#include "kernel/text.h"

#include <gtest/gtest.h>

using Fields = std::vector<std::string>;

TEST(TextFamily, SplitsAndJoins) {
  EXPECT_EQ(split("a,,b,", ","), (Fields{"a", "", "b", ""}));
  // An empty text is one empty field here, but no field at all for splitNonEmpty.
  EXPECT_EQ(split("", ","), Fields{""});
  EXPECT_EQ(splitNonEmpty(",a,,b,", ","), (Fields{"a", "b"}));
  EXPECT_EQ(splitNonEmpty("", ","), Fields{});
  EXPECT_EQ(split("a::b:c", "::"), (Fields{"a", "b:c"}));
  EXPECT_EQ(join(split("a,,b", ","), "/"), "a//b");
  EXPECT_EQ(join(std::vector<int>{1, 1, 2}, ","), "1,1,2");
  // The result is not searched again: aa becomes a, and the search goes on at the remaining ab.
  EXPECT_EQ(replace("aaab", "aa", "a"), "aab");
  EXPECT_EQ(replace("ab", "", "x"), "ab");
}

TEST(TextFamily, TrimsEveryKindOfSpace) {
  EXPECT_EQ(trim("\xEF\xBB\xBF"), "\xEF\xBB\xBF");
  EXPECT_EQ(trim(" \t\u3000\u00A0你 好\u3000\r\n"), "你 好");
  EXPECT_EQ(trim(" \n "), "");
  EXPECT_EQ(trim("a\xE3\x80 "), "a\xE3\x80");  // a cut-off character is no space
}

TEST(TextFamily, OrdersAlphabetically) {
  // A small letter comes before its capital, but only as a last resort: A stands before a_b and ab
  // before Ab. Digits compare one by one, so 10 comes before 2.
  const Fields sorted = {"_a", "1", "10", "2", "a", "A", "a_b", "a1", "ab", "Ab", "B", "ä", "你"};
  for (size_t i = 0; i < sorted.size(); i++)
    for (size_t k = 0; k < sorted.size(); k++) {
      int order = compareAlphabetical(sorted[i], sorted[k]);
      // Only the sign of the order matters, and comparing an entry with itself must give 0.
      EXPECT_EQ((order > 0) - (order < 0), (i > k) - (i < k)) << sorted[i] << " " << sorted[k];
    }
  EXPECT_LT(compareOrdinal("B", "a"), 0);
  // Ordinal order goes by 16-bit units. The emoji begins with D83D, which is below the wide comma
  // at FF0C though its code point is higher.
  EXPECT_LT(compareOrdinal("😀", "，"), 0);
  EXPECT_GT(compareOrdinal("😀", "你"), 0);
  EXPECT_TRUE(equalNoCase("ÄbЖ", "äBж"));
  EXPECT_FALSE(equalNoCase("a", "ab"));
  EXPECT_EQ(lower("ÀBЖ你1") + upper("àbж"), "àbж你1ÀBЖ");
}

TEST(TextFamily, CountsSixteenBitUnits) {
  // The units are a at 0, 你 at 1, the emoji at 2 and 3, and b at 4.
  const std::string text = "a你😀b";
  EXPECT_EQ(u16len(text), 5);
  EXPECT_EQ(u16sub(text, 1, 3), "你😀");
  EXPECT_EQ(u16sub(text, 4), "b");
  // A start equal to the length is allowed and gives an empty text; 6 is beyond it and throws.
  EXPECT_EQ(u16sub(text, 5), "");
  EXPECT_EQ(u16sub(text, 3, 0), "");
  EXPECT_EQ(u16sub(text, 0, 3), "a你\uFFFD");  // half an emoji
  EXPECT_EQ(u16sub(text, 3), "\uFFFDb");
  EXPECT_EQ(u16at(text, 2), 0xD83D);
  EXPECT_EQ(u16at(text, 3), 0xDE00);
  EXPECT_EQ(u16at(text, 4), 'b');
  EXPECT_EQ(u16find(text, "b"), 4);
  EXPECT_EQ(u16find(text, "你", 2), -1);
  EXPECT_EQ(u16find(text, "", 5), 5);
  EXPECT_THROW(u16at(text, 5), IndexError);
  EXPECT_THROW(u16at(text, -1), IndexError);
  EXPECT_THROW(u16sub(text, 6), IndexError);
  EXPECT_THROW(u16sub(text, 1, 5), IndexError);
  EXPECT_THROW(u16find(text, "b", 6), IndexError);
  EXPECT_EQ(toU16(text), u"a你😀b");
  EXPECT_EQ(fromU16(u"a你😀b"), text);
  EXPECT_EQ(fromU16(toU16(text).substr(3)), "\uFFFDb");
}

TEST(TextFamily, ReplacesInvalidBytes) {
  // In these cases each rejected byte gives a mark of its own, so a character cut after two bytes
  // becomes two marks.
  const std::pair<std::string, std::string> cases[] = {
      {"\xFF", "\uFFFD"},
      {"a\xC0\x80z", "a\uFFFD\uFFFDz"},                  // overlong
      {"\xED\xA0\x80", "\uFFFD\uFFFD\uFFFD"},            // a surrogate
      {"\xF4\x90\x80\x80", "\uFFFD\uFFFD\uFFFD\uFFFD"},  // beyond the last character
      {"\xE4\xBD", "\uFFFD\uFFFD"},                      // cut off
      {"\xF4\x8F\xBF\xBF", "\xF4\x8F\xBF\xBF"},
  };
  for (auto& [bytes, text] : cases) EXPECT_EQ(validText(bytes), text);
  EXPECT_EQ(toHex(std::string_view("\x0F\xA0\x00", 3)), "0fa000");
}

TEST(TextFamily, TellsCharactersApart) {
  // The loop also visits the zero that ends the literal, which is why c != 0 is the expected
  // answer.
  for (char32_t c : U"aÄ你한") EXPECT_EQ(isLetter(c), c != 0) << uint32_t(c);
  for (char32_t c : U"!_-。，“《") EXPECT_EQ(isPunctuation(c), c != 0) << uint32_t(c);
  for (char32_t c : U"+$ 1a😀＋") EXPECT_FALSE(isPunctuation(c)) << uint32_t(c);
  for (char32_t c : U"1+😀 ") EXPECT_FALSE(isLetter(c)) << uint32_t(c);
}
