/*
 * Packs maps, lists and objects into Lua tables, writes these as text and reads them back. The
 * text form is pinned to the letter, and damaged or endless input must end in a plain false. Hero
 * serves as the object whose fields are filled by name or by number.
 */
#include "core/CommonUtils.h"
#include "kernel/Method.h"
#include "TestEngine.h"

namespace {
class Hero : public Object {
  CLASS(Hero, Object);
  FIELD(0, int32_t, id, 9);
  FIELD(0, std::string, name, "Bo");
  FIELD(0, Ref<Hero>, pet);
};
Ref<LuaTable> packed(const Value& value, bool whole = true) {
  Ref<LuaTable> table;
  // The table is returned even when packing stopped early, so callers can look at the part that
  // was done.
  EXPECT_EQ(CommonUtils::PackLuaTable(value, table), whole);
  return table;
}
}  // namespace
DESCRIBE(Hero)

TEST(LuaTables, HaveAnExactTextForm) {
  TestEngine e;
  auto nested = make<LuaTable>();
  nested->Add(1, true);
  LuaTable table;
  table.Add(1, 100);
  table.Add("name", "Hero");
  // The key 2.5 is cut to 2. Number keys are written bare, while strings get an s and a length of
  // three digits, as in s004name.
  table.Add(2.5f, nested);
  table.Add("hp", 1.5f);
  const std::string text = "{1=100,s004name=s004Hero,2={1=True},s002hp=1.5}";
  EXPECT_EQ(table.ToString(), text);

  Ref<LuaTable> back;
  ASSERT_TRUE(CommonUtils::ParseLuaTableBytes(text, back));
  // The kind of a key survives the text, but values do not keep theirs: 1.5 and true come back as
  // the strings "1.5" and "True".
  EXPECT_FALSE(back->IsKeyString("1"));
  EXPECT_EQ((*back)["hp"], Value("1.5"));
  EXPECT_EQ((*back->GetLuaTable("2"))["1"], Value("True"));
  EXPECT_THROW(table.Add(1, 2), DuplicateKey);
}

TEST(LuaTables, ReadDamagedTextsWithoutHarm) {
  TestEngine e;
  struct Case {
    std::string input;
    bool bytes, text;
    std::string read;
  } cases[] = {
      {"{}", true, true, "{}"},
      {"", false, false, ""},
      {"{", false, false, ""},
      {" {1=2}", false, true, "{1=s0012}"},
      {"{1=2,1=3}", false, false, ""},
      {"{1=}", false, true, "{}"},
      {"{s000=s001x}", true, true, "{s000=s000}"},
      {"{s999a=1}", false, false, ""},
      {"{1=s-01,2=3}", true, true, "{1=s000,2=s0013}"},
      {std::string(100000, '{') + "}", false, false, ""},
  };
  // The two parsers differ: a leading blank or an empty value fails for bytes but passes as text,
  // where the empty entry is dropped. The 2 of {1=2} is read as a string and so written back as
  // s0012. A length past the end fails, a negative one gives an empty string, and the deep nesting
  // must not exhaust the stack.
  for (auto& c : cases) {
    Ref<LuaTable> fromBytes, fromText;
    EXPECT_EQ(CommonUtils::ParseLuaTableBytes(c.input, fromBytes), c.bytes) << c.input.substr(0, 50);
    EXPECT_EQ(CommonUtils::ParseLuaTable(c.input, fromText), c.text) << c.input.substr(0, 50);
    EXPECT_EQ(fromText ? fromText->ToString() : "", c.read);
  }
}

TEST(LuaTables, TellWhatTheServerCouldNotRead) {
  TestEngine e;
  bool fits = true;
  EXPECT_EQ(CommonUtils::EncodeString(std::string(999, 'x'), &fits).substr(0, 4), "s999");
  EXPECT_TRUE(fits);
  // The length has three digits in the format, so s1000 would be read as a length of 100 followed
  // by a 0. The text is still made, and the flag tells that it does not fit.
  EXPECT_EQ(CommonUtils::EncodeString(std::string(1000, 'x'), &fits).substr(0, 5), "s1000");
  EXPECT_FALSE(fits);
}

TEST(LuaTables, AreMadeOfMapsListsAndObjects) {
  TestEngine e;
  EXPECT_EQ(packed(make<Map<int32_t, int32_t>>(std::initializer_list<std::pair<int32_t, int32_t>>{{5, 7}, {6, 8}}))
                ->ToString(),
            "{5=7,6=8}");
  // A 64-bit key is written as a string, unlike the 32-bit keys above, and true becomes 1.
  EXPECT_EQ(packed(make<Map<int64_t, bool>>(std::initializer_list<std::pair<int64_t, bool>>{{3, true}}))->ToString(),
            "{s0013=1}");
  EXPECT_EQ(packed(make<List<std::string>>(std::initializer_list<std::string>{"x", "y"}))->ToString(),
            "{1=s001x,2=s001y}");
  // Fields are numbered from 1. The id and the name are already packed when the null pet stops the
  // work.
  EXPECT_EQ(packed(make<Hero>(), false)->ToString(), "{1=9,2=s002Bo}") << "the missing pet ends the packing";

  auto source = make<LuaTable>();
  source->Add("id", "12");
  auto pet = make<LuaTable>();
  pet->Add("name", "Rex");
  source->Add("pet", pet);
  auto hero = cast<Hero>(CommonUtils::ParseLuaTable(*source, Hero::classType()));
  EXPECT_EQ(hero->id, 12);
  EXPECT_EQ(hero->pet->name, "Rex");

  // The hero is now its own pet, so packing would never end without a limit on depth. The ring is
  // opened again below.
  hero->pet = hero;
  packed(hero, false);
  EXPECT_TRUE(eng::consoleHas("nested too deep"));
  hero->pet = nullptr;

  const auto list = make<List<Value>>();
  // A depth limit alone is not enough here: the list holds itself twice, so n levels give 2 to the
  // power of n ways. The test ends in time if the total work is limited too.
  list->items = {list, list};  // each level doubles the ways
  packed(list, false);
  list->items.clear();
}

TEST(LuaTables, BecomeObjectsByNameOrNumber) {
  TestEngine e;
  using Heroes = Map<int32_t, Ref<Hero>>;
  Ref<Object> read;
  // The key 1 means the first field, id, and the other key names its field. Both forms may be
  // mixed in one object.
  ASSERT_TRUE(CommonUtils::ParseLuaTable("{1={1=5,s004name=s002Al},2=7}", typeOf<Heroes>(), read));
  auto heroes = cast<Heroes>(read);
  ASSERT_EQ(heroes->size(), 1u) << "a plain value is no hero";
  EXPECT_EQ(heroes->entries[1]->id, 5);
  EXPECT_EQ(heroes->entries[1]->name, "Al");
  // Field numbers start at 1, so 0 fails the whole parse instead of being skipped.
  EXPECT_FALSE(CommonUtils::ParseLuaTable("{1={0=5}}", typeOf<Heroes>(), read));
  EXPECT_FALSE(CommonUtils::ParseLuaTable("{1=5}", typeOf<Hero>(), read));
  EXPECT_TRUE(eng::consoleHas("Parse LuaTable error: type is not Dictionary: "));

  Ref<Object> table = Type::find("GameLoader.Utils.CustomType.LuaTable")->make();
  // Called by name, Add converts its arguments as well: 2.5 becomes the key 2.
  const Value entry[]{2.5, "x"};
  (*table->type().method("Add"))(table.get(), entry);
  EXPECT_EQ(cast<LuaTable>(table)->ToString(), "{2=s001x}");
}
