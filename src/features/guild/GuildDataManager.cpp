#include "features/guild/GuildDataManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(GuildDataManager)

bool GuildDataManager::IsCombineServerFirstHegemony() const {
  SCRIPTED(IsCombineServerFirstHegemony);
  NOT_YET();
  return false;
}

void GuildDataManager::ClearData() {
  SCRIPTED(ClearData);
  NOT_YET();
}

void GuildDataManager::UpdateDailyHegemony() { NOT_YET(); }

}  // namespace Modules::Data
