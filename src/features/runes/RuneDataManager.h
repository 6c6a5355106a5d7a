#pragma once
#include "items/kinds/runes.h"
#include "kernel/List.h"

namespace Modules::Data {

// What the player can do with his runes. It keeps no copy of them: every answer comes from the bags as they are.
class RuneDataManager : public Object {
  CLASS(RuneDataManager, Object);
  CONSTANT(int32_t, RUNE_ESSENCE_ID, 4);   // the item that upgrades runes
  CONSTANT(int32_t, RUNE_FRAGMENT_ID, 5);  // the item that buys them
  CONSTANT(int32_t, ESSENCE_RUN_ID, 99);   // the sub type of runes that no slot takes: they are to be decomposed
  FIELD(0, int32_t, SelectedBagPos);       // the slot that the player chooses a rune for; 0: none

  // All lists are new.
  ItemStacks GetInlayRuneList(int32_t posIndex) const;               // what a slot takes, in the order of the choice
  ItemStacks GetInlayRuneListWithoutInlaid(int32_t posIndex) const;  // without the sub types that are inlaid anywhere
  ItemStacks GetDecomposeRuneList() const;
  ItemStacks ExchangeRuneList() const;  // the offers for fragments

  static bool canUpgrade(const RuneItemInfo& rune);  // he has the essence for its next level
  bool CheckInlayNotice() const;
  bool CheckDecomposeNotice() const;

  // Below 0 when `a` comes first.
  static int32_t ExchangeRuneSortFun(const Ref<BaseItemInfo>& a, const Ref<BaseItemInfo>& b);
  static int32_t InlayRuneSortFun(const Ref<BaseItemInfo>& a, const Ref<BaseItemInfo>& b);
  static int32_t DecomposeRuneSortFun(const Ref<BaseItemInfo>& a, const Ref<BaseItemInfo>& b);

 private:
  void InitExchangeRuneList() const;
  ItemStacks fitting(int32_t posIndex) const;
  mutable ItemStacks _exchangeRuneList;
};

// The floor of the tower that the player has finished. It opens the slots.
int32_t finishedTowerFloor();

}  // namespace Modules::Data

using Modules::Data::RuneDataManager;
