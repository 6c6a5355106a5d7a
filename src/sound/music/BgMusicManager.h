#pragma once
#include "events/SettingEvents.h"
#include "sound/music/BgMusicAudioSource.h"
#include "sound/music/MusicTriger.h"

// The sliders of the settings. The music slider fires its event with a value from 0 to 1, for scripts.
class BgMusicEvent : public Object {
  CLASS(BgMusicEvent, Object);
  EVENT(CHANGE_MUSIC_VOLUME, "changeMusicVolume", float);
  EVENT(CHANGE_SOUND_VOLUME, "changeSoundVolume", float);
};

// The music of the areas of the main city. It also keeps the light channel going.
class MainCityMusic : public Object {
  CLASS(MainCityMusic, Object);
  void made() override;
  void Update();
  void PlayAreaTriggerMusic(int32_t id);

 private:
  static constexpr float _fadeTime = 3;
};

// The way to the channels of the background music, for scripts and dramas. They sound beside MusicController's track.
class BgMusicManager : public Object, public Singleton<BgMusicManager> {
  CLASS(BgMusicManager, Object);
  using OnChannel = Callback<void(const Ref<BgMusicInfo>&)>;
  void PlayMapBgMusic(int32_t mapID);
  void PlayBossBgMusic(int32_t mapID);
  void PlayMonsterBgMusic(int32_t mapID);
  void PlayAreaTriggerMusic(int32_t vocationMusicID, bool loop);  // it never loops
  void StopAllBgMusic();
  Ref<BgMusicInfo> GetSpareAudioSource(const Ref<GameData::music>& musicData, bool isLightMusic);
  void PlayBgMusic(const Ref<GameData::music>& musicData, const OnChannel& callBack, bool isLightMusic);
  void SetMusicTriger(int32_t mapID);

 private:
  Ref<MusicTriger> _musicTriger = make<MusicTriger>();
  Ref<MainCityMusic> _mainCityMusic = make<MainCityMusic>();
};
