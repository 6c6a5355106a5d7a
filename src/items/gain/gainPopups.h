#pragma once
#include <deque>

#include "items/BaseItemInfo.h"
#include "storage/remembered/PerCharacter.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/input/pointerRelays.h"
#include "ui/widgets/items/ItemGrid.h"

// The pop-ups that show gained items in passing. Taps go through them, and they close by themselves.

namespace ModuleItemGain {

// One currency after the other, out of the lists of stacks that it is given.
class ItemGainCurrencyPanel : public BasePanel {
  CLASS(ItemGainCurrencyPanel, BasePanel);
  void OnCreate() override { cell_->IsClickable(false); }
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnClose() override;

 private:
  void showNext();

  View<RaycastComponent> passesTaps_{this, ""};
  View<ItemGrid> cell_{this, "Container_wupin"};
  std::deque<Ref<BaseItemInfo>> waiting_;
  bool isPlaying_ = false;
};

// One item after the other, out of the notices that ItemGainNoticeManager has queued.
class ItemGainSinglePanel : public BasePanel {
  CLASS(ItemGainSinglePanel, BasePanel);
  void ProcessNextGainNotice();
  void PlayAnimator();
  void ShowNextItem();

  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnClose() override;

 private:
  View<RaycastComponent> passesTaps_{this, ""};
  Child<eng::Node> body_{this, "Container_gongxihuode"};
  Child<eng::Image> bought_{body_, "Image_tgoumaichenggong"};
  View<ItemGrid> cell_{body_, "Container_wupin"};
  Child<eng::Text> name_{body_, "Label_txtdaojumingzi"};
  PerCharacter<std::deque<Ref<PbItem>>> waiting_;  // what is left at its closing comes first the next time
  uint32_t reason_ = 0;
  bool isPlaying_ = false;
};

class ItemGainFloatGrid : public KContainer {
  CLASS(ItemGainFloatGrid, KContainer);
  FIELD(0, float, StartShowTime);
  void SetItem(const Ref<BaseItemInfo>& item);

 private:
  View<ItemGrid> cell_{this, "Container_wupin"};
  Child<eng::Text> name_{this, "Label_txtdaojumingzi"};
};

// Rows that rise and stay a while, one for each stack that it is given, alone or in a list.
class ItemGainFloatPanel : public BasePanel {
  CLASS(ItemGainFloatPanel, BasePanel);
  CONSTANT(int32_t, MAX_SHOWING_COUNT, 10);
  CONSTANT(int32_t, MIDDLE_INDEX, 4);  // fewer rows than these rise less high
  CONSTANT(float, GapTime, 0.1f);
  CONSTANT(float, Height, 75);
  CONSTANT(float, Speed, Height / GapTime);
  CONSTANT(float, STAY_TIME, 2.6f);

  void OnCreate() override { original_.show(false); }
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnClose() override;
  void update() override;

 private:
  Vec2 startPlace() const;
  void addRow();
  void retireOldRows();
  void recycle(size_t place);
  void raiseRows();

  View<RaycastComponent> passesTaps_{this, ""};
  Child<eng::Node> original_{this, "Container_gongxihuode/Container_item"};
  PerCharacter<std::deque<Ref<BaseItemInfo>>> waiting_;
  std::deque<Handle<ItemGainFloatGrid>> showing_, spare_;  // the oldest first
  float lastTipShowTime = -1;
};

}  // namespace ModuleItemGain
