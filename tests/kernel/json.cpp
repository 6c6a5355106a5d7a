/*
 * Parses JSON into loose values or into declared records and writes it back, mostly comparing
 * whole texts. Records are filled through the fields their macros declare, and these also supply
 * the defaults and the order of writing. Damaged text must be reported with line and column, and a
 * value of the wrong type with the path that leads to it.
 */
#include "kernel/formats/json.h"

#include <gtest/gtest.h>

// Gives the message of the failure, or an empty text when parsing succeeds, so damage that is
// wrongly accepted shows up as a difference from the expected message.
static std::string errorOf(std::string_view text) {
  try {
    parseJson(text);
  } catch (const FormatError& e) {
    return e.message();
  }
  return "";
}

TEST(Json, ReadsAndWritesEveryKindOfValue) {
  // Members keep their order, and of two with the same name the later value wins.
  // 18446744073709551615 still fits an unsigned 64-bit integer, while one more turns into a
  // double. Doubles are written with a fraction or an exponent, so 5.0 does not come back as an
  // integer. Halves of a surrogate pair that stand alone become U+FFFD.
  const std::pair<std::string_view, std::string_view> cases[] = {
      {" [ ] ", "[]"},
      {"{\"b\":1,\"a\":{\"x\":[true,false,null]}}", "{\"b\":1,\"a\":{\"x\":[true,false,null]}}"},
      {"\uFEFF{\"a\":1,\"a\":2}", "{\"a\":2}"},
      {"[-9223372036854775808, 18446744073709551615, 18446744073709551616]",
       "[-9223372036854775808,18446744073709551615,1.8446744073709552E+19]"},
      {"[5.0, -0.5, 1e2, 1E-7, 1e-999, 0]", "[5.0,-0.5,100.0,1E-07,0.0,0]"},
      {R"(["a\"\\\/\b\f\n\r\t", "\u0041\u00e9\ud83d\ude00", "\ud83dx\ude00"])",
       "[\"a\\\"\\\\/\\u0008\\u000c\\n\\u000d\\u0009\",\"Aé😀\",\"\uFFFDx\uFFFD\"]"},
  };
  for (auto& [text, written] : cases) EXPECT_EQ(toJson(parseJson(text)), written) << text;
  EXPECT_EQ(parseJson("1").kind(), Kind::Int64);
  EXPECT_EQ(parseJson("1.0").kind(), Kind::Double);
}

TEST(Json, NamesThePlaceOfDamage) {
  // Columns count from 1, and an error at the end of the text points just behind the last
  // character: a lone minus fails at column 2. Of the 100000 open brackets only the first 201 are
  // accepted.
  const std::pair<std::string, std::string_view> cases[] = {
      {"", "line 1, column 1: a value was expected"},
      {"{\"é\": 1,\n  2}", "line 2, column 3: the name of a member was expected"},
      {"[1 2]", "line 1, column 4: ',' or ']' was expected"},
      {"[1,]", "line 1, column 4: a value was expected"},
      {"{\"a\" 1}", "line 1, column 6: ':' was expected"},
      {"[01]", "line 1, column 3: ',' or ']' was expected"},
      {"-", "line 1, column 2: a value was expected"},
      {"1.", "line 1, column 3: a value was expected"},
      {"1e999", "line 1, column 6: the number is too large"},
      {"tru", "line 1, column 1: a value was expected"},
      {"{} {}", "line 1, column 4: nothing may follow the value"},
      {"\"abc", "line 1, column 5: the text has no end"},
      {"\"abc\\", "line 1, column 6: an unknown escape"},
      {"\"\\u12", "line 1, column 3: four hexadecimal digits were expected"},
      {"\"\\u-123\"", "line 1, column 3: four hexadecimal digits were expected"},
      {"\"a\nb\"", "line 1, column 3: a control character stands in a text"},
      {std::string(100000, '['), "line 1, column 202: nested too deeply"},
  };
  for (auto& [text, message] : cases) EXPECT_EQ(errorOf(text), message) << text.substr(0, 50);
}

namespace {
ENUM(Colour, int32_t, Red = 1, Blue);
struct Friend : Object {
  CLASS(Friend, Object);
  FIELD(0, std::string, name);
  FIELD(0, Colour, colour, Colour::Red);
};
using FriendsById = Map<int32_t, Ref<Friend>>;
struct Settings : Object {
  CLASS(Settings, Object);
  FIELD(0, int32_t, volume, 40);
  // The name in the JSON is given apart because default is a keyword of C++.
  FIELD_AS("default", 0, bool, isDefault, true);
  FIELD(0, Text, title);
  FIELD(0, Bytes, picture);
  FIELD(0, Value, timestamp);
  FIELD(0, std::vector<Ref<Friend>>, friends);
  FIELD(0, Ref<List<int32_t>>, ids);
  FIELD(0, Ref<FriendsById>, byId);
};
DESCRIBE(Friend, Settings)
}  // namespace

TEST(Json, FillsRecordsByTheirFields) {
  // The members stand in the order in which Settings declares its fields, since the text is
  // compared with the written result further down.
  std::string_view text =
      R"({"volume":7,"default":false,"title":"é","picture":"AP8=","timestamp":"12","friends":[{"name":"Ayla","colour":2},null],)"
      R"("ids":[3,1],"byId":{"9":{"name":"Bo","colour":1}}})";
  auto settings = fromJson<Settings>(text);
  EXPECT_EQ(settings->friends[0]->colour, Colour::Blue);
  EXPECT_FALSE(settings->friends[1]);
  // The length is given because the first byte is zero and would otherwise end the text.
  EXPECT_EQ(settings->picture, Bytes(std::string_view("\0\xFF", 2)));
  // The field takes any value, so the text 12 is kept and becomes a number only here.
  EXPECT_EQ(settings->timestamp.to<int>(), 12);
  EXPECT_EQ(settings->byId->entries[9]->name, "Bo");
  EXPECT_EQ(toJson(*settings), text);

  // An unknown member is skipped, and fields that are absent keep their defaults, here 40 and
  // true.
  auto fresh = fromJson<Settings>(R"({"unknown":[1],"title":null,"ids":[]})");
  EXPECT_EQ(toJson(*fresh, 2), R"({
  "volume": 40,
  "default": true,
  "title": null,
  "picture": null,
  "timestamp": null,
  "friends": [],
  "ids": [],
  "byId": null
})");
  EXPECT_FALSE(fromJson<Settings>("null"));
}

TEST(Json, ReadsIntoTheTypeAskedFor) {
  EXPECT_EQ(fromJson<int>(" 5 "), 5);
  EXPECT_EQ(fromJson<List<int>>("[1,2]")->items, (std::vector<int>{1, 2}));
  auto atlas = fromJson<Map<std::string, Ref<List<std::string>>>>(R"({"icon":["a","b"],"empty":[]})");
  EXPECT_EQ(atlas->entries["icon"]->items[1], "b");
  // An array in place of a record is a CastError, while a bad item within a fitting list is a
  // FormatError.
  EXPECT_THROW(fromJson<Settings>("[]"), CastError);
  EXPECT_THROW(fromJson<List<int>>("[1,\"x\"]"), FormatError);
  try {
    fromJson<Settings>(R"({"friends":[{"name":"a"},{"colour":"x"}]})");
    FAIL();
  } catch (const FormatError& e) {
    // The path names the field, the index from 0 in its list, and the field of that item.
    EXPECT_EQ(e.message(), "friends: 1: colour: \"x\" is no number");
  }
}

TEST(Json, RefusesAnObjectThatHoldsItself) {
  auto list = make<JsonList>();
  list->items.push_back(list);
  EXPECT_THROW(toJson(*list), FormatError);
  // Emptying the list breaks the ring it forms with itself, which counted references could not
  // release on their own.
  list->items.clear();
}
