#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The territories that servers fight for.
class CrossManorData : public Object {
  CLASS(CrossManorData, Object);
};

}  // namespace Modules::Data

using Modules::Data::CrossManorData;
