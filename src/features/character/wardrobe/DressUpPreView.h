/*
 * Binds the page of a whole type to its nodes: basics_ for what the type brings, growth_ for its
 * level, the essence and the way to the break-down window. The owner calls SetData with a type,
 * and the handlers below then keep the page current. _roleDressUpData is the object the data
 * manager holds, so a count written into its material is not private to this view.
 */
#pragma once
#include "features/character/wardrobe/DressUpBreakDownView.h"
#include "features/character/wardrobe/dressUpLook.h"
#include "features/character/wardrobe/RoleDressUpData.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/widgets/DotButton.h"
#include "ui/widgets/growing/AttributeRows.h"
#include "ui/widgets/growing/GrowthBar.h"

namespace ModuleRoleInfo {

// All that the dress-ups of one type bring together, and the level of the type, which an essence raises. Spare pieces are
// broken down into it.
class DressUpPreView : public KContainer {
  CLASS(DressUpPreView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  void SetData(int32_t dressUpType);

  void UpdateDressUpData(int32_t dressUpType);
  void UpdateBattle();
  void InitAdditionAttributeData();
  void InitDressUpAdditionData();
  void UpdateMaterialNum(int32_t dressUpType);
  void UpdateDressUpModel();
  void OnClickBreakDownBtn();
  void OnClickCloseBreakDownViewBtn();
  void OnClickUpgradeBtn();

 private:
  // Carries the essence in the bag over into the type's data, but only if the count differs from
  // the one seen last.
  void onThingsChanged();

  // The handler runs when the window is closed and brings the model back.
  View<DressUpBreakDownView> breakDown_{this, "Container_zhuangbeifenjie",
                                        &DressUpPreView::OnClickCloseBreakDownViewBtn};
  Child<eng::Node> basics_{this, "Container_jibenxinxi"};
  Child<eng::Text> name_{basics_, "Container_name/Label_txtchibangmingzi"};
  Child<eng::Text> fight_{basics_, "Container_zhanli/Label_txtzhanlishuzi"};
  Caption attributesTitle_{basics_, "Label_txtshuxingjiacheng", 2320};
  AttributeRows attributes_{basics_, "Container_shuxing", 4};
  DressUpLook look_{this};

  Child<eng::Node> growth_{this, "Container_tisheng"};
  Child<eng::Node> additions_{growth_, "Container_shizhuangdengjijiacheng"};
  Child<eng::Text> additionsTitle_{additions_, "Label_txtshizhuangdengjijiacheng"};
  // The path begins at additions_, so the repeated name means something inside that node and not
  // the node itself.
  AttributeRows addedByLevel_{additions_, "Container_shizhuangdengjijiacheng", 3,
                              {.value = "Label_txtshuxing", .gain = "Label_txtjiacheng"}};
  Child<eng::Text> level_{growth_, "Label_txtjingyandengji"};
  GrowthBar bar_{growth_, "ProgressBar_jingyan", 2384};
  // Has no text of its own until SetData sets the one that belongs to the type.
  RulesButton help_{growth_, "Button_sharedwenhao", 0};
  Child<KButton> breakDownButton_{growth_, "Button_yifufenjie", &DressUpPreView::OnClickBreakDownBtn};
  Child<eng::Text> breakDownLabel_{breakDownButton_, "label"};
  DotButton upgrade_{growth_, "Button_tisheng", &DressUpPreView::OnClickUpgradeBtn};
  Caption upgradeLabel_{upgrade_.button, "label", 2317};

  int32_t _dressUpType = 1;
  // The count found in the bag by the last onThingsChanged. It serves to notice a change; what is
  // drawn comes from the material's StackCount.
  int64_t essenceInBag_ = 0;
  Ref<RoleDressUpData> _roleDressUpData;  // none before the type's first report
};

}  // namespace ModuleRoleInfo
