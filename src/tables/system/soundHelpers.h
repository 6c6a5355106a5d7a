#pragma once
#include "tables/system/soundTables.h"

namespace GameData {

// Sound effects and voices. An unknown sound throws; ask Contains first.
class sound_helper : public Object {
  CLASS(sound_helper, Object);
  static Ref<sound> GetSoundData(int32_t id);
  static bool Contains(int32_t id);
  static bool IsHumanSound(int32_t id);  // a voice, in the region's language
  static int32_t Priority(int32_t id);
  static std::string Path(int32_t id);
  static int32_t Loop(int32_t id);
};

// Which music plays; none where a map has none.
class music_helper : public Object {
  CLASS(music_helper, Object);
  static Ref<music_helper> GetInstance();
  Ref<music> GetBgMusicData(int32_t mapID);  // one of the map's, by chance
  int32_t GetRandomMusic(const Ref<List<int32_t>>& musicList);
  Ref<music> GetBgMusicByMusicID(int32_t musicID);
  Ref<music> GetMusicData(int32_t musicID);
  Ref<music> GetBossMusicData(int32_t mapID);     // scripts may supply it
  Ref<music> GetMonsterMusicData(int32_t mapID);  // scripts may supply it
};

// The sound of a control: that of the first row whose path is a part of the control's. "" when there is none.
class ui_audio_helper : public Object {
  CLASS(ui_audio_helper, Object);
  static std::string GetAudioAssetPath(const std::string& goPath);
  static std::string GetFMODPath(const std::string& goPath);
};

}  // namespace GameData
