/*
 * Gives scripts arithmetic and comparison on dates and durations, and opens their factories, parts
 * and totals by name. An operator finds its operands at places 1 and 2 of the stack, asks which of
 * them is a Date, and treats the other as a Duration. operand() converts them, C++ computes, and
 * give() pushes the one result. addDateOperators() wraps the operators in guarded<>, so an
 * exception thrown on the way reaches the script as a Lua error.
 */
#include "script/lua/luaDates.h"

#include "kernel/Date.h"
#include "kernel/Method.h"
#include "script/lua/luaStack.h"

namespace script {
namespace dates {

// nil is refused before the conversion, so date + nil tells its cause and doesn't depend on what
// to<T>() makes of an empty value.
template<class T> static T operand(lua_State* L, int index) {
  const Value value = read(L, index);
  if (value.isNone()) throw NullReference("nil is neither a date nor a duration");
  return value.to<T>();
}
static bool isDate(lua_State* L, int index) { return read(L, index).is<Date>(); }

// Either order works: for duration + date the second test swaps the operands, so that C++ sees the
// date on the left.
static int add(lua_State* L) {
  if (isDate(L, 1)) return give(L, operand<Date>(L, 1) + operand<Duration>(L, 2));
  if (isDate(L, 2)) return give(L, operand<Date>(L, 2) + operand<Duration>(L, 1));
  return give(L, operand<Duration>(L, 1) + operand<Duration>(L, 2));
}

// The right operand is tested first, because end - begin has a date on both sides: were the left
// tested first, begin would be read as a Duration.
static int subtract(lua_State* L) {
  if (isDate(L, 2)) return give(L, operand<Date>(L, 1) - operand<Date>(L, 2));
  if (isDate(L, 1)) return give(L, operand<Date>(L, 1) - operand<Duration>(L, 2));
  return give(L, operand<Duration>(L, 1) - operand<Duration>(L, 2));
}

// The left operand chooses the type, and the right one has to convert to it.
static std::strong_ordering order(lua_State* L) {
  if (isDate(L, 1)) return operand<Date>(L, 1) <=> operand<Date>(L, 2);
  return operand<Duration>(L, 1) <=> operand<Duration>(L, 2);
}
static int less(lua_State* L) { return give(L, order(L) < 0); }
// Lua answers a > b and a >= b by swapping the operands of __lt and __le, so no further functions
// are needed.
static int atMost(lua_State* L) { return give(L, order(L) <= 0); }
// Comparing the type names first makes a date and a duration simply unequal; order() would try to
// convert one to the other's type.
static int equal(lua_State* L) { return give(L, read(L, 1).typeName() == read(L, 2).typeName() && order(L) == 0); }

// A constructor has no address to hand to OPEN_STATIC, so this function stands in for it.
static Date dateOf(int32_t year, int32_t month, int32_t day, int32_t hour, int32_t minute, int32_t second) {
  return Date(year, month, day, hour, minute, second);
}
static Date parseDate(const std::string& text) { return Date::parse(text); }
static std::string format(const DateObject& date, const std::string& pattern) { return date.value.format(pattern); }
template<auto F> static auto ofDate(const DateObject& date) { return (date.value.*F)(); }
template<auto F> static auto ofDuration(const DurationObject& duration) { return (duration.value.*F)(); }
// The written-out signature picks the getter: Duration::days is also a factory template, and a
// plain `auto F` could not choose between them.
template<int (Duration::*F)() const> static int partOf(const DurationObject& duration) { return (duration.value.*F)(); }

OPEN_STATIC(DateObject, of, &dateOf);
OPEN_STATIC(DateObject, parse, &parseDate);
OPEN_STATIC(DateObject, fromUnixSeconds, &Date::fromUnixSeconds);
OPEN_METHOD(DateObject, format, &format);
OPEN_GETTER(DateObject, year, &ofDate<&Date::year>);
OPEN_GETTER(DateObject, month, &ofDate<&Date::month>);
OPEN_GETTER(DateObject, day, &ofDate<&Date::day>);
OPEN_GETTER(DateObject, hour, &ofDate<&Date::hour>);
OPEN_GETTER(DateObject, minute, &ofDate<&Date::minute>);
OPEN_GETTER(DateObject, second, &ofDate<&Date::second>);
OPEN_GETTER(DateObject, millisecond, &ofDate<&Date::millisecond>);
OPEN_GETTER(DateObject, ticks, &ofDate<&Date::ticks>);
OPEN_GETTER(DateObject, dayOfWeek, &ofDate<&Date::dayOfWeek>);
OPEN_GETTER(DateObject, dayOfYear, &ofDate<&Date::dayOfYear>);
OPEN_GETTER(DateObject, unixSeconds, &ofDate<&Date::unixSeconds>);
OPEN_GETTER(DateObject, date, &ofDate<&Date::date>);
OPEN_GETTER(DateObject, timeOfDay, &ofDate<&Date::timeOfDay>);

// <double> selects the factory, not the getter of the same name that is opened below.
OPEN_STATIC(DurationObject, ofDays, &Duration::days<double>);
OPEN_STATIC(DurationObject, ofHours, &Duration::hours<double>);
OPEN_STATIC(DurationObject, ofMinutes, &Duration::minutes<double>);
OPEN_STATIC(DurationObject, ofSeconds, &Duration::seconds<double>);
OPEN_STATIC(DurationObject, ofMilliseconds, &Duration::milliseconds<double>);
OPEN_GETTER(DurationObject, days, &partOf<&Duration::days>);
OPEN_GETTER(DurationObject, hours, &partOf<&Duration::hours>);
OPEN_GETTER(DurationObject, minutes, &partOf<&Duration::minutes>);
OPEN_GETTER(DurationObject, seconds, &partOf<&Duration::seconds>);
OPEN_GETTER(DurationObject, milliseconds, &partOf<&Duration::milliseconds>);
OPEN_GETTER(DurationObject, ticks, &ofDuration<&Duration::ticks>);
OPEN_GETTER(DurationObject, totalDays, &ofDuration<&Duration::totalDays>);
OPEN_GETTER(DurationObject, totalHours, &ofDuration<&Duration::totalHours>);
OPEN_GETTER(DurationObject, totalMinutes, &ofDuration<&Duration::totalMinutes>);
OPEN_GETTER(DurationObject, totalSeconds, &ofDuration<&Duration::totalSeconds>);
OPEN_GETTER(DurationObject, totalMilliseconds, &ofDuration<&Duration::totalMilliseconds>);

}  // namespace dates

void addDateOperators(lua_State* L) {
  const luaL_Reg operators[]{{"__add", guarded<dates::add>},  {"__sub", guarded<dates::subtract>},
                             {"__lt", guarded<dates::less>},  {"__le", guarded<dates::atMost>},
                             {"__eq", guarded<dates::equal>}, {nullptr, nullptr}};
  // Expects the metatable on top and leaves it there; 0 means that the functions share no
  // upvalues.
  luaL_setfuncs(L, operators, 0);
}

}  // namespace script
