#include "ui/hud/GuideData.h"

namespace Modules::Data {

DESCRIBE(GuideData)

}  // namespace Modules::Data
