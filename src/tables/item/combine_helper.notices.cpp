/*
 * Checks what the player owns against the combine recipes and turns the answers into red dots.
 * CheckAllNoticeNew is the full pass: it prepares the indexes, forgets the stored tab results,
 * tests every owned material, stores the two flags and then notifies listeners. The flag setters
 * pass their value on to FunctionData. CheckAllNotice only leaves a mark in BagManager's state,
 * and the change and level-up handlers go through it. Equipment answers are kept per tab between
 * full passes, so they can be older than the bags.
 */
#include "tables/item/combine_helper.h"
#include "events/CombineEvents.h"
#include "events/EventDispatcher.h"
#include "features/dungeon/CopyData.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionData.h"
#include "features/functions/FunctionIdEnum.h"
#include "items/BagData.h"
#include "items/BagManager.h"
#include "tables/growth/runeTables.h"
#include "tables/item/item_helper.h"
#include "tables/rules.h"
#include "tables/social/honourTables.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace GameData {

namespace {
constexpr int32_t kRealmMaterials = 201;                    // a tab
constexpr int32_t kItemNotice = 81, kEquipmentNotice = 82;  // functions

Ref<BagData> bag(int32_t type) { return BagDataManager::ofPlayer(type); }

// `owned` tells how many of an item the player has.
template<class Owned> bool covers(const IntIntDictionary& cost, Owned owned) {
  // An empty cost counts as covered. Having exactly the needed amount is enough.
  for (const auto& [item, count] : cost)
    if (owned(item) < count) return false;
  return true;
}
int64_t inItsBag(int32_t item) { return bag(item_helper::GetItemBagType(item))->GetItemNum(item); }
int64_t carriedOrWorn(int32_t item) {
  return bag(BagType::ItemBag)->GetItemNum(item) + bag(BagType::EquipBag)->GetItemNum(item);
}

// Is the product the first material of a stage that the player has reached?
bool servesRealm(const combine_items& recipe) {
  // Both ends are included: a player at realm 12 has stages 10, 11 and 12 tested, one at realm 9
  // has none.
  constexpr int32_t kFirstStage = 10;
  if (recipe.complex()->Count() == 0) return false;
  const auto reached = int64_t(PlayerAvatar::Player()->realm);
  return bool(realm::table.first([&](const Ref<realm>& stage) {
    return kFirstStage <= stage->id() && stage->id() <= reached && stage->material()->Count() > 0 &&
           stage->material()->keys[0] == recipe.complex()->keys[0];
  }));
}

// Of equipment only unbound pieces count; of rings all do, the worn ones too.
int64_t asMaterial(int32_t item) {
  // Asked before IsEquip, since a ring that went on to that test would lose its bound and worn
  // copies.
  if (item_helper::IsEquipedCombineItem(item)) return carriedOrWorn(item);
  const auto carried = bag(BagType::ItemBag);
  return item_helper::IsEquip(item) ? carried->GetNoBindItemNum(item) : carried->GetItemNum(item);
}
int64_t forCells(int32_t piece) {
  // Differs from asMaterial in the last case: a piece that is no ring counts only when unbound,
  // whatever its kind, and scars are looked up in their own bag.
  if (item_helper::IsEquipedCombineItem(piece)) return carriedOrWorn(piece);
  const bool isScar = item_helper::GetItemBagType(piece) == BagType::HolyScarBag;
  return bag(isScar ? BagType::HolyScarBag : BagType::ItemBag)->GetNoBindItemNum(piece);
}

// True when the fixed materials are covered and enough pieces remain to fill the cells. If a
// recipe needs one A, its cells take A or B and the last key is 5, then owning 4 A and 2 B gives
// (4 - 1) + 2 = 5, which is enough.
bool isPerfect(const Ref<combine_equips>& recipe) {
  // The emptiness test also protects lastKey below, which needs an entry.
  if (recipe->success_rate()->Count() == 0 || !covers(*recipe->materials(), asMaterial)) return false;
  int64_t cells = 0;
  for (int32_t piece : *recipe->equip_materials()) {
    // Equipment needed as a fixed material cannot fill a cell as well, so that amount is taken
    // off.
    const int32_t reserved = item_helper::IsEquip(piece) ? recipe->materials()->TryGetValue(piece) : 0;
    cells += forCells(piece) - reserved;
  }
  // Uses the last key in the dictionary's order as the full cell count, so the chances must be
  // listed by rising count.
  return cells >= lastKey(*recipe->success_rate());
}
}  // namespace

int64_t combine_helper::GetMaterialCount(int32_t itemId) {
  SCRIPTED_STATIC(combine_helper, GetMaterialCount, itemId);
  using Item = BagItemType;
  // These kinds are counted in the bag that belongs to them; everything else goes through the
  // general count, with worn rings added.
  if (holds({Item::Rune, Item::Seal, Item::SacredEquip, Item::HolyScar, Item::StarVein},
            item_helper::GetItemType(itemId)))
    return inItsBag(itemId);
  const int64_t worn = item_helper::IsEquipedCombineItem(itemId) ? bag(BagType::EquipBag)->GetItemNum(itemId) : 0;
  return item_helper::GetMyMoneyCountByItemId(itemId) + worn;
}

// ---- items

bool combine_helper::IsPathCanCombine(const Ref<combine_items>& item) {
  SCRIPTED_STATIC(combine_helper, IsPathCanCombine, item);
  InitialItems();
  // Gem recipes never pass, even when their tab is on the notice list. In the realm tab, a recipe
  // with base items must also make the material of a reached stage; one without base items skips
  // that test.
  return holds(ItemTypeCheckNotice, item->type()) && !IsGemStone(combine_tabs::table[item->type()]) &&
         playerLevel() >= item->level_need() && covers(*item->base_items(), inItsBag) &&
         (item->type() != kRealmMaterials || item->base_items()->Count() == 0 || servesRealm(*item)) &&
         covers(*item->materials(), inItsBag) && covers(*item->ext_cost(), item_helper::GetMyMoneyCountByItemId);
}

bool combine_helper::IsTabCanCombine(const Tab& tabs) {
  SCRIPTED_STATIC(combine_helper, IsTabCanCombine, tabs);
  const auto recipes = GetItemsByTab(tabs);
  return recipes && std::ranges::any_of(*recipes, IsPathCanCombine);
}

bool combine_helper::IsCanCombine(int32_t material_id) {
  SCRIPTED_STATIC(combine_helper, IsCanCombine, material_id);
  InitialItems();
  const auto uses = _gem2CombineDict->entries.get(material_id);
  // The index also holds gem recipes. A gem as material is refused here, and gem recipes for other
  // materials fail in IsPathCanCombine.
  if (!uses || item_helper::GetItemType(material_id) == BagItemType::Gem) return false;
  return std::ranges::any_of(
      *uses, [](const auto& use) { return IsPathCanCombine(combine_items::table[use->combine_item_id]); });
}

// ---- runes

bool combine_helper::IsRuneCanCombine(const Ref<combine_rune>& runeCfg) {
  SCRIPTED_STATIC(combine_helper, IsRuneCanCombine, runeCfg);
  // Takes the fuller of the two bags, not their sum: 3 in one and 2 in the other count as 3.
  const auto inOneBag = [](int32_t item) {
    return std::max(bag(BagType::ItemBag)->GetItemNum(item), bag(BagType::RuneBag)->GetItemNum(item));
  };
  return covers(*runeCfg->materials(), inOneBag) && covers(*runeCfg->base_rune(), inOneBag);
}

static Ref<ById<int32_t>> lowestFloors() {
  const auto floors = make<ById<int32_t>>();
  rune_unlock::table.each([&](const Ref<rune_unlock>& row) {
    const int32_t floor = row->unlock_tower_level();
    // A rune listed in several rows keeps its lowest floor: 30 followed by 20 leaves 20. At the
    // first sighting the fallback is the floor itself, so min returns it unchanged.
    for (const auto& [key, runes] : *row->rune_id())
      for (int32_t rune : *runes) floors->entries.set(rune, std::min(floor, floors->entries.get(rune, floor)));
  });
  return floors;
}

// Returns the floor still to be reached, or 0 when nothing blocks the rune. With floor 20, a
// player who finished 15 gets 20 and one who finished 20 gets 0. Without CopyData the finished
// floor counts as 0.
int32_t combine_helper::GetCombineRuneTowerUnlockLevel(const Ref<combine_rune>& rune) {
  SCRIPTED_STATIC(combine_helper, GetCombineRuneTowerUnlockLevel, rune);
  if (!_runeUnlockTowerLevelDict) _runeUnlockTowerLevelDict = lowestFloors();
  const int32_t floor = _runeUnlockTowerLevelDict->entries.get(lastKey(*rune->complex()));
  const auto dungeons = ofPlayer<CopyData>();
  return (dungeons ? dungeons->GetZodiVezuzurUvaziFinishLevel() : 0) < floor ? floor : 0;
}

// ---- equipment

bool combine_helper::IsEquipCanCombinePerfect(int32_t equip_id) {
  SCRIPTED_STATIC(combine_helper, IsEquipCanCombinePerfect, equip_id);
  InitialEquipes();
  const auto types = _equipId2EquipTypeDict->entries.get(equip_id);
  if (!types) return false;
  const auto check = [&](int32_t type) {
    const auto recipes = _thirdTab2EquipsListDict->entries[type];
    // A ring may use any recipe of the tab, other equipment only the first in sorted order. That
    // first one exists, because InitialEquipes files the row under the tab whenever it records the
    // tab for a piece.
    const bool hasItems = item_helper::IsEquipedCombineItem(equip_id) ? std::ranges::any_of(*recipes, isPerfect)
                                                                      : isPerfect((*recipes)[0]);
    const auto isLocked = [](const combine_tabs& tab) { return playerLevel() < levelNeed(tab); };
    // One ancestor above the player's level is enough to lock the tab.
    return hasItems && !anyUpFrom(combine_tabs::table[type], isLocked);
  };
  bool can = false;
  for (int32_t type : *types) {
    if (type == 0) return false;
    // A stored answer is reused until CheckAllNoticeNew clears it, so several pieces of the same
    // tab cost one check.
    if (!kept(_equipTypeCanCombineDict).entries.has(type)) UpdateTypeState(type, check(type));
    can |= IsEquipTypeCanCombine(type);
  }
  return can;
}

void combine_helper::UpdateTypeState(int32_t type, bool result) {
  SCRIPTED_STATIC(combine_helper, UpdateTypeState, type, result);
  kept(_equipTypeCanCombineDict).entries.set(type, result);
  if (const auto tab = combine_tabs::table[type]) {
    const int32_t parent = tab->parent();
    // One ready child is enough for the parent: false for tab 31 and true for tab 32 leave their
    // parent true. A later false does not take it back; only clearing the dictionary does.
    _equipTypeCanCombineDict->entries.getOrAdd(parent) |= result;
  }
}
BY_ID(combine_helper, IsEquipTypeCanCombine, kept(_equipTypeCanCombineDict).entries.get(id))

// ---- red dots

bool combine_helper::canCombine() {
  STATIC_GETTER(combine_helper, canCombine);
  return _canCombine;
}
void combine_helper::canCombine(bool value) {
  STATIC_SETTER(combine_helper, canCombine, value);
  // The flag is stored even when there is no FunctionData to show the dot.
  _canCombine = value;
  if (const auto dots = ofPlayer<FunctionData>()) dots->UpdateFunctionNotice(kItemNotice, value);
}
bool combine_helper::equipCanCombinePrefect() {
  STATIC_GETTER(combine_helper, equipCanCombinePrefect);
  return _equipCanCombine;
}
void combine_helper::equipCanCombinePrefect(bool value) {
  STATIC_SETTER(combine_helper, equipCanCombinePrefect, value);
  _equipCanCombine = value;
  if (const auto dots = ofPlayer<FunctionData>()) dots->UpdateFunctionNotice(kEquipmentNotice, value);
}

// Each once, in the order of the bags.
static OrderedSet<int32_t> ownedMaterials() {
  OrderedSet<int32_t> items;
  for (int32_t type : {BagType::ItemBag, BagType::SacredEquipBag, BagType::SealBag, BagType::StarVeinBag})
    for (const auto stacks = bag(type)->GetAllItemList(); const auto& stack : *stacks) items.add(stack->Id());
  // Of what is worn, only bracelets and rings are taken.
  for (const auto worn = bag(BagType::EquipBag)->GetAllItemList(); const auto& piece : *worn)
    if (holds({EquipType::bracelet, EquipType::ring}, piece->ItemData->SubType())) items.add(piece->Id());
  return items;
}

void combine_helper::CheckAllNoticeNew() {
  SCRIPTED_STATIC(combine_helper, CheckAllNoticeNew);
  InitialItems();
  InitialEquipes();
  // Without this, IsEquipCanCombinePerfect would return the answers of the previous pass.
  kept(_equipTypeCanCombineDict).entries.clear();
  bool items = false, equipment = false;
  for (int32_t id : ownedMaterials()) {
    // Stops testing items after the first hit, since one flag is all that is needed.
    items = items || IsCanCombine(id);
    equipment |= IsEquipCanCombinePerfect(id);  // of all: each tab gets its dot
  }
  // Both flags are set before the notice and the events, so listeners that read them get the new
  // values.
  canCombine(items);
  equipCanCombinePrefect(equipment);
  Function::CheckNotice(FunctionIdEnum::Combine);
  EventDispatcher::TriggerEvent(CombineEvents::EQUIP_CAN_COMBINE_TIPS);
  EventDispatcher::TriggerEvent(CombineEvents::CAN_COMBINE_TIPS);
}

void combine_helper::CheckAllNotice() {
  SCRIPTED_STATIC(combine_helper, CheckAllNotice);
  // Does no checking itself, so repeated calls only set the same mark again.
  BagManager::Instance()->stateDic->entries.set(BagManager::RedPointType_CheckAllNotices, true);
}

void combine_helper::CheckNotice(int32_t oldId, int32_t newId) {
  SCRIPTED_STATIC(combine_helper, CheckNotice, oldId, newId);
  InitialItems();
  CheckAllNotice();
}

void combine_helper::LevelUpCheckNotice(int32_t level) {
  SCRIPTED_STATIC(combine_helper, LevelUpCheckNotice, level);
  InitialItems();
  // Only an exact match counts: with levels {40, 60} listed, reaching 40 asks for a check and 41
  // does not. InitialItems has to run first, as it creates the list.
  if (holds(_levelNeedCheckNoticeSet->items, level)) CheckAllNotice();
}

}  // namespace GameData
