/*
 * Sends the player's wishes about friends, applicants and blocked people to the server and turns
 * the answers into changes of FriendData. Requests leave through RPC; answers come in at
 * OnFriendResp, which picks a handler by the action. Handlers that store something do so before
 * they raise their event, so that listeners read the new state. Lists are fetched in two steps,
 * first the ids and then their profiles, except the recommended players, who come with their
 * profiles. A flag for each list keeps it from being asked for again while an answer is due.
 */
#include "features/social/FriendManager.h"

#include "common/TessikUtils.h"
#include "core/action_config.h"
#include "events/EventDispatcher.h"
#include "events/FriendEvent.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "tables/social/coupleHelpers.h"
#include "tables/system/GlobalParams.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/ofPlayer.h"

namespace Modules::Mgr {

DESCRIBE(FriendManager)

static FriendData& friendData() { return *ofPlayer<FriendData>(); }

static Ref<LuaTable> tableOf(const Value& first) {
  const auto table = make<LuaTable>();
  table->Add(1, first);
  return table;
}

// Questions of an earlier stay are never answered.
void FriendManager::OnEnterWorld() {
  // A flag left on would make askOnce skip that list's query.
  isQueryFriendList = isQueryApplicationList = isQueryCommendFriendList = isQueryBlackList = false;
}

// ---- requests

void FriendManager::RPC(action_config actionId, const Value& value, const Ref<LuaTable>& table) {
  SCRIPTED(RPC, actionId, value, table);
  request.plain(actionId, value, table);
}

void FriendManager::AddFriend(uint64_t dbId) {
  SCRIPTED(AddFriend, dbId);
  constexpr int32_t kHasEnoughFriends = 8052;
  // The map also counts friends without a profile. At the limit itself no request leaves: with a
  // limit of 50, a player with 49 friends can still ask, one with 50 cannot.
  if (int32_t(friendData().myFriendDict->size()) >= GlobalParams::GetFriendLimit())
    return TessikUtils::FloatTips(kHasEnoughFriends);
  RPC(FRIEND_ADD_REQUEST, dbId, make<LuaTable>());
}

void FriendManager::ReplyApplication(uint64_t dbId, bool isAdd) {
  SCRIPTED(ReplyApplication, dbId, isAdd);
  RPC(isAdd ? FRIEND_ADD_ACCEPT : FRIEND_ADD_REFUSE, dbId, make<LuaTable>());
}

void FriendManager::DeleteFriend(uint64_t dbId) {
  SCRIPTED(DeleteFriend, dbId);
  RPC(FRIEND_DEL, dbId, make<LuaTable>());
}

void FriendManager::FindFriend(const std::string& name) {
  SCRIPTED(FindFriend, name);
  RPC(FRIEND_FIND, 0, tableOf(name));
}

void FriendManager::AddBlack(uint64_t dbid) {
  SCRIPTED(AddBlack, dbid);
  RPC(FRIEND_ADD_BLACK_LIST, dbid, make<LuaTable>());
}

void FriendManager::RemoveBlack(uint64_t dbid) {
  SCRIPTED(RemoveBlack, dbid);
  RPC(FRIEND_DEL_BLACK_LIST, dbid, make<LuaTable>());
}

// Items with a count of 0 are left out, and the rest go as a table within a table: for two of item
// 5 and none of item 6, entry 1 holds a table with 5 = 2. The gift is noted as under way before it
// is sent, and isGiving stays true until onGiftAnswered.
void FriendManager::SendGifList(uint64_t dbid, const Gift& gif) {
  SCRIPTED(SendGifList, dbid, gif);
  const auto items = make<LuaTable>();
  for (const auto& [itemId, count] : *gif)
    if (count != 0) items->Add(itemId, count);
  asked_.add(int32_t(FRIEND_SEND_GIF));
  RPC(paid(FRIEND_SEND_GIF), dbid, tableOf(items));
}
bool FriendManager::isGiving() const { return asked_.has(int32_t(FRIEND_SEND_GIF)); }

// ---- lists

bool* FriendManager::askedFlag(action_config list) {
  switch (list) {
    case FRIEND_QUERY_LIST: return &isQueryFriendList;
    case FRIEND_QUERY_APPLICATION_LIST: return &isQueryApplicationList;
    case FRIEND_QUERY_COMMEND_LIST: return &isQueryCommendFriendList;
    case FRIEND_QUERY_BLACK_LIST: return &isQueryBlackList;
    default: return nullptr;
  }
}

// Must be given one of the four actions that askedFlag knows, for no other has a flag to refer to.
// The flag stays on until OnFriendResp gets an answer to the same action or the player enters the
// world.
void FriendManager::askOnce(action_config list) {
  bool& isAsked = *askedFlag(list);
  if (isAsked) return;
  RPC(list, 0, make<LuaTable>());
  isAsked = true;
}

void FriendManager::GetMyFriendList() {
  SCRIPTED(GetMyFriendList);
  askOnce(FRIEND_QUERY_LIST);
}

void FriendManager::GetApplicationList() {
  SCRIPTED(GetApplicationList);
  askOnce(FRIEND_QUERY_APPLICATION_LIST);
}

void FriendManager::GetCommendList() {
  SCRIPTED(GetCommendList);
  askOnce(FRIEND_QUERY_COMMEND_LIST);
}

void FriendManager::QueryBlackList() {
  SCRIPTED(QueryBlackList);
  askOnce(FRIEND_QUERY_BLACK_LIST);
}

void FriendManager::GetAvatarInfoList(int32_t type, const Ids& dbIdList) {
  SCRIPTED(GetAvatarInfoList, type, dbIdList);
  const auto dbids = make<LuaTable>();
  // Keys run from 1 in the order given: ids 70 and 80 become 1 = 70 and 2 = 80.
  for (const uint64_t dbid : dbIdList) dbids->Add(dbids->Count() + 1, dbid);
  RPC(FRIEND_QUERY_INFO_LIST, type, tableOf(dbids));
}

void FriendManager::GetFriendInfoList(const Ids& dbIdList) {
  SCRIPTED(GetFriendInfoList, dbIdList);
  GetAvatarInfoList(FriendListKind::Friends, dbIdList);
}

void FriendManager::GetApplicationInfoList(const Ids& dbIdList) {
  SCRIPTED(GetApplicationInfoList, dbIdList);
  GetAvatarInfoList(FriendListKind::Applicants, dbIdList);
}

void FriendManager::GetBlackInfoList(const Ids& dbIdList) {
  SCRIPTED(GetBlackInfoList, dbIdList);
  GetAvatarInfoList(FriendListKind::Blocked, dbIdList);
}

// ---- answers

ANSWER(OnFriendResp, FriendManager, OnFriendResp)
void FriendManager::OnFriendResp(uint32_t actionID, uint32_t errorID, const Bytes& byteArr) {
  SCRIPTED(OnFriendResp, actionID, errorID, byteArr);
  const auto action = action_config(actionID);
  // Cleared before anything else, for refusals too: refused() may ask for the same list again, and
  // askOnce would ignore that while the flag is on.
  if (bool* isAsked = askedFlag(action)) *isAsked = false;
  if (errorID != 0) refused(action, errorID);
  answer(actionID, errorID, byteArr,
         {{FRIEND_ADD_REQUEST, &FriendManager::onRequestSent},
          {FRIEND_ADD_REFUSE, &FriendManager::onRefused},
          {FRIEND_ADD_ACCEPT, &FriendManager::onAccepted},
          {FRIEND_DEL, &FriendManager::onDeleted},
          {FRIEND_FIND, &FriendManager::onFound},
          {FRIEND_QUERY_LIST, &FriendManager::onFriends},
          {FRIEND_QUERY_APPLICATION_LIST, &FriendManager::onApplications},
          {FRIEND_QUERY_COMMEND_LIST, &FriendManager::onRecommended},
          {FRIEND_QUERY_INFO_LIST, &FriendManager::onProfiles},
          {FRIEND_OTHER_ADD_REQUEST, &FriendManager::onOtherAsks},
          {FRIEND_OTHER_REFUSE, &FriendManager::onOtherRefused},
          {FRIEND_OTHER_ACCEPT, &FriendManager::onOtherAccepted},
          {FRIEND_OTHER_DEL, &FriendManager::onOtherDeleted},
          {FRIEND_ADD_BLACK_LIST, &FriendManager::onBlocked},
          {FRIEND_DEL_BLACK_LIST, &FriendManager::onUnblocked},
          {FRIEND_QUERY_BLACK_LIST, &FriendManager::onBlackList},
          {FRIEND_SEND_GIF, &FriendManager::onGift}});
}

// A refused gift ends the wait for it, whatever the error is. On error 31700 the friends,
// applicants or recommended players are asked for anew; askOnce sends again because the flag is
// already cleared.
void FriendManager::refused(action_config action, uint32_t errorId) {
  if (action == FRIEND_SEND_GIF) onGiftAnswered(false);
  constexpr uint32_t kAskAgain = 31700;
  if (errorId != kAskAgain) return;
  if (action == FRIEND_QUERY_LIST) GetMyFriendList();
  if (action == FRIEND_QUERY_APPLICATION_LIST) GetApplicationList();
  if (action == FRIEND_QUERY_COMMEND_LIST) GetCommendList();
}

void FriendManager::onRequestSent(const Ref<PbAvatarTag>& player) {
  EventDispatcher::TriggerEvent(FriendEvent::FREIND_UPDATE_MY_APPLICATION_STATE, player->dbid);
}

void FriendManager::onRefused(const Ref<PbAvatarTag>& player) {
  friendData().RemoveApplication(player->dbid);
  EventDispatcher::TriggerEvent(FriendEvent::FRIEND_ADD_REFUSE);
}

void FriendManager::onAccepted(const Ref<PbAvatarTag>& player) {
  friendData().AddFriendSuccess(player->dbid);
  EventDispatcher::TriggerEvent(FriendEvent::FRIEND_ADD_ACCEPT);
}

void FriendManager::onDeleted(const Ref<PbAvatarTag>& player) {
  friendData().DeleteFriendSuccess(player->dbid, true);
  EventDispatcher::TriggerEvent(FriendEvent::FRIEND_DEL);
}

// The result goes to the listeners with the event and is not kept in FriendData, so the names have
// to be decoded here.
void FriendManager::onFound(const Ref<PbFriendQueryInfoList>& found) {
  for (const auto& player : found->players) FriendData::readName(*player);
  EventDispatcher::TriggerEvent(FriendEvent::FRIEND_FIND, found);
}

void FriendManager::onFriends(const Ref<PbFriendQueryList>& list) {
  friendData().UpdateMyFriends(list->dbids);
  // Without friends there are no profiles to wait for, so the event that onProfiles would raise is
  // raised at once. Otherwise the ids are taken from FriendData, where duplicates are already
  // gone.
  if (friendData().myFriendList.empty())
    EventDispatcher::TriggerEvent(FriendEvent::FRIEND_QUERY_INFO_LIST, uint64_t(FriendListKind::Friends));
  else
    GetFriendInfoList(friendData().myFriendList);
}

void FriendManager::onApplications(const Ref<PbFriendQueryApplicationList>& list) {
  friendData().UpdateApplications(list->dbids);
  if (friendData().applicationList.empty())
    EventDispatcher::TriggerEvent(FriendEvent::FRIEND_QUERY_INFO_LIST, uint64_t(FriendListKind::Applicants));
  else
    GetApplicationInfoList(friendData().applicationList);
}

void FriendManager::onRecommended(const Ref<PbFriendQueryCommendList>& list) {
  friendData().UpdateCommends(list->players);
  EventDispatcher::TriggerEvent(FriendEvent::FRIEND_QUERY_COMMEND_LIST);
}

void FriendManager::onProfiles(const Ref<PbFriendQueryInfoList>& profiles) {
  friendData().UpdateAvatarInfos(profiles);
  EventDispatcher::TriggerEvent(FriendEvent::FRIEND_QUERY_INFO_LIST, profiles->tag);
}

// The profile comes with the application, so no second request is needed before the event for the
// applicants' list.
void FriendManager::onOtherAsks(const Ref<PbAvatarData>& player) {
  FriendData::readName(*player);
  friendData().AddApplication(player);
  EventDispatcher::TriggerEvent(FriendEvent::FRIEND_QUERY_INFO_LIST, uint64_t(FriendListKind::Applicants));
}

void FriendManager::onOtherRefused(const Ref<PbAvatarData>& player) {
  EventDispatcher::TriggerEvent(FriendEvent::FREIND_UPDATE_MY_APPLICATION_STATE, player->dbid);
}

void FriendManager::onOtherAccepted(const Ref<PbAvatarData>& player) {
  constexpr int32_t kIsFriendNow = 31722;
  FriendData::readName(*player);
  // He is stored first, so that he is already a friend when the message and the events go out.
  friendData().OtherAddFriend(player);
  const std::string name = player->name.str();
  SystemInfoManager::Instance()->ShowPrivateChat(kIsFriendNow, player->dbid, name, {name});
  EventDispatcher::TriggerEvent(FriendEvent::FRIEND_ADD_ACCEPT);
  EventDispatcher::TriggerEvent(FriendEvent::FREIND_UPDATE_MY_APPLICATION_STATE, player->dbid);
}

// The other player has ended the friendship. FriendData changes as in onDeleted, but a second
// event follows for the state of the player's own application to him.
void FriendManager::onOtherDeleted(const Ref<PbAvatarData>& player) {
  FriendData::readName(*player);
  friendData().DeleteFriendSuccess(player->dbid, false);
  EventDispatcher::TriggerEvent(FriendEvent::FRIEND_DEL);
  EventDispatcher::TriggerEvent(FriendEvent::FREIND_UPDATE_MY_APPLICATION_STATE, player->dbid);
}

void FriendManager::onBlocked(const Ref<PbAvatarTag>& player) {
  friendData().AddBlackSuccess(player->dbid);
  EventDispatcher::TriggerEvent(FriendEvent::FRIEND_ADD_BLACK);
}

void FriendManager::onUnblocked(const Ref<PbAvatarTag>& player) {
  friendData().RemoveBlackSuccess(player->dbid);
  EventDispatcher::TriggerEvent(FriendEvent::FRIEND_REMOVE_BLACK);
}

void FriendManager::onBlackList(const Ref<PbFriendQueryBlackList>& list) {
  friendData().UpdateBlackList(list->dbids);
  // The ids are enough for IsInBlackList, so the event below does not wait for the profiles;
  // onProfiles raises its own when they come.
  GetBlackInfoList(list->dbids);
  EventDispatcher::TriggerEvent(FriendEvent::BLACK_QUERY_INFO);
}

// Tells what each item was worth to the two, and brings them closer. Only friends become intimate.
void FriendManager::onGift(const Ref<PbFriendSendGif>& gift) {
  using GameData::intimate_item_helper;
  // A gif_type other than 1 counts as a gift that the player has sent.
  constexpr uint32_t kReceived = 1, kFriend = 1;
  const std::string name = TessikProtoUtils::ParseByteArrToString(gift->name_bytes);
  gift->name = name;
  const bool isReceived = gift->gif_type == kReceived, isFromFriend = gift->friend_type == kFriend;
  SystemInfoManager& tips = *SystemInfoManager::Instance();

  int64_t total = 0;
  for (const auto& item : gift->items) {
    const auto id = int32_t(item->item_id);
    const int64_t count = item->item_count;
    // Worked out in 64 bits, as count is: three items worth 2 each give 6, and one more worth 10
    // brings the total to 16.
    const int64_t intimacy = intimate_item_helper::GetIntimate(id) * count;
    const int64_t charm = intimate_item_helper::GetCharmingValue(id) * count;
    total += intimacy;
    // Gifts between friends are told in their private chat, others in a plain notice. Intimacy is
    // named only between friends, and the items only to the one who receives them.
    if (isReceived && isFromFriend)
      tips.ShowPrivateChat(31711, gift->dbid, name, {name, id, count, intimacy, charm});
    else if (isReceived)
      tips.Show(31713, {name, id, count, charm});
    else if (isFromFriend)
      tips.ShowPrivateChat(31710, gift->dbid, name, {name, intimacy, charm});
    else
      tips.Show(31712, {charm});
  }

  // The total is cut to what an int32_t can hold before it is narrowed. UpdateIntimate passes over
  // anyone without a profile among the friends, so a stranger's gift adds nothing.
  friendData().UpdateIntimate(gift->dbid, int32_t(std::min<int64_t>(total, INT32_MAX)));
  EventDispatcher::TriggerEvent(FriendEvent::REFRESH_INITIMATE_NUM, gift->dbid);
  EventDispatcher::TriggerEvent(FriendEvent::REFRESH_GIF_NUM);
  // A received gift comes under the same action but answers no request, so it must not end the
  // wait.
  if (!isReceived) onGiftAnswered(true);
}

// The mark goes before the event, so a listener that asks isGiving already gets false.
void FriendManager::onGiftAnswered(bool isGiven) {
  asked_.remove(int32_t(FRIEND_SEND_GIF));
  EventDispatcher::TriggerEvent(FriendEvent::GIFT_ANSWERED, isGiven);
}

}  // namespace Modules::Mgr
