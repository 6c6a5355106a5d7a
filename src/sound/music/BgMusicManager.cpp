/*
 * Takes requests for map, boss, monster and area music, looks up the table row and hands it to a
 * channel from BgMusicAudioSource. PlayMapBgMusic starts the map's track on the light channel and
 * then arms MusicTriger, which calls back into PlayBossBgMusic or PlayMonsterBgMusic when such
 * enemies appear. Area music in the city goes through MainCityMusic, which fades from one track to
 * the next.
 */
#include "sound/music/BgMusicManager.h"

#include "core/log/LoggerHelper.h"
#include "frame/updateDelegates.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "tables/system/soundHelpers.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(BgMusicEvent, MainCityMusic, BgMusicManager)

static Ref<GameData::music_helper> musicRows() { return GameData::music_helper::GetInstance(); }

void MainCityMusic::made() {
  TessikWorld::RegisterUpdate<MainCityMusicUpdateDelegate>("MainCityMusic.Update", bind(this, &MainCityMusic::Update));
  SCRIPTED_MADE();
}

void MainCityMusic::Update() {
  SCRIPTED(Update);
  BgMusicAudioSource::Instance()->RandomPlayLightMusic();
}

void MainCityMusic::PlayAreaTriggerMusic(int32_t id) {
  SCRIPTED(PlayAreaTriggerMusic, id);
  if (!GameSceneManager::GetInstance()->IsInCity()) return;
  const auto row = musicRows()->GetBgMusicByMusicID(id);
  if (!row) return;
  const auto channel = BgMusicManager::Instance()->GetSpareAudioSource(row, true);
  if (!channel) return LoggerHelper::Error("[MainCityMusic:PlayAreaTriggerMusic]=>music == null");
  // Asking again for the track that is playing or loading must not restart it. If that track is
  // fading out it is on its way to silence, so the request goes on and brings it back.
  if (channel->ID() == id && channel->isBusy() && !channel->isFadingOut()) return;
  if (!channel->IsPlaying()) return channel->SetClipAndFadeIn(row, _fadeTime);
  // The new row is set only when the old track is silent, so a change takes three seconds down and
  // three up, plus the loading.
  channel->FadeOut(_fadeTime, [faded = channel.get(), row] { faded->SetClipAndFadeIn(row, _fadeTime); });
}

void BgMusicManager::PlayMapBgMusic(int32_t mapID) {
  SCRIPTED(PlayMapBgMusic, mapID);
  const auto row = musicRows()->GetBgMusicData(mapID);
  // A map without a row changes nothing: the present track and the trigger both stay as they are.
  if (!row) return;
  PlayBgMusic(row, nullptr, true);
  SetMusicTriger(mapID);
}

void BgMusicManager::PlayBossBgMusic(int32_t mapID) {
  SCRIPTED(PlayBossBgMusic, mapID);
  PlayBgMusic(musicRows()->GetBossMusicData(mapID), nullptr, false);
}

void BgMusicManager::PlayMonsterBgMusic(int32_t mapID) {
  SCRIPTED(PlayMonsterBgMusic, mapID);
  PlayBgMusic(musicRows()->GetMonsterMusicData(mapID), nullptr, false);
}

void BgMusicManager::PlayAreaTriggerMusic(int32_t vocationMusicID, bool loop) {
  SCRIPTED(PlayAreaTriggerMusic, vocationMusicID, loop);
  _mainCityMusic->PlayAreaTriggerMusic(vocationMusicID);
}

void BgMusicManager::StopAllBgMusic() {
  SCRIPTED(StopAllBgMusic);
  BgMusicAudioSource::Instance()->StopAllBgMusic();
  // The trigger has to stop as well, or its next check could start boss or monster music again
  // while such an enemy is still there.
  _musicTriger->Stop();
}

Ref<BgMusicInfo> BgMusicManager::GetSpareAudioSource(const Ref<GameData::music>& musicData, bool isLightMusic) {
  SCRIPTED(GetSpareAudioSource, musicData, isLightMusic);
  return BgMusicAudioSource::Instance()->GetAudioSource(PlayerAvatar::Player(), musicData, isLightMusic);
}

void BgMusicManager::PlayBgMusic(const Ref<GameData::music>& musicData, const OnChannel& callBack, bool isLightMusic) {
  SCRIPTED(PlayBgMusic, musicData, callBack, isLightMusic);
  const auto channel = GetSpareAudioSource(musicData, isLightMusic);
  if (!channel) return;
  // The caller gets the channel before the track is set, so ID() still gives the previous track
  // here.
  callBack.callIfAlive(channel);
  // Play waits for the clip; if none can be loaded, it is not called.
  channel->SetAudioClip(musicData, bind(channel.get(), &BgMusicInfo::Play));
}

void BgMusicManager::SetMusicTriger(int32_t mapID) {
  SCRIPTED(SetMusicTriger, mapID);
  // Whether the map has boss or monster rows is looked up once here, so the check in every frame
  // need not search for enemies that have no music.
  _musicTriger->SetCheckInfo(
      mapID, bool(musicRows()->GetBossMusicData(mapID)), bool(musicRows()->GetMonsterMusicData(mapID)),
      bind(this, &BgMusicManager::PlayBossBgMusic), bind(this, &BgMusicManager::PlayMonsterBgMusic));
}
