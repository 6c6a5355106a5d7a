/*
 * Tests dates and durations: the calendar, arithmetic, writing and reading by pattern, free
 * reading and local time. The calendar is checked against a second count made in the test itself.
 * Each group also tries values past the limits, which must throw or be refused.
 */
#include <gtest/gtest.h>

#include "kernel/Date.h"

TEST(Dates, KnowTheCalendar) {
  // Every day of 800 years around the century rules, counted by hand.
  Date date(1599, 12, 31);
  int year = 1600, month = 1, day = 1;
  // Eight hundred years are twice 146097 days, which is 292194, so the walk goes from 1 January
  // 1600 to 31 December 2399.
  for (int i = 0; i < 292194; i++) {
    date = date + Duration::days(1);
    ASSERT_EQ(std::tuple(date.year(), date.month(), date.day()), std::tuple(year, month, day));
    ASSERT_EQ(Date(year, month, day), date);
    bool leap = (year % 4 == 0 && year % 100 != 0) || year % 400 == 0;
    int length = month == 2 ? 28 + leap : month == 4 || month == 6 || month == 9 || month == 11 ? 30 : 31;
    // The day is compared before it is raised, so the last day of a month is still checked before
    // the count starts again at 1.
    if (day++ == length) day = 1, month++;
    if (month == 13) month = 1, year++;
  }
  EXPECT_EQ(Date(2024, 2, 29).dayOfWeek(), 4);
  EXPECT_EQ(Date(2024, 12, 31).dayOfYear(), 366);
  EXPECT_EQ(Date::smallest().dayOfWeek(), 1);
  EXPECT_EQ(toText(Date::largest()), "9999-12-31 23:59:59");
  // A tick is 100 nanoseconds, so this is the last one before the year 10000. The text above
  // leaves the fraction out.
  EXPECT_EQ(Date::largest().ticks(), 3155378975999999999);
  EXPECT_THROW(Date(2023, 2, 29), Overflow);
  EXPECT_THROW(Date(2023, 1, 1, 24), Overflow);
  EXPECT_THROW(Date(0, 1, 1), Overflow);
  EXPECT_THROW(Date::largest() + Duration::milliseconds(1), Overflow);
  EXPECT_THROW(Date::smallest() - Duration(1), Overflow);
}

TEST(Dates, MeasureTime) {
  Duration d = Date(2019, 3, 9, 17, 9, 9, 6) - Date(2019, 3, 7, 14, 5, 5);
  EXPECT_EQ(std::tuple(d.days(), d.hours(), d.minutes(), d.seconds(), d.milliseconds()), std::tuple(2, 3, 4, 4, 6));
  EXPECT_EQ(Duration::seconds(1.5).totalMilliseconds(), 1500);
  EXPECT_EQ(Duration::hours(-36).totalDays(), -1.5);
  // The number of days fits its type, but the ticks they make do not.
  EXPECT_THROW(Duration::days(int64_t{1} << 40), Overflow);
  EXPECT_THROW(Duration::days(1e20), Overflow);
  EXPECT_EQ(Date::fromUnixSeconds(1551967509), Date(2019, 3, 7, 14, 5, 9));
  // Half a second before 1970 is -0.5, which is rounded down to -1 and not towards 0.
  EXPECT_EQ(Date(1969, 12, 31, 23, 59, 59, 500).unixSeconds(), -1);
}

TEST(Dates, AreWrittenAndReadByPattern) {
  const Date date = Date(2019, 3, 7, 14, 5, 9, 25);
  const std::pair<const char*, const char*> cases[] = {
      {"yyyy-MM-dd HH:mm:ss,fff", "2019-03-07 14:05:09,025"},
      {"yyyyMMddHHmmssffffff", "20190307140509025000"},
      {"yyyy年M月d日 HH:mm:ss fff", "2019年3月7日 14:05:09 025"},
  };
  for (auto [pattern, text] : cases) EXPECT_EQ(date.format(pattern), text);
  // Small hh is the twelve-hour clock: 14 is written as 02, and midnight as 12.
  EXPECT_EQ(date.format("yyyyMMddhhmmss"), "20190307020509");
  EXPECT_EQ(Date(2019, 1, 1).format("hh"), "12");
  for (int i : {0, 1}) EXPECT_EQ(Date::parse(cases[i].second, cases[i].first), date);
  EXPECT_EQ(Date::parse("201902282359", "yyyyMMddHHmm"), Date(2019, 2, 28, 23, 59));
  // In turn: a day that 2019 lacks, an hour and minute past their ends, too few digits, too many,
  // a letter, a space and nothing at all.
  for (const char* text :
       {"201902292359", "201902282460", "20190228", "2019022823590", "2019022a2359", "2019 2282359", ""})
    EXPECT_FALSE(Date::tryParse(text, "yyyyMMddHHmm")) << text;
  // Each field needs its full width, so 930 is not taken for half past nine.
  EXPECT_THROW(Date::parse("930", "HHmm"), FormatError);
}

TEST(Dates, AreReadFreely) {
  const std::pair<const char*, Date> cases[] = {
      {"2019-3-7", Date(2019, 3, 7)},
      {" 2019/03/07  14:05 ", Date(2019, 3, 7, 14, 5)},
      {"2019.03.07 14:05:09", Date(2019, 3, 7, 14, 5, 9)},
      {"2019-03-07T14:05:09.25Z", Date(2019, 3, 7, 14, 5, 9, 250)},
  };
  for (auto& [text, date] : cases) EXPECT_EQ(Date::parse(text), date) << text;
  // The Z at the end marks the time as UTC.
  EXPECT_EQ(Date::parse(cases[3].first).kind(), DateKind::Utc);
  // Refused are a day in front, a day that doesn't exist, an hour without minutes, text after the
  // time and a month without a day.
  for (const char* text : {"", "7.3.2019", "2019-02-29", "2019-03-07 14", "2019-03-07 14:05 x", "2019-03"})
    EXPECT_FALSE(Date::tryParse(text)) << text;
}

TEST(Dates, FollowTheLocalClock) {
  // In this notation CET-1 means one hour ahead of UTC, with two in summer, so noon becomes 13 or
  // 14. The setting holds for the whole process and is taken back at the end.
  setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);
  tzset();
  const Date winter(2021, 1, 1, 12, 0, 0, 0, DateKind::Utc), summer(2021, 7, 1, 12, 0, 0, 0, DateKind::Utc);
  EXPECT_EQ(winter.toLocal(), Date(2021, 1, 1, 13));
  EXPECT_EQ(summer.toLocal(), Date(2021, 7, 1, 14));
  EXPECT_EQ(summer.toLocal().toUtc(), summer);
  EXPECT_EQ(summer.toLocal().unixSeconds(), summer.unixSeconds());
  EXPECT_EQ(summer.toLocal().localOffset(), Duration::hours(2));
  // At both ends of the range the shift would leave the calendar, so the date stays at the limit
  // instead of throwing.
  EXPECT_EQ(Date::largest().toLocal(), Date::largest());
  EXPECT_EQ(Date::smallest().as(DateKind::Local).toUtc(), Date::smallest());
  unsetenv("TZ");
  tzset();
}
