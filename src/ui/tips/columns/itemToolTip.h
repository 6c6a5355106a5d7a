/*
 * Declares the tooltip column for items, the sections in it and the popup around it. The popup
 * owns one column view and passes it a uniform wrapper, whatever form its own data had. The column
 * lists its sections from the name and cell down to the buying part. Sections with text of varying
 * height bring their own RecalculatePropertySize, and the view has one too, to place itself
 * together with its buttons.
 */
#pragma once
#include "engine/ui/Text.h"
#include "ui/dialogs/CommonPanel.h"
#include "ui/tips/columns/ItemBuyInfoContainer.h"
#include "ui/tips/columns/sections.h"
#include "ui/tips/columns/ToolTipColumn.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleCommonUI {

// Name, cell, type and level; for an appearance also whether the player has it.
class ItemBaseInfoContainer : public BasePropertyContainer {
  CLASS(ItemBaseInfoContainer, BasePropertyContainer);
  void OnCreate() override;
  void fill() override;

 private:
  int32_t requiredLevel() const;
  static std::string stateOf(int32_t kind, int32_t key);
  Child<eng::Text> name_{this, "Label_txtjichushuxing"};
  View<ItemGrid> grid_{this, "Container_wupin"};
  Child<eng::Text> type_{this, "Label_txtleixing"};
  Child<eng::Text> level_{this, "Label_txtdengji"};
  Child<eng::Text> state_{this, "Label_txtzhuangtai"};
};

class ItemDescInfoContainer : public DetailArea {
  CLASS(ItemDescInfoContainer, DetailArea);
  void fill() override;
  void RecalculatePropertySize() override;

 private:
  // Called by the timer that fill() starts, so it takes no arguments and reads the stack that is
  // shown at that moment.
  void showTimeLeft();
  // Empty because this area writes its two labels itself and overrides both methods in which
  // DetailArea walks its blocks.
  TipSections blocks() const override { return {}; }
  Child<eng::Text> text_{content_, "Label_txtmiaoshu"};
  Child<eng::Text> timeLeft_{content_, "Label_txttishishijian"};
};

// Where the item is to be had.
class ItemChannelContainer : public BasePropertyContainer {
  CLASS(ItemChannelContainer, BasePropertyContainer);
  void fill() override;
  void RecalculatePropertySize() override;

 private:
  Child<eng::Text> text_{this, "Label_txtchanditujing"};
};

class ItemToolTipsView : public ToolTipColumn {
  CLASS(ItemToolTipsView, ToolTipColumn);
  ItemToolTipsView() : ToolTipColumn(20, 20) {}
  void OnCreate() override;
  void fill() override;
  void RecalculatePropertySize() override;

 private:
  TipSections sections() const override {
    // An entry may be hidden, as buyLine_ is outside the mall; its RectSize is then empty and
    // Locater leaves it where it is.
    return {head_, firstLine_, description_, secondLine_, channel_, buyLine_, buy_};
  }
  View<ItemBaseInfoContainer> head_{this, "Container_jiben"};
  View<BasePropertyContainer> firstLine_{this, "Image_miaoshufengexian"};
  View<ItemDescInfoContainer> description_{this, "Container_miaoshu"};
  View<BasePropertyContainer> secondLine_{this, "Image_qudaofengexian"};
  View<ItemChannelContainer> channel_{this, "Container_qudao"};
  View<BasePropertyContainer> buyLine_{this, "Image_goumaifengexian"};
  View<ItemBuyInfoContainer> buy_{this, "Container_goumai"};
  // Both are taken in OnCreate and just read afterwards, as the fixed origin from which each
  // layout starts.
  Vec2 templateAt_;
  float templateButtonsWidth_ = 0;
};

// The tooltip of all items that have none of their own. Its ToolTipsDataWrapper holds an item id, a kind or a stack.
class ItemToolTipsPanel : public CommonPopup {
  CLASS(ItemToolTipsPanel, CommonPopup);
  void SetData(const Value& data) override;

 private:
  View<ItemToolTipsView> column_{this, "Container_tips"};
};

}  // namespace ModuleCommonUI
