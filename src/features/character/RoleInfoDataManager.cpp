#include "features/character/RoleInfoDataManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(RoleInfoDataManager)

bool RoleInfoDataManager::CheckEquipmentNotice(int32_t equipType) {
  SCRIPTED(CheckEquipmentNotice, equipType);
  NOT_YET();
  return false;
}

bool RoleInfoDataManager::CheckSwitchEquipmentNoticeWithEquipType(int32_t equipType) {
  SCRIPTED(CheckSwitchEquipmentNoticeWithEquipType, equipType);
  NOT_YET();
  return false;
}

bool RoleInfoDataManager::CheckDressUpNoticeWithDressUpType(int32_t dressUpType) {
  SCRIPTED(CheckDressUpNoticeWithDressUpType, dressUpType);
  NOT_YET();
  return false;
}

bool RoleInfoDataManager::CheckSwitchEquipmentNotice() {
  SCRIPTED(CheckSwitchEquipmentNotice);
  NOT_YET();
  return false;
}

bool RoleInfoDataManager::CheckRealmNotice() {
  SCRIPTED(CheckRealmNotice);
  NOT_YET();
  return false;
}

bool RoleInfoDataManager::CheckDressUpNotice() {
  SCRIPTED(CheckDressUpNotice);
  NOT_YET();
  return false;
}

bool RoleInfoDataManager::CheckTitleNotice() {
  SCRIPTED(CheckTitleNotice);
  NOT_YET();
  return false;
}

int32_t RoleInfoDataManager::levelOfEquipment(int32_t id) {
  SCRIPTED(levelOfEquipment, id);
  NOT_YET();
  return 0;
}

int32_t RoleInfoDataManager::levelOfDressUp(int32_t type, int32_t id) {
  SCRIPTED(levelOfDressUp, type, id);
  NOT_YET();
  return 0;
}

static RoleInfoDataManager::Attributes attributesOfTab(int32_t tab) {
  const auto rows = GameData::battle_attrs_config::table.sortedBy(&GameData::battle_attrs_config::priority);
  std::erase_if(rows->items, [tab](const auto& row) { return row->tab() != tab; });
  return rows;
}
RoleInfoDataManager::Attributes RoleInfoDataManager::BaseRoleAttributeList() const {
  GETTER(BaseRoleAttributeList);
  return attributesOfTab(1);
}
RoleInfoDataManager::Attributes RoleInfoDataManager::AdditionRoleAttributeList() const {
  GETTER(AdditionRoleAttributeList);
  return attributesOfTab(2);
}

}  // namespace Modules::Data
