#pragma once
#include "events/Event.h"

namespace Modules::Events {

class CustomerServiceEvents : public Object {
  CLASS(CustomerServiceEvents, Object);
  UNTYPED_EVENT(ACTION_GSKF_INFO_REQ, "CustomerServiceEvents_ACTION_GSKF_INFO_REQ");
  UNTYPED_EVENT(ACTION_GSKF_ONLINE_RESP, "CustomerServiceEvents_ACTION_GSKF_ONLINE_RESP");
  UNTYPED_EVENT(ACTION_GSKF_OFFLINE_RESP, "CustomerServiceEvents_ACTION_GSKF_OFFLINE_RESP");
};

}  // namespace Modules::Events

using Modules::Events::CustomerServiceEvents;
