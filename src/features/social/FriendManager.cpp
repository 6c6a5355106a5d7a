#include "features/social/FriendManager.h"

#include "core/LuaTable.h"
#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(FriendManager)

void FriendManager::GetMyFriendList() {
  SCRIPTED(GetMyFriendList);
  request.plain(FRIEND_QUERY_LIST, 0, make<LuaTable>());
}

void FriendManager::QueryBlackList() {
  SCRIPTED(QueryBlackList);
  request.plain(FRIEND_QUERY_BLACK_LIST, 0, make<LuaTable>());
}

void FriendManager::GetApplicationList() {
  SCRIPTED(GetApplicationList);
  request.plain(FRIEND_QUERY_APPLICATION_LIST, 0, make<LuaTable>());
}

void FriendManager::OnFriendResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnFriendResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

void FriendManager::AddFriend(uint64_t dbid) {
  SCRIPTED(AddFriend, dbid);
  NOT_YET();
}

void FriendManager::DeleteFriend(uint64_t dbid) {
  SCRIPTED(DeleteFriend, dbid);
  NOT_YET();
}

void FriendManager::AddBlack(uint64_t dbid) {
  SCRIPTED(AddBlack, dbid);
  NOT_YET();
}

void FriendManager::RemoveBlack(uint64_t dbid) {
  SCRIPTED(RemoveBlack, dbid);
  NOT_YET();
}

}  // namespace Modules::Mgr
