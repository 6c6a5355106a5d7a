/*
 * Gives the bazaar classes simple native bodies whose results show which overload ran and with
 * what arguments. Each scripted method begins with a macro line that names it and passes its
 * arguments on, and the native work follows. Out parameters, callbacks, lists, a thrown error and
 * static properties each have a method here.
 */
#include "script/Stall.h"

#include "kernel/Error.h"

namespace Bazaar {

DESCRIBE(Stall, BigStall)
OPEN_NEW(Stall, int32_t, const std::string&);

void Stall::made() {
  // Comes after the field initialisers, so the 3 in rank_ is 4 when SCRIPTED_MADE runs.
  rank_++;
  SCRIPTED_MADE();
}
int32_t Stall::Price(int32_t count, const std::string& coin) const {
  SCRIPTED(Price, count, coin);
  // Three for "gold" cost 3 * 4 = 12.
  return count * int32_t(coin.size());
}
int32_t BigStall::Price(int32_t count, const std::string& coin) const {
  SCRIPTED(Price, count, coin);
  // The qualified call goes to the base body and not back into this override: three for "gold"
  // cost 1012 here.
  return Stall::Price(count, coin) + 1000;
}
std::string Stall::Show(int32_t id) {
  SCRIPTED(Show, id);
  return "id " + std::to_string(id);
}
std::string Stall::Show(const std::string& name) {
  SCRIPTED(Show, name);
  return "name " + name;
}
std::string Stall::Show(int32_t id, bool force) {
  SCRIPTED(Show, id, force);
  return "id " + std::to_string(id) + (force ? " forced" : "");
}
std::string Stall::Show(const Ref<Stall>& other) {
  SCRIPTED(Show, other);
  return other ? "stall " + other->owner.str() : "no stall";
}
bool Stall::Find(int32_t id, std::string& name, int32_t& place) const {
  SCRIPTED(Find, id, name, place);
  // name is only written, while place is read as well: id 5 with place 2 gives "no5" and 7. Both
  // are set even when the result is false.
  name = "no" + std::to_string(id);
  place += id;
  return id > 0;
}
void Stall::Each(const Callback<bool(int32_t)>& visit) const {
  SCRIPTED(Each, visit);
  for (int32_t price : prices)
    if (!visit(price)) return;
}
int32_t Stall::Sum(const Ref<List<int32_t>>& numbers) const {
  SCRIPTED(Sum, numbers);
  int32_t sum = 0;
  for (int32_t n : *numbers) sum += n;
  return sum;
}
uint64_t Stall::Largest() const {
  SCRIPTED(Largest);
  // The highest 64-bit number fits neither a signed integer nor, exactly, a double.
  return ~0ull;
}
Value Stall::Echo(const Value& value) const {
  SCRIPTED(Echo, value);
  return value;
}
void Stall::Fail() const {
  SCRIPTED(Fail);
  throw MissingKey("nothing here");
}
std::string Stall::Offer(int32_t price, const std::string& coin, bool loud) const {
  SCRIPTED(Offer, price, coin, loud);
  return std::to_string(price) + " " + coin + (loud ? "!" : "");
}
std::string Stall::IsOpen(bool loud) const {
  SCRIPTED(IsOpen, loud);
  return loud ? "yes!" : "yes";
}
std::string Stall::IsOpen(int32_t hour, bool loud) {
  SCRIPTED_STATIC(Stall, IsOpen, hour, loud);
  return "at " + std::to_string(hour) + (loud ? "!" : "");
}
int32_t Stall::Reverse(const Ref<AnyList>& prices) {
  SCRIPTED_STATIC(Stall, Reverse, prices);
  // Swaps from both ends and leaves a middle item alone. With four items it swaps 0 with 3 and 1
  // with 2, then stops at i = 2, j = 2. Comparing i + 1 with j, not i with j - 1, keeps an empty
  // list from wrapping below zero.
  for (size_t i = 0, j = prices->size(); i + 1 < j; i++) {
    const Value first = prices->at(i);
    prices->set(i, prices->at(--j));
    prices->set(j, first);
  }
  return int32_t(prices->size());
}
int32_t Stall::Unwritten(int32_t a) const {
  SCRIPTED(Unwritten, a);
  return -1;
}
Ref<Stall> Stall::Myself() {
  SCRIPTED(Myself);
  return this;
}
Found<Stall> Stall::Neighbour() {
  SCRIPTED(Neighbour);
  return next.get();
}
Ref<List<int32_t>> Stall::Offers() const {
  SCRIPTED(Offers);
  // Makes a new list at each call, so changes to it don't reach the stall's prices.
  return make<List<int32_t>>(prices);
}
std::string Stall::Weigh(const Object* goods) const {
  SCRIPTED(Weigh, goods);
  // goods must not be null, and anything that isn't a Callable ends in std::bad_cast.
  return dynamic_cast<const Callable&>(*goods).name();
}
int32_t Stall::Rank() const {
  GETTER(Rank);
  return rank_;
}
void Stall::Rank(int32_t value) {
  SETTER(Rank, value);
  rank_ = value;
}
int32_t Stall::Fee() {
  STATIC_GETTER(Stall, Fee);
  return opened * 2;
}
void Stall::Fee(int32_t value) {
  STATIC_SETTER(Stall, Fee, value);
  // Whole numbers lose the half: setting 7 stores 3, and the getter then returns 6.
  opened = value / 2;
}
std::string Stall::Greet(std::string_view name) {
  SCRIPTED_STATIC(Stall, Greet, name);
  return "hello " + std::string(name);
}

}  // namespace Bazaar
