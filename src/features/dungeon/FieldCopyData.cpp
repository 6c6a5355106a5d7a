#include "features/dungeon/FieldCopyData.h"

namespace Modules::Data {

DESCRIBE(FieldCopyData)

}  // namespace Modules::Data
