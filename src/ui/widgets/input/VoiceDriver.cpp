/*
 * Turns the calls of a voice service into events, so that listeners depend on `EventDispatcher`
 * alone. Arguments arrive as text and are passed on as they came, except that the volume and the
 * duration of a talk are parsed into numbers. Nothing is kept between calls.
 */
#include "ui/widgets/input/VoiceDriver.h"

#include "events/ChatEvents.h"
#include "events/EventDispatcher.h"
#include "kernel/Method.h"

DESCRIBE(VoiceDriver)

void VoiceDriver::StartTalk() {
  SCRIPTED(StartTalk);
  EventDispatcher::TriggerEvent(ChatEvents::SDK_START_TALK);
}

void VoiceDriver::VoiceMessage(const std::string& str) {
  SCRIPTED(VoiceMessage, str);
  EventDispatcher::TriggerEvent(ChatEvents::SDK_VOICE_MESSAGE, str);
}

void VoiceDriver::VoiceVolume(const std::string& strVoiceVolume) {
  SCRIPTED(VoiceVolume, strVoiceVolume);
  if (const auto volume = tryParse<int32_t>(strVoiceVolume))
    EventDispatcher::TriggerEvent(ChatEvents::SDK_VOICE_VOLUME, *volume);
}

void VoiceDriver::EndTalk(const std::string& str) {
  SCRIPTED(EndTalk, str);
  constexpr std::string_view kMarker = "[duration=";
  // For "a.amr[duration=7]" the marker is found at 5, and the event carries "a.amr" and 7. Without
  // a marker `substr(0, npos)` keeps the whole text and the duration stays empty.
  const size_t marker = str.find(kMarker);
  std::string duration = marker == str.npos ? "" : str.substr(marker + kMarker.size());
  // Drops the closing bracket, turning "7]" into "7". `pop_back` on an empty string is undefined,
  // hence the test.
  if (!duration.empty()) duration.pop_back();
  EventDispatcher::TriggerEvent(ChatEvents::SDK_END_TALK, str.substr(0, marker), parseOrZero<int32_t>(duration));
}

void VoiceDriver::PlayVoice(const std::string& path) {
  SCRIPTED(PlayVoice, path);
  EventDispatcher::TriggerEvent(ChatEvents::SDK_START_PLAY_VOICE, path);
}

void VoiceDriver::TalkError(const std::string& errorId) {
  SCRIPTED(TalkError, errorId);
  EventDispatcher::TriggerEvent(ChatEvents::SDK_TALK_ERROR, errorId);
}

void VoiceDriver::NoticeNoVoiceFileToPlay(const std::string& path) {
  SCRIPTED(NoticeNoVoiceFileToPlay, path);
  EventDispatcher::TriggerEvent(ChatEvents::SDK_NO_VOICE_FILE_TO_PLAY, path);
}
