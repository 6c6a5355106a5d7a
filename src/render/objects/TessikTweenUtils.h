#pragma once
#include "render/objects/TessikTween.h"

// Runs the fades of models that were started here, one step a frame.
class TessikTweenUtils : public Object {
  CLASS(TessikTweenUtils, Object);
  static TessikTweenUtils& instance();
  void made() override;

  // 0 fades down, 1 up; times in seconds.
  void AddTween(eng::Node* resourceValue, float targetValue, float startTime, float time, Color useCustomColor,
                int32_t tweenType);
  void Update();

 private:
  std::vector<Ref<TessikTween>> _tweenList;
};
