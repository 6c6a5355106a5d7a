#include "features/territory/ManorData.h"

namespace Modules::Data {

DESCRIBE(ManorData)

}  // namespace Modules::Data
