/*
 * Checks the conversions between short texts and values: maps written as key:value pairs, lists,
 * numbers, vectors and colours, along with helpers for dates, paths, bits and lookups. GetValue
 * chooses the conversion by the wanted type. The map parsers skip a bad piece and log it, whereas
 * GetValue throws on a number it can't read, so it matters which of them a caller uses. The lookup
 * helpers answer with a default where an entry is missing.
 */
#include "core/CommonUtils.h"
#include "core/DictionaryExtend.h"
#include "TestEngine.h"

using C = CommonUtils;
using Ints = Map<int32_t, int32_t>;

TEST(ValueTexts, MapsAndListsHaveAShortNotation) {
  TestEngine e;
  LoggerHelper::SetRegEx("");
  EXPECT_EQ(C::ParseMap("1:10,,2:20")->size(), 2u);
  // The first value wins for a key that comes twice, and the message gives the position counted
  // from 0.
  EXPECT_EQ(C::ParseMap("a:1,a:2")->entries["a"], "1");
  EXPECT_TRUE(eng::consoleHas("Key a already exist, index 1 of a:1,a:2."));
  EXPECT_EQ(C::ParseMap("1:10,3")->size(), 1u);
  EXPECT_TRUE(eng::consoleHas("KeyValuePair are not match: 3, index 1 of 1:10,3."));
  EXPECT_EQ(C::ParseMapIntInt("1:x")->size(), 0u);
  EXPECT_TRUE(eng::consoleHas("Parse failure: 1, x"));
  // 1 and 01 differ as texts and meet only as numbers, so this duplicate throws instead of being
  // logged.
  EXPECT_THROW(C::ParseMapIntInt("1:2,01:3"), DuplicateKey);
  // 2.5 is no integer key and its pair is dropped. Had it been cut to 2, it would have clashed
  // with the last pair.
  EXPECT_EQ((C::ParseMapAny<int32_t, bool>("1:1,2.5:0,2:1")->keys()), (std::vector<Value>{1, 2}));
  EXPECT_EQ(C::ParseList(" a, b,,c, ")->items, (std::vector<std::string>{"a", "b", "c"}));
  // Pieces are tested for emptiness before they are trimmed. A blank between commas therefore
  // stays as an empty entry, while nothing between commas is dropped.
  EXPECT_EQ(C::ParseList("a, ,b")->items, (std::vector<std::string>{"a", "", "b"}));
  EXPECT_EQ(C::PackList(std::vector<int32_t>{}), "");
  EXPECT_EQ(C::PackList(std::vector<int32_t>{1, 2, 3}), "1,2,3");
  EXPECT_EQ(C::PackMap(OrderedMap<int32_t, int32_t>{{1, 10}, {2, 20}}), "1:10,2:20");
}

TEST(ValueTexts, BecomeValuesOfAnyKind) {
  TestEngine e;
  EXPECT_EQ(C::GetValue("2.5", Kind::Int32), Value(int32_t(2)));
  EXPECT_EQ(C::GetValue<int16_t>("1e3"), 1000);
  // This is 2 to the 53rd plus 1, the first integer that a double can't hold.
  EXPECT_EQ(C::GetValue<int64_t>("9007199254740993"), 9007199254740993) << "not through a double";
  EXPECT_EQ(C::GetValue<int32_t>(Text()), 0);
  EXPECT_THROW(C::GetValue<uint32_t>("-1"), Overflow);
  EXPECT_THROW(C::GetValue<int32_t>("x"), FormatError);
  EXPECT_TRUE(C::GetValue<bool>("1") && C::GetValue<bool>("TRUE") && !C::GetValue<bool>("0"));
  EXPECT_THROW(C::GetValue<bool>("2"), FormatError);
  EXPECT_EQ(C::GetValue<Ref<Ints>>("1:2,3:4")->entries[3], 4);
  EXPECT_THROW(C::GetValue<Ref<Ints>>("1:2,01:4"), DuplicateKey);
  EXPECT_EQ(C::GetValue<Ref<List<int32_t>>>("1, 2.5")->items, (std::vector<int32_t>{1, 2}));
  // A class that can't be built from text gives none; the table type of the scripts is an
  // exception.
  EXPECT_TRUE(C::GetValue("x", Kind::Object, &typeOf<LuaTable>()).isNone() == false);
  EXPECT_TRUE(C::GetValue("x", Kind::Object, &typeOf<C>()).isNone());
}

TEST(ValueTexts, HoldVectorsAndColours) {
  TestEngine e;
  Vec3 v;
  EXPECT_FALSE(C::ParseVector3("1,2,3", v)) << "too short";
  EXPECT_TRUE(C::ParseVector3(" 1.0,2,3 ", v) && v.same({1, 2, 3}));
  EXPECT_FALSE(eng::consoleHas("Parse Vector3 error: "));
  // The parts are read in order and stop at the first bad one: 1.5 has been stored, and the
  // remaining two are 0.
  EXPECT_FALSE(C::ParseVector3("1.5,abc,2", v));
  EXPECT_TRUE(eng::consoleHas("Parse Vector3 error: 1.5,abc,2") && v.same({1.5f, 0, 0}));
  // Colour parts run from 0 to 255 and need all four numbers. With three the result is the default
  // colour.
  EXPECT_TRUE(C::GetValue<Color>("255,0,0,255").same({1, 0, 0, 1}));
  EXPECT_TRUE(C::GetValue<Color>("255,0,0").same(Color()));
  EXPECT_TRUE(C::GetValue<Quat>("0,0.5,0,1.5").same({0, 0.5f, 0, 1.5f}));
}

TEST(CommonUtils, HandlesDatesPathsAndBits) {
  TestEngine e;
  const Date date(2019, 3, 7, 14, 5, 9);
  EXPECT_EQ(C::FormatTime(date), "2019-03-07 14:05:09");
  // The two highest bits tell the kind of date and must be masked off before the ticks are used.
  // With bit 63 set the ticks are in UTC and are shown in local time.
  EXPECT_EQ(C::FormatTime(date.ticks() | int64_t(1) << 62), "2019-03-07 14:05:09");
  EXPECT_EQ(C::FormatTime(int64_t(uint64_t(date.ticks()) | uint64_t(1) << 63)),
            toText(date.as(DateKind::Utc).toLocal()));
  EXPECT_EQ(C::GetTime(86400).toUtc(), Date(1970, 1, 2));
  EXPECT_EQ(C::GetFileNameWithoutExtention("data/ui/panel.bytes"), "panel");
  EXPECT_EQ(C::GetFileName("panel"), "panel");
  // The path is cut at its first dot, even if that stands in a folder's name.
  EXPECT_EQ(C::GetFilePathWithoutExtention("a/b.c/d"), "a/b");
  EXPECT_EQ(C::PathNormalize("Data\\UI\\Main.PNG"), "data/ui/main.png");
  // The last argument is where the search begins, so the a at position 0 is passed over.
  EXPECT_EQ(C::ReplaceFirst("a-a-a", "a", "b", 1), "a-b-a");
  // The length goes in front as two bytes, the lower one first. 65535 is thus the longest text,
  // and one byte more throws.
  EXPECT_EQ(C::FillLengthHead("abc"), std::string("\3\0abc", 5));
  EXPECT_THROW(C::FillLengthHead(std::string(65536, 'x')), Overflow);
  EXPECT_FALSE(C::BuildFileMd5(e / "none"));
  // Bit 40 needs a shift on 64 bits. Positions outside 0 to 63 give 0.
  EXPECT_EQ(C::BitSet(0, 40), uint64_t(1) << 40);
  EXPECT_EQ(C::BitSet(0, 64) | C::BitSet(0, -1), 0u);
  EXPECT_EQ(C::BitReset(3, 0), 2u);
  EXPECT_EQ(C::BitTest(uint64_t(1) << 63, 63), 1);
  EXPECT_EQ(C::BitTest(uint64_t(1) << 63, 31), 0);
  Vec3 point;
  // The distance from the centre to (3,4,0) is 5. A quarter turn puts it all into z, while y stays
  // at the point's 4.
  C::CircleXYByAngle(kPi / 2, {0, 0, 0}, {3, 4, 0}, point);
  EXPECT_EQ(point, Vec3(0, 4, 5));
}

TEST(CommonUtils, MapsAndListsAnswerWithoutAnEntry) {
  TestEngine e;
  using D = DictionaryExtend;
  auto list = make<List<int32_t>>(std::vector<int32_t>{5});
  EXPECT_EQ(D::Get(list, 0), 5);
  // An index below 0 or past the end and a null list all give the default.
  EXPECT_EQ(D::Get(list, -1) + D::Get(list, 1) + D::Get(Ref<List<int32_t>>(), 0), 0);
  auto map = make<Map<int32_t, Ref<List<int32_t>>>>();
  EXPECT_TRUE(D::Get(map, 1)) << "a new object";
  // Returns the passed default, which also shows that the Get above didn't store its new object in
  // the map.
  EXPECT_EQ(D::GetValueOrDefault(map, 1, list), list);
  auto names = make<Map<int32_t, std::string>>();
  using Names = List<std::string>;
  // Keys and values must be equally many; one key without a value is refused by returning false.
  EXPECT_FALSE(DictionaryExtensions::Add(names, make<List<int32_t>>(std::vector<int32_t>{1}), make<Names>()));
  EXPECT_TRUE(DictionaryExtensions::Add(names, make<List<int32_t>>(std::vector<int32_t>{1}),
                                        make<Names>(std::vector<std::string>{"a"})));
  EXPECT_EQ(names->entries[1], "a");
}
