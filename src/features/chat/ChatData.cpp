#include "features/chat/ChatData.h"

namespace Modules::Data {

DESCRIBE(ChatData)

}  // namespace Modules::Data
