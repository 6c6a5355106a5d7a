#include "features/welfare/PrayData.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(PrayData)

bool PrayData::CheckFreePrayNotice() {
  SCRIPTED(CheckFreePrayNotice);
  NOT_YET();
  return false;
}

}  // namespace Modules::Data
