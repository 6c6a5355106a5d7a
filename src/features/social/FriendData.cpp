#include "features/social/FriendData.h"

namespace Modules::Data {

DESCRIBE(FriendData)

}  // namespace Modules::Data
