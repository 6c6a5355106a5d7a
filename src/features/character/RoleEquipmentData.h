#pragma once
#include "features/character/RoleAttributeData.h"
#include "features/character/skills/PassiveSkillData.h"
#include "items/itemTypes.h"
#include "items/kinds/commonItems.h"
#include "protocol/appearance.h"
#include "protocol/forge.h"

namespace GameData {
struct changeling;
struct wing;
}  // namespace GameData

// What an appearance equipment and its shapes have in common.
class RoleEquipmentBaseData : public Object {
  CLASS(RoleEquipmentBaseData, Object);
  using Materials = List<Ref<ItemData>>;
  FIELD(0, int32_t, EquipType);
  FIELD(0, int32_t, EquipId);  // its row
  FIELD(0, std::string, Name);
  FIELD(0, Ref<Materials>, NormalMaterialList, make<Materials>());  // their StackCount is what the player owns
  FIELD(0, int64_t, Fight);
  FIELD(0, RoleAttributes, AttributeDataList, make<List<Ref<RoleAttributeData>>>());
  FIELD(0, bool, IsPutOn);

  int32_t Level() const;
  void Level(int32_t value);
  int32_t DressId() const;      // what is worn of its kind
  void DressId(int32_t value);  // and so whether it is this one
  virtual void UpdateLevel(int32_t newLevel);  // before it is stored
  virtual int32_t GetAttriEffectId(int32_t level) const;
  void countMaterials();  // in his bag

 protected:
  void updateAttributes(const std::vector<Ref<PbAttriFloat>>& attributes);  // and the fight force
  Ref<ItemData> material(int32_t itemId) const;                             // none when it takes another one

 private:
  int32_t level_ = 0, dressId_ = 0;
};

// A wing, magic treasure, super weapon or magic array: an EquipmentType, and the row of that id. Experience raises its
// level; special materials are used beside it, as many as the player's level allows.
class RoleEquipmentData : public RoleEquipmentBaseData {
  CLASS(RoleEquipmentData, RoleEquipmentBaseData);
  using SpecialMaterials = List<Ref<PbSpecialMaterial>>;
  using Skills = List<Ref<PassiveSkillData>>;
  FIELD(0, int64_t, TotalFight);  // with its shapes
  FIELD(0, int32_t, CurExp);
  FIELD(0, int32_t, MaxExp);  // for the next level; 0 at the top
  FIELD(0, Ref<SpecialMaterials>, SpecialMaterialList, make<SpecialMaterials>());
  FIELD(0, Ref<Skills>, SkillsList, make<Skills>());

  RoleEquipmentData() = default;
  explicit RoleEquipmentData(int32_t type);  // needs its row
  static int32_t SkillSortFun(const Ref<PassiveSkillData>& a, const Ref<PassiveSkillData>& b);
  void UpdateEquipmentData(const Ref<PbAppearanceBaseInfo>& equipBaseInfo);
  void UpdateSpecialMaterialNum(const std::vector<Ref<PbSpecialMaterial>>& plumes);
  void UpdateLevel(int32_t newLevel) override;
  int32_t GetAttriEffectId(int32_t level) const override;

 private:
  Ref<GameData::wing> _equipData;
};

// Another shape of such an equipment. Each of its levels takes some of one material; the first activates it.
class RoleSwitchShapeEquipmentData : public RoleEquipmentBaseData {
  CLASS(RoleSwitchShapeEquipmentData, RoleEquipmentBaseData);
  FIELD(0, int64_t, NextLevelAddFight);
  FIELD(0, int32_t, NeedMaterialNum);
  FIELD(0, int32_t, IconId);
  FIELD(0, int32_t, ActiveVocationLevel);  // needed to activate it; 0: none
  FIELD(0, Ref<GameData::changeling>, _equipData);

  RoleSwitchShapeEquipmentData() = default;
  explicit RoleSwitchShapeEquipmentData(const Ref<GameData::changeling>& row);
  void UpdateEquipmentData(const Ref<PbAppearanceChangelingInfo>& equipBaseInfo);
  void UpdateMatericlNum();
  int32_t GetAttriEffectId(int32_t level) const override;

 private:
  void takeMaterialOf(int32_t level);
};
