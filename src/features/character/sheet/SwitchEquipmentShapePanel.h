/*
 * Lays out a panel in which one shape out of a list is looked at, worn, activated or raised. The
 * list reports a pick to its handler with an index, and the three buttons below the growth node
 * report to handlers of their own. Widgets find their nodes by a path below their parent: name,
 * fight values, attributes and the worn mark hang under one node, buttons, material and list under
 * another. The shapes and the chosen one are kept here between calls.
 */
#pragma once
#include "features/character/wardrobe/shapeItems.h"
#include "ui/kit/lists/KScrollView.h"
#include "ui/models/ModelComponent.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/DotButton.h"
#include "ui/widgets/growing/AttributeRows.h"
#include "ui/widgets/growing/GrowthBar.h"

namespace ModuleRoleInfo {

// The other shapes that a type of appearance equipment can take. The tab of its function says which type.
class SwitchEquipmentShapePanel : public BasePanel {
  CLASS(SwitchEquipmentShapePanel, BasePanel);
  void OnCreate() override;
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnRoleInfoChange(int32_t index);
  void InitData(int32_t index);

  void UpdateSwitchEquipmentInfo();
  void UpdateBattle();
  void UpdateNormalMaterials();
  void InitAdditionAttributeData();
  void UpdateLevel();
  void UpdateEquipmentAvatar();
  void UpdateEquipmentPutOnState();
  void UpdateEquipmentList();
  void UpdateActiveLimit();

  void OnSelectedEquipmentChange(KList* list, int32_t index);
  void OnClickPutOnBtn();
  void OnClickActiveBtn();
  void OnClickUpgradeBtn();

 private:
  using Shapes = std::vector<Ref<RoleSwitchShapeEquipmentData>>;
  Shapes listed() const;
  void countMaterials();
  void raise();

  // Members are built in the order in which they are declared, and many take an earlier one as
  // their parent. basics_, nextFight_, growth_, wear_ and scroll_ must therefore stay above the
  // widgets that name them.
  Child<KButton> close_{this, "Container_top/Button_gunbi", &BasePanel::ClosePanel};
  Child<eng::Node> basics_{this, "Container_huaxing/Container_jibenxinxi"};
  Child<eng::Text> name_{basics_, "Label_txtchibangmingzi"};
  Child<eng::Text> fight_{basics_, "Container_zhanli/Label_txtzhanlishuzi"};
  Child<eng::Node> nextFight_{basics_, "Container_xiajizhanli"};
  // The fight value above has a node of the same name, so the path has to start at nextFight_ to
  // reach this one.
  Child<eng::Text> nextFightLabel_{nextFight_, "Label_txtzhanlishuzi"};
  Child<eng::Text> notOwned_{basics_, "Label_txtweihuode"};
  Caption attributesTitle_{basics_, "Label_txtshuxingjiacheng", 2320};
  AttributeRows attributes_{basics_, "Container_shuxing", 6};
  Child<eng::Node> wornMark_{basics_, "Image_yichuandaiicon"};
  View<ModelComponent> model_{this, "Container_huaxing/Container_modle"};

  Child<eng::Node> growth_{this, "Container_huaxing/Container_huaxingjihuo"};
  Child<KButton> wear_{growth_, "Button_chuandai", &SwitchEquipmentShapePanel::OnClickPutOnBtn};
  Child<eng::Text> wearLabel_{wear_, "label"};
  View<StarLevelComponent> stars_{growth_, "Container_xingxing"};
  View<ItemGrid> material_{growth_, "Container_wupin"};
  GrowthBar bar_{growth_, "ProgressBar_jingyan", 2384, 2323};
  DotButton activate_{growth_, "Button_jihuo", &SwitchEquipmentShapePanel::OnClickActiveBtn};
  // It hangs on the button inside the DotButton, so activate_ must be declared first.
  Caption activateLabel_{activate_.button, "label", 2324};
  DotButton raise_{growth_, "Button_tisheng", &SwitchEquipmentShapePanel::OnClickUpgradeBtn};
  Caption raiseLabel_{raise_.button, "label", 2317};
  Child<KScrollView> scroll_{growth_, "ScrollView_zhuangbei"};
  Child<KList> list_{scroll_, "mask/content", {.rows = 1}, &SwitchEquipmentShapePanel::OnSelectedEquipmentChange};

  int32_t _equipType = 0, _curSelectEquipmentIndex = 0;
  Shapes shapes_;
  Ref<RoleSwitchShapeEquipmentData> _showRoleEquipmentInfo;  // none while there are no shapes
};

}  // namespace ModuleRoleInfo
