#include "features/quest/TaskData.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(TaskData)

int32_t TaskData::GetMainTaskId(int32_t taskType) const {
  SCRIPTED(GetMainTaskId, taskType);
  NOT_YET();
  return 0;
}

}  // namespace Modules::Data
