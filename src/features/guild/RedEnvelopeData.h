#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The guild's red envelopes.
class RedEnvelopeData : public Object {
  CLASS(RedEnvelopeData, Object);
  FIELD(0, bool, hasSendOrGainRedEnvelope);
};

}  // namespace Modules::Data

using Modules::Data::RedEnvelopeData;
