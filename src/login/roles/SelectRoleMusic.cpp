/*
 * Plays a character's tune in rounds, on a node found by the character's name. AddAudioSource sets
 * up the node and has to come first, as Play does nothing without a sound. Play sets a timer for
 * begin, which starts tune and voice and sets a timer for the next Play; FadeOut cancels both
 * timers and lowers the volume until the tune stops. Clips load in the background, and their paths
 * are noted in the BHRecoverMusic on the same node, which releases them when the node goes.
 */
#include "login/roles/SelectRoleMusic.h"

#include "assets/ObjectPool.h"
#include "core/time/TimerHeap.h"
#include "login/GameDefine.h"
#include "login/GameStateManager.h"
#include "login/loginData.h"

DESCRIBE(SelectRoleAudio, BHRecoverMusic, SelectRoleMusic)

void SelectRoleAudio::Play() {
  SCRIPTED(Play);
  // A call during the pause is dropped, not put off. The 30 seconds count from the start of the
  // voice, not from its end.
  if (_isinCD) return;
  TessikAudioSource::Play();
  _isinCD = true;
  TimerHeap::AddTimer(30000, 0, bind(this, &SelectRoleAudio::endCoolDown));
}

// ---- The holder

void BHRecoverMusic::AddAudioClip(const std::string& path) {
  SCRIPTED(AddAudioClip, path);
  _audioClipList.push_back(path);
}

void BHRecoverMusic::update() {
  // The state is looked up once in 30 frames, as nothing here is urgent.
  if (++_nowFrame < 30) return;
  _nowFrame = 0;
  const std::string state = GameStateManager::GetInstance()->GetCurrentState();
  for (const char* before : {GameDefine::STATE_LOGIN, GameDefine::STATE_CREATE_CHARACTER,
                             GameDefine::STATE_CHOOSE_CHARACTER, GameDefine::STATE_LOADING})
    if (state == before) return;
  // The check goes on until the node is gone, so the flag keeps it from setting a second timer.
  if (!std::exchange(_startRecoveryMusic, true)) TimerHeap::AddTimer(2000, 0, bind(this, &BHRecoverMusic::recover));
}

void BHRecoverMusic::recover() { eng::destroy(&node()); }

void BHRecoverMusic::destroy() {
  // Each clip that was delivered left one path here, so a path that is listed twice is also
  // released twice.
  for (const std::string& path : std::exchange(_audioClipList, {})) ObjectPool::Instance()->Release(path);
}

// ---- Setting up

void SelectRoleMusic::AddAudioSource(const std::string& name, int32_t vocation, int32_t selectRoleType) {
  SCRIPTED(AddAudioSource, name, vocation, selectRoleType);
  // Thrown before anything is changed, so a holder set up earlier stays as it was.
  if (vocation != Vocation::Assassin && vocation != Vocation::Magic)
    throw MissingKey("no music for the vocation " + toText(vocation));
  _selectRoleType = selectRoleType;
  // A holder left by an earlier call is used again with its sounds, and its tune isn't loaded a
  // second time.
  holder_ = eng::find(name + "_music");
  if (!holder_) {
    holder_ = eng::create(name + "_music");
    holder_->add<BHRecoverMusic>();
    holder_->keep();
  }
  _canas = holder_->get<eng::Sound>();
  if (!_canas) {
    _canas = holder_->add<eng::Sound>();
    loadClip(_canas.get(), "Sound/Music/login.mp3");
  }
  if (selectRoleType == SELECTROLE_TYPE::CREATEROLE) addVoice(vocation);
}

void SelectRoleMusic::addVoice(int32_t vocation) {
  const std::string clip = vocation == Vocation::Assassin ? "101_multkill_01" : "102_select_01";
  if (!_voiceCanas) _voiceAS = nullptr;  // it spoke from a slot that is gone
  // A holder that is used again may already have this voice, which is recognized by the name of
  // its clip; otherwise a second source would be added.
  for (eng::Sound* source : holder_->below<eng::Sound>())
    if (source->clip && source->clip->name == clip) _voiceCanas = source;
  if (!_voiceCanas) _voiceCanas = holder_->add<eng::Sound>();
  if (!_voiceAS) _voiceAS = make<SelectRoleAudio>(_voiceCanas);
  // The folder is the first three characters of the clip's name: "102_select_01" is read from
  // "Sound/Speech/102/102_select_01.mp3".
  if (!_voiceCanas->clip) loadClip(_voiceCanas.get(), fmt("Sound/Speech/{0}/{1}.mp3", clip.substr(0, 3), clip));
}

void SelectRoleMusic::loadClip(eng::Sound* source, const std::string& path) {
  ObjectPool::Instance()->GetAudioClip(path,
                                       [source = Handle<eng::Sound>(source), path](const Ref<eng::SoundClip>& clip) {
                                         // The source can be destroyed while its clip loads.
                                         // Nobody would release the clip later, so it is given
                                         // back here.
                                         if (!source) return ObjectPool::Instance()->Release(path);
                                         if (const auto recovery = source->node().get<BHRecoverMusic>())
                                           recovery->AddAudioClip(path);
                                         source->clip = clip;
                                         source->volume = TessikAudioSource::settingVolume();
                                         // The repeats come from the timer in begin, which puts a
                                         // pause between them.
                                         source->loop = false;
                                       });
}

void SelectRoleMusic::RemoveMusicSlot() {
  SCRIPTED(RemoveMusicSlot);
  eng::destroyNow(holder_.get());  // AddAudioSource may follow at once
}

float SelectRoleMusic::settingVolume() const {
  GETTER(settingVolume);
  return TessikAudioSource::settingVolume();
}

// ---- Playing

void SelectRoleMusic::Play(float fadeTime) {
  SCRIPTED(Play, fadeTime);
  if (!_canas) return;
  // However often Play is called, one start at most is pending.
  ResetPlayTimer();
  if (_canas->playing()) {
    // The old tune may still be fading, so this looks again after 100 ms. The short time then
    // makes the start follow 0.001 * 1000 = 1 ms after the tune has ended.
    _playTimerID = TimerHeap::AddTimer(100, 0, bind(this, &SelectRoleMusic::Play), 0.001f);
    return;
  }
  // A fade-out may have left the volume at 0.
  _canas->volume = settingVolume();
  _musicTween->ResetTimer();
  // Here fadeTime is the delay before the start: 2.5 gives 2500 ms.
  _playTimerID = TimerHeap::AddTimer(low32(fadeTime * 1000), 0, bind(this, &SelectRoleMusic::begin), fadeTime);
}

void SelectRoleMusic::begin(float fadeTime) {
  constexpr uint32_t kPause = 2000;
  ResetPlayTimer();
  ResetReplayTimer();
  if (!_canas) return;
  _canas->play();
  PlayVoice();
  // The next Play comes after the tune and the pause: a clip of 60 seconds gives 60000 + 2000 =
  // 62000 ms, and Play adds its own delay. While the clip is still loading the length is 0, so the
  // next try follows soon.
  const uint32_t length = _canas->clip ? low32(_canas->clip->length() * 1000) : 0;
  _rePlayTimerID = TimerHeap::AddTimer(length + kPause, 0, bind(this, &SelectRoleMusic::Play), fadeTime);
}

void SelectRoleMusic::FadeOut(float fadeTime) {
  SCRIPTED(FadeOut, fadeTime);
  VoiceFadeOut();
  // The timers go before the check for a playing tune, so that a tune that is still waiting for
  // its start is cancelled too.
  ResetReplayTimer();
  ResetPlayTimer();
  if (!_canas || !_canas->playing()) return;
  _musicTween->Fade(_canas->volume, 0, fadeTime, 20, bind(this, &SelectRoleMusic::MusicStopCallBack),
                    bind(this, &SelectRoleMusic::MusicIntervalCallBack));
}

void SelectRoleMusic::PlayVoice() {
  SCRIPTED(PlayVoice);
  if (_voiceAS) _voiceAS->Play();
}

void SelectRoleMusic::VoiceFadeOut() {
  SCRIPTED(VoiceFadeOut);
  // _voiceAS can outlast the source it speaks through, which goes with the holder.
  if (_voiceAS && _voiceCanas) _voiceAS->FadeOut(1, nullptr);
}

void SelectRoleMusic::ResetPlayTimer() {
  SCRIPTED(ResetPlayTimer);
  TimerHeap::DelTimer(std::exchange(_playTimerID, 0));
}

void SelectRoleMusic::ResetReplayTimer() {
  SCRIPTED(ResetReplayTimer);
  TimerHeap::DelTimer(std::exchange(_rePlayTimerID, 0));
}

void SelectRoleMusic::PlayIntervalCallBack(float volume) {
  SCRIPTED(PlayIntervalCallBack, volume);
  if (_canas) _canas->volume = volume;
}

void SelectRoleMusic::PlayFinishedCallBack(float volume) {
  SCRIPTED(PlayFinishedCallBack, volume);
  if (_canas) _canas->volume = volume;
}

void SelectRoleMusic::MusicIntervalCallBack(float volume) {
  SCRIPTED(MusicIntervalCallBack, volume);
  // The fade may still be running when the holder has been destroyed.
  if (_canas) _canas->volume = volume;
}

void SelectRoleMusic::MusicStopCallBack(float volume) {
  SCRIPTED(MusicStopCallBack, volume);
  if (_canas) _canas->stop();
}
