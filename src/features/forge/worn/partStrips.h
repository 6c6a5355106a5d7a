#pragma once
#include "features/forge/StrengthenData.h"
#include "features/forge/worn/WornStrip.h"
#include "world/player/ofPlayer.h"

// The strips of the features that are opened for each place of the body.
namespace ModuleForge {

// A tap on a piece whose place is closed opens it, as soon as the player's level allows that.
class PartStripItem : public WornStripItem {
  CLASS(PartStripItem, WornStripItem);
  void Refresh() final;
  void OnPointerClick(eng::PointerEvent* event) override;

 protected:
  virtual int32_t state() const = 0;  // an EquipEnchantState or SoulState
  virtual void showState(int32_t state) = 0;
  virtual int32_t refusal(int32_t state) const = 0;  // the text for a tap in vain
  virtual void open() = 0;

 private:
  Child<eng::Image> locked_{this, "Image_tweikaiqi"};
  Child<eng::Image> openable_{this, "Image_tyikaiqi"};
};

class EnchantListViewItem : public PartStripItem {
  CLASS(EnchantListViewItem, PartStripItem);
  void OnEnable() override;
  void OnModifyItemRsep(int32_t bagType, uint32_t cell);  // for the scripts

 private:
  int32_t state() const override { return ofPlayer<StrengthenData>()->GetEnchantState(piece()); }
  bool hasRedPoint() const override;
  void showState(int32_t state) override;
  int32_t refusal(int32_t) const override { return 21619; }
  void open() override;
  Child<eng::Text> state_{this, "Label_txtshizhuangshuxing"};
};

class EnchantListView : public WornStrip {
  CLASS(EnchantListView, WornStrip);
  EnchantListView();

 private:
  Records records() override;
  int32_t firstChoice() override;                                                          // the lowest score
  int32_t firstVisible(int32_t chosen) const override { return std::max(chosen - 1, 1); }  // with one more before it
  bool accepts(const Piece& piece) const override;
  Value recordOf(const Piece& piece) const override { return placeOf<EnChantEquipWrapper>(piece); }
};

class SoulListItem : public PartStripItem {
  CLASS(SoulListItem, PartStripItem);

 private:
  int32_t state() const override { return ofPlayer<StrengthenData>()->soulState(piece()); }
  bool hasRedPoint() const override;
  void showState(int32_t state) override;
  int32_t refusal(int32_t state) const override { return state == SoulState::NotEquiped ? 67554 : 67550; }
  void open() override;
  Child<eng::Text> stair_{this, "Label_txthunkejieshu"};
  Child<eng::Text> level_{this, "Label_txtdengji"};
  Child<eng::Text> hint_{this, "Label_txttip"};
};

class SoulListView : public WornStrip {
  CLASS(SoulListView, WornStrip);
  SoulListView();

 private:
  Records records() override;
  int32_t firstChoice() override;  // one that can rise
  bool accepts(const Piece& piece) const override;
  Value recordOf(const Piece& piece) const override { return placeOf<SoulEquipWrapper>(piece); }
};

}  // namespace ModuleForge
