/*
 * Declares the popup for breaking up seals and the list item that it shows. The picker holds the
 * seals, the two filters hold the limits, and the handlers bound to the widgets below tie them
 * together. The limits and the lists of filters are kept between calls, because a handler gets
 * only the index of the chosen row.
 */
#pragma once
#include "features/seals/SealDataManager.h"
#include "ui/dialogs/PopupView.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/kit/KToggle.h"
#include "ui/widgets/items/FilterChoice.h"
#include "ui/widgets/items/StackPicker.h"
#include "ui/widgets/lists/EmptyListTip.h"

namespace ModuleSeals {

// A seal of the bag. One that can't be broken up is grey, and is never picked.
class SealResolveItem : public PickedStackItem {
  CLASS(SealResolveItem, PickedStackItem);
  void Refresh() override;
  // Turns a selection down for a seal that can't be broken up, whether it comes from a click or
  // from the filters.
  void ShowSelected(bool selected) override;
};

// Seals that the player doesn't need become souls. Two filters pick them, and he may pick otherwise.
class SealResolveView : public PopupView {
  CLASS(SealResolveView, PopupView);
  void SetData();
  // Fills the list from the bag and shows the tip when the bag is empty.
  void UpdateEquipmentList();
  // Sets both limits to their usual values and picks anew, so earlier picks are replaced.
  void InitFilterData();
  // Called by _sealsList when the picks change, as it is bound below.
  void UpdateResolveExp();
  void OnQualityFilterChange(KList* list, KListItemBase* item);
  void OnStairsFilterChange(KList* list, KListItemBase* item);
  void OnToggleFilterChanged(KToggle* toggle, bool isOn);
  void OnClickResolveBtn();

  // Each time the popup is enabled it starts afresh, with the seals the bag holds now.
  void OnEnable() override { SetData(); }

 private:
  using Filters = SealDataManager::Filters;
  static int32_t showFilters(FilterChoice& choice, const Filters& filters);  // the highest value that passes
  // Run after each change of quality or stairs; both limits are applied together, whichever
  // changed.
  void pickByFilters();

  View<KDummyButton> _maskBtn{this, "ScaleImage_sharedZhezhao", &PopupView::OnClickCloseBtn};
  // Members are built in the order they are declared, so body_ must stand before the widgets that
  // name it as their parent.
  Child<eng::Node> body_{this, "Container_yijianfenjie"};
  Child<KButton> _closeBtn{body_, "Button_gunbitanchuang", &PopupView::OnClickCloseBtn};
  Caption _titleLabel{body_, "Label_txtyijianfenjie", 63075};
  FilterChoice quality_{body_, "Container_pinzhishaixuan", &SealResolveView::OnQualityFilterChange};
  FilterChoice stairs_{body_, "Container_jiejishaixuan", &SealResolveView::OnStairsFilterChange};
  StackPicker _sealsList{
      body_, "ScrollView_beibao", {.bagType = BagType::SealBag, .gapRight = -5}, &SealResolveView::UpdateResolveExp};
  Child<KToggle> _filterToggle{body_, "Toggle_quanxuan", &SealResolveView::OnToggleFilterChanged};
  Caption _filterLabel{body_, "Label_txtzidongfenjie", 63066};
  RulesButton _tipsBtn{body_, "Button_tishi", 63076, TipsDirection::TopRight};
  // Parent of the label and the number below, which must therefore come after it.
  View<ItemGrid> _resolveGetsItem{body_, "Container_jinghun"};
  Caption _resolveGetsLabel{_resolveGetsItem, "Label_txtfenjiehuode", 63072};
  Child<eng::Text> _resolveGetsValue{_resolveGetsItem, "Label_txtshuzi"};
  Child<KButton> _cancaelBtn{body_, "Button_quxiao", &PopupView::OnClickCloseBtn};
  Caption cancelLabel_{_cancaelBtn, "label", 63073};
  Child<KButton> _resolveBtn{body_, "Button_kaishifenjie", &SealResolveView::OnClickResolveBtn};
  Caption resolveLabel_{_resolveBtn, "label", 2303};
  EmptyListTip _noItemTips{body_, "Container_meiyoudaoju", "Container_tips/Label_txtmiaoshu", 63077};

  // Set by InitFilterData, and read by the filter handlers to turn a row's index into a limit.
  Filters _qualityList, _stairsList;
  int32_t quality = 0, stairs = 0;  // the highest that are picked; -1: any
};

}  // namespace ModuleSeals
