#pragma once
#include "items/kinds/seals.h"
#include "ui/widgets/effects/maskItems.h"
#include "ui/widgets/widgets.h"

namespace ModuleSeals {

// A cell of a bag of seals. An arrow stands on every seal that would better its slot, and the best of them glow.
class SealGridItem : public ItemOf<Ref<BaseItemInfo>> {
  CLASS(SealGridItem, KListItemBase);
  void Refresh() override;
  bool RefreshParticle();  // does it glow?
  void OnGridClick();

  void OnCreate() override;
  void OnEnable() override;
  void OnPointerClick(eng::PointerEvent* event) override;

 private:
  View<ItemGrid> _itemGrid{this, "Container_wupin"};
  Child<eng::Node> _increaseArrow{_itemGrid, "Image_shangshengicon"};
  Child<eng::Node> _reduceArrow{_itemGrid, "Image_xiajiangicon", kOptional};  // never seen
  View<KParticle> _increaseParticle{this, "fx_ui_bag_gezi"};
  View<MaskEffectItem> _maskEffectItem{this, ""};
  bool _isShowPartical = false;
};

bool isOfSeals(int32_t bagType);  // the bag of them, and those that he wears

// The bag of seals, the highest stairs first.
class SealGridView : public KContainer {
  CLASS(SealGridView, KContainer);
  CONSTANT(int32_t, LEFT_TO_RIGHT_COUNT, 6);
  CONSTANT(int32_t, BAG_GRID_MAX_COUT, 36);
  void RefreshGrid(bool isReset);           // a reset scrolls to the top
  ItemStacks GetSealItemInfoArray() const;  // an entry for each cell; none where it is empty
  void OnBagInit(int32_t bagType);
  void OnBagItemUpdate(int32_t bagType);

  void OnEnable() override;

 private:
  View<PageableScrollView> _gridScrollView{
      this, "", {.columns = LEFT_TO_RIGHT_COUNT, .items = BAG_GRID_MAX_COUT, .gapBelow = 5, .gapBeside = 5}};
};

// The seals by their stairs, and empty cells up to `count`. What the server put beyond the last cell of the bag leaves
// its place empty.
ItemStacks cellsOf(const ItemStacks& seals, int32_t count, int32_t lastCell);

}  // namespace ModuleSeals
