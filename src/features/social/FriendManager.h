#pragma once
#include "core/LuaTable.h"
#include "features/FeatureManager.h"
#include "features/social/FriendData.h"
#include "features/Unanswered.h"

namespace Modules::Mgr {

// Asks the server for friends, applicants and blocked players, and keeps FriendData as it answers. Views listen to
// FriendEvent.
class FriendManager : public FeatureManager, public Singleton<FriendManager> {
  CLASS(FriendManager, FeatureManager);
  static constexpr Requests request{"friend_action_req"};
  using Ids = FriendData::Ids;
  using Gift = Ref<Map<int32_t, int64_t>>;  // items and their counts

  // Each list is asked for once until the answer.
  FIELD(0, bool, isQueryFriendList);
  FIELD(0, bool, isQueryApplicationList);
  FIELD(0, bool, isQueryCommendFriendList);
  FIELD(0, bool, isQueryBlackList);
  void OnEnterWorld();

  void RPC(action_config actionId, const Value& value, const Ref<LuaTable>& table);
  void AddFriend(uint64_t dbId);  // says so when he has as many as he may
  void ReplyApplication(uint64_t dbId, bool isAdd);
  void DeleteFriend(uint64_t dbId);
  void FindFriend(const std::string& name);
  void GetMyFriendList();
  void GetApplicationList();
  void GetCommendList();
  void QueryBlackList();
  void AddBlack(uint64_t dbid);
  void RemoveBlack(uint64_t dbid);
  void SendGifList(uint64_t dbid, const Gift& gif);  // without what is chosen 0 times
  bool isGiving() const;                             // the server hasn't answered yet

  // Profiles. The type is one of FriendListKind.
  void GetAvatarInfoList(int32_t type, const Ids& dbIdList);
  void GetFriendInfoList(const Ids& dbIdList);
  void GetApplicationInfoList(const Ids& dbIdList);
  void GetBlackInfoList(const Ids& dbIdList);

  void OnFriendResp(uint32_t actionID, uint32_t errorID, const Bytes& byteArr);

 private:
  bool* askedFlag(action_config list);  // none: the action asks for no list
  void askOnce(action_config list);
  void refused(action_config action, uint32_t errorId);
  void onRequestSent(const Ref<PbAvatarTag>& player);
  void onRefused(const Ref<PbAvatarTag>& player);
  void onAccepted(const Ref<PbAvatarTag>& player);
  void onDeleted(const Ref<PbAvatarTag>& player);
  void onFound(const Ref<PbFriendQueryInfoList>& found);
  void onFriends(const Ref<PbFriendQueryList>& list);
  void onApplications(const Ref<PbFriendQueryApplicationList>& list);
  void onRecommended(const Ref<PbFriendQueryCommendList>& list);
  void onProfiles(const Ref<PbFriendQueryInfoList>& profiles);
  void onOtherAsks(const Ref<PbAvatarData>& player);
  void onOtherRefused(const Ref<PbAvatarData>& player);
  void onOtherAccepted(const Ref<PbAvatarData>& player);
  void onOtherDeleted(const Ref<PbAvatarData>& player);
  void onBlocked(const Ref<PbAvatarTag>& player);
  void onUnblocked(const Ref<PbAvatarTag>& player);
  void onBlackList(const Ref<PbFriendQueryBlackList>& list);
  void onGift(const Ref<PbFriendSendGif>& gift);
  void onGiftAnswered(bool isGiven);
  Unanswered asked_;  // by action
};

}  // namespace Modules::Mgr

using Modules::Mgr::FriendManager;
