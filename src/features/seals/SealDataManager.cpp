/*
 * Keeps what the player's seals have earned and decides which seals can be broken up and when the
 * red dot shows. The suit table is turned into lookups once the manager is made; messages then
 * fill suitInfoDict and soulInfoDict, and reachedSteps joins the suit lookups with the reported
 * suits. The filters and notices store no result: they read the bags, the tables and the player's
 * level anew at each call. CheckSealNotice combines the single notices and fetches the script
 * object that one of them needs.
 */
#include "features/seals/SealDataManager.h"

#include "core/ExtensionUtil.h"
#include "features/functions/kinds.h"
#include "items/BagData.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "script/callOn.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/growth/sealHelpers.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {

using namespace GameData;

DESCRIBE(SuitAttrData, SealAttrData, SealDataManager)
OPEN_NEW(SuitAttrData, int32_t, int32_t);
OPEN_NEW(SealAttrData, int32_t, float);

SuitAttrData::SuitAttrData(int32_t suitNum, int32_t suitEffectId) : suitNum(suitNum), suitEffectId(suitEffectId) {
  attrDes = attri_effect_helper::GetAttributeDescList(suitEffectId, "{0}+{1}");
  Score = itemRules::fightForceOfEffect(suitEffectId);
}

SealAttrData::SealAttrData(int32_t attrId, float attrValue)
    : attrId(attrId), attrValue(attrValue), name(battle_attrs_config_helper::GetAttributeName(attrId)) {}

// Rates are shown as a percentage, other values as they are. From 10 million up, in either
// direction, the fraction is cut off.
std::string SealAttrData::attrValueStr() const {
  GETTER(attrValueStr);
  constexpr int32_t kRate = 63171, kPlain = 63172;
  if (battle_attrs_config_helper::IsAttrNameWithRate(attrId))
    return ExtensionUtil::ToLanguage(kRate, percentOf(attrValue));
  if (std::abs(attrValue) < 1e7f) return ExtensionUtil::ToLanguage(kPlain, attrValue);
  return ExtensionUtil::ToLanguage(kPlain, trunc64(attrValue));  // a float would have an exponent
}

// Highest stairs first; equals keep their order. The list must hold seals only, because each entry
// is cast to SealItemInfo.
void sortByStairs(const ItemStacks& seals) {
  sortStable(seals->items, [](const auto& a, const auto& b) {
    return cast<SealItemInfo>(a)->Stairs() > cast<SealItemInfo>(b)->Stairs();
  });
}

// ---- suits

void SealDataManager::made() {
  InitSealSuitInfo();
  SCRIPTED_MADE();
}

void SealDataManager::InitSealSuitInfo() {
  SCRIPTED(InitSealSuitInfo);
  // This list is appended to, so a second call would double it; the two dictionaries are
  // overwritten by suit id.
  suitCfgList->items.clear();
  shengyin_suit::table.each([this](const Ref<shengyin_suit>& suit) {
    const auto steps = make<List<Ref<SuitAttrData>>>();
    const auto byCount = make<ById<Ref<SuitAttrData>>>();
    for (const auto& [pieces, effect] : *suit->attr()) {
      steps->items.push_back(make<SuitAttrData>(pieces, effect));
      // Both containers share one object for each step. It must be stored before the sort below,
      // while back() is still the step just added.
      byCount->entries.set(pieces, steps->items.back());
    }
    // The step with the most pieces comes first: 2, 4, 6 becomes 6, 4, 2.
    sortStable(steps->items, [](const auto& a, const auto& b) { return a->suitNum > b->suitNum; });
    suitAttrListDict->entries.set(suit->id(), steps);
    suitAttrDictDict->entries.set(suit->id(), byCount);
    // Suits that aren't shown are left out here only; their steps stay in both dictionaries, so
    // reachedSteps still finds them.
    if (suit->show() == 1) suitCfgList->items.push_back(suit);
  });
}

void SealDataManager::UpdateSealSuitInfo(const Ref<PbSignetSuitInfo>& soulList) {
  SCRIPTED(UpdateSealSuitInfo, soulList);
  // The message replaces the whole state, so a suit that it doesn't name is gone. Entries of one
  // suit are gathered: (7, 2) and (7, 4) become 7 with {2, 4}.
  suitInfoDict->entries.clear();
  for (const auto& suit : soulList->signet_suit_list)
    groupOf(*suitInfoDict, int32_t(suit->suit_id)).push_back(int32_t(suit->suit_lv));
}

SealDataManager::Steps SealDataManager::reachedSteps() const {
  const auto steps = make<List<Ref<SuitAttrData>>>();
  for (const auto& [suit, counts] : suitInfoDict->entries) {
    const Ref<ById<Ref<SuitAttrData>>>* known = suitAttrDictDict->entries.tryGet(suit);
    if (!known) continue;
    // The count must match a step exactly: for a suit with steps at 2 and 4, a reported 3 adds
    // nothing. Suits and counts that the table doesn't know are passed over.
    for (const int32_t count : *counts)
      if (const Ref<SuitAttrData>* step = (*known)->entries.tryGet(count)) steps->items.push_back(*step);
  }
  return steps;
}

void SealDataManager::UpdateSealSoulInfo(const Ref<PbSignetSoulList>& soulList) {
  SCRIPTED(UpdateSealSoulInfo, soulList);
  // Merges, unlike the suits: a soul that the message leaves out keeps its last state.
  for (const auto& soul : soulList->signet_soul_list) soulInfoDict->entries.set(int32_t(soul->signet_soul_id), soul);
}

// ---- breaking up

static SealDataManager::Filters filtersOf(int32_t type) {
  const auto filters = make<List<Ref<shengyin_filtrate>>>();
  // Read at each call, so filters appear as soon as the player reaches their level_need.
  const int32_t level = PlayerAvatar::Player()->level();
  shengyin_filtrate::table.each([&](const Ref<shengyin_filtrate>& filter) {
    if (filter->type() == type && filter->level_need() <= level) filters->items.push_back(filter);
  });
  sortStable(filters->items, [](const auto& a, const auto& b) { return SealDataManager::SealFilterSortFun(a, b) < 0; });
  return filters;
}

SealDataManager::Filters SealDataManager::SealQualityFilterList() const {
  GETTER(SealQualityFilterList);
  return filtersOf(1);
}

SealDataManager::Filters SealDataManager::SealStairsFilterList() const {
  GETTER(SealStairsFilterList);
  return filtersOf(2);
}

int32_t SealDataManager::SealFilterSortFun(const Ref<shengyin_filtrate>& filter1,
                                           const Ref<shengyin_filtrate>& filter2) {
  SCRIPTED_STATIC(SealDataManager, SealFilterSortFun, filter1, filter2);
  // The second filter goes in first, which turns the order round. filtersOf relies on a negative
  // result for the one to be listed earlier.
  return orderOf(filter2->level(), filter1->level());
}

ItemStacks SealDataManager::GetResolveSealList() const {
  SCRIPTED(GetResolveSealList);
  return BagDataManager::ofPlayer(BagType::SealBag)->GetItemInfoListBySecector(&CanResolve);
}

bool SealDataManager::CanResolve(const Ref<BaseItemInfo>& itemInfo) {
  SCRIPTED_STATIC(SealDataManager, CanResolve, itemInfo);
  constexpr int32_t kKeptQuality = 6;  // but for wings
  if (itemInfo->Type() != BagItemType::Seal) return false;
  // Quality 6 is held back, so a ring or the like of quality 6 stays while a wing of quality 6 can
  // go; a seal of quality 5 can go whatever its sub type.
  return itemInfo->Quality() != kKeptQuality || itemInfo->ItemData->SubType() == SealType::wing;
}

bool SealDataManager::CanSelectResolve(const Ref<SealItemInfo>& sealItemInfo, int32_t selectQuality,
                                       int32_t selectStairs) const {
  SCRIPTED(CanSelectResolve, sealItemInfo, selectQuality, selectStairs);
  constexpr int32_t kAny = -1;
  if (!CanResolve(sealItemInfo)) return false;
  // Both limits include their own value, and -1 lifts one. With quality 4 and stairs -1, a seal of
  // quality 4 passes at any stairs and one of quality 5 doesn't.
  if (selectQuality != kAny && sealItemInfo->Quality() > selectQuality) return false;
  return selectStairs == kAny || sealItemInfo->Stairs() <= selectStairs;
}

// ---- red dots

bool SealDataManager::CheckSealNotice() {
  SCRIPTED(CheckSealNotice);
  const int32_t level = PlayerAvatar::Player()->level();
  const auto worn = BagDataManager::ofPlayer(BagType::InlaySealBag);
  const auto seals = BagDataManager::ofPlayer(BagType::SealBag)->GetAllItemList();
  const bool isBetterThere = std::ranges::any_of(seals->items, [&](const Ref<BaseItemInfo>& stack) {
    const auto seal = cast<SealItemInfo>(stack);
    // A worn seal is found by its sub type, so each sub type has one place. At an empty place it
    // is enough that the player may use the seal; at a taken one it must have a strictly higher
    // score.
    const auto present = cast<SealItemInfo>(worn->GetItemInfo(seal->SubType()));
    if (!present) return seal->UsageLevelRequired() <= level;
    return present->UsageLevelRequired() <= level && present->Score() < seal->Score();
  });
  if (isBetterThere) return true;

  // Must come before canCombineSeals, which only reads the field. Both objects are kept once
  // found, and a failed lookup is tried again at the next call.
  if (!luaPlayerDataManagerScript) luaPlayerDataManagerScript = newScriptObject("LuaPlayerDataManager");
  if (!luaSealDataManagerScript && luaPlayerDataManagerScript)
    luaSealDataManagerScript = luaPlayerDataManagerScript->table("LuaSealDataManager");
  return CheckSealIntensifyNotice() || CheckSealSoulNotice() || CheckSealCrystalNotice() || canCombineSeals();
}

// The scripts know, if they have both answers.
bool SealDataManager::canCombineSeals() const {
  const auto answer = [this](std::string_view function) {
    // Without the script object the callback is empty, which the test below catches before it is
    // called.
    return Callback<bool()>(luaSealDataManagerScript ? luaSealDataManagerScript->function(function) : nullptr);
  };
  const auto canCombine = answer("S_CheckSealCombineNotice"), canCombineWorn = answer("CheckInlaySealCanCombineNotice");
  // Both functions must exist, but one yes is enough; the second isn't asked if the first agrees.
  return canCombine && canCombineWorn && (canCombine() || canCombineWorn());
}

bool SealDataManager::CheckSealSoulNotice() const {
  SCRIPTED(CheckSealSoulNotice);
  const auto shown = global_params_helper::GetTipsNoticeSealSoulList();
  const auto stacks = BagDataManager::ofPlayer(BagType::ItemBag)->GetAllItemList();
  return std::ranges::any_of(stacks->items, [&](const Ref<BaseItemInfo>& stack) {
    // Only souls named in the global parameters raise the dot, however many others the bag holds.
    if (!holds(shown->items, stack->Id())) return false;
    const Ref<PbSignetSoul>* soul = soulInfoDict->entries.tryGet(stack->Id());
    // A soul without a record counts as never used. With a limit of 5, 4 used still raises the dot
    // and 5 doesn't.
    const int64_t used = soul ? (*soul)->used_num : 0;
    return used < shengyin_soul_helper::GetCurLevelCanUseMaxSoulNum(stack->Id());
  });
}

bool SealDataManager::CheckSealCrystalNotice() const {
  SCRIPTED(CheckSealCrystalNotice);
  const auto shown = global_params_helper::GetTipsNoticeSealCrystalList();
  const auto crystals = BagDataManager::ofPlayer(BagType::SealBag)->GetSubTypeItems(SealType::crystal);
  // Owning one listed crystal is enough; neither level nor number is checked.
  return std::ranges::any_of(crystals->items, [&](const auto& stack) { return holds(shown->items, stack->Id()); });
}

bool SealDataManager::CheckSealIntensifyNotice() const {
  SCRIPTED(CheckSealIntensifyNotice);
  const auto worn = BagDataManager::ofPlayer(BagType::InlaySealBag)->GetAllItemList();
  return std::ranges::any_of(worn->items, [](const auto& stack) { return canIntensify(*cast<SealItemInfo>(stack)); });
}

bool SealDataManager::canIntensify(const SealItemInfo& seal) {
  // Tested before the cost is looked up, so no cost is asked for at the highest level.
  if (seal.StrengthenLevel() >= seal.StrengthenMax()) return false;
  const auto cost = shengyin_reinforced_helper::GetSealIntensifyMaterial(seal.SubType(), seal.StrengthenLevel());
  // A missing or empty cost means no, and keeps values[0] from being read out of range. Having
  // exactly the price is enough: 500 of 500 gives true.
  return cost && cost->Count() > 0 && int64_t(PlayerAvatar::Player()->signet_soul()) >= cost->values[0];
}

}  // namespace Modules::Data

// ---- red dots

DATA_NOTICE(Seals, SealFunction, ofPlayer<SealDataManager>()->CheckSealNotice())
