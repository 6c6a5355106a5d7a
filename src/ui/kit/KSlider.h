#pragma once
#include "engine/ui/Slider.h"
#include "ui/kit/IKContainer.h"

// A slider from 0 to 1 whose picture "fillArea/fillHolder/fill" is as wide as its value says.
class KSlider : public eng::Slider, public IKContainer {
  CLASS(KSlider, eng::Slider);
  static constexpr std::string_view kRole = "Slider";
  void react(Callback<void(float value)> onChanged) { changed.add(std::move(onChanged)); }  // also by code
  void Initialize() {}

 protected:
  void show() override;
};
