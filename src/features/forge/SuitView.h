/*
 * Lets the player pick a worn piece and a suit level and make that piece into part of a suit.
 * SuitView holds a strip of worn pieces, a list of tabs and a main view with costs, bonuses and
 * the make button. A choice in the strip calls EquipSelectChanged with the record of the chosen
 * piece, an EquipSuitWrapper, which is also what the rows read their state from. The strip, the
 * main view and SuitView each keep a level or tab index of their own, and all three start at 1.
 */
#pragma once
#include "features/forge/SuitData.h"
#include "features/forge/worn/WornStrip.h"
#include "items/bag/EquipBagGrid.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/hud/buttons/SubToggleTypeOptionItem.h"

// Suits: a worn piece is made into one of a suit, level by level.
namespace ModuleForge {

class SuitListItem : public WornStripItem {
  CLASS(SuitListItem, WornStripItem);
  void OnEnable() override;
  void Refresh() override;
  void OnModifyItemRsep(int32_t bagType, uint32_t cell);  // for the scripts

 private:
  // Read from the record at each call, so the row holds no copy that could go stale. The record
  // must hold an EquipSuitWrapper.
  int32_t state() const { return Data().to<Ref<EquipSuitWrapper>>()->state; }
  bool hasRedPoint() const override;
  std::string stateText() const;
  Child<eng::Text> state_{this, "Label_txtshizhuangshuxing"};
};

class SuitListView : public WornStrip {
  CLASS(SuitListView, WornStrip);
  SuitListView();
  // The form without an argument keeps to the level in curSuitLevelIndex, so a general refresh of
  // the strip does not change the level.
  void RefreshList() override { RefreshList(curSuitLevelIndex); }
  void RefreshList(int32_t targetLevel);  // of the suits

 private:
  Records records() override;
  Value recordOf(const Piece& piece) const override;
  // Gives the row a newly built record for the piece it already shows, rather than switching a dot
  // alone.
  void refreshDot(WornStripItem& item) override { item.Data(recordOf(item.piece())); }
  int32_t firstChoice() override { return 0; }
  int32_t curSuitLevelIndex = 1;
};

class SuitMainView : public KContainer {
  CLASS(SuitMainView, KContainer);
  CONSTANT(int32_t, COST_ITEM_NUM, 3);
  CONSTANT(int32_t, SUIT_ATTR_NUM, 3);
  void OnCreate() override;
  void SetItem(const Ref<EquipSuitWrapper>& wrapper, int32_t index);  // none, and the suit level of the tab
  void RefreshContent();
  void OnClickUpgrade();

 private:
  void RefreshCostItem();
  void RefreshSuitAttr();
  int32_t scroll() const;

  struct Cost {
    // Both children hang under the same row: "Container_xiaohao/Container_xiagezi0" gives the cell
    // ".../Container_xiagezi0/Container_wupin" and the lock beside it.
    Cost(SuitMainView* view, const std::string& row)
        : cell{view, row + "/Container_wupin"}, lock{view, row + "/Image_sharedxiaosuo"} {}
    View<ItemGrid> cell;
    Child<eng::Image> lock;
  };
  struct Bonus {
    Bonus(ChildOrigin block, const std::string& row)
        : count{block, row + "/Label_txtjianshu"}, attributes{block, row + "/Label_txtshuxing"} {}
    Child<eng::Text> count, attributes;
  };

  Child<KButton> make_{this, "Button_taozhuangzhizuo", &SuitMainView::OnClickUpgrade};
  // Built from make_, so it must stay declared after it: members are initialised in the order of
  // their declaration.
  Caption makeLabel_{make_, "label", 22703};
  Child<eng::Image> finished_{this, "Image_tzhizuowancheng"};
  View<ModuleBag::EquipBagGrid> piece_{this, "Container_wupin"};
  Child<eng::Text> name_{this, "Label_zhuangbeimingzi"};
  // Cost has no default constructor, so a larger COST_ITEM_NUM needs a further row here to
  // compile.
  Cost costs_[COST_ITEM_NUM]{{this, "Container_xiaohao/Container_xiagezi0"},
                             {this, "Container_xiaohao/Container_xiagezi1"},
                             {this, "Container_xiaohao/Container_xiagezi2"}};
  // Must stay above bonuses_ and suitName_, which look for their children under it.
  Child<eng::Node> block_{this, "Container_fumoshuxing"};
  Bonus bonuses_[SUIT_ATTR_NUM]{
      {block_, "Container_shuxing0"}, {block_, "Container_shuxing1"}, {block_, "Container_shuxing2"}};
  Child<eng::Text> suitName_{block_, "Label_txttaozhuangmingzi"};
  RulesButton rules_{this, "Button_sharedwenhao", 24058, TipsDirection::TopRight};
  Child<eng::Node> tips_{this, "Container_tips", kOptional};
  Caption costCaption_{this, "Label_txtfumocishu", 200055};

  Ref<EquipItemInfo> equipItemInfo;
  int32_t state = 0, toggleindex = 1;
};

class SuitView : public KContainer {
  CLASS(SuitView, KContainer);
  void OnEnable() override { RefreshIndexList(); }
  void RefreshIndexList();
  void ShowViewByIndex(int32_t index);
  void EquipSelectChanged(const Ref<EquipSuitWrapper>& wrapper);

 private:
  View<SuitMainView> main_{this, "Container_suit"};
  // The record is taken from the strip when the callback runs, and is unpacked as the type that
  // SuitListItem also expects.
  View<SuitListView> pieces_{this, "Container_bottom",
                             [this] { EquipSelectChanged(pieces_->chosenRecord().to<Ref<EquipSuitWrapper>>()); }};
  Child<KList> tabs_{this, "Container_fenye/List_fenye", {.rows = 1}};
  int32_t suitLevel_ = 1;
};

}  // namespace ModuleForge
