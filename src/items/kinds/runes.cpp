/*
 * Supplies the properties of runes. RuneData reads a kind from its row in rune_data, where
 * effects, upgrade costs and decomposition yields are tables by level. RuneItemInfo adds the level
 * of an owned rune and picks the matching entries. Its attribute lists are computed once, while
 * the item is being made, and GetDesc later joins them into the description. Shop data and the bag
 * of inlaid runes are consulted on request.
 */
#include "items/kinds/runes.h"

#include "core/ExtensionUtil.h"
#include "features/runes/RuneDataManager.h"
#include "items/BagData.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/growth/runeHelpers.h"
#include "tables/item/item_helper.h"
#include "tables/rules.h"
#include "world/player/ofPlayer.h"

DESCRIBE(RuneData, RuneItemInfo)

using GameData::attri_effect_helper;
using GameData::item_helper;

// ---- RuneData

Ref<GameData::rune_data> RuneData::row() const {
  // Kept after the first successful lookup; a null result leads to a new lookup on the next call.
  if (!row_) row_ = GameData::rune_data_helper::GetCfgData(Id());
  return row_;
}

std::string RuneData::Name() const {
  GETTER(Name);
  return item_helper::nameOf(Id(), row()->name());
}
int32_t RuneData::Type() const {
  GETTER(Type);
  return BagItemType::Rune;
}
int32_t RuneData::SubType() const {
  GETTER(SubType);
  return row()->subtype();
}
int32_t RuneData::Icon() const {
  GETTER(Icon);
  return row()->icon();
}
int32_t RuneData::Quality() const {
  GETTER(Quality);
  return row()->quality();
}
std::string RuneData::Description() const {
  GETTER(Description);
  return GetDesc(itemRules::kDescription);
}
std::string RuneData::Story() const {
  GETTER(Story);
  return GetDesc(itemRules::kStory);
}
std::string RuneData::GetDesc(int32_t field) const {
  SCRIPTED(GetDesc, field);
  // This is the text of the kind, out of the table. An owned rune has its own GetDesc, which lists
  // its attributes instead.
  return itemRules::textOrEmpty(itemRules::textIdOf(row()->desc(), field));
}
std::string RuneData::Channel() const {
  GETTER(Channel);
  return itemRules::textOrEmpty(row()->channel());
}
ItemPrice RuneData::SellPrice() const {
  GETTER(SellPrice);
  return nullptr;
}

ItemPrice RuneData::BuyPrice() const {
  GETTER(BuyPrice);
  // A rune without a row in the shop table has no offer, so a null price is passed on instead of
  // reading a missing row.
  const auto offer = GameData::rune_shop_helper::GetCfgData(Id());
  return itemRules::priceOf(offer ? offer->price() : nullptr);
}

Ref<IntIntDictionary> RuneData::UseLimit() const {
  GETTER(UseLimit);
  return nullptr;
}
Ref<IntIntDictionary> RuneData::UseEffect() const {
  GETTER(UseEffect);
  // Keys are levels and values are effect ids, so an entry must be picked by level before it means
  // anything.
  return row()->level_effect();
}
int64_t RuneData::StackCount() const {
  GETTER(StackCount);
  return 1;
}
void RuneData::StackCount(int64_t value) { SETTER(StackCount, value); }
int64_t RuneData::MaxStackCount() const {
  GETTER(MaxStackCount);
  return 1;
}
int32_t RuneData::UsageLevelRequired() const {
  GETTER(UsageLevelRequired);
  return row()->level_need();
}
bool RuneData::IsBind() const {
  GETTER(IsBind);
  return false;
}
bool RuneData::IsForbid() const {
  GETTER(IsForbid);
  return false;
}
Ref<IntIntDictionary> RuneData::UpgradeNeedMaterialNum() const {
  GETTER(UpgradeNeedMaterialNum);
  return row()->serum_need();
}
Ref<IntIntDictionary> RuneData::MaterialDecomposedGet() const {
  GETTER(MaterialDecomposedGet);
  return row()->serum_value();
}
Ref<IntIntDictionary> RuneData::ItemDecomposedGet() const {
  GETTER(ItemDecomposedGet);
  return row()->return_item();
}

// ---- RuneItemInfo

void RuneItemInfo::made() {
  // The order matters: the base part comes first, then the attribute lists, and SCRIPTED_MADE
  // last, when the lists are filled. If readAttributes throws, that last step is not reached.
  BaseItemInfo::made();
  readAttributes();
  SCRIPTED_MADE();
}

void RuneItemInfo::readAttributes() {
  const int32_t effect = UseEffect()->TryGetValue(Level());
  // A level without an effect leaves the three lists as the empty ones they were created with.
  if (effect == 0) return;
  const auto now = GameData::Bonuses::of(effect), next = GameData::Bonuses::of(effectOfNextLevel());
  AttributeDescList = attri_effect_helper::GetAttributeDescList(effect, "{0}: +{1}");
  AttributeIdList = now.ids;
  // The loop below finds a position among the ids and uses it on the values, so both lists of the
  // next effect must be equally long.
  if (!next.isEven()) throw Error(fmt("特效 {0} 配置项的id和value数量不一致", next.effectId));
  // Attributes are matched by id, since their order may differ between levels. With ids 1, 2 and
  // values 10, 20 now, and ids 2, 1 with values 26, 13 next, the gains are 3 and 6. An attribute
  // that the next effect lacks gets 0, which keeps this list parallel to AttributeIdList.
  for (size_t i = 0; i < now.ids->size(); i++) {
    const size_t later = std::ranges::find(next.ids->items, (*now.ids)[i]) - next.ids->begin();
    NextAttributeAddedValueList->items.push_back(later < next.ids->size() ? (*next.values)[later] - (*now.values)[i]
                                                                          : 0);
  }
}

// The server's level may be anything: the next one must not overflow.
int32_t RuneItemInfo::effectOfNextLevel() const { return UseEffect()->TryGetValue(int32_t(uint32_t(Level()) + 1)); }
// The top level is recognised by the lack of an effect for the level above it, not by a stored
// maximum.
bool RuneItemInfo::hasNextLevel() const { return effectOfNextLevel() != 0; }

// A level that the cell lacks counts as the next lower one that it has.
static int32_t atRuneLevel(const Ref<IntIntDictionary>& byLevel, int32_t level, int32_t otherwise) {
  // An exact entry wins, even if its value is 0, because the key is checked before the value is
  // read. Otherwise the keys must run from high to low, so that the first one not above the level
  // is the nearest. With entries for 1, 5 and 10, level 7 takes that of 5. The sort reorders the
  // dictionary it is given.
  if (!byLevel) return otherwise;
  if (byLevel->IndexOf(level) >= 0) return byLevel->TryGetValue(level);
  ExtensionUtil::SortIntIntDictionary(byLevel, false);
  for (const auto& [from, value] : *byLevel)
    if (from <= level) return value;
  // Reached when even the lowest entry lies above the level, or when there are no entries.
  return otherwise;
}

Ref<BaseItemData> RuneItemInfo::CreateItemData() {
  SCRIPTED(CreateItemData);
  return make<RuneData>(Id());
}
std::string RuneItemInfo::GetDesc(int32_t field) const {
  SCRIPTED(GetDesc, field);
  // Other fields, the story among them, are empty for an owned rune.
  return field == itemRules::kDescription ? join(AttributeDescList->items, "\n") : "";
}

int32_t RuneItemInfo::Level() const {
  GETTER(Level);
  // A stored level of 0 counts as 1, so 0 and 1 both give level 1, while 7 stays 7.
  return item().uplevel == 0 ? 1 : int32_t(item().uplevel);
}

int32_t RuneItemInfo::UpgradeMaterialId() const {
  GETTER(UpgradeMaterialId);
  constexpr int32_t kRuneEssence = 4;
  return kRuneEssence;
}

float RuneItemInfo::UpgradeNeedMatericlNum() const {
  GETTER(UpgradeNeedMatericlNum);
  // Without a usable entry an upgrade costs 1, whereas decomposing below yields 0.
  return float(atRuneLevel(kindAs<RuneData>()->UpgradeNeedMaterialNum(), Level(), 1));
}
int32_t RuneItemInfo::MaterialsDecomposedGetNum() const {
  GETTER(MaterialsDecomposedGetNum);
  return atRuneLevel(kindAs<RuneData>()->MaterialDecomposedGet(), Level(), 0);
}
int32_t RuneItemInfo::ItemsDecomposedGetId() const {
  GETTER(ItemsDecomposedGetId);
  // Id and count must come from the same entry: this takes the last key and the next method the
  // last value of one dictionary. With the single entry 501: 3 they give 501 and 3.
  return GameData::lastKey(*kindAs<RuneData>()->ItemDecomposedGet());
}
int32_t RuneItemInfo::ItemsDecomposedGetNum() const {
  GETTER(ItemsDecomposedGetNum);
  return itemRules::lastValue(*kindAs<RuneData>()->ItemDecomposedGet());
}

int32_t RuneItemInfo::RuneShopPrior() const {
  GETTER(RuneShopPrior);
  const auto offer = GameData::rune_shop_helper::GetCfgData(Id());
  return offer ? offer->prior() : 0;
}

int32_t RuneItemInfo::RuneOpenTowerLevel() const {
  GETTER(RuneOpenTowerLevel);
  return GameData::rune_unlock_helper::GetRuneOpenTowerLevel(ItemData->SubType());
}

bool RuneItemInfo::isSubTypeOwned() const {
  GETTER(isSubTypeOwned);
  const auto inlaid = BagDataManager::ofPlayer(BagType::InlayRuneBag);
  const auto selected = inlaid->GetItemInfo(ofPlayer<RuneDataManager>()->SelectedBagPos);
  // A match in the selected slot answers false at once, before the whole bag is searched, since
  // that search would find the selected rune too. An empty slot goes straight on to the search.
  if (selected && selected->ItemData->SubType() == ItemData->SubType()) return false;
  return inlaid->HasSubTypeItems(ItemData->SubType());
}
