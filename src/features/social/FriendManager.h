#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Friends.
class FriendManager : public FeatureManager, public Singleton<FriendManager> {
  CLASS(FriendManager, FeatureManager);
  static constexpr Requests request{"friend_action_req"};
  void GetMyFriendList();
  void QueryBlackList();
  void GetApplicationList();
  void OnFriendResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void AddFriend(uint64_t dbid);
  void DeleteFriend(uint64_t dbid);
  void AddBlack(uint64_t dbid);
  void RemoveBlack(uint64_t dbid);
};

}  // namespace Modules::Mgr

using Modules::Mgr::FriendManager;
