/*
 * Names a request event and separate online and offline answers, all without arguments, so the
 * choice of event is itself the message.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class CustomerServiceEvents : public Object {
  HEADER_CLASS(CustomerServiceEvents, Object);
  EVENT(ACTION_GSKF_INFO_REQ, "CustomerServiceEvents_ACTION_GSKF_INFO_REQ");
  EVENT(ACTION_GSKF_ONLINE_RESP, "CustomerServiceEvents_ACTION_GSKF_ONLINE_RESP");
  EVENT(ACTION_GSKF_OFFLINE_RESP, "CustomerServiceEvents_ACTION_GSKF_OFFLINE_RESP");
};

}  // namespace Modules::Events

using Modules::Events::CustomerServiceEvents;
