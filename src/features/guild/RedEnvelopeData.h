#pragma once
#include "kernel/Type.h"
#include "protocol/redEnvelopes.h"

namespace Modules::Data {

// The guild's red envelopes.
class RedEnvelopeData : public Object {
  CLASS(RedEnvelopeData, Object);
  FIELD(0, bool, hasSendOrGainRedEnvelope);
  FIELD(0, bool, isOpenRedEnvelopeView);
  FIELD(0, Ref<PbRedEnvelope>, redEnvelopeBroadcast);  // may be none
  void ClearRedEnvelopeStatus();
};

}  // namespace Modules::Data

using Modules::Data::RedEnvelopeData;
