/*
 * Supplies the properties of seals. SealData reads a kind from its row in item_shengyin, and
 * during a season takes the name and icon from a second table. SealItemInfo adds the strengthening
 * of an owned seal and forwards the rest to its kind. Scores build on each other: Score covers the
 * base attributes, and SynthesizedScore adds the effect that belongs to the slot and the limited
 * strengthening level.
 */
#include "items/kinds/seals.h"

#include "core/GameOfTheSeasonManager.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "tables/growth/sealHelpers.h"
#include "tables/item/item_helper.h"

DESCRIBE(SealData, SealItemInfo)

using GameData::item_helper;

// ---- SealData

Ref<GameData::item_shengyin> SealData::baseConfig() const {
  GETTER(baseConfig);
  // The base row doesn't depend on the season, so it can be kept once found. A null result is
  // looked up again.
  if (!_baseConfig) _baseConfig = GameData::item_shengyin_helper::GetCfgDataById(Id());
  return _baseConfig;
}

Ref<GameData::item_shengyin_extent> SealData::seasonRow() const {
  // Unlike the base row this one is not kept, so the start or end of a season shows at the next
  // call. Outside a season the result is null, which sends Name and Icon back to the base row.
  return GameOfTheSeasonManager::IsInSeason() ? GameData::item_shengyin_extent::table[Id()] : nullptr;
}

std::string SealData::Name() const {
  GETTER(Name);
  // Fetched once into a local, so that the test and the read below use the same row even if the
  // season changes in between.
  const auto season = seasonRow();
  return item_helper::nameOf(Id(), season ? season->season_name() : baseConfig()->name());
}

int32_t SealData::Icon() const {
  GETTER(Icon);
  const auto season = seasonRow();
  return season ? season->season_icon() : baseConfig()->icon();
}

int32_t SealData::Type() const {
  GETTER(Type);
  return baseConfig()->type();
}
int32_t SealData::SubType() const {
  GETTER(SubType);
  return baseConfig()->subtype();
}
int32_t SealData::Quality() const {
  GETTER(Quality);
  return baseConfig()->quality();
}
ItemPrice SealData::SellPrice() const {
  GETTER(SellPrice);
  return itemRules::priceOf(baseConfig()->sell_price());
}
ItemPrice SealData::BuyPrice() const {
  GETTER(BuyPrice);
  return nullptr;
}
Ref<IntIntDictionary> SealData::UseLimit() const {
  GETTER(UseLimit);
  return nullptr;
}
Ref<IntIntDictionary> SealData::UseEffect() const {
  GETTER(UseEffect);
  return nullptr;
}
int64_t SealData::StackCount() const {
  GETTER(StackCount);
  return 1;
}
void SealData::StackCount(int64_t value) { SETTER(StackCount, value); }
int64_t SealData::MaxStackCount() const {
  GETTER(MaxStackCount);
  // A stack size of 0 in the row counts as 1, and larger sizes stay as they are.
  return std::max(baseConfig()->stack(), 1);
}
int32_t SealData::UsageLevelRequired() const {
  GETTER(UsageLevelRequired);
  return baseConfig()->level_need();
}
bool SealData::IsBind() const {
  GETTER(IsBind);
  return false;
}
bool SealData::IsForbid() const {
  GETTER(IsForbid);
  return false;
}

int32_t SealData::Stairs() const {
  GETTER(Stairs);
  return baseConfig()->stairs();
}
int32_t SealData::BasisPropertyEffectId() const {
  GETTER(BasisPropertyEffectId);
  // Three effect ids come from three columns: attr for the basis, perfect_attr for the senior and
  // rare_attr for the special property. Only the basis one enters the scores in this class pair.
  return baseConfig()->attr();
}
int32_t SealData::SeniorPropertyEffectId() const {
  GETTER(SeniorPropertyEffectId);
  return baseConfig()->perfect_attr();
}
int32_t SealData::SpecialPropertyEffectId() const {
  GETTER(SpecialPropertyEffectId);
  return baseConfig()->rare_attr();
}
int32_t SealData::SuitId() const {
  GETTER(SuitId);
  return baseConfig()->suit_id();
}
int32_t SealData::StrengthenMax() const {
  GETTER(StrengthenMax);
  // This limit also caps the level that an owned seal reports, so lowering it in the table lowers
  // the reported level and SynthesizedScore.
  return baseConfig()->strength_limit();
}
int32_t SealData::ResolveGetSoul() const {
  GETTER(ResolveGetSoul);
  return baseConfig()->get_soul();
}

// ---- SealItemInfo

Ref<BaseItemData> SealItemInfo::CreateItemData() {
  SCRIPTED(CreateItemData);
  return make<SealData>(Id());
}
int32_t SealItemInfo::StrengthenLevel() const {
  GETTER(StrengthenLevel);
  // The stored level is capped by the kind: 12 with a limit of 10 gives 10. The cast gives
  // std::min two arguments of the same type, which it needs. There is no lower bound here.
  return std::min(int32_t(item().strenglevel), StrengthenMax());
}
std::string SealItemInfo::StrengthenLevelText() const {
  GETTER(StrengthenLevelText);
  return fmt("+{0}", StrengthenLevel());
}

int64_t SealItemInfo::Score() const {
  GETTER(Score);
  // A negative value means not computed yet, so a score of 0 is kept as well. Keeping it works
  // because the base effect depends on the kind and not on the strengthening level.
  if (_score < 0) _score = itemRules::fightForceOfEffect(BasisPropertyEffectId());
  return _score;
}

int64_t SealItemInfo::SynthesizedScore() const {
  GETTER(SynthesizedScore);
  // Below level 1 there is no strengthening to look up, and the base score is the whole result.
  if (StrengthenLevel() < 1) return Score();
  // Looked up by slot and capped level. If the base gives 500 and level 3 gives 120, the result is
  // 620. The sum is not kept, because the level of the seal can change while its base score stays.
  return Score() + itemRules::fightForceOfEffect(
                       GameData::shengyin_reinforced_helper::GetSealIntensifyEffectId(SubType(), StrengthenLevel()));
}

int32_t SealItemInfo::SubType() const {
  GETTER(SubType);
  // The slot is available through the base type of the kind. The getters that use kindAs need
  // members that SealData itself declares.
  return ItemData->SubType();
}
int32_t SealItemInfo::UsageLevelRequired() const {
  GETTER(UsageLevelRequired);
  return ItemData->UsageLevelRequired();
}
int32_t SealItemInfo::Stairs() const {
  GETTER(Stairs);
  return kindAs<SealData>()->Stairs();
}
int32_t SealItemInfo::BasisPropertyEffectId() const {
  GETTER(BasisPropertyEffectId);
  return kindAs<SealData>()->BasisPropertyEffectId();
}
int32_t SealItemInfo::SeniorPropertyEffectId() const {
  GETTER(SeniorPropertyEffectId);
  return kindAs<SealData>()->SeniorPropertyEffectId();
}
int32_t SealItemInfo::SpecialPropertyEffectId() const {
  GETTER(SpecialPropertyEffectId);
  return kindAs<SealData>()->SpecialPropertyEffectId();
}
int32_t SealItemInfo::SuitId() const {
  GETTER(SuitId);
  return kindAs<SealData>()->SuitId();
}
int32_t SealItemInfo::StrengthenMax() const {
  GETTER(StrengthenMax);
  // StrengthenLevel depends on this value, so it must come from the kind and not from the level of
  // the seal.
  return kindAs<SealData>()->StrengthenMax();
}
int32_t SealItemInfo::ResolveGetSoul() const {
  GETTER(ResolveGetSoul);
  return kindAs<SealData>()->ResolveGetSoul();
}
