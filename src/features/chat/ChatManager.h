#pragma once
#include "features/chat/ChatData.h"
#include "features/FeatureManager.h"
#include "storage/remembered/PerCharacter.h"

namespace Modules::Mgr {

// The chat: sends what the player writes, and stores what arrives. Nothing is stored when it is sent: the server answers
// with every message, the player's own too. Views listen to ChatEvents::RECEIVE_CONTENT.
class ChatManager : public FeatureManager, public Singleton<ChatManager> {
  CLASS(ChatManager, FeatureManager);
  using Message = Ref<PbChatInfoResp>;
  static constexpr Requests request{"chat_action_req"};
  FIELD(0, int32_t, MAX_CHAT_ITEM_COUNT, 30);  // messages that wait in a channel's list
  FIELD(0, std::string, voiceTestText);        // for developers
  void made() override;

  // ---- Sending. `content` may have links (chatMarkup.h); `objectStr` is that of ChatData::CreateInstanceObjs.
  void RequestSendTextToPlayer(int32_t channel, const std::string& content, uint64_t playerDbid, uint8_t contentType,
                               const std::string& objectStr, const std::string& voiceId);
  void RequestSendChatToGlobal(int32_t channel, const std::string& content, const std::string& clientChannelType,
                               uint8_t contentType, const std::string& objectStr, const std::string& voiceId);
  void RequestSendChat(int32_t channel, uint32_t chatId, const std::string& content, uint64_t playerDbid,
                       uint8_t clientChannelType, uint8_t contentType, const std::string& objectStr,
                       const std::string& voiceId);
  void RequestInviteLinkSendChat(int32_t channel, uint64_t playerDbid, const ChatLinks& args);  // a message for each
  void ChatQueryAvatarInfo(uint64_t dbid);  // opens the card of another player
  void RequestChatItemDetail(const std::string& itemLink);
  void RpcCall(action_config actionId, uint64_t dbid, const std::vector<Value>& args);

  // ---- The microphone, for scripts
  void RequestSendRealTimeVoice(int32_t channel, const Bytes& audioBytes);
  void RequestLockMicrophone(int32_t channel);
  void RequestEndVoiceRecord(int32_t channel);
  void RequestChangeLoudspeakerState(bool isShield);

  // ---- What only this client shows
  void SendMyClientChatMsg(int32_t channel, const std::string& content, int32_t msgType);
  void SendClientChatMsg(int32_t channel, const std::string& content, int32_t msgType, int32_t clientChannelType,
                         uint64_t sendDbid, const std::string& sendName, int32_t sendLevel);
  void SendClientChannelSystemMsg(int32_t channel, const std::string& content, int32_t msgType,
                                  int32_t clientChannelType, uint64_t sendDbid, const std::string& sendName);
  Message BuildPbChatInfo(int32_t channel, const std::string& content, int32_t msgType, int32_t clientChannelType,
                          uint64_t sendDbid, const std::string& sendName);

  // ---- Receiving
  void OnChatResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  bool CheckShowMsg(const Message& chatInfo);
  static bool isCrossChannelOpen();               // for this server: it opens some days after the server
  void ProcessChatInfo(const Message& chatInfo);  // stores it and tells the views

  // ---- The word filter. Only the shown part of a text goes through it.
  std::string ProcessFilterChatContent(uint64_t sendDbid, const std::string& msg, int32_t msgType,
                                       int32_t clientChannelType);
  Message CreateChatInfoBeUsedForFilter(uint64_t sendDbid, const std::string& msg, int32_t msgType,
                                        int32_t clientChannelType);
  Message DoFilterChatContent(const Message& chatInfo);
  bool IsChatMsgNeedFilter(const Message& chatInfo);
  bool IsChatItemMsg(const Message& chatInfo) const;
  bool IsChatLinkMsg(const Message& chatInfo) const;
  bool IsChatPosMsg(const Message& chatInfo) const;
  bool IsChatMsgContainsLinkOrEmoji(const std::string& msg) const;  // scripts may know better
  std::string FilterContent(const std::string& msg);

  // ---- Against floods
  bool IsSendRequestChat(int32_t channel, const std::string& content, bool isGmMsg);  // false: the third copy
  bool CheckChatRestrict();                                                           // true: too many private ones
  void RefreshChatRestrict();

  // ---- Translation: one message at a time, each once. Its row says whether it could show the new text.
  FIELD(0, bool, is_translating);
  FIELD(0, Message, translate_info);
  FIELD(0, bool, translate_resize_ok);
  void TranslateResult(const Message& info);
  void OnTranslateResult(const Text& result);
  bool isTranslated(const Message& message) const;
  void forget(const Message& message);  // it has left the lists

  // ---- Told by the game
  void OnReconnectSucceed();
  void OnLocateBattleVoiceLoudspeaker(Vec3 hudHeroNameWorldPos);
  void OnTeamIdChanged();
  void OnShowTeamMatchView();
  void OnHideTeamMatchView();

 private:
  void send(int32_t channel, const std::string& content, uint64_t playerDbid, bool isGmMsg,
            const std::vector<Value>& details);
  void voiceRequest(action_config action, int32_t channel, const Bytes& audio, const Value& table);
  void noteFirstWorldMessage();
  void onMessage(const Message& message);
  void onMicrophone(const Ref<PbChatVoiceResp>& state);
  void onVoice(const Ref<PbChatVoiceResp>& voice);
  void onAvatarInfo(const Ref<PbChatAvatarInfo>& player);
  void endTranslation();

  struct Repeated {  // the last text for the world, and how often in a row
    std::string text;
    int32_t count = 0;
  };
  PerCharacter<Repeated> repeated_;
  CharacterMark sender_;
  uint32_t restrictTimer_ = 0;  // the period in which only so many private messages go out
  int32_t restrictNum_ = 0, sendNum_ = 0;
  std::vector<Message> translated_;
  uint32_t translationTimer_ = 0;
};

}  // namespace Modules::Mgr

using Modules::Mgr::ChatManager;
