#include "features/welfare/Lottery.h"

namespace Modules::Data {

DESCRIBE(Lottery)

}  // namespace Modules::Data
