/*
 * Declares the view of one artifact and binds its controls to the nodes of the layout by their
 * paths. The nodes fall into three containers: two for waking, by condition or by material, and
 * one for an artifact that is already active. Members are constructed in the order of their
 * declaration, and many take an earlier one as their parent, so a container has to stay above its
 * children.
 */
#pragma once
#include "features/artifacts/artifactParts.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/widgets/stars.h"

namespace ModuleArtifact {

// The chosen artifact: how it wakes, or how it can be bettered.
class ArtifactInfoView : public KContainer {
  CLASS(ArtifactInfoView, KContainer);
  CONSTANT(int32_t, MAX_COST_MATERIAL, 2);
  KComponentEvent<int32_t> onClickStrengthBtn, onClickComposeBtn;  // with the artifact
  KComponentEvent<> onClickDecomposeBtn;
  void SetData(int32_t type, int32_t artifactId);
  void UpdateArtifactInfo();
  void UpdateCostMaterialData();
  void UpdateLevel();
  void UpdateCompose();
  void UpdateNotices();
  void UpgradeArtifact();  // its stars, without a question
  void OnBagItemUpdate(int32_t bagType);
  void OnClickUpgradeBtn();
  void OnClickActiveBtn();
  void OnClickStrengthBtn();
  void OnClickComposeBtn();
  void OnClickDecomposeBtn();

  void OnCreate() override;
  void OnEnable() override;

 private:
  // One slot of the material list: the grid and the label inside it that shows how many are owned.
  struct Material {
    // The label is looked up below the grid, so the grid must be declared, and thereby
    // constructed, before it.
    Material(ChildOrigin from, const std::string& path) : grid(from, path), count(grid, "Label_txtshuzi") {}
    View<ItemGrid> grid;
    Child<eng::Text> count;
  };
  // Expects _artifactData to be set; its callers make sure of that.
  void showActivation();

  RulesButton _tipsBtn{this, "Button_sharedwenhao", 64104, TipsDirection::Left};
  DotButton _upgradBtn{this, "Button_sengxing", &ArtifactInfoView::OnClickUpgradeBtn};
  View<StarLevelComponent> _starLevel{this, "Container_xingxing"};
  View<ArtifactModel> _artifactIcon{this, "Container_icon"};
  Child<eng::Node> _unActivedImage{this, "Image_weikaiqisuo"};
  Child<eng::Text> _levelLabel{this, "Label_txtdengji"};
  Child<eng::Text> _nameLabel{this, "Label_txtshenqimingzi"};
  // The number of entries has to match MAX_COST_MATERIAL. The drawing loop runs over the whole
  // array, and each slot needs its node.
  Material _costMaterial[MAX_COST_MATERIAL] = {{this, "Container_jihuocailiao0"}, {this, "Container_jihuocailiao1"}};
  Child<eng::Node> _conditionActiveContainer{this, "Container_tiaojianjihuo"};
  Child<eng::Text> _conditionLabel{_conditionActiveContainer, "Label_txtwenzi"};
  // The buttons of the two activation containers have the same node name and the same handler.
  // Only the parent tells them apart.
  DotButton _conditionActiveBtn{_conditionActiveContainer, "Button_jihuo", &ArtifactInfoView::OnClickActiveBtn};
  Caption conditionActiveLabel_{_conditionActiveBtn.button, "label", 40606};
  Child<eng::Node> _materialActiveContainer{this, "Container_cailiaojihuo"};
  View<ItemGrid> _costItemGrid{_materialActiveContainer, "Container_wupin"};
  DotButton _materialActiveBtn{_materialActiveContainer, "Button_jihuo", &ArtifactInfoView::OnClickActiveBtn};
  Caption materialActiveLabel_{_materialActiveBtn.button, "label", 40606};
  Child<eng::Node> _activedContainer{this, "Container_yijingjihuo"};
  DotButton _strengthBtn{_activedContainer, "Button_qianghua", &ArtifactInfoView::OnClickStrengthBtn};
  Caption strengthLabel_{_strengthBtn.button, "label", 5010};
  DotButton _composeBtn{_activedContainer, "Button_ronghe", &ArtifactInfoView::OnClickComposeBtn};
  Caption composeLabel_{_composeBtn.button, "label", 200005};
  DotButton _decomposeBtn{_activedContainer, "Button_yijianfenjie", &ArtifactInfoView::OnClickDecomposeBtn};
  Caption decomposeLabel_{_decomposeBtn.button, "label", 8519};
  // This label and the next share their last name, so the path includes the container.
  Child<eng::Text> _composeAttrLabel{this, "Container_rongheshuxing/Label_txtshuxing"};
  Child<eng::Text> _baseAttrLabel{this, "Container_jichushuxing/Label_txtshuxing"};
  int32_t _artifactType = 0;
  int32_t _artifactId = 0;
  // Empty until an artifact has been found, which is why the handlers test it first. The object is
  // shared with ArtifactDataManager, so updates made there are seen here without copying.
  Ref<ArtifactData> _artifactData;
};

}  // namespace ModuleArtifact
