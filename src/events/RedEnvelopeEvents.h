/*
 * Names the events of red envelopes: opening the edit view, closing the button, and a group of
 * actions. Although the actions all end in REQ, two of them bring data along: RAND a whole list
 * and FRSH a single envelope.
 */
#pragma once
#include "events/Event.h"
#include "protocol/redEnvelopes.h"

namespace Modules::Events {

class RedEnvelopeEvents : public Object {
  HEADER_CLASS(RedEnvelopeEvents, Object);
  // The envelope is passed as a Ref, so what one listener changes in it is seen by those called
  // later.
  EVENT(OPEN_RED_ENVELOPE_EDIT_VIEW, "RedEnvelopeEvents_OPEN_RED_ENVELOPE_EDIT_VIEW", int32_t, Ref<PbRedEnvelope>);
  EVENT(CLOSE_RED_ENVELOPE_BTN, "RedEnvelopeEvents_CLOSE_RED_ENVELOPE_BTN");
  EVENT(ACTION_RED_ENVELOPE_EDIT_REQ, "RedEnvelopeEvents_ACTION_RED_ENVELOPE_EDIT_REQ");
  EVENT(ACTION_RED_ENVELOPE_GAIN_REQ, "RedEnvelopeEvents_ACTION_RED_ENVELOPE_GAIN_REQ");
  EVENT(ACTION_RED_ENVELOPE_LIST_REQ, "RedEnvelopeEvents_ACTION_RED_ENVELOPE_LIST_REQ");
  EVENT(ACTION_RED_ENVELOPE_RAND_REQ, "RedEnvelopeEvents_ACTION_RED_ENVELOPE_RAND_REQ", Ref<PbRedEnvelopeList>);
  EVENT(ACTION_RED_ENVELOPE_TELL_REQ, "RedEnvelopeEvents_ACTION_RED_ENVELOPE_TELL_REQ");
  EVENT(ACTION_RED_ENVELOPE_MESG_REQ, "RedEnvelopeEvents_ACTION_RED_ENVELOPE_MESG_REQ");
  EVENT(ACTION_RED_ENVELOPE_MANL_REQ, "RedEnvelopeEvents_ACTION_RED_ENVELOPE_MANL_REQ");
  EVENT(ACTION_RED_ENVELOPE_FRSH_REQ, "RedEnvelopeEvents_ACTION_RED_ENVELOPE_FRSH_REQ", Ref<PbRedEnvelope>);
};

}  // namespace Modules::Events

using Modules::Events::RedEnvelopeEvents;
