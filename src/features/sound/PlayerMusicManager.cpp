/*
 * Changes the music with the player's whereabouts. Once made, it starts the hall's track and
 * listens for three events: a loaded scene brings that map's music, entering the hall brings the
 * hall's back, and the end of a mission brings the closing track. Release takes the same listeners
 * off again.
 */
#include "features/sound/PlayerMusicManager.h"

#include "events/EventDispatcher.h"
#include "events/LoginEvents.h"
#include "events/SceneEvents.h"
#include "events/SpaceActionEvents.h"
#include "features/sound/AudioManager.h"
#include "kernel/Method.h"

DESCRIBE(PlayerMusicManager)

void PlayerMusicManager::made() {
  // Started directly, without waiting for an event.
  PlayerHallMusic();
  EventDispatcher::AddEventListener(SceneEvents::ON_LOAD_SCENE_FINISH, bind(this, &PlayerMusicManager::OnEnterScene));
  EventDispatcher::AddEventListener(LoginEvents::ON_ENTER_HALL, bind(this, &PlayerMusicManager::OnEnterHall));
  EventDispatcher::AddEventListener(SpaceActionEvents::SpaceActionEvents_MissionEnd,
                                    bind(this, &PlayerMusicManager::OnMissionEnd));
  SCRIPTED_MADE();
}

void PlayerMusicManager::Release() {
  SCRIPTED(Release);
  // Each bind here is built anew, so event and method have to match a pair added in made for that
  // listener to be found.
  EventDispatcher::RemoveEventListener(SceneEvents::ON_LOAD_SCENE_FINISH,
                                       bind(this, &PlayerMusicManager::OnEnterScene));
  EventDispatcher::RemoveEventListener(LoginEvents::ON_ENTER_HALL, bind(this, &PlayerMusicManager::OnEnterHall));
  EventDispatcher::RemoveEventListener(SpaceActionEvents::SpaceActionEvents_MissionEnd,
                                       bind(this, &PlayerMusicManager::OnMissionEnd));
}

// The id that comes with the event is handed on unchanged as the map's id.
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
