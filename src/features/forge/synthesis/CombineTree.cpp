/*
 * Keeps the tabs below a first-level tab as a flat list of rows and turns row numbers into tabs or
 * children and back. The constructor fixes the tabs; open() then fills in the children of one of
 * them, which are tabs for equipment and recipes otherwise, both cut down by the level limit. The
 * children are stored first to last and turned round only in the rows.
 */
#include "features/forge/synthesis/CombineTree.h"

namespace ModuleCombine {

using GameData::combine_helper;
using GameData::combine_items;
using GameData::combine_tabs;

Tabs openTabs(const combine_helper::Tabs& tabs) {
  return tabs ? combine_helper::GetCombineTabListAfterLevelLimit(tabs)->items : Tabs();
}

CombineTree::CombineTree(const Ref<combine_tabs>& top, const ItemStacks& rings) : top_(top), rings_(rings) {
  if (top) tabs_ = shown(combine_helper::GetTabList(top->id()), true);
}

Tabs CombineTree::shown(const combine_helper::Tabs& tabs, bool isReset) const {
  const Tabs open = openTabs(tabs);
  if (!rings_) return open;
  return combine_helper::GetCombineTabListAfterRingFliter(top_->id(), make<List<Ref<combine_tabs>>>(open), rings_,
                                                          isReset)
      ->items;
}

void CombineTree::open(int32_t position) {
  const auto tab = tabs_.at(position);
  opened_ = position;
  children_.clear();
  if (tab->type() == kEquipment) {
    for (const auto& child : shown(combine_helper::GetTabList(tab->id()), false)) children_.push_back(child);
  } else if (const auto recipes = combine_helper::GetItemsByTab(tab)) {
    for (const auto known = combine_helper::GetCombineItemListAfterLevelLimit(recipes); const auto& recipe : *known)
      children_.push_back(recipe);
  }
}

static int32_t idOf(const Value& child) {
  if (const auto tab = cast<combine_tabs>(child.object())) return tab->id();
  return child.to<Ref<combine_items>>()->id();
}

int32_t CombineTree::childWithId(int32_t id) const {
  const auto child = std::ranges::find(children_, id, idOf);
  if (child != children_.end()) return int32_t(child - children_.begin());
  return children_.empty() ? -1 : 0;
}

std::vector<Value> CombineTree::rows() const {
  std::vector<Value> rows(tabs_.begin(), tabs_.end());
  // Tabs A, B, C with B open and its children x, y give A, y, x, B, C.
  rows.insert(rows.begin() + std::min<ptrdiff_t>(opened_, std::ssize(rows)), children_.rbegin(), children_.rend());
  return rows;
}

int32_t CombineTree::childAt(int32_t row) const {
  // In that list opened_ is 1 and rowOfOpened() is 3: row 1 gives 3 - 1 - 1 = 1, which is y, row 2
  // gives 0, which is x, and rows 0, 3 and 4 are tabs.
  return row >= opened_ && row < rowOfOpened() ? rowOfOpened() - 1 - row : -1;
}

}  // namespace ModuleCombine
