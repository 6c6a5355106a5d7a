/*
 * Declares the popup in which one shape is given its next star. The owner shows it and then passes
 * the shape to SetData; from then on it redraws itself whenever a promotion is reported or the
 * player's things change. It keeps a reference to the shape and reads the current values from it
 * at each redraw.
 */
#pragma once
#include "features/pet/PetSwitchShapeData.h"
#include "ui/dialogs/PopupView.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/widgets/DotButton.h"
#include "ui/widgets/growing/AttributeRows.h"
#include "ui/widgets/growing/GrowthBar.h"
#include "ui/widgets/items/ItemGrid.h"
#include "ui/widgets/stars.h"

namespace ModulePet {

// The stars of one shape: what the next one adds and takes.
class PetUpgradView : public PopupView {
  CLASS(PetUpgradView, PopupView);
  void OnEnable() override;
  void SetData(const Ref<PetSwitchShapeData>& shape);
  // The common entry for a redraw. The three updates below it read the shape unchecked, so they
  // should be reached through here.
  void SwitchShapePetStarUpgrade();
  void UpdateStarLevel();
  void InitAdditionAttributeData();
  void UpdateUpgradeMaterial();
  void OnClickUpgradeBtn();

 private:
  // Both this and the back button below lead to the popup's own closing.
  Child<KButton> close_{this, "Button_gunbitanchuang", &PopupView::OnClickCloseBtn};
  Child<KButton> back_{this, "Container_caidan/Button_anniuback", &PopupView::OnClickCloseBtn};
  Caption title_{this, "Label_txtTitle", 11289};
  Child<eng::Text> name_{this, "Label_txttaozhuangmingzi"};
  View<StarLevelComponent> stars_{this, "Container_xingxing"};
  Child<eng::Node> attributes_{this, "Container_shuxingtaozhuang"};
  Caption attributesTitle_{attributes_, "Label_txtshuxingjiacheng", 11287};
  Caption attributesCaption_{attributes_, "Label_txtshuxing", 11287};
  AttributeRows rows_{attributes_, "Container_shuxing", 5};
  RulesButton help_{attributes_, "Button_sharedwenhao", 11290};
  Child<eng::Node> growth_{this, "Container_yijiantisheng"};
  GrowthBar bar_{growth_, "ProgressBar_jingyan", 11251};
  View<ItemGrid> material_{growth_, "Container_wupin"};
  DotButton upgrade_{growth_, "Button_yijiantisheng", &PetUpgradView::OnClickUpgradeBtn};
  // Hangs on the button within upgrade_, which must therefore be declared above it.
  Caption upgradeLabel_{upgrade_.button, "label", 11288};

  Ref<PetSwitchShapeData> _curShowPetInfo;  // none before it is shown first
};

}  // namespace ModulePet
