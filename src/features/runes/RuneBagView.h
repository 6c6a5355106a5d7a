#pragma once
#include "features/runes/RuneListItem.h"
#include "ui/dialogs/PopupView.h"
#include "ui/widgets/lists/EmptyListTip.h"

namespace ModuleRune {

// The runes that fit a slot, of which the player inlays one.
class RuneBagView : public PopupView {
  CLASS(RuneBagView, PopupView);
  void SetData(int32_t posIndex);
  void UpdateBagList();
  void OnBagItemUpdate(int32_t bagType);
  void OnClickInlayBtn();

  void OnEnable() override;
  void OnDisable() override;

 private:
  Ref<BaseItemInfo> chosen() const;
  void onInlaid();

  Child<KButton> _closeBtn{this, "Button_gunbitanchuang", &PopupView::OnClickCloseBtn};
  Child<KButton> _returnBtn{this, "Button_fanhuianniu", &PopupView::OnClickCloseBtn};
  Child<KScrollView> _runeScrollView{this, "ScrollView_fuwenliebiao"};
  Child<KList> _runeList{_runeScrollView, "mask/content", {.columns = 2}};
  EmptyListTip _noRuneTips{this, "Container_wufuwennpc", "Label_txtmiaoshu", 8527};
  Child<KButton> _inlayBtn{this, "Button_xiangqian", &RuneBagView::OnClickInlayBtn};
  Caption inlayLabel_{_inlayBtn, "label", 8511};
  int32_t sentFor_ = 0;  // the slot that the last chosen rune goes to; 0: none
};

}  // namespace ModuleRune
