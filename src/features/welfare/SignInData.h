#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The days on which the player has signed in.
class SignInData : public Object {
  CLASS(SignInData, Object);
  bool CheckNotice();
};

}  // namespace Modules::Data

using Modules::Data::SignInData;
