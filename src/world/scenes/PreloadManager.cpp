/*
 * Defines the single hook of the preloading singleton, OnPlayerLeaveWorld.
 */
#include "world/scenes/PreloadManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(PreloadManager)

void PreloadManager::OnPlayerLeaveWorld() {
  SCRIPTED(OnPlayerLeaveWorld);
  NOT_YET();
}
