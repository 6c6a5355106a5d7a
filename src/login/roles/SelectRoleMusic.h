#pragma once
#include "sound/TessikAudioSource.h"

// A voice that is heard at most once in 30 seconds.
class SelectRoleAudio : public TessikAudioSource {
  CLASS(SelectRoleAudio, TessikAudioSource);
  using TessikAudioSource::TessikAudioSource;
  void Play() override;

 private:
  void endCoolDown() { _isinCD = false; }
  bool _isinCD = false;
};

// On the node that holds a character's sounds: some time after the game has begun, it removes the node and gives the
// clips back.
class BHRecoverMusic : public eng::Component {
  CLASS(BHRecoverMusic, eng::Component);
  void AddAudioClip(const std::string& path);
  void update() override;
  void destroy() override;

 private:
  void recover();
  bool _startRecoveryMusic = false;
  int32_t _nowFrame = 0;
  std::vector<std::string> _audioClipList;
};

// The music of one character in the scene of the characters, and the voice of a new one. Silent until scripts call
// AddAudioSource.
class SelectRoleMusic : public Object {
  CLASS(SelectRoleMusic, Object);
  void AddAudioSource(const std::string& name, int32_t vocation, int32_t selectRoleType);
  void RemoveMusicSlot();

  void Play(float fadeTime);  // after so many seconds, and again and again
  void FadeOut(float fadeTime);
  void PlayVoice();
  void VoiceFadeOut();
  float settingVolume() const;

  void ResetPlayTimer();
  void ResetReplayTimer();
  void PlayIntervalCallBack(float volume);
  void PlayFinishedCallBack(float volume);
  void MusicIntervalCallBack(float volume);
  void MusicStopCallBack(float volume);

 private:
  void addVoice(int32_t vocation);
  void loadClip(eng::Sound* source, const std::string& path);
  void begin(float fadeTime);

  FIELD(0, int32_t, _selectRoleType);
  Handle<eng::Node> holder_;
  Handle<eng::Sound> _canas, _voiceCanas;
  Ref<MusicTween> _musicTween = make<MusicTween>();
  Ref<SelectRoleAudio> _voiceAS;
  uint32_t _playTimerID = 0, _rePlayTimerID = 0;
};
