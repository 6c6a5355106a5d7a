/*
 * Declares the attribute blocks that a tooltip of equipment stacks. The blocks made of plain text
 * derive from AttributeBlock, name their labels in the constructor and supply the contents in
 * fill. The gem block holds a list instead: it builds one data wrapper for each slot, and a list
 * item draws each wrapper.
 */
#pragma once
#include "engine/Node.h"
#include "engine/ui/Text.h"
#include "items/kinds/EquipItemInfo.h"
#include "items/kinds/HeartLockEquipItemInfo.h"
#include "ui/tips/columns/sections.h"
#include "ui/tips/toolTipsData.h"
#include "ui/widgets/artisticNumbers.h"
#include "ui/widgets/items/IconContainer.h"

namespace ModuleCommonUI {

// The blocks of attributes in the tooltip of equipment, from the top.

class EquipBasePropertyContainer : public AttributeBlock {
  CLASS(EquipBasePropertyContainer, AttributeBlock);
  EquipBasePropertyContainer() : AttributeBlock("Label_txtjichushuxingtitle", "Label_txtjichushuxing", 2310) {}
  void fill() override;
  std::string GetStrengthenAttr() const;
  void RecalculatePropertySize() override;

 private:
  // Its lines stand beside those of lines_, so both need the same spacing. Empty unless the piece
  // is worn and strengthened.
  Child<eng::Text> strengthened_{this, "Label_txtqianghuashuxing"};
};

// Reads the attributes of the piece itself if the player has it, else those meant for a preview.
// Lines and colors go together by index.
class EquipRarityPropertyContainer : public AttributeBlock {
  CLASS(EquipRarityPropertyContainer, AttributeBlock);
  EquipRarityPropertyContainer() : AttributeBlock("Label_txtjipinshuxingbiaoti", "Label_txtjipinshuxing") {}
  void fill() override;
};

// Gets lines just for a piece that the player has.
class EquipEnchantPropertyContainer : public AttributeBlock {
  CLASS(EquipEnchantPropertyContainer, AttributeBlock);
  EquipEnchantPropertyContainer() : AttributeBlock("Label_txtfumoshuxingbiaoti", "Label_txtfumoshuxing", 21601) {}
  void fill() override;
};

CONSTANTS(GemSlotState, Empty = 0, Occupied = 1, Locked = 2);

// One row of the gem list. With the fields at 0 it is an open slot without a gem; slotsOf sets
// either the gem and its effect or the VIP level.
class EquipGemPropertyDataWrapper : public Object {
  CLASS(EquipGemPropertyDataWrapper, Object);
  FIELD(0, int32_t, slotState);
  FIELD(0, int32_t, vipLevel);  // that opens the slot; 0: it is a plain one
  // Stays 0 if the gem has no table row; the row then shows no attributes.
  FIELD(0, int32_t, EffectId);
  FIELD(0, int32_t, GemItemId);
};

// Draws a slot with a gem, an empty one or one that needs a VIP level. Refresh sets or clears each
// part, so nothing of a former record remains.
class EquipGemPropertyItem : public ItemOf<Ref<EquipGemPropertyDataWrapper>> {
  CLASS(EquipGemPropertyItem, KListItemBase);
  void Refresh() override;

 private:
  std::string attributeText() const;
  View<IconContainer> quality_{this, "Container_yanse"};
  View<IconContainer> icon_{this, "Container_icon"};
  Child<eng::Node> lock_{this, "Image_sharedsuo"};
  Child<eng::Node> vipMark_{this, "Image_v"};
  View<ArtNumberList> vipLevel_{this, "List_VIP"};
  Caption empty_{this, "Label_txtweixiangqian", 200023};
  Child<eng::Text> name_{this, "Label_txtbaoshimingzi"};
  Child<eng::Text> attributes_{this, "Label_txtshuxing"};
};

// Hides itself when the piece has no slots or its kind takes no gems, and then skips its layout.
class EquipGemPropertyContainer : public BasePropertyContainer {
  CLASS(EquipGemPropertyContainer, BasePropertyContainer);
  using Slots = std::vector<Ref<EquipGemPropertyDataWrapper>>;
  void fill() override;
  void RecalculatePropertySize() override;

 private:
  static EquipGemPropertyContainer::Slots slotsOf(const EquipItemInfo& piece);
  Caption title_{this, "Label_txtbaoshishuxing", 200022};
  Child<KList> slots_{this, "List_shuxing", {.columns = 1, .gapBelow = 10}};
};

// No text id for the title here: fill composes it from the name of the suit and the number of
// parts worn.
class EquipSuitPropertyContainer : public AttributeBlock {
  CLASS(EquipSuitPropertyContainer, AttributeBlock);
  EquipSuitPropertyContainer() : AttributeBlock("Label_txtfumoshuxingbiaoti", "Label_txtshuxing") {}
  void fill() override;

 private:
  Child<eng::Text> counts_{this, "Label_txtjianshu"};  // line by line beside the attributes
};

// Visible for a token with both names set, in the contexts that marriageTokenOf accepts.
class EquipMarryPropertyContainer : public AttributeBlock {
  CLASS(EquipMarryPropertyContainer, AttributeBlock);
  EquipMarryPropertyContainer() : AttributeBlock("Label_txtqinglvshuxingbiaoti", "Label_txtqinglvshuxing", 200020) {}
  void fill() override;
};

class EquipCastSoulPropertyContainer : public AttributeBlock {
  CLASS(EquipCastSoulPropertyContainer, AttributeBlock);
  EquipCastSoulPropertyContainer()
      : AttributeBlock("Label_txtzhulingshuxingbiaoti", "Label_txtzhulingshuxing", 67513) {}
  void fill() override;
};

// The stack of a tooltip as a heart lock, where its marriage is shown; else none.
Ref<HeartLockEquipItemInfo> marriageTokenOf(const ItemToolTipsDataWrapper& tip);

}  // namespace ModuleCommonUI
