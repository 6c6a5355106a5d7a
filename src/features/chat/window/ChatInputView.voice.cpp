/*
 * Records what the player says, sends it as a voice message, and plays received ones. A press
 * starts the recorder and the release ends it; then the phone answers through onSdkEndTalk, or the
 * engine through onUploaded and onRecognised, and both ways meet in sendVoiceText. Several bars
 * may hear the same answers, so IsMeTalk, awaited_ and playingPath_ tell a bar which are its own,
 * while a flag in VoiceManager says that some bar is recording. disableVoice undoes enableVoice
 * and ends what is still running.
 */
#include "features/chat/window/ChatInputView.h"
#include "core/log/LoggerHelper.h"
#include "core/public_config.h"
#include "core/time/TimerHeap.h"
#include "engine/system/files.h"
#include "engine/time.h"
#include "events/ChatEvents.h"
#include "events/SettingEvents.h"
#include "features/chat/ChatManager.h"
#include "features/chat/voice/BDVoiceProxy.h"
#include "features/chat/voice/GVoiceManager.h"
#include "features/chat/voice/VoiceManager.h"
#include "features/settings/SettingData.h"
#include "kernel/Method.h"
#include "login/basics.h"
#include "sound/AudioManager.h"
#include "storage/SystemConfig.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

// Two services can take down what the player says: that of the phone (SystemConfig::IsXunfei), or the voice engine.
// Either way a text comes out that names the recording: "[hello,2,1500]<vmsg=f9e8.amr>".

constexpr int32_t kTransferMs = 60000, kAnswerMs = 6000;

static std::string voiceFile(const char* name) { return eng::writableDir() + "/GVoice/" + name; }
static void tell(const TessikEngine::Events::Event<>& event) { EventDispatcher::TriggerEvent(event); }
// One flag for all bars. Together with IsMeTalk it says that this bar's recorder is running;
// IsMeTalk alone may mean that the phone still owes the words.
static bool& isRecordingAnywhere() { return VoiceManager::Instance()->IsStartTalk; }
static std::string voiceText(const std::string& words, int32_t milliseconds) {
  return fmt("[{0},{1},{2}]", words, ChatLinkType::Voice, milliseconds);
}

void ChatInputView::enableVoice() {
  m_voiceengine = GVoiceManager::Instance()->GetEngine();
  _btnVoice->onPointerDown.AddListener([this](KButton*, eng::PointerEvent*) { OnVoiceButtonDown(); });
  _btnVoice->onPointerUp.AddListener([this](KButton*, eng::PointerEvent*) { OnVoiceButtonUp(); });
  _btnVoice->onPointerEnter.AddListener([this](KButton*, eng::PointerEvent*) { OnVoiceButtonEnter(); });
  _btnVoice->onPointerExit.AddListener([this](KButton*, eng::PointerEvent*) { OnVoiceButtonExit(); });
  listen(ChatEvents::GVOICE_STOP_RECORDING, &ChatInputView::OnVoiceButtonUp);
  listen(ChatEvents::GVOICE_DOWNLOAD_RECORDED_FILE, &ChatInputView::onDownloadRequest);
  listen(SettingEvents::UPDATE_SYSTEM_SETTING, &ChatInputView::onSetting);
  if (SystemConfig::IsXunfei) {
    listen(ChatEvents::PLAY_VOICE, &ChatInputView::onPlayRequest);
    listen(ChatEvents::SDK_START_TALK, &ChatInputView::onSdkStartTalk);
    listen(ChatEvents::SDK_VOICE_MESSAGE, &ChatInputView::ConcatVoiceMessage);
    listen(ChatEvents::SDK_END_TALK, &ChatInputView::onSdkEndTalk);
    listen(ChatEvents::SDK_TALK_ERROR, &ChatInputView::onSdkTalkError);
    listen(ChatEvents::SDK_START_PLAY_VOICE, &ChatInputView::onSdkStartPlay);
    listen(ChatEvents::SDK_NO_VOICE_FILE_TO_PLAY, &ChatInputView::onSdkNoFile);
  }
  if (!m_voiceengine) return;
  m_voiceengine->OnApplyMessageKeyComplete.addOnce(bind(this, &ChatInputView::onKeyApplied));
  m_voiceengine->OnUploadReccordFileComplete.addOnce(bind(this, &ChatInputView::onUploaded));
  m_voiceengine->OnSpeechToText.addOnce(bind(this, &ChatInputView::onRecognised));
  m_voiceengine->OnDownloadRecordFileComplete.addOnce(bind(this, &ChatInputView::onDownloaded));
  m_voiceengine->OnPlayRecordFilComplete.addOnce(bind(this, &ChatInputView::onPlayed));
  m_voiceengine->SetMode(GCloudVoiceMode::Translation);
  onSetting(SettingType::Speech);
  // bIsGetAuthKey stays false when the request fails, so the next enabling asks again.
  if (!bIsGetAuthKey) m_voiceengine->ApplyMessageKey(kAnswerMs);
  eng::makeFolders(eng::writableDir() + "/GVoice");
}

// A recording that nobody would hear the end of is cancelled.
void ChatInputView::disableVoice() {
  for (auto* pointer : {&_btnVoice->onPointerDown, &_btnVoice->onPointerUp, &_btnVoice->onPointerEnter,
                        &_btnVoice->onPointerExit})
    pointer->RemoveAllListeners();
  // Before forgetWords, which clears IsMeTalk: afterwards this test would fail and the recorder
  // would run on.
  if (IsMeTalk && isRecordingAnywhere()) endRecording(true);
  forgetWords();
  if (!playingPath_.empty()) endPlayback();
  PlayMusicAndSound();
  if (!m_voiceengine) return;
  m_voiceengine->OnApplyMessageKeyComplete.remove(bind(this, &ChatInputView::onKeyApplied));
  m_voiceengine->OnUploadReccordFileComplete.remove(bind(this, &ChatInputView::onUploaded));
  m_voiceengine->OnSpeechToText.remove(bind(this, &ChatInputView::onRecognised));
  m_voiceengine->OnDownloadRecordFileComplete.remove(bind(this, &ChatInputView::onDownloaded));
  m_voiceengine->OnPlayRecordFilComplete.remove(bind(this, &ChatInputView::onPlayed));
}

void ChatInputView::update() {
  // The engine reports its results from within Poll; without it no upload, text or playback would
  // be answered.
  if (m_voiceengine) m_voiceengine->Poll();
}

void ChatInputView::onSetting(int32_t settingType) {
  constexpr int32_t kLoudness = 8;
  // The event comes for other settings too, and enableVoice calls this by hand for the first
  // volume. A setting of 50 gives 400.
  if (settingType == SettingType::Speech && m_voiceengine)
    m_voiceengine->SetSpeakerVolume(ofPlayer<SettingData>()->GetSettingValue(SettingType::Speech) * kLoudness);
}

void ChatInputView::PlayMusicAndSound() {
  SCRIPTED(PlayMusicAndSound);
  AudioManager::Instance()->volume->Reset();
}
void ChatInputView::StopMusicAndSound() {
  SCRIPTED(StopMusicAndSound);
  AudioManager::Instance()->volume->Close();
}
// A recording or another voice may still want silence.
void ChatInputView::endSilence() {
  // Callers clear their own mark first, the flag or playingPath_. With it still set the music
  // would stay off.
  if (!isRecordingAnywhere() && playingPath_.empty()) PlayMusicAndSound();
}

// ---- The button

static bool mayRecord() {
  return !login::hasProgramVersion("1.6.7.3") || login::sdk().CheckPermission("android.permission.RECORD_AUDIO");
}

void ChatInputView::OnVoiceButtonDown() {
  SCRIPTED(OnVoiceButtonDown);
  const bool hasRecorder = m_voiceengine || (SystemConfig::IsXunfei && login::runsOn("android"));
  // The phone doesn't say to which recording its words belong.
  const bool isPhoneWriting = SystemConfig::IsXunfei && IsMeTalk && eng::realTimeD() < phoneAnswersBy_;
  // After a release the phone's words may still come, and a new press would take them for its own.
  // It is refused until they have come or 6 seconds have passed: released at 10.0, the button
  // works again by 16.0.
  if (!hasRecorder || isRecordingAnywhere() || isPhoneWriting || !mayRecord()) return;
  isRecordingAnywhere() = true;
  IsMeTalk = true;
  isOutside_ = false;
  recording_ = {_channel, _playerDbid};
  _strVoice.clear();
  StopMusicAndSound();
  if (SystemConfig::IsXunfei)
    VoiceManager::Instance()->CallVoiceSdk();
  else
    m_voiceengine->StartRecording(voiceFile("recording.dat"));
  tell(ChatEvents::GVOICE_RECORDING_SHOW);
  tell(ChatEvents::GVOICE_RECORD_START);
}

void ChatInputView::OnVoiceButtonExit() {
  SCRIPTED(OnVoiceButtonExit);
  if (!IsMeTalk || !isRecordingAnywhere()) return;
  isOutside_ = true;
  tell(ChatEvents::GVOICE_RECORDING_HIDE);
  tell(ChatEvents::GVOICE_RECORD_CANCEL_SHOW);
}

void ChatInputView::OnVoiceButtonEnter() {
  SCRIPTED(OnVoiceButtonEnter);
  if (!IsMeTalk || !isRecordingAnywhere() || !isOutside_) return;
  isOutside_ = false;
  tell(ChatEvents::GVOICE_RECORD_CANCEL_HIDE);
  tell(ChatEvents::GVOICE_RECORDING_SHOW);
}

void ChatInputView::OnVoiceButtonUp() {
  SCRIPTED(OnVoiceButtonUp);
  // Also called for GVOICE_STOP_RECORDING. If both that and the release come, the second finds the
  // flag cleared and does nothing.
  if (IsMeTalk && isRecordingAnywhere()) endRecording(isOutside_);
}

void ChatInputView::endRecording(bool isCancelled) {
  // The order matters: endSilence needs the flag cleared, and stopRecorder reads isOutside_ to
  // tell a cancel from a stop.
  isRecordingAnywhere() = false;
  isOutside_ = isCancelled;
  stopRecorder();
  IsMeTalk = SystemConfig::IsXunfei && !isCancelled;  // the phone goes on telling the words
  endSilence();
  endOverlay();
}

// What was said comes later: from the phone, or when the engine has uploaded the file.
void ChatInputView::stopRecorder() {
  const auto phone = VoiceManager::Instance();
  if (SystemConfig::IsXunfei) {
    isOutside_ ? phone->OnCancelTalk() : phone->OnStopTalk();
    phoneAnswersBy_ = eng::realTimeD() + kAnswerMs / 1000.0;
    return;
  }
  const int32_t error = m_voiceengine->StopRecording();
  if (error != GCloudVoiceErr::GCLOUD_VOICE_SUCC)
    return LoggerHelper::Error(fmt("GVoice StopRecording err, ret={0}", error), false);
  if (isOutside_) return;
  // Queued before the upload begins, for onUploaded to find. A cancelled recording doesn't get
  // here.
  awaited_.push_back(recording_);
  m_voiceengine->UploadRecordedFile(voiceFile("recording.dat"), kTransferMs);
}

void ChatInputView::endOverlay() {
  tell(ChatEvents::GVOICE_RECORD_END);
  tell(ChatEvents::GVOICE_RECORD_CANCEL_HIDE);
  tell(ChatEvents::GVOICE_RECORDING_HIDE);
}

// ---- By the phone

// It may say so when the player has let go of the button already.
void ChatInputView::onSdkStartTalk() {
  if (isRecordingAnywhere()) StopMusicAndSound();
}

void ChatInputView::ConcatVoiceMessage(const std::string& text) {
  SCRIPTED(ConcatVoiceMessage, text);
  if (IsMeTalk) _strVoice += text;
}

// What comes of an earlier recording must not be taken for that of another bar.
void ChatInputView::forgetWords() {
  IsMeTalk = false;
  _strVoice.clear();
  // Answers to uploads still under way find no entry and are ignored.
  awaited_.clear();
}

void ChatInputView::onSdkEndTalk(const std::string& path, int32_t duration) {
  constexpr std::string_view kFullStop = "。";
  if (!IsMeTalk) return;
  LoggerHelper::Info(fmt("[Chat]OnEndVoiceTalk,  path = {0} audio duration = {1}", path, duration));
  std::string words = std::exchange(_strVoice, "");
  // Cut by bytes: the full stop takes three in UTF-8, so the 9 bytes of "你好。" become 6.
  if (words.ends_with(kFullStop)) words.resize(words.size() - kFullStop.size());
  EndVoiceTalk(voiceText(words, duration), path);
  // The phone may stop by itself while the button is held. This then does the work of
  // endRecording, and the release finds nothing left to end.
  isRecordingAnywhere() = false;
  IsMeTalk = false;
  endSilence();
  endOverlay();
}

void ChatInputView::EndVoiceTalk(const std::string& voiceText, const std::string& path) {
  SCRIPTED(EndVoiceTalk, voiceText, path);
  if (!isOutside_) uploadVoice(voiceText, path);
}

void ChatInputView::uploadVoice(const std::string& text, const std::string& path) {
  // The answer may come after the bar is gone or has begun another recording. So the callback
  // holds a handle, which it tests, and a copy of the recipient.
  VoiceManager::Instance()->OnEndVoiceTalk(text, path, [view = Handle(this), to = recording_](const std::string& done) {
    if (view) view->sendVoiceText(done, to);
  });
}

void ChatInputView::onSdkTalkError(const std::string& errorId) {
  LoggerHelper::Info("[Chat]OnShowVoiceTalkError,  error id = " + errorId);
  // The error may concern a recording or a playback, so both are ended. forgetWords covers a
  // recording already released, whose words were still to come.
  if (IsMeTalk && isRecordingAnywhere()) endRecording(true);
  forgetWords();
  if (playingPath_.empty())
    endSilence();
  else
    endPlayback();
}

// For recordings by the device: scripts connect it.
void ChatInputView::OnRecordingComplete(const std::string& path, float seconds) {
  SCRIPTED(OnRecordingComplete, path, seconds);
  if (!IsMeTalk) return;
  BDEndVoiceTalk(path);
  isRecordingAnywhere() = false;
  // recording_ survives this, and uploadVoice reads the recipient from it once the words are
  // recognised.
  forgetWords();
  endSilence();
  endOverlay();
}
void ChatInputView::BDEndVoiceTalk(const std::string& path) {
  SCRIPTED(BDEndVoiceTalk, path);
  const auto upload = [view = Handle(this), path](RecognitionState state, const std::string& text) {
    if (view && state == RecognitionState::Success) view->uploadVoice(text, path);
  };
  BDVoiceProxy::Instance()->SpeechToText(path, upload);
}

// ---- By the voice engine. Each step begins the next; only the bar that recorded goes on.

void ChatInputView::onKeyApplied(int32_t code) {
  bIsGetAuthKey = code == GCloudVoiceCompleteCode::GV_ON_MESSAGE_KEY_APPLIED_SUCC;
  if (!bIsGetAuthKey) LoggerHelper::Error("GVoice OnApplyMessageKeyComplete error", false);
}

void ChatInputView::onUploaded(int32_t code, const std::string& path, const std::string& fileId) {
  // An entry without an id is one whose upload hasn't been answered. The file's path is the same
  // for each recording, so it can't tell them apart, and the oldest such entry is taken.
  const auto uploaded = std::ranges::find(awaited_, "", &Recording::fileId);
  if (uploaded == awaited_.end()) return;
  if (code == GCloudVoiceCompleteCode::GV_ON_UPLOAD_RECORD_DONE) {
    // onRecognised looks the entry up by this id, so it is stored before the next step starts.
    uploaded->fileId = fileId;
    m_voiceengine->SpeechToText(fileId, 0, kAnswerMs);
    return;
  }
  // Left in the list, it would be taken for the next upload, and those words would go to the wrong
  // recipient.
  awaited_.erase(uploaded);
  LoggerHelper::Error(fmt("GVoice OnUploadReccordFileComplete err, filepath:{0} fileid:{1}", path, fileId), false);
}

// The service ends its text with a full stop. It says nothing of the length: up to five characters take a second.
void ChatInputView::onRecognised(int32_t code, const std::string& fileId, const std::string& text) {
  const auto recognised = std::ranges::find(awaited_, fileId, &Recording::fileId);
  if (recognised == awaited_.end()) return;
  const Recording to = *recognised;
  awaited_.erase(recognised);
  if (code != GCloudVoiceCompleteCode::GV_ON_STT_SUCC) return LoggerHelper::Error("GVoice OnSpeechToText error", false);
  // One unit less for the full stop. An empty text gives -1, a lone full stop 0, and neither is
  // sent. "hello." gives 5, and (5 + 4) / 5 * 1000 = 1000 ms; a sixth letter makes it 2000.
  const int length = u16len(text) - 1;
  if (length <= 0) return;
  sendVoiceText(fmt("{0}<vmsg={1}>", voiceText(u16sub(text, 0, length), (length + 4) / 5 * 1000), fileId), to);
}

void ChatInputView::onDownloadRequest(const std::string& fileId) {
  if (!m_voiceengine || !isUppermost()) return;
  if (!playingPath_.empty()) endPlayback();
  // Set before the download, since onDownloaded takes an empty path to mean that this bar waits
  // for nothing.
  playingPath_ = fileId;
  m_voiceengine->DownloadRecordedFile(fileId, voiceFile("download.dat"), kTransferMs);
}
void ChatInputView::onDownloaded(int32_t code, const std::string& path, const std::string&) {
  if (playingPath_.empty()) return;
  if (code == GCloudVoiceCompleteCode::GV_ON_DOWNLOAD_RECORD_DONE) {
    StopMusicAndSound();
    m_voiceengine->PlayRecordedFile(path);
    return;
  }
  LoggerHelper::Error("GVoice OnDownloadRecordFileComplete error", false);
  // A failure has to end the playback as well, or playingPath_ would stay set and endSilence would
  // hold the music back.
  endPlayback();
}
void ChatInputView::onPlayed(int32_t code, const std::string&) {
  if (playingPath_.empty()) return;
  if (code != GCloudVoiceCompleteCode::GV_ON_PLAYFILE_DONE)
    LoggerHelper::Error("GVoice OnPlayRecordFilComplete error", false);
  endPlayback();
}

// ---- Sending

void ChatInputView::SendVoiceText(const std::string& voiceText) {
  SCRIPTED(SendVoiceText, voiceText);
  // Goes to the channel the bar shows now, not to that of the last recording.
  sendVoiceText(voiceText, {_channel, _playerDbid});
}

void ChatInputView::sendVoiceText(const std::string& voiceText, const Recording& to) {
  constexpr std::string_view kId = "<vmsg=";
  // "[,2,0]" without an id is dropped; with an id it goes out, as a voice without words.
  if (voiceText.starts_with("[,") && !contains(voiceText, kId)) return;  // neither words nor a recording
  // CheckSendWorldChatCd marks the time as used, so the level is checked before it; a refusal
  // there costs no pause.
  if (!hasLevel(to.channel) || !CheckSendWorldChatCd(to.channel) || !hasTeam(to.channel)) return;
  const uint64_t partner = to.channel == public_config::CHANNEL_ID_PRIVATE ? to.playerDbid : 0;
  // Has to go first, because the id is cut on the assumption that the last character is ">".
  const std::string text = voiceText.ends_with('|') ? voiceText.substr(0, voiceText.size() - 1) : voiceText;
  // In "[hello,2,1500]<vmsg=f9e8.amr>" id is 14 of 29 characters, so the content is the first 14
  // and the file's id takes 29 - 14 - 6 - 1 = 8: "f9e8.amr". Without "<vmsg=" id is npos, and the
  // whole goes out as text.
  const size_t id = text.find(kId);
  const bool hasVoice = id != text.npos;
  ChatManager::Instance()->RequestSendTextToPlayer(
      to.channel, text.substr(0, id), partner, hasVoice ? ChatContentType::Voice : ChatContentType::Text, "",
      hasVoice ? text.substr(id + kId.size(), text.size() - id - kId.size() - 1) : "");
}

// ---- Playing. Every playback ends: after its duration, or at once when nothing is known of it.

static std::string nameOf(const std::string& path) { return path.substr(path.find_last_of("/\\") + 1); }

void ChatInputView::onPlayRequest(const std::string& path, uint64_t sender) {
  if (!isUppermost()) return;
  const auto chat = ofPlayer<ChatData>();
  if (sender != PlayerAvatar::Player()->dbid() && !chat->IsVoiceHasPlayed(path)) chat->SetVoiceHasPlayed(path);
  onSdkStartPlay(path);
  VoiceManager::Instance()->OnDownloadAndPlayVoice(path);
}

// The phone tells when it really begins.
void ChatInputView::onSdkStartPlay(const std::string& path) {
  if (!isUppermost()) return;
  // Names are compared without folders, because the request and the phone may give different paths
  // for one voice.
  if (!playingPath_.empty() && nameOf(playingPath_) != nameOf(path)) endPlayback();
  StopMusicAndSound();
  const auto voices = ofPlayer<ChatData>()->ChatVoiceData;
  voices->IsPlayingVoice = true;
  playingPath_ = path;
  // A second call for the same voice starts the time afresh, so loading isn't taken off the
  // playing time.
  TimerHeap::DelTimer(playbackTimer_);
  playbackTimer_ = TimerHeap::AddTimer(uint32_t(voices->GetChatVoiceDuration(nameOf(path))), 0,
                                       bind(this, &ChatInputView::endPlayback));
}

// He may have chosen another voice since.
void ChatInputView::onSdkNoFile(const std::string& path) {
  // The reported name may be longer: "a.amr.tmp" still ends the playback of "a.amr".
  if (!playingPath_.empty() && nameOf(path).starts_with(nameOf(playingPath_))) endPlayback();
}

void ChatInputView::endPlayback() {
  // Timer and path are cleared first, because endSilence checks playingPath_. The path is kept
  // aside for the listeners.
  TimerHeap::DelTimer(std::exchange(playbackTimer_, 0));
  const std::string path = std::exchange(playingPath_, "");
  endSilence();
  const auto voices = ofPlayer<ChatData>()->ChatVoiceData;
  EventDispatcher::TriggerEvent(ChatEvents::END_PLAY_VOICE, path);
  voices->IsPlayingVoice = false;
  // Last, since it may start another voice, whose marks the lines above would wipe out.
  voices->StartAutoPlayVoice();
}
