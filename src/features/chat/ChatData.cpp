/*
 * Files incoming chat messages into one list for each channel and keeps a short list of the latest
 * for the main interface. made() has to run first: it creates the lists and loads the tuned limits
 * and the two stored switches, which the other methods rely on. A message goes through
 * AddChatInfo, which stores it, offers it to the main interface, tells the scripts and then trims
 * the list. The marks for unread channels are separate, so adding a message doesn't set one. The
 * static methods build the texts of links, where the visible part comes first and the data follows
 * a separator.
 */
#include "features/chat/ChatData.h"

#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "core/public_config.h"
#include "events/ChatEvents.h"
#include "events/EventDispatcher.h"
#include "features/chat/ChatContentUtils.h"
#include "features/chat/ChatInfoHelper.h"
#include "features/chat/ChatManager.h"
#include "features/chat/chatMarkup.h"
#include "kernel/Method.h"
#include "script/callOn.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {
using GameData::global_params_helper;

DESCRIBE(RealTimeLoudSpeakerStateCache, ChatData)

void ChatData::made() {
  // A channel that is left out here has no list, and AddChatInfo drops its messages. The vicinity
  // channel is not among them because its messages go to the world's list.
  for (const int32_t channel :
       {public_config::CHANNEL_ID_SYSTEM, public_config::CHANNEL_ID_WORLD, public_config::CHANNEL_ID_CROSS,
        public_config::CHANNEL_ID_GUILD, public_config::CHANNEL_ID_TEAM, public_config::CHANNEL_ID_TEAM_INVITE,
        public_config::CHANNEL_ID_PRIVATE, public_config::CHANNEL_ID_GSKF, public_config::CHANNEL_ID_CROSS_CAMP,
        public_config::CHANNEL_ID_LEGION, public_config::CHANNEL_ID_LITTLE_CROSS})
    channels_.entries.add(channel, make<ChatMessages>());
  ReadRealTimeLoudspeakerState();
  MAX_REAL_TIME_VOICE_TIME = 2 * chatParam(&global_params_helper::GetBattleChatVoiceMaxTime, MAX_REAL_TIME_VOICE_TIME);
  ChatCrossLevelLimit = chatParam(&global_params_helper::GetChatCrossLevelLimit, ChatCrossLevelLimit);
  ChatCrossCdLimit = chatParam(&global_params_helper::GetChatCrossCdLimit, ChatCrossCdLimit);
  ReadCrossChatForbidden();
}

// ---- Messages

static void tellScripts(const char* function, const Ref<PbChatInfoResp>& message) {
  callOn(newScriptData("RegressionDataManager"), function, message);
}

// Private messages get a list here like the others, but the trimming at the end skips them. The
// scripts hear of the new message before they hear of the one it pushes out.
void ChatData::AddChatInfo(const Message& message) {
  SCRIPTED(AddChatInfo, message);
  const int32_t channel = GetChannelId(message);
  const bool isNearby = channel == public_config::CHANNEL_ID_VICINITY;
  // Only the list is switched for a nearby message. Its own channel_id stays as it was, so a
  // reader of the world's list can still tell the two apart.
  const auto messages = channels_.entries.get(isNearby ? int32_t(public_config::CHANNEL_ID_WORLD) : channel);
  if (!messages) return;  // a channel that nobody knows
  messages->items.push_back(message);
  AddMainUIChatInfo(message);
  tellScripts("S_AddChatInfo", message);

  const auto manager = ChatManager::Instance();
  // The new message is already counted here. With a limit of 100, the 101st message makes the
  // first one go. One removal is enough, since each call adds just one.
  if (channel == public_config::CHANNEL_ID_PRIVATE || int32_t(messages->size()) <= manager->MAX_CHAT_ITEM_COUNT) return;
  // Holds a reference of its own, because the scripts and the manager still need the message after
  // it has left the list.
  const Message oldest = messages->items.front();
  messages->items.erase(messages->begin());
  tellScripts("S_RemoveChatInfo", oldest);
  manager->forget(oldest);
}

// While the HUD is shown, it keeps them itself. It begins with these, also at a later login.
void ChatData::AddMainUIChatInfo(const Message& message) {
  SCRIPTED(AddMainUIChatInfo, message);
  constexpr size_t kMost = 5;
  if (PanelManager::Instance()->IsPanelShowing(PanelName::MainUIField)) return;
  mainUIMessages_->items.push_back(message);
  // The sixth message pushes out the first, so at most five wait here.
  if (mainUIMessages_->size() > kMost) mainUIMessages_->items.erase(mainUIMessages_->begin());
}

Ref<ChatMessages> ChatData::GetMainUIChatInfo() const {
  SCRIPTED(GetMainUIChatInfo);
  return mainUIMessages_;
}
// Hands out the list itself, so a caller that changes it changes the channel. For nearby messages
// ask for the world channel; made() adds no list for the vicinity.
Ref<ChatMessages> ChatData::GetChannelChatInfoList(int32_t channelId) const {
  SCRIPTED(GetChannelChatInfoList, channelId);
  return channels_.entries[channelId];
}
int32_t ChatData::GetChannelId(const Message& message) const {
  SCRIPTED(GetChannelId, message);
  return int32_t(message->channel_id);
}
void ChatData::ClearChannelInfo(int32_t channelId) {
  SCRIPTED(ClearChannelInfo, channelId);
  // Empties the list but keeps the object, so whoever holds it sees it become empty and later
  // messages still arrive in it.
  channels_.entries[channelId]->items.clear();
}

uint32_t ChatData::CreateChatId() {
  SCRIPTED_STATIC(ChatData, CreateChatId);
  constexpr uint32_t kLast = 65534;
  struct LastId {
    uint32_t value = 0;
  };
  uint32_t& id = eng::single<LastId>().value;
  // Runs from 1 to 65534 and then starts at 1 again, so 0 is not handed out. Ids repeat after a
  // full round and are unique only among the latest 65534.
  id = id >= kLast ? 1 : id + 1;
  return id;
}

void ChatData::AddNewMsg(int32_t channelId) {
  SCRIPTED(AddNewMsg, channelId);
  newChannels_.add(channelId);
  // Sent for each message, even if the channel is marked already, so a listener must cope with
  // repeats.
  EventDispatcher::TriggerEvent(ChatEvents::RECEIVE_CHAT_NEW_MSG, channelId);
}
void ChatData::RemoveNewMsg(int32_t channelId) {
  SCRIPTED(RemoveNewMsg, channelId);
  // The event goes out only if there was a mark to remove. Reading a channel twice therefore tells
  // the views once.
  if (newChannels_.remove(channelId)) EventDispatcher::TriggerEvent(ChatEvents::READ_CHAT_NEW_MSG, channelId);
}
bool ChatData::HasNewMsg(int32_t channelId) const {
  SCRIPTED(HasNewMsg, channelId);
  return newChannels_.has(channelId);
}

// ---- Questions

bool ChatData::IsGmMsg(const std::string& text) const {
  SCRIPTED(IsGmMsg, text);
  // Leading blanks don't hide a command: "  @x" counts as well as "@x".
  return trimmed(text).starts_with('@');
}
bool ChatData::IsInCrossSever() const {
  SCRIPTED(IsInCrossSever);
  return false;
}
bool ChatData::IsSystemChannelMsg(const Message& message) const {
  SCRIPTED(IsSystemChannelMsg, message);
  return message->client_channel_type == ClientChatChannelType::SystemType;
}
bool ChatData::IsTipsChannelMsg(const Message& message) const {
  SCRIPTED(IsTipsChannelMsg, message);
  return message->client_channel_type == ClientChatChannelType::TipsType;
}
bool ChatData::CheckIsMySelf(const Message& message) const {
  SCRIPTED(CheckIsMySelf, message);
  // A player can have a second character: during the season that is the owner, otherwise the
  // season's one. Messages from either count as his own. The id is 0 if there is none, and the
  // test for it below matters: system messages have the sender 0 too and would otherwise pass as
  // his.
  const int64_t otherCharacter =
      GameOfTheSeasonManager::IsInSeason() ? GameOfTheSeasonManager::ownerDbid : GameOfTheSeasonManager::demonDbid;
  return (otherCharacter && message->send_dbid == uint64_t(otherCharacter)) || ChatInfoHelper::IsSelf(message);
}
Found<FilterWordsData> ChatData::FilterWordsInfo() const {
  GETTER(FilterWordsInfo);
  return FilterWordsData::Instance();
}

void ChatData::UpdateAttrsObject(const Ref<PbAttrsObject>& attributes) {
  SCRIPTED(UpdateAttrsObject, attributes);
  // Without attributes, those of the player looked at before stay in place.
  if (attributes) AttrsData->OnSyncAttrs(attributes);
}

// ---- Texts with links

std::string ChatData::CreateLinkContentByChatLinkBaseWrapper(const Ref<ChatLinkBaseWrapper>& link) {
  SCRIPTED_STATIC(ChatData, CreateLinkContentByChatLinkBaseWrapper, link);
  return fmt("[{0},{1}]", link->LinkDesc(), link->LinkType());
}

// The data of all links follow one separator, back to back, in the order of the list. Without
// links, or with withData off, the content comes back unchanged and has no separator.
std::string ChatData::CreateLinkMsg(const std::string& content, const ChatLinks& links, bool withData) {
  SCRIPTED_STATIC(ChatData, CreateLinkMsg, content, links, withData);
  if (!links || links->size() == 0 || !withData) return content;
  std::string text = content + chatMarkup::kDataSeparator;
  for (const auto& link : *links) text += link->ToDataString();
  return text;
}

std::string ChatData::CreateLinkMsg(const std::string& content, const Ref<ChatLinkBaseWrapper>& link, bool withSendTime,
                                    bool withData) {
  SCRIPTED_STATIC(ChatData, CreateLinkMsg, content, link, withSendTime, withData);
  std::string text = content;
  // The time goes in before the separator and so belongs to the visible part, not to the data. The
  // server's clock counts milliseconds; the text gets whole seconds.
  if (withSendTime) text += fmt(ChatContentUtils::LINK_SEND_TIME_FORMAT, Global::serverTimeStamp() / 1000);
  return link && withData ? text + chatMarkup::kDataSeparator + link->ToDataString() : text;
}

// The shared way for guild, team and position links: description and type, then the send time,
// then the data. The link must not be null, since its description is read without a check.
static std::string invitationOf(const Ref<ChatLinkBaseWrapper>& link) {
  return ChatData::CreateLinkMsg(ChatData::CreateLinkContentByChatLinkBaseWrapper(link), link, true, true);
}
std::string ChatData::CreateGuildLinkMsg(const Ref<ChatGuildLinkWrapper>& link) {
  SCRIPTED_STATIC(ChatData, CreateGuildLinkMsg, link);
  return invitationOf(link);
}
std::string ChatData::CreateTeamInviteLinkMsg(const Ref<ChatTeamInviteLinkWrapper>& link) {
  SCRIPTED_STATIC(ChatData, CreateTeamInviteLinkMsg, link);
  return invitationOf(link);
}
std::string ChatData::CreateSharePosLinkMsg(const Ref<ChatSharePosLinkWrapper>& link) {
  SCRIPTED_STATIC(ChatData, CreateSharePosLinkMsg, link);
  return invitationOf(link);
}

std::string ChatData::CreateInstanceObjs(const ChatLinks& links) {
  SCRIPTED_STATIC(ChatData, CreateInstanceObjs, links);
  std::vector<std::string> slots;
  for (size_t i = 0; links && i < links->size(); i++) {
    const auto item = cast<ChatItemLinkWrapper>(links->items[i]);
    // A link that is not an item still takes an empty slot, so that the position of a slot matches
    // that of its link. An item A, a position and an item B give "A@@@@@@B".
    slots.push_back(item ? item->instanceObj : "");
  }
  return join(slots, "@@@");
}

// ---- Voices and switches

void ChatData::SetVoiceHasPlayed(const std::string& voiceId) {
  SCRIPTED(SetVoiceHasPlayed, voiceId);
  ChatVoiceData->SetVoiceHasPlayed(voiceId);
}
bool ChatData::IsVoiceHasPlayed(const std::string& voiceId) const {
  SCRIPTED(IsVoiceHasPlayed, voiceId);
  return ChatVoiceData->IsVoiceHasPlayed(voiceId);
}

void ChatData::ProcessReceiveRealTimeVoice(const Ref<PbChatVoiceResp>& voice) {
  SCRIPTED(ProcessReceiveRealTimeVoice, voice);
  constexpr uint64_t kOldest = 5;
  // The limit is added to the voice's time rather than taken from the clock, which keeps the
  // unsigned numbers from wrapping below zero. At second 100 a voice from 95 is still played and
  // one from 94 is dropped. One stamped later than the clock passes as well.
  if (voice->timestamp + kOldest >= Global::serverTimeStamp() / 1000)
    EventDispatcher::TriggerEvent(ChatEvents::RECEIVE_REAL_TIME_VOICE_AUDIO, voice);
}

void ChatData::SaveRealTimeLoudspeakerState() {
  SCRIPTED(SaveRealTimeLoudspeakerState);
  const auto stored = make<RealTimeLoudSpeakerStateCache>();
  // The stored value has the opposite sense of the field: 1 means that the loudspeaker is on,
  // hence not shielded.
  stored->state = IsShieldSpeakerRealTimeVoice ? 0 : 1;
  LocalCache::Write(LocalName::RealTimeVoiceLoudspeakerState, stored, CacheLevel::Permanent);
}
void ChatData::ReadRealTimeLoudspeakerState() {
  SCRIPTED(ReadRealTimeLoudspeakerState);
  const auto stored = LocalCache::Read<RealTimeLoudSpeakerStateCache>(LocalName::RealTimeVoiceLoudspeakerState);
  // With nothing stored, the loudspeaker is on. A stored value other than 1 shields it.
  IsShieldSpeakerRealTimeVoice = stored && stored->state != 1;
}

void ChatData::ReadCrossChatForbidden() {
  SCRIPTED(ReadCrossChatForbidden);
  crossChatForbidden_ = LocalCache::Read<List<int32_t>>(LocalName::CrossChatForbidden);
  // Ensures that the list has a first entry, which the line after this block and
  // SaveCrossChatForbidden access without a check. The default is written at once, so the next
  // start finds it.
  if (!crossChatForbidden_ || crossChatForbidden_->size() == 0) {
    crossChatForbidden_ = make<List<int32_t>>(std::vector<int32_t>{ChatForbiddenStatus::Permission});
    LocalCache::Write(LocalName::CrossChatForbidden, crossChatForbidden_, CacheLevel::Permanent);
  }
  IsForbiddenCrossChat = crossChatForbidden_->items.front() == ChatForbiddenStatus::Forbidden;
}
void ChatData::SaveCrossChatForbidden(int32_t status) {
  SCRIPTED(SaveCrossChatForbidden, status);
  // Needs ReadCrossChatForbidden to have run, as made() sees to. The entry, the flag and the
  // stored copy change together, so that they agree after a restart.
  crossChatForbidden_->items.front() = status;
  IsForbiddenCrossChat = status == ChatForbiddenStatus::Forbidden;
  LocalCache::Write(LocalName::CrossChatForbidden, crossChatForbidden_, CacheLevel::Permanent);
}

}  // namespace Modules::Data
