/*
 * Runs one translation of a chat message at a time. TranslateResult notes the message, opens the
 * mask, starts a timer and asks the platform; OnTranslateResult or the timer, whichever comes
 * first, goes through endTranslation, which clears the state and closes the mask. Messages whose
 * translation was kept stand in translated_ and are not sent again.
 */
#include "core/time/TimerHeap.h"
#include "events/ChatEvents.h"
#include "events/EventDispatcher.h"
#include "features/chat/ChatManager.h"
#include "kernel/Method.h"
#include "platform/PlatformSdkMgr.h"

namespace Modules::Mgr {

void ChatManager::TranslateResult(const Message& info) {
  SCRIPTED(TranslateResult, info);
  constexpr uint32_t kPatienceMs = 5000;
  if (is_translating || isTranslated(info)) return;
  translate_info = info;
  is_translating = true;
  EventDispatcher::TriggerEvent(ChatEvents::OPEN_TRANSLATE_MASK);
  translationTimer_ = TimerHeap::AddTimer(kPatienceMs, 0, bind(this, &ChatManager::endTranslation));
  PlatformSdkMgr::Instance->onTranslateResult = bind(this, &ChatManager::OnTranslateResult);
  PlatformSdkMgr::Instance->TranslateInfo(info->msg);
}

void ChatManager::OnTranslateResult(const Text& result) {
  SCRIPTED(OnTranslateResult, result);
  // forget may have cleared translate_info meanwhile: the answer is then dropped, but
  // endTranslation still closes the mask.
  if (const Message info = translate_info; info && is_translating && !result.isEmpty()) {
    const Text before = std::exchange(info->msg, result);
    translated_.push_back(info);
    // A listener has to set this flag during the next event. Otherwise the old text comes back and
    // the message may be translated again.
    translate_resize_ok = false;
    EventDispatcher::TriggerEvent(ChatEvents::TRANSLATE_CONTENT, info);
    if (!translate_resize_ok) {
      std::erase(translated_, info);
      info->msg = before;
    }
    EventDispatcher::TriggerEvent(ChatEvents::RESIZE_AFTER_TRANSLATE);
  }
  endTranslation();
}

void ChatManager::endTranslation() {
  if (!is_translating) return;
  TimerHeap::DelTimer(std::exchange(translationTimer_, 0));
  is_translating = false;
  translate_info = nullptr;
  EventDispatcher::TriggerEvent(ChatEvents::CLOSE_TRANSLATE_MASK);
}

bool ChatManager::isTranslated(const Message& message) const {
  return std::ranges::find(translated_, message) != translated_.end();
}

void ChatManager::forget(const Message& message) {
  std::erase(translated_, message);
  if (translate_info == message) translate_info = nullptr;
}

}  // namespace Modules::Mgr
