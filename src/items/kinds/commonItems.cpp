/*
 * Describes a plain item from its config row and makes that description the kind of a common owned
 * item. ItemData fetches the row on first use and keeps it, and most of its answers are read from
 * there. During a season, names, texts, use limits and use effects may be replaced by seasonal
 * ones. CommonItemInfo creates the ItemData and shares its row.
 */
#include "items/kinds/commonItems.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/texts/TessikStringUtils.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/item/item_helper.h"
#include "tables/shop/mall_helper.h"

DESCRIBE(ItemData, CommonItemInfo)
OPEN_NEW(ItemData, int32_t);

using GameData::attri_effect_helper;
using GameData::item_helper;
using GameData::mall_helper;

// ---- ItemData

Ref<GameData::item_common> ItemData::BaseConfig() const {
  GETTER(BaseConfig);
  // Fetched once and then kept for the life of the object. The other methods use the row without a
  // test, so the id must exist in the item table.
  if (!config_) config_ = item_helper::GetItemConfig(Id());
  return config_;
}

std::string ItemData::Name() const {
  GETTER(Name);
  return itemRules::seasonalName(Id(), BaseConfig()->name());
}
int32_t ItemData::Type() const {
  GETTER(Type);
  return BaseConfig()->type();
}
int32_t ItemData::Icon() const {
  GETTER(Icon);
  return BaseConfig()->icon();
}
int32_t ItemData::Quality() const {
  GETTER(Quality);
  return BaseConfig()->quality();
}
std::string ItemData::Description() const {
  GETTER(Description);
  return GetDesc(itemRules::kDescription);
}
std::string ItemData::Story() const {
  GETTER(Story);
  return GetDesc(itemRules::kStory);
}
std::string ItemData::GetDesc(int32_t field) const {
  SCRIPTED(GetDesc, field);
  // The field picks a text id out of the row's desc dictionary, and that id is then resolved to
  // the seasonal or the usual text. Description and Story differ only in the field they pass.
  return itemRules::seasonalTextOrEmpty(itemRules::textIdOf(BaseConfig()->desc(), field));
}

std::string ItemData::AttriDescription() const {
  GETTER(AttriDescription);
  constexpr int32_t kEffectField = 3, kFightForceText = 3033;
  const auto descriptions = BaseConfig()->desc();
  // Returns the text built earlier, or the still empty one if the row names no effect. The test
  // for the field comes before the lookup, so that no effect is read from a missing entry.
  if (!attriDescription_.empty() || descriptions->IndexOf(kEffectField) < 0) return attriDescription_;
  const int32_t effect = descriptions->TryGetValue(kEffectField);
  const auto lines = attri_effect_helper::GetAttributeDescList(effect, "<color=#42ff00>{0} +{1}</color>");
  // The fight force of the whole effect makes the first line, and each attribute follows on a line
  // of its own.
  std::string text = TessikStringUtils::AppendColor(
      "#42ff00", ExtensionUtil::ToLanguage(kFightForceText, itemRules::fightForceOfEffect(effect)));
  for (const std::string& line : *lines) text += "\n" + line;
  // Kept for later calls, so a change of language afterwards does not reach a text that was
  // already built.
  attriDescription_ = text;
  return text;
}

std::string ItemData::Channel() const {
  GETTER(Channel);
  // Channel 0 stands for no text and is not looked up.
  return BaseConfig()->channel() == 0 ? "" : itemRules::seasonalTextOrEmpty(BaseConfig()->channel());
}
int32_t ItemData::PreviewFunction() const {
  GETTER(PreviewFunction);
  return BaseConfig()->preview();
}

ItemPrice ItemData::SellPrice() const {
  GETTER(SellPrice);
  return itemRules::priceOf(BaseConfig()->sell_price());
}
ItemPrice ItemData::BuyPrice() const {
  GETTER(BuyPrice);
  // Only an item marked as exchangeable is looked up in the mall. Others have a null price, which
  // callers must expect.
  return BaseConfig()->is_exchange() == 1 ? mall_helper::GetItemPriceByItemIdBySequence(BaseConfig()->id()) : nullptr;
}

Ref<GameData::item_common_extent> ItemData::seasonRow() const {
  // Null outside a season, so callers test the row before they use it.
  return GameOfTheSeasonManager::IsInSeason() ? GameData::item_common_extent::table[BaseConfig()->id()] : nullptr;
}

Ref<IntIntDictionary> ItemData::UseLimit() const {
  GETTER(UseLimit);
  const auto season = seasonRow();
  // A seasonal dictionary with entries replaces the usual one entirely and is not merged with it:
  // a usual {1: 30} and a seasonal {2: 5} give {2: 5}. An empty one leaves the usual limits in
  // force.
  return season && season->season_use_limit()->Count() > 0 ? season->season_use_limit() : BaseConfig()->use_limit();
}

Ref<IntIntDictionary> ItemData::UseEffect() const {
  GETTER(UseEffect);
  const auto season = seasonRow();
  return season && season->season_use_effect()->Count() > 0 ? season->season_use_effect() : BaseConfig()->use_effect();
}

int64_t ItemData::StackCount() const {
  GETTER(StackCount);
  // The getter may scale what the setter stored. If a stored 3 reads as 600, writing that 600 back
  // would scale it a second time on the next read, so pass only the raw count to the setter.
  return itemRules::growsWithLevel(Id()) ? itemRules::timesLevelUnit(Id(), stackCount_) : stackCount_;
}
void ItemData::StackCount(int64_t value) {
  SETTER(StackCount, value);
  stackCount_ = value;
}
int64_t ItemData::MaxStackCount() const {
  GETTER(MaxStackCount);
  // A stack size of 0 or less in the row is read as 1, so a cell can hold at least one item.
  return std::max(BaseConfig()->stack(), 1);
}

int32_t ItemData::useLimitOf(int32_t condition) const {
  const auto limits = BaseConfig()->use_limit();
  // A condition that the row does not list counts as 1, so an item without a level limit asks for
  // level 1.
  return limits->IndexOf(condition) < 0 ? 1 : limits->TryGetValue(condition);
}

int32_t ItemData::UsageLevelRequired() const {
  GETTER(UsageLevelRequired);
  return useLimitOf(kLevel);
}
int32_t ItemData::UsageVipLevelRequired() const {
  GETTER(UsageVipLevelRequired);
  return useLimitOf(kVipLevel);
}
int32_t ItemData::UsageBagCapacityRequired() const {
  GETTER(UsageBagCapacityRequired);
  return useLimitOf(kBagCapacity);
}
int32_t ItemData::UseType() const {
  GETTER(UseType);
  return BaseConfig()->auto_use();
}
bool ItemData::CanBeUsed() const {
  GETTER(CanBeUsed);
  // An item counts as usable when its own row lists at least one use effect.
  return BaseConfig()->use_effect()->Count() > 0;
}
bool ItemData::CanBatch() const {
  GETTER(CanBatch);
  return BaseConfig()->batch() == 1;
}
bool ItemData::CanGoonUse() const {
  GETTER(CanGoonUse);
  return BaseConfig()->goon_use() == 1;
}
bool ItemData::IsBind() const {
  GETTER(IsBind);
  return false;
}
bool ItemData::IsForbid() const {
  GETTER(IsForbid);
  return false;
}
bool ItemData::IsBroadcast() const {
  GETTER(IsBroadcast);
  return BaseConfig()->is_broadcast() == 1;
}

// ---- CommonItemInfo

Ref<BaseItemData> CommonItemInfo::CreateItemData() {
  SCRIPTED(CreateItemData);
  // The leading :: picks the class, because inside an item info the plain name ItemData means the
  // member that holds the kind, as used in EquipItemInfo::Name.
  return make<::ItemData>(Id());
}
Ref<GameData::item_common> CommonItemInfo::BaseConfig() const {
  GETTER(BaseConfig);
  // Relies on the kind being an ItemData. A derived class that creates another kind must replace
  // this method too.
  return kindAs<::ItemData>()->BaseConfig();
}
