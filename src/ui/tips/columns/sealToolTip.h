/*
 * Declares the seal tooltip: a popup with one column, in which lines part the head, a details area
 * with four attribute blocks and an extras section. The attribute blocks differ in their labels,
 * their titles and the data they read, and share creation and measuring through AttributeBlock.
 * The details area passes data and layout on to its blocks along the list that blocks() returns.
 */
#pragma once
#include "engine/Node.h"
#include "engine/ui/Text.h"
#include "ui/dialogs/CommonPanel.h"
#include "ui/tips/columns/sections.h"
#include "ui/tips/columns/ToolTipColumn.h"

namespace ModuleCommonUI {

class SealBaseInfoContainer : public PieceHead {
  CLASS(SealBaseInfoContainer, PieceHead);
  void fill() override;

 private:
  // These two come on top of what PieceHead already provides for a piece: its name, its cell and
  // the marks for better and worse.
  Child<eng::Text> totalScore_{this, "Container_info/Label_txtzonghepingfen"};
  Child<eng::Text> level_{this, "Container_info/Label_txtzhuangbeidengji"};
};

class SealBasePropertyContainer : public AttributeBlock {
  CLASS(SealBasePropertyContainer, AttributeBlock);
  // The last argument is the text id of a title that doesn't depend on the seal, so it is written
  // once at creation.
  SealBasePropertyContainer() : AttributeBlock("Label_txtjichushuxingtitle", "Label_txtjichushuxing", 63045) {}
  void fill() override;
};

class SealSeniorPropertyContainer : public AttributeBlock {
  CLASS(SealSeniorPropertyContainer, AttributeBlock);
  SealSeniorPropertyContainer() : AttributeBlock("Label_txtjipinshuxingbiaoti", "Label_txtjipinshuxing", 63046) {}
  void fill() override;
};

class SealSpecialPropertyContainer : public AttributeBlock {
  CLASS(SealSpecialPropertyContainer, AttributeBlock);
  // A fixed title is enough even for seals without such an effect, since show() hides title and
  // lines together.
  SealSpecialPropertyContainer() : AttributeBlock("Label_txtteshushuxingbiaoti", "Label_txtteshushuxing", 200035) {}
  void fill() override;
};

class SealSuitPropertyContainer : public AttributeBlock {
  CLASS(SealSuitPropertyContainer, AttributeBlock);
  // No title id here: the title is the name of the suit, which fill() writes for each seal.
  SealSuitPropertyContainer() : AttributeBlock("Label_txttaozhuangshuxingbiaoti", "Label_txtshuxing") {}
  void fill() override;
};

class SealDetailInfoContainer : public DetailArea {
  CLASS(SealDetailInfoContainer, DetailArea);

 private:
  // Hidden blocks leave no hole. If a seal has just base and suit lines, suit_ is placed one GapY
  // below base_.
  TipSections blocks() const override { return {base_, senior_, special_, suit_}; }
  View<SealBasePropertyContainer> base_{content_, "Container_jichushuxing"};
  View<SealSeniorPropertyContainer> senior_{content_, "Container_jipinshuxing"};
  View<SealSpecialPropertyContainer> special_{content_, "Container_teshushuxing"};
  View<SealSuitPropertyContainer> suit_{content_, "Container_taozhuangshuxing"};
};

class SealExtraInfoContainer : public BasePropertyContainer {
  CLASS(SealExtraInfoContainer, BasePropertyContainer);
  void fill() override;
  // Needed because the hint varies in length and may be hidden, so the height of the section isn't
  // fixed.
  void RecalculatePropertySize() override;

 private:
  // Has to stay above part_, which binds to it during construction.
  Child<eng::Node> kind_{this, "Container_jiben"};
  Child<eng::Text> part_{kind_, "Label_txtbuwei"};
  Child<eng::Text> hint_{this, "Label_txtshuoming"};
};

class SealToolTipsView : public ToolTipColumn {
  CLASS(SealToolTipsView, ToolTipColumn);
  SealToolTipsView() : ToolTipColumn(18, 25) {}

 private:
  // This order runs from top to bottom; the lines are sections of the plain base type and are
  // listed like the rest.
  TipSections sections() const override { return {head_, firstLine_, details_, secondLine_, extras_}; }
  View<SealBaseInfoContainer> head_{this, "Container_jiben"};
  View<BasePropertyContainer> firstLine_{this, "Image_fengexian1"};
  View<SealDetailInfoContainer> details_{this, "Container_miaoshu"};
  View<BasePropertyContainer> secondLine_{this, "Image_fengexian2"};
  View<SealExtraInfoContainer> extras_{this, "Container_other"};
};

// The tooltip of a seal. Takes an ItemToolTipsDataWrapper.
class SealToolTipsPanel : public CommonPopup {
  CLASS(SealToolTipsPanel, CommonPopup);
  void SetData(const Value& data) override;

 private:
  View<SealToolTipsView> _sealToolTipsView{this, "Container_zhuangbeitips"};
};

}  // namespace ModuleCommonUI
