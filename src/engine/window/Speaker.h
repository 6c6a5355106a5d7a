#pragma once
#include <atomic>
#include <future>
#include <memory>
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
  void follow();             // once a frame
  int playing() const;       // channels that sound
  size_t keptBytes() const;  // of decoded clips

 private:
  struct Channel {
    Handle<Sound> sound;
    uint32_t play = 0;  // which of its plays
    Ref<SoundClip> clip;
    bool loops = false;
  };
  struct Decoded {
    Handle<SoundClip> clip;
    std::shared_ptr<std::vector<int16_t>> samples;  // empty: damaged, silence, or not ready yet
    Mix_Chunk chunk{};                              // the same, for the mixer
    double wantedAt = 0;
  };
  void openChannels();
  void followDevice();
  void fallSilent();
  void followChannel(int number);
  void begin(Sound& sound);
  void beginStream(Sound& sound);
  void followStream();
  Mix_Chunk* samplesOf(SoundClip& clip);
  void forgetSamples();

  std::string driver_;                // of the device; empty until one was open
  std::atomic<bool> isLost_ = false;  // the device, as any thread may say
  std::future<bool> opening_;         // of the device; whether that went well
  double nextTry_ = 0;
  std::vector<Channel> channels_;  // empty without a device
  std::unordered_map<const SoundClip*, Decoded> decoded_;
  Channel streamed_;  // beside the others; the next one waits for its end
  Mix_Music* stream_ = nullptr;
};

}  // namespace eng
