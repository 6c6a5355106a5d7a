#pragma once
#include "engine/Sound.h"

// Plays one sound of the interface at a time, and keeps its clip until the next.
class UIButtonAudioAgent : public eng::Component {
  CLASS(UIButtonAudioAgent, eng::Component);
  void wake() override;
  bool IsUsing() const;
  void PlayAudio(const std::string& audioPath);
  void ReleaseAudioClip();
  void OnAudioClipLoaded(const Ref<eng::SoundClip>& clip);

 private:
  Handle<eng::Sound> _audioSource;
  bool _isloading = false;
  std::string _currentPath;
};

// Plays the sounds of the interface, as loud as KComponentAudioCollective says. VolumeController doesn't reach them.
class UIAudioManager : public eng::Component {
  CLASS(UIAudioManager, eng::Component);
  STATIC_FIELD(std::string, DEFAULT_CLICK_AUDIO_PATH, "Sound/UI/onclick.mp3");
  STATIC_FIELD(std::string, DEFAULT_CLOSE_CLICK_AUDIO_PATH, "Sound/UI/click_close.mp3");
  void wake() override;
  bool EnableAudio() const;
  void EnableAudio(bool value);
  void PlayAudioDelegate(const std::string& goPath);  // the path of the clicked node
  std::string GetAudioAssetPath(const std::string& goPath) const;
  void PlayAudio(const std::string& audioPath);
  Handle<UIButtonAudioAgent> GetAvailableAudio();

 private:
  bool _enableAudio = false;
  std::vector<Handle<UIButtonAudioAgent>> _audioAgentList;
};
