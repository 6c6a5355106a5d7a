#pragma once
#include "engine/gui.h"
#include "engine/hookOrder.h"

// Draws how long each part of the last 99 frames took: bars, the frame rate, the parts' averages in milliseconds and
// the worst frame. A tap on the graph steps from the whole frame to its parts, with another part at the bottom each
// time. Its digits are made of rectangles, so it needs no letters.
class PerformanceGraph : public eng::Overlay {
  CLASS(PerformanceGraph, eng::Overlay);
  static void Toggle(std::optional<bool> val = std::nullopt);  // made at its first use

  STATIC_FIELD(Handle<PerformanceGraph>, instance);
  FIELD(0, Vec2, Pos, 0.5f, 1);     // on the screen: 0 to 1 from the left, and from the top
  FIELD(0, float, Scale, 1);        // pixels of a unit
  FIELD(0, int32_t, FrameLen, 99);  // another number counts once the window has had the focus again

  // The parts of a frame. The whole is from its first fixed step to that of the next one.
  enum Cost : int32_t { Total, FixedUpdate, Update, BeforeRender, Render, OnGUI, FrameCircle, kCosts };
  void OnFirstFixedUpdate();
  void OnFirstUpdate() { CheckTime(FixedUpdate); }
  void OnLastLateUpdate() { CheckTime(Update); }

  void wake() override;
  void enable() override;
  void disable() override;
  void focus(bool has) override;
  void update() override;
  void gui() override;

  const std::vector<eng::gui::Fill>& drawn() const { return quads_; }
  int32_t DrawNum(int32_t localX, int32_t localY, float num, bool drawFractionPart, Color color);

 private:
  eng::Routine endFrames();
  void onPreCull();
  void onPostRender();
  void CheckTime(int32_t index);
  float now() const;
  int32_t frames() const { return int32_t(mCosts[Total].size()); }

  bool IsSimpleMode() const { return mDrawCostIndexOffset == 6; }
  void DrawGraph();
  void place();
  void drawBars();
  void smoothAverages();
  void drawPeak();
  void drawAverages();
  void DrawMems();
  void DrawCosts(int32_t frameIndex, float left, float right);
  void DrawDigit(int32_t localX, int32_t localY, int32_t num, Color color);
  void DrawQuad(Color color, float localMinX, float localMaxX, float localMinY, float localMaxY);
  void DrawQuadInWorldSpace(Color color, float minX, float maxX, float minY, float maxY);

  std::array<std::vector<float>, kCosts> mCosts;  // seconds, by part and frame
  int32_t mCurFrameIndex = 0, mLastFrameCount = -1;
  std::chrono::steady_clock::time_point mWatch;
  float mLastFrameBeginTime = 0, mLastCheckTime = 0;
  int32_t mWidth = 100;
  std::array<float, kCosts> mLerpAvgCost;  // smoothed
  float mSlowLerpAvgCost_Tot = 1 / 60.f;
  float mMultiY = 0;                 // units for a second
  int32_t mDrawCostIndexOffset = 6;  // 6: the whole frame; else which part is at the bottom
  bool mLastFrameTouchedDown = false;
  int32_t mOnPreCullCnt = 0, mOnPostRenderCnt = 0;
  float mLeft = 0, mBottom = 0, mTop = 0;
  float worst_ = 0;
  int32_t worstColumn_ = 0;
  std::vector<eng::gui::Fill> quads_;
};

// These stand at the begin and the end of the frame's hooks.
class PerformanceGraphFirst : public eng::Component {
  CLASS(PerformanceGraphFirst, eng::Component);
  static constexpr uint32_t kTraits = eng::kRunsFirst;
  void fixed() override;
  void update() override;
};
class PerformanceGraphLast : public eng::Component {
  CLASS(PerformanceGraphLast, eng::Component);
  static constexpr uint32_t kTraits = eng::kRunsLast;
  void late() override;
};
