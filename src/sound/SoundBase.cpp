/*
 * Takes one sound through IDLE, LOADING and USING. Play reads path and priority from the table and
 * requests the clip; its arrival starts the source and registers Update, which calls End once the
 * source falls silent. Stop returns to IDLE but leaves a running request alone, while Reset
 * cancels it as well.
 */
#include "sound/SoundBase.h"

#include "frame/updateDelegates.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "sound/AudioManager.h"
#include "tables/system/soundHelpers.h"

DESCRIBE(SoundBase)

SoundBase::SoundBase(Handle<eng::Node> soundSlot) : _id(GetID()) {
  if (soundSlot) audioSource = addAudioSource(*soundSlot);
}

uint32_t SoundBase::GetID() {
  SCRIPTED_STATIC(SoundBase, GetID);
  // Counts up before returning, so the first id is 1 and 0 stays free for "nothing was started" in
  // SoundController::Play.
  return ++_idCounter;
}

uint32_t SoundBase::id() const {
  GETTER(id);
  return _id;
}

int32_t SoundBase::priority() const {
  GETTER(priority);
  return _priority;
}

int32_t SoundBase::status() const {
  GETTER(status);
  return _status;
}

void SoundBase::status(int32_t value) {
  SETTER(status, value);
  const bool wasTicked = std::exchange(_status, value) == SoundBaseStatus::USING;
  // Unregisters before registering again, so setting USING twice still leaves one update per
  // frame.
  if (wasTicked) TessikWorld::UnregisterUpdate("SoundBase.Update", bind(this, &SoundBase::Update));
  if (value == SoundBaseStatus::USING)
    TessikWorld::RegisterUpdate<SoundBaseUpdateDelegate>("SoundBase.Update", bind(this, &SoundBase::Update));
}

bool SoundBase::CanUse() const {
  SCRIPTED(CanUse);
  // After a Stop during loading the status is IDLE while the clip is still on its way, so the
  // request has to be tested too.
  return _status == SoundBaseStatus::IDLE && !request_.pending();
}

bool SoundBase::JudgePriority(int32_t targetPriority) const {
  SCRIPTED(JudgePriority, targetPriority);
  if (!audioSource) return false;
  // A silent source gives way to any priority, unless its clip is still loading.
  if (!audioSource->playing() && _status != SoundBaseStatus::LOADING) return true;
  // Against a running sound of priority 5, a 5 or a 7 takes over and a 3 doesn't. A 0 never
  // interrupts.
  return targetPriority != 0 && targetPriority >= _priority;
}

void SoundBase::Play(int32_t soundID, float volume, bool loop, const Callback<void()>& endCallback) {
  SCRIPTED(Play, soundID, volume, loop, endCallback);
  if (!audioSource) return;
  const std::string path = GameData::sound_helper::Path(soundID);
  _priority = GameData::sound_helper::Priority(soundID);
  // The callback of a sound that is displaced here is dropped without being run.
  _endCallback = endCallback;
  // Leaving USING also ends the per-frame check, so an old clip that runs out while the new one
  // loads can't set off the new callback.
  status(SoundBaseStatus::LOADING);
  request_.ask(path, [this, volume, loop](const Ref<eng::SoundClip>& clip) {
    // Stop was called while the clip was loading, so it must not start now.
    if (_status == SoundBaseStatus::IDLE) return;
    // Without a clip nothing plays, and the next update ends the sound.
    status(SoundBaseStatus::USING);
    SetAudioSource(clip, volume, loop);
    if (audioSource) audioSource->play();
  });
}

void SoundBase::SetAudioSource(const Ref<eng::SoundClip>& clip, float volume, bool loop) {
  SCRIPTED(SetAudioSource, clip, volume, loop);
  if (!audioSource) return;
  audioSource->clip = clip;
  audioSource->volume = volume;
  audioSource->loop = loop;
}

bool SoundBase::CheckIsPlaying() const {
  SCRIPTED(CheckIsPlaying);
  return audioSource && audioSource->playing();
}

void SoundBase::Update() {
  SCRIPTED(Update);
  if (_status == SoundBaseStatus::USING && !CheckIsPlaying()) End();
}

void SoundBase::End() {
  SCRIPTED(End);
  // Has to come before the callback, or it would silence a sound that the callback had just
  // started here.
  Stop();
  // The callback may start the next sound on this very object.
  std::exchange(_endCallback, nullptr).callIfAlive();
}

void SoundBase::Stop() {
  SCRIPTED(Stop);
  if (audioSource) audioSource->stop();
  status(SoundBaseStatus::IDLE);
}

void SoundBase::Reset() {
  SCRIPTED(Reset);
  Stop();
  request_.cancel();
}

void SoundBase::TempCloseVolume() {
  SCRIPTED(TempCloseVolume);
  if (audioSource) audioSource->volume = 0;
}

void SoundBase::ResetTempVolume() {
  SCRIPTED(ResetTempVolume);
  if (audioSource) audioSource->volume = AudioManager::Instance()->volume->soundVolume();
}
