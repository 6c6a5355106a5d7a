/*
 * Turns a music id or a map id into a row of the music table and passes its path and volume to the
 * single Music object, whose state machine does the rest.
 */
#include "sound/music/MusicController.h"

#include "kernel/Method.h"
#include "tables/system/soundHelpers.h"

DESCRIBE(MusicController)

void MusicController::Play(const Ref<GameData::music>& data) {
  SCRIPTED(Play, data);
  // The row's volume is a rate that Music multiplies with the volume of the settings. A null row
  // leaves the present track untouched, which the two lookups by id rely on.
  if (data) _music->Play(data->path(), float(data->volume()));
}

void MusicController::Play(int32_t id) {
  SCRIPTED(Play, id);
  Play(GameData::music_helper::GetInstance()->GetBgMusicByMusicID(id));
}

void MusicController::PlayByMapID(int32_t mapID) {
  SCRIPTED(PlayByMapID, mapID);
  Play(GameData::music_helper::GetInstance()->GetBgMusicData(mapID));
}

void MusicController::Stop() {
  SCRIPTED(Stop);
  _music->Stop();
}

void MusicController::CloseVolume() {
  SCRIPTED(CloseVolume);
  _music->CloseVolume();
}

void MusicController::ResetVolume() {
  SCRIPTED(ResetVolume);
  _music->ResetVolume();
}

void MusicController::UpdateVolume() {
  SCRIPTED(UpdateVolume);
  _music->UpdateVolume();
}

void MusicController::Update() {
  SCRIPTED(Update);
  _music->Update();
}
