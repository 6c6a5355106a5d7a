/*
 * Carries chat between the player, the server and the local lists. What the player writes passes
 * the word filter and the sending limits and then goes out as a request. Answers enter through
 * OnChatResp, are turned into text, checked for whether they may be shown, and stored by
 * ProcessChatInfo; messages made on this client join at that last step. The state that views
 * share, such as lists, new-message marks and the microphone flag, lives in the player's ChatData,
 * so it is updated before an event is triggered.
 */
#include "features/chat/ChatManager.h"

#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "core/fight_attri_config.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/log/LoggerHelper.h"
#include "core/public_config.h"
#include "core/time/TessikTimeUtil.h"
#include "developer/gm/GMManager.h"
#include "events/ChatEvents.h"
#include "events/EventDispatcher.h"
#include "events/RPCEvents.h"
#include "features/chat/ChatInfoHelper.h"
#include "features/chat/filter/BadWordFilter.h"
#include "features/social/FriendData.h"
#include "kernel/Method.h"
#include "platform/PlatformSdkMgr.h"
#include "script/ScriptTable.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "storage/SystemConfig.h"
#include "tables/rules.h"
#include "tables/system/chatHelpers.h"
#include "tables/system/global_params_helper.h"
#include "tables/system/GlobalParams.h"
#include "ui/dialogs/UIUtils.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Mgr {
using GameData::global_params_helper;

DESCRIBE(ChatManager)

// What the scripts know of the player; 0 when they don't tell.
static int32_t scriptedNumber(const char* name) {
  // Scripts hand over 64 bits, and only the low 32 are kept to fit the fields of a message.
  int64_t value = 0;
  const auto& scripted = PlayerAvatar::Player()->luaScritp;
  return scripted && scripted->number(name, value) ? int32_t(low32(value)) : 0;
}

void ChatManager::made() {
  // A new connection has to be told the loudspeaker setting again, see OnReconnectSucceed.
  EventDispatcher::AddEventListener(RPCEvents::ReConnectSucceeded, bind(this, &ChatManager::OnReconnectSucceed));
  MAX_CHAT_ITEM_COUNT = chatParam(&GlobalParams::GetChatMsgNumLimit, MAX_CHAT_ITEM_COUNT);
}

// ---- Sending

void ChatManager::RequestSendTextToPlayer(int32_t channel, const std::string& content, uint64_t playerDbid,
                                          uint8_t contentType, const std::string& objectStr,
                                          const std::string& voiceId) {
  SCRIPTED(RequestSendTextToPlayer, channel, content, playerDbid, contentType, objectStr, voiceId);
  // A text for one player goes out with client channel type 0.
  RequestSendChat(channel, ChatData::CreateChatId(), content, playerDbid, 0, contentType, objectStr, voiceId);
}

void ChatManager::RequestSendChatToGlobal(int32_t channel, const std::string& content,
                                          const std::string& clientChannelType, uint8_t contentType,
                                          const std::string& objectStr, const std::string& voiceId) {
  SCRIPTED(RequestSendChatToGlobal, channel, content, clientChannelType, contentType, objectStr, voiceId);
  // The reverse of RequestSendTextToPlayer: the player id is 0, and the client channel type
  // arrives as text, so "1" becomes 1.
  RequestSendChat(channel, ChatData::CreateChatId(), content, 0, parse<uint8_t>(clientChannelType), contentType,
                  objectStr, voiceId);
}

void ChatManager::RequestSendChat(int32_t channel, uint32_t chatId, const std::string& content, uint64_t playerDbid,
                                  uint8_t clientChannelType, uint8_t contentType, const std::string& objectStr,
                                  const std::string& voiceId) {
  SCRIPTED(RequestSendChat, channel, chatId, content, playerDbid, clientChannelType, contentType, objectStr, voiceId);
  // Kept for the filter's callback, which compares it with the player of that later moment.
  const uint64_t ownDbid = PlayerAvatar::Player()->dbid();
  // This order becomes the numbering of the table in the request, so a new value belongs at the
  // end.
  const std::vector<Value> details{contentType, chatId, clientChannelType, objectStr, voiceId};
  // A GM command runs here and is also sent, unfiltered. The flag lets it pass the level and
  // repetition checks in send, but not the limit on private messages.
  if (ofPlayer<ChatData>()->IsGmMsg(content)) {
    GMManager::GetInstance()->ProcessCommand(content);
    return send(channel, content, playerDbid, true, details);
  }
  const std::string filtered = ProcessFilterChatContent(ownDbid, content, contentType, clientChannelType);
  // Two filters follow each other: the local one has already run, and a text of a kind that needs
  // filtering also goes through BadWordFilter. Other kinds, such as a shared position, are sent at
  // once.
  if (!IsChatMsgNeedFilter(CreateChatInfoBeUsedForFilter(ownDbid, filtered, contentType, clientChannelType)))
    return send(channel, filtered, playerDbid, false, details);
  // Sending waits for the callback. It captures copies of the texts and details, since the
  // arguments of this call may be gone by then.
  BadWordFilter::DoFilterWord(filtered, [=, this](bool, const std::string& masked) {
    // By now the player may have left or changed character. The message is then dropped, so that
    // it doesn't go out under another name.
    const auto player = PlayerAvatar::Player();
    if (player && player->dbid() == ownDbid) send(channel, masked, playerDbid, false, details);
  });
}

void ChatManager::send(int32_t channel, const std::string& content, uint64_t playerDbid, bool isGmMsg,
                       const std::vector<Value>& details) {
  constexpr int32_t kLevelParam = 30;
  // Too low a level ends the sending without a tip. With a parameter of 20, level 19 is stopped
  // and level 20 passes.
  if (!isGmMsg && int64_t(PlayerAvatar::Player()->account_level) <
                      parseOrZero<int32_t>(global_params_helper::GetGlobalParam(kLevelParam)))
    return;
  // This check also counts the message, so it must run just once for each sending. It shows its
  // own tip when it refuses.
  if (channel == public_config::CHANNEL_ID_PRIVATE && CheckChatRestrict()) return;
  // A world text repeated too often makes no request. It is put into the player's own chat as
  // plain text, so only this client shows it.
  if (!IsSendRequestChat(channel, content, isGmMsg))
    return SendMyClientChatMsg(channel, content, ChatContentType::Text);
  RpcCall(CHAT_REQ, playerDbid, {channel, content, LuaTable::numbered(details)});
  // Comes after the request, so a text held back above doesn't count as speaking to the world.
  if (channel == public_config::CHANNEL_ID_WORLD) noteFirstWorldMessage();
}

// Some regions count the players who have spoken to the world.
void ChatManager::noteFirstWorldMessage() {
  const std::string& region = SystemConfig::Language;
  if (region != "tw" && region != "ru" && region != "de") return;
  // That the entry exists is what counts, not the 1 inside it. It is written before the report,
  // and later messages stop here.
  if (LocalCache::Read<List<int32_t>>(LocalName::FirstChatInWorld)) return;
  LocalCache::Write(LocalName::FirstChatInWorld, make<List<int32_t>>(std::vector{1}), CacheLevel::Permanent);
  PlatformSdkMgr::Instance->LogForSpeakWorld();
}

void ChatManager::RequestInviteLinkSendChat(int32_t channel, uint64_t playerDbid, const ChatLinks& args) {
  SCRIPTED(RequestInviteLinkSendChat, channel, playerDbid, args);
  // Null args send nothing, and a link of another kind is skipped. Guild and team invitations go
  // to the channel without a player id; playerDbid matters only for a shared position.
  for (size_t i = 0; args && i < args->size(); i++) {
    const Ref<ChatLinkBaseWrapper> link = args->items[i];
    if (const auto guild = cast<ChatGuildLinkWrapper>(link))
      RequestSendChatToGlobal(channel, ChatData::CreateGuildLinkMsg(guild), "1", ChatContentType::Guild, "", "");
    else if (const auto team = cast<ChatTeamInviteLinkWrapper>(link))
      RequestSendChatToGlobal(channel, ChatData::CreateTeamInviteLinkMsg(team), "1", ChatContentType::TeamRecruit, "",
                              "");
    else if (const auto place = cast<ChatSharePosLinkWrapper>(link))
      RequestSendTextToPlayer(channel, ChatData::CreateSharePosLinkMsg(place), playerDbid,
                              ChatContentType::SharePosition, "", "");
  }
}

void ChatManager::ChatQueryAvatarInfo(uint64_t dbid) {
  SCRIPTED(ChatQueryAvatarInfo, dbid);
  // The answer arrives under the same action in onAvatarInfo, which opens the panel. The table has
  // no content but is still sent as the argument.
  RpcCall(CHAT_QUERY_AVATAR_INFO, dbid, {make<LuaTable>()});
}

void ChatManager::RequestChatItemDetail(const std::string& itemLink) {
  SCRIPTED(RequestChatItemDetail, itemLink);
  // Has a call of its own and doesn't go through the chat_action_req that RpcCall uses.
  PlayerAvatar::Player()->RpcCall("chat_get_item_req", {itemLink});
}

void ChatManager::RpcCall(action_config actionId, uint64_t dbid, const std::vector<Value>& args) {
  SCRIPTED(RpcCall, actionId, dbid, args);
  request.sendAbout(dbid, actionId, args);
}

// ---- The microphone

void ChatManager::voiceRequest(action_config action, int32_t channel, const Bytes& audio, const Value& table) {
  // The voice actions share one argument list. An action without audio or settings passes empty
  // ones, so that the places of the arguments stay the same.
  PlayerAvatar::Player()->RpcCall("chat_voice_req", {int32_t(action), channel, audio, table});
}

void ChatManager::RequestSendRealTimeVoice(int32_t channel, const Bytes& audioBytes) {
  SCRIPTED(RequestSendRealTimeVoice, channel, audioBytes);
  LoggerHelper::Info(fmt("[ChatManager]RequestSendRealTimeVoice {0}", channel));
  voiceRequest(CHAT_SEND_VOICE_REQ, channel, audioBytes, make<LuaTable>());
}
void ChatManager::RequestLockMicrophone(int32_t channel) {
  SCRIPTED(RequestLockMicrophone, channel);
  LoggerHelper::Info(fmt("[ChatManager]RequestLockMicrophone {0}", channel));
  voiceRequest(CHAT_LOCK_MICROPHONE_REQ, channel, Bytes(""), make<LuaTable>());
}
void ChatManager::RequestEndVoiceRecord(int32_t channel) {
  SCRIPTED(RequestEndVoiceRecord, channel);
  LoggerHelper::Info(fmt("[ChatManager]RequestEndVoiceRecord {0}", channel));
  // The microphone counts as free at once, without waiting for the server. The next
  // CHAT_MICROPHONE_STATE overwrites this in onMicrophone.
  ofPlayer<ChatData>()->IsMicrophoneAvailable = true;
  voiceRequest(CHAT_VOICE_END_REQ, channel, Bytes(""), make<LuaTable>());
}
void ChatManager::RequestChangeLoudspeakerState(bool isShield) {
  SCRIPTED(RequestChangeLoudspeakerState, isShield);
  constexpr int32_t kAnyChannel = 2;
  // The server is told whether sound is on, the opposite of the parameter: isShield true sends 0,
  // false sends 1.
  voiceRequest(CHAT_VOICE_SET_SOUND, kAnyChannel, Bytes(""), LuaTable::numbered(std::vector{isShield ? 0 : 1}));
}

// ---- What only this client shows

void ChatManager::SendMyClientChatMsg(int32_t channel, const std::string& content, int32_t msgType) {
  SCRIPTED(SendMyClientChatMsg, channel, content, msgType);
  const auto player = PlayerAvatar::Player();
  // The player is the sender here, and SendClientChatMsg makes him the receiver as well.
  SendClientChatMsg(channel, content, msgType, ClientChatChannelType::None, player->dbid(), player->name(),
                    int32_t(player->account_level));
}

void ChatManager::SendClientChatMsg(int32_t channel, const std::string& content, int32_t msgType,
                                    int32_t clientChannelType, uint64_t sendDbid, const std::string& sendName,
                                    int32_t sendLevel) {
  SCRIPTED(SendClientChatMsg, channel, content, msgType, clientChannelType, sendDbid, sendName, sendLevel);
  // Fills in by hand what a message from the server would bring. The receiver and the looks, such
  // as head, vocation and bubble, are taken from this player, whoever sendDbid names.
  const auto player = PlayerAvatar::Player();
  const auto message = make<PbChatInfoResp>();
  message->send_dbid = sendDbid;
  message->seq_id = ChatData::CreateChatId();
  message->channel_id = uint32_t(channel);
  message->send_name = sendName;
  message->send_level = uint32_t(sendLevel);
  message->accept_dbid = player->dbid();
  message->accept_name = player->name();
  message->accept_level = uint32_t(player->level());
  message->msg_type = uint32_t(msgType);
  message->client_channel_type = uint32_t(clientChannelType);
  // A text that comes from send has been filtered before; other callers may bring it raw, so it is
  // filtered here as well.
  message->msg = ProcessFilterChatContent(sendDbid, content, msgType, clientChannelType);
  message->sender_head_url = Bytes(player->customed_head);
  message->send_head_pic = uint32_t(player->head_picture);
  message->send_vocation = uint32_t(player->vocation);
  message->bubble_dress_id = uint32_t(scriptedNumber("bubble_dress_id"));
  // The map must exist before the entries are set. Its "cross_camp" is the key that CheckShowMsg
  // reads in received messages.
  message->extend = make<Map<std::string, Value>>();
  message->extend->set("head_dress_id", scriptedNumber("head_portrait_dress_id"));
  message->extend->set("cross_camp", scriptedNumber("cross_camp"));
  message->extend->set("realm", int32_t(player->realm));
  // Goes straight to storing. The blacklist and channel rules of CheckShowMsg are not asked for
  // local messages.
  ProcessChatInfo(message);
}

void ChatManager::SendClientChannelSystemMsg(int32_t channel, const std::string& content, int32_t msgType,
                                             int32_t clientChannelType, uint64_t sendDbid,
                                             const std::string& sendName) {
  SCRIPTED(SendClientChannelSystemMsg, channel, content, msgType, clientChannelType, sendDbid, sendName);
  // Unlike SendClientChatMsg, this neither filters the content nor fills in level and looks.
  ProcessChatInfo(BuildPbChatInfo(channel, content, msgType, clientChannelType, sendDbid, sendName));
}

Ref<PbChatInfoResp> ChatManager::BuildPbChatInfo(int32_t channel, const std::string& content, int32_t msgType,
                                                 int32_t clientChannelType, uint64_t sendDbid,
                                                 const std::string& sendName) {
  SCRIPTED(BuildPbChatInfo, channel, content, msgType, clientChannelType, sendDbid, sendName);
  const auto message = make<PbChatInfoResp>();
  message->channel_id = uint32_t(channel);
  message->msg = content;
  message->msg_type = uint32_t(msgType);
  message->client_channel_type = uint32_t(clientChannelType);
  message->seq_id = ChatData::CreateChatId();
  message->send_name = sendName;
  // Only a private message names its two ends. In other channels sendDbid is ignored and both ids
  // keep their initial value.
  if (channel == public_config::CHANNEL_ID_PRIVATE) {
    message->send_dbid = sendDbid;
    message->accept_dbid = PlayerAvatar::Player()->dbid();
  }
  return message;
}

// ---- Receiving

ANSWER(OnChatResp, ChatManager, OnChatResp)
void ChatManager::OnChatResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnChatResp, actionId, errorId, bytes);
  // A failed request ends here: its bytes are not read and no event is triggered.
  if (errorId != 0) return;
  // The action id picks the handler, and with it the type of message that the bytes hold.
  dispatch(actionId, bytes,
           {{CHAT_REQ, &ChatManager::onMessage},
            {CHAT_MICROPHONE_STATE, &ChatManager::onMicrophone},
            {CHAT_CAST_VOICE, &ChatManager::onVoice},
            {CHAT_QUERY_AVATAR_INFO, &ChatManager::onAvatarInfo}});
}

void ChatManager::onMessage(const Message& message) {
  // Names and texts arrive as bytes. They are converted first, because ProcessChatInfo and the
  // views after it work with the text fields.
  message->send_name = validText(message->send_name_bytes.view());
  message->accept_name = validText(message->accept_name_bytes.view());
  message->msg = validText(message->msg_bytes.view());
  message->voice_id = validText(message->voice_id_bytes.view());
  // Empty bytes leave the field as it is.
  if (!message->client_item_info_bytes.view().empty())
    message->client_item_info = validText(message->client_item_info_bytes.view());
  // Its sender chooses this, and a private line must not pass for one of the system.
  if (message->channel_id == public_config::CHANNEL_ID_PRIVATE && message->send_dbid != 0)
    message->client_channel_type = uint32_t(ClientChatChannelType::None);
  if (CheckShowMsg(message)) ProcessChatInfo(message);
}

void ChatManager::onMicrophone(const Ref<PbChatVoiceResp>& state) {
  // Id 0 means that nobody holds the microphone. The flag is set before the event, so listeners
  // already read the new state; the locked event also carries the holder.
  ofPlayer<ChatData>()->IsMicrophoneAvailable = state->microphone_dbid == 0;
  if (ofPlayer<ChatData>()->IsMicrophoneAvailable)
    EventDispatcher::TriggerEvent(ChatEvents::CHAT_MICROPHONE_UNLOCK);
  else
    EventDispatcher::TriggerEvent(ChatEvents::CHAT_MICROPHONE_HAS_LOCKED, state);
}

void ChatManager::onVoice(const Ref<PbChatVoiceResp>& voice) {
  voice->send_name = TessikProtoUtils::ParseByteArrToString(voice->send_name_bytes);
  ofPlayer<ChatData>()->ProcessReceiveRealTimeVoice(voice);
}

void ChatManager::onAvatarInfo(const Ref<PbChatAvatarInfo>& player) {
  player->name = TessikProtoUtils::ParseByteArrToString(player->name_bytes);
  player->alliance_name = TessikProtoUtils::ParseByteArrToString(player->alliance_name_bytes);
  player->fere_name = TessikProtoUtils::ParseByteArrToString(player->fere_name_bytes);
  // Neither the panel nor the event is given the player, so the data has to be in ChatData before
  // both.
  ofPlayer<ChatData>()->pbChatAvatarInfo = player;
  ofPlayer<ChatData>()->UpdateAttrsObject(player->attrs);
  ExtensionUtil::Show(PanelName::ChatRoleInfo);
  EventDispatcher::TriggerEvent(ChatEvents::CHAT_QUERY_AVATAR_INFO);
}

bool ChatManager::isCrossChannelOpen() {
  constexpr int32_t kDaysParam = 1525;
  // Both conditions must hold. With a parameter of 7 and the attribute at 1, the channel is closed
  // on day 6 and open from day 7.
  return PlayerAvatar::Player()->GetAttribute(fight_attri_config::cross_server_ready) == 1 &&
         TessikTimeUtil::GetServerOpenDays() >= parse<int32_t>(global_params_helper::GetGlobalParam(kDaysParam));
}

bool ChatManager::CheckShowMsg(const Message& chatInfo) {
  SCRIPTED(CheckShowMsg, chatInfo);
  const auto player = PlayerAvatar::Player();
  // Comes before the channel rules, so a blocked sender is hidden in every channel.
  if (ofPlayer<FriendData>()->IsInBlackList(chatInfo->send_dbid)) return false;
  switch (chatInfo->channel_id) {
    case public_config::CHANNEL_ID_CROSS:
      // The player's own lines stay visible when he has turned cross chat off, as long as the
      // channel itself is open.
      if (ofPlayer<ChatData>()->IsForbiddenCrossChat && !ChatInfoHelper::IsSelf(chatInfo)) return false;
      return isCrossChannelOpen();
    case public_config::CHANNEL_ID_LEGION:
      // Needs both the same alliance and a running season.
      return chatInfo->alliance_dbid == player->alliance_id && GameOfTheSeasonManager::IsInSeason();
    case public_config::CHANNEL_ID_CROSS_CAMP:
      // Without the script table the player's own camp would read as 0 and could match by
      // accident, so nothing is shown then.
      return player->luaScritp && chatInfo->extra<int32_t>("cross_camp") == scriptedNumber("cross_camp");
    default: return true;
  }
}

void ChatManager::ProcessChatInfo(const Message& chatInfo) {
  SCRIPTED(ProcessChatInfo, chatInfo);
  ChatData& data = *ofPlayer<ChatData>();
  // The link from sender to owner is noted before anything is stored, so that it is known to
  // whatever handles the message next. A repeated sender just sets his entry again.
  data.SeasonDbid2OwnerDbid->entries.set(chatInfo->send_dbid, ChatInfoHelper::GetOwnerId(chatInfo));
  // The names are adjusted in the message itself, before the lists and the event share it.
  chatInfo->send_name = UIUtils::AdjustName(chatInfo->send_name);
  chatInfo->accept_name = UIUtils::AdjustName(chatInfo->accept_name);
  data.AddChatInfo(chatInfo);
  // The latest message of any channel, replaced each time.
  data.curEntryViewChatInfo = chatInfo;
  if (chatInfo->msg_type == ChatContentType::Voice) {
    data.ChatVoiceData->AddChatVoiceDurationInfo(chatInfo);
    data.ChatVoiceData->AddPlayedVoiceInfo(chatInfo);
  }
  const auto channel = int32_t(chatInfo->channel_id);
  // Guild, team and legion are marked by channel number alone. Private and GSKF hand over the
  // message itself, to be marked and also kept in their own data. Other channels, the world among
  // them, get no mark here.
  switch (channel) {
    case public_config::CHANNEL_ID_GUILD:
    case public_config::CHANNEL_ID_TEAM:
    case public_config::CHANNEL_ID_LEGION: data.AddNewMsg(channel); break;
    case public_config::CHANNEL_ID_PRIVATE:
      data.ChatPrivateData->AddPlayerChatNewMsg(chatInfo);
      data.ChatPrivateData->AddToPrivateChatData(chatInfo);
      break;
    case public_config::CHANNEL_ID_GSKF:
      data.ChatGskfData->AddGskfNewMsg(chatInfo);
      data.ChatGskfData->AddToGskfChatData(chatInfo);
      break;
  }
  // Comes last, so that a view which reacts to it finds the message already in the lists.
  EventDispatcher::TriggerEvent(ChatEvents::RECEIVE_CONTENT, channel, chatInfo);
}

// ---- Told by the game

void ChatManager::OnReconnectSucceed() {
  SCRIPTED(OnReconnectSucceed);
  RequestChangeLoudspeakerState(ofPlayer<ChatData>()->IsShieldSpeakerRealTimeVoice);
}
void ChatManager::OnLocateBattleVoiceLoudspeaker(Vec3 hudHeroNameWorldPos) {
  SCRIPTED(OnLocateBattleVoiceLoudspeaker, hudHeroNameWorldPos);
  // Without chat data the position is dropped.
  if (const auto data = ofPlayer<ChatData>()) data->HudHeroNameWorldPos = hudHeroNameWorldPos;
}
void ChatManager::OnTeamIdChanged() {
  SCRIPTED(OnTeamIdChanged);
  // The lines of the old team go together with their new-message mark; otherwise a mark could
  // remain for an emptied channel.
  ofPlayer<ChatData>()->ClearChannelInfo(public_config::CHANNEL_ID_TEAM);
  ofPlayer<ChatData>()->RemoveNewMsg(public_config::CHANNEL_ID_TEAM);
}
void ChatManager::OnShowTeamMatchView() {
  SCRIPTED(OnShowTeamMatchView);
  ofPlayer<ChatData>()->IsTeamMatchViewVisible = true;
}
void ChatManager::OnHideTeamMatchView() {
  SCRIPTED(OnHideTeamMatchView);
  ofPlayer<ChatData>()->IsTeamMatchViewVisible = false;
}

}  // namespace Modules::Mgr
