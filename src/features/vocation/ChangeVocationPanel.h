/*
 * Lays out the windows for raising a vocation level: one panel for ordinary levels, which come by
 * tasks, one for senior levels, which come by stars, a panel for a single star and one that shows
 * success. VocationPanel takes the opening data, and its subclasses pass a level through showLevel
 * to their view's SetData. Stars travel as Ref<VocationStageData>, so items and tips hold on to
 * the star itself. Widgets are members bound by node path, and a parent must be declared before
 * its children, because C++ initialises members in the order of declaration.
 */
#pragma once
#include "features/quest/TaskInfoData.h"
#include "features/vocation/VocationDataManager.h"
#include "ui/dialogs/PanelCloseButton.h"
#include "ui/dialogs/PopupView.h"
#include "ui/models/ModelComponent.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/widgets.h"

namespace ModuleChangeVocation {

// ---- The ordinary levels, which come by tasks

// Asks whether to pay for all tasks at once.
class ChangeVocationComfirmComponent : public PopupView {
  CLASS(ChangeVocationComfirmComponent, PopupView);
  void OnCreate() override;
  // The caller supplies the price: this class adds no field for a task or a level, so it has
  // nothing from which to work the amount out.
  void SetData(int32_t costNum);

 private:
  void OnClickComfirmBtn();

  // A Caption gets its text id here. The amount in cost_ is a plain eng::Text, as it is known only
  // once SetData is called.
  Caption title_{this, "Label_txtzhongjieliansheng", 33013};
  Caption question_{this, "Label_txtneirong0", 200012};
  Caption explanation_{this, "Label_txtneirong1", 200013};
  View<IconContainer> costIcon_{this, "Container_ziyuanbiicon"};
  Child<eng::Text> cost_{this, "Label_txtshuliang"};
  // The corner button and the cancel button share the inherited close handler, so confirm_ is the
  // one button that reaches a method of this class.
  Child<KButton> close_{this, "Button_gunbitanchuang", &PopupView::OnClickCloseBtn};
  Child<KButton> cancel_{this, "Button_quxiao", &PopupView::OnClickCloseBtn};
  // Takes cancel_ as its parent and so has to stay below it; the same goes for confirm_ and its
  // label.
  Caption cancelLabel_{cancel_, "label", 17798};
  Child<KButton> confirm_{this, "Button_queding", &ChangeVocationComfirmComponent::OnClickComfirmBtn};
  Caption confirmLabel_{confirm_, "label", 17797};
};

// Two halves under one root: info_ holds what the level brings, progress_ the task on the way to
// it. The button handlers get no arguments, so the level and the task they act on are kept in
// _vocationLevel and _taskInfoData.
class ChangeVocationView : public KContainer {
  CLASS(ChangeVocationView, KContainer);
  // Sizes attributeLines_, whose initialiser names one label for each element. The constant, that
  // list and the labels in the layout have to change together; a fifth attribute has no line of
  // its own.
  CONSTANT(int32_t, MAX_ATTR_NUM, 4);
  // Sizes pieceLines_ in the same way, for the labels that end in 0 to 3.
  CONSTANT(int32_t, MAX_EQUIP_NUM, 4);
  void OnCreate() override;
  void OnEnable() override;
  void SetData(int32_t vocationLevel);  // the one that he strives for
  void UpdateVocation();
  void UpdateTask();
  void OnClickOneKeyCompleteBtn();
  void OnClickGoToBtn();
  void OnClickChangeVocationBtn();
  void HideChangeVocationBtn();  // the task stands there
  void ShowChangeVocationBtn();  // in place of the task

 private:
  void showTask();
  void showButtons(bool isTask);

  // Skills, attributes, pieces and shapes each have a container below this node, so hiding one
  // container takes its caption and its lines along.
  Child<eng::Node> info_{this, "Container_zhuanzhixinxi"};
  View<IconContainer> picture_{info_, "Container_bg"};
  Child<eng::Text> now_{info_, "Label_txtdangqianzhiyedengji"};
  Child<eng::Text> next_{info_, "Label_txtxiayijizhiyedengji"};
  Child<eng::Node> skills_{info_, "Container_jinengtisheng"};
  Caption skillsCaption_{skills_, "Label_txtjihuobeidongjineng", 27002};
  // Slots and icons pair up by index: skillIcons_[1] is looked up below skillSlots_[1]. A third
  // skill would need a slot, an icon and a place in slotPlaces_.
  Child<eng::Node> skillSlots_[2]{{skills_, "Container_jinengtubiao0"}, {skills_, "Container_jinengtubiao1"}};
  View<IconContainer> skillIcons_[2]{{skillSlots_[0], "Container_icon"}, {skillSlots_[1], "Container_icon"}};
  Child<eng::Node> attributes_{info_, "Container_shuxingtisheng"};
  Caption attributesCaption_{attributes_, "Label_txtshuxingtisheng", 27003};
  Child<eng::Text> attributeLines_[MAX_ATTR_NUM]{{attributes_, "Label_txtshuxing0"},
                                                 {attributes_, "Label_txtshuxing1"},
                                                 {attributes_, "Label_txtshuxing2"},
                                                 {attributes_, "Label_txtshuxing3"}};
  Child<eng::Node> pieces_{info_, "Container_jiesuoxinzhuangbei"};
  Caption piecesCaption_{pieces_, "Label_txtjiesuoxinzhuangbei", 27004};
  Child<eng::Text> pieceLines_[MAX_EQUIP_NUM]{{pieces_, "Label_txttaozhuang0"},
                                              {pieces_, "Label_txttaozhuang1"},
                                              {pieces_, "Label_txttaozhuang2"},
                                              {pieces_, "Label_txttaozhuang3"}};
  Child<eng::Node> shapes_{info_, "Container_huaxing"};
  Caption shapesCaption_{shapes_, "Label_txtkaifanghuaxing", 27005};
  // One label for the names of the shapes together, where attributes and pieces have a label for
  // each line.
  Child<eng::Text> shapeNames_{shapes_, "Label_txthuaxingshuoming"};

  Child<eng::Node> progress_{this, "Container_zhuanzhijindu"};
  // The task and its buttons hang below this node, but reached_ hangs directly on progress_, so
  // the mark of success can stand while the stage is hidden.
  Child<eng::Node> stage_{progress_, "Container_zhuanzhijieduan"};
  Child<eng::Text> stageName_{stage_, "Label_txtjieduan"};
  Child<eng::Image> stageDone_{stage_, "Image_yiwanchengicon"};
  Caption taskCaption_{stage_, "Label_txtdangqianrenwu", 27009};
  Child<eng::Text> task_{stage_, "Label_txtrenwuneirong"};
  // kOptional, like change_ below: a layout may do without the node, so code here can't count on
  // it.
  Child<eng::Image> ornament_{stage_, "Image_sharedfenleizhuangshi", kOptional};
  Child<KButton> payAll_{stage_, "Button_yijianwancheng", &ChangeVocationView::OnClickOneKeyCompleteBtn};
  Caption payAllLabel_{payAll_, "label", 27006};
  Child<KButton> goTo_{stage_, "Button_likeqianwang", &ChangeVocationView::OnClickGoToBtn};
  // Plain text without a fixed id, unlike payAllLabel_, so the wording has to be set by code.
  Child<eng::Text> goToLabel_{goTo_, "label"};
  Child<KButton> change_{stage_, "Button_zhuanzhi", &ChangeVocationView::OnClickChangeVocationBtn, kOptional};
  Child<eng::Image> reached_{progress_, "Image_tzhuanzhichenggong"};
  // Part of this view and not a panel of its own, so it can't be seen while the view is hidden.
  View<ChangeVocationComfirmComponent> question_{this, "Container_tishikuang"};

  // These have to be read before anything is moved, or a shifted position would be taken for the
  // template's. With the buttons at x = 100 and x = 300, for example, the middle is x = 200.
  Vec3 slotPlaces_[2], goToPlace_, middle_;  // in the template; the middle of the two buttons
  int32_t _vocationLevel = 0;
  Ref<TaskInfoData> _taskInfoData;
};

// Both panels close when the player's vocation level changes.
class VocationPanel : public BasePanel {
  CLASS(VocationPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnVocationTabChange(int32_t tabIndex);
  void UpdateVocateLevel();

 protected:
  // Protected, as the class is of use only through a subclass that owns a view. The subclass picks
  // the tab: 0 for the ordinary levels, 4 for the senior ones.
  explicit VocationPanel(int32_t firstTab) : firstTab_(firstTab) {}
  // The step in which the two panels differ. It is pure virtual and must not be called from this
  // class's constructor, when the subclass and its view don't exist yet.
  virtual void showLevel(int32_t vocationLevel) = 0;

 private:
  const int32_t firstTab_;  // where it was not opened as a function
  // Not optional, so the layout of either subclass needs a close button at this path.
  View<PanelCloseButton> close_{this, "Container_top/Button_gunbi"};
};

// Adds just the view and the starting tab; opening, tabs and closing are left to VocationPanel.
class ChangeVocationPanel : public VocationPanel {
  CLASS(ChangeVocationPanel, VocationPanel);
  ChangeVocationPanel() : VocationPanel(0) {}

 private:
  void showLevel(int32_t vocationLevel) override { view_->SetData(vocationLevel); }
  View<ChangeVocationView> view_{this, "Container_zhuanzhi"};
};

// Shows him on his new level, for a few seconds.
class ChangeVocationSuccessPanel : public BasePanel {
  CLASS(ChangeVocationSuccessPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  // The name and the figure are both looked up below this node, so moving it in the layout breaks
  // all three.
  Child<eng::Node> body_{this, "Container_zhuanzhichenggong/Container_zhuanchangdonghua"};
  Child<eng::Text> name_{body_, "Label_txtzhuanzhidengji"};
  View<ModelComponent> figure_{body_, "Container_modle"};
};

// ---- The senior levels, which come by stars

class VocationStageItem : public KContainer {
  CLASS(VocationStageItem, KContainer);
  void SetData(const Ref<VocationStageData>& stageData);
  // Gets no argument, so the star it acts on has to come from _stageData, which must be filled
  // before a click can mean anything.
  void OnClickItemBtn();

 private:
  Child<eng::Node> pictures_{this, "Container_tubiao"};       // one for each state
  Child<eng::Node> line_{this, "Container_line", kOptional};  // that leads to it, in pieces
  // Bound to the same node as pictures_, so the star's picture is itself the area to click. Hiding
  // that node takes the button away too.
  View<KDummyButton> button_{this, "Container_tubiao", &VocationStageItem::OnClickItemBtn};
  Ref<VocationStageData> _stageData;
};

// Takes the stars of one level as a whole list, which VocationDataManager has already sorted. It
// declares no fields, so nothing is remembered here from one call to the next.
class VocationStageComponent : public KContainer {
  CLASS(VocationStageComponent, KContainer);
  CONSTANT(int32_t, MAX_VOCATION_STAGE_NUM, 12);
  void SetData(const VocationDataManager::Stages& stageData);
};

// Shows a senior level: the functions it opens, two boards of stars and what the change still
// needs. UpdateVocationStage and the button's handler get no level, so _vocationLevel has to be
// set before they run.
class SeniorChangeVocationView : public KContainer {
  CLASS(SeniorChangeVocationView, KContainer);
  CONSTANT(int32_t, MAX_OPEN_FUNCTION_NUM, 4);
  // Sizes stars_ and counts boards, not stars; the limit of 12 stars belongs to
  // VocationStageComponent.
  CONSTANT(int32_t, MAX_VOCATION, 2);
  void OnEnable() override;
  void SetData(int32_t vocationLevel);
  void UpdateVocationInfo(int32_t vocationLevel);
  void UpdateVocationStage();
  void OnClickChangeVocationBtn();

 private:
  // Three plain integers that the compiler can't tell apart: the number lit, the number there are,
  // then the level. With 3 of 12 stars lit, the call begins with 3, 12.
  void showNeeds(int32_t lit, int32_t stars, int32_t neededLevel);

  Child<eng::Text> now_{this, "Label_txtdangqianzhiyedengji"};
  Child<eng::Text> next_{this, "Label_txtxiayijizhiyedengji"};
  Child<eng::Text> functions_[MAX_OPEN_FUNCTION_NUM]{{this, "Container_jiesuogongneng0/Label_txtjiesuogongneng"},
                                                     {this, "Container_jiesuogongneng1/Label_txtjiesuogongneng"},
                                                     {this, "Container_jiesuogongneng2/Label_txtjiesuogongneng"},
                                                     {this, "Container_jiesuogongneng3/Label_txtjiesuogongneng"}};
  View<VocationStageComponent> stars_[MAX_VOCATION]{{this, "Container_zhuanzhijingdu0"},
                                                    {this, "Container_zhuanzhijingdu1"}};
  Child<eng::Node> needs_{this, "Container_zhuanzhiyaoqiu"};
  Child<eng::Text> needsTitle_{needs_, "Label_txtzhuanzhiyaoqiu"};
  Child<eng::Text> needsStars_{needs_, "Label_txtjihuotiaojian"};
  Child<eng::Text> needsText_{needs_, "Label_txtzhuanzhixianzhi"};
  Child<eng::Text> needsHint_{needs_, "Label_txtzhuanzhitishi"};
  Child<eng::Image> reached_{this, "Image_tzhuanzhichenggong"};
  Child<KButton> change_{this, "Button_zhuanzhi", &SeniorChangeVocationView::OnClickChangeVocationBtn};
  Caption changeLabel_{change_, "label", 25146};
  int32_t _vocationLevel = 0;
};

// The senior twin of ChangeVocationPanel: the same node path, but another view behind it and 4 as
// the starting tab.
class SeniorChangeVocationPanel : public VocationPanel {
  CLASS(SeniorChangeVocationPanel, VocationPanel);
  SeniorChangeVocationPanel() : VocationPanel(4) {}

 private:
  void showLevel(int32_t vocationLevel) override { view_->SetData(vocationLevel); }
  View<SeniorChangeVocationView> view_{this, "Container_zhuanzhi"};
};

// ---- One star

class ChangeVocationTipsView : public KContainer {
  CLASS(ChangeVocationTipsView, KContainer);
  // The class is bound to three nodes of ChangeVocationTipsPanel: a lit star, a star to light and
  // one that is short of material. Their layouts needn't have the same children, hence kOptional
  // on several below.
  void SetData(const Ref<VocationStageData>& stageData);

 private:
  void OnClickActiveBtn();
  void OnClickCloseBtn();
  std::string costText() const;

  Child<KButton> close_{this, "Button_gunbitanchuang", &ChangeVocationTipsView::OnClickCloseBtn, kOptional};
  Child<eng::Text> title_{this, "Label_txttitle"};
  Child<eng::Text> attributes_{this, "Label_txtshuxing"};
  Child<eng::Text> cost_{this, "Label_txttianminghunshi", kOptional};
  Child<eng::Text> description_{this, "Label_txtmiaoshu"};
  Child<KButton> light_{this, "Button_dianlliangxingdian", &ChangeVocationTipsView::OnClickActiveBtn, kOptional};
  // Optional along with its parent: where light_ is missing, there is nothing to look the label up
  // in.
  Child<eng::Text> lightLabel_{light_, "label", kOptional};
  Caption costCaption_{this, "Label_txtdianliangxiaohao", 27050, kOptional};
  Caption attributesCaption_{this, "Label_txtjiachengshuxing", 200014, kOptional};
  Ref<VocationStageData> _stageData;
};

// Stands beside the star's own tips when material is short, and offers both buying and lighting.
// It is used in one place, and none of its children is optional.
class ChangeVocationTipsShopView : public KContainer {
  CLASS(ChangeVocationTipsShopView, KContainer);
  void OnCreate() override;
  void SetData(const Ref<VocationStageData>& stageData);

 private:
  void OnClickBuyBtn();
  void OnClickActiveBtn();
  void OnClickCloseBtn();

  Child<KButton> close_{this, "Button_gunbitanchuang", &ChangeVocationTipsShopView::OnClickCloseBtn};
  Child<eng::Text> name_{this, "Label_txtwupinming"};
  View<ItemGrid> cell_{this, "Container_wupin"};
  Child<eng::Text> description_{this, "Label_txthunshibuzu"};
  Child<KButton> buy_{this, "Button_shangchenggoumai", &ChangeVocationTipsShopView::OnClickBuyBtn};
  Caption buyLabel_{buy_, "label", 13123};
  Child<KButton> light_{this, "Button_shiyongjingyan", &ChangeVocationTipsShopView::OnClickActiveBtn};
  Caption lightLabel_{light_, "label", 27048};
  Ref<VocationStageData> _stageData;
};

// Holds three layouts for the same star. showStar gets no argument, so star_ has to be set before
// it is called.
class ChangeVocationTipsPanel : public BasePanel {
  CLASS(ChangeVocationTipsPanel, BasePanel);
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  void showStar();

  View<KDummyButton> shade_{this, "ScaleImage_sharedZhezhao", &BasePanel::ClosePanel};
  View<ChangeVocationTipsView> lit_{this, "Container_yidianliangtips"};
  View<ChangeVocationTipsView> toLight_{this, "Container_dianliangtips"};
  // Parent of shortInfo_ and shop_, so showing or hiding this node does it for the pair.
  Child<eng::Node> short_{this, "Container_jingyandianliangtips"};  // of material
  // The same node name as toLight_, but looked up below short_, so these are two different nodes.
  View<ChangeVocationTipsView> shortInfo_{short_, "Container_dianliangtips"};
  View<ChangeVocationTipsShopView> shop_{short_, "Container_shangchenggoumaitips"};
  Ref<VocationStageData> star_;
};

}  // namespace ModuleChangeVocation
