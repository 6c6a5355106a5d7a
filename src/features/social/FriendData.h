#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The player's friends, applicants and black list.
class FriendData : public Object {
  CLASS(FriendData, Object);
  FIELD(0, std::vector<uint64_t>, myFriendList);
  bool isFriend(uint64_t dbid);
  bool IsInBlackList(uint64_t dbid);
  OrderedSet<uint64_t> newApplicationMsgSet;  // applicants that he has not looked at
};

}  // namespace Modules::Data

using Modules::Data::FriendData;
