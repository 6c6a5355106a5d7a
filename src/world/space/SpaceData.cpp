#include "world/space/SpaceData.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(SpaceData, EntityCampData)

std::string SpaceData::GetMonsterIds(int32_t filedcopyRefreshId) const {
  SCRIPTED(GetMonsterIds, filedcopyRefreshId);
  NOT_YET();
  return "";
}
