#include "engine/window/Speaker.h"

#include "engine/assets/Speech.h"
#include "engine/Node.h"
#include "engine/system/Console.h"

namespace eng {

Speaker::Speaker() {
  constexpr int kChannels = 32;
  // The system's sound library prints a page of its own when it finds no card.
  const bool mayHaveDevice = std::getenv("SDL_AUDIODRIVER") || std::getenv("XDG_RUNTIME_DIR") ||
                             std::getenv("PULSE_SERVER") || std::filesystem::exists("/dev/snd");
  if (!mayHaveDevice || Mix_OpenAudio(44100, AUDIO_S16SYS, 2, 1024) != 0) {
    print("The game goes on without sound: there is no device for it");
    return;
  }
  channels_.resize(Mix_AllocateChannels(kChannels));
}

Speaker::~Speaker() {
  for (auto& [clip, decoded] : decoded_) Mix_FreeChunk(decoded.samples);
  Mix_FreeMusic(stream_);
  if (!channels_.empty()) Mix_CloseAudio();
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

int Speaker::playing() const {
  if (channels_.empty()) return 0;
  return Mix_Playing(-1) - Mix_Paused(-1) + (Mix_PlayingMusic() && !Mix_PausedMusic());
}

void Speaker::follow() {
  for (size_t i = 0; i < channels_.size(); i++) followChannel(int(i));
  followStream();
  forgetGoneClips();
  for (Sound* sound : activeSounds()) {
    auto isItsOwn = [&](const Channel& c) { return c.sound == sound; };
    if (!sound->playing() || sound->waiting() || isItsOwn(streamed_)) continue;
    if (std::none_of(channels_.begin(), channels_.end(), isItsOwn)) begin(*sound);
  }
}

static int mixerVolume(const Sound& sound) { return int(sound.loudness() * MIX_MAX_VOLUME); }

// A clip that ends by itself rings out: the device is a little behind the frames.
void Speaker::followChannel(int number) {
  Channel& channel = channels_[number];
  if (!channel.clip) return;
  const Sound* sound = channel.sound.get();
  const bool isSame = sound && sound->plays() == channel.play && sound->clip == channel.clip;
  const bool isOver = isSame && !sound->playing() && !sound->held() && (channel.loops || !Mix_Playing(number));
  if (!isSame || isOver) {
    Mix_HaltChannel(number);
    channel = {};
    return;
  }
  Mix_Volume(number, mixerVolume(*sound));
  sound->held() ? Mix_Pause(number) : Mix_Resume(number);
  if (sound->loop && sound->playing() && !Mix_Playing(number)) channel = {};  // it was told to loop after it began
}

void Speaker::begin(Sound& sound) {
  if (cast<Speech>(sound.clip.get())) return beginStream(sound);
  auto free = std::find_if(channels_.begin(), channels_.end(), [](const Channel& c) { return !c.clip; });
  Mix_Chunk* samples = free == channels_.end() ? nullptr : samplesOf(*sound.clip);
  if (!samples) return;
  const int number = int(free - channels_.begin());
  *free = {&sound, sound.plays(), sound.clip, sound.loop};
  Mix_Volume(number, mixerVolume(sound));
  Mix_PlayChannel(number, samples, sound.loop ? -1 : 0);
}

void Speaker::beginStream(Sound& sound) {
  if (streamed_.clip || channels_.empty()) return;
  streamed_ = {&sound, sound.plays(), sound.clip, false};
  const std::string& bytes = sound.clip->bytes;
  const auto kind = bytes.starts_with("RIFF") ? MUS_WAV : MUS_MP3;
  stream_ = Mix_LoadMUSType_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), kind, 1);
  Mix_VolumeMusic(mixerVolume(sound));
  if (!stream_ || Mix_PlayMusic(stream_, 0) != 0) warn(std::string("A recording can't be played: ") + Mix_GetError());
}

// It ends with the time of its clip, whatever its bytes go on to say.
void Speaker::followStream() {
  if (!streamed_.clip) return;
  const Sound* sound = streamed_.sound.get();
  const bool isSame = sound && sound->plays() == streamed_.play && sound->clip == streamed_.clip;
  if (!isSame || (!sound->playing() && !sound->held())) {
    Mix_FreeMusic(std::exchange(stream_, nullptr));
    streamed_ = {};
    return;
  }
  Mix_VolumeMusic(mixerVolume(*sound));
  sound->held() ? Mix_PauseMusic() : Mix_ResumeMusic();
}

Mix_Chunk* Speaker::samplesOf(SoundClip& clip) {
  auto [known, isNew] = decoded_.try_emplace(&clip, Decoded{&clip});
  if (!isNew || clip.bytes.empty()) return known->second.samples;
  known->second.samples = Mix_LoadWAV_RW(SDL_RWFromConstMem(clip.bytes.data(), int(clip.bytes.size())), 1);
  if (!known->second.samples) warn("The sound " + clip.name + " can't be played: " + Mix_GetError());
  return known->second.samples;
}

void Speaker::forgetGoneClips() {
  std::erase_if(decoded_, [](auto& entry) {
    if (!entry.second.clip) Mix_FreeChunk(entry.second.samples);
    return !entry.second.clip;
  });
}

}  // namespace eng
