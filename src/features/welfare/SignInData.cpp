#include "features/welfare/SignInData.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(SignInData)

bool SignInData::CheckNotice() {
  SCRIPTED(CheckNotice);
  NOT_YET();
  return false;
}

}  // namespace Modules::Data
