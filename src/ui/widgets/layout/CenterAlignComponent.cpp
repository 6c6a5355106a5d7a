/*
 * Spreads the visible nodes of a row evenly about the middle of a background. Init collects the
 * nodes and finds the middle, SetGap sets the distance, and DoLayout places them. Set the gap
 * before the first layout: a later one takes effect only when other nodes are shown.
 */
#include "ui/widgets/layout/CenterAlignComponent.h"

#include "common/nodes/rectangleOf.h"
#include "core/log/LoggerHelper.h"
#include "kernel/Method.h"

DESCRIBE(CenterAlignComponent)

void CenterAlignComponent::Init(const Nodes& alignGoList, eng::Node* alignObjectParent, eng::Node* alignBgGo,
                                Handle<eng::Camera> uiCamera) {
  SCRIPTED(Init, alignGoList, alignObjectParent, alignBgGo, uiCamera);
  if (alignGoList.size() < 2) return LoggerHelper::Error("Please set align Game Object list at least 2 count !!");
  // Appends, so a second Init lengthens the row.
  row_.insert(row_.end(), alignGoList.begin(), alignGoList.end());
  const Vec3 middle = alignBgGo->toWorld(Vec3(rectangleOf(*alignBgGo).box().centre()));
  const auto seen = uiCamera
                        ? rectangleOf(*alignObjectParent).fromScreen(uiCamera->toScreen(middle).xy(), uiCamera.get())
                        : std::nullopt;
  centre_ = seen ? seen->x : alignObjectParent->toLocal(middle).x;
}

void CenterAlignComponent::SetGap(float leftToRightGap, float topToDownGap) {
  SCRIPTED(SetGap, leftToRightGap, topToDownGap);
  gap_ = leftToRightGap;
}

void CenterAlignComponent::DoLayout() {
  SCRIPTED(DoLayout);
  Nodes shown = row_;
  std::erase_if(shown, [](const auto& part) { return !part || !part->activeSelf(); });
  if (shown == shown_) return;
  shown_ = shown;
  for (size_t i = 0; i < shown.size(); i++) {
    eng::Rectangle& rect = rectangleOf(*shown[i]);
    rect.at({centre_ + offsetOf(int32_t(i)), rect.at().y});
  }
}

// Of its left edge from the middle. The widths of the first ones stand for those on the right.
float CenterAlignComponent::offsetOf(int32_t index) const {
  auto width = [&](int32_t i) { return rectangleOf(*shown_[i]).width(); };
  const auto half = int32_t(shown_.size() / 2);
  const auto steps = float(std::abs(index - half));
  // Four nodes 100 wide with a gap of 20 start at -230, -110, 10 and 130, and so fill -230 to 230.
  if (shown_.size() % 2 == 0)
    return gap_ / 2 + (index < half ? -steps * (width(index) + gap_) : steps * (width(index - half) + gap_));
  // Three such nodes start at -170, -50 and 70: the middle one straddles the centre, and the row
  // fills -170 to 170.
  if (index <= half) return -width(0) / 2 - steps * (width(index) + gap_);
  return width(0) / 2 + steps * gap_ + (steps - 1) * width(index - half - 1);
}
