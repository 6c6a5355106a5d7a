#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The suits that the equipment makes up.
class SuitData : public Object {
  CLASS(SuitData, Object);
  bool CheckNotice();
};

}  // namespace Modules::Data

using Modules::Data::SuitData;
