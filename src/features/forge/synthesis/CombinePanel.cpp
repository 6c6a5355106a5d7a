/*
 * Leads the player through the levels of tabs to one recipe and shows it. SetData turns a function
 * row and its arguments into a Target, the path of tabs down to the wanted recipe; openPage,
 * openFirst and SetSubTab then follow that path level by level and take the first entry where it
 * doesn't help. A tap enters the same chain at its own level. Runes have a flat list, while items
 * and equipment share the CombineTree, whose rows must be filled into the list again after each
 * open or fold, since the row numbers depend on it.
 */
#include "features/forge/synthesis/CombinePanel.h"

#include "core/ExtensionUtil.h"
#include "events/CombineEvents.h"
#include "features/forge/synthesis/DisassembleEquipPanel.h"
#include "features/functions/function_helper.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "tables/item/item_helper.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/kit/lists/scrollSideways.h"

namespace ModuleCombine {

using GameData::combine_equips;
using GameData::combine_helper;
using GameData::combine_items;
using GameData::combine_rune;
using GameData::combine_tabs;
using GameData::function_helper;

DESCRIBE(CombineOtherItem, CombinePanel)

// ---- A row of the tree

void CombineOtherItem::OnCreate() {
  node().getOrAdd<KButtonHitArea>();
  for (const Look& look : looks_)
    for (const auto& name : look.names) {
      name->align(int32_t(TextAlignment::MiddleCenter));
      name->wrap(true);
    }
}

void CombineOtherItem::Show() {
  SCRIPTED(Show);
  listen(CombineEvents::CAN_COMBINE_TIPS, &CombineOtherItem::UpdateTips);
  listen(CombineEvents::EQUIP_CAN_COMBINE_TIPS, &CombineOtherItem::UpdateEquipTips);
}

void CombineOtherItem::Refresh() {
  constexpr int32_t kLastLevel = 3;
  const auto tab = cast<combine_tabs>(Data().object());
  const auto recipe = cast<combine_items>(Data().object());
  // The row's data is either a tab or a recipe, and the cast that doesn't fit gives null; with
  // neither, the row hides.
  Visible(tab || recipe);
  if (!tab && !recipe) return;
  const bool hasChildren = tab ? tab->tab_type() < kLastLevel : combine_helper::HasChildren(recipe->type());
  const std::string name = tab ? ExtensionUtil::ToLanguage(tab->name()) : GetItemName(recipe);
  for (const Look& look : looks_) {
    look.menu.show(hasChildren);
    look.detail.show(!hasChildren);
    for (const auto& label : look.names) label->text(name);
  }
  showDot(false);
  UpdateTips();
  UpdateEquipTips();
}

std::string CombineOtherItem::GetItemName(const Ref<combine_items>& item) const {
  SCRIPTED(GetItemName, item);
  return nameOfProduct(*item->complex());
}

// Sets the dot for recipes and for tabs other than equipment. Equipment tabs are left to
// UpdateEquipTips, so that each of the two events touches only its own rows.
void CombineOtherItem::UpdateTips() {
  SCRIPTED(UpdateTips);
  if (const auto recipe = cast<combine_items>(Data().object()))
    showDot(combine_helper::IsPathCanCombine(recipe));
  else if (const auto tab = cast<combine_tabs>(Data().object()); tab && tab->type() != kEquipment)
    showDot(combine_helper::IsTabCanCombine(tab));
}

void CombineOtherItem::UpdateEquipTips() {
  SCRIPTED(UpdateEquipTips);
  if (const auto tab = cast<combine_tabs>(Data().object()); tab && tab->type() == kEquipment)
    showDot(combine_helper::IsEquipTypeCanCombine(tab->id()));
}

void CombineOtherItem::showDot(bool shown) {
  for (const Look& look : looks_) look.dot.show(shown);
}

// ---- What the panel is opened for

void CombinePanel::OnCreate() {
  scrollSideways(*barView_);
  // OnSelectedChange folds the opened tab on a second tap, which the list has to report for that.
  rows_->canClickSameItem = true;
  runesLayout_->SetUpdateItemListLayout(&*runes_, runesView_.node().parent()->makeRect().height(), 0);
  treeLayout_->SetUpdateItemListLayout(&*rows_, treeView_.node().makeRect().height(), 0);
}

void CombinePanel::OnEnable() { listen(CombineEvents::SELECT_EQUIP_PART, &CombinePanel::OnSelectEquipPart); }

void CombinePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto row = cast<GameData::function>(data.object());
  if (row) {
    const auto arguments = function_helper::GetFunctionArgs(row);
    const auto target = targetOf(arguments ? arguments->items : std::vector<std::string>());
    if (target) openPage(row->tab(), *target);
  }
  CommonPanel::SetData(data);
  if (row) function_helper::ClearFunctionArgs(row);  // they count once, also for the scripts' extension of the panel
}

// None: the wanted piece or rune has no recipe, and the panel stays as it is.
std::optional<CombinePanel::Target> CombinePanel::targetOf(const std::vector<std::string>& arguments) const {
  using GameData::item_helper;
  // No arguments: an empty path and recipe 0, which choose the first entry at each level.
  if (arguments.empty()) return Target();
  const auto item = parseOrZero<int32_t>(arguments[0]);
  const int32_t type = item_helper::GetItemType(item);
  Target target;
  int32_t tab = 0;
  const auto lead = [&](const auto& recipe) {
    target.recipe = recipe ? recipe->id() : 0;
    tab = recipe ? recipe->type() : 0;
  };
  if (type == BagItemType::Equip || type == BagItemType::HolyScar) {
    const int32_t page = arguments.size() > 1 ? parseOrZero<int32_t>(arguments[1]) : -1;
    lead(Ref<combine_equips>(combine_equips::table[combine_helper::GetCombineEquipIdByItemIdAndTabType(item, page)]));
    // The last level of equipment consists of tabs, so SetSubTab has to look for the tab's id
    // among the children and not for the recipe's.
    target.recipe = tab;
  } else if (type == BagItemType::Rune) {
    lead(Ref<combine_rune>(combine_rune::table[combine_helper::GetCombineItemIdByRuneId(item)]));
  } else {
    lead(Ref<combine_items>(combine_items::table[combine_helper::GetCombineItemIdByItemId(item)]));
    // An item without a recipe still opens the page, at its first tab, unlike a piece or a rune.
    if (target.recipe == 0) return target;
  }
  if (target.recipe == 0) return {};
  // Climbs from the recipe's tab to the first level and puts each parent in front: 31 under 12
  // under 3 gives {31}, {12, 31}, {3, 12, 31}. A tab that is already in the path ends the loop, so
  // a circle of parents can't run forever.
  for (Ref<combine_tabs> one = combine_tabs::table[tab]; one && std::ranges::count(target.path, one) == 0;
       one = combine_tabs::table[one->parent()])
    target.path.insert(target.path.begin(), one);
  return target;
}

int32_t CombinePanel::Target::positionIn(const Tabs& tabs, size_t level) const {
  // Matched by id. A level past the end of the path, or a tab that the level limit or the ring
  // filter has removed, gives position 0.
  const auto tab = level < path.size() ? std::ranges::find(tabs, path[level]->id(), &combine_tabs::id) : tabs.end();
  return tab == tabs.end() ? 0 : int32_t(tab - tabs.begin());
}

void CombinePanel::openPage(int32_t page, const Target& target) {
  constexpr int32_t kEquipmentPage = 0, kRunePage = 2;
  const bool isEquipment = page == kEquipmentPage;
  if (page >= kEquipmentPage && page <= kRunePage) showNothing(isEquipment);
  // Page 0 lists the tabs of equipment and page 2 those of runes; page 1 and any other number list
  // those of items.
  resultList = openTabs(combine_helper::GetFirstTabList(isEquipment         ? kEquipment
                                                        : page == kRunePage ? kRunes
                                                                            : kItems));
  bar_->Fill<CombineFirstTabItem>(resultList);
  openFirst(target.positionIn(resultList, 0), target);
}

// Nothing is chosen yet, or the tab has nothing for a player of his level.
void CombinePanel::showNothing(bool isEquipment) {
  constexpr int32_t kNpc = 3000;
  recipe_->Visible(!isEquipment);
  npc_.show(isEquipment);
  parts_->Visible(false);
  if (isEquipment)
    npcIcon_->SetIcon(kNpc);
  else
    recipe_->Clear();
}

// ---- The tabs

void CombinePanel::OnFirstTabSelectedIndexChanged(KList* list, int32_t index) {
  SCRIPTED(OnFirstTabSelectedIndexChanged, list, index);
  // A tap names no recipe, so the empty target opens the first entries below the tab.
  openFirst(index, {});
}

void CombinePanel::openFirst(int32_t index, const Target& target) {
  const auto tab = resultList.empty() ? nullptr : resultList.at(index);
  const bool isRune = tab && tab->type() == kRunes;
  runesView_.show(isRune);
  treeView_.show(tab && !isRune);
  if (!tab) return;
  // After a tap the bar may already stand at this tab; selecting and scrolling are for an opening
  // from outside.
  if (bar_->SelectedIndex() != index) {
    bar_->SelectedIndex(index);
    barView_->JumpToSelectedIndex(index);
  }
  if (isRune) return openRunes(tab->id(), target.recipe);
  // A new tree drops the opened tab and the children of the one before. Null means no filter; an
  // empty list of rings still filters.
  tree_ = CombineTree(tab, filtersRings() ? GetRangOrBraceletList() : nullptr);
  treeView_.show(!tree_.tabs().empty());
  if (tree_.tabs().empty()) return showNothing(tab->type() == kEquipment);
  SetSubTab(target.positionIn(tree_.tabs(), 1), target.recipe);
  // Runes, and tabs with nothing to show below them, have left the method by now and send no
  // event.
  EventDispatcher::TriggerEvent(CombineEvents::On_Click_FirstTab);
}

void CombinePanel::openRunes(int32_t tabId, int32_t recipe) {
  runeList_ = combine_helper::GetCombineRuneList(tabId);
  if (!runeList_ || runeList_->size() == 0) {
    runesView_.show(false);
    return recipe_->Clear();
  }
  runes_->Fill<CombineSecondTabItem>(runeList_);
  // A recipe that isn't in the list, like the 0 of a tap, falls back to the first row.
  const auto wanted = std::ranges::find(runeList_->items, recipe, [](const auto& row) { return row->id(); });
  const auto index = wanted == runeList_->items.end() ? 0 : int32_t(wanted - runeList_->items.begin());
  runes_->SelectedIndex(index);
  OnSecondTabSelectedIndexChanged(runes_.get(), index);
}

void CombinePanel::OnSecondTabSelectedIndexChanged(KList* list, int32_t index) {
  SCRIPTED(OnSecondTabSelectedIndexChanged, list, index);
  recipe_->SetCombineInfoByRune((*runeList_)[index]);
}

void CombinePanel::SetSubTab(int32_t indx, int32_t child) {
  SCRIPTED(SetSubTab, indx, child);
  // The tree has to be opened first: the rows and the position of the child both come from it.
  tree_.open(indx);
  rows_->Fill<CombineOtherItem>(tree_.rows());
  if (const int32_t first = tree_.childWithId(child); first >= 0) return chooseChild(first);
  markRows(tree_.rowOfOpened());
  if (tree_.opened()->type() == kEquipment)
    showParts(tree_.opened());
  else
    showNothing(false);
}

// The opened tab looks selected together with the chosen row below it.
void CombinePanel::markRows(int32_t row) {
  rows_->SelectedIndex(row);
  // The list is given a single selected index, so the second mark has to be set by hand on the
  // items.
  for (KListItemBase* item : rows_->Items<KListItemBase>())
    item->IsSelected(item->Index == row || item->Index == tree_.rowOfOpened());
}

void CombinePanel::chooseChild(int32_t child) {
  markRows(tree_.rowOfChild(child));
  const Value chosen = tree_.children().at(child);
  if (const auto tab = cast<combine_tabs>(chosen.object()))
    showParts(tab);
  else
    recipe_->SetCombineInfoByItem(chosen.to<Ref<combine_items>>());
}

// A tap on the opened tab folds it.
void CombinePanel::OnSelectedChange(KList* list, int32_t index) {
  SCRIPTED(OnSelectedChange, list, index);
  if (const int32_t child = tree_.childAt(index); child >= 0) return chooseChild(child);
  // Another tab is opened with its first child, and so is the opened one after it was folded. What
  // remains is the opened tab with its children in view, which folds.
  if (index != tree_.rowOfOpened() || tree_.children().empty()) return SetSubTab(tree_.tabAt(index), 0);
  tree_.fold();
  rows_->Fill<CombineOtherItem>(tree_.rows());
  markRows(tree_.rowOfOpened());
  if (tree_.opened()->type() == kEquipment) showParts(nullptr);
}

void CombinePanel::showParts(const Ref<combine_tabs>& tab) {
  npc_.show(false);
  recipe_->Visible(false);
  parts_->Visible(true);
  if (tab) parts_->SetPart(tab);
}

void CombinePanel::OnSelectEquipPart(int32_t equipsId) {
  SCRIPTED(OnSelectEquipPart, equipsId);
  parts_->Visible(false);
  recipe_->Visible(true);
  recipe_->SetCombineInfoByEquip(combine_equips::table[equipsId]);
}

// The scripts may want to see only the tabs for the rings that the player has.
bool CombinePanel::filtersRings() const {
  const auto extension = extensionData().to<Ref<AnyMap>>();
  // A missing value, or one that isn't a bool, counts as no.
  return extension && extension->at("IsFilterRing").is<bool>() && extension->at("IsFilterRing").to<bool>();
}

ItemStacks CombinePanel::GetRangOrBraceletList() const {
  SCRIPTED(GetRangOrBraceletList);
  const auto rings = make<List<Ref<BaseItemInfo>>>();
  for (int32_t bag : {BagType::EquipBag, BagType::ItemBag})
    for (const auto stacks = BagDataManager::ofPlayer(bag)->GetTypeItemInfo(BagItemType::Equip);
         const auto& stack : *stacks)
      if (GameData::item_helper::IsEquipedCombineItem(stack->Id())) rings->items.push_back(stack);
  return rings;
}

}  // namespace ModuleCombine
