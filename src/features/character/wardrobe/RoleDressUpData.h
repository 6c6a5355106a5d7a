#pragma once
#include "features/character/RoleAttributeData.h"
#include "items/kinds/commonItems.h"
#include "protocol/appearance.h"

namespace GameData {
struct fashion;
struct fashion_level;
struct fashion_suit;
}  // namespace GameData

// The types of dress-up: fashion, the looks of weapon and sword, chat bubble, the frame of the portrait, the portrait.
CONSTANTS(DressUpType, Fashion = 1, Weapon = 2, Sword = 3, Bubble = 4, Rahmen = 5, Head = 6);

// What a dress-up and its type have in common: a level that takes some of one material, and attributes.
class RoleDressUpBaseData : public Object {
  CLASS(RoleDressUpBaseData, Object);
  // Where nothing of that type is worn.
  CONSTANT(int32_t, DEFAULT_BUBBLE_ICON, 4061);
  CONSTANT(int32_t, DEFAULT_RAHMEN_ICON, 4062);
  CONSTANT(int32_t, DEFAULT_HEAD_ICON, 4063);

  FIELD(0, int32_t, DressType);
  FIELD(0, int32_t, NeedMaterialNum);  // for the next level; 0 at the top
  FIELD(0, std::string, Name);
  FIELD(0, int64_t, Fight);
  FIELD(0, RoleAttributes, AttributeDataList, make<List<Ref<RoleAttributeData>>>());
  FIELD(0, int32_t, DressId);  // what is worn of its type

  int32_t Level() const;
  void Level(int32_t value);
  virtual void UpdateLevel(int32_t newLevel);  // before it is stored
  virtual int32_t GetAttriEffectId(int32_t level) const;
  virtual int64_t CalculateFightByAttrFunction(int32_t level);  // 0 below level 1

 protected:
  void takeMaterialOf(const Ref<IntArrayDictionary>& needs, int32_t level);  // the top level keeps the last material
  Ref<ItemData> material_;
  int32_t level_ = 0;
};

// One dress-up: a fashion, a bubble, a portrait.
class RoleDressUpDetailData : public RoleDressUpBaseData {
  CLASS(RoleDressUpDetailData, RoleDressUpBaseData);
  FIELD(0, int32_t, DressUpId);
  FIELD(0, int32_t, IconId);
  FIELD(0, int32_t, BigIconId);
  FIELD(0, int32_t, ExtraIconId);
  FIELD(0, int64_t, NextLevelAddFight);
  FIELD(0, bool, IsPutOn);
  FIELD(0, Ref<GameData::fashion>, _dressData);

  RoleDressUpDetailData() = default;
  explicit RoleDressUpDetailData(const Ref<GameData::fashion>& row);
  void UpdateDressUpData(const Ref<PbFashionDetailInfo>& dressUpData);
  void wear(int32_t dressId);  // this one, or another one of its type
  void UpdateLevel(int32_t newLevel) override;
  int32_t GetAttriEffectId(int32_t level) const override;
  Ref<ItemData> NormalMaterial() const;  // counted in the bag at each call; may be none
  int32_t SuitId() const;
};

// A type of dress-up. Its own level adds a part to the attributes of all that belongs to it.
class RoleDressUpData : public RoleDressUpBaseData {
  CLASS(RoleDressUpData, RoleDressUpBaseData);
  using DressUps = List<Ref<RoleDressUpDetailData>>;
  FIELD(0, int64_t, TotalFight);                                                        // with all that belongs to it
  FIELD(0, RoleAttributes, DressUpAttriAddList, make<List<Ref<RoleAttributeData>>>());  // what its level adds
  FIELD(0, Ref<DressUps>, DressUpList, make<DressUps>());
  FIELD(0, Ref<ById<Ref<RoleDressUpDetailData>>>, DressUpDict, make<ById<Ref<RoleDressUpDetailData>>>());  // the same

  RoleDressUpData() = default;
  explicit RoleDressUpData(int32_t type);
  void UpdateDressUpData(const Ref<PbFashionBaseInfo>& fashionInfo);
  void AddDressUpAttr(const RoleAttributes& additionAttrList);  // until the server's sums arrive
  Ref<RoleDressUpDetailData> find(int32_t dressUpId) const;     // may be none
  void UpdateLevel(int32_t newLevel) override;
  int32_t GetAttriEffectId(int32_t level) const override;
  int64_t CalculateFightByAttrFunction(int32_t level) override;
  Ref<ItemData> NormalMaterial() const;  // as the server has counted it; may be none

 private:
  Ref<GameData::fashion_level> _fashion;  // may be none
};

// A suit of fashions, which adds something once all of them are active.
class RoleDressUpSuitData : public Object {
  CLASS(RoleDressUpSuitData, Object);
  FIELD(0, Ref<RoleDressUpData::DressUps>, DressUpDataList, make<RoleDressUpData::DressUps>());
  RoleDressUpSuitData() = default;
  explicit RoleDressUpSuitData(const Ref<GameData::fashion_suit>& row);
  int32_t SuitId() const;
  int32_t Sort() const;
  int32_t Score() const;
  bool IsShow() const;
  std::string Name() const;
  Ref<IntIntDictionary> EffectList() const;
  bool IsActived();  // once it was, for good

 private:
  Ref<GameData::fashion_suit> _suitInfo;
  bool _isActived = false;
};
