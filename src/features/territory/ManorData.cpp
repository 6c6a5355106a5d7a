#include "features/territory/ManorData.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(ManorData)

bool ManorData::IsOpenManorBoss() const {
  SCRIPTED(IsOpenManorBoss);
  NOT_YET();
  return false;
}

}  // namespace Modules::Data
