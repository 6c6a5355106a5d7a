#include "features/territory/CrossManorData.h"

namespace Modules::Data {

DESCRIBE(CrossManorData)

}  // namespace Modules::Data
