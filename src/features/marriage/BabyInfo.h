#pragma once
#include "features/character/RoleAttributeData.h"
#include "features/character/skills/PassiveSkillData.h"
#include "items/kinds/commonItems.h"
#include "kernel/property.h"
#include "protocol/marriage.h"
#include "tables/social/coupleTables.h"

// One of the babies that a couple can have. It is activated by two strong heart locks or by an item, and grows by its
// material. The stack counts of both items are what the player holds.
class BabyInfo : public Object {
  CLASS(BabyInfo, Object);
  FIELD(0, int32_t, BabyId);
  FIELD(0, std::string, Name);
  FIELD(0, int32_t, Icon);
  FIELD(0, int32_t, BigIcon);
  FIELD(0, Ref<List<Ref<PassiveSkillData>>>, SkillList, make<List<Ref<PassiveSkillData>>>());
  FIELD(0, Ref<ItemData>, ActiveItem);  // may be none
  FIELD(0, int32_t, ActiveItemNum);
  FIELD(0, int32_t, ActiveHeartLockLevel);
  FIELD(0, Ref<ItemData>, UpgradeMaterial);  // may be none
  FIELD(0, int32_t, UpgradeMaterialAddExp);
  FIELD(0, int32_t, UpgradeMaxExp);  // 0: there is no next level, or it isn't active
  FIELD(0, RoleAttributes, AttributeDataList, make<List<Ref<RoleAttributeData>>>());
  FIELD(0, int64_t, Fight);
  FIELD(0, int32_t, CurExp);
  OWN_SETTER(int32_t, Level);  // 0: not active

  BabyInfo() = default;
  explicit BabyInfo(const Ref<GameData::baby_raising>& row);
  void UpdateBabyInfo(const Ref<PbBabyData>& data);
  void UpdateMaterial();
  bool isActive() const { return Level() > 0; }
  bool canBeActivated() const;
  bool canGrow() const;  // is there something to do with it now?

 private:
  int32_t GetAttriEffectId(int32_t level) const;
  void takeNeeds();
  void takeSkills();
  Ref<GameData::baby_raising> _cfg;
};
