/*
 * Each Init hooks its manager to one callback of the platform's SDK; the answer's text then goes
 * out unchanged as an event.
 */
#include "login/relays.h"

#include "login/basics.h"

DESCRIBE(RealNameManager, AdvManager)

void RealNameManager::Init() {
  SCRIPTED(Init);
  // Until this has run, a platform answer does not reach this manager.
  login::sdk().onRealNameSuccessCallback = bind(this, &RealNameManager::OnRealNameSuccessCallback);
}

void RealNameManager::OnRealNameSuccessCallback(const Text& param) {
  SCRIPTED(OnRealNameSuccessCallback, param);
  EventDispatcher::TriggerEvent(VERIFIED, param.str());
}

void AdvManager::Init() {
  SCRIPTED(Init);
  login::sdk().onPlayADVideoResult = bind(this, &AdvManager::OnPlayADVideoResult);
}

void AdvManager::OnPlayADVideoResult(const Text& param) {
  SCRIPTED(OnPlayADVideoResult, param);
  EventDispatcher::TriggerEvent(PLAYED, param.str());
}
