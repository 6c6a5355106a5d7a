#include "features/chat/CustomerServiceData.h"

namespace Modules::Data {

DESCRIBE(CustomerServiceData)

}  // namespace Modules::Data
