#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The player's friends, applicants and black list.
class FriendData : public Object {
  CLASS(FriendData, Object);
};

}  // namespace Modules::Data

using Modules::Data::FriendData;
