/*
 * Declares the grid and the cell that panels with the beasts' equipment bag build upon. The view
 * passes its cell type to the scroll view; a derived view names another cell type in its
 * constructor and may change how it reacts to bag changes.
 */
#pragma once
#include "items/bag/ArrangeButton.h"
#include "items/BaseItemInfo.h"
#include "ui/widgets/items/CellMark.h"
#include "ui/widgets/items/ItemGrid.h"
#include "ui/widgets/lists/PageableScrollView.h"

namespace ModuleMythAnimal {

// A cell of the bag for the beasts' equipment, with an arrow where a piece is better or worse than what is worn.
class MythBagCell : public ItemOf<Ref<BaseItemInfo>> {
  CLASS(MythBagCell, KListItemBase);
  void OnCreate() override;
  void Refresh() override;
  void OnPointerClick(eng::PointerEvent* event) override;

 protected:
  MythBagCell() = default;
  explicit MythBagCell(int32_t tipContext) : tipContext_(tipContext) {}
  // Refresh calls this for a cell with a record only, so an override needs no check for an empty
  // cell.
  virtual int32_t comparison() const { return 0; }  // above 0: better
  virtual bool isGrey() const { return false; }
  View<ItemGrid> itemGrid_{this, "Container_wupin"};

 private:
  const int32_t tipContext_ = 0;
  CellMark increaseArrow_{"template/Image_shangshengicon", {72, -64}};
  CellMark reduceArrow_{"template/Image_xiajiangicon", {72, -64}};
};

// The whole bag, cell by cell.
class MythBagView : public KContainer {
  CLASS(MythBagView, KContainer);
  CONSTANT(int32_t, LEFT_TO_RIGHT_COUNT, 6);
  CONSTANT(int32_t, BAG_GRID_MAX_COUT, 42);
  void OnCreate() override;
  void OnEnable() override;
  void RefreshGrid(bool isReset);
  void OnBagInit(int32_t bagType);
  // Virtual, unlike OnBagInit, so a derived view can put off the redraw. OnEnable registers it
  // through a member pointer, which still reaches the override.
  virtual void OnBagItemUpdate(int32_t bagType, uint32_t gridPosition);

 protected:
  MythBagView() : MythBagView(typeOf<MythBagCell>()) {}
  // The gap below a cell comes first, then the one beside it.
  explicit MythBagView(const Type& cellClass, int32_t gapDown = 6, int32_t gapRight = 3)
      : cellClass_(cellClass), gapDown_(gapDown), gapRight_(gapRight) {}

 private:
  // A reference whose address goes to the scroll view at each refresh, so the type must outlive
  // the view.
  const Type& cellClass_;
  const int32_t gapDown_, gapRight_;
  View<PageableScrollView> cells_{this, ""};
};

class MythArrangeButton : public ModuleBag::ArrangeButton {
  CLASS(MythArrangeButton, ModuleBag::ArrangeButton);
  MythArrangeButton() : ArrangeButton(BagType::MythAnimalEquipBag) {}
};

}  // namespace ModuleMythAnimal
