#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// Records, recognises and plays the spoken messages of the chat.
class VoiceManager : public Object, public Singleton<VoiceManager> {
  CLASS(VoiceManager, Object);
  void initIflyVoice();
};
