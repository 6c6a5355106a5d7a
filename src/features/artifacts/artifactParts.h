#pragma once
#include "assets/Loan.h"
#include "features/artifacts/ArtifactData.h"
#include "ui/dialogs/PopupView.h"
#include "ui/widgets/DotButton.h"
#include "ui/widgets/growing/NextValueRows.h"
#include "ui/widgets/widgets.h"

namespace ModuleArtifact {

// Where an artifact is seen, as a moving effect. The newest one wins.
class ArtifactModel : public KContainer {
  CLASS(ArtifactModel, KContainer);
  void Show(const std::string& path);

 private:
  void attach(eng::Node* model);
  std::string path_;
  Loan<eng::Node> model_;
};

// The head of a view that lies over the panel to better one artifact.
class ArtifactPopup : public PopupView {
  CLASS(ArtifactPopup, PopupView);
  void SetData(int32_t artifactId);  // an unknown one changes nothing
  void UpdateArtifactData();

 protected:
  virtual void refresh() = 0;
  void offerMaterials() const;  // the player has too few: shall he go where they are found?

  Child<eng::Node> info_{this, "Container_jibenxinxi"};
  Ref<ArtifactData> _artifactData;

 private:
  Child<KButton> _closeBtn{info_, "Button_gunbitanchuang", &PopupView::OnClickCloseBtn};
  Child<KButton> _returnBtn{info_, "Button_fanhui", &PopupView::OnClickCloseBtn};
  Caption returnLabel_{_returnBtn, "label", 72521};
  Child<eng::Text> _nameLabel{info_, "Label_txtshenqimingzi"};
  Child<eng::Text> _levelLabel{info_, "Label_txtdengji"};
  View<ArtifactModel> _icon{info_, "Container_icon"};
  int32_t _artifactId = 0;
};

// The price in one of the artifacts' currencies, beside what the player owns of it.
class ArtifactAutoUpdateNumItem : public KContainer {
  CLASS(ArtifactAutoUpdateNumItem, KContainer);
  KComponentEvent<> updateNumItem;
  void react(Callback<void()> onUpdate) { updateNumItem.AddListener(onUpdate); }
  void SetData(int32_t itemId, int32_t needNum);
  void UpdateNum();

  void OnEnable() override;

 private:
  View<ItemGrid> _itemGrid{this, ""};
  Child<eng::Text> _numLabel{this, "Label_txtxiaohao"};
  int32_t _id = -1;
  int32_t _needNum = 0;
};

// Strengthening: four attributes with their next values.
class ArtifactStrengthenView : public ArtifactPopup {
  CLASS(ArtifactStrengthenView, ArtifactPopup);
  CONSTANT(int32_t, MAX_ATTR_NUM, 4);
  void UpdateStrengthCostItemInfo();
  void UpdateArtifactAttrData(int32_t curEffect, int32_t nextEffect);
  void UpdateNumItem();
  void OnBagItemUpdate(int32_t bagType);
  void OnClickStrengthenBtn();

  void OnEnable() override;

 protected:
  void refresh() override { UpdateStrengthCostItemInfo(); }

 private:
  Caption title_{info_, "Label_txtshenqiqianghua", 64018};
  DotButton _strengthenBtn{info_, "Button_qianghua", &ArtifactStrengthenView::OnClickStrengthenBtn};
  Caption strengthenLabel_{_strengthenBtn.button, "label", 5010};
  View<ArtifactAutoUpdateNumItem> _costItem{info_, "Container_jinghun", &ArtifactStrengthenView::UpdateNumItem};
  NextValueRows attributes_{info_, "Container_shuxing", MAX_ATTR_NUM};
};

// Fusion.
class ArtifactComposeView : public ArtifactPopup {
  CLASS(ArtifactComposeView, ArtifactPopup);
  void UpdateArtifactComposeInfo();
  void OnClickComposeBtn();

  void OnEnable() override;

 protected:
  void refresh() override { UpdateArtifactComposeInfo(); }

 private:
  Caption title_{info_, "Label_txtshenqiqianghua", 64020};
  DotButton _composeBtn{info_, "Button_ronghe", &ArtifactComposeView::OnClickComposeBtn};
  Caption composeLabel_{_composeBtn.button, "label", 200005};
  View<ItemGrid> _costItem{info_, "Container_jinghun"};
  Child<eng::Text> _costLabel{_costItem, "Label_txtxiaohao"};
  Child<eng::Text> _attrDesLabel{info_, "Label_txtshuxing"};
};

// "5/20", coloured by whether it is enough.
std::string ownedOfNeeded(int64_t owned, int64_t needed);

}  // namespace ModuleArtifact
