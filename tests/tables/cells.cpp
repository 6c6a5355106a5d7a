/*
 * Checks how table cells become maps, lists and skill events. The same kinds of value can arrive
 * as text, split at separators, or as nested tables from a script, and the ForLua methods take the
 * second way with the row and the name of the column. A TestEngine has to exist before a value is
 * made, so each test creates one first.
 */
#include "kernel/Method.h"
#include "tables/data_parse_helper.h"
#include "tables/XMLPropertyHandlers.h"
#include "TestEngine.h"

using H = XMLPropertyHandlers;
using Ints = std::vector<int32_t>;
using Texts = std::vector<std::string>;

TEST(TableCells, HoldMaps) {
  TestEngine e;
  // Spaces around numbers are ignored, whereas text keys keep theirs, as " b" below shows.
  auto map = H::HandleTypeMInt("5:100, 6 :200");
  EXPECT_EQ(map->keys, (Ints{5, 6}));
  EXPECT_EQ(map->TryGetValue(6), 200);
  EXPECT_EQ(map->TryGetValue(7), 0);
  EXPECT_EQ(map->IndexOf(7), -1);
  EXPECT_EQ(H::HandleTypeMInt("1:2,3,4:5")->keys, (Ints{1, 0, 4})) << "what is no pair leaves its place empty";
  EXPECT_EQ(H::HandleTypeMFloat("1:0.5")->values, std::vector<float>{0.5f});
  EXPECT_EQ(H::HandleTypeM("a:x, b:y")->keys, (Texts{"a", " b"}));
  // Semicolons part the entries because commas already part the numbers within one. The 3 without
  // a colon leaves an entry with no list.
  auto lists = H::HandleTypeNInt("1:10,11;2:20;3");
  EXPECT_EQ(lists->TryGetValue(1)->items, (Ints{10, 11}));
  EXPECT_FALSE(lists->TryGetValue(0));
  EXPECT_EQ(H::HandleTypeNFloat("2:1.5")->TryGetValue(2)->items, std::vector<float>{1.5f});
  auto brackets = H::HandleTypeNSF("7(3,4);8(5)");
  EXPECT_EQ(brackets->values[size_t(brackets->IndexOf("7"))]->items, (Texts{"3", "4"}));
  // A key or value that is no number, or one beyond 32 bits, is an error, unlike a piece without a
  // colon.
  for (auto bad : {"x:1", "1:x", "99999999999:1"}) EXPECT_THROW(H::HandleTypeMInt(bad), FormatError) << bad;
}

TEST(TableCells, FindOneOfTwoEqualKeysByTheirHints) {
  TestEngine e;
  // The search starts at the end nearer to the key, judged by the middle key 3 and the direction.
  // So 1 is found from the front with the value 1, and 3 from the back with 4.
  auto up = H::HandleTypeMInt("1:1,1:2,3:3,3:4");
  EXPECT_EQ(up->middleKeyValue, 3);
  EXPECT_EQ(up->TryGetValue(1), 1);
  EXPECT_EQ(up->TryGetValue(3), 4);
  auto down = H::HandleTypeMInt("3:1,3:2,1:3,1:4");
  EXPECT_EQ(down->TryGetValue(3), 1);
  EXPECT_EQ(down->TryGetValue(1), 4);
  // The difference of these keys is 4000000000, which overflows 32 bits, so the direction must
  // come from a comparison and not from a subtraction.
  EXPECT_TRUE(H::HandleTypeMInt("-2000000000:1,2000000000:1")->isAscend);
  // Filled by hand, this map has had no hints worked out, and the lookup must still find its keys.
  IntIntDictionary own;
  own.keys = {1, 2};
  own.values = {7};
  EXPECT_EQ(own.TryGetValue(1), 7);
  // Key 2 exists but has no value at its index, which is an error and not the 0 of a missing key.
  EXPECT_THROW(own.TryGetValue(2), IndexError);
}

TEST(TableCells, HoldListsAndSkillEvents) {
  TestEngine e;
  // The cell is trimmed as a whole and its pieces are not; empty pieces drop out.
  EXPECT_EQ(H::HandleTypeL(" a, b,,c ")->items, (Texts{"a", " b", "c"}));
  EXPECT_EQ(H::HandleTypeLInt("1, 2 ,3")->items, (Ints{1, 2, 3}));
  auto events = H::HandleTypeLSkill("10,2,500; ;11");
  ASSERT_EQ(events->size(), 2u) << "the blank one is dropped";
  EXPECT_EQ((*events)[0]->eventIdx, 2);
  // The third number is in milliseconds and the delay in seconds.
  EXPECT_EQ((*events)[0]->delay, 0.5f);
  EXPECT_EQ((*events)[1]->mainID, 11);
  EXPECT_THROW(H::HandleTypeLSkill("10,,500"), FormatError);
}

TEST(TableCells, ShareOneEmptyValue) {
  TestEngine e;
  // Both sides are the same object, so code that changed an empty result would change it for other
  // cells as well.
  EXPECT_EQ(H::HandleTypeMInt(""), H::HandleTypeMInt(",,"));
  EXPECT_EQ(H::HandleTypeLInt("")->size(), 0u);
  auto row = make<Map<std::string, Value>>();
  row->entries.add("none", make<Map<int32_t, Value>>());
  EXPECT_EQ(H::HandleTypeMIntForLua(row, "none"), H::HandleTypeMInt(""));
  EXPECT_EQ(H::HandleTypeMIntForLua(row, "absent"), H::HandleTypeMInt(""));
  EXPECT_EQ(H::HandleTypeLSkillForLua(row, "absent"), H::HandleTypeLSkill(""));
}

TEST(TableCells, ComeFromScriptsToo) {
  TestEngine e;
  // Builds a table as scripts do, with keys counted from 1.
  auto list = [](std::vector<Value> items) {
    auto table = make<Map<int32_t, Value>>();
    for (auto& item : items) table->entries.add(int32_t(table->size()) + 1, item);
    return Value(table);
  };
  auto row = make<Map<std::string, Value>>();
  // Maps come as a list of keys beside a list of values, not as pairs. A missing value list
  // becomes an empty one, but lists of different lengths are an error.
  row->entries = {{"ints", list({list({5, 6}), list({100, 200})})},
                  {"lists", list({list({1, 2}), list({list({10, 11}), Value()})})},
                  {"uneven", list({list({1, 2}), list({1})})},
                  {"plain", list({1.5, 2})},
                  {"brackets", list({"7(3,4)", "", "8(5)"})},
                  {"events", list({list({10, 2, 500}), list({})})}};
  EXPECT_EQ(H::HandleTypeMIntForLua(row, "ints")->TryGetValue(6), 200);
  auto lists = H::HandleTypeNIntForLua(row, "lists");
  EXPECT_EQ(lists->TryGetValue(1)->items, (Ints{10, 11}));
  EXPECT_EQ(lists->TryGetValue(2)->size(), 0u);
  EXPECT_THROW(H::HandleTypeMIntForLua(row, "uneven"), FormatError);
  EXPECT_EQ(H::HandleTypeLFloatForLua(row, "plain")->items, (std::vector<float>{1.5f, 2}));
  // Here the blank text keeps its place with an empty key.
  EXPECT_EQ(H::HandleTypeNSFForLua(row, "brackets")->keys, (Texts{"7", "", "8"}));
  auto events = H::HandleTypeLSkillForLua(row, "events");
  EXPECT_EQ((*events)[0]->delay, 0.5f);
  EXPECT_EQ(events->size(), 1u) << "the empty one is dropped";
}

TEST(TableCells, AreOpenToScripts) {
  TestEngine e;
  Ref<Object> cell = Type::find("IntIntDictionary")->make();
  setMember(*cell, "keys", make<List<int32_t>>(std::vector<int32_t>{4, 5}));
  setMember(*cell, "values", make<List<int32_t>>(std::vector<int32_t>{40, 50}));
  EXPECT_EQ(getMember(*cell, "Count"), Value(2));
  // The call below gets a pointer to this value, so it must live until the call returns.
  const Value key = 5;
  EXPECT_EQ((*cell->type().method("TryGetValue"))(cell.get(), {&key, 1}), Value(50));
}

TEST(TableCells, SplitTextsBecomeNumbers) {
  TestEngine e;
  using P = data_parse_helper;
  EXPECT_EQ(P::ParseListInt(make<List<std::string>>(Texts{"3", " 5"}))->items, (Ints{3, 5}));
  EXPECT_THROW(P::ParseListFloatByArray(make<List<std::string>>(Texts{""})), FormatError);
  EXPECT_FALSE(P::ParseListInt(nullptr));
  auto source = make<Map<std::string, Ref<List<std::string>>>>();
  source->entries = {{"2", make<List<std::string>>(Texts{"4", "6"})}, {"3", nullptr}};
  auto map = P::ParseDictionaryIntListInt(source);
  EXPECT_EQ(map->entries[2]->items, (Ints{4, 6}));
  EXPECT_FALSE(map->entries[3]);
  // "02" and "2" are different texts but the same number, so they collide only after parsing.
  source->entries.add("02", nullptr);
  EXPECT_THROW(P::ParseDictionaryIntListInt(source), DuplicateKey);
}
