#pragma once
#include "tables/combat/attributeTables.h"

namespace Modules::Data {

// What the character sheet shows: appearances, fashions and the realm.
class RoleInfoDataManager : public Object {
  CLASS(RoleInfoDataManager, Object);
  bool CheckEquipmentNotice(int32_t equipType);
  bool CheckSwitchEquipmentNoticeWithEquipType(int32_t equipType);
  bool CheckDressUpNoticeWithDressUpType(int32_t dressUpType);
  bool CheckSwitchEquipmentNotice();
  bool CheckRealmNotice();
  bool CheckDressUpNotice();
  bool CheckTitleNotice();
  int32_t levelOfEquipment(int32_t id);
  int32_t levelOfDressUp(int32_t type, int32_t id);

  // The attributes on the main page of the sheet, and those of its details, by their priority.
  using Attributes = GameData::RowList<GameData::battle_attrs_config>;
  Attributes BaseRoleAttributeList() const;
  Attributes AdditionRoleAttributeList() const;
};

}  // namespace Modules::Data

using Modules::Data::RoleInfoDataManager;
