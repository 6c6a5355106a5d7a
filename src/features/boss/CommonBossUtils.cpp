#include "features/boss/CommonBossUtils.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(CommonBossUtils)

void CommonBossUtils::CheckShowMessabeBoxByCount() {
  SCRIPTED_STATIC(CommonBossUtils, CheckShowMessabeBoxByCount);
  NOT_YET();
}
