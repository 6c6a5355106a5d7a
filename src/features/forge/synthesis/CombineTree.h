#pragma once
#include "items/BaseItemInfo.h"
#include "tables/item/combine_helper.h"

namespace ModuleCombine {

constexpr int32_t kItems = 1, kEquipment = 2, kRunes = 3;  // the `type` of a tab
using Tabs = std::vector<Ref<GameData::combine_tabs>>;

Tabs openTabs(const GameData::combine_helper::Tabs& tabs);  // that the player's level opens

// What lies below a first-level tab: its tabs, of which one may be open. The list grows upward, so the children of the
// open one come before it, the last one first.
class CombineTree {
 public:
  // With `rings`, the tabs for rings are only those that take these.
  explicit CombineTree(const Ref<GameData::combine_tabs>& top = nullptr, const ItemStacks& rings = nullptr);
  void open(int32_t position);
  void fold() { children_.clear(); }

  const Tabs& tabs() const { return tabs_; }
  const Ref<GameData::combine_tabs>& opened() const { return tabs_.at(opened_); }
  const std::vector<Value>& children() const { return children_; }  // tabs, or recipes of items
  int32_t childWithId(int32_t id) const;                            // the first one when there is none; -1 without any

  std::vector<Value> rows() const;
  int32_t rowOfOpened() const { return opened_ + int32_t(children_.size()); }
  int32_t rowOfChild(int32_t child) const { return rowOfOpened() - 1 - child; }
  int32_t childAt(int32_t row) const;  // -1: it is a tab
  int32_t tabAt(int32_t row) const { return row < opened_ ? row : row - int32_t(children_.size()); }

 private:
  Tabs shown(const GameData::combine_helper::Tabs& tabs, bool isReset) const;

  Ref<GameData::combine_tabs> top_;
  ItemStacks rings_;
  Tabs tabs_;
  int32_t opened_ = 0;
  std::vector<Value> children_;
};

}  // namespace ModuleCombine
