/*
 * Listens for scene, hall and mission events and passes the matching track to the shared
 * MusicController. It keeps no state of its own but the listeners, which made() adds and Release()
 * drops.
 */
#include "sound/music/PlayerMusicManager.h"

#include "events/LoginEvents.h"
#include "events/SceneEvents.h"
#include "events/SpaceActionEvents.h"
#include "kernel/Method.h"
#include "sound/AudioManager.h"

DESCRIBE(PlayerMusicManager)

void PlayerMusicManager::made() {
  // The hall's music starts at once, without waiting for an event; the first scene or hall event
  // then replaces it.
  PlayerHallMusic();
  listeners_.listen(SceneEvents::ON_LOAD_SCENE_FINISH, bind(this, &PlayerMusicManager::OnEnterScene));
  listeners_.listen(LoginEvents::ON_ENTER_HALL, bind(this, &PlayerMusicManager::OnEnterHall));
  listeners_.listen(SpaceActionEvents::SpaceActionEvents_MissionEnd, bind(this, &PlayerMusicManager::OnMissionEnd));
  SCRIPTED_MADE();
}

void PlayerMusicManager::Release() {
  SCRIPTED(Release);
  // Only the listening ends here; the track that is playing goes on.
  listeners_.clear();
}

void PlayerMusicManager::OnEnterScene(int32_t id) {
  SCRIPTED(OnEnterScene, id);
  PlayerMapMusic(id);
}

void PlayerMusicManager::OnEnterHall() {
  SCRIPTED(OnEnterHall);
  PlayerHallMusic();
}

void PlayerMusicManager::OnMissionEnd() {
  SCRIPTED(OnMissionEnd);
  PlayerCombatFinishMusic();
}

void PlayerMusicManager::PlayerMapMusic(int32_t id) {
  SCRIPTED(PlayerMapMusic, id);
  // A map without music of its own keeps the previous track, because the controller ignores a null
  // row.
  AudioManager::Instance()->music->PlayByMapID(id);
}

void PlayerMusicManager::PlayerHallMusic() {
  SCRIPTED(PlayerHallMusic);
  AudioManager::Instance()->music->Play(PlayerMusicDefine::HALL_MUSIC);
}

void PlayerMusicManager::PlayerCombatFinishMusic() {
  SCRIPTED(PlayerCombatFinishMusic);
  AudioManager::Instance()->music->Play(PlayerMusicDefine::COMBAT_FINISH_MUSIC);
}
