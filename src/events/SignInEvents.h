/*
 * Names the events of signing in. The daily and the cumulative reward carry an int32_t; the others
 * carry nothing, so their listeners have to read the state anew.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class SignInEvents : public Object {
  HEADER_CLASS(SignInEvents, Object);
  EVENT(SignInRewardUpdate, "SignInEvents_SignInRewardUpdate");
  EVENT(SignInDailyRewardUpdate, "SignInEvents_SignInDailyRewardUpdate", int32_t);
  EVENT(SignInCumulativeRewardUpate, "SignInEvents_SignInCumulativeRewardUpate", int32_t);
  EVENT(SignInCumulativeDaysUpdate, "SignInEvents_SignInCumulativeDaysUpdate");
};

}  // namespace Modules::Events

using Modules::Events::SignInEvents;
