/*
 * Checks the way from a text id to what the player reads, and the parsers for short notations in
 * table cells. A text is looked up by id, its placeholders are filled, and flags such as the
 * language, the season's owner or the developer display change the outcome. Style marks inside a
 * text become rich text through a font table. The parsers differ in how they treat duplicates,
 * blanks and trailing separators, so one can't simply replace another.
 */
#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "kernel/Error.h"
#include "storage/SystemConfig.h"
#include "TestEngine.h"
#include "tests/shared/TestTables.h"

namespace {
// Enters the texts and font styles anew for every test, since the test library builds a fresh
// fixture each time. A test may therefore add or replace rows without disturbing the next.
struct Texts : testing::Test {
  TestEngine engine;
  TestTables tables;
  Texts() {
    for (auto [id, text] : std::initializer_list<std::pair<int32_t, const char*>>{{1, "Hi {0} of {1}"},
                                                                                  {2, ""},
                                                                                  {3, "null"},
                                                                                  {4, "a\\nb"},
                                                                                  {46, "three"},
                                                                                  {51, "eight"},
                                                                                  {54, "Mon"},
                                                                                  {1446, "{0}w"},
                                                                                  {1452, "{0}W"},
                                                                                  {123617, "Sunday"},
                                                                                  {123618, "day {0}"},
                                                                                  {200069, "January"},
                                                                                  {200079, "November"}})
      tables.text(id, text);
    // The blanks around the colour are deliberate input: they must be gone from the finished tag.
    // Style 2 has no attributes at all and so adds no tags.
    tables.row("font_style", 1, "color = ' #FF0000 ', size = 24, bold = 1");
    tables.row("font_style", 2, "");
  }
};
// Passes no arguments, in which case placeholders are left standing as they are.
std::string say(int32_t id) { return ExtensionUtil::ToLanguage(id); }
}  // namespace

TEST_F(Texts, ComeFromTheLanguageTable) {
  EXPECT_EQ(ExtensionUtil::ToLanguage(1, "x", 1.2f), "Hi x of 1.2");
  // One argument for two placeholders throws, whereas no arguments at all skips the filling and
  // returns the raw text.
  EXPECT_THROW(ExtensionUtil::ToLanguage(1, "x"), FormatError);
  EXPECT_EQ(say(1), "Hi {0} of {1}");
  // An empty text is reported together with its id, but one that reads null is shown as nothing. A
  // missing id also yields a message, not an exception.
  EXPECT_EQ(say(2), "配置为空:2");
  EXPECT_EQ(say(3), "");
  // The table holds a backslash and an n as two characters, which become a real line break.
  EXPECT_EQ(say(4), "a\nb");
  EXPECT_EQ(ExtensionUtil::ToLanguage(123, 7), "123 语言配置未找到");
  auto params = make<List<Value>>(std::vector<Value>{"x", 2});
  EXPECT_EQ(ExtensionUtil::LuaToLanguage(1, params), "Hi x of 2");
  // A default Text is looked up as id 0, while one that isn't a number throws.
  EXPECT_EQ(TessikLanguageUtil::GetContentWithString(Text()), "0 语言配置未找到");
  EXPECT_THROW(TessikLanguageUtil::GetContentWithString("x"), FormatError);
  EXPECT_EQ(TessikLanguageUtil::GetWeekday(7), "Sunday");
  // Day 7 has a text of its own. Other days fill the day pattern with a number word whose id is 43
  // plus the day: 46 for 3 and 51 for 8.
  EXPECT_EQ(TessikLanguageUtil::GetWeekday(3), "day three");
  EXPECT_EQ(TessikLanguageUtil::GetWeekday(8), "day eight");
  // The season row sends id 3 to text 4. It is followed only once the season has an owner; before
  // that, text 3 itself is read.
  tables.row("season_chinese", 3, "chinese_id = 4");
  EXPECT_EQ(ExtensionUtil::ToLanguageNew(3), "");
  GameOfTheSeasonManager::ownerDbid = 7;
  EXPECT_EQ(ExtensionUtil::ToLanguageNew(3), "a\nb");
}

TEST_F(Texts, ShowTheirIdToDevelopers) {
  ExtensionUtil::showLangId = true;
  EXPECT_EQ(say(54), "Mon<size=15>(54)</size>");
  // The flag is static and outlives the fixture, so it is put back for the tests that follow.
  ExtensionUtil::showLangId = false;
}

TEST_F(Texts, NameMonthsInEnglish) {
  tables.text(5, "{0}月 - {1}月");
  tables.text(6, "1月 {0}");
  EXPECT_EQ(ExtensionUtil::ToLanguage(5, 1, 11), "1月 - 11月");
  SystemConfig::LocalLanguage = "en";
  // Month names have the ids 200068 plus the month: 200069 for 1 and 200079 for 11. The sign after
  // the placeholder goes away together with the number.
  EXPECT_EQ(ExtensionUtil::ToLanguage(5, 1, 11), "January - November");
  // A month written out in the text itself isn't translated. The number has to come in through a
  // placeholder with the month sign right behind it.
  EXPECT_EQ(ExtensionUtil::ToLanguage(6, 2), "1月 2");
}

TEST_F(Texts, StyleMarksBecomeRichText) {
  const std::string hi = "<b><size=24><color=#FF0000>Hi</color></size></b>";
  // A mark ends at the first closing bracket, so $(2,a)b) leaves a bare b). An opening that is
  // never closed stays as typed, while a complete mark inside it is still converted. A style that
  // is unknown or too big for an integer is shown in style 1.
  const std::pair<std::string, std::string> cases[]{
      {"no mark $ (1,x)", "no mark $ (1,x)"},
      {"$(1,Hi) and $(1,Hi)!", hi + " and " + hi + "!"},
      {"$(2,a)b)", "ab)"},
      {"$(2,a$(1,Hi)", "$(2,a" + hi},
      {"$(,a) $(2a) $(2,", "$(,a) $(2a) $(2,"},
      {"$(2,)", ""},
      {"$(7,Hi)", hi},
      {"$(99999999999,Hi)", hi},
  };
  for (auto& [text, shown] : cases) EXPECT_EQ(TessikStringUtils::ConvertStyle(text), shown) << text;
  EXPECT_TRUE(eng::consoleHas("字体配置表中不存在的字体样式:7"));
}

TEST_F(Texts, CellsHoldListsAndMaps) {
  using U = TessikStringUtils;
  EXPECT_EQ(U::Convert2List("1, 2,-3")->items, (std::vector<int32_t>{1, 2, -3}));
  EXPECT_EQ(U::Convert2ListFloat("1.5")->items, std::vector<float>{1.5f});
  // An empty cell, an empty piece, a trailing comma and a number beyond 32 bits all throw; no
  // piece is dropped in silence.
  for (auto bad : {"", "1,,2", "1,2,", "x", "99999999999"}) EXPECT_THROW(U::Convert2List(bad), Error) << bad;
  // Pairs keep the order of the text, and a third part such as the 7 is ignored.
  auto map = U::Convert2Dic("2:20,1:10:7");
  EXPECT_EQ(map->keys(), (std::vector<Value>{2, 1}));
  EXPECT_EQ(map->entries[1], 10);
  EXPECT_THROW(U::Convert2Dic("1:10,1:20"), DuplicateKey);
  EXPECT_THROW(U::Convert2Dic("1"), FormatError);
  // Blanks belong to the key and the value here; nothing is trimmed.
  EXPECT_EQ(U::Convert2StringDict(" a:b ")->entries[" a"], "b ");
  auto lists = U::Convert2OneToMany("1:2,3;4:5");
  EXPECT_EQ(lists->entries[1]->items, (std::vector<int32_t>{2, 3}));
  EXPECT_THROW(U::Convert2OneToMany("1:2;"), FormatError);
  // This form is a list of pairs and may hold a key twice. Turning it into a map is where a
  // duplicate throws.
  EXPECT_EQ(U::Convert2IntIntDict("1:10,1:20")->values, (std::vector<int32_t>{10, 20}));
  EXPECT_EQ(U::Convert2Dic(U::Convert2IntIntDict("1:10,2:20"))->entries[2], 20);
  EXPECT_THROW(U::Convert2Dic(U::Convert2IntIntDict("1:10,1:20")), DuplicateKey);
  // Unlike Convert2OneToMany, this parser puts up with a trailing comma or semicolon. A piece
  // without a colon still throws.
  auto cell = U::Convert2IntArrayDictionary("1:2,3,;4:5;");
  EXPECT_EQ(cell->keys, (std::vector<int32_t>{1, 4}));
  EXPECT_EQ(cell->TryGetValue(1)->items, (std::vector<int32_t>{2, 3}));
  EXPECT_THROW(U::Convert2IntArrayDictionary("1"), FormatError);
  auto table = make<Map<Value, Value>>();
  // Filling an existing table overwrites: of 1:10 and 1:20 the later value stays.
  U::Convert2Table("1:10,1:20", table);
  EXPECT_EQ(table->at(1), Value(20));
}

TEST_F(Texts, ShortFormsForTheScreen) {
  using U = TessikStringUtils;
  // Up to and including 10000 the number is written out. Above that, whole multiples use the text
  // with the small w, and others get one decimal and the capital: 12345 becomes 1.2W.
  for (auto [number, text] : {std::pair{10000, "10000"}, {12345, "1.2W"}, {20000, "2w"}, {123456, "12.3W"}})
    EXPECT_EQ(U::NumberCovertToAbbreviations(number), text);
  // The last two digits are the minutes and whatever stands before them the hours, so 12345 reads
  // as 123:45.
  for (auto [time, text] : {std::pair{5, "00:05"}, {930, "09:30"}, {12345, "123:45"}})
    EXPECT_EQ(U::GetTimeStr(time), text);
  EXPECT_EQ(U::GetWeekDayChar(1), "Mon");
  EXPECT_EQ(U::GetWeekDayChar(8), "");
  // Widths are 1 for a, 2 for the Chinese character and 4 for the emoji, 7 together; UTF-8 would
  // give 8.
  EXPECT_EQ(U::GetBytesLength("a中😀"), 7);
  // A character is added while the width so far is below the limit, so the last one may reach past
  // it. At 3 the first character makes 2, and the second is still added and makes 4. The emoji is
  // taken whole or not at all.
  for (auto [width, start] : {std::pair{3, "中文"}, {4, "中文"}, {5, "中文a"}, {6, "中文a😀"}, {20, "中文a😀b"}})
    EXPECT_EQ(U::GetSubString("中文a😀b", width), start);
}
