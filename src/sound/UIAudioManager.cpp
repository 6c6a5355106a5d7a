/*
 * Turns a click on an interface node into a sound. On waking, the manager installs its delegate in
 * KComponentAudioCollective; the delegate maps the node's path to a clip path and passes that to a
 * free agent. Agents are components on the manager's own node, each with its own source, and one
 * more is added when all are busy, so quick clicks can overlap.
 */
#include "sound/UIAudioManager.h"

#include "assets/ObjectPool.h"
#include "engine/Node.h"
#include "kernel/Method.h"
#include "sound/ClipRequest.h"
#include "tables/system/soundHelpers.h"
#include "ui/kit/KComponentUtil.h"

DESCRIBE(UIButtonAudioAgent, UIAudioManager)

void UIButtonAudioAgent::wake() {
  ObjectPool::Instance()->DontDestroy({UIAudioManager::DEFAULT_CLICK_AUDIO_PATH});
  _audioSource = addAudioSource(node());
}

bool UIButtonAudioAgent::IsUsing() const {
  SCRIPTED(IsUsing);
  // Loading counts as use: the source is still silent then, but a second PlayAudio would release
  // the path being loaded.
  return _isloading || (_audioSource && _audioSource->playing());
}

void UIButtonAudioAgent::PlayAudio(const std::string& audioPath) {
  SCRIPTED(PlayAudio, audioPath);
  // Must run before _currentPath is overwritten, or the former clip would never be released.
  ReleaseAudioClip();
  _currentPath = audioPath;
  // Set before the request, because a clip delivered at once clears it; set afterwards, it would
  // leave the agent busy for good.
  _isloading = true;
  ObjectPool::Instance()->GetAudioClip(audioPath, bind(this, &UIButtonAudioAgent::OnAudioClipLoaded));
}

void UIButtonAudioAgent::ReleaseAudioClip() {
  SCRIPTED(ReleaseAudioClip);
  // The exchange empties the path, so a second call doesn't release the same clip twice.
  if (!_currentPath.empty()) ObjectPool::Instance()->Release(std::exchange(_currentPath, ""));
}

void UIButtonAudioAgent::OnAudioClipLoaded(const Ref<eng::SoundClip>& clip) {
  SCRIPTED(OnAudioClipLoaded, clip);
  _isloading = false;
  if (!_audioSource) return;
  _audioSource->clip = clip;
  _audioSource->volume = KComponentAudioCollective::audioVolume;
  _audioSource->play();
}

void UIAudioManager::wake() { KComponentAudioCollective::playAudio() = bind(this, &UIAudioManager::PlayAudioDelegate); }

bool UIAudioManager::EnableAudio() const {
  GETTER(EnableAudio);
  return _enableAudio;
}

void UIAudioManager::EnableAudio(bool value) {
  SETTER(EnableAudio, value);
  _enableAudio = value;
  for (const auto& agent : _audioAgentList) agent->enabled(value);
}

void UIAudioManager::PlayAudioDelegate(const std::string& goPath) {
  SCRIPTED(PlayAudioDelegate, goPath);
  PlayAudio(GetAudioAssetPath(goPath));
}

std::string UIAudioManager::GetAudioAssetPath(const std::string& goPath) const {
  SCRIPTED(GetAudioAssetPath, goPath);
  // These names win over the table, wherever they stand in the path: "Bag/btn_close" gets the
  // closing sound even if it has a row. The search heeds case, so "Close" doesn't match.
  for (const char* closing : {"guanbi", "gunbi", "close"})
    if (goPath.find(closing) != std::string::npos) return DEFAULT_CLOSE_CLICK_AUDIO_PATH;
  const std::string configured = GameData::ui_audio_helper::GetAudioAssetPath(goPath);
  // A path for which the table yields nothing falls back to the ordinary click.
  return configured.empty() ? DEFAULT_CLICK_AUDIO_PATH : configured;
}

void UIAudioManager::PlayAudio(const std::string& audioPath) {
  SCRIPTED(PlayAudio, audioPath);
  GetAvailableAudio()->PlayAudio(audioPath);
}

Handle<UIButtonAudioAgent> UIAudioManager::GetAvailableAudio() {
  SCRIPTED(GetAvailableAudio);
  for (const auto& agent : _audioAgentList)
    if (!agent->IsUsing()) return agent;
  const auto agent = _audioAgentList.emplace_back(node().add<UIButtonAudioAgent>());
  // EnableAudio(bool) reaches only the agents that exist when it is called, so a new one has to
  // take over the current state here.
  agent->enabled(_enableAudio);
  return agent;
}
