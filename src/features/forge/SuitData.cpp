#include "features/forge/SuitData.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(SuitData)

bool SuitData::CheckNotice() {
  SCRIPTED(CheckNotice);
  NOT_YET();
  return false;
}

}  // namespace Modules::Data
