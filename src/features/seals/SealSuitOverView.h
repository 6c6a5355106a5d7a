/*
 * Declares the popup that surveys the suits, with one kind of item for a suit and another for a
 * step of it. On the left of the data flow stands _suitList: choosing a suit there fills
 * _suitAttrList, the slots of the figure and the score. The items only draw their own record and
 * hold no state beyond their widgets.
 */
#pragma once
#include "features/seals/SealDataManager.h"
#include "features/seals/SealInlayView.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/widgets/artisticNumbers.h"

namespace ModuleSeals {

// A suit, with the number of its pieces that the player owns.
class SealSuitItem : public ItemOf<Ref<GameData::shengyin_suit>> {
  CLASS(SealSuitItem, KListItemBase);
  void Refresh() override;
  // Selection changes only the frame; the contents that follow it are filled by SealSuitOverView.
  void ShowSelected(bool selected) override { _selectedImage.show(selected); }

 private:
  Child<eng::Text> _nameText{this, "Label_txttaozhuangmingcheng"};
  Child<eng::Text> _numText{this, "Label_txttaozhuangshuliang"};
  Child<eng::Node> _selectedImage{this, "ScaleImage_sharedxuanzhongkuang"};
};

// What so many pieces give.
class SealSuitAttrItem : public ItemOf<Ref<Modules::Data::SuitAttrData>> {
  CLASS(SealSuitAttrItem, KListItemBase);
  // Must agree with the labels listed for _arrtText, since Refresh writes to every one of them.
  // Attribute lines beyond this number aren't shown.
  CONSTANT(int32_t, MAX_ATTR_NUM, 4);
  void Refresh() override;

 private:
  Child<eng::Text> _scoreText{this, "Label_txtpingfen"};
  Child<eng::Text> _arrtText[MAX_ATTR_NUM] = {{this, "Label_txtshuxing0"},
                                              {this, "Label_txtshuxing1"},
                                              {this, "Label_txtshuxing2"},
                                              {this, "Label_txtshuxing3"}};
};

// The suits of seals, with their steps and their pieces.
class SealSuitOverView : public PopupView {
  CLASS(SealSuitOverView, PopupView);
  // Fills the suits and chooses the first; with no suits the rest is left as it was.
  void SetData();
  // Reached by a click and also from SetData. The index must be that of an item in _suitList.
  void OnClickSuitItem(KList* list, int32_t index);

  void OnCreate() override;
  // Filled at each enabling, so the counts of pieces follow the bags and the first suit is chosen
  // again.
  void OnEnable() override { SetData(); }

 private:
  // The mask, the return button and the close button all end in the same handler.
  View<KDummyButton> _maskBtn{this, "ScaleImage_sharedZhezhao", &PopupView::OnClickCloseBtn};
  Child<eng::Node> lists_{this, "Container_shengyinliebiao"};
  Child<KButton> _returnBtn{lists_, "Button_fanhui", &PopupView::OnClickCloseBtn};
  Caption returnLabel_{_returnBtn, "label", 64021};
  Child<eng::Node> suits_{lists_, "Container_taozhuangliebiao"};
  Caption suitsLabel_{suits_, "Label_txttaozhuangliebiao", 63063};
  Child<KScrollView> _suitScrollView{suits_, "ScrollView_taozhuang"};
  // Lies inside the scroll view above, so that one must be declared first. Its clicks choose the
  // suit.
  Child<KList> _suitList{_suitScrollView, "mask/content", &SealSuitOverView::OnClickSuitItem};
  Child<eng::Node> steps_{lists_, "Container_taozhuangshuxing"};
  Caption stepsLabel_{steps_, "Label_txttaozhuangshuxing", 2972};
  Child<KScrollView> _suitAttrScrollView{steps_, "ScrollView_taozhuangshuxing"};
  // Has no click handler: the steps are only for reading.
  Child<KList> _suitAttrList{_suitAttrScrollView, "mask/content"};

  Child<eng::Node> figure_{this, "Container_shengyinge"};
  Child<KButton> _closeBtn{figure_, "Button_gunbitanchuang", &PopupView::OnClickCloseBtn};
  Caption title_{figure_, "Label_txttaozhuanngzonglan", 63061};
  Child<eng::Node> _sealIconContainer{figure_, "Container_shengyinkong"};
  // Collected once in OnCreate. The entry at i shows part i + 1, or 0 if the chosen suit lacks
  // that part.
  std::vector<Handle<SealInlayIcon>> sealInlayIconList;
  Child<eng::Node> score_{figure_, "Container_shengyinpingfenxiaoxi"};
  Caption scoreLabel_{score_, "Label_txtshengyinzongpingfen", 63026};
  RulesButton _tipsBtn{score_, "Button_tishianniu", 63158, TipsDirection::TopRight};
  View<ArtNumberList> _scoreList{score_, "List_score"};
};

}  // namespace ModuleSeals
