/*
 * Holds the voice engine for the current character and passes the application's pauses on to it.
 * Init calls InitEngine, which asks GetEngine; where that gives none, Init stops and a later call
 * tries again. Init can be repeated: SetAppInfo and the engine's Init run again only for another
 * character, and the pause listener is added at most once.
 */
#include "features/chat/voice/GVoiceManager.h"

#include "core/log/LoggerHelper.h"
#include "engine/Engine.h"
#include "frame/FrameDriver.h"
#include "kernel/Method.h"
#include "storage/keys.h"
#include "storage/SystemConfig.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(IGCloudVoice, GCloudVoice, GVoiceManager)

Ref<IGCloudVoice> GVoiceManager::GetEngine() const {
  SCRIPTED(GetEngine);
  return SystemConfig::IsXunfei ? nullptr : GCloudVoice::GetEngine();
}

void GVoiceManager::InitEngine() {
  SCRIPTED(InitEngine);
  if (!m_voiceengine) m_voiceengine = GetEngine();
}

void GVoiceManager::Init() {
  SCRIPTED(Init);
  const bool isOtherApple = eng::engine().options.platform == "ios" && SystemConfig::IsDevado != "1";
  if (SystemConfig::IsXunfei || isOtherApple) return;
  InitEngine();
  if (!m_voiceengine) return;
  const uint64_t player = PlayerAvatar::Player()->dbid();
  // dbid_ starts at 0, so the first character with another id is registered, and a second Init for
  // the same one skips both calls.
  if (std::exchange(dbid_, player) != player) {
    const int32_t registered = m_voiceengine->SetAppInfo(keys().voiceAppId, keys().voiceAppKey, toText(player));
    LoggerHelper::Info(fmt("GVoice SetAppInfo ret={0}", registered));
    LoggerHelper::Info(fmt("GVoice Init ret={0}", m_voiceengine->Init()));
  }
  if (!std::exchange(isListening_, true) && FrameDriver::running)
    FrameDriver::running->onApplicationPause.add(bind(this, &GVoiceManager::OnApplicationPause));
}

void GVoiceManager::OnApplicationPause(bool paused) {
  SCRIPTED(OnApplicationPause, paused);
  if (m_voiceengine) paused ? m_voiceengine->Pause() : m_voiceengine->Resume();
}
