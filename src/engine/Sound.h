#pragma once
#include "engine/assets/assets.h"
#include "engine/Component.h"

namespace eng {

// Plays a clip. Without a loudspeaker nothing is heard, but it takes the clip's length in real time all the same:
// queues of sounds wait for the end.
class Sound : public Component {
  CLASS(Sound, Component);
  FIELD(0, Ref<SoundClip>, clip);
  FIELD(0, float, volume, 1);
  FIELD(0, float, pitch, 1);
  FIELD(0, bool, loop);
  FIELD(0, bool, mute);
  FIELD(0, bool, playWhenShown, true);
  FIELD(0, float, spatial);  // 0: everywhere equally loud, 1: from its place
  FIELD(0, float, nearDistance, 1);
  FIELD(0, float, farDistance, 500);

  void play(float delay = 0);  // from the beginning; nothing on an inactive node
  void stop();
  void hold();  // a held sound does not count as playing
  void goOn();
  bool playing() const;  // also while its delay runs
  float time() const;    // seconds into the clip

  // For the loudspeaker.
  bool waiting() const { return passed() < 0; }  // for the end of its delay
  bool held() const { return held_; }
  uint32_t plays() const { return plays_; }  // changes whenever it begins or is stopped
  float loudness() const;                    // at the listener, 0..1

  void enable() override;
  void disable() override;

 private:
  double passed() const;
  bool begun_ = false, held_ = false;
  uint32_t plays_ = 0;
  double start_ = 0, heldAt_ = 0;
};

// The ears of the game; the first active one counts.
class SoundListener : public Component {
  CLASS(SoundListener, Component);
  void enable() override;
  void disable() override;
};
const std::vector<Sound*>& activeSounds();
float soundVolume();  // of everything
void soundVolume(float volume);

}  // namespace eng
