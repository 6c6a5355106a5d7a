/*
 * Keeps two tables keyed by voice id: how long a message lasts, cut out of its text, and whether
 * it was heard. Both are filled from incoming messages, and only from those that isTracked
 * accepts; the queries then work by id alone. A message has to be added before it can be marked as
 * played.
 */
#include "features/chat/voice/ChatVoiceData.h"

#include "core/log/LoggerHelper.h"
#include "core/public_config.h"
#include "features/settings/SettingData.h"
#include "kernel/Method.h"
#include "storage/SystemConfig.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(BattleChatVoiceInfo)
OPEN_NEW(BattleChatVoiceInfo, std::string, int32_t);

namespace Modules::Data {

DESCRIBE(ChatVoiceData)

static bool isTracked(const PbChatInfoResp& message) { return SystemConfig::IsXunfei && !message.voice_id.isEmpty(); }

// The first number of up to five digits between a comma and a "]".
static int32_t durationIn(std::string_view text) {
  constexpr size_t kMostDigits = 5;
  // Tries one comma after another until one fits. In "[1,ab,2500]" the first is followed by a
  // letter, the second by digits and "]", which gives 2500. An empty number or one of six digits
  // is passed over, so the value stays below 100000 and fits an int32_t.
  for (size_t comma = text.find(','); comma != text.npos; comma = text.find(',', comma + 1)) {
    const size_t end = text.find_first_not_of("0123456789", comma + 1);
    if (end != text.npos && text[end] == ']' && end - comma - 1 <= kMostDigits && end > comma + 1)
      return parse<int32_t>(text.substr(comma + 1, end - comma - 1));
  }
  return 0;
}

void ChatVoiceData::AddChatVoiceDurationInfo(const Ref<PbChatInfoResp>& message) {
  SCRIPTED(AddChatVoiceDurationInfo, message);
  if (isTracked(*message) && !durations_.has(*message->voice_id))
    durations_.add(*message->voice_id, durationIn(message->msg.view()));
}

int32_t ChatVoiceData::GetChatVoiceDuration(const std::string& voiceId) const {
  SCRIPTED(GetChatVoiceDuration, voiceId);
  // Without a dot rfind gives npos and the whole id is kept, so "a1.amr" and "a1" match each
  // other. The first match in the map's order wins.
  const std::string bareId = voiceId.substr(0, voiceId.rfind('.'));
  for (const auto& [id, duration] : durations_)
    if (id == voiceId || id.substr(0, id.rfind('.')) == bareId) return duration;
  return 0;
}

void ChatVoiceData::AddPlayedVoiceInfo(const Ref<PbChatInfoResp>& message) {
  SCRIPTED(AddPlayedVoiceInfo, message);
  // The player's own messages are left out. The last test keeps a heard message from becoming
  // unheard when it arrives again.
  if (isTracked(*message) && message->send_dbid != PlayerAvatar::Player()->dbid() && !isPlayed_.has(*message->voice_id))
    isPlayed_.add(*message->voice_id, false);
}

void ChatVoiceData::SetVoiceHasPlayed(const std::string& voiceId) {
  SCRIPTED(SetVoiceHasPlayed, voiceId);
  if (bool* isPlayed = isPlayed_.tryGet(voiceId)) *isPlayed = true;
}

bool ChatVoiceData::IsVoiceHasPlayed(const std::string& voiceId) const {
  SCRIPTED(IsVoiceHasPlayed, voiceId);
  const bool* isPlayed = isPlayed_.tryGet(voiceId);
  // False has two meanings, unheard and unknown; only the unknown id, which includes the player's
  // own messages, is logged.
  if (!isPlayed) LoggerHelper::Error("IsVoiceHasPlayed not exist this voice id = " + voiceId, false);
  return isPlayed && *isPlayed;
}

void ChatVoiceData::AddAutoPlayVoice(const Ref<PbChatInfoResp>& message) {
  SCRIPTED(AddAutoPlayVoice, message);
  StartAutoPlayVoice();
}
void ChatVoiceData::StartAutoPlayVoice() { SCRIPTED(StartAutoPlayVoice); }

int32_t ChatVoiceData::GetSpeechType(int32_t channelId) {
  SCRIPTED_STATIC(ChatVoiceData, GetSpeechType, channelId);
  // Every channel other than the team's counts as World.
  return channelId == public_config::CHANNEL_ID_TEAM ? ChatSpeechSettingType::Team : ChatSpeechSettingType::World;
}

}  // namespace Modules::Data
