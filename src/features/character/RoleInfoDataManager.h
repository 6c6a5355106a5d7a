#pragma once
#include "kernel/Type.h"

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
};

}  // namespace Modules::Data

using Modules::Data::RoleInfoDataManager;
