/*
 * Answers whether a slot was marked on the server's present day, and marks or unmarks it. Either
 * form is kept as a list of which the first item counts. A slot must keep to one form, since
 * reading it as another type in the same run throws.
 */
#include "storage/remembered/TodayMark.h"

#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "kernel/format.h"
#include "storage/remembered/LocalCacheHelper.h"

static constexpr int32_t kNotToday = 1;  // a second long ago

bool TodayMark::isSet() const {
  if (form == Form::Second) {
    const auto stored = LocalCache::Read<List<int32_t>>(slot);
    return stored && stored->size() > 0 && isToday((*stored)[0]);
  }
  const auto stored = LocalCache::Read<List<std::string>>(slot);
  if (!stored || stored->size() == 0) return false;
  const Date today = TessikTimeUtil::GetServerDateTime();
  // 5 March 2024 is "20240305" in the present form and "202435" in the older one.
  const std::string& day = (*stored)[0];
  // Files of older clients have the day without its zeros.
  return day == today.format("yyyyMMdd") || day == fmt("{0}{1}{2}", today.year(), today.month(), today.day());
}

void TodayMark::set(bool on) const {
  if (form == Form::Second) {
    // Unmarking overwrites the slot, as LocalCache has no call to remove one.
    const int32_t second = on ? int32_t(Global::serverTimeStampSecond()) : kNotToday;
    return LocalCache::Write(slot, make<List<int32_t>>(std::vector{second}), 0);
  }
  const std::string day = on ? TessikTimeUtil::GetServerDateTime().format("yyyyMMdd") : "";
  LocalCache::Write(slot, make<List<std::string>>(std::vector{day}), 0);
}
