#pragma once
#include "actor/pools/RecycleController.h"
#include "core/Singleton.h"
#include "sound/music/MusicController.h"
#include "sound/SoundController.h"
#include "sound/VolumeController.h"

// Gives the audio manager its call in every frame.
class AudioController : public eng::Component {
  CLASS(AudioController, eng::Component);
  void update() override;
};

// All that the player hears. Its node "Audio" carries the listener and the sources, and follows his model.
//   AudioManager::Instance()->sound->Play(id, false, nullptr);
//   AudioManager::Instance()->music->Play(PlayerMusicDefine::HALL_MUSIC);
class AudioManager : public Object, public Singleton<AudioManager> {
  CLASS(AudioManager, Object);
  FIELD(0, Ref<SoundController>, sound, make<SoundController>());
  FIELD(0, Ref<MusicController>, music, make<MusicController>());
  FIELD(0, Ref<VolumeController>, volume, make<VolumeController>());
  FIELD(0, Ref<RecycleController>, recycle, make<RecycleController>());
  FIELD(0, Handle<AudioController>, controller);

  void made() override;
  Handle<eng::Node> gameObject() const;
  void SetAudioParent(Handle<eng::Node> parent);  // none: the root of the scene
  void OnActorLoaded();
  void OnActorDestroy();
  void AddAudioListener();
  void Update();

 private:
  Handle<eng::Node> _audioTransform;
};
