/*
 * Answers questions about one owned piece of equipment from two sources: the data of its kind,
 * reached through equipData(), and the cell message item(), which holds what was rolled, inlaid,
 * enchanted and strengthened. Attributes leave as parallel lists, where index i of an id list
 * belongs to index i of the matching value list. These lists feed Score, which SynthesizedScore
 * extends and compareWithWorn uses to rank a piece against the worn one. Results are worked out
 * anew on each call, so a change to the message shows at the next read.
 */
#include "items/kinds/EquipItemInfo.h"

#include "combat/skills/FightForceCalculate.h"
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "core/texts/ColorDefine.h"
#include "items/BagData.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/item/enchantHelpers.h"
#include "tables/item/item_helper.h"
#include "tables/item/suitHelpers.h"
#include "tables/item/upgradeHelpers.h"
#include "tables/rules.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(EquipItemInfo)

using GameData::attri_effect_helper;
using GameData::item_helper;

// equipData() casts the kind to EquipData, so an override has to return an EquipData or a class
// derived from it, as the heart lock does.
Ref<BaseItemData> EquipItemInfo::CreateItemData() {
  SCRIPTED(CreateItemData);
  return make<EquipData>(Id());
}

std::string EquipItemInfo::Name() const {
  GETTER(Name);
  constexpr int32_t kBrokenText = 1150;
  return SuitPrefixName() + ItemData->Name() + (isBroken() ? ExtensionUtil::ToLanguage(kBrokenText) : "");
}

// The prefix gets its own colour tag by quality because the kind's ColorName is appended as it
// comes. Unlike Name, this adds no mark for a broken piece.
std::string EquipItemInfo::ColorName() const {
  GETTER(ColorName);
  return ColorDefine::GetColorHtmlStringByColorId(Quality(), SuitPrefixName()) + ItemData->ColorName();
}
bool EquipItemInfo::IsForbid() const {
  GETTER(IsForbid);
  // An outdate of 0 means that the piece does not expire. Otherwise it is forbidden from that very
  // second on: with outdate 1000 it is still usable at 999 and forbidden at 1000.
  return BaseItemInfo::IsForbid() || (item().outdate != 0 && Global::serverTimeStampSecond() >= item().outdate);
}

// More than a label: it also picks the strengthening row, the unlock level for enchanting and the
// place in the equipment bag that compareWithWorn looks at.
int32_t EquipItemInfo::SubType() const {
  GETTER(SubType);
  return equipData()->SubType();
}
int32_t EquipItemInfo::Stairs() const {
  GETTER(Stairs);
  return equipData()->Stairs();
}
int32_t EquipItemInfo::UsageVocationRequired() const {
  GETTER(UsageVocationRequired);
  return equipData()->UsageVocationRequired();
}
int32_t EquipItemInfo::UsageLevelRequired() const {
  GETTER(UsageLevelRequired);
  return equipData()->UsageLevelRequired();
}
// A maximum of 0 marks a kind that cannot be strengthened, see CanStrengthen. It is also the cap
// that StrengthenLevel applies on reading.
int32_t EquipItemInfo::StrengthenMax() const {
  GETTER(StrengthenMax);
  return equipData()->StrengthenMax();
}
int32_t EquipItemInfo::MaxSuitLevel() const {
  GETTER(MaxSuitLevel);
  return equipData()->MaxSuitLevel();
}
bool EquipItemInfo::IsBroadcast() const {
  GETTER(IsBroadcast);
  return equipData()->isEquipBroadcast();
}
Ref<List<int32_t>> EquipItemInfo::SlotList() const {
  GETTER(SlotList);
  return equipData()->SlotList();
}
Ref<List<int32_t>> EquipItemInfo::GetBasisPropertyEffectIdList() const {
  SCRIPTED(GetBasisPropertyEffectIdList);
  return equipData()->GetBasisPropertyEffectIdList();
}
Ref<List<int32_t>> EquipItemInfo::ClientRarityAttributeIdList() const {
  GETTER(ClientRarityAttributeIdList);
  return equipData()->ClientRarityAttributeIdList();
}
Ref<List<int32_t>> EquipItemInfo::ClientRarityAttributeQualityList() const {
  GETTER(ClientRarityAttributeQualityList);
  return equipData()->ClientRarityAttributeQualityList();
}
Ref<List<float>> EquipItemInfo::ClientRarityAttributeValueList() const {
  GETTER(ClientRarityAttributeValueList);
  return equipData()->ClientRarityAttributeValueList();
}
Ref<ById<int32_t>> EquipItemInfo::VipSlotDic() const {
  GETTER(VipSlotDic);
  return equipData()->VipSlotDic();
}
// Maps a suit level to the id of a suit scroll. It may be null, so go through CanSuit before using
// it.
Ref<ById<int32_t>> EquipItemInfo::SuitTypeDict() const {
  GETTER(SuitTypeDict);
  return equipData()->SuitTypeDict();
}
// Only the first entry is used here: the percentage of the base values that a broken piece keeps.
Ref<List<int32_t>> EquipItemInfo::GetBasisPropertyBrokenList() const {
  SCRIPTED(GetBasisPropertyBrokenList);
  return equipData()->GetBasisPropertyBrokenList();
}
Ref<List<int32_t>> EquipItemInfo::GetBasisAttributeIdList() const {
  SCRIPTED(GetBasisAttributeIdList);
  return equipData()->GetBasisAttributeIdList();
}

Ref<List<float>> EquipItemInfo::GetBasisAttributeValueList() const {
  SCRIPTED(GetBasisAttributeValueList);
  // A whole piece gets the kind's list as it is. For a broken one the first percentage is the
  // factor: with 50, a value of 200 becomes 100. A null or empty percentage list counts as 100,
  // which leaves the values unchanged.
  const auto whole = equipData()->GetBasisAttributeValueList();
  if (!isBroken()) return whole;
  const auto percents = GetBasisPropertyBrokenList();
  const float factor = (percents && percents->size() > 0 ? float((*percents)[0]) : 100.f) / 100.f;
  // The scaling works on a copy. Done in place it would alter the kind's list, and a further call
  // could reduce the same values again.
  const auto left = make<List<float>>(whole->items);
  for (float& value : *left) value *= factor;
  return left;
}

Ref<List<int32_t>> EquipItemInfo::GetRarityAttributeIdList() const {
  SCRIPTED(GetRarityAttributeIdList);
  const auto ids = make<List<int32_t>>();
  // One id for each rolled effect, that of its first attribute; effects without attributes are
  // skipped. GetRarityAttributeValueList skips in the same way, and both must keep doing so or ids
  // and values drift apart. The loop runs over a copy of the rolls, so a change to the message
  // during the calls cannot invalidate it.
  for (const auto& rolled : std::vector(item().attries))
    if (const auto ofEffect = attri_effect_helper::GetAttributeIdList(int32_t(rolled->attr_id)); ofEffect->size() > 0)
      ids->items.push_back((*ofEffect)[0]);
  return ids;
}

Ref<List<float>> EquipItemInfo::GetRarityAttributeValueList() const {
  SCRIPTED(GetRarityAttributeValueList);
  constexpr float kFiveDecimals = 100000;
  // The rolled attr_val matters only for a broken piece, where it is the percentage kept. A whole
  // piece shows the full value of the effect.
  const bool isReduced = item_helper::IsEquip(Id()) && isBroken();
  const auto values = make<List<float>>();
  for (const auto& rolled : std::vector(item().attries)) {
    const auto ofEffect = attri_effect_helper::GetAttributeValueList(int32_t(rolled->attr_id));
    if (ofEffect->size() == 0) continue;
    // With an effect value of 12.5 and an attr_val of 80, a broken piece gets 12.5 * 80 / 100 =
    // 10.
    const float value = isReduced ? (*ofEffect)[0] * float(rolled->attr_val) / 100.f : (*ofEffect)[0];
    // Rounds to five decimals: 0.1234567 becomes 12345.67, then 12346, then 0.12346.
    values->items.push_back(roundEven<float>(value * kFiveDecimals) / kFiveDecimals);
  }
  return values;
}

int32_t EquipItemInfo::colorOfRarity(int32_t effectId) const {
  constexpr int32_t kBlue = 2, kPurple = 3, kPink = 6;
  // The order of the tests decides for an effect that stands in several lists: purple wins over
  // blue, and blue over pink.
  const auto row = equipData()->ValueConfig();
  if (GameData::holds(row->purple_rare_attributes()->items, effectId)) return kPurple;
  if (GameData::holds(row->blue_rare_attributes()->items, effectId)) return kBlue;
  if (GameData::holds(row->pink_rare_attributes()->items, effectId)) return kPink;
  // An effect in none of the lists is logged and shown as purple, so the caller still gets one
  // colour for each roll.
  LoggerHelper::Error(fmt("该装备{0}上拥有配置表中不存在的装备效果id={1}", Id(), effectId));
  return kPurple;
}

Ref<List<int32_t>> EquipItemInfo::GetRarityPropertyQualityList() const {
  SCRIPTED(GetRarityPropertyQualityList);
  // No effect is skipped here, so the indexes match those of the rarity ids and values only when
  // every rolled effect has an attribute.
  const auto colors = make<List<int32_t>>();
  for (const auto& rolled : std::vector(item().attries))
    colors->items.push_back(colorOfRarity(int32_t(rolled->attr_id)));
  return colors;
}

int32_t EquipItemInfo::StrengthenLevel() const {
  GETTER(StrengthenLevel);
  // The preview flag ignores the stored level. With a maximum of 10, a stored 12 reads as 10, and
  // the preview reads as 11.
  return getExceedStrenLv1 ? StrengthenMax() + 1 : std::min(int32_t(item().strenglevel), StrengthenMax());
}
void EquipItemInfo::StrengthenLevel(int32_t value) {
  SETTER(StrengthenLevel, value);
  // Stored without a cap; the getter limits the level on reading.
  item().strenglevel = uint32_t(value);
}
std::string EquipItemInfo::StrengthenLevelText() const {
  GETTER(StrengthenLevelText);
  return StrengthenLevel() >= 1 ? fmt("+{0}", StrengthenLevel()) : "";
}
int32_t EquipItemInfo::StrengthenExp() const {
  GETTER(StrengthenExp);
  return int32_t(item().strengexp);
}
bool EquipItemInfo::CanStrengthen() const {
  GETTER(CanStrengthen);
  return StrengthenMax() > 0;
}

int32_t EquipItemInfo::StrengthenAttrId() const {
  GETTER(StrengthenAttrId);
  // Uses the level as shown, so a preview piece asks for the row above the maximum. Without a row
  // the result is 0, which SynthesizedScore takes as no effect.
  const auto row = GameData::strengthen_helper::getStrengthenConfigByEquipTypeAndLevel(SubType(), StrengthenLevel());
  return row ? row->attribute_id() : 0;
}

std::vector<Ref<PblayGem>> EquipItemInfo::AttatchGemList() const {
  GETTER(AttatchGemList);
  return item().inlays;
}
Ref<AnyList> EquipItemInfo::GemList() const {
  GETTER(GemList);
  return nullptr;
}

// Takes one effect for each inlaid gem, in the order of the inlays. The id list and the value list
// are both built from this result, which keeps them in step. Each gem id must have a config row,
// as the row is used without a test.
Ref<List<int32_t>> EquipItemInfo::gemEffects() const {
  const auto effects = make<List<int32_t>>();
  for (const auto& inlay : AttatchGemList())
    effects->items.push_back(GameData::item_gem_helper::GetCfgData(int32_t(inlay->gem_id))->attri_effect_id());
  return effects;
}

Ref<List<int32_t>> EquipItemInfo::GetGemAttrIdList() const {
  SCRIPTED(GetGemAttrIdList);
  return attri_effect_helper::GetAttributeIdListByEffectList(gemEffects());
}
Ref<List<float>> EquipItemInfo::GetGemAttrValueList() const {
  SCRIPTED(GetGemAttrValueList);
  return attri_effect_helper::GetAttributeValueListByEffectList(gemEffects());
}

std::vector<Ref<PbEnchant>> EquipItemInfo::EnchantList() const {
  GETTER(EnchantList);
  return item().enchants;
}

// This list, the values and the qualities each hold one entry for each enchant in message order,
// so one index means the same enchant in all three. Do not filter in just one of them.
Ref<List<int32_t>> EquipItemInfo::GetEnchangAttrIdList() const {
  SCRIPTED(GetEnchangAttrIdList);
  const auto ids = make<List<int32_t>>();
  for (const auto& enchant : EnchantList())
    ids->items.push_back(GameData::enchant_random_helper::GetConfig(int32_t(enchant->rand_cfg_id))->attri_id());
  return ids;
}

Ref<List<float>> EquipItemInfo::GetEnchantAttrValueList() const {
  SCRIPTED(GetEnchantAttrValueList);
  const auto values = make<List<float>>();
  // The value is the one rolled for this piece and comes from the message, while id and quality
  // come from the row that rand_cfg_id names.
  for (const auto& enchant : EnchantList()) values->items.push_back(enchant->rand_value);
  return values;
}

Ref<List<int32_t>> EquipItemInfo::GetEnchantAttrQualityList() const {
  SCRIPTED(GetEnchantAttrQualityList);
  const auto qualities = make<List<int32_t>>();
  for (const auto& enchant : EnchantList())
    qualities->items.push_back(
        GameData::enchant_random_helper::GetConfig(int32_t(enchant->rand_cfg_id))->attri_quality());
  return qualities;
}

bool EquipItemInfo::IsEnchantPartUnlocked() const {
  GETTER(IsEnchantPartUnlocked);
  return item().part_open == 1;
}
int32_t EquipItemInfo::EnchantPartOpened() const {
  GETTER(EnchantPartOpened);
  return int32_t(item().part_open);
}
int32_t EquipItemInfo::EnchantStair() const {
  GETTER(EnchantStair);
  return int32_t(item().enchant_stair);
}

int32_t EquipItemInfo::EnchantState() const {
  GETTER(EnchantState);
  constexpr int32_t kTooLow = 1, kUnlockable = 2, kOpen = 3;
  // An existing enchant is enough to count as open, even if part_open is not 1.
  if (!EnchantList().empty() || IsEnchantPartUnlocked()) return kOpen;
  // Reaching the unlock level is enough: if it is 50, a player of level 49 gets 1 and one of level
  // 50 gets 2.
  return PlayerAvatar::Player()->level() < GameData::enchant_data_helper::GetPartUnlockLevel(SubType()) ? kTooLow
                                                                                                        : kUnlockable;
}

bool EquipItemInfo::CanSuit() const {
  GETTER(CanSuit);
  const auto suits = SuitTypeDict();
  return suits && suits->size() > 0;
}

int32_t EquipItemInfo::SuitLevel() const {
  GETTER(SuitLevel);
  return int32_t(item().suit_level);
}
int32_t EquipItemInfo::SuitScrollId() const {
  GETTER(SuitScrollId);
  // CanSuit comes first because the dictionary may be null. SuitId reads a 0 from here as no suit.
  return CanSuit() ? SuitTypeDict()->entries.get(SuitLevel()) : 0;
}

int32_t EquipItemInfo::SuitId() const {
  GETTER(SuitId);
  // The way to the suit goes from suit level to scroll and from scroll to suit. Scroll 0 stops
  // before the table is asked.
  const int32_t scroll = SuitScrollId();
  return scroll == 0 ? 0 : GameData::equip_suit_scroll_helper::GetSuitScroll(scroll)->suit_id();
}

std::string EquipItemInfo::SuitPrefixName() const {
  GETTER(SuitPrefixName);
  return SuitId() == 0 ? "" : GameData::equip_suit_helper::GetSuitPrefixName(SuitId());
}

bool EquipItemInfo::IsSoulOpen() const {
  GETTER(IsSoulOpen);
  return SoulOpened() == 1;
}
int32_t EquipItemInfo::SoulOpened() const {
  GETTER(SoulOpened);
  // A missing cast_soul reads as state 0. IsSoulOpen is therefore true only with a message
  // present, and SoulStair and SoulLevel rely on that when they use cast_soul without a test.
  return item().cast_soul ? int32_t(item().cast_soul->cur_state) : 0;
}
int32_t EquipItemInfo::SoulStair() const {
  GETTER(SoulStair);
  return IsSoulOpen() ? int32_t(item().cast_soul->cur_stair) : 0;
}
int32_t EquipItemInfo::SoulLevel() const {
  GETTER(SoulLevel);
  return IsSoulOpen() ? int32_t(item().cast_soul->cur_level) : 0;
}

int64_t EquipItemInfo::Score() const {
  GETTER(Score);
  // The values come with the reduction of a broken piece, so breaking lowers the score. Rarity
  // attributes, gems and enchants do not count.
  return itemRules::fightForceOf(GetBasisAttributeIdList(), GetBasisAttributeValueList());
}

int64_t EquipItemInfo::SynthesizedScore() const {
  GETTER(SynthesizedScore);
  // The gem ids and values are first spread into a full attribute list, the form that the force
  // calculation takes.
  const auto ofGems =
      GameData::battle_attrs_config_helper::GetFullAttrValueList(GetGemAttrIdList(), GetGemAttrValueList());
  const int64_t gemScore = FightForceCalculate::FightForceCalculateFunctionByFloatList(ofGems);
  const int32_t strengthening = CanStrengthen() ? StrengthenAttrId() : 0;
  // Adds up three parts: a base of 1000, gems worth 200 and strengthening worth 50 give 1250.
  // Enchants and rarity attributes stay out here too.
  return Score() + gemScore + (strengthening == 0 ? 0 : itemRules::fightForceOfEffect(strengthening));
}

EquipItemInfo::Comparison EquipItemInfo::compareWithWorn(const Ref<BaseItemInfo>& stack) {
  const auto piece = cast<EquipItemInfo>(stack);
  if (!piece || piece->Type() != BagItemType::Equip || piece->IsForbid()) return Comparison::Neither;
  // The sub type serves as the index into the equipment bag, so a piece is compared with what is
  // worn in its own place. An empty place makes any permitted piece better.
  const auto worn = cast<EquipItemInfo>(BagDataManager::ofPlayer(BagType::EquipBag)->GetItemInfo(piece->SubType()));
  if (!worn) return Comparison::Better;
  // Both sides use the plain Score, so gems and strengthening on the worn piece do not turn the
  // arrow.
  const int64_t score = piece->Score(), wornScore = worn->Score();
  if (score == wornScore) return Comparison::Neither;
  return score > wornScore ? Comparison::Better : Comparison::Worse;
}
