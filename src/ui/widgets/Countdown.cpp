/*
 * Shows the whole seconds left until a fixed end time, worked out anew from the clock at each
 * tick, so late ticks don't add up. StartCountdown sets the end and the timer, and OnTick stops
 * the count by itself when it runs out.
 */
#include "ui/widgets/Countdown.h"

#include "core/ExtensionUtil.h"
#include "core/texts/ColorDefine.h"
#include "engine/time.h"
#include "kernel/Method.h"

DESCRIBE(Countdown)

static std::string usualCountdownText(int32_t secondsLeft) {
  constexpr int32_t kSecondsText = 123616;
  return ColorDefine::GetColorHtmlStringByColorId(5, toText(secondsLeft)) +
         ColorDefine::GetColorHtmlStringByColorId(1, ExtensionUtil::ToLanguage(kSecondsText));
}

void Countdown::SetTemplate(const std::string& format) {
  SCRIPTED(SetTemplate, format);
  wording_ = [format](int32_t secondsLeft) { return fmtSoft(format, secondsLeft); };
}

void Countdown::StartCountdown(uint32_t second, Handle<eng::Text> text) {
  SCRIPTED(StartCountdown, second, text);
  constexpr double kMargin = 0.2;  // so that the first number is the whole count
  isCountdowning = true;
  text_ = text ? text.get() : node().get<eng::Text>().get();
  endTime_ = eng::realTimeD() + second + kMargin;
  startTimer(500, 500, &Countdown::OnTick);
  // Shows the first number now, not after the first 500 ms.
  OnTick();
}

void Countdown::StopCountdown() {
  SCRIPTED(StopCountdown);
  isCountdowning = false;
  stopTimer(&Countdown::OnTick);
  if (const auto text = std::exchange(text_, nullptr)) text->text("");
}

void Countdown::OnTick() {
  SCRIPTED(OnTick);
  if (!isCountdowning) return;
  // The fraction is cut off: 29.7 shows as 29. The limit keeps a huge count within the range of
  // the cast.
  const auto left = int32_t(std::min<double>(endTime_ - eng::realTimeD(), INT32_MAX));
  if (left <= 0) {
    // Stopping comes first, so a listener of onEnd can start a new count without having it stopped
    // here.
    StopCountdown();
    onEnd.Invoke();
  } else if (text_) {
    text_->text(wording_ ? wording_(left) : usualCountdownText(left));
  }
}
