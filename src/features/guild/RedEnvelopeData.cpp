#include "features/guild/RedEnvelopeData.h"

#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(RedEnvelopeData)

void RedEnvelopeData::ClearRedEnvelopeStatus() { NOT_YET(); }

}  // namespace Modules::Data
