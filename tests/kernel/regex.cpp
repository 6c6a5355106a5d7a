/*
 * Runs patterns over UTF-8 text and checks matches, groups, replacements and failures. A bad
 * pattern does not throw when it is built: the Regex then tests as false and carries its error,
 * and throws only when used. Searches step over whole characters and over bytes that are no valid
 * text, and a search that takes too much work ends in an Error.
 */
#include "kernel/formats/Regex.h"

#include <gtest/gtest.h>

#include "kernel/Error.h"
#include "kernel/text.h"

static std::string allOf(std::string_view pattern, std::string_view text) {
  std::vector<std::string> found;
  for (auto& match : Regex(pattern).all(text)) found.push_back(match.text);
  return join(found, "|");
}

TEST(Regex, FindsAllMatches) {
  // Empty matches count: a* on baa finds nothing at 0, aa at 1 and nothing again at the end. The
  // empty pattern on two characters matches three times, never inside a character.
  const std::array<std::string_view, 3> cases[] = {
      {"(\\d)+月", "10月 x 3月", "10月|3月"},
      {"(?<=\\$url\\$).*(?=\\$/url\\$)", "a$url$http://x$/url$", "http://x"},
      {"(\\[E\\d{1,2}\\])|(\\[.*?\\,(\\d{1,20}\\,){0,1}\\d{1,20}\\])", "[E3]hi [Sword,1]", "[E3]|[Sword,1]"},
      {"(?<=\\<time\\=)\\d{1,20}(?=\\>)", "<time=17>", "17"},
      {"a*?b", "ab aab b", "ab|aab|b"},
      {"a*", "baa", "|aa|"},
      {"", "é😀", "||"},
      {"[\\u4e00-\\u9fa5]+", "ab中文c", "中文"},
      {".", "a\r\n", "a|\r"},
      {"\\w+", "é\xFFz", "é|z"},
  };
  for (auto& [pattern, text, matches] : cases) EXPECT_EQ(allOf(pattern, text), matches) << pattern;
}

TEST(Regex, NamesItsGroups) {
  Regex tags("(?<color><color=#[a-f0-9]{6}>)|(?<size><size=\\d+>)|(x)", Regex::Ignore);
  EXPECT_EQ(join(tags.groupNames(), " "), "0 color size 3");
  auto match = tags.first("😀é<SIZE=12>");
  ASSERT_TRUE(match);
  // The emoji takes four bytes and é two, which makes 6, but in 16-bit units they take two and
  // one, which makes 3.
  EXPECT_EQ(match->at, 6u);
  EXPECT_EQ(match->u16at, 3);
  EXPECT_EQ(match->group("size"), "<SIZE=12>");
  // A group that took no part is empty, while a name the pattern lacks throws.
  EXPECT_FALSE(match->group("color"));
  EXPECT_EQ(match->groups.size(), 4u);
  EXPECT_THROW(match->group("bold"), MissingKey);
  EXPECT_FALSE(tags.first("none"));
  auto all = tags.all("x😀x");
  EXPECT_EQ(all[1].u16at, 3);
}

TEST(Regex, Replaces) {
  // The replacement is taken literally, so $0 does not stand for the match.
  EXPECT_EQ(Regex("<time=\\d{1,20}>").replace("a<time=1>b<time=2>", "$0"), "a$0b$0");
  EXPECT_EQ(Regex("").replace("ab", "-"), "-a-b-");
  Regex number("\\d+");
  // The callback searches with the Regex that is being replaced, so the outer search must not lose
  // its place.
  auto doubled = [&](const RegexMatch& m) {
    EXPECT_TRUE(number.matches("7"));  // another search inside the callback
    return toText(parse<int>(m.text) * 2);
  };
  EXPECT_EQ(number.replace("1 and 20.", doubled), "2 and 40.");
  std::string odd = "a.b*[c] {1}|$^(\\)?+#";
  EXPECT_EQ(Regex(Regex::escape(odd)).replace("<" + odd + ">", ""), "<>");
}

TEST(Regex, ReportsABadPatternAsAValue) {
  for (std::string_view bad : {"(", "a{2,1}", "[z-a]", "(?<=a.*)b", "\xFF", "\\C"}) {
    Regex regex(bad);
    EXPECT_FALSE(regex) << bad;
    EXPECT_NE(regex.error(), "");
    EXPECT_THROW(regex.matches("x"), FormatError);
  }
  // The pattern has two characters in three bytes, and the place counts characters: 3 is just
  // behind the last one.
  EXPECT_EQ(Regex("é(").error(), "\"é(\", character 3: missing closing parenthesis");
}

TEST(Regex, GivesUpInsteadOfHanging) {
  // Nested repeats can split the run of a in exponentially many ways before the match fails. The
  // limit does not add up over many short matches, as the next line shows.
  EXPECT_THROW(Regex("(a+)+$").matches(std::string(50, 'a') + "b"), Error);
  EXPECT_EQ(Regex("a").all(std::string(100'000, 'a') + "\xFF").size(), 100'000u);
}
