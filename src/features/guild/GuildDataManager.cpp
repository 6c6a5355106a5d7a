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

bool GuildDataManager::IsDelayHegemony() const {
  SCRIPTED(IsDelayHegemony);
  NOT_YET();
  return false;
}

int32_t GuildDataManager::GetHegemonyOpenWeekDay() const {
  SCRIPTED(GetHegemonyOpenWeekDay);
  NOT_YET();
  return 0;
}

void GuildDataManager::ClearData() {
  SCRIPTED(ClearData);
  NOT_YET();
}

void GuildDataManager::UpdateDailyHegemony() { NOT_YET(); }

}  // namespace Modules::Data
