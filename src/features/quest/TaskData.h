#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The player's tasks.
class TaskData : public Object {
  CLASS(TaskData, Object);
  int32_t GetMainTaskId(int32_t taskType) const;  // the first task of that type; 0: none
};

}  // namespace Modules::Data

using Modules::Data::TaskData;
