#include "features/social/TeamData.h"

namespace Modules::Data {

DESCRIBE(TeamData)

}  // namespace Modules::Data
