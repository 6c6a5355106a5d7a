/*
 * Plays one sound at a time on a model: Play notes the settings and asks for the clip, and
 * OnAudioClipLoaded applies them and starts it once it is there. The id tells whose play the
 * emitter holds.
 */
#include "actor/ACTAudioSource.h"

#include "actor/ACTActor.h"
#include "actor/loading/borrow.h"
#include "kernel/Method.h"

DESCRIBE(ACTAudioSource)

ACTAudioSource::ACTAudioSource(ACTActor& actor) : _audioSource(actor.node().add<eng::Sound>()) {
  _audioSource->playWhenShown = false;  // else a pooled model would repeat its last cry
  _audioSource->spatial = 1;
  _audioSource->farDistance = 15;
}

uint32_t ACTAudioSource::Play(uint32_t id, const std::string& path, float volume, bool loop) {
  SCRIPTED(Play, id, path, volume, loop);
  _id = id;
  _volume = volume;
  _loop = loop;
  borrowAsset(clip_, path, [this](eng::SoundClip* clip) { OnAudioClipLoaded(clip); });
  return id;
}

void ACTAudioSource::OnAudioClipLoaded(const Ref<eng::SoundClip>& clip) {
  SCRIPTED(OnAudioClipLoaded, clip);
  // The clip may fail to load, or arrive when the emitter is gone or inactive; then nothing is
  // played.
  if (!clip || !_audioSource || !_audioSource->active()) return;
  _audioSource->clip = clip;
  _audioSource->volume = _volume;
  _audioSource->loop = _loop;
  _audioSource->play();
}

bool ACTAudioSource::Stop(uint32_t id) {
  SCRIPTED(Stop, id);
  // A caller whose sound has been replaced must not silence the newer one.
  if (id != _id) return false;
  Stop2();
  return true;
}

void ACTAudioSource::Stop2() {
  SCRIPTED(Stop2);
  // Without this, a clip still on its way would start after the stop.
  clip_.cancel();
  if (_audioSource) _audioSource->stop();
  _id = 0;
}

void ACTAudioSource::volume(float value) {
  SETTER(volume, value);
  _volume = value;
  if (_audioSource) _audioSource->volume = value;
}
