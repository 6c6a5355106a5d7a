/*
 * Declares a stall and a bigger stall that offer scripts a wide choice of shapes: fields of many
 * types, statics, constants, overloads, out parameters, callbacks and properties. The macros
 * describe the data, the methods are plain C++, and BigStall overrides the price to try virtual
 * calls.
 */
#pragma once
#include "kernel/Date.h"
#include "kernel/Method.h"

// Classes of a small game for the tests of the scripts.
namespace Bazaar {

// WIDE is 8, and BOTH joins the bits of 4 and 8 to 12.
CONSTANTS(Limit, ROWS = 4, WIDE = 1 << 3, BOTH = ROWS | WIDE);
// Green follows Red and is 2.
ENUM(Colour, int32_t, Red = 1, Green);

class Stall : public Object {
  CLASS(Stall, Object);
  FIELD(0, uint8_t, level, 1);
  FIELD(0, Text, owner);
  FIELD(0, std::vector<int32_t>, prices);
  FIELD(0, Ref<Stall>, next);
  FIELD(0, Colour, colour, Colour::Red);
  FIELD(0, uint64_t, serial);
  FIELD(0, Date, founded);
  FIELD(0, Ref<AnyMap>, luaScritp);
  FIELD(0, Callback<int32_t(int32_t)>, haggle);
  using Shelves = Map<int32_t, Ref<List<std::string>>>;
  FIELD(0, Ref<Shelves>, shelves, make<Shelves>());
  STATIC_FIELD(int32_t, opened);
  STATIC_FIELD(Ref<List<int32_t>>, queue, make<List<int32_t>>());
  STATIC_FIELD(std::vector<int32_t>, days, 1, 2);
  CONSTANT(float, TAX, 0.5f);

  Stall() = default;
  // The level is cut to eight bits: 300 becomes 44.
  Stall(int32_t level, const std::string& owner) : level(uint8_t(level)), owner(owner) {}
  void made() override;

  virtual int32_t Price(int32_t count, const std::string& coin) const;
  // The four overloads differ in the number or type of their arguments, and each result names the
  // kind it was given.
  std::string Show(int32_t id);
  std::string Show(const std::string& name);
  std::string Show(int32_t id, bool force);
  std::string Show(const Ref<Stall>& other);
  bool Find(int32_t id, std::string& name, int32_t& place) const;
  void Each(const Callback<bool(int32_t)>& visit) const;
  int32_t Sum(const Ref<List<int32_t>>& numbers) const;
  uint64_t Largest() const;
  Value Echo(const Value& value) const;
  void Fail() const;
  // With both defaults, Offer(5) gives "5 gold!".
  std::string Offer(int32_t price, const std::string& coin = "gold", bool loud = true) const;
  // Shares its name with a static method, so a call has to be told apart by its arguments.
  std::string IsOpen(bool loud) const;
  static std::string IsOpen(int32_t hour, bool loud);
  static int32_t Reverse(const Ref<AnyList>& prices);  // the list itself
  int32_t Unwritten(int32_t a) const;                  // its work is that of a script
  Ref<Stall> Myself();
  Found<Stall> Neighbour();  // the next one
  Ref<List<int32_t>> Offers() const;
  std::string Weigh(const Object* goods) const;
  int32_t Rank() const;
  void Rank(int32_t value);
  static std::string Greet(std::string_view name);

  static int32_t Fee();
  static void Fee(int32_t value);

  // Not a described field: scripts reach it through the Rank pair.
  int32_t rank_ = 3;
  Callback<void()> greet_;
};

class BigStall : public Stall {
  CLASS(BigStall, Stall);
  int32_t Price(int32_t count, const std::string& coin) const override;
};

}  // namespace Bazaar
