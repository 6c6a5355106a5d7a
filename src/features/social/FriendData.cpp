#include "features/social/FriendData.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"
namespace Modules::Data {

DESCRIBE(FriendData)

bool FriendData::isFriend(uint64_t dbid) {
  SCRIPTED(isFriend, dbid);
  NOT_YET();
  return false;
}

bool FriendData::IsInBlackList(uint64_t dbid) {
  SCRIPTED(IsInBlackList, dbid);
  NOT_YET();
  return false;
}

}  // namespace Modules::Data
