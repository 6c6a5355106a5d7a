/*
 * Describes FunctionData, whose one method hands its id and flag to SCRIPTED first.
 */
#include "features/mainui/FunctionData.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(FunctionData)

void FunctionData::UpdateFunctionNotice(int32_t functionId, bool flag) {
  SCRIPTED(UpdateFunctionNotice, functionId, flag);
  NOT_YET();
}

}  // namespace Modules::Data
