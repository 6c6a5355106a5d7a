#pragma once
#include "events/Event.h"

namespace Modules::Events {

class SignInEvents : public Object {
  CLASS(SignInEvents, Object);
  UNTYPED_EVENT(SignInRewardUpdate, "SignInEvents_SignInRewardUpdate");
  UNTYPED_EVENT(SignInDailyRewardUpdate, "SignInEvents_SignInDailyRewardUpdate");
  UNTYPED_EVENT(SignInCumulativeRewardUpate, "SignInEvents_SignInCumulativeRewardUpate");
  UNTYPED_EVENT(SignInCumulativeDaysUpdate, "SignInEvents_SignInCumulativeDaysUpdate");
};

}  // namespace Modules::Events

using Modules::Events::SignInEvents;
