#include "engine/Sound.h"

#include "engine/Engine.h"
#include "engine/Node.h"
#include "engine/time.h"

DESCRIBE(eng::Sound, eng::SoundListener)

namespace eng {

namespace {
struct Loudness {
  float volume = 1;
};
}  // namespace
float soundVolume() { return single<Loudness>().volume; }
void soundVolume(float volume) { single<Loudness>().volume = clamp01(volume); }

void Sound::enable() {
  if (playWhenShown) play();
}

void Sound::play(float delay) {
  if (!active() || !clip) return;
  begun_ = true;
  held_ = false;
  start_ = frameRealTimeD() + std::max(delay, 0.f);
}
void Sound::stop() { begun_ = held_ = false; }

void Sound::hold() {
  if (!playing()) return;
  held_ = true;
  heldAt_ = frameRealTimeD();
}
void Sound::goOn() {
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
