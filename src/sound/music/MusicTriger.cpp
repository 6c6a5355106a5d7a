/*
 * Looks through the world's entities in every frame and calls for boss or monster music when it
 * finds a hostile one of that kind. SetCheckInfo stores what the map has music for and registers
 * CheckMusic, which then runs until StopCheck. The same check keeps the light channel going.
 */
#include "sound/music/MusicTriger.h"

#include "frame/updateDelegates.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "sound/music/BgMusicAudioSource.h"
#include "tables/combat/monster_helper.h"
#include "world/entities/EntityMonsterBase.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(MusicTriger)

void MusicTriger::SetCheckInfo(int32_t mapID, bool checkBossMusic, bool checkMonsterMusic,
                               const PlayForMap& playBossMusicAct, const PlayForMap& playMonsterMusicAct) {
  SCRIPTED(SetCheckInfo, mapID, checkBossMusic, checkMonsterMusic, playBossMusicAct, playMonsterMusicAct);
  // The flags are set before the early return, so a check still running from an earlier map finds
  // no enemy and asks for nothing.
  _isCheckBossMusic = checkBossMusic;
  _isCheckMonsterMusic = checkMonsterMusic;
  if (!checkBossMusic && !checkMonsterMusic) return;
  StartCheck();
  _mapID = mapID;
  _playBossMusicAct = playBossMusicAct;
  _playMonsterMusicAct = playMonsterMusicAct;
}

void MusicTriger::StartCheck() {
  SCRIPTED(StartCheck);
  // Drops an earlier registration first, so that calling this for each new map leaves one check
  // and not several.
  StopCheck();
  TessikWorld::RegisterUpdate<MusicTrigerUpdateDelegate>("MusicTriger.CheckMusic",
                                                         bind(this, &MusicTriger::CheckMusic));
}

void MusicTriger::StopCheck() {
  SCRIPTED(StopCheck);
  TessikWorld::UnregisterUpdate("MusicTriger.CheckMusic", bind(this, &MusicTriger::CheckMusic));
}

void MusicTriger::Stop() {
  SCRIPTED(Stop);
  StopCheck();
}

void MusicTriger::CheckMusic() {
  SCRIPTED(CheckMusic);
  // This comes before the return below, so the light channel is served even while boss or monster
  // music plays.
  BgMusicAudioSource::Instance()->RandomPlayLightMusic();
  if (BgMusicAudioSource::Instance()->CheckComIsPlaying()) return;
  const int32_t found = CheckMonsterType();
  if (found != 0) (found == kBoss ? _playBossMusicAct : _playMonsterMusicAct).callIfAlive(_mapID);
}

int32_t MusicTriger::CheckMonsterType() const {
  SCRIPTED(CheckMonsterType);
  // A boss goes first: with a boss and small monsters present the result is kBoss, and the
  // monsters are not looked at.
  if (const int32_t boss = _isCheckBossMusic ? CheckMonster(kBoss, kBoss) : 0) return boss;
  return _isCheckMonsterMusic ? CheckMonster(kBigMonster, kSmallMonster) : 0;
}

int32_t MusicTriger::CheckMonster(int32_t targetType1, int32_t targetType2) const {
  SCRIPTED(CheckMonster, targetType1, targetType2);
  const auto player = PlayerAvatar::Player();
  if (!player) return 0;
  for (const auto& [id, entity] : *TessikWorld::Entities()) {
    const auto monster = cast<EntityMonsterBase>(entity);
    // Monsters of the player's own camp are no enemies and call for no music.
    if (!monster || monster->GetCampPveType() == player->GetCampPveType()) continue;
    const int32_t type = GameData::monster_helper::GetMonsterType(int32_t(monster->monster_id()));
    // Both types answer with the first, so a small monster (1) is reported as kBigMonster (2), and
    // CheckMusic has just two cases to tell apart.
    if (type == targetType1 || type == targetType2) return targetType1;
  }
  return 0;
}
