#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The entries of the main interface, and their red dots.
class FunctionData : public Object {
  CLASS(FunctionData, Object);
  void UpdateFunctionNotice(int32_t functionId, bool flag);
};

}  // namespace Modules::Data

using Modules::Data::FunctionData;
