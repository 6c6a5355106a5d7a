/*
 * Converts between server stamps and dates, and answers calendar and clock questions on the
 * server's wall clock. Most paths run through ServerTimeStamp2UtcTime, which shifts a stamp by the
 * server's zone, so that the fields of the resulting date read as the server's local time.
 * GetServerDateTime applies this to the current stamp and is the "now" of the methods that need
 * one. The zone and the current stamp come from Global, so results depend on its state. The
 * formatting methods fill in patterns by plain text replacement.
 */
#include "core/time/TessikTimeUtil.h"

#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"

DESCRIBE(TessikTimeUtil)

static int64_t zoneSeconds() { return int64_t(Global::serverTimeZone) * 3600; }

int64_t TessikTimeUtil::UtcTime2ServerTimeStamp(const Date& dateTime) {
  SCRIPTED_STATIC(TessikTimeUtil, UtcTime2ServerTimeStamp, dateTime);
  // Adds the zone that ServerTimeStamp2LocalTimeStamp takes off, so the two directions cancel out.
  // Fractions round to the nearest second, and halves to the even one.
  return roundEven((dateTime - Date(1970, 1, 1)).totalSeconds() + double(zoneSeconds()));
}
int64_t TessikTimeUtil::DateTime2ServerTimeStamp(const std::string& time) {
  SCRIPTED_STATIC(TessikTimeUtil, DateTime2ServerTimeStamp, time);
  return UtcTime2ServerTimeStamp(Date::parse(time));
}
Date TessikTimeUtil::GetUtcTime(int32_t year, int32_t month, int32_t day, int32_t hour, int32_t min, int32_t sec) {
  SCRIPTED_STATIC(TessikTimeUtil, GetUtcTime, year, month, day, hour, min, sec);
  return Date(year, month, day, hour, min, sec, 0, DateKind::Utc);
}
Date TessikTimeUtil::ServerTimeStamp2UtcTime(int64_t timeStamp) {
  SCRIPTED_STATIC(TessikTimeUtil, ServerTimeStamp2UtcTime, timeStamp);
  return Date::fromUnixSeconds(ServerTimeStamp2LocalTimeStamp(timeStamp));
}
Date TessikTimeUtil::ServerTimeStampToLocalDateTime(int64_t timeStamp) {
  SCRIPTED_STATIC(TessikTimeUtil, ServerTimeStampToLocalDateTime, timeStamp);
  return ServerTimeStamp2UtcTime(timeStamp);
}

int64_t TessikTimeUtil::ServerTimeStamp2LocalTimeStamp(int64_t timeStamp) {
  SCRIPTED_STATIC(TessikTimeUtil, ServerTimeStamp2LocalTimeStamp, timeStamp);
  // The sign matters: with a zone of -8, stamp 0 becomes 28800, and the date made from it reads
  // 08:00.
  return timeStamp - zoneSeconds();
}
Date TessikTimeUtil::GetServerDateTime() {
  SCRIPTED_STATIC(TessikTimeUtil, GetServerDateTime);
  return ServerTimeStamp2UtcTime(Global::serverTimeStampSecond());
}
Date TessikTimeUtil::GetServerOpenDate() {
  SCRIPTED_STATIC(TessikTimeUtil, GetServerOpenDate);
  return ServerTimeStamp2UtcTime(int64_t(Global::openServerTimeStampSecond));
}

std::string TessikTimeUtil::Replace(const std::string& content, const std::string& formatter, int64_t value) {
  SCRIPTED_STATIC(TessikTimeUtil, Replace, content, formatter, value);
  // Pads to two digits but never cuts: 7 gives "07" and 123 stays "123".
  return replace(content, formatter, (value < 10 ? "0" : "") + toText(value));
}

std::string TessikTimeUtil::ToLocalTime(int64_t timeStamp, const std::string& formatter) {
  SCRIPTED_STATIC(TessikTimeUtil, ToLocalTime, timeStamp, formatter);
  const Date date = dateTime = ServerTimeStamp2UtcTime(timeStamp);
  // The order of the replacements is free, since the digits put in can't match a later pattern.
  // Case tells the month MM from the minute mm.
  std::string text = replace(formatter, "yyyy", toText(date.year()));
  text = Replace(text, "MM", date.month());
  text = Replace(text, "dd", date.day());
  text = Replace(text, "hh", date.hour());
  text = Replace(text, "mm", date.minute());
  return Replace(text, "ss", date.second());
}

std::string TessikTimeUtil::ToUniversalTime(int64_t second, const std::string& formatter) {
  SCRIPTED_STATIC(TessikTimeUtil, ToUniversalTime, second, formatter);
  std::string text = formatter;
  // Days are split off only if the pattern shows them; otherwise the hours carry them. 90000
  // seconds is "25:00:00" as "hh:mm:ss" but "01 01" as "dd hh".
  if (contains(text, "dd")) {
    text = Replace(text, "dd", second / 86400);
    second %= 86400;
  }
  text = Replace(text, "hh", second / 3600);
  text = Replace(text, "mm", second % 3600 / 60);
  return Replace(text, "ss", second % 60);
}

std::string TessikTimeUtil::ToSpecialTime(int64_t second, const std::string& formatter) {
  SCRIPTED_STATIC(TessikTimeUtil, ToSpecialTime, second, formatter);
  auto part = [](int64_t value) {
    std::string text = toText(value);
    return text.size() == 2 ? text : "0" + text;
  };
  // Hours aren't split off: 3599 seconds as "mm:ss" is "59:59".
  return replace(replace(formatter, "mm", part(second / 60)), "ss", part(second % 60));
}

int32_t TessikTimeUtil::GetDayOfWeek(int64_t serverTimeStamp) {
  SCRIPTED_STATIC(TessikTimeUtil, GetDayOfWeek, serverTimeStamp);
  int32_t day = ServerTimeStamp2UtcTime(serverTimeStamp).dayOfWeek();
  // The date counts Sunday as 0, and here it closes the week as 7.
  return day == 0 ? 7 : day;
}

Date TessikTimeUtil::GetEndDateOfMonth(int64_t serverTimeStamp) {
  SCRIPTED_STATIC(TessikTimeUtil, GetEndDateOfMonth, serverTimeStamp);
  Date date = ServerTimeStamp2UtcTime(serverTimeStamp);
  // December needs its own case because there is no month 13.
  return date.month() == 12 ? Date(date.year() + 1, 1, 1) : Date(date.year(), date.month() + 1, 1);
}

uint32_t TessikTimeUtil::GetTimeStampInWeek(int32_t dayOfWeek, int32_t hour, int32_t minute, int32_t second) {
  SCRIPTED_STATIC(TessikTimeUtil, GetTimeStampInWeek, dayOfWeek, hour, minute, second);
  // Seconds since Monday 00:00, with days counted from 1: Tuesday 01:00 is 86400 + 3600 = 90000.
  return uint32_t((dayOfWeek - 1) * 86400 + hour * 3600 + minute * 60 + second);
}
int32_t TessikTimeUtil::GetDayCount(uint32_t stamp1, uint32_t stamp2) {
  SCRIPTED_STATIC(TessikTimeUtil, GetDayCount, stamp1, stamp2);
  // Counts day boundaries crossed, not full days: 86399 and 86400 are one day apart. Dividing
  // before the cast keeps large stamps within int32, and the signed difference allows either
  // order.
  return std::abs(int32_t(stamp2 / 86400) - int32_t(stamp1 / 86400));
}
int32_t TessikTimeUtil::GetHourCount(uint32_t stamp1, uint32_t stamp2) {
  SCRIPTED_STATIC(TessikTimeUtil, GetHourCount, stamp1, stamp2);
  return std::abs(int32_t(stamp2 / 3600) - int32_t(stamp1 / 3600));
}
int32_t TessikTimeUtil::GetHourInterval(int32_t signHour, int32_t inputHour) {
  SCRIPTED_STATIC(TessikTimeUtil, GetHourInterval, signHour, inputHour);
  int32_t hours = signHour - inputHour;
  // For hours from 0 to 23 the result is 1 to 24: from 22 to 5 is 7, and equal hours give a full
  // 24, not 0.
  return hours < 1 ? hours + 24 : hours;
}

bool TessikTimeUtil::IsOpenTime(int32_t beginTime, int32_t endTime) {
  SCRIPTED_STATIC(TessikTimeUtil, IsOpenTime, beginTime, endTime);
  Date now = GetServerDateTime();
  int32_t time = now.hour() * 100 + now.minute();
  return time >= beginTime && time < endTime;
}

bool TessikTimeUtil::IsInTimeZone(const Date& inputData, const Date& timeStart, const Date& timeEnd) {
  SCRIPTED_STATIC(TessikTimeUtil, IsInTimeZone, inputData, timeStart, timeEnd);
  auto clock = [](const Date& date) { return date.hour() * 3600 + date.minute() * 60 + date.second(); };
  int input = clock(inputData), start = clock(timeStart), end = clock(timeEnd);
  // An end before the start means a span over midnight: 22:00 to 02:00 holds 23:00 and 01:00. Such
  // a span leaves out both its ends, while one within a day includes them.
  return end < start ? start < input || input < end : start <= input && input <= end;
}

int32_t TessikTimeUtil::GetServerOpenDays() {
  SCRIPTED_STATIC(TessikTimeUtil, GetServerOpenDays);
  // Cutting the time of day first makes this count midnights: a server opened at 23:00 is on day 2
  // an hour later.
  return (GetServerDateTime().date() - GetServerOpenDate().date()).days() + 1;
}

Date TessikTimeUtil::GetNextDateTime(const Ref<List<int32_t>>& timeList) {
  SCRIPTED_STATIC(TessikTimeUtil, GetNextDateTime, timeList);
  Date now = GetServerDateTime();
  // The list must be ascending and not empty, as the first hit wins and entry 0 is the fallback.
  // With 900 and 2100, at 21:30 the answer is 09:00 tomorrow. A time equal to now counts as
  // passed.
  for (int32_t time : *timeList)
    if (Date next = GetSpecialDateTime(time); next > now) return next;
  return GetSpecialDateTime((*timeList)[0]) + Duration::days(1);
}
Date TessikTimeUtil::GetSpecialDateTime(int32_t time) {
  SCRIPTED_STATIC(TessikTimeUtil, GetSpecialDateTime, time);
  // The padding matters, because the pattern expects four digits: 930 must be read as "0930".
  return Date::parse(GetServerDateTime().format("yyyyMMdd") + fmt("{0:D4}", time), "yyyyMMddHHmm");
}

int64_t secondsUntil(int64_t stamp) { return stamp - Global::serverTimeStampSecond(); }

bool isToday(int64_t stamp) {
  // Both sides get the same zone shift, so the day changes at the server's midnight.
  return TessikTimeUtil::ServerTimeStamp2UtcTime(stamp).date() == TessikTimeUtil::GetServerDateTime().date();
}

Date todayAt(int32_t clockTime) {
  const int32_t hour = clockTime / 100, minute = clockTime % 100;
  // Negative input needs its own test, since -5 gives hour 0 and minute -5, which pass the other
  // two. 2360 fails on its minute.
  if (clockTime < 0 || hour > 23 || minute > 59) return Date::smallest();
  return TessikTimeUtil::GetServerDateTime().date() + Duration::minutes(hour * 60 + minute);
}

int64_t TessikTimeUtil::ToSeconds(int64_t dateTimeNum, const std::string& style) {
  SCRIPTED_STATIC(TessikTimeUtil, ToSeconds, dateTimeNum, style);
  if (style != "dd-hh-mm" && style != "hh-mm" && style != "hh-mm-ss") {
    LoggerHelper::Error("无法识别格式" + style + "，TessikTimeUtil.ToSeconds");
    return 0;
  }
  int64_t seconds = 0;
  auto parts = split(style, "-");
  // Reads two digits at a time from the right, along with the style's parts from its end: 13015 as
  // "hh-mm-ss" is 15 + 30 * 60 + 1 * 3600 = 5415. Digits beyond the style's parts are ignored.
  for (auto part = parts.rbegin(); part != parts.rend(); ++part, dateTimeNum /= 100)
    seconds += dateTimeNum % 100 * (*part == "dd" ? 86400 : *part == "hh" ? 3600 : *part == "mm" ? 60 : 1);
  return seconds;
}
