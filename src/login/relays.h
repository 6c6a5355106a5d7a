#pragma once
#include "core/Singleton.h"
#include "events/Event.h"

// These two pass an answer of the platform on to the scripts, as an event.
class RealNameManager : public Object, public Singleton<RealNameManager> {
  CLASS(RealNameManager, Object);
  EVENT(VERIFIED, "RealNameEvents_OnRealNameSuccessCallback", std::string);
  void Init();
  void OnRealNameSuccessCallback(const Text& param);
};

class AdvManager : public Object, public Singleton<AdvManager> {
  CLASS(AdvManager, Object);
  EVENT(PLAYED, "AdvEvents_REFRESH_ADV_RESOULT", std::string);
  void Init();
  void OnPlayADVideoResult(const Text& param);
};
