#pragma once
#include "features/character/RoleAttributeData.h"
#include "items/kinds/EquipItemInfo.h"
#include "tables/social/coupleTables.h"

// The token of a marriage. Its look and its attributes are those of its level.
class HeartLockEquipData : public EquipData {
  CLASS(HeartLockEquipData, EquipData);
  using Attributes = List<Ref<RoleAttributeData>>;
  // In the order in which the levels brought them; one that a later level lacks stays as it was.
  FIELD(0, Ref<Attributes>, BasisAttributeDataList, make<Attributes>());
  FIELD(0, Ref<Attributes>, CoupleAttributeDataList, make<Attributes>());
  explicit HeartLockEquipData(int32_t id) : EquipData(id) {}
  void SetLevel(int32_t level);
  Ref<GameData::heart_lock_promote> HeartLockConfig() const;
  Ref<GameData::heart_lock_promote> GetHeartLockConfig(int32_t level) const;  // beyond the top: the last

  int32_t Icon() const override;
  int32_t Quality() const override;
  int32_t StarLevel() const override;
  ItemPrice SellPrice() const override;  // none
  Ref<IntIntDictionary> UseEffect() const override;
  Ref<List<int32_t>> GetBasisPropertyEffectIdList() const override;
  Ref<List<int32_t>> GetBasisAttributeIdList() const override;
  Ref<List<float>> GetBasisAttributeValueList() const override;

  Ref<List<int32_t>> GetCoupleAttributeIdList() const;
  Ref<List<float>> GetCoupleAttributeValueList() const;
  Ref<List<std::string>> GetMarryAttributeDesList() const;
  int32_t MaxExp() const;
  int32_t MaterialId() const;
  int32_t MaterialAddExp() const;

 private:
  int32_t level_ = 0;
};

// An owned heart lock. Ten levels make a stair: level 10 is the last of stair 0.
class HeartLockEquipItemInfo : public EquipItemInfo {
  CLASS(HeartLockEquipItemInfo, EquipItemInfo);
  FIELD(0, int32_t, CurExp);
  FIELD(0, int64_t, MaterialNum);  // in the item bag, as of the last UpdateMaterialNum
  explicit HeartLockEquipItemInfo(const Ref<PbCellItem>& cellItem) : EquipItemInfo(cellItem) {}
  void made() override;
  Ref<BaseItemData> CreateItemData() override;

  int32_t Level() const;
  void Level(int32_t value);
  int32_t Stairs() const override;
  int32_t SubLevel() const;
  std::string StrLevel() const;
  std::string Description() const override;
  std::string MarryDescription() const;
  std::string HusbandName() const;
  std::string WifeName() const;
  void UpdateMaterialNum();

  // Of its kind.
  Ref<List<std::string>> GetMarryAttributeDesList() const;
  Ref<HeartLockEquipData::Attributes> BasisAttributeDataList() const;
  Ref<HeartLockEquipData::Attributes> CoupleAttributeDataList() const;
  int32_t MaxExp() const;
  int32_t MaterialId() const;
  int32_t MaterialAddExp() const;

 private:
  static constexpr int32_t kLevelsOfStair = 10;
  Ref<HeartLockEquipData> heartLock() const { return kindAs<HeartLockEquipData>(); }
  bool endsStair() const { return level_ >= kLevelsOfStair && level_ % kLevelsOfStair == 0; }
  int32_t level_ = 0;
};
