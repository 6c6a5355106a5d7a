#pragma once
#include "items/BagData.h"
#include "ui/widgets/effects/maskItems.h"
#include "ui/widgets/items/CellMark.h"
#include "ui/widgets/widgets.h"

namespace ModuleBag {

CONSTANTS(BagGridState, Empty = 0, Occupied = 1, Locked = 2);
CONSTANTS(DepotGridState, Empty = 0, Occupied = 1, Locked = 2);

// A cell of the item bag or of the depot: locked, empty, or a stack. Equipment has an arrow that compares it with the
// worn piece. The lock and the arrows are copies of what lies below "template" in its list.
class BagCell : public ItemOf<Ref<BaseItemInfo>> {
  CLASS(BagCell, KListItemBase);
  int32_t GetGridPosition() const;
  int32_t GetGridState() const;  // a BagGridState
  void Refresh() override;
  void OnGridClick();
  void ShowItemTip();
  void UnlockGrid();  // offers all locked cells up to this one

  void OnCreate() override;

 protected:
  struct Side {
    int32_t bagType;
    int32_t tipContext, tipShowType;
  };
  explicit BagCell(Side side) : side_(side) {}

  const Side side_;
  bool isBetter_ = false;  // than the worn piece
  View<ItemGrid> itemGrid_{this, "Container_wupin"};

 private:
  int32_t unlockedCount() const;

  CellMark lock_{"template/Image_suo", {27, -25}};
  CellMark increaseArrow_{"template/Image_shangshengicon", {67, -55.8f}};
  CellMark reduceArrow_{"template/Image_xiajiangicon", {67, -55.8f}};
};

// On the bag panel, where a better piece also glows.
class BagItemGrid : public BagCell {
  CLASS(BagItemGrid, BagCell);
  BagItemGrid();
  void Refresh() override;
  bool RefreshParticle() const;  // may it glow?
  bool IsItemCanSell() const;    // on the market

  void OnCreate() override;
  void OnPointerClick(eng::PointerEvent* event) override;

 private:
  View<KParticle> glow_{itemGrid_, "fx_ui_bag_gezi"};
  View<MaskEffectItem> glowMask_{this, "Container_wupin"};
};

// On the depot panel, where a double click moves the stack to the other side. A single click waits for the second.
class DepotCell : public BagCell {
  CLASS(DepotCell, BagCell);
  CONSTANT(int32_t, delayTime, 300);
  void CancelClickDelayTimer();

  void OnDisable() override { CancelClickDelayTimer(); }
  void OnPointerClick(eng::PointerEvent* event) override;

 protected:
  using BagCell::BagCell;

 private:
  void onSingleClick();
  bool isWaiting_ = false;
};

class DepotBagGrid : public DepotCell {
  CLASS(DepotBagGrid, DepotCell);
  DepotBagGrid();
};

class DepotGrid : public DepotCell {
  CLASS(DepotGrid, DepotCell);
  DepotGrid();
};

}  // namespace ModuleBag
