/*
 * Looks up sound effects, music tracks and the sounds of controls in their tables. The readers of
 * a sound's priority, path and loop share rowFor, which asks GetSoundData and logs when no row
 * comes back. Background music goes from a map's row to its list of tracks, then to one track id
 * and to that track's row. Control sounds are found by comparing texts instead of ids.
 */
#include "tables/system/soundHelpers.h"

#include "core/log/LoggerHelper.h"
#include "core/random/RandomHelper.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "storage/SystemConfig.h"
#include "tables/instance/mapTables.h"

namespace GameData {

DESCRIBE(sound_helper, music_helper, ui_audio_helper)

Ref<sound> sound_helper::GetSoundData(int32_t id) {
  SCRIPTED_STATIC(sound_helper, GetSoundData, id);
  return sound::table.orThrow(id, "[音效语音配置表]未包含项: {0}");
}
bool sound_helper::Contains(int32_t id) {
  SCRIPTED_STATIC(sound_helper, Contains, id);
  return sound::table->ContainsKey(id);
}
bool sound_helper::IsHumanSound(int32_t id) {
  SCRIPTED_STATIC(sound_helper, IsHumanSound, id);
  // The id alone decides, without a look at the table: 9999 is a voice, 10000 is not.
  return id < 10000;
}
// A script that answers for GetSoundData may have no row.
static Ref<sound> rowFor(const char* asks, int32_t id, const char* lacks) {
  const auto row = sound_helper::GetSoundData(id);
  if (!row)
    LoggerHelper::Error(fmt("[sound_helper:{0}]=>ID: {1} {2},@策划把[音效语音配置表]中数据配全!", asks, id, lacks),
                        true);
  return row;
}
int32_t sound_helper::Priority(int32_t id) {
  SCRIPTED_STATIC(sound_helper, Priority, id);
  const auto row = rowFor("Priority", id, "找不到相应音效数据");
  return row ? row->priority() : 0;
}
std::string sound_helper::Path(int32_t id) {
  SCRIPTED_STATIC(sound_helper, Path, id);
  const auto row = rowFor("Path", id, "的音效路径是空");
  if (!row) return "";
  // A voice's path is a pattern that takes the language, so one row serves all languages. Other
  // paths are returned as they stand.
  return IsHumanSound(id) ? fmt(row->path(), SystemConfig::Language) : row->path();
}
int32_t sound_helper::Loop(int32_t id) {
  SCRIPTED_STATIC(sound_helper, Loop, id);
  const auto row = rowFor("Loop", id, "找不到相应音效数据");
  return row ? row->loop() : 0;
}

Ref<music_helper> music_helper::GetInstance() {
  SCRIPTED_STATIC(music_helper, GetInstance);
  struct One {
    Ref<music_helper> helper = make<music_helper>();
  };
  return eng::single<One>().helper;
}
Ref<music> music_helper::GetBgMusicData(int32_t mapID) {
  SCRIPTED(GetBgMusicData, mapID);
  const auto row = map::table[mapID];
  const auto tracks = row ? row->bgMusic() : nullptr;
  // A missing map, a missing list and an empty list all end here with no music. The check for null
  // has to stay, because GetRandomMusic reads the size of its list at once.
  return tracks && tracks->size() ? GetMusicData(GetRandomMusic(tracks)) : nullptr;
}
int32_t music_helper::GetRandomMusic(const Ref<List<int32_t>>& musicList) {
  SCRIPTED(GetRandomMusic, musicList);
  const size_t count = musicList->size();
  // An empty list gives id 0, and a single track needs no draw.
  if (count < 2) return count ? (*musicList)[0] : 0;
  // The remainder keeps the index inside the list: with three tracks, a draw of 7 picks index 1.
  return (*musicList)[size_t(Tessik::Util::RandomHelper::GetRandomInt(1000)) % count];
}
Ref<music> music_helper::GetBgMusicByMusicID(int32_t musicID) {
  SCRIPTED(GetBgMusicByMusicID, musicID);
  return music::table[musicID];
}
Ref<music> music_helper::GetMusicData(int32_t musicID) {
  SCRIPTED(GetMusicData, musicID);
  return music::table[musicID];
}
Ref<music> music_helper::GetBossMusicData(int32_t mapID) {
  SCRIPTED(GetBossMusicData, mapID);
  // The answer is none for any map unless a script gives another, so callers must cope with null.
  return nullptr;
}
Ref<music> music_helper::GetMonsterMusicData(int32_t mapID) {
  SCRIPTED(GetMonsterMusicData, mapID);
  return nullptr;
}

std::string ui_audio_helper::GetAudioAssetPath(const std::string& goPath) {
  SCRIPTED_STATIC(ui_audio_helper, GetAudioAssetPath, goPath);
  // A blank path would be part of every control's path and hide all later rows, so it is passed
  // over. The first match wins: a row for "Shop" placed before one for "ShopClose" takes both
  // controls.
  const auto row =
      ui_audio::table.first([&](auto& one) { return !one->path().empty() && contains(goPath, one->path()); });
  return row ? row->audio() : "";
}
std::string ui_audio_helper::GetFMODPath(const std::string& goPath) {
  SCRIPTED_STATIC(ui_audio_helper, GetFMODPath, goPath);
  return GetAudioAssetPath(goPath);
}

}  // namespace GameData
