/*
 * Shows and hides the overlay pictures on recording events and counts down the time left to speak.
 * Start and end events run the timer; when time is up, the view asks for the recording to stop.
 */
#include "features/chat/voice/ChatVoiceView.h"

#include "events/ChatEvents.h"
#include "kernel/format.h"
#include "kernel/Method.h"

DESCRIBE(ChatVoiceView)

void ChatVoiceView::OnEnable() {
  listen(ChatEvents::GVOICE_RECORDING_SHOW, &ChatVoiceView::showCountdown);
  listen(ChatEvents::GVOICE_RECORDING_HIDE, &ChatVoiceView::hideCountdown);
  listen(ChatEvents::GVOICE_RECORD_CANCEL_SHOW, &ChatVoiceView::showCancel);
  listen(ChatEvents::GVOICE_RECORD_CANCEL_HIDE, &ChatVoiceView::hideCancel);
  listen(ChatEvents::GVOICE_RECORD_START, &ChatVoiceView::begin);
  listen(ChatEvents::GVOICE_RECORD_END, &ChatVoiceView::end);
}

void ChatVoiceView::hidePictures() {
  for (const auto* picture : {&_voiceInputMicrophone, &_voiceInputCountdown, &_voiceInputTimeout, &_voiceCancel})
    picture->show(false);
}

void ChatVoiceView::begin() {
  constexpr int32_t kSeconds = 10;
  _countdown = kSeconds;
  startTimer(0, 1000, &ChatVoiceView::tick);
}
void ChatVoiceView::end() { stopTimer(&ChatVoiceView::tick); }

void ChatVoiceView::tick() {
  _inputCountdownTxt->text(fmt("{0}<color=#FFF4CF>s</color>", _countdown));
  // The count is shown before it drops, so 10 to 0 all appear, and the eleventh tick, at -1, stops
  // the recording.
  if (--_countdown >= 0) return;
  end();
  EventDispatcher::TriggerEvent(ChatEvents::GVOICE_STOP_RECORDING);
}
