/*
 * Declares the page of a type's other shapes and the row item that stands for one of them. The
 * page keeps the listed shapes and the marked one; the rows are filled from the first, and the
 * details, buttons and requests follow the second. An inactive shape shows the activation block
 * and an active one the feeding block, where PetFeeder sends through the page. Row items watch the
 * bag by themselves, so their dots and texts can change without a refill of the list.
 */
#pragma once
#include "features/pet/pets/PetFeeder.h"
#include "features/pet/pets/PetUpgradView.h"
#include "ui/kit/KToggle.h"
#include "ui/kit/lists/KScrollView.h"
#include "ui/models/ModelComponent.h"
#include "ui/widgets/artisticNumbers.h"
#include "ui/widgets/growing/SkillRow.h"

namespace ModulePet {

// One shape in the row of all.
class PetListItem : public ItemOf<Ref<PetSwitchShapeData>> {
  CLASS(PetListItem, KListItemBase);
  void OnEnable() override;
  void Refresh() override;
  // Changes the frame alone, so marking a row does not work out its texts and dot again.
  void ShowSelected(bool selected) override { frame_.show(selected); }

 private:
  // The count is left to a timer of zero delay and not made inside the bag's event.
  void onBagChanged() { startTimer(0, 0, &PetListItem::countMaterial); }
  void countMaterial();
  Child<eng::Text> name_{this, "Label_txtshizhuangmingzi"}, state_{this, "Label_txtpingjie"};
  View<IconContainer> icon_{this, "Container_wupin"};
  Child<eng::Node> frame_{this, "ScaleImage_sharedwupinliebiaodixuanzhong"}, dot_{this, "Image_sharedtishi"};
};

// The other shapes of the pet or the ride: the marked one above the row of all. It is activated, fed, given stars and
// sent out.
class PetSwitchShapeView : public KContainer {
  CLASS(PetSwitchShapeView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  void SetData(int32_t type);

  void UpdateSwitchShapePetData();
  void UpdateOnBattleState();
  void UpdateShowState();
  void UpdateActiveMaterials();
  void UpdateButtons();
  // Reads the marked shape without a check, so one has to be chosen before the call.
  bool CheckSuitNotice() const;
  void UpdateModelState(bool state);
  void UpdateEvolurionInfo(int32_t petId);

  void OnSelectedPetChange(KList* list, int32_t index);
  void OnClickOnBattleBtn();
  void OnHideToggle(bool isOn);
  void OnClickSkillIcon(int32_t index);
  void OnClickActivateBtn();
  void OnClickUpgradBtn();
  void OnClickPetEvolutionBtn();
  void OnSuitBtn();

 private:
  // The feeder does not listen to the events itself; the page passes the answers on.
  void onFed() { feeder_.onAnswer(); }
  void onRefused() { feeder_.onRefused(); }
  void send(int32_t itemId, int64_t pieces);
  // Swaps the marked shape without drawing anything. Callers select the row and call showMarked
  // afterwards, as mark does, or clear the page when they pass null.
  void choose(const Ref<PetSwitchShapeData>& shape);
  void mark(const Ref<PetSwitchShapeData>& shape);
  void showMarked();
  // Null when no shape can be activated or raised.
  Ref<PetSwitchShapeData> mostUrgent() const;
  std::vector<Ref<PetSwitchShapeData>> listed() const;
  void countAnew();  // after a change of his things

  // Members are built from top to bottom, so each node used as a parent has to stay above its
  // children.
  Child<eng::Node> basics_{this, "Container_jibenxinxi"};
  Child<eng::Text> fight_{basics_, "Container_zhanli/Label_txtzhanlishuzi"};
  Caption attributesTitle_{basics_, "Label_txtshuxingjiacheng", 11210};
  AttributeRows attributes_{basics_, "Container_shuxing", 4};
  Child<eng::Text> activationHint_{basics_, "Label_txtweijihuo"};
  Child<eng::Node> outMark_{basics_, "Image_yichuzhaniicon"};
  View<ModelComponent> model_{this, "Container_modle"};

  Child<eng::Node> growth_{this, "Container_huaxingxinxi"};
  Child<KButton> sendOut_{growth_, "Button_chuzhan", &PetSwitchShapeView::OnClickOnBattleBtn};
  Caption sendOutLabel_{sendOut_, "label", 11204};
  Caption hideCaption_{growth_, "Label_txtyingchang", 11205};
  Child<KToggle> hide_{growth_, "Toggle_quanxuan", &PetSwitchShapeView::OnHideToggle};
  View<ArtNumberList> stage_{growth_, "Container_jieduan/List_jieduan"};
  Child<eng::Text> name_{growth_, "Label_txtchongwumingzi"};
  SkillRow skills_{growth_, "Container_chibangjineng/Container_jinengxiao", 7, &PetSwitchShapeView::OnClickSkillIcon};
  View<StarLevelComponent> stars_{growth_, "Container_xingxing"};

  // Shares its place in the flow with feeding_: UpdateActiveMaterials shows one of the two,
  // depending on whether the shape is active.
  Child<eng::Node> activation_{growth_, "Container_jihuo"};
  Child<KProgressBar> activationBar_{activation_, "ProgressBar_jingyan"};
  Child<eng::Text> activationText_{activationBar_, "txtjingyan"};
  View<ItemGrid> activationMaterial_{activation_, "Container_wupin"};
  Child<KButton> activate_{activation_, "Button_jihuo", &PetSwitchShapeView::OnClickActivateBtn};
  Caption activateLabel_{activate_, "label", 11213};

  Child<eng::Node> feeding_{growth_, "Container_yijiantisheng"};
  // The binding points back to this page, which adds the type and the shape's id to what the
  // feeder wants to send.
  PetFeeder feeder_{this, "Container_huaxingxinxi/Container_yijiantisheng", "ProgressBar_jingyan",
                    bind(this, &PetSwitchShapeView::send)};
  DotButton starUp_{growth_, "Button_shengxing", &PetSwitchShapeView::OnClickUpgradBtn};
  DotButton evolve_{growth_, "Button_jinhua", &PetSwitchShapeView::OnClickPetEvolutionBtn};
  DotButton suit_{growth_, "Button_taozhuang", &PetSwitchShapeView::OnSuitBtn};
  Child<KScrollView> scroll_{growth_, "ScrollView_chongwuliebiao"};
  // The index it reports is used directly on _switchShapePetsList, so the list must be filled from
  // that vector and in its order.
  Child<KList> list_{scroll_, "mask/content", {.rows = 1}, &PetSwitchShapeView::OnSelectedPetChange};
  View<PetUpgradView> starView_{this, "Container_chongwushengxing"};

  // Counts from 1, as the panel passes its tab index plus one; 0 until SetData is called.
  int32_t _petType = 0;
  // What the rows stand for now. It may lag behind listed(), since countAnew rebuilds it only when
  // more shapes are listed.
  std::vector<Ref<PetSwitchShapeData>> _switchShapePetsList;
  Ref<PetSwitchShapeData> _curShowPetInfo;  // the marked one; none while there are no shapes
  // Cleared when the shape turns active and when another shape is chosen, so a late answer does
  // not rest the button for the wrong one.
  bool isActivating_ = false;               // he has asked for that
};

}  // namespace ModulePet
