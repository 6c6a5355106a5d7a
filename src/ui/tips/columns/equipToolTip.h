/*
 * Declares the tooltip of a piece of equipment: a column built from a head, two dividing lines, a
 * details area and an extras section, and the popup that can hold two such columns for a
 * comparison. The parts bind to nodes of the template by path, and the lists returned by
 * sections() and blocks() fix which of them take part in the column and in what order. The details
 * area hands the item data on to its own blocks, so a block has to stand in that list to be filled
 * and placed.
 */
#pragma once
#include "engine/Node.h"
#include "engine/ui/Text.h"
#include "items/kinds/EquipItemInfo.h"
#include "ui/dialogs/CommonPanel.h"
#include "ui/tips/columns/equipBlocks.h"
#include "ui/tips/columns/sections.h"
#include "ui/tips/columns/ToolTipColumn.h"
#include "ui/tips/toolTipsData.h"
#include "ui/widgets/items/IconContainer.h"

namespace ModuleCommonUI {

class EquipBaseInfoContainer : public PieceHead {
  CLASS(EquipBaseInfoContainer, PieceHead);
  void OnCreate() override;
  void fill() override;
  void RefreshInfoRelatedToEquipState();

 private:
  Child<eng::Node> wornMark_{this, "Image_yizhuangbei"};
  Child<eng::Text> totalScore_{this, "Container_info/Label_txtzonghepingfen"};
  Child<eng::Text> level_{this, "Container_info/Label_txtzhuangbeidengji"};
  // These two paths start at grid_, the cell that belongs to the base class. A base is constructed
  // before the members of its derived class, so the cell is already there when they bind.
  Child<eng::Node> frame_{grid_, "Container_yanse"};
  Child<eng::Text> strengthened_{grid_, "Label_txtdengji"};
};

class EquipDetailInfoContainer : public DetailArea {
  CLASS(EquipDetailInfoContainer, DetailArea);

 private:
  // The order here is the order from top to bottom: each block is placed below the summed height
  // of those before it, and one of zero height adds neither height nor gap.
  TipSections blocks() const override { return {base_, rarity_, enchant_, gems_, suit_, marriage_, soul_}; }
  View<EquipBasePropertyContainer> base_{content_, "Container_jichushuxing"};
  View<EquipRarityPropertyContainer> rarity_{content_, "Container_jipinshuxing"};
  View<EquipEnchantPropertyContainer> enchant_{content_, "Container_fumoshuxing"};
  View<EquipGemPropertyContainer> gems_{content_, "Container_baoshishuxing"};
  View<EquipSuitPropertyContainer> suit_{content_, "Container_taozhuangshuxing"};
  View<EquipMarryPropertyContainer> marriage_{content_, "Container_qinglvshuxing"};
  View<EquipCastSoulPropertyContainer> soul_{content_, "Container_zhulingshuxing"};
};

// Who may wear it and where, its description, its time, and what a guild gives for it.
class EquipExtraInfoContainer : public BasePropertyContainer {
  CLASS(EquipExtraInfoContainer, BasePropertyContainer);
  void fill() override;
  void FillPriceContent();
  void RefreshValidTimeText();
  void RemoveTimer();
  // The inherited version measures nothing by itself, so a section whose labels vary in height
  // needs its own.
  void RecalculatePropertySize() override;

 private:
  static void showOrHide(const Child<eng::Text>& label, const std::string& text);
  std::string descriptionText() const;
  std::string marriageText() const;
  int32_t legionScore() const;
  Child<eng::Node> kind_{this, "Container_jiben"};
  // The labels bind to kind_, which therefore has to be declared above them: members are
  // initialised in the order of their declaration. The same holds for price_ and its three parts.
  Child<eng::Text> vocation_{kind_, "Label_txtzhiye"};
  Child<eng::Text> part_{kind_, "Label_txtbuwei"};
  Child<eng::Text> description_{this, "Label_txtshuoming"};
  Child<eng::Text> timeLeft_{this, "Label_txtshijian"};
  Child<eng::Node> price_{this, "Container_jiage"};
  Caption priceTitle_{price_, "Label_txtjiage", 20784};
  View<IconContainer> currency_{price_, "Container_icon"};
  Child<eng::Text> amount_{price_, "Label_txtjinbishuliang"};
  Child<eng::Text> marriage_{this, "Label_txtqinglvguanxi"};
};

class EquipToolTipsView : public ToolTipColumn {
  CLASS(EquipToolTipsView, ToolTipColumn);
  EquipToolTipsView() : ToolTipColumn(-5, 25) {}
  void OnCreate() override;
  void fill() override;

 private:
  TipSections sections() const override { return {head_, firstLine_, details_, secondLine_, extras_}; }
  // The two pictures are left out of sections(), so they have no place in the order of the column.
  View<IconContainer> upperPicture_{this, "Container_xiangqingbg"};
  View<IconContainer> lowerPicture_{this, "Container_xiangqingbgdi"};
  View<EquipBaseInfoContainer> head_{this, "Container_jiben"};
  View<BasePropertyContainer> firstLine_{this, "Image_fengexian1"};
  View<EquipDetailInfoContainer> details_{this, "Container_miaoshu"};
  View<BasePropertyContainer> secondLine_{this, "Image_fengexian2"};
  View<EquipExtraInfoContainer> extras_{this, "Container_other"};
};

// The worn piece, behind the one that it is compared with.
class EquipToolTipsTopView : public EquipToolTipsView {
  CLASS(EquipToolTipsTopView, EquipToolTipsView);
  // Set in the body because hasButtons_ belongs to a base class and can't be named in the
  // initializer list here.
  EquipToolTipsTopView() { hasButtons_ = false; }
};

// Takes an EquipToolTipsDataWrapper.
class EquipToolTipsPanel : public CommonPopup {
  CLASS(EquipToolTipsPanel, CommonPopup);
  CONSTANT(Vec3, _OFFSET, 50, -250, 0);  // by which compared columns move apart
  void OnCreate() override;
  void SetData(const Value& data) override;

 private:
  static Ref<EquipItemInfo> wornToCompare(const EquipToolTipsDataWrapper& tip);
  Child<eng::Node> column_{this, "Container_zhuangbeitips"};
  // Unlike the View members elsewhere, these two are given no path, so they have to be assigned
  // before they are used.
  Handle<EquipToolTipsView> _normalView, _topView;
  Vec3 _defaultPosition;
};

}  // namespace ModuleCommonUI
