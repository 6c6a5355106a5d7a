#include "features/social/MailDataManager.h"

namespace Modules::Data {

DESCRIBE(MailDataManager)

}  // namespace Modules::Data
