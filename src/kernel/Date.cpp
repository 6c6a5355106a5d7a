/*
 * Calculates with dates and durations as counts of ticks; a date counts from the start of year 1.
 * Fields become ticks through the two daysBefore() functions, and fields() goes back by estimates
 * that it corrects with the same functions. Sums that do not fit throw Overflow instead of
 * wrapping. format() and the tryParse() with a pattern share nextPiece(), so both split a pattern
 * alike, and parse() turns a failed tryParse() into a FormatError. The kind says how the ticks
 * relate to the local clock, which toLocal() and toUtc() shift by.
 */
#include "kernel/Date.h"

#include <time.h>

#include <algorithm>

#include "kernel/format.h"
#include "kernel/text.h"

DESCRIBE(DateObject, DurationObject)

Ref<DateObject> Crossing<Date>::box(Date date) { return make<DateObject>(date); }
Date Crossing<Date>::unbox(const Value& value) { return value.isNone() ? Date() : value.to<Ref<DateObject>>()->value; }
Ref<DurationObject> Crossing<Duration>::box(Duration duration) { return make<DurationObject>(duration); }
Duration Crossing<Duration>::unbox(const Value& value) {
  return value.isNone() ? Duration() : value.to<Ref<DurationObject>>()->value;
}

static int64_t sum(int64_t a, int64_t b) {
  int64_t result;
  // Signed overflow is undefined in C++, so it must be caught by the builtin and not by a look at
  // the result.
  if (__builtin_add_overflow(a, b, &result)) throw Overflow();
  return result;
}

Duration Duration::operator+(Duration other) const { return Duration(sum(ticks_, other.ticks_)); }
Duration Duration::operator-(Duration other) const {
  int64_t result;
  // Not written as a sum with the negated value, because the lowest int64_t has no positive
  // counterpart.
  if (__builtin_sub_overflow(ticks_, other.ticks_, &result)) throw Overflow();
  return Duration(result);
}
Duration Duration::product(int64_t count, int64_t unit) {
  int64_t result;
  if (__builtin_mul_overflow(count, unit, &result)) throw Overflow();
  return Duration(result);
}

static constexpr int64_t kUnixDays = 719'162;  // from 0001-01-01 to 1970-01-01
static constexpr int64_t kUnixTicks = kUnixDays * 86'400 * Duration::kSecond;

static bool isLeap(int year) { return year % 4 == 0 && (year % 100 != 0 || year % 400 == 0); }
static int daysBefore(int year, int month) {  // of the month, within its year
  constexpr int days[] = {0, 31, 59, 90, 120, 151, 181, 212, 243, 273, 304, 334, 365};
  // The leap day counts from March on: March begins after 59 days, or after 60 in a leap year.
  return days[month - 1] + (month > 2 && isLeap(year));
}
static int64_t daysBefore(int year) {
  int64_t y = year - 1;
  // One leap day for every 4 full years, less one per 100, plus one per 400. For 1970: 1969 * 365
  // + 492 - 19 + 4 = 719162, the same as kUnixDays.
  return y * 365 + y / 4 - y / 100 + y / 400;
}

int Date::daysInMonth(int year, int month) {
  if (year < 1 || year > 9999 || month < 1 || month > 12) throw Overflow(fmt("there is no month {0}-{1}", year, month));
  return month == 12 ? 31 : daysBefore(year, month + 1) - daysBefore(year, month);
}

Date::Date(int64_t ticks, DateKind kind) : ticks_(ticks), kind_(kind) {
  if (ticks < 0 || ticks > kLastTick) throw Overflow("the date is outside the years 1 to 9999");
}

bool Date::exists(const Fields& f) {
  auto within = [](int x, int low, int high) { return x >= low && x <= high; };
  // Year and month must be tested before the day: daysInMonth() throws for those outside the
  // calendar, and && stops before it is called.
  return within(f.year, 1, 9999) && within(f.month, 1, 12) && within(f.day, 1, daysInMonth(f.year, f.month)) &&
         within(f.hour, 0, 23) && within(f.minute, 0, 59) && within(f.second, 0, 59) &&
         within(f.fraction, 0, Duration::kSecond - 1);
}

Date::Date(const Fields& f, DateKind kind) : kind_(kind) {
  if (!exists(f))
    throw Overflow(fmt("there is no date {0}-{1}-{2} {3}:{4}:{5}", f.year, f.month, f.day, f.hour, f.minute, f.second));
  int64_t seconds = (f.hour * 60 + f.minute) * 60 + f.second;
  ticks_ =
      (daysBefore(f.year) + daysBefore(f.year, f.month) + f.day - 1) * kDay + seconds * Duration::kSecond + f.fraction;
}

Date::Date(int year, int month, int day, int hour, int minute, int second, int millisecond, DateKind kind)
    : Date(Fields{year, month, day, hour, minute, second}, kind) {
  if (millisecond < 0 || millisecond > 999) throw Overflow(fmt("there is no millisecond {0}", millisecond));
  ticks_ += millisecond * (Duration::kSecond / 1000);
}

Date::Fields Date::fields() const {
  const auto days = static_cast<int>(ticks_ / kDay);
  // The mean length of a year gives the estimate. Day 719162 gives 1968 + 1 = 1969, but 1970
  // begins on that very day, so the year goes up by one.
  int year = static_cast<int>(days / 365.2425) + 1;  // at most one off
  if (daysBefore(year) > days)
    year--;
  else if (daysBefore(year + 1) <= days)
    year++;
  const int ofYear = days - static_cast<int>(daysBefore(year));
  // No month has more than 31 days, so this is never too large. Day 59 of a common year, counted
  // from 0, gives 59 / 31 + 1 = 2; March begins at 59, so it becomes month 3, day 1.
  int month = ofYear / 31 + 1;  // at most one too small
  if (month < 12 && daysBefore(year, month + 1) <= ofYear) month++;
  const Duration time = timeOfDay();
  return {year,           month,          ofYear - daysBefore(year, month) + 1,        time.hours(),
          time.minutes(), time.seconds(), static_cast<int>(ticks_ % Duration::kSecond)};
}

int Date::dayOfYear() const { return static_cast<int>(ticks_ / kDay - daysBefore(year())) + 1; }

Date Date::operator+(Duration time) const { return Date(sum(ticks_, time.ticks()), kind_); }

Date Date::fromUnixSeconds(int64_t seconds) { return Date(kUnixTicks, DateKind::Utc) + Duration::seconds(seconds); }
static int64_t unixSecondsOf(int64_t ticks) {
  return ticks / Duration::kSecond - kUnixTicks / Duration::kSecond;  // ticks are never negative: rounds down
}
int64_t Date::unixSeconds() const { return unixSecondsOf(toUtc().ticks_); }

Duration Date::localOffset() const {
  time_t seconds = unixSecondsOf(ticks_);
  tm fields{};
  // The ticks of a local date hold a clock reading. gmtime_r only splits it into fields; mktime
  // then reads these as local time and fills in the offset. With tm_isdst at -1 it finds out for
  // itself whether summer time holds. Other kinds are read as UTC.
  if (kind_ == DateKind::Local) {
    gmtime_r(&seconds, &fields);
    fields.tm_isdst = -1;
    mktime(&fields);
  } else {
    localtime_r(&seconds, &fields);
  }
  return Duration::seconds(fields.tm_gmtoff);
}

// A shift stops at both ends of the calendar.
Date Date::toLocal() const {
  if (kind_ == DateKind::Local) return *this;
  return Date(std::clamp<int64_t>(ticks_ + localOffset().ticks(), 0, kLastTick), DateKind::Local);
}
Date Date::toUtc() const {
  // An Unset date is taken for UTC already, so it changes its kind without a shift.
  if (kind_ != DateKind::Local) return as(DateKind::Utc);
  return Date(std::clamp<int64_t>(ticks_ - localOffset().ticks(), 0, kLastTick), DateKind::Utc);
}

// Takes the next piece off a pattern: a run of one field letter, or a single character that stands for itself.
static std::string_view nextPiece(std::string_view& pattern, bool& isField) {
  isField = std::string_view("yMdHhmsf").find(pattern[0]) != std::string_view::npos;
  // A run that reaches the end of the pattern gives npos, which min cuts down to the size. The
  // pattern must not be empty here.
  size_t length = isField ? std::min(pattern.find_first_not_of(pattern[0]), pattern.size()) : 1;
  std::string_view piece = pattern.substr(0, length);
  pattern.remove_prefix(length);
  return piece;
}

static int power10(size_t digits) {
  int result = 1;
  while (digits-- > 0) result *= 10;
  return result;
}
static constexpr size_t kFractionDigits = 7;

static void appendDigits(std::string& text, int value, size_t least) {
  const size_t start = text.size();
  // Digits come lowest first and are turned round below. The least count pads but never cuts: with
  // 2, the value 7 gives "07", 0 gives "00" and 123 stays "123".
  for (; value > 0 || text.size() < start + least; value /= 10) text += static_cast<char>('0' + value % 10);
  std::reverse(text.begin() + start, text.end());
}

std::string Date::format(std::string_view pattern) const {
  const Fields f = fields();
  std::string text;
  for (bool isField; !pattern.empty();) {
    std::string_view piece = nextPiece(pattern, isField);
    if (!isField) {
      text += piece;
      continue;
    }
    int value = 0;
    switch (piece[0]) {
      case 'y': value = f.year; break;
      case 'M': value = f.month; break;
      case 'd': value = f.day; break;
      case 'H': value = f.hour; break;
      // Hour 0 becomes 12, 12 stays 12 and 13 becomes 1.
      case 'h': value = (f.hour + 11) % 12 + 1; break;
      case 'm': value = f.minute; break;
      case 's': value = f.second; break;
      default:
        if (piece.size() > kFractionDigits) throw FormatError("a second has 7 decimals");
        // Cuts and does not round: a fraction of 1234567 under "fff" gives 1234567 / 10000 = 123.
        value = f.fraction / power10(kFractionDigits - piece.size());
    }
    appendDigits(text, value, piece.size());
  }
  return text;
}
std::string toText(Date date) { return date.format("yyyy-MM-dd HH:mm:ss"); }

// Takes `least` to `most` digits off the text.
static bool readDigits(std::string_view& text, size_t least, size_t most, int& value) {
  size_t count = 0;
  // Digits leave the text even when there are too few, so a caller must give up on false. No
  // caller asks for more than 7, which an int can hold.
  for (value = 0; count < std::min(most, text.size()) && isDigit(text[count]); count++)
    value = value * 10 + (text[count] - '0');
  text.remove_prefix(count);
  return count >= least;
}

std::optional<Date> Date::tryParse(std::string_view text, std::string_view pattern) {
  Fields f;
  for (bool isField; !pattern.empty();) {
    std::string_view piece = nextPiece(pattern, isField);
    int value = 0;
    // A field takes exactly as many digits as it has letters, so fields without a sign between
    // them, as in "yyyyMMdd", can be told apart.
    if (isField ? piece.size() > kFractionDigits || !readDigits(text, piece.size(), piece.size(), value)
                : !text.starts_with(piece))
      return std::nullopt;
    switch (piece[0]) {
      case 'y': f.year = value; break;
      case 'M': f.month = value; break;
      case 'd': f.day = value; break;
      case 'H': f.hour = value; break;
      case 'h': f.hour = value == 12 ? 0 : value; break;
      case 'm': f.minute = value; break;
      case 's': f.second = value; break;
      // Scales the decimals up to ticks: 123 under "fff" becomes 123 * 10000 = 1230000.
      case 'f': f.fraction = value * power10(kFractionDigits - piece.size()); break;
      default: text.remove_prefix(1);
    }
  }
  if (!text.empty() || !exists(f)) return std::nullopt;
  return Date(f, DateKind::Unset);
}

std::optional<Date> Date::tryParse(std::string_view text) {
  auto take = [&](std::string_view signs) {
    bool found = !text.empty() && signs.find(text[0]) != signs.npos;
    if (found) text.remove_prefix(1);
    return found;
  };
  text = trimmed(text);
  Fields f;
  if (!readDigits(text, 4, 4, f.year) || !take("-/.") || !readDigits(text, 1, 2, f.month) || !take("-/.") ||
      !readDigits(text, 1, 2, f.day))
    return std::nullopt;
  if (take("T ")) {
    text = trimmed(text);
    if (!readDigits(text, 1, 2, f.hour) || !take(":") || !readDigits(text, 1, 2, f.minute)) return std::nullopt;
    // Seconds may be missing, but not after a second colon.
    if (take(":") && !readDigits(text, 1, 2, f.second)) return std::nullopt;
    if (size_t before = text.size(); take(".")) {
      if (!readDigits(text, 1, kFractionDigits, f.fraction)) return std::nullopt;
      // The size was taken with the point still in the text. For a rest of ".25" it is 3 and
      // nothing remains, so the exponent is 7 + 1 + 0 - 3 = 5 and 25 becomes 2500000.
      f.fraction *= power10(kFractionDigits + 1 + text.size() - before);
    }
  }
  const DateKind kind = take("Z") ? DateKind::Utc : DateKind::Unset;
  // Anything left over, such as an eighth decimal or an offset like "+02:00", makes the whole text
  // no date.
  if (!text.empty() || !exists(f)) return std::nullopt;
  return Date(f, kind);
}

Date Date::parse(std::string_view text, std::string_view pattern) {
  if (auto date = tryParse(text, pattern)) return *date;
  throw FormatError(fmt("\"{0}\" is no date of the form {1}", text, pattern));
}
Date Date::parse(std::string_view text) {
  if (auto date = tryParse(text)) return *date;
  throw FormatError(fmt("\"{0}\" is no date", text));
}
