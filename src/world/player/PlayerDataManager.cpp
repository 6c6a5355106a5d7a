#include "world/player/PlayerDataManager.h"

#include "combat/skills/SpellData.h"
#include "core/Singleton.h"
#include "features/character/TitleData.h"
#include "features/dungeon/CopyData.h"
#include "features/guild/GuildDataManager.h"
#include "features/mainui/SettingData.h"
#include "features/marriage/MarryData.h"
#include "features/quest/TaskData.h"
#include "kernel/Method.h"

DESCRIBE(PlayerDataManager)

PlayerDataManager* PlayerDataManager::Instance() { return Singleton<PlayerDataManager>::Instance(); }

void PlayerDataManager::made() { SettingData = make<::SettingData>(); }

void PlayerDataManager::Register() {
  SCRIPTED(Register);
  TaskData = make<Modules::Data::TaskData>();
  CopyData = make<Modules::Data::CopyData>();
  GuildData = make<Modules::Data::GuildDataManager>();
  TitleData = make<Modules::Data::TitleData>();
  MarryData = make<::MarryData>();
  SpellData = make<::SpellData>();
}
