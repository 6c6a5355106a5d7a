/*
 * Owns the running tweens and steps them from the world's update. AddTween puts a tween in the
 * list; Update moves each one on, and takes out and disposes of those that have ended or thrown.
 * made registers that Update, so nothing else has to call it.
 */
#include "render/objects/TessikTweenUtils.h"

#include "core/log/LoggerHelper.h"
#include "engine/Engine.h"
#include "engine/Node.h"
#include "frame/updateDelegates.h"
#include "net/TessikWorld.h"

DESCRIBE(TessikTweenUtils)

TessikTweenUtils& TessikTweenUtils::instance() {
  struct Shared {
    Ref<TessikTweenUtils> one = make<TessikTweenUtils>();
  };
  return *eng::single<Shared>().one;
}

void TessikTweenUtils::made() {
  TessikWorld::RegisterUpdate<TessikTweenUtilsUpdateDelegate>("TessikTweenUtils.Update", bind(this, &TessikTweenUtils::Update));
}

void TessikTweenUtils::AddTween(eng::Node* resourceValue, float targetValue, float startTime, float time,
                                Color useCustomColor, int32_t tweenType) {
  SCRIPTED(AddTween, resourceValue, targetValue, startTime, time, useCustomColor, tweenType);
  _tweenList.push_back(make<TessikTween>(resourceValue, targetValue, startTime, time, useCustomColor, tweenType));
}

// One that fails ends like one that is done.
static bool goesOn(TessikTween& tween) {
  // Caught for each tween by itself, so that one that throws doesn't keep the rest from their
  // step.
  try {
    tween.Update();
    return !tween.isEnd;
  } catch (const Error& e) {
    LoggerHelper::Except(e, "TessikTweenUtils.Update");
    return false;
  }
}

void TessikTweenUtils::Update() {
  SCRIPTED(Update);
  // Goes over a copy, because erasing changes the list during the loop. The copy's Ref also keeps
  // an erased tween alive for Dispose.
  for (const Ref<TessikTween>& tween : std::vector(_tweenList)) {
    if (goesOn(*tween)) continue;
    std::erase(_tweenList, tween);
    tween->Dispose();
  }
}
