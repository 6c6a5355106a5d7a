#include "features/guild/RedEnvelopeData.h"

namespace Modules::Data {

DESCRIBE(RedEnvelopeData)

}  // namespace Modules::Data
