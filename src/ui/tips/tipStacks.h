#pragma once
#include <deque>

#include "engine/Node.h"
#include "ui/dialogs/CommonPanel.h"
#include "ui/tips/risingTips.h"

namespace ModuleCommonUI {

// Shows up to three short texts at once, on copies of one child, and lets the others wait. Taps pass through it, and it
// outlasts a change of the map.
class TipStack : public CommonPanel {
  CLASS(TipStack, CommonPanel);
  CONSTANT(int32_t, MAX_GAMEOBJECT_COUNT, 3);
  FIELD(0, Vec2, StartPosition);
  void OnLeaveMap(int32_t mapType) override;
  explicit TipStack(std::string_view templatePath, const Type& tipType, int32_t intervalMs);
  void OnCreate() override;
  void AddInfoToTipQueue(const std::string& text);
  void GetContentFromQueueAndShow();  // unless three are shown

 protected:
  RisingTip& takeTip();
  void recycle(RisingTip& tip);
  virtual void launch(RisingTip& tip) = 0;  // it has its text, and stands at the start
  Child<eng::Node> template_;
  std::deque<std::string> waiting_;
  std::vector<Handle<RisingTip>> showing_, idle_;  // the oldest first
  const Type& tipType_;
  const int32_t intervalMs_;  // between two tips
  uint32_t timeId_ = 0;
};

// The usual way to tell the player something: TessikUtils::FloatTips(languageId, arguments...).
class FloatTips : public TipStack {
  CLASS(FloatTips, TipStack);
  FloatTips() : TipStack("Container_tishi", SingleTipView::classType(), 300) {}
  void SetData(const Value& data) override;
  void launch(RisingTip& rising) override;

 private:
  void expire(Handle<SingleTipView> tip);
  std::array<float, MAX_GAMEOBJECT_COUNT> heights_{};  // of the tips in the slots; 0: free
};

// The tips move up when an older one goes.
class ClimbingTips : public TipStack {
  CLASS(ClimbingTips, TipStack);
  using Heights = std::array<float, MAX_GAMEOBJECT_COUNT>;  // above the start, the oldest first
  ClimbingTips(const Type& tipType, int32_t intervalMs, const Heights& heights, float climbSeconds, bool fillsAtOnce)
      : TipStack("Container_tip", tipType, intervalMs),
        heights_(heights),
        climbSeconds_(climbSeconds),
        fillsAtOnce_(fillsAtOnce) {}
  void SetData(const Value& data) override;
  void OnClose() override;                   // with all that wait or are shown
  void AddInfoTip(const std::string& text);  // unless the same one waits already
  Vec2 GetEndPosition(const RisingTip& tipView) const;
  void HideTipAndRecycle(Handle<RisingTip> tipView);
  void RefreshLayout();  // they close ranks

 private:
  const Heights heights_;
  const float climbSeconds_;
  const bool fillsAtOnce_;  // a tip that waits takes a free place at once; else when the interval is over
};

// Announces new titles.
class TitleObtainTips : public ClimbingTips {
  CLASS(TitleObtainTips, ClimbingTips);
  explicit TitleObtainTips(const Heights& heights = {256, 184, 91}, bool fillsAtOnce = false)
      : ClimbingTips(TitleSingleTipView::classType(), 1000, heights, 0.3f, fillsAtOnce) {}
  void OnCreate() override;
  void launch(RisingTip& rising) override;

 private:
  void slide(TitleSingleTipView* tip) { tip->StartTween(GetEndPosition(*tip)); }
};

}  // namespace ModuleCommonUI
