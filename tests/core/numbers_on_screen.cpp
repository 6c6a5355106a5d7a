/*
 * Checks how numbers and levels are put into short texts, and the small helpers for rectangles,
 * lists and cells that stand beside them in ExtensionUtil. The fixture fills the tables with texts
 * and limits first, because the formatting looks up its units and caps there. The last test calls
 * one of the operations through its script name.
 */
#include "core/ExtensionUtil.h"
#include "engine/Node.h"
#include "engine/Rectangle.h"
#include "kernel/Method.h"
#include "storage/SystemConfig.h"
#include "TestEngine.h"
#include "tests/shared/TestTables.h"

namespace {
using X = ExtensionUtil;

struct Screen : testing::Test {
  TestEngine engine;
  TestTables tables;
  Screen() {
    for (auto [id, text] : std::initializer_list<std::pair<int32_t, const char*>>{
             {16, "{0}a"}, {17, "{0}b"}, {18, "{0}c"}, {28, "T{0}"}, {406231, "U{0}"}, {3002, "L{0}"}})
      tables.text(id, text);
    // The first group holds the unit limits used for "en" below, the second those for "tl". The
    // Chinese units of 10^4, 10^8 and 10^12 do not come from here.
    tables.param(5089, "1:1000,1000000,1000000000;2:100,200,300");
    tables.param(1018, "400");
    tables.param(5520, "900");
  }
};
}  // namespace

TEST_F(Screen, LargeNumbersComeInUnits) {
  for (auto [number, text] : std::initializer_list<std::pair<int64_t, const char*>>{{9'999, "9999"},
                                                                                    {10'000, "1a"},
                                                                                    {123'456, "12.34a"},
                                                                                    {100'000'000, "1b"},
                                                                                    {1'000'000'000'000, "1c"},
                                                                                    {-5, "-5"}})
    EXPECT_EQ(X::ToShort(number), text);
  // The largest unsigned value must not be taken for -1. It is divided by 10^12 and cut after two
  // decimals.
  EXPECT_EQ(X::ULongToShort(~uint64_t()), "18446744.07c");
  // Decimals are cut and not rounded: 1.005 gives 1.00. A division without a remainder shows none,
  // as in 12.
  EXPECT_EQ(X::formatter(10'050, 10'000), "1.00");
  EXPECT_EQ(X::formatter(120'000, 10'000), "12");
  EXPECT_THROW(X::formatter(5, 0), DivisionByZero);

  // Language alone changes nothing. The units follow LocalLanguage, which is set two lines below.
  SystemConfig::Language = "en";
  EXPECT_EQ(X::ToShort(10'000), "1a") << "the texts are still Chinese";
  SystemConfig::LocalLanguage = "en";
  EXPECT_EQ(X::ToShort(999), "999");
  EXPECT_EQ(X::ToShort(10'000), "10a");
  EXPECT_EQ(X::ToShort(2'500'000), "2.50b");
  SystemConfig::LocalLanguage = "tl";
  // In the second group 250 lies between 200 and 300, so it is 250 / 200 in the second unit.
  EXPECT_EQ(X::ToShort(250), "1.25b");
}

TEST_F(Screen, LevelsCountAnewAboveTheCaps) {
  EXPECT_EQ(X::ToTopLevelString(5, 0), "5");
  EXPECT_EQ(X::ToTopLevelString(5u), "L5");
  // Above the cap of 400 counting starts again, so 403 is 3 with the prefix T. Above 900 the
  // second cap applies, and 901 is U1.
  EXPECT_EQ(X::ToTopLevelString(403, 0), "T3");
  EXPECT_EQ(X::ToTopLevelString(901, 0), "U1");
  tables.remove("global_params", 5520);
  // Both caps are looked up even for a level far below them, so a missing row throws for level 5
  // too.
  EXPECT_THROW(X::ToTopLevelString(5, 0), MissingKey);
}

TEST_F(Screen, RectanglesGrowAroundTheirPivot) {
  auto node = eng::create("box");
  auto& rect = node->makeRect();
  for (auto [pivot, width] : {std::pair{0.f, 200.f}, {0.5f, 175.f}, {1.f, 200.f}}) {
    rect.pivot({pivot, 0});
    // Each round starts again from 100. With the pivot at either edge the width becomes the 200
    // asked for, while in the middle it ends at 175.
    rect.size({100, 50});
    X::SetWidth(node, 200);
    EXPECT_EQ(X::GetSize(node), Vec2(width, 50)) << pivot;
  }
  rect.pivot({0, 0});
  X::SetSize(node, {30, 40});
  EXPECT_EQ(X::GetSize(node), Vec2(30, 40));
  EXPECT_THROW(X::SetHeight(eng::create("plain"), 1), NullReference);
}

TEST_F(Screen, ListsAndCellsAreSearchedAndSorted) {
  auto bits = X::ToBits(5);
  // There are 32 entries with the highest bit first, so the last four of 5 are 0, 1, 0, 1.
  EXPECT_EQ((std::vector<int32_t>(bits->begin() + 28, bits->end())), (std::vector<int32_t>{0, 1, 0, 1}));
  // The number is moved up by 60000.
  EXPECT_EQ(X::ToInt32(action_config(12)), 60012);
  auto numbers = make<List<int32_t>>(std::vector<int32_t>{1, 2, 3});
  // The arguments are a start and a count: 2 + 3 from index 1. A negative count gives 0, but a
  // range past the end throws.
  EXPECT_EQ(X::Sum(numbers, 1, 2), 5);
  EXPECT_EQ(X::Sum(numbers, 1, -2), 0);
  EXPECT_THROW(X::Sum(numbers, 2, 2), IndexError);
  EXPECT_EQ(X::IndexOf(numbers, 4), -1);
  auto texts = make<List<std::string>>(std::vector<std::string>{"a", "b", "a"});
  EXPECT_TRUE(X::Contains(texts, "b"));
  // The last of the equal texts goes and its index is returned. One "a" stays, as the size below
  // shows.
  EXPECT_EQ(X::Remove(texts, "a"), 2);
  EXPECT_EQ(X::Remove(texts, "x"), -1);
  EXPECT_EQ(texts->size(), 2u);

  auto cell = TessikStringUtils::Convert2IntArrayDictionary("2:20;3:30;1:10");
  // False sorts downwards. The keys change places, but each still leads to its own values.
  X::SortIntArrayDictionary(cell, false);
  EXPECT_EQ(cell->keys, (std::vector<int32_t>{3, 2, 1}));
  EXPECT_EQ(cell->TryGetValue(1)->items, std::vector<int32_t>{10});
}

TEST_F(Screen, ScriptsKnowTheOperationsByTheirOwnNames) {
  const Value arguments[]{int64_t(123'456)};
  EXPECT_EQ((*typeOf<X>().method("LuaToShort", MethodForm::Static))(nullptr, arguments), Value("12.34a"));
}
