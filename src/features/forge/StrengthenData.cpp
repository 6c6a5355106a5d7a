#include "features/forge/StrengthenData.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(StrengthenData)

bool StrengthenData::CheckNotice() {
  SCRIPTED(CheckNotice);
  NOT_YET();
  return false;
}

void StrengthenData::ShowEnchantGuide() {
  SCRIPTED(ShowEnchantGuide);
  NOT_YET();
}

}  // namespace Modules::Data
