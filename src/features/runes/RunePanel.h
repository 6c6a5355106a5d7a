#pragma once
#include "features/runes/RuneInlayView.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/StackPicker.h"

namespace ModuleRune {

// The runes that the player doesn't need become essence. Weak ones and runes of mere essence are picked at first.
class RuneDecomposeView : public KContainer {
  CLASS(RuneDecomposeView, KContainer);
  void SetData();
  void UpdateRuneList();
  void OnAllItemCreated();
  void OnSelectToggleSelected(int32_t filter, bool selected);
  void UpdateMaterialValue();
  void UpdataEssenceNum();
  void RuneDecomposeSuccess();
  void OnClickDecomposeBtn();

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  struct QualityFilter {  // the first is that of quality 1
    QualityFilter(RuneDecomposeView* view, int32_t index);
    Caption label;
    Child<KToggle> toggle;
  };
  void onBagChanged(int32_t bagType);
  bool isPickedByItself(const BaseItemInfo& rune) const;  // essence, and what the filters say
  void showReturnedItem(int32_t itemId, int64_t count);

  Child<eng::Node> list_{this, "Container_fenjieliebiao"};
  StackPicker _runeList{list_,
                        "ScrollView_fuwenliebiao",
                        {.bagType = BagType::RuneBag, .columns = 4, .keepsOrder = true},
                        &RuneDecomposeView::UpdateMaterialValue};
  EmptyListTip _noRuneTips{list_, "Container_wufuwennpc", "Label_txtmiaoshu", 8526};
  Child<eng::Node> info_{this, "Container_fenjiexinxi"};
  Child<eng::Node> gain_{info_, "Container_huode"};
  View<ItemGrid> _materialDecomposedGetIcon{gain_, "Container_wupin"};
  Child<eng::Text> _materialValueLabel{gain_, "Label_txtyiyoushuliang"};
  Child<eng::Text> _materialDecomposeGetValueLabel{gain_, "Label_txtzengjiashuliang"};
  Child<eng::Node> _itemDecomposedGetCon{info_, "Container_gailvhuode"};
  View<ItemGrid> _itemDecomposedGetIcon{_itemDecomposedGetCon, "Container_wupin"};
  Child<eng::Text> _itemDecomposedValueLabel{_itemDecomposedGetCon, "Label_txtshuliang"};
  Caption _itemTipsLabel{info_, "Label_txttishi", 8729};
  RulesButton _tipsBtn{info_, "Button_sharedwenhao", 8514, TipsDirection::TopLeft};
  QualityFilter filters_[4] = {{this, 0}, {this, 1}, {this, 2}, {this, 3}};
  Child<KButton> _decomposeBtn{info_, "Button_yijianfenjie", &RuneDecomposeView::OnClickDecomposeBtn};
  Caption decomposeLabel_{_decomposeBtn, "label", 8519};
  View<KParticle> _decomposeParticle{this, "fx_ui_fuwen_fenjie"};
  bool isFilled_ = false;  // since it was shown, and he may have picked
};

// Runes for fragments.
class RuneExchangeView : public KContainer {
  CLASS(RuneExchangeView, KContainer);
  void SetData();
  void UpdataMaterialNum();

  void OnEnable() override;

 private:
  View<ItemGrid> _upgradeMaterialIcon{this, "Container_daibi"};
  Child<eng::Text> _chipNumLabel{this, "Label_txtshuliang"};
  Child<KScrollView> _runeScrollView{this, "ScrollView_fuwenliebiao"};
  Child<KList> _runeList{_runeScrollView, "mask/content", {.columns = 2}};
};

CONSTANTS(RuneViewType, RuneInlay = 0, RuneDecompose = 1, RuneExchange = 2);

// The runes: inlaid, broken up and bought. It is opened with a function, whose tab is the page, or with the page.
class RunePanel : public BasePanel {
  CLASS(RunePanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnRuneViewTabChange(int32_t tabIndex);

 private:
  Child<KButton> _closeBtn{this, "Container_top/Button_gunbi", &BasePanel::OnCloseBtnClick};
  Child<eng::Node> _tabNameImage{this, "Container_top/Container_yeqianming"};  // an image for each page
  View<RuneInlayView> _runeInlayView{this, "Container_fuwenxiangqian"};
  View<RuneDecomposeView> _runeDecomposeView{this, "Container_fuwenfenjie"};
  View<RuneExchangeView> _runeExchangeView{this, "Container_fuwenduihuan"};
};

}  // namespace ModuleRune
