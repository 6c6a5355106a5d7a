#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The activities that run for a time.
class ActivityDataManager : public Object {
  CLASS(ActivityDataManager, Object);
  void Destory();
};

}  // namespace Modules::Data

using Modules::Data::ActivityDataManager;
