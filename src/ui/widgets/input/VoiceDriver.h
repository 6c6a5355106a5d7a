#pragma once
#include "engine/Component.h"

// The voice service of the device calls these by name, on the node of the main layer. Each becomes an event.
class VoiceDriver : public eng::Component {
  CLASS(VoiceDriver, eng::Component);
  void StartTalk();
  void VoiceMessage(const std::string& str);
  void VoiceVolume(const std::string& strVoiceVolume);  // one that is no number is dropped
  void EndTalk(const std::string& str);                 // "path[duration=7]"
  void PlayVoice(const std::string& path);
  void TalkError(const std::string& errorId);
  void NoticeNoVoiceFileToPlay(const std::string& path);
};
