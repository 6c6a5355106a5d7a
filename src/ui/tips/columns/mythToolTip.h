/*
 * Declares the column for a piece of myth equipment, its sections and its popup. The column
 * consists of a head, two lines and a details area, through which the two attribute blocks get
 * their data. These blocks bring the paths of their labels and their own fill(), while creation
 * and measuring come from AttributeBlock.
 */
#pragma once
#include "engine/Node.h"
#include "engine/ui/Text.h"
#include "items/kinds/mythEquipment.h"
#include "ui/dialogs/CommonPanel.h"
#include "ui/tips/columns/sections.h"
#include "ui/tips/columns/ToolTipColumn.h"

namespace ModuleCommonUI {

// The tooltip of what myth beasts wear. It also serves stacks of the scripts, whose objects it asks by "S_" functions.

class MythEquipBaseInfoContainer : public PieceHead {
  CLASS(MythEquipBaseInfoContainer, PieceHead);
  void fill() override;
  // Judges by quality alone. Whether the piece is forbidden or already worn is for the caller to
  // check.
  bool CanEquip(int32_t bagAnimalId, int32_t part_id, const Ref<MythEquipItemInfo>& equipInfo) const;

 private:
  // Relies on showPiece() having run before it: where there is nothing to compare it returns
  // without touching the marks.
  void showOwnPiece(const Ref<MythEquipItemInfo>& piece);
  Child<eng::Node> wornMark_{this, "Image_yizhuangbei"};
  Child<eng::Text> part_{this, "Container_info/Label_txtbuwei"};
};

class MythEquipBasePropertyContainer : public AttributeBlock {
  CLASS(MythEquipBasePropertyContainer, AttributeBlock);
  // The title is the same for each piece, so its text id is given here and written once at
  // creation.
  MythEquipBasePropertyContainer() : AttributeBlock("Label_txtjichushuxingtitle", "Label_txtjichushuxing", 2310) {}
  void fill() override;
};

class MythEquipRarityPropertyContainer : public AttributeBlock {
  CLASS(MythEquipRarityPropertyContainer, AttributeBlock);
  // No title id, because this title depends on the quality of the piece and on whether it is
  // owned; showRare() writes it at each fill.
  MythEquipRarityPropertyContainer() : AttributeBlock("Label_txtjipinshuxingbiaoti", "Label_txtjipinshuxing") {}
  void fill() override;
};

class MythEquipDetailInfoContainer : public DetailArea {
  CLASS(MythEquipDetailInfoContainer, DetailArea);

 private:
  // When rarity_ is hidden for want of lines, it adds neither height nor gap to the area.
  TipSections blocks() const override { return {base_, rarity_}; }
  View<MythEquipBasePropertyContainer> base_{content_, "Container_jichushuxing"};
  View<MythEquipRarityPropertyContainer> rarity_{content_, "Container_jipinshuxing"};
};

class MythEquipToolTipsView : public ToolTipColumn {
  CLASS(MythEquipToolTipsView, ToolTipColumn);
  MythEquipToolTipsView() : ToolTipColumn(-5, 25) {}

 private:
  // Unlike the columns for equipment and seals, this one has no section after the second line.
  TipSections sections() const override { return {head_, firstLine_, details_, secondLine_}; }
  View<MythEquipBaseInfoContainer> head_{this, "Container_jiben"};
  View<BasePropertyContainer> firstLine_{this, "Image_fengexian1"};
  View<MythEquipDetailInfoContainer> details_{this, "Container_miaoshu"};
  View<BasePropertyContainer> secondLine_{this, "Image_fengexian2"};
};

class MythEquipToolTipsPanel : public CommonPopup {
  CLASS(MythEquipToolTipsPanel, CommonPopup);
  void SetData(const Value& data) override;

 private:
  View<MythEquipToolTipsView> _normalView{this, "Container_zhuangbeitips"};
};

}  // namespace ModuleCommonUI
