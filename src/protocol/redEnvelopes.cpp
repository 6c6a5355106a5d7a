#include "protocol/redEnvelopes.h"

DESCRIBE(PbRedEnvelope, PbRedEnvelopeDatas, PbRedEnvelopeDetail, PbRedEnvelopeList, PbRedEnvelopeRecord,
         PbRedEnvelopeRecordList)
