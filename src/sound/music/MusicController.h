#pragma once
#include "sound/music/Music.h"

namespace GameData {
struct music;
}

CONSTANTS(PlayerMusicDefine, LOGIN_MUSIC = 1, HALL_MUSIC = 2, COMBAT_FINISH_MUSIC = 4);

// Plays one track of the music table at a time. Where there is no row, the present track goes on.
class MusicController : public Object {
  CLASS(MusicController, Object);
  void Play(const Ref<GameData::music>& data);
  void Play(int32_t id);
  void PlayByMapID(int32_t mapID);
  void Stop();
  void CloseVolume();
  void ResetVolume();
  void UpdateVolume();
  void Update();

 private:
  Ref<Music> _music = make<Music>();
};
