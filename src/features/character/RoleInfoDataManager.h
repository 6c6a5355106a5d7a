#pragma once
#include "features/character/RoleEquipmentData.h"
#include "features/character/wardrobe/RoleDressUpData.h"
#include "tables/combat/attributeTables.h"

// The functions that the sheet's main page leads to.
CONSTANTS(SheetFunction, Shapes = 50, DressUp = 51, Realm = 52, Badges = 53, Skills = 154);

namespace Modules::Data {

// What the character sheet shows: attributes, appearance equipment with its shapes, and dress-up. The server reports it
// piece by piece; each question about a red dot looks at the bags and the player anew.
class RoleInfoDataManager : public Object {
  CLASS(RoleInfoDataManager, Object);
  using Attributes = List<Ref<GameData::battle_attrs_config>>;
  using Shapes = List<Ref<RoleSwitchShapeEquipmentData>>;
  FIELD(0, Ref<Attributes>, BaseRoleAttributeList, make<Attributes>());      // of the main page, as they are shown
  FIELD(0, Ref<Attributes>, AdditionRoleAttributeList, make<Attributes>());  // of the details
  // The equipment by its type, and all shapes by their id.
  FIELD(0, Ref<ById<Ref<RoleEquipmentBaseData>>>, RoleEquipmentDict, make<ById<Ref<RoleEquipmentBaseData>>>());
  FIELD(0, Ref<ById<Ref<Shapes>>>, RoleSwitchShapeEquipmentDict, make<ById<Ref<Shapes>>>());  // by the equipment's type
  FIELD(0, Ref<ById<Ref<RoleDressUpData>>>, RoleDressUpBaseDataDict, make<ById<Ref<RoleDressUpData>>>());

  FIELD(0, Ref<script::ScriptTable>,
        luaPlayerDataManagerScript);  // what the scripts know of the player; made on first use

  void made() override;
  // Below 0 when the first comes first.
  static int32_t RoleAttributeSortFun(const Ref<GameData::battle_attrs_config>& a,
                                      const Ref<GameData::battle_attrs_config>& b);
  static int32_t SwitchShapeEquipmentSortFunc(const Ref<RoleSwitchShapeEquipmentData>& a,
                                              const Ref<RoleSwitchShapeEquipmentData>& b);
  static int32_t DressUpSortFunc(const Ref<RoleDressUpDetailData>& a, const Ref<RoleDressUpDetailData>& b);
  Ref<RoleEquipmentData> equipment(int32_t type) const;  // none before the server has reported it
  Ref<Shapes> shapesOf(int32_t type) const;              // never none
  Ref<RoleDressUpData> dressUps(int32_t type) const;     // may be none
  int32_t levelOfEquipment(int32_t id) const;
  int32_t levelOfDressUp(int32_t type, int32_t id) const;

  // ---- what the server says
  void UpdateEquipmentData(const Ref<PbAppearanceBaseInfo>& info);
  void UpdateSwitchShapeEquipmentData(const Ref<PbAppearanceChangelingList>& info);
  void UpdateEquipmentPutOnState(const Ref<PbAppearanceDress>& info);
  void UpdateDressUpBaseData(const Ref<PbFashionBaseInfo>& info);
  void UpdateDressUpDetailData(const Ref<PbFashionDetailInfo>& info);
  void UpgraedDressUpDetailData(const Ref<PbFashionDetailInfo>& info);  // after a level was gained
  void UpdateDressUpPutOnState(const Ref<PbFashionDress>& info);

  const Ref<script::ScriptTable>& scripts();  // may be none

  // ---- red dots (RoleInfoDataManager.notices.cpp)
  bool CheckEquipmentNotice(int32_t equipType);
  bool CheckEquipmentUpgradeNotice(int32_t equipType);  // is there material for the whole next level?
  bool CheckSwitchEquipmentNoticeWithEquipType(int32_t equipType);
  bool CheckSuitNotice(int32_t type);
  bool CheckSwitchEquipmentNotice();
  bool CheckDressUpLevelNotice(int32_t dressUpType);
  bool CheckDressUpNoticeWithDressUpType(int32_t dressUpType);
  bool CheckDressUpNotice();
  bool CheckRealmNotice();
  bool CheckTitleNotice();
  void NotifyDressUpNoticeState(int32_t dressUpType);  // asks for new red dots

 private:
  void UpdateEquipmentTotalFight(int32_t equipType);
  void UpdateDressUpTotalFight(int32_t dressUpType);
  void NotifyEquipmentNoticeState(int32_t equipType);
};

}  // namespace Modules::Data

using Modules::Data::RoleInfoDataManager;
