#pragma once
#include "core/Singleton.h"
#include "engine/Node.h"
#include "kernel/OrderedMap.h"

// Spoken messages by the phone's own recorder, where the system configuration has IsXunfei. The phone records and plays;
// the files lie on the game's voice server, under an id that the message carries: "text<vmsg=f9e8.amr>".
class VoiceManager : public Object, public Singleton<VoiceManager> {
  CLASS(VoiceManager, Object);
  TEXT_CONSTANT(AUDIO_extension, "amr");
  FIELD(0, bool, IsStartTalk);  // a recording runs
  void made() override;
  void initIflyVoice();  // scripts may supply it

  void CallVoiceSdk();  // begins a recording
  void OnStopTalk();
  void OnCancelTalk();

  // Uploads the recording. The callback gets the text with the id behind it, or alone when there is no such file or the
  // server doesn't take it: at once, or later.
  using EndVoiceTalkCallback = Callback<void(const std::string& text)>;
  void OnEndVoiceTalk(const std::string& text, const std::string& path, const EndVoiceTalkCallback& endVoiceCallback);
  // Plays a received one, after fetching its file if need be. An id that could be a path is refused.
  void OnDownloadAndPlayVoice(const std::string& path);
  void IOSPlaySpeech(const std::string& path);  // scripts may supply it

  // ---- Volumes, for scripts
  void SetVoiceVolume(float volume);
  void OnSettingChange(int32_t settingType);
  void RecoverMusicVolume();
  int32_t getSystemMusicMaxVolume();
  void setVoiceSystemMusicVolume(int32_t musicVolume);
  int32_t getVoiceSystemMusicVolume();

  static std::string folder();  // where the phone records

 private:
  void play(const std::string& path, const std::string& file);
  std::string _voiceUrl;
  OrderedMap<uint32_t, EndVoiceTalkCallback> uploads_;  // under way; they stay on the main thread
  uint32_t lastUpload_ = 0;
};

// Plays voice files on a computer.
class WindowsVoice : public Object, public Singleton<WindowsVoice> {
  CLASS(WindowsVoice, Object);
  static WindowsVoice* GetInstance() { return Instance(); }
  void Play(const std::string& strFile);  // one that is no sound is passed over

 private:
  Handle<eng::Node> speaker_;
};
