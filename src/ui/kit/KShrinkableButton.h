#pragma once
#include "ui/kit/KButton.h"

// A button that grows a little about its middle while the pointer is on it.
class KShrinkableButton : public KButton {
  CLASS(KShrinkableButton, KButton);
  static constexpr std::string_view kRole = "Button:shrink";
  static constexpr float MAX_SCALE = 1.08f, MIN_SCALE = 1;
  static constexpr int32_t ZOOM_IN = 1, ZOOM_OUT = -1;
  FIELD(0, bool, IsShrinkable, true);

  void RefreshRectTransform();  // takes its present place and size as those at rest; for whoever moves it
  void Shrink(int32_t direction);
  void DoTween(float percentage);  // of the way in the direction of the last Shrink

  void Initialize() override { node().localScale(Vec3::one); }
  void wake() override;
  void disable() override;
  void pointerEnter(eng::PointerEvent& event) override;
  void pointerExit(eng::PointerEvent& event) override;

 private:
  eng::Routine zoom();

  eng::RoutineHandle tween_;
  int32_t direction_ = ZOOM_IN;
  Vec2 size_, restingPlace_;
};
