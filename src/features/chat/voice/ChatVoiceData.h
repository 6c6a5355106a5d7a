#pragma once
#include "features/chat/chatRecords.h"

// A spoken line of the battle chat, for scripts.
class BattleChatVoiceInfo : public Object {
  CLASS(BattleChatVoiceInfo, Object);
  BattleChatVoiceInfo() = default;
  BattleChatVoiceInfo(std::string strVoiceId, int32_t audioDuration)
      : strVoiceId(std::move(strVoiceId)), audioDuration(audioDuration) {}
  FIELD(0, std::string, strVoiceId);
  FIELD(0, int32_t, audioDuration);
};

namespace Modules::Data {

// How long each voice message lasts, and whether the player has heard it. Only with the speech option IsXunfei on.
class ChatVoiceData : public Object {
  CLASS(ChatVoiceData, Object);
  TEXT_CONSTANT(VOICE_TEMPLETE, "[{0},{1},{2}]");
  TEXT_CONSTANT(VOICE_PATH_TAG, "<vmsg=");
  FIELD(0, std::string, CurVoiceBtnName);  // the button of the message that plays
  FIELD(0, bool, IsPlayingVoice);

  void AddChatVoiceDurationInfo(const Ref<PbChatInfoResp>& message);
  int32_t GetChatVoiceDuration(const std::string& voiceId) const;  // ms; 0: unknown. A file's extension doesn't matter
  void AddPlayedVoiceInfo(const Ref<PbChatInfoResp>& message);
  void SetVoiceHasPlayed(const std::string& voiceId);
  bool IsVoiceHasPlayed(const std::string& voiceId) const;
  void AddAutoPlayVoice(const Ref<PbChatInfoResp>& message);
  void StartAutoPlayVoice();  // scripts may supply it
  static int32_t GetSpeechType(int32_t channelId);

 private:
  OrderedMap<std::string, int32_t> durations_;
  OrderedMap<std::string, bool> isPlayed_;
};

}  // namespace Modules::Data
