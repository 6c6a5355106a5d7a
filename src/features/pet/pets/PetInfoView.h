/*
 * Binds the page for the pet or ride itself to named UI nodes: basics_ holds its looks and
 * figures, growth_ its feeding, skills, special materials and buttons. PetFeeder passes food on
 * through send, and the answers come back to it through onFed and onRefused. The stage on show is
 * kept apart from the pet's own data, because the player may browse to another one. Opening the
 * shapes is left to the owner, which listens to onSwitchBtnClicked.
 */
#pragma once
#include "features/pet/pets/PetFeeder.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/kit/KToggle.h"
#include "ui/models/ModelComponent.h"
#include "ui/widgets/artisticNumbers.h"
#include "ui/widgets/effects/KParticle.h"
#include "ui/widgets/growing/AttributeRows.h"
#include "ui/widgets/growing/GrowthBar.h"
#include "ui/widgets/growing/SkillRow.h"
#include "ui/widgets/growing/SpecialMaterials.h"
#include "ui/widgets/stars.h"

namespace ModulePet {

// The pet or the ride itself. The player browses its stages, and sends it out in any that it has reached.
class PetInfoView : public KContainer {
  CLASS(PetInfoView, KContainer);
  KComponentEvent<> onSwitchBtnClicked;
  // The owner passes in what a tap on Button_huaxing leads to; in PetPanel that is openShapes.
  void react(Callback<void()> onShapes) { onSwitchBtnClicked.AddListener(onShapes); }

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  // Types count from 1: PetPanel passes its tab index plus one, so tab 0 asks for type 1.
  void SetData(int32_t type);

  void UpdatePetInfo();
  void PromotePetInfo();
  void UpdateDevourInfo();
  void UpdateOnBattleState();
  void UpdateShowState();
  void UpdateBattle();
  void UpdateSpecialMaterials();
  void UpdateSkillList();
  void UpdateNotices();
  void OnBagChanged(int32_t bagType);
  void UpdateModelState(bool state);
  void PetLevelUpgrade();

  void OnClickOnBattleBtn();
  void OnHideToggle(bool isOn);
  void OnClickSkillIcon(int32_t index);
  void OnClickSpecialMaterialIcon(int32_t index);
  void OnClickDevourBtn();

 private:
  bool takeData();
  void send(int32_t itemId, int64_t pieces);
  void onFed() { feeder_.onAnswer(); }
  void onRefused() { feeder_.onRefused(); }
  // The argument is a step and not a stage: the left arrow passes -1, the right one 1.
  void browse(int32_t by);
  void showGrowth();
  void showStage();
  void arrangeButtons();
  void countAnew();  // what his things and his level allow

  // C++ builds members in the order of their declaration, so a parent such as basics_ or growth_
  // must stay above the children that take it.
  Child<eng::Node> basics_{this, "Container_jibenxinxi"};
  Child<eng::Text> fight_{basics_, "Container_zhanli/Label_txtzhanlishuzi"};
  Caption attributesTitle_{basics_, "Label_txtshuxingjiacheng", 11210};
  AttributeRows attributes_{basics_, "Container_shuxing", 4};
  View<StarLevelComponent> stars_{basics_, "Container_jieduan/Container_xingxing"};
  View<ArtNumberList> stage_{basics_, "Container_jieduan/List_jieduan"};
  Child<eng::Node> outMark_{basics_, "Image_yichuzhaniicon"};
  Child<eng::Text> name_{basics_, "Label_txtchongwumingzi"};
  View<KDummyButton> earlier_{basics_, "Image_sharedArrow_left", [this] { browse(-1); }};
  View<KDummyButton> later_{basics_, "Image_sharedArrow_right", [this] { browse(1); }};
  Caption hideCaption_{basics_, "Label_txtyingchang", 11205};
  Child<KToggle> hide_{basics_, "Toggle_quanxuan", &PetInfoView::OnHideToggle};
  View<ModelComponent> model_{this, "Container_modle"};

  Child<eng::Node> growth_{this, "Container_shengjixinxi"};
  Child<eng::Text> devourLevel_{growth_, "Label_txtdengji"};
  GrowthBar devourBar_{growth_, "ProgressBar_chongwujingyan", 11251};
  Child<eng::Node> notOwned_{growth_, "Label_txtweihuode"};
  DotButton shapes_{growth_, "Button_huaxing", [this] { onSwitchBtnClicked.Invoke(); }};
  Child<KButton> sendOut_{growth_, "Button_chuzhan", &PetInfoView::OnClickOnBattleBtn};
  Caption sendOutLabel_{sendOut_, "label", 11204};
  Caption skillsTitle_{growth_, "Container_chibangjineng/Label_txtjineng", 11206};
  SkillRow skills_{growth_, "Container_chibangjineng/Container_jinengxiao", 5, &PetInfoView::OnClickSkillIcon};
  Caption specialTitle_{growth_, "Container_xianyu/Label_txtxianyu", 11207};
  SpecialMaterials special_{growth_, "Container_xianyu/Container_wupin", 3, &PetInfoView::OnClickSpecialMaterialIcon};
  RulesButton help_{growth_, "Container_chibangjingyan/Button_sharedwenhao", 11280};
  // The feeder knows neither the type nor the pet. It calls send through this binding, and the
  // page adds what the request needs. The binding holds a pointer to the page, which is sound
  // because the feeder is a member and ends with it.
  PetFeeder feeder_{this, "Container_shengjixinxi", "Container_chibangjingyan/ProgressBar_jingyan",
                    bind(this, &PetInfoView::send)};
  DotButton devour_{growth_, "Button_tunshi", &PetInfoView::OnClickDevourBtn};
  // The caption hangs on the button inside the DotButton, so devour_ has to be built first.
  Caption devourLabel_{devour_.button, "label", 11209};
  View<KParticle> levelUp_{growth_, "fx_ui_juese_chenggong_pet"};

  int32_t _petType = 0;
  Ref<PetData> _petData;  // none before its first report
  // While isBrowsing_ holds, this may differ from the stage in _petData.
  int32_t _curShowStage = 0;
  bool isBrowsing_ = false;    // he looks at another stage than his pet's
  Vec3 besideDevour_, alone_;  // places of the feeding button
};

}  // namespace ModulePet
