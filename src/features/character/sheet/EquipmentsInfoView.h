#pragma once
#include <map>

#include "features/character/RoleEquipmentData.h"
#include "net/ServerWatch.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/models/ModelComponent.h"
#include "ui/widgets/DotButton.h"
#include "ui/widgets/effects/KParticle.h"
#include "ui/widgets/effects/KParticleExtend.h"
#include "ui/widgets/growing/AttributeRows.h"
#include "ui/widgets/growing/FeedingMaterials.h"
#include "ui/widgets/growing/GrowthBar.h"
#include "ui/widgets/growing/SkillRow.h"
#include "ui/widgets/growing/SpecialMaterials.h"

namespace ModuleRoleInfo {

// The page of one type of appearance equipment: its look, attributes and skills, and its levels, which experience from
// materials raises. Special materials are used beside that, one after the other as long as there are any.
class EquipmentsInfoView : public KContainer {
  CLASS(EquipmentsInfoView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  void SetData(int32_t equipType);

  void UpdateEquipmentInfo();
  void UpdateBattle();
  void UpdateExp();
  void InitAdditionAttributeData();
  void UpdateSkillList();
  void UpdateSpecialMaterials();
  void UpdateNormalMaterials();
  void UpdateEquipmentAvatar();
  void UpdateEquipmentPutOnState();
  void UpdateSwitchEquipNotice();
  void UpdateLevel();
  void UpdateEquipmentState(bool state);
  void EquipmentLevelUpgrade();

  void OnClickPutOnBtn();
  void OnClickSwitchShapeBtn();
  void OnClickSkillIcon(int32_t index);

  // ---- levels (EquipmentsInfoView.upgrade.cpp)
  void InitNormalMaterialsData();
  void OnClickNormalMaterialIcon(int32_t slot);
  void OnClickUpgardeBtn();
  void OnClickAutoUpgradeBtn();
  void UpgradeEquipmentInfo();
  void OnClickSpecialMaterialIcon(int32_t slot);
  void CheckTimer();

 private:
  bool takeData();
  void countMaterials();
  LevellingRun::Step use(int32_t itemId, int64_t pieces);
  void send(int32_t itemId, int64_t pieces);
  void showRun(LevellingRun::State state);
  void onRefused();
  void useSpecial();
  KParticleExtend& glowOf(int32_t slot);

  Child<eng::Node> basics_{this, "Container_jibenxinxi"};
  Child<eng::Text> fight_{basics_, "Container_zhanli/Label_txtzhanlishuzi"};
  Caption attributesTitle_{basics_, "Label_txtshuxingjiacheng", 2320};
  AttributeRows attributes_{basics_, "Container_shuxing", 4};
  Child<eng::Node> wornMark_{basics_, "Image_yichuandaiicon"};
  View<ModelComponent> model_{this, "Container_modle"};

  Child<eng::Node> growth_{this, "Container_tisheng"};
  DotButton shapes_{growth_, "Button_huaxing", &EquipmentsInfoView::OnClickSwitchShapeBtn};
  Child<KButton> wear_{growth_, "Button_chuandai", &EquipmentsInfoView::OnClickPutOnBtn};
  Child<eng::Text> wearLabel_{wear_, "label"};
  Child<eng::Text> specialTitle_{growth_, "Container_xianyu/Label_txtxianyu"};
  SpecialMaterials special_{growth_, "Container_xianyu/Container_wupin", 3,
                            &EquipmentsInfoView::OnClickSpecialMaterialIcon};
  std::map<int32_t, Ref<KParticleExtend>> glows_;  // by the slot that has been used
  FeedingMaterials materials_{growth_, "Container_wupin", 3, &EquipmentsInfoView::OnClickNormalMaterialIcon};
  Caption skillsTitle_{growth_, "Container_chibangjineng/Label_txtjineng", 2313};
  SkillRow skills_{growth_, "Container_chibangjineng/Container_jinengxiao", 5, &EquipmentsInfoView::OnClickSkillIcon};
  Child<eng::Node> experience_{growth_, "Container_chibangjingyan"};
  Child<eng::Text> level_{experience_, "Label_txtdengji"};
  GrowthBar bar_{experience_, "ProgressBar_jingyan", 2384};
  RulesButton help_{experience_, "Button_sharedwenhao", 2322};
  Child<KButton> upgrade_{growth_, "Button_tisheng", &EquipmentsInfoView::OnClickUpgardeBtn};
  Caption upgradeLabel_{upgrade_, "label", 2317};
  DotButton autoUpgrade_{growth_, "Button_yijiantisheng", &EquipmentsInfoView::OnClickAutoUpgradeBtn};
  Child<eng::Text> autoLabel_{autoUpgrade_.button, "label"};
  View<KParticle> levelUp_{growth_, "fx_ui_juese_chenggong"};

  int32_t _equipType = 0;                     // 0: none
  Ref<RoleEquipmentData> _roleEquipmentInfo;  // none before its first report
  int32_t curIdx = -1;    // the special material that is being used
  int32_t toBeUsed_ = 0;  // of it
  ServerWatch server_;
  LevellingRun::State shownRun_ = LevellingRun::State::Idle;
  LevellingRun run_{this,
                    {.use = bind(this, &EquipmentsInfoView::use),
                     .send = bind(this, &EquipmentsInfoView::send),
                     .show = bind(this, &EquipmentsInfoView::showRun)}};
};

}  // namespace ModuleRoleInfo
