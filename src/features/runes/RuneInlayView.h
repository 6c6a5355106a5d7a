/*
 * Declares one rune slot and the view that holds all of them. A slot knows only its position and
 * the floor that opens it, and asks the inlay bag for its rune whenever it is needed. The view
 * keeps the slots in a list and the chosen position in a number, from which the name, attributes,
 * cost and buttons are filled. SetData must run on a slot before its other methods mean anything.
 */
#pragma once
#include "features/runes/RuneBagView.h"
#include "features/runes/RuneOverView.h"
#include "ui/kit/KToggleGroup.h"
#include "ui/panels/GuideFinger.h"
#include "ui/widgets/DotButton.h"
#include "ui/widgets/growing/AttributeRows.h"

namespace ModuleRune {

// A slot: locked, empty, or with its rune.
class RuneInlayGrid : public KContainer {
  CLASS(RuneInlayGrid, KContainer);
  void SetData(int32_t posIndex);
  void UpdateData();
  // Copied from the slot table by SetData; the slot is open once the finished floor reaches it.
  FIELD(0, int32_t, GridOpenTowerLevel);
  bool IsGridOpened() const;
  bool HasRuneInlaid() const;  // it is empty, and a rune of a free sub type fits
  // Null when the slot holds no rune, so callers test it before use.
  Ref<RuneItemInfo> runeData() const;

 private:
  View<RuneGrid> _runeGridIcon{this, "Container_wupin"};
  Child<eng::Node> _addImage{this, "Image_jiaicon"};
  Child<eng::Node> _lockImage{this, "Image_sharedxiaosuo"};
  Child<eng::Text> _nameLabel{this, "Label_txtfuwenmingzi"};
  Child<eng::Node> _nameBg{this, "ScaleImage_sharedmingzibg"};
  // From 1 on; 0 until SetData has run.
  int32_t _posIndex = 0;
};

// The slots of the runes, and the rune of the chosen slot with what its next level adds and costs.
class RuneInlayView : public KContainer {
  CLASS(RuneInlayView, KContainer);
  void UpdateToggleGroup(int32_t index);
  void UpdateRuneInlayGrid();
  void OnBagItemUpdate(int32_t bagType, uint32_t gridPosition);
  void OnClickSlot(int32_t index);
  void InitAttributeData();
  void UpdataMaterialNum();
  void ShowRunBagPanel(int32_t posIndex);
  void OnClickReplaceBtn();
  void OnClickUpgradeBtn();
  void OnClickCompoundBtn();
  void OnClickOverViewBtn();

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  // Null when no slot is chosen or the chosen one is empty.
  Ref<RuneItemInfo> rune() const;  // of the chosen slot
  void showLockedTip(int32_t index);
  // Redoes the slots and the cost when the essence or the finished floor changes.
  void countAnew();

  View<RuneBagView> _runeBagView{this, "Container_fuwenbeibao"};
  View<RuneOverView> _runeOverView{this, "Container_fuwenzonglan"};
  Child<KToggleGroup> _runeInlayGroup{this, "Container_xiangqianliebiao/ToggleGroup_fuwenkongwei"};
  // Filled once in OnCreate; index 0 holds position 1.
  std::vector<Handle<RuneInlayGrid>> _runeInlayGridList;
  // Stands before the members that are built from it, because members are initialised in the order
  // of their declaration.
  Child<eng::Node> info_{this, "Container_xiangqianxinxi"};
  Child<KButton> _runeCompoundBtn{info_, "Button_fuwenhecheng", &RuneInlayView::OnClickCompoundBtn};
  Child<KButton> _runeOverViewBtn{info_, "Button_fuwenzonglan", &RuneInlayView::OnClickOverViewBtn};
  Child<eng::Text> _runeNameLabel{info_, "Label_txtrenwu"};
  AttributeRows attributes_{info_, "Container_shuxing", 3};
  View<ItemGrid> _upgradeMaterialIcon{info_, "Container_wupin"};
  Child<eng::Text> _upgradeMaterialNumLabel{info_, "Label_txtshengjishuliang"};
  Child<KButton> _replaceBtn{info_, "Button_tihuan", &RuneInlayView::OnClickReplaceBtn};
  Caption replaceLabel_{_replaceBtn, "label", 8507};
  DotButton _upgradeBtn{info_, "Button_shengji", &RuneInlayView::OnClickUpgradeBtn};
  Caption upgradeLabel_{_upgradeBtn.button, "label", 8508};
  GuideFinger finger_{GuideFinger::kFirst};
  // Set through UpdateToggleGroup and back to 0 in OnDisable.
  int32_t _selectRuneInlayPos = 0;  // the chosen slot, from 1 on
};

}  // namespace ModuleRune
