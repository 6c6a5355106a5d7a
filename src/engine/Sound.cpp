/*
 * Keeps the state of sounds as times rather than as a running position: play() notes a start, and
 * passed() derives the position from the frame's real time. Enabled sounds and listeners enter
 * themselves in one shared Hearing and leave it when disabled.
 */
#include "engine/Sound.h"

#include "engine/Engine.h"
#include "engine/Node.h"
#include "engine/time.h"

DESCRIBE(eng::Sound, eng::SoundListener)

namespace eng {

namespace {
struct Hearing {
  float volume = 1;
  std::vector<Sound*> sounds;
  std::vector<SoundListener*> listeners;
};
}  // namespace
float soundVolume() { return single<Hearing>().volume; }
void soundVolume(float volume) { single<Hearing>().volume = clamp01(volume); }

const std::vector<Sound*>& activeSounds() { return single<Hearing>().sounds; }

void SoundListener::enable() { single<Hearing>().listeners.push_back(this); }
void SoundListener::disable() { std::erase(single<Hearing>().listeners, this); }

void Sound::enable() {
  single<Hearing>().sounds.push_back(this);
  if (playWhenShown) play();
}
void Sound::disable() {
  std::erase(single<Hearing>().sounds, this);
  stop();
}

// From its place it fades evenly between the near and the far distance.
float Sound::loudness() const {
  const auto& listeners = single<Hearing>().listeners;
  // The listener enabled longest counts; without one each sound is heard as if from nearby.
  const float distance = listeners.empty() ? 0 : listeners[0]->node().pos().distance(node().pos());
  // With near 10 and far 50, a distance of 30 gives 20 / 40 = 0.5.
  const float heard = distance <= nearDistance ? 1 : clamp01((farDistance - distance) / (farDistance - nearDistance));
  const float level = volume * soundVolume() * lerp(1, heard, spatial);
  // Written as !(level > 0) so that NaN also becomes silence.
  return mute || !(level > 0) ? 0 : std::min(level, 1.f);
}

void Sound::play(float delay) {
  if (!active() || !clip) return;
  plays_++;
  begun_ = true;
  held_ = false;
  // A delay puts the start in the future: passed() is negative until then, playing() is already
  // true and time() stays 0.
  start_ = frameRealTimeD() + std::max(delay, 0.f);
}
void Sound::stop() {
  plays_++;
  begun_ = held_ = false;
}

void Sound::hold() {
  if (!playing()) return;
  held_ = true;
  heldAt_ = frameRealTimeD();
}
void Sound::goOn() {
  // Shifts the start by the length of the pause: begun at 10, held at 14 and resumed at 20, it
  // counts from 16, so 4 seconds have still passed. A second call does nothing.
  if (std::exchange(held_, false)) start_ += frameRealTimeD() - heldAt_;
}

double Sound::passed() const { return ((held_ ? heldAt_ : frameRealTimeD()) - start_) * std::abs(pitch); }

bool Sound::playing() const { return begun_ && !held_ && clip && (loop || passed() < clip->length()); }

float Sound::time() const {
  if (!begun_ || !clip || clip->length() <= 0) return 0;
  double at = std::max(passed(), 0.0);
  return float(loop ? std::fmod(at, clip->length()) : std::min<double>(at, clip->length()));
}

}  // namespace eng
