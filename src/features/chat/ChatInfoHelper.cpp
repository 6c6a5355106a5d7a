#include "features/chat/ChatInfoHelper.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(ChatInfoHelper)

uint64_t ChatInfoHelper::GetOwnerIdBySeasonDbid(uint64_t dbid) {
  SCRIPTED_STATIC(ChatInfoHelper, GetOwnerIdBySeasonDbid, dbid);
  NOT_YET();
  return dbid;
}
