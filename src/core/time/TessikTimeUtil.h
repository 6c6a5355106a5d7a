#pragma once
#include "kernel/Date.h"
#include "kernel/List.h"

// Dates, week days and clock times on the server's wall clock. Stamps are seconds since 1970 in UTC; clock times such
// as 2130 are hours and minutes.
class TessikTimeUtil : public Object {
  CLASS(TessikTimeUtil, Object);
  STATIC_FIELD(Date, dateTime);  // the last one that ToLocalTime showed

  static int64_t UtcTime2ServerTimeStamp(const Date& dateTime);
  static int64_t DateTime2ServerTimeStamp(const std::string& time);
  static Date GetUtcTime(int32_t year, int32_t month, int32_t day, int32_t hour, int32_t min, int32_t sec);
  static Date ServerTimeStamp2UtcTime(int64_t timeStamp);
  static Date ServerTimeStampToLocalDateTime(int64_t timeStamp);
  static int64_t ServerTimeStamp2LocalTimeStamp(int64_t timeStamp);
  static Date GetServerDateTime();
  static Date GetServerOpenDate();

  // Patterns of yyyy MM dd hh (0 to 23) mm ss.
  static std::string Replace(const std::string& content, const std::string& formatter, int64_t value);
  static std::string ToLocalTime(int64_t timeStamp, const std::string& formatter);
  static std::string ToUniversalTime(int64_t second, const std::string& formatter);  // a duration; dd hh mm ss
  static std::string ToSpecialTime(int64_t second, const std::string& formatter);    // a duration; mm ss

  static int32_t GetDayOfWeek(int64_t serverTimeStamp);    // Monday 1 to Sunday 7
  static Date GetEndDateOfMonth(int64_t serverTimeStamp);  // when the next month begins
  static uint32_t GetTimeStampInWeek(int32_t dayOfWeek, int32_t hour, int32_t minute, int32_t second);
  static int32_t GetDayCount(uint32_t stamp1, uint32_t stamp2);
  static int32_t GetHourCount(uint32_t stamp1, uint32_t stamp2);
  static int32_t GetHourInterval(int32_t signHour, int32_t inputHour);
  static bool IsOpenTime(int32_t beginTime, int32_t endTime);                                   // never past midnight
  static bool IsInTimeZone(const Date& inputData, const Date& timeStart, const Date& timeEnd);  // by time of day
  static int32_t GetServerOpenDays();                                                           // the first day is 1
  static Date GetNextDateTime(const Ref<List<int32_t>>& timeList);
  static Date GetSpecialDateTime(int32_t time);
  static int64_t ToSeconds(int64_t dateTimeNum, const std::string& style);  // 10230 as "dd-hh-mm" is 95400
};

int64_t secondsUntil(int64_t stamp);  // negative when it has passed
bool isToday(int64_t stamp);          // by the server's clock
Date todayAt(int32_t clockTime);      // the smallest date when there is no such time
