/*
 * Declares the strengthening tab as a strip of worn pieces above a detail part, joined by
 * StrengthenView. The strip reports its choice to EquipmentChanged, which hands it to the detail
 * part; the way back is the jump event, so neither part holds the other. The detail part keeps the
 * shown piece and whether a step is possible, and both its buttons depend on that one flag.
 */
#pragma once
#include "features/forge/worn/StageBonusView.h"
#include "features/forge/worn/WornStrip.h"
#include "items/bag/EquipBagGrid.h"
#include "net/ServerWatch.h"

// Strengthening: a piece gains experience with each step, and levels by it.
namespace ModuleForge {

// One piece in the strip, with its level; its red dot comes from StrengthenData, not from the
// detail part's canStrengthen_.
class StrengthenEquipListItem : public WornStripItem {
  CLASS(StrengthenEquipListItem, WornStripItem);
  void Refresh() override;
  bool CanStrengthen() const;

 private:
  bool hasRedPoint() const override { return CanStrengthen(); }
  Child<eng::Text> level_{this, "Label_txtqianghuadengji"};
};

class StrengthenEquipListView : public WornStrip {
  CLASS(StrengthenEquipListView, WornStrip);
  StrengthenEquipListView();
  void OnEnable() override;
  bool SelectStrenableEquip();  // the lowest level with a red dot; false when there is none
  void Jump();

 private:
  // Pieces that can be strengthened, in order of SubType.
  Records records() override;
  // lowestWithDot gives -1 when no piece has a dot, and the first piece is chosen then.
  int32_t firstChoice() override { return std::max(lowestWithDot(), 0); }
  int32_t lowestWithDot() const;
};

// The piece that is worked on, as it is and after one more level.
class StrengthenEquipDetailView : public KContainer {
  CLASS(StrengthenEquipDetailView, KContainer);
  using Piece = Ref<EquipItemInfo>;
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  // isSame marks a newer state of the piece already shown: only then do the effect and the
  // floating tip appear and a run goes on.
  void SetItem(const Piece& newItem, bool isSame = false);
  void RefreshContent();
  // False when there is no piece, so callers must test _item separately.
  bool CheckStrengthenMax() const;
  // Needs a piece; _item is dereferenced without a test.
  bool CheckItemEnough() const;  // the material for one step
  void OnStartStreng();          // one step
  void OnClickAutoBtn();
  // May be called at any time; without a run it does nothing.
  void OnStopAutoBtn();

 private:
  void SetEmpty();
  void RefreshCostItem();
  void RefreshNextItem(const Piece& curItem);
  Ref<PbItem> ClonePbItem(const Ref<PbItem>& pbitem) const;
  void RefreshExp();
  void RefreshStrengthenAttr();
  void RefreshTotalStrengthenLevel();
  void RefreshButtonState();
  void SetButtonEnable();
  void SetButtonDisable();
  void FloatTip(const EquipItemInfo& before) const;
  void strengthenAgain();

  // Later members are built from info_, and members are initialised in the order of declaration,
  // so it has to stay above them.
  Child<eng::Node> info_{this, "Container_info"};
  View<KParticle> levelUp_{info_, "fx_ui_duanzao_qianghua"};
  View<KParticle> glow_{this, "fx_ui_qianghua_zhuan"};
  Caption explanation_{this, "Label_txtshuoming", 17109};
  View<StrenthenAttrInfoView> bonus_{info_, "Container_baoshizonglan"};
  Child<KButton> auto_{this, "Button_zidongqianghua", &StrengthenEquipDetailView::OnClickAutoBtn};
  Child<eng::Text> autoLabel_{auto_, "label"};
  Child<eng::Image> dot_{auto_, "sharedtishi"};
  Child<KButton> once_{this, "Button_qianghua", &StrengthenEquipDetailView::OnStartStreng};
  Caption onceLabel_{once_, "label", 17112};

  View<ModuleBag::EquipBagGrid> now_{info_, "Container_muqianwupin"};
  Child<eng::Text> nowLevel_{now_, "Label_txtzhuangbeimingzi"};
  View<ModuleBag::EquipBagGrid> next_{info_, "Container_xiajiwupin"};
  Child<eng::Text> nextLevel_{next_, "Label_txtzhuangbeimingzi"};
  View<ItemGrid> cost_{info_, "Container_xiaohaowupin"};
  Child<eng::Text> costCount_{cost_, "Label_txtzhuangbeimingzi"};
  Child<KProgressBar> exp_{this, "ProgressBar_jingyan"};
  Child<eng::Text> expNumbers_{exp_, "txtjingyan"};
  Child<eng::Node> attributes_{info_, "Container_zengyishuxing"};  // a label for each line

  Piece _item;
  // canStrengthen_ may stay true for one step at the maximum, so it doesn't mean that the level
  // can still rise. isRunning_ is true from OnClickAutoBtn to OnStopAutoBtn.
  bool canStrengthen_ = false, isRunning_ = false;
  ServerWatch server_;
};

class StrengthenView : public KContainer {
  CLASS(StrengthenView, KContainer);
  void EquipmentChanged(const Ref<EquipItemInfo>& newItem, bool isSame = false);

 private:
  // Declared ahead of pieces_, whose callback reaches it through EquipmentChanged.
  View<StrengthenEquipDetailView> detail_{this, "Container_detail"};
  View<StrengthenEquipListView> pieces_{this, "Container_strengthenbottom", &StrengthenView::EquipmentChanged};
};

}  // namespace ModuleForge
