/*
 * Draws the rows of the three tab levels and keeps the red dots of the first two current. On those
 * two levels keepRecord() stores the typed record, Refresh() writes name and dot from it, and the
 * combine events later renew the dot alone. The third level reads Data() directly, since its
 * record may be of two types.
 */
#include "features/forge/synthesis/combineTabItems.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "events/CombineEvents.h"
#include "features/forge/synthesis/CombineTree.h"
#include "kernel/Method.h"
#include "tables/item/combine_helper.h"
#include "tables/item/item_helper.h"
#include "tables/rules.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/kit/KDummyButton.h"

namespace ModuleCombine {

using GameData::combine_helper;
using GameData::combine_items;
using GameData::combine_rune;
using GameData::combine_tabs;

DESCRIBE(CombineTabItem, CombineFirstTabItem, CombineSecondTabItem, CombineThirdTabItem)

namespace {
bool isItemTabWithDot(int32_t tabId) { return GameData::holds({100, 102, 109, 110, 114, 1104}, tabId); }
bool isRuneTabWithDot(int32_t tabId) { return GameData::holds({112, 113}, tabId); }

// A missing list counts as no match. The test runs over a copy, so a change to the list during a
// test can't upset the loop.
template<class Rows, class Test> bool anyRowOf(const Rows& rows, Test test) {
  return rows && std::ranges::any_of(std::vector(rows->items), test);
}

// Item tabs are known by id alone, rune tabs by type and id. Tab 112 is not among the item tabs,
// so its rune recipes are tested if its type is kRunes; a tab in neither list gets no dot.
bool canMakeItemOrRune(const combine_tabs& tab) {
  if (isItemTabWithDot(tab.id()))
    return anyRowOf(combine_helper::GetTabList(tab.id()), &combine_helper::IsTabCanCombine);
  return tab.type() == kRunes && isRuneTabWithDot(tab.id()) &&
         anyRowOf(combine_helper::GetCombineRuneList(tab.id()), &combine_helper::IsRuneCanCombine);
}

}  // namespace

std::string nameOfProduct(const IntIntDictionary& products) {
  return products.Count() > 0 ? GameData::item_helper::GetItemName(products.keys[0]).str() : "";
}

void CombineTabItem::ShowSelected(bool selected) {
  selectedLook_.show(selected);
  usualLook_.show(!selected);
}

// Both labels get the name, because ShowSelected() only swaps the looks and writes no text.
void TabName::show(const std::string& name) {
  for (const auto& label : labels) label->text(name);
}

void TabName::centre() {
  for (const auto& label : labels) {
    label->align(int32_t(TextAlignment::MiddleCenter));
    label->wrap(true);
  }
}

// ---- The first level

void CombineFirstTabItem::OnCreate() { name_.centre(); }

void CombineFirstTabItem::Show() {
  SCRIPTED(Show);
  listen(CombineEvents::CAN_COMBINE_TIPS, &CombineFirstTabItem::UpdateTips);
  listen(CombineEvents::EQUIP_CAN_COMBINE_TIPS, &CombineFirstTabItem::UpdateEquipTips);
}

void CombineFirstTabItem::keepRecord(const Value& data) {
  CombineTabItem::keepRecord(data);
  // Refresh() uses tab_ without a test, so the record has to be kept first. The two dot methods do
  // test it, since an event may come before there is a record.
  tab_ = data.to<Ref<combine_tabs>>();
}

void CombineFirstTabItem::Refresh() {
  constexpr int32_t kTabRenamedInSeason = 1104, kNameInSeason = 63693;
  // Tab 1104 takes the other name only while a season runs; outside it, and for other tabs, the
  // name comes from the row.
  const bool isRenamed = tab_->id() == kTabRenamedInSeason && GameOfTheSeasonManager::IsInSeason();
  name_.show(ExtensionUtil::ToLanguage(isRenamed ? kNameInSeason : tab_->name()));
  UpdateTips();
  UpdateEquipTips();
}

// This and UpdateEquipTips() split the tabs by type, so only one of them sets the dots of a given
// row. That is why Refresh() can call both in a row without one undoing the other.
void CombineFirstTabItem::UpdateTips() {
  SCRIPTED(UpdateTips);
  if (tab_ && tab_->type() != kEquipment) showDot(canMakeItemOrRune(*tab_));
}

void CombineFirstTabItem::UpdateEquipTips() {
  SCRIPTED(UpdateEquipTips);
  if (!tab_ || tab_->type() != kEquipment) return;
  showDot(anyRowOf(combine_helper::GetTabList(tab_->id()),
                   [](const auto& child) { return combine_helper::IsEquipTypeCanCombine(child->id()); }));
}

void CombineFirstTabItem::showDot(bool shown) {
  for (const auto& dot : dots_) dot.show(shown);
}

// ---- The second level

void CombineSecondTabItem::wake() {
  // The class has no OnCreate() of its own, so the inherited one is run first and the name is
  // centred after it.
  OnCreate();
  name_.centre();
}

void CombineSecondTabItem::Show() {
  SCRIPTED(Show);
  listen(CombineEvents::CAN_COMBINE_TIPS, &CombineSecondTabItem::UpdateTips);
}

void CombineSecondTabItem::keepRecord(const Value& data) {
  CombineTabItem::keepRecord(data);
  recipe_ = data.to<Ref<combine_rune>>();
}

void CombineSecondTabItem::Refresh() {
  Visible(true);
  name_.show(GetItemName(recipe_));
  UpdateTips();
}

std::string CombineSecondTabItem::GetItemName(const Ref<combine_rune>& item) const {
  SCRIPTED(GetItemName, item);
  // A title of 0 means that the recipe has none, and the name of its first product stands in.
  return item->tittle() != 0 ? ExtensionUtil::ToLanguage(item->tittle()) : nameOfProduct(*item->complex());
}

void CombineSecondTabItem::UpdateTips() {
  SCRIPTED(UpdateTips);
  // The type of the recipe is compared with the rune tab ids, so a recipe outside 112 and 113
  // shows no dot even if it can be made.
  dot_.show(recipe_ && isRuneTabWithDot(recipe_->type()) && combine_helper::IsRuneCanCombine(recipe_));
}

// ---- The third level

void CombineThirdTabItem::OnCreate() { node().getOrAdd<KButtonHitArea>(); }

void CombineThirdTabItem::Refresh() {
  constexpr int32_t kLastLevel = 3;
  if (const auto tab = cast<combine_tabs>(Data().object())) {
    Visible(true);
    name_.show(ExtensionUtil::ToLanguage(tab->name()));
    // Tabs below level 3 show the mark: a tab_type of 2 does, one of 3 doesn't. For a recipe the
    // helper decides instead.
    hasChildren_.show(tab->tab_type() < kLastLevel);
  } else if (const auto recipe = cast<combine_items>(Data().object())) {
    name_.show(GetItemName(recipe));
    hasChildren_.show(combine_helper::HasChildren(recipe->type()));
  } else {
    Visible(false);
  }
  // Read after the branches, so the arrow in the selected look repeats what was just set.
  // activeSelf() is the node's own flag, whatever its parents do.
  arrow_.show(hasChildren_.node().activeSelf());
}

std::string CombineThirdTabItem::GetItemName(const Ref<combine_items>& item) const {
  SCRIPTED(GetItemName, item);
  return nameOfProduct(*item->complex());
}

}  // namespace ModuleCombine
