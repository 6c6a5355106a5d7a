/*
 * Fades a material's alpha to a target in fixed steps. The constructor works out the step sizes,
 * made sets a timer that releases the fade after startTime_, and each Update then moves one step
 * until isEnd is set. Dispose lets go of the material.
 */
#include "render/objects/TessikTween.h"

#include "core/time/TimerHeap.h"
#include "engine/world/Material.h"
#include "engine/world/Renderer.h"
#include "kernel/Method.h"

DESCRIBE(TessikTween)

static constexpr std::string_view kFadedColor = "_BaseColor", kFadedInnerAlpha = "_InternalAlpha";

TessikTween::TessikTween(eng::Node* resourceObj, float targetValue, float startTime, float time, Color color,
                         int32_t tweenType)
    : _resourceObj(resourceObj),
      _targetValue(targetValue),
      startTime_(startTime),
      _color(color),
      _tweenType(tweenType) {
  if (const auto renderer = _resourceObj->get<eng::MeshRenderer>()) mat = renderer->own();
  if (!mat) return;
  // From alpha 1 to 0 in 2 seconds is 1/60 a step, so 60 steps. A time of 0 gives an infinite
  // step, which reaches the target in the first Update.
  const auto stepFrom = [&](float value) { return time > 0 ? std::abs(value - targetValue) / time / 30 : INFINITY; };
  _changeValue = stepFrom(mat->color(kFadedColor).a);
  _changeValue2 = stepFrom(mat->number(kFadedInnerAlpha));
}

TessikTween::~TessikTween() = default;

void TessikTween::made() {
  // Seconds become whole milliseconds, a negative start counting as 0. The timer holds a Handle
  // and checks it, as the tween may be gone when it fires.
  TimerHeap::AddTimer(low32(std::nearbyint(std::max(0.f, startTime_) * 1000)), 0, [tween = Handle<TessikTween>(this)] {
    if (tween) tween->_isStart = true;
  });
}

void TessikTween::Update() {
  SCRIPTED(Update);
  if (!_resourceObj || !mat) isEnd = true;
  if (isEnd || !_isStart || (_tweenType != TessikTweenType::SUB && _tweenType != TessikTweenType::ADD)) return;
  const float sign = _tweenType == TessikTweenType::ADD ? 1 : -1;
  const float alpha = mat->color(kFadedColor).a + sign * _changeValue;
  // The sign lets one test serve both directions: fading down to 0.2, alpha 0.19 gives -0.19 >=
  // -0.2, which ends it. The exact target is written then, to the inner alpha too.
  isEnd = sign * alpha >= sign * _targetValue;
  mat->set(kFadedColor, _color.withAlpha(isEnd ? _targetValue : alpha));
  mat->set(kFadedInnerAlpha, isEnd ? _targetValue : mat->number(kFadedInnerAlpha) + sign * _changeValue2);
}

void TessikTween::Dispose() {
  SCRIPTED(Dispose);
  mat = nullptr;
}
