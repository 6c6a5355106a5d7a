#include "features/sound/PlayerMusicManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(PlayerMusicManager)

void PlayerMusicManager::Release() {
  SCRIPTED(Release);
  NOT_YET();
}
