#pragma once
#include "features/character/ChatEntityAttrsData.h"
#include "features/chat/ChatConversations.h"
#include "features/chat/filter/FilterWordsData.h"
#include "features/chat/links/ChatLinkData.h"
#include "features/chat/voice/ChatVoiceData.h"

namespace Modules::Data {

struct RealTimeLoudSpeakerStateCache : Object {
  CLASS(RealTimeLoudSpeakerStateCache, Object);
  FIELD(0, int32_t, state);  // 1: on
};

// All that the player's character has heard in the chat. A message waits in the list of its channel until a view takes
// it; the world's list also has what is said nearby.
class ChatData : public Object {
  CLASS(ChatData, Object);
  using Message = Ref<PbChatInfoResp>;
  STATIC_FIELD(int32_t, MAX_REAL_TIME_VOICE_TIME, 5);
  CONSTANT(Color, OTHER_PLAYER_TEXT_COLOR, 1, 1, 1, 1);
  CONSTANT(Color, SELF_TEXT_COLOR, 99 / 255.f, 81 / 255.f, 9 / 255.f, 1);
  CONSTANT(Color, COLOR_SYSTEM_WORLD_CANNEL, 1, 241 / 255.f, 0, 1);

  // ---- The chat window
  FIELD(0, int32_t, NewMsgLimit, 5);  // with more new rows than these, a button leads to them
  FIELD(0, bool, IsLock);             // it doesn't scroll by itself
  FIELD(0, bool, IsMoveToBottom);     // asks it once to scroll to the newest row
  FIELD(0, int32_t, CurViewChannel, 10);
  FIELD(0, Message, curEntryViewChatInfo);  // the last message that arrived
  FIELD(0, bool, IsTeamMatchViewVisible);

  // ---- Voices
  FIELD(0, std::string, CurPlayingVoiceId);
  FIELD(0, bool, IsMicrophoneAvailable, true);  // nobody else speaks
  FIELD(0, bool, IsShieldSpeakerRealTimeVoice);
  FIELD(0, Vec3, HudHeroNameWorldPos);

  // ---- The other player who is being looked at
  FIELD(0, Ref<PbChatAvatarInfo>, pbChatAvatarInfo);
  FIELD(0, Ref<ChatEntityAttrsData>, AttrsData, make<ChatEntityAttrsData>());
  void UpdateAttrsObject(const Ref<PbAttrsObject>& attributes);

  FIELD(0, int32_t, ChatCrossLevelLimit, 200);
  FIELD(0, int32_t, ChatCrossCdLimit, 5);  // seconds
  FIELD(0, bool, IsForbiddenCrossChat);    // the player hides what comes from other servers
  using Owners = Map<uint64_t, uint64_t>;
  FIELD(0, Ref<Owners>, SeasonDbid2OwnerDbid, make<Owners>());  // of a season's character: the regular one

  FIELD(0, Ref<Modules::Data::ChatPrivateData>, ChatPrivateData, make<Modules::Data::ChatPrivateData>());
  FIELD(0, Ref<Modules::Data::ChatVoiceData>, ChatVoiceData, make<Modules::Data::ChatVoiceData>());
  FIELD(0, Ref<::ChatLinkData>, ChatLinkData, make<::ChatLinkData>());
  FIELD(0, Ref<Modules::Data::ChatGskfData>, ChatGskfData, make<Modules::Data::ChatGskfData>());
  void made() override;

  // ---- Messages. A channel without a list throws.
  void AddChatInfo(const Message& message);
  void AddMainUIChatInfo(const Message& message);
  Ref<ChatMessages> GetMainUIChatInfo() const;  // the latest, oldest first
  Ref<ChatMessages> GetChannelChatInfoList(int32_t channelId) const;
  int32_t GetChannelId(const Message& message) const;
  void ClearChannelInfo(int32_t channelId);
  static uint32_t CreateChatId();
  void AddNewMsg(int32_t channelId);
  void RemoveNewMsg(int32_t channelId);
  bool HasNewMsg(int32_t channelId) const;

  // ---- Questions about a text or message
  bool IsGmMsg(const std::string& text) const;  // a command for developers: "@..."
  bool IsInCrossSever() const;
  bool IsSystemChannelMsg(const Message& message) const;
  bool IsTipsChannelMsg(const Message& message) const;
  bool CheckIsMySelf(const Message& message) const;
  Found<FilterWordsData> FilterWordsInfo() const;

  // ---- Texts with links: "[Sword,1]|[1;5;2001;4;42;0]"
  static std::string CreateLinkContentByChatLinkBaseWrapper(const Ref<ChatLinkBaseWrapper>& link);
  static std::string CreateLinkMsg(const std::string& content, const ChatLinks& links, bool withData);
  static std::string CreateLinkMsg(const std::string& content, const Ref<ChatLinkBaseWrapper>& link, bool withSendTime,
                                   bool withData);
  static std::string CreateGuildLinkMsg(const Ref<ChatGuildLinkWrapper>& link);
  static std::string CreateTeamInviteLinkMsg(const Ref<ChatTeamInviteLinkWrapper>& link);
  static std::string CreateSharePosLinkMsg(const Ref<ChatSharePosLinkWrapper>& link);
  static std::string CreateInstanceObjs(const ChatLinks& links);  // what travels beside the text

  // ---- Voices and switches
  void SetVoiceHasPlayed(const std::string& voiceId);
  bool IsVoiceHasPlayed(const std::string& voiceId) const;
  void ProcessReceiveRealTimeVoice(const Ref<PbChatVoiceResp>& voice);  // one that is older than 5 s goes unheard
  void SaveRealTimeLoudspeakerState();
  void ReadRealTimeLoudspeakerState();
  void ReadCrossChatForbidden();
  void SaveCrossChatForbidden(int32_t status);

 private:
  Map<int32_t, Ref<ChatMessages>> channels_;
  const Ref<ChatMessages> mainUIMessages_ = make<ChatMessages>();
  OrderedSet<int32_t> newChannels_;
  Ref<List<int32_t>> crossChatForbidden_;
};

}  // namespace Modules::Data

using Modules::Data::ChatData;
