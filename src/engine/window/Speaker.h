#pragma once
#include <unordered_map>
#include <vector>

#include "engine/Sound.h"
#include "engine/window/sdl.h"

namespace eng {

// Makes heard what the Sound components say they play. They keep their own time, so that without a device there is
// silence of the same length.
class Speaker {
 public:
  Speaker();
  ~Speaker();
  void follow();        // once a frame
  int playing() const;  // channels that sound

 private:
  struct Channel {
    Handle<Sound> sound;
    uint32_t play = 0;  // which of its plays
    Ref<SoundClip> clip;
    bool loops = false;
  };
  struct Decoded {
    Handle<SoundClip> clip;
    Mix_Chunk* samples = nullptr;  // none: damaged, or silence
  };
  void followChannel(int number);
  void begin(Sound& sound);
  void beginStream(Sound& sound);
  void followStream();
  Mix_Chunk* samplesOf(SoundClip& clip);
  void forgetGoneClips();

  std::vector<Channel> channels_;  // empty without a device
  std::unordered_map<const SoundClip*, Decoded> decoded_;
  Channel streamed_;  // beside the others; the next one waits for its end
  Mix_Music* stream_ = nullptr;
};

}  // namespace eng
