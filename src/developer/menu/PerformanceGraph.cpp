/*
 * Times a frame by marks: each CheckTime books the time since the previous mark to one part, so
 * the hooks have to come in the order of the Cost values. A component that runs first, one that
 * runs last, the camera calls and a routine at the end of the frame set these marks. The first
 * fixed step of a frame closes a slot in the ring of mCosts and moves to the next. The routine
 * also turns the ring into a list of rectangles, which gui hands on.
 */
#include "developer/menu/PerformanceGraph.h"

#include <malloc.h>

#include "developer/menu/DevTools.h"
#include "developer/menu/screenScale.h"
#include "engine/Camera.h"
#include "engine/Input.h"
#include "engine/Screen.h"
#include "engine/system/application.h"
#include "engine/time.h"
#include "engine/world/draws.h"

DESCRIBE(PerformanceGraph, PerformanceGraphFirst, PerformanceGraphLast)

static constexpr float kHeight = 55;  // units
static constexpr Color kLight(0, 0, 0, 0.25f), kDark(0, 0, 0, 0.7f);
// Indexed by Cost, so the order and the number of colours must follow that enumeration.
static constexpr Color kColors[] = {{208 / 255.f, 187 / 255.f, 152 / 255.f},
                                    {114 / 255.f, 104 / 255.f, 13 / 255.f},
                                    {53 / 255.f, 136 / 255.f, 167 / 255.f},
                                    {240 / 255.f, 128 / 255.f, 128 / 255.f},
                                    {123 / 255.f, 158 / 255.f, 6 / 255.f},
                                    {0.5f, 0.5f, 0.5f},
                                    {204 / 255.f, 113 / 255.f, 0}};

void PerformanceGraph::Toggle(std::optional<bool> val) {
  if (instance) return instance->node().active(val.value_or(!instance->node().activeSelf()));
  eng::Node& node = DevTools::makeNode("PerformanceGraph");
  node.active(val.value_or(true));
  instance = node.add<PerformanceGraph>();
  eng::create("FirstUpdate", &node)->add<PerformanceGraphFirst>();
  eng::create("LastUpdate", &node)->add<PerformanceGraphLast>();
}

// ---- Measuring

void PerformanceGraph::wake() {
  mWidth = std::max(FrameLen, 95);
  if (eng::isPhone()) Scale *= ScreenUtil::density() / 200;
  // The array has no initial value in the class, and drawAverages divides by its first entry.
  mLerpAvgCost.fill(1 / 60.f);
  mWatch = std::chrono::steady_clock::now();
  // Sizes the cost lists. Until then frames() is 0, and the remainder in OnFirstFixedUpdate would
  // be a division by zero.
  focus(true);
}

// The time away from the game is no frame.
void PerformanceGraph::focus(bool has) {
  if (!has) return;
  for (auto& costs : mCosts) costs.assign(size_t(std::clamp(FrameLen, 1, 1000)), 0.f);
  mCurFrameIndex = 0;
}

void PerformanceGraph::enable() {
  Overlay::enable();
  eng::cameraCalls().preCull.add(bind(this, &PerformanceGraph::onPreCull));
  eng::cameraCalls().postDraw.add(bind(this, &PerformanceGraph::onPostRender));
  run(endFrames());
}
void PerformanceGraph::disable() {
  Overlay::disable();
  eng::cameraCalls().preCull.remove(bind(this, &PerformanceGraph::onPreCull));
  eng::cameraCalls().postDraw.remove(bind(this, &PerformanceGraph::onPostRender));
  stopAll();
}

float PerformanceGraph::now() const {
  return std::chrono::duration<float>(std::chrono::steady_clock::now() - mWatch).count();
}

void PerformanceGraph::CheckTime(int32_t index) {
  const float time = now();
  // The mark moves on with each call, so the parts follow each other without gaps. Marks at 2.000
  // and 2.004 seconds book 0.004 to the part of the second call.
  mCosts[size_t(index)][size_t(mCurFrameIndex)] = time - std::exchange(mLastCheckTime, time);
}

// Only the first fixed step of a frame counts.
void PerformanceGraph::OnFirstFixedUpdate() {
  if (std::exchange(mLastFrameCount, eng::frame()) == eng::frame()) return;
  // This time still belongs to the slot that ends here, so the index moves last. A frame without a
  // fixed step doesn't close its slot: the next frame writes its parts over it, and Total covers
  // both.
  CheckTime(FrameCircle);
  mCosts[Total][size_t(mCurFrameIndex)] = mLastCheckTime - std::exchange(mLastFrameBeginTime, mLastCheckTime);
  mCurFrameIndex = (mCurFrameIndex + 1) % frames();
}

void PerformanceGraph::onPreCull() {
  if (mOnPreCullCnt++ == 0) CheckTime(BeforeRender);
}
void PerformanceGraph::onPostRender() {
  // The last camera ends Render, as the first one ended BeforeRender: with two active cameras this
  // is the second call. Both counts start again in endFrames.
  if (++mOnPostRenderCnt == int32_t(eng::activeCameras().size())) CheckTime(Render);
}

eng::Routine PerformanceGraph::endFrames() {
  while (true) {
    co_await eng::endOfFrame();
    // Drawn before the mark, so the graph's own cost is part of OnGUI.
    DrawGraph();
    CheckTime(OnGUI);
    mOnPreCullCnt = mOnPostRenderCnt = 0;
  }
}

void PerformanceGraphFirst::fixed() {
  if (PerformanceGraph::instance) PerformanceGraph::instance->OnFirstFixedUpdate();
}
void PerformanceGraphFirst::update() {
  if (PerformanceGraph::instance) PerformanceGraph::instance->OnFirstUpdate();
}
void PerformanceGraphLast::late() {
  if (PerformanceGraph::instance) PerformanceGraph::instance->OnLastLateUpdate();
}

// A tap at the middle of the lower edge shows the next view.
void PerformanceGraph::update() {
  const auto& touches = eng::input().touches();
  if (touches.empty()) {
    // One step when the last finger leaves, however long it was down: from 6 to 0, then up to 6
    // again.
    if (std::exchange(mLastFrameTouchedDown, false)) mDrawCostIndexOffset = (mDrawCostIndexOffset + 1) % 7;
    return;
  }
  const int32_t width = trunc32(eng::screen().size().x);
  const Vec2 place = touches.front().position;
  if (place.x > float((width - mWidth) / 2) && place.x < float((width + mWidth) / 2) && place.y < kHeight)
    mLastFrameTouchedDown = true;
}

// ---- Drawing

void PerformanceGraph::gui() { eng::gui::fill(quads_); }

void PerformanceGraph::DrawGraph() {
  quads_.clear();
  // The order matters: the drawing starts from mLeft and mBottom, drawBars finds the worst frame
  // for drawPeak, and the last two steps use the fresh averages.
  place();
  drawBars();
  smoothAverages();
  drawPeak();
  drawAverages();
  const float wanted = mSlowLerpAvgCost_Tot * 0.75f;
  float whole = 1 / 15.f;
  // The last rate that passes gives the smallest span above the wanted one. A slow average of 1/60
  // s wants 0.0125, so 1/60 passes, 1/120 doesn't, and mMultiY becomes 3300. From about 44 ms on
  // none passes and 1/15 stays.
  for (const float fps : {30.f, 60.f, 120.f, 240.f, 480.f})
    if (1 / fps > wanted) whole = 1 / fps;
  mMultiY = kHeight / whole;  // from the next drawing on
  if (!IsSimpleMode()) DrawMems();
}

void PerformanceGraph::place() {
  const Vec2 screen = eng::screen().size();
  mLeft = Pos.x * (screen.x - Scale * float(frames()));
  // Runs from 100 units below the upper edge at Pos.y 0 to 7 units above the lower edge at 1.
  mBottom = screen.y - 100 * Scale - Pos.y * (screen.y - 107 * Scale);
  mTop = mBottom + kHeight * Scale;
  DrawQuadInWorldSpace(kLight, mLeft, mLeft + Scale * float(mWidth), mBottom - 8 * Scale, mTop);
}

// The frame that is being measured is the rightmost one.
void PerformanceGraph::drawBars() {
  worst_ = 0;
  for (int32_t j = 0; j < frames(); j++) {
    // With 99 frames and index 10, slot 10 lands in column 98 and slot 11, the oldest, in column
    // 0.
    const int32_t column = (j - mCurFrameIndex - 1 + frames()) % frames();
    DrawCosts(j, mLeft + Scale * float(column) + 1, mLeft + Scale * float(column + 1) + 1);
    if (mCosts[Total][size_t(j)] <= worst_) continue;
    worst_ = mCosts[Total][size_t(j)];
    worstColumn_ = column;
  }
}

void PerformanceGraph::DrawCosts(int32_t frameIndex, float left, float right) {
  const int32_t first = 6 - mDrawCostIndexOffset;
  float bottom = std::trunc(mBottom);
  for (int32_t i = 0; i < (IsSimpleMode() ? 1 : 6); i++) {
    // Steps down through the parts and wraps from 1 to 6, so Total isn't stacked on its own parts.
    // An offset of 2 starts at 4 and gives 4, 3, 2, 1, 6, 5. In simple mode the offset is 6, and
    // the one bar is part 0, Total.
    const int32_t part = first - i >= (IsSimpleMode() ? 0 : 1) ? first - i : first - i + 6;
    // Cut to whole pixels, so that stacked bars meet exactly. A part below one pixel has no
    // height, and DrawQuadInWorldSpace drops it.
    const float top = bottom + std::trunc(mCosts[size_t(part)][size_t(frameIndex)] * mMultiY * Scale);
    DrawQuadInWorldSpace(kColors[part], left, right, bottom, top);
    bottom = top;
  }
}

// Spikes count only as much as the average.
void PerformanceGraph::smoothAverages() {
  const float part = 4 * eng::rawDelta();
  for (size_t cost = 0; cost < kCosts; cost++) {
    float sum = 0, clipped = 0;
    for (const float seconds : mCosts[cost]) sum += seconds;
    const float average = sum / float(frames());
    // 98 frames of 10 ms and one of 109 ms average 11 ms. With the long one cut to 11 the result
    // is about 10.01 ms, so a single spike hardly moves the numbers.
    for (const float seconds : mCosts[cost]) clipped += std::min(seconds, average);
    mLerpAvgCost[cost] = lerp(mLerpAvgCost[cost], clipped / float(frames()), part);
  }
  mSlowLerpAvgCost_Tot = lerp(mSlowLerpAvgCost_Tot, mLerpAvgCost[Total], part * 0.125f);
}

void PerformanceGraph::drawPeak() {
  if (worst_ <= 2 * mSlowLerpAvgCost_Tot) return;
  const int32_t x = worstColumn_ - 4, y = 85;
  DrawQuad(kDark, float(x - 6), float(x + 14), float(y - 3), float(y + 7));
  DrawNum(x, y, worst_ * 1000, false, kColors[Total]);
}

void PerformanceGraph::drawAverages() {
  const float height = mLerpAvgCost[Total] * mMultiY;
  DrawQuad(kDark, 0, float(mWidth) + 0.5f, height - 9, height);
  const int32_t y = trunc32(height - 6);
  int32_t x = DrawNum(2, y, std::max(1.f, 1 / mLerpAvgCost[Total]), false, kColors[Total]);
  DrawNum(x + 3, y, mLerpAvgCost[Total] * 1000, false, kColors[Total]);
  x = 32;
  for (int32_t part = FixedUpdate; part < kCosts; part++)
    x = DrawNum(x + 3, y, mLerpAvgCost[size_t(part)] * 1000, false, kColors[part]);
}

// In megabytes: what is used and held of the heap, with what lies in large pieces beside it.
void PerformanceGraph::DrawMems() {
  constexpr float kMega = 1'000'000;
  const struct mallinfo2 heap = mallinfo2();
  int32_t x = DrawNum(2, 3, float(heap.uordblks) / kMega, true, Color::white);
  if (heap.arena > 0) x = DrawNum(x + 5, 3, float(heap.arena) / kMega, false, Color::white);
  // With 12 MB used of 20 held and 8 in large pieces, the first pair reads 12.0 and 20, the second
  // 20.0 and 28.
  x = DrawNum(x + 10, 3, float(heap.uordblks + heap.hblkhd) / kMega, true, Color::white);
  DrawNum(x + 5, 3, float(heap.arena + heap.hblkhd) / kMega, false, Color::white);
}

// ---- Digits. At least two of them, at most four.

int32_t PerformanceGraph::DrawNum(int32_t localX, int32_t localY, float num, bool drawFractionPart, Color color) {
  constexpr float kMost = 9999;
  if (color.a == 0) color = Color::white;
  // A NaN would pass through clamp, and its conversion to a whole number is undefined. Infinity
  // ends at 9999.
  num = std::clamp(std::isnan(num) ? 0 : num, 0.f, kMost);
  int32_t whole = trunc32(std::min(drawFractionPart ? num : num + 0.5f, kMost));
  for (const int32_t unit : {1000, 100}) {
    if (whole < unit) continue;
    DrawDigit(localX, localY, whole / unit, color);
    localX += 4;
    whole %= unit;
  }
  DrawDigit(localX, localY, whole / 10, color);
  DrawDigit(localX + 4, localY, whole % 10, color);
  // The result is where the next number can begin, so callers chain their numbers by it. A digit
  // takes 3 units and a gap of 1.
  if (!drawFractionPart) return localX + 8;
  DrawQuad(color, float(localX + 8), float(localX + 9), float(localY - 1), float(localY));
  DrawDigit(localX + 10, localY, trunc32(std::round(num * 10)) % 10, color);
  return localX + 14;
}

void PerformanceGraph::DrawDigit(int32_t localX, int32_t localY, int32_t num, Color color) {
  struct Bar {
    int x1, x2, y1, y2;  // strokes; three to the right and five up make a digit
  };
  static constexpr Bar kLeft{0, 1, 0, 5}, kRight{2, 3, 0, 5}, kMiddle{1, 2, 0, 5}, kBottom{0, 3, 0, 1},
      kTop{0, 3, 4, 5}, kCentre{0, 3, 2, 3}, kUpperLeft{0, 1, 2, 5}, kLowerLeft{0, 1, 0, 3}, kUpperRight{2, 3, 2, 5},
      kLowerRight{2, 3, 0, 3};
  static const std::vector<Bar> kDigits[] = {{kLeft, kBottom, kRight, kTop},
                                             {kMiddle},
                                             {kTop, kUpperRight, kCentre, kLowerLeft, kBottom},
                                             {kTop, kRight, kCentre, kBottom},
                                             {kUpperLeft, kCentre, kRight},
                                             {kTop, kUpperLeft, kCentre, kLowerRight, kBottom},
                                             {kLeft, kCentre, kLowerRight, kBottom},
                                             {kRight, kTop},
                                             {kLeft, kBottom, kRight, kCentre, kTop},
                                             {kUpperLeft, kTop, kRight, kCentre}};
  const float stroke = std::trunc(Scale * 10) / 10;
  const float x = std::trunc(Scale * float(localX) + mLeft), y = std::trunc(Scale * float(localY) + mBottom);
  // The number is an index into the table, so it has to be a single digit from 0 to 9.
  for (const Bar& bar : kDigits[num])
    DrawQuadInWorldSpace(color, x + float(bar.x1) * stroke, x + float(bar.x2) * stroke, y + float(bar.y1) * stroke,
                         y + float(bar.y2) * stroke);
}

void PerformanceGraph::DrawQuad(Color color, float localMinX, float localMaxX, float localMinY, float localMaxY) {
  DrawQuadInWorldSpace(color, mLeft + Scale * localMinX, mLeft + Scale * localMaxX, mBottom + Scale * localMinY,
                       mBottom + Scale * localMaxY);
}
void PerformanceGraph::DrawQuadInWorldSpace(Color color, float minX, float maxX, float minY, float maxY) {
  if (minY != maxY) quads_.push_back({{minX, minY, maxX - minX, maxY - minY}, color});
}
