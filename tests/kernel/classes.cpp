/*
 * Tests how classes described by macros can be found, made, read, changed and called by name, as a
 * script would do it. Stall and BigStall are the samples: the macros in Stall declare its members,
 * DESCRIBE makes both types known, and the tests then reach them through Type, Method and Value.
 * Wrong names, types and ranges must end in an error and not in a silent conversion.
 */
#include <gtest/gtest.h>

#include "kernel/List.h"
#include "kernel/Method.h"

namespace Shop {
class Stall : public Object {
  CLASS(Stall, Object);
  FIELD(1, uint8_t, level, 1);
  FIELD(2, Text, owner);
  // The name default is reserved in C++, so the member is called default_ while lookups by name
  // use "default".
  FIELD_AS("default", 3, std::vector<int32_t>, default_);
  FIELD(4, std::vector<Ref<Stall>>, neighbours);
  STATIC_FIELD(int32_t, opened, 0);

  int32_t price(int32_t count, const std::string& coin);
  void sell(const std::vector<std::string>& goods, Callback<void(const std::string&)> sold);
  // The two overloads form one property, which is read and written under the name Rank.
  int32_t Rank() const;
  void Rank(int32_t value);

 private:
  int32_t rank_ = 3;
};

class BigStall : public Stall {
  CLASS(BigStall, Stall);
};

int32_t Stall::price(int32_t count, const std::string& coin) {
  // This stands before the body so that a replacement can answer in its place. The arguments
  // follow in the order of the declaration.
  SCRIPTED(price, count, coin);
  return count * int32_t(coin.size());
}
void Stall::sell(const std::vector<std::string>& goods, Callback<void(const std::string&)> sold) {
  SCRIPTED(sell, goods, sold);
  for (auto& one : goods) sold(one);
}
int32_t Stall::Rank() const {
  GETTER(Rank);
  return rank_;
}
void Stall::Rank(int32_t value) {
  SETTER(Rank, value);
  rank_ = value;
}
}  // namespace Shop
DESCRIBE(Shop::Stall, Shop::BigStall)

TEST(Classes, AreFoundAndMadeByName) {
  // The namespace is joined with a dot, and capitals matter, as the last check shows.
  const Type* type = Type::find("Shop.BigStall");
  ASSERT_TRUE(type);
  EXPECT_EQ(type->shortName(), "BigStall");
  // Inherited fields are not counted here: BigStall declares none of its own.
  EXPECT_EQ(type->fields.size(), 0u);
  EXPECT_TRUE(type->is(Shop::Stall::classType()));
  EXPECT_TRUE(cast<Shop::BigStall>(type->make()));
  EXPECT_FALSE(Type::find("shop.bigstall"));
}

TEST(Classes, ReadAndWriteMembersByName) {
  Shop::BigStall stall;
  setMember(stall, "level", 7);
  setMember(stall, "owner", "Ann");
  setMember(stall, "Rank", uint8_t(9));
  setMember(stall, "opened", 2);
  EXPECT_EQ(stall.level, 7);
  EXPECT_EQ(stall.owner, "Ann");
  EXPECT_EQ(getMember(stall, "Rank"), Value(9));
  EXPECT_EQ(Shop::Stall::opened, 2);
  // The level is a uint8_t, which ends at 255, so 256 is refused and not wrapped to 0.
  EXPECT_THROW(setMember(stall, "level", 256), Overflow);
  EXPECT_THROW(getMember(stall, "Level"), MissingKey);
}

TEST(Classes, ShowTheirListsLive) {
  auto stall = make<Shop::Stall>();
  // The list is a view of the member and no copy: the 4 added through it and the 5 pushed directly
  // end up in the same vector.
  auto list = getMember(*stall, "default").to<Ref<AnyList>>();
  list->add(4);
  stall->default_.push_back(5);
  EXPECT_EQ(list->size(), 2u);
  EXPECT_EQ(list->at(1), Value(5));
  EXPECT_THROW(list->at(2), IndexError);
  auto neighbours = getMember(*stall, "neighbours").to<Ref<AnyList>>();
  // The wrong type must be refused before the vector grows, so its size is still 0 afterwards.
  EXPECT_THROW(neighbours->add(make<List<int32_t>>()), CastError);
  EXPECT_EQ(neighbours->size(), 0u);
}

TEST(Methods, AreCalledByName) {
  auto stall = make<Shop::BigStall>();
  const Method* price = Shop::Stall::classType().method("price");
  ASSERT_TRUE(price);
  // This lookup ignores capitals and returns a list of matches.
  EXPECT_EQ(Shop::Stall::classType().methodsNamed("PRICE").size(), 1u);
  EXPECT_FALSE(Shop::BigStall::classType().method("price")) << "only what the class itself declares";
  const Value arguments[]{uint8_t(3), "gold"};
  // Three times the four letters of gold make 12. The uint8_t is widened to the int32_t that price
  // takes.
  EXPECT_EQ((*price)(stall.get(), arguments), Value(12));
  EXPECT_THROW((*price)(stall.get(), {}), Error);
  EXPECT_THROW((*price)(make<List<int32_t>>().get(), arguments), CastError);
}

TEST(Methods, CanBeReplaced) {
  struct Double : Callable {
    // The object itself comes first in the values, so the count is at index 1: 21 doubled is 42.
    Value call(std::span<const Value> v) override { return v[1].to<int32_t>() * 2; }
    std::string name() const override { return "double"; }
  };
  auto stall = make<Shop::Stall>();
  const Method* price = Shop::Stall::classType().method("price");
  auto twice = make<Double>();
  price->replaceBy(twice.get());
  EXPECT_EQ(stall->price(21, "gold"), 42);
  // The replacement belongs to the method and not to this stall, so it must be taken back before
  // other tests call price. The body then answers again with 21 times 4.
  price->replaceBy(nullptr);
  EXPECT_EQ(stall->price(21, "gold"), 84);
}

TEST(Methods, TakeListsAndCallbacks) {
  struct Listener : Callable {
    // A callback has no object in front, so the first value is already the one that was sold.
    Value call(std::span<const Value> v) override { return heard += v[0].to<std::string>(); }
    std::string name() const override { return "listener"; }
    std::string heard;
  };
  auto stall = make<Shop::Stall>();
  auto listener = make<Listener>();
  const Value arguments[]{make<List<std::string>>(std::vector<std::string>{"egg", "ham"}), listener};
  (*Shop::Stall::classType().method("sell"))(stall.get(), arguments);
  EXPECT_EQ(listener->heard, "eggham");
  EXPECT_EQ(Value(Callback<void()>(Ref<Callable>(listener))), Value(listener)) << "what came from a script goes back";
}
