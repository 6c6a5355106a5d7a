/*
 * Declares the cast soul tab: a strip of pieces, a middle view for the chosen one, and the list of
 * stair bonuses inside it. SoulView links the strip to the middle view through EquipmentChanged.
 * The middle view turns the table rows of the stairs into SoulStairAttrWrapper records, and each
 * SoulStairAttrListItem draws one of them.
 */
#pragma once
#include "features/forge/worn/partStrips.h"
#include "items/bag/EquipBagGrid.h"
#include "ui/dialogs/RulesButton.h"

// Cast soul: a piece gains levels, and at the last one of a stair it steps up to the next.
namespace ModuleForge {

// What one row of the bonus list needs, worked out beforehand so that the row does not have to
// know the piece.
class SoulStairAttrWrapper : public Object {
  CLASS(SoulStairAttrWrapper, Object);
  FIELD(0, int32_t, Stair);
  FIELD(0, bool, IsMeet);  // it is reached
  FIELD(0, int32_t, AttrId);
};

class SoulStairAttrListItem : public ItemOf<Ref<SoulStairAttrWrapper>> {
  CLASS(SoulStairAttrListItem, KListItemBase);
  void Refresh() override;

 private:
  Child<eng::Text> title_{this, "Label_txtyijie"};
  Child<eng::Text> bonus_{this, "Label_txtpojiajiacheng"};
  Child<eng::Text> hint_{this, "Label_txtweijihuo"};
};

class SoulMiddleView : public KContainer {
  CLASS(SoulMiddleView, KContainer);
  void OnCreate() override;
  // OnDisable stops the ring but keeps _data, so the content can be drawn afresh from it when the
  // view comes back.
  void OnEnable() override { RefreshContent(); }
  void OnDisable() override { ring_->Stop(); }
  void SetData(const Ref<EquipItemInfo>& itemInfo);
  void RefreshContent();
  void OnClickLevelUp();
  void OnClickStairUp();

 private:
  void RefreshState();
  void RefreshStairAttrList();
  void RefreshLevelAttr();
  void RefreshCost();
  int32_t levelLimit() const;

  // Of the level itself, and of its first two attributes.
  struct Line {
    // The name is optional because not each row has that label, so it has to be tested before use.
    // The two numbers are required and are written without a test.
    Line(ChildOrigin data, const std::string& row)
        : name{data, row + "/Label_txtqianghuadengjii", kOptional},
          now{data, row + "/Label_txtshuzhi"},
          next{data, row + "/Label_txttishengzhi"} {}
    Child<eng::Text> name, now, next;
  };

  View<ModuleBag::EquipBagGrid> piece_{this, "Container_wupin"};
  // Parent of the texts, the lines and the cost below, and therefore declared before them: members
  // are built in the order of their declaration.
  Child<eng::Node> details_{this, "Container_shuju"};
  Child<eng::Text> stair_{details_, "Label_txtpinjie"};
  Child<eng::Text> levelText_{details_, "Label_txtshuzhi"};
  Line level_{details_, "Container_shuxing0"};
  // RefreshLevelAttr loops over the size of this array, so a third attribute needs another entry
  // here and its container, but no change to the loop.
  Line attributes_[2]{{details_, "Container_shuxing1"}, {details_, "Container_shuxing2"}};
  Caption stairCaption_{details_, "Label_txtjiejishuxing", 200052};
  Child<eng::Node> cost_{details_, "Container_xiaohaoshitou"};
  View<IconContainer> costIcon_{cost_, "Container_icon"};
  Child<eng::Text> costCount_{cost_, "Label_txtshuzi"};
  Caption costCaption_{cost_, "Label_txtshengjixiaohao", 200053};
  View<IconContainer> ownedIcon_{this, "Container_shitou/Container_icon"};
  Child<eng::Text> ownedCount_{this, "Container_shitou/Label_txtshuzi"};
  Child<eng::Image> progress_{this, "Container_jindutiao/Image_bar"};
  View<KParticle> ring_{this, "Container_jindutiao/fx_ui_jindutiao"};

  Child<eng::Node> bonuses_{this, "Container_hunkeshuxing"};
  Child<KPageableList> stairs_{bonuses_, "ScrollView_jiangli/mask/content", {.columns = 1, .gapBelow = 15}};
  Caption bonusCaption_{bonuses_, "Label_txthunkeshuoming", 67505};
  Child<eng::Text> hint_{this, "Label_txtshengjie"};
  Child<KButton> levelUp_{this, "Button_hunke", &SoulMiddleView::OnClickLevelUp};
  Caption levelUpLabel_{levelUp_, "label", 67502};
  Child<eng::Image> levelUpDot_{levelUp_, "sharedtishi"};
  Child<KButton> stairUp_{this, "Button_shengji", &SoulMiddleView::OnClickStairUp};
  Caption stairUpLabel_{stairUp_, "label", 67503};
  Child<eng::Image> stairUpDot_{stairUp_, "sharedtishi"};
  RulesButton rules_{this, "Button_sharedwenhao", 67506, TipsDirection::BottomRight};

  // The piece on show, or null for none. RefreshStairAttrList and RefreshLevelAttr use it
  // unchecked, so they are called after a test for null.
  Ref<EquipItemInfo> _data;
};

class SoulView : public KContainer {
  CLASS(SoulView, KContainer);
  void EquipmentChanged(const Ref<EquipItemInfo>& newItem);

 private:
  View<SoulMiddleView> middle_{this, "Container_middle"};
  View<SoulListView> pieces_{this, "Container_strengthenbottom", &SoulView::EquipmentChanged};
};

}  // namespace ModuleForge
