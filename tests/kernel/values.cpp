/*
 * Checks what a Value holds and how it changes hands: asking for the exact type with is and as,
 * converting with to, and sharing texts and objects between copies. A copied Value refers to the
 * same list as its source, while an object that has been retired reads as none through Values and
 * Handles alike. The tests of enumerations cover the text of names that ENUM leaves behind, which
 * is parsed on demand and must yield one table for all threads.
 */
#include <thread>

#include <gtest/gtest.h>

#include "kernel/Error.h"
#include "kernel/List.h"
#include "kernel/Value.h"

// Guild follows World as 2. Team and Party share 5, so that number is written as "Team", the first
// of the two, though both names can be looked up.
ENUM(Channel, int32_t, World = 1, Guild, Team = 5, Party = 5);

TEST(Values, KeepTheirExactType) {
  EXPECT_EQ(Value(uint8_t(1)).kind(), Kind::Uint8);
  EXPECT_EQ(Value(1).kind(), Kind::Int32);
  EXPECT_EQ(Value(1u).kind(), Kind::Uint32);
  EXPECT_EQ(Value(1.0f).kind(), Kind::Float);
  EXPECT_NE(Value(uint8_t(1)), Value(1));
  EXPECT_TRUE(Value(Channel::Guild).is<Channel>());
  EXPECT_FALSE(Value(2).is<Channel>());
  EXPECT_THROW(Value(1).as<uint32_t>(), CastError);
  EXPECT_EQ(Value(Channel::Guild).as<Channel>(), Channel::Guild);
}

TEST(Values, ConvertWithRoundingAndChecks) {
  // Halves go to the even neighbour: 2.5 becomes 2, but 3.5 becomes 4.
  EXPECT_EQ(Value(2.5).to<int32_t>(), 2);
  EXPECT_EQ(Value(3.5f).to<int64_t>(), 4);
  EXPECT_EQ(Value("12").to<uint16_t>(), 12);
  EXPECT_EQ(Value().to<int32_t>(), 0);
  EXPECT_EQ(Value().to<std::string>(), "");
  EXPECT_EQ(Value(true).to<int32_t>(), 1);
  EXPECT_EQ(Value(~uint64_t(0)).to<uint64_t>(), ~uint64_t(0));
  EXPECT_EQ(Value(Channel::Party).to<std::string>(), "Team");
  EXPECT_THROW(Value(300).to<uint8_t>(), Overflow);
  EXPECT_THROW(Value(-1).to<uint64_t>(), Overflow);
  EXPECT_THROW(Value(~uint64_t(0)).to<int64_t>(), Overflow);
  EXPECT_THROW(Value("x").to<int32_t>(), FormatError);
  EXPECT_THROW(Value("1").to<Object*>(), CastError);
}

TEST(Values, ShareTextsAndOwnObjects) {
  std::string longText(1000, 'x');
  Value a = longText, b = a, shortText = "brief";
  // The long text must outlive the Value it was first put in, as b still refers to it.
  a = Value();
  EXPECT_EQ(b.view(), longText);
  b = shortText;
  EXPECT_EQ(b, Value("brief"));

  Value held = make<List<int32_t>>(std::initializer_list<int32_t>{1, 2});
  Value other = held;
  other.to<Ref<AnyList>>()->add(3);
  EXPECT_EQ(held.to<Ref<List<int32_t>>>()->items.size(), 3u);
  EXPECT_THROW(held.to<Ref<List<std::string>>>(), CastError);
}

TEST(Values, ReadAnEndedObjectAsNone) {
  auto list = make<List<int32_t>>();
  Value value = list;
  Handle<Object> handle = list;
  ASSERT_TRUE(handle);
  list->retire();
  EXPECT_TRUE(value.isNone());
  EXPECT_FALSE(handle);
  EXPECT_THROW(handle->type(), NullReference);
  // The old handle must stay empty even when its former place is filled again.
  auto next = make<List<int32_t>>();
  Handle<Object> reused = next;  // takes the same place in the table
  EXPECT_FALSE(handle);
  EXPECT_TRUE(reused);
}

TEST(Enumerations, AreReadOnceByAnyThread) {
  static char declaration[20000] = "First, Second = 5, Third";  // long enough for all to read it at once
  // The declared names take up 24 characters. Commas fill the rest, and the last byte stays zero
  // to end the text.
  std::fill(std::begin(declaration) + 24, std::end(declaration) - 1, ',');
  static const EnumType type("Fresh", declaration);
  const std::vector<EnumType::Entry>* read[8];
  std::atomic<int> ready = 0;
  std::vector<std::jthread> threads;
  for (auto& one : read)
    threads.emplace_back([&] {
      // Each thread counts itself and spins until all eight are there, so that they ask for the
      // entries together.
      for (ready++; ready < 8;) {}
      one = &type.entries();
    });
  // Destroying a jthread joins it, so all eight pointers are set before they are compared.
  threads.clear();
  for (auto one : read) EXPECT_EQ(one, &type.entries());
  EXPECT_EQ(type.nameOf(6), "Third");
}

TEST(Enumerations, KnowTheirNames) {
  const EnumType& type = enumTypeOf(Channel());
  EXPECT_EQ(type.name, "Channel");
  EXPECT_EQ(type.entries().size(), 4u);
  EXPECT_EQ(type.nameOf(2), "Guild");
  EXPECT_EQ(type.nameOf(9), "");
  EXPECT_EQ(type.entry("Party")->value, 5);
  EXPECT_FALSE(type.entry("guild"));
}
