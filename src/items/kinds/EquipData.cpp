/*
 * Answers questions about one kind of equipment from its two table rows. BaseConfig supplies the
 * name, type, prices and requirements, while ValueConfig supplies the attributes. Both rows, and
 * the lists derived from them, are looked up on first use and kept in mutable fields, so even
 * const getters write to the object, and they do so without a lock. The kept lists are handed out
 * by reference, so a change made by one caller would be seen by all later ones.
 */
#include "items/kinds/EquipData.h"

#include "items/itemRules.h"
#include "kernel/Method.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/item/enchantHelpers.h"
#include "tables/item/item_helper.h"
#include "tables/shop/mall_helper.h"
#include "tables/system/global_params_helper.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(EquipData)
OPEN_NEW(EquipData, int32_t);
// Publishes isEquipBroadcast under the name IsBroadcast, so that asking by this name gives the
// answer of the row.
OPEN_GETTER(EquipData, IsBroadcast, &EquipData::isEquipBroadcast);

using GameData::attri_effect_helper;
using GameData::global_params_helper;
using GameData::item_helper;
using GameData::mall_helper;

Ref<GameData::item_equipment> EquipData::BaseConfig() const {
  GETTER(BaseConfig);
  // Kept after the first lookup, as nearly every getter here goes through it.
  if (!baseConfig_) baseConfig_ = item_helper::GetEquipConfig(Id());
  return baseConfig_;
}

Ref<GameData::equip_random> EquipData::ValueConfig() const {
  GETTER(ValueConfig);
  if (!valueConfig_) valueConfig_ = GameData::equip_random_helper::GetConfig(Id());
  return valueConfig_;
}

std::string EquipData::Name() const {
  GETTER(Name);
  return item_helper::nameOf(Id(), BaseConfig()->name());
}
int32_t EquipData::Type() const {
  GETTER(Type);
  return BaseConfig()->type();
}
int32_t EquipData::SubType() const {
  GETTER(SubType);
  return BaseConfig()->subtype();
}
int32_t EquipData::Icon() const {
  GETTER(Icon);
  return BaseConfig()->icon();
}
int32_t EquipData::Quality() const {
  GETTER(Quality);
  return BaseConfig()->quality();
}
int32_t EquipData::StarLevel() const {
  GETTER(StarLevel);
  return BaseConfig()->equ_star();
}
std::string EquipData::Description() const {
  GETTER(Description);
  return GetDesc(itemRules::kDescription);
}
std::string EquipData::Story() const {
  GETTER(Story);
  return GetDesc(itemRules::kStory);
}
std::string EquipData::GetDesc(int32_t field) const {
  SCRIPTED(GetDesc, field);
  // A description missing from the row gives id 0, and that gives an empty text.
  return itemRules::textOrEmpty(itemRules::textIdOf(BaseConfig()->desc(), field));
}
ItemPrice EquipData::SellPrice() const {
  GETTER(SellPrice);
  return itemRules::priceOf(BaseConfig()->sell_price());
}
ItemPrice EquipData::BuyPrice() const {
  GETTER(BuyPrice);
  // The price comes from the mall's table, unlike SellPrice, which is in the equipment row.
  return mall_helper::GetItemPriceByItemId(BaseConfig()->id());
}
Ref<IntIntDictionary> EquipData::UseLimit() const {
  GETTER(UseLimit);
  return nullptr;
}
int64_t EquipData::MaxStackCount() const {
  GETTER(MaxStackCount);
  return 1;
}
int32_t EquipData::UsageLevelRequired() const {
  GETTER(UsageLevelRequired);
  return BaseConfig()->level_need();
}
int32_t EquipData::UsageVocationRequired() const {
  GETTER(UsageVocationRequired);
  return BaseConfig()->vocation();
}
bool EquipData::IsBind() const {
  GETTER(IsBind);
  return false;
}
bool EquipData::IsForbid() const {
  GETTER(IsForbid);
  // With 2 required, a player of vocation 1 is refused and one of vocation 2 is not; 0 lets
  // everyone through. The player is asked each time, so the answer is never stale.
  return UsageVocationRequired() != 0 && UsageVocationRequired() != PlayerAvatar::Player()->vocation;
}

bool EquipData::isEquipBroadcast() const { return BaseConfig()->is_broadcast() == 1; }

int32_t EquipData::Stairs() const {
  GETTER(Stairs);
  return BaseConfig()->stairs();
}
int32_t EquipData::StrengthenMax() const {
  GETTER(StrengthenMax);
  return BaseConfig()->strength_limit();
}
Ref<List<int32_t>> EquipData::SlotList() const {
  GETTER(SlotList);
  // The slots depend only on the Stairs value, so pieces that share it share the list.
  return global_params_helper::GetGemSlotList(Stairs());
}
Ref<ById<int32_t>> EquipData::VipSlotDic() const {
  GETTER(VipSlotDic);
  return global_params_helper::GetVipGemSlotDic();
}

Ref<ById<int32_t>> EquipData::SuitTypeDict() const {
  GETTER(SuitTypeDict);
  // The row's cell is copied into a map once, and later calls return that same map.
  if (suits_) return suits_;
  const auto cell = BaseConfig()->suit_id();
  suits_ = make<ById<int32_t>>();
  for (const auto& [level, scroll] : *cell) suits_->entries.set(level, scroll);
  return suits_;
}

int32_t EquipData::MaxSuitLevel() const {
  GETTER(MaxSuitLevel);
  // Starts at 0, which is the answer for a piece without suits. For levels 1, 2 and 3 it gives 3.
  int32_t highest = 0;
  const auto suits = SuitTypeDict();
  for (const auto& [level, scroll] : *suits) highest = std::max(highest, level);
  return highest;
}

Ref<List<int32_t>> EquipData::GetBasisPropertyEffectIdList() const {
  SCRIPTED(GetBasisPropertyEffectIdList);
  return ValueConfig()->base_attributes();
}

Ref<List<int32_t>> EquipData::GetBasisPropertyBrokenList() const {
  SCRIPTED(GetBasisPropertyBrokenList);
  if (!broken_) broken_ = GameData::equip_random_extent_helper::GetBaseDamageCoefficient(ValueConfig());
  return broken_;
}

Ref<List<int32_t>> EquipData::GetBasisAttributeIdList() const {
  SCRIPTED(GetBasisAttributeIdList);
  // Ids and values are two separate lists built from the same effects, so
  // GetBasisPropertyEffectIdList must give the same answer for both. Once built, neither list
  // follows a later change of it.
  if (!basisIds_) basisIds_ = attri_effect_helper::GetAttributeIdListByEffectList(GetBasisPropertyEffectIdList());
  return basisIds_;
}

Ref<List<float>> EquipData::GetBasisAttributeValueList() const {
  SCRIPTED(GetBasisAttributeValueList);
  if (!basisValues_)
    basisValues_ = attri_effect_helper::GetAttributeValueListByEffectList(GetBasisPropertyEffectIdList());
  return basisValues_;
}

// Fills three parallel lists, where one index means the same attribute in each. Only the first
// three effects of the row are looked at, and only the first bonus of each is taken.
const EquipData::Preview& EquipData::preview() const {
  constexpr size_t kMostPreviewed = 3;
  if (preview_) return *preview_;
  Preview found;
  const auto effects = ValueConfig()->purple_rare_attributes();
  for (size_t i = 0; i < effects->size() && i < kMostPreviewed; i++) {
    const auto bonuses = GameData::Bonuses::of((*effects)[i]);
    // A skipped effect still uses up one of the three places: with five effects, the second of
    // them without bonuses, the preview has two entries, from the first and the third.
    if (bonuses.ids->size() == 0) continue;
    found.ids->items.push_back((*bonuses.ids)[0]);
    found.values->items.push_back((*bonuses.values)[0]);
    // The quality is the same for every entry, since all of them come from purple_rare_attributes.
    found.qualities->items.push_back(EquipPropertyQuality::Purple);
  }
  // Stored only when complete, so an error in the loop leaves nothing half-filled and the next
  // call starts afresh.
  return preview_.emplace(found);
}

Ref<List<int32_t>> EquipData::ClientRarityAttributeIdList() const {
  GETTER(ClientRarityAttributeIdList);
  // This getter and the next two return lists of the same preview, so they can be read side by
  // side by index.
  return preview().ids;
}
Ref<List<float>> EquipData::ClientRarityAttributeValueList() const {
  GETTER(ClientRarityAttributeValueList);
  return preview().values;
}
Ref<List<int32_t>> EquipData::ClientRarityAttributeQualityList() const {
  GETTER(ClientRarityAttributeQualityList);
  return preview().qualities;
}
