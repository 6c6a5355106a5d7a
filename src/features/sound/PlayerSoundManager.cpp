/*
 * Describes the type and defines its three methods, each of which passes its name to SCRIPTED
 * first.
 */
#include "features/sound/PlayerSoundManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(PlayerSoundManager)

void PlayerSoundManager::Release() {
  SCRIPTED(Release);
  NOT_YET();
}

void PlayerSoundManager::Update() {
  SCRIPTED(Update);
  NOT_YET();
}

void PlayerSoundManager::OnActorLoaded() {
  SCRIPTED(OnActorLoaded);
  NOT_YET();
}
