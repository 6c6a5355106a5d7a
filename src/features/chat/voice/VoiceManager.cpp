/*
 * Sends and plays spoken messages, with the sound files kept on an HTTP server. An upload runs
 * from OnEndVoiceTalk through store to the caller's callback; a received message runs from
 * OnDownloadAndPlayVoice through download to play. The network and file work is done in eng::work
 * on copied values, and its outcome returns through eng::post before any member is touched.
 * Recording, phone playback and volumes are calls by name into Android.
 */
#include "features/chat/voice/VoiceManager.h"

#include "core/log/LoggerHelper.h"
#include "engine/assets/Speech.h"
#include "engine/Engine.h"
#include "engine/Sound.h"
#include "engine/system/files.h"
#include "engine/system/mail.h"
#include "engine/system/web.h"
#include "engine/system/workers.h"
#include "events/ChatEvents.h"
#include "events/EventDispatcher.h"
#include "events/SettingEvents.h"
#include "features/settings/SettingData.h"
#include "kernel/format.h"
#include "kernel/formats/digests.h"
#include "kernel/Method.h"
#include "platform/android/AndroidUtils.h"
#include "storage/keys.h"
#include "storage/SystemConfig.h"
#include "world/player/ofPlayer.h"

DESCRIBE(VoiceManager, WindowsVoice)

namespace {

constexpr std::string_view kSoundFiles[] = {".mp3", ".amr", ".wav"};

// Callers need no test of the platform: anywhere but on Android nothing is called and the result
// is an empty Value.
Value callPhone(const std::string& method, const std::vector<Value>& arguments = {}) {
  if (eng::engine().options.platform != "android") return {};
  return Common::Utils::AndroidUtils::CallAndroidMethod(method, make<List<Value>>(arguments));
}

bool isSoundFile(const std::string& name) {
  return std::ranges::any_of(kSoundFiles, [&](std::string_view extension) { return name.ends_with(extension); });
}

// It comes from another player, and names a file on this device.
bool isPlainName(const std::string& id) {
  // The id is later joined to folder(), and a separator or two dots could lead out of it.
  // "f9e8.amr" passes; "../f9e8" and an empty id don't.
  return !id.empty() && id.find_first_of("/\\") == id.npos && !contains(id, "..");
}

// ---- On another thread. What goes wrong there means: no answer.

std::optional<std::string> ask(const std::string& url, const std::string& body) {
  // It counts the answer as it arrives, still in Base64: 4 MiB of that text hold about 3 MiB of
  // sound.
  constexpr size_t kLongest = 4 << 20;  // more than a minute of speech, and other players send it
  try {
    std::string answer;
    eng::fetch("POST", url, {.body = body, .onChunk = [&](std::string_view chunk, const eng::HttpAnswer&) {
                               // Tested before the chunk is appended, so the answer never grows
                               // beyond the limit, however large the last chunk is.
                               if (answer.size() + chunk.size() > kLongest) throw Error("a recording is too long");
                               answer += chunk;
                               return true;
                             }});
    return answer;
  } catch (const std::exception&) {
    // The message is read in the capture, while the exception is still being handled. Inside the
    // posted function there would be none to read.
    eng::post([reason = currentErrorMessage()] { LoggerHelper::Warning("the voice server: " + reason); });
    return std::nullopt;
  }
}

// "1,id"; none when the server has not stored it.
std::optional<std::string> store(const std::string& server, const std::string& file) {
  const auto bytes = eng::readFileIfAny(file);
  if (!bytes) return std::nullopt;
  const std::string text = toBase64(*bytes);
  // The digest covers the key followed by the Base64 text, which is also the body. Both must come
  // from the same string, not from the raw bytes.
  const auto answer = ask(server + "cgi-bin/chat?action=put&md5=" + md5Hex(keys().voiceUpload + text), text);
  const auto fields = split(answer.value_or(""), ",");
  // A failed request arrives here as an empty text and ends like a refusal, for want of two
  // fields. "1,f9e8" gives f9e8; "0,f9e8" and "1,a,b" give none.
  if (fields.size() != 2 || tryParse<int32_t>(fields[0]) != 1) return std::nullopt;
  return fields[1];
}

// "1,something,file". Files are fetched once, and kept.
void download(const std::string& server, const std::string& id, const std::string& file) {
  if (eng::fileExists(file)) return;
  std::string key = id;
  // OnEndVoiceTalk puts the extension behind the server's id, so it comes off again here:
  // "f9e8.amr" is asked for as "f9e8". Digest and query must both use this short form, while the
  // file keeps its full name.
  for (const std::string_view extension : kSoundFiles) key = replace(key, extension, "");
  const std::string sign = md5Hex(keys().voiceDownload + key);
  const std::string answer =
      ask(fmt("{0}cgi-bin/chat?action=get&md5={1}&chat_id={2}", server, sign, escapeUri(key)), std::string(5, '\0'))
          .value_or("");
  // The search starts behind "1,". In "1,x,QUJD" it finds the comma at 3, and "QUJD" is the file.
  // "1,x" has no second comma and "1,x," has nothing behind it, so both leave without a file.
  const size_t comma = answer.starts_with("1,") ? answer.find(',', 2) : answer.npos;
  if (comma == answer.npos || comma + 1 == answer.size()) return;
  try {
    // Decoding comes before replaceFile is entered. If it throws, no file is written, and the next
    // attempt asks the server again.
    eng::replaceFile(file, fromBase64(answer.substr(comma + 1)));
  } catch (const Error&) {  // it is no sound: there is nothing to play
  }
}

}  // namespace

std::string VoiceManager::folder() { return eng::writableDir() + "/voice"; }

void VoiceManager::made() {
  _voiceUrl = SystemConfig::GetValueInCfg("voiceUrl");
  LoggerHelper::Info("_voiceUrl:" + _voiceUrl);
  if (!SystemConfig::IsXunfei) return;
  EventDispatcher::AddEventListener(SettingEvents::UPDATE_SYSTEM_SETTING, bind(this, &VoiceManager::OnSettingChange));
  // The listener hears changes only, so the stored volume is applied once here.
  OnSettingChange(SettingType::Speech);
}

void VoiceManager::initIflyVoice() { SCRIPTED(initIflyVoice); }

void VoiceManager::CallVoiceSdk() {
  SCRIPTED(CallVoiceSdk);
  callPhone("startTalk");
}
void VoiceManager::OnStopTalk() {
  SCRIPTED(OnStopTalk);
  callPhone("stopTalk");
}
void VoiceManager::OnCancelTalk() {
  SCRIPTED(OnCancelTalk);
  callPhone("cancelTalk");
}

// ---- Sending and playing

void VoiceManager::OnEndVoiceTalk(const std::string& text, const std::string& path,
                                  const EndVoiceTalkCallback& endVoiceCallback) {
  SCRIPTED(OnEndVoiceTalk, text, path, endVoiceCallback);
  const bool isWave = path.ends_with(".wav");
  // For a path that ends in .wav, the .mp3 of the same name is sent: "a.wav" looks for "a.mp3",
  // and the message then ends in ".mp3>". Other recordings are sent as they are and tagged .amr.
  const std::string file = eng::joinPath(folder(), isWave ? replace(path, ".wav", ".mp3") : path);
  if (!eng::fileExists(file)) return endVoiceCallback.callIfAlive(text);
  // The callback waits here under a number, and only the number travels with the work. Several
  // uploads can run at once and finish in any order without mixing up their callbacks.
  uploads_.add(++lastUpload_, endVoiceCallback);
  eng::work([server = _voiceUrl, file, text, extension = isWave ? ".mp3" : ".amr", upload = lastUpload_] {
    const auto id = store(server, file);
    eng::post([upload, message = id ? fmt("{0}<vmsg={1}{2}>", text, *id, extension) : text] {
      // The callback is copied and its entry removed before it is called, so one that starts
      // another upload finds uploads_ already in order.
      const EndVoiceTalkCallback callback = Instance()->uploads_.get(upload);
      Instance()->uploads_.remove(upload);
      callback.callIfAlive(message);
    });
  });
}

void VoiceManager::OnDownloadAndPlayVoice(const std::string& path) {
  SCRIPTED(OnDownloadAndPlayVoice, path);
  if (!isPlainName(path)) return LoggerHelper::Warning("a voice message has no proper id");
  LoggerHelper::Info("[Chat]path = " + path);
  const bool isDesktop = eng::engine().options.platform == "windows";
  // On Windows "f9e8.amr" is kept as "f9e8.amr.wav". Elsewhere a name with a known extension
  // stays, and "f9e8" becomes "f9e8.amr"; play builds the phone's name by the same rule, so the
  // two must change together.
  const std::string name = isDesktop ? path + ".wav" : isSoundFile(path) ? path : path + "." + AUDIO_extension;
  eng::work([server = _voiceUrl, path, file = eng::joinPath(folder(), name)] {
    // play follows whether or not a file was fetched. A file that is already there makes download
    // return at once, but playing still waits its turn through eng::post.
    download(server, path, file);
    eng::post([path, file] { Instance()->play(path, file); });
  });
}

void VoiceManager::play(const std::string& path, const std::string& file) {
  // The phone gets the name with a slash in front, not the full path.
  callPhone("playMusic", {"/" + (isSoundFile(path) ? path : path + "." + AUDIO_extension)});
  IOSPlaySpeech(path);
  if (eng::engine().options.platform != "windows") return;
  WindowsVoice::GetInstance()->Play(file);
  // A phone tells this by itself.
  EventDispatcher::TriggerEvent(
      eng::fileExists(file) ? ChatEvents::SDK_START_PLAY_VOICE : ChatEvents::SDK_NO_VOICE_FILE_TO_PLAY, path);
}

void WindowsVoice::Play(const std::string& strFile) {
  SCRIPTED(Play, strFile);
  // A missing file goes to decode as empty bytes, so it needs no branch of its own. Without a clip
  // the method ends before it makes a node.
  const auto clip = eng::Speech::decode(eng::readFileIfAny(strFile).value_or(""));
  if (!clip) return;
  // The node is made for the first clip that can be played and then reused. Its one Sound gets
  // each new clip in place of the one before.
  if (!speaker_) {
    speaker_ = eng::create("WindowsVoice");
    speaker_->keep();
  }
  const Handle sound = speaker_->getOrAdd<eng::Sound>();
  sound->clip = clip;
  sound->play();
}

void VoiceManager::IOSPlaySpeech(const std::string& path) { SCRIPTED(IOSPlaySpeech, path); }

// ---- Volumes

void VoiceManager::SetVoiceVolume(float volume) {
  SCRIPTED(SetVoiceVolume, volume);
  callPhone("setVoiceVolume", {volume});
}
void VoiceManager::OnSettingChange(int32_t settingType) {
  SCRIPTED(OnSettingChange, settingType);
  const auto settings = ofPlayer<SettingData>();
  // The setting is a percentage and the phone gets a fraction: 80 becomes 0.8. Other kinds of
  // setting are ignored, and without a player's settings the volume stays as it is.
  if (settingType == SettingType::Speech && settings)
    SetVoiceVolume(float(settings->GetSettingValue(SettingType::Speech)) / 100);
}
void VoiceManager::RecoverMusicVolume() {
  SCRIPTED(RecoverMusicVolume);
  callPhone("recoverMusicVolume");
}
int32_t VoiceManager::getSystemMusicMaxVolume() {
  SCRIPTED(getSystemMusicMaxVolume);
  return callPhone("getSystemMusicMaxVolume").to<int32_t>();
}
void VoiceManager::setVoiceSystemMusicVolume(int32_t musicVolume) {
  SCRIPTED(setVoiceSystemMusicVolume, musicVolume);
  callPhone("setVoiceSystemMusicVolume", {musicVolume});
}
int32_t VoiceManager::getVoiceSystemMusicVolume() {
  SCRIPTED(getVoiceSystemMusicVolume);
  return callPhone("getVoiceSystemMusicVolume").to<int32_t>();
}
