#pragma once
#include "engine/Node.h"

namespace eng {
class Material;
}

CONSTANTS(TessikTweenType, SUB = 0, ADD = 1);  // fade down, fade up

// Fades the material of one object to an alpha, and gives it a colour. It goes by steps, of which thirty make a second;
// TessikTweenUtils takes one in each frame.
class TessikTween : public Object {
  CLASS(TessikTween, Object);
  FIELD(0, bool, isEnd);

  TessikTween(eng::Node* resourceObj, float targetValue, float startTime, float time, Color color, int32_t tweenType);
  ~TessikTween() override;
  void made() override;
  void Update();
  void Dispose();

 private:
  Handle<eng::Node> _resourceObj;
  Ref<eng::Material> mat;
  float _targetValue, startTime_;
  Color _color;
  int32_t _tweenType;
  float _changeValue = 0, _changeValue2 = 0;  // the steps of the colour's alpha, and of the inner one
  bool _isStart = false;
};
