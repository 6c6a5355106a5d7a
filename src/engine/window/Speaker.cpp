#include "engine/window/Speaker.h"

#include <pulse/error.h>
#include <pulse/simple.h>

#include <thread>

#include "engine/assets/Speech.h"
#include "engine/Node.h"
#include "engine/system/Console.h"
#include "engine/system/mail.h"
#include "engine/system/workers.h"
#include "engine/time.h"
#include "engine/window/samples.h"
#include "kernel/Error.h"

namespace eng {

using Samples = std::vector<int16_t>;

// Why PulseAudio plays nothing of ours, or PA_OK.
static int pulseAudioError() {
  const pa_sample_spec format{PA_SAMPLE_S16LE, 44100, 2};
  int error = PA_OK;
  pa_simple* const output =
      pa_simple_new(nullptr, "Tessik", PA_STREAM_PLAYBACK, nullptr, "Test", &format, nullptr, nullptr, &error);
  if (output) pa_simple_free(output);
  return error;
}

// SDL crashes when it meets a PulseAudio server that has no output, and leaves a thread behind when none answers. It
// looks for one unless it is given other drivers.
static bool mayOpen(const char* drivers) {
  const bool isGiven = drivers && *drivers;
  if (isGiven && !SDL_strcasestr(drivers, "pulse")) return true;
  const bool hasOthers = !isGiven || std::strchr(drivers, ',');
  const int error = pulseAudioError();
  return error == PA_OK || (hasOthers && error != PA_ERR_NOENTITY);
}

static bool openDevice() { return Mix_OpenAudio(44100, AUDIO_S16SYS, 2, 1024) == 0; }

static bool openFirst() {
  Mix_CloseAudio();  // an earlier start in this process may have got its output only after it had ended
  return mayOpen(std::getenv("SDL_AUDIODRIVER")) && openDevice();
}

// A driver finds a sound server that has begun anew only when it does so, too.
static bool openAgain(const std::string& driver) {
  Mix_CloseAudio();
  SDL_AudioQuit();
  return mayOpen(driver.c_str()) && SDL_AudioInit(driver.c_str()) == 0 && openDevice();
}

constexpr std::chrono::seconds kPatience(1);

// A sound server may take half a minute to answer, or never do so. Another thread waits for it; none of the engine's,
// as the game ends without waiting for this one.
static std::future<bool> apart(std::function<bool()> call) {
  static std::mutex lock;  // one may be left from an earlier start in this process
  std::packaged_task<bool()> task([call = std::move(call)] {
    std::lock_guard guard(lock);
    const bool isWell = call();
    SDL_TLSCleanup();  // what SDL keeps for each thread
    return isWell;
  });
  std::future<bool> answer = task.get_future();
  std::thread(std::move(task)).detach();
  return answer;
}

static bool isReady(const std::future<bool>& answer, std::chrono::seconds patience = {}) {
  return answer.wait_for(patience) == std::future_status::ready;
}

// On any thread. A device that nobody has opened has no number.
static int noteLoss(void* isLost, SDL_Event* event) {
  const bool isOurs = event->type == SDL_AUDIODEVICEREMOVED && event->adevice.which != 0 && !event->adevice.iscapture;
  if (isOurs) *static_cast<std::atomic<bool>*>(isLost) = true;
  return 0;
}

Speaker::Speaker() {
  // The system's sound library prints a page of its own when it finds no card.
  const bool mayHaveDevice = std::getenv("SDL_AUDIODRIVER") || std::getenv("XDG_RUNTIME_DIR") ||
                             std::getenv("PULSE_SERVER") || std::filesystem::exists("/dev/snd");
  SDL_AddEventWatch(noteLoss, &isLost_);
  opening_ = apart([mayHaveDevice] { return mayHaveDevice && openFirst(); });
  opening_.wait_for(kPatience);
  followDevice();
}

Speaker::~Speaker() {
  SDL_DelEventWatch(noteLoss, &isLost_);
  if (opening_.valid() && !isReady(opening_, kPatience)) return;
  fallSilent();
  const std::future<bool> closing = apart([] {
    Mix_CloseAudio();
    return true;
  });
  if (isReady(closing, kPatience)) SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void Speaker::openChannels() {
  constexpr int kChannels = 32;
  driver_ = SDL_GetCurrentAudioDriver();
  channels_.resize(size_t(Mix_AllocateChannels(kChannels)));
}

void Speaker::fallSilent() {
  if (channels_.empty()) return;
  Mix_HaltChannel(-1);
  Mix_FreeMusic(std::exchange(stream_, nullptr));
  streamed_ = {};
  channels_.clear();
  decoded_.clear();
}

// The sound server begins anew, or a headset is pulled out: the device is opened again, and what still plays begins
// anew.
void Speaker::followDevice() {
  constexpr double kSecondsBetweenTries = 2;
  if (opening_.valid()) {
    if (!isReady(opening_)) return;
    if (opening_.get()) {
      openChannels();
    } else if (driver_.empty()) {
      print("The game goes on without sound: there is no device for it");
    } else {
      isLost_ = true;
    }
  }
  if (!isLost_ || frameRealTimeD() < nextTry_) return;
  nextTry_ = frameRealTimeD() + kSecondsBetweenTries;
  isLost_ = false;
  fallSilent();
  opening_ = apart([driver = driver_] { return openAgain(driver); });
}

int Speaker::playing() const {
  if (channels_.empty()) return 0;
  return Mix_Playing(-1) - Mix_Paused(-1) + (Mix_PlayingMusic() && !Mix_PausedMusic());
}

size_t Speaker::keptBytes() const {
  size_t sum = 0;
  for (const auto& [clip, decoded] : decoded_) sum += decoded.samples->size() * sizeof(int16_t);
  return sum;
}

void Speaker::follow() {
  followDevice();
  for (size_t i = 0; i < channels_.size(); i++) followChannel(int(i));
  followStream();
  forgetSamples();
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
  if (sound.clip->gone()) return;  // an unloaded clip would be decoded anew in each frame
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

// A frame can't wait for a long clip: it is decoded beside the frames, and begins when it is ready.
static bool isLong(const SoundClip& clip) { return clip.length() > 3; }

static std::shared_ptr<Samples> decode(const SoundClip& clip) {
  const auto samples = std::make_shared<Samples>();
  if (clip.bytes.empty()) return samples;
  int rate, channels;
  uint16_t format;
  Mix_QuerySpec(&rate, &format, &channels);
  auto read = [name = clip.name, file = clip.bytes, rate, channels] {
    try {
      return decodeSound(file, rate, channels);
    } catch (const Error& e) {
      warn("The sound " + name + " can't be played: " + e.message());
      return Samples();
    }
  };
  if (isLong(clip)) {
    work([samples, read = std::move(read)] {
      post([samples, ready = std::make_shared<Samples>(read())] { samples->swap(*ready); });
    });
  } else {
    *samples = read();
  }
  return samples;
}

Mix_Chunk* Speaker::samplesOf(SoundClip& clip) {
  auto [known, isNew] = decoded_.try_emplace(&clip);
  Decoded& decoded = known->second;
  if (isNew) decoded = {&clip, decode(clip)};
  decoded.wantedAt = frameRealTimeD();
  Samples& samples = *decoded.samples;
  if (samples.empty()) return nullptr;
  const auto size = uint32_t(samples.size() * sizeof(samples[0]));
  decoded.chunk = {0, reinterpret_cast<uint8_t*>(samples.data()), size, MIX_MAX_VOLUME};
  return &decoded.chunk;
}

// Those of a long clip go when it wasn't heard for a while, and those of an unloaded one with its last channel. A clip
// that loops or is held keeps its channel.
void Speaker::forgetSamples() {
  constexpr double kKeptSeconds = 10;
  const double now = frameRealTimeD();
  for (const Channel& channel : channels_)
    if (channel.clip) decoded_.at(channel.clip.get()).wantedAt = now;
  std::erase_if(decoded_, [now](const auto& entry) {
    const Decoded& decoded = entry.second;
    const double unheard = now - decoded.wantedAt;
    return decoded.clip ? isLong(*decoded.clip) && unheard > kKeptSeconds : unheard > 0;
  });
}

}  // namespace eng
