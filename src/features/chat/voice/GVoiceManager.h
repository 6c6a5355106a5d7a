#pragma once
#include "core/Singleton.h"
#include "features/chat/voice/IGCloudVoice.h"

// The platform's voice engine.
class GCloudVoice : public Object {
  CLASS(GCloudVoice, Object);
  STATIC_FIELD(Ref<IGCloudVoice>, engine);  // none, unless a platform or a test brings one
  static Ref<IGCloudVoice> GetEngine() { return engine; }
};

// Hands it out, and registers the player's character with it.
class GVoiceManager : public Object, public Singleton<GVoiceManager> {
  CLASS(GVoiceManager, Object);
  Ref<IGCloudVoice> GetEngine() const;  // none with the speech option IsXunfei, which has a service of its own
  void InitEngine();
  void Init();  // for scripts
  void OnApplicationPause(bool paused);

 private:
  Ref<IGCloudVoice> m_voiceengine;
  uint64_t dbid_ = 0;  // whom it is registered for
  bool isListening_ = false;
};
