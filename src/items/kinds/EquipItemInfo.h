#pragma once
#include "items/BaseItemInfo.h"
#include "items/kinds/EquipData.h"

// An owned piece of equipment: what its kind says, and what was rolled and worked into this one piece.
class EquipItemInfo : public BaseItemInfo {
  CLASS(EquipItemInfo, BaseItemInfo);
  FIELD(0, bool, getExceedStrenLv1);  // a preview of the forge: it shows the level after the highest
  explicit EquipItemInfo(const Ref<PbCellItem>& cellItem) : BaseItemInfo(cellItem) {}
  Ref<EquipData> equipData() const { return kindAs<EquipData>(); }
  Ref<BaseItemData> CreateItemData() override;

  std::string Name() const override;  // with its suit, and whether it is broken
  std::string ColorName() const override;
  bool IsForbid() const override;  // for another vocation, or expired

  // Of its kind.
  virtual int32_t SubType() const;
  virtual int32_t Stairs() const;
  int32_t UsageVocationRequired() const;
  int32_t UsageLevelRequired() const;
  int32_t StrengthenMax() const;
  int32_t MaxSuitLevel() const;
  bool IsBroadcast() const;
  virtual Ref<List<int32_t>> SlotList() const;
  virtual Ref<List<int32_t>> GetBasisPropertyEffectIdList() const;
  virtual Ref<List<int32_t>> ClientRarityAttributeIdList() const;
  virtual Ref<List<int32_t>> ClientRarityAttributeQualityList() const;
  virtual Ref<List<float>> ClientRarityAttributeValueList() const;
  virtual Ref<ById<int32_t>> VipSlotDic() const;
  Ref<ById<int32_t>> SuitTypeDict() const;
  Ref<List<int32_t>> GetBasisPropertyBrokenList() const;
  Ref<List<int32_t>> GetBasisAttributeIdList() const;

  // Attributes. A broken piece keeps only a part of their values.
  Ref<List<float>> GetBasisAttributeValueList() const;
  virtual Ref<List<int32_t>> GetRarityAttributeIdList() const;
  virtual Ref<List<float>> GetRarityAttributeValueList() const;
  virtual Ref<List<int32_t>> GetRarityPropertyQualityList() const;  // colour ids, also of effects without an attribute

  int32_t StrengthenLevel() const;
  void StrengthenLevel(int32_t value);
  std::string StrengthenLevelText() const;  // "+3"; empty at level 0
  int32_t StrengthenExp() const;
  bool CanStrengthen() const;
  int32_t StrengthenAttrId() const;  // an effect; 0 when the table lacks this level

  std::vector<Ref<PblayGem>> AttatchGemList() const;
  virtual Ref<AnyList> GemList() const;  // none, unless the scripts replace it
  Ref<List<int32_t>> GetGemAttrIdList() const;
  Ref<List<float>> GetGemAttrValueList() const;

  std::vector<Ref<PbEnchant>> EnchantList() const;
  Ref<List<int32_t>> GetEnchangAttrIdList() const;
  Ref<List<float>> GetEnchantAttrValueList() const;
  Ref<List<int32_t>> GetEnchantAttrQualityList() const;
  bool IsEnchantPartUnlocked() const;
  int32_t EnchantPartOpened() const;
  int32_t EnchantStair() const;
  int32_t EnchantState() const;  // 1: the player's level is too low; 2: he may unlock it; 3: it is open

  bool CanSuit() const;
  int32_t SuitLevel() const;
  int32_t SuitScrollId() const;
  int32_t SuitId() const;  // 0: of no suit
  std::string SuitPrefixName() const;

  bool IsSoulOpen() const;
  int32_t SoulOpened() const;
  int32_t SoulStair() const;  // this and the level are 0 until its soul is open
  int32_t SoulLevel() const;

  virtual int64_t Score() const;             // the fight force of its base attributes
  virtual int64_t SynthesizedScore() const;  // with gems and strengthening

  // For the arrows of a cell. Neither: an equal score, a forbidden piece, no equipment or no stack at all.
  enum class Comparison { Neither, Better, Worse };
  static Comparison compareWithWorn(const Ref<BaseItemInfo>& stack);

 private:
  int32_t colorOfRarity(int32_t effectId) const;
  Ref<List<int32_t>> gemEffects() const;
};
