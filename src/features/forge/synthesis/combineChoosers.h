/*
 * Declares the two lists by which equipment is put together: the recipes of a tab in two columns,
 * and a popup with the stacks for one cell in a single column. Each row holds one record, a recipe
 * or a stack. The popup keeps the stacks and the number of the cell between calls, because a
 * selection reports only a position in the list.
 */
#pragma once
#include "features/forge/synthesis/combineMaterials.h"
#include "ui/dialogs/PopupView.h"
#include "ui/widgets/widgets.h"

namespace ModuleCombine {

// The recipes of a tab for equipment, by the part of the body.
class CombinePartItem : public ItemOf<Ref<GameData::combine_equips>> {
  CLASS(CombinePartItem, KListItemBase);
  void Refresh() override;
  void OnPointerClick(eng::PointerEvent* event) override;

 private:
  Child<eng::Text> name_{this, "Label_txtbuwei"};
  View<IconContainer> icon_{this, "Container_icon"};
};

class CombineSelectPartView : public KContainer {
  CLASS(CombineSelectPartView, KContainer);
  void SetPart(const Ref<GameData::combine_tabs>& tabs);

 private:
  Caption title_{this, "Label_txtxuanzhebuwei", 19009};
  Child<KPageableList> list_{this, "List_content", {.columns = 2, .gapBelow = 17, .gapBeside = 17}};
};

// The stacks that may go into one cell of a recipe.
class CombineSelectEquipItem : public ItemOf<Ref<BaseItemInfo>> {
  CLASS(CombineSelectEquipItem, KListItemBase);
  void Refresh() override;

 private:
  Child<eng::Text> name_{this, "Label_txtbuwei"};
  View<ItemGrid> cell_{this, "Container_wupin"};
};

class CombineSelectEquipView : public PopupView {
  CLASS(CombineSelectEquipView, PopupView);
  void show(const EquipRecipe& recipe, int32_t index, const Stacks& used);
  void OnClose();
  // `index` is the position in the list, not the cell of the recipe; that one is kept in index_.
  void OnSelectedIndexChanged(KList* list, int32_t index);

 private:
  std::string emptyText(const EquipRecipe& recipe) const;

  Caption title_{this, "Label_txtTitle", 19012};
  Child<eng::Text> empty_{this, "Label_txtzhuangbei"};
  Caption emptyHint_{this, "Label_txttishi", 19025};
  // The button and the shade both call OnClose, so whatever closing has to do belongs there once.
  Child<KButton> close_{this, "Button_gunbitanchuang", &CombineSelectEquipView::OnClose};
  View<KDummyButton> shade_{this, "ScaleImage_sharedZhezhao", &CombineSelectEquipView::OnClose};
  Child<KScrollView> scroll_{this, "ScrollView_scrollView"};
  Child<KPageableList> list_{
      scroll_, "mask/content", {.columns = 1, .gapBelow = 5}, &CombineSelectEquipView::OnSelectedIndexChanged};
  int32_t index_ = 0;  // the cell that is filled
  Stacks stacks_;
};

}  // namespace ModuleCombine
