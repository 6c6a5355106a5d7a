/*
 * Supplies the properties of equipment for myth beasts. MythEquipData reads them from one
 * configuration row, and MythEquipItemInfo adds what depends on the owned piece, namely its
 * expiry. The item forwards most questions to its kind, and computes its score from the kind's
 * base attributes. Attributes travel as an effect id first, which is then resolved into a list of
 * attribute ids and a list of values.
 */
#include "items/kinds/mythEquipment.h"

#include "core/Global.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/item/item_helper.h"
#include "tables/system/global_params_helper.h"

DESCRIBE(MythEquipData, MythEquipItemInfo)

using GameData::attri_effect_helper;
using GameData::global_params_helper;
using GameData::item_helper;

// ---- MythEquipData

Ref<GameData::mith_animals_equip> MythEquipData::BaseConfig() const {
  GETTER(BaseConfig);
  // The row is fetched on first use and kept for the getters below. A null result is not kept, so
  // a later call asks again.
  if (!_baseConfig) _baseConfig = item_helper::GetMythEquipConfig(Id());
  return _baseConfig;
}

std::string MythEquipData::Name() const {
  GETTER(Name);
  // The id goes along with the row's own name, because the name can depend on the season.
  return itemRules::seasonalName(Id(), BaseConfig()->name());
}
int32_t MythEquipData::Type() const {
  GETTER(Type);
  return BaseConfig()->type();
}
int32_t MythEquipData::SubType() const {
  GETTER(SubType);
  return BaseConfig()->subtype();
}
int32_t MythEquipData::Icon() const {
  GETTER(Icon);
  return BaseConfig()->icon();
}
int32_t MythEquipData::Quality() const {
  GETTER(Quality);
  return BaseConfig()->quality();
}
int32_t MythEquipData::StarLevel() const {
  GETTER(StarLevel);
  return BaseConfig()->star();
}
std::string MythEquipData::Description() const {
  GETTER(Description);
  return GetDesc(itemRules::kDescription);
}
std::string MythEquipData::Story() const {
  GETTER(Story);
  return GetDesc(itemRules::kStory);
}
std::string MythEquipData::GetDesc(int32_t field) const {
  SCRIPTED(GetDesc, field);
  // First the row's desc is searched for the text id of the field, then that id is turned into a
  // text. Description and Story differ just in the field they pass.
  return itemRules::seasonalTextOrEmpty(itemRules::textIdOf(BaseConfig()->desc(), field));
}
ItemPrice MythEquipData::SellPrice() const {
  GETTER(SellPrice);
  return itemRules::priceOf(BaseConfig()->sell_price());
}
ItemPrice MythEquipData::BuyPrice() const {
  GETTER(BuyPrice);
  return nullptr;
}
Ref<IntIntDictionary> MythEquipData::UseLimit() const {
  GETTER(UseLimit);
  return nullptr;
}
int64_t MythEquipData::MaxStackCount() const {
  GETTER(MaxStackCount);
  // Pieces don't stack. This agrees with the constructor, which sets the count to 1.
  return 1;
}
int32_t MythEquipData::UsageLevelRequired() const {
  GETTER(UsageLevelRequired);
  return BaseConfig()->level_need();
}
bool MythEquipData::IsBind() const {
  GETTER(IsBind);
  return false;
}
bool MythEquipData::IsForbid() const {
  GETTER(IsForbid);
  // A kind as such is not forbidden. Expiry belongs to the single piece and is checked in
  // MythEquipItemInfo::IsForbid.
  return false;
}

int32_t MythEquipData::Level() const {
  GETTER(Level);
  return BaseConfig()->level();
}
int32_t MythEquipData::BaseAttrId() const {
  GETTER(BaseAttrId);
  return BaseConfig()->attr();
}
int32_t MythEquipData::RareAttrId() const {
  GETTER(RareAttrId);
  return BaseConfig()->rare_attr();
}
Ref<List<int32_t>> MythEquipData::GetBasisAttributeIdList() const {
  SCRIPTED(GetBasisAttributeIdList);
  // Built from the same effect id as the value list below, so that an attribute and its value can
  // be matched by position. Changing the source of one list means changing the other.
  return attri_effect_helper::GetAttributeIdList(BaseAttrId());
}
Ref<List<float>> MythEquipData::GetBasisAttributeValueList() const {
  SCRIPTED(GetBasisAttributeValueList);
  return attri_effect_helper::GetAttributeValueList(BaseAttrId());
}
Ref<List<int32_t>> MythEquipData::ClientRarityAttributeIdList() const {
  GETTER(ClientRarityAttributeIdList);
  // The rare attributes work like the base ones, but start from rare_attr. They are a separate
  // pair of lists and are not merged into the base pair.
  return attri_effect_helper::GetAttributeIdList(RareAttrId());
}
Ref<List<float>> MythEquipData::ClientRarityAttributeValueList() const {
  GETTER(ClientRarityAttributeValueList);
  return attri_effect_helper::GetAttributeValueList(RareAttrId());
}

// ---- MythEquipItemInfo

Ref<BaseItemData> MythEquipItemInfo::CreateItemData() {
  SCRIPTED(CreateItemData);
  return make<MythEquipData>(Id());
}
bool MythEquipItemInfo::IsForbid() const {
  GETTER(IsForbid);
  // An outdate of 0 means the piece doesn't expire. The comparison is strict: with outdate 100 the
  // piece is still allowed at server second 100 and forbidden from 101 on. The base class can
  // forbid it regardless of the time.
  return BaseItemInfo::IsForbid() || (item().outdate != 0 && item().outdate < Global::serverTimeStampSecond());
}
int64_t MythEquipItemInfo::Score() const {
  GETTER(Score);
  // Rare attributes are left out: both lists passed here come from the base effect.
  return itemRules::fightForceOf(GetBasisPropertyIdList(), GetBasisPropertyValueList());
}

int32_t MythEquipItemInfo::SubType() const {
  GETTER(SubType);
  // SubType is part of BaseItemData, so the plain ItemData reference is enough. Level and the
  // attribute ids below are declared in MythEquipData itself, hence kindAs there.
  return ItemData->SubType();
}
int32_t MythEquipItemInfo::UsageLevelRequired() const {
  GETTER(UsageLevelRequired);
  return ItemData->UsageLevelRequired();
}
std::string MythEquipItemInfo::PartName() const {
  GETTER(PartName);
  // The sub-type is the part of the beast, so it alone decides the name.
  return global_params_helper::GetMythPartName(SubType());
}
int32_t MythEquipItemInfo::Level() const {
  GETTER(Level);
  return kindAs<MythEquipData>()->Level();
}
int32_t MythEquipItemInfo::BaseAtrrEffectId() const {
  GETTER(BaseAtrrEffectId);
  return kindAs<MythEquipData>()->BaseAttrId();
}
int32_t MythEquipItemInfo::RareAtrrEffectId() const {
  GETTER(RareAtrrEffectId);
  return kindAs<MythEquipData>()->RareAttrId();
}
Ref<List<int32_t>> MythEquipItemInfo::GetBasisPropertyIdList() const {
  SCRIPTED(GetBasisPropertyIdList);
  return kindAs<MythEquipData>()->GetBasisAttributeIdList();
}
Ref<List<float>> MythEquipItemInfo::GetBasisPropertyValueList() const {
  SCRIPTED(GetBasisPropertyValueList);
  return kindAs<MythEquipData>()->GetBasisAttributeValueList();
}
Ref<List<int32_t>> MythEquipItemInfo::GetRarePropertyIdList() const {
  SCRIPTED(GetRarePropertyIdList);
  // The kind uses another name for the same thing: its ClientRarity lists are the rare properties
  // here.
  return kindAs<MythEquipData>()->ClientRarityAttributeIdList();
}
Ref<List<float>> MythEquipItemInfo::GetRarePropertyValueList() const {
  SCRIPTED(GetRarePropertyValueList);
  return kindAs<MythEquipData>()->ClientRarityAttributeValueList();
}
