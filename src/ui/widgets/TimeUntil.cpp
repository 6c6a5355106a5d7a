/*
 * Turns an end date into a stamp on the server's clock, counts down to it and writes the time left
 * into the label.
 */
#include "ui/widgets/TimeUntil.h"

#include "core/ExtensionUtil.h"
#include "core/time/TessikTimeUtil.h"

TimeUntil::TimeUntil(ChildOrigin from, std::string_view path, const Wording& wording)
    : wording_(wording), label_(from, path), seconds_(static_cast<KContainer*>(from.view)) {}

void TimeUntil::show(Date end, Callback<void()> onEnd) {
  // Two of the ways out below start nothing, so an earlier countdown has to end here.
  seconds_.stop();
  if (end.date() == Date::largest().date()) return label_->text("");
  const int64_t stamp = TessikTimeUtil::UtcTime2ServerTimeStamp(end);
  // An end already reached shows the closing text without a call of onEnd.
  if (secondsUntil(stamp) <= 0) return write(0);
  seconds_.startUntil(
      stamp, [this](int32_t seconds) { write(seconds); }, std::move(onEnd));
}

void TimeUntil::write(int32_t secondsLeft) const {
  constexpr int32_t kMinute = 60, kHour = 3600, kDay = 86400;
  // 93784 seconds are 1 day, 2 hours, 3 minutes and 4 seconds, or 26 hours, 3 minutes and 4
  // seconds without days.
  const int32_t minutes = secondsLeft / kMinute % 60, seconds = secondsLeft % 60;
  if (secondsLeft <= 0)
    label_->text(ExtensionUtil::ToLanguage(wording_.ended));
  else if (wording_.hasDays)
    label_->text(ExtensionUtil::ToLanguage(wording_.languageId, secondsLeft / kDay, secondsLeft / kHour % 24, minutes,
                                           seconds));
  else
    label_->text(ExtensionUtil::ToLanguage(wording_.languageId, secondsLeft / kHour, minutes, seconds));
}
