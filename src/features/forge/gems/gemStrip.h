/*
 * Declares the list of worn pieces that take gems, its items, and the points by which an item
 * shows its sockets.
 */
#pragma once
#include "features/forge/worn/WornStrip.h"

namespace ModuleForge {

// The order matters: SetPoint draws the ring for the range from RED_GEM to EMPTY_GEM, so a state
// without a ring must stay outside it.
CONSTANTS(BottomGemState, RED_GEM = 1, GREEN_GEM = 2, EMPTY_GEM = 3, LOCK_GEM = 4);

// A socket as a small point.
class BottomGemTip : public KContainer {
  CLASS(BottomGemTip, KContainer);
  void SetPoint(int32_t state);  // a BottomGemState
  int32_t GetBottomGemState() const;

 private:
  Child<eng::Image> red_{this, "Image_hongdian"};
  Child<eng::Image> green_{this, "Image_lvdian"};
  Child<eng::Image> ring_{this, "Image_xiaoquanquan"};
  int32_t _state = 0;
};

class GemEquipedListItem : public WornStripItem {
  CLASS(GemEquipedListItem, WornStripItem);
  CONSTANT(int32_t, MAX_GEM_NUM, 6);
  // A slot number, counted from 1 like those of SlotList; its point is points_[5].
  CONSTANT(int32_t, VIP_SLOT_INDEX, 6);
  void OnCreate() override;
  void Refresh() override;
  bool RefreshTip() const;  // could a gem of the bag improve it?
  void RefreshBottomState();
  void Recalculize(const std::vector<int32_t>& unlockSlotList);

 private:
  bool hasRedPoint() const override { return RefreshTip(); }
  Child<eng::Node> row_{this, "Container_xianshibaoshixiangqian"};
  std::vector<Handle<BottomGemTip>> points_;  // by slot
  // Measured once in OnCreate, for Recalculize moves the points and a later reading would start
  // from shifted places.
  float firstAt_ = 0, distance_ = 0, middle_ = 0;
};

// The worn pieces that take gems.
class GemEquipedListView : public WornStrip {
  CLASS(GemEquipedListView, WornStrip);
  GemEquipedListView();
  void OnEnable() override;

 private:
  Records records() override;
  int32_t firstChoice() override { return firstItem(&WornStripItem::IsShowRedPoint); }
};

}  // namespace ModuleForge
