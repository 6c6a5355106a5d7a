#pragma once
#include "features/pet/PetData.h"
#include "tables/growth/petTables.h"

// Another shape of the pet or the ride. Some of one material activates it; then experience raises its level, which is its
// stage as well, and another material its stars.
class PetSwitchShapeData : public PetBaseData {
  CLASS(PetSwitchShapeData, PetBaseData);
  FIELD(0, int32_t, ActiveMaterialNum);
  FIELD(0, std::string, ActiveDes);
  FIELD(0, bool, IsActive);
  FIELD(0, int32_t, IconId);
  FIELD(0, int32_t, Order);
  FIELD(0, Ref<ItemData>, StarUpgradeMaterial);  // none when it has no stars
  FIELD(0, int32_t, StarUpgradeNeedNum);       // 0 when it has all of them
  FIELD(0, RoleAttributes, StarUpgradeAttriDataList, make<List<Ref<RoleAttributeData>>>());
  FIELD(0, Ref<GameData::pet_changeling>, _petData);

  PetSwitchShapeData() = default;
  explicit PetSwitchShapeData(const Ref<GameData::pet_changeling>& row);
  void UpdatePetData(const Ref<PbPetChangelingInfo>& petInfo);
  void UpdateMaterialNum();
  Ref<ItemData> ActiveMaterial() const;  // counted in the bag at each call; may be none
  bool canBeActivated() const;           // he owns enough for it
  int32_t StarLevel() const;
  void StarLevel(int32_t value);
  void UpdateLevel(int32_t level) override;
  int32_t GetAttriEffectId(int32_t level) const override;
  int32_t expOf(int32_t materialId) const override;
  int64_t piecesAtOnce() const override;

 private:
  void takeStarMaterial();
  Ref<ItemData> _activeMaterial;
  int32_t _starLevel = 0;
};
