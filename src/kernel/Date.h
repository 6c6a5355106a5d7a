#pragma once
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "kernel/numbers.h"
#include "kernel/Type.h"

// A length of time in ticks of 100 ns.
class Duration {
 public:
  constexpr Duration() = default;
  constexpr explicit Duration(int64_t ticks) : ticks_(ticks) {}
  template<Number N> static Duration days(N n) { return times(n, 86'400 * kSecond); }
  template<Number N> static Duration hours(N n) { return times(n, 3'600 * kSecond); }
  template<Number N> static Duration minutes(N n) { return times(n, 60 * kSecond); }
  template<Number N> static Duration seconds(N n) { return times(n, kSecond); }
  template<Number N> static Duration milliseconds(N n) { return times(n, kSecond / 1000); }

  constexpr int64_t ticks() const { return ticks_; }
  // The whole length in one unit.
  constexpr double totalDays() const { return double(ticks_) / (86'400 * kSecond); }
  constexpr double totalHours() const { return double(ticks_) / (3'600 * kSecond); }
  constexpr double totalMinutes() const { return double(ticks_) / (60 * kSecond); }
  constexpr double totalSeconds() const { return double(ticks_) / kSecond; }
  constexpr double totalMilliseconds() const { return double(ticks_) / (kSecond / 1000); }
  // Its parts, as in "2 days 03:04:05.006".
  constexpr int days() const { return int(ticks_ / (86'400 * kSecond)); }
  constexpr int hours() const { return int(ticks_ / (3'600 * kSecond) % 24); }
  constexpr int minutes() const { return int(ticks_ / (60 * kSecond) % 60); }
  constexpr int seconds() const { return int(ticks_ / kSecond % 60); }
  constexpr int milliseconds() const { return int(ticks_ / (kSecond / 1000) % 1000); }

  Duration operator+(Duration other) const;  // beyond the range: Overflow
  Duration operator-(Duration other) const;
  Duration operator-() const { return Duration() - *this; }
  constexpr auto operator<=>(const Duration&) const = default;

  static constexpr int64_t kSecond = 10'000'000;

 private:
  template<Number N> static Duration times(N count, int64_t unit) {
    if constexpr (Integer<N>)
      return product(narrow<int64_t>(count), unit);
    else
      return Duration(roundEven(double(count) * double(unit)));
  }
  static Duration product(int64_t count, int64_t unit);

  int64_t ticks_ = 0;
};

enum class DateKind : uint8_t { Unset, Utc, Local };

// A calendar date and time of day, from year 1 to 9999. The kind says whose clock shows it: comparisons and
// differences look at the clock alone, and unset counts as UTC where a conversion must know.
class Date {
 public:
  constexpr Date() = default;  // 0001-01-01 00:00:00, the smallest
  explicit Date(int64_t ticks, DateKind kind = DateKind::Unset);
  Date(int year, int month, int day, int hour = 0, int minute = 0, int second = 0, int millisecond = 0,
       DateKind kind = DateKind::Unset);  // a date that does not exist throws Overflow
  static Date smallest() { return Date(); }
  static Date largest() { return Date(kLastTick); }
  static Date fromUnixSeconds(int64_t seconds);  // UTC
  int64_t unixSeconds() const;

  int64_t ticks() const { return ticks_; }
  DateKind kind() const { return kind_; }
  int year() const { return fields().year; }
  int month() const { return fields().month; }
  int day() const { return fields().day; }
  int hour() const { return timeOfDay().hours(); }
  int minute() const { return timeOfDay().minutes(); }
  int second() const { return timeOfDay().seconds(); }
  int millisecond() const { return timeOfDay().milliseconds(); }
  int dayOfWeek() const { return int((ticks_ / kDay + 1) % 7); }  // Sunday 0 to Saturday 6
  int dayOfYear() const;                                          // from 1
  Date date() const { return Date(ticks_ - ticks_ % kDay, kind_); }
  Duration timeOfDay() const { return Duration(ticks_ % kDay); }
  static int daysInMonth(int year, int month);

  Date as(DateKind kind) const { return Date(ticks_, kind); }  // the same clock reading under another kind
  Duration localOffset() const;                                // local time minus UTC at this moment
  Date toLocal() const;
  Date toUtc() const;

  Date operator+(Duration time) const;  // beyond the calendar: Overflow
  Date operator-(Duration time) const { return *this + -time; }
  Duration operator-(Date other) const { return Duration(ticks_ - other.ticks_); }
  constexpr bool operator==(const Date& other) const { return ticks_ == other.ticks_; }
  constexpr auto operator<=>(const Date& other) const { return ticks_ <=> other.ticks_; }

  // Patterns: yyyy MM dd HH (hh: of 12 hours) mm ss fff (1 to 7 digits of the fraction); all else stands for itself.
  std::string format(std::string_view pattern) const;
  // Exactly that pattern; what it leaves out is that of the smallest date.
  static std::optional<Date> tryParse(std::string_view text, std::string_view pattern);
  static Date parse(std::string_view text, std::string_view pattern);  // throws FormatError
  // Year, month, day and perhaps a time: "2019-03-07", "2019/3/7 14:05", "2019-03-07T14:05:09.25Z".
  static std::optional<Date> tryParse(std::string_view text);
  static Date parse(std::string_view text);

 private:
  struct Fields {
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0, fraction = 0;  // the last in ticks
  };
  Date(const Fields& fields, DateKind kind);
  Fields fields() const;
  static bool exists(const Fields& fields);

  static constexpr int64_t kDay = 86'400 * Duration::kSecond;
  static constexpr int64_t kLastTick = 3'652'059 * kDay - 1;

  int64_t ticks_ = 0;
  DateKind kind_ = DateKind::Unset;
};
std::string toText(Date date);  // "2019-03-07 14:05:09"

// Dates and durations cross the borders inside these objects. None reads as the smallest date, and as no time.
class DateObject : public Object {
  CLASS_AS("Date", DateObject, Object);
  explicit DateObject(Date value) : value(value) {}
  const Date value;
};
class DurationObject : public Object {
  CLASS_AS("Duration", DurationObject, Object);
  explicit DurationObject(Duration value) : value(value) {}
  const Duration value;
};
template<> struct Crossing<Date> {
  static Ref<DateObject> box(Date date);
  static Date unbox(const Value& value);
};
template<> struct Crossing<Duration> {
  static Ref<DurationObject> box(Duration duration);
  static Duration unbox(const Value& value);
};
