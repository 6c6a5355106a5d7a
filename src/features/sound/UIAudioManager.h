#pragma once
#include "engine/Component.h"

// Plays the sounds of the interface.
class UIAudioManager : public eng::Component {
  CLASS(UIAudioManager, eng::Component);
  FIELD(0, bool, EnableAudio);
  void PlayAudio(const std::string& audioPath);
};
