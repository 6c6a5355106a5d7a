#pragma once
#include "engine/Camera.h"
#include "ui/kit/images/UVImage.h"

class KProgressBar;
class KSlider;

// Small helpers of the interface.
class UIUtils : public Object {
  CLASS(UIUtils, Object);
  // The name of a player as it is shown: without what follows a "^", and hidden when it is the mysterious man's.
  static Text AdjustName(const Text& name);

  // Only a UVScaleImage has a direction; any other stays as it is.
  static void SetImageUVScaleDir(Handle<eng::Image> image, UVScaleDirection direction);
  static void SetProgressBarScaleDir(KProgressBar* bar, UVScaleDirection direction);
  static void SetSliderScaleDir(KSlider* slider, UVScaleDirection direction);

  static void SetWidgetParentWithOriginalPos(eng::Node* widget, eng::Node* parent,
                                             eng::Camera* camera);  // it stays on its spot of the screen
  // Asks before the action, unless the player has ticked "not again today". The slot of the role's cache keeps that
  // day.
  static void CheckTodayAgain(int32_t slot, const std::string& content, const Callback<void()>& onConfirm);
};
