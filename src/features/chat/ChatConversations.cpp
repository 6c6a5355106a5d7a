/*
 * Keeps the conversations of private chat and of the customer service, filed by the id that
 * GetFriendDbid takes from a message. A message is stored twice, in all_ for the whole talk and in
 * unread_ for what is new, while hasNew_ and noticed_ hold marks by id. Storing and marking are
 * separate: AddToPrivateChatData and AddToGskfChatData store without marking, AddPlayerChatNewMsg
 * and AddGskfNewMsg mark without storing. In the same way ProcessReadNewMsg clears the marks but
 * leaves the messages in unread_, which have their own call for removal.
 */
#include "features/chat/ChatConversations.h"

#include "core/Global.h"
#include "core/public_config.h"
#include "events/ChatEvents.h"
#include "events/EventDispatcher.h"
#include "events/FriendEvent.h"
#include "features/chat/ChatInfoHelper.h"
#include "features/social/FriendData.h"
#include "kernel/Method.h"
#include "tables/system/GlobalParams.h"
#include "world/player/ofPlayer.h"

namespace Modules::Data {

DESCRIBE(ChatConversations, PrivateChatPlayerInfo, PrivateChatOpenParam, ChatPrivateData, ChatGskfData)

using Message = Ref<PbChatInfoResp>;

void ChatConversations::addTo(Map<uint64_t, Messages>& lists, const Message& message) {
  // This is a reference into the map, so the list made below for a new id is stored there as well.
  auto& messages = lists.entries.getOrAdd(ChatInfoHelper::GetFriendDbid(message));
  if (!messages) messages = make<ChatMessages>();
  messages->items.push_back(message);
  // One message is added per call, so dropping the oldest one is enough to keep the limit. The
  // lists in all_ and unread_ are separate and reach it independently.
  if (int32_t(messages->size()) > MAX_CHAT_INFO_COUNT) messages->items.erase(messages->begin());
}

void ChatConversations::markNew(uint64_t friendDbid) {
  hasNew_.set(friendDbid, true);
  noticed_.add(friendDbid);
  // The event comes after both marks are set, so listeners that ask at once already see the new
  // state.
  EventDispatcher::TriggerEvent(ChatEvents::RECEIVE_CHAT_NEW_MSG, channel_);
}

bool ChatConversations::markRead(uint64_t friendDbid) {
  // This has to be asked before the mark is cleared, since it decides about the event and the
  // result.
  const bool hadNew = hasNew(friendDbid);
  // The entry stays with the value false. The check avoids adding one for somebody who has none.
  if (hasNew_.has(friendDbid)) hasNew_.set(friendDbid, false);
  noticed_.remove(friendDbid);
  if (hadNew) EventDispatcher::TriggerEvent(ChatEvents::READ_CHAT_NEW_MSG, channel_);
  return hadNew;
}

// ---- Other players

static void refreshFriendNotice() { EventDispatcher::TriggerEvent(FriendEvent::REFRESH_FRIEND_NOTICE); }

ChatPrivateData::ChatPrivateData() : ChatConversations(public_config::CHANNEL_ID_PRIVATE) {
  MAX_CHAT_PLAYER_COUNT = chatParam(&GlobalParams::GetPrivateChatPlayerMaxCount, MAX_CHAT_PLAYER_COUNT);
}

void ChatPrivateData::AddPlayerChatNewMsg(const Message& message) {
  SCRIPTED(AddPlayerChatNewMsg, message);
  markNew(ChatInfoHelper::GetFriendDbid(message));
  refreshFriendNotice();
}

void ChatPrivateData::AddToPrivateChatData(const Message& message) {
  SCRIPTED(AddToPrivateChatData, message);
  AddToRecentPlayerList(message);
  AddToPlayerChatInfoList(message);
  AddToNewMsgChatInfoList(message);
}

void ChatPrivateData::AddToRecentPlayerList(const Message& message) {
  SCRIPTED(AddToRecentPlayerList, message);
  auto& recent = RecentChatPlayerList->items;
  // The old entry goes first, so that a player stands in the list once: when B writes, A, C, B
  // becomes B, A, C.
  if (const int32_t known = FindRecentPlayerIndex(message); known >= 0) recent.erase(recent.begin() + known);
  const auto player = make<PrivateChatPlayerInfo>();
  player->chatInfo = message;
  // The division drops the last three digits: 1700000000000 is kept as 1700000000.
  player->receiveTimeStamp = Global::serverTimeStamp() / 1000;
  recent.insert(recent.begin(), player);
  // The newest stand in front, so the one dropped is the player whose last message is the oldest.
  if (int32_t(recent.size()) > MAX_CHAT_PLAYER_COUNT) recent.pop_back();
}

void ChatPrivateData::AddToPlayerChatInfoList(const Message& message) {
  SCRIPTED(AddToPlayerChatInfoList, message);
  addTo(*all_, message);
}
void ChatPrivateData::AddToNewMsgChatInfoList(const Message& message) {
  SCRIPTED(AddToNewMsgChatInfoList, message);
  addTo(unread_, message);
}

Ref<Map<uint64_t, Ref<ChatMessages>>> ChatPrivateData::FriendChatInfoListDict() const {
  GETTER(FriendChatInfoListDict);
  // This is the live map, not a copy: messages added later appear in it.
  return all_;
}
Ref<ChatMessages> ChatPrivateData::GetPlayerChatInfoListByAvatarData(const Ref<PrivateChatOpenParam>& player) const {
  SCRIPTED(GetPlayerChatInfoListByAvatarData, player);
  return GetPlayerChatInfoListByDbid(player->dbid);
}
Ref<ChatMessages> ChatPrivateData::GetPlayerChatInfoListByDbid(uint64_t dbid) const {
  SCRIPTED(GetPlayerChatInfoListByDbid, dbid);
  return all_->entries.get(dbid);
}
Ref<ChatMessages> ChatPrivateData::GetNewMsgByAvatarDbid(uint64_t dbid) const {
  SCRIPTED(GetNewMsgByAvatarDbid, dbid);
  return unread_.entries.get(dbid);
}
void ChatPrivateData::RemoveNewMsgByAvatarDbid(uint64_t dbid) {
  SCRIPTED(RemoveNewMsgByAvatarDbid, dbid);
  unread_.entries.remove(dbid);
}

int32_t ChatPrivateData::FindRecentPlayerIndex(const Message& message) const {
  SCRIPTED(FindRecentPlayerIndex, message);
  const uint64_t dbid = ChatInfoHelper::GetFriendDbid(message);
  const auto& recent = RecentChatPlayerList->items;
  const auto known = std::ranges::find_if(
      recent, [=](const auto& player) { return ChatInfoHelper::GetFriendDbid(player->chatInfo) == dbid; });
  return known == recent.end() ? -1 : int32_t(known - recent.begin());
}
void ChatPrivateData::RemovePrivateChatPlayer(const Ref<PrivateChatPlayerInfo>& player) {
  SCRIPTED(RemovePrivateChatPlayer, player);
  // His messages and marks stay, so a later message puts him back on the list with the earlier
  // talk still there.
  std::erase(RecentChatPlayerList->items, player);
}

void ChatPrivateData::ProcessReadNewMsg(uint64_t dbid) {
  SCRIPTED(ProcessReadNewMsg, dbid);
  // The friend notice is refreshed only if something was unread, so opening a read conversation
  // causes no event.
  if (markRead(dbid)) refreshFriendNotice();
}
bool ChatPrivateData::HasChatPlayerNewMsg(const Message& message) const {
  SCRIPTED(HasChatPlayerNewMsg, message);
  return hasNew(ChatInfoHelper::GetFriendDbid(message));
}
bool ChatPrivateData::HasChatPlayerNewMsgWithDbid(uint64_t dbid) const {
  SCRIPTED(HasChatPlayerNewMsgWithDbid, dbid);
  return hasNew(dbid);
}
void ChatPrivateData::RemoveNewMsg(uint64_t dbid) {
  SCRIPTED(RemoveNewMsg, dbid);
  // Only the notice goes. The mark in hasNew_ stays, so HasChatPlayerNewMsg still says true until
  // ProcessReadNewMsg is called.
  if (noticed_.remove(dbid)) refreshFriendNotice();
}
bool ChatPrivateData::IsHavePrivateMsg() const {
  SCRIPTED(IsHavePrivateMsg);
  return !noticed_.empty();
}

// A friend counts from the moment his id is known. Before the list of friends has arrived nobody is a stranger.
void ChatPrivateData::RemovePrivateMsgNotFriend() {
  SCRIPTED(RemovePrivateMsgNotFriend);
  const auto friends = ofPlayer<FriendData>();
  if (!friends->areFriendsKnown) return;
  // The loop walks a copy, because ids are removed from noticed_ on the way.
  for (const uint64_t dbid : OrderedSet(noticed_))
    if (!friends->myFriendDict->entries.has(dbid)) noticed_.remove(dbid);
}
bool ChatPrivateData::IsShowPrivateChatToggleTips() const {
  SCRIPTED(IsShowPrivateChatToggleTips);
  // The values have to be looked at, since conversations already read keep an entry with false.
  for (const auto& [dbid, isNew] : hasNew_)
    if (isNew) return true;
  return false;
}

// ---- The customer service

ChatGskfData::ChatGskfData() : ChatConversations(public_config::CHANNEL_ID_GSKF) {}

void ChatGskfData::AddGskfNewMsg(const Message& message) {
  SCRIPTED(AddGskfNewMsg, message);
  // Unlike private chat, the customer service does not refresh the friend notice; the event from
  // markNew is all that is sent.
  markNew(ChatInfoHelper::GetFriendDbid(message));
}
void ChatGskfData::AddToGskfChatData(const Message& message) {
  SCRIPTED(AddToGskfChatData, message);
  AddGskfChatInfoList(message);
  AddToNewMsgChatInfoList(message);
}
void ChatGskfData::AddGskfChatInfoList(const Message& message) {
  SCRIPTED(AddGskfChatInfoList, message);
  addTo(*all_, message);
}
void ChatGskfData::AddToNewMsgChatInfoList(const Message& message) {
  SCRIPTED(AddToNewMsgChatInfoList, message);
  addTo(unread_, message);
}
bool ChatGskfData::HasGskfChatNewMsg(uint64_t uid) const {
  SCRIPTED(HasGskfChatNewMsg, uid);
  return hasNew(uid);
}
void ChatGskfData::ProcessReadNewMsg(uint64_t uid) {
  SCRIPTED(ProcessReadNewMsg, uid);
  // The result is not needed here, as markRead has already sent its event if there was something
  // new.
  markRead(uid);
}
Ref<ChatMessages> ChatGskfData::GetNewMsgByUid(uint64_t uid) const {
  SCRIPTED(GetNewMsgByUid, uid);
  return unread_.entries.get(uid);
}
void ChatGskfData::RemoveNewMsgByUid(uint64_t uid) {
  SCRIPTED(RemoveNewMsgByUid, uid);
  // This drops the unread messages but no marks, so HasGskfChatNewMsg does not change.
  unread_.entries.remove(uid);
}
Ref<ChatMessages> ChatGskfData::GetGskfChatInfoListByUid(uint64_t uid) const {
  SCRIPTED(GetGskfChatInfoListByUid, uid);
  return all_->entries.get(uid);
}
bool ChatGskfData::IsHaveGskfMsg() const {
  SCRIPTED(IsHaveGskfMsg);
  // This asks the notices, not the stored messages: it turns false once every id has been read,
  // even if unread_ still holds messages.
  return !noticed_.empty();
}

}  // namespace Modules::Data
